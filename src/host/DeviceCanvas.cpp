/*
 * Gathers polygons as triangles in one list of vertices and indices, and hands them to SDL when
 * the texture or its pixels change or when the picture is read or presented. polygon goes through
 * bind, which sends off what belongs to the former texture and makes or updates the device's copy
 * of the new one. A texture shares ownership of its copy with `bound`, while `copies` lists the
 * copies by plain pointer, so that the canvas can destroy their handles although the textures live
 * on.
 */
#include "host/DeviceCanvas.h"

#include <algorithm>
#include <array>
#include <stdexcept>
#include <string_view>

namespace duskhold::host {

// A copy may outlive the canvas: by then its handle and list are null, and neither the renderer
// nor the set is touched.
Texture::OnDevice::~OnDevice() {
    if (list) list->erase(this);
    if (handle) SDL_DestroyTexture(handle);
}

DeviceCanvas::DeviceCanvas(SDL_Window* window)
    : renderer(SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED)) {
    if (!renderer) throw std::runtime_error(SDL_GetError());
    if (isSoftware()) {
        // The destructor does not run when a constructor throws, so the renderer has to go here.
        SDL_DestroyRenderer(renderer);
        throw std::runtime_error("the system only pretends to have one");
    }
    SDL_SetRenderDrawBlendMode(renderer, SDL_BLENDMODE_BLEND);
}

// A graphics library without a graphics card draws five times slower than MemoryCanvas.
bool DeviceCanvas::isSoftware() {
    using GetString = const unsigned char* (*)(unsigned);
    constexpr unsigned nameOfRenderer = 0x1F01; // GL_RENDERER
    auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    // glGetString can only answer while a context is current, hence the check before the call.
    const unsigned char* answer = SDL_GL_GetCurrentContext() && getString ? getString(nameOfRenderer) : nullptr;
    std::string_view name = answer ? reinterpret_cast<const char*>(answer) : "";
    return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "swrast", "SwiftShader", "Software Rasterizer"},
                               [&](std::string_view software) { return name.find(software) != name.npos; });
}

DeviceCanvas::~DeviceCanvas() {
    forget();
    for (Texture::OnDevice* copy : copies) copy->list = nullptr;
    SDL_DestroyRenderer(renderer);
}

void DeviceCanvas::forget() {
    vertices.clear();
    indices.clear();
    // This may release the last owner of a copy, whose destructor erases it from `copies`; it must
    // not happen during the loop below.
    bound = nullptr;
    for (Texture::OnDevice* copy : copies) {
        SDL_DestroyTexture(copy->handle);
        // The copy stays listed without a handle; the next bind makes a new one and uploads the
        // pixels again.
        copy->handle = nullptr;
    }
}

void DeviceCanvas::setVerticalSync(bool isOn) { SDL_RenderSetVSync(renderer, isOn); }

void DeviceCanvas::begin(int, int) {
    vertices.clear();
    indices.clear();
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
}

void DeviceCanvas::present() {
    flush();
    // Lets go of the copy, so that one whose texture has died is freed now.
    bound = nullptr;
    SDL_RenderPresent(renderer);
}

std::shared_ptr<Texture> DeviceCanvas::read() {
    flush();
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    auto picture = std::make_shared<Texture>(width, height);
    auto pixels = picture->writablePixels();
    if (SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_BGRA32, pixels.data(), width * int(sizeof(Pixel))))
        throw std::runtime_error(std::string("cannot read the screen: ") + SDL_GetError());
    for (Pixel& pixel : pixels) pixel.alpha = 255;
    return picture;
}

void DeviceCanvas::polygon(const Texture* texture, std::span<const Corner> corners, Pixel color) {
    if (!bind(texture)) return;
    // SDL wants places in a texture as parts of the whole: texel 16 of a picture 64 wide becomes
    // 0.25.
    float width = texture ? float(texture->width()) : 1, height = texture ? float(texture->height()) : 1;
    int first = int(vertices.size());
    for (const Corner& corner : corners)
        vertices.push_back({{corner.position.x, corner.position.y},
                            {color.red, color.green, color.blue, color.alpha},
                            {corner.texel.x / width, corner.texel.y / height}});
    // A fan around the first corner, which is right only for convex shapes: four corners from
    // index 4 give 4, 5, 6 and 4, 6, 7.
    for (int i = 2; i < int(corners.size()); i++) indices.insert(indices.end(), {first, first + i - 1, first + i});
}

// Makes the texture the one that the batch is drawn with. False when the device cannot hold it.
bool DeviceCanvas::bind(const Texture* texture) {
    if (!texture) {
        if (bound) flush();
        bound = nullptr;
        return true;
    }
    auto& copy = texture->onDevice;
    if (!copy) copy = std::make_shared<Texture::OnDevice>();
    if (!copy->list) {
        copy->list = &copies;
        copies.insert(copy.get());
    }
    if (bound != copy) {
        // flush draws with `bound`, so it has to come before the switch.
        flush();
        bound = copy;
    }
    if (!copy->handle) {
        copy->handle = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_BGRA32, SDL_TEXTUREACCESS_STATIC,
                                         texture->width(), texture->height());
        if (!copy->handle) return false;
        SDL_SetTextureBlendMode(copy->handle, SDL_BLENDMODE_BLEND);
        SDL_SetTextureScaleMode(copy->handle, SDL_ScaleModeNearest);
        // A new handle has no pixels yet; this makes the next step upload them.
        texture->isChanged = true;
    }
    if (texture->isChanged) {
        // Polygons that wait in the batch were meant to show the old pixels, so they go out before
        // the update.
        flush();
        SDL_UpdateTexture(copy->handle, nullptr, texture->pixels().data(), texture->width() * int(sizeof(Pixel)));
        texture->isChanged = false;
    }
    return true;
}

void DeviceCanvas::flush() {
    if (!indices.empty())
        SDL_RenderGeometry(renderer, bound ? bound->handle : nullptr, vertices.data(), int(vertices.size()),
                           indices.data(), int(indices.size()));
    vertices.clear();
    indices.clear();
}

} // namespace duskhold::host
