#include "common/Pixels.h"
#include "horizon/Horizon.h"

#include <cmath>

namespace duskhold::drawing {

using namespace palette;

// What lies behind the maps: a far country in the evening light, whose copies stand side by side. Each begins in
// the colour that the client fills the sky above it with.
namespace {

// A row of hills whose upper line runs around y, up to `height` above it. From there down the colours run into the
// haze that lies before the next row.
struct Ridge {
    double y, height, length; // of the largest hills
    int seed;
    Colour colour, haze;
    double trees = 0; // how high the trees on it are
    bool isRocky = false;
};

double lineAt(const Ridge& ridge, double x, int width) {
    auto hills = [&](double length, int seed) {
        const int steps = std::max(1, static_cast<int>(std::lround(width / length)));
        const double value = noise(x * steps / width, 0, steps, 1, seed);
        return ridge.isRocky ? 1 - std::abs(2 * value - 1) : value;
    };
    return ridge.y - ridge.height *
                         (hills(ridge.length, ridge.seed) * 0.62 + hills(ridge.length / 3, ridge.seed + 1) * 0.26 +
                          hills(ridge.length / 8, ridge.seed + 2) * 0.12);
}

void fir(Pen& pen, double x, double y, double height, const Paint& paint) {
    std::vector<Point> outline = {{x, y - height}};
    for (int side : {1, -1})
        for (int i = 0; i < 5; i++) {
            const int corner = side > 0 ? i : 4 - i; // from the top down on the right, back up on the left
            constexpr double out[] = {0.13, 0.08, 0.19, 0.12, 0.24}, down[] = {0.6, 0.6, 0.32, 0.32, -0.05};
            outline.push_back({x + side * out[corner] * height, y - down[corner] * height});
        }
    pen.polygon(outline).fill(paint);
}

void drawRidge(Pen& pen, const Ridge& ridge) {
    const int width = pen.width();
    const double top = ridge.y - ridge.height - ridge.trees;
    const Paint paint = Paint::down(top, ridge.y + ridge.height, {ridge.colour, ridge.colour, ridge.haze});
    std::vector<Point> line;
    for (double x = -2; x <= width + 2; x += 0.5) line.push_back({x, lineAt(ridge, x, width)});
    std::vector<Point> outline = line;
    outline.push_back({width + 2.0, ridge.y + 200});
    outline.push_back({-2, ridge.y + 200});
    pen.polygon(outline).fill(paint);
    if (!ridge.trees) { // the last light lies on the bare crest
        pen.line(line).stroke(ridge.colour.mix(0xffe4c0, 0.45), 0.8);
        return;
    }
    const int count = static_cast<int>(width / (ridge.trees * 0.42));
    for (int i = 0; i < count; i++) {
        const double x = (i + chance(i, 1, ridge.seed)) * width / count,
                     height = ridge.trees * (0.55 + chance(i, 2, ridge.seed) * 0.6);
        for (int side : {-1, 0, 1}) fir(pen, x + side * width, lineAt(ridge, x, width) + 1, height, paint);
    }
}

// Still water from one height to another, with the sky in it.
void drawLake(Pen& pen, double top, double bottom, const Paint& paint) {
    pen.box(0, top, pen.width(), bottom - top).fill(paint);
    for (int i = 0; i < 26; i++) {
        const double x = chance(i, 1, 60) * pen.width(), share = chance(i, 2, 60),
                     length = 5 + chance(i, 3, 60) * 16;
        for (int side : {-1, 0, 1}) {
            const double left = x + side * pen.width(), y = top + 2 + share * (bottom - top - 2);
            pen.line({{left, y}, {left + length, y}}).stroke(Colour(0xfff2d8, 0.45), 0.4 + share * 0.7);
        }
    }
}

void drawHighlands(Pen& pen) {
    pen.box(0, 0, pen.width(), 287)
        .fill(Paint::down(0, 112, {0x7adbe5, 0x93dfe4, 0xb8e2dc, 0xe6dfc2, 0xffd8a6, 0xffcf9c}));
    for (const Ridge& ridge : {Ridge{112, 44, 86, 2, 0xb4bfd6, 0xf8d4b4, 0, true},
                               {126, 34, 64, 31, 0x90a4c6, 0xecccb6, 0, true},
                               {138, 14, 86, 7, 0x86a6b4, 0xd0c4b0, 3}})
        drawRidge(pen, ridge);
    drawLake(pen, 138, 176, Paint::down(138, 174, {0xa8b4b4, 0xf0d4b4, 0xfadcb8, 0xb8d2cc, 0x88bec8}));
    for (const Ridge& ridge : {Ridge{180, 20, 128, 10, 0x72a494, 0xcfcf9c, 5},
                               {206, 24, 86, 13, 0x558e7c, 0xb4c088, 9},
                               {238, 26, 128, 16, 0x3f786a, 0x92ac74, 14},
                               {274, 24, 86, 19, 0x2d6058, 0x5c8c62, 20}})
        drawRidge(pen, ridge);
}

constexpr Colour WINDOW = 0xffe08c;

// A tower that somebody still keeps a light in. Trees stand before it and hide its foot.
void drawWatchtower(Pen& pen, double x, double y) {
    constexpr Colour STONE = 0x5d7484;
    pen.polygon({{x - 5, y + 12}, {x - 4, y - 24}, {x + 4, y - 24}, {x + 5, y + 12}}).fill(STONE);
    pen.box(x - 5.4, y - 29, 10.8, 5.6).fill(STONE);
    for (double dx : {-5.4, -1.4, 2.6}) pen.box(x + dx, y - 31, 2.8, 3).fill(STONE);
    pen.glowing(WINDOW.alpha(0.5), 2, [&] { pen.roundBox(x - 1, y - 21, 2, 3.4, 1).fill(WINDOW); });
}

// A hut with smoke above it, among trees like the tower.
void drawHut(Pen& pen, double x, double y) {
    for (int i = 0; i < 6; i++)
        pen.ellipse(x + 5 + i * i * 0.35, y - 19 - i * 4, 1.3 + i * 0.5, 1.3 + i * 0.4)
            .fill(Colour(0xe8e4e4, 0.42 - i * 0.06));
    pen.box(x + 3.6, y - 17, 2.8, 6).fill(0x5a6070);
    pen.box(x - 8, y - 8, 16, 20).fill(0x6e6a70);
    pen.polygon({{x - 10.5, y - 7}, {x - 5, y - 15}, {x + 5, y - 15}, {x + 10.5, y - 7}}).fill(0x4e5a6c);
    pen.glowing(WINDOW.alpha(0.5), 2, [&] {
        for (double dx : {-5.0, 2.0}) pen.box(x + dx, y - 5, 2.6, 3).fill(WINDOW);
    });
}

// Snow mountains over a wood of firs, with or without somebody who lives in it.
void drawMountains(Pen& pen, void (*drawHome)(Pen&, double, double) = nullptr) {
    pen.box(0, 0, pen.width(), 177).fill(Paint::down(0, 76, {0x5aa5ff, 0x78b4fa, 0xa4c8f2, 0xdcd4e2, 0xfcd2bc}));
    for (const Ridge& ridge : {Ridge{76, 52, 60, 40, 0xc8d2ea, 0xf8d8cc, 0, true},
                               {88, 36, 40, 43, 0x96aed2, 0xe0ccca, 0, true},
                               {100, 14, 60, 46, 0x7c9cb4, 0xd0cac0, 4},
                               {116, 14, 120, 49, 0x5c8c9a, 0xb8bea6, 8},
                               {138, 14, 60, 52, 0x457884, 0x96ac94, 14}})
        drawRidge(pen, ridge);
    if (drawHome) drawHome(pen, 62, 157);
    drawRidge(pen, {168, 14, 120, 55, 0x2f5c66, 0x4f7c74, 22});
}

constexpr Colour WATER = 0x5596b4;

// Waves that join after one picture, and lie still where the next one begins.
Colour evenSea(double x, double y, int width, int height) {
    const int across = std::max(2, width / 24), down = height / 4;
    const double swell = noise(x * across / width, y * down / height, across, down, 70) * 0.45 +
                         noise(x * 2 * across / width, y * 2 * down / height, 2 * across, 2 * down, 71) * 0.55;
    const double calm = step(0, 5, std::min(y, height - y));
    return WATER.mix(0xa8d0d4, step(0.58, 0.76, swell) * calm * 0.42)
        .mix(0x3f7ca0, step(0.58, 0.76, 1 - swell) * calm * 0.36);
}

void drawCoast(Pen& pen) {
    constexpr double SHORE = 62;
    paintPixels(pen, [&](double x, double y) {
        if (y < SHORE) return along({0x6ab1d7, 0x88bedb, 0xb4cbd8, 0xe8d2c4, 0xffd2a4}, y / SHORE);
        const double away = pen.height() - y, share = away / (pen.height() - SHORE);
        const double compressed = away * (1 + share * share);
        return evenSea(x, compressed, pen.width(), 92)
            .mix(along({WATER, 0x8cb4be, 0xd8c8b8, 0xffd8b0}, share), step(0, 0.8, share) * 0.85);
    });
    for (const Island& one :
         {Island{20, 128, 16, 3, 0x9fb0c0}, {88, 176, 10, 5, 0x7d9cb2}, {196, 242, 7, 9, 0xa8b4c0}})
        drawIsland(pen, SHORE, one);
}

} // namespace

void addLandscapes(Sheets& sheets) {
    // A landscape is cut into rows from the top down.
    auto rows = [&](const std::string& name, int width, std::initializer_list<int> heights, void (*draw)(Pen&)) {
        int top = 0, row = 0;
        for (int height : heights) {
            sheets.picture("bg/" + name + "_" + std::to_string(row++), width, height,
                           [=](Pen& pen) { pen.moved(0, -top, [&] { draw(pen); }); });
            top += height;
        }
    };
    rows("bg1", 256, {92, 85, 110}, drawHighlands);
    rows("bg2", 120, {72, 28}, [](Pen& pen) { drawMountains(pen); });
    int wood = 0;
    for (auto drawHome : {static_cast<void (*)(Pen&, double, double)>(nullptr), drawWatchtower, drawHut})
        sheets.picture("bg/bg2_2" + std::to_string(wood++), 120, 77,
                       [=](Pen& pen) { pen.moved(0, -100, [&] { drawMountains(pen, drawHome); }); });
    sheets.picture("bg/bg3_0", 253, 108, drawCoast);
    sheets.picture("bg/bg3_1", 96, 72,
                   [](Pen& pen) { paintPixels(pen, [](double x, double y) { return evenSea(x, y, 96, 72); }); });
}

} // namespace duskhold::drawing
