#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

#include <array>

namespace duskhold {

class FrameImage;
class mImage;

// The fixed pictures of the interface. AvMain derives from it, so that everything that is painted names them
// directly. A picture that the application doesn't carry leaves its field empty.
class CreateImageStatic {
public:
    using Image = PerTab<Ref<mImage>>;
    using Frames = PerTab<Ref<FrameImage>>;
    template <int count> using Images = PerTab<std::array<Ref<mImage>, count>>;
    template <int count> using Strips = PerTab<std::array<Ref<FrameImage>, count>>;

    // Loads them all, once the zoom level is chosen. Throws when the strip of the area states is missing.
    static void LoadImage();

    // Boxes, panels and text fields.
    static Image imgPopup, imgtextfield, imgSelect, imgSelect_1, imgLoadImg;
    // Corner pieces of tab panels, and the ornament at their top.
    static Images<4> tab;
    // Background tiles by style.
    static Images<15> imgTab;
    static Images<2> mPopup;
    // The left half of the circle on which things are upgraded and won.
    static Image imgRebuild;
    static Frames fraWaiting, fraFogetPass;
    static Image logo, img18Plus;
    // The same for wings.
    static Image imgRebuild2;

    // The own character's panel and the other things around the screen.
    static Image imghpmp, imgInfo, imgBackInfo, imgcolorhpmp, imgcolorhpmp_back, imgcolorhpSmall,
        imgcolorhpSmall_back, imgInfoFocus, imgauto, imgxp, imgMess;
    static Frames fralevelup, fraStatusArea, fraEvent, imgArenaIcon, fraFocusIngame;
    // Corner, top edge and side edge of the frame that flashes at a hit.
    static Images<3> imghitScr;

    // Slots and items.
    static Image imgLock, imgGlass, imgDelaySkill, imgHotKey, imgHotKey2, imgColorItem, img_skIcn, img_pkIcn,
        img_arenaIcn;

    // Maps.
    static Image imgFocusMap;
    static Frames fraMyPos, fraObjMiniMap;

    // What stands on the ground, and the marks at it.
    static Image focus, newfocus, shadow, shadow1, water, imgEyeDie;
    static Frames fraQuest, fraPlayerDie, fraPlayerNo, imgStun, imgSleep, fraeffitemdrop, FraEffInMap;
    static Strips<2> weaponEff_Gem;
    static Strips<4> img_HouseArena_Die;
    // Flags of the player killers: one strip at zoom 1 and 2, a strip for each flag above.
    static Frames fraPk;
    static Strips<33> fraPkArr;
};

} // namespace duskhold
