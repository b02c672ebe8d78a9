#pragma once

#include "platform/Object.h"
#include "platform/mImage.h"
#include "world/PartRequest.h"

#include <array>

namespace duskhold {

class mGraphics;

// The picture of a held weapon: one strip with the views of the four directions side by side.
class WeaponInfo : public Object {
public:
    // The first id of the kinds under which the server and the records know weapons, one kind a class.
    static constexpr int firstKind = 50;
    static constexpr int levels = 40;

    // The weapon `level` of a class, from the running tab's cache; empty while its picture is missing.
    static Ref<WeaponInfo> get(int clazz, int level);
    // Drops the weapons that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
    // Looks at a weapon that the server sent, as CharPartInfo does.
    static bool receive(int clazz, int level, ByteView picture, ByteView data);

    WeaponInfo(int clazz, int level) : request(firstKind + clazz, level) {}

    // Draws the weapon of a character that stands at (x, y).
    void paint(mGraphics& g, int x, int y, int direction, int frame) const;

private:
    struct View {
        std::array<std::array<int8_t, 2>, 3> position; // by animation frame; the last also serves the later ones
        int left, width;                               // strip of the picture
    };

    // False, and nothing changes, when they are no use.
    bool take(ByteView picture, ByteView data);

    PartRequest request;
    int64_t used = 0; // when it was last drawn, in milliseconds
    Ref<mImage> image;
    std::array<View, 4> views{};
};

// The slash that a class draws when it strikes: packaged pictures with eight frames for each direction.
class WPSplashInfo : public Object {
public:
    static constexpr int frames = 8;

    // The slash of a class; empty when it has none.
    static Ref<WPSplashInfo> get(int clazz);

    explicit WPSplashInfo(int clazz);

    void paint(mGraphics& g, int x, int y, int direction, int frame) const;

private:
    struct Frame {
        int fromX, fromY, dx, dy, w, h;
    };

    Ref<mImage> image;
    std::array<std::array<Frame, frames>, 4> table{};
};

} // namespace duskhold
