#pragma once

namespace duskhold {

class mGraphics;

// The centre of a tab's client: each tick and frame, and what the program calls. Its other parts have headers of
// their own: GameCanvasDialogs, GameCanvasInput, GameCanvasMeasures, GameCanvasScreens and GameCanvasServers.
namespace GameCanvas {

// --- what the program calls ---
// Makes the running tab's client: fonts, pictures, stored settings and screens, and shows the first of them.
void init();
void update();
void paint(mGraphics& g);

// Sets nothing: whether news reach the player on the screen that is shown.
bool setShowEvent();
// Gives the screens' commands their captions after a change of the language.
void loadCaptionCmd();

} // namespace GameCanvas

} // namespace duskhold
