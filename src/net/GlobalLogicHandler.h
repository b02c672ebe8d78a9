#pragma once

#include "platform/PerTab.h"

#include <cstdint>

namespace duskhold {

// What the running tab remembers of a lost connection.
class GlobalLogicHandler {
public:
    // Two flags with almost one name. This one: the link has just dropped or could not be made. The canvas shows
    // the dialog and clears it.
    static PerTab<bool> isDisconnect;
    // And this one: an automatic login is armed. It is due at timeReconnect (milliseconds since 1970, else 0).
    static PerTab<bool> isDisConect;
    static PerTab<int64_t> timeReconnect;
    // The server's last refusal forbade an automatic login.
    static PerTab<bool> isMelogin;

    // A link that had stood broke, or the server has closed it. In a safe village the dialog of a broken line logs
    // nobody in: automatic play is there sooner.
    static void onDisconnect(bool isByServer);
    // The server was not reached. An automatic login tries again.
    static void onConnectionFail();

    // Arms an automatic login in 30 seconds or when the rest is over, unless the player logged out by hand or
    // switched it off, or the server forbade it.
    static void armRelogin();
    static void loginAccepted();
    // The server refuses a login, or says that it ends the play.
    static void loginRefused();
    // Whom the server has turned away rests: no login by itself before that, milliseconds since 1970. The rest
    // begins with 30 seconds, and is four times as long each time. It begins anew with a login of the player's
    // own, or when a quarter of an hour has gone well.
    static int64_t restsUntil();

    // The server has answered a part of the running login: the time for the rest begins anew.
    static void loginGetsOn();

    // Disarms the automatic login and forgets that the server forbade it.
    static void clearReconnect();
};

} // namespace duskhold
