/*
 * Runs the static Session_ME against a practice::Server in the same process and checks the order
 * of requests, the size limits, how the end of a link is reported, and that closing leaves nothing
 * behind. The SessionTest cases run once over plain TCP and once over WebSocket. A test that needs
 * a Misbehaviour sets it before it connects, then waits with until() or next() and reads what the
 * listener has gathered: messages, and counts of failures, ends and drops. AddressTest needs no
 * connection.
 */
#include "host/Clock.h"
#include "net/Address.h"
#include "net/Door.h"
#include "net/GameClient.h"
#include "practice/Player.h"

#include <filesystem>
#include <gmock/gmock.h>

using namespace duskhold;
using practice::Misbehaviour;
using practice::Server;
using practice::World;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Code = Cmd_Message;

// Replaces the whole set, so whatever is left out goes back to its default.
void misbehave(Server& server, const Misbehaviour& how) {
    server.with([&](World& world) { world.misbehaviour = how; });
}

std::vector<int> requestsOf(Server& server) {
    std::vector<int> commands;
    server.with([&](World& world) {
        for (const Message& request : world.received) commands.push_back(request.command);
    });
    return commands;
}

// Used on folders of /proc/self, which hold one entry per thread or open descriptor. The
// iterator's own descriptor is counted too, but equally each time.
std::ptrdiff_t entries(const char* folder) {
    return std::distance(std::filesystem::directory_iterator(folder), std::filesystem::directory_iterator());
}

// Accepts nobody: whoever wants to connect waits.
class DeafServer {
public:
    // Nobody calls welcome(), so these connections stay and fill the queue. They are non-blocking,
    // since a blocking attempt could hang here.
    DeafServer() {
        for (int& socket : waiting) socket = Door::connectTo(door.port(), SOCK_NONBLOCK);
    }
    ~DeafServer() {
        for (int socket : waiting) ::close(socket);
    }

    int port() const { return door.port(); }
    static constexpr int files = 4;

private:
    const Door door{0};
    std::array<int, files - 1> waiting;
};

class SessionTest : public testing::TestWithParam<const char*> {
protected:
    // A failed ASSERT leaves only this function, not the test that called it. Being connected does
    // not mean that the key has come yet.
    void connect() {
        client.connect(server, GetParam());
        ASSERT_TRUE(client.until([] { return Session_ME::connected(); }));
    }

    Server server;
    GameClient client;
};

INSTANTIATE_TEST_SUITE_P(Over, SessionTest, testing::Values("", "ws"),
                         [](const auto& info) { return *info.param ? "WebSocket" : "Tcp"; });

} // namespace

TEST_P(SessionTest, RequestsWaitForTheKeyAndKeepTheirOrder) {
    client.send(59); // before there is a connection: nobody hears it
    client.connect(server, GetParam());
    EXPECT_TRUE(Session_ME::connecting());
    client.send(60);
    client.login("somebody", "secret");
    client.send(Code::NAME_SERVER);
    EXPECT_FALSE(client.next(Code::NAME_SERVER).empty());
    // The session asks for the key by itself first. 59 is missing, and the rest stand in the order
    // of sending.
    EXPECT_THAT(requestsOf(server), ElementsAre(Code::SESSION_KEY, 60, Code::LOGIN, Code::NAME_SERVER));
}

TEST_P(SessionTest, TheLargestRequestPassesAndAnythingLongerIsRefused) {
    connect();
    // 65,535 is the most that an unsigned two-byte length can state; one byte more throws in
    // send() itself.
    client.send(60, Bytes(65535, 7));
    EXPECT_THROW(client.send(60, Bytes(65536)), std::length_error);
    client.login("somebody", "secret");
    client.next(Code::LIST_CHAR);
    server.with([](World& world) { EXPECT_EQ(world.received[1].payload, Bytes(65535, 7)); });
}

TEST_P(SessionTest, ARefusalIsHeardBeforeTheDropThatFollowsIt) {
    misbehave(server, {.refusesLogin = true});
    connect();
    client.login("somebody", "secret");
    for (int i = 0; i < 100; ++i) client.send(60, Bytes(100)); // they run into the closed connection
    EXPECT_EQ(client.next(Code::LOGIN_FAIL).back(), 1);
    EXPECT_TRUE(client.until([&] { return client.hasEnded(); }));
    EXPECT_FALSE(Session_ME::connected() || Session_ME::connecting());
}

// Whoever goes on talking notices it first, and must not take one end for the other.
TEST_P(SessionTest, TellsHowALinkHasEnded) {
    constexpr auto hangUp = &practice::Player::hangUp, loseLine = &practice::Player::loseLine;
    // A link that stood for 0.4 seconds counts as a failure however it ended. After 0.6 seconds a
    // hang-up counts as an end and a lost line as a drop, and the same must come out when 100
    // requests run into the dead link.
    const struct {
        const char* name;
        double stood; // seconds
        void (practice::Player::*end)();
        int requests;
        int Listener::*count;
    } cases[] = {{"closed at once", 0.4, hangUp, 0, &Listener::failures},
                 {"broken at once", 0.4, loseLine, 0, &Listener::failures},
                 {"closed", 0.6, hangUp, 0, &Listener::ends},
                 {"closed while he talks", 0.6, hangUp, 100, &Listener::ends},
                 {"broken", 0.6, loseLine, 0, &Listener::drops},
                 {"broken while he talks", 0.6, loseLine, 100, &Listener::drops}};
    host::HeldClock clock;
    for (auto& c : cases) {
        // Otherwise the wait below would be satisfied by the answers of the case before.
        client.listener->messages.clear();
        connect();
        client.login("practice", "practice");
        client.until([&] { return !client.commands().empty(); });
        host::HeldClock::advance(c.stood);
        // The counts go on from case to case, so only the step is compared.
        const int before = (*client.listener).*c.count;
        server.with([&](World& world) {
            for (practice::Player* player : world.players) (player->*c.end)();
        });
        for (int i = 0; i < c.requests; ++i) client.send(60, Bytes(100));
        EXPECT_TRUE(client.until([] { return !Session_ME::connected(); }));
        EXPECT_EQ((*client.listener).*c.count, before + 1) << c.name;
    }
}

TEST_P(SessionTest, ReadsMessagesHoweverTheyAreCutAndJoined) {
    for (std::size_t pieceSize : {1, 5, 64}) {
        misbehave(server, {.pieceSize = pieceSize});
        connect();
        client.login("practice", "practice");
        EXPECT_EQ(client.next(Code::LIST_CHAR).front(), 1);
        Session_ME::close();
    }
}

// After the change of key both directions must still be understood: the server has to read
// SAVE_RMS, and the client its answer.
TEST_P(SessionTest, TakesASecondKey) {
    misbehave(server, {.changesKey = true});
    connect();
    client.login("practice", "practice");
    client.next(Code::LIST_CHAR);
    client.send(Code::SELECT_CHAR, {0, 0, 0, 0, 1});
    client.send(Code::SAVE_RMS, {1, 1, 0, 0});
    EXPECT_THAT(client.next(Code::SAVE_RMS), ElementsAre(1, 0, 2, 0xFF, 0));
}

TEST_P(SessionTest, EndsALinkThatAnnouncesMoreThanAnyMessageHas) {
    misbehave(server, {.announcesHuge = true});
    connect();
    client.login("practice", "practice");
    EXPECT_TRUE(client.until([&] { return client.listener->failures == 1; }));
}

TEST_P(SessionTest, ReportsAServerThatHangsUpAtOnceOrIsNotThere) {
    misbehave(server, {.closesAtOnce = true});
    client.connect(server, GetParam());
    EXPECT_TRUE(client.until([&] { return client.listener->failures == 1; }));

    // A server is started and stopped just to learn a port on which nobody listens any more.
    std::optional<Server> gone(std::in_place);
    int port = gone->port();
    gone.reset();
    Session_ME::connect(*GetParam() ? "ws://127.0.0.1:" + std::to_string(port) : "127.0.0.1", port);
    EXPECT_TRUE(client.until([&] { return client.listener->failures == 2; }));
}

// Such a link stays, since only the player knows when he has waited long enough.
TEST_P(SessionTest, StaysWithAServerThatSaysNothing) {
    host::HeldClock clock;
    for (const Misbehaviour& how : {Misbehaviour{.sendsNoKey = true}, Misbehaviour{.isSilent = true}}) {
        misbehave(server, how);
        connect();
        client.login("practice", "practice");
        host::HeldClock::advance(3600);
        Session_ME::update();
        EXPECT_TRUE(Session_ME::connected());
        EXPECT_THAT(client.commands(), IsEmpty());
        Session_ME::close();
    }
    EXPECT_FALSE(client.hasEnded());
}

TEST_P(SessionTest, GivesUpAnAttemptAfterTenSecondsAndCanTryAgain) {
    host::HeldClock clock;
    DeafServer deaf;
    Session_ME::connect(*GetParam() ? "ws://127.0.0.1:" + std::to_string(deaf.port()) : "127.0.0.1", deaf.port());
    // 9.9 seconds is still within the limit, 9.9 + 0.2 = 10.1 is past it. The clock stands still
    // otherwise, so update() sees exactly these times.
    host::HeldClock::advance(9.9);
    Session_ME::update();
    EXPECT_TRUE(Session_ME::connecting());
    host::HeldClock::advance(0.2);
    Session_ME::update();
    EXPECT_FALSE(Session_ME::connecting());
    EXPECT_EQ(client.listener->failures, 1);
    connect();
}

TEST_P(SessionTest, AClosedLinkReportsNothingMore) {
    DeafServer deaf;
    // Closed in the middle of the attempt, which must not be counted as a failure.
    Session_ME::connect("127.0.0.1", deaf.port());
    Session_ME::close();
    // The handler closes the connection in the middle of what has arrived.
    client.listener->answer = [](const Message& message) {
        // What has arrived behind LOGIN, such as LIST_CHAR, must not reach the listener any more.
        if (message.command == Code::LOGIN) Session_ME::close();
    };
    connect();
    client.login("practice", "practice");
    EXPECT_TRUE(client.until([&] { return !client.listener->messages.empty(); }));
    // The condition is false once (turn is 0) and then true (1), so until() cannot return at its
    // first look. Fifty such calls give a stray message time to show up.
    for (int i = 0; i < 50; ++i) client.until([turn = 0]() mutable { return turn++; });
    EXPECT_THAT(client.commands(), ElementsAre(Code::LOGIN));
    EXPECT_FALSE(client.hasEnded());
}

// What a client has no time for stays with the server, and nothing of it is lost.
TEST_P(SessionTest, AFloodWaitsOutside) {
    constexpr int messages = 2000, size = 4000;
    connect();
    client.login("practice", "practice");
    client.next(Code::LIST_CHAR);
    client.listener->messages.clear();
    server.with([](World& world) {
        for (int i = 0; i < messages; ++i)
            world.players.at(0)->send(Code::CHAT_TAB, [&](myWriter& out) {
                out.writeInt(i);
                out.write(Bytes(size));
            });
    });
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    auto& heard = client.listener->messages;
    Session_ME::update();
    // One update() may hand over only part of what waits, here fewer than 500 messages. heard is a
    // reference, so it grows while until() runs on.
    EXPECT_LT(heard.size(), messages / 4u);
    EXPECT_TRUE(client.until([&] { return heard.size() >= messages; }));
    // Each message starts with its number, so a gap, a repeat or a swap shows.
    for (int i = 0; i < messages; ++i) ASSERT_EQ(myReader(heard.at(i).payload).readInt(), i);
}

TEST_P(SessionTest, AnErrorInAHandlerEndsThatMessageOnly) {
    // Thrown for every message, so LIST_CHAR arrives only if the errors before it have been
    // caught.
    client.listener->answer = [](const Message&) { throw std::out_of_range("more was announced than is there"); };
    connect();
    client.login("practice", "practice");
    EXPECT_FALSE(client.next(Code::LIST_CHAR).empty());
}

TEST_P(SessionTest, LeavesNoThreadAndNoSocket) {
    // One connection is made and closed first, so that whatever is set up at the first use is
    // already in the counts taken below.
    connect();
    Session_ME::close();
    // The server runs in this process, so its sockets and threads count as well. The baseline has
    // to wait until it has let go of its player.
    auto isAlone = [&] {
        bool result = false;
        server.with([&](World& world) { result = world.players.empty(); });
        return result;
    };
    ASSERT_TRUE(client.until(isAlone));
    auto threads = entries("/proc/self/task"), files = entries("/proc/self/fd");
    DeafServer deaf;
    // Each round closes a link at three stages: after a login, right after an attempt has begun,
    // and during an attempt that nobody accepts. In odd rounds the server is silent.
    for (int i = 0; i < 20; ++i) {
        misbehave(server, {.isSilent = i % 2 == 1});
        connect();
        client.login("practice", "practice");
        Session_ME::close();
        client.connect(server, GetParam());
        Session_ME::close();
        Session_ME::connect("127.0.0.1", deaf.port());
        Session_ME::close();
    }
    // deaf opened its sockets after the count was taken, hence the addition.
    EXPECT_TRUE(client.until([&] { return isAlone() && entries("/proc/self/fd") <= files + deaf.files; }))
        << entries("/proc/self/fd") << " files, before " << files;
    EXPECT_EQ(entries("/proc/self/task"), threads);
}

TEST(AddressTest, AWebSocketAddressBringsItsOwnPort) {
    using enum Address::Transport;
    struct {
        std::string host;
        Address address;
    } cases[] = {
        {"play.example", {Tcp, "play.example", "19130", ""}},
        {"::1", {Tcp, "::1", "19130", ""}},
        {"ws://play.example:8000/", {WebSocket, "play.example", "8000", "/ws"}},
        {"WSS://play.example", {SecureWebSocket, "play.example", "443", "/ws"}},
        {"ws://[::1]:8000/game/one?a=b", {WebSocket, "::1", "8000", "/game/one?a=b"}},
        {"ws://[::1]", {WebSocket, "::1", "80", "/ws"}},
    };
    for (auto& c : cases) EXPECT_EQ(Address::parse(c.host, 19130), c.address) << c.host;
    for (const char* host : {"http://play.example", "ws://", "ws://play.example:"})
        EXPECT_THROW(Address::parse(host, 19130), std::invalid_argument) << host;
}
