#include "items/TabConfig.h"

#include "app/iCommand.h"

namespace duskhold {

PerTab<Ref<iCommand>> TabConfig::cmdEvent, TabConfig::cmdKeypad, TabConfig::cmdShowClan;

} // namespace duskhold
