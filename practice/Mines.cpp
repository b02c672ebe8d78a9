/*
 * Ties a mine to a clan through the monster's clan field: takeMine sets it when the mine changes
 * hands, and workInMine reads it to decide whose chest gets the gold.
 */
#include "practice/Mines.h"

#include "practice/Clans.h"
#include "practice/Conversation.h"
#include "practice/Wire.h"

namespace duskhold::practice {

bool workInMine(Person& worker, const Monster& mine) {
    constexpr int pick = -1, rest = 2000, load = 10; // among the skills, milliseconds, gold
    World& world = worker.place->world;
    Clan* clan = mine.clan ? clanOf(world, mine.clan->id) : nullptr;
    if (!clan || !clan->find(worker.character.name)) return false;
    // The rest is kept with the worker and not with the mine, so going to another mine doesn't
    // shorten the two seconds.
    int64_t& rested = worker.skillRests[pick];
    // Still true, because the mine is his clan's: the stroke brings no gold, but it doesn't turn
    // into a blow either.
    if (worker.isDead() || world.now() < rested) return true;
    rested = world.now() + rest;
    changeGold(world, *clan, load);
    notify(*worker.player, Notice::ForPlayer, "Kho Bang nhận " + std::to_string(load) + " vàng.");
    return true;
}

void takeMine(Monster& mine, const Person& conqueror) {
    if (mine.kind.id != MINE || !conqueror.character.clan) return;
    const Place& place = *conqueror.place;
    const Clan* clan = clanOf(place.world, conqueror.character.clan->id);
    if (!clan) return;
    mine.clan = conqueror.character.clan;
    place.tell(Cmd_Message::MONSTER_INFO, [&](myWriter& out) { writeMonster(out, mine); });
    for (Player* player : place.world.players)
        if (player->character)
            notify(*player, Notice::ForEverybody, "Bang " + clan->name + " đã chiếm mỏ pha lê!");
}

} // namespace duskhold::practice
