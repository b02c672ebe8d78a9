#include "app/Main.h"
#include "host/Host.h"
#include "host/Log.h"
#include "tabs/FiveTabHost.h"

using namespace duskhold;

namespace {

// The game's name, in the middle of the window.
class FirstScreen : public host::Component {
    void gui(host::GuiEvent& event) override {
        if (event.kind != host::GuiEvent::Kind::Repaint) return;
        host::Rect screen{0, 0, float(host::screen().width()), float(host::screen().height())};
        host::draw().fill(screen, host::Color::fromRgb(0x1b1410));
        if (logo) {
            float width = float(logo->width()), height = float(logo->height());
            host::draw().texture(*logo, {(screen.width - width) / 2, screen.height / 2 - height, width, height});
        }
        if (font)
            host::draw().text("Duskhold", *font, {0, screen.height / 2, screen.width, 60},
                              host::Color::fromRgb(0xe8c46a), host::Align::MiddleCenter);
    }

    std::shared_ptr<const host::Texture> logo = host::resources().texture("res/x2/interface/logo");
    std::shared_ptr<const host::Font> font = host::resources().font("FontSys/x2/big");
};

} // namespace

int main(int count, char** arguments) {
    try {
        host::Host::Settings settings;
        settings.arguments.assign(arguments + 1, arguments + count);
        host::Host host(settings);
        FirstScreen first;
        host.loop.add(first);
        FiveTabHost tabs([] { return std::make_unique<Main>(); });
        host.loop.add(tabs);
        return host.loop.run();
    } catch (const std::exception& error) {
        host::logError(error.what());
        return 1;
    }
}
