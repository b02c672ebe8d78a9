#pragma once

#include "host/Texture.h"
#include "platform/Painter.h"
#include "world/Point.h"

#include <string>
#include <vector>

namespace duskhold::test {

// Plays effects side by side and keeps of each a strip of what it showed, for a test and for people.
class Gallery {
public:
    // `cell` is the room that each effect has: logical pixels.
    Gallery(int zoom, int cell);

    struct Exhibit {
        std::string name;
        std::function<void()> update;
        std::function<void(mGraphics&)> paint;
    };
    // The middle of the place that the next effect gets.
    Point place() const;
    void add(Exhibit exhibit) { exhibits.push_back(std::move(exhibit)); }
    // An effect with update() and paint(mGraphics&).
    template <class Effect> void add(std::string name, const Ref<Effect>& effect) {
        add({std::move(name), [effect] { effect->update(); }, [effect](mGraphics& g) { effect->paint(g); }});
    }

    // Lets time pass and takes a picture of all in every so many ticks. Each has to show something at some time.
    // With DUSKHOLD_SHOTS the strips are saved, one below the other.
    void play(const std::string& name, int ticksPerPicture);

private:
    static constexpr int width = 640, height = 360; // logical pixels
    static constexpr int pictures = 12;

    int columns() const { return width / cell; }
    void tick();
    void copy(const host::Texture& from, int exhibit, int picture);

    int zoom, cell;
    Painter painter{width * zoom, height* zoom};
    std::vector<Exhibit> exhibits;
    std::shared_ptr<host::Texture> strips;
};

} // namespace duskhold::test
