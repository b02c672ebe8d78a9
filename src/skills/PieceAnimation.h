#pragma once

#include "host/Bytes.h"
#include "platform/Object.h"

#include <cstdint>
#include <vector>

namespace duskhold {

class mGraphics;
class mImage;
class myReader;

// Frames that are put together from pieces of one picture. Logical pixels.
struct PieceFrames {
    struct Region {
        int x = 0, y = 0, w = 0, h = 0;
    };
    // Its upper left corner is seen from the point where the frame is drawn.
    struct Piece {
        int dx = 0, dy = 0;
        int region = -1; // may be one that there is not
        bool isMirrored = false, isBehind = false;
    };
    using Frame = std::vector<Piece>;

    // What the data of people, monsters and pets begin with. Throws when they end too early.
    static PieceFrames read(myReader& in);

    // Empty for a number without a frame.
    const Frame& frame(int index) const;
    // Empty for a piece of a region that there is not.
    Region regionOf(const Piece& piece) const;
    // Draws one piece of a frame that stands at (x, y). What lies outside the picture is left out.
    void paint(mGraphics& g, const Ref<mImage>& picture, const Piece& piece, int x, int y,
               bool isMirrored = false) const;

    std::vector<Region> regions;
    std::vector<Frame> frames;
};

// An animation that the server or the package describes; all who play it share it.
class PieceAnimation final : public Object {
public:
    // One that hangs on somebody, or one that runs by itself on the map. Empty when the data are no use.
    static Ref<PieceAnimation> readAttached(ByteView data);
    static Ref<PieceAnimation> readRunning(ByteView data);

    int length() const { return static_cast<int>(order.size()); }
    // The frame that is shown in a tick; -1 where it has none.
    int frameAt(int tick) const { return tick >= 0 && tick < length() ? order[tick] : -1; }

    PieceFrames frames;
    std::vector<int16_t> order; // frames as they are shown, one each tick
};

} // namespace duskhold
