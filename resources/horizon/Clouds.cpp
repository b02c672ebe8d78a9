/*
 * Builds clouds from overlapping circles, filled three times with a growing shift to shade them.
 * The bank is laid in rows from back to front that match at the side edges, while lone clouds are
 * painted into a group and then fade through a mask. addClouds hands each picture to the sheets
 * under its path.
 */
#include "common/Blocks.h"
#include "horizon/Horizon.h"

#include <numbers>

namespace duskhold::drawing {

using namespace palette;

namespace {

struct Puff {
    double x, y, radius, flatness = 1;
};
using Puffs = std::vector<Puff>;

// What is turned to the sunset, below, is the brightest.
struct Tones {
    Colour top, middle, low;
};
constexpr Tones DUSK = {0x8f8fc0, 0xc29cba, 0xf2bca6}, DAY = {0xf4f4f4, 0xfff4e2, 0xfbe2cc};

// Replaces the current path, so a fill covers all puffs as one shape.
Pen& outline(Pen& pen, const Puffs& puffs, double dx = 0, double dy = 0) {
    cairo_new_path(pen.cairo());
    for (const auto& [x, y, radius, flatness] : puffs)
        pen.scaled(x + dx, y + dy, 1, flatness, [&] {
            // Without a new sub-path, cairo would join each circle to the one before by a straight
            // line.
            cairo_new_sub_path(pen.cairo());
            cairo_arc(pen.cairo(), x + dx, y + dy, radius, 0, 2 * std::numbers::pi);
        });
    return pen;
}

// The later tones lie further right and down, so the first remains as a rim at the upper left.
void cloud(Pen& pen, const Puffs& puffs, const Tones& tones) {
    outline(pen, puffs).fill(tones.top);
    pen.clipped([&] {
        outline(pen, puffs, 1.5, 3.4).fill(tones.middle);
        outline(pen, puffs, 2.5, 7.5).fill(tones.low);
    });
}

// The bank of clouds that runs along the bottom edge of the login screen.
void drawBank(Pen& pen) {
    // Each puff is repeated one picture width to either side, so what is cut off at one edge comes
    // in at the other. A row uses three seeds from `seed` on; rows must stay at least three apart
    // to differ.
    auto row = [&](double y, double radius, int seed, const Tones& tones) {
        Puffs puffs;
        for (int side : {-1, 0, 1})
            for (int i = 0; i < 9; i++)
                puffs.push_back({side * pen.width() + i * 17.8 + chance(i, seed) * 9, y + chance(i, seed + 1) * 8,
                                 radius * (0.7 + chance(i, seed + 2) * 0.9), 0.85});
        cloud(pen, puffs, tones);
        pen.box(0, y + 9, pen.width(), pen.height()).fill(tones.low);
    };
    pen.faded(0.6, [&] { row(19, 12, 1, {0xb4a0c8, 0x9c8cbc, 0x8c80b4}); });
    row(28, 12, 5, {0xe8b8b8, 0xc8a0bc, 0xa890b8});
    row(39, 11, 9, {0xf8d4bc, 0xe0b4bc, 0xc4a0bc});
}

// Clouds that drift alone; below they melt into the air.
struct Drifting {
    const char* path;
    int width, height;
    Tones tones;
    Puffs puffs;
};
// The first puff of each is a wide, flat base: radius 42 at flatness 0.14 reaches only 5.9 pixels
// up and down.
const Drifting DRIFTING[] = {
    {"bg/cloud1",
     92,
     30,
     DUSK,
     {{46, 25, 42, 0.14}, {20, 22, 8}, {32, 17, 10}, {47, 13, 12}, {61, 18, 10}, {72, 23, 7}}},
    {"bg/cloud2",
     120,
     28,
     DUSK,
     {{60, 23, 58, 0.1}, {28, 20, 8}, {40, 18, 8}, {52, 20, 7}, {68, 14, 11}, {82, 17, 9}, {94, 21, 6}}},
    {"bg/may0",
     78,
     26,
     DAY,
     {{39, 22, 36, 0.12}, {19, 18, 7}, {30, 13, 9}, {43, 12, 10}, {54, 16, 8}, {62, 20, 5}}},
    {"bg/may1", 62, 18, DAY, {{31, 15, 29, 0.1}, {16, 13, 5}, {25, 10, 7}, {36, 11, 7}, {45, 14, 4}}},
};

void drawDrifting(Pen& pen, const Drifting& it) {
    // Grouped so that the finished cloud fades as a whole; overlapping fills would otherwise show
    // through one another.
    cairo_push_group(pen.cairo());
    cloud(pen, it.puffs, it.tones);
    cairo_pop_group_to_source(pen.cairo());
    // Only the alpha counts in a mask, not the colour.
    const Paint veil =
        Paint::down(0, pen.height(), {ink.alpha(0.85), ink.alpha(0.85), ink.alpha(0.75), ink.alpha(0.1)});
    cairo_mask(pen.cairo(), veil.pattern());
}

} // namespace

void addClouds(Sheets& sheets) {
    sheets.picture("bg/cloud0", 160, 44, drawBank);
    for (const Drifting& it : DRIFTING)
        sheets.picture(it.path, it.width, it.height, [&it](Pen& pen) { drawDrifting(pen, it); });
}

} // namespace duskhold::drawing
