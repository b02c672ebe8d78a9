/*
 * Turns boxes and frames into the bytes of an animation, all through byte and two. Both kinds of
 * animation begin with boxTable, but their pieces differ: frameTable, which attachedAnimation
 * extends, writes seven bytes for a piece, runningAnimation five. The order and width of the
 * writes are the format, so a change here has to match the reader.
 */
#include "common/FrameTable.h"

#include <stdexcept>

namespace duskhold::drawing {

namespace {

void byte(std::vector<unsigned char>& data, int value) {
    // Takes signed and unsigned values alike, so -1 and 255 give the same byte. Anything beyond
    // throws instead of wrapping round.
    if (value < -128 || value > 255) throw std::runtime_error("a frame table is out of its range");
    data.push_back(static_cast<unsigned char>(value));
}
void two(std::vector<unsigned char>& data, int value) {
    // High byte first: 300 becomes 1, 44 and -14 becomes 255, 242. Only the lower 16 bits are
    // written.
    data.push_back(static_cast<unsigned char>(value >> 8));
    data.push_back(static_cast<unsigned char>(value));
}

std::vector<unsigned char> boxTable(const std::vector<Box>& boxes) {
    std::vector<unsigned char> data;
    // The count is a single byte, so more than 255 boxes throw, as does a box that reaches past
    // the range with its place or size.
    byte(data, static_cast<int>(boxes.size()));
    for (size_t i = 0; i < boxes.size(); i++)
        for (int value : {static_cast<int>(i), boxes[i].x, boxes[i].y, boxes[i].width, boxes[i].height})
            byte(data, value);
    return data;
}

} // namespace

std::vector<unsigned char> frameTable(const std::vector<Box>& boxes,
                                      const std::vector<std::vector<Piece>>& frames) {
    std::vector<unsigned char> data = boxTable(boxes);
    two(data, static_cast<int>(frames.size()));
    for (const auto& frame : frames) {
        byte(data, static_cast<int>(frame.size()));
        for (const Piece& piece : frame) {
            two(data, piece.x), two(data, piece.y);
            byte(data, piece.box), byte(data, 0), byte(data, piece.isBehind);
        }
    }
    return data;
}

std::vector<unsigned char> attachedAnimation(const std::vector<Box>& boxes,
                                             const std::vector<std::vector<Piece>>& frames) {
    std::vector<unsigned char> data = frameTable(boxes, frames);
    constexpr int ticks = 3; // that each frame is shown
    // Also one byte, which limits an animation to 85 frames. Two frames give 6, then the order 0,
    // 0, 0, 1, 1, 1.
    byte(data, static_cast<int>(frames.size()) * ticks);
    for (size_t i = 0; i < frames.size() * ticks; i++) two(data, static_cast<int>(i / ticks));
    for (int unused = 0; unused < 4; unused++) byte(data, 0);
    return data;
}

std::vector<unsigned char> runningAnimation(const std::vector<Box>& boxes,
                                            const std::vector<std::vector<Piece>>& frames,
                                            const std::vector<int>& order) {
    std::vector<unsigned char> data = boxTable(boxes);
    two(data, static_cast<int>(frames.size()));
    for (const auto& frame : frames) {
        byte(data, static_cast<int>(frame.size()));
        // isBehind isn't written here, so it has no effect in this kind.
        for (const Piece& piece : frame) two(data, piece.x), two(data, piece.y), byte(data, piece.box);
    }
    two(data, static_cast<int>(order.size()));
    // There is no count of ticks: a frame stays longer by standing in the order several times.
    for (int frame : order) two(data, frame);
    two(data, 0); // read, but not used
    return data;
}

} // namespace duskhold::drawing
