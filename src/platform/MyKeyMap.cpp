/*
 * Translates the keys of the host into the game's codes: letters, digits and four other characters
 * keep their value, and named keys get a negative code.
 */
#include "platform/MyKeyMap.h"

namespace duskhold {

int MyKeyMap::map(host::Key key) {
    using host::Key;
    if ((key >= Key::A && key <= Key::Z) || (key >= Key::Digit0 && key <= Key::Digit9))
        return static_cast<int>(key);
    switch (key) {
    case Key::Space:
    case Key::Minus:
    case Key::Period:
    case Key::At: return static_cast<int>(key);
    case Key::Up: return KeyCode::UP;
    case Key::Down: return KeyCode::DOWN;
    case Key::Left: return KeyCode::LEFT;
    case Key::Right: return KeyCode::RIGHT;
    case Key::Return: return KeyCode::FIRE;
    case Key::Backspace: return KeyCode::DELETE;
    case Key::F1: return KeyCode::SOFT_LEFT;
    case Key::F2: return KeyCode::SOFT_RIGHT;
    case Key::F3: return KeyCode::F3;
    // Printable too, yet it has a code of its own instead of its character.
    case Key::Equals: return KeyCode::EQUALS;
    case Key::Tab: return KeyCode::TAB;
    default: return 0;
    }
}

} // namespace duskhold
