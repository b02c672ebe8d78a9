#include "common/Section.h"
#include "common/Sheet.h"
#include "fonts/PixelMarks.h"

#include <cmath>
#include <sstream>
#include <stdexcept>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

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
    // From the pen to the letters: the client draws a label one pixel before the place it names.
    int before = 0;
    // By how much upright strokes are broader than the typeface's, so that small letters keep their colour.
    double broader = 0;
    // There is a second font, <name>-edge, with the same letters thickened, to be drawn darkly behind them.
    bool hasEdge = false;
};
const Face faces[] = {{"mini", "DejaVuSansCondensed.ttf", false, 7, {13, 12.5}, 1, 0.35, true},
                      {"big", "DejaVuSansCondensed-Bold.ttf", true, 8, {16, 15}, 1, 0, true},
                      // Keys and seconds on the skills.
                      {"small", "DejaVuSansCondensed-Bold.ttf", true, 5, {13, 12}, 1},
                      // The panel of the tabs.
                      {"detail", "DejaVuSansCondensed.ttf", false, 9.5, {5, 5}},
                      {"button", "DejaVuSansCondensed.ttf", false, 10.2, {5, 5}},
                      {"title", "DejaVuSansCondensed-Bold.ttf", true, 11.7, {6, 6}}};

// How far the edge reaches around the letters, by zoom, device pixels.
constexpr double edgeWidth[] = {0, 0.7, 1.3, 2, 2.7};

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
// `broader` counts in device pixels.
std::optional<Glyph> plainGlyph(FT_Face typeface, char32_t character, double broader) {
    const FT_UInt index = FT_Get_Char_Index(typeface, character);
    if (!index || FT_Load_Glyph(typeface, index, FT_LOAD_TARGET_LIGHT)) return {};
    const FT_GlyphSlot slot = typeface->glyph;
    FT_Outline_EmboldenXY(&slot->outline, std::lround(broader * 64), 0);
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_LIGHT)) return {};
    const double advance = std::lround(slot->linearHoriAdvance / 1024.0) / 64.0; // whole 64ths, as sizes are
    Glyph glyph{slot->bitmap_left,
                slot->bitmap_top,
                static_cast<int>(slot->bitmap.width),
                static_cast<int>(slot->bitmap.rows),
                static_cast<int>(std::floor(advance + broader + 0.5)),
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

// What lies around the letter within so many pixels belongs to it, and fades in the last one.
Glyph thickened(const Glyph& letter, double by) {
    if (letter.alpha.empty()) return letter;
    const int margin = static_cast<int>(std::ceil(by));
    Glyph thick{letter.left - margin,       letter.top + margin, letter.width + 2 * margin,
                letter.height + 2 * margin, letter.advance,      {}};
    thick.alpha.resize(static_cast<size_t>(thick.width) * thick.height);
    for (int dy = -margin; dy <= margin; dy++)
        for (int dx = -margin; dx <= margin; dx++) {
            const double part = std::clamp(by + 1 - std::hypot(dx, dy), 0.0, 1.0);
            for (int y = 0; y < letter.height; y++)
                for (int x = 0; x < letter.width; x++) {
                    unsigned char& alpha = thick.alpha[(y + margin + dy) * thick.width + x + margin + dx];
                    const auto reached = std::lround(part * letter.alpha[y * letter.width + x]);
                    alpha = std::max(alpha, static_cast<unsigned char>(reached));
                }
        }
    return thick;
}

// The picture of a font, its glyphs in rows, and their places in a BMFont description. Device pixels.
class FontPicture {
public:
    // From the top of a line to its baseline, and to the next line.
    FontPicture(int base, int lineHeight) : base_(base), lineHeight_(lineHeight) {}

    void add(char32_t character, const Glyph& glyph) {
        if (x_ + glyph.width + 1 > width) {
            x_ = 0;
            top_ = bottom_ + 1;
        }
        bottom_ = std::max(bottom_, top_ + glyph.height);
        rows_.resize(bottom_ + 1, std::vector<unsigned char>(width));
        for (int row = 0; row < glyph.height; row++)
            std::copy_n(&glyph.alpha[row * glyph.width], glyph.width, &rows_[top_ + row][x_]);
        lines_ << "char id=" << static_cast<unsigned>(character) << " x=" << x_ << " y=" << top_
               << " width=" << glyph.width << " height=" << glyph.height << " xoffset=" << glyph.left
               << " yoffset=" << base_ - glyph.top << " xadvance=" << glyph.advance << " page=0 chnl=15\n";
        x_ += glyph.width + 1;
        count_++;
    }

    // As <folder>/<name>.fnt and <name>.png.
    void write(const std::filesystem::path& folder, const std::string& name) const {
        std::ostringstream out;
        out << "info face=\"" << name << "\"\ncommon lineHeight=" << lineHeight_ << " base=" << base_
            << " scaleW=" << width << " scaleH=" << rows_.size() << " pages=1 packed=0\npage id=0 file=\"" << name
            << ".png\"\nchars count=" << count_ << '\n'
            << lines_.str();
        const std::string text = out.str();
        writeBytes(folder / (name + ".fnt"), {reinterpret_cast<const unsigned char*>(text.data()), text.size()});
        writeBytes(folder / (name + ".png"), encodePng(picture()));
    }

private:
    static constexpr int width = 512;

    Surface picture() const {
        const int height = static_cast<int>(rows_.size());
        Surface picture = blankSurface(width, height);
        auto* data = cairo_image_surface_get_data(picture.get());
        const int stride = cairo_image_surface_get_stride(picture.get());
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++)
                reinterpret_cast<uint32_t*>(data + static_cast<size_t>(row) * stride)[column] =
                    0x01010101u * rows_[row][column];
        cairo_surface_mark_dirty(picture.get());
        return picture;
    }

    const int base_, lineHeight_;
    std::vector<std::vector<unsigned char>> rows_;
    std::ostringstream lines_;
    int count_ = 0, x_ = 0, top_ = 0, bottom_ = 0;
};

void drawFont(const std::filesystem::path& folder, const Face& face, int zoom) {
    Library library;
    FT_Face typeface = nullptr;
    const std::string file = std::string(TYPEFACE_FOLDER) + '/' + face.typeface;
    if (FT_New_Face(*library, file.c_str(), 0, &typeface)) throw std::runtime_error("no typeface " + file);
    // A capital of this typeface is 0.729 of the size, which counts in 64ths.
    FT_Set_Char_Size(typeface, 0, static_cast<FT_F26Dot6>(face.capital * zoom / 0.73 * 64), 72, 72);

    const bool isSmall = face.capital * zoom <= 8; // its marks are drawn by hand
    const int base = static_cast<int>((face.above[zoom > 1] + face.capital) * zoom),
              lineHeight = static_cast<int>(face.capital * 1.75 * zoom);
    FontPicture letters(base, lineHeight), edges(base, lineHeight);
    for (const auto& [first, last] : characters)
        for (char32_t character = first; character <= last; character++) {
            const auto marked = isSmall ? markedLetter(character, face.bold) : std::nullopt;
            auto glyph = plainGlyph(typeface, marked ? marked->base : character, face.broader * zoom);
            if (!glyph) continue;
            if (marked) glyph = withMarks(*glyph, *marked, face.bold);
            glyph->left += face.before * zoom;
            letters.add(character, *glyph);
            if (face.hasEdge) edges.add(character, thickened(*glyph, edgeWidth[zoom]));
        }
    FT_Done_Face(typeface);

    const auto place = folder / ("x" + std::to_string(zoom));
    letters.write(place, face.name);
    if (face.hasEdge) edges.write(place, std::string(face.name) + "-edge");
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    constexpr int count = std::size(faces);
    inParallel(4 * count, [&](int job) { drawFont(folder / "FontSys", faces[job % count], 4 - job / count); });
}
