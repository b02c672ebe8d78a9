#pragma once

#include "host/Texture.h"

#include <SDL.h>

#include <unordered_set>

namespace duskhold::host {

// The copy of a picture that the graphics device holds, while it holds one.
struct Texture::OnDevice {
    ~OnDevice() {
        if (siblings) siblings->erase(this);
        if (handle) SDL_DestroyTexture(handle);
    }

    // Both are null once the device is gone.
    std::unordered_set<OnDevice*>* siblings = nullptr;
    SDL_Texture* handle = nullptr;
};

} // namespace duskhold::host
