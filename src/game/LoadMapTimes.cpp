/*
 * Turns times into short texts for the panels. The special region, the arena and the countdown
 * compare an end with the system clock and give an empty text below one second; the two converters
 * only format the length they are given. Divisions cut off the rest, so 1999 milliseconds count as
 * 1 second.
 */
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/mSystem.h"

namespace duskhold {

namespace {

constexpr int64_t second = 1000, minute = 60 * second, hour = 60 * minute; // milliseconds

std::string twoDigits(int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); }

int64_t timeUntil(int64_t end) { return end - mSystem::currentTimeMillis(); }

// 9500 gives "09s" and 65000 gives "01:05". Hours are not split off, so a full hour reads "60:00".
std::string minutesAndSeconds(int64_t left) {
    if (left < second) return "";
    if (left < minute) return twoDigits(left / second) + "s";
    return twoDigits(left / minute) + ":" + twoDigits(left % minute / second);
}

} // namespace

std::string LoadMap::getTimeSpecialRegion() {
    int64_t left = timeUntil(GameScreen::timeSpRegion());
    if (left < second) return "";
    std::string hours = std::to_string(left / hour), minutes = std::to_string(left % hour / minute),
                seconds = std::to_string(left % minute / second);
    const std::string& name = GameScreen::nameSpecialRegion();
    // From an hour on the seconds are dropped: 3725000 gives 1h2' after the name, 125000 gives
    // 2p5s.
    if (left >= hour) return name + hours + "h" + minutes + "'";
    return left >= minute ? name + minutes + "p" + seconds + "s" : name + seconds + "s";
}

std::string LoadMap::getTimeArena(int64_t timeStart) { return minutesAndSeconds(timeUntil(timeStart + hour)); }

std::string LoadMap::getTimeCountDown(int64_t timeStart, int secondCount) {
    // The constant is 64 bits wide, so the product does not overflow an int.
    return minutesAndSeconds(timeUntil(timeStart + secondCount * second));
}

std::string LoadMap::convertSecondsToHMmSs(int64_t milliseconds) {
    if (milliseconds <= 0) return "";
    // Whole days are dropped: 25 hours show as 1h.
    return std::to_string(milliseconds / hour % 24) + "h: " + std::to_string(milliseconds % hour / minute) +
           "': " + std::to_string(milliseconds % minute / second);
}

std::string LoadMap::converSecon2hours(int totalSeconds) {
    const int minutes = totalSeconds / 60;
    // The two forms can look alike: 3720 seconds and 62 seconds both give "1:02".
    if (minutes >= 60) return std::to_string(minutes / 60) + ":" + twoDigits(minutes % 60);
    return std::to_string(minutes) + ":" + twoDigits(totalSeconds % 60);
}

} // namespace duskhold
