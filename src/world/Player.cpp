#include "world/Player.h"

#include "items/MainQuest.h"
#include "social/MainParty.h"

namespace duskhold {

PerTab<Ref<MainParty>> Player::party;
PerTab<Ref<MainQuest>> Player::currentQuest;
PerTab<std::array<Player::HotKeys, 3>> Player::mhotkey;
PerTab<int> Player::levelTab;
PerTab<std::array<int, Player::MaxSkill>> Player::mCurentLvSkill;
PerTab<int> Player::PointSucKhoe, Player::PointArena;
PerTab<int> Player::isAutoFire = 1;
PerTab<bool> Player::isCurAutoFire;
PerTab<bool> Player::isAutoHPMP, Player::isAutoBuff;
PerTab<std::optional<AutoGetItem>> Player::autoItem;
PerTab<int> Player::timeStand;

void Player::resetPlayer() {
    party() = nullptr;
    currentQuest() = nullptr;
}

} // namespace duskhold
