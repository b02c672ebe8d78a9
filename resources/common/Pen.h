#pragma once

#include "common/Palette.h"

#include <cairo.h>
#include <functional>
#include <initializer_list>
#include <memory>
#include <vector>

namespace duskhold::drawing {

struct Point {
    double x, y;
};

using Surface = std::shared_ptr<cairo_surface_t>;
Surface blankSurface(int width, int height); // device pixels, all transparent

// What an area is filled with: one colour, or colours that run from one point to another or outwards from a
// centre.
class Paint {
public:
    Paint(Colour colour);
    Paint(unsigned rgb) : Paint(Colour(rgb)) {}
    static Paint line(Point from, Point to, std::initializer_list<Colour> colours);
    static Paint down(double top, double bottom, std::initializer_list<Colour> colours) {
        return line({0, top}, {0, bottom}, colours);
    }
    static Paint across(double left, double right, std::initializer_list<Colour> colours) {
        return line({left, 0}, {right, 0}, colours);
    }
    static Paint round(Point centre, double radius, std::initializer_list<Colour> colours);

    cairo_pattern_t* pattern() const { return pattern_.get(); }

private:
    explicit Paint(cairo_pattern_t* pattern, std::initializer_list<Colour> colours);
    std::shared_ptr<cairo_pattern_t> pattern_;
};

// Draws one frame. Coordinates are logical pixels from the frame's top left corner, whatever the zoom; a shape
// that has to be crisp at zoom 1 keeps to whole pixels. A shape call sets the path; fill and stroke keep it, so
// that they can be chained: pen.ellipse(8, 8, 5, 4).fill(palette::gold).stroke(palette::ink, 1).
class Pen {
public:
    Pen(int width, int height, int zoom); // logical pixels

    int width() const { return width_; }
    int height() const { return height_; }
    int zoom() const { return zoom_; }
    const Surface& surface() const { return surface_; }
    cairo_t* cairo() const { return cairo_.get(); } // for what has no call here

    // Shapes.
    Pen& box(double x, double y, double width, double height);
    Pen& roundBox(double x, double y, double width, double height, double radius);
    Pen& ellipse(double x, double y, double radiusX, double radiusY);                  // around a centre
    Pen& arc(double x, double y, double radius, double fromDegrees, double toDegrees); // open; 0 is right, 90 down
    Pen& pie(double x, double y, double radius, double fromDegrees, double toDegrees);
    Pen& polygon(const std::vector<Point>& corners);
    Pen& line(const std::vector<Point>& corners);
    Pen& blob(const std::vector<Point>& around);   // a smooth closed shape through the points
    Pen& curve(const std::vector<Point>& through); // a smooth open line through the points
    Pen& star(double x, double y, double outer, double inner, int tips, double turnDegrees = 0);

    Pen& fill(const Paint& paint);
    Pen& stroke(const Paint& paint, double width); // round ends and joins

    // Moves, turns or mirrors what `draw` draws; clipped() shows it only inside the present path.
    void moved(double x, double y, const std::function<void()>& draw);
    void turned(double x, double y, double degrees, const std::function<void()>& draw); // around a point
    void scaled(double x, double y, double byX, double byY, const std::function<void()>& draw);
    void clipped(const std::function<void()>& draw);
    void faded(double alpha, const std::function<void()>& draw);

    // What `draw` draws, taken as one silhouette ...
    void outlined(Colour colour, double width, const std::function<void()>& draw);         // with a line around it
    void glowing(Colour colour, double radius, const std::function<void()>& draw);         // with a soft light
    void shadowed(double dx, double dy, double radius, const std::function<void()>& draw); // with a soft shadow
    void silhouette(Colour colour, double dx, double dy,
                    const std::function<void()>& draw); // alone, in one colour
    // ... with light on its upper left rim and shadow on its lower right one, each `depth` wide: gives flat shapes
    // a body.
    void embossed(double depth, double strength, const std::function<void()>& draw);
    // Draws `draw` again shifted by the frame's size in every direction, so that it joins with its own copies.
    void joined(const std::function<void()>& draw);

    // Lays a picture of the whole frame, in device pixels, over what is there.
    void lay(const Surface& layer);

private:
    Surface layer(const std::function<void()>& draw);
    void mask(const Surface& layer, Colour colour, double dx, double dy); // offset in logical pixels

    int width_, height_, zoom_;
    Surface surface_;
    std::shared_ptr<cairo_t> cairo_;
};

// The image's alpha made wider by `radius` device pixels on every side, without colour.
Surface spreadAlpha(const Surface& surface, double radius);
// Softens an image's alpha; `radius` in device pixels.
void blurAlpha(const Surface& surface, int radius);

// A number from 0 to 1 that is always the same for the same place and seed.
double chance(int x, int y = 0, int seed = 0);
// Soft hills and valleys from 0 to 1, a step apart. They repeat after the given numbers of steps, so that tiles
// join.
double noise(double x, double y, int stepsAcross, int stepsDown, int seed = 0);

} // namespace duskhold::drawing
