#pragma once

#include "host/Host.h"

namespace duskhold::bench {

// Paints without a tick, as after a movement of the mouse. Where nothing has happened, nothing is painted.
inline void paint(host::Host& machine) {
    machine.input.move({});
    machine.loop.step(0);
}

} // namespace duskhold::bench
