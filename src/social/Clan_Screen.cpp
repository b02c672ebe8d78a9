#include "social/Clan_Screen.h"

namespace duskhold {

PerTab<bool> Clan_Screen::isUpdateThongTin = true;

void Clan_Screen::setInfoClan(Ref<MainClan>, int) {}

} // namespace duskhold
