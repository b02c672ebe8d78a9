// Skills from the number that the server names to the hit that everybody sees.
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MapMessage.h"
#include "host/Clock.h"
#include "items/Item.h"
#include "items/TabSkillsNew.h"
#include "platform/mSystem.h"
#include "skills/EffectManager.h"
#include "skills/EffectSkill.h"
#include "skills/ListSkill.h"
#include "skills/MainBuff.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "skills/SplashSkill.h"
#include "world/Other_Players.h"
#include "world/Player.h"
#include "world/Point.h"

#include <set>

namespace duskhold::test {
namespace {

// Follows a cast from the tables that turn a class row and a skill number into an effect and a
// buff, through pose, walk and damage, to the texts about skills and buffs. Apart from the first
// test, all share a fixture with a Client, a map and two players who stand 40 pixels apart.
// setFireSkill either begins the pose, notes an intent in KillFire and vecObjFocusSkill, or leaves
// the caster as he was; the tests then advance pose, object or effects by hand. The lists of
// effects, numbers and players are static, so whoever counts in them has to empty them first or
// allow for what is there.
TEST(SkillTablesTest, AnswerAnyNumber) {
    constexpr int nothing = MainListSkill::UNDEFINED;
    struct Case {
        int row, skill, kind, buff;
    };
    // Kind and buff are looked up separately, so one may exist without the other: row 0, skill 21
    // has no kind but buff 9, while row 4, skill 32 has neither. Rows -1 and 99 and skill -1 have
    // to give UNDEFINED twice instead of reading outside the tables.
    for (auto [row, skill, kind, buff] : {Case{0, 0, 15, 0},
                                          {0, 20, 68, 0},
                                          {0, 21, nothing, 9},
                                          {3, 13, 45, 3},
                                          {2, 14, 45, 7},
                                          {4, 27, 27, 0},
                                          {4, 31, 70, 31},
                                          {4, 32, nothing, nothing},
                                          {5, 3, nothing, nothing},
                                          {6, 17, 45, 10},
                                          {6, 18, nothing, 10},
                                          {-1, 0, nothing, nothing},
                                          {99, 0, nothing, nothing},
                                          {1, -1, nothing, nothing}}) {
        EXPECT_EQ(MainListSkill::mSkillAllClasses(row, skill), kind) << row << ", " << skill;
        EXPECT_EQ(MainListSkill::mBuffAllClasses(row, skill), buff) << row << ", " << skill;
    }
    // For these four rows a kind alone isn't enough: the number has to lead on to a KillType, or
    // the cast would have no effect to show.
    for (int row = 0; row < 4; ++row)
        for (int skill = 0; skill < Player::MaxSkill; ++skill)
            EXPECT_TRUE(MainListSkill::killType(MainListSkill::mSkillAllClasses(row, skill)));
    // Numbers outside the table give null. EverySkillShowsSomething relies on that to find the end
    // of the table.
    for (int kind : {-1, 1000}) EXPECT_FALSE(MainListSkill::killType(kind));
}

class CastingTest : public testing::Test {
protected:
    // The map has to arrive before the players are put on it. Both stand on the same row, so the
    // distance between them is the difference in x alone: 440 - 400 = 40.
    CastingTest() {
        MapMessage map;
        map.tiles = mapBytes(40, 40, 0, std::vector<int>(1600, 1));
        map.arrive();
        LoadMapScreen::isNextMap() = true;
        caster = person<Other_Players>(1, 400, 400);
        target = person<Other_Players>(2, 440, 400);
    }

    // The person is entered in the players of the GameScreen as well, because a hit names its
    // victim by ID and type only and carries no reference to the object.
    template <class Person> Ref<Person> person(int id, int x, int y) {
        auto someone = make<Person>(id, MainObject::CAT_PLAYER, "An", x, y);
        someone->hp = someone->maxHp = 1000;
        GameScreen::addPlayer(someone);
        return someone;
    }

    // The defaults belong together: somebody with the 1000 hp that person() gives loses 100 and
    // keeps 900. Another damage doesn't change the 900, which is set apart from it.
    static SkillTargets at(const MainObject& victim, int damage = 100) {
        auto hit = make<Object_Effect_Skill>(victim.ID, victim.typeObject);
        hit->setHP(damage, 900);
        return {hit};
    }

    // Counts in both lists, so a test needn't know in which of them an effect is kept. Effects
    // marked as removed may still lie in a list until it is cleaned, and don't count.
    static int running(int code) {
        int count = 0;
        for (const auto* list : {&EffectManager::hiEffects(), &EffectManager::lowEffects()})
            for (const auto& effect : *list) count += effect->typeEffect == code && !effect->isRemove;
        return count;
    }

    // One tick of the pose.
    static void pose(MainObject& someone) {
        // Only the skill and its splash are advanced, not the whole object, so walking and other
        // states can't shift the ticks that are counted. The order of the two calls is part of
        // what the expected numbers rest on.
        someone.ListKillNow->updateEffSkill();
        someone.PlashNow->update(someone);
    }

    // Declared before the two players, so the client exists when the constructor's body sends the
    // map, and is destroyed only after both references are gone.
    Client client;
    Ref<Other_Players> caster, target;
};

TEST_F(CastingTest, TheEffectStartsInItsTickOfThePose) {
    struct Case {
        int clazz, skill, code, tick, end;
    };
    // Ticks count from 0. In the first case the effect has to be there after the sixth call of
    // pose(), which is step 5, and the caster has to stand again after the ninth, which is step 8.
    for (auto [clazz, skill, code, tick, end] :
         {Case{MainObject::KIEMSI, 0, EffectSkill::EFF_KIEM_AND_2KIEM_LV1, 5, 8},
          {MainObject::KIEMSI, 5, EffectSkill::EFF_KIEM_LV6, 15, 20},
          {MainObject::SONGKIEM, 5, EffectSkill::EFF_2KIEM_LV4, 9, 10},
          {MainObject::PHAPSU, 6, EffectSkill::EFF_PS_ICE_RAIN, 15, 16},
          {MainObject::XATHU, 3, EffectSkill::EFF_SUNG_LV4, 5, 12},
          {MainObject::XATHU, 8, EffectSkill::EFF_SUNG_RAIN_LIGHTNING, 10, 12}}) {
        caster->clazz = static_cast<int8_t>(clazz);
        caster->ListKillNow->setFireSkill(*caster, at(*target), skill);
        ASSERT_EQ(caster->Action, MainObject::AC_FIRE) << clazz << ", " << skill;
        // At 40 pixels the target is within reach, so the cast starts at once and no intent is
        // left waiting.
        EXPECT_EQ(caster->KillFire, -1);
        int started = -1, ended = -1;
        // The limit of 40 steps keeps a pose that never ends from hanging the test; `ended` then
        // stays -1 and the expectation below fails. `started` keeps the first step in which the
        // effect was seen.
        for (int step = 0; step < 40 && ended < 0; ++step) {
            pose(*caster);
            if (started < 0 && running(code) > 0) started = step;
            if (caster->Action == MainObject::AC_STAND) ended = step;
        }
        EXPECT_EQ(started, tick) << clazz << ", " << skill;
        EXPECT_EQ(ended, end) << clazz << ", " << skill;
        // An effect can outlast the pose, so what is left of it is dropped before the next class
        // and skill.
        EffectManager::hiEffects().reMoveAll();
        EffectManager::lowEffects().reMoveAll();
    }
}

// One thing is wrong at a time: the skill number, the class, the empty list of targets, and at
// last the dead target. That's why the class is set back to 0 before the later casts. No tick runs
// in between, so any cast that was accepted would still show in Action or KillFire at the end.
TEST_F(CastingTest, NonsenseCastsNothing) {
    for (int skill : {-1, 21, 127, 100000}) caster->ListKillNow->setFireSkill(*caster, at(*target), skill);
    caster->clazz = 77;
    caster->ListKillNow->setFireSkill(*caster, at(*target), 0);
    caster->clazz = 0;
    caster->ListKillNow->setFireSkill(*caster, {}, 0);
    target->Action = MainObject::AC_DIE;
    caster->ListKillNow->setFireSkill(*caster, at(*target), 0);
    EXPECT_EQ(caster->Action, MainObject::AC_STAND);
    EXPECT_EQ(caster->KillFire, -1);
}

TEST_F(CastingTest, WhoIsTooFarAwayWalksThereFirst) {
    constexpr int reach = 60;
    // Exactly 60 pixels away, since the limit itself still counts as in reach.
    target->x = caster->x + reach;
    target->hOne = 0;
    caster->ListKillNow->setFireSkill(*caster, at(*target), 0);
    EXPECT_EQ(caster->Action, MainObject::AC_FIRE) << "just in reach";
    // The cast above began a pose that no tick will end, so it is ended by hand before the next
    // one is tried.
    caster->Action = MainObject::AC_STAND;

    // At 300 pixels the cast turns into an intent: KillFire holds the skill number, here 0,
    // vecObjFocusSkill the targets, and xFire and yFire a spot from which the target is in reach.
    // The caster doesn't strike yet.
    target->x = caster->x + 300;
    caster->ListKillNow->setFireSkill(*caster, at(*target), 0);
    EXPECT_EQ(caster->Action, MainObject::AC_STAND);
    EXPECT_EQ(caster->KillFire, 0);
    EXPECT_FALSE(caster->vecObjFocusSkill.isEmpty());
    EXPECT_LE(MainObject::getDistance(caster->xFire, caster->yFire, target->x, target->y), reach);
    // Puts him on that spot without walking and casts again from the stored values alone. They
    // have to be enough for the strike, as nothing else remembers it.
    caster->x = caster->xFire;
    caster->y = caster->yFire;
    caster->ListKillNow->setFireSkill(*caster, caster->vecObjFocusSkill, caster->KillFire);
    EXPECT_EQ(caster->Action, MainObject::AC_FIRE);
}

// Nobody stands on the screen with a blow in mind, while he has long gone on.
TEST_F(CastingTest, WhateverEndsTheWalkEndsTheIntent) {
    // Each case ends the walk in its own way after it has begun. The stun has an end 500 ms ahead,
    // whereas the dead caster stays dead until his Action is set back below.
    struct {
        const char* what;
        std::function<void()> happen;
    } cases[] = {
        {"stunned",
         [&] {
             caster->isStun = true;
             caster->timeStun = mSystem::currentTimeMillis() + 500;
         }},
        {"the target is gone", [&] { target->isRemove = true; }},
        {"dead", [&] { caster->Action = MainObject::AC_DIE; }},
    };
    GameScreen::player() = person<Player>(3, 400, 400);
    MainScreen::cameraMain().xCam = MainScreen::cameraMain().yCam = 250; // who is out of sight need not walk
    for (auto& [what, happen] : cases) {
        // Undoes the previous case: the caster was left near 320, and one of the cases marks the
        // target as removed. toX is set along with x, or he would still have a way to go.
        caster->x = caster->toX = 400;
        target->x = caster->x + 300;
        target->isRemove = false;
        caster->ListKillNow->setFireSkill(*caster, at(*target), 0);
        auto live = [&](int ticks) {
            for (; ticks > 0; --ticks) {
                client.tick();
                caster->update();
            }
        };
        // The intent has to survive ten undisturbed ticks first; otherwise the -1 expected below
        // would prove nothing about the event.
        live(10);
        ASSERT_EQ(caster->KillFire, 0) << what;
        happen();
        caster->goTo(320, 400); // where the server knows that he is
        live(60);
        EXPECT_EQ(caster->KillFire, -1) << what;
        caster->Action = MainObject::AC_STAND; // and alive again
        live(60);
        // 320 lies to the left of where he began and the target to the right, at 700. If the
        // intent had come back to life, he would have left for the target instead of standing
        // within a step of 320.
        EXPECT_NEAR(caster->x, 320, caster->step()) << what;
    }
}

// He has run after somebody who gets away time after time.
TEST_F(CastingTest, AFleeingTargetIsStruckAtInTheEnd) {
    Ref<Player> own = GameScreen::player() = person<Player>(3, 400, 400);
    // Keeps the target 100 pixels away and both of them near the middle of the map: with the
    // player at 499 it is at 599, and once he reaches 500 it jumps behind him to 400.
    auto flee = [&] { target->x = own->x + (own->x < 500 ? 100 : -100); };
    flee();
    own->ListKillNow->setFireSkill(*own, at(*target), 0);
    // The target moves before each update, so walking alone can never bring him close enough. He
    // has to give up the chase by himself and strike within 500 ticks.
    for (int tick = 0; tick < 500 && own->Action != MainObject::AC_FIRE; ++tick) {
        flee();
        own->update();
    }
    ASSERT_EQ(own->Action, MainObject::AC_FIRE);
    // The road of the chase may not be finished when he strikes. What is left of it mustn't take
    // the pose from him in the following ticks.
    for (int tick = 0; tick < 3; ++tick) own->update();
    EXPECT_EQ(own->Action, MainObject::AC_FIRE) << "he walks on in place of striking";
}

// A hunt leads nobody out of the map; who attacks one enemy only may go where he likes.
TEST_F(CastingTest, AHunterWalksIntoNoExit) {
    Ref<Player> own = GameScreen::player() = person<Player>(3, 400, 400);
    target->x = own->x + 250;
    struct Case {
        int exit;
        bool isHunting, walks;
    };
    // The player stands at 400 and the target at 650. An exit at 630 lies between them and stops
    // only the hunter; those at 390, behind him, and at 900, beyond the target, stop nobody.
    for (auto [exit, isHunting, walks] : {Case{target->x - 20, true, false},
                                          {target->x - 20, false, true},
                                          {own->x - 10, true, true},
                                          {900, true, true}}) {
        Player::autoFire() = {};
        isHunting ? Player::autoFire().hunt() : Player::autoFire().begin();
        LoadMap::vecPointChange() = {make<Point>(exit, own->y)};
        // Road and mark of the case before are wiped, since the checks read just these two: a road
        // left over would pass for a walk, and a mark for a target passed over.
        own->resetMove();
        own->posTransRoad.clear();
        target->isSend = false;
        own->ListKillNow->setFireSkill(*own, at(*target), 0);
        EXPECT_EQ(!own->posTransRoad.empty(), walks) << exit << ", " << isHunting;
        EXPECT_EQ(target->isSend, !walks) << "passed over for a while";
    }
}

// Two who fight each other and leave are gone, although each was the other's target.
TEST_F(CastingTest, KeepsNobodyAlive) {
    caster->ListKillNow->setFireSkill(*caster, at(*target), 0);
    target->ListKillNow->setFireSkill(*target, at(*caster), 0);
    // A weak reference watches without owning. Once the lists and the fixture have let go, lock()
    // must find nothing; two players who owned each other through their targets would both stay
    // alive.
    Weak<MainObject> gone = caster;
    GameScreen::Vecplayers().removeAllElements();
    EffectManager::hiEffects().reMoveAll();
    caster = target = nullptr;
    EXPECT_FALSE(gone.lock());
}

TEST_F(CastingTest, EverySkillShowsSomething) {
    // Brings both players into view, 50 and 90 pixels from the camera's left edge, so that no
    // effect can be left out for being off the screen.
    MainScreen::cameraMain().xCam = MainScreen::cameraMain().yCam = 350;
    // Goes on to the first number without a KillType, so a new kind is covered as long as the
    // numbers run on without a gap.
    for (int kind = 0; const KillType* type = MainListSkill::killType(kind); ++kind) {
        EffectManager::hiEffects().reMoveAll();
        EffectManager::lowEffects().reMoveAll();
        GameScreen::addEffectKill(type->effect, caster->ID, caster->typeObject, at(*target));
        // Something still has to be there after two ticks, so an effect that removes itself at
        // once fails as well.
        for (int tick = 0; tick < 2; ++tick) {
            EffectManager::hiEffects().updateAll();
            EffectManager::lowEffects().updateAll();
        }
        EXPECT_GT(EffectManager::hiEffects().size() + EffectManager::lowEffects().size(), 0)
            << "skill " << kind << ": has the effect code " << type->effect << " a row?";
    }
}

// Some skills are made of several effects.
TEST_F(CastingTest, EachTargetShowsItsDamageOnce) {
    // The loop counts through the codes between the two names, both included, so it depends on
    // their being numbered in one run.
    for (int code = EffectSkill::EFF_BIG_SWORD_115; code <= EffectSkill::EFF_PHAPSU_115_2; ++code) {
        GameScreen::addEffectKill(code, caster->ID, caster->typeObject, at(*target));
        EXPECT_GT(EffectManager::hiEffects().size() + EffectManager::lowEffects().size(), 1) << code;
        std::set<MainEffect*> numbers;
        // The set compares addresses only. Holding each number here keeps its memory from being
        // freed and given to a later one, which would then be taken for a number already seen.
        mVector<Ref<MainEffect>> kept;
        for (int tick = 0; tick < 300; ++tick) {
            EffectManager::hiEffects().updateAll();
            EffectManager::lowEffects().updateAll();
            for (const auto& number : GameScreen::VecNum())
                if (numbers.insert(number.get()).second) kept.addElement(number);
        }
        EXPECT_EQ(numbers.size(), 1u) << code;
        GameScreen::VecNum().removeAllElements();
    }
}

TEST_F(CastingTest, WhatIsMadeForOneTargetBeginsOnEachForAMonster) {
    const auto other = person<Other_Players>(3, 400, 440);
    // at() makes a list for one victim, so the entry of the second is taken out of a list of its
    // own.
    SkillTargets both = at(*target);
    both.addElement(at(*other).firstElement());
    const int code = EffectSkill::EFF_Tower_2;
    GameScreen::addEffectKill(code, caster->ID, caster->typeObject, both);
    // Without a fifth argument the two targets share one effect. With it each gets its own, and as
    // no tick has run in between, the first is still counted: 1 + 2 = 3.
    EXPECT_EQ(running(code), 1);
    GameScreen::addEffectKill(code, caster->ID, caster->typeObject, both, 0);
    EXPECT_EQ(running(code), 3);
}

TEST_F(CastingTest, WhatACrowdHidesHurtsAllTheSame) {
    constexpr int castle = 83, crowd = 30;
    LoadMap::me()->idMap = castle;
    for (int code : {EffectSkill::EFF_KIEM_LV2, EffectSkill::EFF_SUNG_RAIN_ROCKET}) {
        EffectManager::hiEffects().reMoveAll();
        for (int i = 0; i < crowd; ++i)
            GameScreen::addEffectKill(code, caster->ID, caster->typeObject, at(*target));
        EXPECT_LT(running(code), crowd) << code;
        // The casts before may have cost him hp already, so he starts from 1000 again. The next
        // cast has to bring him to 900 within the call, since no tick follows that could apply the
        // damage later.
        target->hp = 1000;
        GameScreen::addEffectKill(code, caster->ID, caster->typeObject, at(*target));
        EXPECT_EQ(target->hp, 900) << code;
    }
}

TEST_F(CastingTest, ABuffRunsOut) {
    // Takes the buff by value and returns the step, counted from 0, in which it ended, or -1 if it
    // didn't end in time or had ended before the first step. Clock, timeNow and gameTick are all
    // moved by hand, because no client tick does it here.
    auto last = [](MainBuff buff, int ticks) {
        for (int tick = 0; tick < ticks && !buff.isRemove; ++tick) {
            host::HeldClock::advance(0.1);
            GameCanvas::timeNow() = host::milliseconds();
            ++GameCanvas::gameTick();
            buff.update();
            if (buff.isRemove) return tick;
        }
        return -1;
    };
    // Given in milliseconds: 5000 ms are 50 steps of 100 ms, and the fiftieth has the index 49. A
    // few steps more are allowed.
    const int skill = last(MainBuff(MainBuff::BUFF_KIEM_1, 5000, 0), 100);
    EXPECT_GE(skill, 49);
    EXPECT_LE(skill, 60);
    // This constructor takes seconds. The buff still runs at exactly 5 s, index 49, and ends one
    // step later.
    EXPECT_EQ(last(MainBuff(MainBuff::EFF_BUFF_GOLD, 5), 100), 50);
    // These have to be marked as removed by the constructor already, before any update.
    for (int type : {MainBuff::BUFF_PET, -1, 200}) EXPECT_TRUE(MainBuff(type, 5000, 0).isRemove) << type;
}

TEST_F(CastingTest, ASkillTellsItsTimesInWholeSeconds) {
    const std::pair<int, const char*> times[] = {{700, " 0,7s"}, {2000, " 2s"}, {12'500, " 12s"}};
    // Below one second a tenth is shown, with a comma; from there on the fraction is cut off and
    // not rounded, so 12,500 ms give 12s and not 13s.
    for (const auto& [delay, shown] : times) {
        LvSkill level;
        level.delay = delay;
        EXPECT_TRUE(level.getinfo().back().ends_with(shown)) << level.getinfo().back();
    }
}

TEST_F(CastingTest, ASkillSaysWhatItDoesAtAnyLevel) {
    auto skill = make<Skill>();
    skill->Id = 1;
    skill->detail = "Chém";
    skill->typeSkill = Skill::BUFF;
    skill->typeBuff = 9;
    EXPECT_FALSE(skill->getContent().empty()) << "without levels";
    skill->mLvSkill.resize(10);
    for (int level = 0; level < 10; ++level) {
        // Each level gets numbers of its own, so a text tells which level it was made from: index
        // 8 costs 9 mana and requires 24, index 9 costs 10 and requires 27.
        skill->mLvSkill[level].mpLost = level + 1;
        skill->mLvSkill[level].LvRe = level * 3;
    }
    TabSkillsNew::vecPaintSkill() = {skill};
    // The levels are changed directly in the player's tables, so the content is reset before each
    // reading and has to be made anew. The mana is its last line.
    auto mana = [&] {
        Skill::resetContent();
        return skill->getContent().back();
    };
    // Level 9 is index 8, hence 9 mana, but the first line already speaks of the next level, index
    // 9, with 9 * 3 = 27.
    Player::mCurentLvSkill()[1] = 9;
    EXPECT_TRUE(mana().ends_with(" 9"));
    EXPECT_TRUE(skill->getContent().front().ends_with(" 27")) << "what the tenth level takes";
    // 9 + 5 = 14 is beyond the ten levels and is held at the tenth, which costs 10. The 9 + 7 = 16
    // below falls back to the first, which costs 1.
    Player::mPlusLvSkill()[1] = 5;
    EXPECT_TRUE(mana().ends_with(" 10")) << "bonus levels end with the last one";
    Player::mPlusLvSkill()[1] = 7;
    EXPECT_TRUE(mana().ends_with(" 1")) << "from level 16 on the first one shows";
    TabSkillsNew::vecPaintSkill().removeAllElements();
}

} // namespace
} // namespace duskhold::test
