#include "world/HitPoints.h"

#include "platform/PerTab.h"

namespace duskhold {

namespace {
PerTab<int64_t> words; // of all that the server has told of hit points
}

int64_t HitPoints::nextWord() { return ++words(); }

bool HitPoints::take(const Told& told) {
    if (told.word <= word) return false;
    hold(told);
    return true;
}

void HitPoints::expect(const Told& told) {
    constexpr int longest = 150; // ticks from the word to the blow
    expected = told;
    patience = longest;
}

void HitPoints::update() {
    if (patience > 0 && --patience == 0) take(expected);
}

} // namespace duskhold
