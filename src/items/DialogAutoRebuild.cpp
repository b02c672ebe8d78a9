/*
 * Shows four settings of automatic upgrading as rows, with a button to start or stop it and one to
 * close. The settings and the running state belong to TabRebuildItem and are changed in place; the
 * dialog itself keeps only its bounds and the selected row. Keys and taps both end in Change and
 * StartOrStop. Painting and tapping use the same boxes, which are derived from the bounds that
 * layOut sets, so layOut has to come first.
 */
#include "items/DialogAutoRebuild.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "items/MainItem.h"
#include "items/TabRebuildItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "tabs/TabInput.h"
#include "texts/AutoTexts.h"

#include <algorithm>
#include <array>

namespace duskhold {

namespace texts = AutoUpgradeTexts;

namespace {

using Workshop = TabRebuildItem;

// The numbers are also the places from top to bottom, and ROWS is their count, so it must stay
// last.
enum Row { TARGET, CHARM, CHARM_FROM, CURRENCY, ROWS };

std::string valueOf(int row) {
    switch (row) {
    case TARGET: return texts::target + std::to_string(Workshop::autoTargetTier());
    case CHARM: return texts::charm + Workshop::getCharmName(Workshop::autoCharmType());
    case CHARM_FROM: return texts::charmFrom + std::to_string(Workshop::autoCharmFromTier());
    default: return Workshop::autoCurrency() ? texts::payGems : texts::payGold;
    }
}

} // namespace

void DialogAutoRebuild::show() { GameCanvas::setDialog(make<DialogAutoRebuild>()); }

// Keeps the dialog centred and at least 4 pixels from each edge. A screen of 320 by 240 gives 300
// by 218 at (10, 11).
void DialogAutoRebuild::layOut() {
    constexpr int widest = 300, highest = 218, margin = 8;
    wDia = std::min(widest, GameCanvas::w() - margin);
    hDia = std::min(highest, GameCanvas::h() - margin);
    xDia = (GameCanvas::w() - wDia) / 2;
    yDia = (GameCanvas::h() - hDia) / 2;
}

DialogAutoRebuild::Box DialogAutoRebuild::row(int i) const {
    constexpr int first = 48, pitch = 27, button = 31, gap = 4;
    // On a low screen the rows move together.
    int step = std::min(pitch, (hDia - first - button) / ROWS);
    return {xDia + 10, yDia + first + step * i, wDia - 20, step - gap};
}
DialogAutoRebuild::Box DialogAutoRebuild::startButton() const {
    // At a width of 300 both buttons are 135 wide, from 10 to 145 and from 155 to 290.
    return {xDia + 10, yDia + hDia - 31, wDia / 2 - 15, 23};
}
DialogAutoRebuild::Box DialogAutoRebuild::closeButton() const {
    return {xDia + wDia / 2 + 5, yDia + hDia - 31, wDia / 2 - 15, 23};
}

// --- what it changes ---

void DialogAutoRebuild::Change(int row, int delta) {
    constexpr std::array charms{0, 4, 13, 14};
    // The settings are frozen during a run, for keys and taps alike.
    if (Workshop::isAutoRebuilding()) return;
    if (row == TARGET) {
        // The target starts at 1, while the tier from which the charm is used may be 0 and ends
        // one below the highest.
        Workshop::autoTargetTier() = std::clamp(Workshop::autoTargetTier() + delta, 1, Workshop::highestTier);
    } else if (row == CHARM) {
        auto found = std::ranges::find(charms, Workshop::autoCharmType());
        // A type that isn't in the list counts as -1, so a step up leads to the first charm.
        // Adding count keeps the remainder from going negative: from index 0 a step down gives (0
        // - 1 + 4) % 4 = 3, the last one.
        int index = found == charms.end() ? -1 : int(found - charms.begin()), count = int(charms.size());
        Workshop::autoCharmType() = charms[(index + delta + count) % count];
    } else if (row == CHARM_FROM) {
        Workshop::autoCharmFromTier() =
            std::clamp(Workshop::autoCharmFromTier() + delta, 0, Workshop::highestTier - 1);
    } else {
        // There are two currencies, so either direction flips the value, and even a delta of 0
        // would.
        Workshop::autoCurrency() = !Workshop::autoCurrency();
    }
}

void DialogAutoRebuild::StartOrStop() {
    if (Workshop::isAutoRebuilding())
        Workshop::stopAutoRebuild(texts::stopped);
    else
        Workshop::startAutoRebuild();
}

// --- input ---

bool DialogAutoRebuild::isClicked(const Box& box) { return GameCanvas::takeClick(box.x, box.y, box.w, box.h); }

void DialogAutoRebuild::update() {
    updatekey();
    // A key may have closed the dialog or put another in its place; the tap isn't for this one
    // then.
    if (GameCanvas::currentDialog() == this) updatePointer();
}

void DialogAutoRebuild::updatePointer() {
    for (int i = 0; i < ROWS; ++i) {
        if (!isClicked(row(i))) continue;
        selectedRow = i;
        // The left half of a row lowers its value and the right half raises it, as the arrows in
        // the text show. The row becomes the selected one even if a run keeps the value from
        // changing.
        return Change(i, GameCanvas::px() < xDia + wDia / 2 ? -1 : 1);
    }
    if (isClicked(startButton())) return StartOrStop();
    if (isClicked(closeButton())) GameCanvas::end_Dialog();
}

void DialogAutoRebuild::updatekey() {
    if (TabInput::wantsBack() || takeKey(GameKey::SOFT_RIGHT)) return GameCanvas::end_Dialog();
    // Opposite keys in one tick cancel each other out.
    selectedRow = resetSelect(selectedRow + takeKey(GameKey::DOWN) - takeKey(GameKey::UP), ROWS - 1, true);
    // A step of 0 must not get through to Change, or the currency would flip in every tick while
    // its row is selected.
    if (const int step = takeKey(GameKey::RIGHT) - takeKey(GameKey::LEFT)) Change(selectedRow, step);
    if (takeKey(GameKey::CHOOSE)) StartOrStop();
}

// --- painting ---

void DialogAutoRebuild::paintBox(mGraphics& g, const Box& box, int bgColor, int borderColor,
                                 std::string_view text) {
    constexpr int letters = 12;
    fill(box.x, box.y, box.w, box.h, bgColor, g);
    g.setColor(borderColor);
    // One less than the size, so that the right and lower lines still lie on the filled area.
    g.drawRect(box.x, box.y, box.w - 1, box.h - 1);
    mFont::tahoma_7_white.drawString(g, text, box.x + box.w / 2, box.y + (box.h - letters) / 2, mFont::CENTER);
}

void DialogAutoRebuild::paint(mGraphics& g) {
    constexpr int box = 0x182432, edge = 0xB7A676, selected = 0x526739, plain = 0x344254, rowEdge = 0x777760,
                  start = 0x426938, buttonEdge = 0x9A977C;
    // Drops any shift or clip left by what was painted before.
    GameCanvas::resetTrans(g);
    paintBox(g, {xDia, yDia, wDia, hDia}, box, edge);
    int middle = xDia + wDia / 2;
    mFont::tahoma_7b_yellow.drawString(g, texts::menu, middle, yDia + 8, mFont::CENTER);
    Ref<MainItem> piece = Workshop::itemRe();
    std::string title =
        piece ? piece->itemNameExcludeLv + " (+" + std::to_string(piece->tier) + ")" : texts::nothingLaidIn;
    mFont::tahoma_7_white.drawString(g, title, middle, yDia + 28, mFont::CENTER);
    for (int i = 0; i < ROWS; ++i)
        paintBox(g, row(i), i == selectedRow ? selected : plain, rowEdge, "<  " + valueOf(i) + "  >");
    paintBox(g, startButton(), start, buttonEdge, Workshop::isAutoRebuilding() ? texts::end : texts::begin);
    paintBox(g, closeButton(), plain, buttonEdge, ModTexts::close);
}

} // namespace duskhold
