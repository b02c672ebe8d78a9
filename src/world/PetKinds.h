#pragma once

#include "world/Pet.h"

namespace duskhold {

// The kinds of pets that Pet::createPet makes.

class PetWalk final : public Pet {
public:
    using Pet::Pet;

    void paint(mGraphics& g) override;

protected:
    void attack(MainObject& target) override;
};

class PetFly final : public Pet {
public:
    using Pet::Pet;

    void paint(mGraphics& g) override;

protected:
    void roam() override;
    void attack(MainObject& target) override;

private:
    void rest();

    int ticksAloft = 0; // when it could have landed
};

// Animated by PET_DATA. It lives twice as fast as the others.
class PetTool final : public Pet {
public:
    using Pet::Pet;

    void update() override;
    void paint(mGraphics& g) override;

protected:
    void attack(MainObject& target) override;
    void addAttackEffect() override;

private:
    int action() const; // row of its animation
    int way() const;    // and whether it is seen from behind

    bool isBeginAttack = false; // it strikes
    int p1 = 0;                 // ticks of the attack
};

} // namespace duskhold
