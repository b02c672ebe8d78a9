/*
 * Takes the server away from five running clients for a minute and checks that those which had
 * logged in play again once it is back. The helpers bring a tab to the login screen, to the choice
 * of a character and into the game, and have to be called in that order. They count tabs from 1
 * and subtract 1 for TabScope. pass() lets the time of the game go by in frames of 0.1 s.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "tabs/FiveClients.h"

#include "app/BoxDialog.h"
#include "game/GameScreen.h"
#include "items/TabScreenNew.h"
#include "login/SelectCharScreen.h"
#include "net/Session_ME.h"

namespace duskhold::test {
namespace {

// The player's five clients, each busy with something else.
class OutageTest : public testing::Test {
protected:
    // What the tabs do, in their order.
    enum { ON_THE_LOGIN_SCREEN = 1, CHOOSING_A_CHARACTER, IN_THE_VILLAGE, IN_A_FIELD_AT_A_DIALOG, ON_A_PAGE };

    // Each tab has an account of its own.
    static std::string user(int tab) { return "player" + std::to_string(tab); }
    // A new server starts with a new world, so the accounts are made again at each start; without
    // them nobody could return.
    void startServer(int port) {
        server.emplace(port);
        server->with([](practice::World& world) {
            for (int tab = 1; tab <= maxTabs; ++tab)
                world.addVeteran(user(tab), "duskwalker" + std::to_string(tab));
        });
    }

    void open(int tab) {
        clients.tabs.open(tab);
        // A failed ASSERT leaves this helper but not the test that called it.
        ASSERT_TRUE(clients.shows(tab, GameCanvas::login));
        TabScope scope(tab - 1);
        for (auto& row : GameCanvas::listServer()) row.port = server->port();
    }
    void logIn(int tab) {
        {
            TabScope scope(tab - 1);
            GameCanvas::connect();
            LoginScreen::login({user(tab), "practice"});
        }
        ASSERT_TRUE(clients.shows(tab, GameCanvas::selectChar)) << "tab " << tab;
    }
    void enterGame(int tab) {
        {
            TabScope scope(tab - 1);
            GameCanvas::selectChar()->commandTab(0, -1);
        }
        ASSERT_TRUE(clients.shows(tab, GameCanvas::game)) << "tab " << tab;
    }
    static bool plays(int tab) {
        TabScope scope(tab - 1);
        // Both are needed: the game screen may still stand there when the connection is gone.
        return GameCanvas::currentScreen() == GameCanvas::game() && Session_ME::connected();
    }
    // Seconds of the game, at ten frames each. False when they are over before it has happened.
    template <class Happened> bool pass(int seconds, Happened happened) {
        for (int frame = 0; frame < 10 * seconds; ++frame) {
            if (happened()) return true;
            clients.stage.host.loop.step(0.1);
        }
        // Asks once more, since the last frame may have brought it about.
        return happened();
    }

    std::optional<GameServer> server;
    FiveClients clients{480, 320, false};
};

TEST_F(OutageTest, AllTabsComeBackAfterAMinute) {
    startServer(0);
    // Tab 1 stops at the login screen, tab 2 at the choice of a character, and tabs 3 to 5 go on
    // into the game.
    for (int tab = ON_THE_LOGIN_SCREEN; tab <= ON_A_PAGE; ++tab) {
        open(tab);
        if (tab >= CHOOSING_A_CHARACTER) logIn(tab);
        if (tab >= IN_THE_VILLAGE) enterGame(tab);
    }
    {
        TabScope tab(IN_A_FIELD_AT_A_DIALOG - 1);
        GameScreen::isMapLang() = false;
        GameCanvas::start_Party_Dialog();
        GameCanvas::start_Ok_Dialog("News");
    }
    {
        TabScope tab(ON_A_PAGE - 1);
        GameCanvas::AllInfo()->Show(GameCanvas::game());
    }
    pass(5, [] { return false; });

    // Has to be read before the server goes: the clients look for it at the same port.
    int port = server->port();
    server.reset();
    pass(60, [] { return false; });
    for (int tab = CHOOSING_A_CHARACTER; tab <= ON_A_PAGE; ++tab) EXPECT_FALSE(plays(tab)) << "tab " << tab;
    startServer(port);
    // The result is not needed here, as the loop below checks the tabs one by one and names the
    // one that fails.
    pass(90, [] { return plays(2) && plays(3) && plays(4) && plays(5); });
    for (int tab = CHOOSING_A_CHARACTER; tab <= ON_A_PAGE; ++tab) {
        EXPECT_TRUE(plays(tab)) << "tab " << tab;
        clients.tabs.open(tab);
        clients.stage.step(5);
        clients.stage.shoot("outage-" + std::to_string(tab));
    }
    // Tab 1 had no connection to lose, so nothing may have popped up there, and it can still log
    // in.
    EXPECT_FALSE(GameCanvas::currentDialog.of(ON_THE_LOGIN_SCREEN - 1));
    logIn(ON_THE_LOGIN_SCREEN);
}

} // namespace
} // namespace duskhold::test
