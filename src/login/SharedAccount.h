#pragma once

namespace duskhold {

// Who else plays with the account of the running tab. An automatic login leaves it to him. A server that has ended
// the play of one for another just hangs up, which looks like a broken line.
class SharedAccount {
public:
    // The player is logged in, or has chosen a character: whoever played with it has to go.
    static void take();
    // His character stands on a map.
    static void arrive();
    // The link that had stood broke.
    static void lose();

    // Another tab has taken the account, and still plays.
    static bool isInAnotherTab();
    // When the character came back it was not as the last broken link had left it: somebody had played it.
    static bool wasPlayedMeanwhile();
};

} // namespace duskhold
