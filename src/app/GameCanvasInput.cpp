/*
 * Turns key and pointer events into flags for each tab, which other code polls. A key code goes to
 * what is open in front and then sets its index in keyMyHold and keyMyPressed. A press starts a
 * gesture, drags move px and py, and the release settles whether it was a click, a tap or nothing.
 * takeTap and takeClick use the result up, so that the next rectangle asked doesn't answer as
 * well. dropPendingInput spoils a gesture that is still running.
 */
#include "app/GameCanvasInput.h"

#include "app/FirstMoment.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Main.h"
#include "app/MainDialog.h"
#include "app/MainScreen.h"
#include "app/Menu2.h"
#include "app/newinput.h"
#include "game/PaintInfoGameScreen.h"
#include "host/Input.h"
#include "platform/MyKeyMap.h"
#include "platform/mGraphics.h"
#include "social/ChatTextField.h"
#include "tabs/TabInput.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>

namespace duskhold {

PerTab<GameCanvas::Keys> GameCanvas::keyMyHold, GameCanvas::keyMyPressed;
PerTab<int> GameCanvas::keyAsciiPress;
PerTab<bool> GameCanvas::areKeysInUse, GameCanvas::isHandAtWork;
PerTab<int> GameCanvas::px, GameCanvas::py, GameCanvas::pxLast, GameCanvas::pyLast;
PerTab<bool> GameCanvas::isPointerDown, GameCanvas::isPointerRelease, GameCanvas::isPointerSelect,
    GameCanvas::isPointerMove, GameCanvas::isPointerClick, GameCanvas::isPointerEnd;
PerTab<int> GameCanvas::gesture;

namespace {

// Logical pixels: how far a tap may wander, and from where on the pointer drags.
constexpr int tapDistance = 5, dragDistance = 15;

// The button or the finger is down, whatever became of the gesture.
PerTab<bool> isPressed;

// Which key index a code sets.
struct KeyIndex {
    int code, index;
};
constexpr KeyIndex keyIndexes[] = {
    {'0', 0},
    {'1', 1},
    {'2', 2},
    {'3', 3},
    {'4', 4},
    {'5', 5},
    {'6', 6},
    {'7', 27},
    {'8', 28},
    {'9', 29},
    {'\n', GameKey::CHOOSE},
    {'*', GameKey::STAR},
    {'#', GameKey::HASH},
    {-6, GameKey::SOFT_LEFT},
    {KeyCode::SOFT_LEFT, GameKey::SOFT_LEFT},
    {-7, GameKey::SOFT_RIGHT},
    {KeyCode::SOFT_RIGHT, GameKey::SOFT_RIGHT},
    {'w', GameKey::W},
    {KeyCode::UP, GameKey::ARROW_UP},
    {KeyCode::DOWN, GameKey::ARROW_DOWN},
    {KeyCode::LEFT, GameKey::ARROW_LEFT},
    {KeyCode::RIGHT, GameKey::ARROW_RIGHT},
    {KeyCode::FIRE, GameKey::RETURN},
    {'c', GameKey::C},
    {'s', GameKey::S},
    {'a', GameKey::A},
    {'d', GameKey::D},
};

// Letters that use skills. They stay held until the character has used them.
constexpr KeyIndex skillLetters[] = {{'r', 21}, {'t', 23}, {'y', 25}, {'u', 27}, {'i', 29}};

constexpr int none = -1;

// Callers have to test for none before they use the result as an index: -1 lies outside the
// arrays.
template <std::size_t count> int indexOf(const KeyIndex (&keys)[count], int code) {
    auto found = std::ranges::find(keys, code, &KeyIndex::code);
    return found == std::end(keys) ? none : found->index;
}

// The arrows and Return, and what they choose: dialogs, menus and lists ask for that.
constexpr int padKeys[][2] = {{GameKey::ARROW_UP, GameKey::UP},
                              {GameKey::ARROW_DOWN, GameKey::DOWN},
                              {GameKey::ARROW_LEFT, GameKey::LEFT},
                              {GameKey::ARROW_RIGHT, GameKey::RIGHT},
                              {GameKey::RETURN, GameKey::CHOOSE}};

bool isGameScr() { return GameCanvas::currentScreen() && GameCanvas::currentScreen()->isGameScr(); }

// Clears a key, and while the arrows also count as digits, the other index of the same key.
void clear(GameCanvas::Keys& keys, int key) {
    keys.at(key) = false;
    // keyPressed sets both indexes of an arrow then, so clearing one alone would let the same
    // press count again: clearing GameKey::UP, 2, takes ARROW_UP, 31, along.
    if (!GameCanvas::isPadUsed()) return;
    for (auto& [arrow, digit] : padKeys)
        if (key == arrow || key == digit) keys[arrow] = keys[digit] = false;
}

// isPressed stays as it is: the finger may still be down, and dropPendingInput needs to know that.
void endPointer() { GameCanvas::isPointerDown() = GameCanvas::isPointerRelease() = false; }

bool isIn(int px, int py, int x, int y, int w, int h) { return px >= x && px <= x + w && py >= y && py <= y + h; }

} // namespace

void GameCanvas::noteActivity() {
    PaintInfoGameScreen::timeDoNotClick() = GameCanvas::timeNow();
    PaintInfoGameScreen::isShowInGame() = true;
}

// --- keys ---

bool GameCanvas::isPadUsed() { return front() < Front::ChatLine || !isGameScr(); }

void GameCanvas::keyPressed(int code) {
    bool isTyped = (code >= '0' && code <= '9') || (code >= 'A' && code <= 'z') || code == '\b' || code == '\n' ||
                   code == '\r' || code == ' ';
    if (isTyped) keyAsciiPress() = code;
    areKeysInUse() = true;
    noteActivity();

    // One receiver alone gets the code: the second slot only when the first is empty, the chat
    // line only without dialogs, the screen last.
    if (Ref<MainDialog> dialog = currentDialog())
        dialog->keypress(code);
    else if (Ref<MainDialog> dialog = subDialog())
        dialog->keypress(code);
    else if (ChatTextField::isShow())
        ChatTextField::gI()->keyPressed(code);
    else if (currentScreen())
        currentScreen()->keyPress(code);

    FirstMoment::onKey(code);
    auto set = [](int index) {
        if (index != none) keyMyHold()[index] = keyMyPressed()[index] = true;
    };
    if (isTyped) set(indexOf(skillLetters, std::tolower(code)));
    // Elsewhere this digit is only a character.
    if (code == '5' && (!isGameScr() || ChatTextField::isShow())) return;
    // While the pad is in use an arrow sets two indexes: KeyCode::DOWN gives ARROW_DOWN, 32, and
    // then GameKey::DOWN, 8. Otherwise it sets 32 alone.
    int index = indexOf(keyIndexes, code);
    set(index);
    if (!isPadUsed()) return;
    for (auto& [arrow, digit] : padKeys)
        if (index == arrow) set(digit);
}

void GameCanvas::keyReleased(int code) {
    keyAsciiPress() = 0;
    // The skill letters aren't in keyIndexes, so they come out as none and stay held.
    int index = indexOf(keyIndexes, code);
    if (index == none || code == 'c') return; // this one stays held until the character has used it
    keyMyHold()[index] = false;
    // For other keys the pressed flag outlives the release, so a short press still counts if
    // nobody has looked at it in between.
    if (code == '3' || code == '\n') keyMyPressed()[index] = false;
    // Whether the pad is in use isn't asked here: a window may have closed since the press, and
    // the digit would stay held.
    for (auto& [arrow, digit] : padKeys)
        if (index == arrow) keyMyHold()[digit] = false;
}

bool GameCanvas::keyMove(int direction) {
    if (newinput::IsEditingText()) return false;
    // The argument is read in two ways. Here it is an index, and one outside 0 to 40 throws; below
    // it is a row of keys, and one outside 0 to 3 gives false.
    if (Main::isPC()) return keyMyHold().at(direction);
    constexpr int keys[][3] = {{GameKey::S, GameKey::DOWN, 28},
                               {GameKey::W, GameKey::UP, 22},
                               {GameKey::A, GameKey::LEFT, 24},
                               {GameKey::D, GameKey::RIGHT, 26}};
    if (direction < 0 || direction >= int(std::size(keys))) return false;
    return std::ranges::any_of(keys[direction], [](int key) { return keyMyHold()[key]; });
}

void GameCanvas::clearKeyHold() {
    keyMyHold().fill(false);
    endPointer();
}

void GameCanvas::clearKeyHold(int key) {
    clear(keyMyHold(), key);
    endPointer();
}

void GameCanvas::clearKeyPressed() {
    keyMyPressed().fill(false);
    endPointer();
}

void GameCanvas::clearKeyPressed(int key) {
    clear(keyMyPressed(), key);
    endPointer();
}

void GameCanvas::clearAll() {
    clearKeyHold();
    clearKeyPressed();
    isPointerSelect() = isPointerMove() = isPointerClick() = false;
}

void GameCanvas::clearAllButSteps() {
    using namespace GameKey;
    // A copy, since clearAll empties the array itself. Only held flags come back; the pressed ones
    // stay cleared.
    const Keys held = keyMyHold();
    clearAll();
    for (int key : {ARROW_UP, ARROW_DOWN, ARROW_LEFT, ARROW_RIGHT, W, A, S, D}) keyMyHold()[key] = held[key];
}

// Doesn't call clearKeyHold, which would reset isPointerDown too. If the finger is still down,
// isPointerEnd makes its coming release count for nothing; if it is up, isPointerEnd becomes
// false.
void GameCanvas::dropPendingInput() {
    keyMyHold().fill(false);
    keyMyPressed().fill(false);
    ++gesture();
    isPointerSelect() = isPointerClick() = isPointerRelease() = false;
    isPointerEnd() = isPressed();
}

// --- pointer ---

void GameCanvas::pointerPressed(int x, int y) {
    noteActivity();
    areKeysInUse() = false;
    x /= mGraphics::zoomLevel();
    y /= mGraphics::zoomLevel();
    ++gesture();
    isPointerDown() = isPressed() = true;
    isPointerRelease() = isPointerSelect() = isPointerMove() = isPointerEnd() = false;
    pxLast() = px() = x;
    pyLast() = py() = y;
}

void GameCanvas::pointerDragged(int x, int y) {
    px() = x / mGraphics::zoomLevel();
    py() = y / mGraphics::zoomLevel();
    // One axis is enough. Coming back to the start doesn't undo it: such a gesture is no tap any
    // more.
    if (std::abs(px() - pxLast()) >= dragDistance || std::abs(py() - pyLast()) >= dragDistance)
        isPointerMove() = true;
}

void GameCanvas::pointerReleased(int x, int y) {
    // px and py are still those of the last press or drag here. At a zoom of 2, going down at 100
    // and dragging to 112 gives 50 and 56: 6 is more than tapDistance, so it is no tap, yet less
    // than dragDistance, so it may still be a click.
    bool isNear = std::abs(px() - pxLast()) <= tapDistance && std::abs(py() - pyLast()) <= tapDistance;
    // A drag is a click without asking FirstMoment::takesClick. This has to be settled before
    // clearAllButSteps, which resets isPointerMove.
    bool isClick = !isPointerEnd() && (isPointerMove() || FirstMoment::takesClick());
    bool isTap = isClick && isNear && !isPointerMove();
    clearAllButSteps();
    isPointerClick() = isClick;
    isPointerSelect() = isTap;
    isPointerRelease() = true;
    isPointerEnd() = isPressed() = false;
    px() = x / mGraphics::zoomLevel();
    py() = y / mGraphics::zoomLevel();
}

bool GameCanvas::isPoint(int x, int y, int w, int h) { return isIn(px(), py(), x, y, w, h); }

bool GameCanvas::isPointer(int x, int y, int w, int h) {
    return (isPointerDown() || isPointerRelease()) && isPoint(x, y, w, h);
}

bool GameCanvas::isPointLast(int x, int y, int w, int h) { return isIn(pxLast(), pyLast(), x, y, w, h); }

bool GameCanvas::isPointSelect(int x, int y, int w, int h) { return isPointerSelect() && isPoint(x, y, w, h); }

bool GameCanvas::takeTap(int x, int y, int w, int h) { return isPointerSelect() && takeClick(x, y, w, h); }

// A drag that ends inside the rectangle counts too, wherever it began, since px and py are by then
// the point of release.
bool GameCanvas::takeClick(int x, int y, int w, int h) {
    const bool isClicked = isPointerClick() && isPoint(x, y, w, h);
    if (isClicked) useTap();
    return isClicked;
}

void GameCanvas::useTap() { isPointerSelect() = isPointerClick() = false; }

bool GameCanvas::isMouseOver(int x, int y, int w, int h) {
    // The pointer functions above set px and py only on a press, drag or release, so a mouse that
    // merely hovers has to be looked up directly.
    host::Point mouse = host::input().pointer();
    int zoom = mGraphics::zoomLevel();
    return isIn(int(mouse.x) / zoom, int(mouse.y) / zoom, x, y, w, h);
}

float GameCanvas::wheelOver(int x, int y, int w, int h) { return isMouseOver(x, y, w, h) ? TabInput::wheel() : 0; }

} // namespace duskhold
