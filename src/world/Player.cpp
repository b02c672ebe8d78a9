/*
 * Moves the own character tick by tick, by keys or along a way of tiles, tells the server where he
 * is, and handles his death and his stall. updateKey() turns held keys into speed and marks the
 * tick in hasKeys, which update() uses up. walkAlong() stores a way in posTransRoad, and
 * updateWay() follows it with countAutoMove as the index of the next step. Within a tick death
 * comes before the way and the report after it, so that a dead character takes no step. Answers to
 * the dialogs and buttons opened here come back through commandPointer().
 */
#include "world/Player.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "game/ShipScr.h"
#include "host/Log.h"
#include "items/MainQuest.h"
#include "items/TabConfig.h"
#include "items/TabInfoChar.h"
#include "items/TabMySeftNew.h"
#include "items/TabQuest.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "items/TabSkillsNew.h"
#include "items/item_sell.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "skills/ListSkill.h"
#include "skills/Skill.h"
#include "skills/SplashSkill.h"
#include "social/MainHelp.h"
#include "social/MainParty.h"
#include "social/PopupChat.h"
#include "texts/T.h"
#include "world/Point.h"

namespace duskhold {

PerTab<Ref<MainParty>> Player::party;
PerTab<Ref<MainQuest>> Player::currentQuest;
PerTab<bool> Player::isNewPlayer;
PerTab<int> Player::PointSucKhoe, Player::PointArena;
PerTab<int> Player::diemTiemNang, Player::diemKyNang;
PerTab<std::array<std::array<int, 4>, 2>> Player::mTiemnang;
PerTab<std::vector<MainInfoItem>> Player::mInfoChar;
PerTab<std::array<std::string, 5>> Player::mKhangChar;
PerTab<int> Player::maxInven = 42, Player::maxChest = 20, Player::maxPet = 24;
PerTab<int> Player::typeX2, Player::timeX2;
PerTab<int64_t> Player::timeSetX2;
PerTab<std::vector<int16_t>> Player::vecPlayerPk;
PerTab<Ref<TabSkillsNew>> Player::tabskills;

PerTab<std::array<Player::HotKeys, 3>> Player::mhotkey;
PerTab<int> Player::levelTab;
PerTab<std::array<int, Player::MaxSkill>> Player::mCurentLvSkill, Player::mPlusLvSkill, Player::mKillPlayer;
PerTab<std::array<DelaySkill, Player::MaxSkill>> Player::timeDelaySkill;
PerTab<std::array<DelaySkill, 3>> Player::timeDelayPotion;
PerTab<int> Player::timeCombo = -1;

PerTab<int> Player::typeFocusLast = -1, Player::IndexFire;
PerTab<bool> Player::isFocusNPC;
PerTab<int> Player::timeFocusNPC;
PerTab<bool> Player::isLockKey, Player::isSendMove = true;
PerTab<int> Player::xFocus = -1, Player::yFocus = -1, Player::timeFocus;
PerTab<int> Player::timeStand;

PerTab<AutoFire> Player::autoFire;
PerTab<bool> Player::isAutoHPMP, Player::isAutoBuff;
PerTab<std::optional<AutoGetItem>> Player::autoItem;
PerTab<Ref<iCommand>> Player::cmdRevice, Player::cmdVeLang;
// Being weak, it does not keep a closed box alive; lock() then gives nothing.
PerTab<Weak<MainDialog>> Player::boxOfTheDead;

namespace {

// Codes of the own commands.
enum Command { REVIVE, ASK_GO_HOME, GO_HOME, CLOSE_SHOP, CLOSE };

// GlobalService::gohome.
constexpr int toTheVillage = 0, onTheSpot = 1;

struct Place {
    int x, y;
};

// The middle of a tile of a way.
Place placeOf(int16_t step) {
    constexpr int tile = LoadMap::wTile;
    // The high byte is the column and the low byte the row, both signed. A step of 773 is 3 * 256
    // + 5, so column 3 and row 5; half a tile more on each axis gives the middle.
    return {static_cast<int8_t>(step >> 8) * tile + tile / 2, static_cast<int8_t>(step) * tile + tile / 2};
}

// A square, not a circle: 4 off on both axes is still within 4.
bool isWithin(int dx, int dy, int distance) { return std::abs(dx) <= distance && std::abs(dy) <= distance; }

} // namespace

Player::Player() = default;

Player::Player(int ID, int type, const std::string& name, int x, int y) : MainObject(ID, type, name, x, y) {
    typeObject = CAT_PLAYER;
    vMax = 6;
    wOne = widthOfPerson;
    hOne = heightOfPerson;
    wFocus = 140;
    xsai = 1;
    ysai = 2;
    PlashNow = make<SplashSkill>();
    ListKillNow = make<ListSkill>();

    // These are static and would otherwise pass from the last figure to this one.
    party() = nullptr;
    isNewPlayer() = false;
    timeCombo() = -1;
    // Both clocks start now, so the first report of his place waits its full interval too.
    timeSendmove = timeHealth = mSystem::currentTimeMillis();
    DelaySkill ready;
    ready.timebegin = timeSendmove;
    timeDelaySkill().fill(ready);
    timeDelayPotion().fill(ready);

    // The commands carry this figure as their receiver, so each new figure has to make its own.
    cmdRevice() = make<iCommand>(T().hoisinh, REVIVE, this);
    cmdVeLang() = make<iCommand>(T().velang, ASK_GO_HOME, this);
}

Player::~Player() = default;

void Player::init() {
    TabScreenNew::Tabs tabs;
    tabs.addElement(make<TabShopNew>(Item::VecInvetoryPlayer(), MainTabNew::INVENTORY, T().tabhanhtrang,
                                     ShopKind::NONE, TabShopNew::NORMAL));
    tabs.addElement(make<TabMySeftNew>(T().tabtrangbi));
    tabs.addElement(make<TabInfoChar>(T().tabthongtin));
    // This tab and that of the quests are kept in statics as well, so they can be reached without
    // searching the menu.
    tabskills() = make<TabSkillsNew>(T().tabkynang);
    tabs.addElement(tabskills());
    TabQuest::me() = make<TabQuest>();
    tabs.addElement(TabQuest::me());
    tabs.addElement(make<TabConfig>(T().tabchucnang));
    GameCanvas::AllInfo()->addMoreTab(std::move(tabs));
}

void Player::resetPlayer() {
    party() = nullptr;
    currentQuest() = nullptr;
    // It can be called while there is no figure on the map.
    if (GameScreen::player()) GameScreen::player()->chat = nullptr;
}

void Player::commandPointer(int index, int) {
    switch (index) {
    case REVIVE:
        GlobalService::gohome(onTheSpot);
        GameCanvas::start_Wait_Dialog(T().pleaseWait, nullptr);
        // The wait dialog has to be open by now, for the box remembered here is the one that
        // updateDeath() withdraws once he lives.
        boxOfTheDead() = GameCanvas::currentDialog();
        GameCanvas::currentDialog()->waitsFor = MainDialog::NOTICE; // which may refuse it
        return;
    case ASK_GO_HOME:
        // Only asks. The button of this dialog comes back as GO_HOME, and that tells the server.
        return GameCanvas::start_Left_Dialog(T().muonvelang, make<iCommand>(T().velang, GO_HOME, this));
    case GO_HOME: GlobalService::gohome(toTheVillage); return GameCanvas::end_Dialog();
    case CLOSE_SHOP: closeStall(); return GameCanvas::end_Dialog();
    case CLOSE: return GameCanvas::end_Dialog();
    }
}

// --- his stall ---

void Player::closeStall() {
    constexpr int close = 4;
    GlobalService::do_Buy_Sell_Item(close, {}, "", 0, 0, 0);
    removeNameStore();
}

void Player::removeNameStore() {
    if (!isSelling()) return; // he may be choosing what to offer next
    MainObject::removeNameStore();
    Item::VecItem_Sell_in_store().removeAllElements();
    Item::VecItemSell().removeAllElements();
}

// --- a tick ---

// An error ends his tick, not that of the others on the map.
void Player::update() {
    try {
        // steer() sets the flag and counts timeStand itself. Without it the tick is counted here,
        // so no tick counts twice.
        if (!std::exchange(hasKeys, false)) {
            ++timeStand();
            // Where he cannot steer the speed stays as it is: pullToBoss() reads it to see whether
            // the pull goes on.
            if (canSteer()) vx = vy = 0;
        }
        if (moveToBoss) pullToBoss();
        updateActionPerson();
        // During a talk about a quest the target is left alone.
        if (!currentQuest()) setFocus();
        setMove(true);
        updatePlayer();
        updateEye();
        updateDataEffect();
        if (party() && party()->update()) party() = nullptr;
        updateDelaySkill();
        leaveFootprints();
        updateoverHP_MP();
        updateEffectCharWearing();
        if (nameStore) nameStore->updatePos(x, y - hOne - 30);
        MainObject::update();
        // A hit with a time of 3 shows for three ticks: timeHit is 3, 2 and 1 when tested, and 0
        // in the fourth.
        ispaintHit = timeHit > 0;
        if (ispaintHit) --timeHit;
    } catch (const std::exception& error) {
        host::logWarning(std::string("Own character: ") + error.what());
    }
}

// The order matters. walkToTarget() may lay a way that updateWay() follows in the same tick, and
// updateDeath() must clear the way of a dead character before a step is taken. While he is bound,
// the report and all automatic play below are skipped.
void Player::updatePlayer() {
    askForHealth();
    walkToTarget();
    updateDeath();
    if (!updateWay()) return;
    reportMove();
    constexpr int ticksBetweenLooks = 5;
    if (autoItem() && GameCanvas::gameTick() % ticksBetweenLooks == 0) autoGetItem();
    updateAutoFire();
    updateAutoPotions();
    updateFocusTimers();
    keepNearBegin();
}

// He slides a step at a time, first on one axis, then on the other.
void Player::pullToBoss() {
    // The speed was zeroed in the last tick. If it is still zero, nothing has pushed him since,
    // and the pull is over.
    if (vx == 0 && vy == 0) {
        moveToBoss = false;
        return;
    }
    vx = vy = 0;
    frameLeg = CRes::random(4);
}

void Player::leaveFootprints() const {
    constexpr int ticksBetweenSteps = 3, onLand = 0, inWater = 1;
    if (GameCanvas::gameTick() % ticksBetweenSteps != 0 || (vx == 0 && vy == 0) || isTanHinh) return;
    if (isWater || isFootSnow) return GameScreen::addEffInMap(x, y, inWater, Direction);
    GameScreen::addEffInMap(x + CRes::random_Am(0, 3), y + CRes::random_Am(0, 3), onLand, Direction);
}

void Player::setPainthit(int time, bool isMax) {
    timeHit = time;
    isMaxdame = isMax;
}

void Player::paint(mGraphics& g) {
    constexpr int nameColor = 100;
    paintPlayer(g, nameColor);
    paintEffectCharWearing(g);
    paintNameStore(g);
}

// --- death ---

void Player::updateDeath() {
    // Happens once for each death, since AC_DIE closes this branch until he lives again.
    if (hp < 1 && Action != AC_DIE) {
        constexpr int lastBreath = 11;
        resetAction();
        Action = AC_DIE;
        GameScreen::addEffectEndKill(lastBreath, x, y);
    }
    if (Action == AC_DIE) {
        // The dead have no way, whoever sends them.
        resetMove();
        posTransRoad.clear();
    } else if (const Ref<MainDialog> box = std::exchange(boxOfTheDead(), nullptr).lock()) {
        // The exchange has emptied the handle, so a box is withdrawn once. One that is closed
        // already no longer locks and is passed over.
        GameCanvas::withdraw(box);
    }
    // The talk has a use for the middle button, and updateQuestTalk() clears it at the end, so the
    // buttons are not touched until then.
    if (currentQuest()) return;
    if (Action == AC_DIE)
        offerWayBack();
    else
        takeButtonsAway();
}

void Player::offerWayBack() {
    // Only a map of the normal kind can do without the buttons; on the others they come whatever
    // the flag says.
    if (GameScreen::isShowHoiSinh() && LoadMap::typeMap() == LoadMap::MAP_NORMAL) return;
    constexpr int w = iCommand::wButtonCmd, h = iCommand::hButtonCmd;
    const int y = GameCanvas::h() - h / 2 - 2;
    // Nobody would look for them on F1 and F2.
    auto place = [&](Ref<iCommand>& button, const Ref<iCommand>& command, int x, const char* key = "") {
        // The caption is built anew each time, because the same command may carry a key name on
        // one map and none on another.
        const std::string& caption = command == cmdRevice() ? T().hoisinh : T().velang;
        command->setPos(x, y, PaintInfoGameScreen::fraButton(), Main::isPC() ? key + caption : caption);
        button = command;
    };
    GameScreen& screen = *GameScreen::gI();
    switch (LoadMap::typeMap()) {
    // The first kind of map offers only the way home, the second only the revival, and the rest
    // offer both.
    case LoadMap::MAP_THACH_DAU: return place(screen.center, cmdVeLang(), GameCanvas::hw());
    case LoadMap::MAP_PHO_BANG: return place(screen.center, cmdRevice(), GameCanvas::hw());
    default:
        place(screen.left, cmdRevice(), w / 2, "F1: ");
        place(screen.right, cmdVeLang(), GameCanvas::w() - w / 2, "F2: ");
    }
}

void Player::takeButtonsAway() {
    GameScreen& screen = *GameScreen::gI();
    // This runs in every tick in which he lives, so it removes only his own two commands and
    // leaves alone what others have put there.
    if (screen.center == cmdVeLang() || screen.center == cmdRevice()) screen.center = nullptr;
    if (screen.right == cmdVeLang()) screen.right = nullptr;
    // The menu has its key back.
    if (screen.left == cmdRevice()) screen.left = Main::isPC() ? GameScreen::cmdMenu() : nullptr;
}

// --- walking ---

// A skill waits until he is near enough to its target.
void Player::walkToTarget() {
    constexpr int near = 4;
    ListKillNow->updateWalk(*this, near);
    const bool isOnWay = KillFire != -1 && !isWithin(x - xFire, y - yFire, near);
    // KillFire is -1 when no skill waits. While steps are left no new way is laid, so he is not
    // sent back to the start of one again and again.
    if (isOnWay && posTransRoad.empty()) Move_to_Focus_Person();
}

void Player::resetMove() {
    if (KillFire != -1) ListSkill::endWalk(*this);
}

std::vector<int16_t> Player::findWay(int xTo, int yTo, int mostTiles) const {
    constexpr int tile = LoadMap::wTile;
    std::vector<int16_t> way = GameScreen::updateFindRoad(xTo / tile, yTo / tile, x / tile, y / tile, mostTiles);
    // A way that is too long is dropped whole, not cut: its first part would end at a place that
    // nobody chose, and callers take an empty way as none.
    if (static_cast<int>(way.size()) > mostTiles) way.clear();
    return way;
}

bool Player::leavesMap(const std::vector<int16_t>& way, int xStop, int yStop) const {
    constexpr int near = 56;                      // map pixels around the arrow of an exit
    constexpr int halfATile = LoadMap::wTile / 2; // the way begins in the middle of his own
    const AutoFire::Ground* ground = autoFire().ground();
    for (const Ref<Point>& exit : LoadMap::vecPointChange()) {
        // The radius shrinks to less than his own distance from the exit, so the start of his way
        // does not count as entering it. If he stands right on the arrow it is 0 minus half a
        // tile; no distance is below that, and this exit no longer stops him.
        int closest = std::min(near, getDistance(x, y, exit->x, exit->y) - halfATile);
        // The same for the ground of the automatic attack, or he could not get back to one that
        // lies beside an exit.
        if (ground) closest = std::min(closest, getDistance(ground->x, ground->y, exit->x, exit->y) - halfATile);
        auto isInExit = [&](Place place) { return getDistance(place.x, place.y, exit->x, exit->y) < closest; };
        if (isInExit({xStop, yStop}) || std::ranges::any_of(way, isInExit, placeOf)) return true;
    }
    return false;
}

void Player::walkAlong(std::vector<int16_t> way, int xStop, int yStop) {
    // One who walks already need not go back to the middle of his own tile.
    countAutoMove = posTransRoad.empty() ? 0 : 1;
    posTransRoad = std::move(way);
    xStopMove = xStop;
    yStopMove = yStop;
    // His aim is where he stands, so updateWay() finds it reached and takes the first step at
    // once.
    toX = x;
    toY = y;
    endCorrection();
}

// Takes the next step of his way. False while he is bound on it: he does nothing else then.
bool Player::updateWay() {
    constexpr int near = 6;
    // Without a way the correction ends in every tick, and so does the lock on the keys, but for
    // the two steps of the help.
    if (posTransRoad.empty() || moveToBoss) {
        endCorrection();
        return true;
    }
    const int last = static_cast<int>(posTransRoad.size()) - 1;
    if (isBinded || !Canmove()) {
        // After the last step the index is one past the end. Setting it back to the last makes him
        // aim at the end anew, in case he was moved meanwhile.
        countAutoMove = std::min(countAutoMove, last); // he goes on when he is free
        resetVx_vy();
        // One who cannot move but is not bound still gets the rest of his tick.
        return !isBinded;
    }
    // He cuts the corners, but not the end.
    if (isWithin(x - toX, y - toY, countAutoMove > last ? 0 : near)) {
        if (countAutoMove > last) {
            posTransRoad.clear();
            // A timeStand of 0 makes reportMove() take him for walking in this tick, so that the
            // place where he arrived can still be told.
            countAutoMove = xStopMove = yStopMove = timeStand() = 0;
        } else if (countAutoMove == last && xStopMove > 0 && yStopMove > 0) {
            toX = xStopMove;
            toY = yStopMove;
            ++countAutoMove;
        } else {
            const Place next = placeOf(posTransRoad.at(countAutoMove++));
            toX = next.x;
            toY = next.y;
        }
    }
    move_to_XY();
    return true;
}

// The server's correction is over once he has followed it, or goes another way.
void Player::endCorrection() {
    isSendMove() = true;
    const MainHelp& help = *GameScreen::help();
    if (isLockKey() && !help.setStep_Next(0, -4) && !help.setStep_Next(0, -2)) isLockKey() = false;
}

void Player::move_to_XY() {
    // The way must go too, or the dialog would open again in each tick.
    if (refuseToWalk()) {
        posTransRoad.clear();
        toX = x;
        toY = y;
        return;
    }
    if (isMoveOut) return;
    const int dx = toX - x, dy = toY - y;
    // The clamp makes the last step shorter, so that he lands on the very pixel that updateWay()
    // demands at the end. With a step of 6 and 14 to go across and 5 down, vx is 6, 6 and 2, and
    // then vy is 5.
    vx = std::clamp(dx, -step(), step());
    vy = dx == 0 ? std::clamp(dy, -step(), step()) : 0;
    if (vx == 0 && vy == 0) {
        Action = AC_STAND;
        return;
    }
    Action = AC_MOVE;
    PrevDir = Direction;
    // Across comes first here as well, so that he faces the way he moves.
    if (dx != 0)
        Direction = dx > 0 ? DIR_RIGHT : DIR_LEFT;
    else
        Direction = dy > 0 ? DIR_DOWN : DIR_UP;
}

// Who keeps a shop stays with it. Offers to close it.
bool Player::refuseToWalk() {
    // Opens a dialog when it refuses, so call it only when he is really about to walk.
    if (!isSelling()) return false;
    GameCanvas::start_Select_Dialog(
        T().can_not_move, {make<iCommand>(T().yes, CLOSE_SHOP, this), iCommand::wayOut(T().cancel, CLOSE, this)});
    return true;
}

// A walking character tells at most four times a second where he is, a standing one once.
void Player::reportMove() {
    constexpr int shortest = 250, resting = 20, noticeable = 5;
    const bool isAboard = GameScreen::infoGame()->isShipMove || GameCanvas::currentScreen() == ShipScr::gI();
    if (isAboard || !isSendMove() || isMoveOut) return; // he goes nowhere himself
    const int64_t now = mSystem::currentTimeMillis();
    if (now - timeSendmove <= shortest) return;
    const bool isWalking = vx != 0 || vy != 0 || timeStand() < 1;
    // Catches a character who was moved without walking. From the 21st standing tick a shift of 5
    // pixels is told and one of 4 is not.
    const bool isElsewhere = timeStand() > resting && getDistance(x, y, xStand, yStand) >= noticeable;
    if (!isWalking && !isElsewhere) return;
    GlobalService::player_move(x, y);
    timeSendmove = now;
    // The place last told becomes the one to compare with, so a shift is told once.
    xStand = x;
    yStand = y;
}

// --- keys ---

void Player::updateKey() {
    if (!Canmove() || LoadMap::isShowEffAuto() == LoadMap::EFF_PHOBANG_END || isLockKey()) return;
    if (currentQuest())
        updateQuestTalk();
    else if (canSteer())
        steer();
    // Quick slots work during a talk and while he cannot steer, but not past the checks above.
    updateHotKeys();
}

// A talk about a quest that has lost its menu ends after a while.
void Player::updateQuestTalk() {
    constexpr int mostTicks = 100;
    // An open menu sets the count back to 0. The talk ends in the 101st tick in a row without one.
    timeQuest = GameCanvas::menu2()->isShowMenu ? 0 : timeQuest + 1;
    if (timeQuest <= mostTicks) return;
    timeQuest = 0;
    currentQuest() = nullptr;
    GameScreen::gI()->center = nullptr;
    GameCanvas::clearKeyHold();
    GameCanvas::useTap();
}

bool Player::canSteer() const {
    return Action != AC_DIE && Action != AC_FIRE && Action != AC_HIT && !isTanHinh && !isBinded && !isSleep &&
           !isStun && !isMoveOut && !isDongBang && !moveToBoss;
}

// The first of these directions that is held counts.
void Player::steer() {
    struct Way {
        int direction, arrow, letter;
    };
    constexpr Way ways[] = {{DIR_LEFT, GameKey::ARROW_LEFT, GameKey::A},
                            {DIR_RIGHT, GameKey::ARROW_RIGHT, GameKey::D},
                            {DIR_UP, GameKey::ARROW_UP, GameKey::W},
                            {DIR_DOWN, GameKey::ARROW_DOWN, GameKey::S}};
    // On his way to a blow only the next press leads him elsewhere.
    const bool isAboutToStrike = KillFire >= 0 && !vecObjFocusSkill.isEmpty();
    auto isHeld = [&](const Way& way) {
        // Off the PC the directions themselves index the keys; there are no separate arrows and
        // letters.
        if (!Main::isPC()) return GameCanvas::keyMove(way.direction);
        const GameCanvas::Keys& pressed = GameCanvas::keyMyPressed();
        if (isAboutToStrike && !pressed[way.arrow] && !pressed[way.letter]) return false;
        return GameCanvas::keyMove(way.arrow) || GameCanvas::keyMove(way.letter);
    };
    // Set even when no key is held: it says that the keys were looked at, not that he walks.
    hasKeys = true;
    vx = vy = 0;
    const Way* way = std::ranges::find_if(ways, isHeld);
    // The key is tested first, because refuseToWalk() would open its dialog for a seller who
    // stands still.
    if (way != std::end(ways) && !refuseToWalk()) {
        FirstMoment::onStep();
        Action = AC_MOVE;
        PrevDir = Direction;
        // Has to come before setSpeed(), which is given a size but no direction.
        Direction = way->direction;
        setSpeed(step());
        // A step by hand drops both the way that he was sent on and the walk to the target of a
        // waiting skill, or they would pull him back.
        posTransRoad.clear();
        resetMove();
        autoFire().follow();
    }
    timeStand() = vx != 0 || vy != 0 ? 0 : timeStand() + 1;
}

} // namespace duskhold
