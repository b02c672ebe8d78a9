// What the own character does with its target: taps, quick slots, skills and their cool-downs.
#include "world/Player.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "automation/SkillWheel.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "skills/ListSkill.h"
#include "skills/MainListSkill.h"
#include "skills/Skill.h"
#include "social/ChatTextField.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

// The slot of the main button: it also talks.
constexpr int mainSlot = 2;
// Milliseconds between two potions of a kind.
constexpr int potionDelay = 2000;

// The limit keeps the full length while updateDelaySkill() lowers the value. The start time must
// be set along with it, or the next update would subtract time that passed before.
void begin(DelaySkill& delay, int milliseconds) {
    delay.value = delay.limit = milliseconds;
    delay.timebegin = mSystem::currentTimeMillis();
}

// cast() needs no more than this one entry. setSkillLan() starts with it and adds those standing
// around.
SkillTargets only(const MainObject& target) { return {make<Object_Effect_Skill>(target.ID, target.typeObject)}; }

// The skill arrays are indexed by id, so this check has to come before any access with an id from
// a slot or a message.
bool isSkill(int id) { return id >= 0 && id < Player::MaxSkill; }

} // namespace

// --- the target ---

// Who is escorted, and what belongs to a caravan, is no prey like others.
bool Player::mayRob(const MainObject& caravan) const {
    const bool isGuard = typePk == TYPE_PK_THUONG_GIA || typePk == TYPE_PK_HIEP_SY;
    // Flag 0 may rob any caravan. Guards may strike the one kind, robbers the other, and all other
    // flags neither.
    return typePk == 0 || (isGuard && caravan.isMonsterVantieuDen()) ||
           (typePk == TYPE_PK_CUOP && caravan.isMonsterVantieuTrang());
}

bool Player::isOwnCaravan(const MainObject& obj) const {
    return obj.isMonstervantieu() && obj.getnameOwner() == name;
}

// mayHunt(), takeInHand() and meetEscorted() all rely on this answer, so a change here affects
// both the automatic attack and blows by hand.
bool Player::isSpared(const MainObject& obj) const {
    return obj.isMiNuong() || (obj.isMonstervantieu() && (isOwnCaravan(obj) || !mayRob(obj)));
}

// Shows what there is to know about an escorted creature. True when he spares it.
bool Player::meetEscorted(const MainObject& obj) {
    if (obj.isMiNuong())
        GameScreen::cmdinfoMiNuong()->perform();
    else if (isOwnCaravan(obj))
        GameScreen::cmdInfoVantieu()->perform();
    // Somebody else's caravan that he may not rob is spared too, though no command was performed
    // for it. Callers must stop on true.
    return isSpared(obj);
}

void Player::talk() { GameScreen::cmdGiaotiep()->perform(); }

// The key that strikes talks, too. In a fight whoever stands near has only come in its way, and the rival of a
// duel is there to be struck, though perhaps not yet.
void Player::talkByKey(const MainObject& other) {
    // During such a series the key counts as a blow, so a hasty press doesn't open a conversation.
    if (FirstMoment::isInSeries()) return FirstMoment::onBlow();
    if (!isOnPkList(other.ID)) talk();
}

void Player::pickUp(MainObject& item) {
    // The flag makes the request go out once per thing. setFocus(), keepsFocus() and autoGetItem()
    // read it as well and leave such a thing alone.
    if (item.isSend) return;
    GlobalService::Get_Item_Map(item.ID, item.typeObject);
    item.isSend = true;
}

void Player::setPointFocus() {
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    if (!target || isCapCha()) return;
    // Must be asked before the category: an NPC may have the category of a player, and would
    // otherwise be met like one.
    if (target->isNPC()) {
        talk();
    } else if (isThing(*target)) {
        pickUp(*target);
    } else if (target->typeObject == CAT_MONSTER) {
        // meetEscorted() has an effect of its own, so it comes after the check for death: nothing
        // is shown for a dead one.
        if (target->Action == AC_DIE || meetEscorted(*target)) return;
        FirstMoment::onBlow(); // also where the attack goes on by itself
        dofire();
    } else if (target->typeObject == CAT_PLAYER) {
        meetPlayer(*target);
    }
}

void Player::meetPlayer(MainObject& other) {
    // The order decides what a tap means: a fight first, then the shop, then the offer to talk. A
    // seller who may be attacked is attacked.
    if (setFirePlayer(other)) return attackPlayer();
    if (other.isSelling()) return GameScreen::cmdplayerStore()->perform();
    if (!isPeaceful()) return;
    // A button over the other player offers to talk to him.
    constexpr int shownTicks = 60, height = 40;
    const Camera& view = MainScreen::cameraMain();
    // Turns the place on the map into one on the screen: at x 500 with the camera at 420 the
    // button stands at 80. Subtracting hOne and 40 more lifts it above the head.
    GameScreen::cmdGiaotiep()->setPos(other.x - view.xCam, other.y - view.yCam - other.hOne - height,
                                      PaintInfoGameScreen::fraContact(), "");
    GameScreen::IdGiaotiep() = other.ID;
    GameScreen::timePaintCmdGiaotiep() = shownTicks;
}

// With the slot that he last used against a player, or with the first skill of the page.
void Player::attackPlayer() {
    const HotKeys& page = mhotkey().at(levelTab());
    // The remembered slot may hold something else by now, or belong to another page. If the page
    // has no skill at all, the index stays and that slot is used as it is.
    if (page.at(IndexFire()).type != HotKey::SKILL) {
        auto skill = std::ranges::find(page, HotKey::SKILL, &HotKey::type);
        if (skill != page.end()) IndexFire() = static_cast<int>(skill - page.begin());
    }
    setActionHotKey(IndexFire());
}

// --- quick slots ---

HotKey Player::hotKey(int index) {
    // Negative numbers stand for skills without a slot: -2 is skill 0, -3 is skill 1, -9 is skill
    // 7. UseWheelSkill() builds them as -id - 2, so both formulas must change together. -1 also
    // gives skill 0.
    constexpr int firstSkill = -2;
    if (index >= 0) return mhotkey().at(levelTab()).at(index);
    HotKey key;
    key.setHotKey(index == -1 ? 0 : firstSkill - index, HotKey::SKILL, 0);
    return key;
}

void Player::setActionHotKey(int index) {
    if (caster != Caster::Itself) GameCanvas::clearAllButSteps(); // he runs on after a blow
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // While he lives, a riddle takes over the slots: the index is the answer. The return holds for
    // other indices too, so a skill of the wheel is dropped and sends no answer.
    if (isCapCha() && Action != AC_DIE) {
        const int answers = PaintInfoGameScreen::mValueHotKey.size();
        if (index >= 0 && index < answers) GlobalService::Mon_Capchar(index);
        return;
    }
    // Comes before potions and skills, so with a spared creature in focus the slot does nothing
    // else.
    if (target && meetEscorted(*target)) return;

    const bool canTalk = index == mainSlot && target && target->isNPC();
    const HotKey key = hotKey(index);
    if (key.type == HotKey::POTION) {
        const Ref<MainItem> potion = Item::getItemInventory(CAT_POTION, key.id);
        // A slot whose potion is used up, or isn't for health or mana, does nothing, except that
        // the main slot still talks to an NPC.
        const bool isDrink = potion && (potion->typePotion == Item::HP || potion->typePotion == Item::MP);
        if (isDrink)
            drink(*potion);
        else if (canTalk)
            talkByKey(*target);
        return;
    }
    // An empty slot goes on with no usable skill instead of returning, since it can still pick
    // things up, and the main slot can talk.
    const int skill = key.type == HotKey::SKILL ? key.id : MainListSkill::UNDEFINED;
    if (!target) return buffSelf(skill, index);
    if (isThing(*target)) {
        if (caster != Caster::Itself) FirstMoment::onBlow(); // in the same haste
        return pickUp(*target);
    }
    if (canTalk) return talkByKey(*target);
    useSkill(skill, index, target);
}

void Player::drink(const MainItem& potion) {
    const bool isHealth = potion.typePotion == Item::HP;
    DelaySkill& delay = timeDelayPotion().at(potion.typePotion);
    // Health and mana have separate delays, so one can follow the other at once. Nothing is drunk
    // at full measure. hp and mp aren't changed here, just the request goes out and 2000 ms begin
    // to run.
    if (delay.value > 0 || (isHealth ? hp >= maxHp : mp >= maxMp)) return;
    GlobalService::Use_Potion(potion.Id);
    begin(delay, potionDelay);
}

void Player::buffSelf(int id, int index) {
    if (Action == AC_DIE || Action == AC_FIRE) return;
    const Ref<Skill> skill = MainListSkill::getSkillFormId(id);
    const bool isForSelf = skill && skill->typeSkill == Skill::BUFF &&
                           (skill->typeBuff == Skill::BUFF_ME || skill->typeBuff == Skill::BUFF_TEAM);
    if (isForSelf && caster != Caster::Itself) FirstMoment::onBlow();
    // setDelaySkill() stands first on purpose: it also empties a slot whose skill isn't learned,
    // which must happen for skills that aren't for himself, too.
    if (setDelaySkill(id, index) && isForSelf) cast(id, *this);
}

void Player::useSkill(int id, int index, const Ref<MainObject>& target) {
    // Counts the press before the checks below, so it is noted even while an earlier blow still
    // runs or the skill is cooling down.
    if (caster != Caster::Itself && judge(*target) == Attack::Yes) FirstMoment::onBlow();
    if (Action == AC_FIRE) return;
    const bool isMainOnPlayer = index == mainSlot && target->typeObject == CAT_PLAYER;
    if (Action == AC_DIE) {
        // When dead he can still talk with the main slot, if he is at peace.
        if (isMainOnPlayer && isPeaceful()) talkByKey(*target);
        return;
    }
    if (currentQuest() || isTanHinh) return;
    const Ref<Skill> skill = MainListSkill::getSkillFormId(id);
    if (setDelaySkill(id, index) && skill) {
        // False means that the target is no one for this buff. Then it goes on below, where the
        // main slot may still open a shop or a conversation.
        if (skill->typeSkill == Skill::BUFF && setAutoBuff(skill->typeBuff, id, target)) return;
        if (skill->typeSkill == Skill::ACTIVE && target->Action != AC_DIE && !target->isNPC()) strike(id, target);
    }
    // Reached after a strike as well. If the player may be attacked it ends here, so a skill that
    // is still cooling down doesn't turn a blow into talk.
    if (!isMainOnPlayer || target->Action == AC_DIE || setFirePlayer(*target)) return;
    if (target->isSelling())
        GameScreen::cmdplayerStore()->perform();
    else if (isPeaceful())
        talkByKey(*target);
}

void Player::updateHotKeys() {
    // During a riddle the keyboard counts as not in use, so the letters work on a PC, too.
    // dofire() presses 3 or 25 by the same condition, and both belong to slot 2, the main one.
    const bool isOnKeyboard = Main::isPC() && !isCapCha();
    auto isPressed = [](int key) { return GameCanvas::keyMyPressed().at(key); };
    auto isHeld = [](int key) { return GameCanvas::keyMyHold().at(key); };
    if (!currentQuest()) {
        if (Main::isPC() && Action != AC_DIE && !isTanHinh) {
            if (isHeld(GameKey::SOFT_RIGHT)) {
                nextFocus();
                // Cleared at once, else a key that stays down would change the target on each
                // update.
                GameCanvas::clearKeyHold(GameKey::SOFT_RIGHT);
            }
            if (isHeld(GameKey::C)) {
                GameCanvas::clearKeyHold(GameKey::C);
                ChatTextField::gI()->setChat();
            }
        }
        // The digits 1 to 5, or the letters that the controls for fingers press, too.
        constexpr int digits[] = {1, 2, 3, 4, 5}, letters[] = {21, 23, 25, 27, 29};
        // A key challenge shows digits: those keys answer it as well.
        constexpr int answers[] = {1, 3, 5, 27, 29};
        const int mainKey = isOnKeyboard ? GameKey::RETURN : GameKey::CHOOSE;
        for (int slot = 0; slot < 5; ++slot) {
            const int key = isOnKeyboard ? digits[slot] : letters[slot];
            const bool isAnswer = isCapCha() && isPressed(answers[slot]);
            // The slots react to a press, the main one also to its key being held, so holding it
            // repeats the blow.
            if (!isPressed(key) && !isAnswer && !(slot == mainSlot && isHeld(mainKey))) continue;
            setActionHotKey(slot);
            // One slot per update: with several keys down the lowest slot wins.
            break;
        }
    }
    const int nextPage = Main::isPC() ? 6 : 20;
    if (!isHeld(nextPage) || isCapCha()) return;
    // A change of page that is under way isn't started again, but the key is cleared either way.
    if (PaintInfoGameScreen::timeChange() == 0) PaintInfoGameScreen::timeChange() = 1;
    GameCanvas::clearKeyHold(nextPage);
}

// --- skills ---

void Player::UseWheelSkill(int id, bool automatic) {
    if (!SkillWheel::IsUsableSkill(id)) return;
    // Restores the caster on every way out. Without it a later press of a slot would still count
    // as the wheel's, or as his own doing, and skip what belongs to a press by hand.
    struct Restore {
        Caster& caster;
        Caster before;
        ~Restore() { caster = before; }
    } restore{caster, std::exchange(caster, automatic ? Caster::Itself : Caster::Wheel)};
    setActionHotKey(-id - 2);
}

// With what the equipment adds to its level. Null for one that isn't learned, or that nobody knows.
const LvSkill* Player::levelOf(int id) {
    if (!isSkill(id) || mCurentLvSkill()[id] < 1) return nullptr;
    const Ref<Skill> skill = MainListSkill::getSkillFormId(id);
    if (!skill || skill->mLvSkill.empty()) return nullptr;
    const int last = static_cast<int>(skill->mLvSkill.size()) - 1;
    // Level 1 is entry 0. Level 3 with 2 from the equipment gives entry 4, or entry 3 when the
    // table has just 4. The pointer leads into the skill's own table, so don't keep it beyond a
    // change there.
    return &skill->mLvSkill[std::clamp(mCurentLvSkill()[id] + mPlusLvSkill()[id] - 1, 0, last)];
}

// Tells whether the skill can be used now. In spite of its name it starts no cool-down, that is
// done in setAddDelaySkill().
bool Player::setDelaySkill(int t, int index) {
    if (!isSkill(t)) return false;
    const LvSkill* level = levelOf(t);
    if (!level) {
        // Clears a slot whose skill isn't learned. The main slot goes back to skill 0 instead of
        // becoming empty. Negative indices have no slot to clear.
        if (index >= 0 && mCurentLvSkill()[t] < 1)
            mhotkey().at(levelTab()).at(index).setHotKey(0, index == mainSlot ? HotKey::SKILL : HotKey::EMPTY, 0);
        return false;
    }
    const bool isPaid = level->mpLost <= 0 || mp >= level->mpLost;
    const Ref<MainObject> target = GameScreen::ObjFocus().lock();
    // The same skill on the same target is still being carried out. Another target makes it
    // possible again, having none doesn't.
    const bool isUnderWay = KillFire == t && (!target || IDAttack == target->ID);
    if (timeDelaySkill()[t].value > 0 || !isPaid || isUnderWay) return false;
    // Asked last, so the message about the mount appears when nothing else stands in the way.
    if (typeMount != NGUA_NAU) return true;
    GameCanvas::addInfoChar(T().TisNguaNau);
    return false;
}

void Player::setAddDelaySkill(int t, int index) {
    constexpr int tiresAll = 35, pause = 2000;
    // This number concerns all skills at once: each one rests for 2000 ms, whatever its own delay,
    // and no mana is taken.
    if (t == tiresAll) {
        for (DelaySkill& delay : timeDelaySkill()) begin(delay, pause);
        return;
    }
    const LvSkill* level = levelOf(index);
    // Here index is the id of a skill and t must be the number that mKillPlayer() holds for it.
    // levelOf() has to come first, as it rejects an id outside the array.
    if (!level || mKillPlayer()[index] != t) return;
    DelaySkill& delay = timeDelaySkill()[index];
    begin(delay, level->getdelay());
    delay.typeSkill = HotKey::SKILL;
    // Mana is taken here and not in setDelaySkill(), so asking whether a skill is ready costs
    // nothing.
    if (level->mpLost > 0) mp = std::max(mp - level->mpLost, 0);
    // Marks what resetCoolDown() may end early. Buffs don't get the mark here.
    if (MainListSkill::getSkillFormId(index)->typeSkill == Skill::ACTIVE) delay.isSkillAttack = true;
}

void Player::resetCoolDown() {
    for (DelaySkill& delay : timeDelaySkill())
        if (delay.isSkillAttack) delay.value = 0;
}

void Player::updateDelaySkill() {
    constexpr int64_t longOver = -150;
    const int64_t now = mSystem::currentTimeMillis();
    auto run = [&](DelaySkill& delay) {
        // Values run on below 0 and stop at -150: from 100 after 300 ms it is -150, not -200. A
        // skill is ready from 0 on, since the checks ask for more than 0.
        if (delay.value <= longOver) return;
        const int64_t passed = std::max<int64_t>(now - delay.timebegin, 0); // the clock may be set back
        delay.value = static_cast<int>(std::max(delay.value - passed, longOver));
        // Moves the start along, so each update subtracts just the time since the last one.
        delay.timebegin = now;
    };
    std::ranges::for_each(timeDelaySkill(), run);
    std::ranges::for_each(timeDelayPotion(), run);
}

void Player::cast(int id, const MainObject& target) {
    // Drops the rest of his way, so he doesn't walk on during the skill. IDAttack is what
    // setDelaySkill() compares to see whether this target is already being struck.
    posTransRoad.clear();
    IDAttack = target.ID;
    ListKillNow->setFireSkill(*this, only(target), id);
}

void Player::strike(int id, const Ref<MainObject>& target) {
    const bool isHunted = autoFire().isHunting() && isPrey(target);
    // A blow by hand at what he hunts anyway leaves the automatic attack as it is. Any other
    // target is taken in hand first.
    if (caster != Caster::Itself && !isHunted) takeInHand(*target);
    // Must come before setFirePlayer(), which refuses monsters of his own clan.
    if (isClanWork(*target)) return GlobalService::fire_monster({target}, 0);
    if (!setFirePlayer(*target)) return;
    cast(id, *target);
    // A slot pressed by hand turns READY into the hunt. Skills from the wheel, or that he uses by
    // himself, don't start it.
    const bool isReady = caster == Caster::Slot && autoFire().state() == AutoFire::READY;
    if (isReady && target->typeObject == CAT_MONSTER) autoFire().hunt();
}

// Puts a buff on whom it is for. False when the target is no one for it.
bool Player::setAutoBuff(int typeBuff, int id, const Ref<MainObject>& target) {
    const bool isAlive = target->Action != AC_DIE && !target->isNPC();
    switch (typeBuff) {
    // Ignores the target. The buff for a team falls back on himself, too, when the target is dead,
    // an NPC or no friend.
    case Skill::BUFF_ME: cast(id, *this); return true;
    case Skill::BUFF_ENEMY:
        if (!isAlive || !setFirePlayer(*target)) return false;
        cast(id, *target);
        return true;
    case Skill::BUFF_TEAM: cast(id, isAlive && isFriend(*target) ? *target : *this); return true;
    default: return false;
    }
}

// Another player, by the flags of both.
bool Player::isFriend(const MainObject& other) const {
    constexpr int massacre = 0, listed = 10;
    if (typePk == massacre || other.typeObject != CAT_PLAYER) return false;
    if (other.typePk == -1) return true;
    // Without a flag he is a friend of every colour, with colour 3 just of colour 3. In list mode
    // nobody with a colour is his friend.
    return other.typePk != massacre && other.typePk != listed && (typePk == -1 || typePk == other.typePk);
}

SkillTargets Player::setSkillLan(int index, const Ref<MainObject>& objBe) {
    // The one he aimed at comes first and stays in, whatever the rules below say about the others.
    SkillTargets targets = only(*objBe);
    const LvSkill* level = levelOf(index);
    if (!level) return targets;
    const Ref<Skill> skill = MainListSkill::getSkillFormId(index);
    const bool isBuff = skill->typeSkill == Skill::BUFF, isForEnemies = skill->typeBuff == Skill::BUFF_ENEMY;
    if (isBuff) {
        ListKillNow->classbuff = clazz;
        // A buff for friends doesn't spread from a target that is no player.
        if (objBe->typeObject != CAT_PLAYER && !isForEnemies) return targets;
    } else if (skill->typeSkill != Skill::ACTIVE) {
        return targets;
    }
    auto isMeant = [&](const MainObject& obj) {
        if (obj.typeObject != CAT_PLAYER) return true;
        const bool isVictim = judge(obj) == Attack::Yes;
        // A buff for the team leaves out players whom he may attack at this moment.
        if (isBuff && !isForEnemies) return skill->typeBuff != Skill::BUFF_TEAM || !isVictim;
        return isVictim;
    };
    for (const Ref<MainObject>& obj : GameScreen::Vecplayers()) {
        // The first target counts as well: with nTarget 3 two more can join, taken in list order
        // and not by distance.
        if (targets.size() >= level->nTarget) break;
        if (!obj || obj == objBe || obj == this || obj->typeObject != objBe->typeObject || obj->isRemove ||
            obj->Action == AC_DIE)
            continue;
        // Measured from the one he aimed at, not from himself, so it can reach somebody far behind
        // the target.
        const bool isInRange = getDistance(obj->x, obj->y, objBe->x, objBe->y) <= level->range_lan;
        if (isInRange && isMeant(*obj)) targets.addElement(make<Object_Effect_Skill>(obj->ID, obj->typeObject));
    }
    return targets;
}

} // namespace duskhold
