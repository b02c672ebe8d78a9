/*
 * Answers what clients ask about clans: pages and lists to look at, joining and leaving, ranks,
 * gifts, texts and the common store. answerClan() reads the kind of request and looks it up in two
 * tables, one for everybody and one for members, whose handlers also get a Membership. Handlers
 * check rank themselves, then change the clan or leave that to helpers such as setRank() and
 * dismiss(), and send the result. showClan() writes the whole page and also serves to refresh it
 * after a gift. Using a banner from the store comes as a message of its own, outside these tables.
 */
#include "practice/Clans.h"
#include "practice/Conversation.h"
#include "practice/Dwellers.h"
#include "practice/Lists.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "social/MainClan.h"

#include <algorithm>

// What members ask of their clan, and others of a clan that they look at.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

void refuse(Player& player, const std::string& reason) { notify(player, Notice::ForPlayer, reason); }

// His clan and his place in it.
struct Membership {
    // Both refer to the clan's own data, so changes through them stay. They are made anew for each
    // request and shouldn't outlive it.
    Clan& clan;
    Clan::Member& own;
};
using Request = void (*)(Player&, Membership, myReader&);

// --- clans to look at ---

enum View { OWN = 0, OTHER = 1 };
// Tells the client what follows: the whole page from showClan(), or one text from changeText().
enum Part { WHOLE = 0, RULES = 2, MOTTO = 3 };

void askForClan(Player& player, myReader& in) {
    const Clan* clan = clanOf(player.world, in.readInt());
    clan ? showClan(player, *clan) : refuse(player, "Bang này không còn nữa.");
}

void listMembers(Player& player, myReader& in) {
    const Clan* clan = clanOf(player.world, in.readInt());
    if (!clan) return refuse(player, "Bang này không còn nữa.");
    const bool isOwn = player.character->clan && player.character->clan->id == clan->id;
    // A copy, so that sorting leaves the clan's own order alone. The highest rank comes first, and
    // equals stay in the order in which the clan has them.
    std::vector<Clan::Member> members = clan->members;
    std::ranges::stable_sort(members, std::greater(), &Clan::Member::rank);
    Listing list{isOwn ? Listing::OWN_MEMBERS : Listing::MEMBERS, clan->name, {}};
    for (const Clan::Member& member : members) list.rows.push_back(writeRow(player.world, member.name, ""));
    openList(player, std::move(list));
}

void showNextIcons(Player& player, myReader&) {
    if (player.nextIcons) player.nextIcons();
}

void askToJoin(Player& player, myReader& in) {
    Clan* clan = clanOf(player.world, in.readInt());
    if (clan && !player.character->clan) considerMember(player, *clan);
}

// --- texts, gifts and members ---

void changeText(Player& player, Membership at, myReader& in, std::string Clan::*text, Part part) {
    constexpr std::size_t longest = 400; // bytes
    if (at.own.rank < Clan::LEADER) return refuse(player, "Chỉ thủ lĩnh mới được thay đổi.");
    at.clan.*text = in.readUTF().substr(0, longest);
    // Members who are present get the new text at once, the leader himself included; the others
    // are skipped.
    for (const Clan::Member& member : at.clan.members)
        if (Player* reader = player.world.playerOf(member.name))
            reader->send(Code::CLAN, [&](myWriter& out) {
                for (int value : {int(MainClan::CLAN_DETAIL), int(OWN), int(part)}) out.writeByte(value);
                out.writeUTF(at.clan.*text);
            });
}
void changeMotto(Player& player, Membership at, myReader& in) { changeText(player, at, in, &Clan::motto, MOTTO); }
void changeRules(Player& player, Membership at, myReader& in) { changeText(player, at, in, &Clan::rules, RULES); }

void announce(Player& player, Membership at, myReader& in) {
    if (at.own.rank < Clan::LEADER) return refuse(player, "Chỉ thủ lĩnh mới được thông báo.");
    at.clan.notice = in.readUTF();
    for (const Clan::Member& member : at.clan.members)
        if (Player* reader = player.world.playerOf(member.name))
            notify(*reader, Notice::ForPlayer, at.clan.shortName + ": " + at.clan.notice);
}

// The page from which he gives shows how far that has brought the clan.
void giveFromPage(Player& player, Membership at, int gold, int gems) {
    // One of the two amounts is 0 in both callers, so the sum stops a zero or negative gift before
    // pay(). The clan is credited only once the player has paid.
    if (gold + gems <= 0 || !pay(player, gold, gems)) return;
    give(player.world, at.clan, at.own, gold, gems);
    showClan(player, at.clan);
}
void giveGold(Player& player, Membership at, myReader& in) { giveFromPage(player, at, in.readInt(), 0); }
void giveGems(Player& player, Membership at, myReader& in) { giveFromPage(player, at, 0, in.readInt()); }

void describeMember(Player& player, Membership at, myReader& in) {
    const Clan::Member* member = at.clan.find(in.readUTF());
    if (!member) return refuse(player, "Người ấy đã rời Bang.");
    player.send(Code::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::MEMBER_DETAIL);
        out.writeUTF(member->name);
        out.writeShort(memberOf(player.world, member->name).level);
        out.writeByte(member->rank);
        out.writeLong(member->gold);
        out.writeInt(member->gems);
    });
}

// Nobody gives a rank as high as his own, or changes that of his equals.
void promote(Player& player, Membership at, myReader& in) {
    const int rank = in.readByte();
    const Clan::Member* member = at.clan.find(in.readUTF());
    // Both the present and the new rank must be below his own, which also keeps him from changing
    // himself. If 126 is enough for a KNIGHT, he may raise a 124 to 125 but not to 126. The rank
    // comes from the client, hence the lower bound.
    const bool isAllowed = member && at.own.rank >= Clan::KNIGHT && member->rank < at.own.rank &&
                           rank < at.own.rank && rank >= Clan::NEWCOMER;
    if (!isAllowed) return refuse(player, "Bạn không có quyền này.");
    setRank(player.world, at.clan, member->name, rank);
}

void sendAway(Player& player, Membership at, myReader& in) {
    const std::string name = in.readUTF();
    const Clan::Member* member = at.clan.find(name);
    // Compares addresses, which works because at.own refers into the same list that find()
    // searches. It is settled before dismiss(), so nothing afterwards has to read either entry.
    const bool isOwn = member == &at.own;
    // Leaving is open to all below LEADER, so a leader can't leave this way. For an unknown name
    // member is null, which isn't his own entry, and the request is refused.
    const bool isAllowed =
        isOwn ? at.own.rank < Clan::LEADER : member && at.own.rank >= Clan::DEPUTY && member->rank < at.own.rank;
    if (!isAllowed) return refuse(player, "Bạn không có quyền này.");
    dismiss(player.world, at.clan, name);
    if (Player* gone = isOwn ? nullptr : player.world.playerOf(name))
        refuse(*gone, "Bạn đã bị mời ra khỏi Bang " + at.clan.name + ".");
}

void invite(Player& player, Membership at, myReader& in) {
    const std::string name = in.readUTF();
    if (at.own.rank < Clan::DEPUTY) return refuse(player, "Bạn không có quyền này.");
    if (clanOf(player.world, name)) return refuse(player, name + " đã có Bang.");
    // A dweller joins at once. A player is only noted in the clan's invited names here and becomes
    // a member when he accepts, so a full clan is noticed only then.
    if (isDweller(player.world, name)) {
        if (!setRank(player.world, at.clan, name, Clan::NEWCOMER)) refuse(player, "Bang đã đủ thành viên.");
        return;
    }
    Player* guest = player.world.playerOf(name);
    if (!guest) return refuse(player, name + " không có mặt.");
    at.clan.invited.insert(name);
    guest->send(Code::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::INVITE_CLAN);
        out.writeUTF(player.character->name);
    });
}

void acceptInvitation(Player& player, myReader& in) {
    // With a name, clanOf() finds the clan of that person. The name expected here is thus a
    // member's, like the inviter's that invite() sends.
    Clan* clan = clanOf(player.world, in.readUTF());
    const std::string& own = player.character->name;
    if (!clan || !clan->invited.contains(own) || player.character->clan)
        return refuse(player, "Lời mời đã hết hạn.");
    if (!setRank(player.world, *clan, own, Clan::NEWCOMER)) refuse(player, "Bang đã đủ thành viên.");
}

// --- the store ---

void openStore(Player& player, Membership at, myReader&) {
    constexpr int whole = 3;
    tellChest(player, at.clan);
    player.send(Code::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::INVENTORY_CLAN);
        out.writeByte(whole);
        out.writeShort(static_cast<int>(at.clan.store.size()));
        for (const auto& [potion, amount] : at.clan.store) {
            out.writeShort(potion);
            out.writeShort(amount);
        }
    });
}

void tellStored(Player& player, const Clan& clan, int potion) {
    enum Change { AMOUNT = 0, GONE = 2 };
    // Looks at the store as it is now, so call this after the change. A potion without an entry is
    // reported as gone, and no amount follows.
    const auto found = clan.store.find(potion);
    const bool isGone = found == clan.store.end();
    player.send(Code::CLAN, [&](myWriter& out) {
        out.writeByte(MainClan::INVENTORY_CLAN);
        out.writeByte(isGone ? GONE : AMOUNT);
        out.writeShort(potion);
        if (!isGone) out.writeShort(found->second);
    });
}

// A banner from the clan's store lets all members learn twice as fast for a while.
void raiseBanner(Player& player, myReader& in) {
    constexpr int lasting = 30 * 60'000;
    Clan* clan = clanOf(player.world, player.character->name);
    // The order matters: the clan is checked before it is searched for his rank. He is surely
    // found, as the clan was looked up by his name.
    if (in.readShort() != CLAN_BANNER || !clan || clan->find(player.character->name)->rank < Clan::KNIGHT) return;
    const auto banner = clan->store.find(CLAN_BANNER);
    if (banner == clan->store.end()) return;
    // The entry goes with the last banner, because tellStored() and the check above take a missing
    // entry to mean none. With 2 banners the entry stays at 1.
    if (--banner->second == 0) clan->store.erase(banner);
    tellStored(player, *clan, CLAN_BANNER);
    doubleExperience(player.world, *clan, lasting);
}

const std::map<int, Request> membersRequests = {
    {MainClan::THONG_BAO, announce},      {MainClan::PHONG_CAP, promote},
    {MainClan::GOP_XU, giveGold},         {MainClan::GOP_NGOC, giveGems},
    {MainClan::INVITE_CLAN, invite},      {MainClan::MEMBER_DETAIL, describeMember},
    {MainClan::CLAN_SLOGAN, changeMotto}, {MainClan::CLAN_NOIQUY, changeRules},
    {MainClan::REMOVE_MEM, sendAway},     {MainClan::INVENTORY_CLAN, openStore}};
const std::map<int, void (*)(Player&, myReader&)> everybodysRequests = {
    {MainClan::XIN_GIA_NHAP, askToJoin},
    {MainClan::NEXT_ICON_LIST, showNextIcons},
    {MainClan::OK_INVITE_CLAN, acceptInvitation},
    {MainClan::MEMBER_LIST, listMembers},
    {MainClan::CLAN_DETAIL, askForClan}};

void answerClan(Player& player, myReader& in) {
    const int request = in.readByte();
    if (auto found = everybodysRequests.find(request); found != everybodysRequests.end())
        return found->second(player, in);
    auto found = membersRequests.find(request);
    Clan* clan = clanOf(player.world, player.character->name);
    // An unknown request is dropped silently, even from somebody without a clan; only a known one
    // for members brings the refusal below.
    if (found == membersRequests.end()) return;
    if (!clan) return refuse(player, "Bạn chưa vào Bang nào.");
    found->second(player, {*clan, *clan->find(player.character->name)}, in);
}

} // namespace

void showClan(Player& player, const Clan& clan) {
    const auto ranked = rankedClans(player.world);
    // Found by address, so the caller must pass the world's own clan and not a copy. The first in
    // the ranking gets place 1; a clan that isn't in it would get one more than their number.
    const int place = static_cast<int>(std::ranges::find(ranked, &clan) - ranked.begin()) + 1;
    const bool isOwn = player.character->clan && player.character->clan->id == clan.id;
    player.send(Code::CLAN, [&](myWriter& out) {
        for (int value : {int(MainClan::CLAN_DETAIL), int(isOwn ? OWN : OTHER), int(WHOLE)}) out.writeByte(value);
        out.writeInt(clan.id);
        out.writeShort(clan.icon);
        out.writeUTF(clan.shortName);
        out.writeUTF(clan.name);
        for (int value :
             {clan.level, clan.progress(), place, static_cast<int>(clan.members.size()), clan.mostMembers()})
            out.writeShort(value);
        out.writeUTF(clan.leader());
        out.writeUTF(clan.motto);
        out.writeUTF(clan.rules);
        out.writeLong(clan.gold);
        out.writeInt(clan.gems);
        out.writeByte(clan.castlesWon > 0);
        // Leaves only the lambda. The byte before tells the client whether the three fields about
        // castles follow, so they must be written exactly when it is 1.
        if (clan.castlesWon == 0) return;
        out.writeByte(0); // its emblem
        out.writeByte(clan.castlesWon);
        out.writeUTF("Chiếm thành");
    });
}

const Commands clanCommands = {{Code::CLAN, {Allowed::Present, answerClan}},
                               {Code::USE_POTION, {Allowed::Present, raiseBanner}}};

} // namespace duskhold::practice
