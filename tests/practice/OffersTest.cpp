/*
 * Checks what the practice server offers for a price and how it handles eggs and pets, with a
 * visitor who exchanges bare messages with it. A test sets up the character directly in the world
 * through visitor.with, sends a command, takes the replies with next, and then compares the
 * character's state. Questions arrive as DIALOG_SERVER and have to be answered before the server
 * acts on them. The fixture's level, gems and place are the starting point from which the expected
 * sums follow.
 */
#include "Folders.h"
#include "practice/Potions.h"
#include "practice/Visitor.h"
#include "practice/Wares.h"

#include <gmock/gmock.h>

using namespace duskhold;

namespace {

using Code = Cmd_Message;

// Each test begins with 7 gems on a stopped clock, so what is left can be stated exactly: 7 - 5 =
// 2 after a paid area, 7 - 2 = 5 after a revival.
class OffersTest : public testing::Test {
protected:
    OffersTest() {
        visitor.with([](practice::Player& player) {
            // Time that a test needs is given to it by world.advance.
            player.world.isClockStopped = true;
            player.character->level = 20;
            player.character->gems = 7;
            player.travel(practice::HIGHLAND, 14, 32);
        });
        // The journey above makes the server announce a map, which is taken here and followed by
        // arrive(); later tests that travel repeat this pair.
        visitor.next(Code::CHANGE_MAP);
        visitor.arrive();
    }

    // The question, once it is answered.
    std::string answer(bool isYes) {
        // The fields are read in the order in which they were written: short, byte, text. The
        // reply repeats id and kind, so that it belongs to this question, and adds one byte for
        // yes or no.
        const Bytes payload = visitor.next(Code::DIALOG_SERVER);
        myReader in(payload);
        const int id = in.readShort(), kind = in.readByte();
        const std::string question = in.readUTF();
        visitor.send(Code::DIALOG_SERVER, [&](myWriter& out) {
            out.writeShort(id);
            out.writeByte(kind);
            out.writeByte(isYes);
        });
        return question;
    }
    // The first byte is the area, counted from 0: a 1 here is what the question calls "khu 2".
    int areaAfterChange() {
        const Bytes payload = visitor.next(Code::CHANGE_AREA);
        visitor.arrive();
        return myReader(payload).readByte();
    }
    // The value leaves the callback through a captured local, since the character is reached
    // inside visitor.with.
    int gems() {
        int gems = 0;
        visitor.with([&](practice::Player& player) { gems = player.character->gems; });
        return gems;
    }

    // Has to stand before the visitor, who is built from it: members are constructed in this order
    // and destroyed in the reverse one.
    practice::Server server{{0}, test::resourceFolder() / "practice"};
    Visitor visitor{server, 0, "an"};
};

// A refusal must cost nothing and leave the offer open: after one no and one yes, 7 - 5 = 2 gems
// remain. The second visit is paid with the coin instead, so the gems stay at 2.
TEST_F(OffersTest, TheSecondAreaIsPaidForTwoHours) {
    visitor.send(Code::CHANGE_AREA, {1});
    EXPECT_EQ(answer(false), "Bạn có muốn vào khu 2 với 5 ngọc trong 2 giờ?");
    visitor.send(Code::CHANGE_AREA, {1});
    answer(true);
    EXPECT_EQ(areaAfterChange(), 1);
    EXPECT_EQ(gems(), 2);
    // Two hours in milliseconds. When they are over the server sends him back to area 0 without
    // being asked.
    visitor.with([](practice::Player& player) { player.world.advance(2 * 3'600'000); });
    EXPECT_EQ(areaAfterChange(), 0);

    visitor.with([](practice::Player& player) { player.character->bag.potions[practice::SILVER_COIN] = 1; });
    visitor.send(Code::CHANGE_AREA, {1});
    EXPECT_EQ(answer(true), "Sử dụng Đồng bạc Radar để vào khu 2 ?");
    EXPECT_EQ(areaAfterChange(), 1);
    EXPECT_EQ(gems(), 2);
}

TEST_F(OffersTest, ARevivalOnTheSpotCostsTwoGems) {
    visitor.with([](practice::Player& player) { player.character->hp = 0; });
    visitor.send(Code::GO_HOME, {1});
    EXPECT_EQ(answer(true), "Hồi sinh sẽ tốn 2 ngọc ?");
    visitor.next(Code::MAIN_CHAR_INFO);
    EXPECT_EQ(gems(), 5);
}

// The first line costs five gems, 7 - 5 = 2. The second finds too few and is refused without
// taking any, so both rounds expect 2.
TEST_F(OffersTest, ALineToTheWholeWorldIsPaid) {
    for (const char* answer : {"an: Xin chào", "Không đủ ngọc."}) {
        visitor.send(Code::CHAT_WORLD, [](myWriter& out) { out.writeUTF("Xin chào"); });
        const Bytes payload = visitor.next(Code::INFO_EASY_SERVER);
        EXPECT_EQ(myReader(payload).readUTF(), answer);
        EXPECT_EQ(gems(), 2);
    }
}

// Two of the three sockets hold a ruby and the one with -1 holds nothing. Afterwards all three
// sockets are still there but empty, two rubies lie among the materials, and 700 - 500 = 200 gold
// is left.
TEST_F(OffersTest, GemsComeOutOfTheirSocketsForGold) {
    static constexpr int ruby = 23, otherUse = 6;
    visitor.with([](practice::Player& player) {
        practice::Equipment jacket{.id = 3, .name = "áo", .options = {{60, ruby}, {61, ruby}, {62, -1}}};
        player.character->bag = {};
        player.character->bag.equipment = {jacket};
        player.character->gold = 700;
    });
    // The last two bytes are the high and the low byte of the id: 0 * 256 + 3 is the jacket.
    visitor.send(Code::MINI_GAME, {otherUse, practice::EQUIPMENT, 0, 3});
    EXPECT_EQ(answer(true), "Tháo ngọc khỏi áo với giá 500 vàng?");
    visitor.next(Code::CHAR_INVENTORY);
    visitor.with([](practice::Player& player) {
        practice::Goods& bag = player.character->bag;
        EXPECT_EQ(bag.materials, (std::map<int, int>{{ruby, 2}}));
        EXPECT_EQ(bag.find(3)->sockets(), 3);
        EXPECT_EQ(bag.find(3)->gems(), 0);
        EXPECT_EQ(player.character->gold, 200);
    });
}

// The same piece is offered twice. The first meal uses it up, so growth rises once, by 10 for a
// piece of colour 1; the second is refused.
TEST_F(OffersTest, APetGrowsWithWhatItEats) {
    int food = -1, before = 0;
    visitor.with([&](practice::Player& player) {
        player.character->pet = practice::Pet{.id = 1, .name = "Sói"};
        player.character->bag.equipment = {practice::Equipment{.id = 3, .name = "áo", .colour = 1}};
        before = player.character->pet->growth;
        food = 3;
    });
    for (int meal = 0; meal < 2; ++meal)
        visitor.send(Code::PET_EAT, [&](myWriter& out) {
            out.writeShort(1);
            out.writeShort(food);
            out.writeByte(practice::EQUIPMENT);
            out.writeByte(1);
        });
    const Bytes refusal = visitor.next(Code::INFO_EASY_SERVER); // nothing is eaten twice
    EXPECT_TRUE(myReader(refusal).readUTF().starts_with("Không thể cho ăn"));
    visitor.with([&](practice::Player& player) { EXPECT_EQ(player.character->pet->growth, before + 10); });
}

TEST_F(OffersTest, APetGetsStrongerByEatingAndGrownUpGainsLevels) {
    visitor.with([](practice::Player& player) {
        // A reference to the pet inside the character, so that what the meals do to it shows here.
        practice::Pet& pet = player.character->pet.emplace(practice::Pet{.id = 1, .name = "Sói"});
        player.character->level = 3;
        auto feed = [&](int meals) {
            for (int i = 0; i < meals; i++) {
                // Each meal uses up the piece, so a new one is laid in before every message.
                player.character->bag.equipment = {{.id = 3, .name = "áo"}};
                player.receive({Code::PET_EAT, {0, 1, 0, 3, practice::EQUIPMENT, 1}});
            }
        };
        int before = pet.strength();
        // The meals add up: level 1 after 180, level 2 after 200, level 3 after 240.
        for (const auto& [meals, level] : {std::pair{180, 1}, {20, 2}, {40, 3}}) {
            feed(meals);
            EXPECT_EQ(pet.level, level);
            // The exchange yields the strength of the stage before and stores the present one for
            // the next round.
            EXPECT_GT(pet.strength(), std::exchange(before, pet.strength())) << level;
        }
        // At level 3 the pet has caught up with its owner. The meal is refused, which shows in the
        // piece still lying in the bag.
        feed(1);
        EXPECT_EQ(player.character->bag.equipment.size(), 1u) << "it has his owner's level";
    });
}

TEST_F(OffersTest, AnEggHatchesAtThePetKeeperAndThePetCanComeBackThere) {
    static constexpr int otherUse = 6, take = 0, leave = 1;
    visitor.with([](practice::Player& player) { player.travel(practice::VILLAGE, 9, 18); });
    visitor.next(Code::CHANGE_MAP);
    visitor.arrive();
    visitor.with([](practice::Player& player) {
        player.character->keptPets.clear();
        practice::Equipment egg{
            .id = 3, .name = "Trứng", .wear = practice::EGG, .icon = practice::PET_KINDS[1].eggIcon};
        player.character->bag = {};
        player.character->bag.equipment = {egg};
    });
    // Hands over the piece with id 3, the egg, which must then be gone from the bag while no pet
    // is there yet.
    visitor.send(Code::UPDATE_PET_CONTAINER, {leave, 0, 3, practice::EQUIPMENT, 0, 1});
    visitor.next(Code::UPDATE_PET_CONTAINER);
    int pet = 0;
    visitor.with([&](practice::Player& player) {
        EXPECT_TRUE(player.character->bag.equipment.empty());
        // Pieces numbered 0 to 19 fill the low ids, so that the one byte sent in USE_ITEM further
        // down can mean a piece as well as the pet.
        for (int id = 0; id < 20; id++) player.character->bag.equipment.push_back({.id = id, .name = "áo"});
        EXPECT_TRUE(player.character->keptPets.empty());
        // Two minutes are enough for hatching. The egg leaves the list of eggs and a pet of kind 1
        // appears, the kind whose egg icon it had.
        player.world.advance(120'000);
        ASSERT_EQ(player.character->keptPets.size(), 1);
        EXPECT_EQ(player.character->keptPets[0].kind, 1);
        EXPECT_TRUE(player.character->eggs.empty());
        pet = player.character->keptPets[0].id;
    });
    visitor.next(Code::INFO_EASY_SERVER); // he is told
    // Messages carry the id as two bytes: 300, for example, would go as 1 and 44.
    const auto high = static_cast<uint8_t>(pet >> 8), low = static_cast<uint8_t>(pet);
    visitor.send(Code::UPDATE_PET_CONTAINER, {take, high, low, practice::PETS, 0, 1});
    visitor.send(Code::MINI_GAME, {otherUse, practice::PETS, high, low});
    EXPECT_EQ(answer(true), "Gửi Rồng con vào chuồng?");
    visitor.send(Code::MINI_GAME, {5}); // answered in its turn
    // This reply belongs to the request sent last, so the pet's return has been dealt with before
    // the character is looked at.
    visitor.next(Code::INFO_EASY_SERVER);
    visitor.with([](practice::Player& player) {
        EXPECT_TRUE(player.character->pets.empty());
        EXPECT_EQ(player.character->keptPets.size(), 1);
    });

    // It is called by the same byte as a piece of equipment.
    visitor.send(Code::UPDATE_PET_CONTAINER, {take, high, low, practice::PETS, 0, 1});
    visitor.send(Code::USE_ITEM, {low, practice::SLOT_PET});
    visitor.send(Code::MINI_GAME, {5});
    visitor.next(Code::INFO_EASY_SERVER);
    visitor.with([&](practice::Player& player) {
        ASSERT_TRUE(player.character->pet);
        EXPECT_EQ(player.character->pet->id, pet);
    });
}

// Two pets are present, and the id in the message, 100, names the kept one. It alone grows, by 5
// for a piece without colour.
TEST_F(OffersTest, APetInKeepingEatsItself) {
    visitor.with([](practice::Player& player) { player.travel(practice::VILLAGE, 9, 18); });
    visitor.next(Code::CHANGE_MAP);
    visitor.arrive();
    visitor.with([](practice::Player& player) {
        player.character->pet = practice::Pet{.id = 1, .name = "Sói"};
        player.character->keptPets = {practice::Pet{.id = 100, .name = "Cú"}};
        player.character->bag.equipment = {practice::Equipment{.id = 3, .name = "áo"}};
    });
    // The last byte is 0 for a pet in keeping; the tests that feed the pet at his side send 1.
    visitor.send(Code::PET_EAT, {0, 100, 0, 3, practice::EQUIPMENT, 0});
    visitor.next(Code::UPDATE_PET_CONTAINER);
    visitor.with([](practice::Player& player) {
        EXPECT_EQ(player.character->keptPets.at(0).growth, practice::Pet{}.growth + 5);
        EXPECT_EQ(player.character->pet->growth, practice::Pet{}.growth);
    });
}

} // namespace
