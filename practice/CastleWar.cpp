/*
 * Runs the war for the castle, whose state is the one CastleWar of the world. tellWar builds gate
 * and towers if nothing stands there, and starts the war when the newcomer isn't of the holder's
 * clan. From then on advanceWar counts seconds at the throne until endsAt, and endWar settles the
 * holder, pays, begins the peace, rebuilds and sends the others home. Flags from flagOf tie clans
 * to buildings, and isShutOut compares them at the gate.
 */
#include "practice/CastleWar.h"

#include "practice/Clans.h"
#include "practice/Conversation.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Services.h"
#include "practice/Wire.h"

#include <algorithm>
#include <cmath>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

enum News { HOLDER = 0, COUNTDOWNS = 1, LINES = 2 };
enum Building { TOWER = 15, GATE_OF_THE_CASTLE = 16 };
constexpr int aSecond = 1000, lasting = 300 * aSecond, peace = 180 * aSecond; // milliseconds
constexpr int gateColumn = 12, gateRow = 11, throneColumn = 12, throneRow = 6;

template <class Write> void tell(const Place& place, News kind, Write write) {
    place.tell(Code::UPDATE_INFO_CLAN_HOLD, [&](myWriter& out) {
        out.writeByte(kind);
        write(out);
    });
}

void tellHolder(const Place& place) {
    constexpr int none = -1;
    const Clan* clan = clanOf(place.world, place.world.castle.holder);
    tell(place, HOLDER, [&](myWriter& out) {
        out.writeInt(clan ? clan->icon : none);
        out.writeUTF(clan ? clan->name : "");
    });
}

void tellTime(const Place& place) {
    const CastleWar& war = place.world.castle;
    // During a war its end counts, otherwise the end of the peace, and a time that has passed
    // gives 0. Fractions are dropped below: 2500 milliseconds show as 2 seconds.
    const int64_t left = std::max<int64_t>((war.endsAt ? war.endsAt : war.peaceUntil) - place.world.now(), 0);
    place.tell(Code::UPDATE_INFO_CLAN_HOLD, [&](myWriter& out) {
        writeCountdown(out, war.endsAt ? "Chiến thành" : "Thành được yên", static_cast<int>(left / aSecond));
    });
}

void tellSeconds(const Place& place) {
    const auto& seconds = place.world.castle.seconds;
    tell(place, LINES, [&](myWriter& out) {
        out.writeByte(static_cast<int>(seconds.size()));
        for (const auto& [id, count] : seconds) {
            const Clan* clan = clanOf(place.world, id);
            out.writeUTF((clan ? clan->shortName : "...") + ": " + std::to_string(count));
        }
    });
}

void tellAll(World& world, const std::string& text) {
    for (Player* player : world.players)
        if (player->character) notify(*player, Notice::ForEverybody, text);
}

// A clan keeps the flag it has. A new one gets the lowest free number: with 1 and 3 taken, that is
// 2. When 1 to 8 are taken the search stops at 9 without a test, so further clans share it. Holder
// 0 takes up a flag as well.
int flagOf(CastleWar& war, int clan) {
    constexpr int colours = 9;
    if (const auto known = war.flags.find(clan); known != war.flags.end()) return known->second;
    int flag = 1;
    while (flag < colours && std::ranges::count(war.flags, flag, [](const auto& entry) { return entry.second; }))
        flag++;
    return war.flags[clan] = flag;
}

// The holder has to be settled before this, as the buildings get his flag. The towers stand four
// tiles to either side of the gate and one tile further from the throne.
void fortify(Place& place) {
    CastleWar& war = place.world.castle;
    place.clearBuildings();
    const int flag = flagOf(war, war.holder);
    constexpr int x = gateColumn * tile + tile / 2, y = gateRow * tile + tile / 2, besideGate = 4 * tile;
    place.add(GATE_OF_THE_CASTLE, x, y, flag);
    for (int side : {-besideGate, besideGate}) place.add(TOWER, x + side, y + tile, flag);
}

// The clan that alone is at the throne; 0 when there is none, or more than one.
int clanAtThrone(const Place& place) {
    constexpr int reach = 4 * tile;
    int found = 0;
    for (const Person* person : place.people) {
        const double distance = std::hypot(person->x - throneColumn * tile, person->y - throneRow * tile);
        // Those without a clan and the dead neither count nor keep another clan from counting.
        if (!person->character.clan || person->isDead() || distance > reach) continue;
        const int clan = person->character.clan->id;
        if (found && found != clan) return 0;
        found = clan;
    }
    return found;
}

// The clan gets its 5000 in any case, but the 500 go only to members who are in the castle at the
// end.
void reward(Place& place, Clan& winner) {
    constexpr int forClan = 5000, forEach = 500; // gold
    std::string news = "Bang của bạn giữ thành! Bạn nhận ";
    news += std::to_string(forEach) + " vàng, kho Bang nhận " + std::to_string(forClan);
    news += " vàng. Quân nhu trong thành giờ bán lương cho Bang bạn.";
    winner.castlesWon++;
    changeGold(place.world, winner, forClan);
    for (Person* person : place.people) {
        if (!person->player || !person->character.clan || person->character.clan->id != winner.id) continue;
        earn(*person->player, forEach);
        inform(*person->player, news);
    }
}

void endWar(Place& place) {
    World& world = place.world;
    CastleWar& war = world.castle;
    // Clans that no longer exist are dropped before the choice, so that none of them can win.
    std::erase_if(war.seconds, [&](const auto& entry) { return !clanOf(world, entry.first); });
    // Among equals the first is taken, and the map is sorted by clan: if 3 and 7 have 40 seconds
    // each, 3 wins. If no clan has any, the holder stays. The result points into seconds, so it
    // has to be read before that is cleared.
    const auto best = std::ranges::max_element(war.seconds, {}, [](const auto& entry) { return entry.second; });
    if (best != war.seconds.end()) war.holder = best->first;
    war.endsAt = 0;
    war.peaceUntil = world.now() + peace;
    war.seconds.clear();
    std::erase_if(war.flags, [&](const auto& entry) { return entry.first != war.holder; }); // for the next ones
    if (Clan* winner = clanOf(world, war.holder)) {
        tellAll(world, "Hết giờ chiến thành: thành thuộc về Bang " + winner->name + "!");
        reward(place, *winner);
    }
    tellHolder(place);
    tellTime(place);
    tellSeconds(place);
    fortify(place);
    // The new holder and peaceUntil are set by now, so this test keeps the winners and picks out
    // everybody else.
    for (Player* player : place.guests())
        if (!mayBeInCastle(world, *player->character)) {
            notify(*player, Notice::ForPlayer,
                   "Bạn đã về làng. Thành sẽ mở lại sau " + std::to_string(peace / aSecond) + " giây.");
            player->goHome();
        }
}

void sellProvisions(Player& player, int npc) {
    if (isServed(player, npc)) return openPotionShop(player, "Lương của thành", npc);
    notify(player, Notice::ForPlayer, "Lương của thành chỉ dành cho Bang giữ thành.");
}

} // namespace

bool isServed(const Player& player, int seller) {
    const auto& clan = player.character->clan;
    return seller != QUARTERMASTER || (clan && clan->id == player.world.castle.holder);
}

bool mayBeInCastle(World& world, const Character& character) {
    const CastleWar& war = world.castle;
    return character.clan && (world.now() >= war.peaceUntil || character.clan->id == war.holder);
}

// He must have a clan. One that is here for the first time gets its flag through this call.
int flagInCastle(World& world, const Character& character) { return flagOf(world.castle, character.clan->id); }

void enterCastle(Player& player) {
    const CastleWar& war = player.world.castle;
    if (!mayBeInCastle(player.world, *player.character)) {
        const int64_t left = (war.peaceUntil - player.world.now()) / aSecond + 1;
        return notify(player, Notice::ForPlayer,
                      "Thành đang được yên. Hãy trở lại sau " + std::to_string(left) + " giây.");
    }
    const bool isAtHome = player.character->clan->id == war.holder;
    // The holders arrive in row 8, behind the gate in row 11, and others in row 20, in front of
    // it.
    player.travel(CastleWar::map, isAtHome ? 19 : gateColumn, isAtHome ? 8 : 20, 0, true);
}

// Points from row 12 on are open to all. Row 11, where the gate stands, and the rows towards the
// throne are shut to those with another flag than the gate's, until it has fallen.
bool isShutOut(const Person& person, int y) {
    if (person.place->map.id != CastleWar::map || y >= (gateRow + 1) * tile) return false;
    return std::ranges::any_of(person.place->monsters, [&](const Monster& monster) {
        return monster.kind.id == GATE_OF_THE_CASTLE && !monster.isDead() && monster.side != person.flag;
    });
}

void tellBreach(Place& place, const Monster& building) {
    if (place.map.id != CastleWar::map) return;
    const bool isGate = building.kind.id == GATE_OF_THE_CASTLE;
    for (const Person* person : place.people)
        if (person->player)
            notify(*person->player, Notice::ForPlayer,
                   isGate ? "Cổng thành đã vỡ! Hãy giữ lấy ngai." : "Một tháp canh đã sụp.");
}

void tellWar(Player& player) {
    Place& place = *player.person->place;
    if (place.map.id != CastleWar::map) return;
    CastleWar& war = place.world.castle;
    if (place.monsters.empty()) fortify(place);
    // Later arrivals find endsAt set and don't prolong the war. It is set before tellTime, so that
    // the first attacker already sees the countdown of the war.
    if (!war.endsAt && player.character->clan->id != war.holder) {
        war.endsAt = place.world.now() + lasting;
        tellAll(place.world,
                "Bang " + clanOf(place.world, player.character->clan->id)->name + " đang đánh thành!");
    }
    tellHolder(place);
    tellTime(place);
    tellSeconds(place);
}

void endNewsOfWar(Player& player) {
    for (News kind : {COUNTDOWNS, LINES})
        player.send(Code::UPDATE_INFO_CLAN_HOLD, [&](myWriter& out) {
            out.writeByte(kind);
            out.writeByte(0);
        });
}

void advanceWar(Place& place) {
    CastleWar& war = place.world.castle;
    // Only steps at a whole second count, however many lie between. The end waits for such a step
    // too: with endsAt at 300400 the war is over at 301000.
    if (place.map.id != CastleWar::map || !war.endsAt || place.world.now() % aSecond != 0) return;
    if (place.world.now() >= war.endsAt) return endWar(place);
    const int clan = clanAtThrone(place);
    if (!clan) return;
    war.seconds[clan]++;
    tellSeconds(place);
}

const Services castleServices = {{QUARTERMASTER, {sellProvisions}}};

} // namespace duskhold::practice
