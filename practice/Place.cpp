/*
 * Runs one copy of a map: who is in it, what they see of each other, and what changes in each step
 * of the world. enter and leave keep the list of people, the count of players and the place of
 * each person in agreement, and tell the clients. advance then drives war, fights, weather, walks
 * and drops. Whatever appears here takes its number from the world, and buildings and drops give
 * theirs back when they go.
 */
#include "practice/Place.h"

#include "practice/Caravans.h"
#include "practice/Fight.h"
#include "practice/PaidArea.h"
#include "practice/Player.h"
#include "practice/Riddle.h"
#include "practice/Stalls.h"
#include "practice/Trades.h"
#include "practice/Wire.h"
#include "resources/animations/Names.h"

#include <algorithm>
#include <cmath>

namespace duskhold::practice {

using Code = Cmd_Message;

// Counts down a rest, or takes a step straight towards the target. On arrival it draws the next
// rest and the next target together. It returns true only if it took a step, so callers send a
// position only then.
bool Stroll::advance(World& world, const Ground& ground, int& x, int& y, const MayRest& mayRest) {
    constexpr int shortestRest = 5, longestRest = 40; // steps of the world
    if (rest > 0) {
        --rest;
        return false;
    }
    if (x == toX && y == toY) {
        rest = world.random(shortestRest, longestRest);
        const int newX = homeX + world.random(-reach, reach), newY = homeY + world.random(-reach, reach);
        // If the way is blocked or he may not rest there, the target stays where he stands. He
        // then waits out the rest that was just drawn and tries another spot.
        if (ground.isWayFree(x, y, newX, newY) && (!mayRest || mayRest(newX, newY))) {
            toX = newX;
            toY = newY;
        }
        return false;
    }
    const double distance = std::hypot(toX - x, toY - y);
    // The last step lands exactly on the target, since the arrival test above compares for
    // equality.
    if (distance <= speed) {
        x = toX;
        y = toY;
    } else {
        // With speed 14 and a target 30 to the right and 40 down, the distance is 50: x grows by 8
        // (8.4 rounded) and y by 11 (11.2 rounded).
        x += static_cast<int>(std::lround((toX - x) * speed / distance));
        y += static_cast<int>(std::lround((toY - y) * speed / distance));
    }
    return true;
}

namespace {
constexpr int neighbourReach = 4 * tile, neighbourSpeed = 14;
// The pixel in the middle of a cell, along either axis.
int middle(int cell) { return cell * tile + tile / 2; }
} // namespace

// The person refers to the character beside it, and the place keeps a pointer to the person, so a
// neighbour must never be moved or copied. The deque leaves its elements where they are when
// others are added at the end.
Place::Neighbour::Neighbour(const Map::Neighbour& entry)
    : entry(entry), person{character},
      stroll(middle(entry.column), middle(entry.row), neighbourReach, neighbourSpeed) {
    character.name = entry.name;
    character.clazz = character.head = entry.clazz;
    character.hair = entry.hair;
    character.eye = 8 + entry.clazz;
    character.level = entry.level;
    dress(character, entry.grade);
    character.rest();
    person.x = middle(entry.column);
    person.y = middle(entry.row);
}

Place::Place(World& world, const Map& map, int area)
    : world(world), map(map), area(area), ground(world.ground(map)) {
    for (const Map::Pack& pack : map.packs) populate(pack);
    if (area > 0) return; // the same people don't live in every copy of a map
    for (const Map::Neighbour& entry : map.neighbours) {
        Person& person = neighbours.emplace_back(entry).person;
        person.id = world.numbers.take();
        person.place = this;
        // Neighbours are listed directly, without enter: nobody is there yet to be told, and they
        // don't count as players.
        people.push_back(&person);
        wearTag(world, person.character);
        if (entry.stall) stockStall(person, entry.stall);
    }
}

void Place::populate(const Map::Pack& pack) {
    constexpr int tries = 30;
    for (int i = 0; i < pack.count; i++) {
        Monster& monster = monsters.emplace_back(Monster{monsterKind(pack.monster)});
        monster.id = world.numbers.take();
        monster.hp = monster.kind.hp;
        monster.x = middle(pack.column);
        monster.y = middle(pack.row);
        // Looks for a free spot within reach of the pack's cell. If all tries fail, the monster
        // stays in the middle of that cell, where it was put above.
        for (int tried = 0; tried < tries; tried++) {
            const int x = middle(pack.column + world.random(-pack.reach, pack.reach)),
                      y = middle(pack.row + world.random(-pack.reach, pack.reach));
            if (!ground.isFree(x, y)) continue;
            monster.x = x;
            monster.y = y;
            break;
        }
        constexpr int reach = 3 * tile, speed = 12;
        if (monster.kind.isLed) monster.stroll.emplace(monster.x, monster.y, reach, speed);
    }
}

// The list keeps the returned reference valid until this monster is erased, whatever else is
// added.
Monster& Place::add(int kind, int x, int y, int side) {
    Monster& newcomer = monsters.emplace_back(Monster{monsterKind(kind)});
    newcomer.id = world.numbers.take();
    newcomer.hp = newcomer.kind.hp;
    newcomer.x = x;
    newcomer.y = y;
    newcomer.side = side;
    tell(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, newcomer); });
    return newcomer;
}

void Place::clearBuildings() {
    std::erase_if(monsters, [&](const Monster& monster) {
        if (!monster.kind.isBuilding()) return false;
        // Clients hear that the building is gone before its number becomes free for something new.
        tell(Code::REMOVE_ACTOR, [&](myWriter& out) {
            out.writeByte(MONSTER);
            out.writeShort(monster.id);
        });
        world.numbers.giveBack(monster.id);
        return true;
    });
}

Person* Place::person(const std::string& name) const {
    auto found = std::ranges::find_if(people, [&](const Person* one) { return one->character.name == name; });
    return found == people.end() ? nullptr : *found;
}

Monster* Place::monster(int id) {
    auto found = std::ranges::find(monsters, id, &Monster::id);
    return found == monsters.end() ? nullptr : &*found;
}

Person* Place::person(int id) const {
    auto found = std::ranges::find(people, id, &Person::id);
    return found == people.end() ? nullptr : *found;
}

std::vector<Player*> Place::guests() const {
    std::vector<Player*> guests;
    for (const Person* person : people)
        if (person->player) guests.push_back(person->player);
    return guests;
}

void Place::tell(const Message& message, const Person* except) const {
    for (const Person* person : people)
        if (person->player && person != except) person->player->send(message);
}

void Person::strengthen(int power, int milliseconds) {
    const int64_t now = place->world.now();
    // Blessings that are over are dropped here, so the list doesn't grow with each buff. The
    // person must be in a place, whose world tells the time.
    std::erase_if(blessings, [=](const Blessing& blessing) { return blessing.until <= now; });
    blessings.push_back({power, now + milliseconds});
}

int Person::strengthened() const {
    int most = 0;
    // Blessings don't add up: with 10 and 25 per cent running, the result is 25. Without any it is
    // 0.
    for (const auto& [power, until] : blessings)
        if (place->world.now() < until) most = std::max(most, power);
    return most;
}

void Place::enter(Person& person, int x, int y) {
    // Keeps him on the ground, whatever position the caller gives: x ends between 0 and the width
    // less one.
    person.x = std::clamp(x, 0, ground.width() - 1);
    person.y = std::clamp(y, 0, ground.height() - 1);
    person.place = this;
    people.push_back(&person);
    if (person.player) {
        ++players;
        showAll(person);
    }
    tell(
        Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, person); }, &person);
    // Unlike the position above, the flash goes to the newcomer too.
    tell(Code::FILL_REC_UPDATE_TIME,
         [&](myWriter& out) { writeFlash(out, animation::ARRIVAL, person.x, person.y); });
}

void Place::leave(Person& person) {
    // Fights, trade and stall end first, while he is still listed and has his place. The exit
    // message comes last and reaches only those who remain.
    endFights(*this, person);
    if (person.player) endTrade(*person.player);
    closeStall(person);
    std::erase(people, &person);
    person.place = nullptr;
    if (person.player) --players;
    tell(Code::PLAYER_EXIT, [&](myWriter& out) { out.writeShort(person.id); });
}

void Place::moveTo(Person& person, int x, int y) {
    person.x = x;
    person.y = y;
    tell(
        Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, person); }, &person);
}

void Place::showAll(const Person& newcomer) const {
    newcomer.player->send(Code::NPC_BIG, [&](myWriter& out) { writeNpcs(out, map.npcs); });
    for (const Map::Pedlar& pedlar : map.pedlars)
        if (auto behind = world.pictures.image(newcomer.player->zoom, pedlar.scenery))
            newcomer.player->send(Code::SERVER_ADD_NPC, [&](myWriter& out) { writePedlar(out, pedlar, *behind); });
    newcomer.player->send(Code::OBJECT_MOVE, [&](myWriter& out) {
        for (const Person* person : people)
            if (person != &newcomer) writePosition(out, *person);
        // Riddles are left out, and so are the dead that won't rise again. Other dead monsters are
        // sent.
        for (const Monster& monster : monsters)
            if (!monster.isRiddle() && !(monster.staysDown() && monster.isDead())) writePosition(out, monster);
    });
    for (const Neighbour& neighbour : neighbours)
        if (int light = neighbour.entry.light)
            newcomer.player->send(Code::LOAD_IMAGE_DATA_AUTO_EFF,
                                  [&](myWriter& out) { writeLight(out, neighbour.person, light); });
}

// It comes every five minutes and stays for two.
void Place::changeWeather() {
    constexpr int pause = 300'000, lasting = 120, light = -2; // milliseconds, seconds, as clients count drops
    // A negative weather means that the map has none. Otherwise it starts only in a step whose
    // time is an exact multiple of the pause, such as 600'000, so the clock has to land on those
    // times.
    if (map.weather < 0 || world.now() % pause != 0) return;
    tell(Code::EFF_WEATHER, [&](myWriter& out) {
        out.writeByte(map.weather);
        out.writeShort(light);
        out.writeShort(lasting);
    });
}

void Place::advance() {
    advanceWar(*this);
    // Without players everything but the war stands still. Drops whose time is over then stay in
    // the list until a step with a player here.
    if (!players) return;
    advanceBattle(*this);
    changeWeather();
    moveNeighbours();
    leadMonsters();
    advanceCaravans(*this);
    advanceFights(*this);
    dropOldRiddles(*this);
    clearPaidArea(*this);
    std::erase_if(drops, [&](const Drop& drop) {
        if (drop.until > world.now()) return false;
        world.numbers.giveBack(drop.id); // clients let it vanish by themselves
        return true;
    });
}

void Place::leadMonsters() {
    myWriter moves;
    // The stroll is asked last because asking changes it: a dead or fighting monster uses up
    // neither its rest nor its way.
    for (Monster& monster : monsters)
        if (monster.stroll && !monster.isDead() && !monster.prey &&
            monster.stroll->advance(world, ground, monster.x, monster.y))
            writePosition(moves, monster);
    // All moves of a step go out in one message, and none is sent if nobody moved.
    if (!moves.getData().empty()) tell({Code::OBJECT_MOVE, moves.takeData()});
}

void Place::moveNeighbours() {
    constexpr int saysSomething = 300, findsGoods = 600; // one chance in so many in each step
    myWriter moves;
    // Neighbours don't stop where they would cross a name written on the map.
    auto mayRest = [this](int x, int y) { return !map.crossesName(x, y); };
    for (Neighbour& neighbour : neighbours) {
        Person& person = neighbour.person;
        // Whoever has a stall by his entry stays at it, even while it is closed.
        if (!neighbour.entry.stall && neighbour.stroll.advance(world, ground, person.x, person.y, mayRest))
            writePosition(moves, person);
        // A stall that is gone opens again with a chance of 1 in 600 per step.
        if (neighbour.entry.stall && !person.stall && world.random(1, findsGoods) == 1)
            stockStall(person, neighbour.entry.stall);
        const auto& talk = neighbour.entry.talk;
        if (talk.empty() || world.random(1, saysSomething) > 1) continue;
        const char* words = talk[world.random(0, static_cast<int>(talk.size()) - 1)];
        tell(Code::CHAT_POPUP, [&](myWriter& out) { writeSpeech(out, person, words); });
    }
    if (!moves.getData().empty()) tell({Code::OBJECT_MOVE, moves.takeData()});
}

} // namespace duskhold::practice
