/*
 * Sends positions, departures and changes of area to ReadMessenge as the server would, and looks
 * at what becomes of the figures on the map. The fixture sets up a map and the own character with
 * the number 7, since positions are passed over while a map is still awaited. hear() packs records
 * into one objectMove message, and add() puts a figure at 50, 50 into the shared list of
 * GameScreen, so a toX that is still 50 means that no record has moved it. A number alone names
 * nobody: a player, a pet and a monster may share one.
 */
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MapMessage.h"
#include "skills/ListSkill.h"
#include "world/Other_Players.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int PLAYER = MainObject::CAT_PLAYER, MONSTER = MainObject::CAT_MONSTER, NPC = MainObject::CAT_NPC;

struct Move {
    int kind, ID, x, y, code = 0;
};

class MovementTest : public testing::Test {
protected:
    MovementTest() {
        // The own character is known before the map arrives and joins the list after it. The test
        // of the area counts on his place there: with one more player the list has 2.
        GameScreen::player() = own;
        MapMessage message;
        message.column = message.row = 10;
        message.tiles = mapBytes(40, 40, 0, std::vector<int>(1600, 1));
        message.arrive();
        GameScreen::addPlayer(own);
    }

    static void hear(std::initializer_list<Move> moves, int missingBytes = 0) {
        myWriter out;
        for (const Move& move : moves) {
            out.writeByte(move.kind);
            // One byte, four shorts and one byte make a record of 10 bytes, which matters to the
            // test that cuts a message short.
            for (int value : {0, move.ID, move.x, move.y}) out.writeShort(value);
            out.writeByte(move.code);
        }
        // The cut is made at the end, and missingBytes may not be more than the message has.
        myReader in(ByteView(out.getData()).first(out.getData().size() - missingBytes));
        make<ReadMessenge>()->objectMove(in);
    }
    static Ref<MainObject> add(int kind, int ID) {
        auto object = make<Other_Players>(ID, kind, "", 50, 50);
        GameScreen::addPlayer(object);
        return object;
    }

    // Declared before own, so the client is there before the character is made and goes after him.
    Client client;
    Ref<Player> own = make<Player>(7, PLAYER, "me", 0, 0);
};

TEST_F(MovementTest, MovesTheKnownAndShowsTheUnknown) {
    auto busy = add(PLAYER, 1), monster = add(MONSTER, 2), walker = add(PLAYER, 4);
    // Someone in the middle of a blow is not sent walking: his toX stays at 50, while the monster
    // and the other player set out.
    busy->Action = MainObject::AC_FIRE;
    hear({{PLAYER, 1, 90, 90}, {MONSTER, 2, 80, 70}, {PLAYER, 3, 60, 60}, {NPC, 5, 10, 20}, {PLAYER, 4, 33, 44}});
    EXPECT_EQ(busy->toX, 50);
    EXPECT_EQ(monster->toX, 80);
    EXPECT_TRUE(monster->isMove);
    EXPECT_EQ(walker->toY, 44);
    ASSERT_TRUE(MainObject::get_Object(3, PLAYER));
    ASSERT_TRUE(MainObject::get_Object(5, NPC));
    EXPECT_TRUE(MainObject::get_Object(5, NPC)->isObject);
}

// Wherever a blow has led him, given up or not.
TEST_F(MovementTest, OthersGoOnToWhereTheServerHasThem) {
    auto other = add(PLAYER, 1);
    hear({{PLAYER, 1, 140, 50}});
    other->update();
    // Stands for a blow that has carried him elsewhere. When that walk is over he has to head for
    // the 140 of the last message.
    other->x = 90;
    ListSkill::endWalk(*other);
    other->update();
    EXPECT_EQ(other->toX, 140);
}

TEST_F(MovementTest, OneThatLeavesHidesNobodyElse) {
    // Number 1 is already marked for removal when two records for it come. The reader has to go on
    // past both of them to number 2.
    add(PLAYER, 1)->isRemove = true;
    auto other = add(PLAYER, 2);
    hear({{PLAYER, 1, 90, 90}, {PLAYER, 1, 90, 90, 127}, {PLAYER, 2, 70, 70}});
    EXPECT_EQ(other->toX, 70);
}

TEST_F(MovementTest, KeepsWhatCameBeforeADamagedRecord) {
    auto one = add(PLAYER, 1), two = add(PLAYER, 2);
    // Two records are 20 bytes, and 16 arrive. The second breaks off after the first byte of its
    // x. Records therefore have to take effect one by one, and one without its end must change
    // nothing.
    EXPECT_ANY_THROW(hear({{PLAYER, 1, 90, 90}, {PLAYER, 2, 90, 90}}, 4));
    EXPECT_EQ(one->toX, 90);
    EXPECT_EQ(two->toX, 50);
}

TEST_F(MovementTest, IgnoresPositionsOfAMapThatIsNotThereYet) {
    LoadMapScreen::isNextMap() = false;
    hear({{PLAYER, 3, 60, 60}});
    EXPECT_FALSE(MainObject::get_Object(3, PLAYER));
}

TEST_F(MovementTest, SlidesInAndLeaps) {
    // With 127 an unknown player is shown and yMoveOut keeps his y, but an unknown monster is not
    // created.
    hear({{PLAYER, 3, 60, 61, 127}, {MONSTER, 9, 60, 60, 127}});
    EXPECT_EQ(MainObject::get_Object(3, PLAYER)->yMoveOut, 61);
    EXPECT_FALSE(MainObject::get_Object(9, MONSTER));
    auto boss = add(MONSTER, 2);
    // 125 sets the step to 0. 126 puts the monster on its goal at once, without a walk, and sets
    // the step to -1.
    hear({{MONSTER, 2, 80, 70, 125}});
    EXPECT_EQ(boss->StepMovebocap, 0);
    hear({{MONSTER, 2, 80, 70, 126}});
    EXPECT_EQ(boss->x, 80);
    EXPECT_EQ(boss->StepMovebocap, -1);
}

TEST_F(MovementTest, ServerCorrectsTheOwnCharacter) {
    // Seen from 240, 240 the server's place is 10 away on both axes, then 100 on one, then 660 on
    // both. The middle distance is walked along posTransRoad, with the keys locked and isSendMove
    // off.
    struct {
        int x, y;
        bool walks, isPut;
    } cases[] = {{250, 250, false, true},  // a step away
                 {340, 240, true, false},  // a few tiles
                 {900, 900, false, true}}; // too far to walk
    for (auto [x, y, walks, isPut] : cases) {
        // The lock and isSendMove are not reset here, so the last case also shows that being put
        // somewhere undoes what the walk before has set.
        own->x = own->y = 240;
        own->posTransRoad.clear();
        hear({{PLAYER, 7, x, y}});
        EXPECT_EQ(!own->posTransRoad.empty(), walks) << x;
        EXPECT_EQ(own->x == x && own->y == y, isPut) << x;
        EXPECT_EQ(Player::isLockKey(), walks) << x;
        EXPECT_EQ(Player::isSendMove(), !walks) << x;
    }
}

TEST_F(MovementTest, LeavesWithItsPet) {
    auto player = add(PLAYER, 3), pet = add(MainObject::CAT_PET, 3), monster = add(MONSTER, 3),
         other = add(PLAYER, 4);
    // 7 is the own character, whom such a message must not take away. 3 takes the player, his pet
    // and the monster of that number.
    for (int ID : {3, 7}) {
        Bytes payload{0, uint8_t(ID)};
        myReader in(payload);
        make<ReadMessenge>()->playerExit(in);
    }
    EXPECT_TRUE(player->isStop && pet->isStop && monster->isStop);
    EXPECT_FALSE(other->isStop || own->isStop);
    hear({{PLAYER, 3, 60, 60}}); // and is back at once
    client.tick(10);
    ASSERT_TRUE(MainObject::get_Object(3, PLAYER));
    EXPECT_FALSE(MainObject::get_Object(3, PLAYER)->isStop);
}

TEST_F(MovementTest, AreaChangesUnderThePlayersFeet) {
    add(PLAYER, 3);
    // Area 2, then column 10 and row 5 as shorts. With 24 points to a tile that makes x 240 and y
    // 120.
    Bytes payload{2, 0, 10, 0, 5};
    // Without its last byte the row is incomplete. The message has to be read to its end before
    // anything is changed, as the map and both players must outlast the exception.
    myReader damaged(ByteView(payload).first(4));
    EXPECT_ANY_THROW(make<ReadMessenge>()->changeArea(damaged));
    EXPECT_TRUE(LoadMapScreen::isNextMap());
    EXPECT_EQ(GameScreen::Vecplayers().size(), 2);

    myReader in(payload);
    make<ReadMessenge>()->changeArea(in);
    EXPECT_EQ(LoadMap::Area(), 2);
    EXPECT_EQ(own->x, 240);
    EXPECT_EQ(own->y, 120);
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1);
    EXPECT_EQ(GameCanvas::loadmap()->mapW, 40);
}

TEST_F(MovementTest, RemovesWhatTheServerTakesAway) {
    // Each figure goes in one of two ways, by isStop or by isMonPhoBangDie. The flag decides for
    // the NPC; MON_CAPCHAR and BOSS_PHOBANG stop in spite of a 1, and MON_PHOBANG dies with a 0.
    struct {
        int kind, typeBoss, flag;
        bool isStop, isDying;
    } cases[] = {
        {PLAYER, 0, 0, true, false},
        {NPC, 0, 1, false, true},
        {NPC, 0, 0, true, false},
        {MONSTER, MainObject::MON_NOR, 0, true, false},
        {MONSTER, MainObject::MON_CAPCHAR, 1, true, false},
        {MONSTER, MainObject::MON_PHOBANG, 0, false, true},
        {MONSTER, MainObject::BOSS_PHOBANG, 1, true, false},
    };
    int ID = 20;
    for (auto [kind, typeBoss, flag, isStop, isDying] : cases) {
        // The numbers 21 to 27 keep a message from meeting the figure of an earlier case. They
        // have to stay below 256, as the high byte in the payload is 0.
        auto object = add(kind, ++ID);
        object->typeBoss = int8_t(typeBoss);
        Bytes payload{uint8_t(kind), 0, uint8_t(ID), uint8_t(flag)};
        myReader in(payload);
        make<ReadMessenge>()->remove_Actor(in);
        EXPECT_EQ(object->isStop, isStop) << ID;
        EXPECT_EQ(object->isMonPhoBangDie, isDying) << ID;
    }
}

} // namespace
} // namespace duskhold::test
