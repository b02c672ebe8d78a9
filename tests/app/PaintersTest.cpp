/*
 * Measures what the painters of boxes really cover. Each painter draws alone on a plain ground,
 * the picture is searched for pixels of another colour, and their outermost edges give a box to
 * compare with the one asked for. A look at the middle pixel tells a filled box from an open
 * frame.
 */
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"

namespace duskhold {
namespace {

// A screen that shows one thing on a ground of one colour.
struct Canvas : MainScreen {
    void paint(mGraphics& g) override {
        GameCanvas::resetTrans(g);
        fill(0, 0, GameCanvas::w(), GameCanvas::h(), ground, g);
        draw(g);
    }
    static constexpr int ground = 0xFF00FF;
    // It has to be set before the canvas is first painted, because calling an empty std::function
    // throws.
    std::function<void(mGraphics&)> draw;
};

struct Box {
    int x, y, w, h;
    bool operator==(const Box&) const = default;
};

TEST(PaintersTest, BoxesCoverWhatTheyAreAskedFor) {
    test::Client client;
    auto canvas = make<Canvas>();
    canvas->Show();
    // Everything that is not ground, and whether its middle is covered too.
    auto painted = [&](std::function<void(mGraphics&)> draw) {
        canvas->draw = std::move(draw);
        auto picture = client.stage.picture();
        int left = 1000, top = 1000, right = 0, bottom = 0;
        for (int y = 0; y < picture->height(); ++y)
            for (int x = 0; x < picture->width(); ++x) {
                if (picture->pixel(x, y) == host::Pixel{255, 0, 255, 255}) continue;
                // Right and bottom lie one past the last painted pixel, so columns 50 to 149 give
                // 150 - 50 = 100 as the width.
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
        bool isFull = picture->pixel((left + right) / 2, (top + bottom) / 2) != host::Pixel{255, 0, 255, 255};
        return std::pair(Box{left, top, right - left, bottom - top}, isFull);
    };
    using Painted = std::pair<Box, bool>;
    EXPECT_EQ(painted([](mGraphics& g) { AvMain::paintDialog(g, 50, 40, 100, 70, 12); }),
              Painted(Box{50, 40, 100, 70}, true));
    // There is a smallest size: the 20 by 25 asked for becomes 35 by 26, growing to the right and
    // downwards from the same corner.
    EXPECT_EQ(painted([](mGraphics& g) { AvMain::paintDialog(g, 50, 40, 20, 25, 12); }),
              Painted(Box{50, 40, 35, 26}, true));
    EXPECT_EQ(painted([](mGraphics& g) { AvMain::paintDialogNew(g, 50, 40, 200, 200, 12); }),
              Painted(Box{50, 40, 200, 200}, false));
    EXPECT_EQ(painted([](mGraphics& g) { AvMain::paintRectNice(g, 50, 40, 70, 33, 2); }),
              Painted(Box{50, 40, 70, 33}, true));
}

} // namespace
} // namespace duskhold
