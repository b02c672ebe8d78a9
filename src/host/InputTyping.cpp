// What is typed: how it finds its field.
#include "host/Input.h"

#include "host/Host.h"
#include "platform/Text.h"

#include <algorithm>

namespace duskhold::host {

void Input::text(std::string_view typed) {
    if (typed.empty()) return;
    std::optional<Modifiers> typedWith = std::exchange(typingKey, {});
    if (Text::length(typed) > 1) typedWith.reset();
    // The system cuts a long word into pieces of nearly 32 bytes.
    constexpr std::size_t piece = 28;
    Event* last = waiting.empty() ? nullptr : &waiting.back();
    if (last && last->kind == Event::Kind::Text && !last->typedWith && last->text.size() >= piece) {
        last->text += typed;
        return;
    }
    Event event{Event::Kind::Text};
    event.text = typed;
    event.typedWith = typedWith;
    waiting.push_back(event);
}

void Input::composition(std::string_view word) {
    typingKey.reset();
    Event event{Event::Kind::Composition};
    event.text = word;
    waiting.push_back(event);
}

// Whether an input method has typed it.
bool Input::isWord(const Event& event) {
    const TextInput* editor = Host::current().editor;
    return event.kind == Event::Kind::Text &&
           (!event.typedWith || (editor && event.text == editor->composition()));
}

// An input method lets a key pass that is not for it, and only then says which word that has ended. The word comes
// first. (A key that moves the caret waits in the editor: the method may have used it.)
void Input::takeFinishedWord() {
    TextInput* editor = Host::current().editor;
    if (!editor || editor->composition().empty() || movesCaret(waiting.front().gui.key)) return;
    auto first = waiting.begin() + 1;
    auto end = std::find_if(first, waiting.end(), [](const Event& event) { return event.isDown; });
    auto word = std::find_if(first, end, [](const Event& event) { return isWord(event); });
    if (word == end) return;
    editor->type(word->text);
    auto isOfWord = [](const Event& event) { return event.kind == Event::Kind::Composition; };
    waiting.erase(std::remove_if(first, word, isOfWord), word + 1);
}

bool Input::isForEditor(const Event& event) {
    const TextInput* editor = Host::current().editor;
    return editor && editor->uses(event.gui.key, event.gui.modifiers);
}

bool Input::takeKey(const Event& event) {
    Host& host = Host::current();
    const auto& [kind, key, modifiers, isRepeat, isUsed] = event.gui;
    if (event.isOnScreen && host.screenKeyboard && host.screenKeyboard->take(key)) return false;
    if (!isRepeat && (host.editor ? !isForEditor(event) : keysToFields[int(key)])) wait();
    const bool isTyped = event.isOnScreen && isForEditor(event);
    if (host.editor) host.editor->press(key, modifiers);
    return !isTyped;
}

void Input::takeText(const Event& event) {
    Host& host = Host::current();
    const bool isComposed = isWord(event);
    if (isComposed ? event.text == host.finishedWord : event.typedWith->isCommand()) return;
    if (!host.editor) return;
    if (!isComposed) host.editor->finishComposition();
    host.editor->type(event.text);
}

void Input::endFrame(bool hasStepped) {
    if (unsettled == Unsettled::New)
        unsettled = Unsettled::Known;
    else if (hasStepped)
        unsettled = Unsettled::Nothing;
}

void Input::wait() { unsettled = Unsettled::New; }

} // namespace duskhold::host
