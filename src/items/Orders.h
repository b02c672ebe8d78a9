#pragma once

#include "items/MainItem.h"

#include <vector>

namespace duskhold {

struct Message;

// Something that an order names: a thing as the player has seen it, or what is paid for.
struct Named {
    enum Place {
        BAG,
        CHEST,
        KEEPER, // of pets
        BODY,   // a slot of what is worn
        SHOP,   // the goods of a shop
        STALL,  // and of another player
        WORKSHOP,
        CUPS,
        SHIP,
        SKILL,
        ATTRIBUTE,
        CLAN,
        WORLD_CHAT
    };
    bool isThing() const { return place <= KEEPER; }

    Place place;
    int category = 0, id = 0;
    Ref<MainItem> thing = nullptr;

    Named(Place place, int category = 0, int id = 0) : place(place), category(category), id(id) {}
    Named(Place place, const Ref<MainItem>& thing)
        : place(place), category(thing->ItemCatagory), id(thing->Id), thing(thing) {}
};

// A request that spends, sells, feeds, destroys or wears something. While it is open, nothing else is ordered that
// names the same.
struct Order {
    // What grows less when the first one is carried out, ends the order.
    std::vector<Named> names;
    // The message that tells what came of it, and nothing else: its command code and the first bytes of its
    // payload.
    struct Reply {
        int command = 0;
        std::vector<int> kinds = {}; // its first byte; none for any
        std::vector<int> about = {}; // the bytes behind that
    } reply = {};
    // It waits for no payment, and takes nothing out of the bag.
    bool costsNothing = false;
};

// The orders that are open, given by the player's hand and by automatic play. The server gives a number that has
// become free to the next thing: a second order that names it before the first one is answered would hit something
// else, and a second payment would pay again. GlobalService asks here before it sends one.
class Orders {
public:
    // Whether all that it names is still as the player has seen it, and waits for no answer. If he has pressed for
    // it himself, he is told to wait.
    static bool mayGo(const Order& order);
    // It has just been sent.
    static void begin(const Order& order);
    static bool isOpen(const Named& named) { return waitingTime(named) >= 0; }
    // For how many milliseconds an order on it has been open; -1 for none. Buttons and icons show that they wait.
    static int waitingTime(const Named& named);
    // A thing that is unlike others is on its way out of the bag. Automatic play names the next one when it is
    // gone.
    static bool isBagUnsettled();

    // A message of the server has been applied. One for the player alone may answer any order.
    static void hear(const Message& message, bool isForHimAlone);
    // In every tick.
    static void update();
    // A login: nothing more will be heard of what was ordered before.
    static void forget();
};

} // namespace duskhold
