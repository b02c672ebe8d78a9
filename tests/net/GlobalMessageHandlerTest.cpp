#include "net/GlobalMessageHandler.h"

#include "app/Client.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "host/Clock.h"
#include "net/GlobalLogicHandler.h"

#include <random>

using namespace duskhold;

// A server may send anything. A reader throws, or makes what it can of it.
TEST(GlobalMessageHandlerTest, SurvivesEveryCommandWithAnyPayload) {
    test::Client client;
    auto handler = make<GlobalMessageHandler>();
    std::mt19937 random(1);
    for (int round = 0; round < 50; ++round) {
        for (int command = -128; command < 128; ++command) {
            Bytes payload(round == 0 ? 0 : random() % 64);
            // Small numbers get further than large ones.
            for (uint8_t& byte : payload) byte = static_cast<uint8_t>(random() % (round % 2 ? 256 : 4));
            try {
                handler->onMessage({static_cast<int8_t>(command), payload});
            } catch (const std::exception&) {
            }
        }
        client.tick();
    }
}

TEST(GlobalMessageHandlerTest, OnlySomeDropsArmAnAutomaticLogin) {
    TabScope tab(0);
    host::HeldClock clock(1000);
    auto handler = make<GlobalMessageHandler>();
    struct {
        bool isByHand, isForbidden, isInVillage, isByServer, isArmed;
    } cases[] = {{false, false, false, false, true},
                 {true, false, false, false, false},
                 {false, true, false, false, false},
                 {false, false, true, false, false},
                 {false, false, true, true, true}};
    for (auto& c : cases) {
        TabState::empty(0);
        ModManager::manualLogoutRequested() = c.isByHand;
        GlobalLogicHandler::isMelogin() = c.isForbidden;
        GameScreen::isMapLang() = c.isInVillage;
        handler->onDisconnected(c.isByServer);
        EXPECT_TRUE(GlobalLogicHandler::isDisconnect());
        EXPECT_EQ(GlobalLogicHandler::isDisConect(), c.isArmed);
        EXPECT_EQ(GlobalLogicHandler::timeReconnect(), c.isArmed ? 31000 : 0);
    }
    TabState::empty(0);
    handler->onConnectionFail();
    EXPECT_TRUE(GlobalLogicHandler::isDisconnect());
    EXPECT_FALSE(GlobalLogicHandler::isDisConect());
}
