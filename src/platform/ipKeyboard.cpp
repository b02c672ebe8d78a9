#include "platform/ipKeyboard.h"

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

void finish(std::optional<std::string> text) {
    Typing finished = std::exchange(typing(), {});
    if (!finished.keyboard) return;
    finished.keyboard->hide();
    if (Ref<TField> field = finished.field.lock()) field->setFocus(false);
    if (finished.completed) finished.completed(std::move(text));
}

} // namespace

void ipKeyboard::Open(TField& field, Completed completed) {
    if (!ClientSlot::IsActive() || (typing().keyboard && typing().field == &field)) return;
    finish({});
    auto keyboard = host::ScreenKeyboard::open(field.getText());
    field.setFocus(keyboard != nullptr);
    if (keyboard)
        typing() = {keyboard, &field, std::move(completed)};
    else if (completed)
        completed({});
}

void ipKeyboard::Cancel() { finish({}); }

void ipKeyboard::update() {
    using Status = host::ScreenKeyboard::Status;
    Typing& now = typing();
    if (!now.keyboard) return;
    Ref<TField> field = now.field.lock();
    if (!field) return finish({});
    std::string text = now.keyboard->text();
    if (!now.completed && text != field->getText()) field->setText(text);
    Status status = now.keyboard->status();
    if (status == Status::Done) finish(text);
    if (status == Status::Cancelled || status == Status::LostFocus) finish({});
}

} // namespace duskhold
