/*
 * Fills the shared picture fields of the interface from packaged files. Two tables pair single
 * pictures and frame strips with their paths, numbered families are loaded by counting through
 * their arrays, and the strip of area states is rescaled from one fixed size. LoadImage runs these
 * in turn and reads the zoom level on the way, so what it loads fits only the level that was set
 * before the call.
 */
#include "platform/CreateImageStatic.h"

#include "host/Resources.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"

#include <stdexcept>
#include <string>

namespace duskhold {

using Static = CreateImageStatic;

Static::Image Static::imgPopup, Static::imgtextfield, Static::imgSelect, Static::imgSelect_1, Static::imgLoadImg;
// The size of an array also sets how many numbered files LoadImage asks for: tab0 to tab3 here,
// screentab0 to screentab14 for imgTab.
Static::Images<4> Static::tab;
Static::Images<15> Static::imgTab;
Static::Images<2> Static::mPopup;
Static::Image Static::imgRebuild;
Static::Frames Static::fraWaiting, Static::fraFogetPass;
Static::Image Static::logo, Static::img18Plus, Static::imgRebuild2;
Static::Image Static::imghpmp, Static::imgInfo, Static::imgBackInfo, Static::imgcolorhpmp,
    Static::imgcolorhpmp_back, Static::imgcolorhpSmall, Static::imgcolorhpSmall_back, Static::imgInfoFocus,
    Static::imgauto, Static::imgxp, Static::imgMess;
Static::Frames Static::fralevelup, Static::fraStatusArea, Static::fraEvent, Static::imgArenaIcon,
    Static::fraFocusIngame;
Static::Images<3> Static::imghitScr;
Static::Image Static::imgLock, Static::imgGlass, Static::imgDelaySkill, Static::imgHotKey, Static::imgHotKey2,
    Static::imgColorItem, Static::img_skIcn, Static::img_pkIcn, Static::img_arenaIcn;
Static::Image Static::imgFocusMap;
Static::Frames Static::fraMyPos, Static::fraObjMiniMap;
Static::Image Static::focus, Static::newfocus, Static::shadow, Static::shadow1, Static::water, Static::imgEyeDie;
Static::Frames Static::fraQuest, Static::fraPlayerDie, Static::fraPlayerNo, Static::imgStun, Static::imgSleep,
    Static::fraeffitemdrop, Static::FraEffInMap;
Static::Strips<2> Static::weaponEff_Gem;
Static::Strips<4> Static::img_HouseArena_Die;
Static::Frames Static::fraPk;
// Filled only above zoom 2, where LoadImage leaves fraPk alone; whoever paints the flags must
// choose between the two by the same limit.
Static::Strips<33> Static::fraPkArr;

namespace {

struct Picture {
    // The per-tab holder itself and not the picture in it, so the table can exist before anything
    // is loaded. LoadImage calls the holder to reach the Ref that it sets.
    Static::Image& field;
    const char* url;
};

const Picture pictures[] = {
    {Static::imgLock, "/interface/lock.img"},
    {Static::imgGlass, "/interface/glass.img"},
    {Static::imgRebuild, "/interface/rebuild.img"},
    {Static::imghpmp, "/interface/hp_mp.img"},
    {Static::imgInfo, "/interface/infochar.img"},
    {Static::imgBackInfo, "/interface/backinfo.img"},
    {Static::imgFocusMap, "/interface/focusmap.img"},
    {Static::imgcolorhpmp, "/interface/color_hp_mp.png"},
    {Static::imgcolorhpmp_back, "/interface/color_hp_mpback.png"},
    {Static::imgcolorhpSmall, "/interface/imghpsmall.png"},
    {Static::imgcolorhpSmall_back, "/interface/imghpsmall_back.png"},
    {Static::imgDelaySkill, "/interface/delayskill.img"},
    {Static::imgLoadImg, "/interface/loadimg.img"},
    {Static::imgEyeDie, "/interface/eyedie.img"},
    {Static::imgHotKey, "/interface/hotkey.img"},
    {Static::imgHotKey2, "/interface/hotkey2.img"},
    {Static::imgMess, "/interface/mess.img"},
    {Static::imgColorItem, "/interface/coloritem.img"},
    {Static::imgtextfield, "/interface/textf.img"},
    {Static::imgSelect, "/interface/selected_hand.img"},
    {Static::imgSelect_1, "/interface/imgselect_1.png"},
    {Static::imgPopup, "/interface/popup.img"},
    {Static::imgInfoFocus, "/interface/infofocus.img"},
    {Static::imgauto, "/interface/iconauto.img"},
    {Static::imgxp, "/interface/iconxp.img"},
    {Static::img_skIcn, "/interface/sk_icn.png"},
    {Static::img_pkIcn, "/interface/pk_icn.png"},
    {Static::img_arenaIcn, "/interface/arena_icn.png"},
    {Static::logo, "/interface/logo.png"},
    {Static::imgRebuild2, "/interface/rebuild2.img"},
    {Static::img18Plus, "/interface/18.png"},
    {Static::focus, "/interface/focus.img"},
    {Static::newfocus, "/interface/newfocus.png"},
    {Static::shadow, "/shadow.png"},
    {Static::shadow1, "/shadow1.png"},
    {Static::water, "/water.img"},
};

struct Strip {
    Static::Frames& field;
    const char* url;
    int frameWidth, frameHeight;
};

// The sizes are those of one frame. focusmap.img serves twice: fraMyPos cuts it into frames of 10
// by 10, while imgFocusMap in the table above keeps it whole.
const Strip strips[] = {
    {Static::fraQuest, "/interface/quest.img", 12, 19},
    {Static::fraObjMiniMap, "/interface/objminimap.png", 7, 7},
    {Static::fraPlayerDie, "/interface/die_char.img", 28, 42},
    {Static::fraWaiting, "/interface/waiting.img", 18, 18},
    {Static::fralevelup, "/interface/levelup.img", 11, 11},
    {Static::fraMyPos, "/interface/focusmap.img", 10, 10},
    {Static::fraFocusIngame, "/interface/focusingame.img", 32, 11},
    {Static::fraEvent, "/interface/event.img", 22, 22},
    {Static::fraeffitemdrop, "/interface/effitemdrop.img", 15, 15},
    {Static::FraEffInMap, "/interface/eff_inmap0.png", 16, 16},
    {Static::imgArenaIcon, "/interface/iconarena.png", 18, 18},
    {Static::fraFogetPass, "/point/fgpass.png", 14, 14},
};

// Wraps whatever createImage gives in a new FrameImage, so the Ref that comes back is itself never
// empty.
Ref<FrameImage> strip(const std::string& url, int frameWidth, int frameHeight) {
    return make<FrameImage>(mImage::createImage(url), frameWidth, frameHeight);
}

// Loads the pictures first + 0, first + 1, ... of a numbered family.
template <class Array> void loadFamily(Array& images, const std::string& url, const char* ending) {
    // Counts from 0, unlike the flags and houses in LoadImage, whose files start at 1.
    for (std::size_t i = 0; i < images.size(); ++i) {
        images[i] = mImage::createImage(url + std::to_string(i) + ending);
    }
}

// The icons of the area states are drawn for zoom 2 alone; other zoom levels scale them.
Ref<FrameImage> areaStatusFrames() {
    // At zoom 2 a side of 11 logical pixels takes 22 of the texture, so the strip holds 132 / 22 =
    // 6 square frames, one above the other.
    constexpr int width = 22, height = 132, side = 11;
    auto packaged = host::resources().texture("res/x2/interface/statusarea");
    // The lookup below relies on exactly this size, so a strip of another size is refused like a
    // missing one.
    if (!packaged || packaged->width() != width || packaged->height() != height)
        throw std::runtime_error("Missing canonical area icon strip (22x132)");
    int zoom = mGraphics::zoomLevel();
    // Exact in whole numbers, since both sides are even: zoom 3 gives 33 by 198, zoom 1 gives 11
    // by 66.
    auto scaled = std::make_shared<host::Texture>(width * zoom / 2, height * zoom / 2);
    for (int y = 0; y < scaled->height(); ++y) {
        // Each target pixel takes the nearest source pixel at or before 2 / zoom of its place. At
        // zoom 3 the last column, 32, reads 32 * 2 / 3 = 21, the last one of the source. Dividing
        // before multiplying would lose the fraction.
        for (int x = 0; x < scaled->width(); ++x)
            scaled->setPixel(x, y, packaged->pixel(x * 2 / zoom, y * 2 / zoom));
    }
    // The texture is handed over with its zoom, while the side of a frame stays 11 at every level.
    return make<FrameImage>(make<mImage>(scaled, zoom), side, side);
}

} // namespace

void CreateImageStatic::LoadImage() {
    for (const Picture& picture : pictures) picture.field() = mImage::createImage(picture.url);
    for (const Strip& one : strips) one.field() = strip(one.url, one.frameWidth, one.frameHeight);

    loadFamily(tab(), "/interface/tab", ".img");
    loadFamily(imgTab(), "/interface/screentab", ".img");
    loadFamily(mPopup(), "/interface/chatpopup", ".img");
    loadFamily(imghitScr(), "/interface/hitscr", ".png");

    if (mGraphics::zoomLevel() <= 2) {
        fraPk() = strip("/interface/iconpk.img", 12, 12);
    } else {
        // Index 0 holds 1.img and index 32 holds 33.img.
        for (std::size_t i = 0; i < fraPkArr().size(); ++i)
            fraPkArr()[i] = strip("/interface/images/" + std::to_string(i + 1) + ".img", 12, 12);
    }
    // When this throws, the fields above have been set already, but those below have not.
    fraStatusArea() = areaStatusFrames();

    // Width and height of one frame, in the order of nhabe1 to nhabe4.
    constexpr int houseFrames[][2] = {{72, 74}, {112, 57}, {94, 54}, {105, 63}};
    for (std::size_t i = 0; i < std::size(houseFrames); ++i)
        img_HouseArena_Die()[i] =
            strip("/bg/nhabe" + std::to_string(i + 1) + ".png", houseFrames[i][0], houseFrames[i][1]);

    imgStun() = make<FrameImage>(143);
    imgSleep() = make<FrameImage>(142);
    fraPlayerNo() = make<FrameImage>(139);
    weaponEff_Gem() = {make<FrameImage>(150), make<FrameImage>(151)};
}

} // namespace duskhold
