/*
 * Wraps a text and sizes a box around it and its buttons, growing upwards from its lower edge.
 * layOut computes everything that paintContent draws, so say has to run it again when the text
 * changes.
 */
#include "app/dialogs/TextDialog.h"

#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "platform/mFont.h"

#include <algorithm>

namespace duskhold {

TextDialog::TextDialog(std::string info, Buttons buttons, int extra) : info(std::move(info)), extra(extra) {
    cmdList = std::move(buttons);
}

void TextDialog::say(std::string text) {
    if (text == info) return;
    info = std::move(text);
    layOut();
}

void TextDialog::layOut() {
    constexpr int margin = 5, lineHeight = 15;
    // Buttons count two to a row and the first row is left out: 2 buttons give 0, 3 give 1, and
    // none is raised from -1 to 0.
    int count = cmdList.size(), moreRows = std::max((count + 1) / 2 - 1, 0);

    wDia = std::min(GameCanvas::w() - 30, 200);
    wDia = std::min(std::max(wDia, std::min(count, 2) * (iCommand::wButtonCmd + 10)), GameCanvas::w());
    xDia = GameCanvas::hw() - wDia / 2;
    strinfo = mFont::tahoma_7_white.splitFontArray(info, wDia - 20);

    int bottom = GameCanvas::h() - 2 * GameCanvas::hCommand - margin;
    if (moreRows) bottom += iCommand::hButtonCmd + margin;
    int below = hPlus + extra + moreRows * (iCommand::hButtonCmd + margin);
    int lines = int(strinfo.size()), missing = lines * lineHeight - (bottom - margin - below);
    // On a low screen, or for a long text, the box also takes the place of the softkeys.
    bottom += std::clamp(missing, 0, GameCanvas::h() - margin - bottom);
    // Only whole lines show: 50 free pixels hold 3 lines, so the text area is 45 high.
    int text = lineHeight * std::min(lines, (bottom - margin - below) / lineHeight);
    hDia = below + text;
    yDia = bottom - hDia;
    setLines(lines, lineHeight, yDia + 9, text);
    setPosCmdNew();
}

void TextDialog::paintContent(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        mFont::tahoma_7_white.drawString(g, strinfo[i], xDia + wDia / 2, lineY(i), mFont::CENTER, Clip::On);
}

} // namespace duskhold
