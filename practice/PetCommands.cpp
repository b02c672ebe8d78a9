#include "practice/Conversation.h"
#include "practice/OwnCharacter.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

// A pet grows with each piece of equipment that it eats, the more precious the more.
void feed(Player& player, myReader& in) {
    constexpr int growth = 5;
    in.readShort(); // the pet; a character has one
    const int food = in.readShort(), category = in.readByte();
    auto& pet = player.character->pet;
    auto& equipment = player.character->bag.equipment;
    const auto meal = std::ranges::find(equipment, food, &Equipment::id);
    const bool isEdible = category == EQUIPMENT && meal != equipment.end() && !meal->isLocked && meal->tier == 0;
    if (!pet || !isEdible || pet->growth >= Pet::fullGrown)
        return notify(player, Notice::ForPlayer, "Không thể cho ăn vật phẩm này.");
    pet->growth = std::min(pet->growth + growth * (1 + meal->colour), Pet::fullGrown);
    equipment.erase(meal);
    tellGoods(player, EQUIPMENT);
    tellWorn(player);
}

} // namespace

const Commands petCommands = {{Cmd_Message::PET_EAT, {Allowed::Present, feed}}};

} // namespace duskhold::practice
