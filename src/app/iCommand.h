#pragma once

#include "app/AvMain.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace duskhold {

class FrameImage;

// Something that the player can choose: a softkey, a button, an entry of a menu or of a dialog.
class iCommand final : public Object {
public:
    // Who answers the command. `this` is referred to weakly: once it is gone the command does nothing. A Ref is
    // kept alive by the command.
    class Target {
    public:
        Target() = default;
        Target(AvMain* weak) : weak(weak), isSet(weak) {}
        template <class U> Target(const Ref<U>& strong) : strong(strong), isSet(bool(strong)) {}

        explicit operator bool() const { return isSet; }
        // Empty once a weak target is gone.
        Ref<AvMain> get() const { return strong ? strong : weak.lock(); }

    private:
        Ref<AvMain> strong;
        Weak<AvMain> weak;
        bool isSet = false;
    };
    using Action = std::function<void()>;

    // Without a target the command goes to the dialog, menu or screen that is open when it is performed.
    iCommand() = default;
    iCommand(std::string caption, int type, int subIndex = -1)
        : caption(std::move(caption)), indexMenu(int8_t(type)), subIndex(int8_t(subIndex)) {}
    iCommand(std::string caption, int type, Target pointer) : iCommand(std::move(caption), type, -1, pointer) {}
    iCommand(std::string caption, int type, int subIndex, Target pointer)
        : caption(std::move(caption)), indexMenu(int8_t(type)), subIndex(int8_t(subIndex)), Pointer(pointer) {}
    iCommand(std::string caption, int type, Ref<Object> obj, Target pointer)
        : caption(std::move(caption)), indexMenu(int8_t(type)), Pointer(pointer), obj(std::move(obj)) {}
    // The action replaces all other ways.
    iCommand(std::string caption, Action action) : caption(std::move(caption)), action(std::move(action)) {}

    // Size of a softkey and of a button without a face, logical pixels.
    static constexpr int wButtonCmd = 80, hButtonCmd = 30;

    std::string caption;
    // The caption is written small although there is room, like those of its neighbours.
    bool isPlain = false;
    int8_t indexMenu = 0, subIndex = -1;
    Target Pointer;
    Ref<Object> obj;
    Action action;

    // The caption wrapped for a cell of a menu strip; empty where it fits on one line.
    std::vector<std::string> subCaption;

    // Place of a button on the screen. A command with a position below 1 is a softkey.
    int xCmd = -1, yCmd = -1;
    int wimgCmd = 0, himgCmd = 0;
    Ref<FrameImage> fraImageCmd;
    // 1 while the pointer presses the button, else 0.
    int frameCmd = 0;
    bool isSelect = false;
    bool isNotShowTab = false;
    // For how many milliseconds what it does has been waiting for the server; -1 when it isn't. Then it does
    // nothing.
    std::function<int()> waitingTime;
    // Whoever waits longer than that is shown an hourglass; before, it would only flicker.
    static constexpr int briefly = 250;
    // The answer that changes nothing: Escape gives it, too.
    bool isWayOut = false;
    template <class... Arguments> static Ref<iCommand> wayOut(Arguments&&... arguments) {
        Ref<iCommand> command = make<iCommand>(std::forward<Arguments>(arguments)...);
        command->isWayOut = true;
        return command;
    }

    // Closes the menu that offered it and does what it stands for.
    void perform();
    // Only does what it stands for, unless that has to wait.
    void carryOut();

    // Place the command as a button; all but setPosXY make it as large as its face. A box button stands with its
    // upper left corner at the position, any other with its middle.
    void setPos(int x, int y, Ref<FrameImage> face, std::string caption);
    void setPos_BoxText(int x, int y, Ref<FrameImage> face, std::string caption, int w, int h);
    // The caption shows only while the button is pressed, at an offset from it.
    void setPos_ShowName(int x, int y, Ref<FrameImage> face, std::string caption, int dx, int dy);
    void setPosXY(int x, int y) { xCmd = x, yCmd = y; }
    bool isPosCmd() const { return xCmd >= 1 && yCmd >= 1; }

    // An animated icon before the caption: frames of one strip, or one strip for each step.
    void setFraCaption(Ref<FrameImage> icon);
    void setFraCaption(Ref<FrameImage> icon, int frames, int first);
    void setFraCaption(std::vector<Ref<FrameImage>> icons, int frames, int first);

    // Draws the button at its own position if it has one, else at this one.
    void paint(mGraphics& g, int x, int y);
    void paintbutton(mGraphics& g, int x, int y);
    // Marks the button that the arrow keys have chosen.
    void paintOutline(mGraphics& g);
    // Icon and caption; align is that of mFont.
    void paintCaptionImage(mGraphics& g, int x, int y, int align);
    void paintCaptionImageMenu(mGraphics& g, int x, int y, int align);
    // Whether a button of this face has room for a caption that is written large.
    static bool hasRoom(const FrameImage& face, const std::string& caption);
    void paintClickCaption(mGraphics& g, int x, int y, int align);
    // The icon alone: animated, as it is pressed, or its first frame.
    enum class Icon { Animated, Pressed, First };
    void paintImage(mGraphics& g, int x, int y, int anchor, Icon kind);

    // Shows and performs a tap on the button, which may lie in an area that is scrolled by (cmx, cmy).
    void updatePointer();
    void updatePointer(int cmx, int cmy);
    // Shows that the button is pressed, and performs nothing.
    void updatePointerShow(int cmx, int cmy);

private:
    void performTap();
    bool press(int x, int y, int w, int h);
    bool pressMiddle(int cmx, int cmy, int margin);
    void measureIcon(const Ref<FrameImage>& icon, int frames, int first);
    bool paintWaiting(mGraphics& g, int x, int y) const;
    int animationStep() const;
    void drawIcon(mGraphics& g, int x, int y);
    int paintIcon(mGraphics& g, int x, int y, int align);

    bool isButtonDai = false;
    std::string clickCaption;
    int xdich = 0, ydich = 0;
    Ref<FrameImage> fraImgCaption;
    std::vector<Ref<FrameImage>> fraImgCaptionArr;
    int nframe = 0, beginframe = 0;
    int wimgCaption = 0, himgCaption = 0;
    int wstr = 0;
};

} // namespace duskhold
