/*
 * Tells whether the game lies under the present screen, by following lastScreen downwards, and
 * whether the character may attack, which also depends on connection, life, the way to the paid
 * area and typing.
 */
#include "automation/BackgroundCombat.h"

#include "app/GameCanvasScreens.h"
#include "app/newinput.h"
#include "automation/AutoZone2.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "net/Session_ME.h"
#include "world/Player.h"

namespace duskhold {

bool BackgroundCombat::InWorld() {
    // Ends the walk even if screens lead back to each other.
    constexpr int deepest = 16;
    Ref<MainScreen> screen = GameCanvas::currentScreen();
    for (int depth = 0; screen && depth < deepest; ++depth, screen = screen->lastScreen) {
        if (screen == GameCanvas::game()) return true;
        if (screen->isBeforeGame()) return false;
    }
    return false;
}

bool BackgroundCombat::CanAttack(const Ref<Player>& player) {
    return player && player == GameScreen::player() && Session_ME::connected() && InWorld() &&
           ModManager::isAlive(*player) && !AutoZone2::Busy() &&
           (!newinput::IsEditingText() || ModManager::isPlayerAway());
}

} // namespace duskhold
