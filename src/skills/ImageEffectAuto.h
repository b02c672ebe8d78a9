#pragma once

#include "host/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

class PieceAnimation;

// The pictures and the animations of EffectAuto, by id: packaged ones, and what the server adds to them. What is
// missing is empty. Ask again in every frame: that keeps it, and asks the server again too.
class ImageEffectAuto {
public:
    // Under which the server and the records know them.
    static constexpr int KIND = 111;

    // Sets nothing: the picture.
    static Ref<mImage> setImage(int id);
    // `datasv` is the animation as a message brought it, if it did. The first one of an id stays.
    static Ref<PieceAnimation> loadTemEff(int id, ByteView datasv = {});
    // Takes a picture and an animation that the server sent. False when nobody waits for them or they are no use.
    static bool receive(int id, ByteView picture, ByteView data);

    // Drops what nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
};

} // namespace duskhold
