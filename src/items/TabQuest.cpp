#include "items/TabQuest.h"

namespace duskhold {

PerTab<Ref<TabQuest>> TabQuest::me;
PerTab<std::vector<std::string>> TabQuest::nameItemQuest;

} // namespace duskhold
