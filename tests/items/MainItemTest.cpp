/*
 * Checks the words, numbers and order in which things are shown and kept. Where a test changes a
 * thing's fields, it calls setContent() again before reading mcontent or mPlusContent, because the
 * lines are built there. The option table, the template tables, the bag and the quick slots are
 * static, so a test fills what it needs before it looks. The fixture sets the options anew for its
 * tests and holds the Client on which things are drawn.
 */
#include "items/MainItem.h"
#include "app/GameCanvasMeasures.h"

#include "app/Client.h"
#include "items/InventorySnapshot.h"
#include "items/MainTabNew.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "texts/T.h"
#include "world/Player.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using testing::ElementsAre;

Ref<MainItem> thing(int category, int id, const std::string& name = "Thing") {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = category;
    item->Id = id;
    item->itemNameExcludeLv = name;
    item->setContent();
    return item;
}

std::vector<std::string> textOf(const std::vector<Atb_info>& lines) {
    std::vector<std::string> texts;
    for (const Atb_info& line : lines) texts.push_back(line.info);
    return texts;
}

std::vector<int> idsOf(const Item::Items& items) {
    std::vector<int> ids;
    for (const Ref<MainItem>& item : items) ids.push_back(item->Id);
    return ids;
}

class MainItemTest : public testing::Test {
protected:
    // An option's id is its place in this table, followed here by name, colour and kind of number:
    // Luck has id 1, colour 2 and kind 1. Kind 9 is listed as not to be painted, which takes
    // Hidden out.
    MainItemTest() {
        Item::infoItems() = {{"Damage", 0, 0}, {"Luck", 2, 1}, {"Gem", 0, 4}, {"Hidden", 0, 9}, {"Guard", 5, 0}};
        Item::ATB_Can_Not_Paint() = {9};
    }
    Client client;
};

TEST_F(MainItemTest, TellsItsOptionsInTheirOrderAndColours) {
    Ref<MainItem> item = thing(MainObject::CAT_ITEM, 1, "Axe");
    item->tier = 5;
    // Of these six, 99 is no place in the table, 3 is hidden and 2 becomes a gem with picture 25.
    // The others come out as 0, 1 and 4, and Guard has the value 0, so only its name is written.
    item->mInfo = {{4, 0}, {2, 25}, {0, 120}, {99, 1}, {3, 5}, {1, 1230}};
    item->LvItem = 20;
    item->setContent();
    EXPECT_EQ(item->itemName, "Axe +5");
    EXPECT_THAT(textOf(item->mcontent), ElementsAre("Damage: 120", "Luck: 12.3%", "Guard"));
    EXPECT_EQ(item->mcontent[2].id_color, 5);
    // option is a place in mInfo, not the id itself, and must lead back to Guard.
    EXPECT_EQ(item->mInfo.at(item->mcontent[2].option).id, 4);
    ASSERT_EQ(item->moreContenGem.size(), 1u);
    EXPECT_EQ(item->moreContenGem[0].idimage, 25);
    EXPECT_THAT(textOf(item->mPlusContent), ElementsAre(T().LVyeucau + "20"));
}

TEST_F(MainItemTest, CountsItsTimeDownWhileItIsShown) {
    Ref<MainItem> item = thing(MainObject::CAT_ITEM, 1);
    item->timeUse = 3;
    item->priceItem = 50;
    item->setContent();
    auto paintAfter = [&](int minutes) {
        // The clock moves on with the calls: 3 minutes less 2 leave 1, and 5 more stop at 0, where
        // the line for the time goes and timeUse does not turn negative.
        GameCanvas::timeNow() += minutes * 60'000;
        mGraphics g;
        item->paintItem(g, 0, 0, 20, 0, 0);
        return int(item->mPlusContent.size());
    };
    EXPECT_EQ(paintAfter(0), 2);
    EXPECT_EQ(paintAfter(2), 2);
    EXPECT_EQ(item->timeUse, 1);
    EXPECT_EQ(paintAfter(5), 1) << "the price stays";
    EXPECT_EQ(item->timeUse, 0);
}

TEST_F(MainItemTest, APetWithoutAPictureThrowsItsShadow) {
    struct Sheet : PlainScreen {
        void paint(mGraphics& g) override {
            PlainScreen::paint(g);
            if (pet) pet->paintShowPet(g, 100, 100, 0);
        }
        Ref<PetItem> pet;
    };
    Ref<Sheet> sheet = make<Sheet>();
    sheet->Show();
    const auto without = client.stage.picture();
    sheet->pet = make<PetItem>();
    EXPECT_FALSE(std::ranges::equal(client.stage.picture()->pixels(), without->pixels()));
}

TEST_F(MainItemTest, WaitsForItsTemplateAndAsksForItOnce) {
    Ref<MainItem> material = make<MainItem>();
    material->ItemCatagory = MainObject::CAT_MATERIAL;
    material->Id = 12;
    // A name in the table for equipment must not satisfy a material.
    MainTemplateItem::hashItemTem()[0].name = "a piece of equipment";
    EXPECT_TRUE(material->setNameNull());
    EXPECT_TRUE(MainTemplateItem::hashMaterialTem().contains(12));
    Ref<MainItem> ore = MainTemplateItem::hashMaterialTem()[12] = thing(MainObject::CAT_MATERIAL, 12, "Ore");
    ore->colorNameItem = MainTabNew::COLOR_VIOLET;
    EXPECT_FALSE(material->setNameNull());
    EXPECT_EQ(material->itemName, "Ore");
    EXPECT_EQ(material->colorNameItem, MainTabNew::COLOR_VIOLET);

    Ref<MainItem> sword = make<MainItem>();
    sword->ItemCatagory = MainObject::CAT_ITEM;
    sword->IdTem = 7;
    EXPECT_TRUE(sword->setNameNull());
    MainTemplateItem& kind = MainTemplateItem::hashItemTem()[7];
    kind.name = "Sword";
    // The place in mValueItem is the option's id: 0 for Damage gives no line, and 15 for Luck
    // reads 15%, while in mInfo it takes 1230 to read 12.3%.
    kind.mValueItem = {0, 15};
    EXPECT_FALSE(sword->setNameNull());
    EXPECT_THAT(textOf(sword->mcontent), ElementsAre("Luck: 15%"));
}

TEST_F(MainItemTest, TheQuickSlotTakesTheWeakestOrTheStrongestPotion) {
    for (int id : {7, 3, 9}) Item::VecInvetoryPlayer().addElement(thing(MainObject::CAT_POTION, id));
    HotKey& slot = Player::mhotkey()[0][4];
    for (auto [isStrongest, id] : {std::pair{false, 3}, {true, 9}}) {
        // A slot already taken is left alone, as the end of this test shows, so it is emptied
        // before each try.
        slot.type = HotKey::EMPTY;
        MainItem::setAddHotKey(Item::HP, isStrongest);
        EXPECT_EQ(slot.id, id);
    }
    slot.setHotKey(1, HotKey::SKILL, 0);
    MainItem::setAddHotKey(Item::HP, false);
    EXPECT_EQ(slot.type, HotKey::SKILL);
}

TEST_F(MainItemTest, AFreshListKeepsThingsInTheirPlaces) {
    constexpr int potion = MainObject::CAT_POTION, equipment = MainObject::CAT_ITEM;
    Item::Items bag{thing(potion, 1), thing(equipment, 5), thing(potion, 2), thing(potion, 4)};
    Ref<MainItem> newest = thing(potion, 1);
    // Potions 1 and 2 keep their places, 4 is gone, 9 comes at the end and equipment 5 is
    // untouched. Of the two with id 1 the later one wins.
    InventorySnapshot::Apply(bag, {thing(potion, 2), thing(potion, 9), thing(potion, 1), newest}, potion);
    EXPECT_THAT(idsOf(bag), ElementsAre(1, 5, 2, 9));
    EXPECT_EQ(bag.firstElement(), newest);
    InventorySnapshot::Apply(bag, {}, potion);
    EXPECT_THAT(idsOf(bag), ElementsAre(5));
}

TEST(ItemNumbers, AreWrittenAsPlayersReadThem) {
    // Kind 1 counts hundredths of a percent, kind 2 thousandths of a second with a comma, and
    // zeros at the end are dropped. For -5 the whole part is 0, and the sign has to be written
    // even so.
    struct {
        int kind, value;
        const char* text;
    } cases[] = {{1, 1234, "12.34%"}, {1, 1200, "12%"},   {1, 5, "0.05%"}, {2, 1500, "1,5s"}, {1, -150, "-1.5%"},
                 {1, -5, "-0.05%"},   {2, -300, "-0,3s"}, {3, 7, "7$"},    {0, 42, "42"}};
    for (auto [kind, value, text] : cases) EXPECT_EQ(Item::getPercent(kind, value), text);
    EXPECT_EQ(MainItem::getDotNumber(1'000'005), "1.000.005");
    EXPECT_EQ(MainItem::getDotNumber(999), "999");
}

} // namespace
} // namespace duskhold::test
