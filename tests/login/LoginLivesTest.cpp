/*
 * Drives two tabs, which log in to one account, through a hundred rounds of random events and
 * checks that neither is left without a way on. Each round seeds its own generator, logs both tabs
 * out and mixes server faults, sudden messages, pressed buttons and passing time. Time moves only
 * through `pass`, so long waits cost little. `hasWayOn` is the judge: once after the events, and
 * again when the server behaves and ten minutes have gone by.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/LoadMapScreen.h"
#include "login/CreateChar.h"
#include "login/Players.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "tabs/ClientSlot.h"

namespace duskhold::test {
namespace {

using Code = Cmd_Message;
using State = GlobalLogicHandler::State;

practice::Character hero() {
    practice::Character one;
    one.name = "anhai";
    one.spot = {practice::HOMESTEAD, 16, 15};
    one.records = {{1, {0xFF, 0}}, {2, {0}}}; // he knows the game
    return one;
}

// Two tabs whose player has one account, on a server that does all it can to keep him out.
class Lives : public Players {
public:
    Lives() : Players({hero()}) {
        tabs.open(2);
        // The server rows are changed only when both tabs have reached their login screens. After
        // that each row leads to the port of this server, whichever is chosen.
        EXPECT_TRUE(until([&] {
            return in(2, [] { return GameCanvas::login() && GameCanvas::currentScreen() == GameCanvas::login(); });
        }));
        in(2, [&] {
            for (auto& row : GameCanvas::listServer()) row.port = server.port();
        });
    }

    // Both begin on their login screens, and the server does its best.
    void begin(unsigned seed) {
        // The seed is the number of the life, so the number in a failure trace also names its
        // sequence of draws.
        chance.seed(seed);
        server.with([&](practice::World& world) {
            world.misbehaviour = {};
            const practice::Character known = hero();
            // In about half of the lives he gets the default records instead of those of `hero`,
            // so that both kinds of login occur.
            world.characterOf(known.name)->records = random(2) ? known.records : practice::Character().records;
        });
        for (int tab : {1, 2})
            in(tab, [] {
                ClientSlot::Logout();
                ModManager::isAutoLogin() = true;
            });
        pass(1);
    }
    void pass(int seconds) {
        // The clock leaps over the whole time at once, and the 25 steps after it let the tabs
        // react. `pass(60)` therefore takes as many steps as `pass(1)`, and whoever needs
        // reactions in between has to call it several times.
        host::HeldClock::advance(seconds);
        step(25);
    }
    void happen() {
        const int tab = 1 + random(2);
        // Of the values 0 to 7, four have a case of their own and 4 to 7 fall to the default, so
        // half of the events on average are presses. Automatic login is switched on in two draws
        // of three.
        switch (random(8)) {
        case 0: return misbehave();
        case 1: return speak();
        case 2: return in(tab, [&] { ModManager::isAutoLogin() = random(3) > 0; });
        case 3: return pass(random(100));
        default: in(tab, [&] { press(); }); step(50);
        }
    }

    // The tab shows him the game, a time, or something to press.
    static bool hasWayOn() {
        const Ref<MainScreen>& screen = GameCanvas::currentScreen();
        // A box is judged before the screen beneath it: without buttons it counts as a dead end,
        // even when the game is running below.
        if (const Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>())
            return !dialog->buttons().isEmpty();
        // Here only a countdown that hasn't run out counts; at zero the tab must have moved on or
        // offer a button.
        if (screen == GameCanvas::load()) return GlobalLogicHandler::secondsLeft() > 0;
        return screen->isBeforeGame() || GlobalLogicHandler::state() == State::Playing;
    }
    // At the latest when its map has taken too long.
    bool findsWayOn(int tab) {
        constexpr int longestLoad = 3 * 60 + 30; // seconds
        // At most 21 passes of ten seconds cover the 210 seconds. The question is asked once more
        // afterwards, because the last pass may have brought the way on.
        for (int seconds = 0; seconds < longestLoad && !in(tab, hasWayOn); seconds += 10) pass(10);
        return in(tab, hasWayOn);
    }
    std::string describe() { return in(1, describeTab) + in(2, describeTab); }

private:
    static std::string describeTab() {
        std::string text = "\ntab " + std::to_string(ClientSlot::Id()) + ": state " +
                           std::to_string(int(GlobalLogicHandler::state())) + " on " +
                           typeid(*GameCanvas::currentScreen()).name();
        // Each kind of dialog is described, not only a `BoxDialog`, since one without buttons is
        // just what a failure may be about.
        if (const Ref<MainDialog>& dialog = GameCanvas::currentDialog())
            for (const std::string& line : dialog->strinfo) text += " | " + line;
        return text;
    }
    // The distribution includes both of its ends, hence the `- 1`: `random(8)` gives 0 to 7. `end`
    // must be at least 1.
    int random(int end) { return std::uniform_int_distribution(0, end - 1)(chance); }

    // To whoever comes from now on.
    void misbehave() {
        // The empty entry stands here twice, so two draws of ten bring back a server that behaves.
        // The delay is drawn anew with each call and lies between 5 and 64.
        const practice::Misbehaviour all[] = {{},
                                              {},
                                              {.closesAtOnce = true},
                                              {.refusesLogin = true},
                                              {.isFull = true},
                                              {.delaysLogin = 5 + random(60)},
                                              {.isSilent = true},
                                              {.listsNobody = true},
                                              {.loses = Code::LIST_CHAR},
                                              {.loses = Code::CHANGE_MAP}};
        server.with([&](practice::World& world) { world.misbehaviour = all[random(std::size(all))]; });
    }
    // To somebody who is there.
    void speak() {
        server.with([&](practice::World& world) {
            // With nobody there `random` would be called with 0, which it can't take.
            if (world.players.empty()) return;
            practice::Player& player = *world.players.at(random(static_cast<int>(world.players.size())));
            // The values 4 and 5 both end in the default, so a third of these events are failed
            // logins.
            switch (random(6)) {
            case 0: return player.hangUp();
            case 1: return player.loseLine();
            case 2: return player.send(Message{Code::LAST_LOGIN, {static_cast<uint8_t>(random(60))}});
            case 3: return player.send(Message{Code::LIST_CHAR, {0}});
            default:
                player.send(Code::LOGIN_FAIL, [&](myWriter& out) {
                    out.writeUTF("No.");
                    out.writeBoolean(random(2));
                });
            }
        });
    }
    // One of the buttons that he sees.
    void press() {
        // The reference is copied, so `screen` still names the same screen after a command has
        // switched to another one.
        const Ref<MainScreen> screen = GameCanvas::currentScreen();
        if (const Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>()) {
            // A dialog without buttons swallows the press, and the screen beneath isn't touched
            // either.
            if (const int count = dialog->buttons().size()) dialog->buttons().elementAt(random(count))->perform();
        } else if (screen == GameCanvas::login()) {
            GameCanvas::connect();
            LoginScreen::login(Account{"anhai", "secret"});
        } else if (screen == GameCanvas::selectChar()) {
            screen->center->perform();
        } else if (screen == GameCanvas::createChar() || (screen == GameCanvas::game() && random(8) == 0)) {
            // Creating a character always ends in a logout here, but the game only in one press of
            // eight; otherwise hardly any life would stay in the game for long.
            ClientSlot::Logout();
        }
    }

    std::mt19937 chance;
};

// However his logins went, and also once the server lets everybody in again.
TEST(LoginLivesTest, EveryWaitHasAnEnd) {
    constexpr int lives = 100, events = 15, minutesOfRest = 10;
    Lives two;
    two.stage.host.loop.setFramesToPaint(1000);
    for (int life = 0; life < lives; ++life) {
        SCOPED_TRACE(life);
        two.begin(life);
        for (int event = 0; event < events; ++event) two.happen();
        for (int tab : {1, 2}) EXPECT_TRUE(two.findsWayOn(tab)) << two.describe();

        two.server.with([](practice::World& world) {
            world.misbehaviour = {};
            // Players who are already connected carry a misbehaviour of their own, so clearing
            // only that of the world would help just those who come later.
            for (practice::Player* player : world.players) player->misbehaviour = {};
        });
        // Ten passes of a minute give the tabs 250 steps to react and try again; one leap of 600
        // seconds would give them 25.
        for (int minute = 0; minute < minutesOfRest; ++minute) two.pass(60);
        for (int tab : {1, 2}) {
            EXPECT_TRUE(two.in(tab, Lives::hasWayOn)) << two.describe();
            EXPECT_FALSE(two.in(tab, GlobalLogicHandler::isDisConect)) << two.describe();
        }
    }
}

} // namespace
} // namespace duskhold::test
