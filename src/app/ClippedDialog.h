#pragma once

namespace duskhold {

class mGraphics;

// AvMain::paintDialog for what scrolls: cut to the clip rectangle.
void paintClippedDialog(mGraphics& g, int x, int y, int w, int h, int style);

} // namespace duskhold
