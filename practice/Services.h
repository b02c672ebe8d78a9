#pragma once

#include "practice/Player.h"

namespace duskhold::practice {

// What somebody does who is asked for his service, and when an entry of a menu that he opened is chosen. Who has
// no menu does the same for each entry.
struct Service {
    void (*ask)(Player& player, int npc);
    void (*choose)(Player& player, int menu, int entry) = nullptr;
};
// One table for each subject, by the number of the NPC.
using Services = std::map<int, Service>;
extern const Services travelServices, shopServices, keeperServices, clanServices, rankingServices, lotteryServices,
    castleServices, battleServices, contestServices, caravanServices, teacherServices;

// Throws when two subjects serve as the same NPC.
const Services& allServices();

// Whether an NPC stands on the map where the player is.
bool isNear(const Player& player, int npc);

// What an NPC sells of all equipment, and of all that is kept like a potion. What fits a class comes first; nobody
// names one for himself.
void openEquipmentShop(Player& player, const char* title, int seller, std::optional<int> clazz = {});
void openPotionShop(Player& player, const char* title, int seller);

} // namespace duskhold::practice
