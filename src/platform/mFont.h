#pragma once

#include "platform/mGraphics.h"

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace duskhold {

// One of the named fonts: a face and a colour. The same object serves every tab and zoom level.
class mFont {
public:
    // Alignment: where x is in the text.
    static constexpr int LEFT = 0, RIGHT = 1, CENTER = 2;

    // Bold.
    static const mFont tahoma_7b_orange, tahoma_7b_blue, tahoma_7b_black, tahoma_7b_yellow, tahoma_7b_violet,
        tahoma_7b_white, tahoma_7b_green, tahoma_7b_brown, tahoma_7b_red, tahoma_8b_brown, tahoma_8b_black;
    // Plain.
    static const mFont tahoma_7_black, tahoma_7_white, tahoma_7_yellow, tahoma_7_orange, tahoma_7_red,
        tahoma_7_blue, tahoma_7_green, tahoma_7_violet, tahoma_7_gray, number_yellow, number_red, number_green,
        number_white, number_orange, number_Yellow_Small;
    // Of the size of a key on a button.
    static const mFont small_white, small_red, small_blue;

    mFont(const mFont&) = delete;
    mFont& operator=(const mFont&) = delete;

    void drawString(mGraphics& g, std::string_view text, int x, int y, int align, Clip clip = Clip::Off) const;
    // With a copy in another font behind it, to the right and below.
    void drawString(mGraphics& g, std::string_view text, int x, int y, int align, const mFont& behind,
                    Clip clip = Clip::Off) const;

    // Logical pixels. Of several lines, the widest counts.
    int getWidth(std::string_view text) const;

    // Wraps the text into lines that are no wider than lineWidth logical pixels, at spaces where there are any.
    std::vector<std::string> splitFontArray(std::string_view text, int lineWidth) const;

    // The packaged font for the zoom level; null when it is missing. Then texts are not drawn and have no width.
    const host::Font* face() const;

    // What a text is drawn with, one over the other: its edge, and its letters. Null for what is not drawn.
    struct Layer {
        const host::Font* font;
        int color;
    };
    std::array<Layer, 2> layers() const;

private:
    enum class Face { Mini, Big, Small };
    struct LoadedFace;

    static constexpr int none = -1, dark = 0x1A1208, pale = 0xFDF9D8;

    // Light letters have a dark edge, so that they can be read on any ground.
    constexpr mFont(Face kind, int color) : mFont(kind, color, isLight(color) ? dark : none) {}
    constexpr mFont(Face kind, int color, int edge) : kind(kind), color(color), edge(edge) {}

    static constexpr bool isLight(int color) {
        const int red = color >> 16, green = color >> 8 & 0xFF, blue = color & 0xFF;
        return 299 * red + 587 * green + 114 * blue >= 140 * 1000;
    }
    const LoadedFace& loadedFace() const;

    Face kind;
    // 0xRRGGBB. No edge: none.
    int color, edge;
};

} // namespace duskhold
