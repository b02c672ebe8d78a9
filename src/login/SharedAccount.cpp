#include "login/SharedAccount.h"

#include "app/GameCanvasServers.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "host/Clock.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"
#include "platform/PerTab.h"
#include "world/Player.h"

#include <cstdlib>
#include <string>
#include <tuple>
#include <utility>

namespace duskhold {

namespace {

// Whose account a tab has taken, as the others see it.
struct Taken {
    std::string user;
    int server = -1;
    int64_t time = 0; // milliseconds since 1970
};
PerTab<Taken> taken;
// When the last link broke, milliseconds since 1970.
PerTab<int64_t> lost;

// What changes within a minute of play.
struct Trace {
    int character = -1, map = -1, x = 0, y = 0, level = 0, experience = 0;
    int64_t coins = 0, gems = 0;

    // The server may not have heard of the last steps.
    bool isLike(const Trace& other) const {
        constexpr int someTiles = 5 * LoadMap::wTile;
        auto rest = [](const Trace& one) {
            return std::tuple(one.character, one.map, one.level, one.experience, one.coins, one.gems);
        };
        return rest(*this) == rest(other) && std::abs(x - other.x) + std::abs(y - other.y) < someTiles;
    }
};
PerTab<Trace> left;
PerTab<bool> isArriving, isChanged;

Trace traceOf(const Player& player) {
    return {SelectCharScreen::IDCHAR(), LoadMap::me()->idMap, player.x,   player.y, player.Lv,
            player.phantramLv,          player.coin,          player.gold};
}

} // namespace

void SharedAccount::take() {
    taken() = {LoginScreen::accountForRelogin().user, GameCanvas::IndexServer(), host::milliseconds()};
    isArriving() = true;
}

void SharedAccount::arrive() {
    if (!std::exchange(isArriving(), false)) return;
    isChanged() = !traceOf(*GameScreen::player()).isLike(left());
}

void SharedAccount::lose() {
    lost() = host::milliseconds();
    if (!isArriving() && GameScreen::player()) left() = traceOf(*GameScreen::player());
}

bool SharedAccount::isInAnotherTab() {
    constexpr int atOnce = 10'000; // milliseconds
    const std::string user = LoginScreen::accountForRelogin().user;
    for (int tab = 0; tab < maxTabs; ++tab) {
        const Taken& other = taken.of(tab);
        const bool isTheSame = other.user == user && other.server == GameCanvas::IndexServer();
        const bool hasEndedThis = other.time > 0 && other.time <= lost() && lost() - other.time < atOnce;
        if (tab != runningTab() && isTheSame && hasEndedThis && Session_ME::isConnected(tab)) return true;
    }
    return false;
}

bool SharedAccount::wasPlayedMeanwhile() { return isChanged(); }

} // namespace duskhold
