/*
 * Runs the battle between two camps on the practice server, from joining to the prizes. Its state
 * lies in world.battle, where fighters are kept by character name, so an entry does not depend on
 * the player being connected. Joining leads to a camp, and advanceBattle sends those who have
 * waited long enough on to the fort and watches the time. A fallen tower or the end of the time
 * leads to decide(), which tells the news; five seconds later end() clears the battle, pays the
 * fighters and sends them home.
 */
#include "practice/Battle.h"

#include "practice/Conversation.h"
#include "practice/Offers.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Services.h"

#include <algorithm>
#include <array>
#include <chrono>
#include <utility>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Times are in milliseconds. This is how long a fighter waits in camp before he marches.
constexpr int aSecond = 1000, rest = 30 * aSecond;
constexpr int longest = 3600 * aSecond;                         // as the clock of clients counts
constexpr int forVictory = 1500, forDefeat = 300, forMark = 50; // gold

// Their flags, maps and towers, and where each tower stands, as clients know them.
constexpr struct Side {
    int flag, camp, fort, tower, x, y;
    const char* name;
} SIDES[] = {{4, SOUTH_CAMP, SOUTH_FORT, 91, 305, 480, "Nam"}, {2, EAST_CAMP, EAST_FORT, 90, 396, 504, "Đông"}};
constexpr int sides = std::size(SIDES);

// Camp and fort both belong to a side; any other map gives null. The result points into SIDES, so
// its distance from the start is the number of the side.
const Side* sideAt(const Map& map) {
    auto found =
        std::ranges::find_if(SIDES, [&](const Side& side) { return map.id == side.camp || map.id == side.fort; });
    return found == std::end(SIDES) ? nullptr : found;
}

Battle::Fighter* fighterOf(World& world, const std::string& name) {
    auto found = world.battle.fighters.find(name);
    return found == world.battle.fighters.end() ? nullptr : &found->second;
}

// Passes over fighters who are not connected or have no person at the moment, but not over those
// who have walked off to another map.
template <class Act> void forEachFighter(World& world, Act act) {
    for (auto& [name, fighter] : world.battle.fighters)
        if (Player* player = world.playerOf(name); player && player->person) act(*player, fighter);
}

// On one of its maps, or between two.
bool isThere(const Player& player) { return player.person && sideAt(mapOf(player.character->spot.map)); }

// Also true when nobody has joined yet. Fighters who are offline or elsewhere do not keep a battle
// going.
bool isDeserted(const World& world) {
    return std::ranges::none_of(world.battle.fighters, [&](const auto& entry) {
        const Player* player = world.playerOf(entry.first);
        return player && isThere(*player);
    });
}

// Counts everybody who has joined, also those who are away, so a side keeps the places of its
// absent fighters.
int countOf(const World& world, int side) {
    return static_cast<int>(std::ranges::count_if(world.battle.fighters,
                                                  [=](const auto& entry) { return entry.second.side == side; }));
}

// Each client gets two messages, one for each side, since a message carries the count of one flag
// only.
void tellSides(World& world) {
    forEachFighter(world, [&](Player& player, auto&) {
        for (int side = 0; side < sides; side++)
            player.send(Code::STATUS_ARENA, [&](myWriter& out) {
                out.writeByte(SIDES[side].flag);
                out.writeByte(1); // houses
                out.writeShort(countOf(world, side));
                out.writeByte(0); // with the time
                out.writeLong(world.battle.begunAt);
            });
    });
}

void tellMarks(const Place& place, const Person& person, int marks) {
    place.tell(Code::MARKKILLER, [&](myWriter& out) {
        out.writeByte(0);
        out.writeShort(person.id);
        out.writeShort(marks);
    });
}

// Used for joining, coming back and rising after a fall; each time the wait of 30 seconds starts
// again. The player must have a person.
void goToCamp(Player& player, Battle::Fighter& fighter) {
    constexpr int column = 12, row = 9;
    if (player.person->isDead()) player.wakeUp();
    fighter.marchesAt = player.world.now() + rest;
    player.travel(SIDES[fighter.side].camp, column, row, 0, true);
}

void begin(World& world) {
    using namespace std::chrono;
    // Drops the fighters, charms and decision of the battle before.
    world.battle = {};
    // Wall time, which is sent to the clients, and no longer 0, which tells advanceBattle that a
    // battle is on. The end is kept on the world's own clock, which can be stopped and moved by
    // hand.
    world.battle.begunAt = duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
    world.battle.endsAt = world.now() + longest;
    for (const Side& side : SIDES) {
        // The old tower may be damaged or gone, so a new one is set up. It is then the first
        // monster of the fort, where endByTime looks for it.
        Place& fort = world.place(side.fort, 0);
        fort.clearBuildings();
        fort.add(side.tower, side.x, side.y, side.flag);
    }
}

// Nobody comes for the spoils alone.
bool isTooLate(Player& player) {
    if (player.world.battle.isDecided)
        notify(player, Notice::ForPlayer, "Trận này vừa ngã ngũ. Hãy trở lại sau chút nữa.");
    return player.world.battle.isDecided;
}

void joinBattle(Player& player) {
    World& world = player.world;
    // Asked again here, because the battle may have changed between the question and the player's
    // answer.
    if (fighterOf(world, player.character->name) || isTooLate(player)) return;
    // Has to come before the count, since begin() empties the list of fighters.
    if (isDeserted(world)) begin(world);
    // The smaller side gets the newcomer and a tie goes to side 0: the first to join gets 0, the
    // second 1.
    const int side = countOf(world, 0) <= countOf(world, 1) ? 0 : 1;
    // He is entered in the list before he travels, since mayBeInBattle admits only listed names to
    // these maps.
    goToCamp(player, world.battle.fighters[player.character->name] = {side});
    tellSides(world);
    forEachFighter(world, [&](Player& fighter, auto&) {
        notify(fighter, Notice::ForPlayer, player.character->name + " vào phe " + SIDES[side].name + ".");
    });
}

constexpr int nobody = -1; // has won

// Who has gone elsewhere gets nothing, and stays there.
void end(World& world, int winner, bool wasFought) {
    // The battle is cleared first and the loop works on its own copy, so nothing that happens on
    // the way home finds the old battle or disturbs the loop.
    const Battle over = std::exchange(world.battle, {});
    for (const auto& [name, fighter] : over.fighters) {
        Player* player = world.playerOf(name);
        if (!player || !isThere(*player)) continue;
        const bool hasWon = fighter.side == winner;
        // Gold needs a blow from both sides and one from the fighter himself. With 3 marks a
        // winner gets 1500 + 150 = 1650 and a loser 300 + 150 = 450. In a draw no side equals the
        // winner, so all are paid as for a defeat.
        const bool isPaid = wasFought && fighter.hasFought;
        const int64_t gold =
            earnPrize(*player, isPaid ? (hasWon ? forVictory : forDefeat) + forMark * fighter.marks : 0);
        const std::string result = hasWon             ? "Phe bạn đã thắng"
                                   : winner == nobody ? "Hai phe hòa"
                                                      : "Phe bạn đã thua";
        inform(*player, result + (wasFought ? "! Hạ " : ", nhưng không có đối thủ. Hạ ") +
                            std::to_string(fighter.marks) + " người, nhận " + std::to_string(gold) + " vàng.");
        player->goHome();
    }
}

// The news is read before everybody goes home.
void decide(World& world, int winner, const std::string& news) {
    constexpr int seeingIt = 5 * aSecond;
    // From here on nobody can join, and neither the clock nor a second fallen tower can decide
    // again.
    world.battle.isDecided = true;
    // Settled now and carried into the later call, so it does not matter who leaves during the
    // five seconds. Only fighters who are still on the battle's maps count.
    std::array<bool, sides> hasFought = {};
    forEachFighter(world, [&](Player& player, const Battle::Fighter& fighter) {
        if (isThere(player) && fighter.hasFought) hasFought[fighter.side] = true;
        notify(player, Notice::ForPlayer, news);
    });
    world.later(seeingIt, [winner, wasFought = hasFought[0] && hasFought[1]](World& later) {
        end(later, winner, wasFought);
    });
}

void endByTime(World& world) {
    // Looks at the first monster of the fort, which is the tower that begin() put there. Equal
    // health makes a draw.
    auto health = [&](int side) { return world.place(SIDES[side].fort, 0).monsters.front().hp; };
    decide(world,
           health(0) > health(1)   ? 0
           : health(1) > health(0) ? 1
                                   : nobody,
           "Hết giờ! Tháp nào còn vững hơn thì phe ấy thắng.");
}

// --- charms ---

enum Charm { OF_TOWERS = 0, OF_SHAPES = 1, OF_SHIELDS = 2 }; // as clients know them
constexpr int ownShape = -1, stoneMan = 93;                  // whose picture has the cells of a shape

// The towers burn for everybody, also for those who have left the battle since.
void tellOil(World& world, bool isBurning) {
    for (Player* player : world.players)
        if (player->person)
            player->send(Code::USE_ITEM_ARENA, [&](myWriter& out) {
                out.writeByte(OF_TOWERS);
                out.writeByte(isBurning);
            });
}

// An entry that has run out stays in the map and simply stops counting. At the very moment of its
// end it no longer works, which the timer set by useCharm needs: it fires at that moment.
bool works(const World& world, Charm charm, const std::string& name) {
    const auto found = world.battle.charms.find({charm, name});
    return found != world.battle.charms.end() && world.now() < found->second;
}

// Tells everybody in the place of the change, with a shape written in two bytes and a shield in
// one. A player who has left the game by now is passed over.
void tellCharm(World& world, const std::string& name, Charm charm, int value) {
    if (charm == OF_TOWERS) return tellOil(world, value);
    const Player* player = world.playerOf(name);
    if (!player || !player->person) return;
    const Person& person = *player->person;
    auto write = [&](myWriter& out) {
        out.writeByte(charm);
        charm == OF_SHAPES ? out.writeShort(value) : out.writeByte(value);
        out.writeShort(person.id);
    };
    if (person.place)
        person.place->tell(Code::USE_ITEM_ARENA, write);
    else // on his way: nobody else sees him
        person.player->send(Code::USE_ITEM_ARENA, write);
}

void useCharm(Player& player, myReader& in) {
    constexpr int lasting = 20 * aSecond;
    constexpr struct {
        int potion;
        Charm charm;
        int begins, ends;
    } CHARMS[] = {{FIRE_OIL, OF_TOWERS, 1, 0},
                  {SHAPE_CHARM, OF_SHAPES, stoneMan, ownShape},
                  {SHIELD_CHARM, OF_SHIELDS, 1, 0}};
    const auto found = std::ranges::find(CHARMS, in.readShort(), [](const auto& one) { return one.potion; });
    if (found == std::end(CHARMS) || player.person->isDead()) return;
    // All refusals come before take(), so a charm that cannot be used is not used up.
    if (!isBattlefield(player.person->place->map))
        return notify(player, Notice::ForPlayer, "Chỉ dùng được trong chiến trường.");
    if (!take(player, POTIONS, found->potion, 1)) return;
    // Oil belongs to no one: it is kept once for the whole battle, and a second use by anybody
    // prolongs it.
    const std::string name = found->charm == OF_TOWERS ? "" : player.character->name;
    player.world.battle.charms[{found->charm, name}] = player.world.now() + lasting;
    tellCharm(player.world, name, found->charm, found->begins);
    // Used at second 0 and again at 10, a charm lasts until 30: the timer at 20 finds it working
    // and says nothing, the one at 30 ends it. The name is captured, not the player, who may be
    // gone by then.
    player.world.later(lasting, [name, charm = found->charm, value = found->ends](World& world) {
        if (!works(world, charm, name)) tellCharm(world, name, charm, value); // he may have used another one since
    });
}

void sellCharms(Player& player, int npc) { openPotionShop(player, "Quân nhu", npc); }

} // namespace

bool isBattlefield(const Map& map) { return sideAt(map); }

// Other maps are open to all. Once end() has cleared the list, these are closed to everybody until
// they join again.
bool mayBeInBattle(const World& world, const Map& map, const std::string& name) {
    return !sideAt(map) || world.battle.fighters.contains(name);
}

// The name must be that of a fighter; at() throws for any other.
int flagInBattle(const World& world, const std::string& name) {
    return SIDES[world.battle.fighters.at(name).side].flag;
}

void enterBattle(Player& player) {
    constexpr int question = 73;
    if (isTooLate(player)) return;
    // Who has joined before goes back without a question and keeps his side and marks.
    if (Battle::Fighter* fighter = fighterOf(player.world, player.character->name))
        return goToCamp(player, *fighter);
    offer(player, question,
          noPrizeYet(player) +
              "Hai phe tranh nhau pháo đài. Tháp của phe nào sụp thì phe ấy thua. Vào chiến trường chứ?",
          joinBattle);
}

// For someone who has just come to a place: the standing goes to all fighters, and the marks of
// each fighter present go to the whole place.
void tellBattle(Player& player) {
    const Person& person = *player.person;
    if (!sideAt(person.place->map)) return;
    tellSides(player.world);
    for (const Person* other : person.place->people)
        if (const Battle::Fighter* fighter = fighterOf(player.world, other->character.name))
            tellMarks(*person.place, *other, fighter->marks);
}

bool isBurning(const Place& place) { return isBattlefield(place.map) && works(place.world, OF_TOWERS, ""); }
// The charm keeps running when its owner leaves the battlefield, but shields him only there.
bool isShielded(const Person& person) {
    return isBattlefield(person.place->map) && works(person.place->world, OF_SHIELDS, person.character.name);
}
int shapeOf(const Person& person) {
    return works(person.place->world, OF_SHAPES, person.character.name) ? stoneMan : ownShape;
}

// The time is checked from camps and forts alike, and the decision it brings keeps it from being
// checked again. Only a camp sends fighters on, each at his own time.
void advanceBattle(Place& place) {
    constexpr int column = 6, row = 10;
    const Side* side = sideAt(place.map);
    const Battle& battle = place.world.battle;
    if (!side) return;
    if (battle.begunAt && !battle.isDecided && place.world.now() >= battle.endsAt) endByTime(place.world);
    if (place.map.id != side->camp) return;
    for (Player* player : place.guests()) {
        const Battle::Fighter* fighter = fighterOf(place.world, player->character->name);
        if (fighter && place.world.now() >= fighter->marchesAt) player->travel(side->fort, column, row, 0, true);
    }
}

// False means that the player is no fighter or is not on a map of the battle, and that nothing has
// been done for him.
bool returnToCamp(Player& player) {
    Battle::Fighter* fighter = fighterOf(player.world, player.character->name);
    if (!fighter || !sideAt(player.person->place->map)) return false;
    goToCamp(player, *fighter);
    return true;
}

// One blow on a map of the battle is enough for a share of the prize and makes his side count as
// having fought.
void countBlow(const Person& attacker) {
    Battle::Fighter* fighter = fighterOf(attacker.place->world, attacker.character.name);
    if (fighter && sideAt(attacker.place->map)) fighter->hasFought = true;
}

void countFallen(const Person& killer) {
    Battle::Fighter* fighter = fighterOf(killer.place->world, killer.character.name);
    // Counted before it is told, so the message carries the new number.
    if (fighter && sideAt(killer.place->map)) tellMarks(*killer.place, killer, ++fighter->marks);
}

void loseFort(Place& place, const Monster&) {
    constexpr int destroyed = 1;
    const Side* side = sideAt(place.map);
    if (!side || place.world.battle.isDecided) return;
    place.tell(Code::MARKKILLER, [](myWriter& out) { out.writeByte(destroyed); });
    // With two sides the winner is the other one: if side 0 loses its fort, 1 - 0 = 1 has won.
    const int loser = static_cast<int>(side - SIDES);
    decide(place.world, 1 - loser, std::string("Pháo đài ") + side->name + " đã sụp!");
}

const Services battleServices = {{CHARM_SELLER, {sellCharms}}};
const Commands battleCommands = {{Code::USE_POTION, {Allowed::Present, useCharm}}};

} // namespace duskhold::practice
