#pragma once

#include "platform/myWriter.h"
#include "practice/Place.h"

// How characters, things and maps cross the wire: one function for each form of a record.
namespace duskhold::practice {

void writePosition(myWriter& out, const Person& person);
void writeSpeech(myWriter& out, const Person& speaker, const std::string& text);
// All about somebody else.
void writePerson(myWriter& out, const Person& person);
// All about the player's own character.
void writeSheet(myWriter& out, const Person& person);
void writeWorn(myWriter& out, const Person& person);
void writeNpcs(myWriter& out, const std::vector<Map::Npc>& npcs);
void writeMap(myWriter& out, const Map& map, int area, int column, int row, bool isTeleport);

// A piece of equipment as it lies in a bag or in a chest.
void writeEquipment(myWriter& out, const Equipment& piece);
// Some things of one kind: potions or materials.
void writeAmount(myWriter& out, int id, int amount);
void writeOptions(myWriter& out, const std::vector<Option>& options);

} // namespace duskhold::practice
