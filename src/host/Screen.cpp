/*
 * Owns the SDL window and passes questions and wishes about it on to SDL. A capture is only noted
 * here: the loop sees it through `isCaptured`, paints even if nothing changed, and calls
 * `deliverCapture` when the picture is complete. A second wish before that replaces the first.
 */
#include "host/Screen.h"

#include "host/Files.h"
#include "host/Host.h"
#include "host/Log.h"

#include <SDL.h>

#include <cstring>
#include <stdexcept>

namespace duskhold::host {

Screen::Screen(const std::string& title, int width, int height, bool isMobile) : isMobileDevice(isMobile) {
    const char* platform = SDL_GetPlatform();
    // On these systems the argument doesn't matter; elsewhere it can make the program behave as on
    // a phone.
    if (std::strcmp(platform, "Android") == 0 || std::strcmp(platform, "iOS") == 0) isMobileDevice = true;
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              SDL_WINDOW_RESIZABLE);
    if (!window) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    // The system begins with it, and an input method would take the keys of the game.
    SDL_StopTextInput();
}

Screen::~Screen() { SDL_DestroyWindow(window); }

int Screen::width() const {
    int width = 0;
    SDL_GetWindowSize(window, &width, nullptr);
    return width;
}

int Screen::height() const {
    int height = 0;
    SDL_GetWindowSize(window, nullptr, &height);
    return height;
}

Rect Screen::safeArea() const { return {0, 0, float(width()), float(height())}; }

void Screen::setSmallest(int width, int height) { SDL_SetWindowMinimumSize(window, width, height); }

void Screen::setResolution(int width, int height) {
    // First, because a new size doesn't show while the window fills the screen.
    setFullScreen(false);
    SDL_SetWindowSize(window, width, height);
}

void Screen::setFullScreen(bool isFull) {
    // The desktop kind keeps the display's own resolution.
    SDL_SetWindowFullscreen(window, isFull ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

void Screen::setLandscape() { SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight"); }

void Screen::setMaySleep(bool maySleep) { maySleep ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver(); }

bool Screen::isShown() const {
    const char* driver = SDL_GetCurrentVideoDriver();
    // These two SDL drivers draw without a display.
    return driver && std::strcmp(driver, "dummy") != 0 && std::strcmp(driver, "offscreen") != 0;
}

bool Screen::isMinimized() const { return SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED; }

void Screen::capture(const std::filesystem::path& file) {
    // The path is copied, since the picture comes after this call has returned.
    capture([file](auto picture) { writeFile(file, picture->toPng()); });
}

void Screen::deliverCapture() {
    if (!capturing) return;
    try {
        // Emptied before the call, so the receiver may ask for another picture, and one that
        // throws is not called again.
        std::exchange(capturing, nullptr)(Host::current().draw.canvas->read());
    } catch (const std::exception& error) {
        logError(error.what());
    }
}

} // namespace duskhold::host
