// What single kinds of maps show over the game: duels, arenas, harbours.
#include "game/PaintInfoGameScreen.h"

#include "app/AvMain.h"
#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/ShipScr.h"
#include "platform/Text.h"
#include "platform/mFont.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "skills/EffectAuto.h"
#include "skills/FrameImage.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;

// Whole seconds, rounded down, to compare with the begin of a fight or battle.
int64_t secondsNow() { return mSystem::currentTimeMillis() / 1000; }

// --- duel ---

// A bar of the panels at any length: its ends, and its middle again and again.
struct LongBar {
    // Refers to the caller's image without sharing ownership, so a bar should not outlive the
    // statement that paints it.
    const Ref<mImage>& image;
    int row, height; // in the picture

    void paint(mGraphics& g, int x, int y, int length) const {
        constexpr int end = 10, piece = 15;
        // The last piece is cut to what is left. At length 100 the pieces start at 10, 25, 40, 55
        // and 70, and the one at 85 is 5 wide. The ends are painted afterwards at their fixed
        // size.
        for (int dx = end; dx < length - end; dx += piece)
            part(g, end, std::min(piece, length - end - dx), x + dx, y);
        part(g, 0, end, x, y);
        part(g, mImage::getImageWidth(image) - end, end, x + length - end, y);
    }

private:
    void part(mGraphics& g, int from, int width, int x, int y) const {
        // The clip has to hold here: bar() paints the filled part at full length and lets the clip
        // shorten it.
        g.drawRegion(image, from, row, width, height, 0, x, y, 0, Clip::On);
    }
};

// A fighter's points in two bars from x on. Those of the right one run out towards the edge of the screen.
struct DuelPanel {
    // x is the left edge on both sides; isRight changes the alignment of the text and the end from
    // which the bar empties.
    int x, length;
    bool isRight;

    void paint(mGraphics& g, const MainObject& fighter, bool hasMana) const {
        constexpr int first = 3, second = 15;
        bool isBlinking = MainObject::countmp() > 5;
        bar(g, 0, first, fighter.hp, fighter.maxHp,
            fighter.overHP && isBlinking ? mFont::tahoma_7_red : mFont::tahoma_7_white);
        // Without the second bar the name moves up from 24 to 14 and takes its place.
        if (hasMana)
            bar(g, 1, second, fighter.mp, fighter.maxMp,
                fighter.overMP && isBlinking ? mFont::tahoma_7_blue : mFont::tahoma_7_white);
        std::string title = Text::toUpper(fighter.name) + " Lv: " + std::to_string(fighter.Lv);
        AvMain::Font3dColor(g, title, isRight ? x + length - 2 : x + 2, hasMana ? 24 : 14,
                            isRight ? mFont::RIGHT : mFont::LEFT, 0);
    }

private:
    void bar(mGraphics& g, int kind, int y, int value, int most, const mFont& font) const {
        GameCanvas::resetTrans(g);
        // Both pictures stack their kinds: rows of 9 pixels for the frame, of 7 for the filling,
        // points first and mana second.
        LongBar{CreateImageStatic::imgcolorhpmp_back(), 9 * kind, 9}.paint(g, x, y, length);
        int inside = length - 2;
        // The product is taken in 64 bits, as large points times the length would not fit into an
        // int. Values above the maximum fill the bar, negative ones and a maximum of 0 leave it
        // empty. Example: 30 of 120 with 100 pixels inside gives 25.
        int full = most > 0 ? int(std::clamp<int64_t>(int64_t{value} * inside / most, 0, inside)) : 0;
        if (full > 0) {
            // On the right the clip starts after the missing part: with 25 of 100 filled it covers
            // x + 76 to x + 101, so the bar shrinks towards the right.
            g.setClip(isRight ? x + 1 + inside - full : x + 1, y + 1, full, 7);
            LongBar{CreateImageStatic::imgcolorhpmp(), 7 * kind, 7}.paint(g, x + 1, y + 1, inside);
            GameCanvas::resetTrans(g);
        }
        // The buttons of automatic play lie over the middle of the left bar.
        constexpr int untilButtons = 114;
        // Centres the numbers on the part that stays visible: at length 140 the middle is x + 57
        // on the left and x + 70 on the right.
        const int seen = isRight ? length : std::min(length, untilButtons);
        font.drawString(g, std::to_string(value) + "/" + std::to_string(most), x + seen / 2, y - 1, mFont::CENTER);
    }
};

void paintTimeToFight(mGraphics& g) {
    int64_t left = PaintInfoGameScreen::timeThachdau() - secondsNow();
    // Nothing is shown from the second in which the fight begins, nor while no time is set.
    if (left < 1) return;
    const auto [x, y] = PaintInfoGameScreen::middleBelowTop(35);
    g.drawRegion(CreateImageStatic::imgBackInfo(), 0, 0, 140, 20, 0, x, y, centre);
    mFont::tahoma_7_white.drawString(g, T().TimeThachDau + std::to_string(left), x, y - 5, mFont::CENTER);
}

// --- arena ---

// The four sides by their flags: how many houses and players they have left, and their frame of imgArenaIcon.
struct Side {
    int flag, icon;
    int houses = 0, players = 0;
};
// The order is that of the rows on the screen, and the first side is also the one setSttArena()
// falls back to.
PerTab<std::array<Side, 4>> arenaSides(std::array<Side, 4>{Side{1, 3}, Side{4, 2}, Side{5, 0}, Side{2, 1}});

// When the battlefield opens, seconds since 1970; 0 while nobody waits for it.
PerTab<int64_t> battleBegins;

// --- ship ---

struct Harbour {
    int idMap, x, y; // where the ship lies
    int left;        // x at which it has left the map
    int typeMap;
};
// Both ships have 121 pixels to go. At 2 a tick they pass the mark on the 61st tick, at 122.
constexpr Harbour harbours[] = {{19, 1080, 96, 1201, ShipScr::HARBOUR_19},
                                {67, 360, 672, 481, ShipScr::HARBOUR_67}};

// Needs a loaded map. The null for maps without a harbour is what updateShip() and paintShip() use
// to stay idle.
const Harbour* currentHarbour() {
    auto found = std::ranges::find(harbours, LoadMap::me()->idMap, &Harbour::idMap);
    return found == std::end(harbours) ? nullptr : found;
}

} // namespace

void PaintInfoGameScreen::paintInfoThachDau(mGraphics& g, int x, int) {
    if (!GameScreen::isShowHoiSinh()) return;
    GameCanvas::resetTrans(g);
    bool isOwn = idCharLoiDai1 == -1;
    Ref<MainObject> fighter = isOwn ? Ref<MainObject>(GameScreen::player())
                                    : GameScreen::findObjByteCat(idCharLoiDai1, MainObject::CAT_PLAYER);
    // A fighter who cannot be found costs just his panel; the countdown below is painted all the
    // same. The mana bar is for the own character, not for fighters looked up by number.
    if (fighter) DuelPanel{x, GameCanvas::hw() - 20, false}.paint(g, *fighter, isOwn);
    paintTimeToFight(g);
}

void PaintInfoGameScreen::paintInfoThachDauOtherPlayer(mGraphics& g, int x, int) {
    if (!GameScreen::isShowHoiSinh()) return;
    GameCanvas::resetTrans(g);
    bool isTarget = idCharLoiDai2 == -1;
    Ref<MainObject> fighter = isTarget ? GameScreen::ObjFocus().lock()
                                       : GameScreen::findObjByteCat(idCharLoiDai2, MainObject::CAT_PLAYER);
    // The target may be a monster or gone by now, so the kind is checked as well. The countdown is
    // left to the left panel, or it would be painted twice.
    if (!fighter || fighter->typeObject != MainObject::CAT_PLAYER) return;
    DuelPanel{x, GameCanvas::hw() - 20, true}.paint(g, *fighter, isTarget);
}

void PaintInfoGameScreen::setSttArena(int type, int totalHouse, int totalPlayer) {
    if (type == -1) return;
    auto& sides = arenaSides();
    auto found = std::ranges::find(sides, type, &Side::flag);
    // A flag that belongs to none of the four sides changes the first one.
    Side& side = found == sides.end() ? sides.front() : *found;
    if (totalHouse != -1) side.houses = totalHouse;
    if (totalPlayer != -1) side.players = totalPlayer;
}

void PaintInfoGameScreen::paintSttArena(mGraphics& g, int x, int y, int w, int h) {
    constexpr int ownIcon = 4, neutralFlag = 0;
    auto icon = [&](int frame, int iconX, int iconY) {
        if (const Ref<FrameImage>& icons = imgArenaIcon()) icons->drawFrame(frame, iconX, iconY, 0, centre, g);
    };
    auto number = [&](int value, int textX, int textY) {
        AvMain::Font3dWhite(g, std::to_string(value), textX, textY, mFont::LEFT);
    };
    // The headline stands two rows above y and the own kills one row above it, so the caller's y
    // is that of the first side.
    AvMain::Font3dWhite(g, T().infoArena, x - 5, y - 2 * h, mFont::LEFT);
    icon(ownIcon, x, y - h);
    number(GameScreen::player()->markKiller, x + w, y - h - 3);
    for (const Side& side : arenaSides()) {
        // A side without houses keeps its row but gets the neutral flag, 2 pixels higher than a
        // standing one.
        bool stands = side.houses > 0;
        MainObject::paintPkFlag(g, stands ? side.flag : neutralFlag, x, stands ? y + 2 : y, centre);
        icon(side.icon, x + w, y - 2);
        number(side.houses, x + w + 10, y - 3);
        g.drawRegion(imgTab()[3], 0, 32, 16, 16, 0, x + 3 * w, y, centre);
        number(side.players, x + 3 * w + 10, y - 3);
        y += h;
    }
}

void PaintInfoGameScreen::setCountTimeHS(int idMap, int64_t curtime, int timeCount) {
    bool isBeforeBattle = idMap == 53 || idMap == 55 || idMap == 57 || idMap == 59;
    // Milliseconds become seconds before the wait is added: 5000900 with a wait of 30 gives 5030.
    // Any other map writes 0, which ends a wait still running.
    battleBegins() = isBeforeBattle ? curtime / 1000 + timeCount : 0;
}

void PaintInfoGameScreen::countTimeHS() {
    // Strictly less, so the last second still shows as 0s. paintTimeHS() does not test for a
    // negative rest and relies on this being called every tick.
    if (battleBegins() < secondsNow()) battleBegins() = 0;
}

void PaintInfoGameScreen::paintTimeHS(mGraphics& g) {
    constexpr int belowButton = 15, margin = 5;
    if (battleBegins() == 0) return;
    // Hangs below the corner of the menu button and moves with it when the layout changes.
    AvMain::Font3dWhite(g, T().backBattlefield + std::to_string(battleBegins() - secondsNow()) + "s", margin,
                        mPosOther()[0].y + belowButton, mFont::LEFT);
}

// --- the ship in a harbour ---

void PaintInfoGameScreen::updateShip() {
    constexpr int picture = 50, speed = 2; // map pixels a tick
    const Harbour* harbour = currentHarbour();
    if (!harbour) return;
    // Made on the first tick in a harbour. An existing ship keeps its place, so resetShip() has to
    // run before one can lie at another harbour.
    if (!eff) eff = make<EffectAuto>(picture, harbour->x, harbour->y, 0, 0, EffectAuto::REPLAY, 0);
    eff->update();
    // A ship at rest is still animated above, but moves no further.
    if (!isShipMove || !GameScreen::player()) return;
    eff->x += speed;
    // He is placed after the ship has moved and in the same tick, or he would lag behind the deck.
    ShipScr::standOnDeck(*GameScreen::player(), eff->x, eff->y);
    if (eff->x < harbour->left) return;
    // The kind is set before Show(), so that the screen opens with the right harbour.
    ShipScr::gI()->typeMap = harbour->typeMap;
    ShipScr::gI()->Show();
}

void PaintInfoGameScreen::paintShip(mGraphics& g) {
    if (!eff || !currentHarbour()) return;
    eff->paint(g);
    // Painted after the ship, so that he appears on the deck and not behind it.
    if (isShipMove && GameScreen::player()) GameScreen::player()->paintPlayer(g);
}

void PaintInfoGameScreen::resetShip() {
    eff = nullptr;
    // Cleared along with the picture, or the next ship would sail off as soon as it is made.
    isShipMove = false;
}

} // namespace duskhold
