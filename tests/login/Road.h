#pragma once

#include "app/GameCanvas.h"
#include "app/Main.h"
#include "host/Stage.h"
#include "login/LoginScreen.h"
#include "platform/Rms.h"
#include "platform/TField.h"
#include "platform/mGraphics.h"
#include "practice/Server.h"

#include <chrono>
#include <thread>

namespace duskhold::test {

// The client of the first tab as a player starts it, beside a game server of its own.
class Road {
public:
    explicit Road(int width = 1024, int height = 600)
        : server({0}, std::filesystem::path(DUSKHOLD_TEST_RESOURCES) / "practice"),
          stage({{}, "Road", width, height, false}) {
        Rms::saveRMSInt("levelScreenDV", width == 480);
        stage.host.loop.add(main);
        until([] { return GameCanvas::currentScreen() && GameCanvas::currentScreen() == GameCanvas::login(); });
        for (auto& row : GameCanvas::listServer()) row.port = server.port();
    }
    ~Road() {
        stage.host.loop.remove(main);
        main.quit();
        TabState::empty(0);
    }

    // Lets the game run until something has happened. False when that takes more than 20 seconds.
    template <class Happened> bool until(Happened happened) {
        auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!happened()) {
            if (std::chrono::steady_clock::now() > end) return false;
            stage.step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return true;
    }
    bool shows(auto& screen) {
        return until([&] { return GameCanvas::currentScreen() && GameCanvas::currentScreen() == screen(); });
    }

    // Logical pixels.
    void click(int x, int y) {
        int zoom = mGraphics::zoomLevel();
        stage.click(static_cast<float>(x * zoom), static_cast<float>(y * zoom));
        stage.step();
    }
    void type(const Ref<TField>& field, const std::string& text) {
        click(field->x + 10, field->y + field->height / 2);
        field->setText(text);
    }

    practice::Server server;
    Stage stage;
    TabScope tab{0};
    Main main;
};

} // namespace duskhold::test
