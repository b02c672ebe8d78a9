/*
 * Feeds hand-written bytes to the functions that read items out of server messages and compares
 * what they make of them. A message is spelled as hex, turned into bytes and read through a
 * myReader, and the item is flattened to one line of text, so that one comparison checks many
 * fields. Two templates, put into the shared tables by the fixture, give names and prices to items
 * of which a message tells little more than a number. The last two tests go through ReadMessenge
 * itself and look at the shared lists of items afterwards.
 */
#include "handlers/ItemRecords.h"

#include "app/Client.h"
#include "game/GameScreen.h"
#include "handlers/ReadMessenge.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "platform/myWriter.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// The fields by which items differ, joined to a text.
std::string tell(const Ref<MainItem>& item) {
    // A reader that refuses a record gives back an empty Ref, and this word stands for it in the
    // expected texts.
    if (!item) return "nothing";
    std::string text = item->itemName;
    // The order here is the order of the numbers in the expected texts. "Tea 4 5 0 4 5 0 0 3 40"
    // has category 4, number 5, type 0, class 4, picture 5, level 0, colour 0, a count of 3 and a
    // price of 40. Whoever changes it has to change those texts too.
    for (int64_t value : {int64_t(item->ItemCatagory), int64_t(item->Id), int64_t(item->type_Only_Item),
                          int64_t(item->classcharItem), int64_t(item->imageId), int64_t(item->LvItem),
                          int64_t(item->colorNameItem), int64_t(item->numPotion), item->priceItem})
        text += " " + std::to_string(value);
    // An option without a maxDam looks like [5:-1], one with a range like [2:10-20].
    for (const MainInfoItem& option : item->mInfo)
        text += " [" + std::to_string(option.id) + ":" + std::to_string(option.value) +
                (option.maxDam ? "-" + std::to_string(option.maxDam) : "") + "]";
    return text;
}

Bytes bytes(std::string_view hex) {
    Bytes result;
    // Spaces may stand between bytes to set the fields apart, but not between the two digits of
    // one byte: "0102 08" becomes 1, 2, 8.
    for (std::size_t i = 0; i + 1 < hex.size(); i += 2) {
        while (hex[i] == ' ') ++i;
        result.push_back(uint8_t(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16)));
    }
    return result;
}

// Fixes the kind of reader, which leaves a function of a myReader alone, as the table of forms
// wants it.
Ref<MainItem> readOwnStall(myReader& in) { return readStallItem(in, StallReader::Owner); }

class ItemRecordsTest : public testing::Test {
protected:
    // The client is a member and so exists before this body adds to the shared tables. The numbers
    // 8 and 9 must stay free, as the tests use them for a material and a potion without a
    // template.
    ItemRecordsTest() {
        MainTemplateItem potion;
        potion.ID = potion.IconId = 5;
        potion.name = "Tea";
        potion.PricePoition = 40;
        MainTemplateItem::hashPotionTem()[5] = potion;
        Ref<MainItem> ore = make<MainItem>();
        ore->ItemCatagory = MainObject::CAT_MATERIAL;
        ore->itemName = "Ore";
        ore->priceItem = 9;
        MainTemplateItem::hashMaterialTem()[6] = ore;
    }

    Client client;
};

// Each form byte by byte, read to its end and no further.
TEST_F(ItemRecordsTest, EveryFormIsReadAsItIsWritten) {
    // In "bag", 0003 417865 is a length and "Axe", 0102 is the number 258 and 0011 the picture 17.
    // C8 has to be read as 200 and not as -56. The options are sent as 200, 5 and have to come out
    // as 5, 200.
    struct {
        const char* name;
        std::function<Ref<MainItem>(myReader&)> read;
        std::string_view hex;
        // An unknown potion gives nothing, while an unknown material still gives an item, only
        // without a name. On a stall the price comes from the message, so Tea costs 200 there and
        // not 40; a price of -200 or a count of -4 gives nothing.
        const char* expected;
    } forms[] = {
        {"bag", [](myReader& in) { return readEquipment(in, 3); },
         "0003 417865 01 0102 08 0011 03 000A 02 01 01 02 C8 00000007 05 FFFFFFFF 0000003C 00 01 000005A0 0004 "
         "35303030 01",
         "Axe +3 3 258 8 1 17 10 2 0 0 [5:-1] [200:7]"},
        {"pet keeper", createItemFromMessage,
         "0003 417865 01 0102 08 0011 00 000A 02 01 01 01 C8 00000007 00000000 00",
         "Axe 3 258 8 1 17 10 2 0 0 [200:7]"},
        {"potion", [](myReader& in) { return readPotion(in, 4); }, "0005 0003 01 01", "Tea 4 5 0 4 5 0 0 3 40"},
        {"unknown potion", [](myReader& in) { return readPotion(in, 4); }, "0009 0003 01 01", "nothing"},
        {"quest item", readQuestItem, "0007 0003 436170 0002 00 00", "Cap 5 7 0 4 7 0 0 2 0"},
        {"material", readMaterial, "0006 0004 01 01", "Ore 7 6 0 4 0 0 0 4 9"},
        {"unknown material", readMaterial, "0008 0004 01 01", " 7 8 0 4 0 0 0 4 0"},
        {"pet", createPetItemFromMessage,
         "0003 4F776C 04 0009 0005 00FA 03 02 06 01 00000030 0010 0064 0001 0002 0003 0004 0032 01 02 0000000A "
         "00000014",
         "Owl 9 9 14 4 3 5 1 0 0 [2:10-20]"},
        {"worn pet", [](myReader& in) { return readWornPet(in, 5); },
         "0003 4F776C 04 0005 00FA 03 02 06 01 00000030 0010 0064 0001 0002 0003 0004 0032 00 00",
         "Owl 9 5 14 4 3 5 1 0 0"},
        {"worn", [](myReader& in) { return readWornItem(in).item; },
         "01 0004 436F6174 04 00 000C 07 02 0001 01 01 09 00000005 01", "Coat +2 3 1 0 4 12 1 1 0 0 [9:5]"},
        {"empty slot", [](myReader& in) { return readWornItem(in).item; }, "FF", "nothing"},
        {"stall", readOwnStall, "03 0102 0003 417865 01 08 0011 00 000A 02 00 01", "Axe 3 258 8 1 17 10 2 0 0"},
        {"potion on a stall", readOwnStall, "04 0005 0003 000000C8", "Tea 4 5 0 4 5 0 0 3 200"},
        {"price below nothing", readOwnStall, "04 0005 0003 FFFFFF38", "nothing"},
        {"less than nothing", readOwnStall, "07 0006 FFFC 01 01 00000000000000C8", "nothing"},
        {"nothing for a stall", readOwnStall, "05", "nothing"},
    };
    for (const auto& form : forms) {
        SCOPED_TRACE(form.name);
        Bytes payload = bytes(form.hex);
        myReader in(payload);
        EXPECT_EQ(tell(form.read(in)), form.expected);
        // This holds for refused records too: bytes left behind would let the next record of a
        // message begin in the wrong place.
        EXPECT_EQ(in.available(), 0);
    }
}

TEST_F(ItemRecordsTest, FashionHasAnEndAndOthersHaveNone) {
    for (bool isFashion : {true, false}) {
        // Both records are alike up to the flag. After 01 come 000005A0, which is 1440, and the
        // text "5000", which has to become a number. After 00 both fields have to be -1.
        Bytes payload = bytes(std::string("0003 417865 04 0001 00 0001 00 0001 00 01 01 00 00000000 00 ") +
                              (isFashion ? "01 000005A0 0004 35303030 00" : "00 00"));
        myReader in(payload);
        Ref<MainItem> item = readEquipment(in, 3);
        EXPECT_EQ(item->timeDefaultItemFashion, isFashion ? 1440 : -1);
        EXPECT_EQ(item->currentTimeItemFashion, isFashion ? 5000 : -1);
    }
}

TEST_F(ItemRecordsTest, AWholeCategoryOfPetsTakesTheOldOnesAway) {
    // Each message names the category of pets and brings none. That has to be taken as an empty
    // set of pets, not as no news.
    struct {
        Item::Items& things;
        void (ReadMessenge::*read)(myReader&);
        Bytes payload;
    } places[] = {{Item::VecChestPlayer(), &ReadMessenge::CharChest, {20, 0, MainObject::CAT_PET}},
                  {Item::VecPetContainer(), &ReadMessenge::UpdatePetContainer, {0, 0, MainObject::CAT_PET, 0, 0}}};
    for (auto& [things, read, payload] : places) {
        // One pet and one other item go in, and the other one has to stay, since the message
        // speaks of pets alone.
        for (int category : {MainObject::CAT_PET, MainObject::CAT_ITEM}) {
            things.addElement(make<MainItem>());
            things.lastElement()->ItemCatagory = category;
        }
        myReader in(payload);
        ((*make<ReadMessenge>()).*read)(in);
        ASSERT_EQ(things.size(), 1);
        EXPECT_EQ(things.firstElement()->ItemCatagory, MainObject::CAT_ITEM);
    }
}

TEST_F(ItemRecordsTest, ABagHasAnEndWhateverTheServerPutsIntoIt) {
    // The first 1000 messages add one material each and the other 500 have to throw. The numbers
    // need no templates, as an unknown material still makes an item.
    constexpr int addition = 1, things = 1500, most = 1000;
    GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "an", 0, 0);
    auto reader = make<ReadMessenge>();
    for (int id = 0; id < things; ++id) {
        myWriter out;
        out.write(Bytes{addition, MainObject::CAT_MATERIAL});
        out.write(Bytes(8 + 4)); // gold and gems
        out.writeByte(MainObject::CAT_MATERIAL);
        out.writeShort(id);
        out.write(Bytes{0, 1, 1, 1}); // one piece, that can be sold and traded
        myReader in(out.getData());
        if (id < most)
            reader->charInventory(in);
        else
            EXPECT_THROW(reader->charInventory(in), std::length_error);
    }
    // The limit has to be checked before an item is added, or the refused ones would be counted
    // here.
    EXPECT_EQ(Item::VecInvetoryPlayer().size(), most);
}

} // namespace
} // namespace duskhold::test
