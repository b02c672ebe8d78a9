#pragma once

#include <vector>

namespace duskhold::drawing {

// Part of a picture, in logical pixels.
struct Box {
    int x, y, width, height;
};
// Where a part is drawn in a frame: its upper left corner, seen from the point that the figure stands on. The
// client paints the pieces behind a figure before those in front of it.
struct Piece {
    int x, y, box;
    bool isBehind = false;
};

// Writes the boxes and frames that animations from the server begin with.
std::vector<unsigned char> frameTable(const std::vector<Box>& boxes,
                                      const std::vector<std::vector<Piece>>& frames);

// A whole animation that is attached to a person: the table, the order in which the frames run, and what the
// client reads but doesn't use.
std::vector<unsigned char> attachedAnimation(const std::vector<Box>& boxes,
                                             const std::vector<std::vector<Piece>>& frames);

// An animation that runs by itself, on the map or on a person. `order` lists the frames as they are shown, one
// each tick.
std::vector<unsigned char> runningAnimation(const std::vector<Box>& boxes,
                                            const std::vector<std::vector<Piece>>& frames,
                                            const std::vector<int>& order);

} // namespace duskhold::drawing
