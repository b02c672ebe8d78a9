/*
 * Draws the age mark and, for Vietnamese servers, the help number at the right edge.
 */
#include "login/Notices.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasServers.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/CreateImageStatic.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "texts/T.h"

namespace duskhold {

// The still picture is used while paint18plush() is 0; otherwise PaintInfoGameScreen draws its own
// notice.
void paintAgeMark(mGraphics& g) {
    if (PaintInfoGameScreen::paint18plush() == 0)
        g.drawImage(CreateImageStatic::img18Plus(), 0, 0);
    else
        PaintInfoGameScreen::paintinfo18plush(g);
}

// Only players of the Vietnamese servers have somebody to call.
void paintHotLine(mGraphics& g, int y) {
    constexpr int underline = 10, colour = 0xFBFD3A;
    if (!GameCanvas::isVN_Eng()) return;
    const mFont& font = mFont::tahoma_7_yellow;
    font.drawString(g, T().HotLine, GameCanvas::w(), y, mFont::RIGHT);
    // Measured from the text, so the underline fits whatever number the language gives.
    int width = font.getWidth(T().HotLine);
    g.setColor(colour);
    g.fillRect(GameCanvas::w() - width, y + underline, width, 1);
}

} // namespace duskhold
