#pragma once

#include "host/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

// The pictures of skill and world effects, by id: packaged ones, and what the server adds to them.
class ImageEffect {
public:
    // Under which the server and the records know them.
    static constexpr int KIND = 110;

    // Sets nothing: the picture, empty while it is missing. Ask again in every frame: that keeps it, and asks the
    // server again too.
    static Ref<mImage> setImage(int id);
    // Takes a picture that the server sent. False when nobody waits for it or it is no use.
    static bool receive(int id, ByteView picture);

    // Drops the pictures that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
};

} // namespace duskhold
