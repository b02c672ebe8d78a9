/*
 * Shows the settings of automatic play as a scrolling list of rows, together with two buttons over
 * the game. The table of rows drives everything: each row gives a title, a function for its
 * present state and a function for a tap, and painting, keys and pointer all work by its index.
 * UpdateKey() decides whether letters, the open panel or the buttons get the input, and
 * updatePanel() turns keys or a pointer press into a row. Scroll position, focused row and running
 * drag are kept per tab and are set anew by ShowModMenu().
 */
#include "automation/ModMenuUI.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/ListNew.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "app/newinput.h"
#include "automation/AutoZone2.h"
#include "automation/FrameRateSettings.h"
#include "automation/ModManager.h"
#include "automation/UtilityMenu.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/GameButtonLabel.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"
#include "tabs/TabInput.h"
#include "texts/AutoTexts.h"
#include "world/Player.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>
#include <optional>
#include <utility>

namespace duskhold {

namespace texts = ModTexts;

PerTab<bool> ModMenuUI::isShow;

namespace {

// --- the rows ---

ModSettings& settings() { return ModManager::settings(); }

// The setting is a template argument, so each one yields a plain function without captures that
// fits into the table of rows.
template <bool ModSettings::*setting> std::string flag() { return ModManager::Flag(settings().*setting); }

template <bool ModSettings::*setting> void toggle() {
    settings().*setting = !(settings().*setting);
    ModManager::SaveSettings();
}

std::string revivalState() {
    if (!settings().isAutoRevive) return ModManager::Flag(false);
    return settings().reviveType == ModSettings::IN_PLACE ? texts::revivedInPlace : texts::revivedInVillage;
}

// Off, in the village, in place.
void cycleRevival() {
    // Both old values are read before either is changed. Off becomes village, village becomes in
    // place, and in place becomes off; reviveType then still says in place, but the next tap sets
    // it back to village because wasOn is false.
    bool wasOn = settings().isAutoRevive, wasInPlace = settings().reviveType == ModSettings::IN_PLACE;
    settings().isAutoRevive = !wasOn || !wasInPlace;
    if (settings().isAutoRevive) settings().reviveType = wasOn ? ModSettings::IN_PLACE : ModSettings::VILLAGE;
    ModManager::SaveSettings();
}

void toggleAttack() { ModManager::setAutoAttack(!settings().isAutoAttack); }

void cycleTarget() {
    ModManager::CycleSwitchTarget();
    ModManager::SaveSettings();
}

void cycleSpeed() {
    ModManager::CycleSpeed();
    ModManager::SaveSettings();
}

void toggleKeepScreen() {
    // The setting must be changed first, since the screen timeout is applied right after it.
    toggle<&ModSettings::isKeepScreen>();
    ModManager::ApplyScreenTimeout();
}

void showUtilityMenu() { UtilityMenu::gI()->showMenu(); }

using Settings = ModSettings;
// The place in this table is the row's index for scrolling, focus and taps. The list's length is
// taken from it as well, so a new row needs no other change here.
constexpr struct {
    const char* title;
    // What stands behind the title.
    std::string (*state)();
    void (*tap)();
} rows[] = {
    {texts::attack, flag<&Settings::isAutoAttack>, toggleAttack},
    {texts::switchTarget, ModManager::GetSwitchTargetText, cycleTarget},
    {texts::login, flag<&Settings::isAutoLogin>, toggle<&Settings::isAutoLogin>},
    {texts::revive, revivalState, cycleRevival},
    {texts::pick, flag<&Settings::isAutoPick>, ModManager::showMenuPick},
    {texts::health, flag<&Settings::isAutoHp>, ModManager::showMenuHp},
    {texts::mana, flag<&Settings::isAutoMp>, ModManager::showMenuMp},
    {texts::mount, flag<&Settings::isAutoMount>, ModManager::showMenuMount},
    {texts::sell, flag<&Settings::isAutoSell>, ModManager::showMenuAutoSell},
    {texts::feedPet, flag<&Settings::isAutoFeedPet>, ModManager::showMenuFeedPet},
    {texts::speed, [] { return " " + ModManager::GetSpeedText(); }, cycleSpeed},
    {texts::keepScreen, flag<&Settings::isKeepScreen>, toggleKeepScreen},
    {texts::paidArea, [] { return ModManager::Flag(AutoZone2::Enabled()); }, AutoZone2::ShowMenu},
    {texts::frameRate, [] { return " " + std::to_string(FrameRateSettings::Limit()); },
     FrameRateSettings::ShowMenu},
    {texts::sacredFire, flag<&Settings::isAutoSacredFire>, toggle<&Settings::isAutoSacredFire>},
    {texts::sacredOil, flag<&Settings::isAutoSacredOil>, toggle<&Settings::isAutoSacredOil>},
    {texts::utilityMenu, [] { return std::string(); }, showUtilityMenu},
};

// --- where everything lies, logical pixels ---

struct Box {
    int x, y, w, h;
};

constexpr Box modButton{115, 4, 40, 18}, utilityButton{158, 4, 58, 18};

constexpr int width = 230, rowHeight = 30, aboveRows = 28, belowRows = 7;

// At most 240, and on a low window 4 pixels stay free above and below.
int height() { return std::min(240, GameCanvas::h() - 8); }
int left() { return (GameCanvas::w() - width) / 2; }
int top() { return (GameCanvas::h() - height()) / 2; }
// The part of the panel in which rows are seen. At the full height of 240 it is 240 - 28 - 7 = 205
// high.
Box view() { return {left() + 8, top() + aboveRows, 214, height() - aboveRows - belowRows}; }
// 17 rows of 30 are 510 high, so a view of 205 can scroll by 305. As the view is never higher than
// 205, this stays positive, which std::clamp in scrollTo() needs.
int longestScroll() { return static_cast<int>(std::size(rows)) * rowHeight - view().h; }
Box closeButton() { return {left() + 204, top() + 4, 24, 24}; }

// --- the pointer ---

PerTab<int> scroll;
// The row that the keys have chosen; -1 while the pointer is used.
PerTab<int> focus;

// A press that began on the rows. Once it has moved it scrolls, and is no tap.
struct Drag {
    bool hasMoved = false;
    // The point of the press and the scroll position at that time. Scrolling is reckoned from
    // these and not from step to step.
    int x, y, scroll;
};
PerTab<std::optional<Drag>> drag;

void scrollTo(int position) { scroll() = std::clamp(position, 0, longestScroll()); }

bool isOnGameScreen() { return GameCanvas::game() && GameCanvas::currentScreen() == GameCanvas::game(); }

bool takeClick(const Box& box) { return GameCanvas::takeClick(box.x, box.y, box.w, box.h); }

// Scrolls the rows under the pointer. Gives the row that was tapped, or -1.
int followPointer() {
    constexpr int none = -1, tapDistance = 5;
    Box box = view();
    bool isTouched = GameCanvas::isPointerDown() || GameCanvas::isPointerRelease();
    // A drag starts only if the last pointer position lies within the rows, so a press from
    // elsewhere that slides over them doesn't scroll.
    if (!drag() && isTouched && GameCanvas::isPointLast(box.x, box.y, box.w, box.h))
        drag() = Drag{false, GameCanvas::pxLast(), GameCanvas::pyLast(), scroll()};
    if (!drag()) return none;

    // dy is turned round: a pointer that goes up by 12 raises the scroll position by 12, and the
    // rows follow it.
    int dx = GameCanvas::px() - drag()->x, dy = drag()->y - GameCanvas::py();
    // Once set it stays set, so coming back to the starting point doesn't make a tap of a drag.
    drag()->hasMoved |= std::abs(dx) > tapDistance || std::abs(dy) > tapDistance;
    if (drag()->hasMoved) scrollTo(drag()->scroll + dy);
    if (GameCanvas::isPointerDown() && !GameCanvas::isPointerRelease()) return none;

    bool isTap = takeClick(box) && !drag()->hasMoved;
    drag().reset();
    GameCanvas::clearAll();
    GameCanvas::isPointerEnd() = true;
    // The scroll position is added before dividing: 40 pixels below the top of the view, scrolled
    // by 50, is 90 / 30 = row 3.
    return isTap ? (GameCanvas::py() + scroll() - box.y) / rowHeight : none;
}

// Gives the row that the keys have tapped, or -1.
int followKeys() {
    constexpr int last = static_cast<int>(std::size(rows)) - 1;
    // Using the pointer takes the focus away. The next arrow key then starts from -1 and lands on
    // row 0 in either direction.
    if (!GameCanvas::areKeysInUse()) focus() = -1;
    if (int step = AvMain::takeKey(GameKey::DOWN) - AvMain::takeKey(GameKey::UP)) {
        focus() = std::clamp(focus() + step, 0, last);
        const int y = focus() * rowHeight;
        // Moves the list only as far as the focused row needs. In a view of 205, row 8 spans 240
        // to 270, so the position must be between 65 and 240; from 0 it goes to 65, and from 100
        // it stays.
        scrollTo(std::clamp(scroll(), y + rowHeight - view().h, y));
    }
    // The choosing key is taken only while a row has the focus; otherwise it is left for others.
    return focus() >= 0 && AvMain::takeKey(GameKey::CHOOSE) ? focus() : -1;
}

} // namespace

void ModMenuUI::ShowModMenu() {
    isShow() = true;
    scroll() = 0;
    focus() = GameCanvas::areKeysInUse() ? 0 : -1;
    drag().reset();
}

void ModMenuUI::Hide() {
    // What was pressed in it doesn't steer the character.
    if (std::exchange(isShow(), false)) GameCanvas::clearAll();
    drag().reset();
}

// The settings that open a menu of their own hide behind Menu2, so its isModSettings mark counts
// as well.
bool ModMenuUI::isOpen() {
    const Menu2& menu = *GameCanvas::menu2();
    return isShow() || (menu.isShowMenu && menu.isModSettings);
}

void ModMenuUI::EnsureScreenContext() {
    if (isOnGameScreen()) return;
    // Asked before anything is closed, since Hide() changes the answer. After Hide() a true
    // isOpen() can only mean the menu.
    bool isAnythingOpen = isOpen();
    Hide();
    if (isOpen()) GameCanvas::menu2()->doCloseMenu();
    if (GameCanvas::isOpen(UtilityMenu::gI())) {
        GameCanvas::withdraw(UtilityMenu::gI());
        isAnythingOpen = true;
    }
    if (isAnythingOpen) GameCanvas::clearAll();
}

void ModMenuUI::UpdateKey() {
    using host::Key;
    EnsureScreenContext();
    // While text is edited or a dialog or menu is open, neither the shortcuts nor the panel get
    // input.
    if (!isOnGameScreen() || newinput::IsEditingText() || GameCanvas::currentDialog() || GameCanvas::subDialog() ||
        GameCanvas::menu2()->isShowMenu)
        return;
    bool hasLetters = !Player::isCapCha(); // else they answer the monster
    if (hasLetters && TabInput::GetKeyDown(Key::M)) return isShow() ? Hide() : ShowModMenu();
    if (hasLetters && (TabInput::GetKeyDown(Key::T) || TabInput::GetKeyDown(Key::U))) return showUtilityMenu();
    // This stands before the two buttons, so an open panel keeps them from being pressed.
    if (isShow()) return updatePanel();
    if (takeClick(modButton)) return ShowModMenu();
    if (takeClick(utilityButton)) showUtilityMenu();
}

// Each call handles one thing at most in this order: back, a row chosen by key, then wheel and
// pointer. A tap may open a menu or change the panel, so nothing follows it.
void ModMenuUI::updatePanel() {
    constexpr int wheelStep = 90;
    if (TabInput::wantsBack()) return Hide();
    scrollTo(scroll()); // the window may be higher by now
    if (int row = followKeys(); row >= 0) return rows[row].tap();
    // A wheel value of 1 moves the list up by 90, which is three rows; scrollTo() stops it at both
    // ends.
    if (float wheel = TabInput::wheel()) scrollTo(scroll() - static_cast<int>(wheel * wheelStep));
    int row = followPointer();
    // The index comes from pixels, so it is checked before it reaches the table. The close button
    // is tried only when no row was tapped.
    if (row >= 0 && row < static_cast<int>(std::size(rows)))
        rows[row].tap();
    else if (takeClick(closeButton()))
        Hide();
}

// --- painting ---

std::vector<std::string> ModMenuUI::captions() {
    // The states are asked anew at each call, so a painted row shows a change made elsewhere as
    // well.
    std::vector<std::string> captions;
    for (const auto& row : rows) captions.push_back(row.title + row.state());
    return captions;
}

namespace {

void paintButton(mGraphics& g, const Box& box, const char* caption, const mFont& font, host::Color color) {
    AvMain::paintDialog(g, box.x, box.y, box.w, box.h, 1);
    GameButtonLabel::Paint(caption, {float(box.x), float(box.y), float(box.w), float(box.h)}, font, color);
}

void paintRows(mGraphics& g) {
    constexpr int lineColor = 0x5F5448;
    int x = left(), y = view().y - scroll();
    // All rows are drawn, also those scrolled out of view; this clip, 2 pixels within the view,
    // and Clip::On cut them off.
    g.setClip(x + 9, view().y + 2, 212, view().h - 4);
    for (int row = 0; const std::string& caption : ModMenuUI::captions()) {
        if (row == focus()) {
            g.setColor(AvMain::SELECTED_COLOR);
            g.fillRect(x + 9, y + 1, 212, rowHeight - 1, Clip::On);
        }
        // The count goes up here, after the comparison with the focus. The first row gets no line
        // above it.
        if (row++ > 0) {
            g.setColor(lineColor);
            g.fillRect(x + 17, y, 196, 1, Clip::On);
        }
        mFont::tahoma_7b_white.drawString(g, caption, x + width / 2, y + 8, mFont::CENTER, Clip::On);
        y += rowHeight;
    }
}

} // namespace

void ModMenuUI::Paint(mGraphics& g) {
    // Nothing is painted when something ranks before the panel, nor on other screens.
    if (!isOnGameScreen() || GameCanvas::front() < GameCanvas::Front::ModPanel) return;
    GameCanvas::resetTrans(g);
    if (isShow()) return paintPanel(g);
    paintButton(g, modButton, texts::mod, mFont::tahoma_7b_yellow, host::Color::fromRgb(0xFFEB04));
    paintButton(g, utilityButton, texts::utilities, mFont::tahoma_7b_white, {});
}

void ModMenuUI::paintPanel(mGraphics& g) {
    constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
    constexpr int boxColor = 0x786C5C, frameColor = 0x483C30;
    const int x = left(), y = top();
    const Box box = view();
    AvMain::paintDialog(g, x, y, width, height(), 0);
    AvMain::paintDialogNew(g, x, y, width, height(), 0);
    mFont::tahoma_7b_brown.drawString(g, texts::panel, x + width / 2, y + 10, mFont::CENTER);
    g.setColor(boxColor);
    g.fillRect(x + 7, box.y, 216, box.h);
    g.setColor(frameColor);
    g.drawRect(x + 7, box.y, 216, box.h);
    paintRows(g);
    GameCanvas::resetTrans(g);
    // This list is built for its scroll bar alone; the position comes from scroll(), which stays
    // the only one that counts.
    ListNew list(box.x, box.y, box.w, box.h, rowHeight, static_cast<int>(std::size(rows)), longestScroll());
    list.cmx = scroll();
    list.paintScrollBar(g);
    // The middle is at x + 216, which is also the middle of the 24 wide closeButton() that begins
    // at x + 204. Without the picture the button still takes clicks.
    if (const auto& cross = PaintInfoGameScreen::fraCloseMenu())
        cross->drawFrame(0, x + 216, y + 14, 0, centre, g);
}

} // namespace duskhold
