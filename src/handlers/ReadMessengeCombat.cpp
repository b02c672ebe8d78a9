// Blows and deaths.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMapScreen.h"
#include "items/MainQuest.h"
#include "platform/CRes.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkill.h"
#include "skills/ListSkill.h"
#include "social/MainHelp.h"
#include "texts/T.h"
#include "world/Monster_Skill.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace duskhold {

namespace {

using Hit = Object_Effect_Skill;

// The skill of pets, and of monsters that have no other.
constexpr int usualSkill = 14;
constexpr int flashTicks = 4;

// Null when the victim isn't present. Callers test for that, since a hit may name somebody who
// can't be found here.
Ref<MainObject> victimOf(const Hit& hit) { return present(hit.ID, hit.tem); }

// What others do hurts once they are seen to strike, or else after a while.
void expect(const SkillTargets& hits) {
    for (const Ref<Hit>& hit : hits)
        if (Ref<MainObject> target = victimOf(*hit)) target->hp.expect(hit->hpLast);
}

// More than a fifth of what the own character can have.
bool isMuch(int64_t points) {
    // Compares by multiplying, so nothing is lost to rounding: of 1000 hit points, 200 isn't much
    // and 201 is. The points are 64 bits wide so that the product can't overflow for any int.
    constexpr int part = 5;
    const int most = GameScreen::player()->maxHp;
    return most > 0 && points * part > most;
}

// --- the records of hits ---

constexpr int hitSize = 10; // bytes, at least

// The kind of victim isn't in the record, so the caller supplies it. Of the two numbers, the first
// is the one to display and the last is what the victim's hit points are changed by.
Ref<Hit> readHit(myReader& in, int kind) {
    auto hit = make<Hit>(in.readShort(), kind);
    const int show = in.readInt(), last = in.readInt();
    hit->setHP(show, last);
    return hit;
}

void readPlus(myReader& in, Hit& hit) {
    // A type of 1 byte and its points in 4. They go into two lists that must stay equally long,
    // since an entry is matched by its index.
    constexpr int size = 5;
    for (int left = in.checkedCount(in.readUnsignedByte(), size); left > 0; --left) {
        hit.mEffTypePlus.push_back(in.readByte());
        hit.mEff_HP_Plus.push_back(in.readInt());
    }
}

// --- what a skill does ---

// The own character's: what it did shows at once, his pose and the effect are under way already.
void settle(MainObject& caster, const Hit& hit, int extra, int extraColor) {
    Ref<MainObject> target = victimOf(hit);
    if (!target) return;
    // Gives -1 when no special effect sets the colour; any other result is used as the colour of
    // the number below.
    const int special = EffectSkill::setAddEffKillPlus(hit.mEffTypePlus, caster, *target, hit.mEff_HP_Plus);
    if (!target->isMainChar()) {
        auto show = [&](const std::string& text, int color) {
            GameScreen::addEffectNum(text, target->x, target->y - target->hOne, color, target->ID);
        };
        // A blow of zero is shown as a word instead of "-0".
        if (hit.hpShow == 0)
            show(T().hut, EffectNum::COLOR_FIRE_PERSON);
        else
            show("-" + std::to_string(hit.hpShow), special == -1 ? EffectNum::COLOR_FIRE : special);
        if (extra > 0) show("-" + std::to_string(extra), extraColor);
    }
    // Comes before the tests for death, which look at the hit points that are left.
    target->hp.take(hit.hpLast);
    if (target->hp >= 1 || target->typeObject != MainObject::CAT_MONSTER) return;
    // One message may hit the same monster twice, and dieMonster may have come first. A monster
    // that is already dying must not fall or count for the quest again.
    if (target->Action == MainObject::AC_DIE) return;
    MainObject::startDeadFly(target, caster.ID, CRes::random(3));
    if (target->timeReveice >= 0) MainQuest::updateQuestKillMonster(target->ID);
}

} // namespace

void ReadMessenge::fireMonster(myReader& in) { Fire_Object(in, MainObject::CAT_PLAYER, MainObject::CAT_MONSTER); }

void ReadMessenge::Fire_Object(myReader& in, int temFrom, int temTo) {
    // A hit and the byte that counts its extra effects: 10 + 1.
    constexpr int leastSize = hitSize + 1;
    if (!LoadMapScreen::isNextMap()) return;
    Ref<MainObject> caster = present(in.readShort(), temFrom);
    const int skill = in.readByte(), count = in.readByte();
    if (!caster || count < 1) return;

    SkillTargets hits;
    for (int left = in.checkedCount(count, leastSize); left > 0; --left) {
        Ref<Hit> hit = readHit(in, temTo);
        // The extra effects are read even if the victim turns out to be absent; otherwise the next
        // record would start at the wrong byte.
        readPlus(in, *hit);
        Ref<MainObject> target = victimOf(*hit);
        if (!target) continue;
        if (target->isMainChar()) target->setPainthit(flashTicks, isMuch(hit->hpShow));
        hits.addElement(hit);
    }
    const int hp = in.readInt(), mp = in.readInt(), extraColor = in.readByte(), extra = in.readInt();

    // The own character's hits are settled at once. Those of others are handed to the animation,
    // and expect() sees to it that the damage counts even if the blow is never seen.
    if (caster->isMainChar()) {
        for (const Ref<Hit>& hit : hits) settle(*caster, *hit, extra, extraColor);
    } else if (!hits.isEmpty()) {
        expect(hits);
        caster->posTransRoad.clear();
        caster->vecObjFocusSkill = hits;
        caster->ListKillNow->setFireSkill(*caster, hits, skill);
    }
    // Set last, so the numbers from the message stand over anything that the hits changed in the
    // caster.
    caster->hp = hp;
    caster->mp = mp;
}

void ReadMessenge::petAttack(myReader& in) {
    const int skill = in.readByte(), id = in.readShort(), kind = in.readByte();
    mVector<Ref<Hit>> hits;
    for (int left = in.checkedCount(in.readUnsignedByte(), hitSize); left > 0; --left) {
        Ref<Hit> hit = readHit(in, kind);
        // This record names no skill for the single hit, so each gets the usual one.
        hit->skillMonster = make<Monster_Skill>(usualSkill);
        if (victimOf(*hit)) hits.addElement(hit);
    }
    expect(hits);
    const int hp = in.readInt(), mp = in.readInt();
    // The pet goes by its owner's id, and only the category tells the two apart. Either may be
    // absent without the other, and the hits expected above still count when there is no pet to
    // show them.
    if (Ref<MainObject> owner = present(id, MainObject::CAT_PLAYER)) {
        owner->hp = hp;
        owner->mp = mp;
    }
    if (Ref<Pet> pet = present(id, MainObject::CAT_PET).as<Pet>()) {
        pet->vecObjskill = hits;
        pet->setState(Pet::ATTACK);
        pet->initAttackState(skill);
    }
}

// --- monsters ---

void ReadMessenge::dieMonster(myReader& in) {
    const int killer = in.readShort();
    Ref<MainObject> monster = present(in.readShort(), MainObject::CAT_MONSTER);
    const Ref<Player>& player = GameScreen::player();
    // The killer's id came as a signed short, so the own one is cut to 16 bits as well: an ID of
    // 40000 is compared as -25536.
    const bool isByOwn = player && static_cast<int16_t>(player->ID) == killer;
    // Stands before the check for the monster, so the help hears of the kill even when the monster
    // isn't present.
    if (isByOwn) MainHelp::onEvent(MainHelp::Event::MonsterKilled);
    if (!monster) return;

    constexpr int effectsOfRuin = 100;
    monster->hp = 0;
    monster->coutEff = effectsOfRuin;
    // Asked before startDeadFly, which is meant only for a monster that isn't dying yet. This also
    // keeps the quest from counting a kill that settle() has counted.
    const bool isDeadAlready = monster->Action == MainObject::AC_DIE || monster->isDie;
    // Monsters of a special type are taken away at once: they neither fall nor count for the quest
    // here.
    if (monster->typeBoss != MainObject::MON_NOR) {
        monster->isRemove = true;
        if (monster->typeBoss == MainObject::MON_CAPCHAR) MainObject::imgCapchar() = nullptr;
    } else if (!isDeadAlready) {
        MainObject::startDeadFly(monster, killer, CRes::random(3));
        if (isByOwn && monster->timeReveice >= 0) MainQuest::updateQuestKillMonster(monster->ID);
    }
    if (isDeadAlready) monster->timedie = GameCanvas::timeNow();
}

namespace {

// Doesn't wait until the monster has walked to its target.
void strikeNow(MainMonster& monster) {
    // Without a stored hit there is nothing to strike, so calling this for an idle monster does no
    // harm.
    Ref<Hit> first = monster.vecObjskill.elementAt(0);
    if (!first) return;
    monster.IDAttack = first->ID;
    if (!monster.skillDefault) monster.skillDefault = make<Monster_Skill>(usualSkill);
    // Puts the monster's own skill in place of the one that came with the first hit. New bosses
    // keep the skill from the message.
    if (!monster.isBossNew()) first->skillMonster = monster.skillDefault;
    monster.beginFire();
    monster.beginSkill();
}

// Reads whom a monster strikes, and gives them the hit points that they have left. Those who fall go into
// `fallen`.
mVector<Ref<Hit>> readStrike(myReader& in, int kind, int count, mVector<Ref<MainObject>>& fallen) {
    // A hit, its skill and the count of extra effects: 10 + 1 + 1.
    constexpr int leastSize = hitSize + 2;
    mVector<Ref<Hit>> hits;
    for (int left = in.checkedCount(count, leastSize); left > 0; --left) {
        Ref<Hit> hit = readHit(in, kind);
        hit->skillMonster = make<Monster_Skill>(in.readByte());
        readPlus(in, *hit);
        Ref<MainObject> target = victimOf(*hit);
        if (!target) continue;
        hits.addElement(hit);
        // The test is turned round, as it looks at what is left and not at the blow: of 1000 hit
        // points, 150 left gives true and 300 left gives false.
        if (target->isMainChar()) target->setPainthit(flashTicks, !isMuch(hit->hpLast.left)); // he is nearly dead
        // A victim already at zero isn't hit again, but still goes into `fallen` below.
        if (target->hp > 0) target->hp.take(hit->hpLast);
        if (target->hp < 1) fallen.addElement(target);
    }
    return hits;
}

} // namespace

void ReadMessenge::monsterFire(myReader& in) {
    enum Mode { ENDS, BEGINS };
    constexpr int longestWalk = 3000; // milliseconds
    const int mode = in.readByte();
    Ref<MainMonster> monster = present(in.readShort(), MainObject::CAT_MONSTER).as<MainMonster>();
    if (!monster) return;
    // A monster that strikes must be alive, so a dead one is brought back first, unless its
    // timeReveice is negative; then the message is dropped.
    if (monster->Action == MainObject::AC_DIE) {
        if (monster->timeReveice < 0) return;
        monster->Reveive();
    }
    monster->isMove = false;
    monster->vx = monster->vy = 0;
    // The end of an attack carries no hits of its own: it strikes those stored when the attack
    // began.
    if (mode == ENDS) {
        strikeNow(*monster);
        monster->isRunAttack = false;
        monster->posTransRoad.clear();
    }
    if (mode != BEGINS) return;

    monster->hp = in.readInt();
    const int kind = in.readByte(), count = in.readByte();
    // The hit points are taken over even if nobody is struck, and the hits stored before stay as
    // they are.
    if (count < 1) return;
    strikeNow(*monster); // what it still had to do
    mVector<Ref<MainObject>> fallen;
    // Replaces the stored hits, which is why the earlier ones had to be struck first.
    monster->vecObjskill = readStrike(in, kind, count, fallen);
    monster->isRunAttack = true;
    // Together with the time below this limits how long the monster may walk towards its target.
    monster->timeMaxMoveAttack = longestWalk;
    monster->timeBeginMoveAttack = GameCanvas::timeNow();
    const bool isBoss = monster->typeBoss == MainObject::MON_BOSS || monster->typeBoss == MainObject::MON_CAPCHAR;
    // Bosses don't walk up first, and a deadly blow can't wait, since its victim falls right
    // afterwards.
    if (isBoss || !fallen.isEmpty()) strikeNow(*monster);
    for (const Ref<MainObject>& one : fallen) EffectSkill::die(*one);
}

} // namespace duskhold
