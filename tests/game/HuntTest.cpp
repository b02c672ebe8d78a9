#include "app/GameCanvasMeasures.h"
#include "app/iCommand.h"
#include "automation/ModManager.h"
#include "game/LoadMap.h"
#include "items/MainItem.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "practice/Fight.h"
#include "practice/Loot.h"
#include "practice/OwnCharacter.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int meadow = practice::MEADOW;

class HuntTest : public testing::Test {
protected:
    HuntTest() {
        server.with([](practice::World& world) { world.killsToRiddle = 0; });
        game.hear([](practice::Player& player) {
            player.character->level = 5; // a second life is free
            player.travel(meadow, 50, 23);
        });
        EXPECT_TRUE(game.until([] { return LoadMap::me()->idMap == meadow; }));
        game.enterMap();
    }
    Player& own() { return *GameScreen::player(); }
    Ref<MainObject> target() { return GameScreen::ObjFocus().lock(); }
    bool isHunting() { return target() && target()->typeObject == MainObject::CAT_MONSTER; }

    GameServer server;
    Playing game{server};
};

TEST_F(HuntTest, StrikesUntilTheMonsterIsDead) {
    ASSERT_TRUE(game.until([&] { return isHunting(); }));
    game.hear([](practice::Player& player) {
        for (practice::Monster& monster : player.person->place->monsters) monster.hp = 1;
    });
    const Ref<MainObject> prey = target();
    EXPECT_TRUE(game.until([&] {
        if (GameCanvas::gameTick() % 20 == 0) own().setPointFocus();
        return prey->Action == MainObject::AC_DIE || prey->isDie || prey->hp < 1;
    }));
    game.stage.step(5);
    game.stage.shoot("hunt");
}

// Monsters that stand many blows, and a character who knows two skills.
class QuickHandTest : public HuntTest {
protected:
    QuickHandTest() {
        game.hear([](practice::Player& player) {
            player.character->skills = {3, 3};
            practice::tellSheet(player);
            for (practice::Monster& monster : player.person->place->monsters) monster.hp = 100'000;
        });
        EXPECT_TRUE(game.until([&] { return Player::mCurentLvSkill()[1] > 0 && isHunting(); }));
        game.stage.hurry();
    }
    bool isStriking() { return own().Action == MainObject::AC_FIRE; }
    void strike(host::Key skill) {
        game.stage.press(skill);
        EXPECT_TRUE(game.until([&] { return isStriking(); }));
        EXPECT_TRUE(game.until([&] { return !isStriking(); }));
    }
};

TEST_F(QuickHandTest, EachBlowOfASeriesCounts) {
    strike(host::Key::Digit1);
    strike(host::Key::Digit2);
    game.settle();
    EXPECT_EQ(game.requests(Cmd_Message::FIRE_MONSTER), 2);
}

// A second life costs gems. He is asked in the middle of his blows, and goes on pressing.
TEST_F(QuickHandTest, TheDeadRiseHoweverTheyPress) {
    strike(host::Key::Digit1);
    game.hear([](practice::Player& player) {
        player.character->level = 20;
        player.character->hp = 0;
        practice::tellSheet(player);
    });
    ASSERT_TRUE(game.until([&] { return own().Action == MainObject::AC_DIE; }));
    game.stage.press(host::Key::F1);
    int presses = 0;
    for (; own().Action == MainObject::AC_DIE && presses < 10; ++presses) {
        game.stage.step(35);
        game.stage.press(host::Key::Return);
    }
    EXPECT_GT(presses, 2) << "he fights on";
    EXPECT_LT(presses, 6);
}

// The one that he had in mind before gets nothing.
TEST_F(QuickHandTest, ASkillThatWaitsGoesToTheNextTarget) {
    strike(host::Key::Digit1);
    game.stage.press(host::Key::Digit2);
    game.stage.step(2);
    ASSERT_FALSE(isStriking());
    const int first = own().IDAttack;
    Ref<MainObject> other;
    for (const Ref<MainObject>& one : GameScreen::Vecplayers())
        if (one->typeObject == MainObject::CAT_MONSTER && one->ID != first) other = one;
    other->x = own().x + 20; // within his reach
    other->y = own().y;
    GameScreen::ObjFocus() = other;
    game.stage.press(host::Key::Digit2);
    game.stage.step(2);
    EXPECT_EQ(own().IDAttack, target()->ID);
    EXPECT_NE(own().IDAttack, first);
}

TEST_F(QuickHandTest, RunsOnAfterABlow) {
    strike(host::Key::Digit1); // he stands before it
    game.stage.host.input.key(host::Key::W, true);
    game.stage.step(3);
    strike(host::Key::Digit2);
    const int y = own().y;
    game.stage.step(10);
    EXPECT_LT(own().y, y);
}

// It lies there, and the server refuses it.
TEST_F(QuickHandTest, AThingThatDoesNotFitInIsNotInTheWay) {
    game.hear([](practice::Player& player) {
        player.character->bagSize = 0;
        const practice::Person& finder = *player.person;
        const int64_t end = player.world.now() + 60'000;
        practice::lay(*finder.place,
                      {0, practice::EQUIPMENT, 0, 1, *player.character->worn[0], finder.x + 20, finder.y, end},
                      finder);
    });
    game.stage.step(20);
    GameScreen::ObjFocus() = nullptr; // the monster is dead
    game.stage.step(5);
    ASSERT_TRUE(target() && Player::isThing(*target()));
    for (int presses = 0; presses < 10; ++presses) {
        game.stage.press(host::Key::Digit1);
        game.stage.step(15);
    }
    game.settle();
    EXPECT_GT(game.requests(Cmd_Message::FIRE_MONSTER), 1);
}

// Whom the hunt would have struck anyway is no choice of the player's.
TEST_F(QuickHandTest, ABlowByHandChangesNoHunt) {
    ModManager::setAutoAttack(true);
    EXPECT_TRUE(game.until([&] { return Player::autoFire().ground() && isHunting(); }));
    const AutoFire::Ground before = *Player::autoFire().ground();
    game.stage.press(host::Key::Digit2);
    game.stage.step(20);
    ASSERT_TRUE(Player::autoFire().ground());
    EXPECT_EQ(Player::autoFire().ground()->x, before.x);
    EXPECT_FALSE(Player::autoFire().isChosen(*target())) << "it would be kept although another one is due";
}

TEST_F(HuntTest, PicksUpWhatLiesThere) {
    constexpr int potion = 0, number = 7777;
    Player::autoFire().stop(); // he stays where he is
    const int before = Item::countInventory(MainObject::CAT_POTION, potion);
    game.hear([](practice::Player& player) {
        const practice::Person& finder = *player.person;
        finder.place->drops.push_back(
            {number, practice::POTIONS, potion, 1, {}, finder.x, finder.y, player.world.now() + 60'000});
        player.send(Cmd_Message::ITEM_DROP, [&](myWriter& out) {
            out.writeByte(practice::POTIONS);
            out.writeShort(-1); // no monster
            out.writeShort(0);
            out.writeShort(number);
            out.writeUTF("Thuốc");
            out.writeByte(0);
            out.writeShort(finder.id);
        });
    });
    auto thing = [] { return MainObject::get_Item_Object(number, MainObject::CAT_POTION); };
    ASSERT_TRUE(game.until([&] { return bool(thing()); }));
    GameScreen::ObjFocus() = thing();
    own().setPointFocus();
    const int64_t taken = host::milliseconds();
    EXPECT_TRUE(game.until([&] { return !thing(); }));
    EXPECT_LT(host::milliseconds() - taken, 20'000) << "it lies there although somebody has it";
    EXPECT_TRUE(game.until([&] { return Item::countInventory(MainObject::CAT_POTION, potion) > before; }));
}

TEST_F(HuntTest, IsHurtDiesAndComesBack) {
    server.with([](practice::World& world) { world.isClockStopped = true; }); // nobody recovers
    game.hear([](practice::Player& player) {
        practice::restore(*player.person, practice::Vital::Health, 20 - player.character->hp);
    });
    ASSERT_TRUE(game.until([&] { return own().hp <= 20; }));
    EXPECT_NE(own().Action, MainObject::AC_DIE);

    game.hear([](practice::Player& player) {
        practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
    });
    ASSERT_TRUE(game.until([&] { return own().Action == MainObject::AC_DIE; }));
    game.stage.step(2);
    GameScreen::gI()->left->perform(); // on the spot
    EXPECT_TRUE(game.until([&] { return own().Action != MainObject::AC_DIE && own().hp > 0; }));
    game.stage.step(2);
    EXPECT_FALSE(GameScreen::gI()->right);
    EXPECT_EQ(LoadMap::me()->idMap, meadow);
}

} // namespace
} // namespace duskhold::test
