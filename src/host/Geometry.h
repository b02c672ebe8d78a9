#pragma once

namespace duskhold::host {

struct Point {
    float x = 0, y = 0;
    bool operator==(const Point&) const = default;
};

// Device pixels; the origin of the screen is its top left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    bool contains(Point point) const {
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
    bool operator==(const Rect&) const = default;
};

// Components from 0 to 1; what lies outside counts as the nearest of them.
struct Color {
    float red = 1, green = 1, blue = 1, alpha = 1;

    static constexpr Color fromRgb(int rgb, float alpha = 1) {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }
    bool operator==(const Color&) const = default;
};

} // namespace duskhold::host
