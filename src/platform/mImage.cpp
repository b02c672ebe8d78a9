/*
 * Builds pictures from packaged files or PNG bytes and pairs each texture with its pixel scale, so
 * that sizes come out in logical pixels.
 */
#include "platform/mImage.h"

#include "automation/ResourceQuality.h"
#include "host/Resources.h"

#include <algorithm>
#include <string>

namespace duskhold {

// At least 1, since getWidth() and getHeight() divide by it.
mImage::mImage(std::shared_ptr<const host::Texture> texture, int pixelScale)
    : pixels(std::move(texture)), scale(std::max(1, pixelScale)) {}

mImage::~mImage() = default;

Ref<mImage> mImage::createImage(std::string_view url) {
    int zoom = ResourceQuality::LocalZoom(url);
    // At zoom 2, "/interface/logo.png" becomes "res/x2/interface/logo"; a url without a dot stays
    // whole.
    std::string_view path = url.substr(0, url.rfind('.'));
    auto texture = host::resources().texture("res/x" + std::to_string(zoom) + std::string(path));
    return texture ? make<mImage>(std::move(texture), zoom) : nullptr;
}

Ref<mImage> mImage::createImage(ByteView png, std::string_view name) {
    auto texture = host::Texture::fromPng(png);
    return texture ? make<mImage>(std::move(texture), ResourceQuality::DecodedZoom(name)) : nullptr;
}

std::optional<Bytes> mImage::openFile(std::string_view url) {
    return host::resources().bytes("res" + std::string(url));
}

// Rounds down: 15 texture pixels at scale 2 count as 7.
int mImage::getWidth() const { return pixels->width() / scale; }
int mImage::getHeight() const { return pixels->height() / scale; }

} // namespace duskhold
