/*
 * Offers two ways to travel: a menu of goals at the guard and the way stone, and a ship that takes
 * time. sail() only sets `landsAt`; the client asks for the arrival itself, and rideShip() checks
 * the clock and the harbour before it calls travel().
 */
#include "practice/Offers.h"
#include "practice/Services.h"

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Where the way stone leads, and the guards.
constexpr struct {
    int map, column, row;
} GOALS[] = {{VILLAGE, 20, 17},  {HOMESTEAD, 16, 15}, {MEADOW, 56, 22},
             {HIGHLAND, 14, 32}, {ARENA, 16, 17},     {HARBOUR, 10, 15}};

void listGoals(Player& player, int npc) {
    Lines names;
    for (const auto& goal : GOALS) names.push_back(mapOf(goal.map).name());
    openMenu(player, npc, 0, "Đi đâu?", names);
}

void go(Player& player, int, int entry) {
    // The entry is an index into GOALS, in the order listGoals() showed them. The dead get no
    // answer.
    if (entry < 0 || entry >= static_cast<int>(std::size(GOALS)) || player.person->isDead()) return;
    const auto& goal = GOALS[entry];
    // Only a free-for-all map asks first; the journey then waits in the function handed to
    // offer(), which holds its own copy of the goal.
    if (!mapOf(goal.map).isFreeForAll) return player.travel(goal.map, goal.column, goal.row, 0, true);
    constexpr int arena = 71;
    offer(player, arena, "Trong đấu trường ai cũng là đối thủ. Ngã xuống thì về làng. Vào chứ?",
          [goal](Player& fighter) { fighter.travel(goal.map, goal.column, goal.row, 0, true); });
}

// A ship lies in two harbours. The numbers are those by which clients ask for their arrival.
constexpr struct {
    int from, arrival, to, column, row;
} CROSSINGS[] = {{HARBOUR, 1, ISLAND, 13, 25}, {ISLAND, 3, HARBOUR, 38, 6}};
enum Ride { SAILS = 0, HURRIES = 2 };

void tellShip(Player& player, Ride ride, int seconds) {
    player.send(Code::USE_SHIP, [&](myWriter& out) {
        out.writeByte(ride);
        out.writeShort(seconds);
    });
}

void sail(Player& player, int) {
    constexpr int seconds = 20;
    player.landsAt = player.world.now() + seconds * 1000;
    tellShip(player, SAILS, seconds);
}

void rideShip(Player& player, myReader& in) {
    const int wish = in.readByte();
    // Zero means that no voyage is under way.
    if (!player.landsAt) return;
    if (wish == HURRIES) {
        // The landing time moves to now, so the request to arrive that follows passes the check
        // below.
        player.landsAt = player.world.now();
        return tellShip(player, HURRIES, 0);
    }
    constexpr int patience = 2000; // ms that a client's clock may be ahead
    // With a landing due at 120000, a request is accepted from 118000 on; an earlier one is
    // ignored and the voyage goes on.
    if (player.world.now() + patience < player.landsAt) return;
    // Both the harbour and the number must fit. The arrivals 1 and 3 keep clear of HURRIES, which
    // shares the same byte.
    for (const auto& crossing : CROSSINGS)
        if (crossing.from == player.person->place->map.id && crossing.arrival == wish) {
            player.landsAt = 0;
            return player.travel(crossing.to, crossing.column, crossing.row);
        }
}

} // namespace

const Services travelServices = {
    {GUARD, {listGoals, go}},
    {FERRYMAN, {sail}},
    {WAYSTONE, {listGoals, go}},
};
const Commands voyageCommands = {
    {Code::USE_SHIP, {Allowed::Present, rideShip}},
};

} // namespace duskhold::practice
