#pragma once

#include "host/Bytes.h"
#include "platform/PerTab.h"

#include <string>

namespace duskhold {

// Settings of a character that the game server keeps, so that they follow it to any device.
class MainRMS {
public:
    static constexpr int SKILL = 0, HELP = 1, BEGIN_GAME = 2, AUTO = 3, TOUCH = 4;

    // The server has told whether the character has begun the game. Cleared when a character is chosen.
    static PerTab<bool> isLoadBegin;
    // How the character plays by itself, in words; and whether the player has yet to be told.
    static PerTab<std::string> showAuto;
    static PerTab<bool> isLoadShowAuto;
    // Tells him in a dialog. False when there is nothing to tell.
    static bool tellOfAuto();

    // Asks for the hot keys; until they are there, the character has those of a beginner.
    static void RequietRMS();

    // Hands a record that arrived to its owner. It is empty when the server keeps none.
    static void setLoadRMS(int id, ByteView mdata);

    static void save(int id, ByteView mdata);
    // How the character plays by itself.
    static void setSaveAuto();
    static void setLoadAuto(ByteView data);
    // How the controls are laid out.
    static void setSaveTouch();

private:
    static void setLoadHelp(ByteView mdata);
    static void setLoadTouch(ByteView mdata);
    static std::string describeAuto(bool picksUp);
};

} // namespace duskhold
