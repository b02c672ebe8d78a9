// Pets: how they keep with their owner, fight, and look.
#include "world/Pet.h"
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/MapMessage.h"
#include "platform/mSystem.h"
#include "skills/DataEffect.h"
#include "skills/Object_Effect_Skill.h"
#include "world/Other_Players.h"
#include "world/Player.h"

#include <set>

namespace duskhold::test {
namespace {

constexpr int monkey = Pet::TYPE_PET_MONKEY, bat = Pet::TYPE_PET_BAT, owl = Pet::TYPE_PET_OWL, tool = 5;

// Gives each test an open map of 40 by 40 tiles, the own player, and a wolf 100 pixels to his
// right as the target of attacks.
class PetTest : public testing::Test {
protected:
    PetTest() {
        MapMessage map;
        map.tiles = mapBytes(40, 40, 0, std::vector<int>(1600, 1));
        map.arrive();
        // The index is the type of pet and the value its way of moving, so type 5 moves in way 3.
        // Types beyond the table cannot be made.
        Pet::setTypemove({2, 1, 0, 2, 0, 3});
        // Registered under 7, the number that the tests hand to createPet as its last argument.
        Pet::PET_DATA()[7] = make<DataEffect>(ByteView());
        own = GameScreen::player() = make<Player>(1, MainObject::CAT_PLAYER, "An", 300, 300);
        wolf = make<Other_Players>(9, MainObject::CAT_MONSTER, "wolf", 400, 300);
        for (const Ref<MainObject>& one : {Ref<MainObject>(own), wolf}) {
            one->hp = one->maxHp = 1000;
            GameScreen::addPlayer(one);
        }
    }

    Ref<Pet> petOf(const Ref<MainObject>& owner, int type) {
        Ref<Pet> pet = Pet::createPet(owner, type, 3, 7);
        GameScreen::addPlayer(pet);
        return pet;
    }

    // Moves the clock by 20 ms and the tick counter by one for each update, since a pet may go by
    // either. 400 ticks are 8 seconds.
    static void live(Pet& pet, int ticks = 1) {
        for (; ticks > 0; --ticks) {
            GameCanvas::timeNow() += 20;
            ++GameCanvas::gameTick();
            pet.update();
        }
    }

    static int distance(const MainObject& one, const MainObject& other) {
        return MainObject::getDistance(one.x, one.y, other.x, other.y);
    }

    // Lets a pet strike the wolf for 20 points. Returns how many numbers that showed.
    std::size_t fight(Pet& pet, int attack) {
        auto hit = make<Object_Effect_Skill>(wolf->ID, wolf->typeObject);
        // The hit takes 20 points and leaves 80, which fits a wolf that starts at 100.
        hit->setHP(20, 80);
        GameScreen::VecNum().removeAllElements();
        // The targets must be in place before the attack begins, because an attack without any is
        // over at once.
        pet.vecObjskill = {hit};
        pet.setState(Pet::ATTACK);
        pet.initAttackState(attack);
        // Numbers can vanish from the screen's list during the 400 ticks, so each different one is
        // gathered here and counted at the end.
        mVector<Ref<MainEffect>> numbers;
        for (int tick = 0; tick < 400; ++tick) {
            live(pet);
            GameScreen::gI()->update();
            for (const auto& number : GameScreen::VecNum())
                if (!numbers.contains(number)) numbers.addElement(number);
        }
        return numbers.size();
    }

    Client client;
    Ref<Player> own;
    Ref<MainObject> wolf;
};

TEST_F(PetTest, OnlyKnownKindsExist) {
    for (int type : {-1, 6, 1000}) EXPECT_FALSE(Pet::createPet(own, type, 3, 7)) << type;
    // Type 0 is inside this table, but its way of moving, 9, does not exist, so no pet is made.
    Pet::setTypemove({9});
    EXPECT_FALSE(Pet::createPet(own, 0, 3, 7));
    Pet::setTypemove({});
    EXPECT_TRUE(Pet::createPet(own, 5, 3, 7)) << "an empty table brings the usual one back";
}

TEST_F(PetTest, EveryKindKeepsWithItsOwner) {
    for (int type : {monkey, bat, owl, tool}) {
        own->x = own->y = 300;
        own->Direction = MainObject::DIR_RIGHT;
        Ref<Pet> pet = petOf(own, type);
        own->Action = MainObject::AC_MOVE;
        int farthest = 0;
        for (int tick = 0; tick < 80; ++tick) {
            // The owner covers 480 pixels in 80 ticks, from 300 to 780, and the pet may never fall
            // 130 behind.
            own->x += 6;
            live(*pet);
            farthest = std::max(farthest, distance(*pet, *own));
        }
        EXPECT_LT(farthest, 130) << type;
        own->Action = MainObject::AC_STAND;
        live(*pet, 300);
        EXPECT_LT(distance(*pet, *own), 130) << type;
        EXPECT_EQ(pet->state, Pet::ROAM) << type;
        // The owner jumps back those 480 pixels at once, and the pet has 300 ticks to find him
        // again.
        own->x = own->y = 300;
        live(*pet, 300);
        EXPECT_LT(distance(*pet, *own), 130) << type << " comes back";
    }
}

TEST_F(PetTest, LeavesWithItsOwner) {
    Ref<Other_Players> other = make<Other_Players>(2, MainObject::CAT_PLAYER, "Ba", 300, 300);
    Ref<Pet> pet = petOf(other, monkey);
    live(*pet);
    EXPECT_FALSE(pet->isRemove);
    // This was the test's only reference to the owner, who was never added to the screen. The pet
    // must not keep him alive itself, or it would not notice that he is gone.
    other = nullptr;
    live(*pet);
    EXPECT_TRUE(pet->isRemove);
}

TEST_F(PetTest, FightsAndIsFreeAgain) {
    for (int type : {monkey, bat, owl, tool})
        for (int attack :
             {Pet::ATTACK_OWL, Pet::ATTACK_BAT, Pet::ATTACK_MELEE, Pet::ATTACK_POISON_NOVA, Pet::ATTACK_ICE_NOVA,
              Pet::ATTACK_FIRE_BLAST, Pet::ATTACK_PET_EAGLE, Pet::ATTACK_TOOL_1, Pet::ATTACK_TOOL_2, 99}) {
            // Each fight leaves the wolf at 80, so he is restored before the next. The list of
            // attacks ends with 99, which names none of the known ones; even then the hit must
            // land and the pet must leave the attack state.
            wolf->hp = 100;
            Ref<Pet> pet = petOf(own, type);
            const std::size_t numbers = fight(*pet, attack);
            EXPECT_LE(numbers, 1u) << type << ", " << attack;
            EXPECT_EQ(wolf->hp, 80) << type << ", " << attack;
            EXPECT_NE(pet->state, Pet::ATTACK) << type << ", " << attack;
            pet->isRemove = true;
        }
}

TEST_F(PetTest, AnAttackWithoutTargetsIsOver) {
    for (int type : {monkey, bat, tool}) {
        Ref<Pet> pet = petOf(own, type);
        // The pet's list of hits is still empty here, so one tick must be enough to end the
        // attack.
        pet->setState(Pet::ATTACK);
        pet->initAttackState(0);
        live(*pet);
        EXPECT_NE(pet->state, Pet::ATTACK) << type;
    }
}

TEST_F(PetTest, OneWithoutAnOwnerComesToWhoPassesBy) {
    // This form of createPet takes no owner, only a type and a place. The player is then set 60
    // pixels beside the pet.
    Ref<Pet> pet = Pet::createPet(monkey, 5, 3, 7);
    ASSERT_TRUE(pet);
    own->x = pet->x + 60;
    own->y = pet->y;
    std::set<int> states;
    for (int tick = 0; tick < 200; ++tick) {
        live(*pet);
        // The attraction may pass before the 200 ticks are over, so the states are collected on
        // the way instead of checked at the end.
        states.insert(pet->state);
    }
    EXPECT_TRUE(states.contains(Pet::ATTRACTION));
    EXPECT_LT(distance(*pet, *own), 130);
}

} // namespace
} // namespace duskhold::test
