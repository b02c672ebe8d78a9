#include "automation/ModMenuUI.h"

namespace duskhold {

PerTab<bool> ModMenuUI::isShow;

} // namespace duskhold
