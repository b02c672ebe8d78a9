#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

constexpr int none = -1;

void writeClan(myWriter& out, const Character& character) {
    out.writeShort(character.clan ? character.clan->icon : none);
    if (!character.clan) return;
    out.writeInt(character.clan->id);
    out.writeUTF(character.clan->shortName);
    out.writeByte(character.clan->rank);
}

// What covers the clothes: mask (and whether it is in front), cloak, weapon, horse, hair, wings, title, body,
// legs, another shape.
void writeDisguise(myWriter& out) {
    constexpr int coverings = 9;
    out.writeShort(none);
    out.writeByte(0);
    for (int i = 0; i < coverings; i++) out.writeShort(none);
}

} // namespace

void writePosition(myWriter& out, const Person& person) {
    out.writeByte(PERSON);
    out.writeShort(0); // only monsters have a picture here
    out.writeShort(person.id);
    out.writeShort(person.x);
    out.writeShort(person.y);
    out.writeByte(0);
}

void writeSpeech(myWriter& out, const Person& speaker, const std::string& text) {
    out.writeShort(speaker.id);
    out.writeByte(PERSON);
    out.writeUTF(text);
}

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
    out.writeByte(none); // flag
    out.writeShort(0);   // its points
    const auto parts = character.parts();
    out.writeByte(static_cast<int>(std::ranges::count_if(parts, [](int part) { return part >= 0; })));
    for (int wear = 0; wear < static_cast<int>(parts.size()); wear++) {
        if (parts[wear] < 0) continue;
        out.writeByte(wear);
        out.writeByte(parts[wear]);
        out.writeByte(0);     // gems
        out.writeShort(none); // effect
    }
    writeClan(out, character);
    out.writeByte(none);  // pet
    out.writeByte(0);     // fashion
    out.writeShort(none); // another shape
    out.writeByte(none);  // mount
    out.writeBoolean(false);
    out.writeByte(0);
    out.writeByte(0);
    writeDisguise(out);
}

void writeSheet(myWriter& out, const Person& person) {
    const Character& character = person.character;
    out.writeShort(person.id);
    out.writeUTF(character.name);
    for (int value : {character.hp, character.maxHp(), character.mp, character.maxMp()}) out.writeInt(value);
    for (int value : {character.head, character.clazz, character.eye, character.hair}) out.writeByte(value);
    out.writeByte(0); // attributes
    out.writeShort(character.level);
    out.writeShort(0); // per mille of the level
    out.writeShort(character.basePoints);
    out.writeShort(character.skillPoints);
    for (int points : character.base) out.writeShort(points);
    for (std::size_t i = 0; i < character.base.size(); i++) out.writeShort(0); // from equipment
    for (int level : character.skills) out.writeByte(level);
    for (std::size_t i = 0; i < character.skills.size(); i++) out.writeByte(0); // from equipment
    out.writeByte(none);                                                        // flag
    out.writeShort(0);                                                          // its points
    out.writeByte(character.bagSize);
    writeClan(out, character);
    out.writeUTF(""); // a region that one may enter for some time
    out.writeLong(0);
    out.writeByte(0); // fashion
    out.writeByte(0); // nothing to top up
    writeDisguise(out);
}

void writeOptions(myWriter& out, const std::vector<Option>& options) {
    out.writeByte(static_cast<int>(options.size()));
    for (const auto& [id, value] : options) {
        out.writeByte(id);
        out.writeInt(value);
    }
}

void writeWorn(myWriter& out, const Person& person) {
    const auto& worn = person.character.worn;
    out.writeShort(person.id);
    out.writeByte(SLOTS);
    for (int slot = 0; slot < SLOTS; slot++) {
        const auto& piece = worn[slot];
        out.writeByte(piece ? slot : none);
        if (!piece) continue;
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
    out.writeByte(none); // pet
    out.writeByte(0);    // fashion
}

void writeEquipment(myWriter& out, const Equipment& piece) {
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
    out.writeInt(0); // for ever
    out.writeBoolean(piece.isLocked);
    out.writeByte(0); // for ever, if it is fashion
    out.writeByte(0);
}

void writeAmount(myWriter& out, int id, int amount) {
    out.writeShort(id);
    out.writeShort(amount);
    out.writeBoolean(true); // may be sold
    out.writeBoolean(true); // and traded
}

void writeNpcs(myWriter& out, const std::vector<Map::Npc>& npcs) {
    constexpr int frames = 4;
    out.writeByte(static_cast<int>(npcs.size()));
    for (const Map::Npc& npc : npcs) {
        out.writeUTF(npc.name);
        out.writeUTF(npc.service);
        out.writeByte(npc.id);
        out.writeByte(npc.picture);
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

void writeMap(myWriter& out, const Map& map, int area, int column, int row, bool isTeleport) {
    auto writePart = [&](const Bytes& part) {
        out.writeShort(static_cast<int>(part.size()));
        out.write(part);
    };
    out.writeShort(map.id);
    out.writeShort(column);
    out.writeShort(row);
    out.writeShort(map.id); // of the minimap
    out.writeUTF(map.name);
    writePart(map.tiles());
    out.writeByte(map.horizon);
    if (map.horizon >= 0) out.writeShort(map.horizonHeight);
    writePart(map.standing());
    out.writeByte(static_cast<int>(map.exits.size()));
    for (const Map::Exit& exit : map.exits) {
        out.writeShort(exit.x());
        out.writeShort(exit.y());
        out.writeUTF(mapOf(exit.map).name);
    }
    out.writeBoolean(isTeleport);
    out.writeByte(area);
    out.writeByte(map.kind);
    out.writeBoolean(map.isVillage);
    out.writeBoolean(false); // no panel of its own for the dead
}

} // namespace duskhold::practice
