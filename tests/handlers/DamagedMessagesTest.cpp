/*
 * Feeds damaged versions of a dozen server messages to the message handler and checks that intact
 * ones are still understood afterwards. Small builders produce valid payloads for the longer
 * messages. Each payload is cut short and has single bytes overwritten, errors are swallowed, and
 * the client runs a few ticks. Then a good list of names and a good list of characters must arrive
 * complete.
 */
#include "Folders.h"
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "game/WorldMapScreen.h"
#include "items/TabQuest.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalMessageHandler.h"
#include "platform/myWriter.h"
#include "practice/Pictures.h"
#include "social/MainClan.h"
#include "world/MainObject.h"

namespace duskhold::test {
namespace {

using Code = Cmd_Message;

// Collects what the given function writes into a fresh writer and returns it as bytes.
template <class Write> Bytes written(Write write) {
    myWriter out;
    write(out);
    return out.takeData();
}

// The two records differ in the name alone, so a mistake in the length of the first one shows up
// when the second is read.
Bytes characters() {
    return written([](myWriter& out) {
        out.writeByte(2);
        for (const char* name : {"first", "second"}) {
            out.writeInt(7);
            out.writeUTF(name);
            out.write(Bytes{0, 1, 9});               // head, hair, eye
            out.write(Bytes{2, 0, 4, 11, 0});        // two pieces: slot and part
            // Numbers stand high byte first: the clan is 1 * 256 + 44 = 300.
            out.write(Bytes{0, 12, 2, 0, 0, 1, 44}); // level, class, two unused, clan
            out.writeUTF("dusk");
            out.writeByte(127);
        }
    });
}

Bytes part() {
    practice::Pictures pictures(resourceFolder() / "practice");
    return written([&](myWriter& out) {
        // value() throws if the practice folder has no such picture, so the test needs that
        // folder.
        auto [png, data] = pictures.part(1, 1, 0).value();
        out.write(Bytes{1, 0, 0});
        out.writeInt(static_cast<int>(png.size()));
        out.write(png);
        out.write(data);
    });
}

Bytes names() {
    return written([](myWriter& out) {
        out.writeByte(2);
        for (const char* place : {"Village", "Meadow"}) out.writeUTF(place);
        out.writeByte(1);
        out.writeUTF("Old key");
        out.write(Bytes{1, 0, 5});                              // a material
        out.write(Bytes{1, 3, 0, 0, 0, 100, 0, 2, 1, 2, 3, 4}); // a price
    });
}

// A message that ends early, or announces more than there is, is lost; the next one is read as if nothing had
// happened.
TEST(DamagedMessagesTest, SpoilNothingButThemselves) {
    Client client;
    auto handler = make<GlobalMessageHandler>();
    struct {
        int command;
        Bytes payload;
    } messages[] = {
        {Code::LOGIN, {0, 11, 0, 1, 0, 9, 2, 0, 1, 0, 1, 0, 0}},
        {Code::LOGIN_FAIL, {0, 2, 'n', 'o', 1}},
        {Code::REGISTER, {1, 0, 2, 'o', 'k'}},
        {Code::LAST_LOGIN, {5}},
        {Code::GO_HOME, {0, 2, 'm', 'e', 0, 2, 'p', 'w'}},
        {Code::LOAD_IMAGE_DATA_PART_CHAR, part()},
        {Code::CHECK_UPDATE_DATA, {0, 1, 0, 2, 1, 0, 0, 0, 0, 1, 2, 1, 0, 1, 0, 0, 1, 2}},
        {Code::UPDATE_DATA, {0, 1, 0, 5}},
        {Code::DELETE_RMS, {3}},
        {Code::NAME_SERVER, names()},
        {Code::SAVE_RMS, {1, 0, 2, 0, 0}},
        {Code::LIST_CHAR, characters()},
    };
    // Damaged messages may throw, and that is accepted here. The intact ones below go to the
    // handler directly, so an exception from them fails the test.
    auto receive = [&](int command, const Bytes& payload) {
        try {
            handler->onMessage({static_cast<int8_t>(command), payload});
        } catch (const std::exception&) {
        }
    };
    for (auto& [command, payload] : messages) {
        SCOPED_TRACE(command);
        // Of a picture, what stands before it and the first bytes of it are enough.
        std::size_t end = std::min<std::size_t>(payload.size(), 100);
        for (std::size_t at = 0; at < end; ++at) {
            // Cuts the payload before this byte, from nothing at all up to one byte short of what
            // is tried.
            receive(command, {payload.begin(), payload.begin() + static_cast<long>(at)});
            // The largest and the smallest signed byte, and -1. Put on a count or on the high byte
            // of a length they announce far too much or a negative amount: a text length of 0, 2
            // becomes 0x7F02, which is 32514.
            for (uint8_t value : {0x7F, 0x80, 0xFF}) {
                Bytes changed = payload;
                changed[at] = value;
                receive(command, changed);
            }
        }
        // Lets the client run with whatever the damaged messages have left behind.
        client.tick(10);

        handler->onMessage({Code::NAME_SERVER, names()});
        EXPECT_EQ(WorldMapScreen::namePos(), (std::vector<std::string>{"Village", "Meadow"}));
        EXPECT_EQ(TabQuest::nameItemQuest(), std::vector<std::string>{"Old key"});
        handler->onMessage({Code::LIST_CHAR, characters()});
        // These two have to hold before the second element may be touched.
        ASSERT_EQ(GameCanvas::currentScreen(), GameCanvas::selectChar());
        ASSERT_EQ(SelectCharScreen::VecSelectChar().size(), 2);
        const MainObject& second = *SelectCharScreen::VecSelectChar().elementAt(1);
        // The clan's short name was sent as "dusk" and is kept in capitals.
        EXPECT_EQ(second.name + " " + second.myClan->shortName, "second DUSK");
    }
}

} // namespace
} // namespace duskhold::test
