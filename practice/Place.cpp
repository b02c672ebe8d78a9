#include "practice/Place.h"

#include "practice/Player.h"
#include "practice/Wire.h"

#include <algorithm>
#include <cmath>

namespace duskhold::practice {

using Code = Cmd_Message;

bool Stroll::advance(World& world, const Ground& ground, int& x, int& y) {
    constexpr int shortestRest = 5, longestRest = 40; // steps of the world
    if (rest > 0) {
        --rest;
        return false;
    }
    if (x == toX && y == toY) {
        rest = world.random(shortestRest, longestRest);
        const int newX = homeX + world.random(-reach, reach), newY = homeY + world.random(-reach, reach);
        if (ground.isWayFree(x, y, newX, newY)) {
            toX = newX;
            toY = newY;
        }
        return false;
    }
    const double distance = std::hypot(toX - x, toY - y);
    if (distance <= speed) {
        x = toX;
        y = toY;
    } else {
        x += static_cast<int>(std::lround((toX - x) * speed / distance));
        y += static_cast<int>(std::lround((toY - y) * speed / distance));
    }
    return true;
}

namespace {
constexpr int neighbourReach = 4 * tile, neighbourSpeed = 14;
int middle(int cell) { return cell * tile + tile / 2; }
} // namespace

Place::Neighbour::Neighbour(const Map::Neighbour& entry)
    : entry(entry), person{character},
      stroll(middle(entry.column), middle(entry.row), neighbourReach, neighbourSpeed) {
    character.name = entry.name;
    character.clazz = character.head = entry.clazz;
    character.hair = entry.hair;
    character.eye = 8 + entry.clazz;
    character.level = entry.level;
    character.hp = character.maxHp();
    character.mp = character.maxMp();
    dress(character, entry.grade);
    person.x = middle(entry.column);
    person.y = middle(entry.row);
}

Place::Place(World& world, const Map& map, int area)
    : world(world), map(map), area(area), ground(world.ground(map)) {
    if (area > 0) return; // the same people don't live in every copy of a map
    for (const Map::Neighbour& entry : map.neighbours) {
        Person& person = neighbours.emplace_back(entry).person;
        person.id = world.numbers.take();
        person.place = this;
        people.push_back(&person);
    }
}

Person* Place::person(int id) const {
    auto found = std::ranges::find(people, id, &Person::id);
    return found == people.end() ? nullptr : *found;
}

void Place::tell(const Message& message, const Person* except) const {
    for (const Person* person : people)
        if (person->player && person != except) person->player->send(message);
}

void Place::enter(Person& person, int x, int y) {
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
}

void Place::leave(Person& person) {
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
    newcomer.player->send(Code::OBJECT_MOVE, [&](myWriter& out) {
        for (const Person* person : people)
            if (person != &newcomer) writePosition(out, *person);
    });
}

void Place::advance() {
    if (!players) return;
    myWriter moves;
    for (Neighbour& neighbour : neighbours) {
        constexpr int saysSomething = 300; // one chance in so many in each step
        Person& person = neighbour.person;
        if (neighbour.stroll.advance(world, ground, person.x, person.y)) writePosition(moves, person);
        const auto& talk = neighbour.entry.talk;
        if (!talk.empty() && !world.random(0, saysSomething - 1))
            tell(Code::CHAT_POPUP,
                 [&](myWriter& out) { writeSpeech(out, person, talk[world.random(0, int(talk.size()) - 1)]); });
    }
    if (!moves.getData().empty()) tell({Code::OBJECT_MOVE, moves.takeData()});
}

} // namespace duskhold::practice
