#pragma once

#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "login/Players.h"
#include "world/Player.h"

namespace duskhold::test {

// Two players in the first two tabs, who stand in the same village: duskwalker, and an.
class Company : public Players {
public:
    explicit Company(int width = 480, int height = 320, Language language = Language::Vietnamese)
        : Players({character("duskwalker", 0), character("an", 2)}, width, height, false, language) {
        goTo(1);
    }

    // Plays until something has happened in a tab.
    template <class Happened> bool until(int tab, Happened happened) {
        return Players::until([&] { return in(tab, happened); });
    }
    // Makes a tab the active one.
    void goTo(int tab) {
        tabs.select(tab);
        stage.step(3);
    }
    std::string text(const std::string Texts::*text) {
        return in(1, [&] { return T().*text; });
    }

    // Logical pixels, in the active tab.
    void click(int x, int y) {
        const int zoom = in(tabs.activeTab(), [] { return mGraphics::zoomLevel(); });
        stage.click(static_cast<float>(x * zoom), static_cast<float>(y * zoom));
        stage.step(2);
    }
    void type(const std::string& text) {
        ASSERT_TRUE(Players::until([&] { return bool(stage.host.editor); })) << "nobody takes the typing";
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
            for (const Ref<iCommand>& one : offered)
                if (one->caption == caption) return one->perform();
            ADD_FAILURE() << "nobody offers " << caption;
        });
        stage.step(2);
    }

private:
    static practice::Character character(const std::string& name, int clazz) {
        practice::Character character;
        character.name = name;
        character.clazz = character.head = clazz;
        character.level = 9;
        practice::equipNewcomer(character);
        character.records = {{1, {0xFF, 0}}, {2, {0}}}; // has played before
        character.gold = 25000;
        character.rest();
        return character;
    }
};

} // namespace duskhold::test
