#pragma once

#include "game/MainItemMap.h"
#include "skills/PieceAnimation.h"

#include <cstdint>
#include <string>

namespace duskhold {

class mGraphics;

// An animation that runs by itself on the map or on an object: a fire, a fountain, a cat. Some have a sound.
class EffectAuto final : public MainItemMap {
public:
    // What it does after its last frame: shows nothing for `value` ticks, starts again, shows nothing for `value`
    // seconds, runs `loop` times more, or starts again with a chance of one in `value`.
    enum Play { REPLAY_AFTER_TICKS, REPLAY, REPLAY_AFTER_SECONDS, REPLAY_COUNTED, REPLAY_BY_CHANCE };
    // What it does to the object that has it.
    enum Move { MOVE_FREE, MOVE_LOCKED, MOVE_HIDDEN };

    // As the data of a map describes it: eight numbers with semicolons between. Throws when they are none.
    explicit EffectAuto(const std::string& definition);
    // One of the packaged ones.
    EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff);
    // Those of the server. Without data it waits for them.
    // Runs once.
    EffectAuto(int id, int x, int y, ByteView datasv);
    // On the map.
    EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff, ByteView datasv, int loop = 0);
    // On an object, until a moment in milliseconds since 1970; (dxx, dyy) is its place on it.
    EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff, ByteView datasv, int64_t timelive,
               int canmove, int dxx, int dyy);

    void update() override;
    // At its own place.
    void paint(mGraphics& g) override;
    // On an object that stands there.
    void paint(mGraphics& g, int xp, int yp);

    bool wantdestroy = false; // it has ended; its owner drops it
    int64_t timelive = 0;

    // Whether it holds its object in place now; and, whatever the name says, whether it hides it.
    bool lockmoveByeffAuto() const;
    bool CanpaintByeffauto() const;

private:
    void setUp(ByteView datasv);
    // One tick of its run, and what comes after its last frame.
    void step();
    void replay();
    void restart();
    void playAmbience();
    void paintAt(mGraphics& g, int x, int y) const;

    int typeEffect = REPLAY, valueEffect = 0, Loop = 0;
    int Typemove = MOVE_FREE;
    int dxx = 0, dyy = 0;
    int indexSound = -1, timePlaySound = 0; // its sound, and that this is heard once in so many times
    Ref<PieceAnimation> eff;                // empty until it is there
    int ticksWaited = 0;
    bool isPaint = true;   // false between two runs
    int f = 0;             // ticks of the run
    int nCountReplay = 0;  // ticks since it ended
    int64_t timeBegin = 0; // when it began, in milliseconds
};

} // namespace duskhold
