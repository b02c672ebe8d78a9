#pragma once

#include <cstdint>
#include <list>
#include <map>
#include <set>
#include <string>
#include <vector>

// Who belongs together. A clan and the tags of its members change only through these functions, so that everybody
// who sees a member knows at once.
namespace duskhold::practice {

class Player;
class World;
struct Character;

struct Clan {
    // Ranks, from the leader down.
    static constexpr int LEADER = 127, DEPUTY = 126, KNIGHT = 125, NEWCOMER = 122;
    static constexpr int firstMembers = 10, membersPerLevel = 5;

    int id, icon;
    std::string shortName, name, motto, rules = "", notice = "";
    int level = 1;
    // What its members have given, which lets it rise.
    int64_t gold = 0, given = 0;
    int gems = 0;
    int64_t doubleUntil = 0; // experience, in the time of the world
    int castlesWon = 0;

    struct Member {
        std::string name;
        int rank;
        int64_t gold = 0; // that he has given
        int gems = 0;
    };
    std::vector<Member> members = {};
    std::map<int, int> store = {}; // potions
    // Who wants to join, and who may.
    std::set<std::string> requests = {}, invited = {};

    int mostMembers() const { return firstMembers + membersPerLevel * level; }
    // What has to be given until a clan reaches a level.
    static constexpr int64_t neededFor(int level) { return int64_t(2500) * level * (level - 1); }
    Member* find(const std::string& name);
    const std::string& leader() const { return members.front().name; }
    // Thousandths of the way to the next level.
    int progress() const;
};

// Those that were there before any player.
std::list<Clan> oldClans();

Clan* clanOf(World& world, int id);
Clan* clanOf(World& world, const std::string& member);
// The greatest first.
std::vector<const Clan*> rankedClans(const World& world);

Clan& foundClan(Player& founder, const std::string& name, const std::string& shortName);
// Takes somebody in, or gives him another rank. False when the clan is full.
bool setRank(World& world, Clan& clan, const std::string& member, int rank);
void dismiss(World& world, Clan& clan, const std::string& member);
// The leader ends his clan.
void dissolve(World& world, Clan& clan);
void setIcon(World& world, Clan& clan, int icon);
// Puts gold and gems into its chest.
void give(World& world, Clan& clan, Clan::Member& member, int64_t gold, int gems);

// What lies in its chest, by so much.
void changeGold(World& world, Clan& clan, int64_t by);
void tellChest(Player& member, const Clan& clan);
// Opens its page.
void showClan(Player& player, const Clan& clan);

// Somebody wants to join. A leader who is no player takes him in after a moment.
void considerMember(Player& asker, Clan& clan);
// Asks an officer about those who want to join, each of them once.
void tellRequests(Player& officer);

// The tag of somebody who isn't played, and the whole of somebody of whom only the name is known.
void wearTag(World& world, Character& dweller);
Character memberOf(World& world, const std::string& name);

// What the keeper of clans sells: an emblem, and things for a clan's store.
void chooseEmblem(Player& leader, int icon, int);
void buyForClan(Player& player, int potion, int amount);

bool areComrades(const Character& one, const Character& other);

// How often experience counts for somebody.
int experienceFactor(World& world, const std::string& character);
// Marks him for as long as it counts double.
void tellExperienceFactor(Player& player);
void doubleExperience(World& world, Clan& clan, int milliseconds);

} // namespace duskhold::practice
