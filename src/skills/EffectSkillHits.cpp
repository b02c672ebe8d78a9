// What a hit does to those whom it meets, and what shows of it.
#include "skills/EffectSkill.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/CRes.h"
#include "platform/mSound.h"
#include "skills/EffectEnd.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkillTable.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Means that no extra of the hit chose a colour; showHit then falls back to the usual one. No real
// colour may have this value.
constexpr int noColor = -1;

void showOver(const MainObject& object, const std::string& text, int color) {
    GameScreen::addEffectNum(text, object.x, object.y - object.hOne, color, object.ID);
}

// Unlike showOver this starts at half the height and passes no ID, so words about a hit stand
// lower than its number.
void showOn(const MainObject& object, const std::string& text, int color) {
    GameScreen::addEffectNum(text, object.x, object.y - object.hOne / 2, color);
}

int colorFor(const MainObject& object) {
    return object.isMainChar() ? EffectNum::COLOR_EFF_CRI : EffectNum::COLOR_FIRE_PERSON;
}

// What the target loses flies over to its attacker.
void drain(const MainObject& from, const MainObject& to, int amount, bool isMana) {
    constexpr int time = 3000; // milliseconds
    GameScreen::addEffectKillSubTime(EffectSkill::EFF_XP, to, from, amount, isMana, time);
    showOn(to, "-" + std::to_string(amount), isMana ? EffectNum::COLOR_PLUS_MP : EffectNum::COLOR_PLUS_HP);
}

// A face of pain, and at times a jump and a cry.
void flinch(MainObject& player, const MainObject* attacker, int damage) {
    constexpr int closed = 2, pain = 3, annoyed = 4, longAnnoyed = -6;
    // An eye already in pain is left alone. A scratch needs an attacking player, more than half of
    // the health left and a loss of at most a twentieth: with maxHp 1000, hp above 500 and damage
    // up to 50.
    if (player.eye != pain) {
        const bool isScratch = attacker && attacker->typeObject == MainObject::CAT_PLAYER &&
                               player.hp > player.maxHp / 2 && damage <= player.maxHp / 20;
        player.eye = isScratch ? annoyed : closed;
        player.timeEye = isScratch ? longAnnoyed : 0;
    }
    if (CRes::random(5) == 0) player.dy = -CRes::random(2, 5);
    if (player.isMainChar() && CRes::random(3) == 0) mSound::playSound(mSound::SOUND_EFF_BIDANH);
}

void stagger(MainObject& monster) {
    // One already staggering is not started again from frame 0, and one that is dying must not be
    // brought back into another action.
    if (monster.Action == MainObject::AC_HIT || monster.Action == MainObject::AC_DIE) return;
    // The reset has to come before Action and f are set, or it could undo them. Monsters under
    // server control skip it.
    if (!monster.isServerControl) monster.resetAction();
    monster.Action = MainObject::AC_HIT;
    monster.f = 0;
}

} // namespace

bool EffectSkill::isMultiTarget(int type) { return EffectSkillTable::row(type).isPerTarget; }

void EffectSkill::die(MainObject& object) {
    object.resetAction();
    object.Action = MainObject::AC_DIE;
    object.f = 0;
    object.timedie = GameCanvas::timeNow();
    GameScreen::addEffectEndKill(EffectEnd::END_DIE_MONSTER, object.x, object.y);
}

// Plays the extras of one hit and returns the colour for its damage number. Only a pierce or a
// critical hit by the player's own character changes that colour; otherwise noColor comes back.
int EffectSkill::setAddEffKillPlus(const std::vector<int>& mtype, MainObject& from, MainObject& to,
                                   const std::vector<int>& mplus) {
    using Hit = Object_Effect_Skill;
    int color = noColor;
    auto praise = [&](const std::string& word) {
        showOn(to, word, colorFor(from));
        if (from.isMainChar()) color = EffectNum::COLOR_EFF_CRI;
    };
    // The two lists are parallel, type and amount at the same index. Stopping at the shorter one
    // ignores entries without a partner, and unknown types fall through the switch unnoticed.
    for (std::size_t i = 0; i < std::min(mtype.size(), mplus.size()); ++i) {
        const int amount = mplus[i];
        switch (mtype[i]) {
        case Hit::PIERCE:
            GameScreen::addEffectEndKill(EffectEnd::END_XUYEN_GIAP, to.x, to.y - to.hOne / 2);
            praise(T().dcxuyengiap);
            break;
        case Hit::DRAIN_HP:
        case Hit::DRAIN_MP: drain(from, to, amount, mtype[i] == Hit::DRAIN_MP); break;
        case Hit::CRITICAL:
            GameScreen::addEffectKill(EFF_STAR, to, to, amount);
            praise(T().dcchimang);
            break;
        case Hit::REFLECT:
            // Here the roles are swapped, as the damage goes from the target back to the attacker.
            // This code does not lower the attacker's hp; it only starts the death if hp is
            // already used up.
            GameScreen::addEffectKill(EFF_PHAN_DAMAGE, to, from, amount);
            showOn(to, T().phandon, colorFor(to));
            if (from.hp <= 0 && from.Action != MainObject::AC_DIE) die(from);
            break;
        }
    }
    return color;
}

void EffectSkill::addNum() {
    using Row = EffectSkillRow;
    const Row::Hit kind = EffectSkillTable::row(typeEffect).hit;
    // Leaving here skips the reactions and the caster's death below as well, not just the numbers.
    if (kind == Row::NOTHING || kind == Row::PASSED_ON) return;
    // On such a map the hits of anyone but the player's own character show nothing.
    if (objKill && !objKill->isMainChar() && PaintInfoGameScreen::isMapchienthanh()) return;
    for (const Ref<Object_Effect_Skill>& hit : vecObjBeKill) {
        // Hits hold an ID and `tem`, not the object, so a target may have gone since; its hit is
        // then passed over.
        Ref<MainObject> target = hit ? MainObject::get_Object(hit->ID, hit->tem) : nullptr;
        if (!target) continue;
        if (!isEff) showHit(*hit, *target);
        // isEff hides only the numbers; the reactions still follow. A gain causes none, and
        // neither does a hit of 0, unless the player's own character struck it: then the target
        // reacts even to a miss.
        if (kind == Row::GAIN || (hit->hpShow <= 0 && !(objKill && objKill->isMainChar()))) continue;
        if (target->typeObject == MainObject::CAT_PLAYER)
            flinch(*target, objKill.get(), hit->hpShow);
        else if (target->typeObject == MainObject::CAT_MONSTER)
            stagger(*target);
    }
    const bool isFallen = !isEff && objKill && objKill->typeObject != MainObject::CAT_PET && objKill->hp < 1;
    // A reflected hit may have started this death already in setAddEffKillPlus, so the check on
    // Action keeps it from starting twice.
    if (isFallen && objKill->Action != MainObject::AC_DIE) die(*objKill);
}

void EffectSkill::showHit(const Object_Effect_Skill& hit, MainObject& target) const {
    // Zero is tested first, so a gain of 0 shows the same word as a missed blow.
    if (hit.hpShow == 0) {
        showOver(target, T().hut, colorFor(target));
    } else if (EffectSkillTable::row(typeEffect).hit == EffectSkillRow::GAIN) {
        showOver(target, "+" + std::to_string(hit.hpShow),
                 subType != 0 ? EffectNum::COLOR_PLUS_MP : EffectNum::COLOR_PLUS_HP);
    } else {
        // The extras are played before the number is shown because they decide its colour. Without
        // an attacker they are left out.
        const int special =
            objKill ? setAddEffKillPlus(hit.mEffTypePlus, *objKill, target, hit.mEff_HP_Plus) : noColor;
        showOver(target, "-" + std::to_string(hit.hpShow),
                 special == noColor ? EffectNum::COLOR_FIRE_PERSON : special);
    }
}

} // namespace duskhold
