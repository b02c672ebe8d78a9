#pragma once

#include "platform/PerTab.h"

#include <array>

namespace duskhold {

// Keys and pointer. Positions are logical pixels.
namespace GameCanvas {

// --- keys, set until somebody clears them ---
// Indexes: 0 to 6 digits (5 also line feed), 10 *, 11 #, 12 and 13 the softkeys, 27 to 29 the digits 7 to 9,
// 30 w, 31 to 34 up, down, left, right, 36 select, 37 c, 38 s, 39 a, 40 d; 21, 23, 25, 27, 29 r, t, y, u, i.
// While a dialog, the menu or a screen other than the game has the input, arrows and Return also set 2, 8, 4,
// 6 and 5; clearing one index of such a key clears both.
using Keys = std::array<bool, 41>;
extern PerTab<Keys> keyMyHold, keyMyPressed;
// The last typed character, 0 after its release.
extern PerTab<int> keyAsciiPress;
// The player has used a key since he last used the pointer.
extern PerTab<bool> areKeysInUse;
// What the player has pressed is carried out: a window that opens now is his own.
extern PerTab<bool> isHandAtWork;

// --- pointer ---
// Where it is, and where it went down.
extern PerTab<int> px, py, pxLast, pyLast;
extern PerTab<bool> isPointerDown;
// It has moved far enough to drag.
extern PerTab<bool> isPointerMove;
// It went up in this tick; isPointerClick unless the gesture counts for nothing, isPointerSelect where it had gone
// down, which is a tap.
extern PerTab<bool> isPointerRelease, isPointerClick, isPointerSelect;
// The gesture is used up: its end is no tap.
extern PerTab<bool> isPointerEnd;
// Another number for each press. A window that opens or closes ends the gesture, too: what it began in one
// window it doesn't finish in the next.
extern PerTab<int> gesture;

// Codes are those of MyKeyMap, positions device pixels.
void keyPressed(int code);
void keyReleased(int code);
void pointerPressed(int x, int y);
void pointerDragged(int x, int y);
void pointerReleased(int x, int y);

// The arrows choose something in a window or on a page: they don't steer the character.
bool isPadUsed();
inline bool isKeyPressed(int key) { return keyMyPressed().at(key); }
// Whether the own character is to walk: an index of keyMyHold on a computer, else 0 down, 1 up, 2 left, 3
// right.
bool keyMove(int direction);
// These also forget that the pointer is down or was just released.
void clearKeyHold();
void clearKeyHold(int key);
void clearKeyPressed();
void clearKeyPressed(int key);
// Forgets all input.
void clearAll();

// Whether the pointer is in a rectangle, edges included: anyhow, while it is down or was just released, when
// it went down, and for a tap.
bool isPoint(int x, int y, int w, int h);
bool isPointer(int x, int y, int w, int h);
bool isPointLast(int x, int y, int w, int h);
bool isPointSelect(int x, int y, int w, int h);
// Whether the mouse points at the rectangle, pressed or not.
bool isMouseOver(int x, int y, int w, int h);
// Steps of the wheel in this tick, if the mouse is over the rectangle. Positive away from the player.
float wheelOver(int x, int y, int w, int h);
// Forgets taps and keys that nobody has used, so that they don't answer what opens now.
void dropPendingInput();

} // namespace GameCanvas

} // namespace duskhold
