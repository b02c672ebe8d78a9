#include "practice/Player.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// Everybody in the same place hears it. His own client shows his words by itself.
void say(Player& player, myReader& in) {
    const std::string text = in.readUTF();
    Person& speaker = *player.person;
    speaker.place->tell(
        Code::CHAT_POPUP, [&](myWriter& out) { writeSpeech(out, speaker, text); }, &speaker);
}

// For one player alone, wherever he is.
void whisper(Player& player, myReader& in) {
    const std::string name = in.readUTF(), text = in.readUTF();
    if (Player* listener = player.world.playerOf(name))
        listener->send(Code::CHAT_TAB, [&](myWriter& out) {
            out.writeUTF(player.character->name);
            out.writeUTF(text);
        });
}

} // namespace

const Commands chatCommands = {
    {Code::CHAT_POPUP, {Allowed::Present, say}},
    {Code::CHAT_TAB, {Allowed::Character, whisper}},
};

} // namespace duskhold::practice
