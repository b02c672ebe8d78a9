#pragma once

#include "app/MainScreen.h"
#include "social/MainClan.h"

namespace duskhold {

// A clan's page. GameCanvas::clan is made when the first one is shown.
class Clan_Screen : public MainScreen {
public:
    // The own clan, or another one.
    static constexpr int MY_CLAN = 0, VIEW_CLAN = 1;

    // The texts of the clan that is shown have changed.
    static PerTab<bool> isUpdateThongTin;

    // Takes over what to show; Show() follows.
    void setInfoClan(Ref<MainClan> clan, int type);
};

} // namespace duskhold
