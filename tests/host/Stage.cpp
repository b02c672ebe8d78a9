/*
 * Turns a host into something a test can drive with single calls. press() and click() queue both
 * edges at once and run two frames, since the input shows press and release in different ones.
 * picture() steps the loop by no time, and changes() and shoot() build on it.
 */
#include "host/Stage.h"

#include "Folders.h"
#include "host/Files.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>

namespace duskhold::test {

Stage::Stage(host::Host::Settings settings)
    : host([&] {
          // Runs before the host is constructed. The final 0 keeps a folder that a test has
          // already chosen.
          setenv("DUSKHOLD_RESOURCES", resourceFolder().c_str(), 0);
          return std::move(settings);
      }()) {
    host.loop.setFramesToPaint(10);
    host.loop.onError = [](const std::exception& error) {
        ADD_FAILURE() << "a component threw: " << error.what();
    };
}

void Stage::step(int frames) {
    while (frames-- > 0) host.loop.step();
}

void Stage::press(host::Key key, host::Modifiers modifiers) {
    if (beforePress) beforePress();
    host.input.key(key, true, modifiers);
    host.input.key(key, false, modifiers);
    step(2);
}

void Stage::click(float x, float y) {
    if (beforePress) beforePress();
    host.input.button(host::Button::Left, true, {x, y});
    host.input.button(host::Button::Left, false, {x, y});
    step(2);
}

std::shared_ptr<host::Texture> Stage::picture() {
    std::shared_ptr<host::Texture> picture;
    // The callback fills the local variable during the step below, before it is returned.
    host.screen.capture([&](auto screen) { picture = std::move(screen); });
    host.loop.step(0);
    return picture;
}

void Stage::hurry() {
    beforePress = nullptr;
    host.loop.setFramesToPaint(1);
}

host::Rect Stage::changes(const std::function<void()>& work) {
    const auto before = picture();
    work();
    const auto after = picture();
    // Starts inside out, so the first differing pixel sets all four sides: (3, 4) alone gives {3,
    // 4, 1, 1}.
    int left = after->width(), top = after->height(), right = 0, bottom = 0;
    for (int y = 0; y < after->height(); ++y)
        for (int x = 0; x < after->width(); ++x) {
            if (after->pixel(x, y) == before->pixel(x, y)) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = std::max(bottom, y + 1);
        }
    // Any difference makes right at least 1.
    if (right == 0) return {};
    return {float(left), float(top), float(right - left), float(bottom - top)};
}

void Stage::shoot(const std::string& name) {
    if (const char* folder = std::getenv("DUSKHOLD_SHOTS"))
        host::writeFile(std::filesystem::path(folder) / (name + ".png"), picture()->toPng());
}

} // namespace duskhold::test
