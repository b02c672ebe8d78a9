#include "app/InputDialog.h"

#include "app/iCommand.h"

namespace duskhold {

void InputDialog::setinfo(const std::string&, Ref<iCommand>, bool, const std::string&) {}
void InputDialog::setinfoSmallNew(const std::string&, Ref<iCommand>, bool, int, int64_t, const std::string&) {}
void InputDialog::setinfoSmallNew(const std::string&, Ref<iCommand>, bool, int, int64_t, const std::string&,
                                  const std::string&) {}
void InputDialog::setinfo(const Strings&, Ref<iCommand>, int, int, const std::string&) {}
void InputDialog::setinfo(const Strings&, Ref<iCommand>, int, int, const std::string&, const Strings&, int) {}

std::string InputDialog::getText() const { return {}; }
InputDialog::Strings InputDialog::getarrayText() const { return {}; }

void InputDialog::paint(mGraphics& g) { AvMain::paint(g); }
void InputDialog::update() {}
void InputDialog::keypress(int) {}
void InputDialog::updatekey() { AvMain::updatekey(); }
void InputDialog::updatePointer() { AvMain::updatePointer(); }
void InputDialog::commandTab(int, int) {}

} // namespace duskhold
