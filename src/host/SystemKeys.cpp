/*
 * Translates SDL's key events into the game's own keys and modifiers, and keeps nothing between
 * calls. A key code is looked up first among the characters that have one value in both countings,
 * then in a table of ranges. When both fail, the key's physical place is turned into a code of the
 * US layout, which takes the same way.
 */
#include "host/SystemKeys.h"

#include <SDL.h>

#include <string_view>

namespace duskhold::host {

namespace {
// Both ends belong to the run, and its codes map to consecutive Key values from key on.
struct Run {
    SDL_Keycode first, last;
    Key key;
};

// Keys that follow one another in both countings.
constexpr Run runs[] = {
    {SDLK_a, SDLK_z, Key::A},
    {SDLK_0, SDLK_9, Key::Digit0},
    {SDLK_F1, SDLK_F12, Key::F1},
    {SDLK_KP_1, SDLK_KP_9, Key::Keypad1},
    {SDLK_KP_0, SDLK_KP_0, Key::Keypad0},
    {SDLK_UP, SDLK_UP, Key::Up},
    {SDLK_DOWN, SDLK_DOWN, Key::Down},
    {SDLK_LEFT, SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, SDLK_RIGHT, Key::Right},
    {SDLK_HOME, SDLK_HOME, Key::Home},
    {SDLK_END, SDLK_END, Key::End},
    {SDLK_PAGEUP, SDLK_PAGEUP, Key::PageUp},
    {SDLK_PAGEDOWN, SDLK_PAGEDOWN, Key::PageDown},
    {SDLK_INSERT, SDLK_INSERT, Key::Insert},
    {SDLK_LSHIFT, SDLK_LSHIFT, Key::LeftShift},
    {SDLK_RSHIFT, SDLK_RSHIFT, Key::RightShift},
    {SDLK_LCTRL, SDLK_LCTRL, Key::LeftControl},
    {SDLK_RCTRL, SDLK_RCTRL, Key::RightControl},
    {SDLK_LALT, SDLK_LALT, Key::LeftAlt},
    {SDLK_RALT, SDLK_RALT, Key::RightAlt},
    {SDLK_KP_ENTER, SDLK_KP_ENTER, Key::KeypadEnter},
    {SDLK_KP_PLUS, SDLK_KP_PLUS, Key::KeypadPlus},
    {SDLK_KP_MINUS, SDLK_KP_MINUS, Key::KeypadMinus},
    {SDLK_KP_MULTIPLY, SDLK_KP_MULTIPLY, Key::KeypadMultiply},
    {SDLK_KP_DIVIDE, SDLK_KP_DIVIDE, Key::KeypadDivide},
    {SDLK_KP_PERIOD, SDLK_KP_PERIOD, Key::KeypadPeriod},
    {SDLK_AC_BACK, SDLK_AC_BACK, Key::Back},
};

// Signs and control keys have their character's value in both countings.
constexpr std::string_view sameValue = "\b\t\r\x1b '\",-./;=@[\\]`\x7f";

Key find(SDL_Keycode code) {
    // The range is checked before the cast, since SDL's codes for keys without a character are
    // large, and cut down to a char they could match a sign by chance.
    if (code > 0 && code < 128 && sameValue.find(char(code)) != std::string_view::npos) return Key(code);
    // The distance from the run's start carries over: SDLK_c lies 2 after SDLK_a and becomes the
    // second key after Key::A.
    for (const Run& run : runs)
        if (code >= run.first && code <= run.last) return Key(int(run.key) + code - run.first);
    return Key::None;
}

// The same key on the keyboard of the United States.
SDL_Keycode byPlace(SDL_Scancode place) {
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z) return SDLK_a + (int(place) - SDL_SCANCODE_A);
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9) return SDLK_1 + (int(place) - SDL_SCANCODE_1);
    switch (place) {
    // Scancodes count 1 to 9 and then 0, so this digit cannot join the run above.
    case SDL_SCANCODE_0: return SDLK_0;
    case SDL_SCANCODE_MINUS: return SDLK_MINUS;
    case SDL_SCANCODE_EQUALS: return SDLK_EQUALS;
    case SDL_SCANCODE_PERIOD: return SDLK_PERIOD;
    default: return SDLK_UNKNOWN;
    }
}
} // namespace

Key keyOf(const SDL_Keysym& key) {
    Key found = find(key.sym);
    // On a French layout the key of the digit 1 reports an ampersand, which find does not know;
    // its place then gives Digit1.
    return found == Key::None ? find(byPlace(key.scancode)) : found;
}

Modifiers modifiersOf(int system) {
    return {(system & KMOD_SHIFT) != 0, (system & KMOD_CTRL) != 0, (system & KMOD_ALT) != 0};
}

} // namespace duskhold::host
