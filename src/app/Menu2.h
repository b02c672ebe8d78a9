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
    enum Kind { NORMAL, NPC_MENU, QUICK_MENU };
    // Where a list stands, and how its captions are aligned.
    enum Pos { STRIP = -1, BOTTOM_LEFT = 0, BOTTOM_RIGHT = 1, CENTER = 2, TOP_LEFT = 3, CENTER_LEFT_ALIGNED = 4 };

    bool isShowMenu = false;
    int isNPCMenu = NORMAL;
    mVector<Ref<iCommand>> menuItems;
    // -1 for none.
    int menuSelectedItem = -1;
    // The tutorial points at an entry of this menu.
    bool isHelp = false;
    // The settings layer's menus: without a fling, one clean tap chooses.
    bool isModSettings = false;
    // The object that an interaction menu acts on.
    Ref<MainObject> objSelect;
    // What the NPC says.
    std::optional<RunWord> runText;

    // The NPC that spoke last, until somebody sets it to another value.
    static PerTab<int> IdNPCLast;

    // Opens a list. Without entries nothing happens, and a menu that is open stays.
    void startAt(mVector<Ref<iCommand>> menuItems, int pos, const std::string& name);
    // Opens a list whose commands act on one of these objects; its head lets the player choose which.
    void startAt(mVector<Ref<iCommand>> menuItems, int pos, const std::string& name,
                 mVector<Ref<MainObject>> focus);
    // Opens a menu that the server defined, and tells the server the index of the chosen entry.
    void setinfoDynamic(const std::vector<std::string>& captions, int pos, int idmenu, int idnpc,
                        const std::string& name);
    // Opens what an NPC says, with answers. A quest talk gets no close button. `anchor` is that of RunWord.
    void startAt_NPC(mVector<Ref<iCommand>> menuItems, const std::string& text, int idNPC, int typeO, bool isQuest,
                     int anchor);
    void setAt_Quick();
    // Puts an open list into the middle of the screen and makes it a menu of the settings layer.
    void CenterModSettings();
    void doCloseMenu();

    void updateMenu();
    void updateMenuKey();
    void paintMenu(mGraphics& g);

    void commandPointer(int index, int subIndex) override;

private:
    void open(Kind kind, const std::string& name);
    void layOutList(int rowCount);
    void layOutStrip();
    void layOutAnswers();
    void addCloseCommand();
    void placeCloseCommand();
    void setPos();
    void perform(const Ref<iCommand>& cmd);
    void performSelected();
    void close();

    void animateQuickBar();
    void updateTalkKeys();
    void updateListKeys();
    void turnFocus(int step);
    void updatePointerOfList();
    void updatePointerOfStrip();
    void take(ListNew::Touch touch, int p, int start);
    bool HandleSettingsTap();

    void paintList(mGraphics& g);
    void paintRows(mGraphics& g);
    void paintFocus(mGraphics& g);
    void paintHelp(mGraphics& g);
    void paintStrip(mGraphics& g);
    void paintTalk(mGraphics& g);
    void paintQuickBar(mGraphics& g);
    void paintQuickBarBody(mGraphics& g, int x0);

    void chooseMount();

    std::string nameMenu;
    int pos = CENTER;
    int menuX = 0, menuY = 0, w = 0, menuH = 0;
    // Height of a row, or width of a cell.
    int menuW = 0;
    // Height of the title and, in an interaction menu, of the chosen object below it.
    int hPlus = 0;
    // Rows or icons that are visible at once.
    int sizeMenu = 0;
    ListNew scroll;
    // Ticks until the chosen entry is performed; 0 for none.
    int waitToPerform = 0;

    mVector<Ref<MainObject>> vecFocus;
    int SelectFocus = 0;

    int IdMenu = 0, IdNpc = 0, typeO = 0;
    int anchorRunText = 0;

    // The quick bar: 1 while it opens, -1 while it closes, and the width that shows.
    int timeShow = 0;
    int hShow = 0;
    bool isPosPoint = false;
};

} // namespace duskhold
