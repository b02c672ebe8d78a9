/*
 * Runs a dialog whose content is a scrolling column of text fields. A tick moves the list, then
 * takes the keys, then the pointer, and since the keys or a tap may close the dialog, the later
 * steps ask isOpen() again. The focus is not stored here but searched for among the fields, and an
 * index equal to their number stands for none. Closing remembers the focused field, and coming to
 * the front gives the focus back on a computer.
 */
#include "app/FieldDialog.h"

#include "app/GameCanvasInput.h"
#include "app/Main.h"
#include "app/TField.h"
#include "app/iCommand.h"
#include "platform/MyKeyMap.h"
#include "platform/mGraphics.h"
#include "tabs/TabInput.h"

#include <algorithm>

namespace duskhold {

TField& FieldDialog::addField(bool isNum) {
    Ref<TField> field = make<TField>();
    field->isnewTF = true;
    if (isNum) field->inputType = TField::INPUT_TYPE_NUMERIC;
    mtfInput.push_back(field);
    return *field;
}

void FieldDialog::addButtons(Ref<iCommand> cmd) {
    // The assignment replaces the whole list, so this command comes first, and the first is what
    // goOn() performs.
    cmdList = {std::move(cmd)};
    addCloseCross();
}

FieldDialog::Strings FieldDialog::getarrayText() const {
    Strings texts;
    for (const Ref<TField>& field : mtfInput) texts.push_back(field->getText());
    return texts;
}

void FieldDialog::update() {
    list.moveCamera();
    updatekey();
    if (isOpen()) updatePointer();
    if (isOpen())
        for (const Ref<TField>& field : mtfInput) field->liftAboveKeyBoard(list.cmx);
}

void FieldDialog::keypress(int keyCode) {
    for (const Ref<TField>& field : mtfInput) field->keyPressed(keyCode);
}

// Digits are text here: only Return and the softkeys count.
void FieldDialog::updatekey() {
    if (closeOnEscape()) return;
    using host::Key;
    // Tab or Down gives 1 and Up gives -1; pressed together they cancel out and the focus stays.
    if (int step =
            (TabInput::GetKeyDown(Key::Tab) || TabInput::GetKeyDown(Key::Down)) - TabInput::GetKeyDown(Key::Up))
        focus(resetSelect(focusedField() + step, int(mtfInput.size()) - 1, true));
    if (takeKey(GameKey::RETURN)) goOn();
    if (isOpen()) MainDialog::updatekey();
}

// On a computer he types at once, and goes on where he was.
void FieldDialog::onFront() {
    const int fields = int(mtfInput.size());
    // The index was kept from an earlier closing, so it is checked against the fields there are
    // now.
    if (Main::isPC() && lastFocused < fields && focusedField() == fields) mtfInput[lastFocused]->setFocus(true);
}

// A field that nobody sees must not take the keys.
void FieldDialog::onClosed() {
    // With no focus the older index is kept.
    if (const int field = focusedField(); field < int(mtfInput.size())) lastFocused = field;
    for (const Ref<TField>& field : mtfInput) field->setFocus(false);
}

// The number of fields when none has the focus.
int FieldDialog::focusedField() const {
    auto focused = std::ranges::find_if(mtfInput, [](const Ref<TField>& field) { return field->isFocus(); });
    return int(focused - mtfInput.begin());
}

void FieldDialog::focus(int field) {
    // Without fields there is no valid index to go to.
    if (mtfInput.empty()) return;
    TField& focused = *mtfInput[field];
    focused.setFocus(true);
    int middle = focused.y + focused.height / 2 - list.y;
    // Brings the middle of the field to the middle of the list: with a middle at 130 and a list
    // 100 high the target is 80, cut to the range from 0 to cmxLim.
    list.cmtoX = std::clamp(middle - list.maxH / 2, 0, list.cmxLim);
}

void FieldDialog::goOn() {
    // Of three fields, the second leads to the third. From the third, or with no focus, next is
    // past the end and the button is pressed.
    int next = focusedField() + 1;
    if (next < int(mtfInput.size())) return focus(next);
    cmdList.firstElement()->perform();
}

bool FieldDialog::isTyping(int keyCode) const {
    // Return on the last field, or without a focus, is no typing: it performs a command, so
    // FirstMoment must judge it as a press.
    return keyCode != KeyCode::FIRE || focusedField() + 1 < int(mtfInput.size());
}

Ref<TField> FieldDialog::fieldAt(int x, int y) const {
    auto isIn = [&](int left, int top, int w, int h) {
        return x >= left && x <= left + w && y >= top && y <= top + h;
    };
    // A field that is scrolled out keeps its place above or below the list, and a tap there must
    // not reach it.
    if (list.cmxLim > 0 && !isIn(list.x, list.y, list.maxW, list.maxH)) return nullptr;
    for (const Ref<TField>& field : mtfInput)
        if (isIn(field->x, field->y - list.cmx, field->width, field->height)) return field;
    return nullptr;
}

void FieldDialog::updateOwnPointer() {
    if (!GameCanvas::isPointerSelect()) return;
    if (Ref<TField> field = fieldAt(GameCanvas::px(), GameCanvas::py())) field->updatepointerByList();
}

void FieldDialog::paintContent(mGraphics& g) {
    for (const Ref<TField>& field : mtfInput) field->paintByList(g);
}

} // namespace duskhold
