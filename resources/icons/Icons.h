#pragma once

#include "common/Pen.h"

#include <functional>
#include <vector>

// Icons of things and skills. Everything is drawn in a square of its own, lit from the upper left.
namespace duskhold::drawing {

inline constexpr int ICON = 18, SKILL_ICON = 20;

struct Thing {
    void (*draw)(Pen&, Colour);
    Colour colour;
};
// The icons of one kind, in the order of their ids.
extern const std::vector<Thing> JEWELLERY, POTIONS, QUEST_ITEMS, MATERIALS;

// One row for each calling, one column for each skill number; nothing where a calling has no such skill.
inline constexpr int CALLINGS = 4, SKILLS = 21;
bool hasSkill(int calling, int skill);
void drawSkill(Pen& pen, int calling, int skill);

inline constexpr int CLAN_ICONS = 12, CLAN_SHOP_ICONS = 6, CLAN_EMBLEMS = 6;
void drawClanIcon(Pen& pen, int id, int frame);
void drawClanEmblem(Pen& pen, int id);

void drawRiddle(Pen& pen); // what the riddle monster asks a player to type

} // namespace duskhold::drawing
