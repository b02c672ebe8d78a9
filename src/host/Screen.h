#pragma once

#include "host/Geometry.h"
#include "host/Texture.h"

#include <filesystem>
#include <functional>
#include <string>

struct SDL_Window;

namespace duskhold::host {

class Screen {
public:
    // Device pixels.
    int width() const;
    int height() const;
    // The part that no notch or rounded corner covers.
    Rect safeArea() const;

    // Size of the window in device pixels; leaves full-screen mode.
    void setResolution(int width, int height);
    // The player can't make the window smaller.
    void setSmallest(int width, int height);
    void setFullScreen(bool isFull);
    // Keeps a phone's screen in landscape; nothing happens elsewhere.
    void setLandscape();
    // Whether the screen may go dark while nobody touches it.
    void setMaySleep(bool maySleep);

    // A phone or a tablet.
    bool isMobile() const { return isMobileDevice; }
    // False when the program runs without a display.
    bool isShown() const;
    // Nothing is painted then; all else goes on.
    bool isMinimized() const;

    // Hands over the picture of this frame, or of the next one outside of Repaint, when it is complete.
    void capture(std::function<void(std::shared_ptr<Texture>)> receive) { capturing = std::move(receive); }
    // The same into a PNG file; a failure is logged.
    void capture(const std::filesystem::path& file);

private:
    friend class Host;
    friend class Loop;
    Screen(const std::string& title, int width, int height, bool isMobile);
    ~Screen();
    Screen(const Screen&) = delete;
    bool isCaptured() const { return bool(capturing); }
    void deliverCapture();

    SDL_Window* window = nullptr;
    std::function<void(std::shared_ptr<Texture>)> capturing;
    bool isMobileDevice;
};

Screen& screen();

} // namespace duskhold::host
