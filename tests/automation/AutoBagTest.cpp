/*
 * Runs automatic selling and pet feeding against a practice server and checks which colours are
 * left in the bag that the server keeps. The fixture fills the bag to its limit, pass() lets the
 * seconds go by, and colours() reads the result on the server's side, so a request that the server
 * refused would show.
 */
#include "automation/ModManager.h"
#include "items/MainItem.h"
#include "login/Playing.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"

namespace duskhold::test {
namespace {

// What becomes of the things in a bag, however they came there.
class AutoBagTest : public testing::Test {
protected:
    static constexpr int white = 0, blue = 1, violet = 3;

    AutoBagTest() {
        server.with([](practice::World& world) { world.isClockStopped = true; });
        // The bag is emptied first, so that colours() finds nothing but what give() has put there.
        client.hear([](practice::Player& player) {
            player.character->pet = practice::Pet{.id = 1, .name = "Sói"};
            player.character->bag = {};
            practice::tellWorn(player);
            practice::tellBag(player);
        });
        give({violet, white, white, blue});
        // Four pieces in four places: the bag counts as full from the start.
        Player::maxInven() = 4;
    }

    void give(const std::vector<int>& colours) {
        client.hear([&](practice::Player& player) {
            for (int colour : colours) {
                practice::Equipment piece = practice::outfit(player.character->clazz, practice::JACKET, 0);
                piece.colour = colour;
                practice::give(player, piece);
            }
        });
        client.skip(100);
    }
    void pass(int seconds) {
        for (; seconds > 0; --seconds) client.skip(1000);
    }
    std::vector<int> colours() {
        std::vector<int> found;
        client.hear([&](practice::Player& player) {
            for (const practice::Equipment& piece : player.character->bag.equipment) found.push_back(piece.colour);
        });
        return found;
    }
    using Colours = std::vector<int>;

    GameServer server;
    Playing client{server, 480, 320};
};

TEST_F(AutoBagTest, AFullBagLosesTheFirstThingThatMayGoAndTheMenuSellsAll) {
    ModManager::settings().isAutoSell = true;
    // The violet piece in front is passed over and the first white one goes. With three pieces
    // left the bag is no longer full, so the selling stops there.
    pass(5);
    EXPECT_EQ(colours(), Colours({violet, white, blue}));
    give({white});
    pass(5);
    EXPECT_EQ(colours().size(), 3);
    ModManager::settings().isAutoSell = false;
    // This sale does not wait for a full bag: it starts with three pieces and leaves one.
    ModManager::sellAllMatchingItemsNow();
    pass(1);
    EXPECT_EQ(colours(), Colours({violet}));
}

TEST_F(AutoBagTest, APetEatsWhatItsColoursName) {
    ModManager::startAutoFeedPet();
    pass(10);
    EXPECT_EQ(colours(), Colours({violet}));
}

} // namespace
} // namespace duskhold::test
