#pragma once

#include "net/Message.h"
#include "platform/myWriter.h"
#include "practice/Character.h"
#include "practice/Ground.h"
#include "practice/Map.h"
#include "practice/Monsters.h"

#include <deque>
#include <functional>
#include <list>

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

    static constexpr int NO_FLAG = -1, MASSACRE = 0, DUEL = 10;   // 1 to 9: colours
    static constexpr int MERCHANT = 11, ROBBER = 12, KNIGHT = 13; // on the road of the caravans
    int flag = NO_FLAG;
    bool isDrafted = false;   // wears the flag that the place has given him
    int rival = 0;            // in a duel, by number
    int64_t fightsAt = 0;     // when its countdown is over, in the world's time
    int stake = 0;            // gold in it
    int spoils = 0;           // gold that he has robbed, and that knights can take from him
    bool isCompanion = false; // in nobody's way

    // Until when each skill and each kind of potion rests, in the world's time.
    std::map<int, int64_t> skillRests = {}, potionRests = {};
    // What buffs add to his blows until then, in per cent. The strongest one counts.
    struct Blessing {
        int power;
        int64_t until;
    };
    std::vector<Blessing> blessings = {};
    void strengthen(int power, int milliseconds);
    int strengthened() const;

    // What he sells on the market. His goods stay in his bag until somebody buys them.
    struct Offer {
        Thing thing;
        int price;
        bool operator==(const Offer&) const = default;
    };
    struct Stall {
        std::string name;
        std::vector<Offer> offers;
    };
    std::optional<Stall> stall = {};

    // Kills since he came, and his answers to the riddle before him.
    int kills = 0;
    std::vector<int> answers = {};

    bool isDead() const { return character.hp <= 0; }
    bool isOnRoad() const { return flag >= MERCHANT; }
};

// Takes somebody for walks around his home.
class Stroll {
public:
    Stroll(int x, int y, int reach, int speed) : homeX(x), homeY(y), toX(x), toY(y), reach(reach), speed(speed) {}
    // Moves on for one step of the world, to places where he may rest. False while he does.
    using MayRest = std::function<bool(int x, int y)>;
    bool advance(World& world, const Ground& ground, int& x, int& y, const MayRest& mayRest = {});

private:
    int homeX, homeY, toX, toY;
    int reach;    // map pixels that he goes away from home
    int speed;    // map pixels in a step of the world
    int rest = 0; // steps
};

struct Monster {
    static constexpr int secondsDead = 8;

    const MonsterKind& kind;
    int id = 0;
    int x = 0, y = 0;                  // its home: clients let it roam from there
    std::optional<Stroll> stroll = {}; // on which the server leads it
    int hp = 0;
    int side = Person::NO_FLAG;               // whose flag it stands for: it fights all others
    std::string owner = "";                   // whom it follows, with his goods
    bool isLeftBehind = false;                // by its owner
    std::optional<Character::Clan> clan = {}; // that it belongs to
    int64_t risesAt = 0;                      // when it is dead
    Person* prey = nullptr;                   // whom it fights
    int64_t strikesAt = 0;
    int64_t struckAt = 0;      // when it was struck last
    Person* riddled = nullptr; // who has to solve its riddle,
    int64_t vanishesAt = 0;    // and until when

    bool isDead() const { return hp <= 0; }
    bool isRiddle() const { return riddled; }
    // Whoever fells it has done so for good.
    bool staysDown() const { return kind.isBuilding() || !owner.empty(); }
};

// Something that lies on the ground for a while.
struct Drop {
    int id;
    Category category;
    int kind, amount; // of a pile
    std::optional<Equipment> piece;
    int x, y;
    int64_t until;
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
    Person* person(const std::string& name) const;
    Monster* monster(int id);
    // Somebody or something new, for all to see. A side may defend it.
    Monster& add(int kind, int x, int y, int side = Person::NO_FLAG);
    void clearBuildings();
    int countPlayers() const { return players; }
    // The players who are there now; each may be sent elsewhere.
    std::vector<Player*> guests() const;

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
    std::list<Monster> monsters;
    std::vector<Drop> drops;

private:
    struct Neighbour {
        explicit Neighbour(const Map::Neighbour& entry);
        const Map::Neighbour& entry;
        Character character;
        Person person;
        Stroll stroll;
    };
    void showAll(const Person& newcomer) const;
    void populate(const Map::Pack& pack);
    void moveNeighbours();
    void leadMonsters();
    void changeWeather();

    std::deque<Neighbour> neighbours;
    int players = 0;
};

} // namespace duskhold::practice
