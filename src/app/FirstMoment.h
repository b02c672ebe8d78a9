#pragma once

namespace duskhold {

// Decides which presses count. Whatever asks something is read before it is answered: until the player has seen it
// for half a second, a press only makes that moment begin again. Who hammers a key, or clicks twice, answers
// nothing until he pauses. Who was playing when it came up, and not asking for anything, looks elsewhere: he has
// more than a second.
//
// It goes by the clock and by what is drawn: a window that opens in a background tab, under another one or while
// the program is minimised has its moment when it comes into view. Typing, choosing with the arrows and scrolling
// are no answers, nor is it one to leave what the player has opened himself.
class FirstMoment {
public:
    // In each frame: the player sees what has the input.
    static void onPaint();
    // What has the input shows something new, or has come into view again.
    static void begin();
    // Whether the player hasn't seen it for long enough yet.
    static bool isOn();
    // The player has used a skill by a key that comes no other way.
    static void onSkillKey();
    // Somebody has chosen a command. If it was the player, he awaits what comes next.
    static void onCommand();

    // Whether the key that goes down counts. Codes are those of MyKeyMap.
    static bool takesKey(int code);
    // The same for Escape, and the back button of a phone.
    static bool takesBack();

    // The pointer goes down. Logical pixels.
    static void press(int x, int y);
    // Whether that counts in what has the input now.
    static bool takesPointer();
};

} // namespace duskhold
