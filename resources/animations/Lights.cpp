#include "animations/Animations.h"
#include "animations/Names.h"
#include "common/Blocks.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr int FRAMES = 8;

// A pillar of light with rings that run up in it; it thins out and is gone.
void arrival(Pen& pen, int frame) {
    const double age = frame / (FRAMES - 1.0), width = 13 * (1 - age * 0.75), top = -58 + age * 10;
    pen.glowing(skyLight.alpha(0.6 * (1 - age)), 4, [&] {
        pen.box(-width, top, 2 * width, -top)
            .fill(Paint::down(top, 0, {skyLight.alpha(0), skyLight.alpha(0.7 * (1 - age * 0.8))}));
        pen.box(-width * 0.4, top, width * 0.8, -top)
            .fill(Paint::down(top, 0, {white.alpha(0), white.alpha(0.9 * (1 - age * 0.8))}));
    });
    for (int i = 0; i < 3; i++) {
        const double rise = std::fmod(age + i / 3.0, 1);
        pen.ellipse(0, -3 - rise * 42, 15 - rise * 6, 4 - rise * 1.5).stroke(white.alpha(0.9 * (1 - rise)), 1.2);
    }
}

// Lies around somebody's feet, and turns by its marks.
void auraRing(Pen& pen, int frame) {
    pen.glowing(yellow.alpha(0.5), 3, [&] {
        pen.ellipse(0, 0, 17, 6).stroke(yellow.alpha(0.9), 1.6);
        pen.ellipse(0, 0, 12, 4).stroke(yellowLight.alpha(0.7), 0.9);
    });
    for (int i = 0; i < 6; i++) {
        const double way = (frame / double(FRAMES) + i) * 3.14159265 / 3;
        pen.star(std::cos(way) * 17, std::sin(way) * 6, 2.4, 1, 4).fill(white);
    }
}
// Rises before him.
void auraSparks(Pen& pen, int frame) {
    for (int i = 0; i < 6; i++) {
        const double rise = std::fmod(frame / double(FRAMES) + (i % 2 * 3 + i / 2) / 6.0, 1); // not in a row
        pen.star(-13 + i * 5.2, -4 - rise * 34, 2.6 * (1 - rise) + 0.6, 0.7, 4)
            .fill(yellowLight.alpha(1 - rise * 0.7));
    }
}

} // namespace

const std::vector<Light> LIGHTS = {
    {animation::ARRIVAL, 40, 64, 4, arrival, nullptr},
    {animation::AURA, 44, 48, 8, auraSparks, auraRing},
};

} // namespace duskhold::drawing
