/*
 * Runs many effects at once on one canvas that is divided into square cells, and cuts each cell
 * out of every picture into a strip for its effect. An effect is first built at place(), which
 * counts the exhibits so far, and then handed to add(); in the other order it would stand in the
 * next one's cell. play() ticks, paints and copies in turn, and at the end looks for strips that
 * stayed bare.
 */
#include "skills/Gallery.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"

#include "app/MainScreen.h"
#include "game/LoadMap.h"
#include "host/Files.h"
#include "platform/CreateImageStatic.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"

namespace duskhold::test {

namespace {
// The same colour as `empty` below. If only one of them changed, play() would no longer recognise
// a strip that shows nothing.
constexpr int ground = 0x5A7A4A;
constexpr host::Pixel empty{0x5A, 0x7A, 0x4A, 255};
} // namespace

// Zoom, size, map and screen are global to the game, so a second gallery changes them for the
// first one too.
Gallery::Gallery(int zoom, int cell) : zoom(zoom), cell(cell) {
    mGraphics::setZoomLevel(zoom);
    GameCanvas::w() = width;
    GameCanvas::h() = height;
    GameCanvas::timeNow() = mSystem::currentTimeMillis();
    GameCanvas::loadmap() = make<LoadMap>();
    GameCanvas::currentScreen() = make<MainScreen>();
    CreateImageStatic::LoadImage();
}

Point Gallery::place() const {
    const int next = static_cast<int>(exhibits.size());
    // With cells of 80 there are 8 columns, and the tenth exhibit, next = 9, gets column 1 and row
    // 1: its middle is (120, 120).
    return {next % columns() * cell + cell / 2, next / columns() * cell + cell / 2};
}

void Gallery::tick() {
    painter.stage.step();
    ++GameCanvas::gameTick();
    GameCanvas::timeNow() = mSystem::currentTimeMillis();
    for (const Exhibit& exhibit : exhibits) exhibit.update();
}

void Gallery::copy(const host::Texture& from, int exhibit, int picture) {
    const int side = cell * zoom, left = exhibit % columns() * side, top = exhibit / columns() * side;
    auto pixels = strips->writablePixels();
    // Goes row by row, since both textures are wider than a cell. With a side of 80, picture 3 of
    // exhibit 2 begins at column 240 and row 160 of the strips.
    for (int y = 0; y < side; ++y)
        std::ranges::copy(from.pixels().subspan(std::size_t(top + y) * from.width() + left, side),
                          pixels.begin() + (exhibit * side + y) * strips->width() + picture * side);
}

void Gallery::play(const std::string& name, int ticksPerPicture) {
    const int side = cell * zoom, count = static_cast<int>(exhibits.size());
    // Rounded up to whole rows: 9 exhibits in 8 columns need (9 + 7) / 8 = 2. A failure leaves
    // play() before copy() could reach below the picture.
    ASSERT_LE((count + columns() - 1) / columns() * cell, height) << "they have no room";
    strips = std::make_shared<host::Texture>(pictures * side, count * side);
    for (int picture = 0; picture < pictures; ++picture) {
        // One tick comes before the first picture. With 5 ticks per picture the twelve pictures
        // take 1 + 11 * 5 = 56.
        for (int i = 0; i < (picture ? ticksPerPicture : 1); ++i) tick();
        auto now = painter.picture(zoom, [&](mGraphics& g) {
            g.setColor(ground);
            g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
            for (const Exhibit& exhibit : exhibits) exhibit.paint(g);
        });
        for (int i = 0; i < count; ++i) copy(*now, i, picture);
    }
    for (int i = 0; i < count; ++i) {
        // A strip is as wide as the texture, so its rows lie in one piece in memory.
        const auto strip =
            strips->pixels().subspan(std::size_t(i) * side * pictures * side, side * pictures * side);
        EXPECT_FALSE(std::ranges::all_of(strip, [](host::Pixel pixel) { return pixel == empty; }))
            << exhibits[i].name << " shows nothing at zoom " << zoom;
    }
    if (const char* folder = std::getenv("DUSKHOLD_SHOTS"))
        host::writeFile(std::filesystem::path(folder) / (name + "-x" + std::to_string(zoom) + ".png"),
                        strips->toPng());
}

} // namespace duskhold::test
