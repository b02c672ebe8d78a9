#include "app/InputDialog.h"

#include "app/GameCanvas.h"
#include "app/iCommand.h"
#include "platform/TField.h"
#include "platform/mFont.h"
#include "texts/T.h"

#include <algorithm>
#include <charconv>

namespace duskhold {

namespace {

constexpr int textTop = 35, lineHeight = 15;

// 0 for what is no number.
int numberIn(const std::string& text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

} // namespace

InputDialog::InputDialog(const std::string& info, Ref<iCommand> cmd, bool isNum, const std::string& name)
    : info(info) {
    nameShow = name;
    wDia = std::min(GameCanvas::w() - 30, 200);
    addField(0, 0, wDia - 20, isNum);
    layOut(info);
    addButtons(std::move(cmd));
}

InputDialog::InputDialog(const std::string& info, Ref<iCommand> cmd, int defValue, const Price& price,
                         const std::string& name)
    : info(info), price(price) {
    nameShow = name;
    wDia = GameCanvas::w() < 243 ? GameCanvas::w() / 3 * 2 : 160;
    TField& field = addField(0, 0, std::max(wDia - 100, 40), true);
    if (defValue >= 0) field.setText(std::to_string(defValue));
    strtam = getText();
    showPrice(strtam.empty() ? price.each : defValue * price.each);
    addButtons(std::move(cmd));
}

// The lower edge stays where it is, whatever the text.
void InputDialog::layOut(const std::string& text) {
    constexpr int bottom = 35; // above the lower edge of the screen
    strinfo = mFont::tahoma_7_white.splitFontArray(text, wDia - 20);
    int below = textTop + lineHeight * int(strinfo.size()) + 7;
    hDia = below + TField::getHeight() + iCommand::hButtonCmd + 13;
    xDia = GameCanvas::hw() - wDia / 2;
    yDia = std::max(GameCanvas::h() - bottom - hDia, 0);
    TField& field = *mtfInput.front();
    field.x = GameCanvas::hw() - field.width / 2;
    field.y = yDia + below;
}

void InputDialog::showPrice(int64_t total) {
    layOut(info + " \n" + T().price + " " + std::to_string(total) + " " + price->currency);
}

void InputDialog::update() {
    FieldDialog::update();
    if (!price || getText() == strtam) return;
    strtam = getText();
    showPrice(numberIn(strtam) * price->each);
}

void InputDialog::paintContent(mGraphics& g) {
    for (int i = 0; i < int(strinfo.size()); ++i)
        mFont::tahoma_7_white.drawString(g, strinfo[i], xDia + wDia / 2, yDia + textTop + lineHeight * i,
                                         mFont::CENTER);
    FieldDialog::paintContent(g);
}

} // namespace duskhold
