#include "animations/Animations.h"
#include "common/FrameTable.h"
#include "common/Section.h"

// Draws what moves by itself: on the map, and around a person or a monster. The picture is packaged as
// effauto/eff_<id>, its frames as eff_<id>.
using namespace duskhold::drawing;

namespace {

void add(Sheets& sheets, const std::filesystem::path& folder, const Animation& one) {
    constexpr int ROWS = 2;
    std::vector<Box> boxes;
    std::vector<std::vector<Piece>> frames;
    std::vector<int> order = one.order;
    for (int frame = 0; frame < one.frames; frame++) {
        boxes.push_back({frame / ROWS * one.width, frame % ROWS * one.height, one.width, one.height});
        frames.push_back({{-one.left, one.below - one.height, frame}});
        if (one.order.empty()) order.insert(order.end(), one.ticks, frame);
    }
    const std::string id = std::to_string(one.id);
    writeBytes(folder / ("eff_" + id + ".bytes"), runningAnimation(boxes, frames, order));
    sheets.grid("effauto/eff_" + id, one.width, one.height, one.frames / ROWS, ROWS, [&one](Pen& pen, int frame) {
        pen.moved(one.left, one.height - one.below, [&] { one.draw(pen, frame); });
    });
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets sheets(folder / "res", 256);
    for (const Animations* animations : {&STATES, &SURROUNDINGS})
        for (const Animation& one : *animations) add(sheets, folder / "res", one);
    addWeather(sheets);
    sheets.drawAll();
}
