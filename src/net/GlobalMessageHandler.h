#pragma once

#include "handlers/ReadMessenge.h"
#include "net/Session_ME.h"

namespace duskhold {

// Gives each received message to the method of ReadMessenge that reads it. A command without one is dropped, and
// an error ends that message only.
class GlobalMessageHandler final : public IMessageHandler {
public:
    void onMessage(const Message& message) override;
    void onConnectionFail() override;
    void onDisconnected() override;

private:
    Ref<ReadMessenge> readMessenge = make<ReadMessenge>();
};

} // namespace duskhold
