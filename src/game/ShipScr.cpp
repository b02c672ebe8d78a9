/*
 * Moves a ship across the screen while the player waits for the crossing to end. setShipScr()
 * prepares the voyage and creates the ship's effect, without which update() and paint() return at
 * once. Each update() works out `way`, puts ship and character there, and asks the server for the
 * arrival once it is due.
 */
#include "game/ShipScr.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/Orders.h"
#include "login/BackGround.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "skills/EffectAuto.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {
PerTab<Ref<ShipScr>> instance;
} // namespace

Ref<ShipScr> ShipScr::gI() {
    if (!instance()) instance() = make<ShipScr>();
    return instance();
}

// Leaves typeMap alone: sail() sends that number on arrival, so it has to be set separately.
void ShipScr::setShipScr(int seconds) {
    constexpr int picture = 50, moreWind = 2;
    isSpeed = false;
    left = right = nullptr;
    center = make<iCommand>(T().speedUp, [] { GlobalService::useShip(moreWind); });
    center->waitingTime = [] { return Orders::waitingTime(Named::SHIP); };
    way = 0;
    timeStart = mSystem::currentTimeMillis();
    maxTime = std::max(seconds, 0) * int64_t{1000};
    timeAsk = 0;
    eff = make<EffectAuto>(picture, 0, GameCanvas::h() * 2 / 3, 0, 0, EffectAuto::REPLAY, 0);
}

void ShipScr::Show() {
    MainScreen::Show();
    GameCanvas::clearAll();
    BackGround::init();
    GameScreen::infoGame()->resetShip();
}

void ShipScr::update() {
    constexpr int64_t lastMoments = 10'000; // milliseconds
    if (!eff) return;
    int64_t now = mSystem::currentTimeMillis();
    BackGround::updateSky();
    sail(now);
    // A voyage of 30 s loses the command after 20 s, one of 10 s or less at its first update.
    if (isSpeed || timeStart + maxTime - now <= lastMoments) center = nullptr;
    eff->update();
    eff->x = way;
    if (GameScreen::player()) standOnDeck(*GameScreen::player(), eff->x, eff->y);
}

void ShipScr::sail(int64_t now) {
    constexpr int beyond = 120, quickly = 2;
    constexpr int64_t patience = 20'000; // milliseconds until the server is asked again
    const int width = GameCanvas::w();
    // Without more wind the place follows the clock, not the frame rate: 15 s into 30 s on a
    // screen 320 wide, way is 15000 * 440 / 30000 = 220. With it, way grows by 2 an update from
    // where it was.
    int64_t sailed = now - timeStart;
    if (isSpeed)
        way += quickly;
    else if (sailed < maxTime)
        way = static_cast<int>(sailed * (width + beyond) / maxTime);
    bool isThere = sailed >= maxTime || (isSpeed && way >= width);
    // timeAsk starts at 0, so the first request goes out at once.
    if (!isThere || now < timeAsk) return;
    timeAsk = now + patience;
    GlobalService::useShip(typeMap);
}

void ShipScr::standOnDeck(Player& player, int x, int y) {
    player.x = x + 30;
    player.y = y - 40;
    player.resetXY();
    player.dyWater = 0;
    player.Action = MainObject::AC_STAND;
    player.Direction = MainObject::DIR_RIGHT;
    player.updateActionPerson();
}

void ShipScr::paint(mGraphics& g) {
    constexpr int water = 0x354372;
    if (!eff) return;
    GameCanvas::resetTrans(g);
    fill(0, 0, GameCanvas::w(), GameCanvas::h(), water, g);
    BackGround::paint_SeaAuto(g);
    eff->paint(g);
    if (GameScreen::player()) GameScreen::player()->paintPlayer(g);
    BackGround::paint_SeaCloud(g);
    MainScreen::paint(g);
}

} // namespace duskhold
