/*
 * Lets a client play against a practice server that can answer late, lose messages or stay silent,
 * and compares the orders that reach it with what is left in the bag. Each round starts with
 * prepare(), which waits until the client knows the new state; then answerAfter() sets the delay,
 * orders go out through GlobalService, and client.skip() lets time pass. Functions given to
 * client.hear() work on the server's own player, so they see its bag and not the client's. Things
 * are ordered by number, and a number may soon belong to something precious.
 */
#include "items/Orders.h"

#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "items/Buy_Sell_Screen.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/MainTemplateItem.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "net/Session_ME.h"
#include "platform/mSystem.h"
#include "practice/Npcs.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Wares.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

using Code = Cmd_Message;
using S = GlobalService;

// Somebody in the village, who has a few plain things and finds precious ones. The server carries out what it is
// told, and gives a number that has become free to the next thing.
class OrdersTest : public testing::Test {
protected:
    // As a delay, never is 0: answerAfter() then makes the server silent instead of quick.
    static constexpr int plain = 0, violet = 3, never = 0;

    OrdersTest() {
        server.with([](practice::World& world) {
            // The server's time moves only when it is told to, so its delays keep step with the
            // client's clock.
            world.isClockStopped = true;
            world.fortune = true;
        });
    }

    // Everything begins anew, with so many plain pieces of a kind.
    void prepare(int wear, int pieces = 1) {
        // No two rounds have the same sum: the first is 1,001,000 and the next 1,002,000. So the
        // client's coin tells whether it has heard of this round, and gold - 1 marks the end of
        // the one before.
        const int64_t gold = 1000 * ++prepared; // the last that he hears
        hearTheRest(gold - 1);
        client.hear([=](practice::Player& player) {
            player.misbehaviour = {};
            practice::Character& character = *player.character;
            character.gold = gold;
            character.gems = character.skillPoints = character.basePoints = 1000;
            character.skills = {};
            character.level = 50;
            character.pet = practice::Pet{.id = 1, .name = "Sói"};
            // A precious hat is worn from the start. Putting on the plain one sends it back to the
            // bag, where the tests count it.
            character.worn[practice::SLOT_HAT] = piece(practice::HAT, violet);
            character.bag = {};
            character.bag.potions = {{practice::GIFT_BOX, 5}, {practice::CUP_TICKET, 5}};
            // The pieces are numbered by their places from 0, so number 0 is the one that the
            // tests order away.
            character.bag.equipment.assign(pieces, piece(wear, plain));
            for (int i = 0; i < pieces; ++i) character.bag.equipment[i].id = i;
            character.chest = {};
            practice::tellWorn(player);
            practice::tellSheet(player);
            practice::tellBag(player);
            // Counts of requests begin here, without what earlier rounds have sent.
            player.world.received.clear();
        });
        // The money alone isn't enough: the bag must be settled too, and the tickets show that the
        // list of potions has come.
        auto hasHeard = [=] {
            return GameScreen::player()->coin == gold && !Orders::isBagUnsettled() &&
                   Item::countInventory(MainObject::CAT_POTION, practice::CUP_TICKET);
        };
        for (int i = 0; i < 50 && !hasHeard(); ++i) client.skip(5000);
        // A failed assertion leaves only prepare(), not the test that called it.
        ASSERT_TRUE(hasHeard());
    }
    // Whatever the server is late with, and then so much gold.
    void hearTheRest(int64_t gold) {
        client.hear([=](practice::Player& player) {
            // Delay and silence are lifted first, or the money told here would be held back as
            // well.
            player.misbehaviour = {};
            player.character->gold = gold;
            practice::tellMoney(player);
        });
        for (int i = 0; i < 50 && GameScreen::player()->coin != gold; ++i) client.skip(5000);
    }
    static practice::Equipment piece(int wear, int colour) {
        // Takes a copy of the first ware of this kind, so the wares stay as they are. There must
        // be one, as the result is used without a look.
        practice::Equipment made = std::ranges::find(practice::wares(), wear, [](const practice::Ware& one) {
                                       return one.piece.wear;
                                   })->piece;
        made.clazz = practice::Equipment::ANY_CLASS;
        made.colour = colour;
        made.name = colour == violet ? "Precious" : "Plain";
        return made;
    }
    // He has picked up something precious.
    void find() {
        client.hear([](practice::Player& player) { practice::give(player, piece(practice::HAT, violet)); });
    }
    int preciousInBag() {
        int count = 0;
        // The function has run when hear() returns, which is why it may count in a local variable.
        client.hear([&](practice::Player& player) {
            for (const practice::Equipment& one : player.character->bag.equipment) count += one.colour == violet;
        });
        return count;
    }
    // The server says everything so much later; or it carries out what it is told, and is silent.
    void answerAfter(int milliseconds) {
        client.hear([=](practice::Player& player) {
            player.misbehaviour.answersAfter = milliseconds;
            player.misbehaviour.isSilent = milliseconds == never;
        });
    }
    // So much time passes on both sides, frame by frame, and then until a moment.
    void pass(int64_t until) {
        while (mSystem::currentTimeMillis() < until) step();
    }
    void step() {
        // The frame decides how much time passes, and the server is moved on by just as much, so
        // that neither side runs ahead.
        const int64_t before = mSystem::currentTimeMillis();
        client.stage.step();
        server.with([=](practice::World& world) { world.advance(int(mSystem::currentTimeMillis() - before)); });
    }

    int prepared = 1000;
    GameServer server;
    // Declared after the server, which it is built from and which must outlive it.
    Playing client{server, 480, 320};
};

constexpr int delays[] = {100, 1000, 5000, 60'000, 0};

// Whoever presses again while he waits, or when something else has taken the place, orders nothing.
TEST_F(OrdersTest, AThingIsOrderedAwayOnceAndNoOtherInItsPlace) {
    const struct {
        const char* name;
        int command, wear;
        std::function<void(const Ref<MainItem>&)> give;
    } orders[] = {
        {"wear", Code::USE_ITEM, practice::HAT, [](auto& thing) { S::Use_Item(thing, MainTemplateItem::I_NON); }},
        {"throw away", Code::DEL_ITEM, practice::HAT, [](auto& thing) { S::delete_Item(thing, 0); }},
        {"sell", Code::DEL_ITEM, practice::HAT, [](auto& thing) { S::delete_Item(thing, 1); }},
        {"feed", Code::PET_EAT, practice::HAT,
         [](auto& thing) { S::Pet_Eat(MainTemplateItem::I_PET, thing, MsgDialog::EQUIP); }},
        {"store", Code::UPDATE_CHAR_CHEST, practice::HAT, [](auto& thing) { S::Update_Char_Chest(1, thing, 1); }},
        {"hatch", Code::UPDATE_PET_CONTAINER, practice::EGG,
         [](auto& thing) { S::Update_Pet_Container(1, thing); }},
    };
    for (const auto& [name, command, wear, give] : orders)
        for (int delay : delays) {
            prepare(wear);
            // Kept like something seen on the screen: it still names number 0 when the server has
            // given that number away.
            const Ref<MainItem> seen = Item::getItemInventory(MainObject::CAT_ITEM, 0);
            ASSERT_TRUE(seen);
            answerAfter(delay);
            for (int i = 0; i < 2; ++i) give(seen);
            // An open order also keeps the same thing from being offered in trade.
            EXPECT_FALSE(S::Buy_Sell(Buy_Sell_Screen::TYPE_BUY_GOIITEM, "", MainObject::CAT_ITEM, 0, 0)) << name;
            // The order has to arrive first, so that its number is free when the precious piece is
            // given.
            client.skip(20);
            find();
            // The eight presses run to 1.6 times the delay: with 5000 they come every second until
            // 8 seconds, so some fall after the answer. Silence is tried for 96 seconds.
            const int waits = delay == never ? 60'000 : delay;
            for (int i = 0; i < 8; ++i) { // also when the answer has come
                client.skip(waits / 5);
                give(seen);
            }
            // Wearing gives back the hat worn before, besides the one found.
            const int precious = std::string(name) == "wear" ? 2 : 1;
            EXPECT_EQ(client.requests(command), 1) << name << " " << delay;
            EXPECT_EQ(preciousInBag(), precious) << name << " " << delay;
        }
}

// Whoever presses in haste pays once, and may pay again as soon as the server has answered.
TEST_F(OrdersTest, NothingIsPaidTwiceWhileTheAnswerIsLate) {
    const struct {
        const char* name;
        int command;
        std::function<void()> pay;
    } payments[] = {
        {"buy", Code::BUY_ITEM, [] { S::buy_item(0, 0, 1); }},
        {"train a skill", Code::ADD_BASE_SKILL_POINT, [] { S::Add_Base_Skill_Point(2, 0); }},
        {"train the body", Code::ADD_BASE_SKILL_POINT, [] { S::Add_Base_Skill_Point(0, 1, 5); }},
        {"play with the cups", Code::MINI_GAME, [] { S::request_LotteryItems(1, 1); }},
        {"speak to the world", Code::CHAT_WORLD, [] { S::Chat_World("Ai mua kiếm?"); }},
        {"hurry the ship", Code::USE_SHIP, [] { S::useShip(2); }},
    };
    for (const auto& [name, command, pay] : payments)
        for (int delay : delays) {
            prepare(practice::HAT);
            // Keeps him at sea for about 17 minutes, so that there is a ship to hurry during the
            // whole round.
            client.hear([](practice::Player& player) { player.landsAt = player.world.now() + 1'000'000; });
            answerAfter(delay);
            const int waits = delay == never ? 100'000 : delay;
            for (int i = 0; i < 5; ++i) {
                for (int press = 0; press < 2; ++press) pay();
                // Five steps of a sixth stay short of the answer: 830 of 1000 milliseconds. With a
                // delay of 100 all ten presses come at the same moment.
                if (waits > 100) client.skip(waits / 6);
            }
            client.skip(20);
            EXPECT_EQ(client.requests(command), 1) << name << " " << delay;
            // A silent server leaves the order open, so there is no second payment to look for.
            if (delay == never) continue;
            client.skip(waits);
            client.skip(400);
            pay();
            client.skip(20);
            EXPECT_EQ(client.requests(command), 2) << name << " " << delay;
        }
}

// What the server said before it heard of an order is no answer to it, however much it looks like one.
TEST_F(OrdersTest, OtherNewsIsNoAnswer) {
    constexpr int rewards = 0, sails = 0, seconds = 20;
    const struct {
        const char* name;
        int command;
        std::function<void()> pay;
        std::function<void(practice::Player&)> sayTheLike;
    } payments[] = {
        {"train the body", Code::ADD_BASE_SKILL_POINT, [] { S::Add_Base_Skill_Point(0, 1, 5); },
         practice::tellSheet},
        {"train a skill", Code::ADD_BASE_SKILL_POINT, [] { S::Add_Base_Skill_Point(2, 0); }, practice::tellSheet},
        {"play with the cups", Code::MINI_GAME, [] { S::request_LotteryItems(1, 1); },
         [](practice::Player& player) {
             player.send(Code::MINI_GAME, [](myWriter& out) {
                 out.writeByte(rewards);
                 out.writeByte(0);
             });
         }},
        {"hurry the ship", Code::USE_SHIP, [] { S::useShip(2); },
         [](practice::Player& player) {
             player.landsAt = player.world.now() + 1'000'000;
             player.send(Code::USE_SHIP, [](myWriter& out) {
                 out.writeByte(sails);
                 out.writeShort(seconds);
             });
         }},
    };
    for (const auto& [name, command, pay, sayTheLike] : payments) {
        prepare(practice::HAT);
        // Both messages take 5 seconds. The one that only looks like an answer leaves at 0 and is
        // heard at 5; the order is given at 3 and answered at about 8. The second press, at 5.5
        // seconds, lies between the two.
        answerAfter(5000);
        client.hear(sayTheLike);
        client.skip(3000);
        pay();
        client.skip(2500); // he has heard that, but no answer yet
        pay();
        client.skip(20);
        EXPECT_EQ(client.requests(command), 1) << name;
        client.skip(5000);
        client.skip(5000);
        pay();
        client.skip(20);
        EXPECT_EQ(client.requests(command), 2) << name;
    }
}

// What is said to everybody, or to himself about anything, may come while an order is open.
TEST_F(OrdersTest, OnlyANoticeToHimAloneMayBeARefusal) {
    prepare(practice::HAT);
    auto buy = [] { return S::buy_item(0, 0, 1); };
    auto wear = [] { return S::Use_Item(Item::getItemInventory(MainObject::CAT_ITEM, 0), practice::SLOT_HAT); };
    auto hear = [&](practice::Notice kind) {
        client.hear([=](practice::Player& player) {
            // The silence ends for the notice and isn't restored afterwards.
            player.misbehaviour.isSilent = false;
            practice::notify(player, kind, "?");
        });
        client.skip(20);
    };
    answerAfter(never);
    EXPECT_TRUE(buy());
    EXPECT_TRUE(wear());
    // The server must have the orders before it speaks, or its notice would not count for them.
    client.skip(20);
    hear(practice::Notice::ForEverybody);
    client.skip(30'000);
    EXPECT_FALSE(buy());
    EXPECT_FALSE(wear());
    // A refusal ends the purchase at once, while the order about the bag stays closed for some 15
    // seconds more: not yet free after 14, free after 16. Pressing in between doesn't start the
    // time anew.
    hear(practice::Notice::ForPlayer);
    EXPECT_TRUE(buy());
    EXPECT_FALSE(wear()); // the news of the bag may still come
    client.skip(14'000);
    EXPECT_FALSE(wear());
    client.skip(2000);
    EXPECT_TRUE(wear());
    // Without any word the limit is about 120 seconds, between 119 and 121.
    client.skip(119'000); // nothing at all is said to this one
    EXPECT_FALSE(wear());
    client.skip(2000);
    EXPECT_TRUE(wear());
}

// The server says something else than the own one would, or less. What costs little waits for it no longer than
// 20 seconds.
TEST_F(OrdersTest, EachOrderHasItsOwnAnswerAndAnEnd) {
    // This never is the limit in seconds of an order without an answer. It hides the fixture's
    // own, which is 0, so OrdersTest::never is written out below.
    constexpr int offers = 2, own = 0, other = 1, eventShop = 100, never = 120, soon = 20; // seconds
    constexpr int hat = 0, store = MainClan::INVENTORY_CLAN, refused = MainClan::ERROR_CREATE_NAME;
    auto thing = [] { return Item::getItemInventory(MainObject::CAT_ITEM, hat); };
    auto offer = [] { return S::Buy_Sell(offers, "", MainObject::CAT_POTION, practice::CUP_TICKET, 0); };
    // Only side tells his own offer from that of the other: his own ends the order, the other's
    // does not.
    auto offered = [](uint8_t side) {
        return Bytes{offers, side, MainObject::CAT_POTION, 0, practice::CUP_TICKET, 0, 0, 0, 5};
    };
    const Bytes gone{store, 2, 0, practice::CLAN_BANNER}, health(8),
        sameBag{3, 4, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0};
    auto train = [] { return S::Add_Base_Skill_Point(0, 1, 5); };
    auto buy = [] { return S::buy_item(0, 0, 1); };
    const struct {
        const char* name;
        std::function<bool()> order;
        int command;
        Bytes answer;
        // With 0 this answer ends the order; with 20 or 120 it is none, and only that much time
        // does.
        int lasts = 0; // seconds, after this answer
    } orders[] = {
        {"use ore", [] { return S::doUseMaterial(0); }, Code::CLAN, gone, soon},
        {"open a box", [] { return S::Use_Potion(practice::GIFT_BOX); }, Code::PLAYER_SUCKHOE, health, soon},
        {"raise a banner", [] { return S::Use_Potion(practice::CLAN_BANNER); }, Code::CLAN, gone},
        {"lay in for a medal", [=] { return S::Hop_rac(0, thing()); }, Code::HOP_RAC, {1}},
        {"lay in", [=] { return S::Rebuild_Item(0, thing()); }, Code::HOP_RAC, {1}, soon},
        {"train", train, Code::ADD_BASE_SKILL_POINT, {}},
        {"train", train, Code::PLAYER_SUCKHOE, health, never},
        {"offer", offer, Code::BUY_SELL, offered(own)},
        {"offer", offer, Code::BUY_SELL, offered(other), soon},
        {"offer", offer, Code::BUY_SELL, {Buy_Sell_Screen::TYPE_BUY_HUY}},
        {"buy", buy, Code::CLAN, {refused, 0, 0}},
        {"buy", buy, Code::CLAN, gone, never},
        {"buy", buy, Code::NAP_TIEN, {0, 0, 0, 0, 0, 0, 0}},
        {"exchange", [] { return S::buy_item(eventShop, 0, 1); }, Code::PLAYER_SUCKHOE, health, never},
        {"exchange for more of the same", [] { return S::buy_item(eventShop, 0, 1); }, Code::CHAR_INVENTORY,
         sameBag},
    };
    for (const auto& [name, order, command, answer, lasts] : orders) {
        prepare(practice::HAT);
        answerAfter(OrdersTest::never);
        GameCanvas::buy_sell() = make<Buy_Sell_Screen>("an");
        // A round ends with an order that nobody answers, and the next one may use the same kind.
        Orders::forget();
        EXPECT_TRUE(order()) << name;
        EXPECT_FALSE(order()) << name;
        client.skip(20);
        client.hear([&](practice::Player& player) {
            player.misbehaviour.isSilent = false;
            player.send(Message{static_cast<int8_t>(command), answer});
            // Only this one message gets through; the server's own answers stay unsaid.
            player.misbehaviour.isSilent = true;
        });
        client.skip(20);
        if (lasts) {
            // With 20 the order is tried at 19 seconds, when it must be closed, and at 21, when it
            // must be open again.
            client.skip(1000 * lasts - 1000);
            EXPECT_FALSE(order()) << name;
            client.skip(2000);
        }
        EXPECT_TRUE(order()) << name;
    }
    prepare(practice::HAT);
    answerAfter(1000);
    EXPECT_TRUE(S::buy_item(eventShop, 0, 1));
    find(); // what he gets for it
    client.skip(1100);
    // The changed bag is heard after a second and ends the order, long before the 120 seconds.
    EXPECT_TRUE(S::buy_item(eventShop, 0, 1));

    // What lies there for a medal is no business of the other works.
    answerAfter(OrdersTest::never);
    EXPECT_TRUE(S::Hop_rac(0, thing()));
    EXPECT_TRUE(S::Hop_rac(3));
}

// By hand, one after the other. The server is asked nothing else for it.
TEST_F(OrdersTest, APurchaseWaitsForTheOneBeforeAndNoLonger) {
    constexpr int presses = 10, pace = 500; // milliseconds
    for (int delay : {100, 1000}) {
        prepare(practice::HAT);
        GameCanvas::game()->Show();
        S::getlist_from_npc(practice::APOTHECARY);
        ASSERT_TRUE(client.shows(GameCanvas::shopNpc));
        const int w = MainTabNew::wOneItem();
        client.click(MainTabNew::xBegin() + w / 2, MainTabNew::yBegin() + w / 2);
        client.stage.step(20);
        const Ref<iCommand> buy = TabScreenNew::shownTab()->vecListCmd.firstElement();
        ASSERT_EQ(buy->caption, T().buy + " 1");
        answerAfter(delay);
        client.stage.hurry();
        int shownAsWaiting = 0, bought = 0;
        // Begins with minus what he has, so adding the later number leaves the difference.
        client.hear([&](practice::Player& player) { bought = -player.character->bag.potions[0]; });
        for (int i = 0; i < presses; ++i) {
            // Reckoned before the click, so the frames it takes don't stretch the half second
            // between presses.
            const int64_t next = mSystem::currentTimeMillis() + pace;
            client.click(buy->xCmd, buy->yCmd);
            pass(next - 20);
            // Looked at 20 milliseconds before the next press: an answer after 100 has long come,
            // one after 1000 has not.
            shownAsWaiting += buy->waitingTime() > iCommand::briefly;
            if (shownAsWaiting == 1) client.stage.shoot("orders-buy-waits");
            pass(next);
        }
        pass(mSystem::currentTimeMillis() + 2 * delay);
        client.hear([&](practice::Player& player) { bought += player.character->bag.potions[0]; });
        // What was asked for, what the server handed out and what the client shows must be the
        // same number.
        EXPECT_EQ(client.requests(Code::BUY_ITEM), bought);
        EXPECT_EQ(Item::countInventory(MainObject::CAT_POTION, 0), bought);
        if (delay < pace) {
            EXPECT_EQ(bought, presses);
            EXPECT_EQ(shownAsWaiting, 0);
        } else {
            // With a delay of 1000 there is room for 5 purchases in 5 seconds; 3 to 6 are
            // accepted.
            EXPECT_GE(bought, presses * pace / delay - 2); // he presses again half a second after the answer
            EXPECT_LE(bought, presses * pace / delay + 1);
            EXPECT_GT(shownAsWaiting, 0);
        }
        EXPECT_EQ(client.requests(Code::GET_MATERITAL_TEMPLATE), 0);
    }
}

// The server hears nothing of somebody who has yet to arrive.
TEST_F(OrdersTest, AnOrderGivenOnTheWayEndsOnArrival) {
    prepare(practice::HAT);
    answerAfter(1000);
    // The client hears of the journey only after a second, so the order below is given before it
    // knows.
    client.hear([](practice::Player& player) { player.travel(practice::VILLAGE, 20, 17, 0); });
    auto wear = [] { return S::Use_Item(Item::getItemInventory(MainObject::CAT_ITEM, 0), practice::SLOT_HAT); };
    EXPECT_TRUE(wear());
    client.skip(500);
    EXPECT_FALSE(wear());
    // This makes 17.5 seconds in all, far less than the 120 after which an unanswered order ends
    // by itself.
    for (int i = 0; i < 34; ++i) client.skip(500);
    EXPECT_TRUE(wear());
}

// He hears that he wears it, but not that something else has its number in the bag now.
TEST_F(OrdersTest, NothingIsNamedBeforeTheBagIsHeardOf) {
    prepare(practice::HAT);
    // Only the list of the bag gets lost. The precious hat taken off may lie under number 0 now,
    // unknown to the client.
    client.hear([](practice::Player& player) { player.misbehaviour.loses = Code::CHAR_INVENTORY; });
    EXPECT_TRUE(S::Use_Item(Item::getItemInventory(MainObject::CAT_ITEM, 0), practice::SLOT_HAT));
    for (int i = 0; i < 10; ++i) client.skip(1000);
    // Must send nothing, since the bag is still unsettled after 10 seconds.
    ModManager::sellAllMatchingItemsNow();
    client.skip(20);
    EXPECT_EQ(preciousInBag(), 1);
    EXPECT_EQ(client.requests(Code::DEL_ITEM), 0);
}

// What the server doesn't do can be tried again soon, and a refusal of one thing changes nothing for others.
TEST_F(OrdersTest, ARefusalEndsTheOrder) {
    prepare(practice::HAT);
    client.hear([](practice::Player& player) {
        // Level 90 is out of reach at level 50, so wearing it is refused.
        player.character->bag.equipment[0].level = 90;
        player.character->bag.equipment[0].isLocked = true; // no pet eats it
        practice::tellGoods(player, practice::EQUIPMENT);
    });
    auto hat = [] { return Item::getItemInventory(MainObject::CAT_ITEM, 0); };
    ASSERT_TRUE(client.until([&] { return hat()->LvItem == 90; }));
    ModManager::startAutoFeedPet();
    for (int i = 0; i < 3; ++i) {
        EXPECT_TRUE(S::Use_Item(hat(), MainTemplateItem::I_NON)) << i;
        client.skip(100);
        // Together 15.1 seconds, just past the time for which an order about the bag stays closed
        // after a refusal.
        client.skip(15'000);
        EXPECT_TRUE(S::Pet_Eat(MainTemplateItem::I_PET, hat(), MsgDialog::EQUIP)) << i;
        client.skip(100);
        client.skip(15'000);
    }
    EXPECT_TRUE(ModManager::settings().isAutoFeedPet);
}

// With the mouse, on the page of his bag.
TEST_F(OrdersTest, ADoubleClickPutsAPieceOnAndLeavesItThere) {
    for (int delay : {100, 5000}) {
        prepare(practice::HAT);
        GameCanvas::AllInfo()->selectTab = 0;
        GameCanvas::AllInfo()->Show(GameCanvas::game());
        const int w = MainTabNew::wOneItem();
        client.click(MainTabNew::xBegin() + w / 2, MainTabNew::yBegin() + w / 2);
        client.stage.step(10);
        answerAfter(delay);
        const Ref<iCommand> wear = TabScreenNew::shownTab()->vecListCmd.firstElement();
        ASSERT_EQ(wear->caption, T().use);
        // At a delay of 100 the second and third click come after the answer, at 5000 before it.
        // Neither may put on the precious hat that has come back to the bag.
        for (int click = 0; click < 3; ++click) {
            client.click(wear->xCmd, wear->yCmd);
            client.skip(200);
        }
        client.stage.shoot("orders-wear-" + std::to_string(delay));
        client.skip(delay);
        client.skip(delay);
        EXPECT_EQ(client.requests(Code::USE_ITEM), 1) << delay;
        EXPECT_EQ(preciousInBag(), 1) << delay;
        client.stage.shoot("orders-worn-" + std::to_string(delay));
        GameCanvas::game()->Show();
    }
}

// The line breaks before he hears what became of his order, and the number has gone to something precious.
TEST_F(OrdersTest, ALostLineEndsTheOrderAndWhatWasKnownOfTheBag) {
    prepare(practice::HAT);
    const Ref<MainItem> seen = Item::getItemInventory(MainObject::CAT_ITEM, 0);
    answerAfter(never);
    EXPECT_TRUE(S::delete_Item(seen, 1));
    client.skip(20);
    // The silent server has carried out the sale, so number 0 is free for this piece.
    find();
    ModManager::startAutoFeedPet();
    GameScreen::isMapLang() = true; // from there he comes back at once
    server.with([](practice::World& world) { world.players.at(0)->loseLine(); });
    ASSERT_TRUE(client.shows(GameCanvas::login));
    EXPECT_FALSE(Session_ME::connected());
    client.skip(5000);
    client.enterMap();
    ASSERT_TRUE(client.until([] { return bool(Item::getItemInventory(MainObject::CAT_ITEM, 0)); }));
    // The old reference has the same number, but belongs to the bag from before the break; it must
    // not sell the new piece.
    EXPECT_FALSE(S::delete_Item(seen, 1));
    // Feeding was switched on before the break and must not take the piece either.
    client.skip(2000);
    EXPECT_EQ(preciousInBag(), 1);
    // The first order ended with the line, so a thing taken from the new bag can be sold.
    EXPECT_TRUE(S::delete_Item(Item::getItemInventory(MainObject::CAT_ITEM, 0), 1));
}

// Automatic play gives away plain things one after the other, and never what is found meanwhile.
TEST_F(OrdersTest, AutomaticPlayKeepsWhatIsPrecious) {
    constexpr int pieces = 4;
    for (bool isFed : {true, false})
        for (int delay : delays) {
            prepare(practice::HAT, pieces);
            ModManager::settings().isAutoSell = !isFed;
            if (isFed) ModManager::startAutoFeedPet();
            // The bag is exactly full on both sides, so a find has to wait until something has
            // been given away.
            client.hear(
                [=](practice::Player& player) { player.character->bagSize = player.character->bag.size(); });
            Player::maxInven() = Item::VecInvetoryPlayer().size();
            answerAfter(delay);
            int found = 0;
            for (int i = 0; i < 40; ++i) {
                // With 60,000 each step is 6 seconds and the round lasts 4 minutes; a delay of 100
                // and silence use 200 milliseconds.
                client.skip(std::max(delay / 10, 200));
                client.hear([&](practice::Player& player) { // he finds something as soon as he can carry it
                    if (player.character->bag.size() < player.character->bagSize)
                        found += practice::give(player, piece(practice::HAT, violet));
                });
            }
            // Shows that something did leave the full bag; without it the next check could pass
            // with nothing found.
            EXPECT_GT(found, 0) << isFed << " " << delay;
            EXPECT_EQ(preciousInBag(), found) << isFed << " " << delay;
            EXPECT_EQ(ModManager::settings().isAutoFeedPet, isFed);
            // The settings are static and would otherwise work on in the next round.
            ModManager::settings().isAutoSell = ModManager::settings().isAutoFeedPet = false;
        }
}

// The bag is full, and nobody buys for some minutes.
TEST_F(OrdersTest, AutomaticSalesOutlastRefusals) {
    constexpr int pieces = 3;
    prepare(practice::HAT, pieces);
    // Only the server's pieces change, and nothing is told about it here.
    auto allow = [&](bool canSell) {
        client.hear([=](practice::Player& player) {
            for (practice::Equipment& one : player.character->bag.equipment) one.canSell = canSell;
        });
    };
    allow(false);
    // The limit is set to what he has, so the bag counts as full for the automatic sale.
    Player::maxInven() = Item::VecInvetoryPlayer().size();
    ModManager::settings().isAutoSell = true;
    // Counts requests, refused ones too. Twelve steps of 5 seconds make a minute.
    auto salesIn = [&](int minutes) {
        const int before = client.requests(Code::DEL_ITEM);
        for (int i = 0; i < 12 * minutes; ++i) client.skip(5000);
        return client.requests(Code::DEL_ITEM) - before;
    };
    const int first = salesIn(2);
    EXPECT_GE(first, pieces);
    salesIn(5);
    const int later = salesIn(2);
    EXPECT_LT(later, first); // less and less often
    allow(true);
    // The pauses between tries have grown by now, so 8 minutes are allowed for the next one.
    EXPECT_GT(salesIn(8), 0);
    EXPECT_LT(Item::VecInvetoryPlayer().size(), Player::maxInven());
    ModManager::settings().isAutoSell = false;
}

} // namespace
} // namespace duskhold::test
