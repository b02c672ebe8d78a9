/*
 * Plays cups, battles, the castle war, the mine and the donkey trade through to their payments.
 * Almost everything happens inside server.with: players enter and accept an offer, pass() lets
 * seconds go by and brings travellers to their maps, and the tests then look at gold, maps, flags
 * and rivals. What clients were told is read afterwards from the visitors. The order matters: who
 * has travelled stands on his new map only after arrive(), and prizes come some seconds after a
 * decision.
 */
#include "Folders.h"
#include "practice/Clans.h"
#include "practice/Duels.h"
#include "practice/Fight.h"
#include "practice/Mines.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Visitor.h"

#include <gmock/gmock.h>

using namespace duskhold;
using namespace practice;

namespace {

// Three who play contests to their end, while the world goes as fast as it can.
class ContestsTest : public testing::Test {
protected:
    ContestsTest() {
        server.with([this](World& everything) {
            world = &everything;
            world->isClockStopped = true;
            // At a time that ends in 300 ms this goes 700 ms on. On a whole second it goes one
            // full second.
            world->advance(1000 - static_cast<int>(world->now() % 1000)); // it counts whole seconds
        });
    }

    // Everybody goes where he is sent.
    void pass(int seconds) {
        // Second by second, so that whoever is sent away in one second already stands there in the
        // next. Use world->advance() instead where somebody has to stay on his way.
        for (int i = 0; i < seconds; i++) {
            world->advance(1000);
            for (Player* player : world->players) player->arrive();
        }
    }
    Player& player(const Visitor& visitor) { return *world->playerOf(visitor.name); }
    static void accept(Player& player) {
        // ASSERT leaves only this helper; the test that called it goes on.
        ASSERT_TRUE(player.offer.accept) << "nobody has asked him";
        // Emptied first, so a test can see afterwards whether a new offer was made.
        std::exchange(player.offer, {}).accept(player);
    }
    static Message menuChoice(int npc, int entry) {
        myWriter out;
        out.writeShort(npc);
        out.writeByte(0);
        out.writeByte(entry);
        return {Cmd_Message::DYNAMIC_MENU, out.takeData()};
    }
    static void challenge(Player& player, const std::string& other, int step) {
        myWriter out;
        out.writeByte(step);
        out.writeUTF(other);
        player.receive({Cmd_Message::THACH_DAU, out.takeData()});
    }
    // That waits until he has read it.
    static std::string news(Visitor& visitor) {
        const Bytes payload = visitor.next(Cmd_Message::INFO_FROM_SERVER);
        return myReader(payload).readUTF();
    }
    // His line is cut, and he comes back.
    static void comeBack(Player& player) {
        // The character has to be fetched while he still plays, since play() takes it up again.
        Character& character = *player.character;
        player.stopPlaying();
        player.play(character);
        player.arrive();
    }
    static constexpr int wayHome = 30; // a quest in which somebody is led
    // -1 while he is between two maps.
    static int mapOf(const Player& player) { return player.person->place ? player.person->place->map.id : -1; }
    static void strike(Player& striker, Person& victim) {
        strikePersons(*striker.person, skills().front(), {&victim});
    }

    practice::Server server{{0}, test::resourceFolder() / "practice"};
    // Set by the constructor. It is meant for use inside server.with.
    World* world = nullptr;
    Visitor an{server, 0, "an"}, binh{server, 1, "binh"}, chi{server, 2, "chi"};
};

TEST_F(ContestsTest, ACupGoesToWhoIsLeft) {
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh), &third = player(chi);
        for (Player* fighter : {&one, &other, &third}) {
            fighter->character->gold = 1000;
            enterCup(*fighter);
            accept(*fighter);
            // The fee is 200.
            EXPECT_EQ(fighter->character->gold, 800);
        }
        enterCup(one);
        EXPECT_FALSE(one.offer.accept) << "nobody is in it twice";
        pass(45);
        // Three can't be paired, so one waits for the winner.
        ASSERT_TRUE(one.person->rival && other.person->rival && !third.person->rival);
        EXPECT_FALSE(mayFight(*third.person, *one.person)) << "he only watches";
        while (other.person->rival) strike(one, *other.person);
        pass(10);
        ASSERT_EQ(one.person->rival, third.person->id);
        // The winner is healed before his next fight.
        EXPECT_EQ(one.character->hp, one.character->maxHp());
        third.stopPlaying(); // his line is cut
        pass(30);
        // All three fees and 1000 on top: 800 + 600 + 1000 = 2400.
        EXPECT_EQ(one.character->gold, 800 + 3 * 200 + 1000);
        EXPECT_EQ(mapOf(one), VILLAGE);
        EXPECT_EQ(mapOf(other), VILLAGE);
        EXPECT_FALSE(world->cup.isRunning);
    });
}

TEST_F(ContestsTest, ACupWithoutAFightGivesTheFeesBack) {
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh);
        // Held by reference, so his gold can still be read when he no longer plays.
        Character& friendOfHis = *other.character;
        void (*const ways[])(Player&) = {[](Player& player) { player.goHome(); },
                                         [](Player& player) { player.stopPlaying(); }};
        // The cut line comes last, because he has to be playing to enter again.
        for (const auto leave : ways) {
            for (Player* fighter : {&one, &other}) {
                fighter->character->gold = 1000;
                enterCup(*fighter);
                accept(*fighter);
            }
            // Now they have been called, but no pair has been formed yet.
            pass(31);
            leave(other);
            pass(20);
            // The fee is back and there is no prize, for who stayed as for who left.
            EXPECT_EQ(one.character->gold, 1000);
            EXPECT_EQ(friendOfHis.gold, 1000);
        }
    });
}

TEST_F(ContestsTest, ACupCallsSomebodyOutOfADuelWhoLosesNothing) {
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh), &third = player(chi);
        for (Player* each : {&one, &other, &third}) each->character->gold = 1000;
        for (Player* fighter : {&one, &other}) {
            enterCup(*fighter);
            accept(*fighter);
        }
        for (Player* each : {&one, &third}) each->travel(MEADOW, 50, 23);
        pass(1);
        beginDuel(*one.person, *third.person);
        // With the second above this makes 31, enough for the call to the cup but not for a fight.
        pass(30);
        EXPECT_EQ(mapOf(one), Cup::map);
        EXPECT_EQ(one.character->gold, 800);
        // The duel is broken off without a loser, so it costs him nothing.
        EXPECT_EQ(third.character->gold, 1000);
        EXPECT_FALSE(third.person->rival);
    });
}

TEST_F(ContestsTest, ARoundOfACupEndsByTime) {
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh);
        for (Player* fighter : {&one, &other}) {
            fighter->character->gold = 200;
            enterCup(*fighter);
            accept(*fighter);
        }
        pass(45);
        strike(other, *one.person);
        one.character->hp = other.character->maxHp() / 2;
        world->advance(1000);
        // Only the time may end the round, so nobody strikes here. The limit of 130 seconds keeps
        // the loop from running on if it doesn't end.
        for (int i = 0; i < 130 && one.person->rival; i++) {
            one.character->hp = one.character->maxHp() / 2; // he gets no better
            world->advance(1000);
        }
        pass(20);
        EXPECT_EQ(one.character->gold, 0);
        // Who has more health left wins: two fees and the prize, 400 + 1000.
        EXPECT_EQ(other.character->gold, 1400);
    });
}

TEST_F(ContestsTest, TheBattleEndsWhenATowerFalls) {
    constexpr int camps[] = {53, 55}, forts[] = {54, 56};
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh);
        for (Player* fighter : {&one, &other}) {
            fighter->character->gold = 0;
            enterBattle(*fighter);
            accept(*fighter);
        }
        // First both are gathered in their camps; half a minute later they stand in their forts.
        pass(2);
        EXPECT_EQ(mapOf(one), camps[0]);
        EXPECT_EQ(mapOf(other), camps[1]);
        EXPECT_NE(one.person->flag, other.person->flag);
        pass(30);
        ASSERT_EQ(mapOf(one), forts[0]);
        ASSERT_EQ(mapOf(other), forts[1]);
        // The tower is the first monster of a fort.
        Monster& own = one.person->place->monsters.front();
        EXPECT_FALSE(areEnemies(own, *one.person));

        // The other one comes to the tower, falls there, and begins again in his camp.
        other.travel(forts[0], 12, 22);
        pass(1);
        EXPECT_TRUE(mayFight(*one.person, *other.person));
        strike(other, *one.person);
        while (!other.person->isDead()) strike(one, *other.person);
        EXPECT_EQ(world->battle.fighters.at("an").marks, 1);
        // Killing an enemy in battle is no crime.
        EXPECT_EQ(one.character->guilt, 0);
        // The wish is overruled: he rises in the camp of his side.
        other.receive({Cmd_Message::GO_HOME, {1}}); // he would rather rise where he is
        pass(1);
        EXPECT_EQ(mapOf(other), camps[1]);
        EXPECT_FALSE(other.person->isDead());

        one.travel(forts[1], 16, 23);
        pass(1);
        Monster& tower = one.person->place->monsters.front();
        while (!tower.isDead()) strikeMonsters(*one.person, skills().front(), {&tower});
        // Measured only now, so that whatever he got for the fighting doesn't count.
        const int64_t before = one.character->gold;
        pass(10);
        // 1500 for the victory and 50 for his one mark.
        EXPECT_EQ(one.character->gold, before + 1500 + 50);
        EXPECT_EQ(other.character->gold, 300);
        for (Player* fighter : {&one, &other}) {
            EXPECT_EQ(mapOf(*fighter), VILLAGE);
            EXPECT_EQ(fighter->person->flag, Person::NO_FLAG);
        }
        // He has just had a prize. Ten minutes later, 600,000 ms, one is paid again.
        EXPECT_EQ(earnPrize(one, 1500), 0) << "friends who let one another win";
        world->advance(600'000);
        EXPECT_EQ(earnPrize(one, 1500), 1500);
    });
    EXPECT_THAT(news(an), testing::StartsWith("Phe bạn đã thắng"));
    EXPECT_THAT(news(binh), testing::StartsWith("Phe bạn đã thua"));
}

TEST_F(ContestsTest, NobodyElseFightsWhereACupIsHeld) {
    constexpr int ask = 0, accept = 1;
    std::pair<int, int> fighters; // by their numbers
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh), &guest = player(chi);
        for (Player* each : {&one, &other, &guest}) {
            each->character->gold = 1000;
            each->character->level = 20;
            // All three lead somebody in a quest meanwhile, and what follows holds all the same.
            each->character->quests[wayHome] = {0};
        }
        for (Player* fighter : {&one, &other}) {
            enterCup(*fighter);
            // The constant above hides the method of the same name, hence this->.
            this->accept(*fighter);
        }
        pass(31);
        watchCup(guest);
        pass(1);
        ASSERT_EQ(mapOf(guest), Cup::map);
        // Neither the flag of a killer nor a duel lets a guest fight here.
        guest.receive({Cmd_Message::PK, {Person::MASSACRE}});
        EXPECT_FALSE(mayFight(*guest.person, *one.person));
        challenge(guest, "an", ask);
        challenge(one, "chi", accept);
        EXPECT_FALSE(one.person->rival);
        pass(10);
        ASSERT_EQ(one.person->rival, other.person->id);
        // Noted here because the messages are read after the world's work is done.
        fighters = {one.person->id, other.person->id};
        comeBack(guest);
        for (Player* fighter : {&one, &other}) fighter->stopPlaying(); // both lines are cut
        pass(30);
        EXPECT_EQ(mapOf(guest), VILLAGE);
        EXPECT_FALSE(world->cup.isRunning);
        // Watching costs nothing.
        EXPECT_EQ(guest.character->gold, 1000);
    });
    // He is told who fights twice, in the same order of the two: once while he watches and once
    // after his new login.
    for (const char* when : {"at the beginning", "when he comes back"}) {
        const Bytes payload = chi.next(Cmd_Message::INFO_MI_NUONG);
        myReader in(payload);
        in.readByte();
        EXPECT_EQ(in.readShort(), fighters.first) << when;
        EXPECT_EQ(in.readShort(), fighters.second) << when;
    }
}

TEST_F(ContestsTest, ABattleIsOverOnceForThoseWhoStayed) {
    constexpr int camps[] = {53, 55}, forts[] = {54, 56};
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh), &late = player(chi);
        auto fellTower = [&](Player& striker, int side) {
            striker.travel(forts[side], 6, 10);
            pass(1);
            Monster& tower = striker.person->place->monsters.front();
            while (!tower.isDead()) strikeMonsters(*striker.person, skills().front(), {&tower});
            // Emptied, so that only what the end of the battle pays is counted.
            striker.character->gold = 0;
        };
        for (Player* fighter : {&one, &other}) {
            fighter->character->quests[wayHome] = {0};
            enterBattle(*fighter);
            accept(*fighter);
        }
        pass(35);
        ASSERT_EQ(mapOf(one), forts[0]);
        // He asks now but accepts only after the decision, and so gets into no battle.
        enterBattle(late);
        // Makes the other one count as an enemy who fought. Without one there is no pay, as the
        // next test shows.
        countBlow(*other.person);
        fellTower(one, 1);
        // The battle is decided already, so the second tower changes nothing.
        fellTower(other, 0);
        other.goHome();
        accept(late);
        enterBattle(other);
        pass(5);
        // Paid once, although both towers fell.
        EXPECT_EQ(one.character->gold, 1500);
        // He had gone home before the end, so he doesn't even get the loser's share.
        EXPECT_EQ(other.character->gold, 0);
        EXPECT_EQ(mapOf(late), VILLAGE);

        enterBattle(late);
        accept(late);
        pass(10);
        EXPECT_EQ(mapOf(late), camps[0]) << "the next one has begun";
        // The other one entered again without accepting, so only the late one is in it.
        EXPECT_EQ(world->battle.fighters.size(), 1u);
        late.goHome();
        pass(1);
        enterBattle(one);
        accept(one);
        // When the last one goes home the battle is given up, and the next to accept is alone in a
        // new one.
        EXPECT_EQ(world->battle.fighters.size(), 1u) << "nobody was left in it";
    });
}

TEST_F(ContestsTest, NobodyIsPaidForABattleWithoutAnEnemy) {
    server.with([&](World&) {
        Player &one = player(an), &idler = player(binh);
        // First with nobody on the other side, then with somebody who never struck a blow. Neither
        // counts as an enemy.
        for (const std::vector<Player*>& fighters : {std::vector{&one}, {&one, &idler}}) {
            for (Player* fighter : fighters) {
                enterBattle(*fighter);
                accept(*fighter);
            }
            pass(35);
            one.travel(EAST_FORT, 6, 10);
            pass(1);
            Monster& tower = one.person->place->monsters.front();
            while (!tower.isDead()) strikeMonsters(*one.person, skills().front(), {&tower});
            one.character->gold = idler.character->gold = 0;
            pass(10);
            EXPECT_EQ(one.character->gold + idler.character->gold, 0) << fighters.size();
            EXPECT_EQ(mapOf(one), VILLAGE);
        }
    });
}

TEST_F(ContestsTest, TheClockEndsABattle) {
    server.with([&](World&) {
        Player &one = player(an), &other = player(binh);
        for (Player* fighter : {&one, &other}) {
            enterBattle(*fighter);
            accept(*fighter);
            fighter->character->gold = 0;
        }
        pass(35);
        // Both have to have fought, or nobody would be paid.
        for (const Player* fighter : {&one, &other}) countBlow(*fighter->person);
        // One point of health less is enough to lose when time decides.
        world->place(EAST_FORT, 0).monsters.front().hp--;
        // After 35 seconds and 59 minutes it is still open; the sixtieth minute decides it.
        for (int minutes = 0; minutes < 59; minutes++) world->advance(60'000);
        EXPECT_FALSE(world->battle.isDecided);
        world->advance(60'000);
        pass(6);
        EXPECT_EQ(one.character->gold, 1500);
        EXPECT_EQ(other.character->gold, 300);
        EXPECT_EQ(mapOf(other), VILLAGE);
    });
}

TEST_F(ContestsTest, AShieldStopsATowerThatHasAimedAndLastsAsLongAsTheLastOne) {
    constexpr int ofShields = 2;
    server.with([&](World&) {
        Player& one = player(an);
        enterBattle(one);
        accept(one);
        pass(35);
        one.travel(EAST_FORT, 16, 23);
        pass(2);
        const Monster& tower = one.person->place->monsters.front();
        // The tower has chosen him before the shield goes up, so this is about an aim already
        // taken.
        ASSERT_EQ(tower.prey, &*one.person);
        one.character->bag.potions[SHIELD_CHARM] = 2;
        auto useShield = [&] { one.receive({Cmd_Message::USE_POTION, {0, SHIELD_CHARM}}); };
        useShield();
        // Heals what he may have lost before, so that any later loss shows.
        one.character->rest();
        const int health = one.character->hp;
        world->advance(15'000);
        EXPECT_EQ(one.character->hp, health);
        // The second shield begins after 15 seconds and counts from then: it still holds 15
        // seconds later, but not after 21.
        useShield();
        world->advance(15'000);
        EXPECT_EQ(one.character->hp, health);
        EXPECT_TRUE(isShielded(*one.person));
        world->advance(6'000);
        EXPECT_FALSE(isShielded(*one.person));
    });
    // Two beginnings and one end, because the first shield reports no end of its own once it is
    // renewed.
    for (const int isOn : {1, 1, 0}) {
        const Bytes payload = an.next(Cmd_Message::USE_ITEM_ARENA);
        EXPECT_EQ(payload.at(0), ofShields);
        EXPECT_EQ(payload.at(1), isOn);
    }
}

TEST_F(ContestsTest, ACharmAlsoEndsForWhoIsOnHisWay) {
    server.with([&](World&) {
        Player& one = player(an);
        enterBattle(one);
        accept(one);
        pass(1);
        one.character->bag.potions[SHAPE_CHARM] = 1;
        one.receive({Cmd_Message::USE_POTION, {0, SHAPE_CHARM}});
        EXPECT_EQ(shapeOf(*one.person), 93) << "also for who comes later";
        one.goHome();
        // Not pass(), which would let him arrive: the charm has to end while he is on no map.
        world->advance(20'000);
    });
    // -1 takes the shape away again.
    for (const int shape : {93, -1}) {
        const Bytes payload = an.next(Cmd_Message::USE_ITEM_ARENA);
        myReader in(payload);
        in.readByte();
        EXPECT_EQ(in.readShort(), shape);
    }
}

TEST_F(ContestsTest, NobodyStaysInTheCastleForAClanThatHeHasLeft) {
    server.with([&](World&) {
        Player &attacker = player(an), &defender = player(binh);
        Clan& clan = foundClan(attacker, "Bình Minh", "MINH");
        setRank(*world, clan, "chi", Clan::NEWCOMER);
        Clan& holder = *clanOf(*world, world->castle.holder);
        setRank(*world, holder, "binh", Clan::NEWCOMER);
        for (Player* fighter : {&attacker, &defender, &player(chi)}) {
            fighter->character->quests[wayHome] = {0};
            enterCastle(*fighter);
        }
        pass(1);
        // Who is put out of the clan is put out of the castle too, within a second.
        dismiss(*world, holder, "binh");
        pass(1);
        EXPECT_EQ(mapOf(defender), VILLAGE);

        // This spot lies behind the gate, where an attacker may not walk. He has to be able to
        // move there all the same when he comes back.
        attacker.character->spot = {CastleWar::map, 12, 7}; // as if the gate had been open when he left
        comeBack(attacker);
        pass(1);
        EXPECT_EQ(mapOf(attacker), CastleWar::map);
        EXPECT_FALSE(isShutOut(*attacker.person, attacker.person->y));

        dissolve(*world, clan);
        pass(300);
        EXPECT_EQ(mapOf(player(chi)), VILLAGE);
        EXPECT_EQ(world->castle.holder, holder.id);
        // The dissolved clan has given its flag back, and only the holder's is left.
        EXPECT_EQ(world->castle.flags.size(), 1u) << "there are only nine colours";
    });
}

TEST_F(ContestsTest, TheGateOfTheCastleHoldsUntilItIsBroken) {
    constexpr int throne = 7 * tile;
    server.with([&](World&) {
        Player &attacker = player(an), &defender = player(binh);
        foundClan(attacker, "Bình Minh", "MINH");
        // The clan just founded is the last in the list.
        setRank(*world, world->clans.back(), "chi", Clan::NEWCOMER);
        setRank(*world, *clanOf(*world, world->castle.holder), "binh", Clan::NEWCOMER);
        for (Player* fighter : {&attacker, &defender, &player(chi)}) enterCastle(*fighter);
        pass(1);
        Place& castle = *attacker.person->place;
        ASSERT_EQ(castle.map.id, CastleWar::map);
        // The question is about a height on the map: the throne lies behind the gate, which is
        // open to the holders only.
        EXPECT_TRUE(isShutOut(*attacker.person, throne));
        EXPECT_FALSE(isShutOut(*defender.person, throne));
        EXPECT_FALSE(mayFight(*attacker.person, *player(chi).person)) << "they are of one clan";
        EXPECT_FALSE(isServed(attacker, QUARTERMASTER));

        // The gate is the first monster of the castle.
        Monster& gate = castle.monsters.front();
        EXPECT_FALSE(areEnemies(gate, *defender.person));
        while (!gate.isDead()) strikeMonsters(*attacker.person, skills().front(), {&gate});
        EXPECT_FALSE(isShutOut(*attacker.person, throne));
        defender.goHome();
        // He is healed and put back at the throne every second until the war is over, for at most
        // 310 seconds.
        for (int seconds = 0; seconds < 310 && world->castle.endsAt; seconds++) { // the towers would fell him
            attacker.character->rest();
            castle.moveTo(*attacker.person, 12 * tile, throne);
            pass(1);
        }
        EXPECT_EQ(world->castle.holder, world->clans.back().id);
        EXPECT_TRUE(isServed(attacker, QUARTERMASTER));
        EXPECT_FALSE(isShutOut(*attacker.person, throne));
        // After the war even the old defenders are sent to the village.
        enterCastle(defender);
        pass(1);
        EXPECT_EQ(mapOf(defender), VILLAGE) << "there is peace";
    });
}

TEST_F(ContestsTest, AMineServesTheClanThatTookIt) {
    server.with([&](World&) {
        Player &owner = player(an), &other = player(binh);
        const Clan& clan = foundClan(owner, "Bình Minh", "MINH");
        for (Player* one : {&owner, &other}) one->travel(MEADOW, 47, 15);
        pass(1);
        auto& monsters = owner.person->place->monsters;
        // Found by its kind and not by its position, since other monsters live in the meadow too.
        Monster& mine = *std::ranges::find(monsters, MINE, [](const Monster& one) { return one.kind.id; });
        // Before it is taken it serves nobody, not even the one who will take it.
        EXPECT_FALSE(workInMine(*owner.person, mine));
        while (!mine.isDead()) strikeMonsters(*owner.person, skills().front(), {&mine});
        // It stands again after it was broken, and now belongs to his clan.
        pass(10);
        EXPECT_FALSE(mine.isDead());
        EXPECT_FALSE(workInMine(*other.person, mine));
        for (int i = 0; i < 5; i++) {
            EXPECT_TRUE(workInMine(*owner.person, mine));
            pass(1);
        }
        // The tries come at seconds 0 to 4 and pay at 0, 2 and 4: three times 10.
        EXPECT_EQ(clan.gold, 30) << "no faster than every two seconds";
        owner.character->hp = 0;
        // Long enough for the next payment, so only his death holds it back.
        pass(2);
        EXPECT_TRUE(workInMine(*owner.person, mine));
        EXPECT_EQ(clan.gold, 30) << "the dead don't work";
    });
}

TEST_F(ContestsTest, ADonkeyFollowsItsMerchantPastRobbers) {
    constexpr int meadow = MEADOW;
    server.with([&](World&) {
        Player &merchant = player(an), &robber = player(binh), &knight = player(chi);
        // The entries of the pirate's menu make one a merchant (0), a robber (1) or a knight (2).
        const auto work = [&](Player& one, int entry) { one.receive(menuChoice(-34, entry)); };
        merchant.character->gold = 600;
        for (Player* one : {&robber, &knight}) one->character->gold = 0;
        work(merchant, 0);
        accept(merchant);
        work(robber, 1);
        work(knight, 2);
        for (Player* one : {&merchant, &robber, &knight}) one->travel(meadow, 58, 20);
        pass(1);
        // The donkey has joined the monsters last.
        Monster& donkey = merchant.person->place->monsters.back();
        ASSERT_EQ(donkey.owner, "an");
        EXPECT_FALSE(areEnemies(donkey, *knight.person));
        EXPECT_FALSE(mayFight(*knight.person, *merchant.person));
        EXPECT_TRUE(mayFight(*robber.person, *merchant.person));
        while (!robber.person->isDead()) strike(knight, *robber.person);
        EXPECT_EQ(knight.character->gold, 0) << "he has robbed nobody yet";
        EXPECT_EQ(robber.person->flag, Person::NO_FLAG) << "nobody earns that twice";

        // He stands at the goal at once, but the donkey has stayed behind, so nothing is paid.
        merchant.person->place->moveTo(*merchant.person, 14 * tile, 3 * tile);
        pass(20);
        ASSERT_EQ(merchant.character->gold, 300) << "it goes nowhere alone";
        // A walk that the donkey can follow: from column 58 by 44 * i / 60 to the left, and a row
        // up each second until row 3. At i = 30 he is at column 36.
        for (int i = 0; i < 60; i++) {
            merchant.character->rest();
            merchant.person->place->moveTo(*merchant.person, (58 - 44 * i / 60) * tile,
                                           std::max(20 - i, 3) * tile);
            pass(1);
        }
        // The stake of 300 is gone, and 800 are paid for the goods.
        EXPECT_EQ(merchant.character->gold, 600 - 300 + 800);
        EXPECT_EQ(merchant.person->flag, Person::NO_FLAG);

        work(merchant, 0);
        EXPECT_FALSE(merchant.offer.accept) << "the pirate is in the village";
        merchant.goHome();
        pass(1);
        work(merchant, 0);
        accept(merchant);
        robber.receive({Cmd_Message::GO_HOME, {0}});
        pass(1);
        // His flag was lost when he fell, so he has to sign up again.
        work(robber, 1);
        robber.travel(meadow, 58, 20);
        pass(1);
        Monster& second = robber.person->place->monsters.back();
        while (!second.isDead()) strikeMonsters(*robber.person, skills().front(), {&second});
        EXPECT_EQ(robber.character->gold, 300) << "what the merchant has paid";
        EXPECT_EQ(merchant.person->flag, Person::NO_FLAG) << "all is lost";
        for (int times = 0; times < 2; times++) {
            while (!robber.person->isDead()) strike(knight, *robber.person);
            // Half of the loot of 300 goes to the knight, once. The second time there is nothing
            // more to get.
            EXPECT_EQ(knight.character->gold, 150);
            EXPECT_EQ(robber.character->gold, 150) << "friends who play all sides get no richer";
            robber.receive({Cmd_Message::GO_HOME, {0}});
            pass(1);
            work(robber, 1);
            robber.travel(meadow, 58, 20);
            pass(1);
        }
    });
}

TEST_F(ContestsTest, AMerchantIsOneUntilHisGoodsAreGone) {
    constexpr int meadow = MEADOW, ask = 0;
    server.with([&](World&) {
        Player &merchant = player(an), &robber = player(binh);
        for (Player* one : {&merchant, &robber}) one->character->gold = 1000;
        merchant.receive(menuChoice(-34, 0));
        // He leaves between the question and his answer, and the answer is then checked again: he
        // pays nothing.
        merchant.travel(meadow, 58, 20);
        pass(1);
        accept(merchant);
        EXPECT_EQ(merchant.character->gold, 1000) << "the pirate is in the village";
        merchant.goHome();
        pass(1);
        merchant.receive(menuChoice(-34, 0));
        accept(merchant);
        robber.receive(menuChoice(-34, 1));
        for (Player* one : {&merchant, &robber}) one->travel(meadow, 58, 20);
        pass(1);

        // Neither this message nor a challenge frees him from being a merchant, and a new login
        // doesn't either.
        merchant.receive({Cmd_Message::PK, {0xFF}});
        challenge(robber, "an", ask);
        EXPECT_TRUE(robber.challenged.empty());
        comeBack(merchant);
        EXPECT_TRUE(mayFight(*robber.person, *merchant.person));

        // He doesn't arrive until the donkey is dead, so the loss has to reach him while he is on
        // no map.
        merchant.goHome(); // he is between two maps when it falls
        Monster& donkey = robber.person->place->monsters.back();
        while (!donkey.isDead()) strikeMonsters(*robber.person, skills().front(), {&donkey});
        robber.goHome();
        merchant.arrive();
        EXPECT_EQ(merchant.person->flag, Person::NO_FLAG);
        merchant.receive(menuChoice(-34, 0));
        // The old trade is closed, and he may begin another at once.
        EXPECT_TRUE(merchant.offer.accept) << "nobody has to bury it first";
    });
}

} // namespace
