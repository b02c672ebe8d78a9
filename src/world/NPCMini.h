#pragma once

#include "platform/Object.h"

namespace duskhold {

// An NPC's mark on the minimap.
class NPCMini : public Object {
public:
    NPCMini(int ID, int x, int y) : ID(ID), x(x), y(y) {}

    int ID, x, y;
    int type = 0; // as MainObject::typeNPC
};

} // namespace duskhold
