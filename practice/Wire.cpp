/*
 * Turns the state of the game into the bytes that clients read, appending field after field to the
 * writer that the caller hands in; sending is left to the caller. Fields carry no names, so their
 * order and width are the format, and a field added, dropped or widened shifts everything behind
 * it. Lists start with their count, and most optional parts are announced by a value such as none
 * or a boolean. Small writers for clans, options, worn pieces and pets are shared by the larger
 * ones, so a change to one of them reaches several messages.
 */
#include "practice/Wire.h"

#include "practice/Battle.h"
#include "practice/Clans.h"
#include "practice/Fight.h"
#include "practice/Player.h"
#include "practice/Potions.h"
#include "practice/QuestItems.h"
#include "practice/Skills.h"
#include "practice/Wares.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

// Stands where a clan, a part, a piece or a pet is missing. Readers take it as the sign that the
// fields belonging to it do not follow.
constexpr int none = -1;

// The icon doubles as the sign that there is a clan, so no clan may have the icon -1. Without a
// clan this one short is all. writeAcquaintance and writePortrait write clans in forms of their
// own, without the id.
void writeClan(myWriter& out, const std::optional<Character::Clan>& clan) {
    out.writeShort(clan ? clan->icon : none);
    if (!clan) return;
    out.writeInt(clan->id);
    out.writeUTF(clan->shortName);
    out.writeByte(clan->rank);
}

// What covers the clothes: mask (and whether it is in front), cloak, weapon, horse, hair, wings, title, body,
// legs, another shape.
void writeDisguise(myWriter& out) {
    // One short for each covering from the cloak to the other shape. The mask and its byte come
    // before them and are not counted.
    constexpr int coverings = 9;
    out.writeShort(none);
    out.writeByte(0);
    for (int i = 0; i < coverings; i++) out.writeShort(none);
}

} // namespace

namespace {
// The common form for persons and monsters. The kind goes first because the id alone does not tell
// which of the two is meant.
void writePosition(myWriter& out, Kind kind, int picture, int id, int x, int y) {
    constexpr int walking = 0;
    out.writeByte(kind);
    for (int value : {picture, id, x, y}) out.writeShort(value);
    out.writeByte(walking);
}
} // namespace

// Persons have no picture from a table of kinds, so that field is 0; monsters put the id of their
// kind there.
void writePosition(myWriter& out, const Person& person) {
    writePosition(out, PERSON, 0, person.id, person.x, person.y);
}
void writePosition(myWriter& out, const Monster& monster) {
    writePosition(out, MONSTER, monster.kind.id, monster.id, monster.x, monster.y);
}

// Two strings in the middle appear only under their conditions and shift what follows, so the
// conditions must stay in step with what clients expect.
void writeMonster(myWriter& out, const Monster& monster) {
    constexpr int riddle = -3, never = -1, speed = 3, quick = 5, down = 0;
    out.writeShort(monster.id);
    out.writeByte(monster.kind.level);
    out.writeShort(monster.x);
    out.writeShort(monster.y);
    // What is left of its hit points, then the full number, which belongs to the kind.
    out.writeInt(monster.hp);
    out.writeInt(monster.kind.hp);
    out.writeByte(monster.kind.strikes);
    // The riddle is tested first, so a riddle that also stays down still goes out as -3. The
    // special values are negative to keep them apart from a real number of seconds.
    out.writeInt(monster.isRiddle() ? riddle : monster.staysDown() ? never : Monster::secondsDead);
    // Belongs to the -3 just written: this string follows in that case alone.
    if (monster.isRiddle()) out.writeUTF("");
    writeClan(out, monster.clan);
    if (monster.kind.move == MonsterKind::RIDDLE_OF_A_QUEST) out.writeUTF(monster.kind.name);
    out.writeBoolean(!monster.owner.empty() || monster.stroll); // goes only where it is sent
    // Only those with an owner are quick; a strolling one without an owner keeps the ordinary
    // speed.
    out.writeByte(monster.owner.empty() ? speed : quick);
    out.writeByte(down);
    out.writeUTF(monster.owner);
    out.writeLong(0); // lives for ever
    out.writeByte(0); // colour of its name
}

// Here the id comes before the kind, the other way round than in writePosition.
void writeSpeech(myWriter& out, const Person& speaker, const std::string& text) {
    out.writeShort(speaker.id);
    out.writeByte(PERSON);
    out.writeUTF(text);
}

// All that is needed to draw somebody and to show the bar of hit points. What he wears goes out as
// bare parts; names and options of the pieces are in writeWorn and writePortrait.
void writePerson(myWriter& out, const Person& person) {
    const Character& character = person.character;
    out.writeShort(person.id);
    out.writeUTF(character.name);
    out.writeShort(person.x);
    out.writeShort(person.y);
    out.writeByte(character.clazz);
    out.writeByte(0); // neither a seller nor an NPC
    out.writeByte(character.head);
    out.writeByte(character.eye);
    out.writeByte(character.hair);
    out.writeShort(character.level);
    out.writeInt(character.hp);
    out.writeInt(character.maxHp());
    out.writeByte(person.flag);
    out.writeShort(character.guilt);
    const auto parts = character.parts();
    // Counts by the same test that the loop below uses to skip. If the two differed, the reader
    // would lose its place. With the parts 4, -1, 7 the count is 2, and the pairs (0, 4) and (2,
    // 7) follow.
    out.writeByte(static_cast<int>(std::ranges::count_if(parts, [](int part) { return part >= 0; })));
    for (int wear = 0; wear < static_cast<int>(parts.size()); wear++) {
        if (parts[wear] < 0) continue;
        out.writeByte(wear);
        out.writeByte(parts[wear]);
        out.writeByte(0);     // gems
        out.writeShort(none); // effect
    }
    writeClan(out, character.clan);
    // The kind serves as the sign that there is a pet and then again as its picture. Without a pet
    // just the -1 is written.
    out.writeByte(character.pet ? character.pet->kind : none);
    if (character.pet) {
        out.writeByte(character.pet->kind); // its picture
        out.writeByte(character.pet->rows);
    }
    out.writeByte(0); // fashion
    out.writeShort(shapeOf(person));
    out.writeByte(character.mount);
    out.writeBoolean(false);               // leaves no tracks in the snow
    out.writeBoolean(!person.isCompanion); // can be chosen as a target,
    out.writeBoolean(false);               // and attacked only by the rules
    writeDisguise(out);
}

// For lists of people who need not be near: no id and no position. Whether there is a text is not
// marked in the bytes, so the reader has to know it from the message, and all entries of one list
// must agree.
void writeAcquaintance(myWriter& out, const Character& character, bool isOnline, const std::string* text) {
    out.writeUTF(character.name);
    for (int value : {character.head, character.eye, character.hair}) out.writeByte(value);
    out.writeShort(character.level);
    const auto parts = character.parts();
    // Unlike writePerson, this writes empty places too, as negative parts, and puts the part
    // before the wear.
    out.writeByte(static_cast<int>(parts.size()));
    for (std::size_t wear = 0; wear < parts.size(); wear++) {
        out.writeByte(parts[wear]);
        out.writeByte(static_cast<int>(wear));
    }
    out.writeBoolean(isOnline);
    if (text) out.writeUTF(*text);
    // The same sign as in writeClan, but the id of the clan is left out.
    out.writeShort(character.clan ? character.clan->icon : none);
    if (!character.clan) return;
    out.writeUTF(character.clan->shortName);
    out.writeByte(character.clan->rank);
}

// The full figures of one character, with the points and skills that others do not get from
// writePerson.
void writeSheet(myWriter& out, const Person& person) {
    const Character& character = person.character;
    out.writeShort(person.id);
    out.writeUTF(character.name);
    for (int value : {character.hp, character.maxHp(), character.mp, character.maxMp()}) out.writeInt(value);
    for (int value : {character.head, character.clazz, character.eye, character.hair}) out.writeByte(value);
    writeOptions(out, character.numbers());
    out.writeShort(character.level);
    out.writeShort(character.perMille());
    out.writeShort(character.basePoints);
    out.writeShort(character.skillPoints);
    // No count goes before the base values or the skills, so their number is part of the format.
    // Changing the size of either array changes the message.
    for (int points : character.base) out.writeShort(points);
    // As many zeros as there are base values, so that both rows have the same length.
    for (std::size_t i = 0; i < character.base.size(); i++) out.writeShort(0); // from equipment
    for (int level : character.skills) out.writeByte(level);
    // Again one zero for each skill, to match the row before.
    for (std::size_t i = 0; i < character.skills.size(); i++) out.writeByte(0); // from equipment
    out.writeByte(person.flag);
    out.writeShort(character.guilt);
    out.writeByte(character.bagSize);
    writeClan(out, character.clan);
    out.writeUTF(""); // a region that one may enter for some time
    out.writeLong(0);
    out.writeByte(0); // fashion
    out.writeByte(0); // nothing to top up
    writeDisguise(out);
}

// A count, then a byte and an int for each option. writePet cannot use it, because there each
// option has two values.
void writeOptions(myWriter& out, const std::vector<Option>& options) {
    out.writeByte(static_cast<int>(options.size()));
    for (const auto& [id, value] : options) {
        out.writeByte(id);
        out.writeInt(value);
    }
}

namespace {
// An empty slot takes a single byte, the none, and nothing follows. The slot is written in front
// of a piece, so the reader knows its place without counting.
void writeWornPiece(myWriter& out, int slot, const std::optional<Equipment>& piece) {
    out.writeByte(piece ? slot : none);
    if (!piece) return;
    out.writeUTF(piece->name);
    out.writeByte(piece->clazz);
    out.writeByte(piece->wear);
    out.writeShort(piece->icon);
    out.writeByte(piece->part);
    out.writeByte(piece->tier);
    out.writeShort(piece->level);
    out.writeByte(piece->colour);
    writeOptions(out, piece->options);
    out.writeBoolean(piece->isLocked);
}
} // namespace

// Goes through all slots, the empty ones included, so the count is the same for everybody.
void writeWorn(myWriter& out, const Person& person) {
    const auto& worn = person.character.worn;
    out.writeShort(person.id);
    out.writeByte(SLOTS);
    for (int slot = 0; slot < SLOTS; slot++) writeWornPiece(out, slot, worn[slot]);
    // The number of the pet's slot announces the pet. The byte after writePet belongs to this
    // message; writePortrait has no such byte.
    out.writeByte(person.character.pet ? SLOT_PET : none);
    if (person.character.pet) {
        writePet(out, *person.character.pet, false);
        out.writeByte(0); // for ever
    }
    out.writeByte(0); // fashion
}

void writeHarness(myWriter& out) {
    // The same two pieces for each horse; nothing of the rider or his mount goes into them.
    const Equipment pieces[] = {
        {.name = "Vòng cổ ngựa", .wear = NECKLACE, .icon = 63, .options = {{HEALTH_BONUS, 500}}},
        {.name = "Móng sắt", .wear = BOOTS, .icon = 69, .options = {{DEFENCE, 120}}}};
    out.writeByte(static_cast<int>(std::size(pieces)));
    // The slot is the place in this array, 0 or 1, and not the wear. Each piece becomes a filled
    // optional, so neither is written as none.
    for (int slot = 0; slot < static_cast<int>(std::size(pieces)); slot++) writeWornPiece(out, slot, pieces[slot]);
}

// The close look at a person: the figures of writePerson in brief, with the whole pieces instead
// of their parts.
void writePortrait(myWriter& out, const Person& person) {
    const Character& character = person.character;
    out.writeShort(person.id);
    out.writeUTF(character.name);
    for (int value : {character.clazz, character.head, character.eye, character.hair}) out.writeByte(value);
    out.writeShort(character.level);
    out.writeInt(character.hp);
    out.writeInt(character.maxHp());
    out.writeByte(person.flag);
    out.writeShort(character.guilt);
    out.writeByte(SLOTS);
    for (int slot = 0; slot < SLOTS; slot++) writeWornPiece(out, slot, character.worn[slot]);
    out.writeShort(character.clan ? character.clan->icon : none);
    if (character.clan) {
        out.writeUTF(character.clan->shortName);
        out.writeByte(character.clan->rank);
        // A player knows his world even without a map. Anybody without a player, such as a
        // companion, must have a place, for the world is taken from there.
        World& world = person.player ? person.player->world : person.place->world; // he may be between two maps
        const Clan* clan = clanOf(world, character.clan->id);
        // If the clan cannot be found in the world, its short name stands in, so that the string
        // is there in any case.
        out.writeUTF(clan ? clan->name : character.clan->shortName);
    }
    out.writeByte(character.pet ? SLOT_PET : none);
    if (character.pet) writePet(out, *character.pet, false);
}

// Whether the id is written depends on isInKeeping and is not marked in the bytes, so the flag
// must fit the message that the pet goes into.
void writePet(myWriter& out, const Pet& pet, bool isInKeeping) {
    constexpr int sixtyDays = 60 * 24, mostPoints = 1000; // hours
    out.writeUTF(pet.name);
    out.writeByte(Equipment::ANY_CLASS);
    if (isInKeeping) out.writeShort(pet.id);
    out.writeShort(pet.level);
    out.writeShort(pet.experience);
    // Its icon, its picture and the rows in it, its colour.
    for (int value : {pet.kind, pet.kind, pet.rows, 0}) out.writeByte(value);
    out.writeInt(sixtyDays);
    for (int value : {pet.growth, Pet::fullGrown, pet.base[0], pet.base[1], pet.base[2], pet.base[3], mostPoints})
        out.writeShort(value);
    const int strength = pet.strength();
    // One more than the pet's own options, for the DAMAGE that is worked out below and goes first.
    out.writeByte(1 + static_cast<int>(pet.options.size()));
    out.writeByte(DAMAGE);
    // The two ends of the range in which its blows fall. The division rounds down, so a product
    // below 100 would give 0; a pet always shows at least 1.
    for (int percent : {weakestBlow, strongestBlow}) out.writeInt(std::max(1, strength * percent / 100));
    for (const auto& [id, value] : pet.options) {
        out.writeByte(id);
        // Each option of a pet has a lower and an upper value. These have no range, so both are
        // the same.
        out.writeInt(value);
        out.writeInt(value);
    }
}

// Fastens a light to a person by id and kind, so it needs no coordinates, whereas writeFlash names
// a spot. The first byte, 2 here and 7 there, tells the two forms apart.
void writeLight(myWriter& out, const Person& person, int light) {
    constexpr int withData = 2, free = 0, forever = -1;
    out.writeByte(withData);
    out.writeShort(0); // the client asks for its data
    out.write(Bytes{0, 0});
    out.writeByte(light);
    out.writeShort(person.id);
    out.writeByte(PERSON);
    out.writeByte(free);
    out.writeInt(forever);
}

void writeFlash(myWriter& out, int light, int x, int y) {
    constexpr int atPlace = 7;
    out.writeByte(atPlace);
    for (int value : {light, x, y}) out.writeShort(value);
}

// With no seconds left, or fewer, the message ends after the count and a 0, and the title is not
// written.
void writeCountdown(myWriter& out, const std::string& title, int seconds) {
    constexpr int countdowns = 1;
    out.writeByte(countdowns);
    out.writeByte(seconds > 0);
    if (seconds <= 0) return;
    // A short holds up to 32767 seconds, a little over nine hours.
    out.writeShort(seconds);
    out.writeUTF(title);
}

// Also the main part of writeEquipment, so a change to these fields reaches all equipment in bags
// and not just eggs.
void writeEgg(myWriter& out, const Equipment& piece, int minutes) {
    out.writeUTF(piece.name);
    out.writeByte(piece.clazz);
    out.writeShort(piece.id);
    out.writeByte(piece.wear);
    out.writeShort(piece.icon);
    out.writeByte(piece.tier);
    out.writeShort(piece.level);
    out.writeByte(piece.colour);
    out.writeBoolean(piece.canSell);
    out.writeBoolean(piece.canTrade);
    writeOptions(out, piece.options);
    out.writeInt(minutes);
    out.writeBoolean(piece.isLocked);
}

// The form of an egg with 0 minutes and two more bytes behind it.
void writeEquipment(myWriter& out, const Equipment& piece) {
    writeEgg(out, piece, 0); // for ever
    out.writeByte(0);        // for ever, if it is fashion
    out.writeByte(0);
}

namespace {
// Not for EQUIPMENT, which has no piles: anything but POTIONS and MATERIALS ends up with the quest
// items.
const std::map<int, int>& pilesOf(const Goods& goods, Category category) {
    return category == POTIONS ? goods.potions : category == MATERIALS ? goods.materials : goods.questItems;
}
} // namespace

// The thing must be among the goods. A missing piece is not checked for, and a missing pile makes
// at() throw when the id is already written.
void writeThing(myWriter& out, const Goods& goods, Category category, int id) {
    if (category == EQUIPMENT) return writeEquipment(out, *std::ranges::find(goods.equipment, id, &Equipment::id));
    out.writeShort(id);
    // Quest items alone bring their name along, between the id and the amount.
    if (category == QUEST_ITEMS) out.writeUTF(questItemName(id));
    out.writeShort(pilesOf(goods, category).at(id));
    const bool isFree = category != QUEST_ITEMS;
    out.writeBoolean(isFree); // may be sold
    out.writeBoolean(isFree); // and traded
}

// Piles go out in ascending order of their ids, as the map keeps them; pieces keep the order in
// which they lie in the bag. The count is a byte in both cases.
void writeGoods(myWriter& out, const Goods& goods, Category category) {
    if (category == EQUIPMENT) {
        out.writeByte(static_cast<int>(goods.equipment.size()));
        for (const Equipment& piece : goods.equipment) writeEquipment(out, piece);
        return;
    }
    const auto& piles = pilesOf(goods, category);
    out.writeByte(static_cast<int>(piles.size()));
    for (const auto& [id, amount] : piles) writeThing(out, goods, category, id);
}

// Just the head of a page. The entries are up to the caller, who must write as many as he
// announces here.
void writePage(myWriter& out, const std::string& title, ShopKind kind, int count) {
    out.writeUTF(title);
    out.writeByte(static_cast<int>(kind));
    out.writeShort(count);
}

// The piece goes first, since its icon is its own and not that of a kind. Where no kind is found,
// as for quest items, the id serves as the icon: material 4 gives 10, but 12, which is not in the
// table, gives 12.
int iconOf(const Thing& thing) {
    if (thing.piece) return thing.piece->icon;
    const PotionKind* potion = thing.category == POTIONS ? potionKind(thing.id) : nullptr;
    const MaterialKind* material = thing.category == MATERIALS ? materialKind(thing.id) : nullptr;
    return potion ? potion->icon : material ? material->icon : thing.id;
}

void writeOffered(myWriter& out, const Thing& thing) {
    out.writeByte(thing.category);
    out.writeShort(thing.id);
    out.writeShort(iconOf(thing));
    // For anything but equipment the entry ends with the amount.
    if (thing.category != EQUIPMENT) return out.writeShort(thing.amount);
    // If the piece is missing, an empty one takes its place, so the reader still gets all the
    // fields it expects.
    const Equipment piece = thing.piece.value_or(Equipment());
    out.writeUTF(piece.name);
    out.writeByte(piece.colour);
    out.writeByte(piece.clazz);
    out.writeShort(piece.level);
    out.writeByte(piece.tier);
    writeOptions(out, piece.options);
}

// Describes all skills as one class sees them. Names and icons depend on the class; at() throws if
// a skill has no name for it.
void writeSkills(myWriter& out, int clazz) {
    out.writeByte(static_cast<int>(skills().size()));
    for (const Skill& skill : skills()) {
        constexpr int iconsOfAClass = 21, ownTeam = 2,
                      pause = 500; // ms until the next skill
        out.writeByte(skill.id);
        // Icons lie class after class, 21 for each: skill 3 of class 2 has icon 2 * 21 + 3 = 45.
        out.writeByte(clazz * iconsOfAClass + skill.id);
        out.writeUTF(skill.names.at(clazz));
        out.writeByte(skill.kind);
        out.writeShort(skill.range);
        out.writeUTF(skillText(skill));
        out.writeByte(skill.kind == Skill::BUFF ? ownTeam : 0);
        out.writeByte(0);
        out.writeByte(Skill::LEVELS);
        // Levels count from 1, and each takes a block of the same length. Mana, required level and
        // number of targets may change with the level; cooldown, duration and splash are repeated
        // unchanged.
        for (int level = 1; level <= Skill::LEVELS; level++) {
            out.writeShort(skill.manaAt(level));
            out.writeShort(skill.requiredLevel(level));
            out.writeInt(skill.coolDown);
            out.writeInt(skill.duration);
            out.writeByte(0); // no other effect
            for (int i = 0; i < 3; i++) out.writeShort(0);
            out.writeByte(0); // options
            out.writeByte(skill.targetsAt(level));
            out.writeShort(skill.splash);
        }
        out.writeShort(pause);
        // Their tree: below the root pairs of a left one and a right one, by level.
        const auto place = std::ranges::count_if(skills(), [&](auto& other) { return other.level < skill.level; });
        // True for the right one of a pair. The place is the number of skills with a lower level:
        // 0 is the root, 1 goes left, 2 right, 3 left, 4 right. Two skills of the same level would
        // get the same place and so the same side.
        out.writeByte(place > 0 && place % 2 == 0);
    }
}

void writeNpcs(myWriter& out, const std::vector<Map::Npc>& npcs) {
    constexpr int frames = 4;
    out.writeByte(static_cast<int>(npcs.size()));
    for (const Map::Npc& npc : npcs) {
        out.writeUTF(npc.name);
        out.writeUTF(npc.service);
        out.writeByte(npc.id);
        out.writeByte(npc.picture);
        // The corner of the cell, while writePedlar adds half a tile to reach its middle.
        out.writeShort(npc.column * tile);
        out.writeShort(npc.row * tile);
        out.writeByte(1); // blocks one tile
        out.writeByte(1);
        out.writeByte(frames);
        out.writeByte(npc.picture); // portrait
        out.writeUTF(npc.greeting);
        out.writeBoolean(npc.isPerson);
        out.writeBoolean(false); // shows no hit points
    }
}

// An NPC drawn from the parts of a dressed character instead of a picture of its own. The service
// goes before the name here, the other way round than in writeNpcs.
void writePedlar(myWriter& out, const Map::Pedlar& pedlar, const Bytes& behind) {
    constexpr int firstEye = 8;
    // Lives just for this call, so that dress can fill the slots as it does for a real character.
    Character looks;
    looks.clazz = 1; // that of all who come like this
    dress(looks, pedlar.grade);
    // What is in his slots, then his head, eyes and hair.
    std::vector<int> worn;
    // Empty slots are kept as none, because a part is known by its place in the list.
    for (const auto& piece : looks.worn) worn.push_back(piece ? piece->part : none);
    for (int look : {looks.clazz, firstEye + looks.clazz, pedlar.hair}) worn.push_back(look);

    const int x = pedlar.column * tile + tile / 2, y = pedlar.row * tile + tile / 2;
    for (int place : {x, y, x, y}) out.writeShort(place);   // he, and the tile that he blocks
    for (int value : {1, 1, 0, 6, 1}) out.writeByte(value); // one tile, how far he stands in front, one frame
    out.writeUTF(pedlar.service);
    out.writeUTF(pedlar.name);
    out.writeByte(pedlar.id);
    out.writeByte(static_cast<int>(worn.size()));
    for (int part : worn) out.writeShort(part);
    // The length goes first, since the reader cannot tell from the bytes themselves where they
    // end.
    out.writeShort(static_cast<int>(behind.size()));
    out.write(behind);
    out.writeByte(1); // a single step, which shows the first frame
    out.writeByte(0);
    out.writeByte(pedlar.id);
}

// All that a client needs to build a map; persons, monsters and NPCs have writers of their own.
// Column and row go out as they come, not multiplied by tile as in writeNpcs.
void writeMap(myWriter& out, const Map& map, int area, int column, int row, bool isTeleport) {
    // The length goes in front as a short, so a part must not outgrow what a short can hold.
    auto writePart = [&](const Bytes& part) {
        out.writeShort(static_cast<int>(part.size()));
        out.write(part);
    };
    out.writeShort(map.id);
    out.writeShort(column);
    out.writeShort(row);
    out.writeShort(map.id); // of the minimap
    out.writeUTF(map.name());
    writePart(map.tiles());
    out.writeByte(map.horizon);
    // A negative horizon means that there is none, and then its height is left out.
    if (map.horizon >= 0) out.writeShort(map.horizonHeight);
    writePart(map.standing());
    out.writeByte(static_cast<int>(map.exits.size()));
    for (const Map::Exit& exit : map.exits) {
        out.writeShort(exit.x());
        out.writeShort(exit.y());
        // The name of the map to which the exit leads, so mapOf has to know the target of each
        // exit.
        out.writeUTF(mapOf(exit.map).name());
    }
    out.writeBoolean(isTeleport);
    out.writeByte(area);
    out.writeByte(map.kind);
    out.writeBoolean(map.isVillage);
    out.writeBoolean(map.kind == Map::DUELS); // shows two fighters, and no ways back for the dead
}

} // namespace duskhold::practice
