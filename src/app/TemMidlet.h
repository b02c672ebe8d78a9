#pragma once

#include <string>
#include <string_view>

namespace duskhold {

// What the game server knows of this client, and the little that it asks of the system.
class GameMidlet {
public:
    static constexpr std::string_view version = "4.0.3";
};

class TemMidlet {
public:
    enum Device { MOBILE = 2, PC = 4 };

    static Device DIVICE();
    // Deletes all records but those that the player would miss.
    static void delRMS();
    // Opens a page in the browser.
    static void openUrl(const std::string& url);
};

} // namespace duskhold
