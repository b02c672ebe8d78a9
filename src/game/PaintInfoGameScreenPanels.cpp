// The panels over the game: the own character, the target, and where the player is.
#include "game/PaintInfoGameScreen.h"

#include "app/AvMain.h"
#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/WorldMapScreen.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "skills/FrameImage.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Paints the panels over the game from the state of the player, the target and the map: bars of
// points, names, small marks, a frame for hits and the banner with the name of a place. barWidth
// and partOf serve the bars of both the player and the target. paintNameMap and paintNameServer
// share paintBanner, which shows a text such as setNameMap picks, while updateInfoChar moves the
// banner on. Several panels stay away while isShowHoiSinh holds.
constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;

std::string partOf(int value, int full) { return std::to_string(value) + "/" + std::to_string(full); }

// Low points blink.
bool isBlinking(bool isLow) { return isLow && MainObject::countmp() > 5; }

} // namespace

// A value above 0 gets at least one pixel, so a bar is empty at 0 alone: 50 of 200 gives 15 of 60
// pixels, 1 of 1000 gives 1. More than full stays at the widest. The product needs 64 bits, as 40
// million times 60 no longer fits into a signed 32.
int PaintInfoGameScreen::barWidth(int64_t value, int64_t full, int widest) {
    if (value <= 0) return 0;
    return full <= 0 ? 1 : static_cast<int>(std::clamp<int64_t>(value * widest / full, 1, widest));
}

// --- the own character ---

void PaintInfoGameScreen::paintInfoPlayer(mGraphics& g, int x, int y, bool isborder, const mFont& fontLv) {
    if (GameScreen::isShowHoiSinh()) return;
    const Player& player = *GameScreen::player();
    y -= mGraphics::addYWhenOpenKeyBoard();
    if (isborder) {
        // Three pieces, 16 wide and 42 high, lie one below the other in the picture. The left one
        // and four inner ones reach x + 81, and the right one covers x + 80 to x + 96, one pixel
        // over them.
        constexpr int w = 16, h = 42, left = 0, inner = h, right = 2 * h; // pieces of the frame
        g.drawRegion(imgInfo(), 0, left, w, h, 0, x + 1, y + 2);
        for (int i = 1; i <= 4; ++i) g.drawRegion(imgInfo(), 0, inner, w, h, 0, x + 1 + w * i, y + 2);
        g.drawRegion(imgInfo(), 0, right, w, h, 0, x + 96, y + 2, mGraphics::RIGHT | mGraphics::TOP);
        x += 8;
        y += 4;
    }
    g.drawImage(imghpmp(), x + 2, y + 3);
    constexpr int widest = 60;
    struct Fonts {
        const mFont &usual, &narrow;
    };
    // Row 0 is hp, row 1 mp. The row picks the strip in both pictures, 9 high for the back and 7
    // for the filling, and puts the bar 12 lower on the screen.
    auto paintBar = [&](int row, int value, int full, const Fonts& fonts) {
        const int top = y + 3 + 12 * row;
        g.drawRegion(imgcolorhpmp_back(), 0, 9 * row, 62, 9, 0, x + 19, top);
        g.drawRegion(imgcolorhpmp(), 0, 7 * row, barWidth(value, full, widest), 7, 0, x + 20, top + 1);
        // What is longer than the bar begins where it does. The frame has room for a little more.
        const std::string points = partOf(value, full);
        const bool isLong = fonts.usual.getWidth(points) > widest + 6;
        const mFont& font = isLong ? fonts.narrow : fonts.usual;
        // Points 40 wide are centred on the bar, at x + 50. Points 80 wide get their middle at x +
        // 60 and so begin at x + 20.
        const int half = std::max(widest, font.getWidth(points)) / 2;
        font.drawString(g, points, x + 20 + half, top + 1 + isLong, mFont::CENTER);
    };
    const Fonts white{mFont::tahoma_7_white, mFont::small_white}, red{mFont::tahoma_7_red, mFont::small_red},
        blue{mFont::tahoma_7_blue, mFont::small_blue};
    paintBar(0, player.hp, player.maxHp, isBlinking(player.overHP) ? red : white);
    paintBar(1, player.mp, player.maxMp, isBlinking(player.overMP) ? blue : white);

    // In tenths of a percent: 457 reads 45,7%, and the line below the text is 45 * 77 / 100 = 34
    // pixels long, with the tenths dropped.
    const int progress = player.phantramLv;
    fontLv.drawString(g,
                      "Lv." + std::to_string(player.Lv) + " + " + std::to_string(progress / 10) + "," +
                          std::to_string(progress % 10) + "%",
                      x + 3, y + 26, mFont::LEFT);
    if (progress <= 0) return;
    constexpr int green = 0x359F2E;
    g.setColor(green);
    g.fillRect(x + 3, y + 35, progress / 10 * 77 / 100, 2);
}

void PaintInfoGameScreen::PaintIconPlayer(mGraphics& g) {
    constexpr int step = 14, blinkTicks = 4, turnTicks = 100;
    // The marks have fixed rows, so one keeps its place when those above it are missing.
    const int x = xMarks(), y = GameCanvas::isSmallScreen() ? 7 : 8;
    const int blink = GameCanvas::gameTick() / blinkTicks % 2;
    if (!GameScreen::isShowHoiSinh()) {
        // Frames 0 and 1 belong to the first mark, 2 and 3 to the second; blink swaps them every 4
        // ticks.
        if (Player::diemTiemNang() > 0) fralevelup()->drawFrame(blink, x, y, 0, middle, g);
        if (Player::diemKyNang() > 0) fralevelup()->drawFrame(2 + blink, x, y + step, 0, middle, g);
    }
    if (ModManager::isAttackOn()) g.drawImage(imgauto(), x + 1, y + 2 * step, middle);
    if (Player::typeX2() != 1) return;
    if (GameCanvas::gameTick() % (2 * turnTicks) < turnTicks)
        g.drawImage(imgxp(), x + 1, y + 3 * step, middle);
    else
        mFont::tahoma_7_green.drawString(g, getTimex2(), x - 7, y + 36, mFont::LEFT);
}

// --- the target ---

void PaintInfoGameScreen::paintInfoFocus(mGraphics& g) {
    // The focus does not keep its object alive. This lock holds it while it is painted, and gives
    // null once it is gone.
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // Away from a PC, isLevelPoint hides the panel until isPaintInfoFocus is set, as chooseTarget
    // does for a target within reach.
    const bool isUnwanted = isLevelPoint() && !Main::isPC() && !isPaintInfoFocus();
    // Of somebody who has just come nothing is known yet.
    if (!target || target->name.empty() || GameScreen::isShowHoiSinh() || isUnwanted) return;
    constexpr int shadow = 7;
    const bool isMonster = target->typeObject == MainObject::CAT_MONSTER;
    const int x = isMapchienthanh() ? GameCanvas::w() - 62 : xFocus();
    int y = yFocus() + (isMapchienthanh() ? GameCanvas::hText : 0) + 2;
    const int right = x + 48;
    // It makes room for the banner of a notification.
    if (right - mFont::tahoma_7b_white.getWidth(target->name) < leftAtTop(eventWidth) + eventWidth)
        y += eventBanner().height;
    // Kinds numbered above the monster show a name without a level; of these the NPC alone goes on
    // to the bar below.
    if (target->typeObject > MainObject::CAT_MONSTER) {
        const bool isItem = target->typeObject == MainObject::CAT_ITEM;
        AvMain::Font3dColor(g, target->name, right, y + 2, mFont::RIGHT, isItem ? target->colorName : 0);
        if (target->typeObject != MainObject::CAT_NPC) return;
    } else {
        if (target->myClan && !target->isClone()) {
            // Over the middle of the name, but not beyond its end.
            constexpr int icon = 9;
            // A name of 60 and a short name of 20 give max(30, 19) = 30, the middle of the name.
            // With 20 and 60 it is max(10, 39) = 39, which moves the mark left, away from the end.
            const int half = std::max((mFont::tahoma_7b_white.getWidth(target->name) + 1) / 2,
                                      mFont::tahoma_7_white.getWidth(target->myClan->shortName) / 2 + icon);
            target->paintIconClan(g, right - half, y + 7, 2);
            y += 12;
        }
        if (isMonster)
            AvMain::Font3dColorAndColor(g, target->name, right, y + 2, mFont::RIGHT, shadow, target->colorName);
        else
            AvMain::Font3dWhite(g, target->name, right, y + 2, mFont::RIGHT);
        AvMain::Font3dColorAndColor(g, T().Lv + std::to_string(target->Lv), right, y + 12, mFont::RIGHT, shadow,
                                    target->colorName);
        y += 10;
    }
    constexpr int widest = 50;
    g.drawImage(imgcolorhpSmall_back(), x - 4, y + 14);
    // A maxHp of 0 is caught here, as barWidth would still give one pixel for it.
    if (const int width = target->maxHp > 0 ? barWidth(target->hp, target->maxHp, widest) : 0)
        g.drawRegion(imgcolorhpSmall(), 0, 0, width + 1, 7, 0, x - 4, y + 14);
    // What is longer than the bar ends where the name does, beside the small map.
    const std::string points = partOf(target->hp, target->maxHp);
    const bool isLong = mFont::tahoma_7_white.getWidth(points) > widest;
    mFont::tahoma_7_white.drawString(g, points, isLong ? right : x + 22, y + 20,
                                     isLong ? mFont::RIGHT : mFont::CENTER);
}

// --- around the screen ---

// An ordinary hit shows a thinner frame, the rest of which lies outside.
void PaintInfoGameScreen::paintHitscr(mGraphics& g, bool isMaxdame) {
    const auto& [corner, across, down] = imghitScr();
    if (!corner || !across || !down) return;
    // Ten pixels go outside on each side: the start moves to -10, and w and h grow by 10.
    const int delta = isMaxdame ? 0 : 10;
    const int w = GameCanvas::w() + delta, h = GameCanvas::h() + delta;
    const int cw = corner->getWidth(), ch = corner->getHeight();
    auto draw = [&](const Ref<mImage>& image, int transform, int x, int y) {
        g.drawRegion(image, 0, 0, image->getWidth(), image->getHeight(), transform, x, y);
    };
    // The picture is the corner at the upper right; flips make the other three of it.
    draw(corner, mGraphics::TRANS_NONE, w - cw, -delta);
    draw(corner, mGraphics::TRANS_MIRROR_ROT180, w - cw, h - ch);
    draw(corner, mGraphics::TRANS_MIRROR, -delta, -delta);
    draw(corner, mGraphics::TRANS_ROT180, -delta, h - ch);
    for (int x = cw - delta; x < w - cw; x += across->getWidth()) {
        draw(across, mGraphics::TRANS_NONE, x, -delta);
        draw(across, mGraphics::TRANS_MIRROR_ROT180, x, h - across->getHeight());
    }
    for (int y = ch - delta; y < h - ch; y += down->getHeight()) {
        draw(down, mGraphics::TRANS_NONE, -delta, y);
        draw(down, mGraphics::TRANS_MIRROR, w - down->getWidth(), y);
    }
}

void PaintInfoGameScreen::paintPos_minimap(mGraphics& g, int x, int y) {
    if (GameScreen::isShowHoiSinh()) return;
    const Player& player = *GameScreen::player();
    const std::string place =
        std::to_string(player.x / LoadMap::wTile) + ":" + std::to_string(player.y / LoadMap::wTile);
    mFont::tahoma_7_yellow.drawString(g, place, x - 3, y + 3, mFont::RIGHT);
}

void PaintInfoGameScreen::paintIconClan(mGraphics& g) {
    if (!isMapchienthanh() || idicon() == -1) return;
    constexpr int side = 18;
    const std::string name = Text::toUpper(nameclan());
    const int width = mFont::tahoma_7b_white.getWidth(name);
    // At the right edge, room stays for the mark: its 18 and a gap of 2. It is then centred at w -
    // 9 and ends with the screen.
    const int x = std::min(leftAtTop(width), GameCanvas::w() - width - side - 2);
    AvMain::Font3dColor(g, name, x, 5, mFont::LEFT, 0);
    MainClan::paintIcon(g, idicon(), x + width + side / 2 + 2, 10);
}

// --- where the player is ---

void PaintInfoGameScreen::setNameMap() {
    const std::vector<std::string>& names = WorldMapScreen::namePos();
    const LoadMap& map = *LoadMap::me();
    // The id is an index into the names of the world map. A map outside that list goes by its own
    // name, or by "map" if that is empty.
    const bool isOnWorldMap = map.idMap >= 0 && map.idMap < static_cast<int>(names.size());
    const std::string& own = map.nameMap.empty() ? "map" : map.nameMap;
    setNameServer(isOnWorldMap ? names[map.idMap] : own);
}

void PaintInfoGameScreen::paintNameMap(mGraphics& g) {
    constexpr int height = 35;
    paintBanner(g, height, 7);
    if (banner().left > 0)
        mFont::tahoma_7_white.drawString(g, "- " + T().Area + std::to_string(LoadMap::getAreaPaint()) + " -",
                                         GameCanvas::hw(), banner().y + 20, mFont::CENTER);
}

void PaintInfoGameScreen::paintNameServer(mGraphics& g) {
    constexpr int height = 20;
    paintBanner(g, height, 4);
}

void PaintInfoGameScreen::paintBanner(mGraphics& g, int height, int margin) {
    constexpr int narrowest = 80, wood = 12;
    const Banner& shown = banner();
    // paintNameMap asks for more than 0 and this for anything but 0, so a negative count would
    // show the box without its area line.
    if (shown.left == 0) return;
    const int w = std::max(mFont::tahoma_7b_white.getWidth(shown.text), narrowest) + 20;
    AvMain::paintDialog(g, GameCanvas::hw() - w / 2, shown.y, w, height, wood);
    mFont::tahoma_7b_white.drawString(g, shown.text, GameCanvas::hw(), shown.y + margin, mFont::CENTER);
}

} // namespace duskhold
