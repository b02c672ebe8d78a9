/*
 * Draws the small pictures that inform or count: slot frames, quality tints, tab icons, notices,
 * badges and waiting signs. `addIcons` hands `Sheets` a name, a size and a drawing function for
 * each picture; a strip adds a frame count, and its function gets the frame number. That number
 * often indexes a small table, or is split by division and remainder into kind and state. Tables
 * and frame counts have to change together, since the indexing checks no range.
 */
#include "common/Blocks.h"
#include "interface/Emblems.h"
#include "interface/Interface.h"

#include <array>
#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

// Item qualities from the second on: blue, yellow, violet, orange, green, then the three rare kinds.
constexpr std::array<Colour, 8> qualities = {blueLight,  yellow,   violetLight,      orange,
                                             greenLight, redLight, Colour(0x5ef0e0), Colour(0xff9ae0)};

// Letters as strokes, for where no font reaches. Their lines run through the middle of pixels, so that they are
// sharp at zoom 1.
void letters(Pen& pen, double x, double y, const std::vector<std::vector<Point>>& strokes, Colour colour,
             double thick) {
    // Strokes stay separate lines, so the pen lifts between the two bars of an X.
    for (const auto& stroke : strokes) {
        std::vector<Point> points;
        for (const Point& p : stroke) points.push_back({x + p.x, y + p.y});
        pen.line(points).stroke(colour, thick);
    }
}

// Points count from the sign's own upper left corner, y downwards. H, P and M are 5 high, the
// digits 7. Whole numbers land on pixel centres when the caller's start ends in .5, as 3.5 does.
// The 8 is one stroke that crosses its waist between the upper and the lower loop.
const std::vector<std::vector<Point>> signH = {{{0, 0}, {0, 5}}, {{3, 0}, {3, 5}}, {{0, 2.5}, {3, 2.5}}},
                                      signP = {{{0, 5}, {0, 0}, {2, 0}, {3, 1}, {3, 2}, {2, 3}, {0, 3}}},
                                      signM = {{{0, 5}, {0, 0}, {2, 2.6}, {4, 0}, {4, 5}}},
                                      signX = {{{0, 0}, {4, 4}}, {{4, 0}, {0, 4}}},
                                      sign2 = {{{0, 1}, {1, 0}, {3, 0}, {4, 1}, {4, 2.4}, {0, 7}, {4, 7}}},
                                      sign1 = {{{0, 1.4}, {2, 0}, {2, 7}}},
                                      sign8 = {{{1, 3.4},
                                                {0, 2.4},
                                                {0, 1},
                                                {1, 0},
                                                {3, 0},
                                                {4, 1},
                                                {4, 2.4},
                                                {3, 3.4},
                                                {1, 3.4},
                                                {0, 4.6},
                                                {0, 6},
                                                {1, 7},
                                                {3, 7},
                                                {4, 6},
                                                {4, 4.6},
                                                {3, 3.4}}},
                                      signPlus = {{{0, 2.5}, {5, 2.5}}, {{2.5, 0}, {2.5, 5}}};

// A wheel of dots; the brightest runs around.
void spinner(Pen& pen, int frame, int frames, Colour head, Colour tail) {
    // The 2.6 pixels left to the edge hold the largest dot's radius of 2 and the outline of 0.6.
    const double middle = pen.width() / 2.0, reach = middle - 2.6;
    pen.outlined(ink.alpha(0.7), 0.6, [&] {
        // `frames` has to be at least 6, or the step would be 0. With 12 the step is 2 and gives
        // six dots; `share` runs from 0 at the head to 10/12, which shrinks the radius from 2 to
        // about 0.83.
        for (int i = 0; i < frames; i += frames / 6) {
            // Subtracting `i` puts the tail behind the head. With 12 frames the head moves 30
            // degrees a frame, so frame 12 would equal frame 0 and the wheel loops without a jump.
            const double angle = (frame - i) * 2 * 3.14159265 / frames, share = static_cast<double>(i) / frames;
            pen.ellipse(middle + std::cos(angle) * reach, middle + std::sin(angle) * reach, 2 - share * 1.4,
                        2 - share * 1.4)
                .fill(head.mix(tail, share));
        }
    });
}

// An hourglass that runs out and is turned over.
void hourglass(Pen& pen, int frame) {
    // Frames 0 to 8 let the sand run, 9 to 11 turn the glass by 45, 90 and 135 degrees. The next
    // step, 180, is frame 0 again, with the sand back on top.
    const double run = std::min(frame / 8.0, 1.0), turn = frame > 8 ? (frame - 8) * 45 : 0;
    auto glass = [&] {
        pen.polygon({{4.4, 3}, {13.6, 3}, {9.7, 9}, {13.6, 15}, {4.4, 15}, {8.3, 9}}).fill(skyLight);
        // The upper sand sinks into the neck, its surface going from y 3.6 to 8, while the tip of
        // the heap below rises from 14.6 to 10.4.
        pen.polygon({{5 + run * 3, 3.6 + run * 4.4}, {13 - run * 3, 3.6 + run * 4.4}, {9, 9}}).fill(orange);
        pen.polygon({{4.8, 15}, {13.2, 15}, {9, 14.6 - run * 4.2}}).fill(orange);
        if (run > 0 && run < 1) pen.line({{9, 8.6}, {9, 14}}).stroke(orange, 0.7);
        for (double y : {2.4, 15.6}) pen.line({{3.8, y}, {14.2, y}}).stroke(gold, 1.9);
    };
    pen.outlined(ink, 0.8, [&] { pen.turned(9, 9, turn, [&] { pen.scaled(9, 9, 0.88, 0.88, glass); }); });
}

void addSlots(Sheets& sheets) {
    const std::pair<const char*, Colour> frames[] = {{"interface/hotkey", gold}, {"interface/hotkey2", red}};
    for (auto [name, colour] : frames)
        sheets.picture(name, 24, 24, [=](Pen& pen) {
            pen.roundBox(1, 1, 22, 22, 3).stroke(ink, 2);
            pen.roundBox(1.4, 1.4, 21.2, 21.2, 2.6)
                .stroke(Paint::line({0, 0}, {24, 24}, {colour.lighter(0.6), colour, colour.darker(0.45)}), 1.1);
        });
    sheets.picture("interface/imgselect_1", 26, 26, [](Pen& pen) {
        pen.glowing(yellow.alpha(0.9), 2.4, [&] {
            pen.roundBox(2, 2, 22, 22, 3).stroke(Paint::line({0, 0}, {26, 26}, {white, yellow, white}), 1.6);
        });
    });
    sheets.picture("interface/delayskill", 32, 32,
                   [](Pen& pen) { pen.box(0, 0, 32, 32).fill(Colour(0x14100e, 0.62)); });
    sheets.picture("interface/lock", 8, 8, [](Pen& pen) { emblem(pen, Emblem::Lock, 0, 0, 8); });

    // Cut from the upper left corner at the cell's size and mirrored: bright there, faded where the cut may fall.
    sheets.strip("interface/coloritem", 32, 32, 8, [](Pen& pen, int quality) {
        const Colour colour = qualities[quality];
        // The tint and the two edge lines reach their weakest colour at 24 of the 32 pixels, so
        // that a cut beyond that does not show as a hard end.
        pen.box(0, 0, 32, 32)
            .fill(Paint::line({0, 0}, {24, 24}, {colour.alpha(0.55), colour.alpha(0.2), colour.alpha(0.12)}));
        pen.box(0, 0, 32, 1).fill(Paint::across(0, 24, {colour.lighter(0.3), colour.alpha(0.25)}));
        pen.box(0, 0, 1, 32).fill(Paint::down(0, 24, {colour.lighter(0.3), colour.alpha(0.25)}));
        pen.polygon({{0, 0}, {5, 0}, {0, 5}}).fill(colour.lighter(0.2));
    });
}

void addTabIcons(Sheets& sheets) {
    // The frame number itself is cast to `Emblem`, so the values 0 to 13 of that enumeration
    // decide which picture lands in which frame; reordering them reorders the strip.
    sheets.strip("interface/screentab3", 16, 16, 14,
                 [](Pen& pen, int kind) { emblem(pen, static_cast<Emblem>(kind), 0, 0, 16); });
    sheets.strip("interface/screentab4", 14, 14, 2, [](Pen& pen, int kind) {
        if (kind)
            emblem(pen, Emblem::Gem, 0, 0, 14);
        else
            pen.outlined(ink, 0.8, [&] { coin(pen, 7, 7, 5.8); });
    });
    // The five resistances. The first is the map's pointer too: a sword whose tip is the corner.
    sheets.strip("interface/screentab5", 10, 10, 5, [](Pen& pen, int kind) {
        const Emblem emblems[] = {Emblem::Sword, Emblem::Flame, Emblem::Drop, Emblem::Bolt, Emblem::Snow};
        emblem(pen, emblems[kind], 0, 0, 10);
    });
    sheets.strip("interface/screentab6", 20, 20, 12, [](Pen& pen, int slot) {
        const Emblem emblems[] = {Emblem::Sword,    Emblem::Armour, Emblem::Glove,  Emblem::Ring,
                                  Emblem::Necklace, Emblem::Saddle, Emblem::Helmet, Emblem::Trousers,
                                  Emblem::Boot,     Emblem::Ring,   Emblem::Wings,  Emblem::Mask};
        engraved(pen, emblems[slot], 2, 2, 16);
    });
    // Up and down, then the same while pressed; the client turns them for left and right.
    for (const char* name : {"interface/screentab7", "interface/screentab13"})
        sheets.strip(name, 13, 8, 4, [](Pen& pen, int frame) {
            // Odd frames are mirrored at y 4, half the height, which moves the tip from y 1 to y
            // 7. Frames 0 and 1 are gold, 2 and 3 white for pressed.
            pen.scaled(0, 4, 1, frame % 2 ? -1 : 1, [&] {
                pen.outlined(ink, 0.8, [&] {
                    pen.polygon({{6.5, 1}, {12, 6.8}, {6.5, 5}, {1, 6.8}})
                        .fill(frame < 2 ? Paint::down(1, 7, {goldShine, gold}) : Paint(white));
                });
            });
        });
}

void addNotices(Sheets& sheets) {
    // Each kind shines while it is new and rests afterwards.
    sheets.strip("interface/event", 22, 22, 12, [](Pen& pen, int frame) {
        // `frame / 2` picks the emblem and the remainder its state, even for new and odd for
        // resting: frame 7 is `Trade` at rest.
        const Emblem emblems[] = {Emblem::Bubble, Emblem::Friends, Emblem::Party,
                                  Emblem::Trade,  Emblem::Duel,    Emblem::Shield};
        auto draw = [&] { emblem(pen, emblems[frame / 2], 2, 2, 18); };
        if (frame % 2)
            draw();
        else
            pen.glowing(yellow.alpha(0.8), 4, draw);
    });
    // The square emblem of 16 is moved up by 1.5 to centre it in 13 rows; 1.5 falls away above and
    // below.
    sheets.picture("interface/mess", 16, 13, [](Pen& pen) { emblem(pen, Emblem::Letter, 0, -1.5, 16); });
    sheets.picture("interface/hp_mp", 16, 22, [](Pen& pen) {
        pen.outlined(ink, 0.9, [&] {
            // H is 3 wide and M is 4, so M starts a pixel further left; both end at 6.5 and the
            // two P stand in one column.
            letters(pen, 3.5, 2.5, signH, redLight, 1.3);
            letters(pen, 9.5, 2.5, signP, redLight, 1.3);
            letters(pen, 2.5, 14.5, signM, blueLight, 1.3);
            letters(pen, 9.5, 14.5, signP, blueLight, 1.3);
        });
    });
    sheets.strip("interface/levelup", 11, 11, 4, [](Pen& pen, int frame) {
        // Frames 0 and 1 are green, 2 and 3 violet. In the odd ones the head rises by 0.6 while
        // the foot stays at 9.6, so the arrow stretches.
        const Colour colour = frame < 2 ? green : violet;
        const double lift = frame % 2;
        pen.outlined(ink, 0.9, [&] {
            pen.polygon({{5.5, 1.6 - lift * 0.6},
                         {9.8, 6 - lift * 0.6},
                         {7.4, 6 - lift * 0.6},
                         {7.4, 9.6},
                         {3.6, 9.6},
                         {3.6, 6 - lift * 0.6},
                         {1.2, 6 - lift * 0.6}})
                .fill(Paint::down(1, 10, {lift ? white : colour.lighter(0.6), colour.lighter(lift * 0.3)}));
        });
    });
    sheets.picture("interface/iconauto", 16, 16, [](Pen& pen) {
        emblem(pen, Emblem::Auto, 0, 0, 16);
        emblem(pen, Emblem::Sword, 3.5, 3.5, 9);
    });
    sheets.picture("interface/iconxp", 18, 14, [](Pen& pen) {
        pen.outlined(ink, 1, [&] {
            // The X is 4 high and the 2 is 7, so the starts at 6.5 and 3.5 put both feet at 10.5.
            letters(pen, 2.5, 6.5, signX, yellow, 1.8);
            letters(pen, 10.5, 3.5, sign2, yellow, 2);
        });
    });
    const std::pair<const char*, Emblem> points[] = {{"interface/sk_icn", Emblem::Heart},
                                                     {"interface/pk_icn", Emblem::Skull},
                                                     {"interface/arena_icn", Emblem::House}};
    for (auto [name, kind] : points)
        sheets.picture(name, 10, 10, [kind = kind](Pen& pen) { emblem(pen, kind, 0, 0, 10); });
    // The four sides of the arena by their houses, and the head of the table.
    sheets.strip("interface/iconarena", 18, 18, 5, [](Pen& pen, int side) {
        // Side 4 has to leave here, because the roof table below has four entries, 0 to 3.
        if (side == 4) return emblem(pen, Emblem::Duel, 1, 1, 16);
        const Colour roof = std::array{yellow, green, violet, red}[side];
        pen.outlined(ink, 1, [&] {
            pen.embossed(0.9, 0.35, [&] {
                pen.polygon({{2.4, 4},
                             {4.6, 4},
                             {4.6, 6},
                             {7.4, 6},
                             {7.4, 4},
                             {10.6, 4},
                             {10.6, 6},
                             {13.4, 6},
                             {13.4, 4},
                             {15.6, 4},
                             {15.6, 9},
                             {14.4, 10},
                             {14.4, 16.4},
                             {3.6, 16.4},
                             {3.6, 10},
                             {2.4, 9}})
                    .fill(stoneLight);
                pen.box(2.4, 8, 13.2, 3).fill(roof);
                pen.roundBox(7, 12, 4, 6, 2).fill(woodDeep);
                pen.polygon({{9, 1}, {13, 2.6}, {9, 4.4}}).fill(roof);
            });
        });
    });
    // How full an area is: green, yellow, red; then the same three with a ring. The client scales these itself.
    const int onlyZoom2 = 0b00100;
    sheets.add({"interface/statusarea", 11, 11, 6,
                [](Pen& pen, int status) {
                    // The remainder gives the colour, and 3 or more adds the ring: status 4 is
                    // yellow with a ring.
                    const Colour colour = std::array{greenLight, yellow, red}[status % 3];
                    // The discs cover one another from large to small, and that order makes the
                    // rings: 0.9 of gold stays visible around the dark disc, 0.9 of dark around
                    // the coloured one.
                    if (status >= 3) pen.ellipse(5.5, 5.5, 5.3, 5.3).fill(goldShine);
                    pen.ellipse(5.5, 5.5, 4.4, 4.4).fill(ink);
                    // The light's centre lies up and to the left of the disc's. Its radius of 5.4
                    // just reaches the far rim, about 5.3 away.
                    pen.ellipse(5.5, 5.5, 3.5, 3.5)
                        .fill(Paint::round({4.5, 4}, 5.4, {colour.lighter(0.7), colour, colour.darker(0.4)}));
                },
                onlyZoom2});
}

} // namespace

void addIcons(Sheets& sheets) {
    // The 12 is given twice, as the strip's frame count and as the spinner's full turn; the two
    // must agree or the loop jumps.
    sheets.strip("interface/loadimg", 16, 16, 12,
                 [](Pen& pen, int frame) { spinner(pen, frame, 12, goldShine, goldDeep); });
    sheets.strip("interface/waiting", 18, 18, 12, hourglass);
    addSlots(sheets);
    addTabIcons(sheets);
    addNotices(sheets);

    // The cup of the shell game, upside down on its rim.
    sheets.picture("interface/glass", 32, 36, [](Pen& pen) {
        // One gradient in the picture's own coordinates serves foot, stem, bowl and rim, so the
        // shine runs through them in line.
        const Paint metal = Paint::across(5, 27, {goldDark, goldShine, gold, goldDark});
        pen.shadowed(0, 1.5, 3, [&] {
            pen.outlined(ink, 1, [&] {
                pen.embossed(1.4, 0.4, [&] {
                    pen.roundBox(9, 2.4, 14, 3.6, 1.8).fill(metal);
                    pen.box(14, 5, 4, 5).fill(metal);
                    pen.blob({{16, 8.4},
                              {22, 10},
                              {25.4, 16},
                              {26.4, 24},
                              {27, 31},
                              {5, 31},
                              {5.6, 24},
                              {6.6, 16},
                              {10, 10}})
                        .fill(metal);
                    pen.roundBox(3.6, 29, 24.8, 4, 2).fill(metal);
                });
                for (double x : {10.4, 16.0, 21.6}) gem(pen, x, 22, 2.4, x == 16 ? red : blue);
            });
        });
    });
    sheets.picture("interface/18", 34, 20, [](Pen& pen) {
        pen.roundBox(1, 1, 32, 18, 4).fill(red).stroke(white, 1.4);
        // The text spans 7.5 to 26.5 and so is centred on 17, half the width. The plus is 5 high
        // against 7 and starts a pixel lower, which puts its middle at y 10 too.
        letters(pen, 7.5, 6.5, sign1, white, 2);
        letters(pen, 13.5, 6.5, sign8, white, 2);
        letters(pen, 21.5, 7.5, signPlus, white, 2);
    });
}

} // namespace duskhold::drawing
