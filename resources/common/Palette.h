/*
 * Holds the colour type and the named colours that drawing code shares. Colours are plain values:
 * alpha, mix, lighter and darker return changed copies, so calls can be chained and the palette
 * stays as it is. Everything is constexpr, so tables of colours can be built from these names at
 * compile time.
 */
#pragma once

#include <algorithm>

namespace duskhold::drawing {

// A colour with straight alpha, each part from 0 to 1. A number is read as 0xRRGGBB.
struct Colour {
    double r = 0, g = 0, b = 0, a = 1;

    constexpr Colour() = default;
    // Not explicit, so that a bare number can stand for a colour, as in the palette below.
    // 0xf0c04e gives 240, 192 and 78, each divided by 255; bits above the lower 24 are ignored.
    constexpr Colour(unsigned rgb, double alpha = 1)
        : r((rgb >> 16 & 255) / 255.0), g((rgb >> 8 & 255) / 255.0), b((rgb & 255) / 255.0), a(alpha) {}

    constexpr Colour alpha(double value) const {
        // Replaces the alpha and doesn't multiply it: a second call overrides the first.
        Colour copy = *this;
        copy.a = value;
        return copy;
    }
    // The way from this colour to another: 0 stays here, 1 arrives.
    constexpr Colour mix(Colour other, double share) const {
        // The share isn't limited: below 0 or above 1 it runs past the two colours, and parts can
        // leave their range.
        Colour mixed;
        mixed.r = r + (other.r - r) * share;
        mixed.g = g + (other.g - g) * share;
        mixed.b = b + (other.b - b) * share;
        mixed.a = a + (other.a - a) * share;
        return mixed;
    }
    // The target takes this colour's own alpha, so only the tint changes. At 0.5 a red of 26 goes
    // halfway to 255, about 140.
    constexpr Colour lighter(double share) const { return mix(Colour(0xfff6dc, a), share); }
    // Expects a share from 0 up; mottle therefore turns its negative steps round first.
    constexpr Colour darker(double share) const { return mix(Colour(0x160c10, a), share); }
};

// Everything is drawn from these: warm lights, shadows that lean to violet, no pure black and no pure white.
namespace palette {
// All named colours are opaque, since the number alone leaves alpha at 1; for a glaze, call alpha
// on them.
inline constexpr Colour ink = 0x1a0f0c, shade = 0x2a1a24, white = 0xfffaf0;

inline constexpr Colour woodDeep = 0x24150e, woodDark = 0x3b2416, wood = 0x5a3820, woodLight = 0x835530,
                        woodEdge = 0xa87643;
inline constexpr Colour parchmentLight = 0xf7e8c4, parchment = 0xe9d2a0, parchmentDark = 0xc9a66c,
                        parchmentEdge = 0x8a6236;
inline constexpr Colour goldShine = 0xfff2b4, gold = 0xf0c04e, goldDark = 0xb07a24, goldDeep = 0x6e4614;
inline constexpr Colour stoneLight = 0xc9c6c0, stone = 0x938f91, stoneDark = 0x5d5a66, stoneDeep = 0x36343f;
inline constexpr Colour steelLight = 0xeaf0f6, steel = 0xa9b6c6, steelDark = 0x66758c, steelDeep = 0x38435a;

inline constexpr Colour red = 0xd8402f, redLight = 0xff7d5e, redDark = 0x8c1f24;
inline constexpr Colour orange = 0xf28a2e, orangeLight = 0xffbe6a, orangeDark = 0xa84e16;
inline constexpr Colour yellow = 0xf9d548, yellowLight = 0xfff3a0, yellowDark = 0xb98a1c;
inline constexpr Colour green = 0x5fae3c, greenLight = 0xa5dc62, greenDark = 0x2c6a34;
inline constexpr Colour blue = 0x3f86d8, blueLight = 0x8cc8fa, blueDark = 0x234a94;
inline constexpr Colour violet = 0x8d5bd0, violetLight = 0xc7a0f6, violetDark = 0x4b2c80;

inline constexpr Colour grassLight = 0x9fcf58, grass = 0x74ad42, grassDark = 0x4a8038;
inline constexpr Colour earthLight = 0xd2a76a, earth = 0xa87a48, earthDark = 0x744c30;
inline constexpr Colour sandLight = 0xf6e2a8, sand = 0xe4c680, sandDark = 0xbe9656;
inline constexpr Colour waterLight = 0x9be4ee, water = 0x4aa8d0, waterDark = 0x2a6aa6;
inline constexpr Colour snowLight = 0xfafcff, snow = 0xdce8f4, snowDark = 0xa4bcd8;
inline constexpr Colour skyLight = 0xd6f0fa, sky = 0x8accee, skyDark = 0x5a9ad4;
inline constexpr Colour leafLight = 0xa2d254, leaf = 0x5e9e3e, leafDark = 0x2f6636;

inline constexpr Colour skinLight = 0xffe0bc, skin = 0xf4bf92, skinDark = 0xc98460;
} // namespace palette

} // namespace duskhold::drawing
