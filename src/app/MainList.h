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

    // How far the list has yet to slide in from the right.
    int xc = 0;

    // One tick of motion. Goes on while something else has the input.
    void updateMenu();
    // One tick of keys and finger, and of the wait for the row that was chosen. Only while the list has the input.
    void updateMenuKey();

private:
    void updateFinger();
    void performRow();

    mVector<Ref<iCommand>> vecCmd;
    // Ticks until the chosen row is performed; 0 for none.
    int waitToPerform = 0;
};

} // namespace duskhold
