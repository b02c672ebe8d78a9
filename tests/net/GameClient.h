#pragma once

#include "Patience.h"
#include "net/Cmd_Message.h"
#include "net/Session_ME.h"
#include "platform/PerTab.h"
#include "platform/myWriter.h"
#include "practice/Server.h"

#include <gtest/gtest.h>
#include <optional>

namespace duskhold {

// Keeps what a session reports.
class Listener : public IMessageHandler {
public:
    void onMessage(const Message& message) override {
        messages.push_back(message);
        if (answer) answer(message);
    }
    void onConnectionFail() override { ++failures; }
    void onDisconnected(bool isByServer) override { ++(isByServer ? ends : drops); }

    std::vector<Message> messages;
    std::function<void(const Message&)> answer;
    int failures = 0, drops = 0, ends = 0;
};

// A tab's session without the rest of its client: it says what a test tells it to, and listens.
class GameClient : Cmd_Message {
public:
    explicit GameClient(int tab = 0) : number(tab), tab(tab) { Session_ME::setHandler(listener); }
    ~GameClient() { TabState::empty(number); }

    // `scheme` is "ws" for a WebSocket, "" for TCP.
    void connect(const practice::Server& server, const std::string& scheme = "") {
        TabScope scope(number);
        std::string host = "127.0.0.1";
        if (!scheme.empty()) host = scheme + "://" + host + ":" + std::to_string(server.port());
        Session_ME::connect(host, server.port());
    }

    template <class Write> void send(int command, Write write) {
        myWriter out;
        write(out);
        send(command, out.takeData());
    }
    void send(int command, Bytes payload = {}) {
        TabScope scope(number);
        Session_ME::sendMessage({static_cast<int8_t>(command), std::move(payload)});
    }
    void login(const std::string& user, const std::string& password) {
        send(LOGIN, [&](myWriter& out) {
            for (const std::string& text : {user, password, std::string("4.0.3")}) out.writeUTF(text);
            for (int i = 0; i < 3; ++i) out.writeUTF("0");
            out.write(Bytes{2, 4, 0xFF, 0xFF, 0xFF, 0xFF, 0xFF, 1, 0xFF, 1, 0, 0xFF, 0xFF, 0, 0});
        });
    }

    // Updates the session until something has happened. False when that takes longer than a minute.
    template <class Happened> static bool until(Happened happened) {
        return test::awaits(happened, Session_ME::update);
    }

    // The payload of the next message with this command; others are passed over. Throws when the connection ends
    // before it comes.
    Bytes next(int command) {
        TabScope scope(number);
        std::optional<Bytes> found;
        until([&] {
            while (!found && position < listener->messages.size()) {
                const Message& message = listener->messages[position++];
                if (message.command == command) found = message.payload;
            }
            return found || hasEnded();
        });
        if (!found) throw std::runtime_error("message " + std::to_string(command) + " did not come");
        return *found;
    }

    bool hasEnded() const { return listener->failures || listener->drops || listener->ends; }
    std::vector<int> commands() const {
        std::vector<int> result;
        for (const Message& message : listener->messages) result.push_back(message.command);
        return result;
    }

private:
    const int number;
    TabScope tab;

public:
    Ref<Listener> listener = make<Listener>();

private:
    std::size_t position = 0;
};

} // namespace duskhold
