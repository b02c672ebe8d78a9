/*
 * Builds the practice village as one screen and takes a picture of it at two window sizes. The
 * constructor of the screen reads the ground into cells and collects scenery, animations and
 * people as things with a y and a paint function, sorted so that nearer ones cover those behind.
 * Painting goes from the ground through the things to the panels, which ignore the camera. Missing
 * pictures fail the test while the screen is built or painted.
 */
#include "Folders.h"
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "game/LoadMap.h"
#include "game/MainItemMap.h"
#include "platform/mFont.h"
#include "platform/myReader.h"
#include "practice/Map.h"
#include "practice/Pictures.h"
#include "skills/FrameImage.h"
#include "world/CharPartInfo.h"
#include "world/Other_Players.h"

namespace duskhold::test {
namespace {

const practice::Pictures pictures(resourceFolder() / "practice");
constexpr int tile = 24, centre = mGraphics::HCENTER | mGraphics::VCENTER,
              foot = mGraphics::HCENTER | mGraphics::BOTTOM;

// Gives null when there is no picture of that number at the current zoom level; most callers
// assert on it before they draw.
Ref<mImage> practiceImage(int number) {
    auto png = pictures.image(mGraphics::zoomLevel(), number);
    return png ? mImage::createImage(*png, "image") : nullptr;
}

// Puts the parts of all characters where the client keeps those that it has got.
void keepParts() {
    const int zoom = mGraphics::zoomLevel();
    // Only the parts for the zoom level of this moment are kept, so this has to run again for a
    // client with another one.
    for (auto& [kind, id, version] : pictures.parts(zoom)) {
        const auto part = pictures.part(zoom, kind, id).value();
        Rms::saveRMS(PartRecord::key(kind, id), PartRecord::write(part.png, part.data));
    }
}

// The village of the practice world as a player sees it: its ground, what stands on it, people and monsters, and
// the interface over them. The real pictures together, to be looked at.
class VillageScreen : public MainScreen {
public:
    // The item table must be loaded before `placeScenery` looks items up in it, and sorting must
    // wait until everything is placed. The sort is stable, so things with the same y keep the
    // order in which they were added. A failed ASSERT in one of the helpers ends that helper only.
    VillageScreen() {
        LoadMap::load_Table_Map(mImage::openFile("/table_item").value());
        myReader in(tiles);
        // Three bytes come before the cells, which follow row by row with one byte each.
        in.readBytes(3);
        for (int cell = 0; cell < village.columns() * village.rows(); cell++) cells.push_back(in.readByte());
        placeScenery();
        placePeople();
        std::ranges::stable_sort(things, {}, &Thing::y);
    }

    void paint(mGraphics& g) override {
        GameCanvas::resetTrans(g);
        g.translate(-cameraX(), -cameraY());
        for (int cell = 0; cell < int(cells.size()); cell++)
            g.drawImage(picture(cells[cell]), cell % village.columns() * tile, cell / village.columns() * tile, 0);
        for (const Thing& thing : things) thing.paint(g);
        // Takes the camera's shift away again; otherwise the panels would move with the map.
        GameCanvas::resetTrans(g);
        paintPanels(g);
    }

private:
    // `y` is the line on which the thing stands and serves only for sorting. `paint` runs long
    // after the placing function has returned, so it must hold copies of what it uses.
    struct Thing {
        int y;
        std::function<void(mGraphics&)> paint;
    };

    // Puts the middle of tile (20, 13) at the middle of the screen: with `hw()` at 240 the left
    // edge is 20 * 24 + 12 - 240 = 252.
    static int cameraX() { return 20 * tile + 12 - GameCanvas::hw(); }
    static int cameraY() { return 13 * tile + 12 - GameCanvas::hh(); }

    // Loads a tile when it is first needed and keeps it in `large`. A failed load leaves the entry
    // null, so the next use tries again and reports it again.
    const Ref<mImage>& picture(int number) {
        Ref<mImage>& image = large[number];
        if (!image)
            image = mImage::createImage("/Tile/tile0/tile0_" + std::string(number < 10 ? "0" : "") +
                                        std::to_string(number) + ".png");
        EXPECT_TRUE(image) << "tile " << number;
        return image;
    }

    void placeScenery() {
        const Bytes scenery = village.standing();
        myReader in(scenery);
        // Three shorts for each item: its index in the item table, its column and its row. The
        // order of the reads is the layout of the data.
        for (int count = in.readShort(); count > 0; count--) {
            const Ref<MainItemMap> item = LoadMap::vecMapItem().elementAt(in.readShort());
            const int x = in.readShort() * tile, y = in.readShort() * tile;
            ASSERT_TRUE(item);
            Ref<mImage> image = practiceImage(item->IDImage);
            ASSERT_TRUE(image) << item->IDImage;
            // Sorted by the lower edge of its tile, not by the top of its picture: an item in row
            // 10 gets 11 * 24 = 264, however tall it is.
            things.push_back({y + tile, [=](mGraphics& g) { g.drawImage(image, x + item->dx, y + item->dy, 0); }});
        }
        for (int count = in.readShort(); count > 0; count--) {
            // Each entry is two texts with their lengths in front. The first is not needed, but
            // must be read to get to the second.
            in.readBytes(in.readByte());
            const ByteView text = in.readBytes(in.readByte());
            placeAnimation(std::string(text.begin(), text.end()));
        }
    }

    // The first frame of something that moves.
    void placeAnimation(const std::string& definition) {
        int id = 0, column = 0, row = 0, dx = 0, dy = 0;
        // The first number is matched but not stored, and sscanf does not count it, so six numbers
        // give a result of 5.
        ASSERT_EQ(std::sscanf(definition.c_str(), "%*d;%d;%d;%d;%d;%d;", &id, &column, &row, &dx, &dy), 5);
        const auto sheet = mImage::createImage("/effauto/eff_" + std::to_string(id) + ".png");
        const Bytes frames = mImage::openFile("/eff_" + std::to_string(id)).value();
        ASSERT_TRUE(sheet);
        myReader in(frames);
        const int boxes = in.readUnsignedByte();
        std::array<int, 5> box;
        for (int& value : box) value = in.readUnsignedByte();
        // The first box is read already. This skips the other boxes, the two bytes with the number
        // of frames and the one byte with the number of pieces in the first frame: 10 + 2 + 1 = 13
        // bytes for 3 boxes. Next comes the offset of the first piece.
        in.readBytes(5 * (boxes - 1) + 2 + 1);
        // Declarators are evaluated from left to right, so x gets the first short and y the
        // second. As arguments of one call their order would not be certain.
        const int x = column * tile + dx + in.readShort(), y = row * tile + dy + in.readShort();
        things.push_back({(row + 1) * tile,
                          [=](mGraphics& g) { g.drawRegion(sheet, box[1], box[2], box[3], box[4], 0, x, y, 0); }});
    }

    void placePeople() {
        struct {
            int image, frames;
            const char* name;
            int x, y;
        } creatures[] = {
            {3000, 4, "Trưởng làng", 22, 11}, {3001, 4, "Thợ rèn", 27, 11}, {3004, 4, "Tiên nữ", 17, 16},
            {3005, 4, "Lính gác", 14, 14},    {3011, 4, "", 19, 11},        {1000, 5, "Nhầy xanh", 24, 21},
            {1002, 5, "Lợn rừng", 16, 20},    {1001, 5, "Nấm đỏ", 27, 19},
        };
        for (auto& one : creatures) {
            Ref<mImage> image = practiceImage(one.image);
            ASSERT_TRUE(image) << one.image;
            // The sheet stacks its frames, so the height of one is needed both to cut it and to
            // put the name 8 pixels above the head.
            const int x = one.x * tile, y = one.y * tile, height = image->getHeight() / one.frames;
            auto sheet = make<FrameImage>(image, image->getWidth(), height);
            // The copy includes the table's row, since `creatures` is gone when this runs. Its
            // name points to a literal, which stays valid.
            things.push_back({y, [=](mGraphics& g) {
                                  sheet->drawFrame(0, x, y, 0, foot, g);
                                  Font3dWhite(g, one.name, x, y - height - 8, mFont::CENTER);
                              }});
        }
        struct {
            const char* name;
            int clazz, clothes, hair, direction, x, y;
        } players[] = {
            {"duskwalker", 0, 4, 1, MainObject::DIR_DOWN, 20, 17},
            {"Mai", 2, 2, 3, MainObject::DIR_LEFT, 23, 15},
            {"Hùng", 1, 9, 5, MainObject::DIR_RIGHT, 15, 17},
            {"Lan", 3, 7, 6, MainObject::DIR_UP, 20, 19},
        };
        for (auto& one : players) {
            auto person = make<Other_Players>(0, 0, one.name, one.x * tile + 12, one.y * tile);
            person->clazz = int8_t(one.clazz);
            person->body = person->leg = one.clothes;
            // The looks are derived from a few numbers to get variety: clothes 9 give hat 9 and
            // weapon type 9 / 4 = 2, while clothes 2 give hat -1 and weapon type 0.
            person->hat = one.clothes > 3 ? one.clothes : -1;
            person->head = one.clazz % 4;
            person->eye = 8 + one.clazz % 4;
            person->hair = one.hair;
            person->weaponType = one.clothes / 4;
            person->Direction = one.direction;
            things.push_back({person->y, [=](mGraphics& g) {
                                  person->paintPlayer(g);
                                  Font3dWhite(g, person->name, person->x, person->y - 58, mFont::CENTER);
                              }});
        }
    }

    // The own character's state, the small map and the buttons, where the game puts them.
    void paintPanels(mGraphics& g) {
        const int w = GameCanvas::w(), h = GameCanvas::h();
        // The frame is put together from three pieces of 42 pixels in height: the left end at 0,
        // the middle at 42, used four times, and the right end at 84.
        for (int piece = 0; piece < 6; piece++)
            g.drawRegion(imgInfo(), 0,
                         42 * (piece == 0   ? 0
                               : piece == 5 ? 2
                                            : 1),
                         16, 42, 0, piece == 5 ? 81 : 1 + 16 * piece, 2, 0);
        g.drawImage(imghpmp(), 10, 9, 0);
        for (int row = 0; row < 2; row++) {
            g.drawRegion(imgcolorhpmp_back(), 0, 9 * row, 62, 9, 0, 27, 7 + 12 * row, 0);
            // The bars are 60 wide and match the numbers written over them: 188 / 240 * 60 = 47
            // and 62 / 120 * 60 = 31.
            g.drawRegion(imgcolorhpmp(), 0, 7 * row, row ? 31 : 47, 7, 0, 28, 8 + 12 * row, 0);
        }
        mFont::tahoma_7_white.drawString(g, "188/240", 58, 8, mFont::CENTER);
        mFont::tahoma_7_white.drawString(g, "62/120", 58, 20, mFont::CENTER);
        mFont::tahoma_7_white.drawString(g, "Lv.12 + 34,5%", 11, 30, mFont::LEFT);

        constexpr int columns = 25, rows = 20, block = 3;
        const int left = w - columns * block;
        // From the largest to the smallest, so that each covers the inside of the one before and
        // leaves a border one pixel wide. The map then covers the rest.
        for (int inset : {3, 2, 1})
            fill(left - inset, -inset, columns * block + 2 * inset, rows * block + 2 * inset,
                 inset == 2 ? 0xF8D36C : 0x742812, g);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) {
                // The small map begins at column 8 and row 3 of the village, so the village must
                // have at least 33 columns and 23 rows.
                const int number = cells[(row + 3) * village.columns() + column + 8];
                Ref<mImage>& image = small[number];
                if (!image)
                    image =
                        mImage::createImage("/Tile/tile_small0/tile_small0_" +
                                            std::string(number < 10 ? "0" : "") + std::to_string(number) + ".png");
                g.drawImage(image, left + column * block, row * block, 0);
            }
        // Marks the tile that the camera looks at: 36 / 3 + 8 = 20 and 30 / 3 + 3 = 13. Change it
        // together with the camera or the start of the small map.
        fraObjMiniMap()->drawFrame(0, left + 36, 30, 0, centre, g);
        for (int i = 0; i < 5; i++) {
            const Ref<mImage> button = mImage::createImage("/point/other_" + std::to_string(i) + ".png");
            // Negative values count from the right or lower edge: -27 becomes `w - 27`.
            constexpr int x[] = {8, 8, -27, -62, 0}, y[] = {43, 73, -31, 0, -16};
            if (i != 3)
                g.drawRegion(button, 0, 0, button->getWidth(), button->getHeight() / 2, 0,
                             x[i] < 0 ? w + x[i] : x[i], y[i] < 0 ? h + y[i] : y[i], 0);
        }
        for (int slot = 0; slot < 5; slot++) {
            g.drawImage(imgHotKey(), w - 192 + 32 * slot, h - 29, 0);
            // Slots 0 to 2 show the images 6000 to 6002, slots 3 and 4 show 4000 and 4001. The
            // icon's middle lies 11 pixels right of and below the slot's corner.
            g.drawImage(practiceImage(slot < 3 ? 6000 + slot : 3997 + slot), w - 181 + 32 * slot, h - 18, centre);
        }
    }

    // Must stay above `tiles`, which is initialised from it; members are initialised in the order
    // of their declaration.
    const practice::Map& village = practice::mapOf(practice::VILLAGE);
    const Bytes tiles = village.tiles();
    std::vector<int> cells;
    // `picture` returns references into `large`. A std::map keeps them valid when more tiles are
    // added.
    std::map<int, Ref<mImage>> large, small;
    std::vector<Thing> things;
};

TEST(VillageTest, HasAPictureForEverythingInIt) {
    // Each size gets a client of its own, which must exist before parts are kept and the screen is
    // shown. The ticks let the screen paint before the shot, which is named after the width so
    // that the two do not overwrite each other.
    for (auto [width, height] : {std::pair{1024, 600}, {480, 320}}) {
        Client client(width, height);
        keepParts();
        make<VillageScreen>()->Show();
        client.tick(5);
        client.stage.shoot("village-" + std::to_string(width));
    }
}

} // namespace
} // namespace duskhold::test
