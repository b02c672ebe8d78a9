#pragma once

#include "common/Pen.h"

#include <functional>

namespace duskhold::drawing {

constexpr int TILE = 24; // logical pixels

// What a surface is made of. Everything here joins with its own copies after one tile.
struct Material {
    enum Kind { SOFT, RIPPLED, COBBLES, SLABS, PLANKS, ROCK } kind;
    Colour light, base, dark;
};
Colour surface(const Material& material, double x, double y);

struct Liquid {
    Colour foam, shallow, deep;
};

// Thirteen pieces compose an area of any shape on other ground: its corners and sides row by row, the middle among
// them, then the four pieces around a corner of the other ground that reaches into the area.
enum Piece {
    TOP_LEFT,
    TOP,
    TOP_RIGHT,
    LEFT,
    MIDDLE,
    RIGHT,
    BOTTOM_LEFT,
    BOTTOM,
    BOTTOM_RIGHT,
    INNER,
    PIECES = 13
};

void drawGround(Pen& pen, const Material& ground);
void drawPath(Pen& pen, const Material& ground, const Material& path, int piece);
// `phase` 0 or 1: the waves move between the two.
void drawWater(Pen& pen, const Material& ground, const Material& bank, const Liquid& liquid, int piece, int phase);
// Higher ground that shows its wall where it ends towards the viewer.
void drawCliff(Pen& pen, const Material& ground, const Material& top, const Material& wall, int piece);
// Water that falls down a wall; the frames 0 to 3 run in a circle.
void drawWaterfall(Pen& pen, const Material& wall, const Liquid& liquid, int kind, int frame);

} // namespace duskhold::drawing
