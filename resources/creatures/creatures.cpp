#include "creatures/Creatures.h"
#include "common/Blocks.h"
#include "common/FrameTable.h"
#include "common/Section.h"
#include "common/Sheet.h"

// Draws what else lives in the practice world. A picture that the client asks for by number lies in
// <folder>/practice/image/x<zoom>/<number>.png; tables that the server sends along lie in <folder>/practice/data.
using namespace duskhold::drawing;

namespace {

using Bytes = std::vector<unsigned char>;

constexpr int COLOURS = 256;

constexpr int MONSTER_IMAGES = 1000, PET_ICONS = 10000, PET_IMAGES = 10200, MOUNT_IMAGES = 10700;
constexpr int FIRST_PACK_ANIMAL = 127, FIRST_IN_TWO_COLUMNS = 93, LANTERN = 6;

void monsters(Sheets& images) {
    for (const Monster& monster : MONSTERS) {
        auto draw = [&monster](Pen& pen, int frame) {
            if (frame >= monster.frames) return;
            pen.moved(monster.width / 2.0, monster.height - 2, [&] {
                if (monster.shadow > 0) groundShadow(pen, 0, -1.8, monster.shadow, 3);
                monster.draw(pen, frame);
            });
        };
        const bool newer = monster.id >= FIRST_IN_TWO_COLUMNS;
        images.grid(std::to_string(MONSTER_IMAGES + monster.id), monster.width, monster.height, newer ? 2 : 1,
                    newer ? 3 : monster.frames, draw);
    }
}

// What the icon of a pet shows: a point of its picture, and how large.
constexpr struct {
    double x, y, scale;
} PORTRAITS[PETS] = {{-2.5, -16, 0.85}, {-4, -15.5, 0.85}, {-9, -16, 0.75}, {-4, -16, 0.85},
                     {-9, -15, 0.75},   {0, -16, 0.9},     {0, -15, 0.8}};

void pets(Sheets& images) {
    for (int id = 0; id < PETS; id++) {
        images.grid(std::to_string(PET_IMAGES + id), PET_WIDTH, PET_HEIGHT, 2, 3, [id](Pen& pen, int frame) {
            pen.moved(PET_WIDTH / 2.0, PET_HEIGHT - 2, [&] {
                if (id == 2 || id == 4) groundShadow(pen, 1, -1.6, 12, 2.6); // those on foot
                drawPet(pen, id, frame);
            });
        });
        images.picture(std::to_string(PET_ICONS + id), 18, 18, [id](Pen& pen) {
            const auto& [x, y, scale] = PORTRAITS[id];
            pen.moved(9 - x * scale, 9 - y * scale,
                      [&] { pen.scaled(0, 0, scale, scale, [&] { drawPet(pen, id, 0); }); });
        });
    }
}

void mounts(Sheets& images) {
    for (int id = 0; id < MOUNTS + PACK_ANIMALS; id++)
        images.grid(
            std::to_string(id < MOUNTS ? MOUNT_IMAGES + id : MONSTER_IMAGES + FIRST_PACK_ANIMAL + id - MOUNTS),
            MOUNT_WIDTH, MOUNT_HEIGHT, 3, 5, [id](Pen& pen, int frame) {
                pen.moved(MOUNT_WIDTH / 2.0, MOUNT_HEIGHT - 2, [&] { drawMount(pen, id, frame); });
            });
}

// The mount tables as the monster catalogue carries them: eight tables with one row for each mount, each row after
// its length; then the mounts' speeds.
Bytes mountTables() {
    const std::vector<std::vector<int>> rows = {
        {5, 6, 7, 8, 9},                                  // drawn before the rider
        {15, 15, 15, 15},                                 // the rider's lift: left, right, up, down
        {15, 16, 15, 15, 16, 15, 15, 16, 15, 15, 16, 15}, // and walking, three steps for each
        {0, 0, 0, 0, 0, 0, 0, 0},                         // the picture's place across: standing, walking ...
        {2, 2, 2, 2, 2, 2, 2, 2},                         // ... and down
        {2, 2, 2, 3, 3, 3, 4, 4, 4, 3, 3, 3},             // the frames of a walk from the side,
        {7, 7, 7, 8, 8, 8, 9, 9, 9, 8, 8, 8},             // from the front
        {12, 12, 12, 13, 13, 13, 14, 14, 14, 13, 13, 13}, // and from behind
    };
    Bytes data;
    for (const auto& row : rows) {
        data.push_back(MOUNTS);
        for (int mount = 0; mount < MOUNTS; mount++) {
            data.push_back(static_cast<unsigned char>(row.size()));
            data.insert(data.end(), row.begin(), row.end());
        }
    }
    data.push_back(MOUNTS);
    for (int speed : {2, 2, 3, 3, 4}) data.push_back(static_cast<unsigned char>(speed));
    return data;
}

// How the lantern moves: its six pictures; then eight lists of frames (resting, walking, striking and hurt, facing
// the player and away).
Bytes lanternAnimation() {
    std::vector<Box> boxes;
    std::vector<std::vector<Piece>> frames;
    for (int i = 0; i < 6; i++) {
        boxes.push_back({i / 3 * PET_WIDTH, i % 3 * PET_HEIGHT, PET_WIDTH, PET_HEIGHT});
        frames.push_back({{-PET_WIDTH / 2, -PET_HEIGHT, i}});
    }
    Bytes data = frameTable(boxes, frames);
    data.insert(data.end(), {0, 0}); // an order that nobody plays
    const std::vector<int> rest = {0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3}, strike = {4, 4, 4, 5, 5, 5, 5, 4};
    for (int facing = 0; facing < 2; facing++)
        for (const auto& list : {rest, rest, strike, strike}) {
            data.push_back(static_cast<unsigned char>(list.size()));
            data.insert(data.end(), list.begin(), list.end());
        }
    return data;
}

// A wolf that a person wears instead of a mount: behind the rider, and its flank once more over the rider's legs.
void ridingWolf(Sheets& sheets) {
    constexpr int RIDE = MOUNTS + PACK_ANIMALS, FRAMES[] = {0, 1, 2, 3, 4, 3, 4}, COLUMNS[] = {1, 2, 0},
                  GROUND = 13; // below the rider's feet
    constexpr Box FLANKS[] = {{0, 0, MOUNT_WIDTH, MOUNT_HEIGHT}, {26, 32, 24, 22}, {20, 33, 32, 21}};
    std::vector<Box> boxes;
    std::vector<std::vector<Piece>> frames;
    for (int view = 0; view < 3; view++) // from the front, from behind, from the side
        for (int frame : FRAMES) {
            const Box& flank = FLANKS[view];
            const int left = COLUMNS[view] * MOUNT_WIDTH, top = frame * MOUNT_HEIGHT,
                      y = GROUND + 2 - MOUNT_HEIGHT, whole = static_cast<int>(boxes.size());
            boxes.push_back({left, top, MOUNT_WIDTH, MOUNT_HEIGHT});
            boxes.push_back({left + flank.x, top + flank.y, flank.width, flank.height});
            frames.push_back(
                {{-MOUNT_WIDTH / 2, y, whole, true}, {flank.x - MOUNT_WIDTH / 2, y + flank.y, whole + 1, false}});
        }
    sheets.data("113_20", attachedAnimation(boxes, frames));
    sheets.grid("113_20", MOUNT_WIDTH, MOUNT_HEIGHT, 3, 5, [](Pen& pen, int frame) {
        pen.moved(MOUNT_WIDTH / 2.0, MOUNT_HEIGHT - 2, [&] { drawMount(pen, RIDE, frame); });
    });
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets images(folder / "practice" / "image", COLOURS);
    monsters(images);
    pets(images);
    mounts(images);
    images.drawAll();
    Sheets parts(folder / "practice" / "part", COLOURS);
    ridingWolf(parts);
    parts.drawAll();
    writeBytes(folder / "practice" / "data" / "mounts.bytes", mountTables());
    writeBytes(folder / "practice" / "data" / ("pet_" + std::to_string(LANTERN) + ".bytes"), lanternAnimation());
}
