#include "items/DialogAutoRebuild.h"

namespace duskhold {

void DialogAutoRebuild::show() {}
void DialogAutoRebuild::paint(mGraphics&) {}
void DialogAutoRebuild::updatePointer() {}
void DialogAutoRebuild::keypress(int) {}

} // namespace duskhold
