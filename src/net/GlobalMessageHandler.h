#pragma once

#include "net/Cmd_Message.h"
#include "net/Session_ME.h"
#include "platform/Object.h"

#include <unordered_map>

namespace duskhold {

class ReadMessenge;
class myReader;

// Gives each received message to the method of ReadMessenge that reads it, and tells Orders of it. A command
// without a method is dropped.
class GlobalMessageHandler final : public IMessageHandler, Cmd_Message {
public:
    GlobalMessageHandler();

    void onMessage(const Message& message) override;
    void onConnectionFail() override;
    void onDisconnected(bool isByServer) override;

private:
    struct Reader {
        using Method = void (ReadMessenge::*)(myReader& in);
        using Test = bool (*)(myReader& in);
        Reader(Method read, Test isForHimAlone = nullptr) : read(read), isForHimAlone(isForHimAlone) {}

        Method read;
        // Which of these messages are a word to the player alone, and may refuse whatever he has ordered.
        Test isForHimAlone;
    };
    static const std::unordered_map<int, Reader> readers;

    const Ref<ReadMessenge> readMessenge;
};

} // namespace duskhold
