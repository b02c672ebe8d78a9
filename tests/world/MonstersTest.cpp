/*
 * Checks how monsters are made from a catalogue entry and how they then roam, fight, die and come
 * back. A test adds one monster, sets the fields that a server message would set, and runs updates
 * until the behaviour shows. The central distinction is isServerControl: without it a monster
 * strolls and chases by itself, with it the monster goes where toX and isMove send it. Death
 * overrides both.
 */
#include "Field.h"
#include "app/GameCanvasMeasures.h"
#include "skills/Object_Effect_Skill.h"
#include "world/MonsterKinds.h"
#include "world/Monster_Skill.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

using Kind = MainMonster;

class MonstersTest : public Field {
protected:
    MonstersTest() { drawMeadow(40); }

    // Registers the catalogue entry first, because createMonster looks the kind up there. The list
    // of players is emptied so that the new monster is element 0; a player who is to take part
    // must therefore be put in after this call. The result is null if nothing of type MainMonster
    // was made.
    Ref<MainMonster> add(int typeMove, int catalogue = 1, int x = 400, int y = 400) {
        MainMonster::addCatalogyMonster(make<CatalogyMonster>(catalogue, 5, 100, typeMove, "one"));
        GameScreen::Vecplayers().removeAllElements();
        MainMonster::createMonster(9, x, y, catalogue);
        auto monster = GameScreen::Vecplayers().elementAt(0).as<MainMonster>();
        if (monster) monster->isInfo = true;
        return monster;
    }
    // Advances the client before each update, so that whatever depends on its ticks moves along
    // with the object.
    void live(const Ref<MainObject>& object, int ticks) {
        for (int i = 0; i < ticks; ++i) {
            client.tick();
            object->update();
        }
    }
};

template <class Monster> bool is(const Ref<MainMonster>& monster) { return bool(monster.as<Monster>()); }

TEST_F(MonstersTest, EachWayOfMovingMakesItsOwnKind) {
    // The way of moving picks the class, but 13 also depends on the catalogue number: 110 makes a
    // Monsterplus, 1 a MonsterBox. The values 11, 20 and -3 fall back to a walker of kind 0, and
    // 15 makes a Minuong that reports kind 14.
    struct {
        int typeMove, catalogue;
        bool (*isRight)(const Ref<MainMonster>&);
        int kind;
    } rows[] = {
        {0, 1, is<MonsterWalk>, 0},      {3, 1, is<MonsterFly>, 3},   {7, 1, is<MonsterQuest>, 7},
        {8, 1, is<MonsterFly>, 8},       {9, 1, is<MonsterWalk>, 9},  {11, 1, is<MonsterWalk>, 0},
        {12, 1, is<MonsterWalk>, 12},    {13, 1, is<MonsterBox>, 13}, {13, 110, is<Monsterplus>, 13},
        {14, 1, is<Monstervantieu>, 14}, {15, 1, is<Minuong>, 14},    {19, 1, is<MonsterFly>, 19},
        {20, 1, is<MonsterWalk>, 0},     {-3, 1, is<MonsterWalk>, 0},
    };
    for (auto& [typeMove, catalogue, isRight, kind] : rows) {
        auto monster = add(typeMove, catalogue);
        ASSERT_TRUE(monster && isRight(monster)) << typeMove;
        EXPECT_EQ(monster->typeMonster, kind);
        live(monster, 3);
    }
    MainMonster::createMonster(9, 0, 0, 77); // unknown
    // The one object is the monster left by the last row; an unknown catalogue number adds
    // nothing.
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1);
}

TEST_F(MonstersTest, RoamAroundTheirAnchorUnlessTheyAreRooted) {
    GameScreen::player() = make<Player>(7, 0, "me", 430, 400);
    for (auto [typeMove, roams] :
         {std::pair{0, true}, {3, true}, {12, false}, {16, false}, {17, false}, {13, false}}) {
        // The place of creation is the anchor. Over 1500 updates a roaming kind must get more than
        // 10 pixels away from it and no kind more than 110, while a rooted one stays within 10.
        auto monster = add(typeMove, 1, 200, 150);
        int farthest = 0;
        for (int i = 0; i < 1500; ++i) {
            monster->update();
            farthest = std::max(farthest, MainObject::getDistance(monster->x, monster->y, 200, 150));
        }
        EXPECT_EQ(farthest > 10, roams) << typeMove;
        EXPECT_LE(farthest, 110) << typeMove;
    }
}

TEST_F(MonstersTest, StayOnTheMapAndStopWhenTheServerTakesOver) {
    GameScreen::player() = make<Player>(7, 0, "me", 430, 400);
    for (int typeMove : {0, 3}) {
        // Five pixels from the left edge, a stroll would soon lead off the map, so x is checked
        // after each update.
        auto monster = add(typeMove, 1, 5, 150);
        for (int i = 0; i < 3000; ++i) {
            monster->update();
            ASSERT_GE(monster->x, 0);
        }
        // Waits until the monster is really strolling. Only then does the takeover show that a
        // speed left over from the stroll no longer moves it.
        for (int i = 0; i < 500 && monster->vx == 0; ++i) monster->update();
        ASSERT_NE(monster->vx, 0);
        monster->isServerControl = true; // in the middle of a stroll
        const int x = monster->x;
        live(monster, 50);
        EXPECT_EQ(monster->x, x);
        // A target alone is not an order; isMove goes with it. The monster may stop up to one step
        // short of the target or beyond it.
        monster->toX = x + 100;
        monster->isMove = true;
        live(monster, 50);
        EXPECT_NEAR(monster->x, x + 100, monster->step());
    }
    // The square of 60,000 is 3.6 billion, more than a signed 32-bit integer holds, so the
    // distance must not be computed in one.
    EXPECT_NEAR(MainObject::getDistance(0, 0, 60'000, 0), 60'000, 1);
}

TEST_F(MonstersTest, OfThoseThatTheServerLeadsOnlyTheFlyingGoToWhomTheyFight) {
    // Type 19 is a MonsterFly too, yet it stays where it is like the walker; the class alone does
    // not decide. The player is 120 pixels away, and passing x = 250 counts as going to him.
    for (auto [typeMove, flies] : {std::pair{0, false}, {3, true}, {19, false}}) {
        auto monster = add(typeMove, 1, 200, 150);
        auto player = putPlayer(320, 150);
        monster->isServerControl = monster->isRunAttack = true;
        monster->IDAttack = player->ID;
        live(monster, 100);
        EXPECT_EQ(monster->x > 250, flies) << typeMove;
        const int x = monster->x;
        GameScreen::Vecplayers().removeElement(player);
        live(monster, 50);
        EXPECT_NEAR(monster->x, x, monster->step()) << "the fight is over";
    }
}

TEST_F(MonstersTest, WalkToWhomTheyAreToStrike) {
    auto monster = add(0, 1, 200, 150);
    auto player = putPlayer(320, 150);
    auto hit = make<Object_Effect_Skill>(player->ID, MainObject::CAT_PLAYER, make<Monster_Skill>(0));
    monster->skillDefault = make<Monster_Skill>(0);
    // The queued hit is what the monster still has to deliver. It leaves the queue when the strike
    // begins, which is why the loop below runs until the queue is empty.
    monster->vecObjskill.addElement(hit);
    monster->isRunAttack = true;
    monster->timeMaxMoveAttack = 3000;
    monster->timeBeginMoveAttack = GameCanvas::timeNow();
    for (int i = 0; i < 100 && !monster->vecObjskill.isEmpty(); ++i) monster->update();
    EXPECT_TRUE(monster->vecObjskill.isEmpty());
    // The strike may begin within 40 pixels of the player, and one more step is allowed for
    // because the monster moves in whole steps.
    EXPECT_LE(std::abs(monster->x - 320), 40 + monster->vMax);
    EXPECT_EQ(monster->Action, MainObject::AC_FIRE);

    // The fight is over when he leaves.
    GameScreen::Vecplayers().removeElement(player);
    live(monster, 20);
    EXPECT_FALSE(monster->isRunAttack);
}

TEST_F(MonstersTest, DieAndComeBack) {
    auto monster = add(0);
    monster->timeReveice = 2;
    // The push of 8 to the right must carry the dying monster beyond x = 400.
    monster->startDeadFly(8, 0, 5, 0);
    live(monster, 5);
    EXPECT_TRUE(monster->isDie);
    EXPECT_GT(monster->x, 400);
    live(monster, 200);
    EXPECT_FALSE(monster->isDie);
    EXPECT_EQ(monster->hp, 100);
    // It comes back near its anchor, not necessarily on it, and with the full 100 points of its
    // catalogue entry.
    EXPECT_LT(MainObject::getDistance(monster->x, monster->y, 400, 400), 150);

    // With -1 there is no return. This time no blow is reported either: hp at 0 is enough to make
    // it die.
    monster->timeReveice = -1;
    monster->hp = 0;
    live(monster, 200);
    EXPECT_TRUE(monster->isDie);
}

TEST_F(MonstersTest, TheDeadDontWalkWhoeverLeadsThem) {
    auto monster = add(0);
    monster->timeReveice = 2;
    monster->isServerControl = true;
    monster->startDeadFly(0, 0, 5, 0);
    int ticks = 0;
    for (; monster->Action == MainObject::AC_DIE && ticks < 1000; ++ticks) {
        // A new order comes every ten ticks, with the target one pixel further: 460 at tick 0, 463
        // at tick 30. The body must stay at 400 through all of them, and on its return the monster
        // stands at the latest target without walking there.
        if (ticks % 10 == 0) {
            monster->toX = 460 + ticks / 10;
            monster->isMove = true;
        }
        EXPECT_EQ(monster->x, 400);
        live(monster, 1);
    }
    EXPECT_LT(ticks, 200);
    EXPECT_EQ(monster->x, monster->toX) << "where the server has it by now";
}

TEST_F(MonstersTest, LargeThingsFallToPieces) {
    for (int typeMove : {12, 13, 16}) {
        auto building = add(typeMove);
        building->hp = 0;
        building->coutEff = 100;
        // The collapse lasts longer than 60 ticks and is over after 72; only then may the object
        // be removed. It happens on the spot, so x stays as it was.
        live(building, 60);
        EXPECT_FALSE(building->isRemove) << typeMove;
        live(building, 12);
        EXPECT_TRUE(building->isRemove) << typeMove;
        EXPECT_EQ(building->x, 400);
    }
    auto npc = putPlayer(100, 100);
    npc->isMonPhoBangDie = true;
    live(npc, 71);
    EXPECT_TRUE(npc->isRemove);
}

TEST_F(MonstersTest, BossesRepeatTheirStrike) {
    // Counts the updates that one strike takes. The limit of 100 keeps a strike that does not end
    // from hanging the test.
    auto ticksOfStrike = [&](int catalogue) {
        auto monster = add(0, catalogue);
        monster->isServerControl = true;
        monster->beginFire();
        int ticks = 0;
        while (monster->Action == MainObject::AC_FIRE && ++ticks < 100) monster->update();
        return ticks;
    };
    // The ordinary monster gives the length of a single strike. The boss may repeat it three or
    // four times, so both multiples are accepted, but nothing in between.
    const int once = ticksOfStrike(1), boss = ticksOfStrike(104);
    EXPECT_TRUE(boss == 3 * once || boss == 4 * once) << boss << " of " << once;
}

TEST_F(MonstersTest, AnimalsOfACaravanCatchUp) {
    auto donkey = add(14, 127);
    donkey->setspeedVantieu(4);
    donkey->isServerControl = donkey->isMove = true;
    // 84 pixels are three and a half tiles of 24. From so far behind, the animal must have at
    // least the caravan's speed after one tick and be within 5 pixels of its place after 60 more.
    donkey->toX = 400 + 84; // three and a half tiles
    live(donkey, 1);
    EXPECT_GE(donkey->vMax, 4);
    live(donkey, 60);
    EXPECT_LE(std::abs(donkey->x - donkey->toX), 5);
}

} // namespace
} // namespace duskhold::test
