/*
 * Types a wrapped text out by moving a position made of a line and a count of characters.
 * startDialogChain has to come first, as it sets the font and the lines; updateDlg then advances
 * the position, and painting draws the lines above it whole and the current one up to it.
 */
#include "app/RunWord.h"

#include "app/GameCanvasMeasures.h"
#include "platform/Text.h"
#include "platform/mFont.h"

#include <algorithm>

namespace duskhold {

void RunWord::startDialogChain(std::string_view text, int x, int y, int w, const mFont& font) {
    f = &font;
    dlgW = std::min(w, GameCanvas::w() - 10);
    dlgChainInfo = font.splitFontArray(text, dlgW);
    dlgRunX = dlgRunY = 0;
    dlgX = x;
    dlgFocusY = y;
}

void RunWord::updateDlg() {
    if (checkDlgStep()) return;
    dlgRunX += 2;
    // A line of 5 characters passes 2 and 4 and is complete at 6. An empty line takes one step.
    if (dlgRunX < Text::length(dlgChainInfo[dlgRunY])) return;
    dlgRunX = 0;
    ++dlgRunY;
}

bool RunWord::nextDlgStep() {
    bool wasComplete = checkDlgStep();
    dlgRunX = 0;
    // One past the last line is what checkDlgStep takes for complete.
    dlgRunY = wasComplete ? 0 : int(dlgChainInfo.size());
    return wasComplete;
}

void RunWord::paintText(mGraphics& g) const { paintText(g, 0); }

void RunWord::paintText(mGraphics& g, int anchor) const {
    bool isCentred = anchor == mFont::CENTER;
    int x = isCentred ? dlgX + dlgW / 2 : dlgX;
    int align = isCentred ? mFont::CENTER : mFont::LEFT;
    auto draw = [&](const std::string& line, int row) {
        f->drawString(g, line, x, dlgFocusY + row * GameCanvas::hText, align, Clip::On);
    };
    for (int i = 0; i < dlgRunY; ++i) draw(dlgChainInfo[i], i);
    if (!checkDlgStep()) draw(Text::substring(dlgChainInfo[dlgRunY], 0, dlgRunX), dlgRunY);
}

} // namespace duskhold
