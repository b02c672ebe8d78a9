#pragma once

namespace duskhold {

class iCommand;

// Two clicks so close to each other are one double click.
namespace DoubleClick {
constexpr int milliseconds = 250, distance = 15; // logical pixels
}

// Decides, once for each press, what it may do. Only what binds the player is guarded: he has it before his eyes
// for a moment first, in which he presses nothing else. How long that is depends on what an answer costs
// (MainDialog::Stake), and on whether his hand was in a fight. Everything else counts at once.
//
// It goes by what is drawn: a window that opens in another tab, under another one or while the program is
// minimised has its moment when it comes into view.
class FirstMoment {
public:
    // In each frame: the player sees what has the input.
    static void onPaint();
    // His own hand strikes, or leads the character somewhere.
    static void onBlow();
    static void onStep();
    // Whether it has struck a moment ago, and uses the keys. A talk that opens then has come by that of the fight.
    static bool isFighting();
    // Whether the key that struck goes on, in a series of presses.
    static bool isInSeries();

    // --- a press comes ---
    // A key goes down. Codes are those of MyKeyMap.
    static void onKey(int code);
    // The pointer goes up without a drag. False when that belongs to the click before.
    static bool takesClick();
    // Escape, or the back button of a phone. False when it is too early to leave.
    static bool takesBack();

    // Whether the last press may do what a command stands for. What isn't the player's hand may do all.
    static bool allows(const iCommand& command);
    // Whether it would be too early for some press now.
    static bool isOn();
};

} // namespace duskhold
