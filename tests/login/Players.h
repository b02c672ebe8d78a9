#pragma once

#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "items/MainTabNew.h"
#include "items/TabScreenNew.h"
#include "login/LoginScreen.h"
#include "login/Road.h"
#include "login/SelectCharScreen.h"
#include "practice/Player.h"
#include "tabs/FiveTabHost.h"
#include "texts/T.h"

namespace duskhold::test {

// Up to five clients in one window, each with a player of his own in the game; the last one is the active tab. The
// world's time goes with theirs, so that an hour passes as fast as the machine can play it.
class Players {
public:
    explicit Players(const std::vector<practice::Character>& characters, int width = 480, int height = 320,
                     bool isMobile = false, Language language = Language::Vietnamese)
        : stage({{}, "Players", width, height, isMobile}), language(language) {
        {
            TabScope tab(0);
            Rms::saveRMSInt("levelScreenDV", width == 480);
        }
        server.with([](practice::World& world) {
            world.isClockStopped = true;
            world.killsToRiddle = 0;
        });
        stage.host.loop.add(tabs);
        stage.host.loop.add(talk);
        stage.beforePress = [this] { readFirst(stage, tabs.activeTab() - 1); };
        for (const practice::Character& character : characters) enter(character);
    }
    ~Players() { tabs.quit(); }

    // Lets some ticks of all clients pass, and as much of the world's time. A frame holds five at most.
    void step(int ticks = 1) {
        constexpr int mostInAFrame = 5, tick = 20; // milliseconds
        for (; ticks > 0; ticks -= mostInAFrame) {
            const int time = tick * std::min(ticks, mostInAFrame);
            server.with([=](practice::World& world) { world.advance(time); });
            stage.host.loop.step(time / 1000.0);
        }
    }
    // Plays until something has happened. False when that takes longer than so many seconds of the game.
    template <class Happened> bool until(Happened happened, int seconds = 60, int ticksAtOnce = 1) {
        for (int ticks = 0; !happened(); ticks += ticksAtOnce) {
            if (ticks >= 50 * seconds) return false;
            step(ticksAtOnce);
        }
        return true;
    }

    // Works in the client of a tab, from 1, whether it is the active one or not.
    template <class Work> auto in(int tab, Work work) {
        TabScope scope(tab - 1);
        return work();
    }
    // Looks at the player of a tab on the server, or changes him.
    void with(int tab, const std::function<void(practice::Player&)>& work) {
        server.with([&](practice::World& world) { work(*world.playerOf(names.at(tab - 1))); });
    }
    // His client becomes the active one.
    void look(int tab) {
        if (tabs.activeTab() == tab) return;
        tabs.select(tab);
        step(5);
    }
    // Taps the active client; logical pixels.
    void click(int x, int y) {
        const int zoom = in(tabs.activeTab(), [] { return mGraphics::zoomLevel(); });
        stage.click(static_cast<float>(x * zoom), static_cast<float>(y * zoom));
        step(5);
    }
    // What the running tab offers: the buttons of the dialog, the menu, the page or the screen, whichever is open.
    static GameCanvas::Commands buttons() {
        if (Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>()) return dialog->buttons();
        if (GameCanvas::menu2()->isShowMenu) return GameCanvas::menu2()->menuItems;
        if (Ref<MainTabNew> page = TabScreenNew::shownTab()) return page->vecListCmd;
        const Ref<MainScreen>& screen = GameCanvas::currentScreen();
        return {screen->left, screen->right, screen->center};
    }
    // Presses one of them.
    void press(int tab, std::string Texts::*text) {
        const bool isThere = in(tab, [=] {
            for (const Ref<iCommand>& button : buttons())
                if (button && button->caption == T().*text) {
                    button->perform();
                    return true;
                }
            return false;
        });
        EXPECT_TRUE(isThere) << in(tab, [=] { return T().*text; });
        step(5);
    }
    bool isPlaying(int tab) {
        return in(tab, [] { return GameCanvas::game() && GameCanvas::currentScreen() == GameCanvas::game(); });
    }
    // Brings somebody to a map.
    void travel(int tab, int map, int column, int row, int area = 0) {
        with(tab, [=](practice::Player& player) { player.travel(map, column, row, area); });
        EXPECT_TRUE(until([=, this] { return in(tab, [=] { return LoadMap::me()->idMap == map; }); }));
        EXPECT_TRUE(until([=, this] { return isPlaying(tab); }));
    }

    Stage stage;
    GameServer server;
    Talk talk;
    FiveTabHost tabs{[] { return std::make_unique<Main>(); }};

private:
    void enter(const practice::Character& character) {
        server.with([&](practice::World& world) {
            practice::Character& made = world.enter(character.name, "secret")->characters.emplace_back(character);
            made.id = world.nextId();
        });
        names.push_back(character.name);
        const int tab = static_cast<int>(names.size());
        tabs.open(tab);
        auto shows = [&](auto& screen) {
            return until(
                [&] { return in(tab, [&] { return screen() && GameCanvas::currentScreen() == screen(); }); });
        };
        EXPECT_TRUE(shows(GameCanvas::login));
        in(tab, [&] {
            for (auto& row : GameCanvas::listServer()) row.port = server.port();
            setLanguage(language, Main::isPC());
            GameCanvas::connect();
            LoginScreen::login(Account{character.name, "secret"});
        });
        EXPECT_TRUE(shows(GameCanvas::selectChar));
        if (stage.host.screen.isMobile()) { // no button is chosen there
            step(50);
            const auto [x, y] = in(tab, [] { return std::pair(GameCanvas::hw() - 80, GameCanvas::h() - 70); });
            click(x, y);
        } else {
            in(tab, [] { GameCanvas::selectChar()->center->perform(); });
        }
        EXPECT_TRUE(shows(GameCanvas::game)) << character.name;
    }

    const Language language;
    std::vector<std::string> names;
};

} // namespace duskhold::test
