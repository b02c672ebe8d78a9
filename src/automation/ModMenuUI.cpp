#include "automation/ModMenuUI.h"

namespace duskhold {

PerTab<bool> ModMenuUI::isShow;

void ModMenuUI::ShowModMenu() {}
void ModMenuUI::Hide() {}
void ModMenuUI::ShowUtilMenu() {}
void ModMenuUI::EnsureScreenContext() {}
void ModMenuUI::UpdateKey() {}
void ModMenuUI::Update() {}
void ModMenuUI::Paint(mGraphics&) {}

} // namespace duskhold
