#pragma once

#include "Folders.h"
#include "app/BoxDialog.h"
#include "app/GameCanvas.h"
#include "app/Main.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "host/Stage.h"
#include "login/LoginScreen.h"
#include "login/Road.h"
#include "platform/Rms.h"
#include "practice/Player.h"
#include "tabs/FiveTabHost.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {

// Two players in the first two tabs, who stand in the same village: duskwalker, and an.
class Company {
public:
    explicit Company(int width = 480, int height = 320, Language language = Language::Vietnamese,
                     bool isMobile = false)
        : language(language), stage({{}, "Company", width, height, isMobile}) {
        {
            TabScope tab(0);
            Rms::saveRMSInt("levelScreenDV", width == 480);
        }
        server.with([&](practice::World& world) {
            practice::Character other;
            other.id = world.nextId();
            other.name = "an";
            other.clazz = other.head = 2;
            other.level = 9;
            practice::equipNewcomer(other);
            other.spot = {practice::VILLAGE, 20, 17};
            other.rest();
            world.enter("other", "other")->characters.push_back(other);
        });
        stage.host.loop.add(tabs);
        tabs.open(2);
        enter(1, "practice");
        enter(2, "other");
        tabs.select(1);
        stage.step(3);
    }
    ~Company() { tabs.quit(); }

    // Lets the game run until something has happened in a tab. False when that takes too long.
    template <class Happened> bool until(int tab, Happened happened) {
        auto end = std::chrono::steady_clock::now() + std::chrono::seconds(15);
        auto hasHappened = [&] {
            TabScope scope(tab - 1);
            return happened();
        };
        while (!hasHappened()) {
            if (std::chrono::steady_clock::now() > end) return false;
            stage.step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }
    // Does something in a tab.
    template <class Work> decltype(auto) in(int tab, Work work) {
        TabScope scope(tab - 1);
        return work();
    }

    // Makes a tab the active one.
    void goTo(int tab) {
        tabs.select(tab);
        stage.step(3);
    }
    const std::string& text(const std::string Texts::*text) {
        return in(1, [&]() -> const std::string& { return T().*text; });
    }
    // Logical pixels, in the active tab.
    void click(int x, int y) {
        const int zoom = in(tabs.activeTab(), [] { return mGraphics::zoomLevel(); });
        stage.click(static_cast<float>(x * zoom), static_cast<float>(y * zoom));
        stage.step(2);
    }
    void type(const std::string& text) {
        stage.step();
        ASSERT_TRUE(stage.host.editor) << "nobody takes the typing";
        stage.host.editor->type(text);
        stage.press(host::Key::Return);
        stage.step(2);
    }
    // Chooses an entry of the open menu, or a button of the open dialog, of the active tab.
    void choose(const std::string Texts::*caption) {
        choose(in(tabs.activeTab(), [&] { return T().*caption; }));
    }
    void choose(const std::string& caption) {
        in(tabs.activeTab(), [&] {
            GameCanvas::Commands offered;
            if (Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>())
                offered = dialog->buttons();
            else if (GameCanvas::menu2()->isShowMenu)
                offered = GameCanvas::menu2()->menuItems;
            else if (Ref<BoxDialog> dialog = GameCanvas::subDialog().as<BoxDialog>())
                offered = dialog->buttons();
            for (const Ref<iCommand>& one : offered)
                if (one->caption == caption) return one->perform();
            ADD_FAILURE() << "nobody offers " << caption;
        });
        stage.step(2);
    }

    const Language language;
    GameServer server;
    Stage stage;
    FiveTabHost tabs{[] { return std::make_unique<Main>(); }};

private:
    void enter(int tab, const std::string& account) {
        ASSERT_TRUE(
            until(tab, [] { return GameCanvas::login() && GameCanvas::currentScreen() == GameCanvas::login(); }));
        in(tab, [&] {
            for (auto& row : GameCanvas::listServer()) row.port = server.port();
            setLanguage(language, Main::isPC());
            GameCanvas::isVN_Eng() = language == Language::Vietnamese;
            GameCanvas::connect();
            LoginScreen::login(Account{account, account});
            MsgDialog::isAutologin() = true; // it chooses the character by itself
        });
        ASSERT_TRUE(until(tab, [] { return GameCanvas::currentScreen() == GameCanvas::game(); }));
    }
};

} // namespace duskhold::test
