#pragma once

#include <string>
#include <string_view>

namespace duskhold {

// What the game server is told of this client.
class GameMidlet {
public:
    static constexpr std::string_view version = "4.0.3";
};

class TemMidlet {
public:
    enum Device { MOBILE = 2, PC = 4 };

    static int DIVICE();
    // Opens a page in the browser.
    static void openUrl(const std::string& url);
};

} // namespace duskhold
