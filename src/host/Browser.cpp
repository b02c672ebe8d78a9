#include "host/Browser.h"

#include "host/Log.h"

#include <SDL.h>

#include <algorithm>

namespace duskhold::host {

bool openInBrowser(const std::string& url) {
    bool isWeb =
        SDL_strncasecmp(url.c_str(), "http://", 7) == 0 || SDL_strncasecmp(url.c_str(), "https://", 8) == 0;
    bool isClean = std::all_of(url.begin(), url.end(), [](unsigned char c) { return c > ' ' && c != 127; });
    if (!isWeb || !isClean) {
        logWarning("an address that is no web address was not opened");
        return false;
    }
    // Starts the browser as a process of its own, without a shell.
    return SDL_OpenURL(url.c_str()) == 0;
}

} // namespace duskhold::host
