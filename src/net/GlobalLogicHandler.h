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

    // A link that had stood broke. In a safe village nobody needs an automatic login, unless the last one has to
    // give way.
    static void onDisconnect();
    // The server was not reached. An automatic login tries again.
    static void onConnectionFail();

    // Arms an automatic login in 30 seconds, unless the player logged out by hand or switched it off, or the
    // server forbade it. The pause doubles, up to a quarter of an hour, whenever the server refuses a login or
    // ends an automatic one within a minute or so for somebody else. One that lasts, or the player's own, begins
    // anew.
    static void armRelogin();
    static void loginAccepted();
    static void loginRefused();
    // No login by itself before that, milliseconds since 1970.
    static int64_t restsUntil();

    // The server has answered a part of the running login: the time for the rest begins anew.
    static void loginGetsOn();

    // Disarms the automatic login and forgets that the server forbade it.
    static void clearReconnect();
};

} // namespace duskhold
