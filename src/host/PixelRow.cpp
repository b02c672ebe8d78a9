/*
 * Mixes rows of pixels by their alpha, four at a time: bytes are widened to 16 bits, multiplied,
 * divided by 255 and packed again. `blendRow` and `fillRow` pick the cheapest way for their
 * colour; what needs mixing goes through `blend`, which cuts the row into fours for `blendFour`.
 */
#include "host/PixelRow.h"

#include <algorithm>
#include <cstring>

namespace duskhold::host {

namespace {

// Four pixels at once, and two of them with 16 bits for each channel.
constexpr int step = 4;
using Four = uint8_t __attribute__((vector_size(16)));
using Two = uint16_t __attribute__((vector_size(16)));

// Copied, because a row may begin at an address that is not aligned for a vector.
template <class Value> Value load(const Pixel* from) {
    Value value;
    std::memcpy(&value, from, sizeof value);
    return value;
}

// Puts a zero byte after each byte, which makes it a 16-bit number of the same value.
Two lower(Four four) {
    return Two(__builtin_shufflevector(four, Four{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5, 21, 6, 22, 7, 23));
}
Two upper(Four four) {
    return Two(
        __builtin_shufflevector(four, Four{}, 8, 24, 9, 25, 10, 26, 11, 27, 12, 28, 13, 29, 14, 30, 15, 31));
}
Four joined(Two lower, Two upper) {
    return __builtin_shufflevector(Four(lower), Four(upper), 0, 2, 4, 6, 8, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28,
                                   30);
}

// Divided by 255, rounded.
Two scaled(Two product) {
    // 255 * 255 = 65025 becomes 65153, then 65153 + 254 = 65407, and shifted 255. The largest
    // product therefore still fits into 16 bits.
    product += 128;
    return (product + (product >> 8)) >> 8;
}

Two mixed(Two under, Two over) {
    // Spreads each pixel's alpha over its four channels. The two weights add up to 255, so the sum
    // can't exceed 65025.
    Two alpha = __builtin_shufflevector(over, over, 3, 3, 3, 3, 7, 7, 7, 7);
    return scaled(over * alpha + under * (255 - alpha));
}

template <bool isTinted> void blendFour(Pixel* under, const Pixel* over, Two tint) {
    // Most of a sprite is either empty or opaque.
    constexpr uint64_t alphas = 0xFF000000FF000000;
    uint64_t left = load<uint64_t>(over), right = load<uint64_t>(over + 2);
    if (((left | right) & alphas) == 0) return;
    // With a tint even opaque pixels must be multiplied, so the plain copy is for untinted ones.
    if (!isTinted && (left & right & alphas) == alphas) {
        std::copy_n(over, step, under);
        return;
    }
    Four above = load<Four>(over), below = load<Four>(under);
    Two one = lower(above), other = upper(above);
    if (isTinted) one = scaled(one * tint), other = scaled(other * tint);
    // Mixing would lower the alpha too: 128 over 255 gives 191. It is set back to 255.
    constexpr Four opaque = {0, 0, 0, 255, 0, 0, 0, 255, 0, 0, 0, 255, 0, 0, 0, 255};
    Four result = joined(mixed(lower(below), one), mixed(upper(below), other)) | opaque;
    std::memcpy(static_cast<void*>(under), &result, sizeof result);
}

template <bool isTinted> void blend(Pixel* under, const Pixel* over, int count, Two tint) {
    for (; count >= step; count -= step, under += step, over += step) blendFour<isTinted>(under, over, tint);
    if (count == 0) return;
    // The last one to three pixels go through full-sized copies, so nothing beyond the row is read
    // or written.
    Pixel lastUnder[step], lastOver[step];
    std::copy_n(under, count, lastUnder);
    std::copy_n(over, count, lastOver);
    blendFour<isTinted>(lastUnder, lastOver, tint);
    std::copy_n(lastUnder, count, under);
}

} // namespace

void blendRow(Pixel* under, const Pixel* over, int count, Pixel tint) {
    if (tint == Pixel{255, 255, 255, 255}) return blend<false>(under, over, count, Two{});
    // Two pixels are enough: `lower` widens just these, and both halves of a four use them.
    Pixel tints[step] = {tint, tint};
    blend<true>(under, over, count, lower(load<Four>(tints)));
}

void fillRow(Pixel* under, int count, Pixel color) {
    if (color.alpha == 255) {
        std::fill_n(under, count, color);
        return;
    }
    // One run of the colour, at most 64 long, is laid down again and again.
    constexpr int length = 64;
    Pixel over[length];
    std::fill_n(over, std::min(count, length), color);
    for (; count > 0; count -= length, under += length) blend<false>(under, over, std::min(count, length), Two{});
}

} // namespace duskhold::host
