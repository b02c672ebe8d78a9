#pragma once

#include "texts/AutoTexts.h"

#include <cstdint>
#include <string>

namespace duskhold {

// How far the way into the paid area is. Times are milliseconds since 1970.
struct AutoZone2State {
    static constexpr int unknown = -1;
    // The type of the server's question about the price.
    static constexpr int paymentDialog = -112;

    int Map = unknown;
    // The last one that was seen on that map.
    int Area = unknown;
    // The server was asked to let the character in.
    bool Pending = false;
    // Its question about the price has been answered, or is the player's to answer.
    bool PromptHandled = false, isAskingPlayer = false;
    // Nothing is asked until Rearm.
    bool Paused = false;
    // The paid area was reached since Rearm.
    bool Visited = false;
    // Nothing is asked before this time; the running step has failed at that one.
    int64_t ReadyAt = 0, Deadline = 0;
    // For the player.
    std::string Status = PaidAreaTexts::ready;

    void Rearm(int64_t now);
    void Pause(const std::string& reason);
    // Nothing can be asked now, as while a page is open or the character lies dead. What was asked for has its
    // limit.
    void NotReady(int64_t now);
    void Disconnect(int64_t now);
    // He isn't in the paid area, whatever the status has said.
    void noteAway();
    // Takes where the character is. True when the server is to be asked now.
    bool Observe(int map, int area, int64_t now, bool renew, bool canRequest);
    // Whether the time is over and the player does not want to pay again.
    bool StopIfRenewalDisabled(bool renew);
    // Whether a question of the server answers the request.
    bool MatchesPrompt(int map, int player, int id, int type, int64_t now) const;
    // The question is left to the player (manual), or was answered with yes.
    void Prompt(bool manual, int64_t now);
    void ManualReply(bool yes, int64_t now);
    // Something else took the question's place before the player answered it.
    void QuestionLost(int64_t now);

private:
    void giveUpWhenDue(int64_t now);
    void forgetRequest() { Pending = PromptHandled = isAskingPlayer = false; }
};

} // namespace duskhold
