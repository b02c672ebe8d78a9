#include "items/MainTabNew.h"

#include "platform/Text.h"
#include "platform/mFont.h"

namespace duskhold {

namespace {

constexpr const mFont* plainFonts[] = {&mFont::tahoma_7_white,  &mFont::tahoma_7_blue,   &mFont::tahoma_7_yellow,
                                       &mFont::tahoma_7_violet, &mFont::tahoma_7_orange, &mFont::tahoma_7_green,
                                       &mFont::tahoma_7_red,    &mFont::tahoma_7_black,  &mFont::tahoma_7_gray};
constexpr const mFont* boldFonts[] = {&mFont::tahoma_7b_white,  &mFont::tahoma_7b_blue,   &mFont::tahoma_7b_yellow,
                                      &mFont::tahoma_7b_violet, &mFont::tahoma_7b_orange, &mFont::tahoma_7b_green,
                                      &mFont::tahoma_7b_red,    &mFont::tahoma_7b_black,  &mFont::tahoma_7_gray};

template <std::size_t count> const mFont& fontOf(const mFont* const (&fonts)[count], int code) {
    if (code >= 20 && code < 50) code %= 10;
    return *fonts[code > 0 && code < int(count) ? code : 0];
}

} // namespace

void MainTabNew::paintRectLowGraphic(mGraphics& g, int x, int y, int w, int h, int style) {
    fill(x, y, w, h, colorLow.at(style), g);
}

const mFont& MainTabNew::setTextColor(int code) { return fontOf(plainFonts, code); }
const mFont& MainTabNew::setTextColorName(int code) { return fontOf(boldFonts, code); }

void MainTabNew::paintNameItem(mGraphics& g, int x, int y, int w, std::string_view name, int colorName) {
    if (mFont::tahoma_7b_black.getWidth(name) <= w) {
        setTextColorName(colorName).drawString(g, name, x, y, mFont::CENTER, Clip::On);
        return;
    }
    std::vector<std::string> words = Text::split(Text::trimmed(name), " ");
    std::string lines[2];
    for (std::size_t i = 0; i < words.size(); ++i) {
        std::string& line = lines[i > words.size() / 2];
        line += (line.empty() ? "" : " ") + words[i];
    }
    setTextColor(colorName).drawString(g, lines[0], x, y - 6, mFont::CENTER, Clip::On);
    setTextColor(colorName).drawString(g, lines[1], x, y + 6, mFont::CENTER, Clip::On);
}

} // namespace duskhold
