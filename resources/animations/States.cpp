/*
 * Paints what surrounds a figure: shards of ice, a bowl of fire in four grades, and smoke over
 * flames. The painters work around the point (0, 0) with negative y upwards and take their
 * movement from the frame number alone, keeping nothing between calls. The table at the end ties
 * them to their numbers and frame sizes; the fires share one painter through lambdas that fix the
 * grade.
 */
#include "animations/Animations.h"
#include "common/Blocks.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// A bowl of stone with a fire that grows with the grade.
void sacredFire(Pen& pen, int frame, int grade) {
    // The grade is the index into both lists, so it must lie between 0 and 3.
    constexpr Colour GLOWS[] = {orange, yellow, blueLight, violetLight};
    constexpr Ramp HEATS[] = {EMBER,
                              {orange, yellow, yellowLight, white},
                              {blue, blueLight, skyLight, white},
                              {violet, violetLight, white, white}};
    groundShadow(pen, 0, -1, 15, 3.4);
    pen.outlined(ink, 0.8, [&] {
        pen.embossed(1.2, 0.3, [&] {
            pen.polygon({{-8, 0}, {-5, -8}, {5, -8}, {8, 0}}).fill(stoneDark);
            pen.blob({{-14, -15}, {14, -15}, {10, -8}, {0, -6}, {-10, -8}})
                .fill(Paint::across(-14, 14, {stoneLight, stone, stoneDark}));
            pen.ellipse(0, -15, 14, 3).fill(stoneDeep);
        });
    });
    pen.glowing(GLOWS[grade].alpha(0.6), 4, [&] {
        for (double x : {-7.0, 7.0}) flame(pen, x, -15, 7 + grade, frame + (x < 0 ? 2 : 5), HEATS[grade]);
        flame(pen, 0, -14, 11 + grade * 2, frame, HEATS[grade]);
    });
    for (int i = 0; i < 5; i++) {
        // Five sparks follow one another a fifth of a cycle apart: in frame 4, spark 3 is at 0.5 +
        // 0.6 = 1.1, which fmod turns into 0.1. Frame 8 would equal frame 0, so the loop closes.
        const double rise = std::fmod(frame / 8.0 + i * 0.2, 1);
        pen.ellipse(-9 + chance(i, 1) * 18, -26 - rise * (14 + grade * 5), 1.1 - rise * 0.6, 1.1 - rise * 0.6)
            .fill(GLOWS[grade].lighter(0.4));
    }
}

// Grows around the figure and stays with the last frame.
void ice(Pen& pen, int frame) {
    // Full height comes in frame 5, where (5 + 1) / 6 is 1; min holds it there in frames 6 and 7
    // while the sparkles shrink.
    const double grown = std::min(1.0, (frame + 1) / 6.0), top = -46 * grown;
    auto shard = [&](double x, double height, double lean, double wide) {
        pen.polygon({{x - wide, 1},
                     {x - wide * 0.9 + lean * 0.6, top * height * 0.75},
                     {x + lean, top * height},
                     {x + wide * 0.9 + lean * 0.6, top * height * 0.7},
                     {x + wide, 1}})
            .fill(Paint::across(x - wide, x + wide, {white.alpha(0.75), skyLight.alpha(0.5), sky.alpha(0.62)}))
            .stroke(white.alpha(0.8), 0.9);
    };
    pen.glowing(skyLight.alpha(0.35), 3,
                [&] { shard(-8, 0.72, -5, 6), shard(8, 0.78, 5, 6), shard(0, 1, 0, 10); });
    if (frame >= 5)
        for (int i = 0; i < 3; i++)
            pen.star(-10 + i * 10, -14 - chance(i, frame) * 24, 3 - (frame - 5) * 0.6, 0.8, 4).fill(white);
}

void smoke(Pen& pen, int frame) {
    for (int i = 0; i < 6; i++) {
        const double age = std::fmod(frame / 8.0 + i / 6.0, 1);
        pen.ellipse(std::sin(i * 2.1) * 6 + age * 7, -14 - age * 44, 4 + age * 7, 4 + age * 6)
            .fill(stoneDeep.mix(stoneLight, age).alpha(0.75 * (1 - age)));
    }
    for (double x : {-6.0, 5.0}) flame(pen, x, -6, 7, frame + (x < 0 ? 1 : 4));
}

} // namespace

// The height has to leave room for the movement: the smoke rises to nearly 68 above the point, and
// 74 - 3 gives it 71.
const Animations STATES = {
    {51, 40, 56, 20, 4, ice},
    {52, 48, 56, 24, 4, [](Pen& pen, int frame) { sacredFire(pen, frame, 0); }},
    {53, 48, 60, 24, 4, [](Pen& pen, int frame) { sacredFire(pen, frame, 1); }},
    {54, 50, 64, 25, 4, [](Pen& pen, int frame) { sacredFire(pen, frame, 2); }},
    {55, 52, 70, 26, 4, [](Pen& pen, int frame) { sacredFire(pen, frame, 3); }},
    {57, 50, 74, 25, 3, smoke},
};

} // namespace duskhold::drawing
