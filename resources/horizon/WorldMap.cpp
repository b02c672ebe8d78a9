/*
 * Paints the world map as a single square picture. Roads first join the marked places of each
 * country, then a height field rises around those roads, and the sign of the height tells land
 * from sea. World works this out once on a grid; the paper colours and the plants both read it
 * through world().at, so they agree on where the coast is. drawWorld then lays paper, roads,
 * growth, signs and ornaments over each other in that order. Map ids index both mapPoints and
 * PLACES, so the two tables must stay in the same order.
 */
#include "common/Blocks.h"
#include "common/Pixels.h"
#include "game/MapPoints.h"
#include "horizon/Horizon.h"

#include <cmath>
#include <limits>

namespace duskhold::drawing {

using namespace palette;

// The map of the world on old paper. Land grows around the places where the client marks the maps.
namespace {

constexpr int SIDE = 330, MAPS = std::size(mapPoints);
constexpr Colour INK = 0x5a4030;

// LANDS is the number of kinds and sizes LAND_COLOURS, so a new kind goes before it and needs its
// colour at the same position.
enum Land { MEADOW, WOOD, SWAMP, DESERT, ROCKS, SNOWS, GLOOM, LANDS };
constexpr Colour LAND_COLOURS[LANDS] = {0xb9c47a, 0x8fae6c, 0x9a9f68, 0xe6c98a, 0xc0a988, 0xeef0ee, 0xa096a0};

enum Sign { DOT, VILLAGE, CITY, CASTLE, TOWER, CAVE, TENT, PORT, MILL, RUIN, PEAK, GROVE };

struct Place {
    Land land;
    Sign sign = DOT;
};
// By map id.
constexpr Place PLACES[] = {
    {MEADOW, VILLAGE}, {MEADOW, VILLAGE}, {ROCKS, CAVE},     {WOOD, GROVE},
    {ROCKS, CAVE},     {WOOD, GROVE},     {WOOD, CAVE},      {MEADOW},
    {MEADOW},          {MEADOW},          {WOOD, CAVE},      {MEADOW},
    {MEADOW, MILL},    {ROCKS},           {ROCKS, PEAK},     {SWAMP},
    {SWAMP},           {ROCKS, CAVE},     {MEADOW},          {DESERT, PORT},
    {DESERT},          {DESERT},          {DESERT, GROVE},   {DESERT},
    {DESERT, RUIN},    {GLOOM, GROVE},    {GLOOM, RUIN},     {GLOOM, GROVE},
    {GLOOM, CASTLE},   {ROCKS, CAVE},     {ROCKS, CAVE},     {ROCKS},
    {ROCKS, CAVE},     {MEADOW, CITY},    {MEADOW, VILLAGE}, {MEADOW, VILLAGE},
    {ROCKS},           {DESERT},          {MEADOW},          {ROCKS},
    {ROCKS, PEAK},     {SNOWS, PEAK},     {DESERT, PEAK},    {DESERT},
    {DESERT},          {MEADOW, VILLAGE}, {MEADOW},          {DESERT, CAVE},
    {MEADOW},          {MEADOW},          {MEADOW},          {WOOD},
    {MEADOW},          {MEADOW, TENT},    {MEADOW, TOWER},   {MEADOW, TENT},
    {MEADOW, TOWER},   {MEADOW, TENT},    {MEADOW, TOWER},   {MEADOW, TENT},
    {MEADOW, TOWER},   {DESERT, RUIN},    {MEADOW, TOWER},   {SNOWS, VILLAGE},
    {MEADOW, PORT},    {SNOWS},           {DESERT},          {MEADOW, PORT},
    {WOOD, GROVE},     {ROCKS},           {ROCKS},           {WOOD, GROVE},
    {SNOWS},           {SNOWS, CAVE},     {SNOWS},           {SNOWS, PEAK},
    {SNOWS},           {ROCKS, PEAK},     {SNOWS, CASTLE},   {GLOOM, CASTLE},
    {MEADOW},          {MEADOW},          {MEADOW, VILLAGE}, {MEADOW, TOWER},
    {MEADOW, TOWER},   {MEADOW, TOWER},   {MEADOW, TOWER},   {DESERT, CITY},
};
// Catches a missing or surplus row, but not two rows that changed places.
static_assert(std::size(PLACES) == std::size(mapPoints));

// The north-western island, across the strait.
constexpr bool isOnIsland(int map) { return map >= 63 && map <= 79; }
// Some maps lie under others and have no place of their own.
constexpr bool isPlaced(int map) { return mapPoints[map].x > 0; }

// Both ends are map ids, not coordinates.
struct Road {
    int from, to;
};

double distance(double x, double y, int map) { return std::hypot(x - mapPoints[map].x, y - mapPoints[map].y); }

// The shortest roads that join all places of a country.
std::vector<Road> roadsOf(bool island) {
    std::vector<int> open, joined;
    for (int map = 0; map < MAPS; map++)
        if (isPlaced(map) && isOnIsland(map) == island) open.push_back(map);
    // Any place can be the start, as the joined tree grows from there. Each country needs at least
    // one placed map, since back() must not be called on an empty list.
    joined.push_back(open.back());
    open.pop_back();
    std::vector<Road> roads;
    while (!open.empty()) {
        // Prim's algorithm: each round takes the shortest link between a joined and an open place,
        // so n places end up with n - 1 roads and no loops. On equal lengths the pair found first
        // stays, which keeps the result the same on each run.
        double shortest = std::numeric_limits<double>::max();
        Road next{};
        for (int from : joined)
            for (int to : open)
                if (const double way = distance(mapPoints[from].x, mapPoints[from].y, to); way < shortest) {
                    shortest = way;
                    next = {from, to};
                }
        roads.push_back(next);
        joined.push_back(next.to);
        std::erase(open, next.to);
    }
    return roads;
}

double toRoad(double x, double y, const Road& road) {
    const MapPoint &a = mapPoints[road.from], &b = mapPoints[road.to];
    const double dx = b.x - a.x, dy = b.y - a.y;
    // Projects the point on the road and clamps it to the two ends. For a road from (0, 0) to (10,
    // 0) the point (14, 3) gives 1.4, clamped to 1, and so the distance 5 to the end. The ends
    // must differ, or the divisor is zero.
    const double share = std::clamp(((x - a.x) * dx + (y - a.y) * dy) / (dx * dx + dy * dy), 0.0, 1.0);
    return std::hypot(x - a.x - share * dx, y - a.y - share * dy);
}

// How far inside the land around the roads a place lies; bays between near roads fill up.
double reach(double x, double y, const std::vector<Road>& roads) {
    // A smooth maximum of breadth - distance over the roads. A single road gives about 10 on the
    // road itself and 0 at 10 pixels away. Two roads that are both 12 away would give -2 each, but
    // together they give 4 * (ln 2 - 0.5), about 0.8, which is land. The tiny start value keeps
    // the logarithm finite where no road adds anything.
    constexpr double softness = 4, breadth = 10;
    double sum = 1e-9;
    for (const Road& road : roads) sum += std::exp((breadth - toRoad(x, y, road)) / softness);
    return std::log(sum) * softness;
}

// The colour that the places around a point give the land there.
Colour soilAt(double x, double y) {
    Colour sum(0, 0);
    double weights = 0;
    for (int map = 0; map < MAPS; map++) {
        if (!isPlaced(map)) continue;
        // The fourth power lets near places dominate: one right here weighs 1/81, one 7 pixels
        // away 1/10000. Adding 3 avoids a division by zero on the place itself.
        const double weight = 1 / std::pow(distance(x, y, map) + 3, 4);
        const Colour c = LAND_COLOURS[PLACES[map].land];
        sum.r += c.r * weight, sum.g += c.g * weight, sum.b += c.b * weight, weights += weight;
    }
    // Only the colour channels were summed up, so the alpha is set by hand.
    sum.r /= weights, sum.g /= weights, sum.b /= weights, sum.a = 1;
    return sum;
}

// Above 0 is land. The sea keeps a strait between the two countries.
double heightAt(double x, double y, const std::vector<Road>& mainland, const std::vector<Road>& island) {
    constexpr double strait = 4;
    const double rough =
        (noise(x / 11, y / 11, 30, 30, 80) - 0.5) * 11 + (noise(x / 4, y / 4, 99, 99, 81) - 0.5) * 5;
    const double here = reach(x, y, mainland), across = reach(x, y, island);
    // Where both countries reach about equally far, the second term is near -4 and makes sea,
    // however high the land would be. The noise is left out of that term, so rough coasts cannot
    // close the strait.
    return std::min(std::max(here, across) + rough, std::abs(here - across) - strait);
}

// What the pictures of all zooms are drawn from, worked out once.
class World {
public:
    struct Spot {
        double height; // below 0 in the sea
        double coast;  // logical pixels to the coast, good near to it
        Colour soil;
        Spot mix(const Spot& other, double share) const {
            return {std::lerp(height, other.height, share), std::lerp(coast, other.coast, share),
                    soil.mix(other.soil, share)};
        }
    };
    std::vector<Road> roads;

    World() {
        const std::vector<Road> mainland = roadsOf(false), island = roadsOf(true);
        roads = mainland;
        roads.insert(roads.end(), island.begin(), island.end());
        // Heights are finished for the whole grid before the second pass, because the slope at a
        // point needs neighbours that come later. Each row has SIDE + 1 points, so that the last
        // cell has a right and a lower edge too.
        std::vector<double> heights;
        for (int y = 0; y <= SIDE; y++)
            for (int x = 0; x <= SIDE; x++) heights.push_back(heightAt(x, y, mainland, island));
        for (int y = 0; y <= SIDE; y++)
            for (int x = 0; x <= SIDE; x++) {
                auto height = [&](int column, int row) {
                    return heights[std::clamp(row, 0, SIDE) * (SIDE + 1) + std::clamp(column, 0, SIDE)];
                };
                const double slope =
                    std::hypot(height(x + 1, y) - height(x - 1, y), height(x, y + 1) - height(x, y - 1)) / 2;
                // Height divided by slope estimates the way to height 0: height 6 on a slope of 2
                // is 3 pixels from the coast. The lower limit of 0.3 prevents a division by zero
                // on flat ground.
                spots.push_back({height(x, y), std::abs(height(x, y)) / std::max(slope, 0.3), soilAt(x, y)});
            }
    }
    Spot at(double x, double y) const {
        // Blends the four grid points around the position. The cell stops at SIDE - 1 because the
        // points to the right and below are read as well; x = 330 therefore uses column 329 with
        // share 1, which is exactly the last grid column.
        const int column = std::clamp(static_cast<int>(x), 0, SIDE - 1),
                  row = std::clamp(static_cast<int>(y), 0, SIDE - 1);
        const Spot* upper = &spots[row * (SIDE + 1) + column];
        const Spot* lower = upper + SIDE + 1;
        return upper[0].mix(upper[1], x - column).mix(lower[0].mix(lower[1], x - column), y - row);
    }

private:
    std::vector<Spot> spots;
};

const World& world() {
    // Built at the first call and shared by the later ones, as each pixel asks for it.
    static const World made;
    return made;
}

Colour paperAt(double x, double y) {
    const auto [height, coast, soil] = world().at(x, y);
    const double spots = noise(x / 6, y / 6, 55, 55, 82) * 0.6 + noise(x / 2, y / 2, 165, 165, 83) * 0.4;
    // Full ink up to 0.3 pixels from the coast, none from 1.2 on. It is measured in coast, not in
    // height, so the line keeps its width on steep and gentle shores.
    double line = 1 - step(0.3, 1.2, coast);
    if (height > 0) {
        const Colour land = soil.mix(parchment, 0.25).darker((spots - 0.5) * 0.12);
        // A wider shade of at most 0.3 fades out over 3.5 pixels inland; taking the larger value
        // leaves the coast line itself at full strength.
        return land.mix(INK, std::max(line, (1 - step(0, 3.5, coast)) * 0.3));
    }
    // The deeper, the further along the colours: height -22.5 lies halfway between the second and
    // the third, and from -45 down the last one stays.
    const Colour sea = along({0xb4d0c4, 0x93bcbc, 0x7aa5b0, 0x6d97a8}, -height / 45).darker((spots - 0.5) * 0.08);
    // Lines follow the coast out into the sea.
    for (double away : {4.0, 8.5, 14.0})
        line = std::max(line, (1 - step(0.3, 0.9, std::abs(height + away))) * (0.4 - away * 0.02));
    // The lines at heights -4, -8.5 and -14 carry at most 0.32, 0.23 and 0.12 of ink, so they grow
    // fainter away from the shore.
    return sea.mix(INK, line);
}

void tree(Pen& pen, double x, double y, Colour colour, bool isFir) {
    if (isFir)
        pen.polygon({{x - 2, y}, {x, y - 6}, {x + 2, y}}).fill(colour).stroke(INK, 0.4);
    else
        pen.ellipse(x, y - 3, 2.3, 2.7).fill(colour).stroke(INK, 0.4);
    pen.line({{x, y}, {x, y + 1}}).stroke(INK, 0.6);
}

void mountain(Pen& pen, double x, double y, double size, Colour colour) {
    pen.polygon({{x - size, y}, {x - size * 0.2, y - size * 1.3}, {x + size * 0.2, y - size * 1.1}, {x + size, y}})
        .fill(colour)
        .stroke(INK, 0.5);
    // The shaded right flank reuses the ridge and foot points of the outline above, so both
    // polygons have to change together.
    pen.polygon({{x - size * 0.2, y - size * 1.3},
                 {x + size * 0.2, y - size * 1.1},
                 {x + size, y},
                 {x + size * 0.1, y}})
        .fill(INK.alpha(0.25));
}

// What grows or rises between the places.
void growth(Pen& pen, double x, double y, Land land, double size) {
    // Besides scaling mountains, size also chooses the kind: above 0.4 a wood gets a fir instead
    // of a round tree, above 0.5 snow gets a mountain instead of a fir.
    switch (land) {
    case MEADOW: tree(pen, x, y, 0x9ab05e, false); break;
    case WOOD: tree(pen, x, y, 0x5f8a50, size > 0.4); break;
    case SWAMP:
        for (double lean : {-1.4, 0.0, 1.4})
            pen.line({{x + lean * 0.4, y}, {x + lean, y - 3.4}}).stroke(0x5a6a3c, 0.6);
        break;
    case DESERT: pen.curve({{x - 4, y}, {x - 1, y - 2}, {x + 4, y}}).stroke(0xb08a50, 0.6); break;
    case ROCKS: mountain(pen, x, y, 3 + size * 2.4, 0xcdb89a); break;
    case SNOWS: size > 0.5 ? mountain(pen, x, y, 3 + size * 2, 0xfafcfc) : tree(pen, x, y, 0xb4ccd0, true); break;
    case GLOOM: tree(pen, x, y, 0x7a6a84, true); break;
    case LANDS: break;
    }
}

void house(Pen& pen, double x, double y, double size, Colour roof) {
    pen.box(x - size, y - size, 2 * size, size).fill(parchmentLight).stroke(INK, 0.4);
    pen.polygon({{x - size * 1.3, y - size}, {x, y - size * 2.2}, {x + size * 1.3, y - size}})
        .fill(roof)
        .stroke(INK, 0.4);
}

void turret(Pen& pen, double x, double y, double width, double height, Colour roof) {
    pen.box(x - width / 2, y - height, width, height).fill(stoneLight).stroke(INK, 0.4);
    pen.polygon({{x - width * 0.75, y - height}, {x, y - height - width * 1.3}, {x + width * 0.75, y - height}})
        .fill(roof)
        .stroke(INK, 0.4);
}

void drawSign(Pen& pen, double x, double y, Sign sign) {
    switch (sign) {
    case DOT: pen.ellipse(x, y, 1.5, 1.5).fill(redDark).stroke(parchmentLight, 0.5); break;
    case VILLAGE: house(pen, x - 2.6, y, 1.7, orangeDark), house(pen, x + 2.4, y + 1.4, 2, red); break;
    case CITY:
        for (double side : {-5.0, 5.0}) turret(pen, x + side, y + 2, 2.8, 6, violet);
        pen.box(x - 5, y - 2, 10, 4.4).fill(stoneLight).stroke(INK, 0.4);
        turret(pen, x, y + 1, 3.8, 9, violet);
        pen.roundBox(x - 1, y - 0.4, 2, 2.8, 1).fill(INK);
        break;
    case CASTLE:
        turret(pen, x - 2.4, y + 1, 2.4, 5, violetDark), turret(pen, x + 1.4, y + 2, 3.4, 7, violetDark);
        break;
    case TOWER: turret(pen, x, y + 2, 3, 6, red); break;
    case CAVE:
        pen.pie(x, y + 2, 4, 180, 360).fill(0xb09a80).stroke(INK, 0.5);
        pen.pie(x, y + 2, 2, 180, 360).fill(INK);
        break;
    case TENT:
        pen.polygon({{x - 3.4, y + 2}, {x, y - 3.4}, {x + 3.4, y + 2}}).fill(parchmentLight).stroke(INK, 0.5);
        break;
    case PORT:
        pen.line({{x, y - 3}, {x, y + 3}}).stroke(INK, 0.9);
        pen.arc(x, y, 3, 20, 160).stroke(INK, 0.9);
        pen.ellipse(x, y - 3.6, 1, 1).stroke(INK, 0.7);
        break;
    case MILL:
        pen.polygon({{x - 1.8, y + 2}, {x - 1, y - 3}, {x + 1, y - 3}, {x + 1.8, y + 2}})
            .fill(parchmentLight)
            .stroke(INK, 0.4);
        // One level line through the hub, turned by 45 and 135 degrees, makes the four sails.
        for (double turn : {45.0, 135.0})
            pen.turned(x, y - 3, turn, [&] { pen.line({{x - 3.4, y - 3}, {x + 3.4, y - 3}}).stroke(INK, 0.7); });
        break;
    case RUIN:
        for (auto [dx, height] : {std::pair{-2.4, 3.0}, {0.0, 4.6}, {2.4, 2.2}})
            pen.box(x + dx - 0.7, y + 1.5 - height, 1.4, height).fill(stoneLight).stroke(INK, 0.4);
        break;
    case PEAK: mountain(pen, x, y + 3, 6, 0xe4dcd0); break;
    case GROVE:
        for (auto [dx, dy] : {std::pair{-2.4, 0.6}, {2.4, 0.8}, {0.0, 2.0}})
            tree(pen, x + dx, y + dy, 0x5f8a50, false);
        break;
    }
}

void compass(Pen& pen, double x, double y, double radius) {
    pen.ellipse(x, y, radius * 0.72, radius * 0.72).stroke(INK.alpha(0.7), 0.7);
    pen.ellipse(x, y, radius * 0.64, radius * 0.64).stroke(INK.alpha(0.5), 0.4);
    // The short diagonal star comes first so that the long main one covers its middle. A turn of 0
    // also serves as the mark of the main star in the choices below.
    for (double turn : {45.0, 0.0}) {
        const double reach = turn ? radius * 0.62 : radius;
        pen.star(x, y, reach, reach * 0.2, 4, turn).fill(turn ? parchmentDark : parchmentLight).stroke(INK, 0.6);
        for (int tip = 0; tip < 4; tip++)
            pen.turned(x, y, turn + tip * 90, [&] {
                // Darkens one half of a spike. The corner at 0.14 each way lies about 0.2 of reach
                // from the centre, matching the inner radius given to the star.
                pen.polygon({{x, y}, {x, y - reach}, {x + reach * 0.14, y - reach * 0.14}})
                    .fill(turn ? INK.alpha(0.6) : redDark);
            });
    }
}

void ship(Pen& pen, double x, double y) {
    pen.polygon({{x - 8, y}, {x + 9, y - 1}, {x + 6, y + 4}, {x - 6, y + 4}}).fill(woodLight).stroke(INK, 0.6);
    for (auto [dx, height] : {std::pair{-3.4, 10.0}, {3.0, 13.0}}) {
        pen.line({{x + dx, y}, {x + dx, y - height}}).stroke(INK, 0.7);
        pen.blob({{x + dx - 3, y - height + 1},
                  {x + dx + 2, y - height + 1},
                  {x + dx + 4, y - height / 2},
                  {x + dx + 2, y - 2},
                  {x + dx - 3, y - 2},
                  {x + dx - 1.4, y - height / 2}})
            .fill(parchmentLight)
            .stroke(INK, 0.5);
    }
    for (double dx : {-11.0, 1.0})
        pen.curve({{x + dx, y + 6}, {x + dx + 4, y + 5}, {x + dx + 8, y + 6}}).stroke(INK.alpha(0.6), 0.5);
}

void serpent(Pen& pen, double x, double y) {
    const Colour SKIN = 0x5f9484;
    for (auto [dx, radius] : {std::pair{9.0, 5.0}, {20.0, 4.0}, {29.0, 2.8}})
        pen.arc(x + dx, y, radius, 180, 360).stroke(INK, 4).stroke(SKIN, 3);
    pen.curve({{x + 1, y}, {x - 1.4, y - 6}, {x + 0.6, y - 11}, {x - 4, y - 12}})
        .stroke(INK, 4.4)
        .stroke(SKIN, 3.4);
    pen.ellipse(x - 3, y - 12.4, 0.6, 0.6).fill(INK);
    for (double dx : {-5.0, 4.0, 14.0, 23.0})
        pen.curve({{x + dx, y + 1.6}, {x + dx + 3, y + 0.6}, {x + dx + 6, y + 1.6}}).stroke(INK.alpha(0.6), 0.5);
}

void dotted(Pen& pen, const Road& road) {
    const MapPoint &from = mapPoints[road.from], &to = mapPoints[road.to];
    const double length = std::hypot(to.x - from.x, to.y - from.y);
    // Dots sit 3 pixels apart, the first 1.5 from the start: a road of length 10 gets them at 1.5,
    // 4.5 and 7.5.
    for (double way = 1.5; way < length; way += 3)
        pen.ellipse(std::lerp(from.x, to.x, way / length), std::lerp(from.y, to.y, way / length), 0.6, 0.6)
            .fill(redDark.alpha(0.65));
}

// Covers the land between the places and the roads, from the back to the front.
void drawGrowth(Pen& pen) {
    constexpr int GRID = 8;
    for (int row = 0; row * GRID < SIDE; row++)
        for (int column = 0; column * GRID < SIDE; column++) {
            // One candidate per cell, moved about inside it, so the growth is scattered but evenly
            // dense. The last arguments 90, 91 and 92 keep the draws for x, y and size apart.
            const double x = (column + chance(column, row, 90)) * GRID, y = (row + chance(column, row, 91)) * GRID;
            int nearest = 0;
            double toPlace = SIDE, toNextRoad = SIDE;
            for (int map = 0; map < MAPS; map++)
                if (isPlaced(map) && distance(x, y, map) < toPlace) {
                    toPlace = distance(x, y, map);
                    nearest = map;
                }
            for (const Road& road : world().roads) toNextRoad = std::min(toNextRoad, toRoad(x, y, road));
            // Keeps growth off the shore, the signs and the road dots. The nearest place alone
            // decides the plant, so plants change abruptly where soilAt lets the colours fade into
            // each other.
            if (world().at(x, y).height > 4 && toPlace > 7 && toNextRoad > 3)
                growth(pen, x, y, PLACES[nearest].land, chance(column, row, 92));
        }
}

void drawWorld(Pen& pen) {
    paintPixels(pen, paperAt);
    for (const Road& road : world().roads) dotted(pen, road);
    drawGrowth(pen);
    for (int map = 0; map < MAPS; map++)
        if (isPlaced(map)) drawSign(pen, mapPoints[map].x, mapPoints[map].y, PLACES[map].sign);
    // These ornaments stand at fixed positions and do not ask for the height, so moved places or
    // another SIDE can put land under them.
    compass(pen, 284, 282, 30);
    ship(pen, 176, 262);
    serpent(pen, 272, 42);
    woodFrame(pen, 0, 0, SIDE, SIDE, 5);
}

} // namespace

void addWorldMap(Sheets& sheets) { sheets.picture("wm", SIDE, SIDE, drawWorld); }

} // namespace duskhold::drawing
