#include "host/CommandLine.h"
#include "host/Log.h"
#include "login/Playing.h"
#include "net/GlobalMessageHandler.h"

#include <random>

namespace duskhold::test {
namespace {

// Writes down what the server says before the client reads it.
class Recorder final : public IMessageHandler {
public:
    explicit Recorder(std::vector<Message>& heard) : heard(heard) {}

    void onMessage(const Message& message) override {
        heard.push_back(message);
        reader->onMessage(message);
    }
    void onConnectionFail() override { reader->onConnectionFail(); }
    void onDisconnected() override { reader->onDisconnected(); }

private:
    std::vector<Message>& heard;
    Ref<GlobalMessageHandler> reader = make<GlobalMessageHandler>();
};

// Server and client of somebody who has looked around, with all that he was told.
class StormTest : public testing::Test {
protected:
    StormTest() {
        road.until([] { return bool(GameCanvas::login()); });
        Session_ME::setHandler(make<Recorder>(heard));
        road.logIn("practice", "practice");
        road.shows(GameCanvas::selectChar);
        road.click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
        road.shows(GameCanvas::game);
        for (auto key : {host::Key::Left, host::Key::Up, host::Key::Right, host::Key::Down}) {
            road.stage.host.input.key(key, true);
            road.stage.step(50);
            road.stage.host.input.key(key, false);
        }
        road.stage.step(300);
    }

    int random(int below) { return static_cast<int>(generator() % static_cast<unsigned>(below)); }

    // One of the messages, cut, with other bytes, or about something else; now and then pure noise.
    Message damaged() {
        Message message = heard.at(random(static_cast<int>(heard.size())));
        Bytes& payload = message.payload;
        if (random(20) == 0) message.command = static_cast<int8_t>(random(256));
        if (random(20) == 0) payload.resize(random(200));
        if (random(4) == 0) payload.resize(random(static_cast<int>(payload.size()) + 1));
        constexpr std::array<uint8_t, 6> extremes{0, 1, 0x7F, 0x80, 0xFE, 0xFF};
        for (int changes = payload.empty() ? 0 : random(4); changes > 0; --changes)
            payload.at(random(static_cast<int>(payload.size()))) =
                random(2) ? extremes.at(random(6)) : static_cast<uint8_t>(random(256));
        return message;
    }
    static void read(IMessageHandler& reader, const Message& message) {
        try {
            reader.onMessage(message);
        } catch (const std::exception&) {
            // This one is lost.
        }
    }

    GameServer server;
    std::vector<Message> heard;
    Road road{server, 480, 320};
    std::mt19937 generator{7};
};

// Whatever the server says, the client goes on. More messages than a test takes: DUSKHOLD_STORM=1000000.
TEST_F(StormTest, NothingThatTheServerSaysStopsTheClient) {
    ASSERT_GT(heard.size(), 20);
    const std::vector<Message> road = heard;
    const int messages = std::stoi(host::setting("DUSKHOLD_STORM", "4000"));
    Ref<GlobalMessageHandler> reader = make<GlobalMessageHandler>();
    for (int i = 0; i < messages; ++i) {
        read(*reader, damaged());
        if (i % 10 == 0) this->road.stage.step();
        if (i % 1000 != 999) continue;
        // Back to the game, as after a new login.
        for (const Message& message : road) read(*reader, message);
        this->road.stage.step(5);
    }
    for (const Message& message : road) read(*reader, message);
    this->road.stage.step(50);
    EXPECT_TRUE(GameCanvas::currentScreen());
}

} // namespace
} // namespace duskhold::test
