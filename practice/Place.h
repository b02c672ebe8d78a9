#pragma once

#include "net/Message.h"
#include "platform/myWriter.h"
#include "practice/Character.h"
#include "practice/Ground.h"
#include "practice/Map.h"

#include <deque>

namespace duskhold::practice {

class Player;
class Place;
class World;

// The kinds of what stands on a map, as messages name them.
enum Kind { PERSON = 0, MONSTER = 1, NPC = 2 };

// Somebody on a map: a player's character or a neighbour.
struct Person {
    Character& character;
    Player* player = nullptr; // none behind a neighbour
    int id = 0;               // among all that stands on any map
    int x = 0, y = 0;         // map pixels
    Place* place = nullptr;   // none while he is between two maps
};

// Takes somebody for walks around his home.
class Stroll {
public:
    Stroll(int x, int y, int reach, int speed) : homeX(x), homeY(y), toX(x), toY(y), reach(reach), speed(speed) {}
    // Moves on for one step of the world. False while he rests.
    bool advance(World& world, const Ground& ground, int& x, int& y);

private:
    int homeX, homeY, toX, toY;
    int reach;    // map pixels that he goes away from home
    int speed;    // map pixels in a step of the world
    int rest = 0; // steps
};

// One copy of a map, with all who are there.
class Place {
public:
    Place(World& world, const Map& map, int area);
    Place(const Place&) = delete;
    Place& operator=(const Place&) = delete;

    // He appears for the others, and they for him.
    void enter(Person& person, int x, int y);
    void leave(Person& person);
    void moveTo(Person& person, int x, int y);
    Person* person(int id) const;
    int countPlayers() const { return players; }

    // Sends a message to every player there but one.
    template <class Write> void tell(int command, Write write, const Person* except = nullptr) const {
        myWriter out;
        write(out);
        tell(Message{static_cast<int8_t>(command), out.takeData()}, except);
    }
    void tell(const Message& message, const Person* except = nullptr) const;

    // One step of the world.
    void advance();

    World& world;
    const Map& map;
    const int area;
    const Ground& ground;
    std::vector<Person*> people; // neighbours too

private:
    struct Neighbour {
        explicit Neighbour(const Map::Neighbour& entry);
        const Map::Neighbour& entry;
        Character character;
        Person person;
        Stroll stroll;
    };
    void showAll(const Person& newcomer) const;

    std::deque<Neighbour> neighbours;
    int players = 0;
};

} // namespace duskhold::practice
