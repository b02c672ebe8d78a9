#include "common/Section.h"
#include "common/Sheet.h"
#include "fonts/PixelMarks.h"

#include <cmath>
#include <sstream>
#include <stdexcept>

#include <ft2build.h>
#include FT_FREETYPE_H

using namespace duskhold::drawing;

namespace {

// A packaged font. Sizes and places are logical pixels.
struct Face {
    const char* name;
    const char* typeface;
    bool bold;
    double capital; // its height
    // From the top of a line to the top of a capital, at zoom 1 and at the others. The client draws a label 12
    // pixels above the place it names, and 0 to 3 more by face and zoom; these bring the capitals back.
    double above[2];
};
const Face faces[] = {{"mini", "DejaVuSansCondensed.ttf", false, 8, {13, 11.5}},
                      {"big", "DejaVuSansCondensed-Bold.ttf", true, 8, {16, 15}},
                      // The panel of the tabs.
                      {"detail", "DejaVuSansCondensed.ttf", false, 9.5, {5, 5}},
                      {"button", "DejaVuSansCondensed.ttf", false, 10.2, {5, 5}},
                      {"title", "DejaVuSansCondensed-Bold.ttf", true, 11.7, {6, 6}}};

constexpr int pictureWidth = 512; // device pixels

struct Range {
    char32_t first, last;
};
// Latin with every accent, Vietnamese, the marks that a keyboard may send on their own, signs of the texts.
const Range characters[] = {
    {0x20, 0x7e},     {0xa0, 0x17f},    {0x1a0, 0x1a1},   {0x1af, 0x1b0},   {0x300, 0x303},   {0x306, 0x306},
    {0x309, 0x309},   {0x31b, 0x31b},   {0x323, 0x323},   {0x1ea0, 0x1ef9}, {0x2010, 0x2026}, {0x2030, 0x203a},
    {0x20ab, 0x20ac}, {0x2122, 0x2122}, {0x2190, 0x2193}, {0x2212, 0x2212}, {0x221e, 0x221e}, {0x25a0, 0x25cf},
    {0x2605, 0x2606}, {0x2660, 0x2667}, {0x2713, 0x2717}};

class Library {
public:
    Library() {
        if (FT_Init_FreeType(&library_)) throw std::runtime_error("FreeType does not start");
    }
    ~Library() { FT_Done_FreeType(library_); }
    Library(const Library&) = delete;
    FT_Library operator*() const { return library_; }

private:
    FT_Library library_ = nullptr;
};

// One character's picture: alpha, row by row.
struct Glyph {
    int left, top; // from the pen to the box, `top` upwards from the baseline
    int width, height;
    int advance;
    std::vector<unsigned char> alpha;
};

// Its horizontal edges stand on whole pixels, its width stays as it was drawn: the letters keep their rhythm.
std::optional<Glyph> plainGlyph(FT_Face typeface, char32_t character) {
    const FT_UInt index = FT_Get_Char_Index(typeface, character);
    if (!index || FT_Load_Glyph(typeface, index, FT_LOAD_RENDER | FT_LOAD_TARGET_LIGHT)) return {};
    const FT_GlyphSlot slot = typeface->glyph;
    Glyph glyph{slot->bitmap_left,
                slot->bitmap_top,
                static_cast<int>(slot->bitmap.width),
                static_cast<int>(slot->bitmap.rows),
                static_cast<int>((slot->advance.x + 32) / 64),
                {}};
    for (int row = 0; row < glyph.height; row++) {
        const unsigned char* from = slot->bitmap.buffer + row * slot->bitmap.pitch;
        glyph.alpha.insert(glyph.alpha.end(), from, from + glyph.width);
    }
    return glyph;
}

Glyph withMarks(const Glyph& base, const MarkedLetter& letter, bool bold) {
    const int markWidth = letter.above.empty() ? 0 : static_cast<int>(letter.above[0].size()),
              markHeight = letter.above.empty() ? 0 : static_cast<int>(letter.above.size()) + 1,
              dotWidth = bold ? 2 : 1;
    const int middle = base.left + base.width / 2, markLeft = middle - markWidth / 2,
              bottom = std::min(base.top - base.height, letter.dotBelow ? -2 : 0); // upwards from the baseline
    Glyph whole = base;
    whole.left = std::min(base.left, markLeft);
    whole.top = base.top + markHeight;
    whole.width = std::max(base.left + base.width, markLeft + markWidth) - whole.left;
    whole.height = whole.top - bottom;
    whole.alpha.assign(static_cast<size_t>(whole.width) * whole.height, 0);
    auto at = [&](int x, int y) -> unsigned char& {
        return whole.alpha.at(static_cast<size_t>(y) * whole.width + x - whole.left);
    };
    for (int y = 0; y < base.height; y++)
        for (int x = 0; x < base.width; x++) at(base.left + x, markHeight + y) = base.alpha[y * base.width + x];
    for (int y = 0; y < markHeight - 1; y++)
        for (int x = 0; x < markWidth; x++)
            if (char ink = letter.above[y][x]; ink != '.') at(markLeft + x, y) = ink == '#' ? 255 : 110;
    for (int x = 0; letter.dotBelow && x < dotWidth; x++)
        at(middle - (base.width % 2 ? 0 : dotWidth / 2) + x, whole.top + 1) = 255;
    return whole;
}

// Draws one face at one zoom: the glyphs in rows, their places in a BMFont description.
void drawFont(const std::filesystem::path& folder, const Face& face, int zoom) {
    Library library;
    FT_Face typeface = nullptr;
    const std::string file = std::string(TYPEFACE_FOLDER) + '/' + face.typeface;
    if (FT_New_Face(*library, file.c_str(), 0, &typeface)) throw std::runtime_error("no typeface " + file);
    // A capital of this typeface is 0.729 of the size, which counts in 64ths.
    FT_Set_Char_Size(typeface, 0, static_cast<FT_F26Dot6>(face.capital * zoom / 0.73 * 64), 72, 72);
    const int base = static_cast<int>((face.above[zoom > 1] + face.capital) * zoom);

    const bool isSmall = face.capital * zoom <= 8; // its marks are drawn by hand
    const int lineHeight = static_cast<int>(face.capital * 1.75 * zoom);

    std::vector<std::vector<unsigned char>> rows;
    std::ostringstream lines;
    int count = 0, x = 0, top = 0, bottom = 0;
    for (const auto& [first, last] : characters)
        for (char32_t character = first; character <= last; character++) {
            const auto marked = isSmall ? markedLetter(character, face.bold) : std::nullopt;
            auto glyph = plainGlyph(typeface, marked ? marked->base : character);
            if (!glyph) continue;
            if (marked) glyph = withMarks(*glyph, *marked, face.bold);
            if (x + glyph->width + 1 > pictureWidth) {
                x = 0;
                top = bottom + 1;
            }
            bottom = std::max(bottom, top + glyph->height);
            rows.resize(bottom + 1, std::vector<unsigned char>(pictureWidth));
            for (int row = 0; row < glyph->height; row++)
                std::copy_n(&glyph->alpha[row * glyph->width], glyph->width, &rows[top + row][x]);
            lines << "char id=" << static_cast<unsigned>(character) << " x=" << x << " y=" << top
                  << " width=" << glyph->width << " height=" << glyph->height << " xoffset=" << glyph->left
                  << " yoffset=" << base - glyph->top << " xadvance=" << glyph->advance << " page=0 chnl=15\n";
            x += glyph->width + 1;
            count++;
        }
    FT_Done_Face(typeface);

    const int height = static_cast<int>(rows.size());
    Surface picture = blankSurface(pictureWidth, height);
    auto* data = cairo_image_surface_get_data(picture.get());
    const int stride = cairo_image_surface_get_stride(picture.get());
    for (int row = 0; row < height; row++)
        for (int column = 0; column < pictureWidth; column++)
            reinterpret_cast<uint32_t*>(data + static_cast<size_t>(row) * stride)[column] =
                0x01010101u * rows[row][column];
    cairo_surface_mark_dirty(picture.get());

    std::ostringstream out;
    out << "info face=\"" << face.name << "\" size=" << face.capital * zoom << "\ncommon lineHeight=" << lineHeight
        << " base=" << base << " scaleW=" << pictureWidth << " scaleH=" << height
        << " pages=1 packed=0\npage id=0 file=\"" << face.name << ".png\"\nchars count=" << count << '\n'
        << lines.str();
    const std::string text = out.str();
    const auto place = folder / ("x" + std::to_string(zoom));
    writeBytes(place / (std::string(face.name) + ".fnt"),
               {reinterpret_cast<const unsigned char*>(text.data()), text.size()});
    writeBytes(place / (std::string(face.name) + ".png"), encodePng(picture));
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    constexpr int count = std::size(faces);
    inParallel(4 * count, [&](int job) { drawFont(folder / "FontSys", faces[job % count], 4 - job / count); });
}
