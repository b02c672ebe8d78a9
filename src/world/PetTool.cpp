/*
 * Runs the pets whose pictures and steps come from a DataEffect instead of a FrameTable. update
 * picks the row of the animation through action and way, moves the frame on, and then lets the pet
 * live twice. attack walks up to the target, waits for the animation and calls strike, which comes
 * back to addAttackEffect here. paint uses the same row and frame, so both must agree on them.
 */
#include "game/GameScreen.h"
#include "platform/mGraphics.h"
#include "skills/DataEffect.h"
#include "skills/EffectEnd.h"
#include "skills/EffectNum.h"
#include "skills/Object_Effect_Skill.h"
#include "world/ObjectData.h"
#include "world/PetKinds.h"

namespace duskhold {

namespace {

// Rows of PET_DATA.
enum Row { M_STAND, M_DEAD, M_WALK, M_ATTACK };

} // namespace

int PetTool::action() const {
    if (state == ATTACK && isBeginAttack) return M_ATTACK;
    return vx != 0 || vy != 0 ? M_WALK : M_STAND;
}

// Going sideways it is seen from behind when its destination lies higher on the screen.
int PetTool::way() const { return Direction <= DIR_UP ? Direction == DIR_UP : toY < y; }

void PetTool::update() {
    if (const Ref<DataEffect> data = dataOf(kind.imageId)) {
        const int steps = static_cast<int>(data->getAnim(action(), way()).size());
        // The row may have changed since the last tick: frame 9 of a long row goes to 0 in one of
        // four steps.
        frame = frame + 1 < steps ? frame + 1 : 0;
    }
    Pet::update();
    // The second call advances time again, so a timeAutoAction of 200 is over after about 100
    // ticks. A visit to the player keeps the single pace.
    if (state != ATTRACTION) live();
}

// It strikes once its animation has run since the attack began, and it is there.
void PetTool::attack(MainObject& target) {
    constexpr int speed = 12, reach = 31;
    vMax = speed;
    // Once set, it holds the pet in place even if the target walks off. A target without hit
    // points sets it from any distance.
    if (getDistance(x + vx, y + vy, target.x, target.y) < reach || target.hp < 1) isBeginAttack = true;
    if (isBeginAttack)
        vx = vy = 0;
    else
        walkTo(target);
    const Ref<DataEffect> data = dataOf(kind.imageId);
    // Without data there is no animation to wait for, and the strike comes as soon as the pet is
    // there.
    const int maxAttack = data ? static_cast<int>(data->getAnim(M_ATTACK, way()).size()) : 0;
    // p1 counts calls, the walk included. With ten steps the strike comes on the eleventh call at
    // the earliest.
    if (++p1 <= maxAttack || !isBeginAttack) return;
    resetDirection(*this, target);
    strike();
    // Both are cleared for the next attack, which would otherwise strike from where it stands.
    p1 = 0;
    isBeginAttack = false;
    setState(WAIT);
}

void PetTool::addAttackEffect() {
    constexpr int bolt = 163, impact = 24, burst = 21; // effect pictures
    for (const Ref<Object_Effect_Skill>& hit : vecObjskill) {
        const Ref<MainObject> target = get_Object(hit->ID, hit->tem);
        if (!target) continue;
        if (attackType == ATTACK_TOOL_1) {
            GameScreen::startNewMagicBeam(this, target, x, y, -hit->hpShow, bolt, bolt, impact);
        } else if (attackType == ATTACK_TOOL_2) {
            GameScreen::addEffectEndFromSv(EffectEnd::END_ENY, burst, target->x, target->y);
            GameScreen::addEffectNum("-" + std::to_string(hit->hpShow), target->x, target->y - target->hOne,
                                     EffectNum::COLOR_FIRE, target->ID);
        }
    }
}

void PetTool::paint(mGraphics& g) {
    constexpr int hovering = -4, height = 35; // from that isFly on it flies so high
    paintDataEff_Top(g, x, y);
    if (const Ref<DataEffect> data = dataOf(kind.imageId)) {
        // An isFly of -5 hovers, -4 does not. A hovering pet keeps its shadow over water, where
        // one on the ground gets ripples instead.
        const bool isHovering = data->isFly < hovering;
        if (isHovering || !isWater)
            paintGroundShadow(g, x, isHovering ? y - 6 : y);
        else
            paintRipples(g, x + xtam + 1, y + dyWater - 4);
        data->paintPet(g, data->getFrame(frame, action(), way()), x, isHovering ? y - height : y,
                       Direction == DIR_RIGHT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE,
                       ObjectData::getImagePet(kind.imageId));
    }
    paintDataEff_Bot(g, x, y);
}

} // namespace duskhold
