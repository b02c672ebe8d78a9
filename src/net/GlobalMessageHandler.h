#pragma once

#include "net/Cmd_Message.h"
#include "net/Session_ME.h"
#include "platform/Object.h"

#include <unordered_map>

namespace duskhold {

class ReadMessenge;
class myReader;

// Gives each received message to the method of ReadMessenge that reads it. A command without one is dropped.
class GlobalMessageHandler final : public IMessageHandler, Cmd_Message {
public:
    GlobalMessageHandler();

    void onMessage(const Message& message) override;
    void onConnectionFail() override;
    void onDisconnected(bool isByServer) override;

private:
    using Method = void (ReadMessenge::*)(myReader& in);
    static const std::unordered_map<int, Method> methods;

    const Ref<ReadMessenge> readMessenge;
};

} // namespace duskhold
