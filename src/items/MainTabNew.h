#pragma once

#include "app/AvMain.h"
#include "app/ListNew.h"
#include "items/Item.h"
#include "items/PageKinds.h"

#include <algorithm>
#include <array>
#include <optional>

namespace duskhold {

class mFont;

// A page of the character menus and shops, and how they all look. TabScreenNew shows it. Other screens keep a
// plain one for its panel, which tells about the chosen thing.
class MainTabNew : public AvMain {
public:
    using Commands = mVector<Ref<iCommand>>;

    using enum TypeTab;
    static constexpr TypeTab maxTypeTab = PET_KEEPER;

    TypeTab typeTab = INVENTORY;
    std::string nameTab;
    // The money that shows is the clan's.
    bool isClan = false;
    Ref<iCommand> cmdBack;

    // The page gets the input, or begins anew.
    virtual void init() {}
    // Leaves the pages for the screen before them.
    virtual void backTab();
    // Performs `cmd`, too.
    void update() override;

    // --- who has the input: the strip of tabs or the page ---
    enum { TAB, INFO };
    static PerTab<int> Focus;

    // --- where everything stands, logical pixels; one layout for all pages of a client ---
    // Takes it from the size of the screen. The canvas calls it before pages lay themselves out.
    static void layOutPanel();
    // Side of a cell for an item and of a tab in the strip, and a fifth of it, the margin.
    static PerTab<int> wOneItem, wOne5;
    // The strip's left edge, and the upper edge of strip, page and side panel; their height, and the page's width.
    static PerTab<int> xTab, yBody, hSmall, wSmall;
    // Height of a tab in a strip with so many: lower than a cell where not all of them would fit.
    static int tabHeight(int count) { return std::min(wOneItem(), hSmall() / std::max(count, 1)); }
    // What a page fills: its corner, and a whole number of cells.
    static PerTab<int> xBegin, yBegin, wblack, hblack;
    // The panel beside the page that tells about the chosen thing; 0 wide where that floats over the page.
    static PerTab<int> xlongwidth, longwidth;
    // A side panel on a narrow screen: its buttons are small.
    static PerTab<bool> is320;
    // How high such a text can be before it scrolls.
    static PerTab<int> hMaxContent;
    // The own character's panel.
    static PerTab<int> yChar;

    // --- the text about the chosen thing: filled in by the page, drawn by paintPopupContent ---
    std::string name;
    int colorName = 0;
    // Its lines; what stands behind each of them; and the lines between name and text.
    std::vector<Atb_info> mContent, mSubContent, mPlusContent;
    // How far from the left edge the second of them begins; 0 where it follows right behind each line.
    int xSubContent = 0;
    std::vector<InfocontenNew> moreInfoconten;
    // MsgDialog::pet is shown in place of the lines.
    bool isPet = false;
    // Where it floats.
    int xCon = 0, yCon = 0, wContent = 0;
    // While it is higher than its place.
    std::optional<ListNew> listContent;
    // Its button where it floats, and those of the side panel.
    Ref<iCommand> cmd;
    Commands vecListCmd;

    // --- what pages have in common (MainTabNewInput.cpp) ---
    // Lets the text float beside a cell, or gives it its place in the side panel.
    void placeContent(int x, int y, int side);
    // Lets it float at a place, or as near as it fits on the screen, whatever else there is room for.
    void floatContent(int x, int y);
    // The same beside a cell: below it, or above it if it would reach below `bottom`.
    void floatContent(int x, int y, int side, int bottom);
    // One tick of the finger on the text; true while that scrolls it. And a step of the keys: false without
    // anything to scroll.
    bool updateContentPointer();
    // Whether a finger has tapped on the text where it floats. It counts once.
    bool isContentTapped() const;
    bool scrollContent(int direction);
    // The buttons of the side panel.
    void setListCmd(Commands commands);
    void paintListCmd(mGraphics& g);
    void updateListCmd();
    // One tick of the finger on a list; true when it has chosen the place where it is.
    static bool isTapped(ListNew& list);
    // Whether no window lies over the page; and whether it has the input, too.
    static bool isUncovered();
    static bool isOpen();

    // From one stone in a socket to the next, in the row behind the first line between name and text.
    static constexpr int gemPitch = 15;
    // Takes over what there is to tell about an item, or forgets everything.
    void setContent(MainItem& item);
    void clearContent();
    void paintPopupContent(mGraphics& g, bool isOnlyName);
    // Floating, and in the side panel.
    void paintContent(mGraphics& g, bool isOnlyName);
    void paintContentNew(mGraphics& g, bool isOnlyName);

    // The text comes when the choice has rested for timeRequest ticks. Set timePaintInfo to 0 after each change of
    // it.
    static PerTab<int> timePaintInfo, timeRequest;
    // Counts one tick, also in the time that an item still lasts. True in the one in which the text is to be made.
    bool updateTimePaintInfo();
    static bool isTimeToPaintInfo() { return timePaintInfo() > timeRequest(); }

    // --- what pages are drawn with ---
    // The frame around a page: title, money, strip, grid and side panel.
    static void paintTab(mGraphics& g, const std::string& nameTab, int idSelect,
                         const mVector<Ref<MainTabNew>>& tabs, bool isClan);
    // Gives buttons their places at the lower edge of the side panel, two in a row.
    static void setPosCmd(const Commands& commands);
    // The own character with other hair.
    static void paintHairShop(mGraphics& g, int hair);

    static constexpr std::array color{0xA89982, 0xBAAA92, 0xF8B848, 0xEBEBEB, 0xA69780, 0xC7B59C,
                                      0xB6A58E, 0x706354, 0xE3D5BE, 0xAF9F89, 0xF8F8A8};
    // Fills in place of tiles in low-graphics mode.
    static constexpr std::array colorLow{0xD6C7AE, 0x9C8C77, 0x706354, 0x887A67, 0x4B4339};
    static void paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int style);

    // Codes for the colour of names and lines. Codes of 20 to 49 count by their last digit, unknown ones are
    // white.
    enum Color {
        // clang-format off
        COLOR_WHITE, COLOR_BLUE, COLOR_YELLOW, COLOR_VIOLET, COLOR_ORANGE, COLOR_GREEN, COLOR_RED, COLOR_BLACK,
        COLOR_GREY,
        // clang-format on
    };
    // Set nothing: the font for such a code, in a line and in a name.
    static const mFont& setTextColor(int code);
    static const mFont& setTextColorName(int code);

    // A name centred at x, on two lines when it is wider than w.
    static void paintNameItem(mGraphics& g, int x, int y, int w, std::string_view name, int colorName);

private:
    // The item that the text is about; empty for anything else.
    Ref<MainItem> told;

    struct Box {
        int x, y, w, h;
    };
    Box popup() const;
    int contentHeight() const;
    int floatingHeight() const;
    void paintLines(mGraphics& g, int x, int y) const;
    void paintGems(mGraphics& g, int x, int y) const;
};

} // namespace duskhold
