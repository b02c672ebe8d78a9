#pragma once

#include "platform/PerTab.h"

#include <cstdint>

namespace duskhold {

class mGraphics;

// How large the canvas is, and what time it is. Logical pixels.
namespace GameCanvas {

extern PerTab<int> w, h;
inline int hw() { return w() / 2; }
inline int hh() { return h() / 2; }
// Narrower or lower than 200.
extern PerTab<bool> isSmallScreen;
// Whether painters leave out what is costly.
extern PerTab<bool> lowGraphic;
// Size of a softkey, height of a line of text.
inline constexpr int wCommand = 40, hCommand = 25, hText = 14;

// --- time ---
// Counts ticks from 0 to 10,000 and begins again.
extern PerTab<int> gameTick;
// Milliseconds since 1970, at the last tick.
extern PerTab<int64_t> timeNow;
// While it is above 0 the screen is black; it falls by a tenth of the screen's height in each tick.
extern PerTab<int> hLoad;

// Takes the translation back and opens the clip.
void resetTrans(mGraphics& g);

} // namespace GameCanvas

} // namespace duskhold
