#pragma once

namespace duskhold {

class mGraphics;

// What the screens before the game show in their corners: whom the game is for, and whom to call for help.
void paintAgeMark(mGraphics& g);
void paintHotLine(mGraphics& g, int y);

} // namespace duskhold
