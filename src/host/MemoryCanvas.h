#pragma once

#include "host/Canvas.h"

#include <vector>

namespace duskhold::host {

// Draws into the window's own memory: for machines without a graphics device, and for tests, to which it gives the
// same picture everywhere.
class MemoryCanvas : public Canvas {
public:
    explicit MemoryCanvas(SDL_Window* window);

    void begin(int width, int height) override;
    void polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) override;
    std::shared_ptr<Texture> read() override;
    void present() override;

private:
    Pixel* line(int y) { return pixels + std::ptrdiff_t(y) * pitch; }

    SDL_Window* window;
    int width = 0, height = 0;
    // The picture, and the distance of its rows in pixels. It lies in `own` where the window's memory looks
    // different.
    Pixel* pixels = nullptr;
    int pitch = 0;
    std::vector<Pixel> own;
};

} // namespace duskhold::host
