/*
 * Edits one line of text for whichever editor the host names as active. Typed text, pastes and
 * deletions go through replaceSelection, which makes them one line and applies the limit; setText
 * skips both. While an input method composes, keys are held back until type or compose shows what
 * became of them.
 */
#include "host/TextInput.h"

#include "host/Host.h"

#include "platform/Text.h"

#include <SDL.h>

#include <algorithm>
#include <cctype>

namespace duskhold::host {

namespace {

// With a blank for each line break.
std::string inOneLine(std::string text) {
    std::replace_if(
        text.begin(), text.end(), [](unsigned char c) { return c < ' ' || c == 127; }, ' ');
    return text;
}

} // namespace

TextInput::~TextInput() { deactivate(); }

void TextInput::activate(Kind kind) {
    Host& host = Host::current();
    if (host.editor == this && this->kind == kind) return;
    // The old editor, which may be this one with another kind, finishes its composition before the
    // kind changes, so the word is still treated by the old rules.
    if (host.editor) host.editor->deactivate();
    this->kind = kind;
    host.editor = this;
    listen();
}

// Whoever starts the system's text input has the input method with it.
void TextInput::listen() const {
    if (kind != Kind::Secret)
        SDL_StartTextInput();
    else if (!Host::current().keyFeed)
        SDL_EventState(SDL_TEXTINPUT, SDL_ENABLE);
}

void TextInput::deactivate() {
    if (!isActive()) return;
    // This may start the text input again through listen, so the stop has to come after it, and
    // the editor must still be the active one.
    finishComposition();
    SDL_StopTextInput();
    Host::current().editor = nullptr;
}

bool TextInput::isActive() const { return Host::exists() && Host::current().editor == this; }

void TextInput::setText(std::string_view text) {
    content = Text::repaired(text);
    setCaret(Text::length(content));
}

void TextInput::setCaret(int position) { select(position, position); }

void TextInput::select(int anchor, int caret) {
    int length = Text::length(content);
    // Both ends stay within the text, whatever the caller passes; the anchor may lie after the
    // caret.
    anchorPosition = std::clamp(anchor, 0, length);
    caretPosition = std::clamp(caret, 0, length);
}

std::string TextInput::selected() const {
    int first = std::min(anchorPosition, caretPosition);
    return Text::substring(content, first, std::max(anchorPosition, caretPosition) - first);
}

void TextInput::setCaretArea(Rect area) {
    SDL_Rect place{int(area.x), int(area.y), int(area.width), int(area.height)};
    if (isActive()) SDL_SetTextInputRect(&place);
}

void TextInput::finishComposition() {
    // Dropped first, or type would carry the key out after the word.
    waitingKey.reset();
    if (composing.empty()) return;
    Host::current().finishedWord = composing;
    // type clears composing before it reads its argument, so it needs a copy.
    type(std::string(composing));
    // The input method begins anew.
    SDL_StopTextInput();
    listen();
}

void TextInput::type(std::string_view text) {
    composing.clear();
    std::string typed(kind == Kind::Name ? Text::toLower(text) : std::string(text));
    if (kind == Kind::Secret) std::erase_if(typed, [](unsigned char c) { return c >= 128 || !std::isalnum(c); });
    // Empty text would otherwise delete the selection.
    if (!typed.empty()) replaceSelection(typed);
    if (!waitingKey) return;
    // The key acts on the finished word: after "ab" is typed at position 0, a waiting Left moves
    // the caret from 2 to 1.
    const auto [key, modifiers] = *waitingKey;
    waitingKey.reset();
    act(key, modifiers);
}

void TextInput::compose(std::string_view text) {
    composing = Text::repaired(text);
    // The waiting key stays, because the finished word may still arrive through type. A
    // composition that goes on, as below, means that the input method used the key itself.
    if (composing.empty()) return;
    waitingKey.reset();
    // The word stands in the place of what was selected from its first letter on.
    if (anchorPosition != caretPosition) replaceSelection("");
    if (kind == Kind::Secret) finishComposition();
}

std::string TextInput::shownText() const {
    return inOneLine(Text::substring(content, 0, caretPosition) + composing +
                     Text::substring(content, caretPosition));
}

void TextInput::replaceSelection(std::string_view with) {
    int first = std::min(anchorPosition, caretPosition), last = std::max(anchorPosition, caretPosition);
    std::string before = Text::substring(content, 0, first), after = Text::substring(content, last);
    std::string added = Text::repaired(with);
    // Goes before inOneLine, so that a Windows line break becomes one blank and not two.
    std::erase(added, '\r');
    // Some keyboards type a mark after its letter: the two become one character.
    std::string joined = Text::composed(before + inOneLine(added));
    // Only new text is cut. With a limit of 10 and the caret after 3 of 6 characters, the front
    // may grow to 10 - 3 = 7, so 4 more fit. The maximum keeps what stood before the selection
    // even when setText exceeded the limit.
    if (limit > 0) joined = Text::substring(joined, 0, std::max(first, limit - Text::length(after)));
    setCaret(0);
    content = joined + after;
    setCaret(Text::length(joined));
}

void TextInput::moveTo(int position, bool isSelecting) {
    select(isSelecting ? anchorPosition : position, position);
}

void TextInput::press(Key key, Modifiers modifiers) {
    waitingKey.reset();
    if (composing.empty()) return act(key, modifiers);
    // The input method has the keys while it composes. Those that lead elsewhere may end the composition.
    if (movesCaret(key)) waitingKey = {key, modifiers};
    if (key == Key::Return || key == Key::Tab) finishComposition();
}

bool TextInput::uses(Key key, Modifiers modifiers) const {
    if (isModifier(key)) return true;
    if (mayType(key)) return !modifiers.isCommand();
    if (key == Key::Backspace || key == Key::Delete) return true;
    // In an empty editor the caret has nowhere to go, so the game may have these keys.
    return movesCaret(key) && !(content.empty() && composing.empty());
}

void TextInput::act(Key key, Modifiers modifiers) {
    int length = Text::length(content);
    bool hasSelection = anchorPosition != caretPosition;
    switch (key) {
    case Key::Left: return moveTo(std::max(0, caretPosition - 1), modifiers.shift);
    case Key::Right: return moveTo(std::min(length, caretPosition + 1), modifiers.shift);
    case Key::Home: return moveTo(0, modifiers.shift);
    case Key::End: return moveTo(length, modifiers.shift);
    case Key::Backspace:
    case Key::Delete:
        // Selects the neighbouring character first. At either end of the text select clamps the
        // position, and nothing is removed.
        if (!hasSelection) moveTo(caretPosition + (key == Key::Delete ? 1 : -1), true);
        return replaceSelection("");
    default: break;
    }
    if (!modifiers.control) return;
    if (key == Key::A) select(0, length);
    if ((key == Key::C || key == Key::X) && hasSelection && kind != Kind::Secret) {
        SDL_SetClipboardText(selected().c_str());
        if (key == Key::X) replaceSelection("");
    }
    if (key == Key::V) paste();
}

// Who copies a whole line often has its end with it.
void TextInput::paste() {
    char* copied = SDL_GetClipboardText();
    const std::string text = copied;
    SDL_free(copied);
    if (kind != Kind::Text) return replaceSelection(Text::trimmed(text));
    constexpr auto breaks = "\r\n";
    // For a text of line breaks alone, first is its size and the count below wraps around to a
    // huge number, which substr limits to the end: the result is empty.
    const std::size_t first = std::min(text.find_first_not_of(breaks), text.size());
    replaceSelection(text.substr(first, text.find_last_not_of(breaks) + 1 - first));
}

} // namespace duskhold::host
