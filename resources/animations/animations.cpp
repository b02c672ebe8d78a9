/*
 * Turns the tables of animations and lights into sheets of pictures and the data that says how to
 * play them. For an entry, add() computes the box of each frame and its offset from the point,
 * then registers a painter that shifts the pen so that (0, 0) falls on that point; the two must
 * agree. drawSection() adds everything to a Sheets before it calls drawAll().
 */
#include "animations/Animations.h"
#include "common/FrameTable.h"
#include "common/Section.h"

// Draws what moves by itself: on the map, and around a person or a monster. The picture is packaged as
// effauto/eff_<id>, its frames as eff_<id>. The practice server sends some lights as part/112_<id>.
using namespace duskhold::drawing;

namespace {

void add(Sheets& sheets, const std::filesystem::path& folder, const Animation& one) {
    constexpr int ROWS = 2;
    std::vector<Box> boxes;
    std::vector<std::vector<Piece>> frames;
    std::vector<int> order = one.order;
    for (int frame = 0; frame < one.frames; frame++) {
        // Cells are numbered down the columns: frame 5 is in column 2, row 1. The grid below gets
        // frames / ROWS columns, so an odd number of frames would lose the last.
        boxes.push_back({frame / ROWS * one.width, frame % ROWS * one.height, one.width, one.height});
        frames.push_back({{-one.left, one.below - one.height, frame}});
        if (one.order.empty()) order.insert(order.end(), one.ticks, frame);
    }
    const std::string id = std::to_string(one.id);
    writeBytes(folder / ("eff_" + id + ".bytes"), runningAnimation(boxes, frames, order));
    // The lambda keeps a reference to the entry, which must outlive the drawing; the tables last
    // as long as the program.
    sheets.grid("effauto/eff_" + id, one.width, one.height, one.frames / ROWS, ROWS, [&one](Pen& pen, int frame) {
        pen.moved(one.left, one.height - one.below, [&] { one.draw(pen, frame); });
    });
}

void add(Sheets& sheets, const Light& light) {
    constexpr int FRAMES = 8, ROWS = 4;
    const int pictures = light.behind ? 2 * FRAMES : FRAMES;
    std::vector<Box> boxes;
    std::vector<std::vector<Piece>> frames(FRAMES);
    for (int i = 0; i < pictures; i++) {
        boxes.push_back({i / ROWS * light.width, i % ROWS * light.height, light.width, light.height});
        // Picture 11 belongs to frame 3 and is marked as behind, since it is not below 8. The
        // halving is in whole numbers, so widths have to be even to match width / 2.0 below.
        frames[i % FRAMES].push_back({-light.width / 2, light.below - light.height, i, i >= FRAMES});
    }
    const std::string name = "112_" + std::to_string(light.id);
    sheets.data(name, attachedAnimation(boxes, frames));
    sheets.grid(name, light.width, light.height, pictures / ROWS, ROWS, [&light](Pen& pen, int picture) {
        auto draw = picture < FRAMES ? light.inFront : light.behind;
        pen.moved(light.width / 2.0, light.height - light.below, [&] { draw(pen, picture % FRAMES); });
    });
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets sheets(folder / "res", 256);
    for (const Animations* animations : {&STATES, &SURROUNDINGS})
        for (const Animation& one : *animations) add(sheets, folder / "res", one);
    addWeather(sheets);
    sheets.drawAll();

    Sheets sent(folder / "practice" / "part", 256);
    for (const Light& light : LIGHTS) add(sent, light);
    sent.drawAll();
}
