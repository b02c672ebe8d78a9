/*
 * Passes on what players say: aloud to those in the same place, privately or in a channel, and to
 * the whole world for a price. Each handler reads its message and sends the text on at once,
 * keeping nothing. Spoken and private words can also reach dwellers, through hearAloud() and
 * hear().
 */
#include "practice/Clans.h"
#include "practice/Conversation.h"
#include "practice/Dwellers.h"
#include "practice/Parties.h"
#include "practice/Possessions.h"
#include "practice/Wares.h"
#include "practice/Wire.h"

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Everybody in the same place hears it. His own client shows his words by itself.
void say(Player& player, myReader& in) {
    const std::string text = in.readUTF();
    Person& speaker = *player.person;
    speaker.place->tell(
        Code::CHAT_POPUP, [&](myWriter& out) { writeSpeech(out, speaker, text); }, &speaker);
    hearAloud(player, text);
}

void tell(Player& listener, const std::string& conversation, const std::string& text) {
    listener.send(Code::CHAT_TAB, [&](myWriter& out) {
        out.writeUTF(conversation);
        out.writeUTF(text);
    });
}

// In a channel the text says whose it is; the speaker's own client shows it by itself.
template <class IsListener>
void tellChannel(Player& speaker, const std::string& channel, const std::string& text, IsListener isListener) {
    for (Player* one : speaker.world.players)
        if (one != &speaker && one->character && isListener(*one->character))
            tell(*one, channel, speaker.character->name + ": " + text);
}

void talk(Player& player, myReader& in) {
    const std::string to = in.readUTF(), text = in.readUTF();
    const auto& channels = player.world.channels;
    const Character& own = *player.character;
    // The order decides who is meant: the names of channels come first, then players, then
    // dwellers. A player who shares a channel's name can't be reached by it here.
    if (channels.party.contains(to)) {
        const Party* party = partyOf(player.world, own.name);
        // Without a party nobody matches, so the words go nowhere and no notice is sent.
        tellChannel(player, to, text, [&](const Character& one) { return party && party->has(one.name); });
    } else if (channels.clan.contains(to)) {
        tellChannel(player, to, text, [&](const Character& one) { return areComrades(own, one); });
    } else if (Player* listener = player.world.playerOf(to)) {
        tell(*listener, own.name, text);
    } else if (isDweller(player.world, to)) {
        hear(player, to, text);
    } else {
        notify(player, Notice::ForPlayer, to + " không có mặt.");
    }
}

void tellWorld(Player& player, myReader& in) {
    const std::string text = player.character->name + ": " + in.readUTF();
    // Paid before anybody hears it. Unlike in tellChannel(), the speaker is among those who get
    // the text.
    if (!pay(player, 0, worldChatPrice)) return;
    for (Player* one : player.world.players)
        if (one->character) notify(*one, Notice::ForEverybody, text);
}

} // namespace

// say() goes through the player's person and its place, while the other two need only the
// character.
const Commands chatCommands = {{Code::CHAT_POPUP, {Allowed::Present, say}},
                               {Code::CHAT_TAB, {Allowed::Character, talk}},
                               {Code::CHAT_WORLD, {Allowed::Character, tellWorld}}};

} // namespace duskhold::practice
