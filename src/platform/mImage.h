#pragma once

#include "host/Bytes.h"
#include "platform/Object.h"

#include <memory>
#include <optional>
#include <string_view>

namespace duskhold {

namespace host {
class Texture;
}

// A picture as painters hold it. Empty Refs stand for missing pictures; a picture that is there has its pixels.
class mImage final : public Object {
public:
    // `pixelScale` is the number of texture pixels in one logical pixel. Whoever draws into a texture of its own
    // keeps that texture and changes it at any time.
    mImage(std::shared_ptr<const host::Texture> texture, int pixelScale);
    ~mImage() override;

    // The packaged picture of an url like "/interface/logo.png", for the zoom level. Empty when there is none.
    static Ref<mImage> createImage(std::string_view url);
    // Decodes a PNG that the server sent or a record kept; its name ("image12", "ImageMap/...") decides the pixel
    // scale. Empty when it can't be decoded.
    static Ref<mImage> createImage(ByteView png, std::string_view name);

    // The packaged data file of an url like "/wps/kiem/0_data". Read it with a myReader.
    static std::optional<Bytes> openFile(std::string_view url);

    // Logical pixels; 0 for a missing picture.
    static int getImageWidth(const Ref<mImage>& image) { return image ? image->getWidth() : 0; }
    static int getImageHeight(const Ref<mImage>& image) { return image ? image->getHeight() : 0; }

    // Logical pixels.
    int getWidth() const;
    int getHeight() const;

    const host::Texture& texture() const { return *pixels; }
    int pixelScale() const { return scale; }

private:
    std::shared_ptr<const host::Texture> pixels;
    int scale;
};

} // namespace duskhold
