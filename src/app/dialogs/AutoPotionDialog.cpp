/*
 * Sets at what percentages potions are drunk and which come first. Rows change only the dialog's
 * own values; keep copies them to the tab's settings, turns automatic drinking on, renews the
 * potion hotkeys and then saves.
 */
#include "app/dialogs/AutoPotionDialog.h"

#include "game/MainRMS.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/TabSkillsNew.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {
constexpr int priorityRow = 2;
constexpr int lowest = 10, highest = 90;
} // namespace

AutoPotionDialog::AutoPotionDialog()
    : RowDialog(T().auto_, {T().mAuto.at(0) + " 90 %", T().mAuto.at(1) + " 90 %", T().mUtien.at(0)}, 220, hItem) {}

void AutoPotionDialog::change(int row, int step, bool isTap) {
    if (row == priorityRow) {
        // A tap has no direction and flips the choice; a step sets it by its sign, so repeating
        // the same step changes nothing.
        isStrongestFirst = isTap ? !isStrongestFirst : step > 0;
        return;
    }
    int& value = percent.at(row);
    // A tap at 90 goes round to 10. Otherwise a step moves by 10 and stops at the ends: 10 with a
    // step of -1 stays 10.
    value = isTap && value >= highest ? lowest : std::clamp(value + 10 * step, lowest, highest);
}

void AutoPotionDialog::keep() {
    mHPMP() = percent;
    isUutien() = isStrongestFirst;
    Player::isAutoHPMP() = true;
    // Slot 3 is for mana, 4 for health.
    for (int slot : {3, 4}) Player::mhotkey().at(Player::levelTab()).at(slot).type = HotKey::EMPTY;
    // Runs after both slots were emptied, so the former potions no longer occupy them.
    for (int kind : {1, 0}) MainItem::setAddHotKey(kind, isStrongestFirst);
    MainRMS::setSaveAuto();
    TabSkillsNew::saveSkill();
}

void AutoPotionDialog::paintRow(mGraphics& g, int row, int x, int y) {
    if (row == priorityRow) {
        mFont::tahoma_7_white.drawString(g, T().mUtien.at(isStrongestFirst), x, y, mFont::LEFT);
        return;
    }
    constexpr int w = 24, h = 16;
    const mFont& font = mFont::tahoma_7_white;
    // Both boxes begin behind the wider label, so that they stand in one column.
    int boxX = x + std::max(font.getWidth(T().mAuto.at(0)), font.getWidth(T().mAuto.at(1)));
    font.drawString(g, T().mAuto.at(row), x, y, mFont::LEFT);
    fill(boxX, y - 3, w, h, MainTabNew::color[0], g);
    font.drawString(g, std::to_string(percent.at(row)), boxX + w / 2, y, mFont::CENTER);
    font.drawString(g, "%", boxX + w + 3, y, mFont::LEFT);
}

} // namespace duskhold
