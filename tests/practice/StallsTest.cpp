/*
 * Lets a seller and a buyer deal through a stall on one practice server and checks who has what
 * afterwards. Requests go as MUA_BAN, whose first byte tells them apart: 0 opens a stall, 1 looks
 * at it and 2 buys from it. Answers come as MUA_BAN when a stall opens or closes, as NPC_INFO with
 * its goods, and as INFO_EASY_SERVER with a notice in words. The helpers write and read these
 * messages, while purse looks at the characters on the server.
 */
#include "Folders.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Visitor.h"

using namespace duskhold;

namespace {

using Code = Cmd_Message;

// Both ids are 0, so only the category tells the potion from the ore, and mixing up the two would
// show.
constexpr int potion = 0, ore = 0;

// One thing on a stall, in the order in which open writes it. The price is for the whole amount: 4
// ores for 300 cost 300, not 1200. The numbers are signed so that tests can also ask for less than
// nothing.
struct Offer {
    int id, price, amount, category;
};

class StallsTest : public testing::Test {
protected:
    StallsTest() {
        seller.with([](practice::Player& player) {
            // Emptied first, so that the seller has exactly 20 potions, 9 tickets and 5 ores, on
            // which the amounts in the tests rest.
            player.character->bag = {};
            player.character->bag.potions = {{potion, 20}, {practice::STALL_TICKET, 9}};
            player.character->bag.materials[ore] = 5;
        });
        buyer.with([](practice::Player& player) { player.character->gold = 1000; });
    }
    // Sends the offers as they are, without checking them, so that bad ones reach the server too.
    void open(const std::vector<Offer>& offers, const std::string& name = "Rẻ đẹp") {
        seller.send(Code::MUA_BAN, [&](myWriter& out) {
            out.writeByte(0);
            out.writeByte(int(offers.size()));
            for (const Offer& offer : offers) {
                out.writeShort(offer.id);
                out.writeInt(offer.price);
                out.writeShort(offer.amount);
                out.writeByte(offer.category);
            }
            out.writeUTF(name);
        });
    }
    // Names the thing and the owner of the stall, but neither price nor amount. Whether the buyer
    // knows the present offer is for the server to find out.
    void buy(int id, int category) {
        buyer.send(Code::MUA_BAN, [&](myWriter& out) {
            out.writeByte(2);
            out.writeShort(id);
            out.writeShort(seller.id);
            out.writeByte(category);
        });
    }
    // What the next news of a stall says.
    static int hear(Visitor& who) { return who.next(Code::MUA_BAN).at(0); }
    static std::string notice(Visitor& who) {
        const Bytes news = who.next(Code::INFO_EASY_SERVER);
        return myReader(news).readUTF();
    }
    // Gold first, then the ore, which is 0 if the bag has no entry for it.
    static std::pair<int64_t, int> purse(Visitor& who) {
        std::pair<int64_t, int> result;
        who.with([&](practice::Player& player) {
            const auto& materials = player.character->bag.materials;
            result = {player.character->gold, materials.contains(ore) ? materials.at(ore) : 0};
        });
        return result;
    }

    practice::Server server{{0}, test::resourceFolder() / "practice"};
    Visitor seller{server, 0, "an"}, buyer{server, 1, "binh"};
};

TEST_F(StallsTest, ThingsChangeHandsForTheirPriceUntilNothingIsLeft) {
    enum { OPENED = 1, CLOSED = 2 };
    // The constructor sets only the buyer's gold, so the seller's is compared with what he had at
    // the start.
    const int64_t gold = purse(seller).first;
    open({{ore, 300, 4, practice::MATERIALS}, {potion, 50, 20, practice::POTIONS}});
    EXPECT_EQ(hear(buyer), OPENED);
    buy(ore, practice::MATERIALS);
    EXPECT_EQ(notice(seller), "binh đã mua 4 Quặng sắt với giá 300 vàng.");
    buyer.next(Code::NPC_INFO); // the stall as it is now
    // 4 of his 5 ores are sold, so 1 is left; the buyer pays 300 of his 1000 and keeps 700.
    EXPECT_EQ(purse(seller), std::pair(gold + 300, 1));
    EXPECT_EQ(purse(buyer), std::pair(int64_t(700), 4));
    buy(ore, practice::MATERIALS);
    EXPECT_EQ(notice(buyer), "Món này không còn nữa.");
    buy(potion, practice::POTIONS);
    // The potions were the last thing on offer, so the stall closes by itself. They cost 50, and
    // 650 remain.
    EXPECT_EQ(hear(buyer), CLOSED);
    EXPECT_EQ(purse(buyer).first, 650);
}

TEST_F(StallsTest, RefusesWhatCantBeSoldLikeThat) {
    const Offer good{ore, 300, 4, practice::MATERIALS};
    // In turn: nothing at all, a price below zero, a price of zero, an amount below zero, 6 ores
    // where he has 5, an ore he hasn't, a piece he hasn't, an unknown category, and the same 4
    // ores twice, which would make 8 of 5.
    const std::vector<Offer> refused[] = {{},
                                          {{ore, -300, 4, practice::MATERIALS}},
                                          {{ore, 0, 4, practice::MATERIALS}},
                                          {{ore, 300, -4, practice::MATERIALS}},
                                          {{ore, 300, 6, practice::MATERIALS}},
                                          {{7, 300, 1, practice::MATERIALS}},
                                          {{0, 300, 1, practice::EQUIPMENT}},
                                          {{0, 300, 1, 99}},
                                          {good, good}};
    for (const auto& offers : refused) {
        open(offers);
        EXPECT_EQ(notice(seller), "Không có gì bán được.");
    }
    // The offer itself is good, so only the missing name can be the reason.
    open({good}, "");
    EXPECT_EQ(notice(seller), "Hãy đặt tên cho gian hàng.");
    seller.with([](practice::Player& player) {
        EXPECT_FALSE(player.person->stall);
        // All 9 tickets are still there: a refused stall costs none.
        EXPECT_EQ(player.character->bag.potions[practice::STALL_TICKET], 9);
    });
}

TEST_F(StallsTest, NobodyPaysAnotherPriceThanHeWasShown) {
    open({{ore, 300, 4, practice::MATERIALS}});
    EXPECT_EQ(hear(buyer), 1);
    // Looks at the stall; the owner's id follows as two bytes, the higher one first. From now on
    // the buyer has been shown the price of 300.
    buyer.send(Code::MUA_BAN, {1, uint8_t(seller.id >> 8), uint8_t(seller.id)});
    buyer.next(Code::NPC_INFO);
    // The seller opens again at 900 for one ore, and the buyer asks to buy without having looked
    // again.
    open({{ore, 900, 1, practice::MATERIALS}});
    EXPECT_EQ(hear(buyer), 1);
    buy(ore, practice::MATERIALS);
    EXPECT_EQ(notice(buyer), "Người bán đã đổi món này.");
    EXPECT_EQ(purse(buyer), std::pair(int64_t(1000), 0));
    buyer.next(Code::NPC_INFO); // as it is now
    // The refusal has sent him the stall with its new price, so the same request now goes through:
    // 1000 less 900 leaves 100, and he has one ore.
    buy(ore, practice::MATERIALS);
    buyer.next(Code::NPC_INFO);
    EXPECT_EQ(purse(buyer), std::pair(int64_t(100), 1));
}

TEST_F(StallsTest, SellsNothingThatIsGoneAndClosesWhenItsOwnerLeaves) {
    enum { OPENED = 1, CLOSED = 2 };
    open({{ore, 300, 4, practice::MATERIALS}, {potion, 50, 20, practice::POTIONS}});
    EXPECT_EQ(hear(buyer), OPENED);
    // The stall still offers 4 ores, but its owner has only 3 left.
    seller.with([](practice::Player& player) { player.character->bag.materials[ore] = 3; });
    buy(ore, practice::MATERIALS);
    buyer.next(Code::NPC_INFO);
    EXPECT_EQ(purse(buyer), std::pair(int64_t(1000), 0));
    seller.with([](practice::Player& player) {
        // The failed purchase has taken the ore off the stall. The potions are still on it, so it
        // is his leaving the map that closes it.
        EXPECT_EQ(player.person->stall->offers.size(), 1u);
        player.travel(practice::MEADOW, 10, 10);
    });
    EXPECT_EQ(hear(buyer), CLOSED);
    buy(potion, practice::POTIONS);
    // Other notices may come before this one, such as one about the ore; they are read and
    // dropped.
    while (notice(buyer) != "Gian hàng đã đóng.") {
    }
}

} // namespace
