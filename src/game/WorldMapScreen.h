#pragma once

#include "app/MainScreen.h"

#include <string>
#include <vector>

namespace duskhold {

// The map of the whole world.
class WorldMapScreen final : public MainScreen {
public:
    // Names of the places, from the server in the running language; empty until it has sent them.
    static PerTab<std::vector<std::string>> namePos;

    // The map is closed: tells the player so.
    void Show() override;
    void Show(Ref<MainScreen>) override { Show(); }
};

} // namespace duskhold
