/*
 * Writes the state of the own character to the log as lines that begin with PLAYER_RENDER.
 * ReportState() can be called at any time, while ReportFailure() first describes the object whose
 * painting failed and then adds the character's state through ReportState(). The only state kept
 * is the time of the last reported failure, per tab.
 */
#include "automation/PlayerRenderDiagnostics.h"

#include "game/GameScreen.h"
#include "host/Clock.h"
#include "host/Log.h"
#include "platform/PerTab.h"
#include "world/Player.h"

#include <sstream>

namespace duskhold {

namespace {

// Starts far enough back for a failure at second 0 to be reported: 0 + 100 is more than the pause
// of 5.
PerTab<double> lastFailure = -100.0; // host::seconds

const char* word(bool value) { return value ? "True" : "False"; }

std::string describe(const Player& player) {
    std::ostringstream out;
    // The casts to int make sure that small integer types are printed as numbers and not as
    // characters.
    out << " member=" << word(GameScreen::Vecplayers().contains(&player)) << " stop=" << word(player.isStop)
        << " removed=" << word(player.isRemove) << " hidden=" << word(player.isTanHinh)
        << " action=" << int(player.Action) << " frame=" << player.frame << " direction=" << int(player.Direction)
        << " fashionLength=" << player.idPartFashion.size() << " body=" << player.body << " leg=" << player.leg
        << " head=" << player.head << " hair=" << player.hair << " hat=" << player.hat
        << " horse=" << player.idHorse << " mount=" << int(player.typeMount)
        << " henshin=" << player.idImageHenshin;
    return out.str();
}

} // namespace

void PlayerRenderDiagnostics::ReportState(std::string_view reason) {
    Ref<Player> player = GameScreen::player();
    // The plain fields go out in a line of their own, before Canpaint() and checktanghinh() are
    // called.
    host::logInfo("PLAYER_RENDER " + std::string(reason) + (player ? describe(*player) : " no-player"));
    if (player)
        host::logInfo(std::string("PLAYER_RENDER canPaint=") + word(player->Canpaint()) +
                      " skillInvisible=" + word(player->checktanghinh()));
}

void PlayerRenderDiagnostics::ReportFailure(const Ref<MainObject>& actor, const std::exception& error) {
    constexpr double pause = 5; // seconds
    // Failures within the pause are dropped and don't prolong it, because the time is set only for
    // those that are reported.
    if (host::seconds() - lastFailure() < pause) return;
    lastFailure() = host::seconds();
    std::ostringstream out;
    out << "PLAYER_RENDER actor-failure local=" << word(actor && actor == GameScreen::player());
    if (actor)
        out << " type=" << int(actor->typeObject) << " action=" << int(actor->Action) << " frame=" << actor->frame
            << " direction=" << int(actor->Direction);
    host::logWarning(out.str() + "\n" + error.what());
    ReportState("render-failure");
}

} // namespace duskhold
