#pragma once

#include "host/Bytes.h"
#include "platform/mImage.h"

namespace duskhold {

class PieceAnimation;

// The pictures and the animations of DataSkillEff, by id: packaged ones, and what the server adds to them. What is
// missing is empty. Ask again in every frame: that keeps it, and asks the server again too.
class GameData {
public:
    static Ref<mImage> getImgIcon(int id);
    static Ref<PieceAnimation> getAnimation(int id);
    // Takes a picture and an animation that the server sent. False when nobody waits for them or they are no use.
    static bool receive(int id, ByteView picture, ByteView data);

    // Drops what nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();
};

} // namespace duskhold
