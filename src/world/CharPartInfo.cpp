#include "world/CharPartInfo.h"

#include "app/GameCanvas.h"
#include "net/GlobalService.h"
#include "platform/CreateImageStatic.h"
#include "platform/Rms.h"
#include "platform/mGraphics.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"

namespace duskhold {

namespace {

constexpr int64_t askAgainAfter = 15'000, idleFor = 300'000; // milliseconds

// How many frames the picture of each kind holds, and which of them each animation frame shows.
struct Kind {
    int storedFrames;
    std::array<int8_t, CharPartInfo::animationFrames> frameOf;

    std::size_t dataSize() const { return 3 * 4 * storedFrames + 4 * 2 * CharPartInfo::animationFrames; }
};
constexpr Kind limb{5, {0, 0, 1, 2, 3, 4}}, face{1, {0, 0, 0, 0, 0, 0}}, flap{2, {0, 1, 0, 1, 0, 1}};
constexpr std::array<Kind, CharPartInfo::kinds> kindTable{limb, limb, face, face, face, face, flap};

using Row = std::array<Ref<CharPartInfo>, CharPartInfo::ids>;
PerTab<std::array<Row, CharPartInfo::kinds>> cache;

Bytes copy(ByteView bytes) { return {bytes.begin(), bytes.end()}; }

} // namespace

std::string PartRecord::key(int type, int id) {
    return "img_data_char_" + std::to_string(type) + "_" + std::to_string(id);
}

PartRecord PartRecord::read(ByteView bytes) {
    myReader in(bytes);
    in.readShort(); // the version
    PartRecord record;
    record.picture = copy(in.readBytes(in.readInt()));
    record.data = copy(in.readBytes(in.readShort()));
    return record;
}

Bytes PartRecord::write(ByteView picture, ByteView data) {
    myWriter out;
    out.writeShort(static_cast<int>(picture.size()));
    out.writeInt(static_cast<int>(picture.size()));
    out.write(picture);
    out.writeShort(static_cast<int>(data.size()));
    out.write(data);
    return out.takeData();
}

bool PartRequest::isDue() const { return asked == 0 || GameCanvas::timeNow() - asked >= askAgainAfter; }

std::optional<PartRecord> PartRequest::stored() const {
    auto bytes = Rms::loadRMS(name());
    if (!bytes) return std::nullopt;
    return PartRecord::read(*bytes);
}

void PartRequest::forget() const { Rms::deleteRecord(name()); }

void PartRequest::askServer() {
    asked = GameCanvas::timeNow();
    GlobalService::load_image_data_part_char(type, id);
}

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
    if (picture.empty() || data.size() < kindTable[type].dataSize()) return false;
    CharPartInfo& part = get(type, id);
    if (part.image) return false;
    part.take(picture, data);
    return bool(part.image);
}

CharPartInfo::CharPartInfo(int type, int id) : type(type), request(type, id), timeRemove(GameCanvas::timeNow()) {}

void CharPartInfo::take(ByteView picture, ByteView data) {
    myReader in(data);
    for (auto& row : frames)
        for (int i = 0; i < kindTable[type].storedFrames; ++i) {
            Frame& frame = row[i];
            for (int* field : {&frame.x, &frame.y, &frame.w, &frame.h}) *field = in.readUnsignedByte();
        }
    for (auto& row : offsets)
        for (Offset& offset : row) {
            offset.x = in.readByte();
            offset.y = in.readByte();
        }
    image = mImage::createImage(picture, request.name());
}

bool CharPartInfo::isReady() {
    if (!image)
        request.fetch([this](const PartRecord& record) {
            take(record.picture, record.data);
            if (!image) throw std::runtime_error("no picture");
        });
    timeRemove = GameCanvas::timeNow();
    return bool(image);
}

const CharPartInfo::Frame& CharPartInfo::frameOf(int direction, int frame) const {
    return frames.at(std::min(direction, 2)).at(kindTable[type].frameOf.at(frame));
}

void CharPartInfo::paint(mGraphics& g, int xp, int yp, int direction, int frame) {
    if (!isReady()) return;
    const Frame& from = frameOf(direction, frame);
    bool isRight = direction == 3;
    const Offset& offset = offsets.at(isRight ? 2 : direction).at(frame);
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
    g.drawRegion(image, from.x, from.y, from.w, from.h,
                 direction == 3 ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE,
                 xp + offsets.at(direction).at(frame).x, yp - from.h / 2);
}

} // namespace duskhold
