/*
 * Runs the whole game against a practice server and checks that the own character's place on
 * screen and the place known to the server stay in step. Keys, taps, ways set by a test or moves
 * ordered by the server set him walking. The messages received by the server then show what he
 * reported. Tests begin with rest(), which lets earlier movement end and empties that record, so
 * what is counted afterwards belongs to the walk under test.
 */
#include "app/GameCanvasDialogs.h"
#include "game/LoadMap.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "practice/Fight.h"
#include "practice/Wire.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

class PlayerWalkTest : public testing::Test {
protected:
    Player& own() { return *GameScreen::player(); }
    // Stands still, with the server knowing it.
    void rest() {
        // The order matters: the steps let the last report go out, and only then is the record
        // emptied.
        game.stage.step(60);
        clearRequests();
    }
    void clearRequests() {
        server.with([](practice::World& world) { world.received.clear(); });
    }
    // The places that he has told the server, in order.
    std::vector<std::pair<int, int>> reports() {
        // Other requests are skipped. In the payload x comes before y, and reading x in a
        // statement of its own keeps that order plain. The places are copied out, so the caller
        // can use them after the access to the world has ended.
        std::vector<std::pair<int, int>> places;
        server.with([&](practice::World& world) {
            for (const Message& request : world.received) {
                if (request.command != Cmd_Message::OBJECT_MOVE) continue;
                myReader in(request.payload);
                int x = in.readShort();
                places.push_back({x, in.readShort()});
            }
        });
        return places;
    }
    // A free tile so many tiles away whose way there is free, too.
    std::pair<int, int> freePlace(int tiles) {
        constexpr int tile = LoadMap::wTile;
        // Tries right, left, down and up, and takes the first direction for which findWay()
        // returns a way; an empty one means that there is none. If all four fail, the test is
        // marked as failed but runs on with his present place.
        for (auto [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
            int x = own().x + dx * tiles * tile, y = own().y + dy * tiles * tile;
            if (!own().findWay(x, y, tiles + 1).empty()) return {x, y};
        }
        ADD_FAILURE() << "no room to walk";
        return {own().x, own().y};
    }

    // The server moves him there.
    void put(int x, int y) {
        game.hear([=](practice::Player& player) {
            practice::Person& person = *player.person;
            // The server's person moves first and the message is written from him, so the client
            // is told exactly the place that the server already holds.
            person.place->moveTo(person, x, y);
            player.send(Cmd_Message::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, person); });
        });
    }
    // The flag and its end belong together. As a static function it fits the plain function
    // pointer in the table of cases below.
    static void stun(Player& own) {
        own.isStun = true;
        own.timeStun = mSystem::currentTimeMillis() + 1000;
    }

    // The game is built from the server and refers to it, so the server has to be declared first;
    // it is then also destroyed last.
    GameServer server;
    Playing game{server};
};

TEST_F(PlayerWalkTest, ReportsFourTimesASecondAndOnceAtRest) {
    rest();
    const int x = own().x;
    game.stage.host.input.key(host::Key::Left, true);
    game.stage.step(50);
    game.stage.host.input.key(host::Key::Left, false);
    game.stage.step(60);
    EXPECT_LT(own().x, x);
    EXPECT_TRUE(game.until([&] { return !reports().empty() && reports().back() == std::pair(own().x, own().y); }));
    // Fifty steps of walking must not give fifty reports. Once the last one names the place where
    // he stopped, a hundred further steps at rest add none.
    EXPECT_LE(reports().size(), 6);
    clearRequests();
    game.stage.step(100);
    EXPECT_TRUE(reports().empty());
}

TEST_F(PlayerWalkTest, WhoFallsOnHisWayReportsItOnce) {
    rest();
    game.stage.host.input.key(host::Key::Left, true);
    game.stage.step(20);
    game.hear([](practice::Player& player) {
        // Restoring minus his whole health leaves him with none. The key stays pressed, so the
        // hundred steps afterwards also show that a dead character doesn't go on reporting.
        practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
    });
    EXPECT_TRUE(game.until([&] { return own().Action == MainObject::AC_DIE; }));
    clearRequests();
    game.stage.step(100);
    EXPECT_LE(reports().size(), 1);
}

TEST_F(PlayerWalkTest, StandsWhereTheServerHasHimWhateverComesBetween) {
    constexpr int tiles = 4, all = tiles * LoadMap::wTile;
    constexpr auto strike = [](Player& own) { own.posTransRoad.clear(); };
    constexpr auto report = [](Player& own) { GlobalService::player_move(own.x, own.y); };
    // The entry left says how much of the way remains when the event strikes: the full length
    // means at once, half of it midway. A blow clears the road, so he stays short of the goal.
    // After a report or a stun he still gets there.
    struct {
        const char* name;
        int left; // of the way, map pixels
        void (*happens)(Player&);
        bool arrives;
    } cases[] = {
        {"a blow on the way", all / 2, strike, false},
        {"a report that crosses it", all, report, true},
        {"a stun at once", all, stun, true},
        {"a stun on the way", all / 2, stun, true},
        {"a stun just before the end", 20, stun, true},
    };
    for (auto& [name, left, happens, arrives] : cases) {
        rest();
        auto [x, y] = freePlace(tiles);
        put(x, y);
        auto isNear = [&] { return MainObject::getDistance(own().x, own().y, x, y) <= left; };
        // The lock shows that the server's move has reached him. Without that condition, the cases
        // that strike at once would pass before the message arrived, since the full distance
        // already satisfies isNear().
        EXPECT_TRUE(game.until([&] { return Player::isLockKey() && isNear(); })) << name;
        happens(own());
        game.stage.step(120);
        EXPECT_EQ(std::pair(own().x, own().y) == std::pair(x, y), arrives) << name;
        game.settle();
        // This holds in every case, whether he arrived or not: the server must have him where he
        // really stands.
        game.hear([&](practice::Player& player) {
            EXPECT_EQ(std::pair(player.person->x, player.person->y), std::pair(own().x, own().y)) << name;
        });
    }
}

// As a hunter does who belongs elsewhere.
TEST_F(PlayerWalkTest, ReportsTheWayThatHeTakesInPlaceOfTheServers) {
    rest();
    const int x = own().x, y = own().y;
    auto [xPut, yPut] = freePlace(4);
    put(xPut, yPut);
    auto left = [&] { return MainObject::getDistance(own().x, own().y, xPut, yPut); };
    // He is let almost to the end of the server's way, less than a tile from it, before he turns
    // back. The record is emptied just before the new way, so more than one report means that he
    // also told of places in between.
    EXPECT_TRUE(game.until([&] { return Player::isLockKey() && left() < LoadMap::wTile; }));
    clearRequests();
    own().walkAlong(own().findWay(x, y, 5));
    game.stage.step(60);
    game.settle();
    EXPECT_GT(reports().size(), 1) << "not only the end of it";
}

TEST_F(PlayerWalkTest, WhoIsHeldOnHisWayStandsStillAndGoesOnAfterwards) {
    // Each kind of hold is a flag with its own end time. Pointers to members let one loop run the
    // same walk for all four.
    const struct {
        const char* name;
        bool MainObject::*isHeld;
        int64_t MainObject::*until;
    } cases[] = {{"stunned", &MainObject::isStun, &MainObject::timeStun},
                 {"frozen", &MainObject::isDongBang, &MainObject::timeDongBang},
                 {"asleep", &MainObject::isSleep, &MainObject::timeSleep},
                 {"bound", &MainObject::isBinded, &MainObject::timeBind}};
    for (auto& [name, isHeld, until] : cases) {
        SCOPED_TRACE(name);
        rest();
        auto [x, y] = freePlace(4);
        own().walkAlong(own().findWay(x, y, 5), x, y);
        game.stage.step(5);
        own().*isHeld = true;
        own().*until = mSystem::currentTimeMillis() + 1000;
        // These steps let the halt take effect and its report go out before counting begins.
        game.stage.step(2);
        game.settle();
        clearRequests();
        game.stage.step(30);
        game.settle();
        // He must still be held here, or the checks on his action and his reports would say
        // nothing about it.
        EXPECT_TRUE(own().*isHeld);
        EXPECT_EQ(own().Action, MainObject::AC_STAND) << "he doesn't run on the spot";
        EXPECT_LE(reports().size(), 1);
        game.stage.step(60);
        // The way outlasts the hold: he finishes it to the exact pixel without being sent again.
        EXPECT_EQ(std::pair(own().x, own().y), std::pair(x, y));
    }
}

TEST_F(PlayerWalkTest, ATapOnTheGroundLeadsThere) {
    rest();
    auto [x, y] = freePlace(4);
    const Camera& view = MainScreen::cameraMain();
    // With everyone else gone, the tap can only mean the ground and not a person or monster
    // standing there.
    GameScreen::Vecplayers().removeIf([&](const Ref<MainObject>& object) { return !object->isMainChar(); });
    // A click is in screen coordinates, so the camera's offset is taken from the place on the map.
    game.click(x - view.xCam, y - view.yCam);
    game.stage.step(100);
    // Only the tile is compared, since a tap need not end on the exact pixel. An empty road shows
    // that he has finished the way and isn't just passing.
    EXPECT_EQ(own().x / LoadMap::wTile, x / LoadMap::wTile);
    EXPECT_EQ(own().y / LoadMap::wTile, y / LoadMap::wTile);
    EXPECT_TRUE(own().posTransRoad.empty());
    EXPECT_TRUE(game.until([&] { return !reports().empty() && reports().back() == std::pair(own().x, own().y); }));
}

TEST_F(PlayerWalkTest, EndsAWayOnTheVerySpot) {
    rest();
    auto [x, y] = freePlace(3);
    // The way itself leads from tile to tile. The last two arguments add the exact end, here 5 and
    // 3 pixels off the place that was searched for.
    own().walkAlong(own().findWay(x, y, 5), x + 5, y + 3);
    game.stage.step(100);
    EXPECT_EQ(std::pair(own().x, own().y), std::pair(x + 5, y + 3));
}

TEST_F(PlayerWalkTest, StopsWhenSomethingElseGetsTheKeys) {
    rest();
    game.stage.host.input.key(host::Key::Left, true);
    game.stage.step(5);
    // The key is never released, so he has to stop because the dialog takes the keys, not because
    // of an event from the keyboard. Two steps are allowed for that before his place is noted.
    GameCanvas::start_Ok_Dialog("News");
    game.stage.step(2);
    const int x = own().x;
    game.stage.step(20);
    EXPECT_EQ(own().x, x);
}

TEST_F(PlayerWalkTest, StopsWhenADungeonEnds) {
    rest();
    game.stage.host.input.key(host::Key::Left, true);
    game.stage.step(5);
    // Makes sure that he really was walking left, with the key still held, before the end of the
    // dungeon stops him.
    EXPECT_LT(own().vx, 0);
    LoadMap::isShowEffAuto() = LoadMap::EFF_PHOBANG_END;
    game.stage.step(2);
    const int x = own().x;
    game.stage.step(20);
    EXPECT_EQ(own().x, x);
}

} // namespace
} // namespace duskhold::test
