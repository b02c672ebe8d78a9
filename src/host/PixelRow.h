#pragma once

#include "host/Texture.h"

namespace duskhold::host {

// Lays `count` pixels of a row over others, each multiplied with a colour beforehand. What lies below is opaque,
// and stays so.
void blendRow(Pixel* under, const Pixel* over, int count, Pixel tint);
// The same with one colour for all of them.
void fillRow(Pixel* under, int count, Pixel color);

} // namespace duskhold::host
