// Blows and deaths as the server tells them.
#include "app/Client.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "game/MapMessage.h"
#include "skills/EffectManager.h"
#include "world/MainMonster.h"
#include "world/Other_Players.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

struct Hit {
    int target, show, last;
};

class CombatTest : public testing::Test {
protected:
    CombatTest() {
        MapMessage map;
        map.tiles = mapBytes(40, 40, 0, std::vector<int>(1600, 1));
        map.arrive();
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

    static void send(void (ReadMessenge::*reader)(myReader&), const myWriter& out) {
        myReader in(out.getData());
        ((*make<ReadMessenge>()).*reader)(in);
    }

    // A skill of a player on monsters.
    static void fire(int caster, std::initializer_list<Hit> hits, int extra = 0) {
        myWriter out;
        out.writeShort(caster);
        out.writeByte(0);
        out.writeByte(static_cast<int>(hits.size()));
        for (const Hit& hit : hits) {
            out.writeShort(hit.target);
            out.writeInt(hit.show);
            out.writeInt(hit.last);
            out.writeByte(0);
        }
        out.writeInt(777);
        out.writeInt(55);
        out.writeByte(1);
        out.writeInt(extra);
        send(&ReadMessenge::fireMonster, out);
    }

    static void strike(int monster, int victim, int show, int last) {
        myWriter out;
        out.writeByte(1);
        out.writeShort(monster);
        out.writeInt(90);
        out.writeByte(MainObject::CAT_PLAYER);
        out.writeByte(1);
        out.writeShort(victim);
        out.writeInt(show);
        out.writeInt(last);
        out.writeByte(0);
        out.writeByte(0);
        send(&ReadMessenge::monsterFire, out);
    }

    static constexpr int ownId = 1, otherId = 2, wolfId = 9;
    Client client;
    Ref<Player> own;
    Ref<Other_Players> other;
    Ref<MainObject> wolf;
};

TEST_F(CombatTest, TheOwnBlowSettlesAtOnce) {
    fire(ownId, {{wolfId, 40, 60}, {1234, 5, 5}}, 7);
    EXPECT_EQ(wolf->hp, 60);
    EXPECT_EQ(GameScreen::VecNum().size(), 2) << "the blow, and what came on top";
    EXPECT_EQ(own->hp, 777);
    EXPECT_EQ(own->mp, 55);
    EXPECT_NE(own->Action, MainObject::AC_FIRE) << "his pose is his own matter";
    fire(ownId, {{wolfId, 60, 0}});
    EXPECT_EQ(wolf->Action, MainObject::AC_DIE);
}

TEST_F(CombatTest, TheBlowOfAnotherIsSeenFirst) {
    fire(otherId, {{wolfId, 40, 60}, {1234, 5, 5}});
    EXPECT_EQ(other->Action, MainObject::AC_FIRE);
    EXPECT_EQ(other->vecObjFocusSkill.size(), 1);
    EXPECT_EQ(other->hp, 777);
    EXPECT_TRUE(GameScreen::VecNum().isEmpty());
    EXPECT_EQ(wolf->hp, 100);
}

TEST_F(CombatTest, NothingIsFoughtBetweenTwoMaps) {
    LoadMapScreen::isNextMap() = false;
    fire(ownId, {{wolfId, 40, 60}});
    EXPECT_EQ(wolf->hp, 100);
    EXPECT_EQ(own->hp, 1000);
}

TEST_F(CombatTest, AMonsterWalksUpBeforeItStrikesUnlessSomebodyFalls) {
    auto& monster = dynamic_cast<MainMonster&>(*wolf);
    strike(wolfId, ownId, 300, 700);
    EXPECT_EQ(own->hp, 700);
    EXPECT_TRUE(monster.isRunAttack);
    EXPECT_EQ(monster.vecObjskill.size(), 1);
    own->update();
    EXPECT_TRUE(own->ispaintHit);
    EXPECT_TRUE(own->isMaxdame);

    strike(wolfId, otherId, 1000, 0);
    EXPECT_EQ(other->Action, MainObject::AC_DIE);
    EXPECT_TRUE(monster.vecObjskill.isEmpty()) << "it struck at once";

    monster.Action = MainObject::AC_DIE;
    monster.timeReveice = -1;
    strike(wolfId, ownId, 10, 690);
    EXPECT_EQ(own->hp, 700) << "the dead don't strike";
}

TEST_F(CombatTest, APetWithoutAMapStillTellsOfItsOwner) {
    auto attack = [] {
        myWriter out;
        out.writeByte(Pet::ATTACK_OWL);
        out.writeShort(otherId);
        out.writeByte(MainObject::CAT_MONSTER);
        out.writeByte(1);
        out.writeShort(wolfId);
        out.writeInt(20);
        out.writeInt(80);
        out.writeInt(333);
        out.writeInt(44);
        send(&ReadMessenge::petAttack, out);
    };
    attack();
    EXPECT_EQ(other->hp, 333);
    Ref<Pet> owl = Pet::createPet(other, Pet::TYPE_PET_OWL, 3, 0);
    GameScreen::addPlayer(owl);
    attack();
    EXPECT_EQ(owl->state, Pet::ATTACK);
}

} // namespace
} // namespace duskhold::test
