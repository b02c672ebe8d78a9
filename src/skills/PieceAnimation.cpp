/*
 * Turns bytes into regions of a picture, frames made of pieces and an order of frames, and draws
 * single pieces. There are two layouts: the attached one begins with what PieceFrames::read takes,
 * the running one numbers its regions and has shorter pieces. Both move one reader forward field
 * by field, so the order of the reads is the format. Data that end early throw, and readWhole
 * turns that into null.
 */
#include "skills/PieceAnimation.h"

#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "platform/myReader.h"

#include <algorithm>

namespace duskhold {

namespace {

PieceFrames::Region readRegion(myReader& in) {
    PieceFrames::Region region;
    for (int* field : {&region.x, &region.y, &region.w, &region.h}) *field = in.readUnsignedByte();
    return region;
}

// pieceSize counts the bytes of a whole piece: five that are read here and those that readPiece
// takes. Both must change together, or the count is checked against a wrong length.
template <class ReadPiece>
std::vector<PieceFrames::Frame> readFrames(myReader& in, int pieceSize, ReadPiece readPiece) {
    std::vector<PieceFrames::Frame> frames(in.checkedCount(std::max(in.readShort(), 0)));
    for (PieceFrames::Frame& frame : frames) {
        in.checkedCount(1); // it isn't missing
        frame.resize(in.checkedCount(std::max(in.readByte(), 0), pieceSize));
        for (PieceFrames::Piece& piece : frame) {
            piece.dx = in.readShort();
            piece.dy = in.readShort();
            piece.region = in.readByte();
            readPiece(piece);
        }
    }
    return frames;
}

std::vector<int16_t> readOrder(myReader& in, int length) {
    std::vector<int16_t> order(in.checkedCount(length, 2));
    for (int16_t& frame : order) frame = static_cast<int16_t>(in.readShort());
    return order;
}

constexpr int regionSize = 5; // bytes

void readAttached(PieceAnimation& animation, myReader& in) {
    animation.frames = PieceFrames::read(in);
    animation.order = readOrder(in, in.readUnsignedByte());
    // Only the low byte counts, with its sign: 255 becomes -1, for which PieceFrames::frame gives
    // an empty frame.
    for (int16_t& frame : animation.order) frame = static_cast<int8_t>(frame);
    // What follows is of no use to the client.
}

void readRunning(PieceAnimation& animation, myReader& in) {
    // The pieces name regions by numbers of their own.
    std::vector<PieceFrames::Region>& regions = animation.frames.regions;
    for (int left = in.checkedCount(in.readUnsignedByte(), regionSize); left > 0; --left) {
        std::size_t number = in.readUnsignedByte();
        // The numbers may leave gaps. After 0 and 3 there are four regions; 1 and 2 are empty, and
        // paint draws nothing for them.
        regions.resize(std::max(regions.size(), number + 1));
        regions[number] = readRegion(in);
    }
    constexpr int pieceSize = 5; // bytes
    animation.frames.frames = readFrames(in, pieceSize, [](PieceFrames::Piece&) {});
    animation.order = readOrder(in, in.readShort());
}

template <class Read> Ref<PieceAnimation> readWhole(ByteView data, Read read) try {
    auto animation = make<PieceAnimation>();
    myReader in(data);
    read(*animation, in);
    return animation;
} catch (const std::exception&) { // the data end too early
    return nullptr;
}

} // namespace

PieceFrames PieceFrames::read(myReader& in) {
    PieceFrames read;
    read.regions.resize(in.checkedCount(in.readByte(), regionSize));
    for (Region& region : read.regions) {
        in.readByte(); // its number, which is its place
        region = readRegion(in);
    }
    constexpr int pieceSize = 7; // bytes
    read.frames = readFrames(in, pieceSize, [&](Piece& piece) {
        piece.isMirrored = in.readByte() == 1;
        piece.isBehind = in.readByte() != 0;
    });
    return read;
}

const PieceFrames::Frame& PieceFrames::frame(int index) const {
    static const Frame none;
    return index >= 0 && index < static_cast<int>(frames.size()) ? frames[index] : none;
}

PieceFrames::Region PieceFrames::regionOf(const Piece& piece) const {
    return piece.region >= 0 && piece.region < static_cast<int>(regions.size()) ? regions[piece.region] : Region();
}

void PieceFrames::paint(mGraphics& g, const Ref<mImage>& picture, const Piece& piece, int x, int y,
                        bool isMirrored) const {
    const int width = mImage::getImageWidth(picture), height = mImage::getImageHeight(picture);
    Region from = regionOf(piece);
    // A start beyond the picture goes back to 0 before the size is cut. In a picture 100 wide, a
    // region of 20 from 90 keeps 10.
    if (from.x > width) from.x = 0;
    if (from.y > height) from.y = 0;
    from.w = std::min(from.w, width - from.x);
    from.h = std::min(from.h, height - from.y);
    if (from.w <= 0 || from.h <= 0) return;
    // Two mirrorings cancel out. A mirrored frame also moves the piece across x: with dx 3 and
    // width 10 it begins at x - 13.
    const int transform = piece.isMirrored != isMirrored ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE;
    g.drawRegion(picture, from.x, from.y, from.w, from.h, transform,
                 x + (isMirrored ? -piece.dx - from.w : piece.dx), y + piece.dy, 0, Clip::On);
}

// The namespace is named because the plain name would find this member itself.
Ref<PieceAnimation> PieceAnimation::readAttached(ByteView data) { return readWhole(data, duskhold::readAttached); }
Ref<PieceAnimation> PieceAnimation::readRunning(ByteView data) { return readWhole(data, duskhold::readRunning); }

} // namespace duskhold
