#pragma once

#include "platform/CRes.h"

namespace duskhold {

// A point, or a direction, between the pixels.
struct mVector2 {
    float x = 0, y = 0;

    // The way from src to dest.
    static mVector2 substract(const mVector2& src, const mVector2& dest) {
        return {dest.x - src.x, dest.y - src.y};
    }
    static float distance(const mVector2& src, const mVector2& dest) { return substract(src, dest).length(); }

    mVector2& add(float dx, float dy) {
        x += dx;
        y += dy;
        return *this;
    }
    // Approximate, as CRes::sqrt is.
    float length() const { return CRes::sqrt(x * x + y * y); }
    // Gives it the length 1; the zero vector stays.
    mVector2& normalize() {
        if (float l = length(); l != 0) {
            x /= l;
            y /= l;
        }
        return *this;
    }

    bool operator==(const mVector2&) const = default;
};

} // namespace duskhold
