/*
 * Sells two hours in the second area of a map and sends players back to the first one when they
 * are over. The end of that time is kept on the character as a world time. Entering and clearing
 * both count the time as over from that very moment.
 */
#include "practice/PaidArea.h"

#include "practice/Offers.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"

namespace duskhold::practice {

namespace {

constexpr int freeArea = 0, paidArea = 1;

void move(Player& player, int area) {
    const Person& person = *player.person;
    player.travel(person.place->map.id, person.x / tile, person.y / tile, area);
}

void letIn(Player& player) {
    constexpr int64_t twoHours = 2 * 3'600'000; // ms
    player.character->paidUntil = player.world.now() + twoHours;
    move(player, paidArea);
}

} // namespace

bool isPaidArea(const Map& map, int area) { return map.hasPaidArea && area == paidArea; }

void enterPaidArea(Player& player) {
    constexpr int entrance = -112, price = 5;
    if (player.character->paidUntil > player.world.now()) return move(player, paidArea);
    if (player.character->bag.potions.contains(SILVER_COIN))
        return offer(player, entrance, "Sử dụng Đồng bạc Radar để vào khu 2 ?", [](Player& visitor) {
            // The coin is taken when he accepts, as the bag may have changed since the offer.
            if (take(visitor, POTIONS, SILVER_COIN, 1)) letIn(visitor);
        });
    offer(player, entrance, "Bạn có muốn vào khu 2 với 5 ngọc trong 2 giờ?", [](Player& visitor) {
        if (pay(visitor, 0, price)) letIn(visitor);
    });
}

void clearPaidArea(Place& place) {
    if (!isPaidArea(place.map, place.area)) return;
    // guests() gives a list of its own, so players can leave the place during the loop.
    for (Player* player : place.guests())
        if (player->character->paidUntil <= place.world.now()) move(*player, freeArea);
}

} // namespace duskhold::practice
