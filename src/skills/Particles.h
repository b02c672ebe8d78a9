#pragma once

namespace duskhold {

// A small piece of an effect: a spark, a stone, a bullet, a drop of rain. Each effect says which fields it needs,
// and whether the places are pixels or thousandths of a pixel.
struct Particle {
    int x = 0, y = 0, vx = 0, vy = 0;
    int f = 0;   // ticks lived
    int fRe = 0; // ticks to live
    int frame = 0;
    int dis = 0; // variant, or transform of its picture
    int g = 0, v = 0, h = 0, limitY = 0, color = 0;

    void update() { x += vx, y += vy, ++f; }
};

// A line that flies.
struct MovingLine {
    int x0 = 0, y0 = 0, x1 = 0, y1 = 0, vx = 0, vy = 0;
    bool is2Line = false; // with a second one beside it
    int f = 0;            // ticks lived
    int fRe = 0;          // ticks to live
    int idColor = 0;
    int Rec_h = 0; // its height where it is drawn as a bar

    void update() { x0 += vx, y0 += vy, x1 += vx, y1 += vy, ++f; }
};

} // namespace duskhold
