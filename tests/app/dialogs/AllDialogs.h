#pragma once

#include "app/Client.h"

namespace duskhold::test {

// Opens a dialog of each kind.
struct DialogKind {
    const char* name;
    void (*open)();
    // Until all of it shows.
    int ticks = 1;
};
extern const std::vector<DialogKind> dialogKinds;

// An own character with a party, a pet, skills and a quest.
void fillWorld();

} // namespace duskhold::test
