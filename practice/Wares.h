#pragma once

#include "practice/Character.h"

// What there is to buy, to find and to wear.
namespace duskhold::practice {

// A property that equipment can have. Options name it by its place in the table.
struct OptionKind {
    enum Form { NUMBER = 0, HUNDREDTHS = 1, GEM = 4, NOTHING = 7 }; // how clients write its worth

    int id;
    const char* name;
    int colour;
    Form form;
};
const std::vector<OptionKind>& optionKinds();
constexpr int DAMAGE = 0, ICE_DAMAGE = 1, FIRE_DAMAGE = 2, LIGHTNING_DAMAGE = 3, POISON_DAMAGE = 4;
constexpr int CRITICAL = 8, DEFENCE = 9, HEALTH_BONUS = 10, MANA_BONUS = 11, DODGE = 12, REFLECTION = 13,
              PIERCING = 14;

// What a piece adds to whoever wears it; a better one so many per cent of that.
std::vector<Option> worthOf(int wear, int level, int percent = 100);

// What hatches from an egg.
struct PetKind {
    const char *name, *eggName;
    int eggIcon;
};
constexpr PetKind PET_KINDS[] = {{"Cú mèo con", "Trứng cú mèo", 76}, {"Rồng con", "Trứng rồng", 77}};

// A piece of equipment as somebody sells it.
struct Ware {
    int id;
    int seller; // an NPC
    Equipment piece;
    int price;
};
const std::vector<Ware>& wares();
const Ware* wareOf(int id);

struct MaterialKind {
    enum Use { CRAFT = 0, LUCK = 11, GEM = 49, DRILL = 50 };

    int id, icon;
    const char* name;
    const char* text;
    Use use;
    int price;
    int colour = 0;
};
const std::vector<MaterialKind>& materialKinds();
const MaterialKind* materialKind(int id);

// In gems, for a line to the whole world.
constexpr int worldChatPrice = 5;

// What traders pay. Clients work it out from these numbers by themselves.
struct Trade {
    static constexpr int POTION = 5, EQUIPMENT = 20, QUEST_ITEM = 1, HIGHEST = 30000;
    static constexpr int LEVELS = 5;   // so many raise the price by one EQUIPMENT
    static constexpr int COLOURS = 50; // per cent for each better colour
    static int priceOf(const struct Equipment& piece);
};

} // namespace duskhold::practice
