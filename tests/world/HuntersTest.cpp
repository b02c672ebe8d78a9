/*
 * Lets characters under automatic play hunt on a practice server, and disturbs them with stuns,
 * deaths, riddles, lost lines and slow answers. Each client is a tab, counted from 1; `in` runs
 * code on the client's side, `with` on the server's. `pass` moves the server's world and the
 * clients forward together on a held clock. Success is mostly read from what the server has
 * recorded: the kills of a person, which `newKills` takes and resets, and the messages in
 * world.received, which `strikes` clears before it looks for a blow.
 */
#include "automation/ModManager.h"
#include "game/PaintInfoGameScreen.h"
#include "login/Players.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/OwnCharacter.h"
#include "world/Player.h"

#include <limits>
#include <optional>
#include <random>

namespace duskhold::test {
namespace {

constexpr int minute = 60; // seconds

// Hunters differ only in name, class and tile. 30,000 gems last for the deaths in these tests,
// unless a test takes them away; at this level a life costs two, as the tests below reckon.
practice::Character hunter(const std::string& name, int clazz, int column, int row) {
    constexpr int health = 2, mana = 3, plenty = 30'000;
    practice::Character hunter;
    hunter.name = name;
    hunter.clazz = clazz;
    hunter.level = 11; // from which on a second life costs gems
    hunter.gems = plenty;
    dress(hunter, 1);
    hunter.skills = {5, 3, 2, 1};
    hunter.bag.potions = {{health, plenty}, {mana, plenty}};
    hunter.spot = {practice::HIGHLAND, column, row};
    hunter.records = {{1, {0xFF, 0}}, {2, {0}}}; // he knows the game
    hunter.rest();
    return hunter;
}

// Characters whom automatic play leads, and what they have killed.
class Hunters : public Players {
public:
    explicit Hunters(const std::vector<practice::Character>& all) : Players(all) {
        // Puts riddles out of reach, as one would stop a hunt; the test of riddles lowers the
        // number again.
        server.with([](practice::World& world) { world.killsToRiddle = std::numeric_limits<int>::max(); });
        for (int tab = 1; tab <= std::ssize(all); ++tab)
            in(tab, [] {
                ModSettings& settings = ModManager::settings();
                settings.gameSpeed = 1;
                settings.isAutoAttack = settings.isAutoRevive = settings.isAutoHp = settings.isAutoMp = true;
                settings.reviveType = ModSettings::IN_PLACE;
            });
    }
    // Lets time pass while nobody looks at the screen.
    void pass(int seconds) {
        // The world's step is in milliseconds, and the clients run 50 ticks a second. If step were
        // 100, a second would be 10 rounds of 5 ticks. Both divisions drop remainders: a step of
        // 30 would give the clients one tick, 20 ms, for 30 ms of the world, and the two sides
        // would drift apart.
        constexpr int step = practice::World::step, ticks = 50 * step / 1000;
        for (int left = 1000 / step * seconds; left > 0; --left) {
            server.with([](practice::World& world) { world.advance(step); });
            for (int tick = 0; tick < ticks; ++tick) {
                // The clock moves before each tick, so that what a client measures by it keeps
                // pace with the world.
                host::HeldClock::advance(host::Loop::fixedStepSeconds);
                tabs.fixedStep();
            }
            talk.exchange();
        }
    }
    // Since the last call.
    int newKills(int tab) {
        int kills = 0;
        // Reads and resets in one go on the server's side, so that no kill counts twice.
        with(tab, [&](practice::Player& player) { kills = std::exchange(player.person->kills, 0); });
        return kills;
    }
    // Whether he kills another monster within so many seconds.
    bool hunts(int tab, int seconds) {
        // Kills from before the call don't count. After that it looks once a second and returns at
        // the first new one.
        newKills(tab);
        while (seconds-- > 0) {
            pass(1);
            if (newKills(tab) > 0) return true;
        }
        return false;
    }
    // The same for a blow.
    bool strikes(int seconds) {
        // Blows from before the call don't count, and those of all tabs do.
        server.with([](practice::World& world) { world.received.clear(); });
        bool hasStruck = false;
        for (; !hasStruck && seconds > 0; --seconds) {
            pass(1);
            server.with([&](practice::World& world) {
                hasStruck = std::ranges::count(world.received, Cmd_Message::FIRE_MONSTER, &Message::command);
            });
        }
        return hasStruck;
    }
    // Ends when he walks to a monster.
    void awaitPursuit(int tab) {
        EXPECT_TRUE(until([&] {
            return in(tab, [] {
                // He has a target and still some way to go, so what a test does next meets him in
                // mid-walk.
                const Player& player = *GameScreen::player();
                return player.KillFire != -1 && !player.posTransRoad.empty();
            });
        }));
    }
    void kill(int tab) {
        with(tab, [](practice::Player& player) {
            // Takes away exactly the hit points he has left, as the server knows them.
            practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
        });
    }
};

// The server puts him there: he slides, or walks back.
void put(practice::Player& player, int x, int y, int code) {
    // Only tells the client. The server's own position of him stays as it was, unless the caller
    // moves him first, as `disturb` does with moveTo.
    player.send(Cmd_Message::OBJECT_MOVE, [&](myWriter& out) {
        out.writeByte(practice::PERSON);
        out.writeShort(0);
        out.writeShort(player.person->id);
        out.writeShort(x);
        out.writeShort(y);
        out.writeByte(code);
    });
}

void stun(practice::Player& player, int seconds) {
    constexpr int stunned = 7;
    player.send(Cmd_Message::EFF_SERVER, [&](myWriter& out) {
        out.writeByte(stunned);
        out.writeByte(practice::PERSON);
        out.writeShort(player.person->id);
        out.writeShort(seconds);
        out.writeByte(0); // the screen doesn't shake
        out.writeShort(0);
    });
}

TEST(HuntersTest, WhateverStopsHimOnTheWayHeHuntsOn) {
    constexpr int tab = 1, slide = 127;
    struct {
        const char* name;
        void (*begin)(Hunters&);
    } troubles[] = {
        {"stunned",
         [](Hunters& game) {
             game.in(tab, [] {
                 GameScreen::player()->isStun = true;
                 GameScreen::player()->timeStun = mSystem::currentTimeMillis() + 1000;
             });
         }},
        {"pushed",
         [](Hunters& game) {
             game.with(tab, [](practice::Player& player) {
                 put(player, player.person->x, player.person->y + 40, slide);
             });
         }},
        {"put back",
         [](Hunters& game) {
             game.with(tab, [](practice::Player& player) {
                 put(player, player.person->x - 3 * practice::tile, player.person->y, 0);
             });
         }},
        {"killed", [](Hunters& game) { game.kill(tab); }},
        {"without the target",
         [](Hunters& game) { game.in(tab, [] { GameScreen::ObjFocus().lock()->isRemove = true; }); }},
    };
    // One game for the five troubles, so each also starts from what the one before has left.
    Hunters game({hunter("an", 0, 12, 12)});
    for (auto& [name, begin] : troubles) {
        game.awaitPursuit(tab);
        begin(game);
        // Six seconds have to cover the trouble itself, such as the stun of 1000 ms, and the way
        // back to a monster.
        EXPECT_TRUE(game.strikes(6)) << name;
    }
}

// A place some tiles away from the own character that a tap can only mean as the way there.
std::optional<std::pair<int, int>> openGround() {
    constexpr int tiles = 5, crowd = 90; // map pixels
    const Player& own = *GameScreen::player();
    // Tries the right side first, five tiles off, from three rows up to one row down, and takes
    // the first place that is free, has nobody within 90 pixels and can be reached by findWay with
    // a limit of 10.
    for (int side : {1, -1})
        for (int row = -3; row <= 1; ++row) { // farther down lie the skills
            const int x = own.x + side * tiles * practice::tile, y = own.y + row * practice::tile;
            bool isEmpty = true;
            for (const Ref<MainObject>& other : GameScreen::Vecplayers())
                isEmpty &= MainObject::getDistance(x, y, other->x, other->y) > crowd;
            const bool isFree = LoadMap::me()->getTile(x, y) == LoadMap::T_MAP_NORMAL;
            if (isEmpty && isFree && !own.findWay(x, y, 2 * tiles).empty()) return std::pair(x, y);
        }
    // The others move about, so a caller can try again later when nothing is found.
    return {};
}

// A tap on the ground leads him there from the middle of a hunt, and there he hunts on.
TEST(HuntersTest, GoWhereThePlayerSendsThem) {
    constexpr int tab = 1, near = 2 * practice::tile;
    Hunters game({hunter("an", 0, 12, 12)});
    for (int walks = 0; walks < 4; ++walks) {
        std::optional<std::pair<int, int>> goal;
        EXPECT_TRUE(game.until([&] { return (goal = game.in(tab, openGround)).has_value(); }));
        const auto [x, y] = *goal;
        // A click is given in screen pixels, the goal in map pixels; the camera's corner is the
        // difference.
        const Camera view = game.in(tab, [] { return MainScreen::cameraMain(); });
        game.click(x - view.xCam, y - view.yCam);
        auto isThere = [&] {
            const Player& own = *GameScreen::player();
            return MainObject::getDistance(own.x, own.y, x, y) < near;
        };
        EXPECT_TRUE(game.until([&] { return game.in(tab, isThere); }, 5));
        EXPECT_TRUE(game.hunts(tab, minute));
        game.in(tab, [&] {
            const AutoFire::Ground* ground = Player::autoFire().ground();
            // The ground he hunts on has to move with the tap, not stay where he began.
            // ASSERT_TRUE leaves only this lambda, but that is enough to keep a null pointer from
            // being followed.
            ASSERT_TRUE(ground);
            EXPECT_LT(MainObject::getDistance(ground->x, ground->y, x, y), near);
        });
    }
}

// He can't pay for a second life; some day he can.
TEST(HuntersTest, ComesBackToLifeAsSoonAsHeHasTheGems) {
    constexpr int tab = 1;
    Hunters game({hunter("an", 0, 12, 12)});
    EXPECT_TRUE(game.hunts(tab, minute));
    auto give = [&](int gems) {
        game.with(tab, [=](practice::Player& player) {
            // Changing the number alone would leave the client with the old one, so tellMoney
            // follows.
            player.character->gems = gems;
            practice::tellMoney(player);
        });
    };
    give(1);
    game.kill(tab);
    int requests = 0;
    // An hour, minute by minute. Emptying `received` each time keeps a request from being counted
    // twice. More than 60 and fewer than 200 requests mean between one and about 3.3 a minute.
    for (int i = 0; i < 60; ++i) {
        game.pass(minute);
        game.server.with([&](practice::World& world) {
            requests += std::ranges::count(world.received, Cmd_Message::GO_HOME, &Message::command);
            world.received.clear();
        });
    }
    EXPECT_GT(requests, 60);
    EXPECT_LT(requests, 200) << "less and less often";
    // Three pay for one life and leave one, which the last line checks.
    give(3);
    EXPECT_TRUE(game.hunts(tab, 15));
    game.with(tab, [](practice::Player& player) { EXPECT_EQ(player.character->gems, 1); });
}

// Also with the automatic attack of the game's own menu.
TEST(HuntersTest, RiseWhereTheyFallAndStrikeAgainHoweverOftenTheyAreKilled) {
    constexpr int tab = 1, price = 2, deaths = 15;
    for (bool isOfOwnMenu : {false, true}) {
        SCOPED_TRACE(isOfOwnMenu);
        Hunters game({hunter("an", 0, 12, 12)});
        if (isOfOwnMenu)
            game.in(tab, [] {
                // Only the attack changes hands; reviving stays with the settings that Hunters has
                // made.
                ModManager::isAutoAttack() = false;
                Player::autoFire().getReady();
                Player::autoFire().begin();
            });
        EXPECT_TRUE(game.strikes(minute));
        int before = 0;
        game.with(tab, [&](practice::Player& player) { before = player.character->gems; });
        for (int death = 0; death < deaths; ++death) {
            game.kill(tab);
            EXPECT_TRUE(game.strikes(15)) << death;
        }
        game.with(tab,
                  [=](practice::Player& player) { EXPECT_EQ(player.character->gems, before - price * deaths); });
    }
}

// It asks whether somebody is there. The server takes it back after a while, or has fallen silent.
TEST(HuntersTest, StrikeNobodyWhileARiddleStands) {
    constexpr int tab = 1;
    for (bool isSilent : {false, true}) {
        SCOPED_TRACE(isSilent);
        Hunters game({hunter("an", 0, 12, 12)});
        game.server.with([](practice::World& world) { world.killsToRiddle = 1; });
        EXPECT_TRUE(game.until([&] { return game.in(tab, Player::isCapCha); }));
        game.server.with([](practice::World& world) { world.killsToRiddle = 0; });
        game.with(tab, [=](practice::Player& player) { player.misbehaviour.isSilent = isSilent; });
        // Two seconds for blows that were already on their way.
        game.pass(2);
        EXPECT_FALSE(game.strikes(2 * minute));
        // A silent server can't take the riddle back, so there the client has to get out of it by
        // itself. The test counts on `received` still noting what reaches a silent server.
        EXPECT_TRUE(game.strikes(5 * minute));
    }
}

// In the middle of a fight the server may know more than the client has heard.
TEST(HuntersTest, AreSoonBackOverALineThatBreaksEveryMinute) {
    Hunters game({hunter("an", 0, 12, 12)});
    int online = 0;
    for (int second = 1; second <= 20 * minute; ++second) {
        game.pass(1);
        game.server.with([&](practice::World& world) {
            for (practice::Player* player : world.players) {
                // Adds one for each second in which he stands on a map.
                online += player->person && player->person->place;
                if (second % minute == 0) player->loseLine();
            }
        });
    }
    // 480 of 1200 seconds: on average he may be away for up to 36 of each 60.
    EXPECT_GT(online, 8 * minute);
}

TEST(HuntersTest, PayOnceForALifeHoweverLateTheServerAnswers) {
    constexpr int tab = 1, price = 2;
    Hunters game({hunter("an", 0, 12, 12)});
    // Answers come nine seconds late. The line is cut afterwards, so that the hunt goes on over a
    // new one with that delay.
    game.server.with([](practice::World& world) { world.misbehaviour.answersAfter = 9000; });
    game.with(tab, [](practice::Player& player) { player.loseLine(); });
    game.pass(3 * minute); // he is back, on a slow line
    EXPECT_TRUE(game.hunts(tab, minute));
    auto gems = [&] {
        int gems = 0;
        game.with(tab, [&](practice::Player& player) { gems = player.character->gems; });
        return gems;
    };
    const int before = gems();
    game.kill(tab);
    int deaths = 0;
    bool isDead = false;
    // After two minutes it goes on while he is dead, so that a life already asked for is also paid
    // before the gems are compared.
    for (int second = 0; second < 2 * minute || isDead; ++second) {
        ASSERT_LT(second, 5 * minute) << "he lies there";
        game.pass(1);
        const bool wasDead = isDead;
        game.with(tab, [&](practice::Player& player) { isDead = player.person->isDead(); });
        // Counts the moment he dies, not each second he lies there.
        deaths += isDead && !wasDead;
    }
    // Waiting for a late answer must not cost a second time: three deaths take six gems, no more.
    EXPECT_EQ(gems(), before - price * deaths) << deaths << " deaths: his potions come late, too";
    EXPECT_TRUE(game.hunts(tab, minute));
}

// The blows at his rival are the player's.
TEST(HuntersTest, KeepTheirMonstersInADuel) {
    constexpr int ask = 0, accept = 1, stake = 1000;
    Hunters game({hunter("an", 0, 12, 12), hunter("binh", 0, 13, 12)});
    for (int tab : {1, 2}) game.with(tab, [](practice::Player& player) { player.character->gold = stake; });
    // strikes() counts blows from either client, so the second must not hunt.
    game.in(2, [] { ModManager::settings().isAutoAttack = false; });
    game.step(100);
    game.in(2, [] { GlobalService::Thach_Dau(ask, "an"); });
    game.step(20);
    game.in(1, [] {
        PaintInfoGameScreen::timeDoNotClick() = mSystem::currentTimeMillis();
        GlobalService::Thach_Dau(accept, "binh");
    });
    ASSERT_TRUE(game.until([&] { return game.in(1, [] { return !Player::vecPlayerPk().empty(); }); }));
    EXPECT_TRUE(game.strikes(10));
}

// Without points of health he strikes no monster, and nobody tells him when he has some again.
TEST(HuntersTest, GoesOnWhenHeIsHealthyAgain) {
    constexpr int tab = 1;
    Hunters game({hunter("an", 0, 12, 12)});
    EXPECT_TRUE(game.hunts(tab, minute));
    game.with(tab, [](practice::Player& player) {
        player.character->health = 0;
        practice::tellPoints(player, 0, 0);
    });
    game.pass(2);
    EXPECT_FALSE(game.hunts(tab, 3 * minute));
    // Changed without tellPoints, so no message announces it: he has to find out by himself.
    game.with(tab, [](practice::Player& player) { player.character->health = 1; });
    EXPECT_TRUE(game.hunts(tab, 2 * minute));

    // Nor does a server that is no longer there.
    game.with(tab, [](practice::Player& player) {
        player.character->health = 0;
        practice::tellPoints(player, 0, 0);
        // Comes after tellPoints, so that the news of the empty health still goes out.
        player.misbehaviour.isSilent = true;
    });
    game.pass(5 * minute);
    game.with(tab, [](practice::Player& player) { player.character->health = 1; });
    EXPECT_TRUE(game.hunts(tab, 2 * minute));
}

// Although better prey may be elsewhere, and wherever a monster, death or a lost line has left them.
TEST(HuntersTest, StayWhereTheyWerePutAndKeepTheirKills) {
    constexpr int hours = 2, farthest = 20; // tiles
    const std::vector<practice::Character> all{hunter("an", 0, 12, 12), hunter("binh", 2, 40, 13)};
    Hunters game(all);
    std::vector<std::array<int, hours>> kills(all.size());
    for (int passed = 0; passed < hours * minute; ++passed) {
        for (int tab = 1; tab <= std::ssize(all); ++tab) {
            // Rounds 20 and 80 kill them, 40 and 100 cut their lines, so each hour holds one of
            // both.
            if (passed % minute == 20) game.kill(tab);
            if (passed % minute == 40) game.with(tab, [](practice::Player& player) { player.loseLine(); });
        }
        game.pass(minute);
        for (int tab = 1; tab <= std::ssize(all); ++tab) {
            const auto& [map, column, row] = all[tab - 1].spot;
            kills[tab - 1][passed / minute] += game.newKills(tab);
            const auto [x, y] = game.in(tab, [] {
                const Player& own = *GameScreen::player();
                return std::pair(own.x / practice::tile, own.y / practice::tile);
            });
            EXPECT_LE(std::hypot(x - column, y - row), farthest) << tab << " after " << passed << " minutes";
        }
    }
    for (const auto& ofHour : kills) {
        // More than 500 in the first hour is over eight a minute. The last hour may fall behind,
        // but not to half: after 600 it needs at least 301.
        EXPECT_GT(ofHour.front(), 500);
        EXPECT_GT(ofHour.back(), ofHour.front() / 2);
    }
}

// The server pushes, holds and kills them, and the player sends them elsewhere, in the middle of walks and blows.
TEST(HuntersTest, StandInOnePlaceForThemselvesTheServerAndEachOther) {
    constexpr int bursts = 20, noticeable = 5, diagonalStep = 9; // map pixels
    for (int delay : {0, 150, 300}) {
        Hunters game({hunter("an", 0, 12, 12), hunter("binh", 3, 14, 13)});
        for (int tab : {1, 2})
            game.with(tab, [=](practice::Player& player) { player.misbehaviour.answersAfter = delay; });
        // A fixed seed, so each delay starts from the same series of numbers.
        std::minstd_rand random(2);
        // `most` is included: upTo(8) - 4 lies between -4 and 4, so `somewhere` is at most four
        // tiles away along each axis.
        auto upTo = [&](int most) { return static_cast<int>(random() % (most + 1)); };
        auto somewhere = [&](int from) { return from + (upTo(8) - 4) * practice::tile; };
        auto disturb = [&](practice::Player& player) {
            constexpr int slide = 127, walk = 0;
            practice::Person& person = *player.person;
            if (!person.place) return; // he is on his way back
            // 0 stuns, 1 kills, 2 lets him slide and 3 lets him walk.
            const int trouble = upTo(3), x = somewhere(person.x), y = somewhere(person.y);
            if (trouble == 0) return stun(player, 1);
            if (trouble == 1) return practice::restore(person, practice::Vital::Health, -player.character->hp);
            if (!person.place->ground.isFree(x, y)) return;
            // The server moves him first and then tells the client, so both mean the same place.
            person.place->moveTo(person, x, y);
            put(player, x, y, trouble == 2 ? slide : walk);
        };
        auto walk = [&] {
            Player& own = *GameScreen::player();
            const int x = somewhere(own.x), y = somewhere(own.y);
            std::vector<int16_t> way = own.findWay(x, y, 20);
            if (way.empty()) return;
            own.resetMove();
            own.walkAlong(std::move(way));
        };
        for (int burst = 0; burst < bursts; ++burst) {
            SCOPED_TRACE(std::to_string(delay) + " ms, burst " + std::to_string(burst));
            for (int tab : {1, 2}) game.in(tab, [] { ModManager::setAutoAttack(true); });
            game.step(100 + upTo(100));
            for (int troubles = 1 + upTo(3); troubles > 0; --troubles) {
                const int tab = 1 + upTo(1);
                // On average four of five troubles come from the server and one from the player.
                // The pause after it may be 0 steps, so troubles can overlap.
                upTo(4) > 0 ? game.with(tab, disturb) : game.in(tab, walk);
                game.step(upTo(30));
            }
            for (int tab : {1, 2}) game.in(tab, [] { ModManager::setAutoAttack(false); });
            // With the attack off, six seconds let walks and late messages come to an end before
            // positions are compared.
            game.pass(6);
            for (int tab : {1, 2}) {
                std::optional<practice::Person> person;
                // A copy, since the comparison runs on the clients, outside `with`.
                game.with(tab, [&](practice::Player& player) { person.emplace(*player.person); });
                if (person->isDead() || !person->place) continue;
                auto distance = [&](const MainObject& figure) {
                    return MainObject::getDistance(figure.x, figure.y, person->x, person->y);
                };
                EXPECT_LT(game.in(tab, [&] { return distance(*GameScreen::player()); }), noticeable) << tab;
                // 3 - tab is the other tab, so this is how he looks on his companion's screen.
                // There he may be off by a diagonal step, 9 pixels; on his own screen it must be
                // less than 5.
                const Ref<MainObject> figure =
                    game.in(3 - tab, [&] { return MainObject::get_Object(person->id, MainObject::CAT_PLAYER); });
                ASSERT_TRUE(figure);
                EXPECT_LE(distance(*figure), diagonalStep) << tab;
            }
        }
    }
}

} // namespace
} // namespace duskhold::test
