#pragma once

#include "platform/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

// The pictures and the templates of EffectAuto, by id: packaged ones, and what the server adds to them.
class ImageEffectAuto {
public:
    // Under which the server and the records know them.
    static constexpr int KIND = 111;

    // Empty while the picture is missing. Ask again in every frame: that keeps it, and asks the server again too.
    static Ref<mImage> setImage(int id);
    // Takes a picture and a template that the server sent. False when nobody waits for them or they are no use.
    static bool receive(int id, ByteView picture, ByteView data);

    // Drops what nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
};

} // namespace duskhold
