#pragma once

#include "app/BoxDialog.h"
#include "platform/PerTab.h"

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace duskhold {

class PetItem;

// A message to the player, or a small panel with something to see or to set. Each kind is a class in
// app/dialogs/; GameCanvas's start_..._Dialog functions make one and open it.
class MsgDialog : public BoxDialog {
public:
    // What a button without a target means to the dialog that it closes, by action code. Other codes only close.
    enum Answer { CLOSE = -1, LOGIN_AGAIN = 0, EXIT = 6, CANCEL_LOGIN = 7, ARENA = 15, BLANK_LOGIN = 16 };

    void update() override;
    void commandTab(int index, int subIndex) override;

    // Closes the dialog a second after it took the input.
    void CloseAfterOneSecond() { autoCloseDelay = 1000; }
    bool closesByItself() const override { return autoCloseDelay > 0; }
    // Whether a text of the server tells of a present for logging in.
    static bool IsLoginRewardNotice(std::string_view content);

    // --- after a lost connection ---
    // Offers to log in again, if the player was in the game, and to leave. Counts down to the automatic login.
    static void showDisconnect();

    // --- automatic play, as the player set it ---
    // Below how many percent of health and of mana a potion is drunk, and whether the strongest comes first.
    static constexpr std::array usualHPMP{50, 50};
    static PerTab<std::array<int, 2>> mHPMP;
    static PerTab<bool> isUutien;
    // The own buff skills: whether each is kept up, and its place in TabSkillsNew::vecPaintSkill.
    struct BuffSlot {
        int id;
        bool isOn;
        int paintSkill;
    };
    static PerTab<std::vector<BuffSlot>> Autobuff;

    // --- download of character parts: how many were asked for, and how many have been answered ---
    static PerTab<int> maxupdate, curupdate;

    // --- the pet that is looked at, and where it is: isInven_Equip is INVEN or EQUIP ---
    static constexpr int INVEN = 0, EQUIP = 1;
    static PerTab<Ref<PetItem>> pet;
    static PerTab<int> isInven_Equip;

protected:
    // Ends typing and walking.
    MsgDialog();

    // One tick of the kind, after keys and pointer. Not called once the dialog is closed.
    virtual void updateKind() {}

private:
    bool closesNow();

    // Milliseconds; 0 for none.
    int64_t autoCloseDelay = 0, autoCloseDeadline = 0;
};

} // namespace duskhold
