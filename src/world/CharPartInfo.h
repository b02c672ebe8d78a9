#pragma once

#include "platform/Bytes.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mImage.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>

namespace duskhold {

class mGraphics;

// A downloaded picture with the data that places it, as the device keeps it.
struct PartRecord {
    Bytes picture;
    Bytes data;

    // `type` is a kind of character part, or 50 + class for a weapon, or 110 to 113 for an effect.
    static std::string key(int type, int id);
    // Throws where the bytes end too early.
    static PartRecord read(ByteView bytes);
    // Begins with the version: the low 16 bits of the picture's size, which the server compares with its own.
    static Bytes write(ByteView picture, ByteView data);
};

// Asks for one downloaded picture: looks on the device first, then asks the server, and the server again every 15
// seconds. A record that can't be used is deleted.
class PartRequest {
public:
    PartRequest(int type, int id) : type(type), id(id) {}

    // The name of the record, and of the picture in it.
    std::string name() const { return PartRecord::key(type, id); }

    // Calls `use` with the record when there is one; `use` throws when the record is no good.
    template <class Use> void fetch(Use use) {
        if (!isDue()) return;
        try {
            if (std::optional<PartRecord> record = stored()) return use(*record);
        } catch (const std::exception&) {
            forget();
        }
        askServer();
    }

private:
    bool isDue() const;
    std::optional<PartRecord> stored() const;
    void forget() const;
    void askServer();

    int type, id;
    int64_t asked = 0; // milliseconds
};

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
    // Takes a part that the server sent. False, and nothing changes, when it is no use or already there.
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
    void take(ByteView picture, ByteView data);
    const Frame& frameOf(int direction, int frame) const;

    int type;
    PartRequest request;
    int64_t timeRemove; // when it was last drawn, in milliseconds
    Ref<mImage> image;
    std::array<std::array<Frame, 5>, 3> frames;                 // by direction (right uses left) and stored frame
    std::array<std::array<Offset, animationFrames>, 4> offsets; // by direction and animation frame
};

} // namespace duskhold
