#include "host/ScreenKeyboard.h"

#include "host/Host.h"

#include <SDL.h>

namespace duskhold::host {

std::shared_ptr<ScreenKeyboard> ScreenKeyboard::open(std::string_view text) {
    Host& host = Host::current();
    if (!host.screen.isMobile()) return nullptr;
    if (host.screenKeyboard) host.screenKeyboard->hide();
    std::shared_ptr<ScreenKeyboard> keyboard(new ScreenKeyboard);
    keyboard->editor.setText(text);
    keyboard->editor.activate();
    host.screenKeyboard = keyboard.get();
    return keyboard;
}

ScreenKeyboard::~ScreenKeyboard() { hide(); }

bool ScreenKeyboard::isVisible() { return Host::current().screenKeyboard != nullptr; }

// Another editor may have taken the typing away.
ScreenKeyboard::Status ScreenKeyboard::status() const {
    return result == Status::Visible && !editor.isActive() ? Status::LostFocus : result;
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
