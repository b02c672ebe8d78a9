#pragma once

#include "app/AvMain.h"
#include "app/ListNew.h"
#include "app/RunWord.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <optional>
#include <string>
#include <vector>

namespace duskhold {

class MainObject;

// The command menu: a titled list, a strip of cells along the bottom, what an NPC says with its answers, or the
// quick bar. Each tab has one, GameCanvas::menu2; opening it replaces what it showed. Logical pixels.
class Menu2 final : public AvMain {
public:
    using Commands = mVector<Ref<iCommand>>;
    using Objects = mVector<Ref<MainObject>>;

    enum Kind { NORMAL, NPC_MENU, QUICK_MENU };
    // Where a list stands, and how its captions are aligned.
    enum Pos { STRIP = -1, BOTTOM_LEFT, BOTTOM_RIGHT, CENTER, TOP_LEFT, CENTER_ALIGNED_LEFT };

    bool isShowMenu = false;
    Kind isNPCMenu = NORMAL; // of which kind it is
    Commands menuItems;
    // The tutorial points at an entry of this menu.
    bool isHelp = false;
    // A menu of the settings layer: it has no fling, and one clean tap chooses.
    bool isModSettings = false;
    // The object that an interaction menu acts on.
    Ref<MainObject> objSelect;
    // What the NPC says.
    std::optional<RunWord> runText;
    // Another number each time that it opens.
    int timesOpened = 0;
    // It has come by the key of a fight, which must not choose in it (FirstMoment).
    bool isOfFight = false;

    // The NPC that spoke last, until somebody sets it to another value.
    static PerTab<int> IdNPCLast;

    // Opens a list; `pos` is one of Pos. Without entries nothing happens, and a menu that is open stays.
    void startAt(Commands menuItems, int pos, const std::string& name);
    // Opens a list whose commands act on one of these objects; its head lets the player choose which.
    void startAt(Commands menuItems, int pos, const std::string& name, Objects focus);
    // Opens a menu that the server defined, and tells the server the index of the chosen entry. Without entries it
    // is a title that can be closed.
    void setinfoDynamic(const std::vector<std::string>& captions, int pos, int idmenu, int idnpc,
                        const std::string& name);
    // Opens what an NPC says, with answers. A quest talk gets no close button. `anchor` is that of RunWord.
    void startAt_NPC(Commands menuItems, const std::string& text, int idNPC, int typeO, bool isQuest, int anchor);
    void setAt_Quick();
    // Puts an open list into the middle of the screen and makes it a menu of the settings layer.
    void CenterModSettings();
    // Shows at once all that an NPC is saying. False when it was shown already.
    bool completeTalk();
    // Somebody speaks of a quest, and his words still appear.
    bool isTellingQuest() const { return isNPCMenu == NPC_MENU && isQuest && !runText->checkDlgStep(); }
    void doCloseMenu();
    void layOut() override;

    void updateMenu();
    void updateMenuKey();
    void paintMenu(mGraphics& g);

private:
    void open(Kind kind, const std::string& name, Commands items);
    void layOutStrip();
    void layOutList();
    void layOutTalk();
    void layOutAnswers();
    void layOutQuickBar();
    void setPos();
    void placeCloseCommand();
    Ref<iCommand> closeCommand();
    bool isStrip() const { return pos == STRIP; }
    bool isGiaotiep() const { return !vecFocus.isEmpty(); }

    void animateQuickBar();
    void showPressedIcon();
    void moveCamera();
    void perform(const Ref<iCommand>& command);
    void performSelected();
    void updateListKeys();
    void updateTalkKeys();
    void leaveTalk();
    void updateGesture();
    void updateFocusTaps();
    void turnFocus(int step);
    bool HandleSettingsTap();
    void leave();

    void paintList(mGraphics& g);
    void paintFocus(mGraphics& g);
    void paintRows(mGraphics& g);
    void paintCells(mGraphics& g);
    void paintTalk(mGraphics& g);
    void paintQuickBar(mGraphics& g);

    // Width of the frame around title and entries.
    static constexpr int frame = 6;

    std::string nameMenu;
    int pos = CENTER;
    // The entries, without frame and title. menuW is the height of a row, or the width of a cell.
    int menuX = 0, menuY = 0, w = 0, menuH = 0, menuW = 0;
    // Height of the title and, in an interaction menu, of the chosen object below it.
    int hPlus = 0;
    // Rows that are visible at once.
    int sizeMenu = 0;
    // Its `value` is the highlighted entry, -1 for none.
    ListNew scroll;
    // Ticks until the highlighted entry is performed; 0 for none.
    int waitToPerform = 0;
    // An entry is being performed, and has opened no menu yet.
    bool isPerforming = false;

    // The server defined it.
    bool isDynamic = false;

    Objects vecFocus;
    int SelectFocus = 0;

    int IdNpc = 0, typeO = 0, anchorRunText = 0;
    bool isQuest = false;

    // The quick bar: 1 while it opens, -1 while it closes, and the width that shows.
    int timeShow = 0, hShow = 0;
};

} // namespace duskhold
