#pragma once

#include "platform/CreateImageStatic.h"
#include "platform/Object.h"

#include <array>
#include <string_view>

namespace duskhold {

class iCommand;
class mGraphics;

// Base of everything that the canvas paints or gives the input to: screens, dialogs, the menu, the objects of a
// map.
class AvMain : public Object, public CreateImageStatic {
public:
    static constexpr int SELECTED_COLOR = 0x9C8C77;
    // Frames of tab panels, the selected cell of a menu strip, lines between the rows of a list.
    static constexpr std::array color{0x481810, 0xF8B848, 0x989078, 0xE0D0B8, 0x9A8870};
    // Edges of dialog boxes.
    static constexpr std::array colorDia{0x782A12, 0xF8F8A8, 0x510600, 0xF8B848, 0xF8B848};

    // The commands at the bottom of the screen.
    Ref<iCommand> left, right, center;

    // Places everything for the size of the canvas, and loses nothing that the player did. Called when a screen or
    // dialog opens, and for all that are open when the window has changed.
    virtual void layOut() {}
    // In each frame of the active tab. Draws the softkeys, unless a dialog or the menu is open.
    virtual void paint(mGraphics& g);
    // In each tick.
    virtual void update() {}
    // When a key goes down, for dialogs and pages. Screens have MainScreen::keyPress for it. Codes are those of
    // MyKeyMap.
    virtual void keypress([[maybe_unused]] int keyCode) {}

    // A command was chosen: its action code and sub-code (-1 for none). A command with a target calls its
    // commandPointer, or commandObject when it carries an object; one without a target calls commandTab of the
    // open dialog or the screen.
    virtual void commandPointer([[maybe_unused]] int index, [[maybe_unused]] int subIndex) {}
    virtual void commandObject([[maybe_unused]] int index, [[maybe_unused]] const Ref<Object>& obj) {}
    virtual void commandTab([[maybe_unused]] int index, [[maybe_unused]] int subIndex) {}

    // In each tick in which this object has the input. Perform a softkey whose key is held, or that was tapped.
    virtual void updatekey();
    virtual void updatePointer();

    // Whether a key went down, an index of GameKey. It counts once.
    static bool takeKey(int key);

    // The softkeys as buttons, and as captions alone.
    void paintCmd(mGraphics& g);
    void paintCmd_OnlyText(mGraphics& g);

    // Brings a cursor back into 0 to max: around the other end, or to the nearest one.
    static int resetSelect(int select, int max, bool isAround);

    // --- what all windows are drawn with. Styles are those of imgTab. ---

    // A framed box. Narrower ones than 35 are drawn 35 wide.
    static void paintDialog(mGraphics& g, int x, int y, int w, int h, int style);
    // A framed box with tiles along its edge only; the caller fills the middle.
    static void paintDialogNew(mGraphics& g, int x, int y, int w, int h, int style);
    // A panel of the character menus, with its ornament at the top if wanted.
    static void paintTabNew(mGraphics& g, int x, int y, int w, int h, bool isOrnamented, int style);
    static void paintRectNice(mGraphics& g, int x, int y, int w, int h, int style);
    // A box with a title over a tiled body.
    static void paintFormList(mGraphics& g, int x, int y, int w, int h, std::string_view name);
    static void fill(int x, int y, int w, int h, int rgb, mGraphics& g);

    // Text with a shadow or an outline. Colours are the codes of MainTabNew::setTextColorName.
    static void Font3dWhite(mGraphics& g, std::string_view text, int x, int y, int align);
    static void Font3dColor(mGraphics& g, std::string_view text, int x, int y, int align, int color);
    static void Font3dColorAndColor(mGraphics& g, std::string_view text, int x, int y, int align, int shadow,
                                    int color);
    static void FontBorderColor(mGraphics& g, std::string_view text, int x, int y, int align, int color);
};

} // namespace duskhold
