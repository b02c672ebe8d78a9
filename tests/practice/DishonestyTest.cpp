/*
 * Sends a practice server requests that break its rules and checks both the reply and the state
 * left behind. The clients write raw messages field by field, so nothing on their side stops a bad
 * name or a charm that is gone. Each request is followed by a wait for its reply, and only then
 * does a test look into the world through with().
 */
#include "Folders.h"
#include "practice/Possessions.h"
#include "practice/Visitor.h"
#include "practice/Wares.h"

#include <gmock/gmock.h>

using namespace duskhold;

namespace {

using Code = Cmd_Message;

// Clients that say what no honest one would.
struct DishonestyTest : testing::Test {
    practice::Server server{{0}, test::resourceFolder() / "practice"};
};

TEST_F(DishonestyTest, ANameMustFitIntoWhatOthersRead) {
    GameClient client;
    client.connect(server);
    client.login("somebody", "secret");
    client.next(Code::LIST_CHAR);
    // Returns how many characters the account holds after the attempt. It counts only once the
    // expected answer has arrived, so the request has been handled by then.
    auto charactersAfter = [&](const std::string& name, int answer) {
        client.send(Code::CREATE_CHAR, [&](myWriter& out) {
            out.writeByte(0);
            out.writeUTF(name);
            out.write(Bytes{1, 8, 0});
        });
        client.next(answer);
        std::size_t count = 0;
        server.with([&](practice::World& world) { count = world.enter("somebody", "secret")->characters.size(); });
        return count;
    };
    EXPECT_EQ(charactersAfter("", Code::LOGIN_FAIL), 0u);
    EXPECT_EQ(charactersAfter(std::string(61, 'a'), Code::LOGIN_FAIL), 0u);
    for (const char* taken :
         {"Mai", "bé na", "trúc", "duskwalker"}) // a neighbour, somebody's child, a leader, a player
        EXPECT_EQ(charactersAfter(taken, Code::LOGIN_FAIL), 0u) << taken;
    // Sixty letters pass where sixty-one failed above. A count of 1 also shows that no refused
    // attempt left a character behind.
    EXPECT_EQ(charactersAfter(std::string(60, 'a'), Code::LIST_CHAR), 1u);
}

TEST_F(DishonestyTest, ACharmThatWasSoldHelpsNoUpgrade) {
    static constexpr int layIn = 0, upgrade = 2, charm = 14, tier = 5, outcome = 2;
    Visitor visitor(server, 0, "an");
    int piece = 0;
    visitor.with([&](practice::Player& player) {
        player.travel(practice::VILLAGE, 27, 12);
        player.character->gold = 10'000;
        practice::Equipment jacket = practice::outfit(0, practice::JACKET, 0);
        jacket.tier = tier;
        practice::give(player, jacket);
        piece = player.character->bag.equipment.back().id;
        for (int material : practice::UPGRADE_MATERIALS) practice::give(player, practice::MATERIALS, material, 50);
        practice::give(player, practice::MATERIALS, charm, 1);
    });
    visitor.next(Code::CHANGE_AREA);
    visitor.arrive();
    auto ask = [&](int step, int id, int category) {
        visitor.send(Code::REBUILD_ITEM, [&](myWriter& out) {
            out.writeByte(step);
            out.writeShort(id);
            out.writeByte(category);
        });
        return visitor.next(Code::REBUILD_ITEM);
    };
    // The text of the chance follows four bytes of the reply, which are skipped.
    auto chance = [&](int id, int category) {
        const Bytes laidIn = ask(layIn, id, category);
        myReader in(laidIn);
        in.readBytes(1 + 2 + 1);
        return in.readUTF();
    };
    EXPECT_EQ(chance(piece, practice::EQUIPMENT), "65%");
    EXPECT_EQ(chance(charm, practice::MATERIALS), "100%");
    // The charm leaves the bag after it was laid in, so the chance has to fall from 100% back to
    // the 65% of the bare piece.
    visitor.with([](practice::Player& player) { practice::take(player, practice::MATERIALS, charm, 1); });
    EXPECT_EQ(chance(piece, practice::EQUIPMENT), "65%");
    visitor.with([](practice::Player& player) { player.world.fortune = true; });
    EXPECT_EQ(ask(upgrade, piece, 0).front(), outcome);
    const Bytes next = visitor.next(Code::REBUILD_ITEM);
    EXPECT_EQ(std::string(next.end() - 3, next.end()), "58%") << "the chance of the next attempt";
    // An entry with a count of zero would still be contained, so the entry itself has to be gone.
    visitor.with([](practice::Player& player) {
        EXPECT_FALSE(player.character->bag.materials.contains(charm)) << "nobody owes one";
    });
}

} // namespace
