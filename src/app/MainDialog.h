#pragma once

#include "app/AvMain.h"

#include <string>
#include <vector>

namespace duskhold {

// A window in one of the canvas's two dialog slots. Logical pixels.
class MainDialog : public AvMain {
public:
    int xDia = 0, yDia = 0, wDia = 0, hDia = 0;
    std::vector<std::string> strinfo;
    // Another number each time that a dialog opens.
    int opening = 0;
    // The player has opened it himself.
    bool isOwn = false;
    // It says what has happened, or the server asks something. When that came by itself, it stays open over the
    // next screen.
    bool isNews = false;
    bool cameByItself() const { return isNews && !isOwn; }
    // The player has done his part: what the server says ends it, an answer or even a passing notice.
    enum Wait { NOTHING, ANSWER, NOTICE } waitsFor = NOTHING;

    // What an answer costs, and with it how long the player must have had the dialog before him (FirstMoment).
    enum class Stake {
        Nothing,   // it shows something, or lets him set it
        Notice,    // it can only be closed
        OwnAnswer, // he has asked for the question himself
        Answer     // somebody else asks
    };
    virtual Stake stake() const { return Stake::Nothing; }
    bool isQuestion() const { return stake() >= Stake::OwnAnswer; }

    // Whether the key writes something, or leads to the next field.
    virtual bool isTyping([[maybe_unused]] int keyCode) const { return false; }
    // Whether the player has written something. Then it stays open over the next screen, too. A form whose answer
    // stands in it from the beginning says that it is written.
    virtual bool isWritten() const { return false; }
    virtual bool closesByItself() const { return false; }
    // It has come into a slot.
    virtual void onOpened() {}
    // It has the input, perhaps again.
    virtual void onFront() {}
    // It has left its slot.
    virtual void onClosed() {}
};

} // namespace duskhold
