#pragma once

#include "net/GameClient.h"
#include "practice/Player.h"
#include "practice/World.h"

namespace duskhold {

// A player without a client: he enters the practice world and says and hears message by message.
class Visitor : public GameClient {
public:
    using Code = duskhold::Cmd_Message;

    // With a new character of his own, who has found the way to the village.
    Visitor(practice::Server& server, int tab, const std::string& name, int clazz = 0)
        : GameClient(tab), server(server), name(name) {
        connect(server);
        login(name, "secret");
        next(Code::LIST_CHAR);
        send(Code::CREATE_CHAR, [&](myWriter& out) {
            out.writeByte(clazz);
            out.writeUTF(name);
            out.write(Bytes{1, 8, 0});
        });
        const Bytes characters = next(Code::LIST_CHAR);
        myReader in(characters);
        in.readByte();
        const int character = in.readInt();
        server.with([&](practice::World& world) {
            world.enter(name, "secret")->characters.front().spot = {practice::VILLAGE, 20, 17};
        });
        send(Code::SELECT_CHAR, [&](myWriter& out) {
            out.writeByte(0);
            out.writeInt(character);
        });
        const Bytes sheet = next(Code::MAIN_CHAR_INFO);
        id = myReader(sheet).readShort();
        next(Code::CHANGE_MAP);
        arrive();
    }

    // Says that he stands on the map that was sent, and waits until the others are shown to him.
    void arrive() {
        send(Code::CHANGE_MAP);
        next(Code::NPC_BIG);
        next(Code::OBJECT_MOVE);
    }
    void walk(int x, int y) {
        send(Code::OBJECT_MOVE, [&](myWriter& out) {
            out.writeShort(x);
            out.writeShort(y);
        });
    }

    struct Position {
        int kind, id, x, y;
    };
    // Where the next message shows somebody.
    Position see(int kind, int who) {
        for (;;) {
            const Bytes moves = next(Code::OBJECT_MOVE);
            for (myReader in(moves); in.available() > 0;) {
                Position seen;
                seen.kind = in.readByte();
                in.readShort();
                seen.id = in.readShort();
                seen.x = in.readShort();
                seen.y = in.readShort();
                in.readByte();
                if (seen.kind == kind && seen.id == who) return seen;
            }
        }
    }
    // Looks at his character on the server, or changes it.
    void with(const std::function<void(practice::Player&)>& work) {
        server.with([&](practice::World& world) { work(*world.playerOf(name)); });
    }

    practice::Server& server;
    const std::string name;
    int id = 0; // on the map
};

} // namespace duskhold
