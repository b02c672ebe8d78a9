#pragma once

#include "host/Key.h"

struct SDL_Keysym;

namespace duskhold::host {

// By the player's keyboard layout; where that has a letter that no game key bears, by the key's place.
Key keyOf(const SDL_Keysym& key);
Modifiers modifiersOf(int systemModifiers);

} // namespace duskhold::host
