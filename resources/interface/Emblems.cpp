/*
 * Draws small pictograms from filled and stroked shapes on a square of 16 by 16 units. emblemShape
 * sends a kind to one of four painters by its place in the enum; these use fixed coordinates,
 * paint from back to front and share helpers such as person, sword and cycle. emblem and engraved
 * move and scale that square to the wanted spot, the first with an outline and relief, the second
 * as two silhouettes. wavingFlag stands apart: it paints at the pen's origin and brings its own
 * outline.
 */
#include "interface/Emblems.h"

#include "common/Blocks.h"

#include <array>
#include <cmath>
#include <numbers>

namespace duskhold::drawing {

using namespace palette;

namespace {

// `size` is a factor, not a height: the figure reaches from 0.7 to 12 times `size` below `y`. With
// y 1.6 and size 1.12 it ends at 15, just inside the square. Angles run clockwise because y points
// down, so 180 to 360 is the upper half.
void person(Pen& pen, double x, double y, double size, Colour coat, Colour hair) {
    pen.pie(x, y + 12 * size, 5.6 * size, 180, 360).fill(coat);
    pen.ellipse(x, y + 4.4 * size, 3.1 * size, 3.3 * size).fill(skin);
    pen.pie(x, y + 4.1 * size, 3.4 * size, 175, 365).fill(hair);
}

void sword(Pen& pen, double fromX, double fromY, double toX, double toY) { // hilt to tip
    // (ux, uy) is the blade's direction with length 1. Hilt and tip must differ, or this divides
    // by zero, and `length` has to exceed 6 for the blade between 4 and `length` - 2 to have a
    // body.
    const double dx = toX - fromX, dy = toY - fromY, length = std::hypot(dx, dy), ux = dx / length,
                 uy = dy / length;
    // Turns sword coordinates into picture ones: `along` counts from the hilt, `side` at a right
    // angle to it. From (14, 14) to (1.6, 1.6) the direction is (-0.71, -0.71), so at(4, 0) lands
    // near (11.2, 11.2).
    auto at = [&](double along, double side) {
        return Point{fromX + ux * along - uy * side, fromY + uy * along + ux * side};
    };
    pen.polygon({at(4, 1.3), at(length - 2, 1.3), at(length, 0), at(length - 2, -1.3), at(4, -1.3)})
        .fill(steelLight);
    // One half of the blade again in darker steel, up to the middle line, which gives it a ridge.
    // The guard at 4 then covers the joint of blade and grip.
    pen.polygon({at(4, 0), at(length, 0), at(length - 2, -1.3), at(4, -1.3)}).fill(steel);
    pen.line({at(0.8, 0), at(3.6, 0)}).stroke(woodEdge, 1.7);
    pen.line({at(4, -2.8), at(4, 2.8)}).stroke(gold, 1.6);
    const Point end = at(0.4, 0);
    pen.ellipse(end.x, end.y, 1.2, 1.2).fill(gold);
}

void gearWheel(Pen& pen, double x, double y, double radius, Colour colour) {
    std::vector<Point> teeth;
    for (int i = 0; i < 32; i++) {
        // Points come in fours, two on the rim and two at 0.74 of it, so 32 make eight teeth. The
        // half step back puts points 0 and 1 at -5.6 and 5.6 degrees, so the first tooth points
        // straight right.
        const double angle = (i - 0.5) * std::numbers::pi / 16, reach = i % 4 < 2 ? radius : radius * 0.74;
        teeth.push_back({x + std::cos(angle) * reach, y + std::sin(angle) * reach});
    }
    pen.polygon(teeth).fill(colour);
    pen.ellipse(x, y, radius * 0.32, radius * 0.32).fill(woodDeep);
}

// Sets the path and no more, so that the caller can fill, clip or stroke it.
void shieldShape(Pen& pen, double x, double y, double width, double height) {
    pen.blob({{x, y + height * 0.04},
              {x + width * 0.5, y - height * 0.02},
              {x + width, y + height * 0.04},
              {x + width * 0.93, y + height * 0.6},
              {x + width * 0.5, y + height},
              {x + width * 0.07, y + height * 0.6}});
}

void bubble(Pen& pen, double x, double y, double width, double height, Colour colour) {
    // The tail starts 1 above the lower edge, so the box covers its root, and ends 3 below it. A
    // bubble thus needs `height` + 3: with y 2 and height 9.4 the tail's tip is at 14.4.
    pen.polygon({{x + width * 0.2, y + height - 1},
                 {x + width * 0.5, y + height - 1},
                 {x + width * 0.18, y + height + 3}})
        .fill(colour);
    pen.roundBox(x, y, width, height, height * 0.42).fill(colour);
}

void arrow(Pen& pen, double x, double y, double length, double thick, bool right, Colour colour) {
    // (x, y) is the middle of the blunt end, and `sign` mirrors the rest. From x 1.4 to the right
    // with length 13 and thickness 2.8, the tip is at 14.4 and the neck at 9.92; the head is 2.5
    // times as high as the shaft, 7 units.
    const double sign = right ? 1 : -1, tip = x + sign * length, neck = tip - sign * thick * 1.6;
    pen.polygon({{x, y - thick / 2},
                 {neck, y - thick / 2},
                 {neck, y - thick * 1.25},
                 {tip, y},
                 {neck, y + thick * 1.25},
                 {neck, y + thick / 2},
                 {x, y + thick / 2}})
        .fill(colour);
}

// Two arrows that chase each other around a centre.
void cycle(Pen& pen, double x, double y, double radius, Colour colour) {
    for (int half : {0, 180})
        pen.turned(x, y, half, [&] {
            // The arc takes 120 of its half's 180 degrees and leaves the rest for the head and a
            // gap. The head is drawn at the far right pointing down, the way a clockwise arc runs
            // there, then turned back to 322 degrees, where it covers the arc's end at 320.
            pen.arc(x, y, radius, 200, 320).stroke(colour, 2.4);
            pen.turned(x, y, -38, [&] {
                pen.polygon({{x + radius - 3, y - 0.5}, {x + radius + 3, y - 0.5}, {x + radius, y + 4}})
                    .fill(colour);
            });
        });
}

void flameShape(Pen& pen, double x, double y, double size) {
    pen.blob({{x + 0.6 * size, y},
              {x + 2.6 * size, y + 4 * size},
              {x + 4.6 * size, y + 7.2 * size},
              {x + 3.4 * size, y + 11.4 * size},
              {x, y + 13 * size},
              {x - 3.6 * size, y + 11.2 * size},
              {x - 4.4 * size, y + 7.6 * size},
              {x - 1.8 * size, y + 4.6 * size}});
}

void heartShape(Pen& pen, double x, double y, double size) { // (x, y) is the notch
    cairo_t* cairo = pen.cairo();
    cairo_new_path(cairo);
    cairo_move_to(cairo, x, y + 10 * size);
    // Left half, from the lower point up to the notch; the next curve mirrors it back down. A
    // Bezier curve stays inside its control points: the 12 here yields a bulge of about 6.9 times
    // `size`, so a heart of size 1 at x 8 spans 1.1 to 14.9.
    cairo_curve_to(cairo, x - 12 * size, y + 2 * size, x - 6 * size, y - 6 * size, x, y + 0.4 * size);
    cairo_curve_to(cairo, x + 6 * size, y - 6 * size, x + 12 * size, y + 2 * size, x, y + 10 * size);
    cairo_close_path(cairo);
}

// The four painters draw unscaled and leave `default` empty, so a kind sent to the wrong one gives
// a blank picture, not an error.
void tabEmblem(Pen& pen, Emblem kind) {
    switch (kind) {
    case Emblem::Bag:
        pen.blob({{4.2, 6}, {8, 5}, {11.8, 6}, {14.4, 11}, {12, 15}, {4, 15}, {1.6, 11}}).fill(woodEdge);
        pen.polygon({{4.5, 1.5}, {8, 2.6}, {11.5, 1.5}, {10.6, 5}, {5.4, 5}}).fill(earthLight);
        pen.line({{4.8, 5.4}, {11.2, 5.4}}).stroke(gold, 1.6);
        pen.ellipse(8, 10.5, 2.2, 2.2).fill(gold);
        break;
    case Emblem::Armour:
        pen.polygon({{4.4, 1.6},
                     {6.2, 3.2},
                     {9.8, 3.2},
                     {11.6, 1.6},
                     {15, 3.6},
                     {13.6, 7.6},
                     {12.2, 7},
                     {11.8, 14.6},
                     {4.2, 14.6},
                     {3.8, 7},
                     {2.4, 7.6},
                     {1, 3.6}})
            .fill(steel);
        pen.polygon({{4.2, 14.6}, {4, 11.4}, {12, 11.4}, {11.8, 14.6}}).fill(steelDark);
        pen.line({{4.2, 11}, {11.8, 11}}).stroke(gold, 1.4);
        pen.line({{8, 4.5}, {8, 9.5}}).stroke(steelDark, 1);
        break;
    case Emblem::Person: person(pen, 8, 1.6, 1.12, blue, woodDark); break;
    case Emblem::Book:
        pen.polygon({{1, 3.4}, {8, 4.6}, {15, 3.4}, {15, 13.4}, {8, 14.8}, {1, 13.4}}).fill(violet);
        pen.polygon({{2.4, 2.4}, {8, 4}, {8, 13.2}, {2.4, 12}}).fill(parchmentLight);
        pen.polygon({{13.6, 2.4}, {8, 4}, {8, 13.2}, {13.6, 12}}).fill(parchment);
        pen.star(8, 7.8, 4.4, 1.7, 4).fill(orange);
        break;
    case Emblem::Scroll:
        pen.polygon({{4, 2.4}, {13, 2.4}, {13, 13}, {4, 13}}).fill(parchmentLight);
        pen.roundBox(2.2, 1, 12, 3, 1.5).fill(parchmentDark);
        pen.roundBox(1.8, 12, 12, 3, 1.5).fill(parchmentDark);
        for (double y : {6.2, 8.4, 10.6}) pen.line({{5.8, y}, {y > 10 ? 8.5 : 11.2, y}}).stroke(woodLight, 0.9);
        break;
    case Emblem::Bubble:
        bubble(pen, 1, 2, 14, 9.4, white);
        for (double x : {4.6, 8.0, 11.4}) pen.ellipse(x, 6.7, 1.1, 1.1).fill(blueDark);
        break;
    case Emblem::Coins:
        // From the lowest coin up, so that each lies on the one before. The dark ellipse under a
        // copy raised by 0.8 becomes the coin's edge; only 7.8 is below 8, so the top coin alone
        // shines.
        for (double y : {12.6, 10.2, 7.8}) {
            pen.ellipse(5.6, y, 4.6, 2).fill(goldDark);
            pen.ellipse(5.6, y - 0.8, 4.6, 2).fill(y < 8 ? goldShine : gold);
        }
        coin(pen, 11.2, 9.6, 4.4);
        break;
    case Emblem::Gear: gearWheel(pen, 8, 8, 7.2, steel); break;
    case Emblem::Shop:
        pen.box(2.6, 7, 10.8, 7.6).fill(woodLight);
        pen.box(4.2, 9, 3.6, 5.6).fill(woodDeep);
        pen.box(9.2, 9, 3, 2.8).fill(skyLight);
        // Four stripes of 3.5 reach from 1 to 15. They come last and hang down to 8.2, over the
        // wall's upper edge at 7.
        for (int i = 0; i < 4; i++) pen.roundBox(1 + i * 3.5, 1.8, 3.5, 6.4, 1.6).fill(i % 2 ? white : red);
        break;
    case Emblem::Chest:
    case Emblem::Vault: {
        const Colour body = kind == Emblem::Chest ? woodLight : blue;
        // The rounded lid reaches down to 10.4, but the body covers it from 7.4 on and hides its
        // lower corners.
        pen.roundBox(1.2, 2.4, 13.6, 8, 3.6).fill(body.lighter(0.12));
        pen.box(1.2, 7.4, 13.6, 6.8).fill(body);
        for (double x : {3.8, 12.2}) pen.line({{x, 3.2}, {x, 13.6}}).stroke(gold, 1.4);
        pen.line({{1.6, 7.4}, {14.4, 7.4}}).stroke(goldDark, 1.2);
        pen.roundBox(6.4, 5.8, 3.2, 4.2, 0.8).fill(goldShine);
        break;
    }
    case Emblem::Anvil:
        pen.polygon({{1, 7.6},
                     {14.8, 7.6},
                     {14.4, 9.6},
                     {10.4, 10.8},
                     {10.4, 12.6},
                     {12.4, 15},
                     {4, 15},
                     {6, 12.6},
                     {6, 10.8}})
            .fill(steelDark);
        pen.turned(9, 4, -28, [&] {
            pen.line({{9, 4}, {15.4, 4}}).stroke(woodEdge, 1.7);
            pen.roundBox(5.6, 1.2, 4.2, 5.6, 0.8).fill(steelLight);
        });
        break;
    case Emblem::Levers:
        for (int i = 0; i < 3; i++) {
            // `knob` is the place along the rail: 5, 11 and 7 for the rows at 3.4, 8 and 12.6.
            const double y = 3.4 + i * 4.6, knob = i == 1 ? 11 : 5 + i;
            pen.line({{1.8, y}, {14.2, y}}).stroke(steel, 1.7);
            pen.ellipse(knob, y, 2.1, 2.1).fill(i == 1 ? greenLight : gold);
        }
        break;
    case Emblem::Paw:
        pen.blob({{8, 7.2}, {12, 11}, {10.8, 14.4}, {8, 13.8}, {5.2, 14.4}, {4, 11}}).fill(orangeLight);
        for (auto [x, y] : {Point{2.9, 7.6}, {5.9, 3.6}, {10.1, 3.6}, {13.1, 7.6}})
            pen.ellipse(x, y, 1.7, 2.3).fill(orangeLight);
        break;
    default: break;
    }
}

void wearEmblem(Pen& pen, Emblem kind) {
    switch (kind) {
    case Emblem::Sword: sword(pen, 14, 14, 1.6, 1.6); break;
    case Emblem::Glove:
        pen.roundBox(4.4, 1.4, 2.1, 7, 1).fill(woodEdge);
        pen.roundBox(6.8, 0.8, 2.1, 7, 1).fill(woodEdge);
        pen.roundBox(9.2, 1.4, 2.1, 7, 1).fill(woodEdge);
        pen.blob({{4.2, 6}, {11.4, 6}, {14, 5}, {14.6, 6.6}, {11.6, 11.4}, {4.4, 11.4}}).fill(woodEdge);
        pen.roundBox(3.6, 11.4, 8.8, 3.6, 0.8).fill(gold);
        break;
    case Emblem::Ring:
        pen.ellipse(8, 10, 4.4, 4.4).stroke(gold, 2);
        gem(pen, 8, 3.9, 3, red);
        break;
    case Emblem::Necklace:
        // 0 to 180 degrees is the lower half, so the chain hangs. It ends at (2, 3.4) and (14,
        // 3.4), where the two short lines carry on upwards.
        pen.arc(8, 3.4, 6, 0, 180).stroke(gold, 1.7);
        pen.line({{2, 3.4}, {2.2, 1.2}}).stroke(gold, 1.7);
        pen.line({{14, 3.4}, {13.8, 1.2}}).stroke(gold, 1.7);
        gem(pen, 8, 11.6, 3.4, blue);
        break;
    case Emblem::Saddle:
        pen.blob({{2, 4}, {5, 6}, {10, 5.8}, {13, 2.4}, {14.6, 4}, {13, 9}, {9, 10}, {4, 9.6}}).fill(woodEdge);
        pen.line({{7.6, 9.4}, {7.6, 12}}).stroke(woodLight, 1.5);
        pen.ellipse(7.6, 13.4, 2, 2).stroke(steel, 1.4);
        break;
    case Emblem::Helmet:
        pen.pie(8, 9, 6.4, 180, 360).fill(steel);
        pen.roundBox(1.6, 8.4, 12.8, 2.6, 1).fill(gold);
        pen.polygon({{1.8, 10.6}, {5.2, 10.6}, {5.6, 14.6}, {3, 13.6}}).fill(steel);
        pen.polygon({{14.2, 10.6}, {10.8, 10.6}, {10.4, 14.6}, {13, 13.6}}).fill(steel);
        pen.curve({{8, 3}, {9.4, 0.8}, {13, 1}}).stroke(red, 2.2);
        break;
    case Emblem::Trousers:
        pen.polygon({{3.4, 1.4}, {12.6, 1.4}, {14, 14.6}, {9.6, 14.6}, {8, 6.6}, {6.4, 14.6}, {2, 14.6}})
            .fill(blue);
        pen.line({{3.6, 2.6}, {12.4, 2.6}}).stroke(gold, 1.7);
        break;
    case Emblem::Boot:
        pen.polygon({{4, 1.4}, {10, 1.4}, {9.8, 8.4}, {14.4, 10.8}, {14.6, 13.4}, {3.4, 13.4}}).fill(woodEdge);
        pen.box(3.2, 12.8, 11.6, 1.9).fill(woodDark);
        pen.line({{4.2, 3}, {9.8, 3}}).stroke(gold, 1.5);
        break;
    case Emblem::Wings:
        // One wing, drawn on the right, is mirrored at x 8 by the scale of -1: its outer point at
        // 15.4 comes out at 0.6.
        for (int side : {1, -1})
            pen.scaled(8, 8, side, 1, [&] {
                pen.blob({{8.4, 9}, {10.6, 3}, {15.4, 1.6}, {15, 7}, {12.8, 11.6}, {9, 13}}).fill(white);
                pen.curve({{9.4, 10}, {12, 7.4}, {14.4, 3}}).stroke(snowDark, 0.9);
                pen.curve({{9.6, 11.6}, {12, 9.6}, {14, 7}}).stroke(snowDark, 0.9);
            });
        break;
    case Emblem::Mask:
        pen.blob({{1.4, 5},
                  {5, 4},
                  {8, 5.2},
                  {11, 4},
                  {14.6, 5},
                  {13.4, 10},
                  {10, 11.4},
                  {8, 9.4},
                  {6, 11.4},
                  {2.6, 10}})
            .fill(violetLight);
        for (double x : {4.9, 11.1}) pen.ellipse(x, 7.6, 1.8, 1.2).fill(violetDark);
        pen.curve({{12.6, 4.6}, {13, 2.4}, {15, 1}}).stroke(gold, 1.6);
        break;
    default: break;
    }
}

void actionEmblem(Pen& pen, Emblem kind) {
    switch (kind) {
    case Emblem::Bell:
        pen.ellipse(8, 13.6, 2.2, 1.6).fill(goldDark);
        pen.blob({{8, 1.6}, {11.6, 4.4}, {12.4, 9.4}, {14.4, 12.2}, {1.6, 12.2}, {3.6, 9.4}, {4.4, 4.4}})
            .fill(gold);
        pen.curve({{6, 5}, {5.4, 8}, {4.6, 10}}).stroke(goldShine, 1.2);
        break;
    case Emblem::Friends:
        // The friend behind comes first: the middles are 5.2 apart, but each figure is about 10.5
        // wide, so the second overlaps the first.
        person(pen, 10.6, 1, 0.94, green, orangeDark);
        person(pen, 5.4, 3, 0.94, blue, woodDark);
        break;
    case Emblem::Auto: cycle(pen, 8, 8, 5.4, greenLight); break;
    case Emblem::Flags:
        pen.line({{2.6, 1.4}, {2.6, 15}}).stroke(woodEdge, 1.6);
        pen.blob({{3.4, 1.4}, {7, 2.4}, {10.4, 1.2}, {10, 4.6}, {10.4, 7.6}, {7, 8.4}, {3.4, 7.4}}).fill(red);
        pen.line({{8.6, 7}, {8.6, 15}}).stroke(woodEdge, 1.6);
        pen.blob({{9.4, 6}, {12, 7}, {15.2, 6}, {14.8, 9}, {15.2, 11.8}, {12, 12.6}, {9.4, 11.6}}).fill(blue);
        break;
    case Emblem::Skull:
        pen.blob({{8, 1.2},
                  {13.4, 3.6},
                  {14, 8.4},
                  {11.4, 11},
                  {11, 14.4},
                  {5, 14.4},
                  {4.6, 11},
                  {2, 8.4},
                  {2.6, 3.6}})
            .fill(parchmentLight);
        for (double x : {5.4, 10.6}) pen.ellipse(x, 7.4, 1.9, 2.1).fill(redDark);
        pen.polygon({{8, 9}, {9, 11}, {7, 11}}).fill(woodDeep);
        for (double x : {6.6, 8.0, 9.4}) pen.line({{x, 12.6}, {x, 14.2}}).stroke(woodLight, 0.7);
        break;
    case Emblem::Screen:
        pen.roundBox(1, 2, 14, 9.8, 1.4).fill(steelDark);
        pen.box(2.6, 3.6, 10.8, 6.6).fill(Paint::line({2, 3}, {13, 10}, {skyLight, sky, blue}));
        pen.polygon({{6.4, 11.6}, {9.6, 11.6}, {11, 14.6}, {5, 14.6}}).fill(steel);
        break;
    case Emblem::Shield:
        shieldShape(pen, 1.6, 1.4, 12.8, 13.4);
        pen.fill(red);
        // The shield's path, still set after the fill, is the clip for the blue right half. The
        // box needs a path of its own, so the shield is set again before its golden edge, which
        // goes over both colours.
        pen.clipped([&] { pen.box(8, 0, 8, 16).fill(blue); });
        shieldShape(pen, 1.6, 1.4, 12.8, 13.4);
        pen.stroke(gold, 1.6);
        pen.star(8, 7, 3.6, 1.5, 5).fill(goldShine);
        break;
    case Emblem::Party:
        person(pen, 3.9, 2.6, 0.74, green, woodDark);
        person(pen, 12.1, 2.6, 0.74, violet, woodDark);
        person(pen, 8, 3.4, 0.92, orange, woodDeep);
        break;
    case Emblem::Exit:
        pen.box(1.6, 1.2, 8, 13.6).fill(woodDark);
        pen.polygon({{1.6, 1.2}, {6.4, 3.2}, {6.4, 15.6}, {1.6, 14.6}}).fill(woodEdge);
        pen.ellipse(5.2, 9, 0.8, 0.8).fill(goldShine);
        arrow(pen, 7.4, 8, 7.8, 2.6, true, greenLight);
        break;
    case Emblem::Gem:
        pen.polygon({{4, 2.4}, {12, 2.4}, {15, 6.4}, {8, 14.6}, {1, 6.4}}).fill(violet);
        // Lighter facets over the dark stone: the band above 6.4, the middle wedge down to (8,
        // 14.6) and the white triangle. They share corners with the outline, so a moved corner has
        // to move in each of them.
        pen.polygon({{4, 2.4}, {12, 2.4}, {15, 6.4}, {1, 6.4}}).fill(violetLight);
        pen.polygon({{5.4, 6.4}, {10.6, 6.4}, {8, 14.6}}).fill(violetLight.mix(white, 0.3));
        pen.polygon({{8, 2.4}, {10.6, 6.4}, {5.4, 6.4}}).fill(white);
        break;
    case Emblem::Horse:
        pen.blob({{6.4, 2},
                  {8, 0.8},
                  {9, 2.6},
                  {12, 6},
                  {14.8, 9.4},
                  {13.4, 11.6},
                  {10.6, 10.4},
                  {9.8, 12},
                  {11, 15},
                  {3, 15},
                  {3, 8}})
            .fill(woodEdge);
        pen.curve({{7, 1.8}, {3.6, 5}, {2.4, 10}, {2.6, 14.4}}).stroke(woodDark, 2.4);
        pen.ellipse(9.4, 6, 0.9, 0.9).fill(woodDeep);
        pen.curve({{10.2, 10}, {11.2, 7.6}, {13, 7.4}}).stroke(gold, 1.1);
        break;
    case Emblem::Trade:
        arrow(pen, 1.4, 4.8, 13, 2.8, true, greenLight);
        arrow(pen, 14.6, 11.2, 13, 2.8, false, gold);
        break;
    case Emblem::Duel:
        sword(pen, 14.2, 14, 2, 1.8);
        sword(pen, 1.8, 14, 14, 1.8);
        break;
    case Emblem::Hands:
        bubble(pen, 1, 1.4, 10.4, 7, white);
        bubble(pen, 5.4, 6, 9.6, 6, goldShine);
        break;
    default: break;
    }
}

void signEmblem(Pen& pen, Emblem kind) {
    switch (kind) {
    case Emblem::Menu:
        for (double y : {3.2, 8.0, 12.8}) pen.line({{2.4, y}, {13.6, y}}).stroke(goldShine, 2.3);
        break;
    case Emblem::Pages: cycle(pen, 8, 8, 5.4, gold); break;
    case Emblem::Target:
        pen.ellipse(8, 8, 5.2, 5.2).stroke(redLight, 1.9);
        pen.ellipse(8, 8, 1.5, 1.5).fill(redLight);
        // One tick at the top, turned by 0, 90, 180 and 270 degrees. It runs from 0.9 to 3.6 and
        // so crosses the ring, whose top is at 2.8.
        for (int i = 0; i < 4; i++)
            pen.turned(8, 8, i * 90, [&] { pen.line({{8, 0.9}, {8, 3.6}}).stroke(redLight, 1.9); });
        break;
    case Emblem::House:
        pen.box(3, 7, 10, 7.6).fill(parchment);
        pen.polygon({{8, 1}, {15.2, 8}, {0.8, 8}}).fill(red);
        pen.box(6.6, 9.6, 3, 5).fill(woodDark);
        break;
    case Emblem::Letter:
        pen.roundBox(1, 3, 14, 10.4, 1).fill(parchmentLight);
        pen.line({{1.6, 3.8}, {8, 9}, {14.4, 3.8}}).stroke(woodLight, 1.2);
        pen.ellipse(8, 9, 1.9, 1.9).fill(red);
        break;
    case Emblem::Lock:
        pen.arc(8, 6.4, 3.6, 180, 360).stroke(steel, 2);
        pen.roundBox(2.4, 6.4, 11.2, 8.4, 1.6).fill(gold);
        pen.ellipse(8, 10, 1.4, 1.4).fill(woodDeep);
        pen.line({{8, 10}, {8, 12.4}}).stroke(woodDeep, 1.2);
        break;
    case Emblem::Heart:
        heartShape(pen, 8, 4.4, 1);
        pen.fill(red);
        pen.ellipse(5, 5, 1.6, 1.2).fill(redLight);
        break;
    case Emblem::Flame:
        flameShape(pen, 8, 1, 1.08);
        pen.fill(orange);
        // The inner flame starts lower by as much as it is shorter: 7 + 13 * 0.62 = 15.06 against
        // 1 + 13 * 1.08 = 15.04, so both stand on the same ground.
        flameShape(pen, 8, 7, 0.62);
        pen.fill(yellowLight);
        break;
    case Emblem::Drop:
        pen.blob({{8, 1}, {11, 6}, {13, 10}, {11, 14}, {8, 15}, {5, 14}, {3, 10}, {5, 6}}).fill(green);
        pen.ellipse(6, 10.4, 1.2, 2).fill(greenLight);
        break;
    case Emblem::Bolt:
        pen.polygon({{9.6, 0.8}, {3, 9}, {7, 9}, {5.4, 15.4}, {13, 6.4}, {8.8, 6.4}}).fill(yellow);
        break;
    case Emblem::Snow:
        // Each line runs through the middle and makes two arms, so three of them 60 degrees apart
        // give six.
        for (int i = 0; i < 3; i++)
            pen.turned(8, 8, i * 60, [&] { pen.line({{8, 1.2}, {8, 14.8}}).stroke(blueLight.lighter(0.4), 1.9); });
        break;
    default: break;
    }
}

} // namespace

void emblemShape(Pen& pen, Emblem kind) {
    // The borders rest on the order of the enum: Bag to Paw, Sword to Mask, Bell to Hands, then
    // Menu and the rest. A new kind has to stand in the group whose painter has its case. Ring,
    // for example, is past Paw but not past Mask, so wearEmblem gets it.
    if (kind <= Emblem::Paw)
        tabEmblem(pen, kind);
    else if (kind <= Emblem::Mask)
        wearEmblem(pen, kind);
    else if (kind <= Emblem::Hands)
        actionEmblem(pen, kind);
    else
        signEmblem(pen, kind);
}

void emblem(Pen& pen, Emblem kind, double x, double y, double size) {
    const double room = size < 14 ? 0.7 : 1; // for the line around it
    // Outline and relief are set outside the scaling, so their widths don't grow with the emblem.
    pen.outlined(ink, room, [&] {
        pen.embossed(0.8, 0.35, [&] {
            pen.moved(x + room, y + room, [&] {
                // The line takes `room` on both sides and 16 units share the rest: size 30 gives
                // 28 / 16 = 1.75, size 12 gives 10.6 / 16 = 0.66. `size` must be more than twice
                // `room`, or the scale drops to zero or below.
                const double scale = (size - 2 * room) / 16;
                pen.scaled(0, 0, scale, scale, [&] { emblemShape(pen, kind); });
            });
        });
    });
}

void engraved(Pen& pen, Emblem kind, double x, double y, double size) {
    // Runs once for each silhouette. No line comes around the shape, so it may use the full
    // `size`: 32 scales by 2.
    auto draw = [&] {
        pen.moved(x, y, [&] { pen.scaled(0, 0, size / 16, size / 16, [&] { emblemShape(pen, kind); }); });
    };
    // The light copy is shifted and goes first; the dark one on top leaves it showing as a bright
    // edge on one side, which makes the shape look sunken.
    pen.silhouette(parchmentLight.alpha(0.28), 0.6, 0.8, draw);
    pen.silhouette(woodDeep.alpha(0.62), 0, 0, draw);
}

void wavingFlag(Pen& pen, Colour cloth, int step) {
    pen.outlined(ink, 0.8, [&] {
        pen.line({{2, 1.4}, {2, 11}}).stroke(woodEdge, 1.3);
        const double wave = std::array{-0.9, 0.2, 0.9}[step];
        // Upper and lower edge move by the same `wave`, so the cloth keeps its height of 5.2: at x
        // 5, step 0 gives 2.5 and 7.7, step 2 gives 0.7 and 5.9. The side at 2.6 stays put, as it
        // hangs on the pole. The light moves along: the first shade is lightened by 0.16 in step 0
        // and by 0.34 in step 2.
        pen.polygon({{2.6, 1.6},
                     {5, 1.6 - wave},
                     {7.6, 1.6 + wave},
                     {10.6, 1.8},
                     {9.8 + wave / 2, 4.4},
                     {10.6, 7},
                     {7.6, 6.8 + wave},
                     {5, 6.8 - wave},
                     {2.6, 6.8}})
            .fill(Paint::across(
                2, 11,
                {cloth.lighter(0.25 + wave * 0.1), cloth, cloth.lighter(0.12 - wave * 0.1), cloth.darker(0.2)}));
    });
}

} // namespace duskhold::drawing
