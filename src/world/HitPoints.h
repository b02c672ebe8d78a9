#pragma once

#include <cstdint>

namespace duskhold {

// Somebody's hit points. The client shows a blow later than the server tells of it, and by then it may have told
// something else: what it said last holds, whatever is still under way.
class HitPoints {
public:
    // What was told before concerns another one, who had the same number.
    HitPoints() : word(nextWord()) {}

    operator int() const { return points; }

    // Told now.
    HitPoints& operator=(int left) {
        hold({left, nextWord()});
        return *this;
    }

    // What a blow leaves, and which word of the server's that was; 0 when the server has said nothing of it.
    struct Told {
        int left = 0;
        int64_t word = 0;
    };
    static Told tell(int left) { return {left, nextWord()}; }

    // The blow lands. False when something newer is known, which stays.
    bool take(const Told& told);
    // It has been told, and is about to land. It counts after a while, too, if its attacker never comes to it.
    void expect(const Told& told);
    // One tick.
    void update();

private:
    static int64_t nextWord();
    void hold(const Told& told) {
        points = told.left;
        word = told.word;
    }

    int points = 0;
    int64_t word;
    Told expected;
    int patience = 0; // ticks
};

} // namespace duskhold
