#pragma once

#include "platform/PerTab.h"

#include <string_view>

namespace duskhold {

// Low-image mode: pictures of the world are taken at zoom 1, whatever the screen's zoom level is. The interface
// stays sharp.
class ResourceQuality {
public:
    // Whether the mode holds since the last login, and whether it holds from the next one on.
    static PerTab<bool> AppliedLow, WantedLow;

    // Takes over what the player chose in an earlier session.
    static void Initialize();
    static void SetWantedLow(bool isLow);
    // Before each login: changes the mode if the player wants it, and drops the pictures of the world, which then
    // have another size.
    static void PrepareForLogin();

    // The zoom folder from which a packaged picture is loaded.
    static int LocalZoom(std::string_view url);
    // The zoom of the pictures that the server sends.
    static int ServerZoom();
    // The pixel scale of a picture that came as bytes under this name. Map pictures always have the screen's zoom.
    static int DecodedZoom(std::string_view name);
    // Whether a record holds something that the server sends at ServerZoom.
    static bool IsDownloadedCache(std::string_view record);
};

} // namespace duskhold
