#include "platform/ipKeyboard.h"

#include "host/Log.h"
#include "host/ScreenKeyboard.h"
#include "platform/TField.h"
#include "tabs/ClientSlot.h"

#include <utility>

namespace duskhold {

namespace {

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

void report(const ipKeyboard::Completed& completed, std::optional<std::string> text) {
    try {
        if (completed) completed(std::move(text));
    } catch (const std::exception& error) {
        host::logError(error.what());
    }
}

void finish(std::optional<std::string> text) {
    Typing finished = std::exchange(typing(), {});
    if (!finished.keyboard) return;
    follow(finished);
    finished.keyboard->hide();
    if (Ref<TField> field = finished.field.lock()) {
        field->setFocus(false);
        if (finished.completed) field->setText("");
    }
    report(finished.completed, std::move(text));
}

} // namespace

void ipKeyboard::Open(TField& field, Completed completed) {
    if (!ClientSlot::IsActive() || (typing().keyboard && typing().field == &field)) return;
    finish({});
    auto keyboard = host::ScreenKeyboard::open(field.getText());
    field.setFocus(keyboard != nullptr);
    if (keyboard)
        typing() = {keyboard, &field, std::move(completed)};
    else
        report(completed, {});
}

void ipKeyboard::Cancel() { finish({}); }

void ipKeyboard::update() {
    using Status = host::ScreenKeyboard::Status;
    Typing& now = typing();
    if (!now.keyboard) return;
    if (!now.field.lock()) return finish({});
    follow(now);
    Status status = now.keyboard->status();
    if (status == Status::Done) finish(now.keyboard->text());
    if (status == Status::Cancelled || status == Status::LostFocus) finish({});
}

} // namespace duskhold
