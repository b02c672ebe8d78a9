#pragma once

#include "items/Item.h"

#include <string>

namespace duskhold {

class MainObject;

// The equipment of the bag that automatic play may give away: what the character has been seen to take from the
// ground. All else is the player's, however it came there. The device remembers it for each character.
class Loot {
public:
    static bool contains(const MainItem& item);
    static void add(const Ref<MainItem>& item);
    // The player's own hand has named it in an order: it is his from then on, whatever comes of that.
    static void keep(int category, int id);

    // --- what the server says ---
    // The equipment of the bag has changed, or come as a whole.
    static void followBag(bool isWhole);
    // Somebody has taken equipment from the ground. The bag may tell of the own one before or afterwards.
    static void pickUp(const Ref<MainObject>& drop, bool isOwn);
    // The character asks for it. If the line breaks before the answer, the next bag shows whether he has got it.
    static void ask(const Ref<MainObject>& drop);
    static void loseLine();

    // --- what the device remembers ---
    // Another login: somebody begins to play, maybe the same as before, or whom another tab has played.
    static void load(const std::string& character);
    // In every tick: what has changed is written down soon, and at once what isn't loot any more.
    static void update();
    static void save();
};

} // namespace duskhold
