/*
 * Checks the movement rules shared by characters on tiny maps drawn as text, where # is a wall, ~
 * is water and a dot is free ground. Tests set a goal or a speed, call one movement method
 * directly and compare the resulting speed or place with exact numbers. setMove() corrects a speed
 * against the tile ahead, and update() carries movements on tick by tick.
 */
#include "Field.h"
#include "world/MountTemplate.h"

namespace duskhold::test {
namespace {

class WalkingTest : public Field {};

TEST_F(WalkingTest, EachWayOfWalkingArrivesByItsOwnRule) {
    drawMeadow(10);
    using Way = void (MainObject::*)();
    // Ends are offsets from the start at 100, 100, and a step is 6 pixels. Towards 20, move_to_XY
    // makes three steps to 18 and stops, since the 2 that remain are less than a step; a distance
    // of 4 isn't walked at all. moveX and moveY cover the rest too and end at 20 and -4.
    struct {
        Way way;
        int dx, dy;
        int endX, endY, action;
    } walks[] = {
        {&MainObject::move_to_XY, 4, 20, 0, 18, MainObject::AC_MOVE}, // stops less than a step away
        {&MainObject::move_to_XY, -20, 6, -18, 0, MainObject::AC_MOVE},
        {&MainObject::moveX, 20, 0, 20, 0, MainObject::AC_MOVE}, // lands on the spot
        {&MainObject::moveY, 0, -4, 0, -4, MainObject::AC_MOVE},
        {&MainObject::move_to_XY_Normal, 13, -13, 12, -12, MainObject::AC_MOVE},
        {&MainObject::Move_to_Focus_Person, 20, 20, 18, 18, MainObject::AC_STAND},
    };
    for (auto& [way, dx, dy, endX, endY, action] : walks) {
        auto walker = putPlayer(100, 100);
        walker->toX = 100 + dx;
        walker->toY = 100 + dy;
        for (int tick = 0; tick < 20; ++tick) {
            ((*walker).*way)();
            // The qualified name runs the base class's update even where the walker's own class
            // overrides it.
            walker->MainObject::update();
        }
        EXPECT_EQ(walker->x - 100, endX) << dx << ' ' << dy;
        EXPECT_EQ(walker->y - 100, endY) << dx << ' ' << dy;
        EXPECT_EQ(walker->Action, action) << dx << ' ' << dy;
    }
}

TEST_F(WalkingTest, TheTileAheadStopsTurnsOrSlows) {
    draw({".....", ".~.#.", ".....", "####.", "....."});
    MountTemplate bird;
    bird.isFlying = true;
    // typeMount is an index into this list: 0 is a mount that stays on the ground, 1 the flying
    // one, and -1 means on foot.
    MountTemplate::all() = {MountTemplate(), bird};
    struct {
        int column, row, vx, vy;
        bool mayTurn;
        int mount;
        int endVx, endVy;
        bool isWater;
    } steps[] = {
        {0, 1, 20, 0, false, -1, 5, 0, true},                                          // slower in water
        {0, 1, 20, 0, false, 0, 5, 0, true},                                           // on a horse too
        {0, 1, 20, 0, false, 1, 20, 0, false},  {2, 1, 20, 0, false, -1, 0, 0, false}, // a wall
        {2, 1, 20, 0, true, -1, 0, -6, false},                                         // goes around it: up,
        {3, 2, 0, 20, true, -1, 6, 0, false},                                          // to the right,
        {4, 2, 0, 20, true, -1, 0, 20, false},                                         // and straight on
        {3, 2, 0, -20, true, -1, -6, 0, false},
    };
    for (auto& [column, row, vx, vy, mayTurn, mount, endVx, endVy, isWater] : steps) {
        auto walker = putPlayer(column * tile + tile / 2, row * tile + tile / 2);
        walker->typeMount = static_cast<int8_t>(mount);
        walker->vx = vx;
        walker->vy = vy;
        walker->setMove(mayTurn);
        const std::string where = std::to_string(column) + "," + std::to_string(row) + " " + std::to_string(mount);
        EXPECT_EQ(walker->vx, endVx) << where;
        EXPECT_EQ(walker->vy, endVy) << where;
        EXPECT_EQ(walker->isWater, isWater) << where;
    }
}

TEST_F(WalkingTest, WhoeverIsStuckInAWallIsFreedOrStays) {
    // The only free tile is two columns to the right of him, and he is moved onto it. On the
    // second map there is none, so the search has to end and leave him where he is.
    draw({"##.#", "####", "####", "####"});
    auto walker = putPlayer(12, 12);
    walker->setMove(false);
    EXPECT_EQ(LoadMap::me()->getTile(walker->x, walker->y), LoadMap::T_MAP_NORMAL);

    draw({"##", "##"});
    auto prisoner = putPlayer(12, 12);
    prisoner->setMove(false);
    EXPECT_EQ(prisoner->x, 12);
}

TEST_F(WalkingTest, WhomTheServerMovesWaitsInFrontOfAnObstacleThenPasses) {
    drawMeadow(4);
    auto walker = putPlayer(40, 40);
    std::string checks;
    for (int i = 0; i < 26; ++i) {
        // The speed is set again each time because a blocked check makes it 0. He is held ten
        // times, let through fourteen times, then held once more.
        walker->vx = 6;
        walker->setMove(1, LoadMap::T_MAP_STAND);
        checks += walker->vx == 0 ? '#' : '.';
    }
    EXPECT_EQ(checks, "##########..............#.");
}

TEST_F(WalkingTest, HopsSlidesAndLeapsLandWhereTheyShould) {
    drawMeadow(20);
    auto walker = putPlayer(40, 40);
    walker->jum();
    std::vector<int> heights;
    while (walker->isjum) {
        walker->MainObject::update();
        heights.push_back(walker->yjum);
    }
    // The hop rises by 10, 15, 20 and 25, then by 2, and falls by 5, 7, 9 and so on. The last fall
    // would be 17 from a height of 12, so it is cut off at the ground.
    EXPECT_EQ(heights, (std::vector{10, 25, 45, 70, 72, 67, 60, 51, 40, 27, 12, 0}));

    walker->isMoveOut = true;
    walker->yMoveOut = 140;
    std::vector<int> places;
    while (walker->isMoveOut) {
        walker->MainObject::update();
        places.push_back(walker->y - 40);
    }
    // Each tick covers half of what is left, rounded down: 50 of 100, 25 of 50, 12 of 25. Half of
    // the last pixel would be 0, so that one is covered whole; otherwise the slide would never
    // end.
    EXPECT_EQ(places, (std::vector{50, 75, 87, 93, 96, 98, 99, 100}));

    draw({".#..", "...."});
    auto robber = putPlayer(12, 12);
    robber->iscuop = true;
    robber->vx = 20;
    robber->toX = 80;
    // With iscuop set, a single call takes him from 12 to 80, past the wall in the second column,
    // and leaves him standing.
    robber->Move_to_Focus_Person();
    EXPECT_EQ(robber->x, 80);
    EXPECT_EQ(robber->Action, MainObject::AC_STAND);
}

} // namespace
} // namespace duskhold::test
