/*
 * Runs the whole client in tab 0 against a practice server, all driven by one stage loop. The
 * constructor puts the keys, the client and the server talk on that loop, steps it until the login
 * screen stands, and then points each listed server at the given port. After that, a test clicks
 * and types through the stage and waits with the two polling methods.
 */
#pragma once

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/Reading.h"
#include "app/TField.h"
#include "host/Stage.h"
#include "login/GameServer.h"
#include "login/LoginScreen.h"
#include "platform/Rms.h"
#include "platform/mGraphics.h"
#include "tabs/Keys.h"

namespace duskhold::test {

// The client of the first tab as a player starts it, on its login screen.
class Road {
public:
    explicit Road(const practice::Server& server, int width = 1024, int height = 600, bool isMobile = false)
        : stage({{}, "Road", width, height, isMobile}) {
        Rms::saveRMSInt("levelScreenDV", width == 480);
        stage.host.loop.add(keys);
        stage.host.loop.add(main);
        stage.host.loop.add(talk);
        // Before the screens exist both sides could be null and so equal, hence the check for a
        // current screen first.
        until([] { return GameCanvas::currentScreen() && GameCanvas::currentScreen() == GameCanvas::login(); });
        for (auto& row : GameCanvas::listServer()) row.port = server.port();
        stage.beforePress = [this] { readFirst(stage); };
    }
    // The client leaves the loop before it quits and its tab state is emptied; the exchange comes
    // last.
    ~Road() {
        stage.host.loop.remove(main);
        stage.host.loop.remove(keys);
        main.quit();
        TabState::empty(0);
        talk.exchange(); // the server hears that he has gone
    }

    template <class Happened> bool until(Happened happened) { return stage.until(happened); }
    // Takes the accessor, such as GameCanvas::login, and calls it at each poll, so the screen may
    // be made while this waits.
    bool shows(auto& screen) {
        return until([&] { return GameCanvas::currentScreen() && GameCanvas::currentScreen() == screen(); });
    }

    // Logical pixels.
    void click(int x, int y) {
        int zoom = mGraphics::zoomLevel();
        stage.click(static_cast<float>(x * zoom), static_cast<float>(y * zoom));
        stage.step();
    }
    // The three buttons of the login screen, from the top.
    void clickRow(int row) { click(GameCanvas::hw(), GameCanvas::hh() + 6 + 35 * row); }
    // Returns right after the last click, so the caller has to wait for the outcome.
    void logIn(const std::string& user, const std::string& password) {
        clickRow(1);
        for (auto& [field, text] :
             {std::pair{LoginScreen::tfusername(), user}, {LoginScreen::tfpassword(), password}}) {
            click(field->x + 10, field->y + field->height / 2);
            // Clears what the field already held, so that the typed text does not join it.
            field->setText("");
            stage.host.editor->type(text);
        }
        stage.press(host::Key::Return); // closes the panel
        stage.step();
        clickRow(0);
    }

    Stage stage;
    TabScope tab{0};
    Main main;

protected:
    Talk talk;

private:
    Keys keys;
};

} // namespace duskhold::test
