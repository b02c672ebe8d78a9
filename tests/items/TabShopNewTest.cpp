/*
 * Checks the pages of goods, such as shop, bag, chest and pet food, by what they ask the player
 * and by the bytes they send. A test fills the client's static lists of things, opens one page
 * inside a shop screen, presses buttons by caption and then reads the requests that have arrived.
 * Selling takes two presses, one on the page for the question and one in the dialog for the
 * answer. Where the bag has to change in between, a test does it by hand or gives a message to its
 * reader.
 */
#include "items/TabShopNew.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"

#include "app/BoxDialog.h"
#include "app/OpenDialog.h"
#include "app/ServedClient.h"
#include "game/GameScreen.h"
#include "handlers/ReadMessenge.h"
#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "items/PetItem.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "net/Cmd_Message.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

Ref<MainItem> thing(int category, int id, const std::string& name) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = category;
    item->Id = id;
    item->itemName = item->itemNameExcludeLv = name;
    item->canSell = 1;
    return item;
}

Ref<MainItem> sword(int id, int attack) {
    Ref<MainItem> item = thing(MainObject::CAT_ITEM, id, "Sword " + std::to_string(id));
    item->type_Only_Item = MainTemplateItem::TYPE_VUKHI1;
    // Pairs of an index into Item::infoItems() and a value: the given attack, and 100 for
    // Critical.
    item->mInfo = {{0, attack}, {1, 100}};
    item->setContent();
    return item;
}

class TabShopNewTest : public testing::Test, Cmd_Message {
protected:
    TabShopNewTest() {
        GameScreen::player() = make<Player>(1, 0, "me", 0, 0);
        // The table that the indices in sword() point to. The two rows differ in their last
        // number, and values of the second are told with a percent sign.
        Item::infoItems() = {{"Attack", 0, 0}, {"Critical", 0, 1}};
    }

    // Shows a page and selects its first thing.
    void open(Item::Items goods, TypeTab kind, TypeShop use) {
        page = make<TabShopNew>(std::move(goods), kind, "Page", ShopKind(7), use);
        GameCanvas::shopNpc() = make<TabScreenNew>(TabScreenNew::Tabs{page});
        GameCanvas::shopNpc()->Show(client.screen);
        choose(0);
    }
    void choose(int cell) {
        int w = MainTabNew::wOneItem();
        client.click(MainTabNew::xBegin() + cell * w + w / 2, MainTabNew::yBegin() + w / 2);
    }
    // Presses a button of the open dialog or menu, or else of the page.
    void press(const std::string& caption) {
        // Each later source replaces the earlier one, so a dialog hides the menu and the menu
        // hides the page, as for the player's finger.
        GameCanvas::Commands buttons = page->vecListCmd;
        if (GameCanvas::menu2()->isShowMenu) buttons = GameCanvas::menu2()->menuItems;
        if (Ref<BoxDialog> dialog = openDialog()) buttons = dialog->buttons();
        for (const Ref<iCommand>& button : buttons)
            if (button->caption == caption) return button->perform();
        ADD_FAILURE() << "no button " << caption;
    }
    void buyMany(const std::string& amount) {
        press(T().muaNhieu);
        // One tick before typing and one after, for the editor to come up and for its text to be
        // taken over.
        client.tick();
        client.stage.host.editor->type(amount);
        client.tick();
        press(T().buy);
    }
    bool isAsked(const std::string& text) {
        // The dialog has wrapped its text, so the lines are joined with spaces before the search.
        // Without a dialog the answer is no.
        std::string all;
        if (Ref<MainDialog> dialog = GameCanvas::currentDialog())
            for (const std::string& line : dialog->strinfo) all += line + " ";
        return all.find(text) != std::string::npos;
    }

    // The requests with this command, once there are some; pictures are asked for in between.
    std::vector<Bytes> sent(int command) {
        std::vector<Bytes> payloads;
        // Waits for one more message in each round and stops with the first match. A test that
        // expects two requests therefore waits with client.received() beforehand.
        for (std::size_t count = 1; payloads.empty() && count < 10; ++count)
            for (const Message& request : client.received(count))
                if (request.command == command) payloads.push_back(request.payload);
        return payloads;
    }

    ServedClient client;
    Ref<TabShopNew> page;
    // The base Cmd_Message is private, so the test bodies, which are derived classes, can't name
    // its members; these constants hand them on.
    static constexpr int buyRequest = BUY_ITEM, deleteRequest = DEL_ITEM, chestRequest = UPDATE_CHAR_CHEST,
                         mealRequest = PET_EAT, petRequest = UPDATE_PET_CONTAINER;
};

TEST_F(TabShopNewTest, BuysNoMoreThanARequestCanName) {
    Ref<MainItem> potion = thing(MainObject::CAT_POTION, 3, "Potion");
    potion->priceItem = 10;
    open({potion}, MainTabNew::SHOP, TabShopNew::NORMAL);
    // 65537 would become 1 in two bytes, and 40000 is more than the 32767 of a signed short; 0
    // buys nothing.
    for (const char* amount : {"65537", "0", "40000"}) {
        buyMany(amount);
        EXPECT_TRUE(isAsked(T().nhapsai.substr(0, 8))) << amount;
        GameCanvas::end_All_Dialogs();
    }
    buyMany("300");
    // The shop kind 7 from open(), the id 3 in two bytes and the amount: 1 * 256 + 44 = 300.
    EXPECT_EQ(sent(buyRequest), (std::vector<Bytes>{{7, 0, 3, 1, 44}}));
}

// A practised hand clicks three times a second.
TEST_F(TabShopNewTest, SellsAsFastAsThePlayerClicks) {
    constexpr int things = 6, pause = 14; // ticks
    Item::VecInvetoryPlayer().removeAllElements();
    for (int id = 1; id <= things; ++id) Item::VecInvetoryPlayer().addElement(sword(id, 10));
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    client.stage.hurry();
    // Clicks at the place of the button and doesn't perform it directly, so a click that the page
    // lets fall would show in the count.
    auto click = [&] {
        const GameCanvas::Commands buttons = openDialog() ? openDialog()->buttons() : page->vecListCmd;
        for (const Ref<iCommand>& button : buttons)
            if (button->caption == T().sell) return client.click(button->xCmd, button->yCmd);
        ADD_FAILURE() << "no button to sell";
    };
    for (int i = 0; i < things; ++i) {
        // Cell i is chosen for thing i, so sold things have to keep their cells until the server
        // answers.
        choose(i);
        for (int clicks = 0; clicks < 2; ++clicks) {
            client.tick(pause);
            click();
        }
        client.tick(pause);
    }
    auto sold = [&] {
        return std::ranges::count(client.received(things), deleteRequest,
                                  [](auto& one) { return int(one.command); });
    };
    for (int i = 0; i < 100 && sold() < things; ++i) client.tick();
    EXPECT_EQ(sold(), things);
}

TEST_F(TabShopNewTest, SellsTheThingThatWasAskedAboutWhenTheBagHasChanged) {
    Item::VecInvetoryPlayer() = {sword(5, 10), sword(6, 20)};
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    press(T().sell);
    EXPECT_TRUE(isAsked("Sword 5"));
    // The same sword comes back as another object in another cell. The answer still has to mean
    // Sword 5, and not Sword 6, which has moved into its place.
    Item::VecInvetoryPlayer().removeElementAt(0);
    Item::VecInvetoryPlayer().addElement(sword(5, 10));
    client.tick();
    press(T().sell);

    choose(0);
    press(T().sell);
    EXPECT_TRUE(isAsked("Sword 6"));
    Item::VecInvetoryPlayer().setElementAt(sword(6, 900), 0); // sold by automatic play, and found a better one
    // The id is the same but the attack is 900 and not 20, so this answer sells nothing.
    press(T().sell);
    choose(1);
    press(T().sell); // still waits for the answer
    EXPECT_FALSE(GameCanvas::currentDialog());
    choose(0);
    press(T().sell);
    press(T().sell);
    client.received(3); // a picture, too
    EXPECT_EQ(sent(deleteRequest), (std::vector<Bytes>{{3, 0, 5, 1}, {3, 0, 6, 1}}));
}

TEST_F(TabShopNewTest, AsksAgainWhenThePileHasGrown) {
    Ref<MainItem> ruby = thing(MainObject::CAT_MATERIAL, 23, "Ruby");
    ruby->numPotion = 2;
    Item::VecInvetoryPlayer() = {ruby};
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    press(T().sell);
    EXPECT_TRUE(isAsked("2 Ruby"));
    ruby->numPotion = 30; // picked up meanwhile
    press(T().sell);
    EXPECT_TRUE(isAsked("30 Ruby"));
    press(T().sell);
    // The request ends with 1 although the pile is 30, so it doesn't tell the amount; a grown pile
    // therefore has to be asked about anew.
    EXPECT_EQ(sent(deleteRequest), (std::vector<Bytes>{{7, 0, 23, 1}}));
}

TEST_F(TabShopNewTest, SellsAllPlainThingsButNoUpgradedOnes) {
    Ref<MainItem> upgraded = sword(7, 30);
    upgraded->tier = 2;
    Item::VecInvetoryPlayer() = {sword(5, 10), upgraded, sword(6, 10)};
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    press(T().sellmore);
    press(T().banhettrang);
    // The question counts the two plain swords and leaves out the one of tier 2.
    EXPECT_TRUE(isAsked("2"));
    press(T().sell);
    client.received(3); // a picture, too
    EXPECT_EQ(sent(deleteRequest), (std::vector<Bytes>{{3, 0, 5, 1}, {3, 0, 6, 1}}));
}

TEST_F(TabShopNewTest, PaysByLevelAndQuality) {
    TabShopNew::priceSellItem() = 100;
    TabShopNew::hesoLv() = 10;
    TabShopNew::hesoColor() = 50;
    TabShopNew::maxPriceItem() = 900;
    TabShopNew::priceSellPotion() = 4;
    struct {
        int color, level, price;
    } cases[] = {{0, 50, 1}, {1, 50, 3}, {2, 25, 600}, {3, 60, 900}};
    // Colours 0 and 1 pay 1 and 3 at level 50, far under the base of 100. Colour 2 pays 600 at
    // level 25, and colour 3 comes to the maximum of 900.
    for (auto [color, level, price] : cases) {
        Ref<MainItem> item = sword(1, 1);
        item->colorNameItem = color;
        item->LvItem = level;
        EXPECT_EQ(TabShopNew::priceOf(*item), price) << color;
    }
    Ref<MainItem> trophy = thing(MainObject::CAT_QUEST_ITEM, 1, "Tooth");
    trophy->numPotion = 12;
    EXPECT_EQ(TabShopNew::priceOf(*trophy), 12);
    EXPECT_EQ(TabShopNew::priceOf(*thing(MainObject::CAT_POTION, 1, "Potion")), 4);
}

TEST_F(TabShopNewTest, ComparesWithWhatIsWorn) {
    Item::VecInvetoryPlayer() = {sword(5, 10)};
    Item::VecEquipPlayer().put("0", sword(0, 25));
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    client.tick(10);
    ASSERT_EQ(page->mSubContent.size(), 2u);
    // 10 in the bag against 25 worn gives -15 in red. Both have 100 of the second value, and no
    // difference counts as good and is green.
    EXPECT_EQ(page->mSubContent[0].info, "-15");
    EXPECT_EQ(page->mSubContent[0].id_color, MainTabNew::COLOR_RED);
    EXPECT_EQ(page->mSubContent[1].info, "+0%");
    EXPECT_EQ(page->mSubContent[1].id_color, MainTabNew::COLOR_GREEN);
}

TEST_F(TabShopNewTest, GoesOnTellingOfAThingWhileTheBagChanges) {
    Item::VecInvetoryPlayer() = {thing(MainObject::CAT_POTION, 3, "Potion"), sword(5, 10)};
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    choose(1);
    client.tick(10);
    ASSERT_TRUE(MainTabNew::isTimeToPaintInfo());
    myWriter out;
    for (int value : {2, 4}) out.writeByte(value); // away with the potion
    out.writeLong(0);
    out.writeInt(0);
    out.writeByte(4);
    out.writeShort(3);
    myReader in(out.getData());
    // With the potion gone the sword moves from cell 1 to cell 0. The page has to keep telling of
    // the sword and to sell it, though the chosen cell was 1.
    ReadMessenge().charInventory(in);
    client.tick();
    EXPECT_TRUE(MainTabNew::isTimeToPaintInfo());
    EXPECT_EQ(page->name, "Sword 5");
    press(T().sell);
    EXPECT_TRUE(isAsked("Sword 5"));
}

// As a server may offer that knows more kinds of shops.
TEST_F(TabShopNewTest, WhatThisClientDoesNotKnowIsAnEmptyShop) {
    myWriter out;
    out.writeUTF("");
    out.writeByte(99);
    // The message ends after this number, so a reader that goes on to read goods would run past
    // its end.
    out.writeShort(5);
    myReader in(out.getData());
    ReadMessenge().npcInfo(in);
    const Ref<MainTabNew> shop = GameCanvas::shopNpc()->getCurrentTab();
    EXPECT_TRUE(shop->typeTab == TypeTab::SHOP);
    EXPECT_EQ(shop->nameTab, "Name Tab");
}

TEST_F(TabShopNewTest, StoresTheWholePileWhenMoreIsTyped) {
    Ref<MainItem> potion = thing(MainObject::CAT_POTION, 3, "Potion");
    potion->numPotion = 5;
    Item::VecInvetoryPlayer() = {potion};
    open({}, MainTabNew::INVENTORY, TabShopNew::INVEN_AND_CHEST);
    press(T().catvao);
    client.tick();
    client.stage.host.editor->type("99");
    client.tick();
    press(T().catvao);
    // The 0 and 5 at the end are the amount: 99 was typed, but the pile has 5.
    EXPECT_EQ(sent(chestRequest), (std::vector<Bytes>{{1, 0, 3, 4, 0, 5}}));
}

// A pet has its meal at once, and nothing brings it back.
TEST_F(TabShopNewTest, AsksBeforeAPetEatsWhatMayBeMissed) {
    Ref<MainItem> precious = sword(5, 10);
    // The gem is what makes this sword precious; the plain Sword 6 is eaten below without a
    // question.
    precious->moreContenGem = {{23, 0}};
    Item::VecInvetoryPlayer() = {precious, sword(6, 20)};
    open({}, MainTabNew::INVENTORY, TabShopNew::INVEN_FOOD_PET);
    page->petCur = make<PetItem>();
    press(T().choan);
    EXPECT_TRUE(isAsked("Sword 5"));
    GameCanvas::end_Dialog();
    choose(1);
    press(T().choan);
    EXPECT_FALSE(GameCanvas::currentDialog());
    choose(0);
    press(T().choan);
    press(T().choan);
    client.received(3); // a picture, too
    const std::vector<Bytes> meals = sent(mealRequest);
    ASSERT_EQ(meals.size(), 2);
    // Byte 3 tells the sword by its id. Sword 6 came first, as the question about Sword 5 was
    // closed without an answer.
    EXPECT_EQ(meals[0][3], 6);
    EXPECT_EQ(meals[1][3], 5);
}

TEST_F(TabShopNewTest, LaysInNoMoreGemsThanThereAre) {
    Ref<MainItem> ruby = thing(MainObject::CAT_MATERIAL, 23, "Ruby");
    ruby->typeMaterial = Item::TYPE_NGOC_KHAM;
    ruby->numPotion = 2;
    Item::VecInvetoryPlayer() = {ruby};
    open({}, MainTabNew::INVENTORY, TabShopNew::SHOP_KHAM_NGOC);
    for (int laidIn : {1, 2, 2}) {
        press(T().bovao);
        EXPECT_EQ(TabRebuildItem::vecGem().size(), laidIn);
        GameCanvas::end_Dialog();
        choose(0);
    }
}

// One hair that nobody can wear among the goods.
TEST_F(TabShopNewTest, ShowsTheOtherGoodsBesideOneWithoutAPicture) {
    Item::Items goods;
    for (int picture : {-1, 300, 3}) {
        goods.addElement(thing(MainObject::CAT_ITEM_TOC, picture, "Hair"));
        goods.lastElement()->imageId = picture;
    }
    open(goods, MainTabNew::SHOP, TabShopNew::TOC);
    client.tick(10); // an error fails the test
    press(T().use);
    EXPECT_TRUE(isAsked(T().dungitem));
}

TEST_F(TabShopNewTest, TellsAPriceOnlyWhereSomebodyPaysIt) {
    Ref<MainItem> potion = thing(MainObject::CAT_POTION, 3, "Potion");
    potion->priceItem = 10;
    potion->setContent();
    // Both bags hold the potion because these pages show the client's lists, and not the goods
    // given to open().
    Item::VecInvetoryPlayer() = Item::VecClanInvetory() = {potion};
    for (auto [kind, hasPrice] : {std::pair{MainTabNew::SHOP, true},
                                  {MainTabNew::CLAN_INVENTORY, false},
                                  {MainTabNew::INVENTORY, false}}) {
        open({potion}, kind, TabShopNew::NORMAL);
        client.tick(10);
        EXPECT_EQ(page->name, "Potion");
        EXPECT_EQ(!page->mPlusContent.empty(), hasPrice) << static_cast<int>(kind);
    }
}

TEST_F(TabShopNewTest, FeedingBeginsWithHowThePetIs) {
    Ref<PetItem> pet = make<PetItem>();
    pet->ItemCatagory = MainObject::CAT_PET;
    pet->Id = 5;
    pet->itemName = "Owl";
    pet->setInfoPet();
    Item::VecPetContainer() = {pet};
    Item::VecInvetoryPlayer() = {sword(6, 20)};
    open({}, MainTabNew::PET_KEEPER, TabShopNew::INVEN_AND_PET_KEEPER);
    press(T().choan);
    EXPECT_EQ(sent(petRequest), (std::vector<Bytes>{{2, 0, 5}}));
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::foodPet());
}

TEST_F(TabShopNewTest, ShowsAllTheRoomThatTheServerGives) {
    Item::VecInvetoryPlayer() = {sword(1, 1), sword(2, 2)};
    // A page has 42 cells, so 60 places give a second page although the two things fit on the
    // first.
    Player::maxInven() = 60;
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    press(T().tabhanhtrang);
    client.tick(10);
    client.stage.shoot("bag-free-page");
    EXPECT_EQ(page->name, "") << "a free page";
    press(T().tabhanhtrang);
    client.tick(10);
    EXPECT_EQ(page->name, "Sword 1");
    // Forward again to the free page; Left from its first cell skips the free cells and lands on
    // the last thing.
    press(T().tabhanhtrang);
    client.press(host::Key::Left);
    client.tick(10);
    EXPECT_EQ(page->name, "Sword 2") << "the last thing before it";
}

TEST_F(TabShopNewTest, LeftGoesBackThroughThePages) {
    for (int i = 0; i < 60; ++i) Item::VecInvetoryPlayer().addElement(sword(i, i));
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    press(T().tabhanhtrang);
    const int columns = MainTabNew::wblack() / MainTabNew::wOneItem();
    // As many steps right as there are columns lead to the second row. The way back then crosses
    // the end of a row and, from 42 to 41, the end of the page.
    for (int i = 0; i < columns; ++i) client.press(host::Key::Right);
    for (int left = 42 + columns - 1; left >= 41; --left) {
        client.press(host::Key::Left);
        client.tick(10);
        EXPECT_EQ(page->name, "Sword " + std::to_string(left));
    }
}

TEST_F(TabShopNewTest, ReachesEveryPageWithAThingOnIt) {
    for (int i = 0; i < 100; ++i) Item::VecInvetoryPlayer().addElement(sword(i, i));
    open({}, MainTabNew::INVENTORY, TabShopNew::NORMAL);
    // 100 things fill pages that begin with 0, 42 and 84; a third turn leads back to the first.
    for (const char* name : {"Sword 42", "Sword 84", "Sword 0"}) {
        press(T().tabhanhtrang);
        client.tick(10);
        EXPECT_EQ(page->name, name);
    }
}

} // namespace
} // namespace duskhold::test
