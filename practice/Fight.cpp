/*
 * Settles who may strike whom, and carries out blows between people and monsters with all that
 * follows from them. Blows of people come through strikeMonsters and strikePersons, which don't
 * ask mayFight or areEnemies themselves; monsters act in advanceFights. Damage is worked out and
 * taken off first, then the blow is told, and only then do fell, die or loseDuel deal with its
 * outcome. Monsters hold a bare pointer to their prey, so a person who leaves a place has to pass
 * through endFights first.
 */
#include "practice/Fight.h"

#include "practice/Caravans.h"
#include "practice/Conversation.h"
#include "practice/Duels.h"
#include "practice/Loot.h"
#include "practice/Mines.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Quests.h"
#include "practice/Riddle.h"
#include "practice/Wire.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace duskhold::practice {

using Code = Cmd_Message;

namespace {

constexpr int restBetweenStrikes = 2000;                     // ms
// The chase reaches further than either sight, so that prey just noticed isn't given up again at
// the first step back.
constexpr int sight = 70, sightFromTower = 150, chase = 260; // map pixels
constexpr int topLevel = 100;
constexpr int peoplesPoints = 25; // of the hit points of people are as good as one of a monster's
constexpr int guiltOfADeath = 100, mostGuilt = 2000; // with so much of it clients attack nobody any more

double distance(const Monster& monster, const Person& person) {
    return std::hypot(monster.x - person.x, monster.y - person.y);
}

// The division cuts off fractions, so a damage of 1 at 90 percent would come to 0. The lower bound
// makes it 1, as a damage of 0 is shown as a miss.
int roll(World& world, int damage) { return std::max(1, damage * world.random(weakestBlow, strongestBlow) / 100); }
// Chances are counted in ten thousandths: 250 is 2.5 percent, 0 doesn't happen, and 10000 does
// every time.
bool happens(World& world, int timesInTenThousand) { return world.random(1, 10000) <= timesInTenThousand; }

// Strikes somebody, and leaves him so many hit points at least. What gets through is nothing when he dodges, and
// some of it may come back.
void hurt(Person& victim, Hit& hit, int damage, int least = 0) {
    constexpr int halves = 4000, part = 2; // so much defence does; half of it comes back
    Character& character = victim.character;
    World& world = victim.place->world;
    const int guard = hit.isPiercing ? 0 : character.guard();
    const bool isDodged = happens(world, character.dodges());
    // Defence weakens a blow but can't stop it: of 1000, a guard of 1000 lets 800 through, 4000
    // lets 500 and 12000 lets 250. The product is taken in 64 bits, as a damage above 536870 times
    // 4000 no longer fits into an int.
    hit.damage = isDodged ? 0 : roll(world, static_cast<int>(int64_t(damage) * halves / (halves + guard)));
    // Only noted here. The caller takes it from whoever struck, since a monster and a person lose
    // it at different rates. After a dodge it is 0.
    if (happens(world, character.reflections())) hit.thrownBack = hit.damage / part;
    hit.left = character.hp = std::max(least, character.hp - hit.damage);
}

// A skill that hasn't been learned counts as level 1. With an attack of 200, a power of 150
// percent gives 300, and a strengthening of 20 percent makes that 360.
int strength(const Person& attacker, const Skill& skill) {
    const int learned = std::max(1, attacker.character.skills[skill.id]);
    const int strength = attacker.character.attack() * skill.powerAt(learned) / 100;
    return strength + strength * attacker.strengthened() / 100;
}

// A blow with a skill; whoever is lucky hits twice as hard.
Hit blowAt(int target, const Person& attacker, const Skill& skill) {
    World& world = attacker.place->world;
    const bool isCritical = happens(world, attacker.character.criticals());
    // The damage in this Hit is still the bare strength. strikeMonsters and hurt roll it later and
    // put the result in its place.
    return {target, strength(attacker, skill) * (isCritical ? 2 : 1), isCritical};
}

// What else happens, as it is shown.
void writeExtras(myWriter& out, const Hit& hit) {
    enum Extra { PIERCE = 1, CRITICAL = 4, REFLECT = 5 };
    if (hit.damage == 0) return out.writeByte(0); // a miss
    std::vector<std::pair<Extra, int>> extras;
    if (hit.isPiercing) extras.push_back({PIERCE, hit.damage});
    if (hit.isCritical) extras.push_back({CRITICAL, hit.damage});
    if (hit.thrownBack > 0) extras.push_back({REFLECT, hit.thrownBack});
    out.writeByte(static_cast<int>(extras.size()));
    for (auto [extra, points] : extras) {
        out.writeByte(extra);
        out.writeInt(points);
    }
}

// Tells everybody of a blow that somebody struck with a skill.
void tellBlow(const Person& attacker, int command, const Skill& skill, const std::vector<Hit>& hits) {
    attacker.place->tell(command, [&](myWriter& out) {
        out.writeShort(attacker.id);
        out.writeByte(skill.id);
        out.writeByte(static_cast<int>(hits.size()));
        for (const Hit& hit : hits) {
            out.writeShort(hit.target);
            out.writeInt(hit.damage);
            out.writeInt(hit.left);
            writeExtras(out, hit);
        }
        // The attacker's own points as they are after the blow, so what was thrown back has to be
        // taken off before this is told.
        out.writeInt(attacker.character.hp);
        out.writeInt(attacker.character.mp);
        out.writeByte(0); // no other damage, in no colour
        out.writeInt(0);
    });
}

// The pet joins in now and then.
void letPetStrike(Person& owner, Monster& target) {
    constexpr int joins = 4; // one blow in so many
    const auto& pet = owner.character.pet;
    World& world = owner.place->world;
    if (!pet || target.isDead() || world.random(1, joins) > 1) return;
    const int damage = roll(world, pet->strength());
    // As the target keeps a point, the pet can't add a death to those that strikeMonsters deals
    // with next.
    target.hp = std::max(1, target.hp - damage); // leaves the last blow to its owner
    owner.place->tell(Code::PET_ATTACK, [&](myWriter& out) {
        out.writeByte(0);
        out.writeShort(owner.id);
        out.writeByte(MONSTER);
        out.writeByte(1);
        out.writeShort(target.id);
        out.writeInt(damage);
        out.writeInt(target.hp);
        out.writeInt(owner.character.hp);
        out.writeInt(owner.character.mp);
    });
}

void fell(Place& place, Monster& monster, Person& killer) {
    constexpr int64_t never = std::numeric_limits<int64_t>::max();
    // A building stays down: advanceFights compares risesAt with the clock, which doesn't reach
    // this value.
    monster.risesAt = monster.kind.isBuilding() ? never : place.world.now() + Monster::secondsDead * 1000;
    monster.prey = nullptr;
    place.tell(Code::DIE_MONSTER, [&](myWriter& out) {
        out.writeShort(killer.id);
        out.writeShort(monster.id);
    });
    if (!killer.player) return;
    teach(killer, monster.kind.experience());
    // Cargo brings experience, but no gold, loot or quest count: its loss is settled by loseCargo
    // alone.
    if (!monster.owner.empty()) return loseCargo(place, monster, killer);
    earn(*killer.player, monster.kind.gold());
    leaveLoot(place, monster, killer);
    countKill(killer);
    countForQuests(*killer.player, monster.kind.id);
    takeMine(monster, killer);
    if (!monster.kind.isBuilding()) return;
    tellBreach(place, monster);
    loseFort(place, monster);
}

void die(Person& victim, int killer, Kind kind, int guilt = 0) {
    // Set before endDuel, through which endRound reads the health to see whether the cup was
    // fought.
    victim.character.hp = 0;
    victim.character.mount = -1;
    victim.place->tell(Code::DIE_PLAYER, [&](myWriter& out) {
        out.writeShort(victim.id);
        out.writeShort(killer);
        out.writeShort(guilt); // of the killer, now
        out.writeByte(kind);
    });
    endDuel(victim);
    // advanceFights doesn't ask whether a prey is alive, so without this the monsters would go on
    // striking a dead man.
    for (Monster& monster : victim.place->monsters)
        if (monster.prey == &victim) monster.prey = nullptr;
}

// For whom a blow has left a single hit point.
void loseDuel(Person& struck) {
    // Whoever has no rival may stand at one point without consequence. The duel must end before
    // the healing: endRound takes a loser at full health for unhurt, and the cup would pay its
    // fees back.
    if (!struck.rival || struck.character.hp > 1) return;
    endDuel(struck);
    restore(struck, Vital::Health, struck.character.maxHp()); // he may stand among monsters
}

void strike(Place& place, Monster& monster) {
    Person& prey = *monster.prey;
    monster.strikesAt = place.world.now() + restBetweenStrikes;
    Hit hit{prey.id};
    hurt(prey, hit, monster.kind.damage() * (isBurning(place) ? 2 : 1));
    // Turns people's points into a monster's: a hit of 100 throws back 50, which costs the monster
    // 2. It keeps at least one point, so it can't die here, where nobody would be credited with
    // it.
    hit.thrownBack /= peoplesPoints;
    monster.hp = std::max(1, monster.hp - hit.thrownBack);
    place.tell(Code::MONSTER_FIRE, [&](myWriter& out) {
        out.writeByte(1); // begins
        out.writeShort(monster.id);
        out.writeInt(monster.hp);
        out.writeByte(PERSON);
        out.writeByte(1);
        out.writeShort(prey.id);
        out.writeInt(hit.damage);
        out.writeInt(hit.left);
        out.writeByte(monster.kind.strikes);
        writeExtras(out, hit);
    });
    if (prey.isDead()) die(prey, monster.id, MONSTER);
}

void giveUp(Place& place, Monster& monster) {
    monster.prey = nullptr;
    place.tell(Code::MONSTER_FIRE, [&](myWriter& out) {
        out.writeByte(0); // ends
        out.writeShort(monster.id);
    });
}

// Only a mild monster forgets. Each blow in strikeMonsters renews struckAt, so the 8 seconds count
// from the last one.
bool hasCalmedDown(const Monster& monster, int64_t now) {
    constexpr int temper = 8000; // ms
    return monster.kind.isMild() && now - monster.struckAt > temper;
}

void lookForPrey(Place& place, Monster& monster) {
    if (!monster.kind.isFierce) return;
    const int reach = monster.kind.isBuilding() ? sightFromTower : sight;
    // Takes the first in the list within reach, who need not be the nearest. The first blow then
    // comes after one second, half the usual rest.
    for (Person* person : place.people)
        if (person->player && !person->isDead() && areEnemies(monster, *person) &&
            distance(monster, *person) < reach) {
            monster.prey = person;
            monster.strikesAt = place.world.now() + restBetweenStrikes / 2;
            return;
        }
}

} // namespace

// The order of the tests is the order of rank: the kind of map and a duel come before guilt, road
// and flags. The answer may differ the other way round: somebody without a flag may strike one
// with MASSACRE, who in turn may strike him only from level 11.
bool mayFight(const Person& attacker, const Person& victim) {
    constexpr int grownUp = 11;
    if (&attacker == &victim || !victim.player || victim.isDead() || attacker.place != victim.place) return false;
    const Map& map = attacker.place->map;
    if (map.isVillage) return false;
    if (map.isContested) return attacker.flag != victim.flag && !isShielded(attacker) && !isShielded(victim);
    // Answers for good, so that during the countdown the rivals can't strike each other by the
    // rules further down.
    if (attacker.rival == victim.id) return attacker.place->world.now() >= attacker.fightsAt;
    if (map.isFreeForAll) return true;
    // Asks for both rivals, which keeps outsiders from striking a duellist as well as a duellist
    // from striking them.
    if (attacker.rival || victim.rival || map.kind == Map::DUELS) return false;
    if (attacker.character.guilt >= mostGuilt) return false;
    // Between two on the road just one of them must be a robber. Two robbers, or two without that
    // flag, leave each other alone, whatever their colours.
    if (attacker.isOnRoad() && victim.isOnRoad())
        return (attacker.flag == Person::ROBBER) != (victim.flag == Person::ROBBER);
    if (victim.flag == Person::MASSACRE) return true; // also for those who only defend themselves
    if (attacker.flag == Person::NO_FLAG) return false;
    if (attacker.flag == Person::MASSACRE)
        return victim.flag != Person::NO_FLAG || victim.character.level >= grownUp;
    return victim.flag != Person::NO_FLAG && victim.flag != attacker.flag;
}

bool areEnemies(const Monster& monster, const Person& person) {
    // Comes before the shield, which therefore doesn't matter for owned monsters: their enemies
    // are robbers other than the owner.
    if (!monster.owner.empty()) return person.flag == Person::ROBBER && monster.owner != person.character.name;
    if (isShielded(person)) return false;
    return !monster.isRiddle() && (monster.side == Person::NO_FLAG || monster.side != person.flag);
}

// The targets must not be empty, as the pet strikes the first, and each may be there only once, or
// fell would reward its death twice. The deaths wait until the blow has been told, so that clients
// hear of the blow first.
void strikeMonsters(Person& attacker, const Skill& skill, const std::vector<Monster*>& targets) {
    Place& place = *attacker.place;
    countBlow(attacker);
    std::vector<Hit> hits;
    for (Monster* target : targets) {
        Hit hit = blowAt(target->id, attacker, skill);
        hit.damage = roll(place.world, hit.damage);
        hit.left = target->hp = std::max(0, target->hp - hit.damage);
        hits.push_back(hit);
        target->struckAt = place.world.now();
        // Turns on the attacker only if it isn't after somebody already. Owned monsters and mines
        // don't strike back.
        if (!target->prey && target->owner.empty() && target->kind.id != MINE) {
            target->prey = &attacker;
            target->strikesAt = place.world.now() + restBetweenStrikes / 2;
        }
    }
    tellBlow(attacker, Code::FIRE_MONSTER, skill, hits);
    letPetStrike(attacker, *targets.front());
    for (Monster* target : targets)
        if (target->isDead()) fell(place, *target, attacker);
}

void strikePersons(Person& attacker, const Skill& skill, const std::vector<Person*>& targets) {
    Place& place = *attacker.place;
    countBlow(attacker);
    std::vector<Hit> hits;
    for (Person* target : targets) {
        Hit hit = blowAt(target->id, attacker, skill);
        hit.isPiercing = happens(place.world, attacker.character.piercings());
        // Brings a strength up to the scale of people: 301 gives 150 * 25 = 3750 before defence
        // and the roll. The attacker keeps one point whatever comes back, so he can lose a duel by
        // it but not die.
        hurt(*target, hit, hit.damage / 2 * peoplesPoints, target->rival ? 1 : 0); // nobody dies in a duel
        attacker.character.hp = std::max(1, attacker.character.hp - hit.thrownBack);
        hits.push_back(hit);
    }
    tellBlow(attacker, Code::FIRE_PK, skill, hits);
    for (std::size_t i = 0; i < targets.size(); i++) {
        Person* target = targets[i];
        if (hits[i].damage > 0) loseDuel(*target);
        if (hits[i].thrownBack > 0) loseDuel(attacker);
        if (!target->isDead()) continue;
        notify(*target->player, Notice::ForPlayer, attacker.character.name + " đã hạ bạn.");
        // Read before die, which may take flags down by ending a duel. The guilt goes up before it
        // too, because the message of the death carries the new total. From 2000 on, which is 20
        // such deaths, mayFight mostly refuses him.
        if (target->flag == Person::NO_FLAG) {
            attacker.character.guilt += guiltOfADeath;
            notify(*attacker.player, Notice::ForPlayer,
                   "Bạn đã giết người vô tội: " + std::to_string(attacker.character.guilt) + " điểm tội.");
        }
        die(*target, attacker.id, PERSON, attacker.character.guilt);
        countFallen(attacker);
        rewardHunt(attacker, *target);
    }
}

namespace {

int& valueOf(Character& character, Vital vital) { return vital == Vital::Health ? character.hp : character.mp; }
int mostOf(const Character& character, Vital vital) {
    return vital == Vital::Health ? character.maxHp() : character.maxMp();
}

void writeVital(myWriter& out, const Person& person, Vital vital, int points, int potion) {
    out.writeByte(PERSON);
    out.writeShort(person.id);
    out.writeShort(potion);
    out.writeByte(static_cast<int>(vital));
    out.writeInt(mostOf(person.character, vital));
    out.writeInt(valueOf(person.character, vital));
    out.writeInt(points);
}

// Whoever draws breath gets better, bit by bit.
void recover(Person& person) {
    constexpr int parts = 40; // of the whole
    for (Vital vital : {Vital::Health, Vital::Mana}) {
        int& value = valueOf(person.character, vital);
        const int most = mostOf(person.character, vital);
        if (value >= most) continue;
        // The extra point keeps small values moving: a fortieth of 30 is 0 in whole numbers. With
        // 1000 it makes 26 a breath.
        value = std::min(most, value + most / parts + 1);
        person.place->tell(Code::USE_POTION, [&](myWriter& out) { writeVital(out, person, vital, 0, -1); });
    }
}

void atone(Person& person) {
    constexpr int inAMinute = 5;
    // The guilt of one death, 100, is gone after 20 minutes, and it doesn't fall below 0.
    person.character.guilt = std::max(0, person.character.guilt - inAMinute);
    setFlag(person, person.flag); // tells him
}

} // namespace

void restore(Person& person, Vital vital, int points, int potion) {
    int& value = valueOf(person.character, vital);
    // More points than are missing do no harm, so callers may pass the maximum to fill up. The
    // message still names the points asked for.
    value = std::clamp(value + points, 0, mostOf(person.character, vital));
    person.place->tell(Code::USE_POTION, [&](myWriter& out) { writeVital(out, person, vital, points, potion); });
}

void ride(Person& person, int mount) {
    person.character.mount = mount;
    person.place->tell(Code::USE_MOUNT, [&](myWriter& out) {
        out.writeByte(0);
        out.writeByte(mount);
        out.writeShort(person.id);
    });
}

void advanceFights(Place& place) {
    const int64_t now = place.world.now();
    // A monster does one thing in a call: it rises, looks for prey, gives up or strikes. The test
    // for giving up stands before the blow, as the prey may have run off or changed his flag since
    // the last call.
    for (Monster& monster : place.monsters) {
        if (monster.isRiddle()) continue;
        if (monster.isDead()) {
            if (now >= monster.risesAt) monster.hp = monster.kind.hp;
        } else if (!monster.prey) {
            lookForPrey(place, monster);
        } else if (distance(monster, *monster.prey) > chase || !areEnemies(monster, *monster.prey) ||
                   hasCalmedDown(monster, now)) {
            giveUp(place, monster);
        } else if (now >= monster.strikesAt) {
            strike(place, monster);
        }
    }
    constexpr int breath = 5000, minute = 60000; // ms
    for (Person* person : place.people) {
        if (!person->player || person->isDead()) continue;
        // Needs one call per step to hold once in each period: with a step of 200 ms it would be
        // true from 5000 to 5199 and then not before 10000.
        if (now % breath < World::step) recover(*person);
        if (now % minute < World::step && person->character.guilt > 0) atone(*person);
    }
}

// Must run while the person is still in the place, where endDuel finds his rival. Leaving in the
// middle of a duel loses it.
void endFights(Place& place, Person& person) {
    endDuel(person);
    if (person.player) person.player->challenged.clear();
    for (Monster& monster : place.monsters)
        if (monster.prey == &person) monster.prey = nullptr;
    dropRiddle(person);
}

void teach(Person& person, int experience) {
    Character& character = person.character;
    if (character.level >= topLevel) return;
    constexpr int pointsOfALevel = 5;
    experience *= experienceFactor(person.place->world, character.name);
    character.experience += experience;
    bool hasRisen = false;
    // One gain can bring several levels, and the rest is kept: if two levels need 100 and 150, 270
    // points give both and leave 20. The need is taken off before the level goes up, so the old
    // level sets the price.
    for (; character.level < topLevel && character.experience >= character.experienceNeeded(); hasRisen = true) {
        character.experience -= character.experienceNeeded();
        character.level++;
        character.basePoints += pointsOfALevel;
        character.skillPoints++;
    }
    person.place->tell(Code::SET_EXP, [&](myWriter& out) {
        out.writeShort(person.id);
        out.writeShort(character.perMille());
        out.writeInt(experience);
    });
    if (!hasRisen) return;
    // A dead person gets his level without the rest, so that rising doesn't bring him back to
    // life.
    if (!person.isDead()) character.rest();
    person.place->tell(Code::LEVEL_UP, [&](myWriter& out) {
        out.writeShort(person.id);
        out.writeByte(character.level);
    });
    if (!person.player) return;
    tellSheet(*person.player);
    if (const Party* party = partyOf(person.place->world, character.name))
        tellMembers(person.place->world, *party);
}

} // namespace duskhold::practice
