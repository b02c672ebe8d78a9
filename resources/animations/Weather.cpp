/*
 * Paints a leaf, a snowflake and a blossom as short strips of frames for the sheets. There is no
 * point on the ground here: the shapes are placed from the corner of the frame and turn around its
 * centre, which is (8, 5) in the leaf's 16 by 10.
 */
#include "animations/Animations.h"

namespace duskhold::drawing {

using namespace palette;

namespace {

// Turns over and over: from above, from the side, from below, from the other side.
void fallingLeaf(Pen& pen, int frame) {
    constexpr double TURNS[] = {-20, 15, 160, 215}, FLATNESS[] = {1, 0.45, 0.9, 0.6};
    constexpr Colour COLOURS[] = {0xe08a2e, 0xd8602a, 0xc8a030, 0xb8482a};
    pen.turned(8, 5, TURNS[frame], [&] {
        pen.scaled(8, 5, 1, FLATNESS[frame], [&] {
            pen.blob({{1.5, 5}, {5, 2}, {10, 2}, {14, 5.4}, {9, 8}, {4.4, 7.6}})
                .fill(COLOURS[frame])
                .stroke(COLOURS[frame].darker(0.5), 0.7);
            pen.line({{2, 5}, {12.6, 5.2}}).stroke(COLOURS[frame].darker(0.4), 0.7);
        });
    });
}

// From a speck to a star of six rays.
void snowflake(Pen& pen, int frame) {
    // Frames 0 to 2 grow from 1.2 to 3, and frames 3 to 5 repeat these sizes turned by 30 degrees:
    // the division is in whole numbers, so 4 / 3 * 30 is 30.
    const double radius = 1.2 + frame % 3 * 0.9;
    pen.ellipse(3.5, 3.5, radius * 0.7, radius * 0.7).fill(white);
    if (frame % 3 == 0) return;
    for (int ray = 0; ray < 3; ray++)
        pen.turned(3.5, 3.5, ray * 60 + frame / 3 * 30, [&] {
            pen.line({{3.5 - radius, 3.5}, {3.5 + radius, 3.5}}).stroke(snowLight, 0.8);
        });
}

void blossom(Pen& pen, int frame) {
    // Five petals look the same after 72 degrees, so four steps of 18 close the loop.
    pen.turned(5, 5, frame * 18, [&] {
        for (int petal = 0; petal < 5; petal++)
            pen.turned(5, 5, petal * 72, [&] {
                pen.ellipse(5, 2.7 + frame * 0.15, 1.6, 2)
                    .fill(frame % 2 ? 0xffc4d4 : 0xf59cb8)
                    .stroke(0xc05878, 0.4);
            });
    });
    pen.ellipse(5, 5, 1.1, 1.1).fill(yellow);
}

} // namespace

void addWeather(Sheets& sheets) {
    sheets.strip("efleaf", 16, 10, 4, fallingLeaf);
    sheets.strip("efsnow", 7, 7, 6, snowflake);
    sheets.strip("efhoa", 10, 10, 4, blossom);
}

} // namespace duskhold::drawing
