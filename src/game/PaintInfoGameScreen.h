#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"

#include <array>
#include <cstdint>
#include <string>

namespace duskhold {

class FrameImage;
class mGraphics;
class mImage;

// What is drawn over the game: the own character's state, the touch controls, news and notices.
class PaintInfoGameScreen {
public:
    // --- pictures that buttons and menus are drawn with ---
    static void loadImagePointer();
    static PerTab<Ref<FrameImage>> fraButton, fraButton2, fraBack, fraClose, fraCloseMenu, fraContact;
    // The quick bar: its icons, its end caps, and its body.
    static PerTab<std::array<Ref<FrameImage>, 11>> mfraIconQuick;
    static PerTab<Ref<mImage>> imgEndQuick, imgBackQuick;

    // The answers that the five hot keys give to a monster's key challenge, and their keys on a computer.
    static constexpr std::array mValueHotKey{1, 3, 5, 7, 9};
    static constexpr std::array mValueChar{'R', 'T', 'Y', 'U', 'I'};

    // The controls are laid out for keys, not for fingers.
    static PerTab<bool> isLevelPoint;
    // When the player last did something, and whether the controls show because of it.
    static PerTab<int64_t> timeDoNotClick;
    static PerTab<bool> isShowInGame;

    // Shows a notice of one line in place of the one before it.
    static void showInfoCharCline(const std::string& notice);
    // One tick, and one frame, of the notice.
    static void updateInfoChar();
    static void paintInfoChar(mGraphics& g);

    // The server wants players to be warned of playing too long (1), or leaves it at the mark of their age (0).
    static PerTab<int> paint18plush;
    static void paintinfo18plush(mGraphics& g);

    // Shows where the player is for a while, then leaves upwards.
    static void setNameServer(const std::string& name);
    static void paintNameServer(mGraphics& g);

private:
    struct Notice {
        std::string text;
        // Ticks that it has been shown, and how far it has yet to slide up.
        int age = 0, offset = 0;
    };
    static PerTab<Notice> infoCharCline;

    struct Banner {
        std::string text;
        // Ticks that it is still shown, the upper edge of its box, and how far that moves in a tick.
        int left = 0, y = 0, speed = 0;

        void update();
    };
    static PerTab<Banner> banner;
};

} // namespace duskhold
