#pragma once

#include "common/Pen.h"

// Simple things of the world that tiles and scenery share. `x`, `y` is the middle of their foot.
namespace duskhold::drawing {

// The line around what stands on the ground.
inline constexpr Colour OUTLINE = 0x22141a;

// What `draw` draws as one solid body: lit from the upper left, with a line around it.
void solid(Pen& pen, const std::function<void()>& draw);

void boulder(Pen& pen, double x, double y, double width, double height, Colour colour); // half its width
void leaves(Pen& pen, double x, double y, double size, Colour colour);                  // around their middle
void barrel(Pen& pen, double x, double y);
void crystal(Pen& pen, double x, double y, double width, double height, Colour colour); // half its width
void flower(Pen& pen, double x, double y, Colour colour);                               // from its blossom down

} // namespace duskhold::drawing
