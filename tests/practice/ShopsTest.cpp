/*
 * Runs a player's own client against a practice server and checks from the client's side what
 * becomes of buying, wearing, storing and selling. Wishes go out through GlobalService, and the
 * server's answers change what Item and GameScreen hold, so a test waits with until before it
 * relies on a change. Gold, hp and the size of the bag are set on the server through set. Where a
 * wish should be refused there is no change to wait for, and client.settle comes before the check.
 */
#include "app/GameCanvasScreens.h"
#include "items/MainItem.h"
#include "login/Playing.h"
#include "net/GlobalService.h"
#include "practice/Possessions.h"
#include "practice/Wares.h"
#include "world/MainObject.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int potionShop = 0, equipmentShop = 1, apothecary = -3;

// A player's own client, and what the village makes of its wishes.
class ShopsTest : public testing::Test {
protected:
    static int potions(int id) { return Item::countInventory(MainObject::CAT_POTION, id); }
    // Compares with itemNameExcludeLv, not itemName, and gives null if nothing matches, so callers
    // can use the result as a yes or no.
    static Ref<MainItem> inBag(const std::string& name) {
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer())
            if (item->itemNameExcludeLv == name) return item;
        return nullptr;
    }
    // Works on the server's character, not on the client's copy. It also serves for reading, as in
    // goldAfter.
    void set(std::function<void(practice::Character&)> change) {
        client.hear([&](practice::Player& player) { change(*player.character); });
    }
    // What a customer of the class may buy.
    const practice::Ware& ware(int wear, int leastLevel = 1) {
        const auto& all = practice::wares();
        return *std::ranges::find_if(all, [&](const practice::Ware& one) {
            return one.piece.wear == wear && one.piece.level >= leastLevel &&
                   (one.piece.clazz == practice::Equipment::ANY_CLASS ||
                    one.piece.clazz == GameScreen::player()->clazz);
        });
    }
    bool until(std::function<bool()> happened) { return client.until(happened); }

    GameServer server;
    Playing client{server};
};

TEST_F(ShopsTest, PotionsAreBoughtDrunkStoredAndFetchedInParts) {
    constexpr int large = 4;
    GlobalService::getlist_from_npc(apothecary);
    EXPECT_TRUE(client.shows(GameCanvas::shopNpc));
    client.stage.step(20);
    client.stage.shoot("practice-apothecary");
    GlobalService::buy_item(potionShop, large, 5);
    ASSERT_TRUE(until([] { return potions(large) == 5; }));
    // The first number is the direction, 1 into the chest and 0 out of it, and the last is the
    // amount. Of 5 potions 3 are put away and 2 stay; later 1 comes back, which makes 3.
    GlobalService::Update_Char_Chest(1, Item::getItemInventory(MainObject::CAT_POTION, large), 3);
    ASSERT_TRUE(until([] { return potions(large) == 2; }));
    // Waited for separately from the bag, because the next line dereferences what the chest holds.
    ASSERT_TRUE(until([] { return bool(Item::getItemChest(MainObject::CAT_POTION, large)); }));
    EXPECT_EQ(Item::getItemChest(MainObject::CAT_POTION, large)->numPotion, 3);
    GlobalService::Update_Char_Chest(0, Item::getItemChest(MainObject::CAT_POTION, large), 1);
    ASSERT_TRUE(until([] { return potions(large) == 3; }));
    set([](practice::Character& character) { character.hp = 1; });
    GlobalService::Use_Potion(large);
    EXPECT_TRUE(until([] { return GameScreen::player()->hp > 1; }));
}

TEST_F(ShopsTest, EquipmentIsBoughtWornAndSold) {
    constexpr int armourer = -4;
    GlobalService::getlist_from_npc(armourer);
    EXPECT_TRUE(client.shows(GameCanvas::shopNpc));
    const practice::Ware& ring = ware(practice::RING);
    GlobalService::buy_item(equipmentShop, ring.id, 1);
    ASSERT_TRUE(until([&] { return bool(inBag(ring.piece.name)); }));
    GlobalService::Use_Item(inBag(ring.piece.name), 9);
    // Worn things are kept under their slot written as text, so a ring put on slot 9 is found
    // under "9".
    ASSERT_TRUE(until([] { return bool(Item::VecEquipPlayer().get("9")); }));
    EXPECT_EQ(Item::VecEquipPlayer().get("9")->itemName, ring.piece.name);
    // Wearing moves the ring: it must also disappear from the bag.
    EXPECT_TRUE(until([&] { return !inBag(ring.piece.name); }));
    client.stage.step(20);
    client.stage.shoot("practice-armourer");

    const practice::Ware& gloves = ware(practice::GLOVES);
    GlobalService::buy_item(equipmentShop, gloves.id, 1);
    ASSERT_TRUE(until([&] { return bool(inBag(gloves.piece.name)); }));
    // Read after the gloves were bought, so that the sale alone is measured. It brings exactly one
    // coin, whatever they cost.
    const int64_t before = GameScreen::player()->coin;
    GlobalService::delete_Item(inBag(gloves.piece.name), 1);
    ASSERT_TRUE(until([&] { return !inBag(gloves.piece.name); }));
    EXPECT_TRUE(until([&] { return GameScreen::player()->coin == before + 1; }));
}

// Does without the fixture, whose client starts together with its server; here the account must be
// changed in between.
TEST(PetsTest, OneInTheBagIsThereAfterTheNextLogin) {
    constexpr int owl = 101;
    GameServer server;
    server.with([](practice::World& world) {
        // The owl is in the account before the client exists, so the client can learn of it only
        // by logging in.
        world.enter("practice", "practice")->characters.front().pets = {{.id = owl, .name = "Cú con"}};
    });
    const Playing client{server};
    EXPECT_TRUE(Item::getItemInventory(MainObject::CAT_PET, owl));
}

TEST_F(ShopsTest, WhoMayNotHaveItPaysNothing) {
    const practice::Ware& ring = ware(practice::RING);
    // Changes the character, tries to buy the ring and gives the gold that the server then has for
    // him. The ring must not have reached the bag.
    auto goldAfter = [&](std::function<void(practice::Character&)> change) {
        set(change);
        GlobalService::buy_item(equipmentShop, ring.id, 1);
        client.settle();
        EXPECT_FALSE(inBag(ring.piece.name));
        int64_t gold = 0;
        set([&](practice::Character& character) { gold = character.gold; });
        return gold;
    };
    // One coin too few: the purchase fails and the price less one stays in the purse.
    EXPECT_EQ(goldAfter([&](practice::Character& character) { character.gold = ring.price - 1; }), ring.price - 1);
    EXPECT_EQ(goldAfter([](practice::Character& character) {
                  character.gold = 5000;
                  // A bag no larger than what it holds has no free place. The refusal comes from
                  // the bag only as long as the ring costs no more than 5000.
                  character.bagSize = character.bag.size();
              }),
              5000);
}

TEST_F(ShopsTest, NobodyWearsWhatIsAboveHisLevel) {
    const practice::Ware& heavy = ware(practice::GLOVES, 25);
    set([](practice::Character& character) { character.gold = 100'000; });
    // Buying gloves above his level is allowed; only putting them on is refused.
    GlobalService::buy_item(equipmentShop, heavy.id, 1);
    ASSERT_TRUE(until([&] { return bool(inBag(heavy.piece.name)); }));
    GlobalService::Use_Item(inBag(heavy.piece.name), 2);
    client.settle();
    // The gloves must still be in the bag and slot 2 empty, so the refusal has neither moved nor
    // lost them.
    EXPECT_TRUE(inBag(heavy.piece.name));
    EXPECT_FALSE(Item::VecEquipPlayer().get("2"));
}

} // namespace
} // namespace duskhold::test
