/*
 * Checks the pictures of the practice world, and the packaged blows, against the data that says
 * where their frames lie. Each test reads a PNG and the bytes or table that belong to it, turns
 * logical pixels into texture pixels and asks `look` whether the frame holds a whole figure. Only
 * the pictures for zoom 4 are read.
 */
#include "Folders.h"
#include "Frames.h"
#include "game/LoadMap.h"
#include "game/MainItemMap.h"
#include "host/Files.h"

namespace duskhold {
namespace {

using enum test::Frame;
using test::look;

const std::filesystem::path folder = test::resourceFolder() / "practice";
constexpr int zoom = 4;

// Gives null when the file cannot be read, so callers check the result before they use it.
std::shared_ptr<host::Texture> picture(const std::filesystem::path& file) {
    auto png = host::readFile(file);
    return png ? host::Texture::fromPng(*png) : nullptr;
}

// Behind a part's picture stands where the client finds its frames and where it puts them.
TEST(PracticePicturesTest, PartsOfPeopleLieInTheirPictures) {
    constexpr int eye = 4, weapons = 50, lastWeapons = 53;
    constexpr int frames[] = {5, 5, 1, 1, 1, 1, 2};
    int seen = 0;
    for (const std::string& name : host::listFiles(folder / "part/x4")) {
        const std::filesystem::path file = folder / "part/x4" / name;
        // Reads the digits at the start of the name. A name without any makes std::stoi throw,
        // even for a file that the next line would skip.
        const int kind = std::stoi(name);
        if (file.extension() != ".png" || kind > lastWeapons) continue;
        SCOPED_TRACE(name);
        auto sheet = picture(file);
        const Bytes data = host::readFile(folder / "part" / (file.stem().string() + ".bytes")).value();
        ASSERT_TRUE(sheet);
        seen++;
        if (kind >= weapons) {
            ASSERT_EQ(data.size(), 32u);
            for (int direction = 0; direction < 4; direction++) {
                // Eight bytes for each direction, with left and width in the last two: direction 2
                // starts at byte 16 and has them at 22 and 23. The height is that of the whole
                // sheet.
                const int left = uint8_t(data[direction * 8 + 6]), width = uint8_t(data[direction * 8 + 7]);
                ASSERT_LE((left + width) * zoom, sheet->width());
                EXPECT_EQ(look(*sheet, left * zoom, 0, width * zoom, sheet->height()), WHOLE) << direction;
            }
            // Weapons must leave here, because their kind is far beyond the end of `frames`.
            continue;
        }
        // Three views with `frames[kind]` boxes of four bytes, then 48 more bytes: kind 0 has 3 *
        // 5 * 4 + 48 = 108.
        ASSERT_EQ(data.size(), 3u * frames[kind] * 4 + 48);
        for (int frame = 0; frame < 3 * frames[kind]; frame++) {
            int box[4];
            for (int i = 0; i < 4; i++) box[i] = uint8_t(data[frame * 4 + i]) * zoom;
            ASSERT_LE(box[0] + box[2], sheet->width());
            ASSERT_LE(box[1] + box[3], sheet->height());
            // Frames are grouped by view, and the middle group is the view from behind. Eyes have
            // one frame for each view, so only their frame 1 must be empty.
            const bool isBehind = frame / frames[kind] == 1;
            EXPECT_EQ(look(*sheet, box[0], box[1], box[2], box[3]), kind == eye && isBehind ? EMPTY : WHOLE)
                << frame;
        }
    }
    // Without this the test would pass on a folder that holds no parts.
    EXPECT_GT(seen, 0);
}

// Frames run down a column before the next one begins. With 2 columns and 3 rows, frame 4 lies in
// column 1, row 1. Cells beyond `frames` are not looked at, such as the sixth of 1104.
TEST(PracticePicturesTest, CreaturesFitIntoTheirFrames) {
    struct {
        int first, last, columns, rows, frames;
    } kinds[] = {
        {1000, 1013, 1, 5, 5},   {1014, 1014, 1, 6, 6},    {1015, 1017, 1, 1, 1},  {1018, 1018, 1, 5, 5},
        {1104, 1105, 2, 3, 5},   {1127, 1128, 3, 5, 15},   {1133, 1133, 3, 5, 15}, {3000, 3012, 1, 4, 4},
        {10200, 10206, 2, 3, 6}, {10700, 10704, 3, 5, 15},
    };
    for (auto& [first, last, columns, rows, frames] : kinds)
        for (int number = first; number <= last; number++) {
            auto sheet = picture(folder / "image/x4" / (std::to_string(number) + ".png"));
            ASSERT_TRUE(sheet) << number;
            const int width = sheet->width() / columns, height = sheet->height() / rows;
            for (int frame = 0; frame < frames; frame++)
                EXPECT_EQ(look(*sheet, frame / rows * width, frame % rows * height, width, height), WHOLE)
                    << number << " frame " << frame;
        }
}

// Each kind of scenery has a picture of its own that stands on the tile where it is put, and blocks only tiles
// that the picture covers.
TEST(PracticePicturesTest, SceneryStandsOnItsTile) {
    TabScope tab(0);
    LoadMap::load_Table_Map(host::readFile(folder / "data/scenery.bytes").value());
    constexpr int tile = 24, replacesUnknown = 85;
    EXPECT_GT(LoadMap::vecMapItem().size(), replacesUnknown);
    for (const Ref<MainItemMap>& item : LoadMap::vecMapItem()) {
        SCOPED_TRACE(item->IDItem);
        auto sheet = picture(folder / "image/x4" / (std::to_string(item->IDImage) + ".png"));
        ASSERT_TRUE(sheet);
        EXPECT_EQ(look(*sheet, 0, 0, sheet->width(), sheet->height()), WHOLE);
        const int width = sheet->width() / zoom, bottom = item->dy + sheet->height() / zoom;
        // The offset is counted from the top of the tile, so the picture may end between 16 and
        // 32, around the tile's lower edge at 24.
        EXPECT_NEAR(bottom, tile, 8);
        // Blocked tiles are counted from the item's own tile, with rows going up as negative
        // numbers. Touching the picture's border is enough to count as covered.
        for (const MainItemMap::Tile& blocked : item->Block) {
            EXPECT_GE((blocked.x + 1) * tile, item->dx);
            EXPECT_LE(blocked.x * tile, item->dx + width);
            EXPECT_LE(blocked.y, 0);
            EXPECT_GE((blocked.y + 1) * tile, item->dy);
        }
    }
    TabState::empty(0);
}

// The blows are packaged: eight frames for each direction, of which the last four show something.
TEST(PracticePicturesTest, BlowsLieInTheirPictures) {
    const std::filesystem::path packaged = test::resourceFolder() / "res";
    for (std::string name : {"wps/kiem/0", "wps/songkiem/0", "wps/phapsu/0", "wps/sung/0"}) {
        SCOPED_TRACE(name);
        auto sheet = picture(packaged / "x4" / (name + ".png"));
        auto data = host::readFile(packaged / (name + "_data.bytes"));
        ASSERT_TRUE(sheet && data);
        ASSERT_EQ(data->size(), 4u * 8 * 6);
        for (int frame = 0; frame < 4 * 8; frame++) {
            // Frame 13 is the sixth of direction 1 (13 % 8 = 5), so it is looked at; its entry
            // starts at byte 78.
            if (frame % 8 < 4) continue;
            const uint8_t* entry = &data->at(frame * 6);
            EXPECT_EQ(look(*sheet, entry[0] * zoom, entry[1] * zoom, entry[4] * zoom, entry[5] * zoom), WHOLE)
                << frame;
        }
    }
}

} // namespace
} // namespace duskhold
