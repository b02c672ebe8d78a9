// What a tap on the map does: it chooses a target, or sends the own character somewhere.
#include "game/PaintInfoGameScreen.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "game/ExitSign.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "world/MainMonster.h"
#include "world/Player.h"
#include "world/Point.h"

#include <algorithm>

namespace duskhold {

namespace {

// Turns a tap on the map into a target or a walk. updatePointMoveIngame is the step for each tick:
// tapMap turns the tap into a place on the map, chooseTarget looks for somebody there, and goTo
// takes over if it finds nobody. goTo notes the place in xMove and yMove and starts the countdown
// timeMove; sendHim runs it down and then makes him walk. A timeMove of 0 means that no walk is
// due, and a new target sets it so. tapExit does without the countdown and sends him off at once.
constexpr int markTicks = 9; // of the mark where he is sent

void markPlace(int x, int y) {
    Player::xFocus() = x;
    Player::yFocus() = y;
    Player::timeFocus() = markTicks;
}

bool isFollower(const MainObject& object) {
    return object.typeObject == MainObject::CAT_PET || object.typeObject == MainObject::CAT_MOUNT;
}

// Whether a finger can mean it.
bool isTarget(const MainObject& object, const Player& player) {
    const bool isDeadMonster = object.typeObject == MainObject::CAT_MONSTER && object.Action == MainObject::AC_DIE;
    if (object.isMainChar() || object.isLeaving() || isFollower(object) || object.isDongBang ||
        object.isLuaThieng() || isDeadMonster || !object.canFocus())
        return false;
    // In an arena those with his own typePk are left out, except NPCs.
    if (!PaintInfoGameScreen::isMapArena(LoadMap::me()->idMap)) return !object.isThacNuoc();
    return object.typeObject == MainObject::CAT_NPC || object.typePk != player.typePk;
}

// Whoever taps on an NPC in the distance wants to go to him, not to where he stands.
void stepBeside(int& x, int& y) {
    constexpr int reach = LoadMap::wTile;
    // Tried in this order, the tile below the NPC first. If all six are T_MAP_STAND, the last one,
    // above him, stays in x and y, and goTo then refuses it.
    constexpr struct { int columns, rows; } sides[] = {{0, 1}, {-1, 1}, {1, 1}, {-1, 0}, {1, 0}, {0, -1}};
    for (const Ref<MainObject>& object : GameScreen::Vecplayers()) {
        if (!object || !object->isNPC() || !object->canFocus()) continue;
        if (MainObject::getDistance(x, y, object->x, object->y - object->hOne / 4) > reach) continue;
        for (auto [columns, rows] : sides) {
            x = object->x + columns * LoadMap::wTile;
            y = object->y + rows * LoadMap::wTile;
            if (LoadMap::me()->getTile(x, y) != LoadMap::T_MAP_STAND) break;
        }
        return;
    }
}

} // namespace

Ref<MainObject> PaintInfoGameScreen::setObjectNear(int x, int y) {
    constexpr int reach = 40;
    const Player& player = *GameScreen::player();
    const bool wantsNPC = Player::isFocusNPC() && GameScreen::isMapLang();
    int limit = reach;
    Ref<MainObject> chosen, first;
    for (const Ref<MainObject>& object : GameScreen::Vecplayers()) {
        if (!object || !isTarget(*object, player)) continue;
        const int distance = MainObject::getDistance(x, y, object->x, object->y - object->hOne / 4);
        const bool isWantedNPC = wantsNPC && object->isNPC() && distance < reach;
        if (distance >= limit && !isWantedNPC) continue;
        // This counts if nothing gets chosen. The limit is then still 40, so it is the first of
        // the list within reach, or a wanted NPC.
        if (!first) first = object;
        // Those chosen by earlier taps are passed over, so taps on a crowd go round: with A at 10
        // and B at 20, the first tap takes A, the second B, and the third starts again.
        if (std::ranges::find(vecfocus, object, &Weak<MainObject>::lock) != vecfocus.end()) continue;
        chosen = object;
        limit = distance;
        // A wanted NPC wins over somebody nearer and ends the search; the wish is then used up.
        if (!isWantedNPC) continue;
        Player::isFocusNPC() = false;
        Player::timeFocusNPC() = 0;
        break;
    }
    if (!chosen) {
        // A search that finds nobody at all comes here too, and so begins the round anew.
        vecfocus.clear();
        chosen = first;
    }
    if (chosen) vecfocus.push_back(chosen);
    return chosen;
}

// A tap on an exit of the map sends him there.
bool PaintInfoGameScreen::tapExit() {
    constexpr int mostTiles = 16;
    for (const Ref<Point>& exit : LoadMap::vecPointChange()) {
        if (!ExitSign(*exit).isTapped()) continue;
        GameCanvas::useTap();
        Player& player = *GameScreen::player();
        player.resetMove();
        player.walkAlong(player.findWay(exit->x, exit->y, mostTiles));
        markPlace(exit->x, exit->y);
        Player::autoFire().follow();
        return true;
    }
    return false;
}

// Whether somebody there became the target, or may not become it.
bool PaintInfoGameScreen::chooseTarget(int x, int y) {
    constexpr int margin = 15, tapMark = 68, ticksToStand = 5;
    Player& player = *GameScreen::player();
    // With a wFocus of 100, a tap up to 85 away can choose. One beyond is left to goTo, unless he
    // is dead.
    const bool isFar = MainObject::getDistance(x, y, player.x, player.y) > player.wFocus - margin;
    if (Player::isCapCha() || (isFar && player.Action != MainObject::AC_DIE)) return false;
    const Ref<MainObject> found = setObjectNear(x, y);
    if (!found) return false;
    const bool isMonster = found->typeObject == MainObject::CAT_MONSTER;
    const bool isShopper =
        found->typeObject == MainObject::CAT_PLAYER && !found->isSelling() && isMarket(LoadMap::me()->idMap);
    // The tap ends here with neither a target nor a walk, though setObjectNear has already counted
    // this player as chosen.
    if (isShopper) return true;

    if (Ref<MainMonster> monster = found.as<MainMonster>()) monster->timeStand = ticksToStand;
    GameScreen::ObjFocus() = found;
    player.takeInHand(*found);
    GameCanvas::useTap();
    if (MainObject::getDistance(found->x, found->y, player.x, player.y) > player.wFocus) return true;
    player.setPointFocus();
    isPaintInfoFocus() = true;
    GameScreen::addEffectKill(tapMark, player, *found, 0, !isMonster);
    timeMove = 0;
    return true;
}

// The controls for fingers have a pad to walk with: there a tap on the ground leads nowhere.
void PaintInfoGameScreen::goTo(int x, int y) {
    const Player& player = *GameScreen::player();
    GameCanvas::useTap();
    timeMove = 0;
    if (!isLevelPoint()) return;
    stepBeside(x, y);
    if (player.Action == MainObject::AC_DIE || LoadMap::me()->getTile(x, y) == LoadMap::T_MAP_STAND) return;
    if (!player.isSelling()) FirstMoment::onStep(); // else he stays, and is asked
    xMove = x;
    yMove = y;
    // sendHim runs in the same tick and counts at once: 1 can start him now, 3 two ticks later.
    timeMove = player.posTransRoad.empty() ? 3 : 1;
    tapped = GameCanvas::timeNow();
}

void PaintInfoGameScreen::sendHim() {
    constexpr int mostTiles = 100, patience = 2000; // milliseconds
    Player& player = *GameScreen::player();
    if (GameCanvas::timeNow() - tapped > patience) timeMove = 0;       // a dialog came between
    if (timeMove == 1 && player.Action == MainObject::AC_FIRE) return; // he finishes his blow first
    // The order matters: a 0 is not counted down, and if he is dead or has a quest open when the
    // count runs out, the walk is dropped, not put off.
    if (timeMove < 1 || --timeMove > 0 || player.Action == MainObject::AC_DIE || Player::currentQuest()) return;
    std::vector<int16_t> way = player.findWay(xMove, yMove, mostTiles);
    // Without a way he goes on with what he was doing, as resetMove comes after this.
    if (way.empty()) return;
    player.resetMove();
    player.walkAlong(std::move(way));
    markPlace(xMove, yMove);
    AutoFire& attack = Player::autoFire();
    attack.hasJustBegun() ? attack.leaveGround() : attack.follow();
}

// A thumb that misses a control means nothing on the map.
bool PaintInfoGameScreen::isUnderThumb() {
    auto isNear = [](int x, int y, int side) {
        return GameCanvas::isPoint(x - side / 2, y - side / 2, side, side);
    };
    // With isLevelPoint, or when he is dead, no area around the controls is kept from the map.
    return !isLevelPoint() && GameScreen::player()->Action != MainObject::AC_DIE &&
           (isNear(xPointKill(), yPointKill(), 2 * ringRadius + 50) ||
            isNear(xPointMove(), yPointMove(), 2 * wArrowMove() + 60));
}

void PaintInfoGameScreen::tapMap() {
    if (isUnderThumb()) {
        GameCanvas::isPointerDown() = false;
        return GameCanvas::useTap();
    }
    const Camera& view = MainScreen::cameraMain();
    // The pointer is measured on the screen; adding the camera's corner makes it a place on the
    // map.
    const int x = GameCanvas::px() + view.xCam, y = GameCanvas::py() + view.yCam;
    if (!chooseTarget(x, y)) goTo(x, y);
}

void PaintInfoGameScreen::updatePointMoveIngame() {
    if (GameCanvas::isPointerSelect()) tapMap();
    if (timeMove > 0) sendHim();
}

} // namespace duskhold
