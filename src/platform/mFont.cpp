#include "platform/mFont.h"

#include "host/Resources.h"
#include "platform/Text.h"

#include <algorithm>

namespace duskhold {

constinit const mFont mFont::tahoma_7b_orange(Face::Big, 0xFE9D2A);
constinit const mFont mFont::tahoma_7b_blue(Face::Big, 0x729DFF);
constinit const mFont mFont::tahoma_7b_black(Face::Big, 0x131313);
constinit const mFont mFont::tahoma_7b_yellow(Face::Big, 0xFCFE3B);
constinit const mFont mFont::tahoma_7b_violet(Face::Big, 0xB482FF);
constinit const mFont mFont::tahoma_7b_white(Face::Big, 0xFFFFFF);
constinit const mFont mFont::tahoma_7b_green(Face::Big, 0x66DF31);
constinit const mFont mFont::tahoma_7b_brown(Face::Big, 0x481810);
constinit const mFont mFont::tahoma_7b_red(Face::Big, 0xFF0000, pale);
constinit const mFont mFont::tahoma_8b_brown(Face::Big, 0xB67531, pale); // what it is written on is as brown
constinit const mFont mFont::tahoma_8b_black(Face::Big, 0x131313);

constinit const mFont mFont::tahoma_7_black(Face::Mini, 0x131313);
constinit const mFont mFont::tahoma_7_white(Face::Mini, 0xFFFFFF);
constinit const mFont mFont::tahoma_7_yellow(Face::Mini, 0xFCFE3B);
constinit const mFont mFont::tahoma_7_orange(Face::Mini, 0xFE9D2A);
constinit const mFont mFont::tahoma_7_red(Face::Mini, 0xFF0000, pale);
constinit const mFont mFont::tahoma_7_blue(Face::Mini, 0x729DFF);
constinit const mFont mFont::tahoma_7_green(Face::Mini, 0x66DF31);
constinit const mFont mFont::tahoma_7_violet(Face::Mini, 0xB482FF);
constinit const mFont mFont::tahoma_7_gray(Face::Mini, 0x676767);
constinit const mFont mFont::number_yellow(Face::Mini, 0xFCFE3B);
constinit const mFont mFont::number_red(Face::Mini, 0xFF0000);
constinit const mFont mFont::number_green(Face::Mini, 0x66DF31);
constinit const mFont mFont::number_white(Face::Mini, 0xFFFFFF);
constinit const mFont mFont::number_orange(Face::Mini, 0xFE9D2A);
constinit const mFont mFont::number_Yellow_Small(Face::Mini, 0xFCFE3B);

constinit const mFont mFont::small_white(Face::Small, 0xFFFFFF);
constinit const mFont mFont::small_red(Face::Small, 0xFF0000);
constinit const mFont mFont::small_blue(Face::Small, 0x729DFF);

struct mFont::LoadedFace {
    bool isLoaded = false;
    // What the edge is drawn with; not every face has it.
    std::shared_ptr<const host::Font> letters, thickened;
};

const mFont::LoadedFace& mFont::loadedFace() const {
    static constexpr const char* names[] = {"mini", "big", "small"};
    static PerTab<std::array<std::array<LoadedFace, 4>, std::size(names)>> faces; // by kind and zoom level
    const int zoom = mGraphics::zoomLevel(), face = static_cast<int>(kind);
    LoadedFace& loaded = faces()[face][zoom - 1];
    if (!loaded.isLoaded) {
        const std::string path = "FontSys/x" + std::to_string(zoom) + "/" + names[face];
        loaded = {true, host::resources().font(path), host::resources().font(path + "-edge")};
    }
    return loaded;
}

const host::Font* mFont::face() const { return loadedFace().letters.get(); }

std::array<mFont::Layer, 2> mFont::layers() const {
    const LoadedFace& face = loadedFace();
    return {{{edge == none ? nullptr : face.thickened.get(), edge}, {face.letters.get(), color}}};
}

void mFont::drawString(mGraphics& g, std::string_view text, int x, int y, int align, Clip clip) const {
    if (text.empty()) return;
    // Where the letters of each face begin.
    bool isSmallest = mGraphics::zoomLevel() == 1;
    int rise = kind == Face::Big ? (isSmallest ? 3 : 2) : (isSmallest ? 1 : 0);
    for (const Layer& layer : layers())
        if (layer.font) g.drawString(text, x - 1, y - rise, align, *layer.font, layer.color, clip);
}

void mFont::drawString(mGraphics& g, std::string_view text, int x, int y, int align, const mFont& behind,
                       Clip clip) const {
    behind.drawString(g, text, x + 1, y, align, clip);
    behind.drawString(g, text, x, y + 1, align, clip);
    drawString(g, text, x, y, align, clip);
}

int mFont::getWidth(std::string_view text) const {
    const host::Font* font = face();
    return font ? font->width(text) / mGraphics::zoomLevel() : 0;
}

std::vector<std::string> mFont::splitFontArray(std::string_view text, int lineWidth) const {
    const host::Font* font = face();
    int zoom = mGraphics::zoomLevel();
    // In device pixels, like all widths here.
    int widest = std::max(lineWidth, 0) * zoom + zoom - 1;

    std::vector<std::string> lines;
    std::size_t begin = 0, space = std::string_view::npos;
    int width = 0, widthPastSpace = 0;
    auto cut = [&](std::size_t end, std::size_t next, int remainingWidth) {
        lines.emplace_back(text.substr(begin, end - begin));
        begin = next;
        width = remainingWidth;
        space = std::string_view::npos;
    };
    for (std::string_view rest = text; !rest.empty();) {
        std::size_t at = text.size() - rest.size();
        char32_t character = Text::takeFirst(rest);
        std::size_t next = text.size() - rest.size();
        if (character == '\n' || character == '\b') {
            cut(at, next, 0);
            continue;
        }
        const host::Glyph* glyph = font ? font->glyph(character) : nullptr;
        int advance = glyph ? glyph->advance : 0;
        width += advance;
        if (character == ' ') {
            space = at;
            widthPastSpace = width;
        }
        while (width > widest) {
            if (space != std::string_view::npos) {
                cut(space, space + 1, width - widthPastSpace);
            } else if (begin < at) {
                cut(at, at, advance);
            } else {
                cut(next, next, 0);
            }
        }
    }
    if (text.find_first_not_of(' ', begin) != std::string_view::npos) lines.emplace_back(text.substr(begin));
    return lines;
}

} // namespace duskhold
