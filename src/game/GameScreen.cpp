/*
 * Holds the state of the played map, separately for each tab, and clears or repairs it when the
 * map changes. Vecplayers is the list at the centre: RemoveLoadMap empties it around the own
 * character and his pet, and RestoreLocalPlayerAfterTransition afterwards mends his entry, which
 * the clearing may have dropped. placeOwnCharacter sets positions but leaves the list alone.
 * Before there is an own character, these steps skip what concerns him.
 */
#include "game/GameScreen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "game/ItemMap.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "game/PaintInfoGameScreen.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectManager.h"
#include "skills/ImageEffect.h"
#include "skills/ImageEffectAuto.h"
#include "social/MainHelp.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace duskhold {

PerTab<Ref<Player>> GameScreen::player;
PerTab<Ref<Pet>> GameScreen::pet;
PerTab<mVector<Ref<MainObject>>> GameScreen::Vecplayers;
// Weak, so that having been chosen as the target doesn't keep an object alive once its owners have
// let go of it.
PerTab<Weak<MainObject>> GameScreen::ObjFocus;
PerTab<bool> GameScreen::isHideOderPlayer;

PerTab<mVector<Ref<DataSkillEff>>> GameScreen::vecDataeff;
PerTab<mVector<Ref<MainEffect>>> GameScreen::VecNum;
PerTab<mVector<Ref<Point>>> GameScreen::vecStep, GameScreen::vecEffInMap;
PerTab<mVector<Ref<AnimateEffect>>> GameScreen::vecWeather;
PerTab<mVector<Ref<EffectAuto>>> GameScreen::vecHightEffAuto;
PerTab<mVector<Ref<IArrow>>> GameScreen::arrowsUp;

PerTab<bool> GameScreen::isMapLang, GameScreen::isInPetArea, GameScreen::isShowHoiSinh;
PerTab<int64_t> GameScreen::timeArena = -1;
PerTab<std::string> GameScreen::nameSpecialRegion;
PerTab<int64_t> GameScreen::timeSpRegion;
PerTab<std::vector<int16_t>> GameScreen::idmap18;

PerTab<mVector<std::string>> GameScreen::VecInfoServer, GameScreen::VecInfoChar;
PerTab<std::vector<std::string>> GameScreen::textServer;
PerTab<mVector<Ref<TimecountDown>>> GameScreen::vecTimecountDown;
PerTab<Ref<PaintInfoGameScreen>> GameScreen::infoGame = [] { return make<PaintInfoGameScreen>(); };

PerTab<Ref<MainHelp>> GameScreen::help = [] { return make<MainHelp>(); };

PerTab<Ref<iCommand>> GameScreen::cmdAddfriend, GameScreen::cmdInfoChar, GameScreen::cmdChat,
    GameScreen::cmdMoiParty, GameScreen::cmdNewParty, GameScreen::cmdBuy_Sell, GameScreen::cmdAddMemClan,
    GameScreen::cmdThachDau;
PerTab<Ref<iCommand>> GameScreen::cmdGiaotiep, GameScreen::cmdplayerStore, GameScreen::cmdinfoMiNuong,
    GameScreen::cmdInfoVantieu;
PerTab<Ref<iCommand>> GameScreen::cmdMenu, GameScreen::cmdChucNang, GameScreen::cmdShowChat,
    GameScreen::cmdQuickChat, GameScreen::cmdParty, GameScreen::cmdListFriend, GameScreen::cmdSetPk,
    GameScreen::cmdSetDoSat, GameScreen::cmdChangeMap, GameScreen::cmdEndHelp;
PerTab<Ref<iCommand>> GameScreen::cmdMenuAuto, GameScreen::cmdAutoFire, GameScreen::cmdAutoItem,
    GameScreen::cmdAutoMPHP, GameScreen::cmdAutoBuff, GameScreen::cmdShowAuto;
PerTab<int> GameScreen::timePaintCmdGiaotiep, GameScreen::IdGiaotiep;

PerTab<bool> GameScreen::isMoveCamera;
PerTab<int> GameScreen::xCur, GameScreen::yCur, GameScreen::xMoveCam, GameScreen::yMoveCam;
PerTab<int> GameScreen::timeResetCam;
PerTab<int> GameScreen::demNumSoundEff;

Ref<GameScreen> GameScreen::gI() { return GameCanvas::game(); }

void GameScreen::Show() {
    left = center = right = nullptr;
    // The menus' commands may still be empty, and then the left command stays empty too.
    if (Main::isPC() && cmdMenu()) {
        cmdMenu()->isNotShowTab = true;
        left = cmdMenu();
    }
    MainScreen::Show();
    isMoveCamera() = false;
    GameCanvas::clearAll();
    // Taken out of waiting() before it is shown, so a page opens once and a later Show doesn't
    // bring it back. It comes last because it opens on top of this screen, which has to be set up
    // by then. A page that no longer exists is skipped.
    if (Ref<MainScreen> page = std::exchange(waiting(), {}).lock()) page->Show(this);
}

// --- who is there ---

void GameScreen::addPlayer(const Ref<MainObject>& obj) { Vecplayers().addElement(obj); }

// Only answers: addPlayer doesn't ask, so whoever adds must do so first.
bool GameScreen::isFull() {
    constexpr int most = 1000;
    return Vecplayers().size() >= most;
}

Ref<MainObject> GameScreen::findChar(int id) { return findObjByteCat(id, MainObject::CAT_PLAYER); }
Ref<MainObject> GameScreen::findMonster(int id) { return findObjByteCat(id, MainObject::CAT_MONSTER); }
Ref<MainObject> GameScreen::findObj(int id) { return MainObject::get_Item_Object(id); }
Ref<MainObject> GameScreen::findObjByteCat(int id, int cat) { return MainObject::get_Item_Object(id, cat); }

Ref<MainObject> GameScreen::findOwner(const Ref<MainObject>& owner) {
    for (const auto& object : Vecplayers())
        if (object && object->findOwner(owner)) return object;
    return nullptr;
}

namespace {

void setFree(MainObject& object) {
    object.isBinded = object.isDongBang = object.isStun = object.isSleep = object.isno = object.isnoBoss84 =
        object.isMoveOut = false;
}

} // namespace

// Leaves the objects and the flying effects where they are; those go in RemoveLoadMap.
void GameScreen::Remove_ChangeMap() {
    LoadMap::mItemMap().removeAllElements();
    vecDataeff().removeAllElements();
    vecStep().removeAllElements();
}

void GameScreen::RemoveLoadMap() {
    // Marked before they leave the list, so that whoever still holds one can see that it is gone.
    for (const auto& object : Vecplayers())
        if (object && object != player() && object != pet()) object->isRemove = true;
    // Goes by the mark alone and also drops empty entries. An own character who was already marked
    // is therefore taken out as well, until RestoreLocalPlayerAfterTransition puts him back.
    Vecplayers().removeIf([](const Ref<MainObject>& object) { return !object || object->isRemove; });
    vecDataeff().removeAllElements();
    VecNum().removeAllElements();
    vecStep().removeAllElements();
    EffectManager::hiEffects().reMoveAll();
    EffectManager::lowEffects().reMoveAll();
    vecHightEffAuto().removeAllElements();
    arrowsUp().removeAllElements();
    MiniMap::vecNPC_Map().removeAllElements();
    LoadMap::me()->freeBlocks();
    LoadMap::isShowEffAuto() = LoadMap::EFF_NORMAL;
    ItemMap::isPaintDieHouseArena() = false;
    infoGame()->resetShip();
    // The lists above are cleared even when there is no own character yet.
    if (!player()) return;
    player()->effAuto = nullptr;
    setFree(*player());
}

void GameScreen::RestoreLocalPlayerAfterTransition() {
    Ref<Player> own = player();
    if (!own) return;
    // Without this the next RemoveLoadMap would take him off the map again, as it removes whatever
    // is marked.
    own->isStop = own->isRemove = false;
    own->timeStop = 0;
    own->ySort = own->y + own->ysai;
    bool isThere = false;
    auto& objects = Vecplayers();
    // From the end, so that a removal doesn't move the entries still to be visited. The last entry
    // of the own character stays; earlier ones go, and so do other player objects with his ID. A
    // list of own, stale copy, monster, own becomes monster, own.
    for (int i = objects.size() - 1; i >= 0; --i) {
        Ref<MainObject> object = objects.elementAt(i);
        bool isOwn = object == own;
        bool isStale = object && object->typeObject == MainObject::CAT_PLAYER && object->ID == own->ID;
        if ((isOwn && isThere) || (!isOwn && isStale)) objects.removeElementAt(i);
        isThere |= isOwn;
    }
    // Reached with no entry after RemoveLoadMap dropped him, or when he was never added.
    if (!isThere) objects.addElement(own);
}

void GameScreen::placeOwnCharacter(int column, int row) {
    Ref<Player> own = player();
    if (!own) return;
    // The tile's corner with the smallest coordinates, not its middle. The standing position is
    // set along with the current one, so the two agree after the jump.
    own->x = own->xStand = column * LoadMap::wTile;
    own->y = own->yStand = row * LoadMap::wTile;
    own->resetMove();
    // The rest of the old way leads through places he has just left, so it mustn't be walked from
    // the new tile.
    own->posTransRoad.clear();
    own->resetAction();
    Player::isLockKey() = false;
    Player::isSendMove() = true;
    // The pet lands on the very same pixel, and its way points go for the same reason as his.
    if (!pet()) return;
    pet()->x = own->x;
    pet()->y = own->y;
    pet()->clearWayPoints();
}

void GameScreen::checkRemoveImage() {
    ImageEffectAuto::removeAll();
    ImageEffect::removeAll();
    vecWeather().removeAllElements();
}

// --- places ---

bool GameScreen::setIsInScreen(int x, int y) {
    // Both edges count as inside: with xCam 100 and a width of 320, x may be 100 to 420. Only the
    // point itself is tested, so a picture that reaches into the view from outside doesn't count.
    const Camera& view = cameraMain();
    return x >= view.xCam && x <= view.xCam + GameCanvas::w() && y >= view.yCam &&
           y <= view.yCam + GameCanvas::h();
}

bool GameScreen::isWater(int x, int y) { return GameCanvas::loadmap()->getTile(x, y) == LoadMap::T_MAP_SLOW; }

} // namespace duskhold
