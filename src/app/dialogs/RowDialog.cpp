/*
 * Runs a panel of rows for subclasses that supply change, keep and paintRow. Arrow keys move
 * idSelect and step the selected row, while a tap steps the row it hits; both end in change.
 * Subclasses hold their edits until Ok calls keep.
 */
#include "app/dialogs/RowDialog.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "platform/Text.h"
#include "platform/mFont.h"

#include <algorithm>

namespace duskhold {

namespace {
constexpr int indent = 20;
}

RowDialog::RowDialog(const std::string& title, const std::vector<std::string>& texts, int w, int lift)
    : rows(int(texts.size())), width(w), lift(lift) {
    nameShow = title;
    // A text of 150 pixels needs 150 + 2 * 20 = 190, which widens a narrower panel.
    for (const std::string& text : texts)
        width = std::max(width, 2 * indent + mFont::tahoma_7b_white.getWidth(text));
    cmdList = {make<iCommand>("Ok", [this] {
        // Must run before the dialog closes, since it works on the dialog's own fields.
        keep();
        closeDialog();
    })};
    addCloseCross();
}

void RowDialog::layOut() {
    setCentered(std::min(GameCanvas::w(), width), hPlus + (rows + 1) * hItem - 5);
    // The lift stops at the upper edge of the screen.
    yDia = std::max(yDia - lift, 0);
    setPosCmdNew();
}

void RowDialog::updateOwnKeys() {
    int rowStep = takeKey(GameKey::DOWN) - takeKey(GameKey::UP),
        step = takeKey(GameKey::RIGHT) - takeKey(GameKey::LEFT);
    if (!rowStep && !step) return;
    isKeyUsed = true;
    // The row moves first, so a step taken in the same tick changes the newly selected row.
    idSelect = resetSelect(idSelect + rowStep, rows - 1, true);
    if (step) change(idSelect, step, false);
}

void RowDialog::updateOwnPointer() {
    for (int row = 0; row < rows; ++row)
        if (takeTapAloud(xDia, rowY(row) - 4, wDia, hItem - 1)) change(row, 1, true);
}

void RowDialog::paintContent(mGraphics& g) {
    for (int row = 0; row < rows; ++row) paintRow(g, row, xDia + indent, rowY(row));
    if (!isKeyUsed) return;
    // The marker sways by 0 to 2 pixels with the game tick.
    int x = xDia + indent - 4 + GameCanvas::gameTick() % 3;
    g.drawRegion(imgSelect(), 0, 0, 12, 16, mGraphics::TRANS_MIRROR_ROT270, x, rowY(idSelect) + 6,
                 mGraphics::VCENTER | mGraphics::RIGHT);
}

std::string RowDialog::widest(const std::string& label, const std::vector<std::string>& choices) {
    auto width = [](const std::string& text) { return mFont::tahoma_7_white.getWidth(text); };
    // Needs at least one choice: std::ranges::max must not be given an empty range.
    return label + " < " + std::ranges::max(choices, {}, width) + " >";
}

void RowDialog::paintChoice(mGraphics& g, const std::string& label, const std::string& choice, int x, int y) {
    mFont::tahoma_7b_white.drawString(g, label, x, y, mFont::LEFT);
    mFont::tahoma_7_white.drawString(g, "< " + Text::trimmed(choice) + " >",
                                     x + mFont::tahoma_7b_white.getWidth(label) + 3, y, mFont::LEFT);
}

} // namespace duskhold
