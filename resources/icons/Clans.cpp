/*
 * Draws the clan shields, the clan emblems and the riddle picture. Shields and emblems lie in a
 * square 18 units wide; both take their middle figure from charge and work out their colours from
 * the id by remainders, so no clan needs a row of its own. Ids must not be negative, because those
 * remainders index the small colour tables. The riddle takes its size from the pen and uses no id.
 */
#include "common/Blocks.h"
#include "icons/Icons.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x1f1218;

// The figure repeats after six ids and reaches at most 4.6 units above or below y. In case 1 the
// second ellipse, in the dark LINE colour, covers part of the first and leaves a crescent.
void charge(Pen& pen, int id, double x, double y, Colour c) {
    switch (id % 6) {
    case 0: pen.star(x, y, 4.2, 1.8, 5).fill(c); break;
    case 1: pen.ellipse(x, y, 3.4, 3.4).fill(c), pen.ellipse(x + 1.5, y - 0.8, 2.7, 2.7).fill(LINE); break;
    case 2: pen.polygon({{x, y - 4.4}, {x + 3, y}, {x, y + 4.4}, {x - 3, y}}).fill(c); break;
    case 3:
        pen.line({{x, y - 3.6}, {x, y + 3.6}}).stroke(c, 2),
            pen.line({{x - 3, y - 0.6}, {x + 3, y - 0.6}}).stroke(c, 2);
        break;
    case 4:
        pen.polygon({{x - 3.8, y + 2.6},
                     {x - 3.8, y - 3},
                     {x - 1.6, y},
                     {x, y - 3.8},
                     {x + 1.6, y},
                     {x + 3.8, y - 3},
                     {x + 3.8, y + 2.6}})
            .fill(c);
        break;
    default: pen.blob({{x, y - 4.6}, {x - 3, y}, {x - 2, y + 3.4}, {x + 2, y + 3.4}, {x + 3, y}}).fill(c);
    }
}

} // namespace

void drawClanIcon(Pen& pen, int id, int frame) {
    constexpr Colour FIELDS[] = {red, blue, green, violet, orange, steelDark};
    // Adding id / 6 parts shields with the same charge: id 0 gets index 0, red, and id 6 gets (30
    // + 1) % 6 = 1, blue. The step of 2 keeps other different from field.
    const Colour field = FIELDS[(id * 5 + id / 6) % 6], other = FIELDS[(id * 5 + id / 6 + 2) % 6];
    pen.outlined(LINE, 0.9, [&] {
        pen.embossed(1, 0.3, [&] {
            pen.blob({{9, 1.6}, {2.6, 2.8}, {2.8, 9.6}, {9, 16.6}, {15.2, 9.6}, {15.4, 2.8}}).fill(field);
            // The halves and the band are plain shapes larger than the shield; the clip trims them
            // to its outline.
            pen.clipped([&] {
                if (id % 4 == 1) pen.box(9, 0, 9, 18).fill(other);
                if (id % 4 == 2) pen.polygon({{0, 0}, {18, 0}, {0, 18}}).fill(other);
                if (id % 4 == 3) pen.box(0, 0, 18, 6.4).fill(other);
            });
        });
    });
    charge(pen, id, 9, 8.6, goldShine);
    if (frame) // light that runs over the shield
        pen.glowing(white.alpha(0.5), 1.5, [&] {
            pen.star(frame == 1 ? 5.4 : 12.6, frame == 1 ? 5 : 7, 3.4, 0.8, 4, frame * 15).fill(white);
        });
}

void drawClanEmblem(Pen& pen, int id) {
    constexpr Colour METALS[] = {orangeDark, steel, gold};
    const Colour metal = METALS[id % 3];
    pen.outlined(LINE, 0.9, [&] {
        for (int side : {-1, 1})
            for (int i = 0; i < 5; i++)
                pen.ellipse(9 + side * (6.6 - std::abs(i - 2) * 0.5), 4 + i * 2.7, 1.4, 1.9)
                    .fill(i % 2 ? leafLight : leaf);
        pen.ellipse(9, 9, 5, 5).fill(Paint::round({7.4, 7}, 7, {metal.lighter(0.6), metal, metal.darker(0.3)}));
    });
    // Ids from 3 on skip charge 3, so ids 0 to 5 use charges 0, 1, 2, 4, 5 and 0 again. The two
    // stars differ by metal: orangeDark for id 0, gold for id 5.
    pen.scaled(9, 9, 0.75, 0.75, [&] { charge(pen, id + (id >= 3 ? 1 : 0), 9, 9, metal.darker(0.6)); });
}

void drawRiddle(Pen& pen) {
    parchmentPanel(pen, 0, 0, pen.width(), pen.height(), 3);
    for (int i = 0; i < 5; i++)
        pen.curve(
               {{0, 3 + i * 3.0}, {pen.width() * 0.4, chance(i, 1) * 17}, {pen.width() * 1.0, chance(i, 2) * 17}})
            .stroke(parchmentEdge.alpha(0.5), 0.8);
    // 7, 3 and 9, each a line through points of a 6 by 10 field; beside them U, T and I, the same answers on a
    // keyboard.
    const std::vector<std::vector<Point>> digits = {{{0, 0}, {6, 0}, {2, 10}},
                                                    {{0, 0}, {6, 0}, {3, 4}, {6, 6.6}, {4.4, 10}, {0, 9.4}},
                                                    {{6, 3}, {3, 0}, {0, 3}, {3, 5.6}, {6, 3}, {5, 10}}};
    // Each letter is a single line, so T runs right to 4.6 and back to 2.3 before it goes down.
    const std::vector<std::vector<Point>> letters = {
        {{0, 0}, {0, 4}, {1.4, 5.6}, {3.2, 5.6}, {4.6, 4}, {4.6, 0}},
        {{0, 0}, {4.6, 0}, {2.3, 0}, {2.3, 5.6}},
        {{0.8, 0}, {3.8, 0}, {2.3, 0}, {2.3, 5.6}, {0.8, 5.6}, {3.8, 5.6}}};
    // The groups start at x = 5, 22 and 39. Digits and letters both end at y = 14.
    for (int i = 0; i < 3; i++)
        pen.moved(5 + i * 17.0, 4, [&] {
            pen.turned(3, 5, i % 2 ? 8 : -7,
                       [&] { pen.line(digits[i]).stroke(i == 1 ? redDark : blueDark, 2.1); });
            pen.moved(8.7, 4.4, [&] { pen.line(letters[i]).stroke(woodDark, 1.1); });
        });
    pen.roundBox(0.5, 0.5, pen.width() - 1, pen.height() - 1, 3).stroke(LINE, 1);
}

} // namespace duskhold::drawing
