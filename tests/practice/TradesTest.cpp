/*
 * Leads two visitors, an and binh, through a trade of BUY_SELL messages and checks that no thing
 * and no gold is lost or doubled. goThrough plays a fixed script up to some step; the test then
 * breaks off, changes something or goes to the end, and wealth adds up what both sides own.
 * Messages on two connections have no order between them, so settle makes sure that the server has
 * dealt with one player before the other goes on. an stays for the whole test, while comeBack
 * replaces binh by somebody new.
 */
#include "practice/Trades.h"
#include "Folders.h"
#include "practice/Visitor.h"
#include "practice/Wares.h"

#include <optional>

using namespace duskhold;

namespace {

using Code = Cmd_Message;
using practice::Category;

// These are the first bytes of the messages in both directions, so their order is part of the
// protocol: INVITE is 0, CANCEL is 6 and MONEY is 7.
enum Step { INVITE, ACCEPT, OFFER, TAKE_BACK, LOCK, AGREE, CANCEL, MONEY, OWN_MONEY, SAY };

// All things and all gold of the two, whoever has them.
using Wealth = std::map<std::string, int64_t>;

class TradesTest : public testing::Test {
protected:
    TradesTest() {
        an.with([](practice::Player& player) {
            player.character->gold = 1000;
            player.character->bag = {};
            player.character->bag.potions[0] = 20;
            practice::Equipment ring = practice::wares().back().piece;
            // The id by which goThrough offers the ring; the two must agree.
            ring.id = 4;
            player.character->bag.equipment = {ring};
        });
        comeBack();
    }

    // As somebody new.
    void comeBack() {
        // Each one gets a new name, binh1, binh2 and so on, because the server keeps the earlier
        // ones with all they own. emplace lets go of the old visitor before it builds the next.
        binh.emplace(server, 1, "binh" + std::to_string(++visits));
        binh->with([](practice::Player& player) {
            player.character->gold = 500;
            player.character->bag = {};
            player.character->bag.materials[2] = 7;
            player.character->bag.potions[0] = 1;
        });
    }

    // Three layouts share this name: the bare step for locking, agreeing and cancelling, the step
    // with a player's name for inviting and accepting, and the step with category and id for
    // offering and taking back.
    static void say(Visitor& who, Step step) { who.send(Code::BUY_SELL, {uint8_t(step)}); }
    static void say(Visitor& who, Step step, const std::string& text) {
        who.send(Code::BUY_SELL, [&](myWriter& out) {
            out.writeByte(step);
            out.writeUTF(text);
        });
    }
    static void say(Visitor& who, Step step, Category category, int id) {
        who.send(Code::BUY_SELL, [&](myWriter& out) {
            out.writeByte(step);
            out.writeByte(category);
            out.writeShort(id);
        });
    }
    static void offerMoney(Visitor& who, int money) {
        who.send(Code::BUY_SELL, [&](myWriter& out) {
            out.writeByte(MONEY);
            out.writeInt(money);
        });
    }
    // Passes over what he hears until this comes, and gives what follows it.
    static Bytes hear(Visitor& who, int step) {
        // What is passed over doesn't come again, so steps must be asked for in the order in which
        // they arrive.
        for (;;) {
            Bytes news = who.next(Code::BUY_SELL);
            if (news.at(0) == step) return news;
        }
    }
    // The server has heard everything that he said.
    static void settle(Visitor& who) {
        // The question goes out behind everything he has said before, so once its answer is here,
        // the server has dealt with all of that.
        who.send(Code::PLAYER_SUCKHOE);
        who.next(Code::PLAYER_SUCKHOE);
    }

    // Everything up to a step, in the order of a trade.
    static constexpr int allSteps = 8;
    // Plays the first steps of the script. After 2 the trade is accepted, after 5 an has locked,
    // after 7 only binh's agreement is lacking, and after 8 all is done.
    void goThrough(int steps) {
        const std::function<void()> script[allSteps] = {
            [&] {
                say(an, INVITE, binh->name);
                // The invitation must have arrived before binh accepts, since accepting without
                // one starts no trade.
                hear(*binh, INVITE);
            },
            [&] {
                say(*binh, ACCEPT, an.name);
                hear(an, ACCEPT);
            },
            [&] {
                say(an, OFFER, practice::EQUIPMENT, 4);
                say(an, OFFER, practice::POTIONS, 0);
                say(*binh, OFFER, practice::MATERIALS, 2);
            },
            [&] { offerMoney(*binh, 300); },
            [&] {
                // From here on, each step first settles the one who spoke last. So the server
                // takes them in this order: an locks, binh locks, an agrees, binh agrees.
                settle(*binh);
                say(an, LOCK);
            },
            [&] {
                settle(an);
                say(*binh, LOCK);
            },
            [&] {
                settle(*binh);
                say(an, AGREE);
            },
            [&] {
                settle(an);
                say(*binh, AGREE);
            },
        };
        for (int i = 0; i < steps; ++i) script[i]();
        // Both are settled whatever the last step was, so the caller can look at the server at
        // once.
        settle(an);
        settle(*binh);
    }

    // Also of those who have left.
    Wealth wealth() {
        std::vector<std::string> names{an.name};
        for (int i = 1; i <= visits; ++i) names.push_back("binh" + std::to_string(i));
        Wealth all;
        server.with([&](practice::World& world) {
            for (const std::string& name : names) {
                // The password is the one Visitor logs in with, so this finds the account that is
                // there, even if its owner has gone.
                const practice::Character& one = world.enter(name, "secret")->characters.front();
                all["gold"] += one.gold;
                for (auto [id, amount] : one.bag.potions) all["potion " + std::to_string(id)] += amount;
                for (auto [id, amount] : one.bag.materials) all["material " + std::to_string(id)] += amount;
                // Pieces are counted by name alone; a new id or tier doesn't change the sum.
                for (const practice::Equipment& piece : one.bag.equipment) ++all[piece.name];
            }
        });
        return all;
    }
    int64_t goldOf(Visitor& who) {
        int64_t gold = 0;
        who.with([&](practice::Player& player) { gold = player.character->gold; });
        return gold;
    }

    practice::Server server{{0}, test::resourceFolder() / "practice"};
    int visits = 0;
    Visitor an{server, 0, "an"};
    // Optional, so that he can vanish in the middle of a trade and be replaced.
    std::optional<Visitor> binh;
};

TEST_F(TradesTest, BothGetWhatLayThere) {
    const Wealth before = wealth();
    goThrough(allSteps);
    std::vector<int> heard;
    // Goes through everything that an has heard instead of asking for the next message, so that
    // one AGREE too many would show as well.
    for (const Message& news : an.listener->messages)
        if (news.command == Code::BUY_SELL && news.payload[0] == AGREE) heard.push_back(news.payload[1]);
    constexpr int own = 0, done = 2; // first he had to wait for the other one
    EXPECT_EQ(heard, (std::vector<int>{own, done}));
    EXPECT_EQ(wealth(), before);
    // His own 1000 and the 300 that binh laid down.
    EXPECT_EQ(goldOf(an), 1300);
    binh->with([](practice::Player& player) {
        // An offer names no amount and takes the whole pile: 20 potions join the one he had, and
        // all 7 of his material are gone.
        EXPECT_EQ(player.character->bag.potions[0], 21);
        EXPECT_TRUE(player.character->bag.materials.empty());
        ASSERT_EQ(player.character->bag.equipment.size(), 1u);
    });
}

TEST_F(TradesTest, WhoeverLeavesAtWhicheverStepNobodyLosesAnything) {
    // leave is what binh does to end it; an must hear CANCEL each time. No visitor called mai is
    // here, so asking for another trade is enough to end this one.
    struct {
        const char* name;
        std::function<void()> leave;
    } ways[] = {
        {"refuses", [&] { say(*binh, CANCEL); }},
        {"goes elsewhere",
         [&] { binh->with([](practice::Player& player) { player.travel(practice::MEADOW, 10, 10); }); }},
        {"dies and goes home", [&] { binh->with([](practice::Player& player) { player.goHome(); }); }},
        {"asks another one", [&] { say(*binh, INVITE, "mai"); }},
        {"vanishes", [&] { binh.reset(); }},
    };
    // Five ways after 2 to 7 steps make 30 rounds, from a trade just accepted to one that lacks
    // only binh's agreement.
    for (auto& way : ways)
        for (int steps = 2; steps < allSteps; ++steps) {
            SCOPED_TRACE(std::string(way.name) + " after step " + std::to_string(steps));
            // Taken anew in each round, because every new binh brings goods of his own into the
            // sum.
            const Wealth before = wealth();
            goThrough(steps);
            way.leave();
            hear(an, CANCEL);
            EXPECT_EQ(wealth(), before);
            an.with([](practice::Player& player) {
                EXPECT_FALSE(player.trade);
                EXPECT_EQ(player.character->gold, 1000);
                // The potions and the ring, each taking one place.
                EXPECT_EQ(player.character->bag.size(), 2);
            });
            comeBack();
        }
}

TEST_F(TradesTest, WhatHasChangedSinceItWasSeenIsNotTraded) {
    struct {
        const char* name;
        std::function<void(practice::Character&)> change;
    } cases[] = {
        {"the ring is another one", [](auto& one) { one.bag.equipment[0].tier = 3; }},
        {"the ring is gone", [](auto& one) { one.bag.equipment.clear(); }},
        {"potions were drunk", [](auto& one) { one.bag.potions[0] = 19; }},
        {"no room for the other's things", [](auto& one) { one.bagSize = 0; }},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        // Everything but binh's agreement: an has already agreed when his things change.
        goThrough(allSteps - 1);
        practice::Character own;
        an.with([&](practice::Player& player) {
            // Kept to be put back at the end, so that each case starts with the same goods. binh
            // needs nothing of the kind, as a cancelled trade takes nothing from him.
            own = *player.character;
            c.change(*player.character);
        });
        // Counted after the change, which may itself lower the sum: with 19 potions instead of 20,
        // the two have 20 together and not 21.
        const Wealth expected = wealth();
        say(*binh, AGREE);
        hear(an, CANCEL);
        EXPECT_EQ(wealth(), expected);
        an.with([&](practice::Player& player) { *player.character = own; });
    }
}

TEST_F(TradesTest, WhatThereIsNotIsTakenBack) {
    constexpr int unknown = 99;
    goThrough(2);
    for (const Category category : {practice::POTIONS, practice::MATERIALS, practice::EQUIPMENT}) {
        say(an, OFFER, category, unknown);
        // The category is the third byte of the news, after the step and one more byte.
        EXPECT_EQ(hear(an, TAKE_BACK).at(2), category);
    }
}

TEST_F(TradesTest, OnlyTheInvitedOneCanAcceptAndLockedOffersStay) {
    // Nobody has invited him yet, so this must not start a trade.
    say(*binh, ACCEPT, an.name);
    settle(*binh);
    binh->with([](practice::Player& player) { EXPECT_FALSE(player.trade); });
    goThrough(5); // an has locked his offer
    // After locking, neither taking back the ring nor adding gold may count: two things and no
    // gold stay on his side.
    say(an, TAKE_BACK, practice::EQUIPMENT, 4);
    offerMoney(an, 1);
    settle(an);
    // Less than nothing, and one more than the 500 he has; the 300 from the script must stay.
    offerMoney(*binh, -5);
    offerMoney(*binh, 501);
    // He hasn't locked his offer yet, so his agreement must not count.
    say(*binh, AGREE);
    settle(*binh);
    an.with([](practice::Player& player) {
        // Side 0 is an, who invited, and side 1 is binh.
        const practice::Parcel& own = player.trade->sides[0].offer;
        EXPECT_EQ(own.things.size(), 2u);
        EXPECT_EQ(own.gold, 0);
        EXPECT_EQ(player.trade->sides[1].offer.gold, 300);
        EXPECT_FALSE(player.trade->sides[1].hasAgreed);
    });
}

} // namespace
