#include "app/FieldDialog.h"

#include "app/GameCanvas.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "platform/TField.h"
#include "platform/mGraphics.h"

#include <algorithm>

namespace duskhold {

TField& FieldDialog::addField(bool isNum) {
    Ref<TField> field = make<TField>();
    field->isnewTF = true;
    field->setMaxTextLenght(100);
    if (isNum) field->inputType = TField::INPUT_TYPE_NUMERIC;
    if (mtfInput.empty() && Main::isPC()) field->setFocus(true);
    mtfInput.push_back(field);
    return *field;
}

void FieldDialog::addButtons(Ref<iCommand> cmd) {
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
    constexpr int select = 36;
    if (closeOnEscape()) return;
    if (takeKey(select)) goOn();
    if (isOpen()) MainDialog::updatekey();
}

// A field that nobody sees must not take the keys.
void FieldDialog::onClosed() {
    for (const Ref<TField>& field : mtfInput) field->setFocus(false);
}

void FieldDialog::goOn() {
    auto focused = std::ranges::find_if(mtfInput, [](const Ref<TField>& field) { return field->isFocus(); });
    bool isLast = mtfInput.end() - focused <= 1;
    if (isLast) return cmdList.firstElement()->perform();
    (*++focused)->setFocus(true);
    int middle = (*focused)->y + (*focused)->height / 2 - list.y;
    list.cmtoX = std::clamp(middle - list.maxH / 2, 0, list.cmxLim);
}

void FieldDialog::updateOwnPointer() {
    if (!GameCanvas::isPointerSelect()) return;
    bool isInView = list.cmxLim == 0 || GameCanvas::isPoint(list.x, list.y, list.maxW, list.maxH);
    for (const Ref<TField>& field : mtfInput)
        if (isInView && GameCanvas::isPoint(field->x, field->y - list.cmx, field->width, field->height))
            return field->updatepointerByList();
}

void FieldDialog::paintContent(mGraphics& g) {
    for (const Ref<TField>& field : mtfInput) field->paintByList(g);
}

} // namespace duskhold
