#pragma once

#include "platform/Object.h"

#include <cstdint>
#include <optional>

namespace duskhold {

class MainObject;

// The automatic attack of the own character: what it is at, the ground that it keeps to, and whom the player has
// turned to himself. Whom it may strike is Player::mayHunt.
class AutoFire {
public:
    enum State {
        OFF,
        READY,     // the player has switched it on: his next blow at a monster begins a hunt
        ATTACKING, // one monster, and is off after that
        HUNTING    // one monster after the other
    };
    State state() const { return now; }
    bool isRunning() const { return now >= ATTACKING; }
    bool isHunting() const { return now == HUNTING; }

    // The player strikes a monster: a hunt if it was ready for one.
    void begin();
    // Hunts until the next pause, ready or not.
    void hunt();
    // Something else comes first: a talk, death, another map. What was ready for a hunt is so again, and all else
    // is over.
    void pause() { now = isReady ? READY : OFF; }
    void getReady();
    void stop();

    // --- where it belongs ---
    // The surroundings of the place where it began. He comes back there from wherever a monster, a push or a
    // second life on the spot has taken him, for as long as he stays on that map; only the player takes him
    // elsewhere.
    struct Ground {
        int map;
        int x, y; // map pixels
    };
    // Null without one on this map.
    const Ground* ground() const;
    // Belongs here from now on.
    void settle(const MainObject& own);
    // Belongs where he next strikes.
    void leaveGround() { home.reset(); }

    // --- the player's own hand ---
    // He leads the character.
    void follow();
    // His next tap may have missed the monster.
    bool hasJustBegun() const;
    // He has chosen or struck somebody himself, who may be no prey.
    void yieldTo(MainObject& target, bool isPrey);
    // Automatic play doesn't take that monster from him until he has gone,
    bool isChosen(const MainObject& target) const;
    // and waits a moment while he is busy with somebody else, or walks step by step.
    bool isYielding() const;

private:
    State now = OFF;
    bool isReady = false; // whenever it isn't running
    std::optional<Ground> home;
    Weak<MainObject> chosen;
    bool isChosenPrey = false;
    int64_t begun = 0, led = 0, chosenAt = 0; // when that was, milliseconds since 1970
};

} // namespace duskhold
