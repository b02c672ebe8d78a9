/*
 * Sends the client more messages around a change of map and checks that they still take effect
 * once he is there. The move and what follows it leave the server in one callback; then the player
 * settles or enters the map, and the test looks at which screen or dialog is up.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "items/Buy_Sell_Screen.h"
#include "items/TabScreenNew.h"
#include "login/Playing.h"
#include "practice/Npcs.h"
#include "practice/Services.h"

namespace duskhold::test {
namespace {

// A player on his way to the meadow, to whom the server says more before he is there.
class LoadMapScreenTest : public testing::Test {
public:
    void travel(const std::function<void(practice::Player&)>& andThen) {
        player.hear([&](practice::Player& traveller) {
            traveller.travel(practice::MEADOW, 50, 23);
            andThen(traveller);
        });
    }
    static void trade(practice::Player& player, int step) {
        player.send(Cmd_Message::BUY_SELL, [=](myWriter& out) {
            out.writeByte(step);
            out.writeUTF("an");
        });
    }

    GameServer server;
    Playing player{server, 480, 320};
};

TEST_F(LoadMapScreenTest, APageWaitsForTheMap) {
    travel([](practice::Player& traveller) {
        practice::openPotionShop(traveller, "Tiệm thuốc", practice::APOTHECARY);
    });
    ASSERT_TRUE(player.shows(GameCanvas::shopNpc));
    player.settle(); // the server has heard that he is there
    player.stage.step(20);
    player.stage.shoot("page-after-map");
    // The page has to lead back to the game, not to the loading screen that was up when it was
    // sent.
    EXPECT_EQ(GameCanvas::shopNpc()->lastScreen, GameCanvas::game());
}

TEST_F(LoadMapScreenTest, WhatTheServerSaysMeanwhileIsStillRead) {
    // Says the words once ahead of the map change and once right behind it.
    for (bool isBefore : {true, false}) {
        auto say = [](practice::Player& traveller) { practice::inform(traveller, "500 gold"); };
        if (isBefore) player.hear(say);
        travel([&](practice::Player& traveller) {
            if (!isBefore) say(traveller);
        });
        player.settle();
        EXPECT_TRUE(player.shows(GameCanvas::game));
        EXPECT_TRUE(GameCanvas::currentDialog()) << isBefore;
        // Closed here, or the second round would find the dialog of the first.
        GameCanvas::end_Dialog();
    }
}

TEST_F(LoadMapScreenTest, ATradeThatIsCalledOffMeanwhileDoesNotOpen) {
    travel([](practice::Player& traveller) {
        // Both steps are sent before the map is entered, so the second has to undo a page that is
        // still waiting.
        trade(traveller, Buy_Sell_Screen::TYPE_BUY_CHAPNHAN);
        trade(traveller, Buy_Sell_Screen::TYPE_BUY_HUY);
    });
    player.enterMap();
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
}

} // namespace
} // namespace duskhold::test
