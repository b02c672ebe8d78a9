/*
 * Plays fights, duels, buffs, skills, drops, riddles and a sea voyage on a practice server and
 * checks the rules behind them. Visitors connect as clients and are brought to a map; the tests
 * then work inside with(), where they change the world directly, hand requests to a player as if
 * his client had sent them, and move time on with advance(). What clients get to hear is read
 * after with() has returned, through next(). The order of requests and advances is the heart of
 * most tests, since skills have to rest, duels count down and buffs run out in world time.
 */
#include "practice/Fight.h"
#include "Folders.h"
#include "items/MainItem.h"
#include "items/TabInfoChar.h"
#include "platform/PerTab.h"
#include "practice/Duels.h"
#include "practice/Line.h"
#include "practice/Parties.h"
#include "practice/Visitor.h"
#include "practice/Wares.h"
#include "texts/T.h"

#include <gmock/gmock.h>
#include <map>
#include <set>

using namespace duskhold;
using namespace practice;

namespace {

using Code = Cmd_Message;

// Each argument becomes one byte of the payload and loses its higher bits, so a wider number has
// to be split by the caller. A negative one wraps: -11 goes out as 245.
template <class... Bytes> Message request(int command, Bytes... bytes) {
    return {static_cast<int8_t>(command), {static_cast<uint8_t>(bytes)...}};
}
// The target goes high byte first, and the cast in request() cuts the low one out. Target 32000
// becomes 125 and 0, as 125 * 256 = 32000.
Message blow(int command, int skill, int target) { return request(command, skill, 1, target >> 8, target); }

class FightTest : public testing::Test {
protected:
    // Time has to move only through advance(), or the seconds that the tests count would depend on
    // how fast they run. The riddle test sets its own number of kills.
    FightTest() {
        server.with([](World& world) {
            world.isClockStopped = true;
            world.killsToRiddle = 0;
        });
    }

    // Brings a visitor to a map.
    void bring(Visitor& visitor, int map, int column, int row) {
        visitor.with([&](Player& player) { player.travel(map, column, row); });
        // The message about the new map is awaited before the visitor reports his arrival, so the
        // journey has begun by then.
        visitor.next(Code::CHANGE_MAP);
        visitor.arrive();
    }

    practice::Server server{{0}, test::resourceFolder() / "practice"};
};

constexpr int meadow = practice::MEADOW, harbour = practice::HARBOUR, island = practice::ISLAND;

// Strikes the best prey around, drinks when it is time, and comes back when dead.
void hunt(Player& player) {
    Person& hunter = *player.person;
    const Character& character = *player.character;
    // Coming back takes up the whole turn: he goes home, arrives there and strikes again at the
    // next call.
    if (hunter.isDead()) {
        player.receive(request(Code::GO_HOME, 1));
        return player.arrive();
    }
    // Drinking doesn't end the turn; the blow below still follows.
    if (character.hp < character.maxHp() / 2) player.receive(request(Code::USE_POTION, 0, 0));
    // Takes the monster of the highest level that is at most one above his own. Among equals the
    // first one stays, as only a higher level replaces it: at level 3, with living monsters of
    // levels 2, 4, 4 and 5, it is the first of level 4.
    Monster* prey = nullptr;
    for (Monster& monster : hunter.place->monsters)
        if (!monster.isDead() && monster.kind.level <= character.level + 1 &&
            (!prey || monster.kind.level > prey->kind.level))
            prey = &monster;
    // With nothing fit to hunt the turn passes, and the caller's advance() moves the world on.
    if (!prey) return;
    // He steps right onto his prey first, because a blow from too far away does nothing.
    player.receive(request(Code::OBJECT_MOVE, prey->x >> 8, prey->x, prey->y >> 8, prey->y));
    player.receive(blow(Code::FIRE_MONSTER, 0, prey->id));
}

TEST_F(FightTest, EveryClassGetsToLevelTenWithinAnHour) {
    for (int clazz = 0; clazz < 4; clazz++) {
        Visitor visitor(server, 0, "hunter" + std::to_string(clazz), clazz);
        bring(visitor, meadow, 50, 23);
        visitor.with([](Player& player) {
            constexpr int hour = 3600, blowsInASecond = 1;
            int seconds = 0;
            // One round is one turn of hunt() and one second of world time, so an hour is 3600
            // rounds at the most. Reaching level 10 ends it early, and the seconds spent so far
            // are checked below.
            for (; seconds < hour && player.character->level < 10; seconds += blowsInASecond) {
                hunt(player);
                player.world.advance(1000);
            }
            EXPECT_EQ(player.character->level, 10);
            EXPECT_GT(seconds, 300) << "that was too easy";
            // Nine rises from level 1 to 10 bring five points each, 45 in all, and hunt() never
            // spends one.
            EXPECT_EQ(player.character->basePoints, 9 * 5);
            EXPECT_GT(player.character->gold, 1000);
        });
    }
}

// The server's table of gains says the same as the question that a client asks before it spends a point.
TEST_F(FightTest, EveryPointGivesWhatIsPromised) {
    // Maps an option to the member of Texts that names it, so that the lines built below use the
    // same words as the client's question.
    const std::map<int, std::string Texts::*> labels = {{Gain::ALL_DAMAGE, &Texts::tatcasatthuong},
                                                        {DAMAGE, &Texts::satthuongvatly},
                                                        {ICE_DAMAGE, &Texts::satthuongbang},
                                                        {FIRE_DAMAGE, &Texts::satthuonglua},
                                                        {LIGHTNING_DAMAGE, &Texts::satthuongdien},
                                                        {POISON_DAMAGE, &Texts::satthuongdoc},
                                                        {DEFENCE, &Texts::phongthu},
                                                        {HEALTH_BONUS, &Texts::mau},
                                                        {MANA_BONUS, &Texts::nangluong},
                                                        {CRITICAL, &Texts::chimang},
                                                        {PIERCING, &Texts::xuyengiap},
                                                        {DODGE, &Texts::nedon},
                                                        {REFLECTION, &Texts::phansatthuong}};
    constexpr int points = 10, classes = 4, attributes = 4;
    const TabScope client(0);
    const std::set<int> chances = {CRITICAL, PIERCING, DODGE, REFLECTION};
    // The option has to be among the character's numbers, since the result of the search is read
    // without a look at the end.
    auto numberOf = [](const Character& character, int option) {
        const std::vector<Option> numbers = character.numbers();
        return std::ranges::find(numbers, option, &Option::id)->value;
    };
    for (int clazz = 0; clazz < classes; clazz++)
        for (int attribute = 0; attribute < attributes; attribute++) {
            Character before;
            before.clazz = clazz;
            equipNewcomer(before);
            // Both characters share class and equipment, so any difference in their numbers comes
            // from the ten points alone.
            Character after = before;
            after.base[attribute] += points;
            std::string given;
            // The order of the gains matters: their lines are joined as they come, and the whole
            // text is compared with the client's.
            for (const Gain& gain : gains()) {
                if (gain.attribute != attribute || (gain.clazz != clazz && gain.clazz != Gain::EVERY_CLASS))
                    continue;
                const int value = gain.value * points;
                // Shares and chances are shown as percentages, everything else as a plain number.
                const bool isPercent = gain.isShare || chances.contains(gain.option);
                given += "\n" + T().*labels.at(gain.option) + "+" +
                         (isPercent ? MainItem::getNopercent(value) + "%" : std::to_string(value));
                // A gain for all damage has no number of its own here, so plain damage stands for
                // it.
                const int option = gain.option == Gain::ALL_DAMAGE ? DAMAGE : gain.option;
                // A plain gain must raise its number by at least its value; more is fine, because
                // another gain may feed the same number. What a share adds depends on what it is a
                // share of, so it is only required not to lower anything.
                EXPECT_GE(numberOf(after, option) - numberOf(before, option), gain.isShare ? 0 : value) << given;
            }
            EXPECT_EQ(given, TabInfoChar::infoShow(attribute, clazz, points));
        }
}

TEST_F(FightTest, BlowsComeBackOrGoThroughAllDefence) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    bring(an, meadow, 50, 23);
    bring(binh, meadow, 50, 23);
    server.with([](World& world) {
        constexpr int always = 10'000, never = -always, muchDefence = 10'000'000;
        Person &one = *world.playerOf("an")->person, &other = *world.playerOf("binh")->person;
        // This stays a reference to the options of the jacket he wears, so the assignments further
        // down change his equipment at once.
        auto& jacket = other.character.worn[SLOT_JACKET]->options;
        jacket = {{DODGE, never}, {DEFENCE, muchDefence}};
        // Both are restored before the blow, so the return value is the damage of this blow alone,
        // and the striker's health afterwards shows only what came back to him.
        auto strike = [&] {
            for (Person* person : {&one, &other}) person->character.rest();
            strikePersons(one, skills().front(), {&other});
            return other.character.maxHp() - other.character.hp;
        };
        // Even ten million points of defence let one point of damage through.
        EXPECT_EQ(strike(), 1);
        // The other's defence is still in place, so the much greater damage is due to piercing
        // alone.
        one.character.worn[SLOT_JACKET]->options = {{PIERCING, always}};
        EXPECT_GT(strike(), 100);
        // Without reflection the striker stays whole. The same check turns round below, once the
        // jacket reflects.
        EXPECT_EQ(one.character.hp, one.character.maxHp());
        jacket = {{DODGE, never}, {REFLECTION, always}};
        EXPECT_GT(strike(), 100);
        EXPECT_LT(one.character.hp, one.character.maxHp());

        // The jacket still reflects when the monster strikes its prey, so the health it loses
        // within this second is its own blow coming back.
        Monster& monster = other.place->monsters.front();
        other.place->moveTo(other, monster.x, monster.y);
        monster.prey = &other;
        monster.struckAt = world.now();
        world.advance(1000);
        EXPECT_LT(monster.hp, monster.kind.hp);
    });
}

TEST_F(FightTest, WhatBeginnersHuntLeavesThoseAloneWhoStopStriking) {
    Visitor visitor(server, 0, "an");
    bring(visitor, meadow, 50, 23);
    visitor.with([](Player& player) {
        player.character->base[2] = 1000; // he bears it all
        player.character->rest();
        for (Monster& monster : player.person->place->monsters) {
            if (monster.kind.level > 4) continue;
            player.person->place->moveTo(*player.person, monster.x, monster.y);
            // With this much health it survives the blow; a dead monster would say nothing about
            // how long it stays angry.
            monster.hp = 10'000;
            strikeMonsters(*player.person, skills().front(), {&monster});
            // After five seconds each struck monster still has its prey. After ten, those of
            // levels 1 and 2 have let go, while those of levels 3 and 4 keep after him.
            player.world.advance(5000);
            EXPECT_EQ(monster.prey, &*player.person) << monster.kind.name;
            player.world.advance(5000);
            EXPECT_EQ(monster.prey != nullptr, monster.kind.level > 2) << monster.kind.name;
        }
    });
}

TEST_F(FightTest, ABlowCostsWhatTheSkillSaysAndNothingElseCounts) {
    Visitor visitor(server, 0, "an");
    bring(visitor, meadow, 50, 23);
    visitor.with([](Player& player) {
        Person& person = *player.person;
        Monster& monster = person.place->monsters.front();
        // Tells whether the request cost the monster any health, which is how a refused blow is
        // told from one that counts.
        const auto strike = [&](int skill, int target) {
            const int before = monster.hp;
            player.receive(blow(Code::FIRE_MONSTER, skill, target));
            return monster.hp < before;
        };
        // He stands on the monster, so distance can't be the reason why the next blows fail.
        person.x = monster.x;
        person.y = monster.y;
        EXPECT_FALSE(strike(1, monster.id)) << "never learned";
        EXPECT_FALSE(strike(120, monster.id)) << "no such skill";
        EXPECT_FALSE(strike(0, 32000)) << "no such monster";
        EXPECT_TRUE(strike(0, monster.id));
        // No time has passed since the blow before, which is the only thing that differs.
        EXPECT_FALSE(strike(0, monster.id)) << "the skill has yet to rest";
        person.x = monster.x + 1000;
        // The second gives the skill its rest, so that the distance alone stops the next blow.
        // hunt() strikes once a second too.
        player.world.advance(1000);
        EXPECT_FALSE(strike(0, monster.id)) << "too far away";
    });
    // Of the six requests above only one hit, and its message begins with the id of the striker.
    const Bytes hits = visitor.next(Code::FIRE_MONSTER);
    EXPECT_EQ(myReader(hits).readShort(), visitor.id);
}

// His client has paid for it.
TEST_F(FightTest, WhoStrikesNothingHearsHowMuchManaHeHas) {
    Visitor visitor(server, 0, "an");
    bring(visitor, meadow, 50, 23);
    constexpr int nobody = 32000;
    // The two blows name a target that doesn't exist. The buff ends with a 0 where a cast with a
    // target has a 1 and the two bytes of its id.
    for (const Message& one : {blow(Code::FIRE_MONSTER, 0, nobody), blow(Code::FIRE_PK, 0, nobody),
                               request(Code::BUFF, 13, PERSON, 0)}) {
        visitor.send(one.command, one.payload);
        const Bytes news = visitor.next(Code::USE_POTION);
        myReader in(news);
        in.readBytes(1 + 2 + 2); // who, and no potion
        EXPECT_EQ(in.readByte(), int(Vital::Mana));
        // His mana equals its maximum, so the server has taken nothing. It doesn't matter which of
        // the two reads runs first, since they are only compared with each other.
        EXPECT_EQ(in.readInt(), in.readInt()) << "all that he can have";
    }
}

TEST_F(FightTest, WhatAMonsterDropsGoesIntoOneBagOnce) {
    Visitor visitor(server, 0, "an");
    bring(visitor, meadow, 50, 23);
    visitor.with([](Player& player) {
        Person& person = *player.person;
        Place& place = *person.place;
        place.drops.push_back({77, POTIONS, 4, 1, {}, person.x, person.y, player.world.now() + 60000});
        const Message pick = request(Code::GET_ITEM_MAP, 0, 77, POTIONS);
        // What a newcomer carries already fills a bag of this size, so the drop has to stay on the
        // ground instead of getting lost.
        player.character->bagSize = 2;
        player.receive(pick);
        EXPECT_EQ(place.drops.size(), 1u) << "the bag is full";
        player.character->bagSize = 42;
        // The same request comes twice. The first takes the drop, the second finds nothing, and
        // the count stays at 1.
        player.receive(pick);
        player.receive(pick);
        EXPECT_EQ(player.character->bag.potions[4], 1);
    });
}

TEST_F(FightTest, ASkillTakesAsManyPointsAsTheLevelAllows) {
    Visitor visitor(server, 0, "an");
    visitor.with([](Player& player) {
        constexpr int skill = 1, points = 3; // each takes three levels more
        Character& character = *player.character;
        // This is just the level that the first point needs; a second one would need three more.
        character.level = skillOf(skill)->level;
        character.skillPoints = points;
        // He asks for all three points. The first round grants one and leaves two, and the second
        // changes nothing, so points that can't be used aren't lost.
        for (int times = 0; times < 2; times++) {
            player.receive(request(Code::ADD_BASE_SKILL_POINT, 1, skill, 0, points));
            EXPECT_EQ(character.skills[skill], 1);
            EXPECT_EQ(character.skillPoints, points - 1);
        }
    });
}

TEST_F(FightTest, WhoLosesADuelLives) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    bring(an, meadow, 50, 23);
    bring(binh, meadow, 50, 23);
    server.with([](World& world) {
        Player &one = *world.playerOf("an"), &other = *world.playerOf("binh");
        const Message strike = blow(Code::FIRE_PK, 0, other.person->id);
        const int before = other.character->hp;
        one.receive(strike);
        EXPECT_EQ(other.character->hp, before) << "they are at peace";
        // Step 0 challenges the named player and step 1 accepts his challenge.
        auto ask = [](int step, const std::string& name) {
            myWriter out;
            out.writeByte(step);
            out.writeUTF(name);
            return Message{Code::THACH_DAU, out.takeData()};
        };
        one.character->gold = 1000;
        // One coin short of the stake, so the challenge below comes to nothing, and getting the
        // money afterwards doesn't revive it. Only a new challenge, made while he can pay, leads
        // to a duel.
        other.character->gold = duelStake - 1;
        other.receive(ask(1, "an"));
        EXPECT_FALSE(other.person->rival) << "nobody has challenged him";
        one.receive(ask(0, "binh"));
        other.character->gold = duelStake;
        other.receive(ask(1, "an"));
        EXPECT_FALSE(other.person->rival) << "he couldn't pay when he was challenged";
        one.receive(ask(0, "binh"));
        other.receive(ask(1, "an"));
        EXPECT_EQ(one.person->rival, other.person->id);
        EXPECT_EQ(one.character->gold, 1000 - duelStake);
        // Blows may miss and the first ones fall into the countdown, so this takes as many rounds
        // as it needs. The limit keeps a duel without end from hanging the test.
        for (int i = 0; i < 200 && one.person->rival; i++) {
            one.receive(strike);
            world.advance(1000);
        }
        EXPECT_FALSE(one.person->rival || other.person->rival);
        EXPECT_EQ(other.person->flag, Person::NO_FLAG);
        EXPECT_EQ(other.character->hp, other.character->maxHp()) << "monsters may stand around";
        // Both stakes go to the winner: 1000 less his own stake, plus two stakes, is 1000 plus
        // one.
        EXPECT_EQ(one.character->gold, 1000 + duelStake);
        EXPECT_EQ(other.character->gold, 0);

        // The winner pays a stake again and is back at 1000. By going home he loses it, and the
        // one who stayed gets both.
        other.character->gold = duelStake;
        one.receive(ask(0, "binh"));
        other.receive(ask(1, "an"));
        one.goHome();
        EXPECT_FALSE(other.person->rival) << "the other one has fled";
        EXPECT_EQ(one.character->gold, 1000);
        EXPECT_EQ(other.character->gold, 2 * duelStake);
    });
    for (Visitor* each : {&an, &binh}) {
        const Bytes news = each->next(Code::INFO_FROM_SERVER); // which waits until he has read it
        EXPECT_TRUE(myReader(news).readUTF().starts_with("an đã thắng"));
    }
}

TEST_F(FightTest, NoBlowOfADuelCountsBeforeItsCountdownIsOver) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    for (Visitor* each : {&an, &binh}) bring(*each, meadow, 50, 23);
    server.with([](World& world) {
        Player &one = *world.playerOf("an"), &other = *world.playerOf("binh");
        // This flag would let him strike at once. The duel has to take it away until the countdown
        // is over.
        one.receive(request(Code::PK, Person::MASSACRE));
        beginDuel(*one.person, *other.person, 0);
        const int whole = other.character->hp;
        // The world advances after each round, so the blows fall at seconds 0 to 4. The loop ends
        // at second 5, when the duel's flag has to be there.
        for (int i = 0; i < 5; i++, world.advance(1000)) {
            one.receive(blow(Code::FIRE_PK, 0, other.person->id));
            EXPECT_EQ(other.character->hp, whole) << i;
            EXPECT_EQ(one.person->flag, Person::NO_FLAG) << "his client lets him strike";
        }
        EXPECT_EQ(one.person->flag, Person::DUEL);
        while (other.character->hp == whole) { // he may miss
            one.receive(blow(Code::FIRE_PK, 0, other.person->id));
            world.advance(1000);
        }
    });
    for (Visitor* each : {&an, &binh}) {
        const Bytes countdown = each->next(Code::UPDATE_INFO_CLAN_HOLD);
        EXPECT_EQ(Bytes(countdown.begin(), countdown.begin() + 4), (Bytes{1, 1, 0, 5})) << each->name;
    }
}

TEST_F(FightTest, OnlyABlowThatHurtsEndsADuel) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    for (Visitor* each : {&an, &binh}) bring(*each, meadow, 50, 23);
    server.with([](World& world) {
        constexpr int always = 20000;
        Person &one = *world.playerOf("an")->person, &other = *world.playerOf("binh")->person;
        // Replaces all options of the other's jacket with a single one and sets the health of both
        // anew, so no call depends on the one before.
        auto strike = [&](int option, int hp, int hpOfOther) {
            other.character.worn[SLOT_JACKET]->options = {{option, always}};
            one.character.hp = hp;
            other.character.hp = hpOfOther;
            strikePersons(one, skills().front(), {&other});
        };
        beginDuel(one, other, 0);
        // The countdown has to pass first, or the blows wouldn't count for reasons of their own.
        world.advance(5000);
        // The other has a single point of health left, so any hit would end the duel; that it goes
        // on shows that the blow was dodged.
        strike(DODGE, 1000, 1);
        EXPECT_TRUE(one.rival) << "a miss";
        // The other starts each round with full health and the striker with 2 points, so it is the
        // reflected blow that decides. The rounds repeat until one does.
        other.character.base[Character::HEALTH] = 100;
        while (one.rival) strike(REFLECTION, 2, other.character.maxHp());
        // The loser of a duel doesn't stay down but gets his full health back.
        EXPECT_EQ(one.character.hp, one.character.maxHp()) << "his own blow has come back";
    });
}

TEST_F(FightTest, ABuffIsForTheCasterAndHisPartyAndTheStrongestCounts) {
    constexpr int strong = 13, weak = 14, longer = 18;
    Visitor an(server, 0, "an"), binh(server, 1, "binh"), chi(server, 2, "chi"), dung(server, 3, "dung");
    for (Visitor* each : {&an, &binh, &chi}) bring(*each, meadow, 50, 23);
    // The same map but thirty columns away, which is too far for the buff even though he is in the
    // party.
    bring(dung, meadow, 20, 23);
    server.with([&](World& world) {
        for (const char* mate : {"binh", "dung"}) joinParty(world, "an", mate);
        Player& caster = *world.playerOf("an");
        // Mana is refilled before each cast, so a cast never fails for want of it.
        auto cast = [&](int skill, int kind, int target) {
            caster.character->mp = 1000;
            caster.receive(request(Code::BUFF, skill, kind, 1, target >> 8, target));
        };
        // The strengths come in the order an, binh, chi, dung.
        auto strengths = [&] {
            std::vector<int> result;
            for (const char* name : {"an", "binh", "chi", "dung"})
                result.push_back(world.playerOf(name)->person->strengthened());
            return result;
        };
        caster.character->skills[strong] = 10;
        caster.character->skills[weak] = caster.character->skills[longer] = 1;
        // The target is a monster, yet the caster and his mate beside him are strengthened.
        cast(strong, MONSTER, caster.person->place->monsters.front().id);
        EXPECT_EQ(strengths(), (std::vector{38, 38, 0, 0}))
            << "a stranger and a friend who is far away get nothing";
        // Named as the target, the stranger gets the weak buff too. The other two keep 38, because
        // the strengths don't add up and the greater one counts.
        cast(weak, PERSON, world.playerOf("chi")->person->id);
        EXPECT_EQ(strengths(), (std::vector{38, 38, 20, 0}));
        // Nothing changes yet, as 38 still hides the new buff. After a minute the first two buffs
        // are over and its 30 comes to light, so a weaker buff is kept beside a stronger one and
        // not dropped.
        cast(longer, PERSON, caster.person->id);
        EXPECT_EQ(strengths(), (std::vector{38, 38, 20, 0}));
        world.advance(60'000);
        EXPECT_EQ(strengths(), (std::vector{30, 30, 0, 0}));
    });
}

TEST_F(FightTest, WhoLearnsWhileHeIsDeadStaysDead) {
    Visitor visitor(server, 0, "an");
    visitor.with([](Player& player) {
        // He is dead from here on, and the levels he gains below must not bring him back.
        player.character->hp = 0;
        teach(*player.person, 1000);
        EXPECT_GT(player.character->level, 1);
        EXPECT_TRUE(player.person->isDead());
    });
}

TEST_F(FightTest, WhoIsAttackedByAMurdererMayStrikeBack) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    bring(an, meadow, 50, 23);
    bring(binh, meadow, 50, 23);
    server.with([](World& world) {
        Person &murderer = *world.playerOf("an")->person, &other = *world.playerOf("binh")->person;
        EXPECT_FALSE(mayFight(other, murderer));
        // Only the murderer's flag changes; the other one has none and may strike all the same.
        setFlag(murderer, Person::MASSACRE);
        EXPECT_TRUE(mayFight(other, murderer));
        // One hit is enough now, and killing him that way leaves no guilt.
        murderer.character.hp = 1;
        other.player->receive(blow(Code::FIRE_PK, 0, murderer.id));
        EXPECT_TRUE(murderer.isDead());
        EXPECT_EQ(other.character.guilt, 0);
    });
}

TEST_F(FightTest, WhoKillsTheInnocentCarriesItsGuiltForAWhile) {
    Visitor an(server, 0, "an"), binh(server, 1, "binh");
    bring(an, meadow, 50, 23);
    bring(binh, meadow, 50, 23);
    server.with([](World& world) {
        Player &killer = *world.playerOf("an"), &victim = *world.playerOf("binh");
        killer.receive(request(Code::PK, Person::MASSACRE));
        victim.character->level = 11; // grown up
        // Returns the guilt that one kill adds. The victim is restored first, since he is dead
        // from the kill before, and gets his flag after that. Each round sets him back to 1 point
        // of health, so the first blow that hits kills him, however many miss.
        const auto kill = [&](int flag) {
            const int before = killer.character->guilt;
            victim.character->rest();
            setFlag(*victim.person, flag);
            while (!victim.person->isDead()) {
                victim.character->hp = 1;
                killer.receive(blow(Code::FIRE_PK, 0, victim.person->id));
                world.advance(1000);
            }
            return killer.character->guilt - before;
        };
        EXPECT_EQ(kill(3), 0) << "he was looking for it";
        const int guilt = kill(Person::NO_FLAG);
        EXPECT_GT(guilt, 0);
        // An hour of world time wears the guilt off completely.
        world.advance(3'600'000);
        EXPECT_EQ(killer.character->guilt, 0);
        killer.character->guilt = 2000;
        // The victim is alive again, so it is the killer's guilt that forbids the fight, though he
        // never took his flag off.
        victim.character->rest();
        EXPECT_FALSE(mayFight(*killer.person, *victim.person));
    });
}

TEST_F(FightTest, ARiddleAsksWhetherSomebodyIsThere) {
    Visitor visitor(server, 0, "an");
    bring(visitor, meadow, 50, 23);
    visitor.with([](Player& player) {
        player.world.killsToRiddle = 1;
        auto& monsters = player.person->place->monsters;
        const std::size_t ordinary = monsters.size();
        const int gems = player.character->gems;
        // The riddle shows itself as one more monster in the place. Killed monsters stay in the
        // list, so only the riddle changes its size.
        auto huntUntilAsked = [&] {
            while (monsters.size() == ordinary) {
                hunt(player);
                player.world.advance(1000);
            }
        };
        huntUntilAsked();
        // Each digit is a request of its own. After the fourth the extra monster is gone and one
        // gem has been earned.
        for (int answer : {1, 7, 3, 9}) player.receive(request(Code::MONSTER_CAPCHAR, answer));
        EXPECT_EQ(monsters.size(), ordinary);
        EXPECT_EQ(player.character->gems, gems + 1);

        // Now nobody answers: the riddle is still there after 170 seconds and gone after 190.
        huntUntilAsked();
        player.world.advance(170'000);
        EXPECT_GT(monsters.size(), ordinary);
        player.world.advance(20'000);
        EXPECT_EQ(monsters.size(), ordinary) << "nobody has answered";
    });
}

TEST_F(FightTest, AShipLandsWhenItIsTime) {
    Visitor visitor(server, 0, "an");
    bring(visitor, harbour, 30, 10);
    visitor.with([](Player& player) {
        constexpr int boatman = -11, arrival = 1;
        const Message land = request(Code::USE_SHIP, arrival);
        // A landing that is refused leaves him in his place, which is what the two checks look at.
        // The first request comes before he has spoken to the boatman, the second right after,
        // when no time has passed at sea.
        player.receive(land);
        EXPECT_TRUE(player.person->place) << "he isn't on board";
        player.receive(request(Code::NPC_INFO, boatman));
        player.receive(land);
        EXPECT_TRUE(player.person->place) << "the sea is wide";
        // After twenty seconds the same request is accepted, and his arrival puts him on the
        // island.
        player.world.advance(20000);
        player.receive(land);
        player.arrive();
        EXPECT_EQ(player.person->place->map.id, island);
    });
}

} // namespace
