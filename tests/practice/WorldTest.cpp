/*
 * Checks the practice world as a whole: what a newcomer is sent, whose accounts stay whose, where
 * villagers rest and how two players notice each other. The fixture holds only the server, and a
 * test brings in the visitors it needs. A Visitor has logged in and arrived in the village once it
 * is built, so its messages can be examined at once. Rules of the world itself are checked
 * directly on World inside server.with.
 */
#include "Folders.h"
#include "practice/Visitor.h"

#include <gmock/gmock.h>
#include <map>

using namespace duskhold;
using practice::MONSTER;
using practice::PERSON;

namespace {

using Code = Cmd_Message;

class WorldTest : public testing::Test {
protected:
    practice::Server server{{0}, test::resourceFolder() / "practice"};
};

TEST_F(WorldTest, TellsAllThatTheClientWaitsForAndTheMapLast) {
    Visitor visitor(server, 0, "an");
    const std::vector<int> heard = visitor.commands();
    // From the character's sheet up to and including the first CHANGE_MAP, hence std::next. That
    // one must come after the sheet, or the range would be no range.
    const std::vector<int> road(std::ranges::find(heard, Code::MAIN_CHAR_INFO),
                                std::next(std::ranges::find(heard, Code::CHANGE_MAP)));
    const std::vector<int> order = {Code::MAIN_CHAR_INFO, Code::LIST_SKILL, Code::CHAR_INVENTORY,
                                    Code::CHAR_WEARING,   Code::QUEST,      Code::CHANGE_MAP};
    auto place = road.begin();
    for (int command : order) {
        // Searches on from the last find, so other messages may lie between, but one that comes
        // too early is not found.
        place = std::find(place, road.end(), command);
        EXPECT_NE(place, road.end()) << command;
    }
}

// Clients come back with accounts of an earlier world.
TEST_F(WorldTest, ANewGuestTakesNobodysAccount) {
    server.with([](practice::World& world) {
        auto isKept = [&](int guest) {
            return world.enter("vornakauto" + std::to_string(guest), "kept") != nullptr;
        };
        // The first round makes the accounts by asking for them. If a newcomer had taken one of
        // the names, the second round would not get in with the old password.
        for (int guest = 0; guest < 50; ++guest) isKept(guest);
        for (int i = 0; i < 5; ++i) world.newcomer();
        for (int guest = 0; guest < 50; ++guest) EXPECT_TRUE(isKept(guest)) << guest;
    });
}

TEST_F(WorldTest, WhoWalksAboutRestsWhereNobodysNameIsCrossed) {
    Visitor visitor(server, 0, "an");
    server.with([](practice::World& world) {
        world.isClockStopped = true;
        const practice::Place& village = world.place(practice::VILLAGE, 0);
        std::map<std::string, std::pair<int, int>> before;
        constexpr int steps = 3000;
        for (int step = 0; step < steps; ++step) {
            for (const practice::Person* one : village.people) {
                const std::pair place = {one->x, one->y};
                // std::exchange gives the place of the step before and keeps the present one, so
                // somebody rests if both are equal. Visitors are left out; a name seen for the
                // first time is compared with (0, 0).
                const bool rests = !one->player && std::exchange(before[one->character.name], place) == place;
                ASSERT_FALSE(rests && village.map.crossesName(one->x, one->y)) << one->character.name;
            }
            world.advance(practice::World::step);
        }
    });
}

TEST_F(WorldTest, PlayersSeeAndHearEachOther) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    // an must have been shown binh before he asks about him by his id on the map.
    an.see(PERSON, binh.id);
    an.send(Code::CHAR_INFO, [&](myWriter& out) { out.writeShort(binh.id); });
    const Bytes info = an.next(Code::CHAR_INFO);
    myReader in(info);
    EXPECT_EQ(in.readShort(), binh.id);
    EXPECT_EQ(in.readUTF(), "binh");

    binh.walk(500, 420);
    const auto seen = an.see(PERSON, binh.id);
    EXPECT_EQ(std::pair(seen.x, seen.y), std::pair(500, 420));

    binh.send(Code::CHAT_POPUP, [](myWriter& out) { out.writeUTF("chào an"); });
    for (std::string text; text != "chào an";) { // the neighbours talk too
        const Bytes speech = an.next(Code::CHAT_POPUP);
        myReader words(speech);
        // Passes over the three bytes that come before the words.
        words.readBytes(3);
        text = words.readUTF();
    }

    // binh goes to area 1 while an stays behind, so an must be told that he is gone.
    binh.send(Code::CHANGE_AREA, {1});
    const Bytes gone = an.next(Code::PLAYER_EXIT);
    EXPECT_EQ(myReader(gone).readShort(), binh.id);
    binh.next(Code::CHANGE_AREA);
    // Like at login, he has to say that he stands on the new map before he goes on. After the way
    // back this is what shows him to an again.
    binh.arrive();
    binh.send(Code::CHANGE_AREA, {0});
    binh.next(Code::CHANGE_AREA);
    binh.arrive();
    an.see(PERSON, binh.id);
}

} // namespace
