/*
 * Compares the drawing of pictures, shapes and lines with a Reference painted pixel by pixel, at
 * several zoom levels. Calls take logical pixels while the expected boxes are in device pixels, so
 * the numbers in a test differ by the zoom level. The last tests look at the state behind the
 * drawing: the clip, the translation and the zoom level itself.
 */
#include "platform/mGraphics.h"

#include "Painter.h"
#include "Reference.h"

namespace duskhold {
namespace {

using host::Texture;
using test::Reference;

// Each pixel has a colour of its own.
std::shared_ptr<Texture> sample(int width, int height) {
    // Red tells the columns apart and green the rows, without running over up to the 48 × 40 used
    // here. Red starts at 60, so no pixel is as black as the empty screen.
    auto texture = std::make_shared<Texture>(width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            texture->setPixel(x, y, {uint8_t(60 + 2 * x), uint8_t(250 - 3 * y), uint8_t(x * y), 255});
    return texture;
}

struct mGraphicsTest : testing::Test {
    test::Painter painter;
};

// Every transform with every anchor, unclipped and under a clip that cuts most of them.
TEST_F(mGraphicsTest, RegionsOfPicturesAreExact) {
    // 0 is the upper left corner. The last one has two horizontal bits, whose shifts add up.
    constexpr int anchors[] = {0, mGraphics::HCENTER | mGraphics::VCENTER, mGraphics::RIGHT | mGraphics::BOTTOM,
                               mGraphics::HCENTER | mGraphics::BOTTOM, mGraphics::HCENTER | mGraphics::RIGHT};
    // Where the scale is below the zoom level, a smaller picture is enlarged.
    struct {
        int zoom, scale;
    } cases[] = {{1, 1}, {2, 2}, {3, 3}, {4, 4}, {2, 1}, {3, 1}};
    for (auto [zoom, scale] : cases) {
        auto texture = sample(12 * scale, 10 * scale);
        auto image = make<mImage>(texture, scale);
        for (bool isClipped : {false, true}) {
            for (int anchor : anchors) {
                Reference expected(320, 200, zoom);
                // The clip set below, moved by the translation of 3, 2 and in device pixels.
                if (isClipped) expected.clip = {15 * zoom, 12 * zoom, 41 * zoom, 15 * zoom};
                auto picture = painter.picture(zoom, [&](mGraphics& g) {
                    g.translate(3, 2);
                    // Set in both rounds; drawing with Clip::Off has to ignore it.
                    g.setClip(12, 10, 41, 15);
                    for (int transform = 0; transform < 8; ++transform) {
                        // Two rows of four, 12 apart: transform 5 is drawn at 22, 22.
                        int x = 10 + transform % 4 * 12, y = 10 + transform / 4 * 12;
                        g.drawRegion(image, 2, 1, 7, 5, transform, x, y, anchor, isClipped ? Clip::On : Clip::Off);

                        // Halves are taken after zooming: 7 is 21 device pixels at zoom 3 and
                        // moves by 10, not by 3 × 3.
                        int w = 7 * zoom, h = 5 * zoom, left = (x + 3) * zoom, top = (y + 2) * zoom;
                        if (anchor & mGraphics::HCENTER) left -= w / 2;
                        if (anchor & mGraphics::RIGHT) left -= w;
                        if (anchor & mGraphics::VCENTER) top -= h / 2;
                        if (anchor & mGraphics::BOTTOM) top -= h;
                        expected.region(*texture, scale, {2, 1, 7, 5}, transform, left, top);
                    }
                });
                EXPECT_EQ(expected.difference(*picture), "")
                    << "zoom " << zoom << ", scale " << scale << ", anchor " << anchor << ", clip " << isClipped;
            }
        }
    }
}

TEST_F(mGraphicsTest, ARegionEndsWithItsPicture) {
    auto texture = sample(10, 10);
    auto image = make<mImage>(texture, 1);
    for (int transform : {0, 1, 2, 3}) {
        Reference expected(320, 200, 2);
        bool isMirrored = transform == 2 || transform == 3, isFlipped = transform == 1 || transform == 3;
        // Only 4 × 2 of the 8 × 5 asked for exist. The missing part stays empty on the side to
        // which the transform brings it, so a mirrored region starts (8 - 4) × 2 = 8 device pixels
        // further right and a flipped one (5 - 2) × 2 = 6 lower.
        expected.region(*texture, 1, {6, 8, 4, 2}, transform, 40 + (isMirrored ? 8 : 0), 40 + (isFlipped ? 6 : 0));
        auto picture = painter.picture(2, [&](mGraphics& g) {
            g.drawRegion(image, 6, 8, 8, 5, transform, 20, 20);
            // Starts below the last row of the picture, so nothing may appear.
            g.drawRegion(image, 0, 12, 5, 5, transform, 50, 20);
        });
        EXPECT_EQ(expected.difference(*picture), "") << "transform " << transform;
    }
}

TEST_F(mGraphicsTest, FillsAndOutlines) {
    host::Pixel red{255, 0, 0, 255}, half{0, 0, 128, 255};
    Reference expected(320, 200, 2);
    // The outline includes both ends: 10 × 5 covers 11 × 6 logical pixels, which is 22 × 12 on the
    // screen.
    for (Reference::Box box : {Reference::Box{20, 40, 20, 2}, {20, 40, 2, 10}, {40, 40, 2, 12}, {20, 50, 22, 2}})
        expected.fill(box, red);
    expected.fill({100, 10, 12, 8}, half);
    auto picture = painter.picture(2, [&](mGraphics& g) {
        g.setColor(0xFF0000);
        g.drawRect(10, 20, 10, 5);
        // Neither a negative width nor a height of zero may paint anything.
        g.fillRect(60, 20, -1, 5);
        g.fillRect(60, 20, 5, 0);
        // Blends by half: 255 of blue over black becomes 128.
        g.drawRecAlpa(50, 5, 6, 4, 0x0000FF);
    });
    EXPECT_EQ(expected.difference(*picture), "");
}

TEST_F(mGraphicsTest, ShadesTheMapAroundARectangle) {
    host::Pixel half{128, 0, 0, 255};
    Reference expected(320, 200, 1);
    expected.fill({0, 0, 72, 48}, half);
    // The hole is simply painted black again. Were shades to overlap anywhere around it, red would
    // exceed 128 there.
    expected.fill({10, 5, 20, 30}, {0, 0, 0, 255});
    auto picture = painter.picture(1, [&](mGraphics& g) { g.fillRecAlpla(10, 5, 20, 30, 0xFF0000, 72, 48); });
    EXPECT_EQ(expected.difference(*picture), "");
}

TEST_F(mGraphicsTest, LinesAreAsThickAsTheZoomLevel) {
    host::Pixel white{255, 255, 255, 255};
    for (int zoom : {1, 2, 4}) {
        Reference expected(320, 200, zoom);
        // From 10 to 40 with both ends is 31 logical pixels, less one device pixel: 30 at zoom 1
        // and 123 at zoom 4. The line is drawn from right to left, which must make no difference.
        expected.fill({10 * zoom, 20 * zoom, 31 * zoom - 1, zoom}, white);
        expected.fill({50 * zoom, 10 * zoom, zoom, 21 * zoom - 1}, white);
        auto picture = painter.picture(zoom, [&](mGraphics& g) {
            g.setColor(0xFFFFFF);
            g.drawLine(40, 20, 10, 20);
            g.drawLine(50, 10, 50, 30);
        });
        EXPECT_EQ(expected.difference(*picture), "") << "zoom " << zoom;
    }
}

TEST_F(mGraphicsTest, QueuedLinesAreDrawnOnce) {
    auto single = painter.picture(2, [&](mGraphics& g) {
        g.setColor(0x00FF00);
        for (int i = 0; i < 200; ++i) g.drawLine(i, 10, i + 7, 40 + i % 3);
    });
    auto queued = painter.picture(2, [&](mGraphics& g) {
        // Each queued line brings its own colour, so none is set before.
        for (int i = 0; i < 200; ++i) g.totalLine.push_back({i, 10, i + 7, 40 + i % 3, 0x00FF00});
        g.drawlineGL();
        EXPECT_TRUE(g.totalLine.empty());
        // The queue is empty by now, so this must change nothing.
        g.drawlineGL();
    });
    EXPECT_TRUE(std::ranges::equal(single->pixels(), queued->pixels()));
    // Two empty pictures would be equal as well; this makes sure that there are lines.
    EXPECT_EQ(single->pixel(100, 50).green, 255);
}

TEST_F(mGraphicsTest, TheClipStaysWhereItWasSet) {
    // Fills far more than the screen and returns what the clip lets through: column and row of the
    // first white pixel and the number of them all.
    auto shown = [&](std::function<void(mGraphics&)> prepare) {
        auto picture = painter.picture(2, [&](mGraphics& g) {
            g.setColor(0xFFFFFF);
            prepare(g);
            g.fillRect(-300, -300, 900, 900, Clip::On);
        });
        int count = int(std::ranges::count(picture->pixels(), host::Pixel{255, 255, 255, 255}));
        auto first = std::ranges::find(picture->pixels(), host::Pixel{255, 255, 255, 255});
        int at = int(first - picture->pixels().begin());
        return std::array{at % picture->width(), at / picture->width(), count};
    };
    auto clip = [](mGraphics& g) { g.setClip(5, 6, 10, 4); };
    // The clip is 10 × 4 at 5, 6, which at zoom 2 is 20 × 8 = 160 pixels from 10, 12.
    EXPECT_EQ(shown(clip), (std::array{10, 12, 160}));
    // The translation before setClip moves the clip to (5 + 20) × 2 = 50; the one after it leaves
    // the clip in place.
    EXPECT_EQ(shown([&](mGraphics& g) {
                  g.translate(20, 0);
                  clip(g);
                  g.translate(3, 3);
              }),
              (std::array{50, 12, 160}));
    // After reset the whole screen is open again; only the number of pixels is compared.
    EXPECT_EQ(shown([&](mGraphics& g) {
                  clip(g);
                  g.reset();
              })[2],
              320 * 200);
}

TEST_F(mGraphicsTest, TranslationCountsTheLiftOfTheKeyboard) {
    mGraphics::setZoomLevel(2);
    mGraphics::addYWhenOpenKeyBoard() = 45;
    mGraphics g;
    g.translate(-3, 10);
    EXPECT_EQ(g.getTranslateX(), -3);
    // 10 from the call and 45 from the keyboard; the horizontal value has no such part.
    EXPECT_EQ(g.getTranslateY(), 55);
}

TEST_F(mGraphicsTest, ZoomLevelsAreOneToFour) {
    // Values outside of the range go to its nearer end.
    for (auto [asked, given] : {std::pair(0, 1), {3, 3}, {9, 4}}) {
        mGraphics::setZoomLevel(asked);
        EXPECT_EQ(mGraphics::zoomLevel(), given);
    }
}

} // namespace
} // namespace duskhold
