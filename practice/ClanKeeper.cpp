/*
 * Builds the clan keeper's menu from what the player may do at this moment and carries out the
 * entry he picks. greet and choose both derive the list from offersFor, so an entry number is a
 * position in that filtered list, not in OFFERS. Some entries open a form or a question whose
 * answer comes back to a callback here, while chooseEmblem and buyForClan handle picks from the
 * pages. Between the steps the clan may change or end, so those that alter it look it up again.
 */
#include "practice/Clans.h"

#include "platform/Text.h"
#include "practice/Conversation.h"
#include "practice/Lists.h"
#include "practice/Offers.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Services.h"
#include "practice/Wire.h"
#include "social/MainClan.h"

#include <algorithm>

// Founds clans, and sells what they need.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

constexpr int foundingPrice = 1000;

// Refusals about emblems and purchases go out under this same code, not just those about names.
void refuse(Player& player, const std::string& reason) {
    player.send(Code::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::ERROR_CREATE_NAME);
        out.writeUTF(reason);
    });
}

// Leadership goes by the first place in the member list, not by the rank. The result is null both
// for members who don't lead and for people without a clan.
Clan* ledBy(Player& player) {
    Clan* clan = clanOf(player.world, player.character->name);
    return clan && clan->leader() == player.character->name ? clan : nullptr;
}

// --- emblems: plain ones are free, others move ---

constexpr struct Emblems {
    ShopKind shop;
    const char* title;
    int first, count, price; // gems
} EMBLEMS[] = {{ShopKind::SHOP_ICONCLAN_FREE, "Biểu tượng", 0, 12, 0},
               {ShopKind::SHOP_ICONCLAN_VIP, "Biểu tượng động", 500, 6, 100}};

// Shows one page and leaves the next one in nextIcons, wrapping round at the end. With 12 emblems
// the first page holds 0 to 7 and the next starts at 8; that one holds min(8, 12 - 8) = 4, and (8
// + 4) % 12 leads back to 0. The lambda may keep a reference to emblems because the callers pass
// entries of the static EMBLEMS.
void showEmblems(Player& player, const Emblems& emblems, int first) {
    constexpr int shownAtOnce = 8;
    const int count = std::min(shownAtOnce, emblems.count - first);
    player.nextIcons = [&player, &emblems, next = (first + count) % emblems.count] {
        showEmblems(player, emblems, next);
    };
    player.send(Code::NPC_INFO, [&](myWriter& out) {
        writePage(out, emblems.title, emblems.shop, count);
        for (int i = 0; i < count; i++) out.writeShort(emblems.first + first + i);
    });
}
void showPlainEmblems(Player& player) { showEmblems(player, EMBLEMS[0], 0); }
void showMovingEmblems(Player& player) { showEmblems(player, EMBLEMS[1], 0); }

// --- founding ---

void found(Player& player, const Lines& answers) {
    constexpr int longestName = 20, shortestTag = 2, longestTag = 5; // characters
    // The form may be answered after he has joined a clan elsewhere, so membership is checked here
    // again.
    if (answers.size() < 2 || clanOf(player.world, player.character->name)) return;
    const std::string name = Text::trimmed(answers[0]), tag = Text::toUpper(Text::trimmed(answers[1]));
    if (name.empty() || Text::length(name) > longestName) return refuse(player, "Tên Bang dài từ 1 đến 20 ký tự.");
    if (Text::length(tag) < shortestTag || Text::length(tag) > longestTag)
        return refuse(player, "Tên viết tắt dài từ 2 đến 5 ký tự.");
    // The tag is already in upper case here, so "abc" collides with an existing "ABC". Names have
    // to match exactly.
    const bool isTaken = std::ranges::any_of(
        player.world.clans, [&](const Clan& clan) { return clan.name == name || clan.shortName == tag; });
    if (isTaken) return refuse(player, "Tên này đã có Bang khác dùng.");
    // Paying is the last condition, so a refused name or tag costs nothing.
    if (!pay(player, foundingPrice)) return;
    foundClan(player, name, tag);
    showPlainEmblems(player);
}

void askForName(Player& player) {
    askInForm(player, "Lập Bang: " + std::to_string(foundingPrice) + " vàng", {"Tên Bang", "Tên viết tắt"}, found);
}

void askToDissolve(Player& player) {
    constexpr int end = 70;
    const Clan* led = ledBy(player);
    if (!led) return;
    std::string question = "Giải tán Bang hội?";
    // The warning appears when there is something to lose. The last number counts kinds of goods,
    // not pieces.
    if (led->gold > 0 || led->gems > 0 || !led->store.empty())
        question += " Kho Bang mất theo: " + std::to_string(led->gold) + " vàng, " + std::to_string(led->gems) +
                    " ngọc, " + std::to_string(led->store.size()) + " loại hàng.";
    // The callback gets no pointer to the clan: by the time of the answer he may no longer lead
    // it, and then nothing happens.
    offer(player, end, question, [](Player& leader) {
        if (Clan* clan = ledBy(leader)) dissolve(leader.world, *clan);
    });
}

// --- the store of the clan ---

void showPotions(Player& player) {
    player.send(Code::NPC_INFO, [&](myWriter& out) {
        writePage(out, "Hàng cho Bang", ShopKind::SHOP_POTION_CLAN, 1);
        out.writeShort(CLAN_BANNER);
    });
}

// --- what he offers ---

enum class For { Everybody, Loners, Members, Leaders };
constexpr struct {
    const char* title;
    For whom;
    void (*open)(Player&);
} OFFERS[] = {{"Lập Bang hội", For::Loners, askForName},      {"Danh sách Bang hội", For::Everybody, listClans},
              {"Hàng cho Bang", For::Members, showPotions},   {"Vào thành", For::Members, enterCastle},
              {"Biểu tượng", For::Leaders, showPlainEmblems}, {"Biểu tượng động", For::Leaders, showMovingEmblems},
              {"Giải tán Bang", For::Leaders, askToDissolve}};

// Gives positions in OFFERS, in their order there. A leader is a member too, so he gets the
// entries of both groups.
std::vector<int> offersFor(Player& player) {
    const bool isMember = clanOf(player.world, player.character->name), isLeader = ledBy(player);
    std::vector<int> offers;
    for (int i = 0; i < static_cast<int>(std::size(OFFERS)); i++) {
        const For whom = OFFERS[i].whom;
        if (whom == For::Everybody || (whom == For::Loners && !isMember) || (whom == For::Members && isMember) ||
            (whom == For::Leaders && isLeader))
            offers.push_back(i);
    }
    return offers;
}

void greet(Player& player, int npc) {
    Lines titles;
    for (int offer : offersFor(player)) titles.push_back(OFFERS[offer].title);
    openMenu(player, npc, 0, "Bang hội", titles);
}

void choose(Player& player, int, int entry) {
    const std::vector<int> offers = offersFor(player);
    if (entry >= 0 && entry < static_cast<int>(offers.size())) OFFERS[offers[entry]].open(player);
}

} // namespace

void chooseEmblem(Player& player, int icon, int) {
    Clan* clan = ledBy(player);
    if (!clan || !isNear(player, CLAN_KEEPER)) return refuse(player, "Chỉ thủ lĩnh mới được chọn biểu tượng.");
    if (clan->icon == icon) return refuse(player, "Bang đang dùng biểu tượng này rồi.");
    // The ranges don't overlap, 0 to 11 and 500 to 505, so at most one matches. pay stands last in
    // the condition so that it is reached just for the matching range; an icon outside both
    // changes nothing.
    for (const Emblems& emblems : EMBLEMS)
        if (icon >= emblems.first && icon < emblems.first + emblems.count && pay(player, 0, emblems.price)) {
            setIcon(player.world, *clan, icon);
            notify(player, Notice::ForPlayer, "Bang đã có biểu tượng mới.");
        }
}

void buyForClan(Player& player, int id, int amount) {
    constexpr int mostStored = 30000;
    Clan* clan = clanOf(player.world, player.character->name);
    if (id != CLAN_BANNER || !clan || !isNear(player, CLAN_KEEPER)) return;
    // find can't return null here, since clanOf found this clan by the same name. Higher ranks
    // have higher numbers, so deputies and the leader pass as well.
    if (clan->find(player.character->name)->rank < Clan::KNIGHT) return refuse(player, "Bạn không có quyền này.");
    const int64_t price = int64_t(potionKind(id)->price) * amount;
    // Looking the potion up creates an entry of 0 when there was none. A refusal takes that entry
    // out again, since askToDissolve reads an empty store as nothing to lose.
    int& stored = clan->store[id];
    if (price > clan->gold || stored + amount > mostStored) {
        if (stored == 0) clan->store.erase(id);
        return refuse(player, "Quỹ Bang không đủ.");
    }
    stored += amount;
    changeGold(player.world, *clan, -price);
    notify(player, Notice::ForPlayer, "Đã cất vào kho Bang.");
}

const Services clanServices = {{CLAN_KEEPER, {greet, choose}}};

} // namespace duskhold::practice
