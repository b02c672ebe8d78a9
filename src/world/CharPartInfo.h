#pragma once

#include "platform/Object.h"
#include "platform/mImage.h"
#include "world/PartRequest.h"

#include <array>

namespace duskhold {

class mGraphics;

// One part of a character's look: a picture with its frames for each direction, and where each frame stands.
class CharPartInfo : public Object {
public:
    // Kinds of parts.
    static constexpr int LEG = 0, BODY = 1, HEAD = 2, HAT = 3, EYE = 4, HAIR = 5, WING = 6;
    static constexpr int kinds = 7, ids = 256;
    static constexpr int animationFrames = 6;

    // The part of the running tab, from its cache; it loads itself when it is first drawn.
    static CharPartInfo& get(int type, int id);
    // Drops the parts that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
    // Looks at a part that the server sent, in place of an older one. False when it is no use. What nobody has
    // drawn yet is not kept here: it comes from the device once it is.
    static bool ReceivePart(int type, int id, ByteView picture, ByteView data);

    CharPartInfo(int type, int id);

    // Draws the part of a character that stands at (xp, yp).
    void paint(mGraphics& g, int xp, int yp, int direction, int frame);
    // Draws the part alone, centred on (xp, yp), or a spinner while it loads: for menus.
    void paintShow(mGraphics& g, int xp, int yp, int direction, int frame);

private:
    struct Frame {
        int x = 0, y = 0, w = 0, h = 0;
    };
    struct Offset {
        int x = 0, y = 0;
    };

    bool isReady();
    // False, and nothing changes, when they are no use.
    bool take(ByteView picture, ByteView data);
    const Frame& frameOf(int direction, int frame) const;

    int type;
    PartRequest request;
    int64_t timeRemove; // when it was last drawn, in milliseconds
    Ref<mImage> image;
    std::array<std::array<Frame, 5>, 3> frames;                 // by direction (right uses left) and stored frame
    std::array<std::array<Offset, animationFrames>, 4> offsets; // by direction and animation frame
};

} // namespace duskhold
