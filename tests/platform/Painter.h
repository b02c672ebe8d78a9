#pragma once

#include "host/Stage.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

namespace duskhold::test {

// A screen on which a test paints as the first tab.
class Painter : host::Component {
public:
    explicit Painter(int width = 320, int height = 200) : stage({{}, "Painter", width, height}) {
        stage.host.loop.add(*this);
    }
    ~Painter() override { TabState::empty(0); }

    // What the screen shows after paint(g) at a zoom level.
    std::shared_ptr<host::Texture> picture(int zoom, std::function<void(mGraphics&)> paint) {
        mGraphics::setZoomLevel(zoom);
        this->paint = std::move(paint);
        return stage.picture();
    }

    Stage stage;

private:
    void gui(host::GuiEvent& event) override {
        if (event.kind != host::GuiEvent::Kind::Repaint || !paint) return;
        mGraphics g;
        paint(g);
    }

    TabScope tab{0};
    std::function<void(mGraphics&)> paint;
};

} // namespace duskhold::test
