#pragma once

#include "skills/EffectEnd.h"

#include <span>

namespace duskhold {

// What an end effect with one code does. Without functions of its own it shows the frames of its picture in turn,
// in the middle of its place, until its life is over.
struct EffectEndRow {
    int code = -1;
    int image = -1; // effect picture
    int life = 0;   // ticks
    int pace = 1;   // ticks per frame

    void (*setUp)(EffectEnd& effect) = nullptr;
    void (*update)(EffectEnd& effect) = nullptr; // one tick
    void (*paint)(const EffectEnd& effect, mGraphics& g) = nullptr;

    bool isUnderObjects = false;
    bool endsItself = false; // whatever its life is
};

// The behaviour of all end effects, put together from the rows of the families. Each family has a source file of
// its own: a new code is a row there, and its functions above it.
class EffectEndTable {
public:
    // A code without behaviour has an empty row, which ends at once.
    static const EffectEndRow& row(int code);

private:
    using Rows = std::span<const EffectEndRow>;

    // Flashes, and what lasts for as long as something else.
    static Rows pictures();
    // Marks on the ground, which fade.
    static Rows marks();
    // Pieces that fly apart.
    static Rows bursts();
    // Sparks over the slots of the workshop and the lottery.
    static Rows sparks();
};

} // namespace duskhold
