/*
 * Turns rectangles, texture regions, lines and text into polygons of four corners, puts them
 * through the current matrix, cuts them at the clip rectangle and passes them to the canvas.
 * Pictures, fills and glyphs meet in quad, lines build their own corners, and both ways end in
 * Draw::polygon. Matrix and clip sit together in `state`, which beginFrame resets. ClipGroup and
 * MatrixScope save what they change and put it back, so nested ones have to end in the reverse
 * order of their start.
 */
#include "host/Draw.h"

#include "host/Host.h"

#include "platform/Text.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace duskhold::host {

namespace {
Pixel toPixel(Color color) {
    // Rounds to the nearest step after clamping: 0.5 becomes 127.5 + 0.5 = 128.
    auto channel = [](float value) { return uint8_t(std::clamp(value, 0.f, 1.f) * 255 + 0.5f); };
    return {channel(color.red), channel(color.green), channel(color.blue), channel(color.alpha)};
}

Rect intersection(Rect one, Rect other) {
    float left = std::max(one.x, other.x), top = std::max(one.y, other.y);
    float right = std::min(one.x + one.width, other.x + other.width);
    float bottom = std::min(one.y + one.height, other.y + other.height);
    // Rectangles that do not meet give a size of 0, never a negative one.
    return {left, top, std::max(0.f, right - left), std::max(0.f, bottom - top)};
}

// The smallest upright rectangle around a rectangle under a matrix.
Rect bounds(const Matrix& matrix, Rect rectangle) {
    float right = rectangle.x + rectangle.width, bottom = rectangle.y + rectangle.height;
    Point corners[] = {matrix * Point{rectangle.x, rectangle.y}, matrix * Point{right, rectangle.y},
                       matrix * Point{right, bottom}, matrix * Point{rectangle.x, bottom}};
    Rect box{corners[0].x, corners[0].y, 0, 0};
    for (Point corner : corners) {
        // The far edges are worked out first, because they need the old x and y of the box.
        float farX = std::max(box.x + box.width, corner.x), farY = std::max(box.y + box.height, corner.y);
        box.x = std::min(box.x, corner.x);
        box.y = std::min(box.y, corner.y);
        box.width = farX - box.x;
        box.height = farY - box.y;
    }
    return box;
}
} // namespace

Matrix Matrix::operator*(const Matrix& inner) const {
    // Only the last pair, the shift of `inner`, also receives this matrix's own shift.
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,     a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.e + c * inner.f + e, b * inner.e + d * inner.f + f};
}

void Draw::beginFrame(int width, int height) {
    state = {{}, {0, 0, float(width), float(height)}};
    canvas->begin(width, height);
}

void Draw::rotate(float degrees, Point pivot) {
    float angle = degrees * float(M_PI) / 180, sine = std::sin(angle), cosine = std::cos(angle);
    // A quarter turn is exact, so that its pictures stay sharp.
    if (std::fmod(degrees, 90.f) == 0) {
        // Must be exactly -1, 0 or 1: quad compares parts of the matrix with 0, and the float
        // cosine of 90 degrees is merely close to it.
        sine = std::round(sine);
        cosine = std::round(cosine);
    }
    // The last two numbers keep the pivot in place. A quarter turn about (10, 20) has the shift
    // (30, 10), and the pivot goes to (-20 + 30, 10 + 10), which is itself.
    state.matrix = state.matrix * Matrix{cosine,
                                         sine,
                                         -sine,
                                         cosine,
                                         pivot.x - cosine * pivot.x + sine * pivot.y,
                                         pivot.y - sine * pivot.x - cosine * pivot.y};
}

void Draw::scale(float x, float y) { state.matrix = state.matrix * Matrix{x, 0, 0, y, 0, 0}; }

void Draw::texture(const Texture& texture, Rect destination, Color tint) {
    region(texture, {0, 0, float(texture.width()), float(texture.height())}, destination, tint);
}

void Draw::region(const Texture& texture, Rect source, Rect destination, Color tint) {
    quad(&texture, source, destination, tint);
}

void Draw::fill(Rect rectangle, Color color) { quad(nullptr, {}, rectangle, color); }

// Rounds the edges of upright pictures rather than their sizes, so that two neighbours which share
// an edge at 10.4 both put it at 10 and leave no gap.
void Draw::quad(const Texture* texture, Rect source, Rect destination, Color color) {
    float farX = destination.x + destination.width, farY = destination.y + destination.height;
    float right = source.x + source.width, bottom = source.y + source.height;
    const Matrix& matrix = state.matrix;
    // Each corner keeps its own texel, which is what mirrors: with x 10 and width -4 the left edge
    // of the source lands at 10 and the right one at 6.
    Corner corners[] = {{matrix * Point{destination.x, destination.y}, {source.x, source.y}},
                        {matrix * Point{farX, destination.y}, {right, source.y}},
                        {matrix * Point{farX, farY}, {right, bottom}},
                        {matrix * Point{destination.x, farY}, {source.x, bottom}}};
    // Upright pictures begin and end with whole pixels.
    if ((matrix.b == 0 && matrix.c == 0) || (matrix.a == 0 && matrix.d == 0))
        for (Corner& corner : corners)
            corner.position = {std::floor(corner.position.x + 0.5f), std::floor(corner.position.y + 0.5f)};
    polygon(texture, corners, color);
}

void Draw::lines(std::span<const Line> lines) {
    for (const Line& line : lines) {
        Point from = state.matrix * line.from, to = state.matrix * line.to;
        float dx = to.x - from.x, dy = to.y - from.y, length = std::hypot(dx, dy);
        // Half a pixel along the line; a point is a line of one pixel.
        float x = length > 0 ? dx / length / 2 : 0.5f, y = length > 0 ? dy / length / 2 : 0;
        // The added 0.5 moves to the middle of the pixel. From (2, 3) to (5, 3) the line then
        // reaches from (2, 3.5) to (6, 3.5), and the corners half a pixel to either side cover
        // pixels 2 to 5 of row 3.
        Point start{from.x + 0.5f - x, from.y + 0.5f - y}, end{to.x + 0.5f + x, to.y + 0.5f + y};
        Corner corners[] = {{{start.x + y, start.y - x}, {}},
                            {{end.x + y, end.y - x}, {}},
                            {{end.x - y, end.y + x}, {}},
                            {{start.x - y, start.y + x}, {}}};
        polygon(nullptr, corners, line.color);
    }
}

void Draw::text(std::string_view text, const Font& font, Rect rectangle, Color color, Align align) {
    bool isMiddle = align >= Align::MiddleLeft;
    // Relies on the order of Align: two rows of three, each going left, center, right.
    int column = int(align) % 3;
    int lines = 1 + int(std::count(text.begin(), text.end(), '\n'));
    float y = rectangle.y;
    // Centers the capitals, not the line boxes. With a height of 40, two lines of 16 and a middle
    // of 8, y moves by (40 - 16) / 2 - 8 = 4; the capitals' middles are then at 12 and 28, evenly
    // around 20.
    if (isMiddle) y += std::floor((rectangle.height - float((lines - 1) * font.lineHeight())) / 2 - font.middle());
    while (lines-- > 0) {
        std::string_view line = text.substr(0, text.find('\n'));
        // Takes the line break along as well; the last line has none, hence the minimum.
        text.remove_prefix(std::min(text.size(), line.size() + 1));
        float x = rectangle.x;
        if (column > 0) x += std::floor((rectangle.width - float(font.width(line))) / (column == 1 ? 2 : 1));
        while (!line.empty()) {
            const Glyph* glyph = font.glyph(Text::takeFirst(line));
            // A character without a glyph takes no room, just as in Font::width, so the alignment
            // still fits.
            if (!glyph) continue;
            float width = float(glyph->width), height = float(glyph->height);
            quad(&font.texture(), {float(glyph->x), float(glyph->y), width, height},
                 {x + float(glyph->offsetX), y + float(glyph->offsetY), width, height}, color);
            x += float(glyph->advance);
        }
        y += float(font.lineHeight());
    }
}

// Cuts the polygon at the edges of the clip rectangle, so that one batch can hold what is clipped differently.
void Draw::polygon(const Texture* texture, std::span<const Corner> corners, Color color) {
    const Rect& clip = state.clip;
    struct Edge {
        float Point::*axis;
        float at, side;
    };
    // `side` turns the sign so that depth is positive inside of each edge: for a right edge at
    // 100, x = 90 gives (90 - 100) * -1 = 10.
    const Edge edges[] = {{&Point::x, clip.x, 1},
                          {&Point::x, clip.x + clip.width, -1},
                          {&Point::y, clip.y, 1},
                          {&Point::y, clip.y + clip.height, -1}};
    // Each edge adds one corner at most.
    std::array<Corner, 8> shape, cut;
    std::size_t count = corners.size();
    std::copy(corners.begin(), corners.end(), shape.begin());
    for (const Edge& edge : edges) {
        auto depth = [&](const Corner& corner) { return (corner.position.*edge.axis - edge.at) * edge.side; };
        if (std::all_of(shape.begin(), shape.begin() + count, [&](auto& corner) { return depth(corner) >= 0; }))
            continue;
        std::size_t kept = 0;
        for (std::size_t i = 0; i < count; i++) {
            const Corner &from = shape[i], &to = shape[(i + 1) % count];
            float before = depth(from), after = depth(to);
            if (before >= 0) cut[kept++] = from;
            // Only a side that crosses the edge gets a new corner.
            if ((before >= 0) == (after >= 0)) continue;
            // The signs differ here, so the divisor is never 0. Depths of 30 and -10 put the cut
            // at 30 / 40 = 0.75 of the way.
            float part = before / (before - after);
            auto between = [part](Point one, Point other) {
                return Point{one.x + (other.x - one.x) * part, one.y + (other.y - one.y) * part};
            };
            cut[kept] = {between(from.position, to.position), between(from.texel, to.texel)};
            // Interpolation can round to slightly beside the edge; this puts the corner exactly on
            // it.
            cut[kept++].position.*edge.axis = edge.at;
        }
        shape = cut;
        count = kept;
        // The polygon lies wholly outside of this edge, so nothing reaches the canvas.
        if (count < 3) return;
    }
    canvas->polygon(texture, std::span(shape).first(count), toPixel(color));
}

ClipGroup::ClipGroup(Rect rectangle) : outer(draw().state) {
    Draw::State& state = draw().state;
    // The clip is taken under the matrix as it was, before the origin moves. It only ever shrinks
    // within the outer one, and for a turned rectangle it is the upright box around it.
    state.clip = intersection(state.clip, bounds(state.matrix, rectangle));
    state.matrix = state.matrix * Matrix{1, 0, 0, 1, rectangle.x, rectangle.y};
}

ClipGroup::~ClipGroup() { draw().state = outer; }

MatrixScope::MatrixScope() : outer(draw().matrix()) {}
MatrixScope::~MatrixScope() { draw().setMatrix(outer); }

} // namespace duskhold::host
