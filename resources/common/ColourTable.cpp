/*
 * Reduces a picture's colours by splitting boxes of similar shades. withFewColours counts the
 * pixels of each colour, leaves out the clear ones, and keeps cutting the box with the largest
 * gain from spreadOf until the table is full or no box has any spread left. Each box then becomes
 * one averaged table entry, and the pixels are written as places in that table. All boxes are
 * spans of the one vector of shades, which therefore must not grow or be sorted as a whole once
 * they exist.
 */
#include "common/ColourTable.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <unordered_map>

namespace duskhold::drawing {

namespace {

struct Shade {
    std::array<int, 4> parts; // as they show: colours weigh as much as they are opaque
    uint32_t colour;
    long pixels;
};
using Shades = std::span<Shade>;

// The part in which shades differ most, and how much splitting them there would help.
struct Spread {
    int part;
    long gain;
};

// Needs at least one shade, as the extremes are read straight away. A gain of 0 means that all
// parts agree and the box can't be cut.
Spread spreadOf(Shades shades) {
    Spread widest{0, 0};
    long pixels = 0;
    for (const Shade& shade : shades) pixels += shade.pixels;
    for (int part = 0; part < 4; part++) {
        auto [low, high] = std::minmax_element(shades.begin(), shades.end(), [&](const Shade& a, const Shade& b) {
            return a.parts[part] < b.parts[part];
        });
        // A range of 200 over 5 pixels gives 40000 * 45 = 1800000 and beats a range of 20 over
        // 100000 pixels with 400 * 4040 = 1616000.
        const long range = high->parts[part] - low->parts[part];
        // Large areas count for more, but a few bright pixels keep their colour.
        const long gain = range * range * (40 + std::min(pixels, 4000L));
        if (gain > widest.gain) widest = {part, gain};
    }
    return widest;
}

} // namespace

Indexed withFewColours(std::span<const unsigned char> picture, int most) {
    std::unordered_map<uint32_t, long> counts;
    auto colourAt = [&](size_t i) {
        uint32_t colour;
        std::memcpy(&colour, &picture[i * 4], 4);
        return colour;
    };
    for (size_t i = 0; i < picture.size() / 4; i++) counts[colourAt(i)]++;

    std::vector<Shade> shades;
    for (const auto& [colour, pixels] : counts) {
        unsigned char bytes[4];
        std::memcpy(bytes, &colour, 4);
        if (!bytes[3]) continue;
        Shade shade{{}, colour, pixels};
        // A part of 200 at alpha 128 counts as 100; the table entry divides the alpha out again.
        for (int part = 0; part < 3; part++) shade.parts[part] = bytes[part] * bytes[3] / 255;
        shade.parts[3] = bytes[3];
        shades.push_back(shade);
    }
    // The map has no fixed order; sorting makes the same picture give the same table.
    std::sort(shades.begin(), shades.end(), [](const Shade& a, const Shade& b) { return a.colour < b.colour; });

    struct Box {
        Shades shades;
        Spread spread;
    };
    std::vector<Box> boxes;
    if (!shades.empty()) boxes.push_back({shades, spreadOf(shades)});
    // One place is kept for the clear entry: 256 colours allow 255 boxes, whose places 1 to 255
    // still fit into a byte.
    while (!boxes.empty() && static_cast<int>(boxes.size()) < most - 1) {
        Box& widest = *std::max_element(boxes.begin(), boxes.end(),
                                        [](const Box& a, const Box& b) { return a.spread.gain < b.spread.gain; });
        if (!widest.spread.gain) break;
        const int part = widest.spread.part;
        Shades all = widest.shades;
        std::stable_sort(all.begin(), all.end(),
                         [&](const Shade& a, const Shade& b) { return a.parts[part] < b.parts[part]; });
        // Cuts at the middle of the range, not of the pixels. The lowest value is never above the
        // middle and the highest always is, so neither side is empty: 10 and 11 give 10 and part
        // after the 10.
        const int middle = (all.front().parts[part] + all.back().parts[part]) / 2;
        const size_t cut =
            std::upper_bound(all.begin(), all.end(), middle,
                             [&](int value, const Shade& shade) { return value < shade.parts[part]; }) -
            all.begin();
        // Has to come before push_back, which may move the boxes and leave this reference
        // dangling.
        widest = {all.first(cut), spreadOf(all.first(cut))};
        boxes.push_back({all.subspan(cut), spreadOf(all.subspan(cut))});
    }

    Indexed result;
    result.table.assign(4, 0); // the first is clear
    std::unordered_map<uint32_t, unsigned char> places;
    for (const Box& box : boxes) {
        long sums[4] = {}, pixels = 0;
        for (const Shade& shade : box.shades) {
            for (int part = 0; part < 4; part++) sums[part] += shade.parts[part] * shade.pixels;
            pixels += shade.pixels;
            // The entry's own bytes are added only after this loop, so the size still gives its
            // place.
            places[shade.colour] = static_cast<unsigned char>(result.table.size() / 4);
        }
        for (int part = 0; part < 3; part++)
            result.table.push_back(static_cast<unsigned char>(std::min(255L, sums[part] * 255 / sums[3])));
        result.table.push_back(static_cast<unsigned char>((sums[3] + pixels / 2) / pixels));
    }
    result.pixels.resize(picture.size() / 4);
    for (size_t i = 0; i < result.pixels.size(); i++) {
        // Clear pixels have no place and keep the 0 from resize, the clear entry.
        auto place = places.find(colourAt(i));
        if (place != places.end()) result.pixels[i] = place->second;
    }
    return result;
}

} // namespace duskhold::drawing
