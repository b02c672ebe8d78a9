#pragma once

namespace duskhold::host {

// A key by what is printed on it. Letters, digits and signs have the value of their (lower-case) character.
enum class Key {
    None = 0,
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27,
    Space = ' ',
    Quote = '\'',
    Comma = ',',
    Minus = '-',
    Period = '.',
    Slash = '/',
    Digit0 = '0',
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
    Semicolon = ';',
    Equals = '=',
    At = '@',
    LeftBracket = '[',
    Backslash = '\\',
    RightBracket = ']',
    BackQuote = '`',
    A = 'a',
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Delete = 127,

    Up = 256,
    Down,
    Left,
    Right,
    Home,
    End,
    PageUp,
    PageDown,
    Insert,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12,
    LeftShift,
    RightShift,
    LeftControl,
    RightControl,
    LeftAlt,
    RightAlt,
    Keypad0,
    Keypad1,
    Keypad2,
    Keypad3,
    Keypad4,
    Keypad5,
    Keypad6,
    Keypad7,
    Keypad8,
    Keypad9,
    KeypadEnter,
    KeypadPlus,
    KeypadMinus,
    KeypadMultiply,
    KeypadDivide,
    KeypadPeriod,
    // The key that goes back on a phone.
    Back,
    Count
};

constexpr bool movesCaret(Key key) {
    return key == Key::Left || key == Key::Right || key == Key::Home || key == Key::End;
}
constexpr bool isModifier(Key key) { return key >= Key::LeftShift && key <= Key::RightAlt; }

// Whether it stands for a character. Of a key without a name nobody knows.
constexpr bool mayType(Key key) {
    return key == Key::None || (key >= Key::Space && key < Key::Delete) ||
           (key >= Key::Keypad0 && key <= Key::KeypadPeriod && key != Key::KeypadEnter);
}

struct Modifiers {
    bool shift = false, control = false, alt = false;
    bool operator==(const Modifiers&) const = default;

    // What is pressed with them is a command, whatever character the system makes of it.
    bool isCommand() const { return control && !alt; }
};

} // namespace duskhold::host
