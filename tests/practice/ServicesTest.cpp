/*
 * Puts one visitor, logged in as "an", before the villagers of a practice server and checks how
 * menus, shops and single requests are answered. Requests take one of two roads. Either they go
 * over the visitor's connection and the answer is read back by its command, or they are handed to
 * Player::receive inside a with block, where player.messages before and after tells how many
 * answers came. Each test gets a server and a visitor of its own, so nothing bought or worn in one
 * test reaches another.
 */
#include "practice/Services.h"
#include "Folders.h"
#include "items/PageKinds.h"
#include "practice/Clans.h"
#include "practice/Npcs.h"
#include "practice/Potions.h"
#include "practice/Visitor.h"
#include "practice/Workshop.h"

#include <gmock/gmock.h>

using namespace duskhold;
using namespace practice;

namespace {

class ServicesTest : public testing::Test {
protected:
    // As clients ask for an entry without the menu, from anywhere on the map.
    void choose(int npc, int entry) {
        // The npc goes as a short, then a zero byte, then the entry. AnEntryWithoutAnAnswerSaysSo
        // writes the same layout by hand.
        visitor.send(Cmd_Message::DYNAMIC_MENU, [&](myWriter& out) {
            out.writeShort(npc);
            out.writeByte(0);
            out.writeByte(entry);
        });
    }

    // Has to stand before visitor: members are built in this order, and the Visitor constructor
    // connects and logs in at once. At the end the visitor goes first, while the server is still
    // there.
    practice::Server server{{0}, test::resourceFolder() / "practice"};
    Visitor visitor{server, 0, "an"};
};

TEST_F(ServicesTest, TheSmithOpensWhatIsAskedForFromAfar) {
    // The first four entries share one title, one page for each class, so the title alone can't
    // tell them apart.
    const std::string pages[] = {"Vũ khí", "Vũ khí", "Vũ khí", "Vũ khí", "May áo quần", "Cường hóa"};
    constexpr int classes = 4;
    for (int entry = 0; entry < static_cast<int>(std::size(pages)); entry++) {
        choose(SMITH, entry);
        const Bytes page = visitor.next(Cmd_Message::NPC_INFO);
        myReader in(page);
        EXPECT_EQ(in.readUTF(), pages[entry]) << entry;
        if (entry >= classes) continue;
        in.readBytes(1 + 2 + 2); // the kind of page, how many pieces, and the first one
        in.readUTF();
        // The byte after the first piece's name is held against the entry: entry 2 must bring a
        // page that begins with a weapon of class 2.
        EXPECT_EQ(in.readByte(), entry) << "weapons of this class come first";
    }
}

TEST_F(ServicesTest, TheMageOpensNothingElseForWhatHeDoesNotOffer) {
    constexpr int otherLine = 9, otherPercentage = 10, upgrade = 0;
    // All three wishes are sent before anything is read. If 9 or 10 opened a page of its own, that
    // page would come first and its title would not match.
    for (const int entry : {otherLine, otherPercentage, upgrade}) choose(MAGE, entry);
    const Bytes page = visitor.next(Cmd_Message::NPC_INFO);
    EXPECT_EQ(myReader(page).readUTF(), "Cường hóa");
}

TEST_F(ServicesTest, EverybodyWhomClientsCallFromAfarServesInTheVillage) {
    server.with([](World& world) {
        // Both must hold for each id: the npc counts as near from the spot where Visitor placed
        // him, and there is a service for it.
        for (const int npc : {-36, -3, -5, -4, -7, -2, -8, -52, -44, -42, -34, -81, -32})
            EXPECT_TRUE(isNear(*world.playerOf("an"), npc) && allServices().contains(npc)) << npc;
    });
}

TEST_F(ServicesTest, AnEntryWithoutAnAnswerSaysSo) {
    constexpr int unknown = 99;
    for (const auto& [npc, service] : allServices()) {
        if (!service.choose) continue;
        server.with([&](World& world) {
            Player& player = *world.playerOf("an");
            // Leaves only the lambda, so the loop goes on with the next service.
            if (!isNear(player, npc)) return;
            const int before = player.messages;
            myWriter out;
            out.writeShort(npc);
            out.writeByte(0);
            out.writeByte(unknown);
            // Handed over directly instead of sent, so the count can be compared in the next line
            // without waiting for the network.
            player.receive({Cmd_Message::DYNAMIC_MENU, out.takeData()});
            EXPECT_GT(player.messages, before) << npc;
        });
    }
}

TEST_F(ServicesTest, EveryWishIsAnsweredOnce) {
    constexpr uint8_t ore = 0, sword = 0, layIn = 0, offer = 2, small = 0, keep = 0, unknown = 99;
    // The rows run in this order on one player, and the order matters: the second drink comes too
    // early only because the row before it has just drunk the same potion. Where answers is 0,
    // silence is expected.
    const struct {
        const char* name;
        int answers;
        Message request;
    } requests[] = {
        {"uses ore", 1, {Cmd_Message::USE_MATERIAL, {0, ore}}},
        {"uses a ticket", 1, {Cmd_Message::USE_POTION, {0, CUP_TICKET}}},
        {"lays a sword in for a medal", 1, {Cmd_Message::HOP_RAC, {layIn, 0, sword, EQUIPMENT}}},
        {"wears what he hasn't", 1, {Cmd_Message::USE_ITEM, {unknown, SLOT_HAT}}},
        {"learns nothing that there is", 1, {Cmd_Message::ADD_BASE_SKILL_POINT, {0, unknown, 0, 1}}},
        {"offers a thing when the trade is over", 1, {Cmd_Message::BUY_SELL, {offer, EQUIPMENT, 0, sword}}},
        {"says less than he should", 1, {Cmd_Message::BUY_ITEM, {}}},
        {"drinks", 1, {Cmd_Message::USE_POTION, {0, small}}},
        {"drinks too early", 0, {Cmd_Message::USE_POTION, {0, small}}},
        {"keeps a record", 0, {Cmd_Message::SAVE_RMS, {keep, 1, 0, 0}}},
        {"asks about somebody who has left", 0, {Cmd_Message::CHAR_INFO, {unknown, unknown}}},
    };
    visitor.with([&](Player& player) {
        // One sword with the id 0 is all the equipment he has, so the row that lays a sword in
        // names a piece that is there.
        player.character->bag.equipment = {outfit(0, SWORD, 0)};
        player.character->bag.equipment.front().id = sword;
        for (const auto& [name, answers, request] : requests) {
            // Read anew for each row, so that a row counts only its own answers.
            const int before = player.messages;
            player.receive(request);
            EXPECT_EQ(player.messages - before, answers) << name;
        }
    });
}

TEST_F(ServicesTest, WhoOnlyTalksCanBeReadAnywhere) {
    visitor.with([](Player& player) {
        const auto& npcs = player.person->place->map.npcs;
        const Map::Npc& fairy = *std::ranges::find(npcs, FAIRY, &Map::Npc::id);
        // The npc's column and row count map cells, so they are multiplied by tile to get the
        // position that moveTo takes.
        player.person->place->moveTo(*player.person, fairy.column * tile, fairy.row * tile);
    });
    visitor.send(Cmd_Message::NPC_INFO, {uint8_t(FAIRY)});
    const Bytes notice = visitor.next(Cmd_Message::INFO_EASY_SERVER);
    // Only the speaker's name is compared; what she says after it may change freely.
    EXPECT_TRUE(myReader(notice).readUTF().starts_with("Tiên nữ: "));
}

TEST_F(ServicesTest, NobodySellsWhatTheCustomerHas) {
    constexpr int horse = 62, hair = 4, emblem = 502;
    visitor.with([&](Player& player) {
        // Done once before the loop, so he already has a clan when the turn of the emblem comes.
        foundClan(player, "Bình Minh", "MINH");
        Character& character = *player.character;
        for (const auto& [shop, thing] : {std::pair{ShopKind::SHOP_POTION, horse},
                                          {ShopKind::SHOP_HAIR, hair},
                                          {ShopKind::SHOP_ICONCLAN_VIP, emblem}}) {
            auto buy = [&, shop = shop, thing = thing] {
                // Filled up again at each try, so a refusal can't come from an empty purse, and
                // less than 1000 of either means that he has paid.
                character.gold = character.gems = 1000;
                myWriter out;
                out.writeByte(static_cast<int>(shop));
                out.writeShort(thing);
                out.writeShort(1);
                player.receive({Cmd_Message::BUY_ITEM, out.takeData()});
                return character.gold < 1000 || character.gems < 1000;
            };
            EXPECT_TRUE(buy()) << thing;
            // The same request once more: now he has the thing, and neither gold nor gems may go
            // down.
            EXPECT_FALSE(buy()) << thing;
        }
    });
}

TEST_F(ServicesTest, TheSmithTellsNewcomersWhereTheirClothesAre) {
    // True when opening the workbench brings exactly two messages; any other number counts as not
    // being told.
    auto hearsOfIt = [&] {
        bool isTold = false;
        visitor.with([&](Player& player) {
            const int before = player.messages;
            openWorkbench(player, 0);
            isTold = player.messages == before + 2;
        });
        return isTold;
    };
    EXPECT_TRUE(hearsOfIt());
    // The only change between the two visits: the weapon he wears, which must be there, is now of
    // tier 1.
    visitor.with([](Player& player) { player.character->worn[SLOT_WEAPON]->tier = 1; });
    EXPECT_FALSE(hearsOfIt()) << "he knows";
}

} // namespace
