/*
 * Decides when the paid area is asked for and when an attempt has failed, from the places and
 * times it is given; it sends nothing itself. A request runs from Observe through Prompt and
 * perhaps ManualReply, each setting a new Deadline, until Observe sees area 1. A refusal or a
 * missed deadline ends in Pause, and only Rearm lifts that.
 */
#include "automation/AutoZone2State.h"

#include "texts/AutoTexts.h"

namespace duskhold {

namespace texts = PaidAreaTexts;

namespace {
// Milliseconds: what a map needs to settle, and how long the server and the player may take.
constexpr int settling = 1500, serverTime = 15'000, playerTime = 600'000;

constexpr int paidArea = 1;
} // namespace

void AutoZone2State::Rearm(int64_t now) {
    *this = {};
    NotReady(now);
    Status = texts::mapLoads;
}

void AutoZone2State::Pause(const std::string& reason) {
    Status = reason;
    Pending = false;
    Paused = true;
}

void AutoZone2State::NotReady(int64_t now) {
    ReadyAt = now + settling;
    giveUpWhenDue(now);
}

void AutoZone2State::Disconnect(int64_t now) {
    forgetRequest();
    Map = Area = unknown;
    NotReady(now);
}

void AutoZone2State::noteAway() {
    // Replaces only the status that says he is there, so the reason for a pause stays readable.
    if (Status == texts::isThere) Status = Paused ? texts::hasLeft : texts::ready;
}

void AutoZone2State::giveUpWhenDue(int64_t now) {
    if (Pending && now >= Deadline) Pause(texts::notLetIn);
}

bool AutoZone2State::Observe(int map, int area, int64_t now, bool renew, bool canRequest) {
    if (map != Map) {
        // Also makes Area unknown, so coming from area 1 of another map isn't taken for leaving
        // the paid one.
        Disconnect(now);
        Map = map;
    }
    int before = Area;
    Area = area;
    if (area == paidArea) {
        forgetRequest();
        Visited = true;
        Status = texts::isThere;
        return false;
    }
    noteAway();
    if (before == paidArea) {
        NotReady(now);
        if (!renew) Pause(texts::hasLeft);
    }
    // A tick without any hindrance doesn't pass through NotReady, so the deadline is checked here
    // too.
    giveUpWhenDue(now);
    if (Paused || Pending) return false;
    // At 10000 this moves ReadyAt to 11500, and the next line returns.
    if (!canRequest) NotReady(now);
    if (now < ReadyAt) return false;
    Pending = true;
    PromptHandled = false;
    Deadline = now + serverTime;
    Status = texts::asks;
    return true;
}

bool AutoZone2State::StopIfRenewalDisabled(bool renew) {
    if (renew || !Visited) return false;
    Pause(texts::isOver);
    return true;
}

bool AutoZone2State::MatchesPrompt(int map, int player, int id, int type, int64_t now) const {
    return Pending && !PromptHandled && !Paused && type == paymentDialog && player == id && map == Map &&
           now < Deadline;
}

void AutoZone2State::Prompt(bool manual, int64_t now) {
    PromptHandled = true;
    isAskingPlayer = manual;
    Deadline = now + (manual ? playerTime : serverTime);
    Status = manual ? texts::asksPlayer : texts::buys;
}

void AutoZone2State::ManualReply(bool yes, int64_t now) {
    if (!Pending || !PromptHandled) return;
    if (!yes) return Pause(texts::refused);
    isAskingPlayer = false;
    Deadline = now + serverTime;
    Status = texts::changesArea;
}

void AutoZone2State::QuestionLost(int64_t now) {
    forgetRequest();
    NotReady(now);
    // NotReady leaves the status alone, so that of a fresh state is put back.
    Status = AutoZone2State().Status;
}

} // namespace duskhold
