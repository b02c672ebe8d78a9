#pragma once

#include "host/Geometry.h"
#include "host/Texture.h"

#include <memory>
#include <span>

struct SDL_Window;

namespace duskhold::host {

// A corner of a polygon: its place on the screen, and the place in the texture that belongs there, in texture
// pixels.
struct Corner {
    Point position;
    Point texel;
};

// What Draw puts its polygons on. They are convex, lie within the screen, and take the texture's pixels without
// smoothing; no texture means plain colour.
class Canvas {
public:
    // The graphics device, or main memory where there is none.
    static std::unique_ptr<Canvas> make(SDL_Window* window, bool isShown);
    virtual ~Canvas() = default;

    virtual void begin(int width, int height) = 0;
    virtual void polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) = 0;
    // The picture as it stands.
    virtual std::shared_ptr<Texture> read() = 0;
    virtual void present() = 0;

    virtual void setVerticalSync(bool) {}
    // The device lost what it held.
    virtual void forget() {}
};

} // namespace duskhold::host
