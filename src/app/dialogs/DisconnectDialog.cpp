/*
 * Rebuilds its text from GlobalLogicHandler at each update, so the countdown stays current, and
 * closes itself once the connection state calls for it.
 */
#include "app/dialogs/DisconnectDialog.h"

#include "net/GlobalLogicHandler.h"
#include "texts/T.h"

namespace duskhold {

namespace {

using State = GlobalLogicHandler::State;

std::string message() {
    if (GlobalLogicHandler::state() == State::InAnotherTab)
        return T().disconnect + "\n" + T().dangChoiOTab + std::to_string(GlobalLogicHandler::otherTab());
    if (!GlobalLogicHandler::isDisConect()) return T().disconnect;
    return T().disconnect + "\n" + T().dangketnoilai + "\n" + std::to_string(GlobalLogicHandler::secondsLeft());
}

} // namespace

DisconnectDialog::DisconnectDialog(Buttons buttons) : TextDialog(message(), std::move(buttons)) {}

void DisconnectDialog::updateKind() {
    const State state = GlobalLogicHandler::state();
    // Depends on the order in which State lists its values. Both ends are excluded: ByHand and
    // LineLost keep the dialog open.
    if (state > State::ByHand && state < State::LineLost) return closeDialog(); // the answer has come after all
    say(message());
}

} // namespace duskhold
