#pragma once

#include "host/TextInput.h"

#include <memory>

namespace duskhold::host {

// The on-screen keyboard of a device that has one, with the text that is typed on it.
class ScreenKeyboard {
public:
    enum class Status { Visible, Done, Cancelled, LostFocus };

    // Empty where the device has no on-screen keyboard. A keyboard that was open before loses the focus. The limit
    // is that of TextInput.
    static std::shared_ptr<ScreenKeyboard> open(std::string_view text, int limit = 0);
    ~ScreenKeyboard();

    // Whether one covers a part of the screen now.
    static bool isVisible();

    const std::string& text() const { return editor.text(); }
    void setText(std::string_view text) { editor.setText(text); }
    Status status() const;
    void hide() { end(Status::LostFocus); }

private:
    friend class Input;
    ScreenKeyboard() = default;
    void end(Status status);
    // Whether the key ended the typing.
    bool take(Key key);

    TextInput editor;
    Status result = Status::Visible;
};

} // namespace duskhold::host
