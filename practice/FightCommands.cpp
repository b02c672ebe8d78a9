#include "practice/Boxes.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Mines.h"
#include "practice/Offers.h"
#include "practice/OwnCharacter.h"
#include "practice/Parties.h"
#include "practice/Player.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"

#include <algorithm>
#include <cmath>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Clients count the same rests a little faster or slower, and monsters roam there.
constexpr int patience = 300; // ms
constexpr int roaming = 170;  // map pixels

// The skill that he asks for, if he has learned it, it has rested, and he has the mana for it, which is spent.
const Skill* begin(Person& caster, int id, Skill::Kind kind) {
    const Skill* skill = skillOf(id);
    if (!skill || skill->kind != kind || caster.isDead()) return nullptr;
    const int learned = caster.character.skills[id];
    const int64_t now = caster.place->world.now();
    int64_t& rest = caster.skillRests[id];
    if (!learned || now + patience < rest || caster.character.mp < skill->manaAt(learned)) return nullptr;
    rest = now + skill->coolDown;
    caster.character.mp -= skill->manaAt(learned);
    return skill;
}

// Those of the listed targets that exist, are near enough, and no more than the skill reaches.
template <class Target, class Find>
std::vector<Target*> targetsOf(const Person& caster, const Skill& skill, myReader& in, Find find) {
    const int most = skill.targetsAt(std::max(1, caster.character.skills[skill.id]));
    std::vector<Target*> targets;
    for (int count = in.readUnsignedByte(); count > 0 && static_cast<int>(targets.size()) < most; --count) {
        Target* target = find(in.readShort());
        if (!target || target->isDead() || std::ranges::count(targets, target)) continue;
        if (std::hypot(target->x - caster.x, target->y - caster.y) <= skill.range + roaming)
            targets.push_back(target);
    }
    return targets;
}

// Clients pay for a blow when it begins, also for one that comes to nothing.
void tellMana(Person& caster) { restore(caster, Vital::Mana, 0); }

void fireAtMonsters(Player& player, myReader& in) {
    Person& caster = *player.person;
    const Skill* skill = skillOf(in.readByte());
    if (!skill || player.character->health < 1) return;
    auto targets = targetsOf<Monster>(caster, *skill, in, [&](int id) {
        Monster* monster = caster.place->monster(id);
        return monster && areEnemies(*monster, caster) ? monster : nullptr;
    });
    std::erase_if(targets, [&](const Monster* target) { return workInMine(caster, *target); });
    if (targets.empty() || !begin(caster, skill->id, Skill::ATTACK)) return tellMana(caster);
    strikeMonsters(caster, *skill, targets);
}

void fireAtPersons(Player& player, myReader& in) {
    Person& caster = *player.person;
    const Skill* skill = skillOf(in.readByte());
    if (!skill) return;
    auto targets = targetsOf<Person>(caster, *skill, in, [&](int id) {
        Person* person = caster.place->person(id);
        return person && mayFight(caster, *person) ? person : nullptr;
    });
    if (targets.empty() || !begin(caster, skill->id, Skill::ATTACK)) return tellMana(caster);
    strikePersons(caster, *skill, targets);
}

// A buff is for the caster, for those of his party who are near, and for somebody else whom he has marked.
void bless(Player& player, myReader& in) {
    Person& caster = *player.person;
    const int id = in.readByte();
    const int kind = in.readByte();
    const Skill* skill = begin(caster, id, Skill::BUFF);
    if (!skill) return tellMana(caster);
    std::vector<Person*> blessed;
    if (kind == PERSON)
        blessed = targetsOf<Person>(caster, *skill, in, [&](int id) { return caster.place->person(id); });
    const Party* party = partyOf(player.world, caster.character.name);
    for (Person* person : caster.place->people) {
        const bool isMate = party && party->has(person->character.name) && !person->isDead() &&
                            std::hypot(person->x - caster.x, person->y - caster.y) <= skill->range + roaming;
        if ((person == &caster || isMate) && !std::ranges::count(blessed, person)) blessed.push_back(person);
    }
    const int learned = caster.character.skills[id];
    for (Person* person : blessed) {
        person->strengthen(skill->powerAt(learned), skill->duration);
        caster.place->tell(Code::BUFF, [&](myWriter& out) {
            out.writeByte(0); // he shows the cast
            out.writeByte(caster.character.clazz);
            out.writeShort(caster.id);
            out.writeByte(id);
            out.writeInt(skill->duration);
            out.writeShort(person->id);
            out.writeByte(PERSON);
            out.writeByte(caster.character.clazz * Character::SKILLS + id); // its icon
            out.writeByte(0);                                               // attributes that it changes
        });
    }
}

void dismount(Player& player, myReader&) { ride(*player.person, -1); }

// Drinks a potion, or mounts a horse.
void usePotion(Player& player, myReader& in) {
    constexpr int pause = 2000; // ms
    Person& person = *player.person;
    const PotionKind* potion = potionKind(in.readShort());
    if (!potion || person.isDead()) return;
    if (potion->effect == PotionKind::MOUNT && player.character->bag.potions.contains(potion->id))
        return ride(person, potion->value);
    if (potion->effect == PotionKind::BOX) return openBox(player);
    if (!potion->isDrink()) return;
    int64_t& rest = person.potionRests[potion->effect];
    const int64_t now = player.world.now();
    auto& potions = player.character->bag.potions;
    auto found = potions.find(potion->id);
    if (found == potions.end() || now + patience < rest) return;
    rest = now + pause;
    // The client counts along when it hears of it.
    if (--found->second == 0) potions.erase(found);
    restore(person, potion->effect == PotionKind::HEALTH ? Vital::Health : Vital::Mana, potion->value, potion->id);
}

void pickUp(Player& player, myReader& in) {
    constexpr int reach = 200; // map pixels
    Person& person = *player.person;
    Place& place = *person.place;
    const int id = in.readShort();
    auto found = std::ranges::find(place.drops, id, &Drop::id);
    if (found == place.drops.end() || person.isDead()) return;
    if (std::hypot(found->x - person.x, found->y - person.y) > reach) return;
    const Drop drop = *found;
    if (!(drop.piece ? give(player, *drop.piece) : give(player, drop.category, drop.kind, drop.amount))) return;
    place.drops.erase(found);
    place.tell(Code::GET_ITEM_MAP, [&](myWriter& out) {
        out.writeByte(drop.category);
        out.writeShort(drop.id);
        out.writeShort(person.id);
    });
    place.world.numbers.giveBack(drop.id);
}

void revive(Player& player, bool isOnTheSpot) {
    const Person& person = *player.person;
    // Whoever has yet to find the way to the village rises where he fell, and goes on learning.
    if (!isOnTheSpot && person.place->map.id != HOMESTEAD) return player.goHome();
    player.wakeUp();
    player.travel(person.place->map.id, person.x / tile, person.y / tile, person.place->area);
}

// The dead come back: at home, or for gems where they are.
void comeBack(Player& player, myReader& in) {
    const bool isOnTheSpot = in.readByte() == 1;
    constexpr int revival = 31, price = 2, freeUntilLevel = 10;
    if (!player.person->isDead()) return tellSheet(player); // he hasn't heard yet that he lives
    if (returnToCamp(player)) return;
    if (!isOnTheSpot || player.character->level <= freeUntilLevel) return revive(player, isOnTheSpot);
    offer(player, revival, "Hồi sinh sẽ tốn 2 ngọc ?", [](Player& dead) {
        if (dead.person->isDead() && pay(dead, 0, price)) revive(dead, true);
    });
}

} // namespace

const Commands fightCommands = {
    {Code::FIRE_MONSTER, {Allowed::Present, fireAtMonsters}},
    {Code::FIRE_PK, {Allowed::Present, fireAtPersons}},
    {Code::BUFF, {Allowed::Present, bless}},
    {Code::USE_POTION, {Allowed::Present, usePotion}},
    {Code::GET_ITEM_MAP, {Allowed::Present, pickUp}},
    {Code::GO_HOME, {Allowed::Present, comeBack}},
    {Code::USE_MOUNT, {Allowed::Present, dismount}},
};

} // namespace duskhold::practice
