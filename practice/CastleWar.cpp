#include "practice/CastleWar.h"

#include "practice/Clans.h"
#include "practice/Conversation.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

enum Kind { HOLDER = 0, COUNTDOWNS = 1, LINES = 2 };
constexpr int aSecond = 1000, lasting = 180 * aSecond, peace = 600 * aSecond; // milliseconds

template <class Write> void tell(const Place& place, Kind kind, Write write) {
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
    const int64_t left = std::max<int64_t>((war.endsAt ? war.endsAt : war.peaceUntil) - place.world.now(), 0);
    tell(place, COUNTDOWNS, [&](myWriter& out) {
        out.writeByte(left > 0);
        if (left == 0) return;
        out.writeShort(static_cast<int>(left / aSecond));
        out.writeUTF(war.endsAt ? "Chiến thành" : "Thành được yên");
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

// The clan that alone is at the throne; 0 when there is none, or more than one.
int clanAtThrone(const Place& place) {
    constexpr int x = 15 * tile, y = 7 * tile, reach = 4 * tile;
    int found = 0;
    for (const Person* person : place.people) {
        if (!person->character.clan || person->isDead() || std::hypot(person->x - x, person->y - y) > reach)
            continue;
        const int clan = person->character.clan->id;
        if (found && found != clan) return 0;
        found = clan;
    }
    return found;
}

void endWar(Place& place) {
    CastleWar& war = place.world.castle;
    const auto best = std::ranges::max_element(war.seconds, {}, [](const auto& entry) { return entry.second; });
    if (Clan* winner = best == war.seconds.end() ? nullptr : clanOf(place.world, best->first)) {
        war.holder = winner->id;
        winner->castlesWon++;
        for (Player* player : place.world.players)
            if (player->character)
                notify(*player, Notice::ForEverybody, "Bang " + winner->name + " đã chiếm thành!");
    }
    war.endsAt = 0;
    war.peaceUntil = place.world.now() + peace;
    war.seconds.clear();
    tellHolder(place);
    tellTime(place);
    tellSeconds(place);
}

} // namespace

void enterCastle(Player& player) { player.travel(CastleWar::map, CastleWar::column, CastleWar::row, 0, true); }

void tellWar(Player& player) {
    const Place& place = *player.person->place;
    if (place.map.id != CastleWar::map) return;
    tellHolder(place);
    tellTime(place);
    tellSeconds(place);
}

void advanceWar(Place& place) {
    CastleWar& war = place.world.castle;
    if (place.map.id != CastleWar::map || place.world.now() % aSecond != 0) return;
    if (war.endsAt && place.world.now() >= war.endsAt) return endWar(place);
    const int clan = clanAtThrone(place);
    if (!clan || place.world.now() < war.peaceUntil) return;
    if (!war.endsAt) {
        war.endsAt = place.world.now() + lasting;
        tellTime(place);
    }
    war.seconds[clan]++;
    tellSeconds(place);
}

} // namespace duskhold::practice
