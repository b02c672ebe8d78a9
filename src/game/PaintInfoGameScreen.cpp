#include "game/PaintInfoGameScreen.h"

#include "app/AvMain.h"
#include "app/GameCanvas.h"
#include "app/Main.h"
#include "game/LoadMap.h"
#include "platform/MobileMovementControls.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"

#include <algorithm>

namespace duskhold {

PerTab<Ref<FrameImage>> PaintInfoGameScreen::fraButton, PaintInfoGameScreen::fraButton2,
    PaintInfoGameScreen::fraBack, PaintInfoGameScreen::fraClose, PaintInfoGameScreen::fraCloseMenu,
    PaintInfoGameScreen::fraContact;
PerTab<std::array<Ref<FrameImage>, 11>> PaintInfoGameScreen::mfraIconQuick;
PerTab<std::array<Ref<mImage>, 5>> PaintInfoGameScreen::imgOther;
PerTab<Ref<mImage>> PaintInfoGameScreen::imgBackQuick, PaintInfoGameScreen::imgPad, PaintInfoGameScreen::imgArrow;
PerTab<std::array<Ref<FrameImage>, 2>> PaintInfoGameScreen::imgFire;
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
    xMess() = yMess() = 45;
    setPosTouch();
}

void PaintInfoGameScreen::setPosTouch() {
    if (Main::isPC()) isLevelPoint() = true;
    int w = GameCanvas::w(), h = GameCanvas::h();
    mPosOther() = {{
        {8, 43},
        {8, 73},
        {w - 27, isLevelPoint() ? h - 31 : h - 151},
        Main::isPC() ? Position{w - 27, h - 175} : Position{w - 62, h - 151},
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
    for (std::size_t i = 0; i < mfraIconQuick().size(); ++i)
        mfraIconQuick()[i] = strip("quick_" + std::to_string(i), 30, 30);
    for (std::size_t i = 0; i < imgOther().size(); ++i)
        imgOther()[i] = mImage::createImage("/point/other_" + std::to_string(i) + ".png");
    imgBackQuick() = mImage::createImage("/point/backquick.png");
    imgPad() = MobileMovementControls::Resize(mImage::createImage("/point/move_0.png"), false);
    imgArrow() = MobileMovementControls::Resize(mImage::createImage("/point/move_2.png"), true);
    imgFire() = {strip("fire_0", 50, 50), strip("fire_1", 50, 50)};
}

void PaintInfoGameScreen::showInfoCharCline(const std::string& notice) { infoCharCline() = {notice, 0, 10}; }

void PaintInfoGameScreen::updateInfoChar() {
    constexpr int shownTicks = 120;
    banner().update();
    Notice& notice = infoCharCline();
    if (notice.text.empty()) return;
    if (notice.offset > 0) notice.offset -= 2;
    if (++notice.age >= shownTicks) notice = {};
}

void PaintInfoGameScreen::paintInfoChar(mGraphics& g) {
    const Notice& notice = infoCharCline();
    if (notice.text.empty()) return;
    int y = GameCanvas::h() / 4 - 30;
    GameCanvas::resetTrans(g);
    g.setClip(GameCanvas::hw() - 70, y, 140, 20);
    y += notice.offset;
    g.drawImage(CreateImageStatic::imgBackInfo(), GameCanvas::hw() - 70, y, 0, Clip::On);
    mFont::tahoma_7_white.drawString(g, notice.text, GameCanvas::hw(), y + 4, mFont::CENTER, Clip::On);
    GameCanvas::resetTrans(g);
}

void PaintInfoGameScreen::paintinfo18plush(mGraphics& g) {
    constexpr std::string_view warning = "18+ Chơi quá 180 phút mỗi ngày sẽ hại sức khỏe.";
    constexpr int besidePlayer = 110, height = 12, black = 0;
    if (paint18plush() != 1) return;
    GameCanvas::resetTrans(g);
    int x = GameCanvas::currentScreen() == GameCanvas::game() ? besidePlayer : 0;
    g.drawRecAlpa(x, 0, mFont::tahoma_7_white.getWidth(warning), height, black);
    mFont::tahoma_7_white.drawString(g, warning, x, 0, mFont::LEFT);
}

// Sinks a little before it rises out of the screen.
void PaintInfoGameScreen::Banner::update() {
    constexpr int leaving = 20, fastest = -19, gone = -29;
    if (left == 0) return;
    --left;
    if (left == leaving) speed = 10;
    if (left < leaving && speed >= fastest) speed -= 4;
    y += speed;
    if (y < gone) left = 0;
}

void PaintInfoGameScreen::setNameServer(const std::string& name) {
    constexpr int shownTicks = 80;
    banner() = {name, shownTicks, GameCanvas::h() / 8, 0};
}

void PaintInfoGameScreen::paintNameServer(mGraphics& g) {
    constexpr int narrowest = 80, height = 20, wood = 12;
    const Banner& shown = banner();
    if (shown.left == 0) return;
    int w = std::max(mFont::tahoma_7b_white.getWidth(shown.text), narrowest) + 20;
    AvMain::paintDialog(g, GameCanvas::hw() - w / 2, shown.y, w, height, wood);
    mFont::tahoma_7b_white.drawString(g, shown.text, GameCanvas::hw(), shown.y + 4, mFont::CENTER);
}

// --- panels ---

void PaintInfoGameScreen::paintInfoPlayer(mGraphics&, int, int, bool, const mFont&) {}
void PaintInfoGameScreen::PaintIconPlayer(mGraphics&) {}
void PaintInfoGameScreen::paintInfoFocus(mGraphics&) {}
void PaintInfoGameScreen::paintHitscr(mGraphics&, bool) {}
void PaintInfoGameScreen::paintPos_minimap(mGraphics&, int, int) {}

// --- news and notices ---

void PaintInfoGameScreen::updateInfoServer() {}
void PaintInfoGameScreen::updateInfoCharServer() {}
void PaintInfoGameScreen::updateEvent() {}
void PaintInfoGameScreen::paintShowEvent(mGraphics&) {}

void PaintInfoGameScreen::setNameMap() {}
void PaintInfoGameScreen::paintNameMap(mGraphics&) {}

std::string PaintInfoGameScreen::getStringTime(int minutes) {
    std::string rest = std::to_string(minutes % 60) + "'";
    return minutes < 60 ? rest : std::to_string(minutes / 60) + "h" + rest;
}

std::string PaintInfoGameScreen::getTimex2() { return ""; }

// --- overlays of single maps ---

bool PaintInfoGameScreen::isMapchienthanh() {
    Ref<LoadMap> map = LoadMap::me();
    return map && map->idMap >= 83 && map->idMap <= 87;
}

void PaintInfoGameScreen::paintIconClan(mGraphics&) {}

} // namespace duskhold
