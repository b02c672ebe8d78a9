/*
 * Brings in the list of game servers, then shows black for a moment and opens the login screen. A
 * list goes through applyServerList(), which reads every entry before it touches the shared list
 * and the chosen row in GameCanvas, so a faulty list leaves the old one working. setChangeLang()
 * reads the chosen row and therefore has to run after both are set.
 */
#include "login/LogoScreen.h"

#include "app/GameCanvas.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/TemMidlet.h"
#include "game/WorldMapScreen.h"
#include "host/CommandLine.h"
#include "host/Log.h"
#include "login/LoginScreen.h"
#include "platform/Rms.h"
#include "platform/Text.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "texts/T.h"

#include <charconv>
#include <optional>

namespace duskhold {

namespace {

// The hosts are the names of settings; a list may also name a host itself.
constexpr std::string_view defaultServerList = "Vkrpeak (Sv2):DUSKHOLD_HOST_A:19130:0,"
                                               "Vkrpeak:DUSKHOLD_HOST_A:19129:0,"
                                               "Vkrpeak (Liên Sever):DUSKHOLD_HOST_B:19131:0,";

// The two setting names fall back to this machine when not set; any other text is taken as the
// host itself.
std::string hostOf(const std::string& name) {
    if (name != "DUSKHOLD_HOST_A" && name != "DUSKHOLD_HOST_B") return name;
    return host::setting(name.c_str(), "127.0.0.1");
}

// The whole text has to be a number that fits an int: "19130x" and an empty field give nothing,
// while "-1" is read and left for the caller to judge.
std::optional<int> number(const std::string& text) {
    int value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

// Needs exactly four fields, so a host that contains colons itself is refused. Spaces around a
// field do no harm.
std::optional<GameCanvas::Server> readServer(const std::string& entry) {
    constexpr int lastPort = 65535;
    std::vector<std::string> fields = Text::split(entry, ":");
    if (fields.size() != 4) return std::nullopt;
    for (std::string& field : fields) field = Text::trimmed(field);
    auto port = number(fields[2]), language = number(fields[3]);
    if (fields[0].empty() || fields[1].empty() || !port || *port < 1 || *port > lastPort || !language)
        return std::nullopt;
    return GameCanvas::Server{fields[0], hostOf(fields[1]), *port, *language};
}

} // namespace

LogoScreen::LogoScreen() { refreshServerList(); }

void LogoScreen::refreshServerList() {
    const std::string own = host::setting("DUSKHOLD_SERVERS");
    // The player's own list wins; one with an error is logged and replaced by the built-in list.
    if (!own.empty() && applyServerList(own, false)) return;
    if (!own.empty()) host::logWarning("The list of servers in DUSKHOLD_SERVERS has an error.");
    applyServerList(defaultServerList, false);
}

bool LogoScreen::applyServerList(std::string_view list, bool keepsChoice) {
    constexpr std::size_t mostServers = 128;
    constexpr std::string_view byteOrderMark = "\uFEFF";
    // Left in place, the mark would become part of the first server's name.
    if (list.starts_with(byteOrderMark)) list.remove_prefix(byteOrderMark.size());

    std::vector<GameCanvas::Server> servers;
    for (const std::string& entry : Text::split(list, ",")) {
        // A comma after the last server leaves an empty entry, which is no error.
        if (Text::trimmed(entry).empty()) continue;
        auto server = readServer(entry);
        // The 129th server refuses the list just as a faulty entry does, before anything has been
        // installed.
        if (!server || servers.size() == mostServers) return false;
        servers.push_back(*server);
    }
    if (servers.empty()) return false;

    std::vector<GameCanvas::Server>& installed = GameCanvas::listServer();
    int& chosen = GameCanvas::IndexServer();
    int row = 0;
    // Has to look at the old list before it is moved over. Host and port are both compared, since
    // servers may share a host, as two of the built-in ones do. Without a match the first row is
    // chosen.
    if (keepsChoice && chosen >= 0 && chosen < static_cast<int>(installed.size()))
        for (std::size_t i = 0; i < servers.size(); ++i)
            if (servers[i].host == installed[chosen].host && servers[i].port == installed[chosen].port)
                row = static_cast<int>(i);
    installed = std::move(servers);
    chosen = row;
    Rms::saveRMSString("listServer", Text::trimmed(list));
    setChangeLang();
    return true;
}

void LogoScreen::setChangeLang() {
    bool isVietnamese = GameCanvas::listServer().at(GameCanvas::IndexServer()).language == 0;
    GameCanvas::isVN_Eng() = isVietnamese;
    setLanguage(isVietnamese ? Language::Vietnamese : Language::English, Main::isPC());
    // Widths from 316 to 379 count as small as well, whatever isSmallScreen() says.
    bool isSmall = GameCanvas::isSmallScreen() || (GameCanvas::w() >= 316 && GameCanvas::w() <= 379);
    LoginScreen::indexInfoLogin() = isSmall ? 2 : 1;
    LoginScreen::logo() = mImage::createImage(isVietnamese ? "/interface/logo.png" : "/interface/logoe.png");
    GameCanvas::loadCaptionCmd();
    WorldMapScreen::namePos().clear(); // asked for again at the next login
}

void LogoScreen::update() {
    constexpr int stays = 61;
    // The 61st call opens the login screen; the count starts again for another showing.
    if (++ticks < stays) return;
    ticks = 0;
    GameCanvas::login()->Show();
}

void LogoScreen::paint(mGraphics& g) {
    g.setColor(0);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
}

} // namespace duskhold
