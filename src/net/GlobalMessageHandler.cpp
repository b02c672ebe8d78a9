#include "net/GlobalMessageHandler.h"

#include "net/GlobalLogicHandler.h"

namespace duskhold {

// One row for each command that is read: {LOGIN, &ReadMessenge::Login_Ok}.
const std::unordered_map<int, GlobalMessageHandler::Method> GlobalMessageHandler::methods = {};

void GlobalMessageHandler::onMessage(const Message& message) {
    auto found = methods.find(message.command);
    if (found == methods.end()) return;
    myReader in(message.payload);
    ((*readMessenge).*found->second)(in);
}

void GlobalMessageHandler::onConnectionFail() { GlobalLogicHandler::isDisconnect() = true; }
void GlobalMessageHandler::onDisconnected() { GlobalLogicHandler::onDisconnect(); }

} // namespace duskhold
