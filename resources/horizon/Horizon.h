#pragma once

#include "common/Sheet.h"

namespace duskhold::drawing {

void addLoginSky(Sheets& sheets);

// The colour at a place from 0 to 1 on a way through several.
Colour along(std::initializer_list<Colour> colours, double place);

// 0 below `from`, 1 above `to`, a soft step between.
double step(double from, double to, double value);

} // namespace duskhold::drawing
