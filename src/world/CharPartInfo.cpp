/*
 * Caches the parts of characters' looks for each tab, and loads, decodes and draws them. Drawing
 * goes through isReady, which fetches a missing picture and renews the time that removeIdle
 * checks. Fetched and received data both pass through take, which replaces a part only once the
 * size and the picture have proved usable.
 */
#include "world/CharPartInfo.h"

#include "app/GameCanvasMeasures.h"
#include "platform/CreateImageStatic.h"
#include "platform/PerTab.h"
#include "platform/mGraphics.h"
#include "platform/myReader.h"

namespace duskhold {

namespace {

constexpr int64_t idleFor = 300'000; // milliseconds

// How many frames the picture of each kind holds, and which of them each animation frame shows.
struct Kind {
    int storedFrames;
    std::array<int8_t, CharPartInfo::animationFrames> frameOf;

    // Three directions of stored frames at four bytes each, then four directions of offsets at two
    // bytes each: a limb needs 3 * 4 * 5 + 4 * 2 * 6 = 108 bytes.
    std::size_t dataSize() const { return 3 * 4 * storedFrames + 4 * 2 * CharPartInfo::animationFrames; }
};
constexpr Kind limb{5, {0, 0, 1, 2, 3, 4}}, face{1, {0, 0, 0, 0, 0, 0}}, flap{2, {0, 1, 0, 1, 0, 1}};
// The order follows the constants from LEG to WING.
constexpr std::array<Kind, CharPartInfo::kinds> kindTable{limb, limb, face, face, face, face, flap};

using Row = std::array<Ref<CharPartInfo>, CharPartInfo::ids>;
PerTab<std::array<Row, CharPartInfo::kinds>> cache;

} // namespace

CharPartInfo& CharPartInfo::get(int type, int id) {
    Ref<CharPartInfo>& slot = cache().at(type).at(id);
    if (!slot) slot = make<CharPartInfo>(type, id);
    return *slot;
}

void CharPartInfo::removeIdle() {
    for (Row& row : cache())
        for (Ref<CharPartInfo>& part : row)
            if (part && GameCanvas::timeNow() - part->timeRemove > idleFor) part = nullptr;
}

void CharPartInfo::removeAll() { cache() = {}; }

bool CharPartInfo::ReceivePart(int type, int id, ByteView picture, ByteView data) {
    if (type < 0 || type >= kinds || id < 0 || id >= ids) return false;
    // A copy of the slot, not a reference to it: a part made here only tests the data and is gone
    // on return, while a cached one is updated in place.
    Ref<CharPartInfo> part = cache().at(type).at(id);
    if (!part) part = make<CharPartInfo>(type, id);
    return part->take(picture, data);
}

CharPartInfo::CharPartInfo(int type, int id) : type(type), request(type, id), timeRemove(GameCanvas::timeNow()) {}

bool CharPartInfo::take(ByteView picture, ByteView data) {
    // Checked before anything is read, so the loops below can't run past the end. Surplus bytes
    // are ignored.
    if (data.size() < kindTable[type].dataSize()) return false;
    Ref<mImage> decoded = mImage::createImage(picture, request.name());
    if (!decoded) return false;
    image = decoded;
    myReader in(data);
    for (auto& row : frames)
        for (int i = 0; i < kindTable[type].storedFrames; ++i) {
            Frame& frame = row[i];
            for (int* field : {&frame.x, &frame.y, &frame.w, &frame.h}) *field = in.readUnsignedByte();
        }
    // Offsets are signed, as a part may reach left of or above the character's position; the frame
    // rectangles above are unsigned.
    for (auto& row : offsets)
        for (Offset& offset : row) {
            offset.x = in.readByte();
            offset.y = in.readByte();
        }
    return true;
}

bool CharPartInfo::isReady() {
    if (!image) request.fetch([this](const PartRecord& record) { return take(record.picture, record.data); });
    // Renewed even while the picture is missing, so a part that is still awaited doesn't count as
    // idle.
    timeRemove = GameCanvas::timeNow();
    return bool(image);
}

const CharPartInfo::Frame& CharPartInfo::frameOf(int direction, int frame) const {
    // Direction 3 shares the frames of 2: for a limb, direction 3 and animation frame 5 give
    // frames[2][4].
    return frames.at(std::min(direction, 2)).at(kindTable[type].frameOf.at(frame));
}

void CharPartInfo::paint(mGraphics& g, int xp, int yp, int direction, int frame) {
    if (!isReady()) return;
    const Frame& from = frameOf(direction, frame);
    bool isRight = direction == 3;
    const Offset& offset = offsets.at(isRight ? 2 : direction).at(frame);
    // Mirrors the left-hand offset about xp: with x = -10 and w = 24 the part spans -10 to 14
    // facing left, so it starts at -14 facing right.
    int dx = isRight ? -(offset.x + from.w) : offset.x;
    g.drawRegion(image, from.x, from.y, from.w, from.h, isRight ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE,
                 xp + dx, yp + offset.y, 0, Clip::On);
}

void CharPartInfo::paintShow(mGraphics& g, int xp, int yp, int direction, int frame) {
    if (!isReady()) {
        constexpr int side = 16, steps = 12;
        g.drawRegion(CreateImageStatic::imgLoadImg(), 0, GameCanvas::gameTick() % steps * side, side, side, 0, xp,
                     yp, mGraphics::HCENTER | mGraphics::VCENTER);
        return;
    }
    const Frame& from = frameOf(direction, frame);
    // Unlike paint, this reads the fourth row of offsets for direction 3, and centres the height
    // instead of using offset.y.
    g.drawRegion(image, from.x, from.y, from.w, from.h,
                 direction == 3 ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE,
                 xp + offsets.at(direction).at(frame).x, yp - from.h / 2);
}

} // namespace duskhold
