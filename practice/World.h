#pragma once

#include "net/Message.h"
#include "practice/Battle.h"
#include "practice/CastleWar.h"
#include "practice/Character.h"
#include "practice/Clans.h"
#include "practice/Cup.h"
#include "practice/Misbehaviour.h"
#include "practice/Numbers.h"
#include "practice/Parties.h"
#include "practice/Place.h"

#include <deque>
#include <functional>
#include <list>
#include <memory>
#include <random>
#include <set>

namespace duskhold::practice {

struct Account {
    std::string user, password;
    // In the order in which they were made. They stay where they are while others are added.
    std::deque<Character> characters;
};

// All that there is on the server, for as long as it runs. Touched on its thread only.
class World {
public:
    // Begins with the account "practice", password "practice", whose character has played before.
    explicit World(const std::filesystem::path& pictures);
    // Another one like it, with the same password.
    void addVeteran(const std::string& user, const std::string& name);

    // The account, which is made on the first visit. Nothing when its password is another one.
    Account* enter(const std::string& user, const std::string& password);
    // A new account for somebody who only wants to play.
    Account& newcomer();
    bool isNameTaken(const std::string& name) const;
    // Who plays the character of that name now.
    Player* playerOf(const std::string& character) const;
    // Who stands on a map, or goes to one, under that name: a player or a dweller.
    Person* personOf(const std::string& name);
    // The same, and also the characters of those who are away.
    Character* characterOf(const std::string& name);
    int nextId() { return ++lastId; }

    // Time passes there in steps, whoever counts them: the server by the clock, a simulation as fast as it can.
    static constexpr int step = 200; // milliseconds
    void advance(int milliseconds);
    // Does something when so much time has passed.
    void later(int milliseconds, std::function<void(World&)> work);
    int64_t now() const { return time; }
    bool isClockStopped = false; // for the server's clock: only `advance` counts

    // The copy of a map, which comes into being when somebody goes there.
    Place& place(int map, int area);
    const Ground& ground(const Map& map);
    // A whole number from `least` to `most`.
    int random(int least, int most) { return std::uniform_int_distribution(least, most)(chance); }
    // Whether something goes well whose chance is so many in a hundred.
    bool succeeds(int percent) { return fortune.value_or(random(1, 100) <= percent); }

    const Pictures pictures;
    Misbehaviour misbehaviour;
    int killsToRiddle = 300; // 0: never any
    bool isClosed = false;   // nobody hears anything any more
    // The common conversations, as clients call them in Vietnamese and in English.
    struct {
        std::set<std::string> party{"Đội nhóm", "Group"}, clan{"Bang Hội", "Guild"};
    } channels;
    std::list<Party> parties;
    std::list<Clan> clans = oldClans();
    Cup cup;
    Battle battle;
    CastleWar castle{clans.back().id};
    // How everything goes that is left to chance; nothing: as chance has it.
    std::optional<bool> fortune;
    // Who is connected.
    std::vector<Player*> players;
    // Of all that stands on the maps.
    Numbers numbers;
    // The last requests, whoever sent them, oldest first.
    std::deque<Message> received;

private:
    std::map<std::string, Account> accounts;
    int lastId = 0;
    int64_t time = 0;                                          // milliseconds since the beginning
    int begun = 0;                                             // of the next step
    std::multimap<int64_t, std::function<void(World&)>> plans; // by the time when they are due
    std::mt19937 chance;
    std::map<int, Ground> grounds;
    std::map<std::pair<int, int>, std::unique_ptr<Place>> places;
};

} // namespace duskhold::practice
