#include "host/Stage.h"

#include "Folders.h"
#include "host/Files.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace duskhold::test {

Stage::Stage(host::Host::Settings settings)
    : host([&] {
          setenv("DUSKHOLD_RESOURCES", resourceFolder().c_str(), 0);
          return std::move(settings);
      }()) {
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
    host.screen.capture([&](auto screen) { picture = std::move(screen); });
    host.loop.step(0);
    return picture;
}

void Stage::shoot(const std::string& name) {
    if (const char* folder = std::getenv("DUSKHOLD_SHOTS"))
        host::writeFile(std::filesystem::path(folder) / (name + ".png"), picture()->toPng());
}

} // namespace duskhold::test
