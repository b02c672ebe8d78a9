/*
 * Moves, draws and offers the menu for characters whose place comes from the server. goTo stores
 * the reported place in told, and update compares the way he is on with it on each tick, so a
 * report that came while he was busy is made up for later. Within view he walks there; out of view
 * he is put there at once. GiaoTiep gathers the people concerned and hands them to offerCompany,
 * which picks the commands that fit the party, the map and the clan.
 */
#include "world/Other_Players.h"

#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "skills/ListSkill.h"
#include "skills/SplashSkill.h"
#include "social/MainClan.h"
#include "social/MainParty.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Collapse.h"
#include "world/Player.h"

namespace duskhold {

Other_Players::Other_Players(int ID, int type, const std::string& name, int x, int y)
    : MainObject(ID, type, name, x, y), told{x, y} {
    hp = 1; // he lives, until the server says otherwise
    vMax = 6;
    wOne = widthOfPerson;
    hOne = heightOfPerson;
    xsai = 1;
    ysai = 2;
    PlashNow = make<SplashSkill>();
    ListKillNow = make<ListSkill>();
}

void Other_Players::update() {
    constexpr int head = 30;
    updateEffectCharWearing();
    updateActionPerson();
    updateDataEffect();
    if (nameStore) nameStore->updatePos(x, y - hOne - head);
    ListKillNow->updateWalk(*this, step());
    // Comes before the walking, so that a corrected destination already counts in this tick.
    followServer();
    if (!isMonPhoBangDie) {
        // His destination counts as well as his place: someone about to walk into view has to be
        // seen coming.
        const bool isSeen = isInScreen(*this) || setIsInScreen(toX, toY, wOne, hOne);
        isSeen ? Move_to_Focus_Person() : skipWay();
        setMove(1, LoadMap::me()->getTile(x + vx, y + vy));
    }
    updateoverHP_MP();
    updateEye();
    MainObject::update();
    Collapse::update(*this);
}

// Nobody sees it: it need not walk.
void Other_Players::skipWay() {
    if (isMoveOut) return;
    vx = vy = 0;
    x = toX;
    y = toY;
    // Other actions stay, so a strike or a death that began out of view is not cut short.
    if (Action == AC_MOVE || Action == AC_HIT) Action = AC_STAND;
}

void Other_Players::goTo(int x, int y) {
    // Stored even while he is busy, because followServer takes the destination from here once he
    // is free.
    told = {x, y};
    if (!isBusy()) MainObject::goTo(x, y);
}

// Whoever strikes goes to his target first, and whatever holds him ends his way: he sets out again afterwards.
void Other_Players::followServer() {
    // One step of tolerance on each axis. With a step of 6 and told.x at 100, a toX of 95 is left
    // alone, while 90 sends him out again.
    const bool isOnHisWay = std::abs(toX - told.x) <= step() && std::abs(toY - told.y) <= step();
    if (!isOnHisWay && !isBusy()) MainObject::goTo(told.x, told.y);
}

bool Other_Players::isBusy() const {
    return KillFire != -1 || Action == AC_FIRE || Action == AC_DIE || !Canmove() || isBinded || isMoveOut;
}

void Other_Players::paint(mGraphics& g) {
    if (isUnknown()) return;
    if (typeObject == CAT_PLAYER && GameScreen::isHideOderPlayer()) {
        painthidePlayer(g, 0);
    } else {
        typeObject == CAT_NPC&& imageId != -1 ? paintObject(g) : paintPlayer(g, 0);
        paintEffectCharWearing(g);
    }
    paintNameStore(g);
}

void Other_Players::paintAvatarFocus(mGraphics& g, int x, int y) {
    if (!GameScreen::isShowHoiSinh()) MainObject::paintAvatarFocus(g, x, y);
}

void Other_Players::GiaoTiep() {
    if (isNPC()) return talkInMenu();
    const bool isKnown = !name.empty(); // it comes later
    if (typeObject != CAT_PLAYER || isClone() || !isKnown) return;
    // Or with one who stands near him.
    mVector<Ref<MainObject>> people = vectorObjectNear();
    // He goes in front of his neighbours, so the first entry is the one who was addressed.
    people.insertElementAt(Ref<MainObject>(this), 0);
    offerCompany(std::move(people));
}

void Other_Players::offerCompany(mVector<Ref<MainObject>> people) {
    const Ref<MainParty>& party = Player::party();
    const int map = LoadMap::typeMap();
    const bool canJoin = !party || party->vecPartys.size() < MainParty::maxSize;
    const bool canFight = map != LoadMap::MAP_THACH_DAU && map != LoadMap::MAP_PHO_BANG;
    const Ref<MainClan> clan = GameScreen::player()->myClan;
    const std::pair<const Ref<iCommand>&, bool> offers[] = {
        {GameScreen::cmdChat(), true},
        {GameScreen::cmdAddfriend(), true},
        {GameScreen::cmdInfoChar(), true},
        {GameScreen::cmdMoiParty(), canJoin},
        {GameScreen::cmdBuy_Sell(), true},
        {GameScreen::cmdThachDau(), canFight},
        {GameScreen::cmdAddMemClan(), clan && clan->setAddMem()}};
    Menu2::Commands commands;
    // A command that has not been created is left out, like one that is not offered.
    for (const auto& [command, isOffered] : offers)
        if (command && isOffered) commands.addElement(command);
    GameCanvas::menu2()->startAt(commands, Menu2::CENTER, T().giaotiep, std::move(people));
}

} // namespace duskhold
