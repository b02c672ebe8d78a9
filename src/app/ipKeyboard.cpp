/*
 * Ties the on-screen keyboard of each tab to one text field. Open starts the typing, update copies
 * the text into the field in each tick, and Cancel is the common end: for a finished text, a lost
 * field or focus, or another need for the screen. The field is held weakly, so it may vanish while
 * the keyboard is up.
 */
#include "app/ipKeyboard.h"

#include "app/TField.h"
#include "host/Log.h"
#include "tabs/ClientSlot.h"

#include <utility>

namespace duskhold {

namespace {

using Status = ipKeyboard::Status;

struct Typing {
    std::shared_ptr<host::ScreenKeyboard> keyboard;
    Weak<TField> field;
    ipKeyboard::Completed completed;
};
PerTab<Typing> typing;

// The field shows what stands on the keyboard.
void follow(const Typing& now) {
    Ref<TField> field = now.field.lock();
    if (field && now.keyboard->text() != field->getText()) field->setText(now.keyboard->text());
}

// A std::exception from a listener is logged here and doesn't reach the caller of Open, Cancel or
// update.
void report(const ipKeyboard::Completed& completed, Status status, const std::string& text) {
    try {
        if (completed) completed(status, text);
    } catch (const std::exception& error) {
        host::logError(error.what());
    }
}

} // namespace

void ipKeyboard::Open(TField& field, Completed completed) {
    if (!ClientSlot::IsActive() || (typing().keyboard && typing().field == &field)) return;
    Cancel();
    constexpr int longest = 199; // of what a field keeps; the listener takes any text
    auto keyboard = host::ScreenKeyboard::open(field.getText(), completed ? 0 : longest);
    field.setFocus(keyboard != nullptr);
    if (keyboard)
        typing() = {keyboard, &field, std::move(completed)};
    else
        report(completed, Status::Cancelled, "");
}

void ipKeyboard::Cancel() {
    // Emptied first, so a listener that calls Open or Cancel from report finds no typing left to
    // end twice.
    const Typing finished = std::exchange(typing(), {});
    if (!finished.keyboard) return;
    follow(finished);
    finished.keyboard->hide();
    const Status status = finished.keyboard->status(); // he may have ended it just before
    if (Ref<TField> field = finished.field.lock()) {
        field->setFocus(false);
        // A finished text goes to the listener alone; after giving up, the field keeps what was
        // typed.
        if (finished.completed && status == Status::Done) field->setText("");
    }
    report(finished.completed, status, finished.keyboard->text());
}

void ipKeyboard::update() {
    const Typing& now = typing();
    if (!now.keyboard) return;
    const Ref<TField> field = now.field.lock();
    if (!field || !field->isFocus() || now.keyboard->status() != Status::Visible) return Cancel();
    follow(now);
}

} // namespace duskhold
