/*
 * Gives the horizon pictures their shared colour blending, smooth steps and island outlines, and
 * fills the section's sheets. drawSection first registers the pictures of each group and calls
 * drawAll last.
 */
#include "horizon/Horizon.h"

#include "common/Section.h"

#include <cmath>
#include <numbers>

namespace duskhold::drawing {

Colour along(std::initializer_list<Colour> colours, double place) {
    const double way = std::clamp(place, 0.0, 1.0) * static_cast<double>(colours.size() - 1);
    // Stopping at the last but one colour keeps from + 1 in the list: with four colours, place 1
    // gives from 2 and share 1. At least two colours are needed.
    const size_t from = std::min(static_cast<size_t>(way), colours.size() - 2);
    return colours.begin()[from].mix(colours.begin()[from + 1], way - static_cast<double>(from));
}

// Eases from 0 to 1 with flat ends; from and to must differ.
double step(double from, double to, double value) {
    const double t = std::clamp((value - from) / (to - from), 0.0, 1.0);
    return t * t * (3 - 2 * t);
}

void drawIsland(Pen& pen, double horizon, const Island& island) {
    const auto& [from, to, height, seed, colour] = island;
    std::vector<Point> outline;
    for (double x = from; x <= to; x += 0.5) {
        auto rough = [&, x](double length, int layer) { return noise(x / length, 0, 512, 1, seed + layer); };
        // The sine brings both ends down to the water. The maximum guards pow, which gives NaN for
        // a negative base.
        const double shape = std::pow(std::max(0.0, std::sin((x - from) / (to - from) * std::numbers::pi)), 0.7);
        outline.push_back(
            {x, horizon - height * shape * (0.45 + rough(16, 0) * 0.48 + rough(5, 1) * 0.22 + rough(2, 2) * 0.1)});
    }
    // Haze lies on the water.
    pen.polygon(outline).fill(
        Paint::down(horizon - height, horizon, {colour, colour, colour.mix(0xf0b49c, 0.45)}));
}

} // namespace duskhold::drawing

void drawSection(const std::filesystem::path& folder) {
    using namespace duskhold::drawing;
    Sheets sheets(folder / "res", 256);
    addLoginSky(sheets);
    addClouds(sheets);
    addLandscapes(sheets);
    addWorldMap(sheets);
    addRuins(sheets);
    sheets.drawAll();
}
