#pragma once

#include "platform/Object.h"
#include "platform/mImage.h"
#include "world/PartRequest.h"

#include <vector>

namespace duskhold {

class mGraphics;

// An animation that the server describes. Each frame is put together from pieces of one picture; some lie behind
// whoever wears it, the others in front of him.
class DataSkillEff : public Object {
public:
    // Kinds under which the server and the records know animations: those that run on their own, and clothes.
    static constexpr int EFFECT = 112, CLOTHES = 113;

    // The animated clothes with this id, from the running tab's cache.
    static DataSkillEff& clothes(int id);
    // Takes clothes that the server sent. False when nobody waits for them or they are no use.
    static bool receiveClothes(int id, ByteView picture, ByteView data);
    // Drops the clothes that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();

    DataSkillEff(int kind, int id) : request(kind, id) {}

    // Whether it can be drawn. While it can't, asking makes it load.
    bool isLoaded();
    int frames() const { return static_cast<int>(listFrame.size()); }

    // The pieces behind and in front. A number without a frame draws nothing.
    void paintBottom(mGraphics& g, int x, int y, int frame, bool isMirrored) const;
    void paintTop(mGraphics& g, int x, int y, int frame, bool isMirrored) const;

private:
    struct Region {
        int x, y, w, h;
    };
    struct Piece {
        int dx, dy, region;
        bool isMirrored, isBehind;
    };
    using Frame = std::vector<Piece>;

    // False when they are no use.
    bool take(ByteView picture, ByteView data);
    void paint(mGraphics& g, int x, int y, int frame, bool isMirrored, bool isBehind) const;

    PartRequest request;
    int64_t timeRemove = 0; // when it was last used, in milliseconds
    Ref<mImage> image;
    std::vector<Region> smallImage;
    std::vector<Frame> listFrame;
};

} // namespace duskhold
