#pragma once

#include "platform/Object.h"
#include "platform/Text.h"

#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class mGraphics;

// Something that a clan has won.
struct MainThanhTichClan {
    int id = 0; // its icon
    int num = 0;
    std::string nameThanhTich;
};

// A clan: what stands over its members' heads, and for one that is looked at all the rest.
struct MainClan : Object {
    // Ranks, from the leader down.
    static constexpr int THU_LINH = 127, PHO_CHI_HUY = 126, DAI_HIEP_SI = 125, HIEP_SI_CAO_QUI = 124,
                         HIEP_SI_DANH_DU = 123, THANH_VIEN_MOI = 122, DA_ROI_CLAN = 121;

    // What a clan message is about: its first byte.
    enum SubCommand {
        XIN_GIA_NHAP,
        TIM_CLAN_NAME,
        THONG_BAO,
        ACCEP_JOIN_CLAN,
        PHONG_CAP,
        HA_CAP,
        GOP_XU,
        GOP_NGOC,
        NEXT_ICON_LIST,
        INFO_CLAN,
        INVITE_CLAN,
        OK_INVITE_CLAN,
        DELETE_CLAN,
        MEMBER_LIST,
        MEMBER_DETAIL,
        CLAN_DETAIL,
        CLAN_SLOGAN,
        CLAN_NOIQUY,
        REMOVE_MEM,
        UPDATE_INFO_CLAN_OBJ,
        ERROR_CREATE_NAME,
        INVENTORY_CLAN,
        X2_XP_CLAN
    };

    MainClan() = default;
    MainClan(int IdClan, int IdIcon, std::string_view shortName, int chucvu)
        : IdClan(IdClan), shortName(Text::toUpper(shortName)), IdIcon(IdIcon), chucvu(chucvu) {}

    int IdClan = 0;
    std::string shortName, name;
    int IdIcon = 0;
    int chucvu = THANH_VIEN_MOI; // rank of the member who carries it
    bool isRemove = false;       // it is no more

    std::string slogan, noiquy; // motto and rules
    std::string nameThuLinh;    // the leader
    int numMem = 0, maxMem = 0;
    int Lv = 0, ptLv = 0; // level, and tenths of a percent of the way to the next
    int hang = 0;         // place among the clans; in a list from 0, -1 for the gap before the own clan
    int64_t coin = 0;
    int gold = 0;
    std::vector<MainThanhTichClan> mthanhtich;
    int typeX2 = 0, timeX2 = 0; // double experience

    // How much the icon glitters, as an upgrade level; -1 not at all.
    int getEffChucVu() const { return chucvu == THU_LINH ? 13 : chucvu == PHO_CHI_HUY ? 7 : -1; }
    // Whether the member may invite others.
    bool setAddMem() const { return chucvu == THU_LINH || chucvu == PHO_CHI_HUY; }
    // Whether the member may use the clan's chest and change its texts and ranks.
    bool getChucNang() const { return chucvu >= DAI_HIEP_SI; }
    // How a rank is called; empty for none.
    static std::string getNameChucVu(int chuc);

    // Gives somebody a new tag. What else is known of his clan stays as long as it is the same one.
    static void setTag(Ref<MainClan>& own, const Ref<MainClan>& tag);

    // Ask the server for the clan's page and for the list of its members, or how much a member of the own one has
    // given, and wait for the answer.
    void requestPage() const;
    void requestMembers() const;
    static void requestMember(const std::string& name);

    // The icon, with its middle at (x, y). Some of them move.
    void paintIcon(mGraphics& g, int x, int y) const { paintIcon(g, IdIcon, x, y); }
    static void paintIcon(mGraphics& g, int id, int x, int y);
};

} // namespace duskhold
