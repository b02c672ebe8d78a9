#pragma once

#include "world/MainMonster.h"

#include <unordered_map>

namespace duskhold {

class DataEffect;
class Point;

// A small creature that follows a character and fights beside him; without an owner it lives in the pet area.
//
// The source files: Pet (how it lives), PetAttack (what its strikes show), PetFrames (its pictures), and one for
// each of the kinds in PetKinds.h.
class Pet : public MainMonster {
public:
    // state.
    static constexpr int ROAM = 0, FOLLOW = 1, ATTACK = 2, RETURN = 3, WAIT = 4, DEATH = 5, ATTRACTION = 6;
    // Kinds of pets, and of attacks.
    static constexpr int TYPE_PET_OWL = 0, TYPE_PET_BAT = 1, TYPE_WALK = 2, TYPE_PET_EAGLE = 3,
                         TYPE_PET_MONKEY = 4;
    static constexpr int ATTACK_OWL = 0, ATTACK_BAT = 1, ATTACK_MELEE = 2, ATTACK_POISON_NOVA = 3,
                         ATTACK_ICE_NOVA = 4, ATTACK_FIRE_BLAST = 5, ATTACK_PET_EAGLE = 10, ATTACK_TOOL_1 = 11,
                         ATTACK_TOOL_2 = 12;
    // How it moves. A tool pet is animated by PET_DATA.
    static constexpr int TYPE_MOVE_WALK = 0, TYPE_MOVE_FLY = 1, TYPE_MOVE_FLY_AND_MOVE = 2, TYPE_MOVE_PET_TOOL = 3;

    // A pet for an owner, and one of the pet area. Empty when the kind is unknown. The caller puts it on the map.
    static Ref<Pet> createPet(const Ref<MainObject>& owner, int type, int nFrame, int imageId);
    static Ref<Pet> createPet(int type, int id, int nFrame, int imageId);

    // How each kind of pet moves. An empty table brings the usual one back.
    static PerTab<std::vector<int8_t>> mTypemove;
    static void setTypemove(std::vector<int8_t> table);
    // Animations by the id of the picture.
    static PerTab<std::unordered_map<int, Ref<DataEffect>>> PET_DATA;
    // Empty when there is none.
    static Ref<DataEffect> dataOf(int imageId);

    // The frames of the others: of those that walk, fly, and fly or walk, and of two that only menus show.
    static const FrameTable mWoftAnimFrame, mBat, mOwl, mEagle, mElfAnimFrame;

    // How a pet begins.
    struct Kind {
        int type, nFrame, imageId, typemove;
    };
    Pet(const Ref<MainObject>& owner, const Kind& kind);
    Pet(int id, const Kind& kind);
    ~Pet() override;

    int state = ROAM;
    void setState(int state) { this->state = state; }
    // Begins an attack on the targets in vecObjskill, in the state ATTACK.
    void initAttackState(int skillId);
    // Forgets the way that its owner has gone.
    void clearWayPoints();
    bool findOwner(const Ref<MainObject>& owner) override;

    void update() override;
    void move_to_XY() override;

protected:
    void updateAction() override;
    // One tick of its life: what it does in its state.
    void live();
    // Strolls about.
    virtual void roam();
    // One tick of an attack on a target that is there.
    virtual void attack(MainObject& target) = 0;

    bool isFlying() const { return kind.typemove == TYPE_MOVE_FLY || kind.typemove == TYPE_MOVE_FLY_AND_MOVE; }
    bool isFarFromAnchor() const;
    void stop();
    void walkTo(const MainObject& target);

    // Strikes all targets at once, as the server said: shows it, and takes the hit points.
    void strike();
    virtual void addAttackEffect();

    // Its picture, which gives it its size; empty while it is missing.
    Ref<mImage> figure();
    static void paintGroundShadow(mGraphics& g, int x, int y);
    void paintFigure(mGraphics& g, const Ref<mImage>& figure, int frame, int x, int y) const;

    Weak<MainObject> owner;
    const Kind kind;
    int attackType = 0;
    int attackCount = 0; // strikes of this attack
    int xtam = 0;        // sways to the side
    int yfly = 0;        // height

private:
    explicit Pet(const Kind& kind);
    void standAt(int x, int y);

    void keepWithOwner();
    void lookAround();
    void follow();
    void returnToPlayer();
    void waitForCommand();
    void attract();
    void runAttack();
    void moveBeside(const MainObject& owner);

    bool hasOwner = false;
    int vatam = 6;                // step of the swaying
    int oldPosX = 0, oldPosY = 0; // where the owner's last waypoint is
    mVector<Ref<Point>> wayPoint;
};

} // namespace duskhold
