/*
 * Checks how the own character picks targets, may attack, uses skills, drinks, picks things up and
 * hunts, in a small world built by hand. A test typically puts objects around him, sets the static
 * state that a rule reads, then asks for one decision or lets updates run. The outcome shows in
 * the focus, the cooldowns, his action or his place. Much of this state lies behind static
 * accessors, so the fixture sets the basic values again before each test. Where time matters,
 * client ticks let it pass and own->update() lets him act on it.
 */
#include "world/Player.h"

#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/TabSkillsNew.h"
#include "platform/mSystem.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Skill.h"
#include "social/MainClan.h"
#include "world/MonsterKinds.h"
#include "world/Other_Players.h"

#include <limits>

namespace duskhold::test {
namespace {

// The own character in a meadow, among others that a test puts there.
class PlayerTest : public testing::Test {
protected:
    // The client is a member, so it exists before this body runs and the values here come on top
    // of its state. PointSucKhoe above zero and isMapLang off are preconditions for attacking: a
    // later test takes each away and the attack is refused.
    PlayerTest() {
        own = GameScreen::player() = make<Player>(1, 0, "hero", 500, 500);
        own->hp = own->maxHp = own->mp = own->maxMp = 100;
        GameScreen::Vecplayers() = {own};
        Player::PointSucKhoe() = 1;
        GameScreen::isMapLang() = false;
    }

    template <class T> Ref<T> put(Ref<T> object) {
        object->hp = object->maxHp = 100;
        GameScreen::Vecplayers().addElement(object);
        return object;
    }
    // The y is that of the own character, so dx alone is the distance. Tests number the others
    // from 2 because he was made with 1.
    Ref<MainObject> person(int id, int dx = 10) {
        return put(make<Other_Players>(id, MainObject::CAT_PLAYER, "other", 500 + dx, 500));
    }
    Ref<MainObject> monster(int id, int dx = 10) {
        return put(make<MonsterWalk>(id, CatalogyMonster(3, 1, 100, 0, "wolf"), 0, 500 + dx, 500));
    }
    // Only the category makes this a thing to pick up; the class is the one used for persons.
    Ref<MainObject> thing(int id, int dx = 10) {
        return put(make<Other_Players>(id, MainObject::CAT_ITEM, "sword", 500 + dx, 500));
    }
    // Expectations further down count on these numbers: a use costs 10 mana, hits three targets at
    // most and reaches 50 pixels around its target. The skill gets a single level, which is
    // entered as the current one. It is appended to the list, so a test can still change it
    // through lastElement().
    void learn(int id, int kind, int buff = 0, int delay = 1000) {
        auto skill = make<Skill>();
        skill->Id = id;
        skill->typeSkill = kind;
        skill->typeBuff = buff;
        LvSkill level;
        level.mpLost = 10;
        level.delay = delay;
        level.nTarget = 3;
        level.range_lan = 50;
        skill->mLvSkill = {level};
        TabSkillsNew::vecPaintSkill().addElement(skill);
        Player::mCurentLvSkill().at(id) = 1;
        Player::mKillPlayer().at(id) = 7;
    }
    // Passes time by ticking the client until the game's clock has moved on far enough. It may
    // overshoot by the length of the last tick, so tests keep some distance from the limits they
    // check.
    void wait(int milliseconds) {
        const int64_t end = mSystem::currentTimeMillis() + milliseconds;
        while (mSystem::currentTimeMillis() < end) client.tick();
    }

    Client client;
    Ref<Player> own;
};

TEST_F(PlayerTest, FlagsSayWhoMayAttackWhom) {
    // Flag 0 on the other side is enough for an attack, while an own flag 0 against -1 needs a
    // level above 10. Equal flags such as 3 and 3 spare each other, 3 and 4 do not. Among 11 to
    // 13, 11 leaves 13 alone but 12 may attack both.
    struct {
        int own, other, otherLevel;
        bool mayAttack;
    } cases[] = {
        {-1, -1, 50, false}, {0, -1, 10, false},  {0, -1, 11, true},  {0, 0, 1, true},     {-1, 0, 1, true},
        {3, 3, 50, false},   {3, 4, 1, true},     {3, -1, 50, false}, {10, -1, 50, false}, {11, 12, 1, true},
        {11, 11, 50, false}, {11, 13, 50, false}, {12, 11, 1, true},  {12, 13, 1, true},   {12, 12, 50, false},
        {13, 12, 1, true},   {-1, 5, 50, false},  {0, 5, 1, true},
    };
    Ref<MainObject> other = person(2);
    for (auto& c : cases) {
        own->typePk = static_cast<int8_t>(c.own);
        other->typePk = static_cast<int8_t>(c.other);
        other->Lv = static_cast<int16_t>(c.otherLevel);
        EXPECT_EQ(own->setFirePlayer(*other), c.mayAttack) << c.own << " " << c.other << " " << c.otherLevel;
    }
    // Flag 10 against -1 was refused in the table. It is the other's ID in vecPlayerPk that now
    // allows the attack.
    own->typePk = 10;
    other->typePk = -1;
    Player::vecPlayerPk() = {2};
    EXPECT_TRUE(own->setFirePlayer(*other));
    // Two flags of 0 allowed the attack above, so the refusal comes from pointPk alone: 1999 still
    // passes, 2000 does not.
    own->typePk = other->typePk = 0;
    own->pointPk = 1999;
    EXPECT_TRUE(own->setFirePlayer(*other));
    own->pointPk = 2000;
    EXPECT_FALSE(own->setFirePlayer(*other));
}

TEST_F(PlayerTest, ADuelTurnsToTheRival) {
    const Ref<MainObject> watcher = person(2), rival = person(3);
    GameScreen::ObjFocus() = watcher;
    // Nobody here has the ID 4, so the search must go past a listed rival who is absent and find
    // 3.
    Player::vecPlayerPk() = {4, 3};
    own->focusEnemy();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), watcher) << "there is no duel yet";
    own->typePk = 10;
    own->focusEnemy();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), rival);
}

TEST_F(PlayerTest, StatesPlacesAndClansSayWhoMayAttackWhom) {
    Ref<MainObject> wolf = monster(2), clone = person(3);
    // The wolf may be attacked to begin with. Each obstacle is then set alone and taken back
    // before the next, so every refusal has just one cause.
    EXPECT_TRUE(own->setFirePlayer(*wolf));
    Player::PointSucKhoe() = 0;
    EXPECT_FALSE(own->setFirePlayer(*wolf));
    Player::PointSucKhoe() = 1;
    GameScreen::isMapLang() = true;
    EXPECT_FALSE(own->setFirePlayer(*wolf));
    GameScreen::isMapLang() = false;
    own->isStun = true;
    EXPECT_FALSE(own->setFirePlayer(*wolf));
    own->isStun = false;
    wolf->Action = MainObject::AC_DIE;
    EXPECT_FALSE(own->setFirePlayer(*wolf));

    clone->typeSpec = MainObject::SPEC_MONSTER;
    EXPECT_TRUE(own->setFirePlayer(*clone));
    // The two clans are separate objects that differ in their last argument, so membership must be
    // recognised by the clan's data and not by comparing references.
    own->myClan = make<MainClan>(5, 0, "ABC", 127);
    clone->myClan = make<MainClan>(5, 0, "ABC", 122);
    EXPECT_FALSE(own->setFirePlayer(*clone));
    clone->myClan = make<MainClan>(6, 0, "XYZ", 122);
    EXPECT_TRUE(own->setFirePlayer(*clone));
}

TEST_F(PlayerTest, TurnsToThingsFirstThenToTheNearestMonster) {
    // Clearing the focus first forces a new choice; otherwise the update could simply keep the old
    // target.
    auto chosen = [&] {
        GameScreen::ObjFocus() = nullptr;
        own->update();
        return GameScreen::ObjFocus().lock();
    };
    // The thing at 100 will win over the monster at 60, so the kind counts before the distance.
    // Once the thing is removed and the near monster dead, the one at 139 is still found. When
    // that one has moved to 170 the focus is empty, although another monster stands at 145.
    Ref<MainObject> far = monster(2, 139), near = monster(3, 60), beyond = monster(4, 145);
    EXPECT_EQ(chosen(), near);
    Ref<MainObject> sword = thing(5, 100);
    EXPECT_EQ(chosen(), sword);
    sword->isRemove = true;
    near->Action = MainObject::AC_DIE;
    EXPECT_EQ(chosen(), far);
    far->x = own->x + 170; // the target is lost a little later than it is found
    own->update();
    EXPECT_FALSE(GameScreen::ObjFocus().lock());
}

TEST_F(PlayerTest, TheNextTargetIsTheNextOneInReach) {
    // The steps follow the order of the list, not the distance: from 30 to 50, then to the person
    // at 20, then round to the start. The monster at 150 is passed over, and so is the own
    // character, who is first in the list.
    Ref<MainObject> one = monster(2, 30), two = monster(3, 50), far = monster(4, 150), three = person(5, 20);
    GameScreen::ObjFocus() = one;
    for (const Ref<MainObject>& next : {two, three, one}) {
        Player::isFocusNPC() = true; // he has walked; but nobody to talk to is near
        own->nextFocus();
        EXPECT_EQ(GameScreen::ObjFocus().lock(), next);
    }
}

TEST_F(PlayerTest, TapsAtOneSpotStepThroughTheCrowd) {
    PaintInfoGameScreen& controls = *GameScreen::infoGame();
    Ref<MainObject> a = monster(2, 30), b = monster(3, 10), c = monster(4, 20);
    monster(5, 80);
    const int y = 500 - a->hOne / 4;
    // Repeated taps go outwards from the nearest: 10, 20, 30. The fourth tap stays with the last
    // one instead of starting again or reaching for the monster at 80.
    for (const Ref<MainObject>& next : {b, c, a, a}) EXPECT_EQ(controls.setObjectNear(500, y), next);
    EXPECT_FALSE(controls.setObjectNear(300, y));
}

TEST_F(PlayerTest, SkillsCoolDownAndCostMana) {
    learn(2, Skill::ACTIVE);
    EXPECT_TRUE(own->setDelaySkill(2, -1));
    // This call starts the cooldown and takes the mana, 100 - 10 = 90, whereas setDelaySkill
    // answers whether the skill can be used now. After 900 of 1000 milliseconds it still refuses,
    // after 1050 it agrees. Then 9 mana against a cost of 10 is refused, and so is a rider with
    // full mana.
    own->setAddDelaySkill(7, 2);
    EXPECT_EQ(own->mp, 90);
    EXPECT_FALSE(own->setDelaySkill(2, -1));
    wait(900);
    own->update();
    EXPECT_FALSE(own->setDelaySkill(2, -1));
    wait(150);
    own->update();
    EXPECT_TRUE(own->setDelaySkill(2, -1));
    own->mp = 9;
    EXPECT_FALSE(own->setDelaySkill(2, -1));
    own->mp = 100;
    own->typeMount = MainObject::NGUA_NAU;
    EXPECT_FALSE(own->setDelaySkill(2, -1));
    own->setAddDelaySkill(35, 0);
    EXPECT_EQ(Player::timeDelaySkill()[20].limit, 2000);
    // IDs below zero or beyond the entry 20 used above must be turned away before they serve as an
    // index. For the last two calls, returning at all is the whole expectation.
    for (int nonsense : {-5, 21, 127}) {
        EXPECT_FALSE(own->setDelaySkill(nonsense, -1));
        own->setAddDelaySkill(7, nonsense);
        own->UseWheelSkill(nonsense, false);
    }
}

// Equipment changes what a skill costs, and the server may have taken mana meanwhile.
TEST_F(PlayerTest, WhoHasNoManaStillUsesWhatCostsNothing) {
    learn(1, Skill::ACTIVE);
    learn(2, Skill::ACTIVE);
    // The last element is skill 2, which was learned second. Skill 1 keeps its cost of 10.
    TabSkillsNew::vecPaintSkill().lastElement()->mLvSkill.front().mpLost = 0;
    own->mp = 5;
    // Taking 10 from 5 must stop at 0 and not leave -5.
    own->setAddDelaySkill(7, 1);
    EXPECT_EQ(own->mp, 0);
    // A plain comparison of mana with cost would refuse at -5, since -5 is less than 0. A free
    // skill has to work even then.
    for (int mana : {0, -5}) {
        own->mp = mana;
        EXPECT_TRUE(own->setDelaySkill(2, -1)) << mana;
    }
}

// The key that strikes also talks. Who hammers it doesn't see at once that he has won, and opens nothing; a talk
// that it opens soon after is read first.
TEST_F(PlayerTest, AfterAFightItsKeyTalksAndAnswersNothingYet) {
    constexpr int mainSlot = 2, moment = 500, pause = 1000; // milliseconds
    constexpr int buff = 2, onWheel = -2;
    learn(1, Skill::ACTIVE, 0, moment);
    learn(buff, Skill::BUFF, Skill::BUFF_ME, moment);
    const Ref<MainObject> rival = person(2), neighbour = person(3, 20);
    const Menu2& menu = *GameCanvas::menu2();
    // A key of -2 or less means a skill on the wheel: -2 - 2 = -4 casts skill 2. The buff counts
    // as part of a fight just as the blow does. Key 0 is the round without a fight.
    for (const int key : {mainSlot, onWheel - buff, 0}) {
        const bool hasStruck = key != 0;
        if (hasStruck) {
            GameScreen::ObjFocus() = rival;
            rival->typePk = 0;
            own->setActionHotKey(key);
            EXPECT_FALSE(menu.isShowMenu);
        }
        wait(moment);
        own->resetAction();
        GameScreen::ObjFocus() = neighbour;
        if (hasStruck) {
            own->setActionHotKey(mainSlot);
            EXPECT_FALSE(menu.isShowMenu);
        }
        // The round without a fight waits longer, so that the blows of the earlier rounds are long
        // past and can't mark its menu.
        wait(hasStruck ? pause : 2 * pause);
        // After the pause both ways open the menu, but only the key marks it as isOfFight, because
        // a tap can't be left over from hammering. Closing the menu lets the next press open it
        // afresh.
        for (const bool isTap : {false, true}) {
            GameCanvas::areKeysInUse() = !isTap;
            own->setActionHotKey(mainSlot);
            EXPECT_TRUE(menu.isShowMenu);
            EXPECT_EQ(menu.isOfFight, hasStruck && !isTap) << key;
            GameCanvas::menu2()->doCloseMenu();
        }
    }
}

TEST_F(PlayerTest, ASkillThatIsNotLearnedLeavesItsSlot) {
    auto& slots = Player::mhotkey().at(Player::levelTab());
    // Skill 9 was never learned. Slot 1 becomes empty, while slot 2 falls back to skill 0 and so
    // is never without a skill here.
    for (int slot : {1, 2}) slots.at(slot).setHotKey(9, HotKey::SKILL, 0);
    for (int slot : {1, 2}) own->setDelaySkill(9, slot);
    EXPECT_EQ(slots[1].type, HotKey::EMPTY);
    EXPECT_EQ(slots[2].type, HotKey::SKILL);
    EXPECT_EQ(slots[2].id, 0);
}

TEST_F(PlayerTest, ASkillReachesOthersNearItsTarget) {
    learn(2, Skill::ACTIVE);
    // The reach of 50 is measured from the target at 100, not from the character. Monster 4 is 60
    // away and drops out, 6 at exactly 50 counts. The dead one and the person are skipped. Places
    // go by list order, so 8 finds all three taken although it is nearer than 6 and 7.
    Ref<MainObject> target = monster(2, 100);
    monster(3, 140)->Action = MainObject::AC_DIE;
    monster(4, 160);
    person(5, 100);
    monster(6, 150);
    monster(7, 60);
    monster(8, 90);
    std::vector<int> hit;
    for (const auto& one : own->setSkillLan(2, target)) hit.push_back(one->ID);
    EXPECT_EQ(hit, std::vector<int>({2, 6, 7})); // three at most
}

TEST_F(PlayerTest, ABuffForTheTeamIsWastedOnNoMonster) {
    learn(2, Skill::BUFF, Skill::BUFF_TEAM);
    TabSkillsNew::vecPaintSkill().lastElement()->range = 100;
    const Ref<MainObject> mate = person(3);
    // With a monster marked, the buff goes to the caster himself; with a mate marked, to the mate.
    // Setting AC_STAND lets the second round start from rest and not from the first cast.
    for (const auto& [marked, receiver] : {std::pair{monster(2), Ref<MainObject>(own)}, {mate, mate}}) {
        GameScreen::ObjFocus() = marked;
        own->Action = MainObject::AC_STAND;
        own->setActionHotKey(-2 - 2);
        EXPECT_EQ(own->IDAttack, receiver->ID) << marked->ID;
    }
}

TEST_F(PlayerTest, DrinksWhenItHelps) {
    auto potion = make<MainItem>();
    potion->ItemCatagory = MainObject::CAT_POTION;
    potion->Id = 4;
    potion->typePotion = Item::HP;
    Item::VecInvetoryPlayer() = {potion};
    Player::mhotkey().at(0).at(4).setHotKey(4, HotKey::POTION, 0);
    // The cooldown tells whether he drank: it stays 0 if he didn't and becomes 2000 if he did.
    const DelaySkill& delay = Player::timeDelayPotion()[0];
    own->setActionHotKey(4);
    EXPECT_EQ(delay.value, 0); // in full health
    own->hp = 50;
    own->setActionHotKey(4);
    EXPECT_EQ(delay.value, 2000);

    Player::isAutoHPMP() = true;
    MsgDialog::mHPMP() = {60, 60};
    // With 50 of 100 he is below the limit of 60 and drinks. A maximum of 0 allows no share to be
    // worked out, and must lead neither to a division by zero nor to a drink.
    for (int maxHp : {100, 0}) {
        Player::timeDelayPotion()[0].value = 0;
        own->maxHp = maxHp;
        for (int i = 0; i < 6; ++i) client.tick(), own->update();
        EXPECT_EQ(delay.value > 0, maxHp > 0);
    }

    // Also when he is stunned on his way.
    own->maxHp = 100;
    // The round with a maximum of 0 left the cooldown at 0, so a positive value afterwards can
    // only come from a drink while stunned. Each step of the way packs two numbers into 16 bits,
    // 30 in the high byte and 20 in the low one.
    own->walkAlong(std::vector<int16_t>(5, 30 << 8 | 20));
    own->isStun = true;
    own->timeStun = std::numeric_limits<int64_t>::max();
    for (int i = 0; i < 6; ++i) client.tick(), own->update();
    EXPECT_GT(delay.value, 0);

    // When one sort is used up he goes on with the next. From an empty slot he drinks nothing.
    potion->Id = 7;
    Player::mhotkey().at(1).at(4).type = HotKey::EMPTY;
    // The slot on page 0 still names potion 4, but the bag now holds 7 of the same type, which he
    // takes instead. On page 1 the slot is empty, so the same potion stays untouched.
    for (int page : {0, 1}) {
        Player::levelTab() = page;
        Player::timeDelayPotion()[0].value = 0;
        for (int i = 0; i < 6; ++i) client.tick(), own->update();
        EXPECT_EQ(delay.value > 0, page == 0) << page;
    }
}

// Nobody would see that he needs a second life.
TEST_F(PlayerTest, TheDeadHaveNoWay) {
    const std::vector<int16_t> way(5, 30 << 8 | 20);
    own->walkAlong(way);
    for (int i = 0; i < 5; ++i) own->update();
    const int x = own->x;
    // This shows that the way does move him; without it, standing still after death would prove
    // nothing.
    EXPECT_NE(x, 500);
    own->hp = 0;
    for (int i = 0; i < 5; ++i) {
        own->update();
        EXPECT_EQ(own->Action, MainObject::AC_DIE);
        own->walkAlong(way); // whoever sends him
    }
    EXPECT_EQ(own->x, x);
}

TEST_F(PlayerTest, PicksUpByHandWhatItLeavesByItself) {
    Ref<MainObject> sword = thing(2);
    // These settings leave everything lying. That binds only the automatic pickup: a direct
    // setPointFocus() on the sword still sends the request.
    Player::autoItem() = AutoGetItem{AutoGetItem::NO_ITEM, AutoGetItem::POI_KHONG_NHAT, 0};
    for (int i = 0; i < 20; ++i) client.tick(), own->update();
    EXPECT_FALSE(sword->isSend);
    GameScreen::ObjFocus() = sword;
    own->setPointFocus();
    EXPECT_TRUE(sword->isSend) << "he has asked for it";
}

TEST_F(PlayerTest, HuntsWithinReachOfWhereItBegan) {
    constexpr int reach = 240; // without a skill
    Ref<MainObject> inside = monster(2, reach), outside = monster(3, reach + 1);
    Player::autoFire().hunt();
    Player::autoFire().settle(*own);
    // The ground is centred on 500, where settle() was called. From his new place at 600 the two
    // are 140 and 141 away, so his own distance could not tell them apart; only 240 and 241 from
    // the centre can. After leaveGround() the outer one is allowed.
    own->x += 100;
    EXPECT_EQ(own->nearestPrey(), inside);
    inside->isRemove = true;
    EXPECT_FALSE(own->nearestPrey());
    Player::autoFire().leaveGround();
    EXPECT_EQ(own->nearestPrey(), outside);
}

TEST_F(PlayerTest, ARiddleHoldsTheHuntWhereverItStands) {
    const Ref<MainObject> wolf = monster(2, 100), riddle = monster(3, 260);
    riddle->typeBoss = MainObject::MON_CAPCHAR;
    Player::autoFire().hunt();
    Player::autoFire().settle(*own);
    auto keepsToIt = [&] {
        for (int i = 0; i < 20; ++i) client.tick(), own->update();
        return GameScreen::ObjFocus().lock() == riddle;
    };
    // He now stands at 700, the riddle at 760 and the wolf at 600. The riddle is 260 from where he
    // settled, beyond the 240 of a hunt without a skill, and yet it goes before the wolf, which is
    // lawful prey.
    own->x += 200;
    EXPECT_TRUE(keepsToIt()) << "beyond his ground";
    riddle->x += 500;
    EXPECT_TRUE(keepsToIt()) << "out of his reach";
}

TEST_F(PlayerTest, ASingleAttackEndsWithItsTargetAndAHuntGoesOn) {
    Ref<MainObject> one = monster(2, 30), two = monster(3, 60);
    AutoFire& attack = Player::autoFire();
    // What dofire() starts depends on the state before it: from OFF a single attack, which
    // nextMonster() ends, and from READY, as at the end of this test, a hunt that goes on to the
    // next monster.
    own->dofire();
    EXPECT_EQ(attack.state(), AutoFire::ATTACKING);
    own->nextMonster();
    EXPECT_EQ(attack.state(), AutoFire::OFF);
    attack.getReady();
    attack.begin();
    own->nextMonster();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), one);
    one->Action = MainObject::AC_DIE;
    own->nextMonster();
    EXPECT_EQ(GameScreen::ObjFocus().lock(), two);
    attack.pause();
    EXPECT_EQ(attack.state(), AutoFire::READY);
    own->dofire();
    EXPECT_TRUE(attack.isHunting());
}

} // namespace
} // namespace duskhold::test
