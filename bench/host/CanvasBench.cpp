/*
 * Times one frame of the same scene drawn in three ways: through MemoryCanvas, through SDL's own
 * surface copies, and through DeviceCanvas. scene() alone decides which piece of which picture
 * goes where, and hands each piece to a callback, so the three figures can be compared. A Window
 * has to exist first, since the canvases and the window surface are made from its handle.
 */
#include "host/DeviceCanvas.h"
#include "host/MemoryCanvas.h"

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <stdexcept>
#include <unordered_map>

namespace duskhold::host {
namespace {

constexpr int width = 1024, height = 600, tile = 48, spriteWidth = 64, spriteHeight = 96, sprites = 300;

// A column of four figures with a soft edge, or of tiles.
std::shared_ptr<Texture> strip(int columns, int rows, bool isSolid) {
    auto texture = std::make_shared<Texture>(columns, rows * 4);
    for (int y = 0; y < texture->height(); y++)
        for (int x = 0; x < columns; x++) {
            // Both run from -1 to 1 across one figure, and y % rows starts anew for each of the
            // four. With 96 rows, y = 48 and y = 144 both give dy = 0. The squared distance
            // decides: full below 0.7, half transparent up to 0.8, empty beyond, as in a corner,
            // where it is 2.
            float dx = float(x) / float(columns) * 2 - 1, dy = float(y % rows) / float(rows) * 2 - 1;
            float distance = dx * dx + dy * dy;
            int alpha = isSolid || distance < 0.7f ? 255 : distance < 0.8f ? 128 : 0;
            texture->setPixel(x, y, {uint8_t(x * 5), uint8_t(y * 5), 90, uint8_t(alpha)});
        }
    return texture;
}

struct Pictures {
    std::shared_ptr<Texture> tiles = strip(tile, tile, true);
    std::vector<std::shared_ptr<Texture>> figures;
    Pictures() {
        // Thirty separate textures, each drawn ten times in a frame, so the drawing has to change
        // its source from sprite to sprite.
        for (int i = 0; i < 30; i++) figures.push_back(strip(spriteWidth, spriteHeight, false));
    }
};

// Calls draw(texture, source, x, y) for a screen full of tiles and 300 sprites on them.
template <class Draw> void scene(const Pictures& pictures, Draw draw) {
    // 22 columns and 13 rows, the last of each cut by the edge, make 286 tiles. The tile at x =
    // 96, y = 48 takes strip row 3, which starts at 144.
    for (int y = 0; y < height; y += tile)
        for (int x = 0; x < width; x += tile)
            draw(*pictures.tiles, SDL_Rect{0, (x + y) / tile % 4 * tile, tile, tile}, x, y);
    // The remainders scatter the sprites the same way in each run and keep them whole on the
    // screen: sprite 13 stands at 962 % 960 = 2 and 1378 % 504 = 370.
    for (int i = 0; i < sprites; i++)
        draw(*pictures.figures[i % pictures.figures.size()],
             SDL_Rect{0, i % 4 * spriteHeight, spriteWidth, spriteHeight}, i * 74 % (width - spriteWidth),
             i * 106 % (height - spriteHeight));
}

struct Window {
    explicit Window(bool isShown) {
        // Has to be set before the video subsystem starts, which is when SDL picks its driver.
        if (!isShown) setenv("SDL_VIDEODRIVER", "dummy", true);
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        handle = SDL_CreateWindow("Bench", 0, 0, width, height, 0);
    }
    ~Window() {
        SDL_DestroyWindow(handle);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    SDL_Window* handle;
};

void draw(Canvas& canvas, const Pictures& pictures) {
    canvas.begin(width, height);
    scene(pictures, [&](const Texture& texture, SDL_Rect from, int x, int y) {
        // Corners go round from the top left. Their texture coordinates are pixels of the strip,
        // not fractions of it.
        float left = float(x), top = float(y), right = float(x + from.w), bottom = float(y + from.h);
        float u = float(from.x), v = float(from.y), farU = float(from.x + from.w), farV = float(from.y + from.h);
        Corner corners[] = {{{left, top}, {u, v}},
                            {{right, top}, {farU, v}},
                            {{right, bottom}, {farU, farV}},
                            {{left, bottom}, {u, farV}}};
        canvas.polygon(&texture, corners, {255, 255, 255, 255});
    });
    canvas.present();
}

void memoryCanvas(benchmark::State& state) {
    Window window(false);
    MemoryCanvas canvas(window.handle);
    Pictures pictures;
    for (auto _ : state) draw(canvas, pictures);
}
BENCHMARK(memoryCanvas)->Unit(benchmark::kMillisecond);

// What memoryCanvas is measured by: the same pictures, copied by the system's library.
void plainSdl(benchmark::State& state) {
    Window window(false);
    Pictures pictures;
    // Belongs to the window and goes with it, so it is not freed below.
    SDL_Surface* screen = SDL_GetWindowSurface(window.handle);
    std::unordered_map<const Texture*, SDL_Surface*> surfaces;
    // Makes a surface at the first use of a texture and finds it by address afterwards. The
    // surface refers to the texture's own pixels without copying them, so the pictures have to
    // outlive it.
    auto surfaceOf = [&](const Texture& texture) {
        SDL_Surface*& surface = surfaces[&texture];
        if (surface) return surface;
        surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Pixel*>(texture.pixels().data()), texture.width(),
                                                     texture.height(), 32, texture.width() * int(sizeof(Pixel)),
                                                     SDL_PIXELFORMAT_BGRA32);
        // SDL blends a surface with an alpha channel by default; opaque tiles are copied plainly
        // instead.
        if (texture.isOpaque()) SDL_SetSurfaceBlendMode(surface, SDL_BLENDMODE_NONE);
        return surface;
    };
    for (auto _ : state) {
        SDL_FillRect(screen, nullptr, 0);
        scene(pictures, [&](const Texture& texture, SDL_Rect from, int x, int y) {
            // A blit takes only the position from this rectangle; the size comes from the source.
            SDL_Rect to{x, y, 0, 0};
            SDL_BlitSurface(surfaceOf(texture), &from, screen, &to);
        });
        SDL_UpdateWindowSurface(window.handle);
    }
    for (auto& [texture, surface] : surfaces) SDL_FreeSurface(surface);
}
BENCHMARK(plainSdl)->Unit(benchmark::kMillisecond);

// Needs a display and a graphics card.
void deviceCanvas(benchmark::State& state) {
    // The other benchmarks may have set the dummy driver in this same process.
    unsetenv("SDL_VIDEODRIVER");
    Window window(true);
    // Without a usable device this benchmark is reported as skipped and the others still run.
    try {
        DeviceCanvas canvas(window.handle);
        Pictures pictures;
        for (auto _ : state) draw(canvas, pictures);
    } catch (const std::runtime_error& error) {
        state.SkipWithError(error.what());
    }
}
BENCHMARK(deviceCanvas)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace duskhold::host
