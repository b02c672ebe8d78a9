#pragma once

namespace duskhold::animation {

// What moves by itself on maps. The client knows the numbers: it plays the sounds that go with them.
enum Name {
    TORCH = 0,
    HEN = 7,
    MOUSE = 9,
    FROG = 11,
    STREAM = 19,
    DROPS = 22,
    FOUNTAIN_JETS = 28,
    CAT = 29,
    SHIP = 50
};

// Lights that only the server knows.
enum Light { ARRIVAL = 1, AURA = 2 };

} // namespace duskhold::animation
