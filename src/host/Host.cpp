#include "host/Host.h"

#include "host/CommandLine.h"

#include <SDL.h>

#include <csignal>
#include <cstdlib>
#include <stdexcept>
#include <unistd.h>

namespace duskhold::host {

namespace {
Host* theHost = nullptr;

// The folder of the packaged resources: the player's choice, else the one beside the program.
std::filesystem::path resourceFolder() {
    if (const char* chosen = std::getenv("DUSKHOLD_RESOURCES")) return chosen;
    std::error_code error;
    auto program = std::filesystem::read_symlink("/proc/self/exe", error);
    return program.parent_path() / "resources";
}
} // namespace

Host::System::System() {
    if (theHost) throw std::logic_error("there is a host already");
    std::signal(SIGPIPE, [](int) {}); // whoever reads the log may go; a browser gets the usual handler back
    SDL_SetMainReady();
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "0");
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // a long composition comes as a whole
    unsetenv("IBUS_ADDRESS"); // SDL takes it for a file, and would find no input method
    if (SDL_Init(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("no display: ") + SDL_GetError());
}

Host::System::~System() { SDL_Quit(); }

Host::Host(Settings settings)
    : settings(std::move(settings)),
      screen(this->settings.title, this->settings.width, this->settings.height, this->settings.isMobile),
      keyFeed(KeyFeed::of(screen.window)), draw(Canvas::make(screen.window, screen.isShown())),
      resources(resourceFolder()) {
    theHost = this;
}

Host::~Host() {
    loop.end();
    theHost = nullptr;
}

bool Host::exists() { return theHost; }

Host& Host::current() {
    if (!theHost) throw std::logic_error("there is no host");
    return *theHost;
}

Screen& screen() { return Host::current().screen; }
Draw& draw() { return Host::current().draw; }
Input& input() { return Host::current().input; }
Audio& audio() { return Host::current().audio; }
Resources& resources() { return Host::current().resources; }
Loop& loop() { return Host::current().loop; }

bool hasOption(std::string_view option) {
    if (!theHost) return false;
    const auto& arguments = theHost->settings.arguments;
    return std::find(arguments.begin(), arguments.end(), option) != arguments.end();
}

std::string setting(const char* variable, std::string_view otherwise) {
    const char* value = std::getenv(variable);
    return std::string(value && *value ? value : otherwise);
}

} // namespace duskhold::host
