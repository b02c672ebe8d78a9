/*
 * Draws small pictures with host::draw() and compares them pixel by pixel with rows of letters.
 * Each test hands a function to draw(), which lets the easel run it when the stage repaints, and
 * then reads the top left corner of the picture back. Most tests use the same texture of 3 by 2
 * pixels, whose colours are placed so that a mirrored or turned copy cannot be mistaken for the
 * original. Covered are regions, clipping, rotation, scale, text, tints and lines.
 */
#include "host/Draw.h"
#include "host/Stage.h"

namespace duskhold::host {
namespace {

// Draws what a test asks for, and gives the picture as rows of letters: one for each known colour.
class Easel : public Component {
public:
    std::function<void()> paint;
    void gui(GuiEvent& event) override {
        if (event.kind == GuiEvent::Kind::Repaint && paint) paint();
    }
};

struct DrawTest : testing::Test {
    DrawTest() { stage.host.loop.add(easel); }

    std::vector<std::string> draw(int width, int height, std::function<void()> paint) {
        easel.paint = std::move(paint);
        auto picture = stage.picture();
        std::vector<std::string> rows(height);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) rows[y] += letter(picture->pixel(x, y));
        return rows;
    }

    // Colours must match exactly. A blended or smoothed pixel that is not in the list becomes '?',
    // and so fails the comparison.
    static char letter(Pixel pixel) {
        const std::pair<char, Pixel> known[] = {{'.', {0, 0, 0, 255}},       {'r', {255, 0, 0, 255}},
                                                {'g', {0, 255, 0, 255}},     {'b', {0, 0, 255, 255}},
                                                {'w', {255, 255, 255, 255}}, {'h', {128, 0, 0, 255}}};
        for (auto& [letter, color] : known)
            if (color == pixel) return letter;
        return '?';
    }

    // r g w
    // b b g
    static std::shared_ptr<Texture> sample() {
        auto texture = std::make_shared<Texture>(3, 2);
        Pixel r{255, 0, 0, 255}, g{0, 255, 0, 255}, b{0, 0, 255, 255}, w{255, 255, 255, 255};
        Pixel pixels[] = {r, g, w, b, b, g};
        // The pixels go in row by row from the top left, as in the drawing above.
        std::copy(std::begin(pixels), std::end(pixels), texture->writablePixels().begin());
        return texture;
    }

    test::Stage stage;
    Easel easel;
};

using Rows = std::vector<std::string>;

TEST_F(DrawTest, TexturesRegionsAndMirrors) {
    auto texture = sample();
    // A negative size mirrors: {4, 0, -3, 2} starts at column 4 and goes left over columns 3 to 1,
    // which turns "rgw" into "wgr". In the last case one green pixel is stretched to 3 by 3 from
    // (-1, -1), and only 2 by 2 of it lie inside the picture.
    struct {
        Rect source, destination;
        Rows expected;
    } cases[] = {
        {{0, 0, 3, 2}, {1, 1, 3, 2}, {".....", ".rgw.", ".bbg.", "....."}},
        {{1, 0, 2, 2}, {0, 0, 4, 4}, {"ggww.", "ggww.", "bbgg.", "bbgg."}},
        {{0, 0, 3, 2}, {4, 0, -3, 2}, {".wgr.", ".gbb.", ".....", "....."}},
        {{0, 0, 3, 2}, {1, 3, 3, -2}, {".....", ".bbg.", ".rgw.", "....."}},
        {{2, 1, 1, 1}, {-1, -1, 3, 3}, {"gg...", "gg...", ".....", "....."}},
    };
    for (auto& c : cases)
        EXPECT_EQ(draw(5, 4, [&] { host::draw().region(*texture, c.source, c.destination); }), c.expected);
}

TEST_F(DrawTest, ClipGroupsCutAndMoveTheOrigin) {
    auto texture = sample();
    auto picture = draw(6, 5, [&] {
        host::draw().fill({0, 0, 1, 1}, {1, 0, 0, 1});
        {
            // From here on (0, 0) means (2, 1). The texture starts one pixel to the left of that,
            // so its first column is cut off and "gw" over "bg" remains.
            ClipGroup outer({2, 1, 3, 3});
            host::draw().texture(*texture, {-1, 0, 3, 2});
            // The inner group counts from the outer one: its origin is (2 + 1, 1 + 2) = (3, 3). It
            // asks for 5 by 5, but the outer group ends before column 5 and row 4, so the white
            // fill shows just two pixels.
            ClipGroup inner({1, 2, 5, 5});
            host::draw().fill({0, 0, 9, 9}, {1, 1, 1, 1});
        }
        // Both groups have ended, so this is measured from the corner of the picture again.
        host::draw().fill({0, 4, 1, 1}, {1, 0, 0, 1});
    });
    EXPECT_EQ(picture, Rows({"r.....", "..gw..", "..bg..", "...ww.", "r....."}));
}

TEST_F(DrawTest, RotatesAndScales) {
    auto texture = sample();
    auto turned = [&](float degrees) {
        return draw(5, 4, [&, degrees] {
            {
                MatrixScope scope;
                // (2.5, 2) is the middle of the texture, which covers 3 by 2 pixels from (1, 1).
                // At 90 degrees it turns clockwise, and its left column, r over b, becomes the top
                // row "br".
                host::draw().rotate(degrees, {2.5, 2});
                host::draw().texture(*texture, {1, 1, 3, 2});
            }
            // Drawn after the scope has ended: red in the corner shows that the rotation was
            // undone.
            host::draw().fill({0, 0, 1, 1}, {1, 0, 0, 1});
        });
    };
    EXPECT_EQ(turned(90), Rows({"r....", "..br.", "..bg.", "..gw."}));
    EXPECT_EQ(turned(180), Rows({"r....", ".gbb.", ".wgr.", "....."}));
    EXPECT_EQ(turned(-90), Rows({"r....", "..wg.", "..gb.", "..rb."}));

    EXPECT_EQ(draw(6, 4,
                   [&] {
                       host::draw().scale(2, 2);
                       // The group is scaled as well: one column at 1 becomes columns 2 and 3 of
                       // the picture. The texture starts at -1 inside it, so its middle column, g
                       // over b, is what shows.
                       ClipGroup group({1, 0, 1, 2});
                       host::draw().texture(*texture, {-1, 0, 3, 2});
                   }),
              Rows({"..gg..", "..gg..", "..bb..", "..bb.."}));
}

// A pixel that changes after it was drawn changes the next picture only.
TEST_F(DrawTest, SeesWrittenPixels) {
    auto texture = sample();
    auto paint = [&] { host::draw().texture(*texture, {0, 0, 3, 2}); };
    EXPECT_EQ(draw(3, 1, paint), Rows({"rgw"}));
    texture->setPixel(0, 0, {0, 0, 255, 255});
    EXPECT_EQ(draw(3, 1, paint), Rows({"bgw"}));
}

TEST_F(DrawTest, SetsTextByItsFont) {
    // "a" is one red pixel, "ă" a green one two pixels lower; both advance by 2.
    Font font("common lineHeight=3 base=2\n"
              "char id=97 x=0 y=0 width=1 height=1 xoffset=0 yoffset=0 xadvance=2 page=0\n"
              "char id=259   x=1   y=0 width=1 height=1 xoffset=0 yoffset=2 xadvance=2\r\n",
              sample());
    // The longest line counts: 2 for "a" and 2 for "ă". The font has no "?", which adds nothing,
    // and the second line is only 2 wide.
    EXPECT_EQ(font.width("aă?\na"), 4);
    EXPECT_EQ(font.width(""), 0);
    // On the right, "aă" is 4 wide and starts at 7 - 4 = 3. Centred lines are placed one by one,
    // and halves are dropped: (7 - 2) / 2 gives 2 and (7 - 4) / 2 gives 1. The second line begins
    // 3 rows down, as lineHeight says.
    struct {
        const char* text;
        Align align;
        Rows expected;
    } cases[] = {
        {"aă", Align::TopLeft, {"r......", ".......", "..g....", ".......", "......."}},
        {"aă", Align::TopRight, {"...r...", ".......", ".....g.", ".......", "......."}},
        {"a\naa", Align::TopCenter, {"..r....", ".......", ".......", ".r.r...", "......."}},
        {"a?", Align::MiddleLeft, {".......", "r......", ".......", ".......", "......."}},
    };
    for (auto& c : cases)
        EXPECT_EQ(draw(7, 5,
                       [&] {
                           host::draw().text(c.text, font, {0, 0, 7, 5}, {}, c.align);
                       }),
                  c.expected)
            << c.text;
    EXPECT_THROW(Font("info face=none", sample()), std::exception);
}

TEST_F(DrawTest, BlendsTintsAndFills) {
    auto texture = sample();
    EXPECT_EQ(draw(4, 2,
                   [&] {
                       // A tint multiplies the colours: red stays, white turns red, and green and
                       // blue turn black.
                       host::draw().texture(*texture, {0, 0, 3, 2}, {1, 0, 0, 1});
                       // Half transparent red over black gives 128, the letter 'h'. In the next
                       // fill, components far above 1 still come out as full red.
                       host::draw().fill({3, 0, 1, 1}, {1, 0, 0, 0.5});
                       host::draw().fill({3, 1, 1, 1}, {255, 0, 0, 255});
                   }),
              Rows({"r.rh", "...r"}));
}

TEST_F(DrawTest, LinesIncludeBothEnds) {
    auto rows = draw(6, 6, [&] {
        // From 0 to 5 makes six pixels. The green line runs upwards, from row 5 to row 2, and has
        // both of its ends too.
        Line lines[] = {
            {{0, 0}, {5, 0}, {1, 0, 0, 1}}, {{0, 5}, {0, 2}, {0, 1, 0, 1}}, {{2, 2}, {5, 5}, {0, 0, 1, 1}}};
        host::draw().lines(lines);
    });
    EXPECT_EQ(rows, Rows({"rrrrrr", "......", "g.b...", "g..b..", "g...b.", "g....b"}));
}

} // namespace
} // namespace duskhold::host
