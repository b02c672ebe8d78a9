#pragma once

namespace duskhold {

// Several tabs may know one account, and the server lets only one of them play. The others leave it to the tab
// that the player has taken last, also while its line is broken.
class SharedAccount {
public:
    // The running tab is logged in, or has chosen a character: whoever played with the account has to go.
    static void take();
    // Its link has broken, or the server has ended its play.
    static void lose();
    // The player has logged out by hand.
    static void giveBack();

    // The tab (from 1) that has taken the account from this one, the last of them; 0 when there is none.
    static int otherTab();
};

} // namespace duskhold
