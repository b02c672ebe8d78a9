#include "host/MemoryCanvas.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

namespace duskhold::host {

namespace {
// one * other / 255, rounded.
uint8_t product(int one, int other) {
    int value = one * other + 128;
    return uint8_t((value + (value >> 8)) >> 8);
}

void blend(Pixel& under, Pixel over) {
    if (over.alpha == 255) {
        under = over;
        return;
    }
    auto mix = [&](uint8_t below, uint8_t above) {
        int value = above * over.alpha + below * (255 - over.alpha) + 128;
        return uint8_t((value + (value >> 8)) >> 8);
    };
    under = {mix(under.red, over.red), mix(under.green, over.green), mix(under.blue, over.blue), 255};
}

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
    for (int y = std::max(0, firstPixel(highest->position.y)); y < last; y++) {
        float middle = float(y) + 0.5f, left = float(width), end = 0;
        for (std::size_t i = 0; i < corners.size(); i++) {
            Point from = corners[i].position, to = corners[(i + 1) % corners.size()].position;
            if ((from.y <= middle) == (to.y <= middle)) continue;
            float x = from.x + (to.x - from.x) * (middle - from.y) / (to.y - from.y);
            left = std::min(left, x);
            end = std::max(end, x);
        }
        int first = std::max(0, firstPixel(left)), count = std::min(width, firstPixel(end)) - first;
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
    for (int i = 0; i < count; i++, x += stepX, y += stepY) {
        Pixel pixel =
            from[std::clamp<int64_t>(y >> 16, 0, lastRow) * columns + std::clamp<int64_t>(x >> 16, 0, lastColumn)];
        if (pixel.alpha == 0) continue;
        if (isTinted)
            pixel = {product(pixel.red, color.red), product(pixel.green, color.green),
                     product(pixel.blue, color.blue), product(pixel.alpha, color.alpha)};
        blend(to[i], pixel);
    }
}

} // namespace duskhold::host
