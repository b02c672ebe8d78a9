#include "automation/AutoZone2State.h"

namespace duskhold {

namespace {
// Milliseconds: what a map needs to settle, and how long the server and the player may take.
constexpr int settling = 1500, serverTime = 15'000, playerTime = 600'000;

constexpr int paidArea = 1;
} // namespace

void AutoZone2State::Rearm(int64_t now) {
    *this = {};
    NotReady(now);
    Status = "Chờ tải map";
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

void AutoZone2State::giveUpWhenDue(int64_t now) {
    if (Pending && now >= Deadline) Pause("Không đổi khu được - hãy kiểm tra thông báo rồi thử lại");
}

bool AutoZone2State::Observe(int map, int area, int64_t now, bool renew, bool canRequest) {
    if (map != Map) {
        Disconnect(now);
        Map = map;
    }
    int before = Area;
    Area = area;
    if (area == paidArea) {
        forgetRequest();
        Visited = true;
        Status = "Đang ở khu 2";
        return false;
    }
    if (before == paidArea) {
        Expired = true;
        NotReady(now);
        if (!renew) Pause("Đã rời khu 2 - ở lại khu hiện tại");
    }
    giveUpWhenDue(now);
    if (Paused || Pending) return false;
    if (!canRequest) NotReady(now);
    if (now < ReadyAt) return false;
    Pending = true;
    PromptHandled = false;
    Deadline = now + serverTime;
    Status = "Đang xin vào khu 2";
    return true;
}

bool AutoZone2State::StopIfRenewalDisabled(bool renew) {
    if (renew || !Visited) return false;
    Expired = true;
    Pause("Quyền khu 2 đã hết - ở lại khu hiện tại");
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
    Status = manual ? "Chờ bạn xác nhận vé / 5 ngọc" : "Đang chờ server xác nhận mua";
}

void AutoZone2State::ManualReply(bool yes, int64_t now) {
    if (!Pending || !PromptHandled) return;
    if (!yes) return Pause("Bạn đã hủy vào khu 2");
    isAskingPlayer = false;
    Deadline = now + serverTime;
    Status = "Chờ server chuyển khu";
}

void AutoZone2State::QuestionLost(int64_t now) {
    forgetRequest();
    NotReady(now);
    Status = AutoZone2State().Status;
}

} // namespace duskhold
