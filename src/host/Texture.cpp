/*
 * Holds pictures as BGRA pixels and converts them from PNG with libpng and to PNG with SDL_image.
 * The size limits apply to new pictures, and to a PNG by its header before memory is spent on its
 * pixels. Both ways of writing pixels mark the picture as changed and drop the remembered answer
 * about its opacity.
 */
#include "host/Texture.h"

#include "host/DeviceCanvas.h"
#include "host/Log.h"

#include <SDL_image.h>
#include <png.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

namespace duskhold::host {

namespace {
// The sides are checked before they are multiplied. A picture 16384 wide may be 1024 high at most,
// which is exactly maxPixels.
bool isAllowed(int64_t width, int64_t height) {
    return width > 0 && height > 0 && width <= Texture::maxSide && height <= Texture::maxSide &&
           width * height <= Texture::maxPixels;
}

// A PNG begins with its signature and the chunk that holds its size.
bool hasAllowedSize(ByteView png) {
    constexpr uint8_t signature[] = {0x89, 'P', 'N', 'G', '\r', '\n', 0x1a, '\n'};
    // 33 bytes are the signature (8), then the chunk's length (4), type (4), data (13) and
    // checksum (4). The length check comes first, as it covers the reads up to byte 23.
    if (png.size() < 33 || std::memcmp(png.data(), signature, 8) != 0 || std::memcmp(&png[12], "IHDR", 4) != 0)
        return false;
    auto number = [&](int at) {
        // Widened before the shift, so that a first byte from 128 on gives a large number, which
        // is refused, and not a negative one.
        return int64_t(png[at]) << 24 | png[at + 1] << 16 | png[at + 2] << 8 | png[at + 3];
    };
    return isAllowed(number(16), number(20));
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
} // namespace

Texture::Texture(int width, int height) : columns(width) {
    if (!isAllowed(width, height)) throw std::length_error("a picture of this size is not allowed");
    data.resize(std::size_t(width) * height);
}

Texture::~Texture() = default;

std::shared_ptr<Texture> Texture::fromPng(ByteView png) {
    if (!hasAllowedSize(png)) return nullptr;
    // This reader knows where the bytes end, and keeps its warnings to itself.
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    std::unique_ptr<png_image, decltype(&png_image_free)> release(&image, png_image_free);
    if (png_image_begin_read_from_memory(&image, png.data(), png.size())) {
        image.format = PNG_FORMAT_BGRA;
        auto texture = std::make_shared<Texture>(int(image.width), int(image.height));
        // A row stride of 0 tells libpng that the rows follow one another without gaps.
        if (png_image_finish_read(&image, nullptr, texture->data.data(), 0, nullptr)) return texture;
    }
    logWarning(std::string("a picture is damaged: ") + image.message);
    return nullptr;
}

Bytes Texture::toPng() const {
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(data.data()), width(), height(), 32,
                                                       width() * int(sizeof(Pixel)), SDL_PIXELFORMAT_BGRA32),
                    SDL_FreeSurface);
    // Room for pixels that cannot be compressed, with what the format adds to them.
    Bytes png(data.size() * sizeof(Pixel) * 101 / 100 + height() + 4096);
    SDL_RWops* stream = SDL_RWFromMem(png.data(), int(png.size()));
    bool isWritten = surface && stream && IMG_SavePNG_RW(surface.get(), stream, 0) == 0;
    // The stream's position is the length of the PNG, and must be read before the stream is
    // closed.
    Sint64 size = stream ? SDL_RWtell(stream) : 0;
    if (stream) SDL_RWclose(stream);
    if (!isWritten) throw std::runtime_error(std::string("cannot encode a picture: ") + SDL_GetError());
    png.resize(size);
    return png;
}

std::size_t Texture::index(int x, int y) const {
    // Checking the final index alone would let x == width name the first pixel of the next row.
    if (x < 0 || y < 0 || x >= width() || y >= height()) throw std::out_of_range("a pixel outside of the picture");
    return std::size_t(y) * columns + x;
}

bool Texture::isOpaque() const {
    if (!opaque) opaque = std::ranges::all_of(data, [](Pixel pixel) { return pixel.alpha == 255; });
    return *opaque;
}

void Texture::setPixel(int x, int y, Pixel pixel) {
    data[index(x, y)] = pixel;
    isChanged = true;
    opaque.reset();
}

std::span<Pixel> Texture::writablePixels() {
    // The marks are set when the span is handed out, not when it is written through, so take a new
    // one for each round of changes.
    isChanged = true;
    opaque.reset();
    return data;
}

} // namespace duskhold::host
