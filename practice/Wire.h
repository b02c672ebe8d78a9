#pragma once

#include "items/PageKinds.h"
#include "platform/myWriter.h"
#include "practice/Place.h"

// How characters, things and maps cross the wire: one function for each form of a record.
namespace duskhold::practice {

void writePosition(myWriter& out, const Person& person);
void writePosition(myWriter& out, const Monster& monster);
void writeMonster(myWriter& out, const Monster& monster);
void writeSpeech(myWriter& out, const Person& speaker, const std::string& text);
// All about somebody else.
void writePerson(myWriter& out, const Person& person);
// All about the player's own character.
void writeSheet(myWriter& out, const Person& person);
void writeWorn(myWriter& out, const Person& person);
// What his mount wears.
void writeHarness(myWriter& out);
// Somebody as others look at him closely, with all that he wears.
void writePortrait(myWriter& out, const Person& person);
// Somebody in a list of people. Rankings have a text, the list of friends has none.
void writeAcquaintance(myWriter& out, const Character& character, bool isOnline,
                       const std::string* text = nullptr);
// A pet that somebody has with him, or one that is in keeping.
void writePet(myWriter& out, const Pet& pet, bool isInKeeping);
void writeSkills(myWriter& out, int clazz);
void writeNpcs(myWriter& out, const std::vector<Map::Npc>& npcs);
// `behind` is the picture of what he stands before.
void writePedlar(myWriter& out, const Map::Pedlar& pedlar, const Bytes& behind);
void writeMap(myWriter& out, const Map& map, int area, int column, int row, bool isTeleport);

// A light that somebody stands in from now on, and one that shines once at a place.
void writeLight(myWriter& out, const Person& person, int light);
void writeFlash(myWriter& out, int light, int x, int y);

// What runs on the screen of whoever isn't at war; nothing with no seconds.
void writeCountdown(myWriter& out, const std::string& title, int seconds);

// An egg at the pet keeper, with the time that it takes.
void writeEgg(myWriter& out, const Equipment& piece, int minutes);
// A piece of equipment as it lies in a bag or in a chest.
void writeEquipment(myWriter& out, const Equipment& piece);
// A thing of a category, with how many there are of it.
void writeThing(myWriter& out, const Goods& goods, Category category, int id);
// How many things of a category there are, and each.
void writeGoods(myWriter& out, const Goods& goods, Category category);
// How the page of an NPC begins. As many things follow, in the form of its kind.
void writePage(myWriter& out, const std::string& title, ShopKind kind, int count);
// The number of its picture.
int iconOf(const Thing& thing);
// What lies in a trade.
void writeOffered(myWriter& out, const Thing& thing);
void writeOptions(myWriter& out, const std::vector<Option>& options);

} // namespace duskhold::practice
