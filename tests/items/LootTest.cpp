/*
 * Checks which things count as loot, which the program may feed to the pet or sell by itself, and
 * which must stay because the player bought, wore, ordered or offered them. LootTest plays against
 * a practice server, switches feeding or selling on and looks at what is left in the bag.
 * LootRecordTest works without a server: it hands made-up bags to Loot and asks what it still
 * recognises after a new login, a restart, use in another tab or damage to the stored record.
 */
#include "items/Loot.h"

#include "app/ByHand.h"
#include "automation/ModManager.h"
#include "items/MainItem.h"
#include "items/item_sell.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "platform/Rms.h"
#include "practice/Loot.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Wares.h"
#include "world/Item_Drop.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// Somebody whose pet eats every plain thing, or whose plain things are sold when the bag is full.
class LootTest : public testing::Test {
protected:
    static constexpr int white = 0, blue = 1, violet = 3;

    LootTest() {
        server.with([](practice::World& world) { world.isClockStopped = true; });
        carry(0, white);
    }
    // The settings don't belong to the fixture, so they are switched off here lest the next test
    // start with a hungry pet.
    ~LootTest() override { ModManager::settings().isAutoSell = ModManager::settings().isAutoFeedPet = false; }

    static practice::Equipment jacket(practice::Player& player, int colour) {
        // Jackets made here differ in nothing but their colour, so two of the same colour can't be
        // told apart by their looks.
        practice::Equipment piece = practice::outfit(player.character->clazz, practice::JACKET, 0);
        piece.colour = colour;
        return piece;
    }
    // He has so many jackets, and has worn a blue one all along.
    void carry(int jackets, int colour) {
        client.hear([=](practice::Player& player) {
            practice::Character& character = *player.character;
            character.pet = practice::Pet{.id = 1, .name = "Sói"};
            character.gold = 1'000'000;
            character.level = 50;
            practice::Equipment worn = jacket(player, blue);
            worn.id = practice::SLOT_JACKET;
            character.worn[practice::SLOT_JACKET] = worn;
            // The bag is emptied before the jackets are given, so their ids don't depend on what
            // an earlier round left behind.
            character.bag = {};
            for (int i = 0; i < jackets; ++i) practice::give(player, jacket(player, colour));
            practice::tellWorn(player);
            practice::tellSheet(player);
            practice::tellMoney(player);
            practice::tellBag(player);
        });
        // The client has to hear all this before a test looks at its bag.
        client.skip(1000);
    }
    // Id 0 is the first jacket given into the empty bag.
    static Ref<MainItem> jacketInBag(int id = 0) { return Item::getItemInventory(MainObject::CAT_ITEM, id); }
    static void pickUpAll() {
        // Marks everything in the bag as loot, as if he had just found it. Things brought by carry
        // alone are not marked.
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer()) Loot::add(item);
    }
    // Counts on the server, so a thing that vanished only from the client's view would still be
    // counted.
    int pieces() {
        int count = 0;
        client.hear([&](practice::Player& player) { count = int(player.character->bag.equipment.size()); });
        return count;
    }
    // He comes back at once.
    void breakLine() {
        GameScreen::isMapLang() = true;
        server.with([](practice::World& world) { world.players.at(0)->loseLine(); });
        client.skip(5000);
        client.skip(5000);
        client.enterMap();
    }
    void pass(int seconds) {
        // Time goes second by second, so the client gets a turn in each of them and not just one
        // at the end.
        for (; seconds > 0; --seconds) client.skip(1000);
    }

    GameServer server;
    Playing client{server, 480, 320};
};

TEST_F(LootTest, WhatHeHasBoughtStaysUntilHePutsItOn) {
    const auto ware = std::ranges::find_if(practice::wares(), [](const practice::Ware& one) {
        // Only white or blue will do, as the colours are 0 and 1.
        return one.seller == practice::TAILOR && one.piece.wear == practice::JACKET && one.piece.colour <= blue;
    });
    ASSERT_NE(ware, practice::wares().end());
    ModManager::startAutoFeedPet();
    GlobalService::buy_item(1, ware->id, 1);
    pass(5);
    // The bag was empty before, so the one piece is the jacket he bought, and the pet has left it
    // alone.
    EXPECT_EQ(pieces(), 1);
}

TEST_F(LootTest, WhatHeHasTakenOffStaysUntilHePutsItOn) {
    // Each way of losing a thing is tried with a violet and a blue find. The blue one looks just
    // like the jacket he takes off, so colour can't decide there what is his.
    for (auto [isFed, found] : {std::pair{true, violet}, {false, violet}, {true, blue}, {false, blue}}) {
        SCOPED_TRACE(std::to_string(isFed) + " " + std::to_string(found));
        carry(1, found);
        pickUpAll();
        // With as many places as things the bag is full, and that is when plain things are sold.
        Player::maxInven() = Item::VecInvetoryPlayer().size();
        ModManager::settings().isAutoSell = !isFed;
        if (isFed) ModManager::startAutoFeedPet();
        byHand([] { EXPECT_TRUE(GlobalService::Use_Item(jacketInBag(), practice::SLOT_JACKET)); });
        pass(20);
        // Putting on the find brings the worn jacket into the bag, so there is one piece before
        // and after. It must be the blue one he had been wearing.
        ASSERT_EQ(Item::VecInvetoryPlayer().size(), 1);
        EXPECT_EQ(Item::VecInvetoryPlayer().firstElement()->colorNameItem, blue);
        // Otherwise the pet would already be feeding while the next round sets up its bag.
        ModManager::settings().isAutoFeedPet = false;
    }
}

// The server tells of the bag before it tells who has picked the thing up, or afterwards. The line may stall
// between.
TEST_F(LootTest, LootGoes) {
    constexpr int drop = 900;
    for (auto [isBagFirst, stall] : {std::pair{true, 0}, {false, 0}, {true, 5}, {false, 5}}) {
        SCOPED_TRACE(std::to_string(isBagFirst) + " " + std::to_string(stall));
        ModManager::startAutoFeedPet();
        practice::Equipment found;
        client.hear([&](practice::Player& player) { found = jacket(player, white); });
        // The thing lies only in the client's world. The server plays its part below by sending
        // the two messages itself.
        Ref<Item_Drop> lying = make<Item_Drop>(drop, MainObject::CAT_ITEM, found.name, 0, 0, found.icon, white);
        GameScreen::addPlayer(lying);
        // The two rounds send both messages in either order: with isBagFirst the bag and then the
        // finder, otherwise the finder and then the bag.
        for (bool isBag : {isBagFirst, !isBagFirst}) {
            client.hear([&](practice::Player& player) {
                if (isBag) return void(practice::give(player, found));
                player.send(Cmd_Message::GET_ITEM_MAP, [&](myWriter& out) {
                    out.writeByte(MainObject::CAT_ITEM);
                    out.writeShort(drop);
                    out.writeShort(player.person->id);
                });
            });
            // With a stall of 5 the client has to remember the first half of the news for five
            // seconds until the other half comes.
            pass(stall);
        }
        pass(5);
        EXPECT_EQ(pieces(), 0);
        // What comes next is his own, though it looks the same.
        client.hear([=](practice::Player& player) { practice::give(player, jacket(player, white)); });
        pass(5);
        EXPECT_EQ(pieces(), 1);
        carry(0, white);
        pass(10); // else it could be the next find
    }
}

// The server tells nothing of what he has got, and the line breaks.
TEST_F(LootTest, LootGoesThoughTheLineBreaks) {
    client.hear([](practice::Player& player) {
        const practice::Person& him = *player.person;
        // Far enough ahead that the thing doesn't vanish from the ground during the test.
        const int64_t never = player.world.now() + 1'000'000;
        practice::lay(*him.place, {0, practice::EQUIPMENT, 0, 1, jacket(player, white), him.x, him.y, never}, him);
    });
    client.skip(500);
    // The server chooses the number of the thing, so it is looked up among the objects the client
    // has heard of.
    int drop = -1;
    for (const auto& object : GameScreen::Vecplayers())
        if (object->typeObject == MainObject::CAT_ITEM) drop = object->ID;
    ASSERT_NE(drop, -1);
    // From here on the server still acts but doesn't answer, so the client can't know whether he
    // got the thing.
    client.hear([](practice::Player& player) { player.misbehaviour.isSilent = true; });
    GlobalService::Get_Item_Map(drop, MainObject::CAT_ITEM);
    client.stage.step(4);
    // He owns it on the server now. The client learns that only from the bag it is told after the
    // line has broken.
    ASSERT_EQ(pieces(), 1);
    breakLine();
    ModManager::startAutoFeedPet();
    pass(5);
    EXPECT_EQ(pieces(), 0);
}

// He has changed his mind, or was refused. It may have cost him something.
TEST_F(LootTest, WhatHeHasNamedInAnOrderStays) {
    constexpr int put = 1, offer = 2, layIn = 0;
    const struct {
        const char* name;
        std::function<void(const Ref<MainItem>&)> order;
    } cases[] = {
        {"into a full chest", [](const auto& item) { GlobalService::Update_Char_Chest(put, item, 1); }},
        {"trade", [](const auto& item) { GlobalService::Buy_Sell(offer, "", item->ItemCatagory, item->Id, 0); }},
        {"workshop", [](const auto& item) { GlobalService::Rebuild_Item(layIn, item); }},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        carry(2, white);
        // A chest without any place refuses the thing, so the order fails and the jacket stays in
        // the bag.
        client.hear([](practice::Player& player) { player.character->chestSize = 0; });
        pickUpAll();
        const Ref<MainItem> named = jacketInBag(1);
        ASSERT_TRUE(named);
        byHand([&] { one.order(named); });
        // The orders have time to be answered or refused before the pet may eat.
        pass(5);
        ModManager::startAutoFeedPet();
        pass(10);
        // Both jackets were loot. The one that no order named is eaten, which proves that the
        // feeding works, and the named one is left.
        EXPECT_EQ(pieces(), 1);
        EXPECT_TRUE(named->isStill(jacketInBag(1)));
        ModManager::settings().isAutoFeedPet = false;
    }
}

// The line is cut over night, and the stall is gone.
TEST_F(LootTest, GoodsOfAStallOutliveIt) {
    constexpr int goods = 3;
    carry(goods, white);
    pickUpAll();
    // He gets the ticket that belongs to opening a stall.
    client.hear(
        [](practice::Player& player) { practice::give(player, practice::POTIONS, practice::STALL_TICKET, 1); });
    mVector<item_sell> offers;
    for (int id = 0; id < goods; ++id) {
        offers.addElement({id, 100'000, 1, MainObject::CAT_ITEM});
        // The goods are entered in the client's own list of the stall as well as in the order.
        Item::VecItemSell().addElement(jacketInBag(id));
    }
    byHand([&] { GlobalService::do_Buy_Sell_Item(0, offers, "Hàng tốt", 0, 0, 0); });
    client.skip(1000);
    ASSERT_TRUE(GameScreen::player()->isSelling());
    // Feeding starts while the stall is still open, so the goods are in danger from the very
    // moment it goes.
    ModManager::startAutoFeedPet();
    breakLine();
    ASSERT_FALSE(GameScreen::player()->isSelling());
    pass(10);
    // All three were marked as loot at the start. Having been offered for sale has made them his
    // own.
    EXPECT_EQ(pieces(), goods);
}

// --- from one login to the next ---

class LootRecordTest : public testing::Test {
protected:
    ~LootRecordTest() override {
        // Tab 1 is used by one test only, but both are emptied so that nothing remembered in a tab
        // reaches the next test.
        for (int tab : {0, 1}) TabState::empty(tab);
    }

    static Ref<MainItem> piece(int id, const std::string& name, int level = 1) {
        Ref<MainItem> item = make<MainItem>();
        item->ItemCatagory = MainObject::CAT_ITEM;
        item->Id = id;
        item->itemName = name;
        item->LvItem = level;
        // The level changes the values, too, so pieces of one name but different levels are
        // different things.
        item->mInfo = {{7, 100 * level}};
        return item;
    }
    static void see(const Item::Items& bag) {
        Item::VecInvetoryPlayer() = bag;
        // Passing true says that this is the bag as the server told it. OutlivesALoginWithoutABag
        // passes false, as no bag has come there yet.
        Loot::followBag(true);
    }
    // He has two jackets that look alike, one of them his own, and has found a hat, too.
    static void hunt() {
        Loot::load("Minh");
        // He begins with an empty bag, so the three things after it are all new to the record.
        // Only 1 and 2 are then marked, and 0 stays his own.
        see({});
        see({piece(0, "áo"), piece(1, "áo"), piece(2, "mũ")});
        for (int id : {1, 2}) Loot::add(Item::getItemInventory(MainObject::CAT_ITEM, id));
    }
    static void comeBack() {
        // Nothing is saved here by hand: what was found must outlive a new login without that.
        Item::forgetPossessions();
        Loot::load("Minh");
    }
    static void restart() {
        Loot::save();
        // Everything remembered in the tab goes, so what load brings back can only come from
        // storage.
        TabState::empty(0);
        Loot::load("Minh");
    }
    static void playAnother() {
        Item::forgetPossessions();
        Loot::load("Lan");
        see({piece(1, "áo"), piece(2, "mũ")});
        // The other character has things of the same ids and names, yet none of them is loot, for
        // each name has its own record.
        EXPECT_EQ(loot(), "");
        comeBack();
    }
    static std::string loot() {
        // Lists the loot in the order of the bag, name and id with a blank behind each: after hunt
        // it is "áo1 mũ2 ".
        std::string names;
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer())
            if (Loot::contains(*item)) names += item->itemName + std::to_string(item->Id) + " ";
        return names;
    }

    Stage stage;
    TabScope tab{0};
};

TEST_F(LootRecordTest, IsRecognisedHoweverHeComesBack) {
    // Things are recognised by their looks and order, not by id alone. In the second bag hat 2 has
    // another level, so hat 3 is the find. In the third the jackets are 5, 6 and 7: the second of
    // them was loot before and is so again, and the third is new. With one jacket left nobody can
    // say which it is, so it counts as his own.
    const struct {
        Item::Items bag;
        const char* loot;
    } cases[] = {
        {{piece(0, "áo"), piece(1, "áo"), piece(2, "mũ")}, "áo1 mũ2 "},
        {{piece(0, "áo"), piece(1, "áo"), piece(2, "mũ", 2), piece(3, "mũ")}, "áo1 mũ3 "},
        {{piece(4, "mũ"), piece(5, "áo"), piece(6, "áo"), piece(7, "áo")}, "mũ4 áo6 "}, // numbered anew
        {{piece(4, "mũ"), piece(5, "áo")}, "mũ4 "}, // one of those that look alike has gone
        {{piece(4, "mũ"), piece(5, "giày")}, ""},   // he has been shopping elsewhere
        {{}, ""},
    };
    for (auto way : {comeBack, restart, playAnother})
        for (const auto& one : cases) {
            // Every bag needs a hunt of its own, because seeing a changed bag also changes what is
            // remembered.
            hunt();
            way();
            see(one.bag);
            EXPECT_EQ(loot(), one.loot);
            TabState::empty(0);
        }
}

// The first bag is lost on its way. What he finds then is loot, too, and so is the rest once he hears of it.
TEST_F(LootRecordTest, OutlivesALoginWithoutABag) {
    hunt();
    comeBack();
    const Ref<MainItem> found = piece(3, "giày");
    Item::VecInvetoryPlayer() = {found};
    // Unlike see, this doesn't claim that the server has told the bag. The shoes are new, but the
    // missing jackets and hat must not be taken for gone.
    Loot::followBag(false);
    // The object has no name or picture to compare, yet the only new thing is taken for the find.
    Loot::pickUp(make<MainObject>(), true);
    EXPECT_EQ(loot(), "giày3 ");
    see({piece(0, "áo"), piece(1, "áo"), piece(2, "mũ"), piece(3, "giày")});
    // The whole bag brings back the two old finds and keeps the new one. Jacket 0 stays his own
    // throughout.
    EXPECT_EQ(loot(), "áo1 mũ2 giày3 ");
}

// He has made the hat his own in one tab, or in a program that was killed at once, and goes on in another.
TEST_F(LootRecordTest, KnowsWhatHasBecomeHisElsewhere) {
    const Item::Items bag = {piece(0, "áo"), piece(1, "áo"), piece(2, "mũ")};
    hunt();
    {
        // While this scope lasts, all calls work on tab 1. After the block tab 0 is the current
        // one again, with its older knowledge.
        const TabScope next(1);
        Loot::load("Minh");
        see(bag);
        // Tab 0 hasn't saved anything by hand, so its finds must have been stored already for this
        // tab to know them.
        EXPECT_EQ(loot(), "áo1 mũ2 ");
        Loot::keep(MainObject::CAT_ITEM, 2);
        Loot::update();
    }
    // Tab 0 still believes that the hat is loot, and now it sees an empty bag. Neither may
    // overwrite what tab 1 has stored since.
    see({}); // late news
    Loot::loseLine();
    TabState::empty(1);
    comeBack();
    see(bag);
    // The hat was kept in the other tab and so is no loot any more, while the jacket still is.
    EXPECT_EQ(loot(), "áo1 ");
}

// Of what lies on the ground the server tells the picture, the colour, with or without a frame, and the name.
TEST_F(LootRecordTest, TakesNothingElseForAFind) {
    auto drop = [](const char* name, int image, int color) {
        Ref<MainObject> lying = make<MainObject>(0, MainObject::CAT_ITEM, name, 0, 0);
        lying->imageId = image;
        lying->colorName = color;
        return lying;
    };
    // The ring in the bag has picture 5 and colour 3. A drop of colour 23 must match it, too, but
    // another picture, another colour or another name must not.
    const struct {
        Ref<MainObject> drop;
        bool isIt;
    } cases[] = {{drop("nhẫn", 5, 3), true},
                 {drop("nhẫn", 5, 23), true},
                 {drop("nhẫn", 5, 0), false},
                 {drop("nhẫn", 6, 3), false},
                 {drop("mũ", 5, 3), false}};
    for (const auto& one : cases)
        for (bool isBagFirst : {true, false}) {
            SCOPED_TRACE(one.drop->name + std::to_string(one.drop->imageId) + std::to_string(one.drop->colorName));
            Loot::load("Minh");
            see({});
            // The name in the bag carries a tier that the name on the ground lacks, so the two
            // can't be compared as equal texts.
            Ref<MainItem> ring = piece(0, "nhẫn +1");
            ring->imageId = 5;
            ring->colorNameItem = 3;
            // The news may come in either order, so a pick-up has to wait for its thing, and a new
            // thing for its pick-up.
            if (!isBagFirst) Loot::pickUp(one.drop, true);
            see({ring});
            if (isBagFirst) Loot::pickUp(one.drop, true);
            EXPECT_EQ(Loot::contains(*ring), one.isIt);
            TabState::empty(0);
        }
}

// The line breaks, and the next bag shows a new thing.
TEST_F(LootRecordTest, HasGotWhatHeAskedForLast) {
    constexpr int minutes = 60;
    // The request is forgotten some time between 3 and 10 minutes, that is between 180 and 600
    // seconds. Word that another one has taken the thing ends it at once.
    const struct {
        const char* name;
        bool isTakenByAnother;
        int secondsToLoss;
        const char* loot;
    } cases[] = {{"at once", false, 0, "mũ0 "},
                 {"after a long silence", false, 3 * minutes, "mũ0 "},
                 {"long ago", false, 10 * minutes, ""},
                 {"another was quicker", true, 0, ""}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.name);
        Loot::load("Minh");
        see({});
        const Ref<MainObject> drop = make<MainObject>(0, MainObject::CAT_ITEM, "mũ", 0, 0);
        // He has asked for the thing, but no answer comes. All that speaks for him later is the
        // new hat in the bag.
        Loot::ask(drop);
        if (one.isTakenByAnother) Loot::pickUp(drop, false);
        // The clock is moved on before the line is lost, so the age of the request at that moment
        // is what counts.
        host::HeldClock::advance(one.secondsToLoss);
        Loot::loseLine();
        comeBack();
        see({piece(0, "mũ")});
        EXPECT_EQ(loot(), one.loot);
        TabState::empty(0);
    }
}

TEST_F(LootRecordTest, NothingIsLootWithoutAWholeRecord) {
    hunt();
    // Puts the record into storage, where the loop can take it, damage it and write it back.
    Loot::save();
    const std::string name = "vkr_loot_Minh";
    const Bytes whole = Rms::loadRMS(name).value();
    // Runs one past the last byte on purpose: at that length neither the cut nor the flip changes
    // anything, and the record must be read in full.
    for (std::size_t at = 0; at <= whole.size(); ++at) {
        Bytes damaged(whole.begin(), whole.begin() + at);
        for (bool isCut : {true, false}) {
            if (!isCut) damaged = whole;
            // Flips the lowest bit of a single byte, so a change anywhere in the record has to be
            // noticed.
            if (!isCut && at < whole.size()) damaged[at] ^= 1;
            Rms::saveRMS(name, damaged);
            // The tab forgets what it knew, so that load has to rely on the stored bytes.
            TabState::empty(0);
            Loot::load("Minh");
            see({piece(0, "áo"), piece(1, "áo"), piece(2, "mũ")});
            // A damaged record isn't used in part: with any byte missing or changed nothing is
            // loot, so he rather keeps too much than loses something of his own.
            EXPECT_EQ(loot(), at == whole.size() ? "áo1 mũ2 " : "") << at;
        }
    }
}

} // namespace
} // namespace duskhold::test
