#include "practice/Offers.h"

#include "practice/Conversation.h"

#include <utility>

namespace duskhold::practice {

void offer(Player& player, int kind, const std::string& question, std::function<void(Player&)> accept) {
    player.offer = {kind, std::move(accept)};
    ask(player, player.person->id, kind, question);
}

namespace {

void answerOffer(Player& player, myReader& in) {
    in.readShort();
    const int kind = in.readByte();
    const bool isAccepted = in.readByte() == 1;
    if (!player.offer.accept || player.offer.kind != kind) return;
    const auto accept = std::exchange(player.offer, {}).accept;
    if (isAccepted) accept(player);
}

} // namespace

const Commands offerCommands = {{Cmd_Message::DIALOG_SERVER, {Allowed::Present, answerOffer}}};

} // namespace duskhold::practice
