#pragma once

#include "items/Item.h"

namespace duskhold {

class MainObject;

// Equipment of the bag that automatic play leaves to the player. By itself it gives away loot only: what he has
// bought, taken off, fetched from somewhere or offered to others is his to use, until it leaves the bag.
class Keepsakes {
public:
    static bool contains(const MainItem& item);
    // The player offers it to others. Its number is enough.
    static void add(const Item& offered);

    // --- what the server says ---
    // The equipment of the bag has changed, or come as a whole.
    static void followBag(const Item::Items& before, bool isWhole);
    // The player has taken equipment from the ground. The bag may tell of it before or afterwards.
    static void pickUp(const Ref<MainObject>& drop);
    // Another login: nothing is new in the first bag. What was kept and still lies there stays so.
    static void awaitBag();
};

} // namespace duskhold
