/*
 * Keeps the clans of the world and tells the players concerned about each change. Changes of
 * membership, rank or emblem end in setTag, which rewrites the character's copy of the tag and
 * sends it round; changes of the chest end in tellChestToAll. The member list has to be changed
 * before setTag is called, because what setTag sends on is worked out from that list. Delayed
 * callbacks carry a clan's id instead of a reference, as the clan may be dissolved before they
 * run.
 */
#include "practice/Clans.h"

#include "practice/Conversation.h"
#include "practice/Offers.h"
#include "practice/Player.h"
#include "practice/Quests.h"
#include "social/MainClan.h"

#include <algorithm>
#include <numeric>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

constexpr int highestLevel = 20;

// To everybody who plays: a character has another tag, or none.
void tellTag(World& world, const Character& member) {
    constexpr int elsewhere = 32000, none = -1;
    const Person* person = world.personOf(member.name);
    for (Player* player : world.players) {
        if (!player->person) continue;
        // The id is of use just to players in the same place. For the others a fixed number stands
        // in, and the name says who is meant.
        const bool isInSight = person && person->place && person->place == player->person->place;
        player->send(Code::CLAN, [&](myWriter& out) {
            out.writeByte(MainClan::UPDATE_INFO_CLAN_OBJ);
            out.writeShort(isInSight ? person->id : elsewhere);
            out.writeUTF(member.name);
            out.writeInt(member.clan ? member.clan->id : none);
            // Without a clan the message ends after the -1.
            if (!member.clan) return;
            out.writeUTF(""); // no client reads it
            out.writeUTF(member.clan->shortName);
            out.writeShort(member.clan->icon);
            out.writeByte(member.clan->rank);
        });
    }
}

void setTag(World& world, const std::string& name, std::optional<Character::Clan> tag) {
    Character* character = world.characterOf(name);
    if (!character) return;
    // Compared before the old tag is overwritten. A new rank or emblem keeps the id and so doesn't
    // count as another clan, which lets a fighter stay on the castle's map when he is promoted.
    const bool isOther = (character->clan ? character->clan->id : 0) != (tag ? tag->id : 0);
    character->clan = std::move(tag);
    tellTag(world, *character);
    Player* player = world.playerOf(name);
    if (!player || !player->person) return;
    tellQuests(*player);
    tellExperienceFactor(*player);
    const Place* place = player->person->place;
    if (isOther && place && place->map.id == CastleWar::map) player->goHome(); // he fought there for the old one
}

// Members are looked up by name, and those whom nobody plays at the moment are skipped.
template <class Tell> void forEachPlayer(World& world, const Clan& clan, Tell tell) {
    for (const Clan::Member& member : clan.members)
        if (Player* player = world.playerOf(member.name)) tell(*player);
}

void tellAll(World& world, const Clan& clan, const std::string& news) {
    forEachPlayer(world, clan, [&](Player& player) { notify(player, Notice::ForPlayer, news); });
}

void tellChestToAll(World& world, const Clan& clan) {
    forEachPlayer(world, clan, [&](Player& player) { tellChest(player, clan); });
}

} // namespace

// The pointer leads into the vector of members and is void once somebody is added or removed.
Clan::Member* Clan::find(const std::string& name) {
    auto found = std::ranges::find(members, name, &Member::name);
    return found == members.end() ? nullptr : &*found;
}

// At level 2 with 7500 given, the level began at 5000 and the next needs 15000, so this is 2500 *
// 1000 / 10000 = 250. At the highest level given can pass the next threshold, and the clamp then
// holds the result at 999.
int Clan::progress() const {
    const int64_t begin = neededFor(level), end = neededFor(level + 1);
    return static_cast<int>(std::clamp<int64_t>((given - begin) * 1000 / (end - begin), 0, 999));
}

Clan* clanOf(World& world, int id) {
    auto found = std::ranges::find(world.clans, id, &Clan::id);
    return found == world.clans.end() ? nullptr : &*found;
}

Clan* clanOf(World& world, const std::string& member) {
    auto found = std::ranges::find_if(world.clans, [&](Clan& clan) { return clan.find(member); });
    return found == world.clans.end() ? nullptr : &*found;
}

// Level decides first, then what was given; the stable sort leaves equals in the order of
// world.clans. The pointers lead into that list and last as long as their clans do.
std::vector<const Clan*> rankedClans(const World& world) {
    std::vector<const Clan*> ranked;
    for (const Clan& clan : world.clans) ranked.push_back(&clan);
    std::ranges::stable_sort(ranked, [](const Clan* one, const Clan* other) {
        return std::pair(one->level, one->given) > std::pair(other->level, other->given);
    });
    return ranked;
}

Clan& foundClan(Player& founder, const std::string& name, const std::string& shortName) {
    constexpr int firstOfPlayers = 100; // the old clans come before
    World& world = founder.world;
    Clan& clan = world.clans.emplace_back(Clan{firstOfPlayers + world.nextId(), 0, shortName, name, ""});
    // The founder enters an empty list and so stands first, which is what leader() goes by. A new
    // clan has room for 15, so this can't fail.
    setRank(world, clan, founder.character->name, Clan::LEADER);
    return clan;
}

// The limit applies to newcomers alone: somebody already inside can change rank in a full clan.
// Whether he belongs to another clan isn't checked here, so callers do that first. On false
// nothing has changed, and his requests remain.
bool setRank(World& world, Clan& clan, const std::string& name, int rank) {
    Clan::Member* member = clan.find(name);
    if (!member && static_cast<int>(clan.members.size()) >= clan.mostMembers()) return false;
    if (!member) member = &clan.members.emplace_back(Clan::Member{name, rank});
    member->rank = rank;
    // Once he is in, his requests and invitations elsewhere are void too, so no other officer is
    // asked about him later.
    for (Clan& other : world.clans) {
        other.requests.erase(name);
        other.invited.erase(name);
    }
    setTag(world, name, Character::Clan{clan.icon, clan.shortName, rank, clan.id});
    return true;
}

void dismiss(World& world, Clan& clan, const std::string& name) {
    // The others keep their order, so if the first member goes, leader() names the one after him.
    std::erase_if(clan.members, [&](const Clan::Member& member) { return member.name == name; });
    setTag(world, name, {});
}

void dissolve(World& world, Clan& clan) {
    // The news goes out first, while the clan still has its members. They are then moved out,
    // because remove_if destroys the clan and leaves the reference dangling. The tags come last,
    // when clanOf no longer finds the clan and the experience told to each member is right.
    tellAll(world, clan, "Bang " + clan.name + " đã giải tán.");
    const std::vector<Clan::Member> members = std::move(clan.members);
    world.clans.remove_if([&](const Clan& one) { return &one == &clan; });
    for (const Clan::Member& member : members) setTag(world, member.name, {});
}

void setIcon(World& world, Clan& clan, int icon) {
    clan.icon = icon;
    // Each character holds his own copy of the emblem, so all of them are written anew.
    for (const Clan::Member& member : clan.members)
        setTag(world, member.name, Character::Clan{icon, clan.shortName, member.rank, clan.id});
}

// Gold and gems both count towards the level: 300 gold and 5 gems add 300 + 5 * 100 = 800 to
// given. changeGold leaves given alone, so spending doesn't cost a level.
void give(World& world, Clan& clan, Clan::Member& member, int64_t gold, int gems) {
    constexpr int gemIsWorth = 100; // gold
    clan.gold += gold;
    clan.gems += gems;
    member.gold += gold;
    member.gems += gems;
    clan.given += gold + int64_t(gems) * gemIsWorth;
    tellChestToAll(world, clan);
    // One gift can lift a clan by several levels: from 0 to 16000 it passes 5000 and 15000 and
    // lands on level 3. The old level is kept so that the news comes once, with the final level.
    const int before = clan.level;
    while (clan.level < highestLevel && clan.given >= Clan::neededFor(clan.level + 1)) clan.level++;
    if (clan.level > before) tellAll(world, clan, "Bang đã lên cấp " + std::to_string(clan.level) + "!");
}

void changeGold(World& world, Clan& clan, int64_t by) {
    clan.gold += by;
    tellChestToAll(world, clan);
}

void tellChest(Player& member, const Clan& clan) {
    constexpr int own = 0, chest = 1;
    member.send(Code::CLAN, [&](myWriter& out) {
        for (int value : {int(MainClan::CLAN_DETAIL), own, chest}) out.writeByte(value);
        out.writeLong(clan.gold);
        out.writeInt(clan.gems);
    });
}

// --- who wants to join ---

void tellRequests(Player& officer) {
    constexpr int newMember = 69;
    Clan* clan = clanOf(officer.world, officer.character->name);
    if (!clan || clan->requests.empty() || clan->find(officer.character->name)->rank < Clan::DEPUTY) return;
    // The request leaves the set as it is asked about, in the order of names, so a second officer
    // doesn't get the same one. The name is copied because the extracted node ends with this line.
    const std::string name = clan->requests.extract(clan->requests.begin()).value();
    offer(officer, newMember, name + " muốn gia nhập Bang. Đồng ý?", [name, id = clan->id](Player& accepting) {
        // Everything is checked again at the answer: the clan may be gone, the officer demoted, or
        // the applicant taken in elsewhere. If the clan is full, the applicant has to ask anew, as
        // his request is already used up.
        Clan* joined = clanOf(accepting.world, id);
        const Clan::Member* own = joined ? joined->find(accepting.character->name) : nullptr;
        if (!own || own->rank < Clan::DEPUTY) return;
        if (!clanOf(accepting.world, name) && !setRank(accepting.world, *joined, name, Clan::NEWCOMER))
            notify(accepting, Notice::ForPlayer, "Bang đã đủ thành viên.");
        tellRequests(accepting);
    });
}

void considerMember(Player& asker, Clan& clan) {
    constexpr int moment = 1500; // milliseconds
    World& world = asker.world;
    const std::string name = asker.character->name;
    // Asking twice leaves one request, since this is a set.
    clan.requests.insert(name);
    for (const Clan::Member& member : clan.members) {
        Player* officer = member.rank >= Clan::DEPUTY ? world.playerOf(member.name) : nullptr;
        // The first officer who is present gets asked, and he hears about the first name in the
        // set, which needn't be this asker.
        if (officer && officer->person) return tellRequests(*officer);
    }
    // The leader's name belongs to a player, so the request waits for an officer.
    if (world.isNameTaken(clan.leader())) return;
    world.later(moment, [name, id = clan.id](World& later) {
        Clan* joined = clanOf(later, id);
        if (joined && joined->requests.contains(name) && !clanOf(later, name))
            setRank(later, *joined, name, Clan::NEWCOMER);
    });
}

// --- members without a player ---

void wearTag(World& world, Character& dweller) {
    // Without a clan the tag stays as it was.
    Clan* clan = clanOf(world, dweller.name);
    if (clan)
        dweller.clan = Character::Clan{clan->icon, clan->shortName, clan->find(dweller.name)->rank, clan->id};
}

// A stranger's looks are worked out from his name alone, so he looks the same each time. "An"
// gives 65, then 31 * 65 % 9973 + 110 = 2125: class 1, hair 1, level 5 + 25 = 30, and thus the
// third set of clothes. The cast to uint8_t keeps the seed from going negative with letters
// outside ASCII, where char may be signed.
Character memberOf(World& world, const std::string& name) {
    if (const Character* known = world.characterOf(name)) return *known;
    constexpr int classes = 4, looks = 6, lowest = 5, levels = 30;
    const int seed = std::accumulate(name.begin(), name.end(), 0,
                                     [](int sum, char sign) { return 31 * sum % 9973 + uint8_t(sign); });
    Character stranger;
    stranger.name = name;
    stranger.clazz = stranger.head = seed % classes;
    stranger.eye = 8 + stranger.clazz;
    stranger.hair = seed % looks;
    stranger.level = lowest + seed % levels;
    dress(stranger, stranger.level >= 30 ? 2 : stranger.level >= 10 ? 1 : 0);
    stranger.rest();
    wearTag(world, stranger);
    return stranger;
}

bool areComrades(const Character& one, const Character& other) {
    return one.clan && other.clan && one.clan->id == other.clan->id;
}

int experienceFactor(World& world, const std::string& character) {
    const Clan* clan = clanOf(world, character);
    return clan && clan->doubleUntil > world.now() ? 2 : 1;
}

void tellExperienceFactor(Player& player) {
    constexpr int minute = 60'000;
    const Clan* clan = clanOf(player.world, player.character->name);
    // Rounded up to whole minutes when written: 61 seconds count as 2, and 0 stays 0.
    const int64_t rest = clan ? std::max<int64_t>(clan->doubleUntil - player.world.now(), 0) : 0;
    auto write = [&](myWriter& out) {
        out.writeByte(rest > 0);
        out.writeShort(static_cast<int>((rest + minute - 1) / minute));
    };
    player.send(Code::X2_XP, write);
    if (!clan) return;
    player.send(Code::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::X2_XP_CLAN);
        write(out);
    });
}

void doubleExperience(World& world, Clan& clan, int milliseconds) {
    // A new period replaces what is left of the old one instead of adding to it. When the time is
    // up all are told again, and if it was prolonged meanwhile they hear the new remainder.
    clan.doubleUntil = world.now() + milliseconds;
    forEachPlayer(world, clan, tellExperienceFactor);
    world.later(milliseconds, [id = clan.id](World& later) {
        if (Clan* same = clanOf(later, id)) forEachPlayer(later, *same, tellExperienceFactor);
    });
}

} // namespace duskhold::practice
