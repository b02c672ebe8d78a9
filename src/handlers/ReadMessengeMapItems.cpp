// Things on the ground, potions and buffs.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkill.h"
#include "skills/ListSkill.h"
#include "skills/MainBuff.h"
#include "skills/MainListSkill.h"
#include "social/MainParty.h"
#include "world/Item_Drop.h"
#include "world/Pet.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Others' numbers are left out where drawing is slow.
bool showsNumbersOf(const MainObject& object) { return object.isMainChar() || !GameCanvas::lowGraphic(); }

void showOver(const MainObject& object, const std::string& text, int color) {
    // The number starts half the figure's height above its feet.
    GameScreen::addEffectNum(text, object.x, object.y - object.hOne / 2, color, object.ID);
}

void showChange(const MainObject& object, int change, int gainColor, int lossColor) {
    // A gain needs its plus sign added, while a loss brings its own minus. Zero shows nothing.
    if (change > 0) showOver(object, "+" + std::to_string(change), gainColor);
    if (change < 0) showOver(object, std::to_string(change), lossColor);
}

// One piece less in the own bag.
void takePotion(int id) {
    Ref<MainItem> potion = Item::getItemInventory(MainObject::CAT_POTION, id);
    // The last piece takes the whole entry out of the bag: 2 becomes 1 and stays, 1 becomes 0 and
    // goes. A potion that isn't in the bag is ignored.
    if (potion && --potion->numPotion <= 0) Item::VecInvetoryPlayer().removeElement(potion);
}

void comeBack(MainObject& object) {
    object.resetAction();
    object.Action = MainObject::AC_STAND;
    object.vecBuff.removeAllElements();
    // Only the own character reports where it stands after coming back to life.
    if (object.isMainChar()) GlobalService::player_move(object.x, object.y);
}

void setHealth(const Ref<MainObject>& object, int maxHp, int hp) {
    object->maxHp = maxHp;
    object->hp = std::max(hp, 0);
    // Taken before anything changes the action, because it separates four cases. Alive with health
    // just stores the numbers, dead with health comes back, alive without health dies, and dead
    // without health must not die a second time.
    const bool isDead = object->Action == MainObject::AC_DIE;
    if (hp >= 1) {
        if (isDead) comeBack(*object);
        return;
    }
    object->mp = 0;
    if (isDead) return;
    // Monsters fly off when they die, with the own character's ID passed along; everybody else
    // goes through EffectSkill.
    if (object->typeObject == MainObject::CAT_MONSTER)
        MainObject::startDeadFly(object, GameScreen::player()->ID, CRes::random(3));
    else
        EffectSkill::die(*object);
}

// A blow with sparks.
void strike(MainObject& object, int hp, int change) {
    constexpr int sparks = 0, dust = 9, flash = 4;
    // Stores the health as it comes. Unlike setHealth it neither starts a death nor brings anybody
    // back, not even at 0.
    object.hp = hp;
    if (change != 0) showOver(object, std::to_string(change), EffectNum::COLOR_EFF_MON_FIRE);
    // Whole-number division: a speed below 500 gives no sway, 1200 gives 2.
    const int sway = object.vy / 500;
    GameScreen::addEffectEndKill(sparks, object.x, object.y + sway - 5);
    GameScreen::addEffectEndKill(dust, object.x, object.y + sway + 5);
    GameScreen::addEffectEndKill(flash, object.x, object.y);
}

int kindOfCaster(int row) {
    // Any row other than the two named ones belongs to a player.
    return row == MainListSkill::PET       ? MainObject::CAT_PET
           : row == MainListSkill::MONSTER ? MainObject::CAT_MONSTER
                                           : MainObject::CAT_PLAYER;
}

} // namespace

// --- things on the ground ---

void ReadMessenge::ItemDrop(myReader& in) {
    const int kind = in.readByte();
    const Ref<MainObject> monster = present(in.readShort(), MainObject::CAT_MONSTER);
    const int icon = in.readShort(), id = in.readShort();
    const std::string name = in.readUTF();
    // Only these three kinds carry a colour byte. For the others the next bytes already belong to
    // the following field.
    const bool hasColor =
        kind == MainObject::CAT_ITEM || kind == MainObject::CAT_POTION || kind == MainObject::CAT_MATERIAL;
    const int color = hasColor ? in.readByte() : 0;
    // The player's number is read only when the monster isn't there. That works because nothing is
    // read after it.
    const Ref<MainObject> place =
        monster ? monster : MainObject::get_Object(in.readShort(), MainObject::CAT_PLAYER);
    if (place && !GameScreen::isFull())
        GameScreen::addPlayer(make<Item_Drop>(id, kind, name, place->x, place->y, icon, color));
}

void ReadMessenge::GetItemMap(myReader& in) {
    const int kind = in.readByte();
    const Ref<MainObject> item = MainObject::get_Item_Object(in.readShort(), kind);
    // A thing already on its way out isn't picked up twice.
    if (!item || item->isRemove) return;
    const Ref<MainObject> picker = present(in.readShort(), MainObject::CAT_PLAYER);
    if (!picker) {
        // Nobody is there to fly to, so the thing just disappears.
        item->isRemove = true;
        return;
    }
    // What others pick up doesn't count for the own quests.
    if (kind == MainObject::CAT_QUEST_ITEM && picker->isMainChar())
        MainQuest::updateQuestGetItem(item->imageId, item->name);
    // A coloured piece of equipment passes its colour as a negative number, so colour 3 becomes
    // -3. Colour 0 falls back to the usual one.
    const bool isPrecious = kind == MainObject::CAT_ITEM && item->colorName > 0;
    if (showsNumbersOf(*picker))
        showOver(*picker, item->name, isPrecious ? -item->colorName : EffectNum::COLOR_PUT_ITEM);
    // It flies to the middle of the picker's body, not to the feet.
    item->setVx_Vy_Item(picker->x, picker->y - picker->hOne / 2);
    item->isRunAttack = true;
}

// --- potions ---

void ReadMessenge::use_Potion(myReader& in) {
    enum Effect { HEALTH, MANA, HEALTH_ONLY, BLOW };
    const int kind = in.readByte();
    const Ref<MainObject> user = present(in.readShort(), kind);
    if (!user) return;
    const int potion = in.readShort();
    // -1 stands for an effect without a potion. Otherwise the own bag is reduced here, without
    // waiting for an inventory message.
    if (potion != -1 && user->isMainChar()) takePotion(potion);

    const int effect = in.readByte();
    // Stops before the numbers are read, since their layout depends on the effect.
    if (effect < HEALTH || effect > BLOW) return;
    // A blow brings no maximum. Initialisers in one declaration run from left to right, so the
    // three numbers are read in the order written.
    const int full = effect == BLOW ? 0 : in.readInt(), value = in.readInt(), change = in.readInt();
    switch (effect) {
    case HEALTH:
        // The only effect here that can let somebody die or come back; the other three just store
        // numbers.
        setHealth(user, full, value);
        if (showsNumbersOf(*user)) showChange(*user, change, EffectNum::COLOR_PLUS_HP, EffectNum::COLOR_PLUS_HP);
        break;
    case MANA:
        user->maxMp = full;
        user->mp = value;
        if (showsNumbersOf(*user)) showChange(*user, change, EffectNum::COLOR_PLUS_MP, EffectNum::COLOR_PLUS_HP);
        break;
    case HEALTH_ONLY:
        user->maxHp = full;
        user->hp = value;
        // With slow drawing even the own number is left out here, unlike in the two cases above.
        if (!GameCanvas::lowGraphic())
            showChange(*user, change, EffectNum::COLOR_PLUS_HP, EffectNum::COLOR_FIRE_PERSON);
        break;
    case BLOW: strike(*user, value, change); break;
    }
    if (Player::party()) Player::party()->setPos(user->name, user->x, user->y, user->hp, user->maxHp);
}

// --- buffs ---

namespace {

// Whether the others see how a buff is cast.
bool isCastSeen(const Ref<MainObject>& caster, int flag) {
    return caster && !caster->isRemove && flag == 0 && !caster->isMainChar() &&
           caster->Action != MainObject::AC_FIRE && caster->Action != MainObject::AC_DIE;
}

void showCast(MainObject& caster, int skill, int row) {
    if (auto* pet = dynamic_cast<Pet*>(&caster)) pet->setState(Pet::ATTACK);
    // The list can be empty for a figure. The caster stands in as the target below, because this
    // is called when no target was found.
    if (!caster.ListKillNow) return;
    caster.ListKillNow->setFireSkill(caster, {make<Object_Effect_Skill>(caster.ID, caster.typeObject)}, skill,
                                     row);
}

} // namespace

void ReadMessenge::Buff(myReader& in) {
    constexpr int glowTime = 850; // milliseconds
    const int flag = in.readByte(), row = in.readByte();
    const Ref<MainObject> caster = MainObject::get_Object(in.readShort(), kindOfCaster(row));
    // The target's number gets its own variable because C++ doesn't fix the order in which
    // arguments are evaluated. With two reads inside one call, number and kind could be swapped.
    // The call above has only one read among its arguments.
    const int skill = in.readByte(), time = in.readInt(), targetId = in.readShort();
    const Ref<MainObject> target = MainObject::get_Object(targetId, in.readByte());
    const int buff = MainListSkill::mBuffAllClasses(row, skill);
    if (isCastSeen(caster, flag)) {
        // Without a target only the gesture is shown and no buff is set.
        if (!target) return showCast(*caster, skill, row);
        if (row == MainListSkill::MONSTER && target == caster)
            GameScreen::addEffectKillSubTime(MainListSkill::mSkillAllClasses(row, skill), *caster, *caster, 0,
                                             buff, glowTime);
    }
    if (!target || target->isRemove || buff == MainListSkill::UNDEFINED) return;
    target->addBuff(buff, time, 0);
    if (!target->isMainChar()) return;
    const Ref<MainBuff> own = MainBuff::getBuff(buff, 0);
    if (!own) return;
    // Icon and options are read for the own character alone. They come last, so returning earlier
    // leaves no later field misread.
    own->idIcon = in.readByte();
    own->minfotam = readOptions(in);
}

} // namespace duskhold
