#include "host/ScreenKeyboard.h"

#include "host/Host.h"

#include <SDL.h>

namespace duskhold::host {

std::shared_ptr<ScreenKeyboard> ScreenKeyboard::open(std::string_view text, int limit) {
    Host& host = Host::current();
    if (!host.screen.isMobile()) return nullptr;
    if (host.screenKeyboard) host.screenKeyboard->hide();
    std::shared_ptr<ScreenKeyboard> keyboard(new ScreenKeyboard);
    keyboard->editor.setText(text);
    keyboard->editor.setLimit(limit);
    keyboard->editor.activate();
    host.screenKeyboard = keyboard.get();
    return keyboard;
}

ScreenKeyboard::~ScreenKeyboard() { hide(); }

bool ScreenKeyboard::isVisible() { return Host::current().screenKeyboard != nullptr; }

// Another editor may have taken the typing away. And a phone may put its keyboard away by itself, as with the Back
// key: it ends the text input, and says nothing.
ScreenKeyboard::Status ScreenKeyboard::status() const {
    const bool isListening = editor.isActive() && SDL_IsTextInputActive();
    return result == Status::Visible && !isListening ? Status::LostFocus : result;
}

void ScreenKeyboard::end(Status status) {
    if (result != Status::Visible) return;
    result = status;
    editor.deactivate();
    if (Host::exists() && Host::current().screenKeyboard == this) Host::current().screenKeyboard = nullptr;
}

bool ScreenKeyboard::take(Key key) {
    if (key == Key::Return) end(Status::Done);
    if (key == Key::Back || key == Key::Escape) end(Status::Cancelled);
    return result != Status::Visible;
}

} // namespace duskhold::host
