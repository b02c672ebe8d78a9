#pragma once

#include "world/Pet.h"

namespace duskhold {

// The kinds of pets that Pet::createPet makes.

class PetWalk final : public Pet {
public:
    PetWalk(const Ref<MainObject>& owner, const Kind& kind);
    PetWalk(int id, const Kind& kind);

    void paint(mGraphics& g) override;

protected:
    void attack() override;
};

class PetFly final : public Pet {
public:
    PetFly(const Ref<MainObject>& owner, const Kind& kind);
    PetFly(int id, const Kind& kind);

    void update() override;
    void paint(mGraphics& g) override;

protected:
    void roam() override;
    void attack() override;
};

// Animated by PET_DATA.
class PetTool final : public Pet {
public:
    PetTool(const Ref<MainObject>& owner, const Kind& kind);
    PetTool(int id, const Kind& kind);

    void update() override;
    void paint(mGraphics& g) override;

protected:
    void roam() override;
    void follow() override;
    void attack() override;
    void returnToPlayer() override;
};

} // namespace duskhold
