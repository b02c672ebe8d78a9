/*
 * Builds the rankings and the list of clans, and shows lists page by page. A list is put together
 * whole, with its rows already in wire form, and openList stores it inside the player's turnPage
 * function. Each later request for a page goes to that function until another list replaces it.
 * What a player leafs through is therefore a snapshot: changes in the world show when he opens the
 * list again.
 */
#include "practice/Lists.h"

#include "practice/Clans.h"
#include "practice/Conversation.h"
#include "practice/Services.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Clients turn pages in rankings only. What has no pages ends where a byte can't count on.
int rowsOnPage(Listing::Kind kind) {
    constexpr int some = 10, all = 255;
    return kind == Listing::CLANS || kind == Listing::OWN_MEMBERS || kind == Listing::MEMBERS ? all : some;
}

// A page outside the list, negative or too high, is answered with no rows, as begin and end then
// both equal the number of rows.
void sendPage(Player& player, const Listing& list, int page) {
    constexpr int onlyPage = 99, leastGap = 2; // clients take the own row for the next one without it
    const int all = static_cast<int>(list.rows.size()), most = rowsOnPage(list.kind);
    // 10 rows at 10 a page give 0, 11 give 1; an empty list gives 0 as well.
    const int last = std::max((all - 1) / most, 0);
    const int begin = page < 0 ? all : std::min(page * most, all), end = std::min(begin + most, all);
    std::vector<const Bytes*> rows;
    for (int i = begin; i < end; i++) rows.push_back(&list.rows[i]);
    // On the first page of a long ranking end is 10: an own row at index 12 is added below the
    // others, one at 11 is not. Without an own row the index is -1, which fails the test.
    if (begin < end && list.own >= end + leastGap) rows.push_back(&list.rows[list.own]);
    player.send(Code::LIST_SERVER, [&](myWriter& out) {
        out.writeByte(list.kind);
        out.writeUTF(list.title);
        // The minus sign marks the last page: of 25 rows the pages go out as 0, 1 and -2.
        out.writeByte(last == 0 ? onlyPage : page == last ? -page : page);
        out.writeInt(list.own);
        out.writeByte(static_cast<int>(rows.size()));
        for (const Bytes* row : rows) out.write(*row);
    });
}

void turnPage(Player& player, myReader& in) {
    // Empty until a list has been opened; a request before that is ignored.
    if (player.turnPage) player.turnPage(in.readByte());
}

// --- rankings ---

// Everybody of whom there is something to tell, the greatest first.
std::vector<Character> everybody(World& world) {
    // The set drops duplicates, as a clan member may also be online, and sorts by name. The stable
    // sort below keeps that order among equals in level, so pages don't shuffle between two
    // openings.
    std::set<std::string> names;
    for (const Clan& clan : world.clans)
        for (const Clan::Member& member : clan.members) names.insert(member.name);
    for (const Player* player : world.players)
        if (player->character) names.insert(player->character->name);
    std::vector<Character> all;
    for (const std::string& name : names) all.push_back(memberOf(world, name));
    std::ranges::stable_sort(all, std::greater(), &Character::level);
    return all;
}

template <class Text> void rankPeople(Player& player, Listing::Kind kind, const char* title, Text textOf) {
    Listing list{kind, title, {}};
    for (const Character& one : everybody(player.world)) {
        // Taken before the row is added, so the size is the index that the row is about to get.
        if (one.name == player.character->name) list.own = static_cast<int>(list.rows.size());
        list.rows.push_back(writeRow(player.world, one.name, textOf(one)));
    }
    openList(player, std::move(list));
}

std::string levelOf(const Character& one) { return "Cấp " + std::to_string(one.level); }

void rankLevels(Player& player) { rankPeople(player, Listing::RANKING, "Cao thủ", levelOf); }
void rankRivals(Player& player) {
    rankPeople(player, Listing::RIVALS, "Đối thủ",
               [](const Character& one) { return "Sức tấn công " + std::to_string(one.attack()); });
}
void praiseHeroes(Player& player) {
    rankPeople(player, Listing::HEROES, "Hào kiệt", [](const Character& one) {
        return levelOf(one) + ", máu " + std::to_string(one.maxHp()) + ", tấn công " +
               std::to_string(one.attack()) + ", phòng thủ " + std::to_string(one.guard()) +
               ", danh tiếng vang khắp các làng";
    });
}

// The menu shows the titles in this order and the chosen entry comes back as an index, so a new
// ranking needs nothing but a line here.
constexpr struct {
    const char* title;
    void (*open)(Player&);
} RANKINGS[] = {
    {"Cao thủ", rankLevels}, {"Bang hội", listClans}, {"Đối thủ", rankRivals}, {"Hào kiệt", praiseHeroes}};

void greet(Player& player, int npc) {
    Lines titles;
    for (const auto& ranking : RANKINGS) titles.push_back(ranking.title);
    openMenu(player, npc, 0, "Bảng xếp hạng", titles);
}
void choose(Player& player, int, int entry) {
    if (entry >= 0 && entry < static_cast<int>(std::size(RANKINGS))) RANKINGS[entry].open(player);
}

} // namespace

void openList(Player& player, Listing list) {
    // The function owns the list, and refers to the player in whom it is itself stored.
    player.turnPage = [&player, list = std::move(list)](int page) { sendPage(player, list, page); };
    player.turnPage(0);
}

Bytes writeRow(World& world, const std::string& name, const std::string& text) {
    myWriter out;
    writeAcquaintance(out, memberOf(world, name), world.personOf(name), &text);
    return out.takeData();
}

void listClans(Player& player) {
    Listing list{Listing::CLANS, "Bang hội", {}};
    for (const Clan* clan : rankedClans(player.world)) {
        if (player.character->clan && player.character->clan->id == clan->id)
            list.own = static_cast<int>(list.rows.size());
        myWriter out;
        out.writeUTF(clan->name);
        out.writeInt(clan->id);
        out.writeShort(clan->icon);
        out.writeUTF(clan->shortName);
        out.writeUTF(clan->motto);
        list.rows.push_back(out.takeData());
    }
    openList(player, std::move(list));
}

const Services rankingServices = {{RANKING_BOARD, {greet, choose}}};
const Commands listCommands = {{Code::LIST_SERVER, {Allowed::Present, turnPage}}};

} // namespace duskhold::practice
