#pragma once

#include "net/Message.h"
#include "practice/Misbehaviour.h"
#include "practice/Pictures.h"

#include <array>
#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace duskhold::practice {

class Player;

// A character as the server remembers it.
struct Character {
    int id = 0;
    std::string name;
    int clazz = 0; // 0 to 3
    int head = 0, hair = 0, eye = 0;
    int level = 1;
    // Part of each worn piece by slot; -1 for none.
    std::array<int, 12> wear = {-1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1};
    struct Clan {
        int icon = 0;
        std::string shortName;
        int rank = 0; // 121 to 127
    };
    std::optional<Clan> clan;
    // Settings that the client keeps here, by record id.
    std::map<int, Bytes> records;
};

// Puts on the clothes and the weapon of the character's class: those of a beginner (0), of a veteran (1) or of a
// hero (2).
void dress(Character& character, int grade);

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

    // The account, which is made on the first visit. Nothing when its password is another one.
    Account* enter(const std::string& user, const std::string& password);
    // A new account for somebody who only wants to play.
    Account& newcomer();
    bool isNameTaken(const std::string& name) const;
    int nextId() { return ++lastId; }

    const Pictures pictures;
    Misbehaviour misbehaviour;
    // Who is connected.
    std::vector<Player*> players;
    // The last requests, whoever sent them, oldest first.
    std::deque<Message> received;

private:
    std::map<std::string, Account> accounts;
    int lastId = 0;
};

} // namespace duskhold::practice
