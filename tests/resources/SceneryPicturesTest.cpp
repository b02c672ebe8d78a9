#include "platform/Painter.h"

namespace duskhold {
namespace {

struct SceneryPicturesTest : testing::TestWithParam<int> {
    SceneryPicturesTest() { mGraphics::setZoomLevel(zoom); }

    const int zoom = GetParam();
    test::Painter painter;
};

struct Place {
    int x, y;
};
// How much two rows or columns of a picture differ in brightness, on average.
double difference(const host::Texture& picture, Place one, Place other, Place step) {
    auto light = [&](Place p) {
        const host::Pixel pixel = picture.pixel(p.x, p.y);
        return (pixel.red + pixel.green + pixel.blue) * pixel.alpha / 255.0;
    };
    double sum = 0;
    int count = 0;
    for (; one.x < picture.width() && one.y < picture.height(); count++) {
        sum += std::abs(light(one) - light(other));
        one = {one.x + step.x, one.y + step.y}, other = {other.x + step.x, other.y + step.y};
    }
    return sum / count;
}

// A seam shows where the last row or column differs more from the first one than from its neighbour. `step` leads
// along it.
void expectJoined(const host::Texture& picture, Place last, Place step) {
    const double inside = difference(picture, {last.x - step.y, last.y - step.x}, last, step);
    EXPECT_LT(difference(picture, last, {last.x * step.x, last.y * step.y}, step), 2 * inside + 3);
}

// Scenery is laid side by side, so its sides must join; some of it goes on below itself, too.
TEST_P(SceneryPicturesTest, SidesJoin) {
    enum Joins { ALONE, ACROSS, BOTH_WAYS };
    const std::tuple<std::string, int, int, Joins> pictures[] = {
        {"/bg/sky.img", 960, 124, ACROSS},   {"/bg/sea.img", 320, 160, BOTH_WAYS},
        {"/bg/boat.img", 66, 51, ALONE},     {"/bg/floating.img", 74, 46, ALONE},
        {"/bg/cloud0.img", 160, 44, ACROSS}, {"/bg/cloud1.img", 92, 30, ALONE},
        {"/bg/cloud2.img", 120, 28, ALONE},  {"/bg/seabg.png", 24, 48, ACROSS},
        {"/bg/bg1_0.img", 256, 92, ACROSS},  {"/bg/bg1_1.img", 256, 85, ACROSS},
        {"/bg/bg1_2.img", 256, 110, ACROSS}, {"/bg/bg2_0.img", 120, 72, ACROSS},
        {"/bg/bg2_1.img", 120, 28, ACROSS},  {"/bg/bg2_20.img", 120, 77, ACROSS},
        {"/bg/bg2_21.img", 120, 77, ACROSS}, {"/bg/bg2_22.img", 120, 77, ACROSS},
        {"/bg/bg3_0.img", 253, 108, ACROSS}, {"/bg/bg3_1.img", 96, 72, BOTH_WAYS},
        {"/bg/may0.img", 78, 26, ALONE},     {"/bg/may1.img", 62, 18, ALONE},
        {"/bg/nhabe1.png", 72, 74, ALONE},   {"/bg/nhabe2.png", 112, 57, ALONE},
        {"/bg/nhabe3.png", 94, 54, ALONE},   {"/bg/nhabe4.png", 105, 63, ALONE},
        {"/wm.png", 330, 330, ALONE},
    };
    for (auto& [path, width, height, joins] : pictures) {
        SCOPED_TRACE(path);
        auto image = mImage::createImage(path);
        ASSERT_TRUE(image);
        const host::Texture& picture = image->texture();
        ASSERT_EQ(std::pair(picture.width(), picture.height()), std::pair(width * zoom, height * zoom));
        if (joins != ALONE) expectJoined(picture, {picture.width() - 1, 0}, {0, 1});
        if (joins == BOTH_WAYS) expectJoined(picture, {0, picture.height() - 1}, {1, 0});
    }
}

// The client fills the sky above a picture with one colour, which has to go on in its first row.
TEST_P(SceneryPicturesTest, SkyGoesOnAboveThem) {
    const std::pair<std::string, int> skies[] = {{"/bg/sky.img", 0x4b6694},
                                                 {"/bg/bg1_0.img", 0x7adbe5},
                                                 {"/bg/bg2_0.img", 0x5aa5ff},
                                                 {"/bg/bg3_0.img", 0x6ab1d7}};
    for (auto& [path, colour] : skies) {
        auto image = mImage::createImage(path);
        ASSERT_TRUE(image) << path;
        const host::Texture& picture = image->texture();
        for (int x = 0; x < picture.width(); x++) {
            const host::Pixel pixel = picture.pixel(x, 0);
            ASSERT_NEAR(pixel.red, colour >> 16, 6) << path << " at " << x;
            ASSERT_NEAR(pixel.green, colour >> 8 & 255, 6) << path << " at " << x;
            ASSERT_NEAR(pixel.blue, colour & 255, 6) << path << " at " << x;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Zoom, SceneryPicturesTest, testing::Range(1, 5));

} // namespace
} // namespace duskhold
