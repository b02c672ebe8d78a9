/*
 * Decodes the frames of a catalogue creature and its action animations from one block of bytes,
 * then draws single frames from their pieces. The constructor does all the reading, so the object
 * doesn't change afterwards unless isFly is set from outside. A caller turns action, direction and
 * step into a frame number with getFrame and hands that number to paintPet.
 */
#include "skills/DataEffect.h"

#include "platform/mGraphics.h"
#include "platform/myReader.h"

#include <algorithm>
#include <climits>

namespace duskhold {

namespace {

// Measures to the lowest edge of frame 0, with y growing downwards. Pieces that end at -20 and -12
// give -12; if one ends at -3, the result is 0.
int8_t flyingHeight(const PieceFrames& frames) {
    constexpr int leastHeight = 5; // of what doesn't just hop
    int lowest = INT_MIN;
    for (const PieceFrames::Piece& piece : frames.frame(0))
        lowest = std::max(lowest, piece.dy + frames.regionOf(piece).h);
    return lowest == INT_MIN || lowest > -leastHeight ? 0 : static_cast<int8_t>(lowest);
}

} // namespace

DataEffect::DataEffect(ByteView data) {
    try {
        read(data);
    } catch (const std::exception&) { // the data end too early
    }
}

void DataEffect::read(ByteView data) {
    myReader in(data);
    PieceFrames read = PieceFrames::read(in);
    // These two-byte entries are read only to bring the reader to the animations behind them.
    const int unused = in.checkedCount(in.readShort(), 2);
    in.readBytes(2 * unused);
    std::array<std::vector<int8_t>, 8> animations;
    for (std::vector<int8_t>& animation : animations) {
        // A negative length counts as an empty animation.
        animation.resize(std::max(in.readByte(), 0));
        for (int8_t& frame : animation) frame = static_cast<int8_t>(in.readByte());
    }
    // Members change only from here on, after the last read that can throw. The height has to be
    // taken before the frames are moved away.
    isFly = flyingHeight(read);
    frames = std::move(read);
    listAnima = std::move(animations);
}

std::span<const int8_t> DataEffect::getAnim(int action, int way) const {
    constexpr int ways = 2, perWay = 4;
    // Fourteen actions share four animations in each direction: action 5 with way 1 gives 1 * 4 +
    // 1, entry 5.
    constexpr int animations[] = {0, 0, 1, 2, 3, 1, 1, 1, 1, 1, 1, 1, 1, 1};
    if (way < 0 || way >= ways || action < 0 || action >= static_cast<int>(std::size(animations))) return {};
    return listAnima[way * perWay + animations[action]];
}

int DataEffect::getFrame(int f, int action, int way) const {
    std::span<const int8_t> frames = getAnim(action, way);
    return f >= 0 && f < static_cast<int>(frames.size()) ? frames[f] : 0;
}

void DataEffect::paintPet(mGraphics& g, int idFrame, int x, int y, int way, const Ref<mImage>& img) const {
    for (const PieceFrames::Piece& piece : frames.frame(idFrame))
        frames.paint(g, img, piece, x, y, way == mGraphics::TRANS_MIRROR);
}

} // namespace duskhold
