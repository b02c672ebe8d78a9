/*
 * Carries out a command and draws it as a softkey, a button or a menu entry. A tap goes from
 * updatePointer through press, which also sets the pressed look, to performTap, perform and
 * carryOut, where the first receiver that applies gets the command. The setPos methods fix place
 * and size, which painting and tap tests then share. setFraCaption measures the icon together with
 * the caption, so the caption has to be set before it.
 */
#include "app/iCommand.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/mFont.h"
#include "platform/mSound.h"
#include "skills/FrameImage.h"
#include "social/ChatTextField.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace {

// The smallest button face that a finger finds, and the width of a button without a face.
constexpr int smallestFace = 28, plainWidth = 70;
// What a face has left of its caption and right of it, together.
constexpr int captionMargin = 4;

// How far an icon stands above the middle of its caption.
int iconRise(int align) { return align == mFont::LEFT ? 4 : 3; }

// Without this, the tap or key that performed a command could count again in what the command
// opened.
void clearInput() {
    GameCanvas::useTap();
    GameCanvas::clearKeyHold();
    GameCanvas::clearKeyPressed();
}

} // namespace

// A command that FirstMoment refuses still uses up its input. The menu is closed before carryOut,
// so that a menu opened by the command itself stays open.
void iCommand::perform() {
    if (!FirstMoment::allows(*this)) return clearInput();
    Menu2& menu = *GameCanvas::menu2();
    // A dialog over the menu leaves it open. So does the way on in a quest's talk while the words still appear.
    if (menu.isShowMenu && !GameCanvas::currentDialog() && !menu.isTellingQuest()) menu.doCloseMenu();
    mSound::playSound(mSound::SOUND_EFF_CLICK);
    carryOut();
}

void iCommand::carryOut() {
    // Waiting comes before all receivers, and 0 milliseconds count as waiting already; only a
    // negative time lets the command through.
    if (waitingTime && waitingTime() >= 0) {
        GameCanvas::addInfoChar(T().pleaseWait);
        clearInput();
    } else if (action) {
        action();
        clearInput();
    } else if (Pointer) {
        // Pointer stays true after its weak target is gone. The command then ends here with the
        // input cleared, and doesn't fall through to a dialog where its indexMenu may mean
        // something else.
        if (Ref<AvMain> target = Pointer.get()) {
            if (obj)
                target->commandObject(indexMenu, obj);
            else
                target->commandPointer(indexMenu, subIndex);
        }
        clearInput();
    } else if (Ref<MainDialog> dialog = GameCanvas::currentDialog()) {
        dialog->commandTab(indexMenu, subIndex);
        clearInput();
    } else if (ChatTextField::isShow()) {
        ChatTextField::gI()->commandTab(indexMenu, subIndex);
    } else if (Ref<MainDialog> dialog = GameCanvas::subDialog()) {
        dialog->commandTab(indexMenu, subIndex);
    } else {
        GameCanvas::currentScreen()->commandTab(indexMenu, subIndex);
    }
}

// --- place and icon ---

void iCommand::setPos(int x, int y, Ref<FrameImage> face, std::string caption) {
    setPos_BoxText(x, y, std::move(face), std::move(caption), plainWidth, hButtonCmd);
    // setPos_BoxText has set this to true, so it is reset last; from then on the position is the
    // button's middle.
    isButtonDai = false;
}

void iCommand::setPos_BoxText(int x, int y, Ref<FrameImage> face, std::string caption, int w, int h) {
    this->caption = std::move(caption);
    isButtonDai = true;
    setPosXY(x, y);
    // A small face gets a larger tap area: 20 by 40 becomes 28 by 40, while the face is drawn at
    // its own size.
    wimgCmd = face ? std::max(face->frameWidth, smallestFace) : w;
    himgCmd = face ? std::max(face->frameHeight, smallestFace) : h;
    fraImageCmd = std::move(face);
}

void iCommand::setPos_ShowName(int x, int y, Ref<FrameImage> face, std::string caption, int dx, int dy) {
    setPos(x, y, std::move(face), "");
    clickCaption = std::move(caption);
    xdich = dx;
    ydich = dy;
}

void iCommand::setFraCaption(Ref<FrameImage> icon) {
    // Read before the move, which may leave icon empty.
    int frames = icon->nFrame;
    setFraCaption(std::move(icon), frames, 0);
}

void iCommand::setFraCaption(Ref<FrameImage> icon, int frames, int first) {
    measureIcon(icon, frames, first);
    fraImgCaption = std::move(icon);
    fraImgCaptionArr.clear();
}

void iCommand::setFraCaption(std::vector<Ref<FrameImage>> icons, int frames, int first) {
    // The first icon gives the size for all. The list needs at least as many entries as frames
    // says, since drawIcon picks up to index frames - 1 with at(), which throws beyond the end.
    measureIcon(icons.at(0), frames, first);
    fraImgCaption = nullptr;
    fraImgCaptionArr = std::move(icons);
}

void iCommand::measureIcon(const Ref<FrameImage>& icon, int frames, int first) {
    nframe = frames;
    beginframe = first;
    wimgCaption = icon->frameWidth;
    himgCaption = icon->frameHeight;
    const mFont& font = GameCanvas::isSmallScreen() ? mFont::tahoma_7_white : mFont::tahoma_7b_white;
    // Fixed at this moment: a caption changed later leaves the old width, by which paintIcon
    // places a centred icon.
    wstr = font.getWidth(caption);
}

// --- painting ---

void iCommand::paint(mGraphics& g, int x, int y) {
    if (isNotShowTab || (caption.empty() && !fraImageCmd)) return;
    if (isPosCmd()) x = xCmd, y = yCmd;
    if (fraImageCmd)
        fraImageCmd->drawFrame(frameCmd, x, y, 0, mGraphics::HCENTER | mGraphics::VCENTER, g);
    else
        paintbutton(g, x, y);
    if (!paintWaiting(g, x, y)) paintCaptionImage(g, x, y - 6, mFont::CENTER);
}

// An hourglass in place of the caption.
bool iCommand::paintWaiting(mGraphics& g, int x, int y) const {
    constexpr int ticks = 3; // for each step of its turn
    const Ref<FrameImage>& hourglass = AvMain::fraWaiting();
    if (!waitingTime || waitingTime() < briefly || !hourglass || !hourglass->nFrame) return false;
    if (isButtonDai) x += wimgCmd / 2, y += himgCmd / 2;
    hourglass->drawFrame(GameCanvas::gameTick() / ticks % hourglass->nFrame, x, y, 0,
                         mGraphics::HCENTER | mGraphics::VCENTER, g);
    return true;
}

void iCommand::paintbutton(mGraphics& g, int x, int y) {
    if (isButtonDai)
        AvMain::paintDialog(g, x, y, wimgCmd, himgCmd, isSelect ? 1 : 2);
    else if (const Ref<FrameImage>& face = PaintInfoGameScreen::fraButton())
        face->drawFrame(frameCmd, x, y, 0, mGraphics::HCENTER | mGraphics::VCENTER, g);
}

void iCommand::paintOutline(mGraphics& g) {
    int w = fraImageCmd ? fraImageCmd->frameWidth : wButtonCmd;
    int h = fraImageCmd ? fraImageCmd->frameHeight : hButtonCmd;
    g.setColor(AvMain::color[1]);
    g.drawRect(xCmd - w / 2, yCmd - h / 2, w - 1, h - 1);
}

// Each frame stays for two ticks: with 4 frames, tick 13 gives 6 % 4 = 2. Without frames the step
// is 0, as nframe can't be divided by then.
int iCommand::animationStep() const { return nframe > 0 ? GameCanvas::gameTick() / 2 % nframe : 0; }

void iCommand::drawIcon(mGraphics& g, int x, int y) {
    constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
    if (!fraImgCaptionArr.empty())
        fraImgCaptionArr.at(animationStep())->drawFrame(0, x, y, 0, middle, g);
    else if (fraImgCaption)
        fraImgCaption->drawFrame(beginframe + animationStep(), x, y, 0, middle, g);
}

// Draws the icon before the caption and gives how far that moves the caption to the right.
int iCommand::paintIcon(mGraphics& g, int x, int y, int align) {
    if (!fraImgCaption && fraImgCaptionArr.empty()) return 0;
    y += himgCaption / 2;
    if (align == mFont::LEFT) {
        drawIcon(g, x + wimgCaption / 2, y);
        return wimgCaption + 6;
    }
    if (align == mFont::CENTER) {
        // With an icon of 16, a caption of 40 and x at 100, the icon's middle is at 72 and it ends
        // at 80; the caption moves to 108 and starts at 88.
        drawIcon(g, x - wimgCaption / 2 - wstr / 2, y);
        return wimgCaption / 2;
    }
    return 0;
}

// Has to agree with the test in paintCaptionImage, which uses the same font and margin for a
// button with a face.
bool iCommand::hasRoom(const FrameImage& face, const std::string& caption) {
    return mFont::tahoma_7b_white.getWidth(caption) <= face.frameWidth - captionMargin;
}

void iCommand::paintCaptionImage(mGraphics& g, int x, int y, int align) {
    if (caption.empty()) return;
    x += paintIcon(g, x, y - iconRise(align), align);
    if (isButtonDai) x += wimgCmd / 2, y += himgCmd / 2 + 1;
    // A softkey has 80 - 4 = 76 pixels for its caption. With a face its own width counts, not
    // wimgCmd, which may have been raised to smallestFace.
    int room = (fraImageCmd ? fraImageCmd->frameWidth : isPosCmd() ? wimgCmd : wButtonCmd) - captionMargin;
    if (!GameCanvas::isSmallScreen() && !isPlain && mFont::tahoma_7b_white.getWidth(caption) <= room)
        return AvMain::Font3dColor(g, caption, x, y, align, 0);
    // A long caption is written smaller, and on more lines where that is not enough.
    constexpr int lineHeight = 9;
    std::vector<std::string> lines{caption};
    if (align == mFont::CENTER && mFont::tahoma_7_white.getWidth(caption) > room)
        lines = mFont::tahoma_7_white.splitFontArray(caption, room);
    y -= (int(lines.size()) - 1) * lineHeight / 2;
    for (const std::string& line : lines) {
        mFont::tahoma_7_white.drawString(g, line, x, y, align, Clip::On);
        y += lineHeight;
    }
}

void iCommand::paintCaptionImageMenu(mGraphics& g, int x, int y, int align) {
    bool isStrip = fraImgCaptionArr.empty();
    x += paintIcon(g, x, isStrip ? y : y - iconRise(align), align);
    if (GameCanvas::isSmallScreen())
        mFont::tahoma_7_white.drawString(g, caption, x, y, align, Clip::On);
    else
        AvMain::Font3dColorAndColor(g, caption, x, y, align, 7, 0);
}

void iCommand::paintClickCaption(mGraphics& g, int x, int y, int align) {
    if (frameCmd == 1 && !clickCaption.empty())
        AvMain::Font3dColor(g, clickCaption, x + xdich, y + ydich, align, 0);
}

void iCommand::paintImage(mGraphics& g, int x, int y, int anchor, Icon kind) {
    if (!fraImgCaption) return;
    // For Pressed the sum is compared with 1, so the frame is 0 or 1: a beginframe of 0 gives 1
    // while pressed, a beginframe of 1 gives 1 while it isn't.
    int frame = kind == Icon::Animated  ? beginframe + animationStep()
                : kind == Icon::Pressed ? frameCmd + beginframe == 1
                                        : beginframe;
    fraImgCaption->drawFrame(frame, x, y + himgCaption / 2, 0, anchor, g);
}

// --- taps ---

// Shows whether the rectangle is pressed; true for a tap on it.
bool iCommand::press(int x, int y, int w, int h) {
    bool isPressing = GameCanvas::isPointerDown() || GameCanvas::isPointerMove();
    frameCmd = isPressing && GameCanvas::isPoint(x, y, w, h) && !GameCanvas::isPointerEnd();
    return GameCanvas::isPointSelect(x, y, w, h);
}

bool iCommand::pressMiddle(int cmx, int cmy, int margin) {
    // Scrolling moves the button back: at xCmd 200, scrolled by 50, with a width of 60 and a
    // margin of 5, the area runs from 115 to 185.
    return press(xCmd - cmx - wimgCmd / 2 - margin, yCmd - cmy - himgCmd / 2 - margin, wimgCmd + 2 * margin,
                 himgCmd + 2 * margin);
}

void iCommand::performTap() {
    perform();
    // carryOut doesn't use up the tap itself where a chat field, a sub dialog or a screen answers.
    GameCanvas::useTap();
    frameCmd = 0;
    if (isButtonDai) isSelect = false;
}

void iCommand::updatePointer() {
    if (!isPosCmd()) return;
    // A box button is placed by its corner, so its area isn't shifted by half its size.
    bool isTapped = isButtonDai ? press(xCmd - 5, yCmd - 5, wimgCmd + 10, himgCmd + 10) : pressMiddle(0, 0, 5);
    if (isButtonDai) isSelect = frameCmd == 1;
    if (isTapped) performTap();
}

void iCommand::updatePointer(int cmx, int cmy) {
    if (isPosCmd() && pressMiddle(cmx, cmy, 3)) performTap();
}

void iCommand::updatePointerShow(int cmx, int cmy) {
    if (isPosCmd()) pressMiddle(cmx, cmy, 3);
}

} // namespace duskhold
