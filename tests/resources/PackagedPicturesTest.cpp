/*
 * Loads the packaged pictures and fonts at zoom levels 1 to 4 and compares them with the sizes and
 * frame counts that painting relies on. The fixture sets the zoom and loads the static pictures,
 * then the tests go through tables written in logical pixels and multiply them by the zoom to get
 * texture pixels. Strips stack their frames from top to bottom, and the helpers in Frames.h tell
 * whether a frame is empty, touches its edge or repeats the one above. Effects, tile sets and
 * animations are checked against the numbers in their own data as well.
 */
#include "Frames.h"
#include "host/Resources.h"
#include "platform/CreateImageStatic.h"
#include "platform/Painter.h"
#include "platform/Text.h"
#include "platform/myReader.h"
#include "skills/EffectSkill.h"
#include "skills/FrameImage.h"

namespace duskhold {
namespace {

using Static = CreateImageStatic;

struct PackagedPicturesTest : testing::TestWithParam<int> {
    // Members are initialised before this body runs, so `zoom` already holds the test's parameter
    // here although it is declared further down. The zoom is set before the pictures are loaded,
    // because the tests expect textures of that scale.
    PackagedPicturesTest() {
        mGraphics::setZoomLevel(zoom);
        Static::LoadImage();
    }

    // Takes the size of one frame in logical pixels. For 16 x 10 with 4 frames at zoom 2 the
    // texture must be 32 x 80. A failed ASSERT leaves only this function, so the caller goes on
    // with its next strip.
    void expectStrip(const std::string& name, int width, int height, int frames) const {
        SCOPED_TRACE(name);
        auto image = mImage::createImage(name + ".png");
        ASSERT_TRUE(image);
        const host::Texture& strip = image->texture();
        ASSERT_EQ(std::pair(strip.width(), strip.height()), std::pair(width * zoom, height * frames * zoom));
        // Starts at 1 because `repeats` reads the frame above the given one, and the first frame
        // has none.
        for (int frame = 1; frame < frames; frame++)
            EXPECT_FALSE(test::repeats(strip, frame * height * zoom, height * zoom)) << "frame " << frame;
    }

    const int zoom = GetParam();
    test::Painter painter;
};

// Painters choose frames by number, so each strip needs as many as they count to.
TEST_P(PackagedPicturesTest, StripsHaveTheirFrames) {
    // The table holds the accessors and not their results, so each sheet is fetched only when the
    // loop below calls its accessor.
    const std::pair<Static::Frames&, int> strips[] = {
        {Static::fraQuest, 4},      {Static::fraObjMiniMap, 13}, {Static::fraPlayerDie, 1},
        {Static::fraWaiting, 12},   {Static::fralevelup, 4},     {Static::fraMyPos, 3},
        {Static::fraEvent, 12},     {Static::fraFocusIngame, 5}, {Static::fraeffitemdrop, 24},
        {Static::FraEffInMap, 2},   {Static::imgArenaIcon, 5},   {Static::fraFogetPass, 2},
        {Static::fraStatusArea, 6},
    };
    for (auto& [strip, frames] : strips) {
        const FrameImage& sheet = *strip();
        ASSERT_TRUE(sheet.image()) << &strip - &strips[0].first;
        EXPECT_EQ(sheet.nFrame, frames) << sheet.frameWidth << " x " << sheet.frameHeight;
        EXPECT_EQ(sheet.image()->texture().width(), sheet.frameWidth * zoom);
        // Uses the expected count and not `nFrame`, so a sheet with spare rows below its last
        // frame fails too.
        EXPECT_EQ(sheet.image()->texture().height(), sheet.frameHeight * frames * zoom);
    }
    // Up to zoom 2 the flags are one strip of 33 frames; above that they are separate pictures of
    // one frame each.
    if (zoom <= 2)
        EXPECT_EQ(Static::fraPk()->nFrame, 33);
    else
        for (auto& flag : Static::fraPkArr()) EXPECT_EQ(flag->nFrame, 1);
}

// Painters cut regions out of these: the whole that they cut from, in logical pixels.
TEST_P(PackagedPicturesTest, PicturesHoldWhatIsCutFromThem) {
    // Each entry gives the size of the whole picture, not of one region: 5 x 20 must be a texture
    // of 20 x 80 at zoom 4.
    const std::tuple<Ref<mImage>, int, int> pictures[] = {
        {Static::imgPopup(), 5, 20},
        {Static::imgtextfield(), 4, 60},
        {Static::imgSelect(), 12, 16},
        {Static::imgLoadImg(), 16, 192},
        {Static::imgInfo(), 16, 126},
        {Static::imgBackInfo(), 140, 20},
        {Static::imgcolorhpmp_back(), 62, 18},
        {Static::imgcolorhpmp(), 60, 14},
        {Static::imgcolorhpSmall(), 51, 7},
        {Static::imgColorItem(), 32, 256},
        {Static::focus(), 11, 90},
        {Static::newfocus(), 15, 150},
        {Static::water(), 28, 68},
        {Static::mPopup()[0], 3, 12},
        {Static::mPopup()[1], 7, 7},
        {Static::imgTab()[3], 16, 224},
        {Static::imgTab()[4], 14, 28},
        {Static::imgTab()[5], 10, 50},
        {Static::imgTab()[6], 20, 240},
        {Static::imgTab()[7], 13, 32},
        {Static::imgTab()[8], 24, 20},
        {Static::imgTab()[13], 13, 32},
    };
    for (auto& [picture, width, height] : pictures) {
        ASSERT_TRUE(picture) << width << " x " << height;
        EXPECT_EQ(std::pair(picture->texture().width(), picture->texture().height()),
                  std::pair(width * zoom, height * zoom));
    }
    // These styles share one size, 32 x 32. Styles 3 to 8 and 13 have sizes of their own and stand
    // in the table above, so a new style belongs in one of the two lists.
    for (int style : {0, 1, 2, 9, 10, 11, 12, 14}) {
        ASSERT_TRUE(Static::imgTab()[style]) << style;
        EXPECT_EQ(Static::imgTab()[style]->texture().width(), 32 * zoom) << style;
        EXPECT_EQ(Static::imgTab()[style]->texture().height(), 32 * zoom) << style;
    }
    // For these it is enough that they exist. Nothing is read from them, so a plain EXPECT can
    // report every missing one in a single run, by its position in this array: 4 means `imgauto`.
    const Ref<mImage> others[] = {
        Static::imgSelect_1(), Static::logo(),          Static::img18Plus(),   Static::imghpmp(),
        Static::imgauto(),     Static::imgxp(),         Static::imgMess(),     Static::imgLock(),
        Static::imgGlass(),    Static::imgDelaySkill(), Static::imgHotKey(),   Static::shadow(),
        Static::imgHotKey2(),  Static::img_skIcn(),     Static::img_pkIcn(),   Static::img_arenaIcn(),
        Static::shadow1(),     Static::imgEyeDie(),     Static::imghitScr()[2]};
    for (auto& picture : others) EXPECT_TRUE(picture) << &picture - others;
}

// Walks through all effect numbers and looks at every frame of every sheet: it must show
// something, differ from the frame above it and, at zoom 4, keep clear of its edges.
TEST_P(PackagedPicturesTest, EffectsFitIntoTheirFrames) {
    constexpr int tower = 128, towerHeight = 49; // cut by a size of its own
    const auto& sizes = EffectSkill::arrInfoEff();
    for (int id = 0; id < int(sizes.size()); id++) {
        const FrameImage sheet(id);
        // This has to come before the check of the image, since a number without a picture is
        // allowed and is recognised by its width of 0.
        if (!sheet.frameWidth) continue; // there is none
        SCOPED_TRACE("effect " + std::to_string(id));
        ASSERT_TRUE(sheet.image());
        const host::Texture& picture = sheet.image()->texture();
        // Sizes are in texture pixels from here on. Effect 128 ignores the sheet's `frameHeight`:
        // at zoom 2 each of its frames is 98 pixels high.
        const int width = sheet.frameWidth * zoom, height = (id == tower ? towerHeight : sheet.frameHeight) * zoom;
        ASSERT_EQ(std::pair(picture.width(), picture.height()), std::pair(width, height * sheet.nFrame));
        for (int frame = 0; frame < sheet.nFrame; frame++) {
            // Pixels with an alpha below 64 count as empty, so a faint glow at the edge does not
            // make a frame CUT.
            const test::Frame seen = test::look(picture, 0, frame * height, width, height);
            EXPECT_NE(seen, test::EMPTY) << "frame " << frame;
            // At a low zoom the line around a figure may reach into the outermost pixels.
            if (zoom == 4) {
                EXPECT_NE(seen, test::CUT) << "frame " << frame;
            }
            // `frame &&` keeps the first frame away from `repeats`, which would otherwise look for
            // pixels before the start of the picture.
            EXPECT_FALSE(frame && test::repeats(picture, frame * height, height)) << "frame " << frame;
        }
    }
}

// What is loaded by name while the game runs.
TEST_P(PackagedPicturesTest, OthersHaveTheirFramesToo) {
    // Name, width and height of one frame, and number of frames. An 80 x 30 button with 2 frames
    // is a texture of 240 x 180 at zoom 3.
    const std::tuple<std::string, int, int, int> strips[] = {
        {"/point/button", 80, 30, 2},
        {"/point/button2", 60, 19, 2},
        {"/point/buttonback", 57, 30, 2},
        {"/point/close", 14, 14, 2},
        {"/point/closemenu", 21, 21, 2},
        {"/point/contact", 26, 26, 2},
        {"/point/other_0", 24, 24, 2},
        {"/point/other_1", 24, 24, 2},
        {"/point/other_2", 24, 24, 2},
        {"/point/other_3", 24, 24, 2},
        {"/point/other_4", 40, 16, 2},
        {"/point/fire_0", 50, 50, 2},
        {"/point/fire_1", 50, 50, 2},
        {"/point/move_0", 92, 92, 1},
        {"/point/move_2", 32, 56, 1},
        {"/point/backquick", 40, 60, 1},
        {"/interface/rebuild", 54, 105, 1},
        {"/interface/rebuild2", 54, 105, 1},
        {"/interface/logoe", 170, 74, 1},
        {"/efleaf", 16, 10, 4},
        {"/efsnow", 7, 7, 6},
        {"/efhoa", 10, 10, 4},
    };
    for (auto& [name, width, height, frames] : strips) expectStrip(name, width, height, frames);
    for (int icon = 0; icon < 11; icon++) expectStrip("/point/quick_" + std::to_string(icon), 30, 30, 2);
    for (int fall = 0; fall < 9; fall++) expectStrip("/tilethac" + std::to_string(fall), 24, 24, 4);
}

// Each map names one of these sets, and the tiles in it by number.
TEST_P(PackagedPicturesTest, SetsHaveTheirTiles) {
    // The highest tile number of each set, by position. The length of this array also sets how
    // many sets are tested.
    constexpr int counts[] = {72, 60, 57, 64, 47, 43, 66, 61, 52, 51, 61, 62, 67, 69, 59, 99, 99};
    // From set 9 on, the limits in the data no longer say how many moving cells the water picture
    // needs. From set 13 on, its first cell has to be empty.
    constexpr int firstWithOwnRules = 9, firstWithoutWater = 13;
    for (int set = 0; set < int(std::size(counts)); set++) {
        SCOPED_TRACE(set);
        const std::string id = std::to_string(set);
        // A sample instead of all tiles: the first, the last, and 9 and 10, between which the
        // leading zero in the name ends ("0_09", "0_10").
        for (int number : {1, 9, 10, counts[set]}) {
            const std::string name = id + "_" + (number < 10 ? "0" : "") + std::to_string(number) + ".png";
            auto large = mImage::createImage("/Tile/tile" + id + "/tile" + name),
                 small = mImage::createImage("/Tile/tile_small" + id + "/tile_small" + name);
            ASSERT_TRUE(large && small) << name;
            EXPECT_EQ(std::pair(large->getWidth(), large->getHeight()), std::pair(24, 24));
            EXPECT_EQ(std::pair(small->getWidth(), small->getHeight()), std::pair(3, 3));
        }
        // Two bytes that bound the moving tiles; their difference is the number of cells needed
        // below.
        const Bytes limits = mImage::openFile("/tile_map_info_" + id).value();
        ASSERT_EQ(limits.size(), 2u);
        EXPECT_LT(limits[0], limits[1]);
        auto water = mImage::createImage("/tilewater" + id + ".png");
        ASSERT_TRUE(water);
        EXPECT_EQ(water->getHeight(), 240);
        const int moving = set < firstWithOwnRules ? limits[1] - limits[0] : 1;
        // The picture is 240 high, so each column of 24 holds 10 cells. A width of 48 gives 48 /
        // 24 * 10 = 20 cells, enough for 20 moving tiles.
        EXPECT_GE(water->getWidth() / 24 * 10, moving);
        // Where no tile moves, clients still lay its first cell over the empty ones.
        const test::Frame first = test::look(water->texture(), 0, 0, 24 * zoom, 24 * zoom);
        // Checks both directions at once: the first cell must show something in sets 0 to 12 and
        // nothing from set 13 on.
        EXPECT_EQ(first == test::EMPTY, set >= firstWithoutWater);
    }
}

// Each moves by itself; its data begins with the boxes that hold its frames, and ends with their order.
TEST_P(PackagedPicturesTest, AnimationsLieInTheirPictures) {
    for (int id : {0, 7, 9, 11, 19, 22, 28, 29, 50, 51, 52, 53, 54, 55, 57}) {
        SCOPED_TRACE(id);
        auto image = mImage::createImage("/effauto/eff_" + std::to_string(id) + ".png");
        ASSERT_TRUE(image);
        const Bytes data = mImage::openFile("/eff_" + std::to_string(id)).value();
        myReader in(data);
        const int boxes = in.readUnsignedByte();
        for (int box = 0; box < boxes; box++) {
            // Each box takes five bytes: its own number, which must match its position, then left,
            // top, width and height in logical pixels.
            EXPECT_EQ(in.readUnsignedByte(), box);
            int sides[4];
            for (int& side : sides) side = in.readUnsignedByte() * zoom;
            ASSERT_LE(sides[0] + sides[2], image->texture().width());
            ASSERT_LE(sides[1] + sides[3], image->texture().height());
            EXPECT_NE(test::look(image->texture(), sides[0], sides[1], sides[2], sides[3]), test::EMPTY) << box;
        }
        const int frames = in.readShort();
        // A frame is a count followed by five bytes for each piece. The pieces are skipped, but
        // they must be read to reach the order behind them.
        for (int frame = 0; frame < frames; frame++) in.readBytes(in.readByte() * 5);
        // The order is a list of frame numbers, so each has to be lower than the number of frames.
        for (int count = in.readShort(); count > 0; count--) ASSERT_LT(in.readShort(), frames);
        // Exactly two bytes stay unread. Any other rest means that the counts above do not match
        // the layout of the data.
        EXPECT_EQ(in.available(), 2);
    }
}

// Texts are cut, wrapped and centred by these two fonts. The edge of a letter goes all around it.
TEST_P(PackagedPicturesTest, FontsHaveEveryLetter) {
    constexpr std::string_view letters = "0123456789%+-,.:/!?()<>*\"' "
                                         "aàáảãạăằắẳẵặâầấẩẫậbcdđeèéẻẽẹêềếểễệghiìíỉĩịklmnoòóỏõọôồốổỗộơờớởỡợ"
                                         "pqrstuùúủũụưừứửữựvxyỳýỷỹỵfjwzñü¡¿"
                                         "AÀÁẢÃẠĂẰẮẲẴẶÂẦẤẨẪẬBCDĐEÈÉẺẼẸÊỀẾỂỄỆGHIÌÍỈĨỊKLMNOÒÓỎÕỌÔỒỐỔỖỘƠỜỚỞỠỢ"
                                         "PQRSTUÙÚỦŨỤƯỪỨỬỮỰVXYỲÝỶỸỴFJWZÑÜ";
    for (const auto& [kind, height] : {std::pair<std::string, int>{"mini", 7}, {"big", 8}}) {
        const std::string path = "FontSys/x" + std::to_string(zoom) + "/" + kind;
        auto font = host::resources().font(path), edges = host::resources().font(path + "-edge");
        ASSERT_TRUE(font && edges);
        for (std::string_view rest = letters; !rest.empty();) {
            // Takes a whole character off the front of `rest`, which ends the loop once the text
            // is used up. Most letters here take several bytes, so stepping byte by byte would not
            // work.
            const char32_t letter = Text::takeFirst(rest);
            const host::Glyph* glyph = font->glyph(letter);
            ASSERT_TRUE(glyph) << std::hex << unsigned(letter);
            EXPECT_GT(glyph->advance, 0) << std::hex << unsigned(letter);
            EXPECT_GE(glyph->offsetY, 0) << "cut off above: " << std::hex << unsigned(letter);
            const host::Glyph* edge = edges->glyph(letter);
            ASSERT_TRUE(edge) << std::hex << unsigned(letter);
            // A letter and its edge are separate glyphs, so with different advances they would
            // drift apart along a line.
            EXPECT_EQ(edge->advance, glyph->advance) << std::hex << unsigned(letter);
            // A space needs a glyph and an advance, but it has no shape that an edge could
            // enclose.
            if (letter == ' ') continue;
            EXPECT_LT(edge->offsetX, glyph->offsetX);
            EXPECT_LT(edge->offsetY, glyph->offsetY);
            EXPECT_GT(edge->offsetX + edge->width, glyph->offsetX + glyph->width);
            EXPECT_GT(edge->offsetY + edge->height, glyph->offsetY + glyph->height);
        }
        const host::Glyph& capital = *font->glyph('H');
        // One pixel of rounding is allowed: at zoom 3 a capital of the small font may be 20 to 22
        // pixels high.
        EXPECT_NEAR(capital.height, height * zoom, 1);
        // An H has no part below the line, so its lower edge shows where the letters stand, which
        // must agree with the font's ascent.
        EXPECT_EQ(capital.offsetY + capital.height, font->ascent());
    }
}

// The end of the range is excluded, so the zoom levels are 1, 2, 3 and 4.
INSTANTIATE_TEST_SUITE_P(Zoom, PackagedPicturesTest, testing::Range(1, 5));

} // namespace
} // namespace duskhold
