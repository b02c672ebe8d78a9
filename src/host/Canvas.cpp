/*
 * Picks the way of drawing: a device canvas for a shown window, and one in main memory when the
 * window is hidden or building the device canvas throws.
 */
#include "host/Canvas.h"

#include "host/DeviceCanvas.h"
#include "host/Log.h"
#include "host/MemoryCanvas.h"

namespace duskhold::host {

std::unique_ptr<Canvas> Canvas::make(SDL_Window* window, bool isShown) {
    if (isShown) {
        try {
            return std::make_unique<DeviceCanvas>(window);
        } catch (const std::exception& error) {
            logInfo(std::string("drawing without a graphics device: ") + error.what());
        }
    }
    return std::make_unique<MemoryCanvas>(window);
}

} // namespace duskhold::host
