/*
 * Checks how pictures are found, decoded and scaled. The tests fill a package with textures of
 * known sizes, set the zoom level and the low quality switch, and look at what comes back. Both
 * settings are shared state that is read when a picture is made, so they have to be set before
 * createImage or LoadImage is called. The sizes and colours differ by source, so a result tells
 * where it came from.
 */
#include "platform/mImage.h"

#include "Package.h"
#include "Painter.h"
#include "automation/ResourceQuality.h"
#include "platform/CreateImageStatic.h"
#include "skills/FrameImage.h"

namespace duskhold {
namespace {

struct mImageTest : testing::Test {
    test::Package package;
};

TEST_F(mImageTest, PackagedPicturesFollowTheZoomLevel) {
    // The widths are 11, 21, 31 and 41, so the width of a texture gives away its folder.
    for (int zoom = 1; zoom <= 4; ++zoom) {
        for (std::string url : {"/interface/logo", "/c/1", "/eff/g5"})
            package.add("res/x" + std::to_string(zoom) + url, host::Texture(10 * zoom + 1, 6 * zoom));
    }
    test::Painter painter;
    struct {
        const char* url;
        int zoom;
        bool isLow;
        int textureWidth, width;
    } cases[] = {
        {"/interface/logo.png", 1, false, 11, 11},
        {"/interface/logo.img", 3, false, 31, 10},
        {"/interface/logo.png", 3, true, 31, 10},
        {"/c/1.img", 3, true, 11, 11},
        {"/c/1.img", 3, false, 31, 10},
        {"/eff/g5.png", 4, true, 11, 11},
    };
    // Logical width is texture width divided by zoom: 31 / 3 = 10. In low quality /c/ and /eff/
    // come from x1 and keep their full 11, while /interface/ stays with the current zoom.
    for (auto& c : cases) {
        mGraphics::setZoomLevel(c.zoom);
        ResourceQuality::AppliedLow() = c.isLow;
        auto image = mImage::createImage(c.url);
        ASSERT_TRUE(image) << c.url;
        EXPECT_EQ(image->texture().width(), c.textureWidth) << c.url << " at zoom " << c.zoom;
        EXPECT_EQ(image->getWidth(), c.width) << c.url << " at zoom " << c.zoom;
    }
    EXPECT_FALSE(mImage::createImage("/interface/none.png"));
    EXPECT_EQ(mImage::getImageWidth(nullptr), 0);
}

TEST_F(mImageTest, TabsShareThePackagedPixels) {
    package.add("res/x1/water", host::Texture(4, 4));
    test::Painter painter;
    auto here = mImage::createImage("/water.img");
    TabScope tab(3);
    auto there = mImage::createImage("/water.img");
    // Compares addresses, since equal copies would not do.
    EXPECT_EQ(&here->texture(), &there->texture());
}

TEST_F(mImageTest, DecodesWhatTheServerSends) {
    test::Painter painter;
    mGraphics::setZoomLevel(2);
    Bytes png = host::Texture(20, 8).toPng();
    EXPECT_EQ(mImage::createImage(png, "image12")->getWidth(), 10);
    // In low quality "image12" counts its 20 pixels undivided, while "ImageMap/3" still gives 20 /
    // 2 = 10.
    ResourceQuality::AppliedLow() = true;
    EXPECT_EQ(mImage::createImage(png, "image12")->getWidth(), 20);
    EXPECT_EQ(mImage::createImage(png, "ImageMap/3")->getWidth(), 10);

    EXPECT_FALSE(mImage::createImage(ByteView(), "image12"));
    EXPECT_FALSE(mImage::createImage(ByteView(png).first(png.size() / 2), "image12"));
    // A header that announces 60,000 × 60,000 pixels.
    Bytes huge = png;
    // PNG keeps width and height as big-endian numbers at bytes 16 and 20, so the sizes become
    // 0xEA00 + 20 = 59,924 and 0xEA00 + 8 = 59,912.
    huge[18] = huge[22] = 0xEA;
    EXPECT_FALSE(mImage::createImage(huge, "image12"));
}

// A strip whose row y has the colour (y, 0, 0).
std::shared_ptr<host::Texture> ramp(int width, int height) {
    auto picture = std::make_shared<host::Texture>(width, height);
    // The colour is one byte, so row 256 is 0 again; 132 rows stay distinct.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) picture->setPixel(x, y, {uint8_t(y), 0, 0, 255});
    return picture;
}

TEST_F(mImageTest, TheAreaIconsAreScaledToTheZoomLevel) {
    package.add("res/x2/interface/statusarea", *ramp(22, 132));
    test::Painter painter;
    for (int zoom = 1; zoom <= 4; ++zoom) {
        mGraphics::setZoomLevel(zoom);
        CreateImageStatic::LoadImage();
        const FrameImage& icons = *CreateImageStatic::fraStatusArea();
        EXPECT_EQ(icons.nFrame, 6);
        const host::Texture& texture = icons.image()->texture();
        EXPECT_EQ(texture.width(), 11 * zoom);
        // A row shows one source row unblended: at zoom 3, row 4 shows 132 * 4 / 198 = 2.
        for (int y = 0; y < texture.height(); ++y) EXPECT_EQ(texture.pixel(5, y).red, 132 * y / (66 * zoom));
    }
    package.add("res/x2/interface/statusarea", *ramp(22, 131));
    // 131 rows can't be cut into six equal frames.
    EXPECT_THROW(CreateImageStatic::LoadImage(), std::runtime_error);
}

TEST_F(mImageTest, ThePlayerKillersFlagsAreSeparatePicturesAtHighZoom) {
    package.add("res/x2/interface/statusarea", *ramp(22, 132));
    for (int zoom : {2, 3}) {
        std::string folder = "res/x" + std::to_string(zoom) + "/interface/";
        package.add(folder + "iconpk", *ramp(12 * zoom, 33 * 12 * zoom));
        // Both folders hold the strip and the single pictures, so only the zoom level decides
        // which are used.
        for (int i = 1; i <= 33; ++i)
            package.add(folder + "images/" + std::to_string(i), *ramp(12 * zoom, 12 * zoom));
    }
    for (int zoom : {2, 3}) {
        test::Painter painter;
        mGraphics::setZoomLevel(zoom);
        CreateImageStatic::LoadImage();
        bool isStrip = zoom == 2;
        EXPECT_EQ(bool(CreateImageStatic::fraPk()), isStrip);
        if (isStrip) {
            EXPECT_EQ(CreateImageStatic::fraPk()->nFrame, 33);
        }
        for (auto& flag : CreateImageStatic::fraPkArr()) EXPECT_EQ(flag && flag->nFrame == 1, !isStrip);
    }
}

} // namespace
} // namespace duskhold
