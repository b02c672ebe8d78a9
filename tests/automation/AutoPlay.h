/*
 * Sets up a client with a healthy player on a quiet map and records what automatic play sends to
 * the practice server. A test adds monsters, dropped things or bag items, lets time pass with
 * tick() or sentWithin(), and compares the requests. Reading them also clears them, so each
 * reading covers the time since the last one.
 */
#pragma once

#include "Patience.h"
#include "app/ServedClient.h"
#include "app/StillGame.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "tabs/TabInput.h"
#include "world/MainMonster.h"
#include "world/Player.h"

#include <string>
#include <vector>

namespace duskhold::test {

// A character who stands on a map on which nothing happens by itself, and what automatic play asks the server for.
class AutoPlay : public ServedClient {
public:
    explicit AutoPlay(int width = 480, int height = 320, bool isMobile = false)
        : ServedClient(width, height, isMobile) {
        stage.host.loop.add(keys);
        StillGame::play();
        GameScreen::player() = player;
        GameScreen::Vecplayers() = {player};
        GameScreen::isMapLang() = false;
        LoadMap::me()->idMap = 1;
        LoadMapScreen::isNextMap() = true;
        Player::maxInven() = 20;
        player->hp = player->maxHp = player->mp = player->maxMp = 1000;
        Player::PointSucKhoe() = 1;
        GlobalService::Request_Area();
        received(1); // from now on requests go out at once
        // Drops the requests of the setup, so that the first sent() reports only what the test has
        // caused.
        server.with([](practice::World& world) { world.received.clear(); });
    }
    // The loop was given a member of this object, so it has to let go of it before the member is
    // destroyed.
    ~AutoPlay() { stage.host.loop.remove(keys); }

    struct Request {
        int command;
        Bytes payload;
        bool operator==(const Request&) const = default;
        // GoogleTest finds this by its name and prints a failed comparison as the command and its
        // bytes.
        friend void PrintTo(const Request& request, std::ostream* out) {
            *out << request.command << ":";
            for (int byte : request.payload) *out << " " << byte;
        }
    };
    // What has been sent since the last call. No time passes.
    std::vector<Request> sent() {
        constexpr int mark = Cmd_Message::UPDATE_STATUS_AREA;
        GlobalService::Request_Area();
        std::vector<Request> requests;
        bool isComplete = false;
        auto collect = [&](practice::World& world) {
            for (const Message& request : world.received) {
                isComplete |= request.command == mark;
                if (request.command != mark) requests.push_back({request.command, request.payload});
            }
            world.received.clear();
        };
        awaits([&] { return isComplete; }, [&] { server.with(collect); });
        return requests;
    }
    // The same after some seconds of play.
    std::vector<Request> sentWithin(double seconds) {
        // Fifty ticks make a second, so 0.5 seconds are 25 ticks.
        tick(static_cast<int>(seconds * 50));
        return sent();
    }

    Ref<MainMonster> addMonster(int id, int x, const std::string& name = "Sói") {
        auto monster = make<MainMonster>();
        monster->typeObject = MainObject::CAT_MONSTER;
        monster->ID = id;
        monster->name = name;
        monster->x = x;
        // On the player's own height the distance is just the difference in x: a monster at 130 is
        // 30 away from the player at 100.
        monster->y = player->y;
        monster->hp = monster->maxHp = 100;
        monster->isInfo = true;
        GameScreen::addPlayer(monster);
        return monster;
    }
    // Without an x the thing lies 20 pixels to the right of the player.
    Ref<MainObject> drop(int id, int kind, int color, int x = 120) {
        auto item = make<MainObject>();
        item->typeObject = kind;
        item->ID = id;
        item->colorName = color;
        item->x = x;
        item->y = player->y;
        GameScreen::addPlayer(item);
        return item;
    }
    static Ref<MainItem> carry(int category, int id, const std::string& name, int color = 0) {
        auto item = make<MainItem>();
        item->ItemCatagory = category;
        item->Id = id;
        item->itemName = name;
        item->colorNameItem = color;
        // One piece that may be sold is the default; tests change the returned item where they
        // need something else.
        item->numPotion = item->canSell = 1;
        item->typePotion = 9;
        Item::VecInvetoryPlayer().addElement(item);
        return item;
    }

    Ref<Player> player = make<Player>(7, 0, "Minh", 100, 100);

private:
    // As the host of the tabs does it.
    struct Keys : host::Component {
        void frame(double) override { TabInput::collect(); }
    } keys;
};

} // namespace duskhold::test
