#pragma once

#include "common/Pen.h"

// Pieces that pictures are put together from; x, y, width and height are logical pixels of the frame.
namespace duskhold::drawing {

// A raised surface: lit from the upper left, dark at the lower right, with an ink line around it.
void bevel(Pen& pen, double x, double y, double width, double height, Colour colour, double radius = 2);

// A plank of dark wood with its grain along the longer side.
void woodPanel(Pen& pen, double x, double y, double width, double height, int seed = 0);

// Old paper, darker towards its edges.
void parchmentPanel(Pen& pen, double x, double y, double width, double height, double radius = 0);

// A hollow frame of wood between two gold lines, `thickness` wide; what is inside stays as it was.
void woodFrame(Pen& pen, double x, double y, double width, double height, double thickness = 4);

// A rounded line of gold that shines at the top and darkens downwards.
void goldLine(Pen& pen, double x, double y, double width, double height, double radius = 2, double thickness = 1);

// A cut stone with a highlight, around a centre.
void gem(Pen& pen, double x, double y, double radius, Colour colour);

// A coin seen from the front; `turn` from 0 (full face) to 1 (its edge) squeezes it.
void coin(Pen& pen, double x, double y, double radius, double turn = 0);

// The soft dark ellipse below something that stands.
void groundShadow(Pen& pen, double x, double y, double radiusX, double radiusY);

// The colours of something that shines, from its rim to its heart.
struct Ramp {
    Colour rim, body, light, heart;
};
inline constexpr Ramp EMBER{palette::red, palette::orange, palette::yellow, palette::yellowLight};

// A tongue of fire that stands on a point. It flickers with its phase, the same again after 8.
void flame(Pen& pen, double x, double y, double size, double phase, const Ramp& ramp = EMBER);

// Covers the frame with a colour whose brightness wanders by `strength`; joins with its own copies. `grain` is the
// size of the spots; `stretch` makes them longer, for wood.
void mottle(Pen& pen, Colour colour, double strength, double grain, int seed = 0, double stretch = 1);

} // namespace duskhold::drawing
