/*
 * Draws polygons on the processor, pixel by pixel, into the window's surface or, if that has
 * another size or format, into a buffer that `present` converts. `begin` chooses the target and
 * clears it, so it comes before all else in each frame. `polygon` cuts a shape into rows; plain
 * ones go to `fillRow`, textured ones through `drawRow`, which picks the nearest texels and leaves
 * the blending to `blendRow`.
 */
#include "host/MemoryCanvas.h"

#include "host/PixelRow.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace duskhold::host {

namespace {

// The first pixel whose middle is not left of (or above) a coordinate.
int firstPixel(float coordinate) { return int(std::ceil(coordinate - 0.5f)); }

// Fixed-point numbers, whose upper 48 bits are whole texels.
constexpr int64_t oneTexel = 1 << 16;
// Rounds to the nearest step, halves away from zero: 1.5 becomes 98304, and shifted down by 16
// that is texel 1. Negative numbers shift towards the lower texel, so -0.5 lies in texel -1,
// outside.
int64_t fixed(float value) {
    double scaled = double(value) * oneTexel;
    return int64_t(scaled + (scaled < 0 ? -0.5 : 0.5));
}

// How the texel changes from pixel to pixel and from row to row: the same everywhere in a polygon.
struct Slope {
    Point right, down;
};

// Solves the linear map from pixels to texels with corner 0 and two neighbours. Triangles with
// almost no area are passed over, since the division would blow up; if all are flat, the slope is
// zero. A square of 10 pixels that shows 20 texels each way has an area of 100 here and gives (20
// * 10 - 20 * 0) / 100 = 2 texels per pixel to the right.
Slope slopeOf(std::span<const Corner> corners) {
    auto difference = [](Point one, Point other) { return Point{one.x - other.x, one.y - other.y}; };
    const Corner& origin = corners[0];
    for (std::size_t i = 2; i < corners.size(); i++) {
        Point p = difference(corners[i - 1].position, origin.position);
        Point q = difference(corners[i].position, origin.position);
        Point s = difference(corners[i - 1].texel, origin.texel);
        Point t = difference(corners[i].texel, origin.texel);
        float area = p.x * q.y - p.y * q.x;
        if (std::abs(area) < 1e-6f) continue;
        return {{(s.x * q.y - t.x * p.y) / area, (s.y * q.y - t.y * p.y) / area},
                {(t.x * p.x - s.x * q.x) / area, (t.y * p.x - s.y * q.x) / area}};
    }
    return {};
}

// Lays a straight line of texels over a row, which begins in the middle of a pixel at `texel`.
void drawRow(const Texture& texture, Pixel tint, Pixel* to, int count, Point texel, int64_t stepX, int64_t stepY) {
    const Pixel* from = texture.pixels().data();
    int64_t columns = texture.width(), lastColumn = columns - 1, lastRow = texture.height() - 1;
    int64_t x = fixed(texel.x), y = fixed(texel.y);
    // Rows beyond the texture repeat its edge.
    auto row = [&](int64_t y) { return from + std::clamp<int64_t>(y >> 16, 0, lastRow) * columns; };
    auto isColumn = [&](int64_t x) { return x >= 0 && x >> 16 <= lastColumn; };

    // Texels change evenly along the row, so if the first and the last column are inside, those
    // between are too, and the faster ways below need no clamping.
    bool isInside = stepY == 0 && isColumn(x) && isColumn(x + (count - 1) * stepX);
    // One texel for each pixel: the texture's own row serves as the source, without a copy in
    // between.
    if (isInside && stepX == oneTexel) {
        const Pixel* over = row(y) + (x >> 16);
        if (texture.isOpaque() && tint == Pixel{255, 255, 255, 255})
            std::copy_n(over, count, to);
        else
            blendRow(to, over, count, tint);
        return;
    }
    // `blendRow` wants its pixels side by side, so scattered texels are gathered here in portions
    // of 64.
    std::array<Pixel, 64> texels;
    for (int length; count > 0; count -= length, to += length) {
        length = std::min(count, int(texels.size()));
        const Pixel* line = row(y);
        if (isInside && stepX == -oneTexel) { // a mirrored picture
            // With x at texel 9 and a length of 4, texels 6 to 9 are copied backwards, and the
            // next portion begins at 5.
            std::reverse_copy(line + (x >> 16) - length + 1, line + (x >> 16) + 1, texels.begin());
            x -= length * oneTexel;
        } else if (isInside) {
            for (int i = 0; i < length; i++, x += stepX) texels[i] = line[x >> 16];
        } else {
            // A turned picture changes its row from pixel to pixel, so both coordinates are
            // clamped each time.
            for (int i = 0; i < length; i++, x += stepX, y += stepY)
                texels[i] = row(y)[std::clamp<int64_t>(x >> 16, 0, lastColumn)];
        }
        blendRow(to, texels.data(), length, tint);
    }
}

} // namespace

MemoryCanvas::MemoryCanvas(SDL_Window* window) : window(window) {
    // Else the system may show the window's memory through the very device that is missing or slow.
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
}

void MemoryCanvas::begin(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    // Asked for in every frame, since a change of the window's size makes the old surface invalid.
    SDL_Surface* surface = SDL_GetWindowSurface(window);
    bool isAlike = surface && surface->w == width && surface->h == height &&
                   (surface->format->format == SDL_PIXELFORMAT_XRGB8888 ||
                    surface->format->format == SDL_PIXELFORMAT_ARGB8888);
    if (isAlike) {
        pixels = static_cast<Pixel*>(surface->pixels);
        // SDL gives the distance in bytes. It may be longer than the width, so rows are reached
        // through `line` only.
        pitch = surface->pitch / int(sizeof(Pixel));
    } else {
        own.resize(std::size_t(width) * height);
        pixels = own.data();
        pitch = width;
    }
    // Opaque from the start, as `blendRow` expects of what lies below.
    for (int y = 0; y < height; y++) std::fill_n(line(y), width, Pixel{0, 0, 0, 255});
}

std::shared_ptr<Texture> MemoryCanvas::read() {
    auto picture = std::make_shared<Texture>(width, height);
    auto copy = picture->writablePixels().begin();
    for (int y = 0; y < height; y++) copy = std::copy_n(line(y), width, copy);
    return picture;
}

void MemoryCanvas::present() {
    SDL_Surface* surface = SDL_GetWindowSurface(window);
    // The window has changed its size since `begin`: this picture no longer fits and is dropped.
    if (!surface || surface->w != width || surface->h != height) return;
    // Equal pointers mean that the picture was drawn in place and needs no conversion.
    if (surface->pixels != pixels)
        SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_BGRA32, pixels, pitch * int(sizeof(Pixel)),
                          surface->format->format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurface(window);
}

// Needs at least one corner and a convex outline, because each row is filled as one piece from its
// leftmost to its rightmost crossing.
void MemoryCanvas::polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) {
    Slope slope = texture ? slopeOf(corners) : Slope{};
    int64_t stepX = fixed(slope.right.x), stepY = fixed(slope.right.y);

    auto [highest, lowest] = std::minmax_element(
        corners.begin(), corners.end(), [](auto& one, auto& other) { return one.position.y < other.position.y; });
    // A row belongs to the shape if its middle does: from 2.5 to 5.5 these are rows 2, 3 and 4.
    // The lower edge is left out, so shapes that share an edge neither overlap nor leave a gap.
    int begin = std::max(0, firstPixel(highest->position.y)),
        end = std::min(height, firstPixel(lowest->position.y));
    // All rows of an upright rectangle reach as far as the first one.
    bool isUpright = corners.size() == 4 && corners[0].position.x == corners[3].position.x &&
                     corners[1].position.x == corners[2].position.x &&
                     corners[0].position.y == corners[1].position.y;
    int first = 0, count = 0;
    for (int y = begin; y < end; y++) {
        float middle = float(y) + 0.5f;
        if (!isUpright || y == begin) {
            // Starts the wrong way round, so a row without a crossing gets a count of zero or
            // less.
            float left = float(width), right = 0;
            for (std::size_t i = 0; i < corners.size(); i++) {
                Point from = corners[i].position, to = corners[(i + 1) % corners.size()].position;
                // Only edges that cross the row's middle count. This also leaves out level edges,
                // for which the division below would be by zero.
                if ((from.y <= middle) == (to.y <= middle)) continue;
                float x = from.x + (to.x - from.x) * (middle - from.y) / (to.y - from.y);
                left = std::min(left, x);
                right = std::max(right, x);
            }
            first = std::max(0, firstPixel(left));
            count = std::min(width, firstPixel(right)) - first;
        }
        if (count <= 0) continue;
        if (!texture) {
            fillRow(line(y) + first, count, color);
            continue;
        }
        const Corner& origin = corners[0];
        // Measured from corner 0 for every row, so rounding errors do not add up down the shape.
        float dx = float(first) + 0.5f - origin.position.x, dy = middle - origin.position.y;
        Point texel{origin.texel.x + dx * slope.right.x + dy * slope.down.x,
                    origin.texel.y + dx * slope.right.y + dy * slope.down.y};
        drawRow(*texture, color, line(y) + first, count, texel, stepX, stepY);
    }
}

} // namespace duskhold::host
