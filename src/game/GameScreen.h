#pragma once

#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

class MainHelp;
class MainObject;
class Player;

// The world as it is played.
class GameScreen : public MainScreen {
public:
    // A form of the server with this NPC has two answers more than fields.
    static constexpr int ID_DLG_BUY_KC = -32059;

    // The own character; empty before there is one.
    static PerTab<Ref<Player>> player;
    // Everything that stands on the map.
    static PerTab<mVector<Ref<MainObject>>> Vecplayers;
    // The target that the player chose.
    static PerTab<Weak<MainObject>> ObjFocus;
    // What scrolls by: news for everybody, and for the own character.
    static PerTab<mVector<std::string>> VecInfoServer, VecInfoChar;

    // What the menus offer; empty where there is nothing to offer.
    static PerTab<Ref<iCommand>> cmdListFriend, cmdParty, cmdSetPk, cmdSetDoSat, cmdMenuAuto;

    // The tutorial; empty before there is one.
    static PerTab<Ref<MainHelp>> help;

    // The map is a village where nothing happens to a character that is left alone.
    static PerTab<bool> isMapLang;

    // Ticks until the camera goes back to the own character, while it looks elsewhere.
    static PerTab<int> timeResetCam;
    static PerTab<bool> isMoveCamera;

    void update() override;

    bool isGameScr() const override { return true; }
    bool isShowEvent() const override { return true; }
};

} // namespace duskhold
