#pragma once

#include "host/Bytes.h"

#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace duskhold::host {

// In memory it looks as in the windows of most systems, so that a picture is copied and never converted.
struct Pixel {
    uint8_t blue = 0, green = 0, red = 0, alpha = 0;

    constexpr Pixel() = default;
    constexpr Pixel(uint8_t red, uint8_t green, uint8_t blue, uint8_t alpha = 0)
        : blue(blue), green(green), red(red), alpha(alpha) {}
    bool operator==(const Pixel&) const = default;
};

// A picture whose pixels can be read and written at any time; row 0 is the top. It is drawn without smoothing, and
// outlives a lost graphics device and the window itself.
class Texture {
public:
    // Larger pictures are refused before they are decoded.
    static constexpr int maxSide = 16384;
    static constexpr int maxPixels = 1 << 24;

    // Transparent. Throws when the size is not allowed.
    Texture(int width, int height);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    // Empty when the bytes are no PNG that can be read, or a larger one than is allowed.
    static std::shared_ptr<Texture> fromPng(ByteView png);
    Bytes toPng() const;

    int width() const { return columns; }
    int height() const { return int(data.size()) / columns; }

    // Throws outside of the picture.
    Pixel pixel(int x, int y) const { return data.at(index(x, y)); }
    void setPixel(int x, int y, Pixel pixel);

    // Whether it covers whatever lies below it.
    bool isOpaque() const;

    // All pixels, row by row from the top.
    std::span<const Pixel> pixels() const { return data; }
    // The same to write; the picture changes with the next drawing of it.
    std::span<Pixel> writablePixels();

private:
    friend class DeviceCanvas;
    struct OnDevice;

    std::size_t index(int x, int y) const;

    int columns;
    std::vector<Pixel> data;
    mutable std::shared_ptr<OnDevice> onDevice;
    mutable bool isChanged = true;
    mutable std::optional<bool> opaque; // once somebody asked
};

} // namespace duskhold::host
