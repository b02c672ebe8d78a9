/*
 * Handles the FRIEND message, whose first byte chooses between asking, accepting, refusing,
 * removing and listing. A request is kept as the asker's name among the other character's
 * friendRequests, so it can wait for somebody who is away, and tellFriendRequests shows it later.
 * An answer takes the name out again, and an acceptance goes on to befriend, which enters the
 * friendship with both characters.
 */
#include "practice/Friends.h"

#include "practice/Conversation.h"
#include "practice/Dwellers.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Kinds of requests; those of messages have the same numbers.
enum { ASK, ACCEPT, REFUSE, REMOVE, LIST };

void listFriends(Player& player) {
    World& world = player.world;
    std::vector<std::string> names(player.character->friends.begin(), player.character->friends.end());
    // Friends who are in the world come first; the partition is stable, so both groups keep their
    // order.
    std::ranges::stable_partition(names, [&](const std::string& name) { return world.personOf(name); });
    player.send(Code::FRIEND, [&](myWriter& out) {
        out.writeByte(LIST);
        out.writeUTF("Danh Sách Bạn Bè");
        out.writeByte(0); // no client reads it
        out.writeByte(static_cast<int>(names.size()));
        // Every name must still belong to a character, since the result is used without a check;
        // befriend enters only names that characterOf has found.
        for (const std::string& name : names)
            writeAcquaintance(out, *world.characterOf(name), world.personOf(name));
    });
}

void ask(Player& player, const std::string& name) {
    World& world = player.world;
    const std::string& own = player.character->name;
    // His own name counts as unknown, so nobody can befriend himself.
    Character* other = name == own ? nullptr : world.characterOf(name);
    if (!other) return notify(player, Notice::ForPlayer, "Không tìm thấy người ấy.");
    if (player.character->friends.contains(name))
        return notify(player, Notice::ForPlayer, "Hai bạn đã là bạn bè.");
    // Dwellers are asked before anything is stored, so no request to them is left waiting from
    // here.
    if (isDweller(world, name)) return considerFriendship(player, name);
    // Stored even when the other is online and sees it at once, because an answer counts only if
    // the name is found here.
    other->friendRequests.insert(own);
    if (Player* asked = world.playerOf(name)) askForFriendship(*asked, own);
    notify(player, Notice::ForPlayer, "Đã gửi lời mời kết bạn đến " + name + ".");
}

void answerFriend(Player& player, myReader& in) {
    const int request = in.readByte();
    const std::string name = in.readUTF(), own = player.character->name;
    if (request == ASK) ask(player, name);
    if (request == LIST) listFriends(player);
    if (request == REMOVE) {
        player.character->friends.erase(name);
        // Friendship is kept with both characters, so it has to end with both.
        if (Character* other = player.world.characterOf(name)) other->friends.erase(own);
    }
    if (request != ACCEPT && request != REFUSE) return;
    // Nothing erased means that nobody of this name has asked, so an acceptance without a request
    // makes no friends.
    if (!player.character->friendRequests.erase(name)) return;
    if (request == ACCEPT)
        befriend(player.world, name, own);
    else if (Player* asker = player.world.playerOf(name))
        notify(*asker, Notice::ForPlayer, own + " từ chối kết bạn.");
}

} // namespace

void askForFriendship(Player& player, const std::string& name) {
    player.send(Code::FRIEND, [&](myWriter& out) {
        out.writeByte(ASK);
        out.writeUTF(name);
    });
}

void befriend(World& world, const std::string& asker, const std::string& other) {
    Character *one = world.characterOf(asker), *two = world.characterOf(other);
    if (!one || !two) return;
    one->friends.insert(other);
    two->friends.insert(asker);
    // Only the asker is sent word here, and if he is away the friendship holds all the same.
    if (Player* player = world.playerOf(asker))
        player->send(Code::FRIEND, [&](myWriter& out) {
            out.writeByte(ACCEPT);
            writeAcquaintance(out, *two, world.personOf(other));
        });
}

void tellFriendRequests(Player& player) {
    // Showing a request doesn't remove it, so it comes up again at the next call until it is
    // answered.
    for (const std::string& name : player.character->friendRequests) askForFriendship(player, name);
}

const Commands friendCommands = {{Code::FRIEND, {Allowed::Character, answerFriend}}};

} // namespace duskhold::practice
