#pragma once

#include "app/ListNew.h"
#include "platform/Object.h"
#include "platform/mVector.h"

namespace duskhold {

class iCommand;

// A list whose rows are chosen: the command of a row runs a few ticks after a tap on it.
class MainList : public ListNew {
public:
    MainList() = default;
    // Each row has its command.
    MainList(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX, int value,
             mVector<Ref<iCommand>> vec);
    // One command serves all rows and looks at `value`.
    MainList(int x, int y, int maxW, int maxH, int itemH, int maxSize, int limX, int value, Ref<iCommand> cmd);

    // How far the list has yet to slide in from the right.
    int xc = 0;

    // One tick: scrolling, keys, finger, and the row that was chosen.
    void updateMenu();

private:
    void updateMenuKey();
    void performRow();
    void performSelected();

    mVector<Ref<iCommand>> vecCmd;
    Ref<iCommand> cmdCenter;
    int waitToPerform = 0;
};

} // namespace duskhold
