/*
 * Turns chained shape and paint calls into cairo drawing on one frame. A shape call replaces the
 * context's path, fill() and stroke() paint it, and the calls that take a callback run it under a
 * changed transform, clip or target. The silhouette effects first send the callback's drawing
 * through layer() to a surface of its own, reshape or blur its alpha with spreadAlpha() or
 * blurAlpha(), and put the parts back with mask() and lay(). Layers are in device pixels and
 * already hold the transform, so it must not be applied to them twice. The numeric functions at
 * the end give repeatable values by place.
 */
#include "common/Pen.h"

#include <cmath>
#include <numbers>
#include <stdexcept>

namespace duskhold::drawing {

namespace {

constexpr double radians(double degrees) { return degrees * std::numbers::pi / 180; }

} // namespace

Surface blankSurface(int width, int height) {
    Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy);
    // Cairo reports failure, such as a size it can't serve, through a surface in an error state
    // and not through null. The pointer owns that surface already, so the throw releases it too.
    if (cairo_surface_status(surface.get()) != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error("no room to draw in");
    return surface;
}

Paint::Paint(Colour c) : pattern_(cairo_pattern_create_rgba(c.r, c.g, c.b, c.a), cairo_pattern_destroy) {}

// Takes ownership of `pattern`, and spreads the colours evenly: three of them get their stops at
// 0, 0.5 and 1.
Paint::Paint(cairo_pattern_t* pattern, std::initializer_list<Colour> colours)
    : pattern_(pattern, cairo_pattern_destroy) {
    double place = 0;
    for (const Colour& c : colours) {
        cairo_pattern_add_color_stop_rgba(pattern, place, c.r, c.g, c.b, c.a);
        // With a single colour the divisor would be 0 without the lower bound; its one stop stays
        // at 0.
        place += 1.0 / std::max<size_t>(1, colours.size() - 1);
    }
}

Paint Paint::line(Point from, Point to, std::initializer_list<Colour> colours) {
    return Paint(cairo_pattern_create_linear(from.x, from.y, to.x, to.y), colours);
}

Paint Paint::round(Point centre, double radius, std::initializer_list<Colour> colours) {
    return Paint(cairo_pattern_create_radial(centre.x, centre.y, 0, centre.x, centre.y, radius), colours);
}

// The surface has device pixels, and the scale set here lets all later calls use logical ones: 32
// by 20 at zoom 3 is a surface of 96 by 60. `surface_` is declared before `cairo_`, so it exists
// when the context is made on it.
Pen::Pen(int width, int height, int zoom)
    : width_(width), height_(height), zoom_(zoom), surface_(blankSurface(width * zoom, height * zoom)),
      cairo_(cairo_create(surface_.get()), cairo_destroy) {
    cairo_scale(cairo(), zoom, zoom);
}

Pen& Pen::box(double x, double y, double width, double height) {
    cairo_new_path(cairo());
    cairo_rectangle(cairo(), x, y, width, height);
    return *this;
}

Pen& Pen::roundBox(double x, double y, double width, double height, double radius) {
    // Corners can't take more than half a side: a box of 10 by 4 with radius 5 gets radius 2. The
    // arcs then never overlap, and cairo joins each to the next with a straight line.
    radius = std::min({radius, width / 2, height / 2});
    cairo_new_path(cairo());
    cairo_arc(cairo(), x + width - radius, y + radius, radius, radians(-90), 0);
    cairo_arc(cairo(), x + width - radius, y + height - radius, radius, 0, radians(90));
    cairo_arc(cairo(), x + radius, y + height - radius, radius, radians(90), radians(180));
    cairo_arc(cairo(), x + radius, y + radius, radius, radians(180), radians(270));
    cairo_close_path(cairo());
    return *this;
}

Pen& Pen::ellipse(double x, double y, double radiusX, double radiusY) {
    cairo_new_path(cairo());
    // A scale by 0 can't be inverted and would put the whole context into an error state, so a
    // flat ellipse is just an empty path.
    if (radiusX <= 0 || radiusY <= 0) return *this;
    cairo_save(cairo());
    cairo_translate(cairo(), x, y);
    cairo_scale(cairo(), radiusX, radiusY);
    cairo_arc(cairo(), 0, 0, 1, 0, radians(360));
    // The path outlives the restore, as it isn't part of the saved state. Restoring before any
    // stroke() keeps the line equally wide all round instead of stretched with the circle.
    cairo_restore(cairo());
    cairo_close_path(cairo());
    return *this;
}

Pen& Pen::arc(double x, double y, double radius, double fromDegrees, double toDegrees) {
    cairo_new_path(cairo());
    cairo_arc(cairo(), x, y, radius, radians(fromDegrees), radians(toDegrees));
    return *this;
}

Pen& Pen::pie(double x, double y, double radius, double fromDegrees, double toDegrees) {
    cairo_new_path(cairo());
    // Starting at the centre makes cairo_arc() add the first straight edge by itself; closing the
    // path adds the second.
    cairo_move_to(cairo(), x, y);
    cairo_arc(cairo(), x, y, radius, radians(fromDegrees), radians(toDegrees));
    cairo_close_path(cairo());
    return *this;
}

Pen& Pen::line(const std::vector<Point>& corners) {
    cairo_new_path(cairo());
    // On an empty path cairo_line_to() only moves, so the first corner needs no case of its own.
    for (const Point& p : corners) cairo_line_to(cairo(), p.x, p.y);
    return *this;
}

Pen& Pen::polygon(const std::vector<Point>& corners) {
    line(corners);
    cairo_close_path(cairo());
    return *this;
}

// Needs at least one point. Each stretch is a Bézier curve whose handles are a sixth of the way
// between a point's two neighbours: with neighbours at (0, 0) and (12, 6) the handle stands (2, 1)
// off the point. Both stretches that meet there use the same direction, so there is no kink. The
// indices wrap round to close the shape.
Pen& Pen::blob(const std::vector<Point>& around) {
    const size_t count = around.size();
    cairo_new_path(cairo());
    cairo_move_to(cairo(), around[0].x, around[0].y);
    for (size_t i = 0; i < count; i++) {
        const Point &before = around[(i + count - 1) % count], &from = around[i], &to = around[(i + 1) % count],
                    &after = around[(i + 2) % count];
        cairo_curve_to(cairo(), from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
                       to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
    cairo_close_path(cairo());
    return *this;
}

// The same handles as in blob(), but without wrapping: at either end the end point stands in for
// its missing neighbour. Needs at least one point; with just one the path has no stretch.
Pen& Pen::curve(const std::vector<Point>& through) {
    const size_t last = through.size() - 1;
    cairo_new_path(cairo());
    cairo_move_to(cairo(), through[0].x, through[0].y);
    for (size_t i = 0; i < last; i++) {
        const Point &before = through[i ? i - 1 : 0], &from = through[i], &to = through[i + 1],
                    &after = through[std::min(i + 2, last)];
        cairo_curve_to(cairo(), from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
                       to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
    return *this;
}

Pen& Pen::star(double x, double y, double outer, double inner, int tips, double turnDegrees) {
    std::vector<Point> corners;
    for (int i = 0; i < tips * 2; i++) {
        // Corners alternate between outer and inner, and the -90 makes the first tip point up.
        // Five tips are 36 degrees apart from their notches: tip at -90, notch at -54, tip at -18.
        double angle = radians(turnDegrees - 90 + i * 180.0 / tips), radius = i % 2 ? inner : outer;
        corners.push_back({x + std::cos(angle) * radius, y + std::sin(angle) * radius});
    }
    return polygon(corners);
}

Pen& Pen::fill(const Paint& paint) {
    cairo_set_source(cairo(), paint.pattern());
    cairo_fill_preserve(cairo());
    return *this;
}

Pen& Pen::stroke(const Paint& paint, double width) {
    cairo_set_source(cairo(), paint.pattern());
    // Cairo measures the width under the current transform, so 1 covers three device pixels at
    // zoom 3.
    cairo_set_line_width(cairo(), width);
    cairo_set_line_cap(cairo(), CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(cairo(), CAIRO_LINE_JOIN_ROUND);
    cairo_stroke_preserve(cairo());
    return *this;
}

void Pen::moved(double x, double y, const std::function<void()>& draw) {
    cairo_save(cairo());
    cairo_translate(cairo(), x, y);
    draw();
    cairo_restore(cairo());
}

// Cairo applies the last transform first: a point is shifted so that (x, y) is the origin, turned,
// and shifted back. That keeps (x, y) in place.
void Pen::turned(double x, double y, double degrees, const std::function<void()>& draw) {
    cairo_save(cairo());
    cairo_translate(cairo(), x, y);
    cairo_rotate(cairo(), radians(degrees));
    cairo_translate(cairo(), -x, -y);
    draw();
    cairo_restore(cairo());
}

// Works like turned(), with (x, y) staying put. A factor of -1 mirrors: with byX = -1, what is
// drawn at x + 3 lands at x - 3.
void Pen::scaled(double x, double y, double byX, double byY, const std::function<void()>& draw) {
    cairo_save(cairo());
    cairo_translate(cairo(), x, y);
    cairo_scale(cairo(), byX, byY);
    cairo_translate(cairo(), -x, -y);
    draw();
    cairo_restore(cairo());
}

void Pen::clipped(const std::function<void()>& draw) {
    cairo_save(cairo());
    // This uses up the path, so `draw` starts with an empty one. The restore brings back the
    // former clip, but not the path.
    cairo_clip(cairo());
    draw();
    cairo_restore(cairo());
}

void Pen::faded(double alpha, const std::function<void()>& draw) {
    // The group is faded as one picture. Two opaque shapes that overlap come out at 0.5 everywhere
    // with alpha 0.5; faded one by one, they would reach 0.75 where they overlap.
    cairo_push_group(cairo());
    draw();
    cairo_pop_group_to_source(cairo());
    cairo_paint_with_alpha(cairo(), alpha);
}

// Runs `draw` with this same pen pointed at a new surface. The present transform goes along, so
// zoom and any enclosing moved() or turned() still hold; clip, operator and path start afresh. An
// outer clip takes effect when the layer is laid back.
Surface Pen::layer(const std::function<void()>& draw) {
    Surface surface = blankSurface(width_ * zoom_, height_ * zoom_);
    std::shared_ptr<cairo_t> inner(cairo_create(surface.get()), cairo_destroy);
    cairo_matrix_t matrix;
    cairo_get_matrix(cairo(), &matrix);
    cairo_set_matrix(inner.get(), &matrix);
    // Callbacks draw through the pen they captured, so its context is exchanged while they run.
    // The second swap puts the former one back, which also lets layers nest.
    cairo_.swap(inner);
    draw();
    cairo_.swap(inner);
    cairo_surface_flush(surface.get());
    return surface;
}

// Paints `colour` through the layer's alpha; the layer's own colours don't count. The offset is
// applied without the transform, so a shadow falls the same way even inside turned().
void Pen::mask(const Surface& layer, Colour colour, double dx, double dy) {
    cairo_save(cairo());
    cairo_identity_matrix(cairo());
    cairo_set_source_rgba(cairo(), colour.r, colour.g, colour.b, colour.a);
    cairo_mask_surface(cairo(), layer.get(), dx * zoom_, dy * zoom_);
    cairo_restore(cairo());
}

void Pen::lay(const Surface& layer) {
    cairo_save(cairo());
    cairo_identity_matrix(cairo());
    cairo_set_source_surface(cairo(), layer.get(), 0, 0);
    cairo_paint(cairo());
    cairo_restore(cairo());
}

// The widened silhouette lies under the whole shape, and laying the shape over it leaves just the
// rim in view.
void Pen::outlined(Colour colour, double width, const std::function<void()>& draw) {
    Surface shape = layer(draw);
    mask(spreadAlpha(shape, width * zoom_), colour, 0, 0);
    lay(shape);
}

void Pen::glowing(Colour colour, double radius, const std::function<void()>& draw) {
    // blurAlpha() works in place, so `light` has to be a copy with its own pixels for `shape` to
    // stay sharp.
    Surface shape = layer(draw), light = layer([&] { lay(shape); });
    // Half the radius, because the blur makes two passes that each reach that far: radius 4 at
    // zoom 2 gives 4, which reaches 8 device pixels.
    blurAlpha(light, static_cast<int>(std::lround(radius * zoom_ / 2)));
    mask(light, colour, 0, 0);
    // Painting twice strengthens the light: with an opaque colour, alpha 0.5 becomes 0.75.
    mask(light, colour, 0, 0);
    lay(shape);
}

void Pen::shadowed(double dx, double dy, double radius, const std::function<void()>& draw) {
    Surface shape = layer(draw), dark = layer([&] { lay(shape); });
    blurAlpha(dark, static_cast<int>(std::lround(radius * zoom_ / 2)));
    mask(dark, palette::ink.alpha(0.55), dx, dy);
    lay(shape);
}

void Pen::silhouette(Colour colour, double dx, double dy, const std::function<void()>& draw) {
    mask(layer(draw), colour, dx, dy);
}

void Pen::embossed(double depth, double strength, const std::function<void()>& draw) {
    Surface shape = layer(draw);
    for (int side : {-1, 1}) {
        // The rim: what the shape covers and its copy, shifted away from that side, does not.
        Surface rim = layer([&] {
            lay(shape);
            // With this operator mask() erases instead of painting. It is set on the layer's own
            // context and ends with it. For side -1 the erasing copy moves right and down, which
            // leaves the upper left rim.
            cairo_set_operator(cairo(), CAIRO_OPERATOR_DEST_OUT);
            mask(shape, palette::ink, -side * depth * 0.7, -side * depth);
        });
        Surface lit = layer([&] {
            lay(shape);
            // Paints only where the shape already is and keeps its alpha, so the second round
            // finds the same outline.
            cairo_set_operator(cairo(), CAIRO_OPERATOR_ATOP);
            mask(rim, (side < 0 ? palette::white : palette::shade).alpha(strength), 0, 0);
        });
        shape = lit;
    }
    lay(shape);
}

// Runs `draw` nine times, so it has to draw the same thing each time. What sticks out 2 pixels
// past the right edge comes back in at the left.
void Pen::joined(const std::function<void()>& draw) {
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++) moved(x * width_, y * height_, draw);
}

// Lays copies of the alpha, shifted to places on a circle, over one another. The result holds
// alpha alone, which is what mask() reads.
Surface spreadAlpha(const Surface& surface, double radius) {
    cairo_surface_flush(surface.get());
    const int width = cairo_image_surface_get_width(surface.get()),
              height = cairo_image_surface_get_height(surface.get()),
              stride = cairo_image_surface_get_stride(surface.get());
    const unsigned char* from = cairo_image_surface_get_data(surface.get());
    // The alpha with empty room around it, so that every shift stays inside.
    const int room = static_cast<int>(std::ceil(radius)) + 1, across = width + 2 * room, down = height + 2 * room;
    // `open` is the share of each pixel not yet covered. Copies multiply it down: two that cover
    // half each leave 0.25, so the alpha is 0.75.
    std::vector<float> alpha(static_cast<size_t>(across) * down), open(alpha.size(), 1);
    // The filled rows limit the work below. In an empty image `bottom` stays -1 and no copy is
    // made.
    int top = height, bottom = -1;
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            if (const unsigned char value = from[y * stride + x * 4 + 3]) {
                alpha[(y + room) * across + x + room] = value / 255.f;
                top = std::min(top, y);
                bottom = y;
            }
    // About five copies per pixel of radius keep neighbours little more than a pixel apart on the
    // circle; radius 2.4 gives 12 copies, 30 degrees apart.
    const int steps = std::max(8, static_cast<int>(std::ceil(radius * 5)));
    for (int i = 0; i < steps && bottom >= 0; i++) {
        const double angle = radians(i * 360.0 / steps), dx = -std::cos(angle) * radius,
                     dy = -std::sin(angle) * radius;
        // Rounding down, also below 0, keeps the shares between 0 and 1: a shift of -1.3 gives -2
        // and share 0.7, so the pixel at -2 weighs 0.3 and the one at -1 weighs 0.7.
        const int left = static_cast<int>(std::floor(dx)), up = static_cast<int>(std::floor(dy));
        const float shareX = static_cast<float>(dx - left), shareY = static_cast<float>(dy - up);
        const float a = (1 - shareX) * (1 - shareY), b = shareX * (1 - shareY), c = (1 - shareX) * shareY,
                    d = shareX * shareY;
        for (int y = std::max(0, top - room); y < std::min(height, bottom + room + 1); y++) {
            const float* one = &alpha[(y + room + up) * across + room + left];
            const float* two = one + across;
            float* out = &open[(y + room) * across + room];
            for (int x = 0; x < width; x++)
                out[x] *= 1 - (a * one[x] + b * one[x + 1] + c * two[x] + d * two[x + 1]);
        }
    }
    Surface spread = blankSurface(width, height);
    unsigned char* to = cairo_image_surface_get_data(spread.get());
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            reinterpret_cast<uint32_t*>(to + y * stride)[x] =
                static_cast<uint32_t>((1 - open[(y + room) * across + x + room]) * 255 + 0.5f) << 24;
    cairo_surface_mark_dirty(spread.get());
    return spread;
}

void blurAlpha(const Surface& surface, int radius) {
    if (radius < 1) return;
    cairo_surface_flush(surface.get());
    const int width = cairo_image_surface_get_width(surface.get()),
              height = cairo_image_surface_get_height(surface.get()),
              stride = cairo_image_surface_get_stride(surface.get());
    unsigned char* data = cairo_image_surface_get_data(surface.get());
    std::vector<int> line(std::max(width, height));
    // A running sum over 2 * radius + 1 pixels, so the cost doesn't grow with the radius. The line
    // is copied first because the results overwrite it. With radius 1, a lone 255 becomes 85 85
    // 85, and the second pass makes that 28 56 85 56 28.
    auto soften = [&](unsigned char* first, int count, int step) {
        for (int i = 0; i < count; i++) line[i] = first[i * step + 3];
        int sum = 0;
        // Starting at -radius fills the window before the first result. Places beyond the edge
        // count as 0 while the divisor stays the same, so alpha fades towards the frame's edge.
        for (int i = -radius; i < count; i++) {
            if (i + radius < count) sum += line[i + radius];
            if (i - radius - 1 >= 0) sum -= line[i - radius - 1];
            if (i >= 0) first[i * step + 3] = static_cast<unsigned char>(sum / (2 * radius + 1));
        }
    };
    for (int pass = 0; pass < 2; pass++) {
        for (int y = 0; y < height; y++) soften(data + y * stride, width, 4);
        for (int x = 0; x < width; x++) soften(data + x * 4, height, stride);
    }
    cairo_surface_mark_dirty(surface.get());
}

double chance(int x, int y, int seed) {
    // Unsigned arithmetic may wrap round, which the mixing relies on; signed overflow would be
    // undefined.
    unsigned h = static_cast<unsigned>(x) * 374761393u + static_cast<unsigned>(y) * 668265263u +
                 static_cast<unsigned>(seed) * 2246822519u;
    h = (h ^ h >> 13) * 1274126177u;
    h = (h ^ h >> 16) * 2654435761u;
    return (h >> 8 & 0xffff) / 65535.0;
}

// Blends the chance() values of the four grid points around the place. Both step counts must be
// above 0.
double noise(double x, double y, int stepsAcross, int stepsDown, int seed) {
    const double left = std::floor(x), top = std::floor(y);
    // The second remainder brings negatives into range: with 8 steps, -1 becomes 7 and 8 becomes
    // 0, so the last step blends into the first.
    auto wrap = [](double v, int steps) { return ((static_cast<int>(v) % steps) + steps) % steps; };
    // The slope is 0 at both ends, so no crease shows along the grid lines; 0.25 becomes about
    // 0.16, and 0.5 stays.
    auto ease = [](double t) { return t * t * (3 - 2 * t); };
    const double fx = ease(x - left), fy = ease(y - top);
    auto at = [&](int dx, int dy) {
        return chance(wrap(left + dx, stepsAcross), wrap(top + dy, stepsDown), seed);
    };
    return std::lerp(std::lerp(at(0, 0), at(1, 0), fx), std::lerp(at(0, 1), at(1, 1), fx), fy);
}

} // namespace duskhold::drawing
