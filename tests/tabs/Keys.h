#pragma once

#include "host/Loop.h"
#include "tabs/TabInput.h"

namespace duskhold::test {

// Gives one client the keys, as the host of the tabs does it. Comes before the client in the loop.
struct Keys : host::Component {
    void frame(double) override { TabInput::collect(); }
};

} // namespace duskhold::test
