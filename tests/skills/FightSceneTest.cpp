// Each class uses all of its skills on the practice server.
#include "app/GameCanvasScreens.h"
#include "game/LoadMap.h"
#include "host/Clock.h"
#include "items/TabSkillsNew.h"
#include "login/Playing.h"
#include "practice/Place.h"
#include "skills/ListSkill.h"
#include "skills/Skill.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// The place that every character of these tests travels to, and the one the tests wait for before
// they begin.
constexpr int meadow = practice::MEADOW;

// A veteran of a class, who knows all skills, among the monsters of the meadow.
class FightSceneTest : public testing::TestWithParam<int> {
protected:
    // The order matters: the character is finished on the server first, then the client logs in
    // and hears of the journey, and only when it reports the meadow does it enter the map.
    FightSceneTest() {
        server.with([&](practice::World& world) {
            practice::Character& character = world.enter("practice", "practice")->characters.front();
            character.clazz = GetParam();
            character.level = 60;
            character.skills.fill(3);
            character.pet = practice::Pet{.name = "Owl"};
            practice::dress(character, 1);
            character.rest();
            world.killsToRiddle = 0;
        });
        // Made only now, so that the client meets a character who already has his class, level and
        // skills.
        playing.emplace(server, 480, 320);
        playing->hear([](practice::Player& player) { player.travel(meadow, 50, 23); });
        EXPECT_TRUE(playing->until([] { return GameCanvas::loadmap()->idMap == meadow; }));
        playing->enterMap();
        // Both are needed before a test starts: with an empty skill list its loop would check
        // nothing, and without prey there would be nobody to strike.
        EXPECT_TRUE(playing->until([] { return !TabSkillsNew::vecPaintSkill().isEmpty() && bool(prey()); }));
    }

    // The nearest monster; none while all are far away.
    static Ref<MainObject> prey() {
        Ref<MainObject> nearest;
        // The starting value is also the limit. A monster at distance 149 is taken, one at 150 is
        // not, and of two equally near ones the first in the list stays.
        int shortest = 150;
        for (const Ref<MainObject>& object : GameScreen::Vecplayers()) {
            const Player& player = *GameScreen::player();
            const int distance = MainObject::getDistance(object->x, object->y, player.x, player.y);
            if (object->typeObject != MainObject::CAT_MONSTER || distance >= shortest) continue;
            nearest = object;
            shortest = distance;
        }
        return nearest;
    }

    // Nobody dies of it.
    void strengthen() {
        // Reaches only the monsters that are in the place at this moment, so it is repeated before
        // each skill.
        server.with([](practice::World& world) {
            practice::Person& person = *world.players.at(0)->person;
            person.character.rest();
            for (practice::Monster& monster : person.place->monsters) monster.hp = 1'000'000;
        });
    }

    // Lets the game run until something has happened. False when that takes too long.
    template <class Happened> bool soon(Happened happened, int mostTicks = 300) {
        // The condition is asked before the tick is counted. With 300 allowed, the 301st refusal
        // ends the wait and gives false.
        int tick = 0;
        playing->until([&] { return happened() || ++tick > mostTicks; });
        return tick <= mostTicks;
    }

    // Declared before the client that is built on it, so that it is destroyed after it.
    GameServer server;
    std::optional<Playing> playing;
};

TEST_P(FightSceneTest, EachSkillReachesTheServerOnceAndHits) {
    using Code = Cmd_Message;
    Player& player = *GameScreen::player();
    for (const Ref<Skill>& skill : TabSkillsNew::vecPaintSkill()) {
        if (skill->typeSkill == Skill::PASSIVE) continue;
        strengthen();
        host::HeldClock::advance(2); // seconds, in which the last skill keeps others from being sent
        const bool isBuff = skill->typeSkill == Skill::BUFF;
        const int command = isBuff ? Code::BUFF : Code::FIRE_MONSTER;
        // Emptied for each skill, because the last check wants exactly one request.
        server.with([](practice::World& world) { world.received.clear(); });
        player.mp = player.maxMp;
        EXPECT_TRUE(soon([] { return bool(prey()); }));
        Ref<MainObject> target = isBuff ? Ref<MainObject>(&player) : prey();
        ASSERT_TRUE(target);
        // The same number that the server's monsters have, so that anything below it later means a
        // hit was felt.
        target->hp = target->maxHp = 1'000'000;
        player.ListKillNow->setFireSkill(player, {make<Object_Effect_Skill>(target->ID, target->typeObject)},
                                         skill->Id);
        EXPECT_TRUE(soon([&] { return player.Action == MainObject::AC_FIRE; })) << skill->name;
        EXPECT_GT(Player::timeDelaySkill()[skill->Id].value, 0) << skill->name;
        constexpr int strike = 6;
        EXPECT_TRUE(soon([&] { return player.fplash > strike; }));
        playing->stage.shoot("cast-" + std::to_string(GetParam()) + "-" + std::to_string(skill->Id));
        EXPECT_TRUE(soon([&] { return player.Action != MainObject::AC_FIRE; })) << skill->name;
        // A buff goes to the player himself and needs no loss of hp.
        EXPECT_TRUE(isBuff || soon([&] { return target->hp < 1'000'000; })) << skill->name;
        // The result is ignored on purpose: after a vain wait the count is 0, and the next line
        // reports it, as it does a second request.
        soon([&] { return playing->requests(command) > 0; });
        EXPECT_EQ(playing->requests(command), 1) << skill->name;
    }
}

// The end is left out, so the classes are 0, 1, 2 and 3.
INSTANTIATE_TEST_SUITE_P(Classes, FightSceneTest, testing::Range(0, 4));

} // namespace
} // namespace duskhold::test
