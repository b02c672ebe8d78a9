#pragma once

#include "platform/PerTab.h"

#include <cstdint>

namespace duskhold {

// The running tab's login: how far it has come, and, when he is out, why he waits and until when. Whatever logs in
// by itself does it from here; dialogs and screens only show it.
class GlobalLogicHandler {
public:
    enum class State {
        ByHand,    // the player logs in: at first, until one has worked, and once he has logged out
        LoggingIn, // the server is asked
        Choosing,  // it has listed the characters
        Loading,   // a map is on its way
        Playing,
        // He is out, and comes back by himself:
        LineLost,     // it broke, or nobody answered
        Refused,      // the server lets him in later
        ThrownOut,    // the server has ended his play
        ToldToWait,   // the server has said for how long
        InAnotherTab, // when that one gives the account back
    };
    static State state();
    // When that ends, milliseconds since 1970; 0 for as long as it takes.
    static int64_t until();
    // For its usual time, or for so many seconds. Only the player's next login leads away from ByHand.
    static void become(State next);
    static void become(State next, int seconds);
    // In each tick, whatever is open: ends what takes too long, and logs in again when it is time.
    static void update();

    // An automatic login is due, in so many seconds.
    static bool isDisConect();
    static int secondsLeft();

    // The link has just dropped or could not be made. The canvas shows the dialog and clears it.
    static PerTab<bool> isDisconnect;
    // The server wants the next login from the player himself.
    static PerTab<bool> isMelogin;
    // A link that had stood broke, or the server has closed it.
    static void onDisconnect(bool isByServer);
    // The server was not reached.
    static void onConnectionFail();

    // A login is sent. The player sees to it, unless an automatic one says otherwise.
    static void onLogin();
    // The server has answered a part of it: the time for the rest begins anew.
    static void loginGetsOn();
    // The server refuses it, or has forgotten whom he plays.
    static void onRefusal();

    // Several tabs may know one account, and the server lets only one of them play. It belongs to the one that has
    // logged in last, until that one is out and won't come back by itself. Where the server has let two of them
    // play at once, that goes for each character. Which tab it is, from 1; 0 for this one.
    static int otherTab();

    // He has been in the game since he last logged out.
    static bool hasPlayed();

    // The client chooses the character by itself, now that they are listed.
    static bool isAutologin();
    // It is to do so after this login.
    static void goIntoGame();

    // The player has logged out, or wants to log in as somebody else.
    static void NotifyManualLogout();
};

} // namespace duskhold
