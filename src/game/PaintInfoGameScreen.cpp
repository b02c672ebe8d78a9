#include "game/PaintInfoGameScreen.h"

#include "app/GameCanvas.h"
#include "platform/CreateImageStatic.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"

namespace duskhold {

PerTab<Ref<FrameImage>> PaintInfoGameScreen::fraButton, PaintInfoGameScreen::fraButton2,
    PaintInfoGameScreen::fraBack, PaintInfoGameScreen::fraClose, PaintInfoGameScreen::fraCloseMenu,
    PaintInfoGameScreen::fraContact;
PerTab<std::array<Ref<FrameImage>, 11>> PaintInfoGameScreen::mfraIconQuick;
PerTab<Ref<mImage>> PaintInfoGameScreen::imgEndQuick, PaintInfoGameScreen::imgBackQuick;
PerTab<bool> PaintInfoGameScreen::isLevelPoint;
PerTab<int64_t> PaintInfoGameScreen::timeDoNotClick;
PerTab<bool> PaintInfoGameScreen::isShowInGame;
PerTab<PaintInfoGameScreen::Notice> PaintInfoGameScreen::infoCharCline;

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
    imgEndQuick() = mImage::createImage("/point/other_4.png");
    imgBackQuick() = mImage::createImage("/point/backquick.png");
}

void PaintInfoGameScreen::showInfoCharCline(const std::string& notice) { infoCharCline() = {notice, 0, 10}; }

void PaintInfoGameScreen::updateInfoChar() {
    constexpr int shownTicks = 120;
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

} // namespace duskhold
