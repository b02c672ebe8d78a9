/*
 * Draws a clan's page as a window whose text scrolls between the title and the buttons.
 * setInfoClan() hands over the clan, layOut() sizes the window, wraps motto and rules and measures
 * the text, and paintAll() writes it from top to bottom. The last two must agree on heights, or
 * scrolling ends at the wrong place. The clan has to be set before layOut() runs, which reads it
 * without a check.
 */
#include "social/Clan_Screen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/ObjectData.h"

#include <algorithm>

namespace duskhold {

// Starts as true, so the first update() lays the page out once more.
PerTab<bool> Clan_Screen::isUpdateThongTin = true;

namespace {

constexpr int title = GameCanvas::hCommand, line = GameCanvas::hText, margin = 5, achievementHeight = 20;
// Room for the buttons at the lower edge.
constexpr int buttons = iCommand::hButtonCmd;
// Emblem, level, members, leader and the two funds.
constexpr int ownLines = 6;

} // namespace

void Clan_Screen::setInfoClan(Ref<MainClan> clan, int newType) {
    clanShow = std::move(clan);
    type = newType;
    // A fresh list, so the scroll position of the clan shown before doesn't carry over.
    list = {};
}

void Clan_Screen::close() {
    // If another screen has come to the front, it stays there.
    if (lastScreen && GameCanvas::currentScreen() == this) lastScreen->Show();
}

void Clan_Screen::layOut() {
    constexpr int usual = 180, forLongTexts = 220, longText = 100;
    const MainClan& clan = *clanShow;
    const int side =
        std::max(Text::length(clan.slogan), Text::length(clan.noiquy)) > longText ? forLongTexts : usual;
    wScreen = std::min(side, GameCanvas::w() - 20);
    hScreen = std::min(side, GameCanvas::h() - 20);
    xbegin = GameCanvas::hw() - wScreen / 2;
    ybegin = GameCanvas::hh() - hScreen / 2;
    mslogan = mFont::tahoma_7_white.splitFontArray(clan.slogan, wScreen - 2 * margin);
    mnoiquy = mFont::tahoma_7_white.splitFontArray(clan.noiquy, wScreen - 2 * margin);

    const int achievements = static_cast<int>(clan.mthanhtich.size());
    // A motto of 2 lines and rules of 3 give 2 + 3 + 6 = 11 lines. Three achievements add 3 * 20 +
    // 5 = 65 pixels to the content below.
    const int lines = static_cast<int>(mslogan.size() + mnoiquy.size()) + ownLines;
    const int content = title + line * lines + 2 + (achievements ? achievementHeight * achievements + 5 : 0);
    const int view = hScreen - title - buttons - 5;
    list.setPlace({xbegin, ybegin + title + 2, wScreen, view, line, lines, std::max(content - view, 0)});
    placeButtons();
}

// --- input ---

void Clan_Screen::update() {
    if (lastScreen) lastScreen->update();
    // Motto and rules are kept as wrapped copies, so changed texts show only after another
    // layOut().
    if (isUpdateThongTin()) {
        isUpdateThongTin() = false;
        layOut();
    }
    list.moveCamera();
}

void Clan_Screen::updatekey() {
    if (!center && takeKey(GameKey::CHOOSE)) return left->perform(); // the only button
    // Moves the target of the scrolling by one line, held between 0 and cmxLim; moveCamera() is
    // called in update().
    for (auto [key, step] : {std::pair{GameKey::UP, -line}, {GameKey::DOWN, line}})
        if (takeKey(key)) list.cmtoX = std::clamp(list.cmtoX + step, 0, list.cmxLim);
    MainScreen::updatekey();
}

void Clan_Screen::updatePointer() {
    list.update_Pos_UP_DOWN();
    MainScreen::updatePointer();
}

// --- painting ---

void Clan_Screen::paint(mGraphics& g) {
    paintFormList(g, xbegin, ybegin, wScreen, hScreen, T().clan);
    g.setClip(list.x, list.y, list.maxW, list.maxH);
    g.translate(0, -list.cmx);
    paintAll(g);
    // Ends the shift by the scroll position; the bar and the buttons would otherwise move with the
    // text.
    GameCanvas::resetTrans(g);
    list.paintScrollBar(g);
    MainScreen::paint(g);
}

void Clan_Screen::paintAll(mGraphics& g) const {
    const MainClan& clan = *clanShow;
    const int x = xbegin + margin;
    int y = ybegin + title + 6;
    Font3dWhite(g, clan.name, xbegin + wScreen / 2, y, mFont::CENTER);
    y += line + line / 2 - 4;

    auto write = [&](const mFont& font, const std::string& text) {
        font.drawString(g, text, x, y, mFont::LEFT, Clip::On);
        y += line;
    };
    constexpr int halfIcon = 10;
    // Emblem and short name are placed by the width of the caption and drawn before write() moves
    // y on, so all three share one line.
    const int icon = x + mFont::tahoma_7b_white.getWidth(T().bieutuong) + halfIcon;
    clan.paintIcon(g, icon, y + 6);
    mFont::tahoma_7b_white.drawString(g, clan.shortName, icon + halfIcon, y, mFont::LEFT, Clip::On);
    write(mFont::tahoma_7b_white, T().bieutuong);
    // ptLv counts tenths of a percent: 347 shows as +34,7%.
    write(mFont::tahoma_7b_white, T().level + std::to_string(clan.Lv) + " +" + std::to_string(clan.ptLv / 10) +
                                      "," + std::to_string(clan.ptLv % 10) + "%    " + T().hang + ": " +
                                      std::to_string(clan.hang));
    write(mFont::tahoma_7b_white, T().soluong + std::to_string(clan.numMem) + "/" + std::to_string(clan.maxMem));
    write(mFont::tahoma_7b_white, MainClan::getNameChucVu(MainClan::THU_LINH) + ": " + clan.nameThuLinh);
    for (const std::string& text : mslogan) write(mFont::tahoma_7_white, text);
    write(mFont::tahoma_7b_white, T().quyxu + ": " + MainItem::getDotNumber(clan.coin));
    write(mFont::tahoma_7b_white, T().quyngoc + ": " + MainItem::getDotNumber(clan.gold));

    // The same 5 pixels that layOut() adds when there are achievements.
    if (!clan.mthanhtich.empty()) y += 5;
    for (const MainThanhTichClan& won : clan.mthanhtich) {
        g.drawImage(ObjectData::getImageIconArCheClan(won.id), x + 9, y + 5,
                    mGraphics::HCENTER | mGraphics::VCENTER, Clip::On);
        mFont::tahoma_7_yellow.drawString(g, std::to_string(won.num), x + 16, y + 4, mFont::CENTER, Clip::On);
        mFont::tahoma_7b_white.drawString(g, ": " + won.nameThanhTich, x + 22, y, mFont::LEFT, Clip::On);
        y += achievementHeight;
    }
    for (const std::string& text : mnoiquy) write(mFont::tahoma_7_white, text);
}

} // namespace duskhold
