#pragma once

#include "net/Cmd_Message.h"
#include "net/Message.h"
#include "platform/myWriter.h"
#include "practice/Companion.h"
#include "practice/Workshop.h"
#include "practice/World.h"

#include <functional>
#include <map>

namespace duskhold::practice {

class Line;
struct Command;
struct Barter;

// Somebody who is connected, and what he plays. Each subject has a source file with the commands that it answers.
class Player {
public:
    Player(World& world, Line& line);
    ~Player();
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    // Sends a message: send(LOGIN, [&](myWriter& out) { ... }).
    template <class Write> void send(int command, Write write) {
        myWriter out;
        write(out);
        send(Message{static_cast<int8_t>(command), out.takeData()});
    }
    void send(Message message);
    // Ends the connection once everything has been sent.
    void hangUp();
    // The line breaks, and what was under way is lost.
    void loseLine();

    // Answers a request. An error in it ends that request only.
    void receive(const Message& request);

    World& world;
    // The server's end of his connection.
    Line& line;
    Misbehaviour misbehaviour;

    // He begins to play a character of his account, where it was last.
    void play(Character& character);
    // He leaves the world, and the character stays as it is.
    void stopPlaying();
    // Sends him on his way to a map; he is there when his client says so.
    void travel(int map, int column, int row, int area = 0, bool isTeleport = false);
    void arrive();
    void goHome();
    // From the dead, in full health.
    void wakeUp();

    Account* account = nullptr;        // set by the login
    Character* character = nullptr;    // set by the choice
    std::optional<Person> person;      // as which he stands on a map, together with it
    std::string challenged;            // by him, to a duel
    std::set<std::string> invitations; // into parties, by who sent them
    int64_t landsAt = 0;               // when his ship does; 0 without one
    std::string askedToTrade;          // by him
    std::shared_ptr<Barter> trade;     // that he is in
    // The stall that he looked at last, as he was shown it.
    struct {
        int owner = 0;
        std::vector<Person::Offer> offers = {};
    } visited;
    int wager = -1; // the reward that he plays for with the cups; -1 for none
    Workbench workbench;
    std::unique_ptr<Companion> companion; // whom he leads somewhere
    // What he was asked last, and what happens when he says yes.
    struct {
        int kind = 0;
        std::function<void(Player&)> accept = {};
    } offer;
    // What happens with the form that he fills in, and how he turns to another page of the list that he looks at,
    // and to more emblems for his clan.
    std::function<void(Player&, const std::vector<std::string>&)> acceptForm;
    std::function<void(int page)> turnPage;
    std::function<void()> nextIcons;
    int zoom = 1;     // of the pictures that he gets
    int messages = 0; // that were sent to him

private:
    struct Journey {
        Place* to;
        int x, y;
    };
    std::optional<Journey> journey;
    int64_t saidUntil = 0; // when he has heard all that was said to him

    bool mayUse(const Command& command) const;
    void answer(const Command& command, const Message& request);
};

// Who may send a command: anybody, those who have logged in, those who play a character, or those who stand on a
// map.
enum class Allowed { Anybody, Account, Character, Present };

struct Command {
    Allowed who;
    void (*answer)(Player& player, myReader& in);
};
// One table for each subject, by command code.
using Commands = std::map<int, Command>;
extern const Commands loginCommands, pictureCommands, characterCommands, travelCommands, chatCommands,
    friendCommands, partyCommands, fightCommands, duelCommands, riddleCommands, serviceCommands, voyageCommands,
    offerCommands, shopCommands, keeperCommands, questCommands, clanCommands, listCommands, tradeCommands,
    stallCommands, lotteryCommands, workshopCommands, craftCommands, battleCommands;

} // namespace duskhold::practice
