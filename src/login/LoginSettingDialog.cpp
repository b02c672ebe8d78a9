/*
 * Draws two corner buttons and a settings panel over the login screen and handles the touches on
 * them. UpdateKey() and Paint() both look at isShowSetting() to choose between corners and panel,
 * and the boxes for drawing and for tapping come from the same functions, so a change of layout
 * moves both. The layout is worked out anew at each use and follows the size of the screen. A
 * second flag outlives the panel until the touch that closed it has ended. Questions to the player
 * go through ask(), which closes its dialog before it acts on the answer.
 */
#include "login/LoginSettingDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/iCommand.h"
#include "automation/ResourceQuality.h"
#include "host/Log.h"
#include "login/LoginScreen.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSound.h"
#include "tabs/TabInput.h"
#include "texts/ClientTexts.h"
#include "texts/T.h"

#include <algorithm>

namespace duskhold {

namespace texts = LoginTexts;

PerTab<bool> LoginSettingDialog::isShowSetting;

namespace {

// A touch on the panel: the rest of it is not for the screen below.
PerTab<bool> swallowPointerUntilRelease;

constexpr int cornerHeight = 26;
// Sets the length of the table of choices as well as the height of the framed part, so a further
// row needs both an entry there and room in the panel.
constexpr int rows = 3;

struct Box {
    int x, y, w, h;

    bool isTapped() const { return GameCanvas::isPoint(x, y, w, h); }
};

// The corners beside the buttons of the login screen. Where there is little room, one shows its picture alone, and
// the other one its text on two lines.
bool isNarrow() {
    constexpr int besideButtons = 175;
    return GameCanvas::hw() < besideButtons;
}
// Both corners end at the bottom edge: on a screen 240 high they begin at 214.
Box settingsCorner() { return {3, GameCanvas::h() - cornerHeight, isNarrow() ? 41 : 75, cornerHeight}; }
Box clearCorner() {
    const int width = isNarrow() ? 42 : 85;
    return {GameCanvas::w() - width, GameCanvas::h() - cornerHeight, width, cornerHeight};
}

// Only a window has a size to choose; on a phone the game fills the screen.
bool hasScreenSize() { return Main::isPC(); }

// Where everything stands in the panel, on low screens closer together.
struct Panel {
    Box box;
    bool isCompact;

    // Leaves at least 4 pixels free on every side. The rows move closer together once more than 7
    // pixels of the full height are lost: without the screen size part, a screen 150 high gives a
    // panel of 142 and the normal spacing, one 140 high gives 132, below 138, and the compact one.
    Panel() {
        const int full = hasScreenSize() ? 187 : 145;
        const int w = std::min(200, GameCanvas::w() - 8), h = std::min(full, GameCanvas::h() - 8);
        box = {(GameCanvas::w() - w) / 2, (GameCanvas::h() - h) / 2, w, h};
        isCompact = h < full - 7;
    }

    int step() const { return isCompact ? 18 : 21; }
    Box inner() const {
        const int size = isCompact ? 33 : 42; // the part with the size of the screen
        // With the normal spacing this is 3 * 21 + 7 = 70 high, or 112 with the part for the
        // screen size.
        return {box.x + 8, box.y + 25, box.w - 16, rows * step() + 7 + (hasScreenSize() ? size : 0)};
    }
    // One pixel less than the step, so that neighbouring rows don't overlap. Normally they begin
    // 29, 50 and 71 below the top of the panel and are 20 high.
    Box row(int i) const { return {box.x + 8, box.y + 29 + i * step(), box.w - 16, step() - 1}; }
    int separator() const { return box.y + (isCompact ? 85 : 97); }
    // Centres a button 110 wide: in a panel of 200 it begins at (200 - 126) / 2 + 8 = 45, which
    // leaves 45 on the right as well.
    Box screenSize() const { return {box.x + (box.w - 126) / 2 + 8, box.y + (isCompact ? 89 : 107), 110, 22}; }
    Box close() const { return {box.x + (box.w - 76) / 2, box.y + box.h - 30, 76, 22}; }
};

// One row of the panel. The state is asked for at each painting and not copied, so the box shows a
// change made elsewhere too. Plain function pointers do, as long as the lambdas capture nothing.
struct Choice {
    const char* label;
    bool (*isOn)();
    void (*toggle)();
};
// In the order of the rows from the top. The first two are worded as muting, so their box is
// checked while the switch is off; each passes the other switch on unchanged.
const std::array<Choice, rows> choices{{
    {texts::muteMusic, [] { return !mSound::isMusic(); },
     [] { mSound::setSwitches(!mSound::isMusic(), mSound::isSound(), LoginScreen::MusicRandom()); }},
    {texts::muteSounds, [] { return !mSound::isSound(); },
     [] { mSound::setSwitches(mSound::isMusic(), !mSound::isSound(), LoginScreen::MusicRandom()); }},
    {texts::smallPictures, [] { return ResourceQuality::WantedLow(); },
     [] { ResourceQuality::SetWantedLow(!ResourceQuality::WantedLow()); }},
}};

void ask(const std::string& question, const std::string& yes, std::function<void()> act,
         std::function<void()> refuse, bool isForGood) {
    // The dialog has to go before the action runs: clearData() opens a message, which closing
    // afterwards would remove.
    auto command = [](const std::string& caption, std::function<void()> then) {
        return make<iCommand>(caption, [then] {
            GameCanvas::end_Dialog();
            then();
        });
    };
    Ref<iCommand> no = command(texts::cancel, std::move(refuse));
    no->isWayOut = true;
    const Ref<iCommand> agree = command(yes, std::move(act));
    using Buttons = GameCanvas::Commands;
    // Where the act can't be undone the refusal stands first, elsewhere the agreement.
    GameCanvas::start_Select_Dialog(question, isForGood ? Buttons{no, agree} : Buttons{agree, no});
}

// Refusing opens the panel again, because clickOnPanel() has closed it before asking.
void askForScreenSize() {
    ask(
        texts::askToExit, texts::agree, Main::changeWindowSize, [] { LoginSettingDialog::isShowSetting() = true; },
        false);
}

// doClearAndReloadData() shows its own message on success. On failure part of the data may already
// be gone, since it throws after trying everything.
void clearData() {
    try {
        LoginScreen::doClearAndReloadData();
    } catch (const std::exception& error) {
        host::logError(std::string("ClearData ex: ") + error.what());
        GameCanvas::start_Ok_Dialog(texts::notCleared);
    }
}

// Adds a line about the account that would be lost: a special one for a guest, the user's name for
// any other, nothing when no account is known.
void askToClearData() {
    std::string question = texts::askToClear;
    Account account = LoginScreen::knownAccount();
    if (account.isAutomatic())
        question += "\n" + T().matTKchoiNgay;
    else if (!account.isEmpty())
        question += "\n" + T().matTKdaLuu + account.user;
    ask(
        question, texts::clear, clearData, [] {}, true);
}

void clickOnCorners() {
    // While a dialog is open its buttons may lie over the corners, so taps are left to it.
    if (GameCanvas::currentDialog() || GameCanvas::subDialog()) return;
    if (settingsCorner().isTapped()) {
        GameCanvas::useTap();
        LoginSettingDialog::isShowSetting() = true;
    } else if (clearCorner().isTapped()) {
        GameCanvas::useTap();
        askToClearData();
    }
}

// A tap on a row switches it and leaves the panel open. The two buttons close the panel, and so
// does a tap outside it; one on the bare panel has no effect but is used up all the same.
void clickOnPanel() {
    Panel panel;
    GameCanvas::useTap();
    for (int i = 0; i < rows; ++i)
        if (panel.row(i).isTapped()) return choices[i].toggle();
    bool isScreenSize = hasScreenSize() && panel.screenSize().isTapped();
    if (!isScreenSize && !panel.close().isTapped() && panel.box.isTapped()) return;
    // Closed before the question appears, because BlocksInput() holds while the panel is open.
    LoginSettingDialog::isShowSetting() = false;
    if (isScreenSize) askForScreenSize();
}

void paintCheckbox(mGraphics& g, int x, int y, bool isChecked) {
    auto square = [&](int inset, int size, int fill, int edge) {
        g.setColor(fill);
        g.fillRect(x + inset, y + inset, size, size);
        g.setColor(edge);
        g.drawRect(x + inset, y + inset, size - 1, size - 1);
    };
    // The mark lies 2 pixels inside the box on each side: 2 + 9 + 2 = 13.
    square(0, 13, 0x181818, 0xFEA500);
    if (isChecked) square(2, 9, 0x44D920, 0x1B8000);
}

void paintButton(mGraphics& g, const Box& box, const char* caption) {
    AvMain::paintDialog(g, box.x, box.y, box.w, box.h, 1);
    mFont::tahoma_7b_white.drawString(g, caption, box.x + box.w / 2, box.y + 4, mFont::CENTER);
}

void paintCorners(mGraphics& g) {
    constexpr int gold = 0xFEA500, hub = 0x734812;
    int bottom = GameCanvas::h();
    AvMain::paintDialog(g, 5, bottom - 24, settingsCorner().w - 3, 20, 1);
    // The wheel is 10 wide. In the narrow corner, drawn from 5 with a width of 38, it begins at 19
    // and so sits in the middle; otherwise it moves left to make room for the text.
    const int wheel = isNarrow() ? 19 : 11;
    g.setColor(gold);
    g.fillRect(wheel, bottom - 16, 10, 4);
    g.fillRect(wheel + 3, bottom - 19, 4, 10);
    g.fillRect(wheel + 1, bottom - 18, 8, 8);
    g.setColor(hub);
    g.fillRect(wheel + 4, bottom - 15, 2, 2);
    constexpr int white = 0;
    if (!isNarrow()) {
        mFont::tahoma_7b_white.drawString(g, texts::settings, 46, bottom - 21, mFont::CENTER);
        AvMain::FontBorderColor(g, texts::clearData, GameCanvas::w() - 40, bottom - 19, mFont::CENTER, white);
        return;
    }
    const Box corner = clearCorner();
    int y = corner.y;
    for (const std::string& line : mFont::tahoma_7b_white.splitFontArray(texts::clearData, corner.w)) {
        AvMain::FontBorderColor(g, line, corner.x + corner.w / 2, y, mFont::CENTER, white);
        // Lines stand 12 apart, so two of them begin 26 and 14 above the bottom edge.
        y += cornerHeight / 2 - 1;
    }
}

void paintPanel(mGraphics& g) {
    constexpr int parchment = 0xE2CCA0, wood = 0x786C5C, woodEdge = 0x483C30;
    constexpr int veil = 0;
    Panel panel;
    const Box& box = panel.box;
    g.drawRecAlpa(0, 0, GameCanvas::w(), GameCanvas::h(), veil);
    g.setColor(parchment);
    g.fillRect(box.x + 4, box.y + 4, box.w - 8, box.h - 8);
    AvMain::paintDialog(g, box.x, box.y, box.w, box.h, 0);
    AvMain::paintDialogNew(g, box.x, box.y, box.w, box.h, 0);
    mFont::tahoma_7b_brown.drawString(g, texts::settings, box.x + box.w / 2, box.y + 8, mFont::CENTER);

    Box inner = panel.inner();
    g.setColor(wood);
    g.fillRect(inner.x, inner.y, inner.w, inner.h);
    g.setColor(woodEdge);
    g.drawRect(inner.x, inner.y, inner.w, inner.h);
    for (int i = 0; i < rows; ++i) {
        // Four pixels below the top of the row that takes the tap; the box of 13 then just fits
        // the 17 of a compact row.
        int y = box.y + 33 + i * panel.step();
        paintCheckbox(g, box.x + 16, y, choices[i].isOn());
        mFont::tahoma_7b_white.drawString(g, choices[i].label, box.x + 34, y, mFont::LEFT);
    }
    paintButton(g, panel.close(), texts::close);
    if (!hasScreenSize()) return;
    g.setColor(0x5F5448);
    g.fillRect(box.x + 14, panel.separator(), box.w - 28, 1);
    g.setColor(0x8A7C6E);
    g.fillRect(box.x + 14, panel.separator() + 1, box.w - 28, 1);
    paintButton(g, panel.screenSize(), Main::level() == 1 ? texts::largeScreen : texts::smallScreen);
}

bool isLoginScreen() { return GameCanvas::currentScreen() == GameCanvas::login(); }

} // namespace

// Stays true for a while after the panel has closed, until UpdateKey() has seen the touch end.
bool LoginSettingDialog::BlocksInput() { return isShowSetting() || swallowPointerUntilRelease(); }

void LoginSettingDialog::UpdateKey() {
    // The panel is closed but its touch may go on. Movement and release are wiped out, and the
    // flag drops in the first call that finds the pointer up; that call is still swallowed.
    if (!isShowSetting() && swallowPointerUntilRelease()) {
        GameCanvas::isPointerRelease() = GameCanvas::isPointerMove() = false;
        GameCanvas::useTap();
        swallowPointerUntilRelease() = GameCanvas::isPointerDown();
        return;
    }
    // Leaving the login screen closes the panel too, so it isn't found open on the return.
    if (!isLoginScreen() || (isShowSetting() && TabInput::wantsBack())) {
        isShowSetting() = false;
        return;
    }
    // Set in each call while the panel is open, so the rest of the touch is caught whichever way
    // the panel closes.
    if (isShowSetting()) swallowPointerUntilRelease() = true;
    if (!GameCanvas::isPointerClick()) return;
    isShowSetting() ? clickOnPanel() : clickOnCorners();
}

void LoginSettingDialog::Paint(mGraphics& g) {
    if (!isLoginScreen() || GameCanvas::currentDialog() || GameCanvas::subDialog()) return;
    isShowSetting() ? paintPanel(g) : paintCorners(g);
}

} // namespace duskhold
