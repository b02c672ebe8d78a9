// Blows and deaths as the server tells them.
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "game/MapMessage.h"
#include "handlers/FightMessages.h"
#include "skills/EffectManager.h"
#include "skills/EffectSkill.h"
#include "world/MainMonster.h"
#include "world/Other_Players.h"
#include "world/Pet.h"
#include "world/Player.h"

#include <set>

namespace duskhold::test {
namespace {

// Puts the own player, another player and a wolf side by side on an open map, at x 400, 420 and
// 430. The tests then feed in blows as messages and look at what these objects hold, either at
// once or after some ticks of the client.
class CombatTest : public testing::Test {
protected:
    CombatTest() {
        MapMessage map;
        // 40 by 40 tiles make the 1600 entries.
        map.tiles = mapBytes(40, 40, 0, std::vector<int>(1600, 1));
        map.arrive();
        // While this flag is false blows are ignored, so without it the tests below would see
        // nothing happen.
        LoadMapScreen::isNextMap() = true;
        own = GameScreen::player() = make<Player>(ownId, MainObject::CAT_PLAYER, "An", 400, 400);
        other = make<Other_Players>(otherId, MainObject::CAT_PLAYER, "Ba", 420, 400);
        GameScreen::addPlayer(own);
        GameScreen::addPlayer(other);
        own->hp = own->maxHp = other->hp = other->maxHp = 1000;
        MainMonster::addCatalogyMonster(make<CatalogyMonster>(7, 1, 100, MainMonster::MONSTER_MOVE_012, "wolf"));
        MainMonster::createMonster(wolfId, 430, 400, 7);
        wolf = GameScreen::findMonster(wolfId);
        wolf->hp = 100;
    }

    static constexpr int ownId = 1, otherId = 2, wolfId = 9;
    Client client;
    Ref<Player> own;
    Ref<Other_Players> other;
    Ref<MainObject> wolf;
};

TEST_F(CombatTest, TheOwnBlowSettlesAtOnce) {
    // Each triple is target, damage and what the target has left: 100 - 40 = 60. Nobody has the
    // number 1234, and that entry neither adds a number to the screen nor stops the rest from
    // being read.
    fire(ownId, {{wolfId, 40, 60}, {1234, 5, 5}}, 7);
    EXPECT_EQ(wolf->hp, 60);
    EXPECT_EQ(GameScreen::VecNum().size(), 2) << "the blow, and what came on top";
    EXPECT_EQ(own->hp, 777);
    EXPECT_EQ(own->mp, 55);
    EXPECT_NE(own->Action, MainObject::AC_FIRE) << "his pose is his own matter";
    fire(ownId, {{wolfId, 60, 0}});
    EXPECT_EQ(wolf->Action, MainObject::AC_DIE);
}

// Only the striker's own hp and his pose change when the message comes. The target is kept in
// vecObjFocusSkill, and its loss and the number on the screen wait until the blow lands. The
// unknown target 1234 isn't kept.
TEST_F(CombatTest, TheBlowOfAnotherIsSeenFirst) {
    fire(otherId, {{wolfId, 40, 60}, {1234, 5, 5}});
    EXPECT_EQ(other->Action, MainObject::AC_FIRE);
    EXPECT_EQ(other->vecObjFocusSkill.size(), 1);
    EXPECT_EQ(other->hp, 777);
    EXPECT_TRUE(GameScreen::VecNum().isEmpty());
    EXPECT_EQ(wolf->hp, 100);
}

// Who comes between the word of a blow and the blow itself is not undone by it.
TEST_F(CombatTest, WhatTheServerSaidLastHolds) {
    // Time passes for the fight only while the game screen is shown, so the tests that wait for a
    // blow to land show it first.
    GameCanvas::game()->Show();
    // The blow announces 1 hp left, but the healing arrives before it lands. Landing may then show
    // its number, but must not put the hp back to 1.
    fire(otherId, {{ownId, 999, 1}}, 0, MainObject::CAT_PLAYER);
    heal(ownId, 1000, 1000);
    client.tick(50);
    EXPECT_EQ(GameScreen::VecNum().size(), 1) << "the blow has landed";
    EXPECT_EQ(own->hp, 1000);

    fire(otherId, {{wolfId, 40, 60}});
    // The wolf's loss must still arrive although the striker is taken away with the blow pending;
    // otherwise the wolf would keep 100 hp that the server no longer gives it.
    other->isStop = true; // he is gone before he strikes
    client.tick(200);
    EXPECT_EQ(wolf->hp, 60);
}

TEST_F(CombatTest, WhoHasStruckGoesBackToWhereTheServerHasHim) {
    GameCanvas::game()->Show();
    // The wolf is moved here in the client alone, 140 to the right of the striker, so that he has
    // to leave his place at 420 to reach it.
    wolf->x = wolf->toX = 560;
    wolf->isServerControl = true;
    fire(otherId, {{wolfId, 40, 60}});
    client.tick(10);
    EXPECT_GT(other->x, 430) << "it stands elsewhere here";
    client.tick(200);
    EXPECT_EQ(wolf->hp, 60);
    EXPECT_EQ(other->x, 420);
    EXPECT_EQ(other->y, 400);
}

TEST_F(CombatTest, OnlyBlowsPullFaces) {
    GameCanvas::game()->Show();
    constexpr int smile = 9;
    // Plays one effect from the own player on the other one and returns the eyes he showed during
    // 40 ticks. An effect that leaves his face alone gives back just the smile he started with.
    auto facesOf = [&](int effect) {
        std::set<int> faces;
        other->eye = other->EyeMain = smile;
        other->timeEye = 0;
        other->endEye = 1000;
        GameScreen::addEffectKill(effect, *own, *other);
        for (int tick = 0; tick < 40; ++tick) {
            client.tick();
            faces.insert(other->eye);
        }
        return faces;
    };
    for (int harmless : {EffectSkill::EFF_LINE_LEVEL_UP, EffectSkill::EFF_BUFF_POINT_IN,
                         EffectSkill::EFF_SMALL_SMOKE, EffectSkill::EFF_STAR_LINE_IN})
        EXPECT_EQ(facesOf(harmless), std::set{smile}) << harmless;
    EXPECT_GT(facesOf(EffectSkill::EFF_SPEED).size(), 1u);
}

TEST_F(CombatTest, NothingIsFoughtBetweenTwoMaps) {
    // The whole message is dropped, the striker's part included: his hp stays at 1000 and doesn't
    // become 777 as in the first test.
    LoadMapScreen::isNextMap() = false;
    fire(ownId, {{wolfId, 40, 60}});
    EXPECT_EQ(wolf->hp, 100);
    EXPECT_EQ(own->hp, 1000);
}

TEST_F(CombatTest, AMonsterWalksUpBeforeItStrikesUnlessSomebodyFalls) {
    auto& monster = dynamic_cast<MainMonster&>(*wolf);
    // The hp is settled at once, while the attack itself is queued in vecObjskill and the monster
    // sets out for its target.
    strike(wolfId, ownId, 300, 700);
    EXPECT_EQ(own->hp, 700);
    EXPECT_TRUE(monster.isRunAttack);
    EXPECT_EQ(monster.vecObjskill.size(), 1);
    own->update();
    EXPECT_TRUE(own->ispaintHit);

    // Nothing has been told of him yet.
    auto newcomer = make<Other_Players>(3, MainObject::CAT_PLAYER, "", 440, 400);
    GameScreen::addPlayer(newcomer);
    strike(wolfId, 3, 300, 700);
    EXPECT_EQ(newcomer->hp, 700);
    EXPECT_NE(newcomer->Action, MainObject::AC_DIE);

    // With nothing left to the target there is no walking up: he dies at once and the queue is
    // emptied.
    strike(wolfId, otherId, 1000, 0);
    EXPECT_EQ(other->Action, MainObject::AC_DIE);
    EXPECT_TRUE(monster.vecObjskill.isEmpty()) << "it struck at once";

    monster.Action = MainObject::AC_DIE;
    monster.timeReveice = -1;
    strike(wolfId, ownId, 10, 690);
    EXPECT_EQ(own->hp, 700) << "the dead don't strike";
}

// Those of people by what they take, those of monsters by what they leave.
TEST_F(CombatTest, HeavyBlowsHaveAHeavyFrame) {
    for (auto [taken, left, ofPeople, ofMonsters] : {std::tuple{300, 700, true, false},
                                                     {10, 690, false, false},
                                                     {300, 150, true, true},
                                                     {10, 140, false, true}}) {
        // Both blows carry the same numbers and each sets the flag afresh. With 300 taken and 700
        // left, the player's blow raises it and the monster's clears it again; with 10 taken and
        // 140 left it is the other way round.
        fire(otherId, {{ownId, taken, left}}, 0, MainObject::CAT_PLAYER);
        EXPECT_EQ(own->isMaxdame, ofPeople) << taken;
        strike(wolfId, ownId, taken, left);
        EXPECT_EQ(own->isMaxdame, ofMonsters) << left;
    }
}

TEST_F(CombatTest, WhomAnotherOneKillsFliesOff) {
    GameCanvas::game()->Show();
    wolf->isServerControl = true; // it stays where it is
    fire(otherId, {{wolfId, 100, 0}});
    // The blow of another player lands some ticks after its message, so the death is waited for,
    // at most 100 ticks.
    for (int tick = 0; tick < 100 && wolf->Action != MainObject::AC_DIE; ++tick) client.tick();
    ASSERT_EQ(wolf->Action, MainObject::AC_DIE);
    const int x = wolf->x;
    // The striker stands to the left, at 420, so flying off means that x grows.
    client.tick(5);
    EXPECT_GT(wolf->x, x);
}

TEST_F(CombatTest, APetWithoutAMapStillTellsOfItsOwner) {
    auto attack = [] { bite(Pet::ATTACK_OWL, otherId, {wolfId, 20, 80}); };
    // There is no pet to show the bite yet, but the message also carries the owner's hp, which
    // must be taken over all the same.
    attack();
    EXPECT_EQ(other->hp, 777);
    Ref<Pet> owl = Pet::createPet(other, Pet::TYPE_PET_OWL, 3, 0);
    GameScreen::addPlayer(owl);
    attack();
    EXPECT_EQ(owl->state, Pet::ATTACK);
}

} // namespace
} // namespace duskhold::test
