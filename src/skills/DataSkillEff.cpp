#include "skills/DataSkillEff.h"

#include "app/GameCanvas.h"
#include "platform/PerTab.h"
#include "platform/mGraphics.h"
#include "platform/myReader.h"

#include <unordered_map>

namespace duskhold {

namespace {
constexpr int64_t idleFor = 300'000; // milliseconds

PerTab<std::unordered_map<int, Ref<DataSkillEff>>> wardrobe;
} // namespace

DataSkillEff& DataSkillEff::clothes(int id) {
    Ref<DataSkillEff>& entry = wardrobe()[id];
    if (!entry) entry = make<DataSkillEff>(CLOTHES, id);
    entry->timeRemove = GameCanvas::timeNow();
    return *entry;
}

bool DataSkillEff::receiveClothes(int id, ByteView picture, ByteView data) {
    auto waiting = wardrobe().find(id);
    if (waiting == wardrobe().end() || waiting->second->image) return false;
    return waiting->second->take(picture, data);
}

void DataSkillEff::removeIdle() {
    std::erase_if(wardrobe(),
                  [](const auto& entry) { return GameCanvas::timeNow() - entry.second->timeRemove > idleFor; });
}

void DataSkillEff::removeAll() { wardrobe().clear(); }

DataSkillEff::DataSkillEff(ByteView, int id, int dxx, int dyy)
    : idEff(id), dxx(dxx), dyy(dyy), request(EFFECT, id) {}

DataSkillEff::DataSkillEff(ByteView data, int id, int dxx, int dyy, int64_t timelive, int typemove)
    : DataSkillEff(data, id, dxx, dyy) {
    this->timelive = timelive;
    isremovebyTime = true;
    Typemove = typemove;
}

DataSkillEff::DataSkillEff(int id, int x, int y)
    : idEff(id), x(x), y(y), isremovebyFrame(true), request(EFFECT, id) {}

void DataSkillEff::update() {}

void DataSkillEff::paintTop(mGraphics&, int, int) {}

void DataSkillEff::paintBottom(mGraphics&, int, int) {}

bool DataSkillEff::isLoaded() {
    if (!image) request.fetch([this](const PartRecord& record) { return take(record.picture, record.data); });
    return bool(image);
}

bool DataSkillEff::take(ByteView picture, ByteView data) try {
    constexpr int regionSize = 5, pieceSize = 7; // bytes
    myReader in(data);
    std::vector<Region> regions(in.checkedCount(in.readByte(), regionSize));
    for (Region& region : regions) {
        in.readByte(); // its number, which is its place
        for (int* field : {&region.x, &region.y, &region.w, &region.h}) *field = in.readUnsignedByte();
    }
    std::vector<Frame> read(in.checkedCount(std::max(in.readShort(), 0)));
    for (Frame& frame : read) {
        frame.resize(in.checkedCount(std::max(in.readByte(), 0), pieceSize));
        for (Piece& piece : frame) {
            piece.dx = in.readShort();
            piece.dy = in.readShort();
            piece.region = in.readByte();
            piece.isMirrored = in.readByte() == 1;
            piece.isBehind = in.readByte() != 0;
        }
    }
    image = mImage::createImage(picture, request.name());
    smallImage = std::move(regions);
    listFrame = std::move(read);
    return bool(image);
} catch (const std::exception&) { // the data ends too early
    return false;
}

void DataSkillEff::paint(mGraphics& g, int x, int y, int frame, bool isMirrored, bool isBehind) const {
    if (frame < 0 || frame >= frames()) return;
    for (const Piece& piece : listFrame[frame]) {
        bool hasRegion = piece.region >= 0 && piece.region < static_cast<int>(smallImage.size());
        if (piece.isBehind != isBehind || !hasRegion) continue;
        const Region& from = smallImage[piece.region];
        int dx = isMirrored ? -piece.dx - from.w : piece.dx;
        g.drawRegion(image, from.x, from.y, from.w, from.h,
                     piece.isMirrored != isMirrored ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE, x + dx,
                     y + piece.dy, 0, Clip::On);
    }
}

void DataSkillEff::paintBottom(mGraphics& g, int x, int y, int frame, bool isMirrored) const {
    paint(g, x, y, frame, isMirrored, true);
}

void DataSkillEff::paintTop(mGraphics& g, int x, int y, int frame, bool isMirrored) const {
    paint(g, x, y, frame, isMirrored, false);
}

} // namespace duskhold
