/*
 * Keeps for each player one pending offer and one pending form, each with the function to run on
 * his answer, and runs that function at most once when the answer comes in.
 */
#include "practice/Offers.h"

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
    // An answer of another kind belongs to a question that has since been replaced; it leaves the
    // current offer waiting.
    if (!player.offer.accept || player.offer.kind != kind) return;
    // Emptied before the call, so that accept can make a new offer without losing it afterwards. A
    // refusal uses the offer up too.
    const auto accept = std::exchange(player.offer, {}).accept;
    if (isAccepted) accept(player);
}

void answerForm(Player& player, myReader& in) {
    in.readShort();
    in.readShort();
    const auto accept = std::exchange(player.acceptForm, {});
    if (accept) accept(player, in.readTexts(in.readByte()));
}

} // namespace

void askInForm(Player& player, const std::string& title, const Lines& labels,
               std::function<void(Player&, const Lines&)> accept) {
    constexpr int kind = 0;
    player.acceptForm = std::move(accept);
    openForm(player, {player.person->id, kind, title, labels});
}

const Commands offerCommands = {{Cmd_Message::DIALOG_SERVER, {Allowed::Present, answerOffer}},
                                {Cmd_Message::DIALOG_MORE_OPTION_SERVER, {Allowed::Present, answerForm}}};

} // namespace duskhold::practice
