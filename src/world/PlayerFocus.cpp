// Whom the own character looks at and whom it may attack.
#include "world/Player.h"

#include "game/GameScreen.h"

namespace duskhold {

bool Player::isCapCha() {
    Ref<MainObject> target = GameScreen::ObjFocus().lock();
    return target && target->typeBoss == MON_CAPCHAR;
}

void Player::nextFocus() {}
bool Player::setFirePlayer(MainObject&) const { return false; }
bool Player::checkGiaoTiep() const { return false; }

} // namespace duskhold
