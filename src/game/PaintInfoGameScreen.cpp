/*
 * Holds the per-tab state of what is drawn over the game and works out where it stands.
 * loadPaintInfo() fetches the pictures and then calls init(), which derives the main button, the
 * pad and the letter from the current screen size and ends with setPosTouch() for the side
 * buttons. A change of size needs init() again, a change of isLevelPoint just setPosTouch(). The
 * painting and tapping code reads the same positions, so a number changed here moves a control
 * together with its touch area. The warning and the banner with the server's name are separate
 * from that layout.
 */
#include "game/PaintInfoGameScreen.h"

#include "app/AvMain.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "game/LoadMap.h"
#include "platform/MobileMovementControls.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"
#include "tabs/FiveTabHost.h"
#include "texts/ClientTexts.h"

#include <algorithm>

namespace duskhold {

PerTab<Ref<FrameImage>> PaintInfoGameScreen::fraButton, PaintInfoGameScreen::fraButton2,
    PaintInfoGameScreen::fraBack, PaintInfoGameScreen::fraClose, PaintInfoGameScreen::fraCloseMenu,
    PaintInfoGameScreen::fraContact;
PerTab<std::array<Ref<FrameImage>, 11>> PaintInfoGameScreen::mfraIconQuick;
PerTab<std::array<Ref<mImage>, 5>> PaintInfoGameScreen::imgOther;
PerTab<Ref<mImage>> PaintInfoGameScreen::imgBackQuick, PaintInfoGameScreen::imgPad, PaintInfoGameScreen::imgArrow;
PerTab<std::array<Ref<FrameImage>, 2>> PaintInfoGameScreen::imgFire;
// The initializer belongs to the second name alone: isLevelPoint starts out false.
PerTab<bool> PaintInfoGameScreen::isLevelPoint, PaintInfoGameScreen::isShowInfoAuto = true;
PerTab<int64_t> PaintInfoGameScreen::timeDoNotClick;
PerTab<bool> PaintInfoGameScreen::isShowInGame;
PerTab<std::array<PaintInfoGameScreen::Position, 5>> PaintInfoGameScreen::mPosOther;
PerTab<int> PaintInfoGameScreen::xPointMove, PaintInfoGameScreen::yPointMove, PaintInfoGameScreen::wArrowMove;
PerTab<int> PaintInfoGameScreen::xPointKill, PaintInfoGameScreen::yPointKill, PaintInfoGameScreen::timeChange;
PerTab<int> PaintInfoGameScreen::xFocus, PaintInfoGameScreen::yFocus;
PerTab<bool> PaintInfoGameScreen::isPaintInfoFocus;
PerTab<int> PaintInfoGameScreen::numMess, PaintInfoGameScreen::xMess, PaintInfoGameScreen::yMess;
PerTab<std::string> PaintInfoGameScreen::strInfoServer, PaintInfoGameScreen::strInfoCharServer;
PerTab<PaintInfoGameScreen::Notice> PaintInfoGameScreen::infoCharCline;
PerTab<int> PaintInfoGameScreen::paint18plush;
PerTab<PaintInfoGameScreen::Banner> PaintInfoGameScreen::banner;
PerTab<int> PaintInfoGameScreen::idicon = -1;
PerTab<std::string> PaintInfoGameScreen::nameclan;
PerTab<int64_t> PaintInfoGameScreen::timeThachdau;

void PaintInfoGameScreen::loadPaintInfo() {
    loadImagePointer();
    init();
}

void PaintInfoGameScreen::init() {
    int w = GameCanvas::w(), h = GameCanvas::h();
    xPointKill() = w - 35;
    yPointKill() = h - 45;
    MobileMovementControls::Pad pad = MobileMovementControls::Layout();
    wArrowMove() = pad.wArrowMove;
    xPointMove() = pad.xPointMove;
    yPointMove() = pad.yPointMove;
    xFocus() = GameCanvas::hw();
    const auto [xLetter, yLetter] = isPadAtBars() ? Position{94, 28} : Position{45, 45};
    xMess() = xLetter;
    yMess() = yLetter;
    setPosTouch();
}

// On the smallest phones the pad reaches up to the player's bars: the chat and the letter stand beside them and
// the marks.
bool PaintInfoGameScreen::isPadAtBars() { return !Main::isPC() && GameCanvas::isSmallScreen(); }

// Tap areas hang on this too: tapControls() starts the marks 7 pixels left of it, and tapPanels()
// ends the player's panel 12 pixels left of it.
int PaintInfoGameScreen::xMarks() { return GameCanvas::isSmallScreen() ? 87 : 102; }

// Beside the icon of the tabs; on a small screen there is room only beside the target's panel.
PaintInfoGameScreen::Position PaintInfoGameScreen::nextTargetAt() {
    // The icon pushes the button aside once its left edge is less than 34 pixels from the right
    // one. With w = 480 and the icon at 440 the result is min(418, 440 - 24 - 4) = 412; without an
    // icon it stays 418.
    constexpr int side = 24, gap = 4;
    const int w = GameCanvas::w(), h = GameCanvas::h();
    if (Main::isPC()) return {w - 27, h - 175};
    if (GameCanvas::isSmallScreen()) return {w - 67, 44};
    const std::optional<FiveTabHost::Cover> icon = FiveTabHost::cover();
    return {std::min(w - 62, (icon ? icon->left : w) - side - gap), h - 151};
}

void PaintInfoGameScreen::setPosTouch() {
    // A computer is forced to the layout for keys; elsewhere the flag keeps the value it had.
    if (Main::isPC()) isLevelPoint() = true;
    int w = GameCanvas::w(), h = GameCanvas::h();
    // The order must be that of SideButton, whose values index this array.
    mPosOther() = {{
        {8, 43},
        isPadAtBars() ? Position{92, 2} : Position{8, 73},
        {w - 27, h - 31},
        nextTargetAt(),
        {isLevelPoint() ? 0 : GameCanvas::hw() - 20, h - 16},
    }};
}

void PaintInfoGameScreen::loadImagePointer() {
    auto strip = [](const std::string& name, int w, int h) {
        return make<FrameImage>(mImage::createImage("/point/" + name + ".png"), w, h);
    };
    fraButton() = strip("button", 80, 30);
    fraButton2() = strip("button2", 60, 19);
    fraBack() = strip("buttonback", 57, 30);
    fraClose() = strip("close", 14, 14);
    fraCloseMenu() = strip("closemenu", 21, 21);
    fraContact() = strip("contact", 26, 26);
    // The index is also the number in the file name, so the size of the array decides how many
    // pictures have to exist.
    for (std::size_t i = 0; i < mfraIconQuick().size(); ++i)
        mfraIconQuick()[i] = strip("quick_" + std::to_string(i), 30, 30);
    for (std::size_t i = 0; i < imgOther().size(); ++i)
        imgOther()[i] = mImage::createImage("/point/other_" + std::to_string(i) + ".png");
    imgBackQuick() = mImage::createImage("/point/backquick.png");
    imgPad() = MobileMovementControls::Resize(mImage::createImage("/point/move_0.png"), false);
    imgArrow() = MobileMovementControls::Resize(mImage::createImage("/point/move_2.png"), true);
    imgFire() = {strip("fire_0", 50, 50), strip("fire_1", 50, 50)};
}

void PaintInfoGameScreen::paintinfo18plush(mGraphics& g) {
    constexpr std::string_view warning = HealthTexts::warning;
    constexpr int besidePlayer = 110, height = 12, black = 0;
    if (paint18plush() != 1) return;
    GameCanvas::resetTrans(g);
    int x = GameCanvas::currentScreen() == GameCanvas::game() ? besidePlayer : 0;
    g.drawRecAlpa(x, 0, mFont::tahoma_7_white.getWidth(warning), height, black);
    mFont::tahoma_7_white.drawString(g, warning, x, 0, mFont::LEFT);
}

// Sinks a little before it rises out of the screen.
void PaintInfoGameScreen::Banner::update() {
    // From 10 the speed falls by 4 a tick to -18 and once more to -22, because the limit is tested
    // before the subtraction. Relative to its start the box is at 10, 16, 18, 16, 10, 0, -14, -32
    // and so on.
    constexpr int leaving = 20, fastest = -19, gone = -29;
    if (left == 0) return;
    --left;
    if (left == leaving) speed = 10;
    if (left < leaving && speed >= fastest) speed -= 4;
    y += speed;
    if (y < gone) left = 0;
}

void PaintInfoGameScreen::setNameServer(const std::string& name) {
    // The box rests for 59 ticks and starts to move when left reaches 20. Replacing the whole
    // banner also resets the speed of one that is just leaving.
    constexpr int shownTicks = 80;
    banner() = {name, shownTicks, GameCanvas::h() / 8, 0};
}

// --- overlays of single maps ---

bool PaintInfoGameScreen::isMapchienthanh() {
    // There may be no map yet; that counts as no siege.
    Ref<LoadMap> map = LoadMap::me();
    return map && map->idMap >= 83 && map->idMap <= 87;
}

} // namespace duskhold
