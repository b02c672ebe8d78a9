/*
 * Lets those on the maps who have no player behind them answer a player. A text is searched for
 * known words, which gives an answer and sometimes an action, such as an invitation to a party.
 * Answers and consents go through afterMoment, which looks the player up again by name when the
 * time has come.
 */
#include "practice/Dwellers.h"

#include "practice/Friends.h"
#include "practice/Parties.h"
#include "practice/Wire.h"

#include "platform/Text.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

void askFriendship(Player& player, const std::string& dweller) {
    player.character->friendRequests.insert(dweller);
    askForFriendship(player, dweller);
}

// What a word leads to, in the languages of the game's players. Letters without their marks, and small.
struct Reply {
    std::vector<const char*> words;
    const char* answer;
    void (*action)(Player& player, const std::string& dweller) = nullptr;
};
// The order counts, as the first entry with a fitting word wins: a text with both "chao" and
// "nhom" leads to the party and not to the greeting.
const Reply replies[] = {
    {{"doi", "nhom", "party", "group"}, "Đi cùng nhau cho vui nhé!", inviteToParty},
    {{"ket ban", "friend"}, "Kết bạn nhé?", askFriendship},
    {{"chao", "hello", "hi"}, "Chào bạn! Hôm nay đi đâu đấy?"},
    {{"thuoc", "potion"}, "Bà Lisa bán thuốc, ở phía đông làng ấy."},
    {{"quai", "monster"}, "Ngoài cổng tây là đồng cỏ, quái ở đó vừa sức."},
    {{"cam on", "thank"}, "Không có gì đâu."},
};

const Reply& replyTo(const std::string& text) {
    static constexpr const char* usual = "Thế à? Kể tiếp đi.";
    static const Reply otherwise{{}, usual};
    // The space in front lets the first word of a text match too. Words are compared from their
    // beginning only, so "hi" isn't found in "this", but it is found in "history".
    const std::string plain = " " + Text::toLower(Text::withoutAccents(text));
    for (const Reply& reply : replies)
        for (const char* word : reply.words)
            if (plain.find(std::string(" ") + word) != plain.npos) return reply;
    return otherwise;
}

// Does something a moment later, if the player is still there.
void afterMoment(Player& player, std::function<void(Player&)> work) {
    constexpr int moment = 1500; // milliseconds
    player.world.later(moment, [name = player.character->name, work = std::move(work)](World& world) {
        if (Player* present = world.playerOf(name); present && present->person) work(*present);
    });
}

} // namespace

bool isDweller(World& world, const std::string& name) {
    const Person* person = world.personOf(name);
    return person && !person->player && !person->isCompanion;
}

void hearAloud(Player& player, const std::string& text) {
    const std::string words = Text::toLower(text);
    for (const Person* one : player.person->place->people) {
        if (one->player || words.find(one->character.name) == words.npos) continue;
        // The first one named answers, and nobody else. He is looked for again in the place where
        // the player is by then, so after a change of map he stays silent. An action that belongs
        // to the reply is left out here; only hear carries it out.
        return afterMoment(player, [name = one->character.name, answer = replyTo(text).answer](Player& listener) {
            Place* place = listener.person->place;
            const Person* speaker = place ? place->person(name) : nullptr;
            if (speaker) place->tell(Code::CHAT_POPUP, [&](myWriter& out) { writeSpeech(out, *speaker, answer); });
        });
    }
}

void hear(Player& player, const std::string& dweller, const std::string& text) {
    // Keeps a copy of the reply for the delay. The answer is sent before the action, so the player
    // reads it ahead of the invitation.
    afterMoment(player, [dweller, reply = replyTo(text)](Player& listener) {
        listener.send(Code::CHAT_TAB, [&](myWriter& out) {
            out.writeUTF(dweller);
            out.writeUTF(reply.answer);
        });
        if (reply.action) reply.action(listener, dweller);
    });
}

void considerFriendship(Player& player, const std::string& dweller) {
    afterMoment(player, [dweller](Player& asker) { befriend(asker.world, asker.character->name, dweller); });
}

void considerParty(Player& player, const std::string& dweller) {
    afterMoment(player, [dweller](Player& host) { joinParty(host.world, host.character->name, dweller); });
}

} // namespace duskhold::practice
