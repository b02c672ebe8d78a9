#pragma once

#include "platform/PerTab.h"

#include <array>

namespace duskhold {

// Indexes of keyMyHold and keyMyPressed.
namespace GameKey {
// What chooses something. The pad for fingers holds them down, and the digits 2, 4, 5 and 6 do. While a dialog,
// the menu or a screen other than the game has the input, so do the arrows and Return; clearing one index of such
// a key clears both.
constexpr int UP = 2, LEFT = 4, CHOOSE = 5, RIGHT = 6, DOWN = 8;
constexpr int STAR = 10, HASH = 11, SOFT_LEFT = 12, SOFT_RIGHT = 13;
// The keys themselves.
constexpr int ARROW_UP = 31, ARROW_DOWN = 32, ARROW_LEFT = 33, ARROW_RIGHT = 34, RETURN = 36;
constexpr int W = 30, C = 37, S = 38, A = 39, D = 40;
// The digits 0 to 6 have their own number, 7 to 9 have 27 to 29. The letters of the quick slots, r, t, y, u and i,
// have 21, 23, 25, 27 and 29.
} // namespace GameKey

// Keys and pointer. Positions are logical pixels.
namespace GameCanvas {

// --- keys, set until somebody clears them ---
// GameKey names them.
using Keys = std::array<bool, 41>;
extern PerTab<Keys> keyMyHold, keyMyPressed;
// The last typed character, 0 after its release.
extern PerTab<int> keyAsciiPress;
// The player has used a key since he last used the pointer.
extern PerTab<bool> areKeysInUse;
// What the player has pressed is carried out: a window that opens now is his own.
extern PerTab<bool> isHandAtWork;

// --- pointer ---
// Where it is, and where it went down.
extern PerTab<int> px, py, pxLast, pyLast;
extern PerTab<bool> isPointerDown;
// It has moved far enough to drag.
extern PerTab<bool> isPointerMove;
// It went up in this tick; isPointerClick unless the gesture counts for nothing, isPointerSelect where it had gone
// down, which is a tap.
extern PerTab<bool> isPointerRelease, isPointerClick, isPointerSelect;
// The gesture is used up: its end is no tap.
extern PerTab<bool> isPointerEnd;
// Another number for each press. A window that opens or closes ends the gesture, too: what it began in one
// window it doesn't finish in the next.
extern PerTab<int> gesture;

// Codes are those of MyKeyMap, positions device pixels.
void keyPressed(int code);
void keyReleased(int code);
void pointerPressed(int x, int y);
void pointerDragged(int x, int y);
void pointerReleased(int x, int y);

// The arrows choose something in a window or on a page: they don't steer the character.
bool isPadUsed();
inline bool isKeyPressed(int key) { return keyMyPressed().at(key); }
// Whether the own character is to walk: an index of keyMyHold on a computer, else 0 down, 1 up, 2 left, 3
// right.
bool keyMove(int direction);
// These also forget that the pointer is down or was just released.
void clearKeyHold();
void clearKeyHold(int key);
void clearKeyPressed();
void clearKeyPressed(int key);
// The player has touched something.
void noteActivity();
// Forgets all input.
void clearAll();
// But for the arrows and letters that lead the character: he runs on.
void clearAllButSteps();

// Whether the pointer is in a rectangle, edges included: anyhow, while it is down or was just released, when
// it went down, and for a tap.
bool isPoint(int x, int y, int w, int h);
bool isPointer(int x, int y, int w, int h);
bool isPointLast(int x, int y, int w, int h);
bool isPointSelect(int x, int y, int w, int h);
// Whether the rectangle was tapped. The tap is used up: it counts once.
bool takeTap(int x, int y, int w, int h);
// The same where the finger may slip a little.
bool takeClick(int x, int y, int w, int h);
void useTap();
// Whether the mouse points at the rectangle, pressed or not.
bool isMouseOver(int x, int y, int w, int h);
// Steps of the wheel in this tick, if the mouse is over the rectangle. Positive away from the player.
float wheelOver(int x, int y, int w, int h);
// Forgets taps and keys that nobody has used, so that they don't answer what opens now.
void dropPendingInput();

} // namespace GameCanvas

} // namespace duskhold
