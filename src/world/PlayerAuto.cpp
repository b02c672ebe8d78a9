// What the own character does by itself: attacks, picks up, drinks.
#include "world/Player.h"

namespace duskhold {

void Player::dofire() {}
void Player::dofire_() {}
void Player::setValueAuto(int) {}
void Player::nextMonster() {}
void Player::setAutoFire() {}
bool Player::setGetItem(const MainObject&) const { return false; }

} // namespace duskhold
