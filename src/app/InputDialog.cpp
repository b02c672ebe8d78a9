/*
 * Asks for a text or a quantity and keeps the cost in step with what is typed. The constructors
 * make the one field that all other methods read. The cost is part of the wrapped text, which sets
 * the height, so update has to lay out the whole dialog again whenever the quantity changes.
 */
#include "app/InputDialog.h"

#include "app/GameCanvasMeasures.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "items/TypedAmount.h"
#include "platform/mFont.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int textTop = 35, lineHeight = 15;

// An empty field stands for one piece; 0 for what is no number.
int piecesIn(const std::string& text) { return text.empty() ? 1 : typedAmount(text, INT32_MAX).value_or(0); }

} // namespace

InputDialog::InputDialog(const std::string& info, Ref<iCommand> cmd, bool isNum, const std::string& name)
    : info(info) {
    nameShow = name;
    addField(isNum).setMaxTextLenght(100);
    addButtons(std::move(cmd));
}

InputDialog::InputDialog(const std::string& info, Ref<iCommand> cmd, int defValue, const Price& price,
                         const std::string& name)
    : info(info), price(price) {
    nameShow = name;
    TField& field = addField(true);
    if (defValue >= 0) field.setText(std::to_string(defValue));
    strtam = getText();
    // With a defValue of 3 and 50 for each piece this gives 150; an empty field counts as one
    // piece and gives 50. The product is 64 bits wide because price.each is.
    total = piecesIn(strtam) * price.each;
    addButtons(std::move(cmd));
}

// The lower edge stays where it is, whatever the text.
void InputDialog::layOut() {
    constexpr int bottom = 35; // above the lower edge of the screen
    int w = GameCanvas::w();
    wDia = std::min(w - 30, std::max(price ? 160 : 200, titleWidth()));
    std::string cost = price ? " \n" + T().price + " " + std::to_string(total) + " " + price->currency : "";
    strinfo = mFont::tahoma_7_white.splitFontArray(info + cost, wDia - 20);
    // Two lines of text put the field 35 + 30 + 7 = 72 pixels below the top of the dialog.
    int below = textTop + lineHeight * int(strinfo.size()) + 7;
    hDia = below + TField::getHeight() + iCommand::hButtonCmd + 13;
    xDia = GameCanvas::hw() - wDia / 2;
    // On a screen too low for the dialog the top stays at 0, and the lower edge gives way instead.
    yDia = std::max(GameCanvas::h() - bottom - hDia, 0);
    TField& field = *mtfInput.front();
    field.width = price ? std::max(wDia - 100, 40) : wDia - 20;
    field.x = GameCanvas::hw() - field.width / 2;
    field.y = yDia + below;
    setPosCmdNew(20);
}

void InputDialog::update() {
    FieldDialog::update();
    const std::string shown = mtfInput.front()->shownText();
    // strtam holds the text of the last total, so nothing is wrapped or moved in a tick without
    // typing.
    if (!price || shown == strtam) return;
    strtam = shown;
    total = piecesIn(strtam) * price->each;
    layOut();
}

void InputDialog::paintContent(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        mFont::tahoma_7_white.drawString(g, strinfo[i], xDia + wDia / 2, yDia + textTop + lineHeight * i,
                                         mFont::CENTER);
    FieldDialog::paintContent(g);
}

} // namespace duskhold
