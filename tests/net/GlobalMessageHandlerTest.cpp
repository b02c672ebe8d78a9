/*
 * Hands messages and connection ends straight to a GlobalMessageHandler and looks at what they
 * leave behind. The first test asks only that the process survives and that nothing but a
 * std::exception gets out. The second reads its result from the static GlobalLogicHandler, whose
 * state outlives a case and is therefore emptied before the next one.
 */
#include "net/GlobalMessageHandler.h"

#include "app/Client.h"
#include "game/GameScreen.h"
#include "host/Clock.h"
#include "net/GlobalLogicHandler.h"

#include <random>

using namespace duskhold;

// A server may send anything. A reader throws, or makes what it can of it.
TEST(GlobalMessageHandlerTest, SurvivesEveryCommandWithAnyPayload) {
    test::Client client;
    auto handler = make<GlobalMessageHandler>();
    // The fixed seed gives every run the same payloads, so a failure can be repeated.
    std::mt19937 random(1);
    for (int round = 0; round < 50; ++round) {
        for (int command = -128; command < 128; ++command) {
            // Round 0 gives each command an empty payload, later rounds 0 to 63 bytes.
            Bytes payload(round == 0 ? 0 : random() % 64);
            // Small numbers get further than large ones.
            for (uint8_t& byte : payload) byte = static_cast<uint8_t>(random() % (round % 2 ? 256 : 4));
            try {
                handler->onMessage({static_cast<int8_t>(command), payload});
            } catch (const std::exception&) {
            }
        }
        // Outside the try, so an exception thrown here fails the test.
        client.tick();
    }
}

TEST(GlobalMessageHandlerTest, OnlySomeDropsArmAnAutomaticLogin) {
    using State = GlobalLogicHandler::State;
    TabScope tab(0);
    // With the clock held, secondsLeft() still shows the whole pause.
    host::HeldClock clock(1000);
    auto handler = make<GlobalMessageHandler>();
    struct {
        State state;
        bool isInVillage, isByServer;
        int pause; // seconds
    } cases[] = {{State::Playing, false, false, 30}, {State::Playing, true, false, 4},
                 {State::Playing, true, true, 30},   {State::LoggingIn, false, true, 30},
                 {State::Refused, false, true, 30},  {State::ByHand, false, false, 0}};
    for (auto& c : cases) {
        TabState::empty(0);
        // ByHand is entered straight from the emptied state, the others by way of LoggingIn.
        if (c.state != State::ByHand) GlobalLogicHandler::become(State::LoggingIn);
        GlobalLogicHandler::become(c.state);
        GameScreen::isMapLang() = c.isInVillage;
        handler->onDisconnected(c.isByServer);
        EXPECT_TRUE(GlobalLogicHandler::isDisconnect());
        EXPECT_EQ(GlobalLogicHandler::isDisConect(), c.pause > 0);
        EXPECT_EQ(GlobalLogicHandler::secondsLeft(), c.pause);
    }
    TabState::empty(0);
    GlobalLogicHandler::become(State::LoggingIn);
    handler->onConnectionFail();
    EXPECT_TRUE(GlobalLogicHandler::isDisconnect());
    EXPECT_FALSE(GlobalLogicHandler::isDisConect());
}
