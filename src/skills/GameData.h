#pragma once

#include "platform/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

// The pictures and the data of DataSkillEff, by id: packaged ones, and what the server adds to them.
class GameData {
public:
    // The picture. Empty while it is missing. Ask again in every frame: that keeps it, and asks the server again
    // too.
    static Ref<mImage> getImgIcon(int id);
    // Takes a picture and data that the server sent. False when nobody waits for them or they are no use.
    static bool receive(int id, ByteView picture, ByteView data);

    // Drops what nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
};

} // namespace duskhold
