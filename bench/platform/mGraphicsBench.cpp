/*
 * Times the painting of a full screen through mGraphics and counts the allocations of each frame.
 * Scene is a component of the host's loop that draws tiles, then sprites, then texts whenever it
 * is asked to repaint. The benchmark moves the mouse and steps the loop, which leads to that
 * request. The environment, the host and the zoom level have to be ready before the scene makes
 * its pictures.
 */
#include "bench/Allocations.h"
#include "bench/Paint.h"
#include "host/Host.h"
#include "platform/mFont.h"
#include "platform/mImage.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

namespace duskhold {
namespace {

// A picture with holes and half transparent pixels, like a sprite's.
Ref<mImage> sprite(int width, int height, bool isSolid) {
    auto texture = std::make_shared<host::Texture>(width, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // A hole wins over a thin pixel: a sum of 21 gives alpha 0, a sum of 7 gives 128 and a
            // sum of 8 gives 255.
            bool isHole = !isSolid && (x + y) % 3 == 0;
            bool isThin = !isSolid && (x + y) % 7 == 0;
            texture->setPixel(x, y,
                              {uint8_t(x * 5), uint8_t(y * 5), 90,
                               uint8_t(isHole   ? 0
                                       : isThin ? 128
                                                : 255)});
        }
    }
    return make<mImage>(texture, 2);
}

struct Scene : host::Component {
    Ref<mImage> tiles = sprite(48, 48 * 8, true);
    std::vector<Ref<mImage>> sprites;
    mGraphics g;

    Scene() {
        for (int i = 0; i < 30; ++i) sprites.push_back(sprite(64, 96 * 4, false));
    }

    void gui(host::GuiEvent& event) override {
        if (event.kind != host::GuiEvent::Kind::Repaint) return;
        // The same mGraphics serves each frame, so what the last one left behind is cleared first.
        g.reset();
        // Positions and sizes are half the pixels because of zoom level 2: a tile of 48 pixels is
        // 24 here, and 512 by 300 covers the screen.
        for (int y = 0; y < 300; y += 24) {
            for (int x = 0; x < 512; x += 24) g.drawRegion(tiles, 0, (x + y) / 24 % 8 * 24, 24, 24, 0, x, y);
        }
        for (int i = 0; i < 300; ++i) {
            g.drawRegion(sprites[i % sprites.size()], 0, i % 4 * 48, 32, 48, i % 2 * 2, i * 37 % 500, i * 53 % 290,
                         mGraphics::HCENTER | mGraphics::BOTTOM, Clip::On);
        }
        for (int i = 0; i < 100; ++i) {
            mFont::tahoma_7_white.drawString(g, "Chiến binh 123", i * 41 % 480, i * 59 % 290, mFont::CENTER,
                                             Clip::On);
        }
    }
};

// A full screen: 286 tiles, 300 sprites and 100 texts at 1024 × 600.
void paintFullScreen(benchmark::State& state) {
    setenv("DUSKHOLD_RESOURCES", DUSKHOLD_TEST_RESOURCES, 0);
    setenv("SDL_VIDEODRIVER", "dummy", 0);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    host::Host host({});
    TabScope tab(0);
    mGraphics::setZoomLevel(2);
    Scene scene;
    host.loop.add(scene);
    // One frame goes by before the counting, so that what is made only at the first painting stays
    // out of the figure.
    host.loop.step(0);
    int64_t before = bench::allocations();
    for (auto _ : state) bench::paint(host);
    // The library divides the total by the number of rounds, which gives the allocations of one
    // frame.
    state.counters["allocations"] =
        benchmark::Counter(double(bench::allocations() - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(paintFullScreen)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace duskhold
