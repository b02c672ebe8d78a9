#pragma once

#include "platform/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

// Pictures of the things on a map, and icons, as the server numbers them: the first number of a kind, plus the id
// within the kind. They come from the device where it keeps them, else from the server.
class ObjectData {
public:
    // First numbers.
    static constexpr int MONSTER = 1000, ICON_CLAN = 7000, IMAGE_MOUNT = 10700;

    // Empty while the picture is missing. Ask again in every frame: that keeps it, and asks the server again too.
    static Ref<mImage> getImage(int number);
    // Takes a picture that the server sent, and keeps it on the device.
    static void receive(int number, ByteView png);

    // Drops the pictures that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
};

} // namespace duskhold
