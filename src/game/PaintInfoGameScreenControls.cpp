// The buttons over the map, the pad of arrows, and the answers to a monster's key challenge.
#include "game/PaintInfoGameScreen.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "automation/SkillWheel.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "game/MiniMapFull_Screen.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "platform/CRes.h"
#include "platform/MobileMovementControls.h"
#include "platform/mFont.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "skills/FrameImage.h"
#include "social/ChatTextField.h"
#include "social/EventScreen.h"
#include "social/MainHelp.h"
#include "tabs/FiveTabHost.h"
#include "world/Player.h"

namespace duskhold {

namespace {

constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;
// Ticks that a control stays lit after a touch.
constexpr int litTicks = 3;
// Milliseconds until holding the chat button begins to show, and until it offers the quick chat.
constexpr int holdShows = 99, holdCounts = 501;

// Codes of what lights up: the side buttons by their number, the answers and the arrows after them.
constexpr int firstAnswer = 10, firstArrow = 20;

// dx and dy are unit steps on the screen, y pointing down; paintPad() multiplies them by the
// distance of the arrows from the middle.
struct Arrow {
    int dx, dy;
    int key;       // index of the key that it holds down
    int transform; // of the picture, which points to the right
};
// These values index arrows and are added to firstArrow for the lit code, so both lists must keep
// the same order.
enum { RIGHT, DOWN, LEFT, UP };
constexpr Arrow arrows[] = {{1, 0, GameKey::RIGHT, mGraphics::TRANS_NONE},
                            {0, 1, GameKey::DOWN, mGraphics::TRANS_ROT90},
                            {-1, 0, GameKey::LEFT, mGraphics::TRANS_MIRROR},
                            {0, -1, GameKey::UP, mGraphics::TRANS_MIRROR_ROT90}};

// Needs an existing player: he is dereferenced without a test.
bool isAlive() { return GameScreen::player()->Action != MainObject::AC_DIE; }

void click() { mSound::playSound(mSound::SOUND_EFF_CLICK); }

void openPage(int tab) {
    click();
    GameCanvas::AllInfo()->selectTab = tab;
    GameCanvas::AllInfo()->Show(GameCanvas::currentScreen());
    MainHelp::onEvent(MainHelp::Event::PagesOpened);
}

// Attribute points go first. With both kinds left a tap opens page 2, and page 3 comes up once the
// attribute points are spent. Without points nothing opens.
void spendPoints() {
    constexpr int attributes = 2, skills = 3; // pages
    if (Player::diemTiemNang() > 0)
        openPage(attributes);
    else if (Player::diemKyNang() > 0)
        openPage(skills);
}

// The tutorial points at the controls.
bool isExplained() {
    constexpr int controls = 5;
    Ref<MainHelp> help = GameScreen::help();
    return help && help->Step == controls;
}

// With nothing new the tap is still taken: tapPanels() has entered this branch and does not go on
// to the map below.
void showNotifications() {
    if (PaintInfoGameScreen::numMess() < 1) return;
    click();
    GameCanvas::mevent()->Show(GameCanvas::currentScreen());
}

void showWholeMap() {
    if (PaintInfoGameScreen::isMapchienthanh()) return;
    click();
    MiniMapFull_Screen::gI()->Show();
}

} // namespace

// --- where they are ---

bool PaintInfoGameScreen::isShown(int sideButton) {
    // The dead have no side buttons at all, which also keeps the loops for pressing and painting
    // from finding one.
    constexpr int beginner = 10;
    if (!isAlive()) return false;
    if (sideButton == MENU) return GameScreen::player()->Lv <= beginner;
    // The answers to a key challenge take the place of the slots and of what belongs to them.
    if (sideButton == NEXT_PAGE) return !Player::isCapCha() && (SkillWheel::hasPages() || isExplained());
    // Chat and quick bar get here as well and are shown to anybody alive. Next target also needs
    // the layout for fingers and no open key challenge.
    return sideButton != NEXT_TARGET || (!isLevelPoint() && !Player::isCapCha());
}

// A picture holds two faces, one below the other, so a button is half as high as its picture.
int PaintInfoGameScreen::heightOf(int sideButton) {
    constexpr int usual = 12;
    const Ref<mImage>& image = imgOther().at(sideButton);
    return image ? image->getHeight() / 2 : usual;
}

// The margin widens the box on all four sides. Without a picture, a button at (8, 43) with margin
// 2 is asked for as (6, 41) with a size of 28 by 16. isIn decides whether the present point counts
// or the one where the press began.
bool PaintInfoGameScreen::isOver(int sideButton, int margin, IsIn isIn) {
    constexpr int usual = 24;
    const Ref<mImage>& image = imgOther().at(sideButton);
    const auto [x, y] = mPosOther().at(sideButton);
    return isIn(x - margin, y - margin, (image ? image->getWidth() : usual) + 2 * margin,
                heightOf(sideButton) + 2 * margin);
}

PaintInfoGameScreen::Position PaintInfoGameScreen::answerAt(int slot) {
    // In the row the middles lie 32 pixels apart, from w - 181 for slot 0 to w - 53 for slot 4.
    constexpr int pitch = 32, mainSlot = 2;
    if (isLevelPoint()) return {GameCanvas::w() - 6 * pitch + pitch * slot + 11, GameCanvas::h() - 18};
    // Angles run clockwise on the screen, as y points down. 285 is therefore almost straight up
    // and a little to the right, about 12 and -48 pixels from the middle.
    constexpr int first = 285, step = 45, half = pitch / 2; // degrees; of an answer
    auto dx = [](int angle) { return CRes::cos(angle) * ringRadius / 1000; };
    auto dy = [](int angle) { return CRes::sin(angle) * ringRadius / 1000; };
    int x = xPointKill();
    // On a low screen the first one would lie under the icon of the tabs: all make room.
    const std::optional<FiveTabHost::Cover> icon = FiveTabHost::cover();
    // The test takes the upper edge of the first answer. With the icon's left edge at 400, x
    // becomes at most 400 - 16 - 12 = 372, which puts the right edge of that answer at 372 + 12 +
    // 16 = 400. Since x does not depend on the slot, the ring moves as a whole.
    if (icon && yPointKill() + dy(first) - half < icon->bottom) x = std::min(x, icon->left - half - dx(first));
    if (slot == mainSlot) return {x, yPointKill()};
    // The slot in the middle takes no place on the ring, so later ones count one less: slots 0, 1,
    // 3 and 4 lie at 285, 240, 195 and 150 degrees.
    const int angle = first - step * (slot < mainSlot ? slot : slot - 1);
    return {x + dx(angle), yPointKill() + dy(angle)};
}

// --- a tick ---

void PaintInfoGameScreen::light(int control) {
    litControl = control;
    timePointer = litTicks;
}

void PaintInfoGameScreen::turnPage() {
    constexpr int steps = 6;
    // At 0 the count is not touched, so nothing runs by itself. perform() sets 1, the next five
    // ticks bring it to 6, and the sixth passes the limit and turns the page. The modulo leads
    // from the last page back to the first.
    if (timeChange() == 0 || ++timeChange() <= steps) return;
    timeChange() = 0;
    Player::levelTab() = (Player::levelTab() + 1) % static_cast<int>(Player::mhotkey().size());
    for (int kind : {Item::MP, Item::HP}) MainItem::setAddHotKey(kind, MsgDialog::isUutien());
}

// Light and page change come before the early return, so they run out even while that effect shows
// and touches are ignored.
void PaintInfoGameScreen::updatePoiterAll() {
    if (timePointer > 0) --timePointer;
    turnPage();
    if (LoadMap::isShowEffAuto() == LoadMap::EFF_PHOBANG_END) return;
    // The tap is looked at first because tapChat() still needs timeDownChat. The last branch, with
    // the pointer up, is what forgets an unfinished hold.
    if (GameCanvas::isPointerSelect()) {
        tapControls();
    } else if (GameCanvas::isPointerDown() || GameCanvas::isPointerMove()) {
        pressControls();
        // A finger on the pad must not also send him to a point of the map.
        if (steer()) return;
    } else {
        timeDownChat = -1;
        hClip = 0;
    }
    updatePointMoveIngame();
    // There is no pad in the layout for keys, so a drag is free to move the view.
    if (isLevelPoint()) dragView();
}

// --- taps ---

void PaintInfoGameScreen::tapControls() {
    // The answers lie where the slots are otherwise, so they get the tap before anything else.
    if (tapAnswers()) return;
    // The chat may stand right beside the marks for points.
    if (GameCanvas::takeTap(xMarks() - 7, 0, isPadAtBars() ? 13 : 24, 40)) return spendPoints();
    for (int button = 0; button < sideButtons; ++button) {
        // The menu button leaves when the player knows his way; its place still works.
        if (!isOver(button, 2, GameCanvas::isPoint) || !isAlive() || (button != MENU && !isShown(button)))
            continue;
        // isOver() just asks and leaves the tap pending, unlike takeTap(). It has to be used up
        // here before the button acts. Where two boxes overlap, the lower number wins.
        GameCanvas::useTap();
        return perform(button);
    }
    if (!tapPanels()) tapExit();
}

bool PaintInfoGameScreen::tapAnswers() {
    // As wide as the pitch of the row, so the boxes of neighbours there touch without overlapping.
    constexpr int size = 32;
    if (!Player::isCapCha() || !isAlive()) return false;
    for (int slot = 0; slot < static_cast<int>(mValueHotKey.size()); ++slot) {
        const auto [x, y] = answerAt(slot);
        if (!GameCanvas::takeTap(x - size / 2, y - size / 2, size, size)) continue;
        light(firstAnswer + slot);
        // The slot is passed on, not the answer printed on it: the middle one is 2, though it
        // shows 5.
        GameScreen::player()->setActionHotKey(slot);
        return true;
    }
    return false;
}

// The panels at the upper edge.
bool PaintInfoGameScreen::tapPanels() {
    // The strip with the area's number begins 8 pixels above the lower edge of the map. It must be
    // asked before the map, which would otherwise take taps on that overlap.
    const int mapWidth = GameCanvas::minimap()->width();
    const int mapHeight = GameCanvas::minimap()->height();
    const bool showsMap = !GameScreen::isShowHoiSinh();
    if (GameCanvas::takeTap(0, 0, xMarks() - 12, 35))
        perform(MENU);
    else if (GameCanvas::takeTap(xMess() - 4, yMess() - 4, 24, 20))
        showNotifications();
    else if (GameCanvas::takeTap(GameCanvas::w() - 50, mapHeight - 8, 50, 30))
        return true; // the number of the area, which only tells
    else if (showsMap && GameCanvas::takeTap(GameCanvas::w() - mapWidth, 0, mapWidth, mapHeight))
        showWholeMap();
    else
        return false;
    return true;
}

// Does not ask isShown() again. That lets the player's panel and the hidden menu button open the
// menu at any level.
void PaintInfoGameScreen::perform(int sideButton) {
    switch (sideButton) {
    // exchange() reads the flag and clears it at once: one tap is swallowed after a drag, and the
    // next one opens the menu.
    case MENU:
        // The end of a drag is no tap.
        if (!std::exchange(GameScreen::isMoveCamera(), false)) GameScreen::cmdMenu()->perform();
        return;
    case CHAT: return tapChat();
    case NEXT_PAGE:
        // Further taps while a change runs are dropped, so they neither restart it nor skip a
        // page.
        if (Player::isCapCha() || timeChange() != 0) return;
        click();
        timeChange() = 1;
        return;
    case NEXT_TARGET: click(); return GameScreen::player()->nextFocus();
    case QUICK_BAR:
        if (!ChatTextField::isShow()) GameCanvas::menu2()->setAt_Quick();
        return;
    }
}

void PaintInfoGameScreen::tapChat() {
    // A press that was never noted counts as short. From 501 milliseconds on, the tap at the end
    // of a hold opens the quick chat instead of the text field.
    const bool isHeld = timeDownChat != -1 && mSystem::currentTimeMillis() - timeDownChat >= holdCounts;
    timeDownChat = -1;
    hClip = 0;
    click();
    if (isHeld)
        GameScreen::cmdQuickChat()->perform();
    else
        ChatTextField::gI()->setChat();
}

// --- while the pointer is down ---

void PaintInfoGameScreen::pressControls() {
    const int64_t now = mSystem::currentTimeMillis();
    // Asks where the pointer is now, so the light follows a finger that slides from one button to
    // another. Relighting in each tick keeps it on while the finger rests.
    for (int button = 0; button < sideButtons; ++button) {
        if (!isShown(button) || !isOver(button, 4, GameCanvas::isPoint)) continue;
        light(button);
        // Set once in a press; setting it again each tick would keep the hold from ever growing.
        if (button == CHAT && timeDownChat == -1) timeDownChat = now;
        break;
    }
    const bool isFilling = timeDownChat != -1 && now - timeDownChat > holdShows;
    // Grows by a pixel every second tick. The cap is the height of one face, as more would read
    // beyond the picture.
    if (isFilling && GameCanvas::gameTick() % 2 == 0) hClip = std::min(hClip + 1, heightOf(CHAT));
}

// A press that began on the pad steers, wherever it goes.
bool PaintInfoGameScreen::steer() {
    // The pad answers in a square of four times wArrowMove, which is larger than the ring of
    // arrows. With 30 it reaches 60 pixels to each side.
    const int reach = 2 * wArrowMove();
    const int x = xPointMove(), y = yPointMove();
    if (isLevelPoint() || !isAlive() || !GameCanvas::isPointLast(x - reach, y - reach, 2 * reach, 2 * reach))
        return false;
    // On a small screen buttons lie on the pad.
    for (int button = 0; button < sideButtons; ++button)
        if (isShown(button) && isOver(button, 2, GameCanvas::isPointLast)) return false;
    const int angle = CRes::angle(GameCanvas::px() - x, GameCanvas::py() - y);
    // Quarters around the four axes, with 90 degrees pointing down. A finger 10 to the right of
    // the middle and 30 below it is at about 72 degrees, which gives DOWN.
    const int way = angle <= 45 || angle > 315 ? RIGHT : angle <= 135 ? DOWN : angle <= 225 ? LEFT : UP;
    // Held keys go first, so that a finger sliding into another quarter does not leave the former
    // direction held as well.
    GameCanvas::clearKeyHold();
    GameCanvas::isPointerDown() = true;
    GameCanvas::keyMyHold().at(arrows[way].key) = true;
    light(firstArrow + way);
    Player::autoFire().pause();
    return true;
}

// Two phases: while the pointer rests, the camera's place is noted as the start; once it moves,
// the offset is taken from where it went down, not from the last tick.
void PaintInfoGameScreen::dragView() {
    constexpr int smallest = 36, ticksUntilBack = 40;
    if (GameCanvas::currentScreen() != GameCanvas::game()) return;
    if (GameCanvas::isPointerMove()) {
        const int dx = GameCanvas::px() - GameCanvas::pxLast(), dy = GameCanvas::py() - GameCanvas::pyLast();
        // A finger that trembles up to 36 pixels still makes a tap. The offset is stored below
        // that too; just the flag that marks a drag waits.
        if (std::max(std::abs(dx), std::abs(dy)) > smallest) GameScreen::isMoveCamera() = true;
        GameScreen::xMoveCam() = dx;
        GameScreen::yMoveCam() = dy;
        GameScreen::timeResetCam() = ticksUntilBack;
    } else if (GameCanvas::isPointerDown()) {
        GameScreen::xCur() = MainScreen::cameraMain().xCam;
        GameScreen::yCur() = MainScreen::cameraMain().yCam;
        GameScreen::xMoveCam() = GameScreen::yMoveCam() = 0;
    }
}

// --- painting ---

void PaintInfoGameScreen::paintPoiterAll(mGraphics& g) {
    for (int button = 0; button < sideButtons; ++button) {
        if (!isShown(button)) continue;
        const Ref<mImage>& image = imgOther().at(button);
        if (!image) continue;
        const auto [x, y] = mPosOther().at(button);
        const int w = image->getWidth(), h = heightOf(button);
        // Chat never switches to its pressed face: that face is uncovered from the top by hClip
        // instead.
        const bool isPressed = button != CHAT && isLit(button);
        g.drawRegion(image, 0, isPressed ? h : 0, w, h, 0, x, y);
        // The longer it is held, the more of it is filled.
        if (button == CHAT && hClip > 0) g.drawRegion(image, 0, h, w, hClip, 0, x, y);
    }
    if (!isAlive()) return;
    if (!isLevelPoint()) paintPad(g);
    paintKillPlayer(g);
}

void PaintInfoGameScreen::paintPad(mGraphics& g) const {
    g.drawImage(imgPad(), xPointMove(), yPointMove(), middle);
    for (int way = 0; way < static_cast<int>(std::size(arrows)); ++way) {
        // The resting arrows are part of the pad's picture; this adds the pressed one over them.
        if (!isLit(firstArrow + way)) continue;
        const Arrow& arrow = arrows[way];
        g.drawRegion(imgArrow(), 0, 0, MobileMovementControls::ArrowWidth(), MobileMovementControls::ArrowHeight(),
                     arrow.transform, xPointMove() + arrow.dx * wArrowMove(),
                     yPointMove() + arrow.dy * wArrowMove(), middle);
    }
}

void PaintInfoGameScreen::paintKillPlayer(mGraphics& g) {
    if (Player::isCapCha())
        paintAnswers(g);
    else
        SkillWheel::Paint(g);
}

void PaintInfoGameScreen::paintAnswers(mGraphics& g) const {
    // The labels follow the platform, while the places follow isLevelPoint. A phone laid out for
    // keys therefore still shows digits.
    const bool areLetters = Main::isPC();
    for (int slot = 0; slot < static_cast<int>(mValueHotKey.size()); ++slot) {
        const auto [x, y] = answerAt(slot);
        // The bool serves as the frame number: 0 at rest, 1 while lit.
        if (!isLevelPoint() && imgFire()[1])
            imgFire()[1]->drawFrame(isLit(firstAnswer + slot), x, y, 0, middle, g);
        g.drawImage(imgHotKey(), x, y, middle);
        const std::string label =
            areLetters ? std::string(1, mValueChar[slot]) : std::to_string(mValueHotKey[slot]);
        AvMain::Font3dWhite(g, label, x, y - 5, mFont::CENTER);
    }
}

} // namespace duskhold
