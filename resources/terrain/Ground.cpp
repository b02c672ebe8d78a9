#include "terrain/Ground.h"

#include "common/Pixels.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

namespace {

constexpr Colour LINE = 0x2a1a18;

double smooth(double t) {
    t = std::clamp(t, 0.0, 1.0);
    return t * t * (3 - 2 * t);
}

// Noise whose spots are `size` pixels wide; sizes that divide a tile join.
double spots(double x, double y, double size, int seed) {
    const int steps = static_cast<int>(TILE / size);
    return noise(x / size, y / size, steps, steps, seed);
}

// The nearest of stones that lie about `size` pixels apart.
struct Stone {
    double gap;    // how much further the next one is
    Point towards; // from its middle to here, in stone sizes
    double shade;  // 0 to 1, its own
};

Stone stoneAt(double x, double y, double size, int seed) {
    const int steps = static_cast<int>(TILE / size);
    const int column = static_cast<int>(std::floor(x / size)), row = static_cast<int>(std::floor(y / size));
    double first = 1e9, second = 1e9;
    Stone stone{};
    for (int j = row - 1; j <= row + 1; j++)
        for (int i = column - 1; i <= column + 1; i++) {
            const int a = ((i % steps) + steps) % steps, b = ((j % steps) + steps) % steps;
            const double cx = (i + 0.5 + (chance(a, b, seed) - 0.5) * 0.6) * size,
                         cy = (j + 0.5 + (chance(a, b, seed + 1) - 0.5) * 0.6) * size;
            const double away = std::hypot(x - cx, y - cy);
            if (away < first) {
                second = first;
                first = away;
                stone.towards = {(x - cx) / size, (y - cy) / size};
                stone.shade = chance(a, b, seed + 2);
            } else
                second = std::min(second, away);
        }
    stone.gap = second - first;
    return stone;
}

double wrapped(double value, double period) { return value - std::floor(value / period) * period; }

// -1 is the darkest colour of a material, 0 its own, 1 the lightest; below -1 it is a gap, darker still.
double toneAt(Material::Kind kind, double x, double y) {
    switch (kind) {
    case Material::SOFT: {
        // Small and faint: larger spots would show where the tile begins again.
        const double value = spots(x, y, 4, 1) * 0.45 + spots(x, y, 2, 2) * 0.55;
        return std::round((value - 0.5) * 5) / 5 * 0.4;
    }
    case Material::RIPPLED: {
        const double wave =
            std::sin((y / 8 + 0.22 * std::sin(x / TILE * 6.2832) + spots(x, y, 12, 3) * 0.3) * 6.2832);
        return std::round(wave * 2) / 2 * 0.3;
    }
    case Material::COBBLES: {
        const Stone stone = stoneAt(x, y, 6, 10);
        if (stone.gap < 0.9) return -1.25;
        return std::clamp((stone.shade - 0.5) * 0.7 - (stone.towards.x + stone.towards.y) * 0.9, -1.0, 1.0);
    }
    case Material::SLABS: {
        const int row = static_cast<int>(std::floor(wrapped(y, TILE) / 12));
        const double along = wrapped(x + row * 6, TILE), across = wrapped(y, 12), inSlab = wrapped(along, 12);
        if (inSlab < 0.8 || across < 0.8) return -1.3;
        const double lit = inSlab < 1.8 || across < 1.8 ? 0.6 : inSlab > 11 || across > 11 ? -0.5 : 0;
        return lit + (chance(static_cast<int>(along / 12), row, 11) - 0.5) * 0.5 +
               std::round((spots(x, y, 4, 12) - 0.5) * 3) / 3 * 0.3;
    }
    case Material::PLANKS: {
        const int board = static_cast<int>(std::floor(wrapped(y, TILE) / 6));
        const double across = wrapped(y, 6), joint = wrapped(x + board * 7, TILE);
        if (across < 0.7 || joint < 0.7) return -1.35;
        const double grain = noise(x / 12, y / 1.5, 2, 16, 13);
        return (across < 1.6 ? 0.5 : 0) + (chance(board, 1, 14) - 0.5) * 0.5 +
               std::round((grain - 0.5) * 3) / 3 * 0.5;
    }
    case Material::ROCK: {
        const Stone stone = stoneAt(x, y, 8, 20);
        if (stone.gap < 0.5) return -1;
        return std::clamp((stone.shade - 0.5) * 0.8 - (stone.towards.x + stone.towards.y) * 0.45, -1.0, 1.0);
    }
    }
    return 0;
}

// Values that repeat with the tile, worked out once for all that is drawn from them.
class Pattern {
public:
    template <class ValueAt> explicit Pattern(const ValueAt& valueAt) {
        for (int y = 0; y < SIDE; y++)
            for (int x = 0; x < SIDE; x++) values[y * SIDE + x] = valueAt((x + 0.5) / FINE, (y + 0.5) / FINE);
    }
    double at(double x, double y) const { return values[place(y) * SIDE + place(x)]; }

private:
    static constexpr int FINE = 8, SIDE = TILE * FINE; // two values for each pixel at zoom 4
    static int place(double value) { return ((static_cast<int>(std::floor(value * FINE)) % SIDE) + SIDE) % SIDE; }
    std::vector<double> values = std::vector<double>(SIDE * SIDE);
};

// Which corners of a piece belong to the area: top left, top right, bottom left, bottom right.
constexpr int CORNERS[PIECES][4] = {
    {0, 0, 0, 1}, {0, 0, 1, 1}, {0, 0, 1, 0}, {0, 1, 0, 1}, {1, 1, 1, 1}, {1, 0, 1, 0}, {0, 1, 0, 0},
    {1, 1, 0, 0}, {1, 0, 0, 0}, {1, 1, 1, 0}, {1, 1, 0, 1}, {1, 0, 1, 1}, {0, 1, 1, 1},
};

// How far a point lies inside an area.
struct Place {
    double share;  // 0 outside, 0.5 on the edge, 1 in the middle
    double depth;  // pixels from the edge, negative outside
    Point inwards; // a step away from the nearest edge
};

class Area {
public:
    Area(int piece, double roughness) : corners(CORNERS[piece]), piece(piece), roughness(roughness) {}

    Place at(double x, double y) const {
        constexpr double step = 0.5;
        const double share = shareAt(x, y), dx = (shareAt(x + step, y) - shareAt(x - step, y)) / (2 * step),
                     dy = (shareAt(x, y + step) - shareAt(x, y - step)) / (2 * step),
                     slope = std::max(std::hypot(dx, dy), 0.012);
        return {share, (share - 0.5) / slope, {dx / slope, dy / slope}};
    }
    bool has(double x, double y) const { return shareAt(x, y) > 0.5; }
    // How far up from here the area begins or ends, at most `reach`.
    double edgeAbove(double x, double y, double reach) const {
        const bool here = has(x, y);
        double up = 0;
        while (up < reach && up <= y && has(x, y - up) == here) up += 0.4;
        return up <= y ? std::min(up, reach) : reach;
    }

private:
    // Edges cross a tile's side in its middle and at a right angle, whatever happens between: so pieces join.
    double shareAt(double x, double y) const {
        const double u = smooth(x / TILE), v = smooth(y / TILE);
        const double plain =
            std::lerp(std::lerp(corners[0], corners[1], u), std::lerp(corners[2], corners[3], u), v);
        const double calm = std::clamp(16 * u * (1 - u) * v * (1 - v), 0.0, 1.0);
        return plain + (rough().at(x + piece * 5, y + piece * 7) - 0.5) * roughness * calm;
    }
    static const Pattern& rough() {
        static const Pattern pattern([](double x, double y) { return spots(x, y, 4, 40); });
        return pattern;
    }
    const int* corners;
    int piece;
    double roughness;
};

} // namespace

Colour surface(const Material& m, double x, double y) {
    static const std::vector<Pattern> patterns = [] {
        std::vector<Pattern> all;
        for (int kind = Material::SOFT; kind <= Material::ROCK; kind++)
            all.emplace_back([=](double x, double y) { return toneAt(static_cast<Material::Kind>(kind), x, y); });
        return all;
    }();
    const double tone = patterns[m.kind].at(x, y);
    if (tone < -1) return m.dark.darker(-tone - 1);
    return tone > 0 ? m.base.mix(m.light, tone) : m.base.mix(m.dark, -tone);
}

void drawGround(Pen& pen, const Material& ground) {
    paintPixels(pen, [&](double x, double y) { return surface(ground, x, y); });
}

void drawPath(Pen& pen, const Material& ground, const Material& path, int piece) {
    const Area area(piece, 0.22);
    paintPixels(pen, [&](double x, double y) {
        const Place place = area.at(x, y);
        if (place.depth < -0.5) return surface(ground, x, y).darker(place.depth > -1.4 ? 0.1 : 0);
        if (place.depth < 0.4) return ground.dark.mix(path.dark, 0.4).darker(0.3);
        // The path lies lower: its upper left rim is in the shadow of the other ground, the far one catches light.
        const double side = (place.inwards.x + place.inwards.y) * 0.7;
        const Colour own = surface(path, x, y);
        if (place.depth > 2.4) return own;
        return side > 0 ? own.darker(side * 0.3) : own.lighter(-side * 0.2);
    });
}

void drawWater(Pen& pen, const Material& ground, const Material& bank, const Liquid& liquid, int piece,
               int phase) {
    const Area area(piece, 0.16);
    const Material wall{Material::SOFT, bank.base, bank.dark, bank.dark.darker(0.3)};
    paintPixels(pen, [&](double x, double y) {
        const Place place = area.at(x, y);
        if (place.depth < -0.5)
            return place.depth < -1.5 ? surface(ground, x, y) : ground.light.mix(ground.base, 0.4);
        if (place.depth < 0.4) return LINE.mix(bank.dark, 0.3);
        // Where the shore is above, its side shows.
        constexpr double TALL = 5;
        const double below = area.edgeAbove(x, y, TALL + 2);
        if (below < TALL) return surface(wall, x, y).darker(0.3 * below / TALL);
        const double reach = 1.1 + 0.7 * phase;
        if (std::min(place.depth, below - TALL) < reach && place.share < 0.97) return liquid.foam;
        const Colour own = liquid.shallow.mix(liquid.deep, smooth((place.share - 0.6) * 2.5));
        // Short bright lines that drift. There are few and faint ones, or the tiles would show.
        const double line = wrapped(y + 1.2 * std::sin((x + phase * 6) / TILE * 12.566), 12),
                     where = noise((x + phase * 4) / 4, std::floor((y + 1) / 12), 6, 2, 33);
        if (line < 0.9 && where > 0.7) return own.mix(liquid.foam, 0.4);
        return line > 0.9 && line < 1.8 && where > 0.7 ? own.darker(0.06) : own;
    });
}

void drawCliff(Pen& pen, const Material& ground, const Material& top, const Material& wall, int piece) {
    constexpr double TALL = 9.5;
    const Area area(piece, 0.12);
    paintPixels(pen, [&](double x, double y) {
        const Place place = area.at(x, y);
        if (place.depth > 0) {
            if (place.depth < 0.8) return LINE;
            const Colour own = surface(top, x, y).lighter(0.1);
            const double side = (place.inwards.x + place.inwards.y) * 0.7;
            if (place.depth > 2.4) return own;
            return side > 0 ? own.lighter(side * 0.45) : own.darker(-side * 0.15);
        }
        const double below = area.edgeAbove(x, y, TALL + 3);
        if (below <= TALL) {
            if (below > TALL - 0.9) return LINE;
            const Colour own = surface(wall, x, y);
            return below < 1.6 ? own.lighter(0.25) : own.darker(0.1 + 0.35 * below / TALL);
        }
        const Colour own = surface(ground, x, y);
        if (place.depth > -0.7) return LINE;
        const bool isShaded = below < TALL + 2.5 || area.has(x - 2.5, y - 1.5);
        return isShaded ? own.darker(0.3) : own;
    });
}

void drawWaterfall(Pen& pen, const Material& wall, const Liquid& liquid, int kind, int frame) {
    const bool isFoot = kind == 4 || kind == 6 || kind == 8, isWide = isFoot || kind == 1 || kind >= 5;
    const double leftEnd = isWide || kind == 2 ? -9 : 3, rightEnd = isWide || kind == 0 ? 33 : 21;
    paintPixels(pen, [&](double x, double y) {
        const double bend = std::sin(y / TILE * 6.2832), left = leftEnd + bend, right = rightEnd + bend;
        if (x < left - 1 || x > right + 1) return surface(wall, x, y).darker(0.2);
        if (x < left || x > right) return LINE;
        const double strand = noise(x / 3, (y - frame * 6) / 8, 8, 3, 31 + kind),
                     thin = noise(x / 1.5, (y - frame * 6) / 12, 16, 2, 35);
        const Colour own = liquid.deep.mix(liquid.shallow, std::round(strand * 4) / 4);
        const double spray = isFoot ? smooth((y - 12 + 3 * noise(x / 4, frame, 6, 4, 36)) / 7) : 0;
        return (thin > 0.68 ? own.mix(liquid.foam, 0.75) : own).mix(liquid.foam, spray);
    });
}

} // namespace duskhold::drawing
