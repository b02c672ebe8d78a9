#pragma once

#include "platform/Object.h"
#include "platform/Text.h"

#include <string>

namespace duskhold {

// A clan, as it stands over its members' heads.
struct MainClan : Object {
    // Ranks, from the leader down.
    static constexpr int THU_LINH = 127, PHO_CHI_HUY = 126, THANH_VIEN_MOI = 122;

    MainClan() = default;
    MainClan(int IdClan, int IdIcon, std::string_view shortName, int chucvu)
        : IdClan(IdClan), shortName(Text::toUpper(shortName)), IdIcon(IdIcon), chucvu(chucvu) {}

    int IdClan = 0;
    std::string shortName, name;
    int IdIcon = 0;
    int chucvu = THANH_VIEN_MOI; // rank of the member who carries it
    bool isRemove = false;       // it is no more

    // How much the icon glitters, as an upgrade level; -1 not at all.
    int getEffChucVu() const { return chucvu == THU_LINH ? 13 : chucvu == PHO_CHI_HUY ? 7 : -1; }
};

} // namespace duskhold
