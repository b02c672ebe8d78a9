/*
 * Draws text with made-up fonts whose letters are plain boxes, so that each expected picture can
 * be worked out by hand. The fixture writes the font files for all zoom levels into a package and
 * then opens the screen. A test has the painter draw at some zoom level, fills the same boxes into
 * a Reference and expects no difference. Widths and line breaks are checked without a picture, in
 * logical pixels.
 */
#include "platform/mFont.h"

#include "Package.h"
#include "Painter.h"
#include "Reference.h"
#include "platform/GameButtonLabel.h"

namespace duskhold {
namespace {

using test::Reference;

// Letters are solid boxes at the top of their line: "a" of 3 × 4 device pixels at zoom 1 with an advance of 4, "b"
// of 5 × 4 with 6, "W" with an advance of 30; a space is 2 wide. "_" hangs 6 below the line. Each zoom level has
// them in its size.
struct mFontTest : testing::Test {
    mFontTest() {
        // Large enough for the largest box, W at zoom 4 with 112 × 16. All letters are cut from
        // its upper left corner, so their colour comes from the font alone.
        host::Texture white(160, 16);
        std::ranges::fill(white.writablePixels(), host::Pixel{255, 255, 255, 255});
        for (int zoom = 1; zoom <= 4; ++zoom) {
            for (std::string face : {"mini", "big"}) {
                std::string path = "FontSys/x" + std::to_string(zoom) + "/" + face;
                package.add(path, white);
                package.add(path + ".fnt", description(zoom));
            }
        }
        // Only now, when all font files are written.
        painter.emplace();
    }

    // With an edge, each box is larger by so many device pixels on all sides.
    static std::string description(int zoom, int edge = 0) {
        std::ostringstream text;
        text << "common lineHeight=" << 14 * zoom << " base=" << 10 * zoom << "\n";
        // The top is the distance of a box from the top of its line. 0x1EA5 is ấ, a letter of
        // several bytes.
        struct {
            int id, width, advance, top = 0;
        } letters[] = {{' ', 0, 2}, {'a', 3, 4}, {'b', 5, 6}, {'W', 28, 30}, {0x1EA5, 3, 4}, {'_', 3, 4, 16}};
        // With an edge of 1 at zoom 2, "a" grows from 6 × 8 to 8 × 10 and moves by -1 both ways,
        // while its advance stays 8. Edge and letter therefore remain centred on each other.
        for (auto& one : letters)
            text << "char id=" << one.id << " x=0 y=0 width=" << one.width * zoom + 2 * edge
                 << " height=" << 4 * zoom + 2 * edge << " xoffset=" << -edge
                 << " yoffset=" << one.top * zoom - edge << " xadvance=" << one.advance * zoom << "\n";
        return text.str();
    }

    static std::filesystem::path folder() { return std::getenv("DUSKHOLD_RESOURCES"); }

    test::Package package;
    // Optional, so that the constructor can write the files before the screen opens.
    std::optional<test::Painter> painter;
    const mFont& font = mFont::tahoma_7_white;
};

TEST_F(mFontTest, TextStandsWhereItsAlignmentPutsIt) {
    // "ab" is 4 + 6 = 10 wide, so at zoom 1 dx goes from -1 on the left to -6 in the centre and
    // -11 on the right. At higher levels it is multiplied: -11 becomes -33 at zoom 3.
    struct {
        const mFont& font;
        int zoom, align;
        // Of the first letter's box, from the device pixel at which the text is drawn.
        int dx, dy;
        host::Pixel color;
    } cases[] = {
        {mFont::tahoma_7_white, 1, mFont::LEFT, -1, -13, {255, 255, 255, 255}},
        {mFont::tahoma_7_white, 1, mFont::CENTER, -6, -13, {255, 255, 255, 255}},
        {mFont::tahoma_7_white, 1, mFont::RIGHT, -11, -13, {255, 255, 255, 255}},
        {mFont::number_red, 2, mFont::LEFT, -2, -24, {255, 0, 0, 255}},
        {mFont::tahoma_7b_yellow, 1, mFont::CENTER, -6, -15, {252, 254, 59, 255}},
        {mFont::tahoma_8b_brown, 3, mFont::RIGHT, -33, -42, {182, 117, 49, 255}},
    };
    for (auto& c : cases) {
        Reference expected(320, 200, c.zoom);
        // A second line is aligned on its own.
        int x = 50 * c.zoom, y = 25 * c.zoom,
            shift = c.align == mFont::LEFT     ? 0
                    : c.align == mFont::CENTER ? 3
                                               : 6;
        int left = x + c.dx, top = y + c.dy;
        // The clip below starts at -10, -5 after a translation by 10, 5, so it begins at the
        // corner of the screen. On the left at zoom 1, "b" starts at 53 and only one column of it
        // remains.
        expected.clip = {0, 0, 54 * c.zoom, 200};
        expected.fill({left, top, 3 * c.zoom, 4 * c.zoom}, c.color);
        expected.fill({left + 4 * c.zoom, top, 5 * c.zoom, 4 * c.zoom}, c.color);
        // "a" is 6 narrower than "ab", so the second line moves by half of that when centred and
        // by all of it on the right.
        expected.fill({left + shift * c.zoom, top + 14 * c.zoom, 3 * c.zoom, 4 * c.zoom}, c.color);
        auto picture = painter->picture(c.zoom, [&](mGraphics& g) {
            g.translate(10, 5);
            g.setClip(-10, -5, 54, 200);
            c.font.drawString(g, "ab\na", 40, 20, c.align, Clip::On);
        });
        EXPECT_EQ(expected.difference(*picture), "") << "zoom " << c.zoom << ", align " << c.align;
    }
}

// Dark letters stand on light ground, where they need none; hints stand on ground of their own colour, and
// warnings on any.
TEST_F(mFontTest, LettersHaveAnEdgeWhereTheGroundMayBeAsLight) {
    // Edges exist at zoom 2 only, the level at which everything here is drawn.
    for (std::string face : {"mini", "big"}) {
        package.add("FontSys/x2/" + face + "-edge.fnt", description(2, 1));
        std::filesystem::copy_file(folder() / "FontSys/x2/mini.png",
                                   folder() / ("FontSys/x2/" + face + "-edge.png"));
    }
    constexpr host::Pixel dark{0x1A, 0x12, 0x08, 255}, pale{0xFD, 0xF9, 0xD8, 255};
    const struct {
        const mFont& font;
        host::Pixel color;
        // Empty where the letters must be drawn without an edge although the files for one are
        // there.
        std::optional<host::Pixel> edge;
    } cases[] = {{mFont::tahoma_7_white, {255, 255, 255, 255}, dark},
                 {mFont::tahoma_7_violet, {0xB4, 0x82, 0xFF, 255}, dark},
                 {mFont::tahoma_7_black, {0x13, 0x13, 0x13, 255}, {}},
                 {mFont::tahoma_7_red, {255, 0, 0, 255}, pale},
                 {mFont::tahoma_8b_brown, {0xB6, 0x75, 0x31, 255}, pale}};
    for (const auto& c : cases) {
        Reference expected(320, 200, 2);
        // Text drawn at 20 is at device pixel 40, and its line begins 24 above that, or 28 in the
        // larger font.
        const int top = 2 * 20 - (&c.font == &mFont::tahoma_8b_brown ? 28 : 24);
        // The clip cuts letter and edge alike.
        expected.clip = {0, 0, 320, top + 6};
        // The edge comes first and the letter covers its middle, which leaves a rim of one pixel.
        if (c.edge) expected.fill({37, top - 1, 8, 10}, *c.edge);
        expected.fill({38, top, 6, 8}, c.color);
        auto picture = painter->picture(2, [&](mGraphics& g) {
            // Ends 6 device pixels below the top of the letter, which cuts 2 rows from its 8 and 3
            // from the edge. Top is even, so the half is exact.
            g.setClip(0, 0, 160, top / 2 + 3);
            c.font.drawString(g, "a", 20, 20, mFont::LEFT, Clip::On);
        });
        EXPECT_EQ(expected.difference(*picture), "") << std::hex << int(c.color.red);
    }
}

TEST_F(mFontTest, TheClipCutsWhatHangsBelowALine) {
    Reference expected(320, 200, 1);
    // The line begins at 20 - 13 = 7 and the box 16 further down, at 23. The clip ends at 25, so 2
    // of its 4 rows remain.
    expected.fill({19, 23, 3, 2}, {255, 255, 255, 255});
    auto picture = painter->picture(1, [&](mGraphics& g) {
        g.setClip(0, 0, 320, 25);
        font.drawString(g, "_", 20, 20, mFont::LEFT, Clip::On);
    });
    EXPECT_EQ(expected.difference(*picture), "");
}

TEST_F(mFontTest, ButtonLabelsAreCentredOnTheirInk) {
    Reference expected(320, 200, 2);
    // "aba" has 26 × 8 device pixels of ink, without the advance after the last letter.
    for (int x : {48, 56, 68}) expected.fill({x, 36, x == 56 ? 10 : 6, 8}, {255, 0, 0, 255});
    // The label's place already includes the lift, so the picture has to be the same with and
    // without it.
    for (const int lift : {0, 30}) { // by an on-screen keyboard
        auto picture = painter->picture(2, [&](mGraphics& g) {
            mGraphics::addYWhenOpenKeyBoard() = lift;
            g.translate(50, 50);
            // The button covers device pixels 40 to 82 and 20 to 60, with its middle at 61, 40;
            // ink of 26 × 8 thus starts at 48, 36. The translation by 50 must have no effect.
            GameButtonLabel::Paint("aba", {20, 10.F + lift, 21, 20}, font, {1, 0, 0, 1});
            mGraphics::addYWhenOpenKeyBoard() = 0;
        });
        EXPECT_EQ(expected.difference(*picture), "") << lift;
    }
}

TEST_F(mFontTest, WidthIsThatOfTheWidestLine) {
    // Here the advance after the last letter counts. ấ is one letter despite its bytes, and "?",
    // which the font lacks, adds nothing.
    struct {
        const char* text;
        int width;
    } cases[] = {{"", 0}, {"ab", 10}, {"a\nbb\na", 12}, {"aấ", 8}, {"a?b", 10}};
    // Widths are in logical pixels, so they must not change with the zoom level.
    for (int zoom : {1, 3}) {
        mGraphics::setZoomLevel(zoom);
        for (auto& c : cases) EXPECT_EQ(font.getWidth(c.text), c.width) << c.text << " at zoom " << zoom;
    }
}

TEST_F(mFontTest, WrapsWords) {
    using Lines = std::vector<std::string>;
    // "aa aa" is 8 + 2 + 8 = 18 wide: it fits 18 but not 17. A word too long for a line is cut
    // between letters, and its rest may share a line with the next word. Each line takes at least
    // one letter, even at a width of 1 or -5, as the wrapping would not advance otherwise. "\b"
    // breaks a line like "\n"; a break at the end adds no empty line.
    struct {
        const char* text;
        int width;
        Lines lines;
    } cases[] = {
        {"", 20, {}},
        {"aa aa aa", 18, {"aa aa", "aa"}},
        {"aa aa aa", 17, {"aa", "aa", "aa"}},
        {"aaaaaaa a", 12, {"aaa", "aaa", "a a"}},
        {"aấaấ", 8, {"aấ", "aấ"}},
        {"aa\n\naa", 20, {"aa", "", "aa"}},
        {"aa\baa\n", 20, {"aa", "aa"}},
        {"aa aa  ", 8, {"aa", "aa"}},
        {"ab", 1, {"a", "b"}},
        {"ab", -5, {"a", "b"}},
        // What follows the cut may be too wide again.
        {"a aaaW", 20, {"a", "aaa", "W"}},
    };
    for (auto& c : cases) EXPECT_EQ(font.splitFontArray(c.text, c.width), c.lines) << c.text << " in " << c.width;
}

TEST_F(mFontTest, WithoutItsFontTextIsLeftOut) {
    // Removed before anything is drawn at zoom 4.
    std::filesystem::remove_all(folder() / "FontSys/x4");
    auto picture = painter->picture(4, [&](mGraphics& g) { font.drawString(g, "ab", 20, 20, mFont::LEFT); });
    EXPECT_EQ(Reference(320, 200, 4).difference(*picture), "");
    // The level is still 4. Without a font every width is 0, so even a limit of 1 never breaks the
    // text.
    EXPECT_EQ(font.getWidth("ab"), 0);
    EXPECT_EQ(font.splitFontArray("ab ab", 1), std::vector<std::string>{"ab ab"});
}

} // namespace
} // namespace duskhold
