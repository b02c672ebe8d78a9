/*
 * Shows a pet's picture, level, age, attack, bars and remaining options in one column of equal
 * lines. The constructor uses its argument just for the title and the number of option lines,
 * while painting reads pet() afresh and so shows a replacement at once. optionLines serves both
 * the count and the painting, which keeps the height in step with the text.
 */
#include "app/dialogs/PetDialog.h"

#include "app/GameCanvasMeasures.h"
#include "app/dialogs/StatusBar.h"
#include "app/iCommand.h"
#include "items/MainTabNew.h"
#include "items/PetItem.h"
#include "items/TabShopNew.h"
#include "platform/mFont.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int lineHeight = GameCanvas::hText;
constexpr int indent = 18;

struct Line {
    std::string text;
    // Just a reference: the font has to outlive the line.
    const mFont& font;
};

// An option as the server's tables tell it; none when it has no row there.
std::optional<Line> lineOf(const MainInfoItem& option) {
    const std::vector<Item::InfoItem>& rows = Item::infoItems();
    if (option.id < 0 || option.id >= int(rows.size())) return {};
    const Item::InfoItem& row = rows[option.id];
    return Line{row.name + ": " + Item::getPercent(row.format, option.value), MainTabNew::setTextColor(row.color)};
}

std::vector<Line> optionLines(const PetItem& pet) {
    // The ones up to here belong to the attack, which has a line of its own.
    constexpr int lastOfAttack = 6;
    std::vector<Line> lines;
    // Option 6 is left out and 7 is kept. Options without a row in the tables vanish here too, so
    // they leave no gap.
    for (const MainInfoItem& option : pet.mInfo)
        if (option.id > lastOfAttack)
            if (std::optional<Line> line = lineOf(option)) lines.push_back(*line);
    return lines;
}

} // namespace

PetDialog::PetDialog(const PetItem& pet) : optionCount(int(optionLines(pet).size())) {
    nameShow = pet.itemName;
    cmdList = {make<iCommand>(T().choan, [] { TabShopNew::showFoodPet(); })};
    addCloseCross();
}

void PetDialog::layOut() {
    // Of the fixed lines, three are for paintState and one for the feeding bar; the rest are left
    // for the bars of mvaluetiemnang.
    constexpr int fixedLines = 8, around = GameCanvas::hCommand + iCommand::hButtonCmd + 9;
    int lines = fixedLines + optionCount;
    // On a low screen the box is capped, and the list below shrinks by the same amount.
    int h = std::min(around + lineHeight * lines, GameCanvas::h() - GameCanvas::hCommand);
    setCentered(std::min(GameCanvas::w() - 30, 200), h);
    setLines(lines, lineHeight, yDia + GameCanvas::hCommand, h - around);
    setPosCmdNew(19);
}

void PetDialog::paintContent(mGraphics& g) {
    if (!pet()) return;
    const PetItem& shown = *pet();
    int y = lineY(0);
    paintState(g, shown, y);
    // Three lines are skipped even when the pet has no attack, so the bars keep their place.
    y += 3 * lineHeight;
    paintBar(g, T().choan, shown.growpoint, shown.maxgrow, y);
    for (size_t i = 0; i < shown.mvaluetiemnang.size(); ++i)
        paintBar(g, T().mKynangPet.at(i), shown.mvaluetiemnang[i], shown.maxtiemnang, y += lineHeight);
    for (const Line& line : optionLines(shown))
        line.font.drawString(g, line.text, xDia + indent, y += lineHeight, mFont::LEFT, Clip::On);
}

void PetDialog::paintState(mGraphics& g, const PetItem& shown, int y) {
    constexpr int pictureX = 28, textX = 50;
    // Moves the captured y down a line at each call, so the calls must stand in the order of the
    // lines.
    auto write = [&](const std::string& text, const mFont& font) {
        font.drawString(g, text, xDia + textX, y, mFont::LEFT, Clip::On);
        y += lineHeight;
    };
    // Has to come before the first write, while y is still the top line.
    pet()->paintShowPet(g, xDia + pictureX, y + 2 * lineHeight, 1);
    // Experience is in tenths of a percent: 457 is shown as 45,7%.
    write(T().level + std::to_string(shown.LvItem) + " + " + std::to_string(shown.experience / 10) + "," +
              std::to_string(shown.experience % 10) + "%",
          mFont::tahoma_7_white);
    // Age is in hours: 50 is shown as 2d 2h.
    write(T().tuoi + std::to_string(shown.age / 24) + "d " + std::to_string(shown.age % 24) + "h",
          mFont::tahoma_7_white);
    if (!shown.petAttack) return;
    if (std::optional<Line> attack = lineOf(*shown.petAttack))
        write(attack->text + "-" + std::to_string(shown.petAttack->maxDam), attack->font);
}

void PetDialog::paintBar(mGraphics& g, const std::string& label, int value, int max, int y) {
    int x = xDia + 72, w = wDia / 2;
    mFont::tahoma_7_white.drawString(g, label, xDia + indent, y, mFont::LEFT, Clip::On);
    paintStatusBar(g, x, y + 2, w, 8, value, max);
    mFont::tahoma_7b_white.drawString(g, std::to_string(value), x + w / 2, y, mFont::CENTER, Clip::On);
}

} // namespace duskhold
