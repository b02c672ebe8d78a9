#pragma once

#include "common/Sheet.h"

namespace duskhold::drawing {

void addLoginSky(Sheets& sheets);
void addClouds(Sheets& sheets);
void addLandscapes(Sheets& sheets);
void addWorldMap(Sheets& sheets);
void addRuins(Sheets& sheets);

// The colour at a place from 0 to 1 on a way through several.
Colour along(std::initializer_list<Colour> colours, double place);

// 0 below `from`, 1 above `to`, a soft step between.
double step(double from, double to, double value);

// Land that rises out of the sea, with a rough outline.
struct Island {
    double from, to, height;
    int seed;
    Colour colour;
};
void drawIsland(Pen& pen, double horizon, const Island& island);

} // namespace duskhold::drawing
