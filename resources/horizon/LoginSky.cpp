#include "common/Blocks.h"
#include "common/Pixels.h"
#include "horizon/Horizon.h"

#include <cmath>
#include <numbers>

namespace duskhold::drawing {

using namespace palette;

namespace {

// The sky picture begins below a plain band of ZENITH, shows the far shore, and ends in the water, where copies of
// the sea picture go on. All of them lie side by side; a small window shows the left half of the sky only.
constexpr int SKY_WIDTH = 960, SKY_HEIGHT = 124, HORIZON = 82, SEA_WIDTH = 320, SEA_HEIGHT = 160;
constexpr double SUNSET = 424, MOON = 836, PI = std::numbers::pi;
constexpr Colour ZENITH = 0x4b6694, SEA = 0x42608f;

// From 0 far away to 1 at a place on the horizon.
double glow(double x, double y, double centre, double reachX, double reachY) {
    return 1 - step(0, 1, std::hypot((x - centre) / reachX, (y - HORIZON) / reachY));
}

// 1 where the sun went down, 0 where the night comes from.
double evening(double x) { return 0.5 + 0.5 * std::cos((x - SUNSET) / SKY_WIDTH * 2 * PI); }

Colour airAt(double x, double y) {
    const double height = std::pow(y / HORIZON, 0.9);
    const Colour night = along({ZENITH, 0x53689a, 0x666fa4, 0x827aab, 0xa487ae, 0xc698ac, 0xdcaaa8}, height),
                 day = along({ZENITH, 0x5a6c9e, 0x7c76a8, 0xac84aa, 0xd99b9e, 0xf6b990, 0xffd698}, height);
    const Colour air = night.mix(day, evening(x)).mix(0xffe2a0, glow(x, y, SUNSET, 250, 80) * 0.75);
    // Long thin clouds, lit from below.
    const double drift = noise(x / 64, y / 7, 15, 64, 1) * 0.6 + noise(x / 20, y / 3.2, 48, 64, 2) * 0.4;
    const double cloud = step(0.52, 0.68, drift) * step(4, 26, y) * (1 - step(64, 80, y));
    const Colour tint = along({0x7f78aa, 0xd890a0, 0xffb98c, 0xffe0ac},
                              y / HORIZON * (0.6 + evening(x) * 0.4) + glow(x, y, SUNSET, 220, 90) * 0.3);
    return air.mix(tint, cloud * 0.65);
}

// How bright a wave is, from -1 to 1 and mostly 0; the same again after a sea picture.
double wave(double x, double y) {
    auto crests = [&](double length, double height, int seed) {
        return noise(x / length, y / height, static_cast<int>(SEA_WIDTH / length),
                     static_cast<int>(SEA_HEIGHT / height), seed);
    };
    const double swell = crests(32, 5, 11) * 0.4 + crests(16, 2, 12) * 0.6;
    return step(0.58, 0.76, swell) - step(0.58, 0.76, 1 - swell);
}

Colour openSea(double shine) {
    return shine > 0 ? SEA.mix(0x8a8ab6, shine * 0.38) : SEA.mix(0x2f4878, -shine * 0.34);
}

// The water between the horizon and the open sea mirrors the sky; its waves get smaller with the distance.
Colour shoreAt(double x, double y) {
    const double away = SKY_HEIGHT - y, share = away / (SKY_HEIGHT - HORIZON);
    const double shine = wave(x, SEA_HEIGHT * 4 - away * (1 + 1.6 * share * share));
    const double far = std::pow(share, 1.3);
    const Colour night = along({SEA, 0x5a6a9c, 0x7a78a8, 0x9c88ae, 0xc49cb0}, far),
                 day = along({SEA, 0x64709e, 0x947faa, 0xcc98a2, 0xf6c098}, far);
    const Colour water = openSea(shine).mix(night.mix(day, evening(x)).lighter(shine * 0.18), step(0, 0.6, share));
    auto path = [&](double centre, double width) {
        return glow(x, HORIZON, centre, width * (1.6 - share * 0.6), 1) * step(0, 0.5, share) *
               step(-0.3, 0.7, shine + share * 0.5);
    };
    return water.mix(0xffe4a8, path(SUNSET, 44) * 0.85).mix(0xe8e0f0, path(MOON, 18) * 0.6);
}

// A tower that stands on y, with a pointed roof.
void tower(Pen& pen, double x, double y, double width, double height, double roof, Colour colour) {
    pen.box(x - width / 2, y - height, width, height).fill(colour);
    pen.box(x - width / 2 - 0.6, y - height - 1, width + 1.2, 2).fill(colour);
    pen.polygon(
           {{x - width / 2 - 1, y - height - 0.8}, {x, y - height - roof}, {x + width / 2 + 1, y - height - 0.8}})
        .fill(colour.mix(0x6a3f5c, 0.5));
}

// The hold on its rock, dark against the evening sky, around x = 0 at the height of the horizon.
void hold(Pen& pen) {
    constexpr Colour STONE = 0x4c4474, ROCK = 0x433d6b;
    constexpr double YARD = -19;
    pen.polygon({{-50, 0},
                 {-42, -4},
                 {-36, -5},
                 {-31, -11},
                 {-25, -12},
                 {-21, -17},
                 {-14, YARD},
                 {16, YARD},
                 {22, -16},
                 {25, -10},
                 {33, -8},
                 {38, -3.4},
                 {52, -2},
                 {60, 0}})
        .fill(Paint::down(YARD, 0, {ROCK, ROCK, ROCK.mix(0xc88c98, 0.35)}));
    pen.box(-15, YARD - 6, 31, 8).fill(STONE);
    for (double x = -15; x < 16; x += 3) pen.box(x, YARD - 7.4, 1.6, 2).fill(STONE);
    tower(pen, -14, YARD + 1, 5, 11, 7, STONE);
    tower(pen, 15, YARD + 1, 5, 9, 6, STONE);
    tower(pen, -5, YARD, 5, 18, 8, STONE);
    tower(pen, 3, YARD, 8, 24, 11, STONE);
    tower(pen, -29, -10, 4, 7, 5, STONE);
    pen.line({{3, -54}, {3, -58}}).stroke(STONE, 0.6);
    pen.polygon({{3, -58}, {9, -56.6}, {3, -55}}).fill(redDark);
    pen.glowing(orangeLight.alpha(0.45), 1.6, [&] {
        for (Point p : {Point{3, -38},
                        {1.4, -31},
                        {5, -31},
                        {-5, -32},
                        {-14, -25},
                        {15, -24},
                        {-9, -21.4},
                        {9, -21.4},
                        {-29, -14}})
            pen.roundBox(p.x - 0.6, p.y - 1, 1.2, 2, 0.6).fill(yellowLight);
    });
}

void moon(Pen& pen, double x, double y) {
    pen.ellipse(x, y, 21, 21).fill(Paint::round({x, y}, 21, {Colour(0xe8e4ff, 0.32), Colour(0xe8e4ff, 0)}));
    pen.ellipse(x, y, 7, 7).fill(0xf6eede);
    for (auto [dx, dy, radius] : {std::tuple{-2.4, -1.6, 1.7}, {2.2, 2.6, 1.3}, {2.6, -2.8, 0.9}})
        pen.ellipse(x + dx, y + dy, radius, radius).fill(0xe0d4d0);
}

void drawSky(Pen& pen) {
    paintPixels(pen, [](double x, double y) { return y < HORIZON ? airAt(x, y) : shoreAt(x, y); });
    moon(pen, MOON, 22);
    constexpr Island ISLANDS[] = {
        {-70, 92, 14, 21, 0xa98cae},  {890, 1052, 14, 21, 0xa98cae}, // the same one reaches over the side
        {176, 330, 13, 25, 0xcb96a4}, {206, 272, 8, 29, 0xa680a4},   {486, 640, 15, 33, 0xc08ea8},
        {560, 700, 10, 37, 0x9078a6}, {690, 800, 9, 41, 0x9c88b0},
    };
    for (const Island& one : ISLANDS) drawIsland(pen, HORIZON, one);
    pen.moved(118, HORIZON, [&] {
        pen.faded(0.3, [&] { pen.scaled(0, 0, 1, -0.45, [&] { hold(pen); }); }); // in the water
        hold(pen);
    });
}

void drawSea(Pen& pen) {
    paintPixels(pen, [](double x, double y) { return openSea(wave(x, y)); });
}

// The high sea that a ship crosses: a small tile whose waves roll between two frames.
void drawHighSea(Pen& pen, int frame) {
    paintPixels(pen, [&](double x, double y) {
        const double crest = y + 1.2 * std::sin((x / 24 + frame * 0.5) * 2 * PI) + frame * 1.5;
        const double swell = noise(x / 8 + frame * 0.5, crest / 3, 3, 8, 14);
        return openSea(step(0.66, 0.84, swell) - step(0.66, 0.84, 1 - swell));
    });
}

// A sail that the wind fills to the right, between its yards.
void sail(Pen& pen, double x, double top, double width, double height) {
    const double left = x - width / 2, right = x + width / 2, foot = top + height;
    pen.blob({{left + 1, top},
              {right - 1, top},
              {right + 2.4, top + height * 0.5},
              {right + 1, foot},
              {x + 1, foot - 1.6},
              {left, foot},
              {left + 2.2, top + height * 0.5}})
        .fill(Paint::across(left, right + 2, {0xb98a9c, 0xe8b8a4, 0xffe2b4}));
    pen.line({{left, top}, {right, top}}).stroke(woodDark, 0.9);
}

void drawBoat(Pen& pen) {
    constexpr double WATER = 47;
    pen.scaled(0, WATER, 1, -0.16, [&] {
        pen.blob({{6, WATER}, {18, 6}, {46, 6}, {60, WATER}}).fill(Colour(0x2a2f58, 0.5));
    });
    pen.outlined(Colour(0x2a1a38, 0.9), 0.6, [&] {
        for (auto [x, top] : {std::pair{21.0, 9.0}, {37.0, 3.0}, {50.0, 14.0}})
            pen.line({{x, top}, {x, 40}}).stroke(woodDark, 1.2);
        pen.line({{54, 37}, {64, 31}}).stroke(woodDark, 1);
        pen.polygon({{51, 15}, {63, 31.4}, {53, 33}}).fill(Paint::across(50, 63, {0xd8a8a0, 0xffe2b4}));
        sail(pen, 20, 11, 11, 9);
        sail(pen, 20, 22, 14, 11);
        sail(pen, 36, 6, 12, 10);
        sail(pen, 36, 18, 17, 15);
        pen.polygon({{37, 3}, {28, 1.2}, {30, 3}, {28, 5}}).fill(red);
        pen.blob({{5, 33}, {12, 35}, {22, 38}, {46, 38}, {58, 34.4}, {55, 43}, {50, WATER}, {14, WATER}, {8, 42}})
            .fill(Paint::down(33, WATER, {woodLight, wood, woodDeep}));
        pen.box(5, 30, 10, 5).fill(wood);
    });
    pen.curve({{7, 37.6}, {20, 41}, {46, 41}, {56, 37.4}}).stroke(gold, 0.8);
    for (double x : {20.0, 27.0, 34.0, 41.0}) pen.box(x, 42.6, 1.8, 1.6).fill(woodDeep);
    for (double x : {7.4, 11.2}) pen.box(x, 31.4, 1.8, 2).fill(yellowLight);
    pen.glowing(orange.alpha(0.5), 2, [&] { pen.ellipse(4.4, 28.4, 1.1, 1.4).fill(yellowLight); });
    for (auto [x, y, length] : {std::tuple{4.0, 47.2, 14.0}, {24.0, 48.4, 18.0}, {48.0, 47.2, 13.0}})
        pen.line({{x, y}, {x + length, y}}).stroke(Colour(0xf4d0b8, 0.7), 0.8);
}

// An island in the air with room for one who stands on it, ten pixels above its middle.
void drawPlatform(Pen& pen) {
    constexpr double X = 37, TOP = 13;
    pen.outlined(ink, 0.9, [&] {
        pen.polygon({{X - 32, TOP},
                     {X - 27, 23},
                     {X - 18, 27},
                     {X - 14, 35},
                     {X - 6, 38},
                     {X - 1, 45},
                     {X + 6, 37},
                     {X + 14, 34},
                     {X + 17, 27},
                     {X + 27, 22},
                     {X + 32, TOP}})
            .fill(Paint::across(X - 30, X + 30, {stoneDark.lighter(0.2), stoneDark, stoneDeep}));
        pen.ellipse(X, TOP + 1.6, 34, 9.4).fill(grassDark);
        for (int i = 0; i < 13; i++)
            pen.ellipse(X - 30 + i * 5, TOP + 3 + 7 * std::sin((i + 0.5) / 13 * PI), 3, 3.4).fill(grassDark);
        pen.ellipse(X, TOP, 34, 9).fill(Paint::down(TOP - 9, TOP + 9, {grassLight, grass}));
    });
    pen.ellipse(X, TOP + 0.4, 21, 5).fill(sandLight.alpha(0.5));
}

} // namespace

void addLoginSky(Sheets& sheets) {
    sheets.picture("bg/sky", SKY_WIDTH, SKY_HEIGHT, drawSky);
    sheets.picture("bg/sea", SEA_WIDTH, SEA_HEIGHT, drawSea);
    sheets.strip("bg/seabg", 24, 24, 2, drawHighSea);
    sheets.picture("bg/boat", 66, 51, drawBoat);
    sheets.picture("bg/floating", 74, 46, drawPlatform);
}

} // namespace duskhold::drawing
