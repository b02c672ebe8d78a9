#pragma once

#include "host/Key.h"

namespace duskhold {

// The game knows keys by codes like those of a keypad phone, whatever it runs on. Printable keys have the code of
// their lower-case character, the others these.
namespace KeyCode {
constexpr int UP = -1, DOWN = -2, LEFT = -3, RIGHT = -4, FIRE = -5, DELETE = -8, SOFT_LEFT = -21, SOFT_RIGHT = -22,
              F3 = -23, EQUALS = -25, TAB = -26;
}

class MyKeyMap {
public:
    // 0 for a key that the game does not know.
    static int map(host::Key key);
};

} // namespace duskhold
