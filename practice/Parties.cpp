/*
 * Handles everything about parties, from the request of a client to the messages that tell the
 * members. answerParty reads the kind of request and perhaps a name, and passes them on to
 * founding, inviting, joining, leading or leaving. They share the world's list of parties. Members
 * are kept as names, so somebody can belong to a party while no player of that name is connected;
 * messages simply skip him.
 */
#include "practice/Parties.h"

#include "practice/Conversation.h"
#include "practice/Dwellers.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Kinds of requests, and of messages.
enum Request { FOUND, INVITE, ACCEPT, EXPEL, DISSOLVE, LEAVE };
// These values are the first byte of an outgoing PARTY message, as those of Request are of an
// incoming one, so the order of both lists is part of the protocol.
enum News { FOUNDED, INVITATION, MEMBERS, EXPELLED, DISSOLVED, LEFT };

void tell(World& world, const std::string& member, News news) {
    if (Player* player = world.playerOf(member))
        player->send(Code::PARTY, [&](myWriter& out) { out.writeByte(news); });
}

// Somebody without a place is shown on the map where his character was saved, in area 0. The name
// must be one that characterOf finds.
void writeMember(myWriter& out, World& world, const std::string& name) {
    const Character& character = *world.characterOf(name);
    const Person* person = world.personOf(name);
    const Place* place = person ? person->place : nullptr;
    out.writeUTF(name);
    out.writeShort(character.level);
    out.writeByte(place ? place->map.id : character.spot.map);
    out.writeByte(place ? place->area : 0);
}

void announce(World& world, const Party& party, const std::string& news) {
    for (const std::string& member : party.members)
        if (Player* player = world.playerOf(member)) notify(*player, Notice::ForPlayer, news);
}

// Compares addresses, not members, so the party must be the one in world.parties itself. Neither a
// reference nor a pointer to it may be used afterwards.
void remove(World& world, const Party& party) {
    std::erase_if(world.parties, [&](const Party& one) { return &one == &party; });
}

} // namespace

bool Party::has(const std::string& name) const { return std::ranges::find(members, name) != members.end(); }

Party* partyOf(World& world, const std::string& name) {
    auto found = std::ranges::find_if(world.parties, [&](const Party& party) { return party.has(name); });
    return found == world.parties.end() ? nullptr : &*found;
}

void tellMembers(World& world, const Party& party) {
    for (const std::string& member : party.members)
        if (Player* player = world.playerOf(member))
            player->send(Code::PARTY, [&](myWriter& out) {
                out.writeByte(MEMBERS);
                out.writeByte(static_cast<int>(party.members.size()));
                for (const std::string& one : party.members) writeMember(out, world, one);
            });
}

void joinParty(World& world, const std::string& host, const std::string& guest) {
    auto refuse = [&](const std::string& reason) {
        for (const std::string& name : {host, guest})
            if (Player* player = world.playerOf(name)) notify(*player, Notice::ForPlayer, reason);
    };
    // An invitation may be accepted long after it was made, so both are looked up again.
    if (!world.personOf(host) || !world.personOf(guest)) return refuse("Người ấy đã đi rồi.");
    if (partyOf(world, guest)) return refuse(guest + " đã có đội.");
    Party* party = partyOf(world, host);
    // A host without a party becomes its first member and thereby its leader.
    if (!party) party = &world.parties.emplace_back(Party{{host}});
    // With four members the guest becomes the fifth; with five he is refused.
    if (party->members.size() >= Party::maxSize) return refuse("Đội đã đủ người.");
    party->members.push_back(guest);
    tellMembers(world, *party);
    announce(world, *party, guest + " đã vào đội.");
}

void leaveParty(World& world, const std::string& name) {
    Party* party = partyOf(world, name);
    if (!party) return;
    // He goes first, so that his own connection doesn't keep the party alive below. If he was the
    // leader, the next in the list moves to the front and leads.
    std::erase(party->members, name);
    if (std::ranges::none_of(party->members, [&](const auto& one) { return world.playerOf(one); }))
        return remove(world, *party);
    tellMembers(world, *party);
    announce(world, *party, name + " đã rời đội.");
}

void keepPlaceInParty(World& world, const std::string& name) {
    constexpr int patience = 300'000; // milliseconds
    const Party* party = partyOf(world, name);
    if (!party) return;
    tellMembers(world, *party);
    // The name is copied into the task, because the caller's string may be gone when it runs.
    // Somebody who is connected again by then keeps his place.
    world.later(patience, [name](World& later) {
        if (!later.playerOf(name)) leaveParty(later, name);
    });
}

void inviteToParty(Player& guest, const std::string& host) {
    guest.invitations.insert(host);
    guest.send(Code::PARTY, [&](myWriter& out) {
        out.writeByte(INVITATION);
        out.writeUTF(host);
    });
}

namespace {

void found(Player& player) {
    if (partyOf(player.world, player.character->name)) return notify(player, Notice::ForPlayer, "Bạn đã có đội.");
    player.world.parties.push_back({{player.character->name}});
    tell(player.world, player.character->name, FOUNDED);
}

void invite(Player& player, const std::string& name) {
    if (Player* guest = player.world.playerOf(name); guest && guest != &player) {
        inviteToParty(*guest, player.character->name);
        notify(player, Notice::ForPlayer, "Đã mời " + name + " vào đội.");
    } else if (isDweller(player.world, name)) {
        considerParty(player, name);
    } else {
        notify(player, Notice::ForPlayer, "Không tìm thấy người ấy.");
    }
}

// What only the leader may do.
void lead(Player& player, Request request, const std::string& name) {
    World& world = player.world;
    Party* party = partyOf(world, player.character->name);
    // Anybody but the first member is ignored without an answer.
    if (!party || party->members.front() != player.character->name) return;
    if (request == DISSOLVE) {
        // The members are told before the party is removed, since their names are read from it.
        for (const std::string& member : party->members) tell(world, member, DISSOLVED);
        remove(world, *party);
    } else if (party->has(name) && name != player.character->name) {
        leaveParty(world, name);
        tell(world, name, EXPELLED);
    }
}

void answerParty(Player& player, myReader& in) {
    const auto request = static_cast<Request>(in.readByte());
    const std::string& own = player.character->name;
    // Requests that concern only the sender can come without a name.
    const std::string name = in.available() > 0 ? in.readUTF() : "";
    switch (request) {
    case FOUND: return found(player);
    case INVITE: return invite(player, name);
    case ACCEPT:
        // erase returns how many entries it removed: 0 means that this host hasn't invited him. An
        // invitation is used up here, even if joining is then refused.
        if (!player.invitations.erase(name)) return notify(player, Notice::ForPlayer, "Lời mời đã hết hạn.");
        return joinParty(player.world, name, own);
    case EXPEL:
    case DISSOLVE: return lead(player, request, name);
    case LEAVE:
        // LEFT is told only to somebody who was in a party.
        if (!partyOf(player.world, own)) return;
        leaveParty(player.world, own);
        tell(player.world, own, LEFT);
    }
}

} // namespace

const Commands partyCommands = {{Code::PARTY, {Allowed::Present, answerParty}}};

} // namespace duskhold::practice
