/*
 * Runs several clients as tabs of one stage, whose loop drives them, and lets a test wait until a
 * given tab shows a given screen.
 */
#pragma once

#include "app/GameCanvasScreens.h"
#include "login/Road.h"
#include "tabs/FiveTabHost.h"

namespace duskhold::test {

// The real clients in their tabs.
struct FiveClients {
    FiveClients(int width, int height, bool isMobile) : stage({{}, "Tabs", width, height, isMobile}) {
        {
            TabScope tab(0);
            Rms::saveRMSInt("levelScreenDV", width == 480);
        }
        stage.host.loop.add(tabs);
        stage.host.loop.add(talk);
        stage.step();
        stage.beforePress = [this] { readFirst(stage, tabs.activeTab() - 1); };
    }
    ~FiveClients() { tabs.quit(); }

    // Tabs count from 1 here and from 0 in `of`, hence the subtraction. A screen not yet made
    // counts as not shown.
    bool shows(int tab, auto& screen) {
        auto isShown = [&] {
            return screen.of(tab - 1) && GameCanvas::currentScreen.of(tab - 1) == screen.of(tab - 1);
        };
        return stage.until(isShown);
    }

    Stage stage;
    FiveTabHost tabs{[] { return std::make_unique<Main>(); }};
    Talk talk;
};

} // namespace duskhold::test
