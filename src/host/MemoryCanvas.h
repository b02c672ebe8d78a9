#pragma once

#include "host/Canvas.h"

#include <vector>

namespace duskhold::host {

// Draws into main memory: for machines without a graphics device, and for tests, to which it gives the same
// picture everywhere.
class MemoryCanvas : public Canvas {
public:
    explicit MemoryCanvas(SDL_Window* window) : window(window) {}

    void begin(int width, int height) override;
    void polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) override;
    std::shared_ptr<Texture> read() override;
    void present() override;

private:
    void row(const Texture* texture, Pixel color, Pixel* to, int count, Point texel, Point step);

    SDL_Window* window;
    int width = 0, height = 0;
    std::vector<Pixel> pixels;
};

} // namespace duskhold::host
