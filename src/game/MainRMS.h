#pragma once

#include "platform/Bytes.h"
#include "platform/PerTab.h"

namespace duskhold {

// Settings of a character that the game server keeps, so that they follow it to any device.
class MainRMS {
public:
    static constexpr int SKILL = 0, HELP = 1, BEGIN_GAME = 2, AUTO = 3, TOUCH = 4;

    // The server has told whether the character has begun the game.
    static PerTab<bool> isLoadBegin;

    // Hands a record that arrived to its owner. It is empty when the server keeps none.
    static void setLoadRMS(int id, ByteView mdata);

    static void save(int id, ByteView mdata);
    // Saves how the character plays by itself.
    static void setSaveAuto();
};

} // namespace duskhold
