// One tick of the map and of all that is on it.
#include "game/GameScreen.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "automation/PlayerRenderDiagnostics.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MainItemMap.h"
#include "game/MainRMS.h"
#include "game/MapBackGround.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "game/ThacNuoc.h"
#include "game/TimecountDown.h"
#include "items/MainQuest.h"
#include "platform/CRes.h"
#include "skills/AnimateEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/EffectManager.h"
#include "skills/EffectMonster.h"
#include "skills/IArrow.h"
#include "social/MainHelp.h"
#include "world/Player.h"
#include "world/Point.h"

namespace duskhold {

namespace {

// One tick of each element; drops those that are over.
template <class T, class Update, class IsOver>
void updateAll(mVector<Ref<T>>& list, Update update, IsOver isOver) {
    // The index stays where it is after a removal, because the next element has moved into that
    // place. The size is read anew each round, so what an update appends still gets its turn in
    // this pass.
    for (int i = 0; i < list.size();) {
        // A Ref of its own keeps the element alive even if its update takes it out of the list.
        Ref<T> one = list.elementAt(i);
        // std::invoke accepts member functions, fields and lambdas alike, which is why callers can
        // pass &MainEffect::isRemove. The end is asked for after the update, so what ends in this
        // tick also leaves in it.
        if (one) std::invoke(update, *one);
        if (!one || std::invoke(isOver, *one))
            list.removeElementAt(i);
        else
            ++i;
    }
}

void updateObject(MainObject& object) {
    constexpr int ticksToLeave = 5;
    if (object.isStop) {
        // A stopped object is no longer updated. The fifth tick marks it, and updateObjects()
        // takes it out in the one after.
        if (++object.timeStop >= ticksToLeave) object.isRemove = true;
        return;
    }
    try {
        object.update();
    } catch (const std::exception& error) {
        PlayerRenderDiagnostics::ReportFailure(&object, error);
    }
    // Set after the move and even if the update failed, since sorting and painting by depth depend
    // on it.
    object.ySort = object.y + object.ysai;
}

// Players who stand in a crowd lose their names.
void hideCrowdedNames(const mVector<Ref<MainObject>>& objects) {
    constexpr int near = 20;
    std::vector<MainObject*> players;
    for (const auto& object : objects) {
        if (!object) continue;
        // All marks are cleared first, so a player who has left the crowd gets the name back at
        // this check.
        object->Namearena = false;
        if (object->typeObject == MainObject::CAT_PLAYER) players.push_back(object.get());
    }
    for (std::size_t i = 0; i < players.size(); ++i)
        for (std::size_t j = i + 1; j < players.size(); ++j) {
            MainObject &one = *players[i], &other = *players[j];
            // Both distances count separately and 20 is still near: 20 across and 20 down hides
            // both names, 21 across hides neither.
            if (std::abs(one.x - other.x) <= near && std::abs(one.y - other.y) <= near)
                one.Namearena = other.Namearena = true;
        }
}

} // namespace

// The order matters: objects move before the view follows them, and the talk button is placed only
// when the camera stands. A step that throws is left where it failed, and the next one begins.
void GameScreen::update() {
    if (LoadMapScreen::isNextMap()) RestoreLocalPlayerAfterTransition();
    // What fails in one step keeps the others from nothing.
    for (auto step : {&GameScreen::updateGround, &GameScreen::updateObjects, &GameScreen::updateView,
                      &GameScreen::updateWeather, &GameScreen::updateTarget, &GameScreen::updateEffects})
        try {
            (this->*step)();
        } catch (const std::exception& error) {
            // No single object can be named here, hence the null. Failures of objects are caught
            // earlier, in updateObject().
            PlayerRenderDiagnostics::ReportFailure(nullptr, error);
        }
}

void GameScreen::updateGround() {
    updateAll(vecDataeff(), &DataSkillEff::update, &DataSkillEff::wantDetroy);
    updateAll(vecEffInMap(), &Point::updateInMap, &Point::isRemove);
    updateAll(vecTimecountDown(), &TimecountDown::update, &TimecountDown::wantdestroy);
    updateAll(vecStep(), &Point::updateInMap, &Point::isRemove);
    for (const auto& waterfall : LoadMap::Thacnuoc()) waterfall->update();
    if (help()->Step >= 0) help()->updateHelp();
    if (Player::timeFocus() > 0) --Player::timeFocus();
    if (GameCanvas::mapBack()) GameCanvas::mapBack()->updateCloud();
    for (const auto& item : LoadMap::mItemMap())
        if (item->TypeItem == MainItemMap::EFF_MAP) item->update();
    infoGame()->updateShip();
}

void GameScreen::updateObjects() {
    constexpr int ticksBetweenNameChecks = 50;
    auto& objects = Vecplayers();
    const int before = objects.size();
    for (int i = 0; i < objects.size();) {
        Ref<MainObject> object = objects.elementAt(i);
        // Objects marked in an earlier tick leave here without another update.
        if (object && !object->isRemove) {
            updateObject(*object);
            ++i;
        } else {
            objects.removeElementAt(i);
        }
    }
    // Blocks and marks are tidied only when the list has shrunk, which spares the work in most
    // ticks.
    if (objects.size() < before) {
        LoadMap::me()->freeBlocks();
        MiniMap::removeOldMarks();
    }
    updateAll(arrowsUp(), &IArrow::update, &IArrow::wantDestroy);
    // Sorting waits until every ySort is fresh; paintByDepth() merges by this order.
    objects.sortBy([](const Ref<MainObject>& object) { return object->ySort; });
    // The check compares every pair of players, so it runs once in 50 ticks, and names may lag
    // behind by that much.
    if (GameCanvas::gameTick() % ticksBetweenNameChecks == 0) hideCrowdedNames(objects);
    updateAll(
        VecNum(),
        [](MainEffect& number) {
            // A stopped number is not moved on but stays in the list until it is marked for
            // removal.
            if (!number.isStop && !number.isRemove) number.update();
        },
        &MainEffect::isRemove);
}

namespace {

void followOwnCharacter(Camera& view, const Player& player) {
    int y = player.y - GameCanvas::hh();
    if (const Ref<MainQuest>& quest = Player::currentQuest())
        if (auto npc = MainObject::get_Object(quest->idNPCChat, MainObject::CAT_NPC))
            y = npc->y - GameCanvas::hh() * 5 / 4;
    view.moveCamera(player.x - GameCanvas::hw(), y);
}

} // namespace

void GameScreen::updateView() {
    // The shake starts from nothing each tick, so offsets don't add up and the picture comes to
    // rest by itself.
    dx = dy = 0;
    if (int& left = LoadMap::timeVibrateScreen(); left > 0) {
        constexpr int upAndDown = 101; // from here on
        dy = CRes::random_Am_0(3);
        if (left < upAndDown) dx = CRes::random_Am(0, 2);
        // One counter holds two kinds of shake. From 101 on it is up and down only and ends at
        // 101: a start of 110 lasts ten ticks. Below that it shakes both ways and runs down to
        // zero, so 10 also lasts ten ticks.
        left = left == upAndDown ? 0 : left - 1;
    }

    Ref<Player> own = player();
    if (!own) return;
    Camera& view = cameraMain();
    // The closing effect has the first say and shows the middle of the map. A view dragged by hand
    // counts only without a quest talk; otherwise the camera follows.
    if (LoadMap::isShowEffAuto() == LoadMap::EFF_PHOBANG_END)
        view.moveCamera(view.xLimit / 2, view.yLimit / 2);
    else if (isMoveCamera() && !Player::currentQuest())
        view.setCameraWithLim(xCur() - xMoveCam(), yCur() - yMoveCam());
    else
        followOwnCharacter(view, *own);
    view.UpdateCamera();

    MiniMap& map = *GameCanvas::minimap();
    int side = MiniMap::wMini();
    // Counted in whole tiles, to keep the player in the middle: on tile 40, with 20 tiles shown
    // and 2 pixels each, the view starts at 60.
    map.miniCamera.moveCamera(side * (own->x / LoadMap::wTile - map.maxX / 2),
                              side * (own->y / LoadMap::wTile - map.maxY / 2));
    map.miniCamera.UpdateCamera();
}

void GameScreen::updateWeather() {
    // Asked before the update, which may remove the last element; the wind still gets its tick
    // then.
    bool isWindy = !vecWeather().isEmpty();
    updateAll(vecWeather(), &AnimateEffect::update, &AnimateEffect::isOver);
    if (isWindy) AnimateEffect::updateWind();
}

void GameScreen::updateTarget() {
    // A target marked for removal is dropped at once, though the list may hold it until the next
    // tick.
    if (Ref<MainObject> target = ObjFocus().lock(); !target || target->isRemove) ObjFocus() = nullptr;
    // Carries out what switchAutoItem() has only marked, and saves once the collector is gone.
    if (Player::autoItem() && Player::autoItem()->isremove) {
        Player::autoItem().reset();
        MainRMS::setSaveAuto();
    }
    if (timePaintCmdGiaotiep() <= 0 || !cmdGiaotiep()) return;
    constexpr int aboveHead = 40; // and above the name
    // The player is looked up by ID each tick, so the button follows the walk. If the player has
    // left, the counter goes to zero and the button vanishes.
    if (auto other = MainObject::get_Object(IdGiaotiep(), MainObject::CAT_PLAYER)) {
        cmdGiaotiep()->setPosXY(other->x - cameraMain().xCam,
                                other->y - cameraMain().yCam - other->hOne - aboveHead);
        --timePaintCmdGiaotiep();
    } else {
        timePaintCmdGiaotiep() = 0;
    }
}

void GameScreen::updateEffects() {
    constexpr int ticksToForgetASound = 30;
    // The count falls by one every 30 ticks and stops at zero.
    if (GameCanvas::gameTick() % ticksToForgetASound == 0 && demNumSoundEff() > 0) --demNumSoundEff();
    EffectManager::hiEffects().updateAll();
    EffectManager::lowEffects().updateAll();
    updateAll(vecHightEffAuto(), &EffectAuto::update, &EffectAuto::wantdestroy);
    infoGame()->countTimeHS();
    for (const auto& tower : EffectMonster::listEffectMonster()) tower->update();
}

} // namespace duskhold
