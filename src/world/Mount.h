#pragma once

#include "world/MainObject.h"

namespace duskhold {

// A mount without a rider, in a stable.
class Mount final : public MainObject {
public:
    Mount(int type, int dir, int x, int y) : MainObject(0, CAT_MOUNT, "", x, y) {
        typeMount = static_cast<int8_t>(type);
        Direction = dir;
    }

    void paint(mGraphics& g) override;
};

} // namespace duskhold
