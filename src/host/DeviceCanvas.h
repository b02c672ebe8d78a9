#pragma once

#include "host/Canvas.h"

#include <SDL.h>

#include <unordered_set>
#include <vector>

namespace duskhold::host {

// Draws with the graphics device, in one batch for all polygons that follow one another with the same texture.
class DeviceCanvas : public Canvas {
public:
    // Throws when the window has no such device.
    explicit DeviceCanvas(SDL_Window* window);
    ~DeviceCanvas();

    void begin(int width, int height) override;
    void polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) override;
    std::shared_ptr<Texture> read() override;
    void present() override;
    void setVerticalSync(bool isOn) override;
    void forget() override;

private:
    static bool isSoftware();
    bool bind(const Texture* texture);
    void flush();

    SDL_Renderer* renderer;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    std::shared_ptr<Texture::OnDevice> bound;
    std::unordered_set<Texture::OnDevice*> copies;
};

// The copy of a picture that the device holds, while it holds one.
struct Texture::OnDevice {
    ~OnDevice();

    // Where the copy is listed; null once the device is gone.
    std::unordered_set<OnDevice*>* list = nullptr;
    SDL_Texture* handle = nullptr;
};

} // namespace duskhold::host
