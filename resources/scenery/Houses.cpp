/*
 * Paints buildings: cottages, shops, a chapel, towers, tents and ruins. Most entries in the table
 * at the end fill in a House and hand it to house(), which puts together chimney, walls, windows,
 * door, roof and sign from back to front. Buildings of another shape have painters of their own,
 * which reuse masonry, window, door and roofSlope. All stand on y = 0 with x = 0 in the middle and
 * up as negative. Painting order decides what hides what, and clipping applies to the shape that
 * was given to the pen just before.
 */
#include "common/Blocks.h"
#include "common/Things.h"
#include "scenery/Scenery.h"

#include <cmath>
#include <tuple>

namespace duskhold::drawing {

using namespace palette;

namespace {

// A new kind needs a case in walls(), whose switch has no default and would paint nothing for it.
enum Walls { PLASTER, STONES, LOGS, SANDSTONE };
// roofSlope asks only whether a roof is THATCH and treats anything else as shingles.
enum Roof { SHINGLES, THATCH };
// A new sign needs a case in signboard(), or its board hangs there blank.
enum Sign { NONE, POTION, SWORD, BED, HAMMER, BREAD };

constexpr Colour LIGHT = 0xffdf8a; // behind windows

// Rows of stones that differ a little.
void masonry(Pen& pen, double x, double y, double width, double height, Colour colour, int seed) {
    // The dark ground shows between the stones as mortar. It is also the shape that the stones are
    // clipped to, so no other shape may come between.
    pen.box(x, y, width, height).fill(colour.darker(0.35));
    pen.clipped([&] {
        // Stones are laid on a grid of 9 by 5, and odd rows move right by 4.5. Counting i from -1
        // fills the gap this leaves at the left edge. A height of 4.5 gives a single row, 13 gives
        // three, and the clip trims what sticks out.
        for (int row = 0; row * 5 < height; row++)
            for (int i = -1; i * 9 < width; i++)
                pen.roundBox(x + i * 9 + row % 2 * 4.5 + 0.4, y + row * 5 + 0.4, 8.2, 4.2, 1)
                    .fill(
                        colour.mix(colour.lighter(0.3), chance(i, row, seed)).darker(0.12 * chance(row, i, seed)));
    });
}

// x and y are the upper left corner, so y + height is the foot.
void walls(Pen& pen, Walls kind, double x, double y, double width, double height) {
    switch (kind) {
    case PLASTER: {
        pen.box(x, y, width, height).fill(Paint::down(y, y + height, {parchmentDark, parchmentLight, parchment}));
        auto beam = [&](Point from, Point to) { pen.line({from, to}).stroke(woodDark.lighter(0.08), 2.6); };
        // 1.3 is half the thickness of a beam, which keeps its outer side flush with the wall.
        for (double side : {x + 1.3, x + width - 1.3}) beam({side, y}, {side, y + height});
        beam({x, y + height * 0.45}, {x + width, y + height * 0.45});
        // The two braces run from the ends of the crossbeam down and 9 inwards.
        beam({x + 1, y + height * 0.45}, {x + 9, y + height});
        beam({x + width - 1, y + height * 0.45}, {x + width - 9, y + height});
        // A low course of stone, painted last to cover the feet of the beams.
        masonry(pen, x, y + height - 4.5, width, 4.5, stone, 1);
        break;
    }
    case STONES: masonry(pen, x, y, width, height, stone, 2); break;
    case SANDSTONE: masonry(pen, x, y, width, height, sand, 3); break;
    case LOGS:
        // Logs are not cut to fit: a wall 32 high takes seven of them and ends 3 lower than asked.
        // The ellipses at both edges are the sawn ends.
        for (double log = y; log < y + height; log += 5) {
            pen.box(x, log, width, 5).fill(Paint::down(log, log + 5, {woodEdge, woodLight, woodDark}));
            for (double end : {x, x + width}) pen.ellipse(end, log + 2.5, 2, 2.5).fill(woodEdge);
        }
        break;
    }
}

void window(Pen& pen, double x, double y) { // its middle at the sill
    // The shutters touch the frame at 4.4 and reach out to 7.6, so two windows side by side need
    // their middles at least 15.2 apart.
    for (double side : {-7.6, 4.4}) pen.box(x + side, y - 11, 3.2, 11).fill(greenDark);
    pen.box(x - 4.4, y - 12, 8.8, 12).fill(woodDark);
    // The pane goes over the frame and leaves a border of 1.2, then the bars go over the pane.
    pen.box(x - 3.2, y - 10.8, 6.4, 9.6)
        .fill(Paint::down(y - 11, y - 1, {LIGHT.lighter(0.5), LIGHT, orangeLight}));
    pen.box(x - 0.5, y - 11, 1, 10).fill(woodDark);
    pen.box(x - 3.2, y - 6.6, 6.4, 1).fill(woodDark);
    pen.box(x - 6, y - 0.6, 12, 1.8).fill(woodLight);
}

// The foot is fixed at y = 0, so only the middle and the size can be chosen.
void door(Pen& pen, double x, double width = 15, double height = 23) {
    pen.roundBox(x - width / 2 - 1.6, -height - 1.6, width + 3.2, height + 5, width / 2).fill(stoneDark);
    // Squares off the foot of the stone frame, whose lower corners are rounded as well.
    pen.box(x - width / 2 - 1.6, -3, width + 3.2, 3).fill(stoneDark);
    // Not filled, as it only serves as the clip for the boards. The 6 extra put the lower rounding
    // around and under the ground line, so the door looks arched at the top only.
    pen.roundBox(x - width / 2, -height, width, height + 6, width / 2);
    pen.clipped([&] {
        // Four boards, each 0.6 narrower than its share, so that thin gaps part them.
        for (int plank = 0; plank < 4; plank++)
            pen.box(x - width / 2 + plank * width / 4, -height, width / 4 - 0.6, height)
                .fill(Paint::down(-height, 0, {woodDark, woodLight, wood}));
        for (double hinge : {-height * 0.7, -height * 0.25})
            pen.box(x - width / 2, hinge, width * 0.7, 1.4).fill(steelDeep);
    });
    pen.ellipse(x + width * 0.28, -height * 0.42, 1.2, 1.2).fill(gold);
    // The step is last and hides the foot of the door and of its frame.
    pen.roundBox(x - width / 2 - 3, -1.4, width + 6, 3.4, 1).fill(stoneLight).stroke(OUTLINE, 0.6);
}

// The slope that looks at the viewer; its ridge is shorter than its eaves.
void roofSlope(Pen& pen, Roof kind, Colour colour, double left, double right, double eaves, double ridge,
               double inset) {
    const std::vector<Point> shape = {
        {left + inset, ridge}, {right - inset, ridge}, {right, eaves}, {left, eaves}};
    const double row = kind == THATCH ? 9 : 5.5, tile = 6;
    pen.polygon(shape).fill(colour.darker(0.4));
    pen.clipped([&] {
        // number counts the rows. It shifts every other row of shingles by half a tile and feeds
        // chance along with i.
        int number = 0;
        // Rows go from ridge to eaves, so each lies over the lower edge of the one above. A
        // shingle is 7.8 high but rows are 5.5 apart, which makes an overlap of 2.3.
        for (double y = ridge - 1; y < eaves; y += row, number++)
            for (double x = left - tile; x < right; x += kind == THATCH ? 1.7 : tile) {
                // chance is given whole numbers here. Doubling x before rounding keeps stalks of
                // thatch, 1.7 apart, on different ones.
                const int i = static_cast<int>(std::lround(x * 2));
                // Light falls from the upper left. Without the random part, glow is 0.3 at the
                // left of the ridge, about -0.08 in the middle and -0.45 at the right of the
                // eaves.
                const double glow = 0.3 - 0.55 * (y - ridge) / (eaves - ridge) -
                                    0.2 * (x - left) / (right - left) + 0.26 * (chance(i, number, 8) - 0.5);
                // lighter and darker each get a positive amount, so the sign of glow picks between
                // them.
                const Colour own = glow > 0 ? colour.lighter(glow) : colour.darker(-glow);
                if (kind == THATCH)
                    pen.line({{x, y}, {x + chance(i, number, 9) * 2 - 1, y + row + chance(i, number, 10) * 3}})
                        .stroke(own, 1.5);
                else
                    pen.roundBox(x + number % 2 * tile / 2, y - 3, tile - 0.7, row + 2.3, 2.2).fill(own);
            }
    });
    // Outside the clip, so the ridge keeps its full thickness.
    pen.line({{left + inset, ridge}, {right - inset, ridge}}).stroke(colour.lighter(0.35), 2.6);
}

// x is the middle and top the upper edge of the shaft. The cap sticks out by 1 on both sides.
void chimney(Pen& pen, double x, double top, double height) {
    masonry(pen, x - 4, top, 8, height, stoneDark.lighter(0.2), 5);
    pen.box(x - 5, top - 1.5, 10, 3).fill(stoneLight);
}

void signboard(Pen& pen, Sign sign, double x, double y) { // hangs from here
    if (sign == NONE) return;
    solid(pen, [&] {
        pen.box(x - 8, y, 16, 1.6).fill(steelDark);
        pen.roundBox(x - 7, y + 3, 14, 12, 2).fill(woodEdge);
        for (double side : {-4.0, 4.0}) pen.line({{x + side, y + 1}, {x + side, y + 3}}).stroke(steelDark, 0.9);
    });
    // The middle of the board, which spans y + 3 to y + 15. The pictures are placed around it.
    const double middle = y + 9;
    switch (sign) {
    case POTION:
        pen.ellipse(x, middle + 1.4, 3.2, 3).fill(red).stroke(OUTLINE, 0.7);
        pen.box(x - 1, middle - 4, 2, 3).fill(white);
        break;
    case SWORD:
        pen.line({{x - 3.4, middle + 3.6}, {x + 3.4, middle - 3.6}}).stroke(OUTLINE, 2.4).stroke(steelLight, 1.3);
        pen.line({{x - 3.6, middle + 0.4}, {x - 0.4, middle + 3.6}}).stroke(goldDeep, 1.4);
        break;
    case BED:
        pen.box(x - 5, middle - 0.6, 10, 3.4).fill(redDark);
        pen.box(x - 5, middle - 3, 3.4, 2.6).fill(white);
        pen.box(x - 5.4, middle - 4, 1, 8).fill(woodDeep);
        break;
    case HAMMER:
        pen.line({{x, middle - 1}, {x, middle + 4.4}}).stroke(woodDeep, 1.6);
        pen.box(x - 4, middle - 4, 8, 3.6).fill(steelDark);
        break;
    case BREAD:
        pen.ellipse(x, middle, 4.6, 3).fill(orange.darker(0.15)).stroke(woodDark, 0.7);
        for (double cut : {-2.0, 0.4, 2.6})
            pen.line({{x + cut, middle - 1.4}, {x + cut - 1, middle + 1}}).stroke(sandLight, 0.9);
        break;
    // Never reached, because of the return at the top; it only completes the switch.
    case NONE: break;
    }
}

// The table fills this in by position, so a new field belongs at the end with a default, or the
// existing entries shift. An entry may stop after windows, but must spell out the defaults that
// come before a later field: the apothecary gives chimney 0 to reach its sign.
struct House {
    Walls walls;
    Roof roof;
    Colour colour;           // of the roof
    // top is counted from the upper edge of the walls to the ridge, so the whole house is tall +
    // top high.
    double width, tall, top; // of the walls, how high they are, and the roof
    double door;             // its middle
    // Middles of the windows, used again on each storey. Empty means none, as for the barn.
    std::vector<double> windows;
    // The middle of the chimney. 0 stands for no chimney, so one can't be placed exactly at x = 0.
    double chimney = 0;
    Sign sign = NONE;
    // Divides tall, so it must be at least 1.
    int storeys = 1;
    bool isSnowy = false;
};

void houseShadow(Pen& pen, double width) {
    groundShadow(pen, 5, -2, width / 2 + 8, 7);
    // A slanting patch beside the right wall, on the side away from the light.
    pen.polygon({{width / 2, -14}, {width / 2 + 9, -3}, {width / 2 + 7, 1}, {width / 2, 1}})
        .fill(shade.alpha(0.3));
}

void house(Pen& pen, const House& h) {
    // The inn is 66 tall with 2 storeys, so each is 33. The roof sticks out by over on both sides.
    const double half = h.width / 2, storey = h.tall / h.storeys, over = 6;
    houseShadow(pen, h.width);
    solid(pen, [&] {
        // Painted first, so that the roof hides the foot. For a cottage with tall 34 and top 36
        // the shaft runs from -75 to -49.8, and 5 of it rise above the ridge at -70.
        if (h.chimney) chimney(pen, h.chimney, -h.tall - h.top - 5, h.top * 0.7);
    });
    solid(pen, [&] {
        // Floors are counted from the ground. A stone house of several storeys has stone at the
        // bottom only and plaster above it.
        for (int floor = 0; floor < h.storeys; floor++)
            walls(pen, floor && h.walls == STONES ? PLASTER : h.walls, -half, -storey * (floor + 1), h.width,
                  storey);
        // The shadow under the eaves. The roof later covers its upper 5, and the rest shows below
        // the edge.
        pen.box(-half, -h.tall, h.width, 7)
            .fill(Paint::down(-h.tall, -h.tall + 8, {shade.alpha(0.6), shade.alpha(0)}));
    });
    // Sills are at 30% of the storey: -9.9 and -42.9 for the inn.
    for (int floor = 0; floor < h.storeys; floor++)
        for (double x : h.windows) window(pen, x, -storey * floor - storey * 0.3);
    // Fills the wall above the door at the same sill height as its neighbours. Only the second
    // storey gets one.
    if (h.storeys > 1) window(pen, h.door, -storey * 1.3);
    door(pen, h.door);
    solid(pen, [&] {
        roofSlope(pen, h.roof, h.colour, -half - over, half + over, -h.tall + 5, -h.tall - h.top, h.top * 0.42);
        if (h.isSnowy) {
            // The outline starts at the left end of the ridge. The loop then adds the ragged lower
            // edge from right to left.
            std::vector<Point> blanket = {{-half - over + h.top * 0.42, -h.tall - h.top - 1.4}};
            // For the cabin, x goes from 41 to -41 in steps of 10.25. Its lower edge starts at
            // -33, -40, -37, -38, while the eaves are at -27, so a strip of shingles stays
            // visible.
            for (int i = 0; i <= 8; i++)
                blanket.push_back({half + over - 3 - i * (h.width + 2 * over - 6) / 8,
                                   -h.tall - 1 - (i % 2 ? 5 : 0) - (i % 3) * 2});
            // The right end of the ridge has to be the second point, before the lower edge, or the
            // outline would cross itself.
            blanket.insert(blanket.begin() + 1, {half + over - h.top * 0.42, -h.tall - h.top - 1.4});
            pen.polygon(blanket).fill(
                Paint::line({-half, -h.tall - h.top}, {half, -h.tall}, {white, snow, snowDark}));
        }
    });
    // Last, because it hangs in front of the roof. With one storey it starts just under the top of
    // the walls, with more it hangs halfway up.
    signboard(pen, h.sign, h.door + 17, -h.tall * (h.storeys > 1 ? 0.5 : 1) + 2);
}

// A spire on a square foot of masonry.
void chapel(Pen& pen) {
    houseShadow(pen, 76);
    house(pen, {STONES, SHINGLES, Colour(0x4f6f9c), 76, 32, 30, 0, {-25, 25}});
    // The tower stands in front of the nave and covers the door that house() painted at 0, which
    // is why door is called again below.
    solid(pen, [&] {
        masonry(pen, -12, -84, 24, 84, stoneLight.darker(0.1), 12);
        pen.polygon({{-15, -82}, {0, -116}, {15, -82}})
            .fill(Paint::across(-15, 15, {Colour(0x7d9cc4), Colour(0x4f6f9c), Colour(0x324a72)}));
        pen.ellipse(0, -117, 2.4, 2.4).fill(gold);
    });
    pen.roundBox(-5, -76, 10, 15, 5).fill(shade);
    pen.blob({{-3.6, -64}, {-2.6, -70}, {0, -72}, {2.6, -70}, {3.6, -64}}).fill(gold).stroke(goldDeep, 0.6);
    pen.ellipse(0, -44, 7, 7).fill(woodDark);
    // Six panes of 52 degrees with 8 between them, where the dark disc shows as tracery.
    for (int i = 0; i < 6; i++) pen.pie(0, -44, 5.8, i * 60 + 4, i * 60 + 56).fill(i % 2 ? blueLight : LIGHT);
    door(pen, 0, 15, 24);
}

void windmill(Pen& pen) {
    houseShadow(pen, 46);
    solid(pen, [&] {
        const std::vector<Point> tower = {{-23, 0}, {-15, -64}, {15, -64}, {23, 0}};
        // Sets the clip and paints nothing. The masonry is laid larger than the tower and cut to
        // its sloping sides.
        pen.polygon(tower);
        pen.clipped([&] { masonry(pen, -24, -66, 48, 68, parchment.mix(stone, 0.35), 15); });
        // masonry has given the pen other shapes by now, so the outline is given again for the
        // light and shade on top.
        pen.polygon(tower).fill(Paint::across(-22, 22, {white.alpha(0.15), white.alpha(0), shade.alpha(0.45)}));
    });
    window(pen, 0, -34);
    door(pen, 0);
    // The cap reaches down to -60 and covers the top of the tower at -64.
    solid(pen, [&] { roofSlope(pen, SHINGLES, redDark.lighter(0.12), -20, 20, -60, -84, 16); });
    // Within this block the hub is the origin. Each sail is painted pointing up and then turned,
    // 28 degrees for the first and 90 more for each one after.
    pen.moved(0, -62, [&] {
        for (int sail = 0; sail < 4; sail++)
            pen.turned(0, 0, 28 + sail * 90, [&] {
                pen.outlined(OUTLINE, 0.7, [&] {
                    pen.box(-1, -42, 2, 42).fill(woodLight);
                    pen.box(1, -41, 9, 31).fill(parchmentLight);
                });
                for (double y = -36; y < -10; y += 6) pen.line({{1, y}, {10, y}}).stroke(parchmentEdge, 0.8);
                pen.line({{5.5, -41}, {5.5, -10}}).stroke(parchmentEdge, 0.8);
            });
        // After the sails, to cover the point where they meet.
        pen.ellipse(0, 0, 3.4, 3.4).fill(woodEdge).stroke(OUTLINE, 0.8);
    });
}

void watchtower(Pen& pen) {
    houseShadow(pen, 40);
    solid(pen, [&] {
        masonry(pen, -18, -78, 36, 78, stone, 21);
        // See-through paint over the stones, lighter on the left and darker on the right, which
        // makes the tower look round.
        pen.box(-18, -78, 36, 78)
            .fill(Paint::across(-18, 18, {white.alpha(0.16), white.alpha(0), shade.alpha(0.4)}));
    });
    solid(pen, [&] {
        masonry(pen, -22, -90, 44, 13, stoneLight, 22);
        // These reach 2 into the parapet below, so no gap shows between them.
        for (double x : {-22.0, -9.0, 4.0, 15.0}) pen.box(x, -96, 7, 8).fill(stoneLight);
    });
    for (double y : {-62.0, -38.0}) pen.roundBox(-3, y, 6, 11, 3).fill(OUTLINE);
    door(pen, 0);
    pen.line({{0, -92}, {0, -118}}).stroke(OUTLINE, 2.6).stroke(woodEdge, 1.3);
    solid(pen, [&] { pen.blob({{1, -117}, {9, -118}, {18, -113}, {9, -109}, {1, -107}}).fill(red); });
}

void tent(Pen& pen, Colour cloth, Colour stripe) {
    houseShadow(pen, 60);
    solid(pen, [&] {
        const std::vector<Point> shape = {{0, -52}, {11, -26}, {31, 0}, {-31, 0}, {-11, -26}};
        pen.polygon(shape).fill(cloth);
        pen.clipped([&] {
            // i % 2 is -1 for negative odd numbers, which still counts as true, so -3, -1, 1 and 3
            // are striped. Each stripe is a wedge from the tip, 9.6 wide at the bottom; the clip
            // cuts off the outer parts.
            for (int i = -3; i <= 3; i++)
                if (i % 2) pen.polygon({{0, -54}, {i * 9.5 - 4.8, 2}, {i * 9.5 + 4.8, 2}}).fill(stripe);
            pen.polygon(shape).fill(
                Paint::across(-30, 30, {white.alpha(0.25), white.alpha(0), shade.alpha(0.45)}));
        });
        // The entrance and its folded flap come after the shading and so keep their own colours.
        pen.polygon({{0, -34}, {9, 0}, {-9, 0}}).fill(shade);
        pen.polygon({{0, -34}, {-9, 0}, {-13, 0}}).fill(stripe.lighter(0.2));
    });
    pen.line({{0, -52}, {0, -62}}).stroke(OUTLINE, 2.2).stroke(woodEdge, 1.1);
    solid(pen, [&] { pen.polygon({{0.6, -62}, {11, -58.6}, {0.6, -55}}).fill(stripe); });
}

void gateway(Pen& pen) {
    groundShadow(pen, 4, -2, 52, 6);
    solid(pen, [&] {
        // x also serves as the seed, which gives the two pillars different stones. Their top 6 lie
        // behind the beam painted next.
        for (double x : {-46.0, 26.0}) masonry(pen, x, -62, 20, 62, stone, static_cast<int>(x));
        masonry(pen, -46, -76, 92, 20, stoneLight.darker(0.08), 31);
        for (int i = 0; i < 8; i++) pen.box(-46 + i * 12.2, -82, 7, 7).fill(stoneLight);
    });
    // The shadow under the beam. Nothing else is painted between the pillars, so the way through
    // stays open to what is behind.
    pen.polygon({{-26, -56}, {26, -56}, {26, -50}, {-26, -50}}).fill(shade.alpha(0.5));
    solid(pen, [&] {
        pen.polygon({{-9, -76}, {9, -76}, {9, -52}, {0, -45}, {-9, -52}})
            .fill(Paint::down(-76, -45, {red, redDark}));
    });
    pen.star(0, -63, 5.6, 2.4, 5).fill(gold);
}

// An arched hole in a wall, seen through to the dark behind it.
void opening(Pen& pen, double x, double foot, double width, double height) {
    // The arch is a half circle on top of a straight part, so height must be at least half of
    // width. An opening 10 wide and 18 high with its foot at -12 has its arch centred at -25,
    // above 13 of straight side.
    const double radius = width / 2;
    pen.pie(x, foot - height + radius, radius + 1.6, 180, 360).fill(stoneLight);
    pen.pie(x, foot - height + radius, radius, 180, 360).fill(shade);
    pen.box(x - radius, foot - height + radius, width, height - radius)
        .fill(Paint::down(foot - height, foot, {shade, stoneDeep}));
}

void ruin(Pen& pen) {
    groundShadow(pen, 4, -2, 46, 6);
    solid(pen, [&] {
        // The broken outline is only a clip. The masonry below is larger on all sides, so points
        // can be moved a little without leaving bare spots.
        pen.polygon({{-44, 0},
                     {-44, -46},
                     {-36, -52},
                     {-28, -40},
                     {-18, -42},
                     {-12, -26},
                     {4, -22},
                     {12, -30},
                     {24, -28},
                     {30, -14},
                     {44, -10},
                     {44, 0}});
        pen.clipped([&] { masonry(pen, -46, -54, 92, 56, stone.mix(grassDark, 0.12), 41); });
    });
    opening(pen, -32, -12, 10, 18);
    opening(pen, 12, -0.6, 13, 18);
    for (auto [x, y, size] : {std::tuple{-40.0, -44.0, 5.0},
                              {-20.0, -38.0, 4.0},
                              {24.0, -25.0, 4.4},
                              {38.0, -4.0, 5.0},
                              {-44.0, -4.0, 5.0}})
        solid(pen, [&, x = x, y = y, size = size] { leaves(pen, x, y, size, leaf); });
}

// Flat roofs behind a parapet, and a dome on the larger one.
void desertHouse(Pen& pen, double width, bool isMansion) {
    // The mansion is 10 taller. The dome and the row of beam ends are placed from tall, but
    // windows and door keep their height.
    const double half = width / 2, tall = isMansion ? 48 : 38;
    houseShadow(pen, width);
    // The dome goes before the walls: its flat base at -tall - 4 vanishes behind the parapet,
    // which begins 3 higher.
    if (isMansion)
        solid(pen, [&] {
            pen.pie(0, -tall - 4, 22, 180, 360)
                .fill(Paint::round({-8, -tall - 18}, 34, {waterLight, water, waterDark}));
            pen.line({{0, -tall - 24}, {0, -tall - 33}}).stroke(gold, 1.6);
        });
    solid(pen, [&] {
        masonry(pen, -half, -tall, width, tall, sand.lighter(0.15), 51);
        pen.box(-half, -tall, width, tall)
            .fill(Paint::across(-half, half, {white.alpha(0.2), white.alpha(0), shade.alpha(0.25)}));
        pen.box(-half - 3, -tall - 7, width + 6, 8).fill(sandLight);
    });
    // Beam ends, 11 apart. A width of 70 gives six of them, and a wider house gets more without
    // further change.
    for (double x = -half + 5; x < half - 4; x += 11) {
        pen.ellipse(x + 2, -tall + 4.6, 2, 2).fill(woodLight).stroke(OUTLINE, 0.5);
    }
    for (double side : {-1.0, 1.0}) window(pen, side * half * 0.62, -14);
    door(pen, 0);
    solid(pen, [&] {
        // Stripes are 5 wide at the top and 5.6 at the bottom, so the awning spreads from 15 on
        // each side to about 17. It ends at -25, just above the door frame.
        for (int i = 0; i < 6; i++)
            pen.polygon({{-15 + i * 5.0, -33}, {-10 + i * 5.0, -33}, {-11.4 + i * 5.6, -25}, {-17 + i * 5.6, -25}})
                .fill(i % 2 ? parchmentLight : red);
    });
}

constexpr Colour BRICK_RED = 0xc2503a, SLATE_BLUE = 0x4c78b4, STRAW = 0xe0b356, MOSS_GREEN = 0x5d8c4a,
                 PLUM = 0x8a5a9e, UMBER = 0x96603c;

} // namespace

// The lambdas build their House when the painter runs. For the red cottage that means 88 wide,
// walls 34 and roof 36 high, door in the middle, windows at -27 and 27 and a chimney at 24.
const Pieces HOUSES = {
    {scenery::RED_COTTAGE, 116, 88, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {PLASTER, SHINGLES, BRICK_RED, 88, 34, 36, 0, {-27, 27}, 24});
     }},
    {scenery::BLUE_COTTAGE, 116, 88, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {PLASTER, SHINGLES, SLATE_BLUE, 88, 34, 36, 22, {-26, -4}, -24});
     }},
    {scenery::THATCHED_COTTAGE, 116, 88, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {PLASTER, THATCH, STRAW, 84, 32, 42, -18, {8, 29}});
     }},
    {scenery::LOG_CABIN, 106, 84, 6, 3, 2,
     [](Pen& pen) {
         house(pen, {LOGS, SHINGLES, UMBER, 76, 32, 34, -12, {14}, 20});
     }},
    {scenery::SMITHY, 116, 92, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {STONES, SHINGLES, stoneDark, 88, 35, 34, -14, {-34, 31}, 27, HAMMER});
     }},
    {scenery::APOTHECARY, 116, 88, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {PLASTER, SHINGLES, MOSS_GREEN, 88, 34, 36, -14, {-34, 31}, 0, POTION});
     }},
    {scenery::BAKERY, 116, 92, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {PLASTER, SHINGLES, orangeDark.lighter(0.1), 88, 34, 36, -14, {-34, 31}, 24, BREAD});
     }},
    {scenery::INN, 148, 126, 6, 5, 2,
     [](Pen& pen) {
         house(pen, {STONES, SHINGLES, BRICK_RED.darker(0.12), 116, 66, 42, 0, {-44, -22, 36}, -34, BED, 2});
     }},
    {scenery::TOWN_HALL, 172, 134, 6, 6, 2,
     [](Pen& pen) {
         house(pen, {STONES, SHINGLES, PLUM, 138, 70, 44, 0, {-54, -30, 30, 54}, 46, NONE, 2});
     }},
    {scenery::CHAPEL, 104, 128, 6, 3, 2, chapel},
    {scenery::WINDMILL, 92, 112, 6, 3, 2, windmill},
    {scenery::WATCHTOWER, 66, 126, 6, 2, 2, watchtower},
    {scenery::BARN, 124, 96, 6, 4, 2,
     [](Pen& pen) {
         house(pen, {LOGS, THATCH, STRAW.darker(0.15), 92, 36, 46, 0, {}});
     }},
    {scenery::DESERT_HOUSE, 96, 62, 6, 3, 2, [](Pen& pen) { desertHouse(pen, 70, false); }},
    {scenery::DESERT_MANSION, 128, 96, 6, 4, 2, [](Pen& pen) { desertHouse(pen, 98, true); }},
    {scenery::SNOWY_CABIN, 106, 84, 6, 3, 2,
     [](Pen& pen) {
         house(pen, {LOGS, SHINGLES, UMBER, 76, 32, 34, -12, {14}, 20, NONE, 1, true});
     }},
    {scenery::RED_TENT, 84, 74, 6, 3, 1, [](Pen& pen) { tent(pen, parchmentLight, red); }},
    {scenery::BLUE_TENT, 84, 74, 6, 3, 1, [](Pen& pen) { tent(pen, parchmentLight, blue); }},
    {scenery::GATEWAY, 116, 92, 6, 0, 0, gateway},
    {scenery::RUIN, 108, 62, 6, 4, 1, ruin},
};

} // namespace duskhold::drawing
