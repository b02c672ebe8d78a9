#pragma once

#include "app/AvMain.h"

#include <string>
#include <vector>

namespace duskhold {

// A window in one of the canvas's two dialog slots. Logical pixels.
class MainDialog : public AvMain {
public:
    int xDia = 0, yDia = 0, wDia = 0, hDia = 0;
    std::vector<std::string> strinfo;

    // It has left its slot.
    virtual void onClosed() {}
};

} // namespace duskhold
