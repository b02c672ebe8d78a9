/*
 * Paints single frames of sheets whose cells each have a colour of their own, and reads from one
 * pixel which cell was drawn. cells() writes column and row into red and green and shown() turns
 * them back, so that the tests compare cells and not pictures. They cover frames below one
 * another, frames in columns and sheets found by id, each also with an index or a picture that
 * does not exist.
 */
#include "skills/FrameImage.h"

#include "platform/Package.h"
#include "platform/Painter.h"

namespace duskhold {
namespace {

using Cell = std::pair<int, int>;
constexpr Cell nothing{-1, -1};

// The cell in column x and row y has the colour (100 + 10 x, 10 y, 0).
std::shared_ptr<host::Texture> cells(int columns, int rows, int side) {
    // Cell (2, 1) becomes (120, 10, 0). Red begins at 100, so a cell is never taken for an
    // unpainted spot, and column 15 and row 25 are the last whose values fit into a byte.
    auto picture = std::make_shared<host::Texture>(columns * side, rows * side);
    for (int y = 0; y < picture->height(); ++y)
        for (int x = 0; x < picture->width(); ++x)
            picture->setPixel(x, y, {uint8_t(100 + 10 * (x / side)), uint8_t(10 * (y / side)), 0, 255});
    return picture;
}

struct FrameImageTest : testing::Test {
    // The cell that a painting shows at the upper left corner.
    Cell shown(std::function<void(mGraphics&)> paint) {
        // Made at the first painting, unless a test has already made it.
        if (!painter) painter.emplace();
        host::Pixel pixel = painter->picture(1, std::move(paint))->pixel(0, 0);
        return pixel.red == 0 ? nothing : Cell((pixel.red - 100) / 10, pixel.green / 10);
    }

    test::Package package;
    std::optional<test::Painter> painter;
};

TEST_F(FrameImageTest, StackedFrames) {
    auto image = make<mImage>(cells(1, 10, 10), 1);
    // The sheet is 100 high, so three frames of 30 fit and 10 pixels are left over. Frame 2 begins
    // at 60, which is row 6. Outside 0 to 2, drawFrame paints nothing and drawFrameEffectSkill
    // paints the last frame.
    FrameImage sheet(image, 10, 30);
    EXPECT_EQ(sheet.nFrame, 3);
    struct {
        int index;
        Cell drawn, orLast;
    } cases[] = {{0, {0, 0}, {0, 0}}, {2, {0, 6}, {0, 6}}, {3, nothing, {0, 6}}, {-1, nothing, {0, 6}}};
    for (auto& c : cases) {
        EXPECT_EQ(shown([&](mGraphics& g) { sheet.drawFrame(c.index, 0, 0, 0, g); }), c.drawn) << c.index;
        EXPECT_EQ(shown([&](mGraphics& g) { sheet.drawFrameEffectSkill(c.index, 0, 0, 0, 0, g); }), c.orLast);
    }
    // A frame without height and a sheet without a picture are painted into one picture, so a
    // trace of either would show.
    FrameImage flat(image, 16, 0), missing(nullptr, 16, 16);
    EXPECT_EQ(shown([&](mGraphics& g) {
                  flat.drawFrameEffectSkill(0, 0, 0, 0, 0, g);
                  missing.drawFrameEffectSkill(0, 0, 0, 0, 0, g);
              }),
              nothing);
}

TEST_F(FrameImageTest, FramesInColumns) {
    auto image = make<mImage>(cells(4, 2, 10), 1);
    auto draw = [&](int index) {
        return shown([&](mGraphics& g) { FrameImage::drawFrameNew(image, 4, 2, index, 0, 0, 0, 0, g); });
    };
    // Index 5 in four columns is column 5 % 4 = 2 and row 5 / 4 = 1. Index 8 is the first after
    // the 4 * 2 frames.
    EXPECT_EQ(draw(5), Cell(2, 1));
    EXPECT_EQ(draw(8), nothing);
}

TEST_F(FrameImageTest, EffectSheetsAreCutByTheirTable) {
    package.add("res/x1/eff/g1", *cells(1, 4, 5));
    // Made before the sheet, which knows its number of frames before anything is painted.
    painter.emplace();
    FrameImage sheet(1);
    EXPECT_EQ(sheet.nFrame, 4);
    EXPECT_EQ(shown([&](mGraphics& g) { sheet.drawFrame(3, 0, 0, 0, g); }), Cell(0, 3));
    // A picture that is missing, an id without a sheet, and ids beyond the table.
    for (int id : {2, 0, 1000, -1}) {
        FrameImage missing(id);
        EXPECT_EQ(shown([&](mGraphics& g) { missing.drawFrameEffectSkill(0, 0, 0, 0, 0, g); }), nothing) << id;
    }
}

} // namespace
} // namespace duskhold
