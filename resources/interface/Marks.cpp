/*
 * Draws what lies or floats on the map: marks for people, signs of the small map, flags, targets,
 * the dead, glitter, shadows and rings in water. `addMarks` registers the pictures; a strip's
 * drawing function gets the frame number and derives kind and animation step from it, often by
 * division and remainder. The drawers keep no state, so movement comes from the differences
 * between frames alone.
 */
#include "common/Blocks.h"
#include "interface/Emblems.h"
#include "interface/Interface.h"

#include <array>
#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

void downArrow(Pen& pen, double lift, Colour colour) {
    pen.outlined(ink, 0.8, [&] {
        pen.polygon({{5.5, 8 - lift}, {1, 2.2 - lift}, {5.5, 3.6 - lift}, {10, 2.2 - lift}})
            .fill(Paint::down(1, 8, {colour.lighter(0.6), colour}));
    });
}

// What a person thinks of: nothing, a task to give, one that runs, one that is done.
void questMark(Pen& pen, int frame) {
    // Frame 0 stays blank but keeps its place, so that the other numbers hold. Frame 1 is a golden
    // exclamation mark, 2 a steel question mark and 3 a golden one.
    if (!frame) return;
    const Colour colour = frame == 2 ? steel : gold;
    pen.outlined(ink, 1, [&] {
        pen.embossed(0.9, 0.4, [&] {
            if (frame == 1)
                pen.polygon({{3.4, 1.6}, {8.6, 1.6}, {7.2, 11.4}, {4.8, 11.4}}).fill(colour);
            else {
                // The arc ends at 395 degrees, that is 35: 6 + 3.2 cos 35 is about 8.6 and 5.4 +
                // 3.2 sin 35 about 7.2, just where the line takes over. Moving one means moving
                // the other.
                pen.arc(6, 5.4, 3.2, 175, 395).stroke(colour, 2.4);
                pen.line({{8.6, 7.2}, {6, 9.6}, {6, 11}}).stroke(colour, 2.4);
            }
            pen.ellipse(6, 15.6, 1.7, 1.7).fill(colour);
        });
    });
}

// The marks of a small map, 7 by 7: four directions of one's own, people by their tasks, a grave, a friend,
// monsters.
void mapMark(Pen& pen, int kind) {
    auto dot = [&](Colour colour, double radius, double rim = 0.9) {
        pen.ellipse(3.5, 3.5, radius + rim, radius + rim).fill(ink);
        pen.ellipse(3.5, 3.5, radius, radius).fill(colour);
    };
    // The arrow is drawn pointing up, so kind 1 needs no turn and kind 0, turned by 180 degrees,
    // points down.
    if (kind < 4)
        return pen.turned(3.5, 3.5, std::array{180, 0, 270, 90}[kind], [&] {
            pen.outlined(ink, 0.7, [&] { pen.polygon({{3.5, 0.8}, {6, 6}, {3.5, 4.8}, {1, 6}}).fill(yellow); });
        });
    switch (kind) {
    case 4: return dot(white, 0.9, 0.5); // there are many
    case 5:
    case 6:
    case 7:
        // Three signs share this plate: 5 is a yellow exclamation mark on red, 6 a white one on
        // steel, 7 a yellow question mark on red. The dot at 3, 5 belongs to all three.
        pen.roundBox(0, 0, 7, 7, 1.4).fill(kind == 6 ? steelDark : redDark);
        if (kind < 7)
            pen.box(3, 1, 1, 3).fill(kind == 6 ? white : yellow);
        else
            pen.line({{2, 2}, {3, 1.3}, {4.6, 1.6}, {4.6, 2.8}, {3.5, 3.8}}).stroke(yellow, 1);
        pen.box(3, 5, 1, 1).fill(kind == 6 ? white : yellow);
        return;
    case 8: return dot(violetLight, 1.9);
    case 9:
        pen.outlined(ink, 0.6, [&] {
            pen.line({{1.4, 1.4}, {5.6, 5.6}}).stroke(white, 1.3),
                pen.line({{5.6, 1.4}, {1.4, 5.6}}).stroke(white, 1.3);
        });
        return;
    case 10: return dot(blueLight, 2.1);
    case 11: return dot(red, 2.3);
    default: return dot(orange, 1.4);
    }
}

// Who may fight whom: three steps of each flag. 0 is open season, 1 to 9 the colours, 10 the arena's list.
void fightFlag(Pen& pen, int frame) {
    // The first cloth is not flown, since kind 0 leaves as a skull; it keeps the other colours at
    // their numbers.
    const std::array<Colour, 11> cloths = {
        redDark, red, green, blue, violet, yellow, orange, Colour(0xff8ac4), Colour(0x6fd2ff), shade, white};
    // The 33 frames are 11 kinds of 3 steps: frame 32 is kind 10, step 2.
    const int kind = frame / 3, step = frame % 3;
    if (kind == 0)
        return pen.glowing(red.alpha(0.4 + step * 0.3), 2, [&] { emblem(pen, Emblem::Skull, 0.5, 0.5, 11); });
    wavingFlag(pen, cloths[kind], step);
    if (kind == 10) pen.line({{4.6, 3}, {8, 5.6}}).stroke(red, 1), pen.line({{8, 3}, {4.6, 5.6}}).stroke(red, 1);
}

void addFightFlags(Sheets& sheets) {
    // The two sets of zooms share no place, so a zoom gets the flags either as one strip or as 33
    // single pictures, not both. The single ones count from 1: frame 0 becomes `images/1`.
    const int small = 0b00110, large = 0b11000;
    sheets.add({"interface/iconpk", 12, 12, 33, fightFlag, small});
    for (int frame = 0; frame < 33; frame++)
        sheets.add({"interface/images/" + std::to_string(frame + 1), 12, 12, 1,
                    [frame](Pen& pen, int) { fightFlag(pen, frame); }, large});
}

void addTargets(Sheets& sheets) {
    sheets.strip("interface/focus", 11, 9, 10,
                 [](Pen& pen, int frame) { downArrow(pen, 0, orange.mix(yellow, frame / 9.0)); });
    // The target's health as a heart that runs empty.
    sheets.strip("interface/newfocus", 15, 15, 10, [](Pen& pen, int frame) {
        // `left` goes from 1 in frame 0 to 0.1 in frame 9, so the heart never runs quite empty. At
        // 0.7 it is still green, at 0.5 yellow, at 0.2 red.
        const double left = 1 - frame / 10.0;
        const Colour colour = left > 0.6 ? green : left > 0.3 ? yellow : red;
        auto shape = [&] { pen.blob({{7.5, 14}, {2.4, 7.4}, {2, 3.4}, {7.5, 1.4}, {13, 3.4}, {12.6, 7.4}}); };
        pen.outlined(ink, 0.9, [&] { shape(), pen.fill(woodDark); });
        shape();
        pen.clipped([&] {
            // The upper edge sinks with the loss: at half health it is 1.4 + 0.5 * 12 = 7.4. The
            // box reaches past the bottom, and the clip gives it the heart's shape.
            pen.box(0, 1.4 + (1 - left) * 12, 15, 14)
                .fill(Paint::across(2, 13, {colour.lighter(0.55), colour, colour.darker(0.25)}));
        });
        shape(), pen.stroke(goldShine.alpha(0.9), 0.8);
    });
    // Where the character walks to: a ring that closes in.
    sheets.strip("interface/focusingame", 32, 11, 5, [](Pen& pen, int frame) {
        // The ring's radius shrinks from 15 to 5.4 over the five frames. Squashing it by 0.33 lays
        // it flat on the ground and fits it into the 11 rows.
        const double size = 1 - frame * 0.16;
        pen.scaled(16, 5.5, 1, 0.33, [&] {
            pen.ellipse(16, 5.5, 15 * size, 15 * size)
                .stroke(ink.alpha(0.5), 3.4)
                .stroke(Paint(frame % 2 ? goldShine : gold), 2);
            pen.ellipse(16, 5.5, 6 * size, 6 * size).fill(goldShine.alpha(0.75));
        });
    });
    sheets.strip("interface/focusmap", 10, 10, 3, [](Pen& pen, int frame) {
        const double radius = 2 + frame * 1.1;
        pen.ellipse(5, 5, radius, radius).stroke(ink.alpha(0.7), 2).stroke((frame == 1 ? yellow : redLight), 1.1);
        pen.ellipse(5, 5, 1.6, 1.6).fill(ink);
        pen.ellipse(5, 5, 1.1, 1.1).fill(white);
    });
    sheets.picture("interface/selected_hand", 12, 16, [](Pen& pen) { // points downwards
        pen.outlined(ink, 0.9, [&] {
            pen.embossed(0.7, 0.3, [&] {
                pen.roundBox(2, 1, 8, 3, 1).fill(gold);
                pen.blob({{2, 4}, {10, 4}, {10.8, 7.6}, {9.8, 9.6}, {2.6, 9.6}, {1.2, 7}}).fill(skin);
                pen.roundBox(3, 7, 2.9, 8, 1.4).fill(skin);
                for (double x : {6.2, 8.2}) pen.roundBox(x, 7, 2, 3.6, 1).fill(skin);
            });
            for (double x : {6.1, 8.1}) pen.line({{x, 8}, {x, 10}}).stroke(skinDark, 0.6);
        });
    });
}

// A ghost over its grave, 28 by 42: what stays of a dead character until it rises again.
void ghost(Pen& pen) {
    pen.outlined(ink, 1, [&] {
        pen.embossed(1.4, 0.35, [&] {
            pen.roundBox(4, 27, 20, 12, 7).fill(stone);
            pen.ellipse(14, 38, 12.4, 2.6).fill(earthDark);
        });
        pen.line({{14, 29}, {14, 35}}).stroke(stoneDeep, 1.4);
        pen.line({{11.4, 31}, {16.6, 31}}).stroke(stoneDeep, 1.4);
    });
    // Body and eyes are faded together; the halo comes afterwards, outside the fading.
    pen.faded(0.92, [&] {
        pen.glowing(blueLight.alpha(0.6), 3, [&] {
            pen.embossed(1.6, 0.25, [&] {
                pen.blob({{14, 8},
                          {20.6, 11},
                          {22, 18},
                          {21.6, 25},
                          {18, 23.6},
                          {15, 29},
                          {11.4, 25},
                          {7, 27},
                          {6, 18},
                          {7.4, 11}})
                    .fill(snowLight);
            });
        });
        for (double x : {10.8, 17.2}) pen.ellipse(x, 18.6, 1.4, 2).fill(violetDark);
        pen.ellipse(14, 22.4, 1.3, 0.9).fill(violetDark);
    });
    pen.ellipse(14, 5, 6, 1.8).stroke(ink.alpha(0.5), 2.4).stroke(yellow, 1.4);
}

void addBodies(Sheets& sheets) {
    sheets.picture("interface/die_char", 28, 42, ghost);
    // Lies over the ghost's eyes while it blinks.
    sheets.picture("interface/eyedie", 12, 6, [](Pen& pen) {
        pen.roundBox(0, 0.4, 12, 5.2, 2).fill(snowLight);
        // The lids sit 3.2 to either side of 6, as the ghost's eyes do of 14, so they cover them
        // when laid 8 further right. Move both together.
        for (double x : {2.8, 9.2}) pen.arc(x, 1.6, 1.7, 20, 160).stroke(violetDark, 1);
    });
    // Footprints, fresh and half gone; they lead upwards.
    sheets.strip("interface/eff_inmap0", 16, 16, 2, [](Pen& pen, int old) {
        for (auto [x, y] : {Point{5.4, 10}, {10.6, 5.4}}) {
            pen.ellipse(x, y, 1.9, 2.5).fill(shade.alpha(old ? 0.14 : 0.34));
            pen.ellipse(x, y + 3.4, 1.4, 1.2).fill(shade.alpha(old ? 0.14 : 0.34));
        }
    });
    // The glitter of a good find: three steps for each quality.
    sheets.strip("interface/effitemdrop", 15, 15, 24, [](Pen& pen, int frame) {
        // The same colours in the same order as `qualities` in Icons.cpp, so that the glitter
        // matches the tint of the item's cell; change both together.
        const std::array<Colour, 8> colours = {blueLight,  yellow,   violetLight,      orange,
                                               greenLight, redLight, Colour(0x5ef0e0), Colour(0xff9ae0)};
        const Colour colour = colours[frame / 3];
        const double size = std::array{2.6, 4.6, 6.6}[frame % 3];
        pen.glowing(colour, 3, [&] { pen.star(7.5, 7.5, size, size * 0.24, 4, frame % 3 * 15).fill(white); });
        // The small star shrinks while the large one grows, from 2.36 to 0.76, and so stays just
        // above its inner radius of 0.6.
        pen.star(12, 3.4, 3.4 - size * 0.4, 0.6, 4).fill(colour);
    });
}

} // namespace

void addMarks(Sheets& sheets) {
    sheets.strip("interface/quest", 12, 19, 4, questMark);
    sheets.strip("interface/objminimap", 7, 7, 13, mapMark);
    addFightFlags(sheets);
    addTargets(sheets);
    addBodies(sheets);
    sheets.picture("shadow", 26, 11, [](Pen& pen) { groundShadow(pen, 13, 5.5, 12.6, 5.2); });
    sheets.picture("shadow1", 34, 13, [](Pen& pen) { groundShadow(pen, 17, 6.5, 16.6, 6.2); });
    // Rings around somebody who stands in water, then around one who wades.
    sheets.strip("water", 28, 17, 4, [](Pen& pen, int frame) {
        const bool wading = frame >= 2;
        const double wide = frame % 2 ? 1 : 0.84;
        pen.scaled(14, 9, 1, 0.42, [&] {
            for (double radius : {13.0, 8.6})
                for (int part = 0; part < (wading ? 3 : 2); part++) {
                    // `radius * 6` starts the two rings 26.4 degrees apart, so that their gaps do
                    // not line up; `frame * 34` turns both from frame to frame.
                    const double from = part * (wading ? 120 : 180) + frame * 34 + radius * 6;
                    pen.arc(14, 9, radius * wide, from, from + (wading ? 84 : 130))
                        .stroke(white.alpha(radius > 10 ? 0.65 : 0.9), wading ? 2.6 : 1.9);
                }
        });
        // Two drops fly off to the sides: in the odd frame they are 2 further out and 2 higher.
        if (wading)
            for (int side : {-1, 1})
                pen.ellipse(14 + side * (8 + frame % 2 * 2), 5 - frame % 2 * 2, 1, 1.4)
                    .fill(waterLight.lighter(0.5));
    });
}

} // namespace duskhold::drawing
