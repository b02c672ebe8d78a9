#pragma once

#include "common/Pen.h"
#include "common/Sheet.h"

namespace duskhold::drawing {

// Something that moves by itself, drawn with the point where it is put at (0, 0). Its number is the one by which
// the client or a map asks for it.
struct Animation {
    int id, width, height;
    int left, below; // how much of a frame lies to the left of the point, and how much under it
    void (*draw)(Pen&, int frame);
    int frames = 8;              // an even number
    int ticks = 3;               // that each of them is shown ...
    std::vector<int> order = {}; // ... unless they run in this order, one each tick
};
using Animations = std::vector<Animation>;

extern const Animations STATES;       // around a person or a monster
extern const Animations SURROUNDINGS; // on maps

// A light on somebody or at a place, which the server describes: each frame has a part before him and perhaps one
// behind. Both are as large, with the point where he stands in the middle, `below` pixels above the lower edge.
struct Light {
    int id, width, height, below;
    void (*inFront)(Pen&, int frame);
    void (*behind)(Pen&, int frame);
};
extern const std::vector<Light> LIGHTS;

// What the wind carries over the map: each particle keeps to a frame, or flutters from one to the next.
void addWeather(Sheets& sheets);

} // namespace duskhold::drawing
