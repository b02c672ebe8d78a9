#include "host/MemoryCanvas.h"

#include <SDL.h>

#include <algorithm>
#include <bit>
#include <cmath>

namespace duskhold::host {

namespace {
// one * other / 255, rounded.
uint8_t product(int one, int other) {
    int value = one * other + 128;
    return uint8_t((value + (value >> 8)) >> 8);
}

Pixel tinted(Pixel pixel, Pixel color) {
    return {product(pixel.red, color.red), product(pixel.green, color.green), product(pixel.blue, color.blue),
            product(pixel.alpha, color.alpha)};
}

Pixel mixed(Pixel under, Pixel over) {
    // Two channels at a time, each with 16 bits of room.
    constexpr uint32_t channels = 0x00FF00FF;
    uint32_t above = std::bit_cast<uint32_t>(over), below = std::bit_cast<uint32_t>(under), alpha = over.alpha;
    auto mix = [alpha](uint32_t above, uint32_t below) {
        uint32_t value = (above & channels) * alpha + (below & channels) * (255 - alpha) + 0x00800080;
        return (value + (value >> 8 & channels)) >> 8 & channels;
    };
    Pixel result = std::bit_cast<Pixel>(mix(above, below) | mix(above >> 8, below >> 8) << 8);
    result.alpha = 255;
    return result;
}

inline void blend(Pixel& under, Pixel over) { under = over.alpha == 255 ? over : mixed(under, over); }

// The first pixel whose middle is not left of (or above) a coordinate.
int firstPixel(float coordinate) { return int(std::ceil(coordinate - 0.5f)); }
} // namespace

void MemoryCanvas::begin(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    pixels.assign(std::size_t(width) * height, {0, 0, 0, 255});
}

std::shared_ptr<Texture> MemoryCanvas::read() {
    auto picture = std::make_shared<Texture>(width, height);
    std::copy(pixels.begin(), pixels.end(), picture->writablePixels().begin());
    return picture;
}

void MemoryCanvas::present() {
    SDL_Surface* surface = SDL_GetWindowSurface(window);
    if (!surface || surface->w != width || surface->h != height) return;
    SDL_ConvertPixels(width, height, SDL_PIXELFORMAT_RGBA32, pixels.data(), width * int(sizeof(Pixel)),
                      surface->format->format, surface->pixels, surface->pitch);
    SDL_UpdateWindowSurface(window);
}

void MemoryCanvas::polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) {
    // The texel changes by `right` from pixel to pixel and by `down` from row to row, the same everywhere.
    const Corner& origin = corners[0];
    Point right, down;
    for (std::size_t i = 2; texture && i < corners.size(); i++) {
        Point p{corners[i - 1].position.x - origin.position.x, corners[i - 1].position.y - origin.position.y};
        Point q{corners[i].position.x - origin.position.x, corners[i].position.y - origin.position.y};
        Point s{corners[i - 1].texel.x - origin.texel.x, corners[i - 1].texel.y - origin.texel.y};
        Point t{corners[i].texel.x - origin.texel.x, corners[i].texel.y - origin.texel.y};
        float area = p.x * q.y - p.y * q.x;
        if (std::abs(area) < 1e-6f) continue;
        right = {(s.x * q.y - t.x * p.y) / area, (s.y * q.y - t.y * p.y) / area};
        down = {(t.x * p.x - s.x * q.x) / area, (t.y * p.x - s.y * q.x) / area};
        break;
    }

    auto [highest, lowest] = std::minmax_element(
        corners.begin(), corners.end(), [](auto& one, auto& other) { return one.position.y < other.position.y; });
    int last = std::min(height, firstPixel(lowest->position.y));
    // All rows of an upright rectangle reach as far as the first one.
    bool isUpright = corners.size() == 4 && corners[0].position.x == corners[3].position.x &&
                     corners[1].position.x == corners[2].position.x &&
                     corners[0].position.y == corners[1].position.y;
    int first = 0, count = 0;
    int begin = std::max(0, firstPixel(highest->position.y));
    for (int y = begin; y < last; y++) {
        float middle = float(y) + 0.5f;
        if (!isUpright || y == begin) {
            float left = float(width), end = 0;
            for (std::size_t i = 0; i < corners.size(); i++) {
                Point from = corners[i].position, to = corners[(i + 1) % corners.size()].position;
                if ((from.y <= middle) == (to.y <= middle)) continue;
                float x = from.x + (to.x - from.x) * (middle - from.y) / (to.y - from.y);
                left = std::min(left, x);
                end = std::max(end, x);
            }
            first = std::max(0, firstPixel(left));
            count = std::min(width, firstPixel(end)) - first;
        }
        if (count <= 0) continue;
        float dx = float(first) + 0.5f - origin.position.x, dy = middle - origin.position.y;
        row(texture, color, &pixels[std::size_t(y) * width + first], count,
            {origin.texel.x + dx * right.x + dy * down.x, origin.texel.y + dx * right.y + dy * down.y}, right);
    }
}

void MemoryCanvas::row(const Texture* texture, Pixel color, Pixel* to, int count, Point texel, Point step) {
    if (!texture) {
        for (int i = 0; i < count; i++) blend(to[i], color);
        return;
    }
    // Fixed-point numbers: the upper 48 bits are whole texels.
    constexpr float one = 65536;
    const Pixel* from = texture->pixels().data();
    int64_t columns = texture->width(), lastColumn = columns - 1, lastRow = texture->height() - 1;
    int64_t x = std::llround(texel.x * one), y = std::llround(texel.y * one);
    int64_t stepX = std::llround(step.x * one), stepY = std::llround(step.y * one);
    bool isTinted = !(color == Pixel{255, 255, 255, 255});
    auto put = [&](auto next) {
        for (int i = 0; i < count; i++) {
            Pixel pixel = next();
            if (pixel.alpha != 0) blend(to[i], isTinted ? tinted(pixel, color) : pixel);
        }
    };
    auto isColumn = [&](int64_t x) { return x >= 0 && x >> 16 <= lastColumn; };
    if (stepY == 0 && isColumn(x) && isColumn(x + (count - 1) * stepX)) {
        const Pixel* line = from + std::clamp<int64_t>(y >> 16, 0, lastRow) * columns;
        if (stepX == 1 << 16 && !isTinted && texture->isOpaque()) {
            std::copy_n(line + (x >> 16), count, to);
            return;
        }
        put([&] { return line[std::exchange(x, x + stepX) >> 16]; });
    } else {
        put([&] {
            int64_t column = std::clamp<int64_t>(std::exchange(x, x + stepX) >> 16, 0, lastColumn);
            return from[std::clamp<int64_t>(std::exchange(y, y + stepY) >> 16, 0, lastRow) * columns + column];
        });
    }
}

} // namespace duskhold::host
