#include "world/Player.h"

#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/Item.h"
#include "items/MainQuest.h"
#include "items/TabSkillsNew.h"
#include "skills/Skill.h"
#include "social/MainParty.h"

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
PerTab<bool> Player::isFullInven;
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
PerTab<bool> Player::isLockKey, Player::isSendMove = true;
PerTab<int> Player::xFocus = -1, Player::yFocus = -1, Player::timeFocus;
PerTab<int> Player::timeStand;

PerTab<int> Player::isAutoFire = 1;
PerTab<bool> Player::isCurAutoFire;
PerTab<int> Player::xBeginAutoFire = -1, Player::yBeginAutofire = -1;
PerTab<bool> Player::isAutoHPMP, Player::isAutoBuff;
PerTab<std::optional<AutoGetItem>> Player::autoItem;
PerTab<Ref<iCommand>> Player::cmdNextFocus, Player::cmdRevice, Player::cmdVeLang;

Player::Player() = default;
Player::Player(int ID, int type, const std::string& name, int x, int y) : MainObject(ID, type, name, x, y) {}
Player::~Player() = default;

void Player::init() {}

void Player::resetPlayer() {
    party() = nullptr;
    currentQuest() = nullptr;
    if (GameScreen::player()) GameScreen::player()->chat = nullptr;
}

void Player::resetMove() {
    if (KillFire == -1) return;
    KillFire = -1;
    posTransRoad.clear();
    xStopMove = yStopMove = 0;
    toX = x;
    toY = y;
}

void Player::updateKey() {}
void Player::setPainthit(int time, bool isMax) {
    timeHit = time;
    isMaxdame = isMax;
}
void Player::commandPointer(int, int) {}
void Player::update() { MainObject::update(); }
void Player::paint(mGraphics& g) { MainObject::paint(g); }
void Player::move_to_XY() { MainObject::move_to_XY(); }

} // namespace duskhold
