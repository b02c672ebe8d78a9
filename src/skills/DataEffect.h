#pragma once

#include "platform/mImage.h"
#include "skills/PieceAnimation.h"

#include <array>
#include <span>

namespace duskhold {

class mGraphics;

// How a pet or a monster of the catalogue moves: frames that are put together from pieces of its picture, and an
// animation for each action.
class DataEffect final : public Object {
public:
    // Bytes that are no use give one that draws nothing.
    explicit DataEffect(ByteView data);

    // The frames of an action, 0 to 13; way 0 is down, 1 is up. Empty for others.
    std::span<const int8_t> getAnim(int action, int way) const;
    // Step f of it; 0 past its end.
    int getFrame(int f, int action, int way) const;
    // `way` is a transform: mirrored or not.
    void paintPet(mGraphics& g, int idFrame, int x, int y, int way, const Ref<mImage>& img) const;

    // How high it flies, as a negative number; 0 for what walks.
    int isFly = 0;

private:
    // Throws, and changes nothing, when the data are no use.
    void read(ByteView data);

    PieceFrames frames;
    std::array<std::vector<int8_t>, 8> listAnima; // down, then up
};

} // namespace duskhold
