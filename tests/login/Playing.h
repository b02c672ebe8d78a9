#pragma once

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "login/Road.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalService.h"
#include "practice/Conversation.h"
#include "practice/Player.h"
#include "world/Player.h"

namespace duskhold::test {

// The client of a player who has entered the game with his first character, in the village where everybody begins.
class Playing : public Road {
public:
    explicit Playing(practice::Server& server, int width = 1024, int height = 600, bool isMobile = false)
        : Road(server, width, height, isMobile), server(server) {
        logIn("practice", "practice");
        EXPECT_TRUE(shows(GameCanvas::selectChar));
        click(GameCanvas::hw() - 80, GameCanvas::h() - 70);
        enterMap();
    }

    // The character is chosen, its map arrives, and the server knows that he is there.
    void enterMap() {
        EXPECT_TRUE(shows(GameCanvas::game));
        EXPECT_TRUE(until([&] {
            bool isThere = false;
            server.with([&](practice::World& world) {
                isThere = std::ranges::any_of(world.players, [](const practice::Player* player) {
                    return player->person && player->person->place;
                });
            });
            return isThere;
        }));
        settle();
    }

    // Lets the server say something to the player.
    void hear(const std::function<void(practice::Player&)>& say) {
        server.with([&](practice::World& world) { say(*world.players.at(0)); });
    }
    // The payload of the next request with this command.
    Bytes answer(int command) {
        std::optional<Bytes> found;
        EXPECT_TRUE(until([&] {
            server.with([&](practice::World& world) {
                for (const Message& request : world.received)
                    if (request.command == command) found = request.payload;
                if (found) world.received.clear();
            });
            return bool(found);
        })) << "request "
            << command;
        return found.value_or(Bytes());
    }
    // Each side has heard all that the other one has said until now. Who closes the client sooner may lose the
    // last of it; who acts sooner may be interrupted.
    void settle() {
        constexpr int save = 0, record = 100; // which no client reads
        const Bytes mark = {++marks};
        GlobalService::Save_RMS_Server(save, record, mark);
        EXPECT_TRUE(until([&] {
            bool isHeard = false;
            hear([&](practice::Player& player) { isHeard = player.character->records[record] == mark; });
            return isHeard;
        }));
        const int health = 1000, unusual = -1 - marks; // what is told too often may arrive in the next settling
        EXPECT_TRUE(until([&] {
            hear([=](practice::Player& player) { practice::tellPoints(player, health, unusual); });
            return Player::PointArena() == unusual;
        }));
        Player::PointArena() = 0;
    }
    // So much time passes at once, also in a world whose clock stands, and what is said by then is heard.
    void skip(int milliseconds) {
        host::HeldClock::advance(milliseconds / 1000.0);
        server.with([=](practice::World& world) { world.advance(milliseconds); });
        stage.step(4);
    }
    int requests(int command) {
        int count = 0;
        server.with([&](practice::World& world) {
            for (const Message& request : world.received) count += request.command == command;
        });
        return count;
    }

    practice::Server& server;

private:
    uint8_t marks = 0;
};

} // namespace duskhold::test
