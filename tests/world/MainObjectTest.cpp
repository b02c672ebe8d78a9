/*
 * Checks what the shared base of players and monsters does on its own: lookup by id and category,
 * states that hold an object still, the lift and speed of a mount, and the frames of a title. The
 * fixture puts objects into the static list of GameScreen, which the lookups search, and the tests
 * then drive update() by hand. The client supplies the clock against which the holds run out.
 */
#include "app/Client.h"
#include "game/GameScreen.h"
#include "platform/mSystem.h"
#include "world/MainObject.h"
#include "world/MountTemplate.h"

namespace duskhold::test {
namespace {

class MainObjectTest : public testing::Test {
protected:
    Ref<MainObject> add(int id, int kind, int x = 0, int y = 0) {
        auto object = make<MainObject>(id, kind, "", x, y);
        object->vMax = 6;
        GameScreen::Vecplayers().addElement(object);
        return object;
    }

    Client client;
};

TEST_F(MainObjectTest, TheObjectWithAnIdIsFound) {
    // Two players share id 5 on purpose: get_Object must give the one added last, get_Item_Object
    // the one added first. The id 0x10007 has 7 in its low 16 bits, so a search for 7 has to find
    // it.
    auto old = add(5, MainObject::CAT_PLAYER), recent = add(5, MainObject::CAT_PLAYER),
         monster = add(5, MainObject::CAT_MONSTER), far = add(0x10007, MainObject::CAT_PLAYER);
    EXPECT_EQ(MainObject::get_Object(5, MainObject::CAT_PLAYER), recent);
    EXPECT_EQ(MainObject::get_Object(7, MainObject::CAT_PLAYER), far); // messages carry 16 bits
    EXPECT_EQ(MainObject::get_Item_Object(5), old);
    EXPECT_EQ(MainObject::get_Item_Object(5, MainObject::CAT_MONSTER), monster);
    EXPECT_FALSE(MainObject::get_Object(6, MainObject::CAT_PLAYER));
}

TEST_F(MainObjectTest, WhatHoldsAnObjectEnds) {
    struct {
        bool MainObject::*isHeld;
        int64_t MainObject::*until;
    } states[] = {{&MainObject::isSleep, &MainObject::timeSleep},
                  {&MainObject::isStun, &MainObject::timeStun},
                  {&MainObject::isDongBang, &MainObject::timeDongBang},
                  {&MainObject::isBinded, &MainObject::timeBind},
                  {&MainObject::isno, &MainObject::timeno}};
    // Each state is a flag with its own deadline, reached through member pointers so that one body
    // tests them all.
    for (auto& [isHeld, until] : states) {
        auto object = add(1, MainObject::CAT_PLAYER);
        auto walk = [&] {
            object->toX = object->x + 100;
            object->move_to_XY();
            object->update();
            return object->x;
        };
        object.get()->*isHeld = true;
        object.get()->*until = mSystem::currentTimeMillis() + 1000;
        EXPECT_EQ(walk(), 0);
        // These ticks have to carry the clock past the deadline of 1000 ms; the update after them
        // clears the hold, and the next walk covers one full step.
        client.tick(60);
        object->update();
        EXPECT_EQ(walk(), object->vMax);

        object.get()->*isHeld = true;
        object.get()->*until = mSystem::currentTimeMillis() + 1000;
        // Death ends the hold at once, although its deadline is still ahead.
        object->Action = MainObject::AC_DIE;
        object->update();
        EXPECT_FALSE(object.get()->*isHeld);
    }
}

TEST_F(MainObjectTest, AMountLiftsItsRiderAndMakesHimFaster) {
    MountTemplate horse;
    // The rider faces up, so the third entry, 17, is his lift. His step is vMax 6 plus the horse's
    // 3, which makes 9.
    horse.rows[MountTemplate::DY_CHAR_STAND] = {15, 16, 17, 18}; // left, right, up, down
    horse.speed = 3;
    MountTemplate::all() = {horse};
    auto rider = add(1, MainObject::CAT_PLAYER);
    rider->typeMount = 0;
    rider->Direction = MainObject::DIR_UP;
    rider->update();
    EXPECT_EQ(rider->dyMount, 17);
    EXPECT_EQ(rider->step(), 9);
    rider->typeMount = -1;
    rider->update();
    EXPECT_EQ(rider->dyMount, 0);
    rider->typeMount = 9; // a kind that the server has not described
    rider->update();
    EXPECT_EQ(rider->step(), 6);
}

TEST_F(MainObjectTest, ATitleShowsAFrameForFiveTicks) {
    auto hero = add(1, MainObject::CAT_PLAYER);
    struct {
        int frames, tick, shown;
    } paints[] = {
        {6, 3, 0}, {6, 4, 0}, {6, 5, 1}, {6, 5, 1}, {6, 21, 4}, {6, 35, 1}, {6, 9999, 1}, // after many ticks
        {6, 2, 2}, // the ticks began again after 10,000
        {1, 7, 0}, {0, 8, 0},
    };
    // The hero keeps his frame from row to row, so their order matters. Up to 9999 the frames
    // agree with tick / 5 modulo the count: 35 / 5 = 7 gives 1, and 9999 / 5 = 1999 gives 1. At
    // tick 2 that would be 0, but 2 is expected, one on from the frame last shown.
    for (auto& [frames, tick, shown] : paints) {
        hero->AdvanceTitleFrame(frames, tick);
        EXPECT_EQ(hero->FrameName, shown) << tick;
    }
}

} // namespace
} // namespace duskhold::test
