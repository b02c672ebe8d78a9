// Effects and what lies over the screen.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MainItemMap.h"
#include "platform/mImage.h"
#include "platform/mSystem.h"
#include "skills/AnimateEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/EffectEnd.h"
#include "skills/EffectManager.h"
#include "skills/EffectNum.h"
#include "skills/EffectSkill.h"
#include "skills/MainBuff.h"
#include "world/Item_Drop.h"
#include "world/MainMonster.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// --- animations, which may come with their data ---

ByteView readAnimation(myReader& in) { return in.readBytes(in.readShort()); }

// What the messages that add one to something begin with.
struct SentEffect {
    explicit SentEffect(myReader& in)
        : data(readAnimation(in)), dxx(in.readByte()), dyy(in.readByte()), id(in.readUnsignedByte()) {}

    // Members are initialised in the order of their declaration, so data, dxx, dyy and id have to
    // be declared in the order in which the message holds them.
    ByteView data;
    int dxx, dyy;
    int id;
};

void addToObject(const SentEffect& sent, myReader& in) {
    int id = in.readShort(), kind = in.readByte(), layer = in.readByte(), seconds = in.readShort(),
        move = in.readByte();
    auto object = present(id, kind);
    if (!object) return;
    const int64_t end = mSystem::currentTimeMillis() + seconds * int64_t{1000};
    object->addEffAutoFromsv(
        make<EffectAuto>(sent.id, object->x, object->y, 0, 0, 0, 0, sent.data, end, move, sent.dxx, sent.dyy),
        layer);
}

// Scenery belongs to nobody, which is number 0 too.
bool isEffectOf(const MainItemMap& item, int actor) {
    return item.TypeItem == MainItemMap::EFF_MAP && item.idActor == static_cast<int16_t>(actor);
}

// The sizes before and after tell whether anything matched, and freeBlocks() is called in that
// case alone.
template <class Test> void removeEffects(Test isGone) {
    auto& items = LoadMap::mItemMap();
    const int before = items.size();
    items.removeIf(isGone);
    if (items.size() < before) GameCanvas::loadmap()->freeBlocks();
}

void addToMap(const SentEffect& sent, myReader& in) {
    int x = in.readShort(), y = in.readShort(), play = in.readByte(), height = in.readByte(),
        actor = in.readShort(), loop = in.readShort(), kind = in.readByte();
    // A height of 0 changes nothing, and actor 0 is scenery, which has no object to change.
    if (height != 0 && actor != 0)
        if (auto object = present(actor, kind)) object->hOne = height;
    // Counted effects go to the passing ones and do not become map items, so the rules below about
    // duplicates and the limit don't concern them.
    if (play == EffectAuto::REPLAY_COUNTED) {
        constexpr int chance = 5;
        addPassing(GameScreen::vecHightEffAuto(),
                   make<EffectAuto>(sent.id, x, y, 0, 0, play, chance, sent.data, loop));
        return;
    }
    auto& items = LoadMap::mItemMap();
    // A monster keeps the first effect it got: while one with its number is on the map, another is
    // dropped, whatever its id.
    if (kind == MainObject::CAT_MONSTER)
        for (const auto& item : items)
            if (isEffectOf(*item, actor)) return;
    // One that is told again takes the place of the old one.
    constexpr int most = 5000;
    // The same effect is the one with equal actor, id, x and y. Effect 12 sent twice for (240, 96)
    // leaves one; sent again for (264, 96) it makes a second.
    removeEffects([&](const auto& item) {
        return isEffectOf(*item, actor) && item->IDItem == sent.id && item->x == x && item->y == y;
    });
    // Tested after the removal, so that a repeated effect still finds room in a full list: 5000
    // becomes 4999 and then 5000 again.
    if (items.size() >= most) return;
    auto effect = make<EffectAuto>(sent.id, x, y, 0, 0, play, 0, sent.data);
    effect->idActor = static_cast<int16_t>(actor);
    // On the map dxx and dyy serve as the size of the block. They must be set before
    // setBlockEffect() gets the effect.
    effect->wBlock = sent.dxx;
    effect->hBlock = sent.dyy;
    items.addElement(effect);
    items.sortBy([](const Ref<MainItemMap>& item) { return item->y; });
    GameCanvas::loadmap()->setBlockEffect(*effect);
}

void addDataEffect(const SentEffect& sent, myReader& in) {
    int id = in.readShort(), kind = in.readByte(), move = in.readByte(), time = in.readInt();
    // Only the own character turns invisible, whoever is named.
    const bool isOwn = move == DataSkillEff::MOVE_INVISIBLE;
    Ref<MainObject> object = isOwn ? Ref<MainObject>(GameScreen::player()) : present(id, kind);
    if (!object || (isOwn && time == 0)) return;
    // The sign of the time picks one of three ways. Below 0 the effect gets neither an end nor a
    // move; above 0 it ends that many milliseconds from now, so 5000 gives now + 5000; exactly 0
    // passes an end of 0 and goes to addDataEff2().
    if (time < 0) return object->addDataEff(make<DataSkillEff>(sent.data, sent.id, sent.dxx, sent.dyy));
    auto effect = make<DataSkillEff>(sent.data, sent.id, sent.dxx, sent.dyy,
                                     time > 0 ? mSystem::currentTimeMillis() + time : 0, move);
    time > 0 ? object->addDataEff(effect) : object->addDataEff2(effect);
}

void addToSeveral(myReader& in) {
    ByteView data = readAnimation(in);
    int effect = in.readShort();
    // A target takes 3 bytes. One that isn't found has still been read, so the next begins at the
    // right place. All share the one animation block.
    for (int left = in.checkedCount(in.readByte(), 3); left > 0; --left) {
        int id = in.readShort(), kind = in.readByte();
        if (auto object = GameScreen::findObjByteCat(id, kind))
            addPassing(GameScreen::vecHightEffAuto(), make<EffectAuto>(effect, object->x, object->y, data));
    }
}

void removeDataEffect(myReader& in) {
    int id = in.readShort(), kind = in.readByte(), effect = in.readUnsignedByte();
    if (auto object = present(id, kind)) object->removeDataSkillEff(effect);
}

void removeFromObject(myReader& in) {
    constexpr int over = 0, under = 1;
    int id = in.readShort(), effect = in.readUnsignedByte(), kind = in.readByte(), layer = in.readByte();
    if (kind != MainObject::CAT_PLAYER && kind != MainObject::CAT_MONSTER) return;
    auto object = present(id, kind);
    if (!object || (layer != over && layer != under)) return;
    auto& effects = layer == over ? object->vecEffauto : object->veclowEffauto;
    // Compared by IDImage, so all copies of the effect in the chosen layer go together.
    effects.removeIf([&](const auto& one) { return one->IDImage == effect; });
}

void removeFromMap(myReader& in) {
    const int actor = in.readShort();
    // The actor alone decides, not the effect's id, so 0 clears the scenery effects.
    removeEffects([&](const auto& item) { return isEffectOf(*item, actor); });
}

} // namespace

void ReadMessenge::loadImageDataAutoEff(myReader& in) {
    enum { ON_OBJECT, ON_MAP, WITH_DATA, REMOVE_DATA, ON_SEVERAL, REMOVE_FROM_OBJECT = 100, REMOVE_FROM_MAP };
    const int kind = in.readByte();
    // These four have layouts of their own and must be handled before SentEffect is read, as they
    // don't begin with all its fields.
    switch (kind) {
    case REMOVE_DATA: return removeDataEffect(in);
    case ON_SEVERAL: return addToSeveral(in);
    case REMOVE_FROM_OBJECT: return removeFromObject(in);
    case REMOVE_FROM_MAP: return removeFromMap(in);
    }
    const SentEffect sent(in);
    switch (kind) {
    case ON_OBJECT: return addToObject(sent, in);
    case ON_MAP: return addToMap(sent, in);
    case WITH_DATA: return addDataEffect(sent, in);
    }
}

// --- effects and buffs on one object ---

namespace {

constexpr int aboveFeet = 20; // where a copy of somebody comes and goes

// Compares the object itself, not its number, and passes over marks already flagged for removal,
// so setMark() can start a new one while the old is still in the list.
Ref<EffectSkill> findMark(int type, const MainObject& object) {
    for (const auto& effect : EffectManager::hiEffects())
        if (effect->typeEffect == type && !effect->isRemove && effect->objBeKillMain == &object)
            return effect.as<EffectSkill>();
    return nullptr;
}

// A mark that lasts until it is called off, with a time of 0. One that may be `repeated` comes once more each
// time.
void setMark(int type, const MainObject& object, int kind, int time, bool isRepeated) {
    // With a mark running, time 0 ends it, and another time adds a second if isRepeated and
    // otherwise does nothing. Without one, a mark starts whatever the time, and 0 is the one that
    // lasts.
    Ref<EffectSkill> running = findMark(type, object);
    if (running && time == 0) return running->removeEff();
    if (!running || isRepeated) GameScreen::addEffectKill(type, object.x, object.y, time, object.ID, kind);
}

} // namespace

void ReadMessenge::EffFormServer(myReader& in) {
    enum { COPY, COPIED, FROZEN_BUFF, DETONATE, HOLD, BUFF = 10, BUFF_END = 14 };
    // Indexed by kind - HOLD for the kinds 4 to 9, and buffs by kind - BUFF for 10 to 13: kind 9
    // gives EFF_BOSS_84_NO, kind 12 EFF_BUFF_GOLD. The lengths have to agree with the enum,
    // because the range check looks at the kind and not at the arrays.
    constexpr int holds[] = {EffectSkill::EFF_BOSS_DE_2, EffectSkill::EFF_BOSS_Medusa2,
                             EffectSkill::EFF_PET_OWL,   EffectSkill::EFF_PET_EAGLE,
                             EffectSkill::EFF_BOSS_NO,   EffectSkill::EFF_BOSS_84_NO};
    constexpr int buffs[] = {MainBuff::EFF_BUFF_AMOR, MainBuff::EFF_BUFF_DAME, MainBuff::EFF_BUFF_GOLD,
                             MainBuff::EFF_BUFF_HUTHP};
    int kind = in.readByte(), objectKind = in.readByte(), id = in.readShort(), time = in.readShort(),
        vibration = in.readByte(), source = in.readShort();
    auto object = present(id, objectKind);
    if (!object || kind < 0 || kind >= BUFF_END) return;
    const int x = object->x, y = object->y;
    // Kinds 0 to 2 return on their own line and so do not reach the vibration at the end.
    if (kind == COPY) return GameScreen::addEffectEndKill(EffectEnd::END_NHANBAN_REVEICE, x, y - aboveFeet);
    if (kind == COPIED) return setMark(EffectSkill::EFF_NHANBAN_LV2, *object, objectKind, time, false);
    if (kind == FROZEN_BUFF) return setMark(EffectSkill::EFF_BUFF_MO_BANGHOI, *object, objectKind, time, true);

    if (kind == DETONATE) {
        GameScreen::addEffectEndKill(EffectEnd::END_EFF_DETONATE, x, y);
    } else if (kind < BUFF) {
        const int type = holds[kind - HOLD];
        if (type == EffectSkill::EFF_BOSS_84_NO) object->beginFire();
        GameScreen::checkAddEff(type, x, y, time, id, objectKind, source, MainObject::CAT_MONSTER, false);
    } else {
        object->addnewBuff(buffs[kind - BUFF], time);
    }
    if (vibration > 0) LoadMap::timeVibrateScreen() = vibration;
}

// --- weather and texts ---

void ReadMessenge::EffWeather(myReader& in) {
    constexpr int fairWeather = 255;
    auto isStoppedByFairWeather = [](int type) {
        return type != AnimateEffect::FALLING_FLOWER && type != AnimateEffect::CLOUD;
    };
    const int type = in.readUnsignedByte();
    auto& weather = GameScreen::vecWeather();
    // 255 stops the weather instead of starting one, and no amount or time is read for it.
    if (type == fairWeather) {
        for (const auto& one : weather)
            if (isStoppedByFairWeather(one->type)) one->stop();
        return;
    }
    int amount = in.readShort(), time = in.readShort();
    const bool isStarted = time != 0;
    // Refuses the start but not the end: with time 0 these types still reach the loop that stops
    // them.
    if (isStarted && (type > AnimateEffect::THIEN_THACH || type == AnimateEffect::FALLING_FLOWER)) return;
    // The first running one of the type is stopped in either case, so a new start takes its place
    // instead of adding to it.
    for (const auto& one : weather) {
        if (one->type != type || one->isStop) continue;
        one->stop();
        break;
    }
    if (isStarted) GameScreen::AddEffWeather(type, 1, amount, time);
}

void ReadMessenge::Num_Eff(myReader& in) {
    int kind = in.readByte(), id = in.readShort();
    std::string text = in.readUTF();
    int color = in.readByte();
    // The text starts halfway up the object: with y 200 and hOne 40 at 180.
    if (auto object = present(id, kind))
        GameScreen::addEffectNum(text, object->x, object->y - object->hOne / 2, EffectNum::COLOR_OPTION, color,
                                 id);
}

// --- what lies over the screen, and what else came to be sent with it ---

namespace {

void shadeAround(GameScreen& game, myReader& in) {
    // Everything is read before the screen changes, so a message that breaks off leaves the old
    // shade whole.
    int color = in.readInt(), x = in.readShort(), y = in.readShort(), w = in.readShort(), h = in.readShort();
    game.isFullScreen = false;
    game.colorRec = color;
    game.xRec = x;
    game.yRec = y;
    game.wRec = w;
    game.hRec = h;
}

void dropItem(myReader& in) {
    constexpr int colored[] = {3, 4, 7}; // categories
    int category = in.readByte(), icon = in.readShort(), id = in.readShort();
    std::string name = in.readUTF();
    // Categories 3, 4 and 7 send a color byte and the others don't. This has to be known before x
    // and y are read, or both would be off by one byte.
    const bool hasColor = std::find(std::begin(colored), std::end(colored), category) != std::end(colored);
    int color = hasColor ? in.readByte() : 0, x = in.readShort(), y = in.readShort();
    if (!GameScreen::isFull()) GameScreen::addPlayer(make<Item_Drop>(id, category, name, x, y, icon, color));
}

void showCombo(GameScreen& game, myReader& in) {
    // A length of 0 or less calls the combo off: the picture goes and the time becomes -1. With a
    // picture the time is left to COMBO_TIME.
    ByteView png = in.readBytes(std::max(in.readInt(), 0));
    game.imgCombo = png.empty() ? nullptr : mImage::createImage(png, "combo");
    if (png.empty()) Player::timeCombo() = -1;
}

void attackOn() {
    // The old target goes first, so that nextMonster() starts without one.
    GameScreen::ObjFocus() = nullptr;
    Player::autoFire().getReady(); // also after a pause
    Player::autoFire().hunt();
    GameScreen::player()->nextMonster();
}

void addDataEffectAt(int effect, int x, int y) {
    addPassing(GameScreen::vecDataeff(), make<DataSkillEff>(effect, x, y));
}

} // namespace

void ReadMessenge::onFillRec_Time(myReader& in) {
    enum { AROUND, EVERYWHERE, ITEM, COMBO, COMBO_TIME, ATTACK_ON, EFFECT_AT = 7, EFFECT_ON };
    GameScreen& game = *GameScreen::gI();
    switch (in.readByte()) {
    case AROUND: shadeAround(game, in); break;
    case EVERYWHERE:
        game.colorRec = in.readInt();
        game.isFullScreen = true;
        break;
    case ITEM: dropItem(in); break;
    case COMBO: showCombo(game, in); break;
    case COMBO_TIME: {
        int time = in.readInt();
        Player::resetCoolDown();
        Player::timeCombo() = time;
        break;
    }
    case ATTACK_ON:
        if (in.readByte() == 1) attackOn();
        break;
    case EFFECT_AT: {
        // Locals keep the reads in order; C++ leaves the order of evaluating call arguments open.
        int effect = in.readShort(), x = in.readShort(), y = in.readShort();
        addDataEffectAt(effect, x, y);
        break;
    }
    case EFFECT_ON: {
        int effect = in.readShort();
        const bool isMonster = in.readByte() != 0;
        int id = in.readShort();
        if (auto object = isMonster ? GameScreen::findMonster(id) : GameScreen::findChar(id))
            addDataEffectAt(effect, object->x, object->y);
        break;
    }
    }
}

// --- monsters that explode ---

namespace {

// What shows where one leaves or arrives.
void addLeap(int kind, const MainObject& monster, int time) {
    // Any other kind shows nothing, 3 among them, which monsterDetonate() deals with itself.
    const int x = monster.x, y = monster.y;
    switch (kind) {
    case 0: return GameScreen::addEffectEndKill(EffectEnd::END_NHANBAN_REVEICE, x, y - aboveFeet);
    case 1:
        return GameScreen::addEffectKill(EffectSkill::EFF_NHANBAN_LV2, x, y, time, monster.ID, monster.typeObject);
    case 2:
        return GameScreen::addEffectKill(EffectSkill::EFF_BUFF_MO_BANGHOI, x, y, time, monster.ID,
                                         monster.typeObject);
    }
}

} // namespace

void ReadMessenge::monsterDetonate(myReader& in) {
    enum { WALK, LEAP };
    constexpr int walkingSpeed = 8, explodes = 3;
    int mode = in.readByte(), kind = in.readByte(), id = in.readShort(), x = in.readShort(), y = in.readShort(),
        startEffect = in.readByte(), startTime = in.readByte(), endEffect = in.readByte(), endTime = in.readByte();
    Ref<MainMonster> monster = MainObject::get_Object(id, kind).as<MainMonster>();
    if (!monster) return;
    if (mode == WALK) {
        monster->vMax = walkingSpeed;
        monster->toX = x;
        monster->toY = y;
        monster->isDetonateInDest = true;
    } else if (mode == LEAP) {
        if (startEffect == explodes)
            GameScreen::addEffectEndKill(EffectEnd::END_EFF_REMOVE_MON_PHO_BANG, monster->x, monster->y);
        // addLeap() reads the monster's position, so the first call must come before the move and
        // the second after it. From (100, 80) to (300, 80) the one effect shows at x 100, the
        // other at 300.
        addLeap(startEffect, *monster, startTime);
        // The target moves along, so the monster is not left heading for its former destination.
        monster->x = monster->toX = x;
        monster->y = monster->toY = y;
        if (endEffect == explodes) monster->isDetonateInDest = true;
        addLeap(endEffect, *monster, endTime);
    }
}

} // namespace duskhold
