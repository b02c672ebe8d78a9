#include "app/dialogs/DisconnectDialog.h"

#include "net/GlobalLogicHandler.h"
#include "platform/mSystem.h"
#include "texts/T.h"

namespace duskhold {

namespace {

std::string secondsLeft() {
    int64_t left = GlobalLogicHandler::timeReconnect() - mSystem::currentTimeMillis();
    return std::to_string(std::max<int64_t>(left + 999, 0) / 1000);
}

std::string message() {
    if (!GlobalLogicHandler::isDisConect()) return T().disconnect;
    return T().disconnect + "\n" + T().dangketnoilai + "\n" + secondsLeft();
}

} // namespace

DisconnectDialog::DisconnectDialog(Buttons buttons) : TextDialog(message(), std::move(buttons)) {}

void DisconnectDialog::updateKind() {
    if (GlobalLogicHandler::isDisConect()) strinfo.back() = secondsLeft();
}

} // namespace duskhold
