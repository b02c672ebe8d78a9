/*
 * Plays the keystrokes and clicks of a person into the event queue of SDL by a timetable. type,
 * press, click and meanwhile only append steps to the plan; each call of next runs at most one,
 * the front one, once it is due. A struck key becomes a key event with its text, or, with an input
 * method, part of a word that is shown as editing text until another key ends it.
 */
#include "host/Typist.h"

#include "host/Clock.h"
#include "host/Host.h"

#include <cctype>

namespace duskhold::test {

namespace {

void tell(Uint32 type, std::string_view text) {
    SDL_Event event{};
    event.type = type;
    char* place = type == SDL_TEXTINPUT ? event.text.text : event.edit.text;
    // The view need not end in a zero, hence the std::string. Text that doesn't fit the event's
    // buffer is cut off.
    SDL_strlcpy(place, std::string(text).c_str(), SDL_TEXTINPUTEVENT_TEXT_SIZE);
    SDL_PushEvent(&event);
}

void tellKey(Uint32 type, SDL_Keycode key, Uint16 modifiers) {
    SDL_Event event{};
    event.type = type;
    event.key.keysym.sym = key;
    event.key.keysym.mod = modifiers;
    SDL_PushEvent(&event);
}

} // namespace

// --- what he does ---

void Typist::add(std::function<void()> act, bool isKey) {
    // After idling, due lies in the past and is raised to now. If the pause after the last step is
    // still running, due lies ahead and is kept.
    if (plan.empty()) due = std::max(due, host::milliseconds());
    plan.push_back({std::move(act), isKey, pause});
}

void Typist::type(std::string_view text) {
    for (char letter : text) press(letter);
}

void Typist::press(SDL_Keycode key, Uint16 modifiers) {
    const bool isWithControl = modifiers & KMOD_CTRL;
    // Ctrl goes down and up in steps of its own, each with its pause, so three steps make one
    // stroke.
    if (isWithControl) add([this] { strike(SDLK_LCTRL, KMOD_LCTRL); });
    add([this, key, modifiers] {
        strike(key, modifiers);
        release(key);
    });
    if (isWithControl) add([this] { release(SDLK_LCTRL); });
}

void Typist::click(int x, int y) {
    for (Uint32 type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP})
        add(
            [=] {
                SDL_Event event{};
                event.type = type;
                event.button.button = SDL_BUTTON_LEFT;
                event.button.x = x;
                event.button.y = y;
                SDL_PushEvent(&event);
            },
            false);
}

void Typist::meanwhile(std::function<void()> happening) {
    constexpr int moment = 200;
    // This pause is waited after the happening, before whatever is planned behind it.
    plan.push_back({std::move(happening), false, moment});
}

// --- what the window tells of it ---

bool Typist::next(bool takesKeys) {
    noticeNewBeginning();
    // A key that isn't taken yet holds up all that stands behind it, clicks too, so the order is
    // kept.
    if (plan.empty() || host::milliseconds() < due || (plan.front().isKey && !takesKeys)) return false;
    Step step = std::move(plan.front());
    plan.pop_front();
    // Counted from the planned time, not from now, so a late call doesn't shift the rest: steps
    // due at 100 and 200 both run at 250, in two calls. The step has left the plan before it acts,
    // so it may plan more.
    due += step.pause;
    step.act();
    return true;
}

void Typist::strike(SDL_Keycode key, Uint16 modifiers) {
    const bool isListening = SDL_IsTextInputActive(), isKeypad = key == SDLK_KP_1;
    const bool isPrintable = (key >= ' ' && key < 127) || isKeypad;
    char typed = isKeypad ? '1' : isPrintable ? char(key) : 0;
    if (modifiers & KMOD_SHIFT) typed = char(std::toupper(typed));
    // The method swallows plain printable keys: letters and digits join the word, others, such as
    // a blank, end it and go out behind it. No key press is told for them.
    if (isListening && hasMethod && isPrintable && !isKeypad && modifiers == KMOD_NONE) {
        if (std::isalnum(typed)) return compose(typed);
        return endWord({&typed, 1});
    }
    tellKey(SDL_KEYDOWN, key, modifiers);
    // Xlib has a character also for Ctrl with a digit.
    const bool types = typed && (!(modifiers & KMOD_CTRL) || std::isdigit(typed));
    if (types && isListening) tell(SDL_TEXTINPUT, {&typed, 1});
    if (types && !isListening) character = typed;
    // A key such as Return is told first and the word follows, so the client meets the key while
    // the word is still open.
    if (isListening && !word.empty()) endWord();
}

void Typist::release(SDL_Keycode key) { tellKey(SDL_KEYUP, key, KMOD_NONE); }

void Typist::compose(char letter) {
    static constexpr std::pair<std::string_view, std::string_view> telex[] = {
        {"dd", "đ"}, {"oo", "ô"}, {"w", "ư"}};
    word += letter;
    // Typing "ddoo" makes the word d, đ, đo, đô. The whole word is told each time, not just the
    // last letter.
    for (auto& [keys, sign] : telex)
        if (word.ends_with(keys)) word.replace(word.size() - keys.size(), keys.size(), sign);
    tell(SDL_TEXTEDITING, word);
}

void Typist::endWord(std::string_view with) {
    tell(SDL_TEXTINPUT, word + std::string(with));
    tell(SDL_TEXTEDITING, "");
    word.clear();
}

// The client stopped the method, or let it begin anew: it gives up its word, once somebody listens.
void Typist::noticeNewBeginning() {
    const host::TextInput* editor = host::Host::current().editor;
    // The editor must have taken the last editing event before next is called again, or else its
    // composition differs and the word counts as given up.
    if (!word.empty() && (!editor || editor->composition() != word)) late = std::exchange(word, {});
    if (late.empty() || !SDL_IsTextInputActive()) return;
    tell(SDL_TEXTEDITING, "");
    tell(SDL_TEXTINPUT, std::exchange(late, {}));
}

} // namespace duskhold::test
