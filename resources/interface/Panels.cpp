#include "common/Blocks.h"
#include "interface/Emblems.h"
#include "interface/Interface.h"

#include <array>
#include <cmath>
#include <tuple>

namespace duskhold::drawing {

using namespace palette;

namespace {

// The surfaces that windows are tiled with, light to dark. The client lays the last column and row over their
// neighbours at any offset, so the grain has to be too faint to show where it is cut.
constexpr Colour paper = 0xe2cfa6, vellum = 0xcdb488, tabWood = 0x8a6038, board = 0xa3804f, field = 0x6d5236,
                 dark = 0x453223;
// Lines that the client itself draws along the edges of windows; the corners have to meet them.
constexpr Colour panelLine = 0x481810, panelGold = 0xf8b848;
constexpr Colour dialogLine = 0x782a12, dialogShine = 0xf8f8a8, dialogDeep = 0x510600, dialogGold = 0xf8b848;
constexpr Colour chatLine = 0x331c34, chatFill = 0xffbe6c;

// Long grain that is the same from end to end, and short streaks in it.
void woodTile(Pen& pen, Colour colour, int seed) {
    mottle(pen, colour, 0.032, 1.6, seed, 32);
    for (int i = 0; i < 7; i++) {
        const double x = chance(i, 1, seed) * 32, y = chance(i, 2, seed) * 32, length = 6 + chance(i, 3, seed) * 8;
        pen.joined([&] {
            pen.curve({{x, y}, {x + length / 2, y + 0.5}, {x + length, y}})
                .stroke((i % 2 ? woodDeep : woodEdge).alpha(0.1), 0.7);
        });
    }
}
void paperTile(Pen& pen, Colour colour, int seed) { mottle(pen, colour, 0.04, 1.6, seed); }

// A tab's head: the tile with a golden line along its upper left corner that fades into the plain middle pieces.
void tabHead(Pen& pen, Colour colour) {
    pen.roundBox(0, 0, 80, 60, 5);
    pen.clipped([&] {
        woodTile(pen, colour, 2);
        pen.roundBox(0.5, 0.5, 80, 60, 4.6)
            .stroke(Paint::line({0, 0}, {30, 16}, {goldShine, gold, gold.alpha(0)}), 1.2);
    });
}

// One of the four corners of a dialog, clockwise from the upper left.
void dialogCorner(Pen& pen, int corner) {
    const double x = corner == 1 || corner == 2 ? -35 : 0, y = corner >= 2 ? -35 : 0;
    // The lines change from the upper left pair to the lower right one on the corners between.
    const Colour rings[2][3] = {{dialogLine, dialogShine, dialogDeep}, {dialogDeep, dialogGold, dialogLine}};
    for (int ring = 0; ring < 3; ring++) {
        const Colour lit = rings[0][ring], shaded = rings[1][ring];
        const Paint paint = corner == 0   ? Paint(lit)
                            : corner == 2 ? Paint(shaded)
                            : corner == 1 ? Paint::line({0, 1}, {4, 4}, {lit, shaded})
                                          : Paint::line({1, 0}, {4, 4}, {lit, shaded});
        pen.roundBox(x + ring + 0.5, y + ring + 0.5, 39 - 2 * ring, 39 - 2 * ring, 3.2 - ring).stroke(paint, 1.05);
    }
}

// Gold on the corner of a tab panel, over its double line. `x`, `y` is where the outer line's corner stands.
void panelCorner(Pen& pen, double x, double y, bool lower) {
    auto draw = [&] {
        for (auto [inset, colour] : {std::pair{0.5, panelLine}, {1.5, panelGold}, {2.5, panelLine}})
            pen.line({{x + inset, 40}, {x + inset, y + inset}, {40, y + inset}}).stroke(colour, 1);
        pen.shadowed(0.6, 0.8, 1.4, [&] {
            pen.outlined(panelLine, 0.8, [&] {
                pen.embossed(1, 0.45, [&] {
                    pen.blob({{x - 0.9, y - 0.9},
                              {x + 6, y - 1.1},
                              {x + 13, y + 0.2},
                              {x + 17.4, y + 1.5},
                              {x + 12, y + 3.4},
                              {x + 7.4, y + 4.8},
                              {x + 4.8, y + 7.4},
                              {x + 3.4, y + 12},
                              {x + 1.5, y + 17.4},
                              {x + 0.2, y + 13},
                              {x - 1.1, y + 6}})
                        .fill(Paint::line({x, y}, {x + 12, y + 12}, {goldShine, gold, goldDark}));
                });
            });
            gem(pen, x + 2.6, y + 2.6, 2.3, red);
        });
    };
    if (lower)
        pen.scaled(0, pen.height() / 2.0, 1, -1, draw);
    else
        draw();
}

// A crest for the middle of a panel's upper edge.
void crest(Pen& pen) {
    const double middle = pen.width() / 2.0;
    pen.shadowed(0, 1, 2, [&] {
        pen.outlined(panelLine, 0.8, [&] {
            pen.embossed(0.9, 0.45, [&] {
                for (int side : {1, -1})
                    pen.scaled(middle, 0, side, 1, [&] {
                        pen.blob({{middle, 4},
                                  {middle + 8, 4.4},
                                  {middle + 16, 3},
                                  {middle + 27, 5.6},
                                  {middle + 17, 8.6},
                                  {middle + 9, 9.4},
                                  {middle, 10.6}})
                            .fill(Paint::down(2, 11, {goldShine, gold, goldDark}));
                        pen.ellipse(middle + 12.4, 6.4, 1.5, 1.2).fill(panelLine);
                    });
            });
        });
        pen.outlined(panelLine, 0.8, [&] { gem(pen, middle, 7, 4.6, red); });
    });
}

// The corner of a text box in its flat colour: the client fills the rest.
void textCorner(Pen& pen, int row, double centreX, double centreY, Colour colour) {
    pen.box(0, row, 4, 4);
    pen.clipped([&] { pen.ellipse(centreX, centreY, 4, 4).fill(colour); });
}

void heroPanel(Pen& pen) { // 48 wide: its left, middle and right third are cut out
    pen.roundBox(0.5, 0.5, 47, 41, 5)
        .fill(Paint::down(0, 42, {dark.lighter(0.12).alpha(0.94), dark.darker(0.25).alpha(0.94)}));
    pen.roundBox(0.5, 0.5, 47, 41, 5).stroke(ink, 1);
    pen.roundBox(1.6, 1.6, 44.8, 38.8, 4).stroke(Paint::down(0, 42, {goldShine, gold, goldDark}), 1);
}

// A sunken groove for a bar; the bar itself is one pixel smaller on each side.
void groove(Pen& pen, double x, double y, double width, double height) {
    pen.roundBox(x, y, width, height, 2).fill(ink);
    pen.roundBox(x + 1, y + 1, width - 2, height - 2, 1).fill(Paint::down(y, y + height, {woodDeep, woodDark}));
}

// Dark enough for white figures on it.
void liquid(Pen& pen, double x, double y, double width, double height, Colour colour) {
    pen.box(x, y, width, height)
        .fill(Paint::down(y, y + height, {colour.lighter(0.12), colour.darker(0.08), colour.darker(0.4)}));
    pen.box(x, y, width, 1).fill(white.alpha(0.3));
}

// The red glow of a hit: strongest at the screen's edge, gone at the inner side of the picture.
void hitGlow(Pen& pen, bool top, bool right, bool left) {
    const int zoom = pen.zoom(), width = pen.width() * zoom, height = pen.height() * zoom;
    Surface glow = blankSurface(width, height);
    auto* data = cairo_image_surface_get_data(glow.get());
    const int stride = cairo_image_surface_get_stride(glow.get());
    auto falloff = [](double way) { return std::pow(std::max(0.0, 1 - way), 1.8) * 0.85; };
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            double dark = 1;
            if (top) dark *= 1 - falloff((y + 0.5) / height);
            if (right) dark *= 1 - falloff((width - x - 0.5) / width);
            if (left) dark *= 1 - falloff((x + 0.5) / width);
            const auto alpha = static_cast<uint32_t>(std::lround((1 - dark) * 255));
            reinterpret_cast<uint32_t*>(data + static_cast<size_t>(y) * stride)[x] =
                alpha << 24 | (alpha * 208 / 255) << 16 | (alpha * 24 / 255) << 8 | alpha * 20 / 255;
        }
    cairo_surface_mark_dirty(glow.get());
    cairo_identity_matrix(pen.cairo());
    cairo_set_source_surface(pen.cairo(), glow.get(), 0, 0);
    cairo_paint(pen.cairo());
}

void addTiles(Sheets& sheets) {
    const std::tuple<int, Colour, void (*)(Pen&, Colour, int)> plain[] = {
        {0, paper, paperTile},   {1, board, woodTile}, {2, field, woodTile},
        {10, tabWood, woodTile}, {12, dark, woodTile}, {14, vellum, paperTile}};
    for (auto [number, colour, draw] : plain)
        sheets.picture("interface/screentab" + std::to_string(number), 32, 32,
                       [=](Pen& pen) { draw(pen, colour, number); });
    sheets.picture("interface/screentab9", 32, 32, [](Pen& pen) { tabHead(pen, field); });
    sheets.picture("interface/screentab11", 32, 32, [](Pen& pen) { tabHead(pen, tabWood); });
    sheets.picture("interface/screentab8", 24, 20, [](Pen& pen) {
        pen.box(0, 0, 24, 20).fill(Paint::down(0, 20, {0xc08a48, 0x9c6a34, 0x7c5028}));
        pen.box(0, 1, 24, 1).fill(goldShine.alpha(0.5));
    });
}

void addFrames(Sheets& sheets) {
    sheets.strip("interface/popup", 5, 5, 4, dialogCorner);
    sheets.picture("interface/tab0", 30, 30, [](Pen& pen) { panelCorner(pen, 4, 3, false); });
    sheets.picture("interface/tab1", 30, 30, [](Pen& pen) { panelCorner(pen, 2, 2, true); });
    for (const char* name : {"interface/tab2", "interface/tab3"}) sheets.picture(name, 64, 14, crest);

    // Two states of 30 rows; the client cuts its four corners out of rows 0, 11, 15 and 26.
    sheets.strip("interface/textf", 4, 30, 2, [](Pen& pen, int state) {
        const Colour colour = state ? 0xfdf9d8 : 0xc09860;
        pen.box(0, 4, 4, 7).fill(colour);
        pen.box(0, 19, 4, 7).fill(colour);
        textCorner(pen, 0, 4, 4, colour);
        textCorner(pen, 11, 4, 11, colour);
        textCorner(pen, 15, 0, 19, colour);
        textCorner(pen, 26, 0, 26, colour);
    });
    sheets.strip("interface/chatpopup0", 3, 3, 4, [](Pen& pen, int corner) {
        const double x = corner == 1 || corner == 2 ? 0 : 3, y = corner >= 2 ? 0 : 3;
        pen.ellipse(x, y, 3, 3).fill(chatLine);
        pen.ellipse(x, y, 2, 2).fill(chatFill);
    });
    sheets.picture("interface/chatpopup1", 7, 7, [](Pen& pen) {
        pen.polygon({{0, 1}, {7, 1}, {3.5, 7}}).fill(chatLine);
        pen.polygon({{1, 0}, {6, 0}, {6, 0.8}, {3.5, 5.2}, {1, 0.8}}).fill(chatFill);
    });
    sheets.picture("interface/hitscr0", 36, 36, [](Pen& pen) { hitGlow(pen, true, true, false); });
    sheets.picture("interface/hitscr1", 36, 36, [](Pen& pen) { hitGlow(pen, true, false, false); });
    sheets.picture("interface/hitscr2", 36, 36, [](Pen& pen) { hitGlow(pen, false, false, true); });
    sheets.picture("interface/backinfo", 140, 20, [](Pen& pen) {
        pen.box(0, 0, 140, 20).fill(Paint::down(0, 20, {dark.alpha(0.92), woodDeep.alpha(0.92)}));
        for (auto [y, colour] : {std::pair{0.0, ink}, {1.0, gold}, {18.0, goldDark}, {19.0, ink}})
            pen.box(0, y, 140, 1).fill(colour);
    });
    sheets.picture("interface/infofocus", 60, 30,
                   [](Pen& pen) { pen.scaled(0, 0, 60 / 48.0, 30 / 42.0, [&] { heroPanel(pen); }); });
}

// The halves of a magic circle that the client mirrors on its right edge; its tips lie under the slots.
void magicCircle(Pen& pen, int tips, Colour light) {
    const double x = 54, y = 52.5, radius = 50;
    auto tip = [&](int index, double reach) {
        const double angle = (index * 360.0 / tips - 90) * 3.14159265 / 180;
        return Point{x + std::cos(angle) * reach, y + std::sin(angle) * reach};
    };
    pen.ellipse(x, y, radius, radius)
        .fill(Paint::round({x, y}, radius, {light.alpha(0.34), light.alpha(0.12), light.alpha(0.05)}));
    pen.glowing(light.alpha(0.8), 3, [&] {
        pen.ellipse(x, y, radius, radius).stroke(gold, 1.4);
        pen.ellipse(x, y, radius - 5, radius - 5).stroke(goldDark, 0.8);
        for (int i = 0; i < tips; i++)
            pen.line({tip(i, radius - 5), tip(i + 2, radius - 5)}).stroke(gold.mix(light, 0.3), 1.2);
        pen.ellipse(x, y, 15, 15).stroke(gold, 1.2);
        for (int i = 0; i < tips * 6; i++) {
            const double turn = i * 360.0 / (tips * 6) + 5;
            pen.turned(x, y, turn, [&] {
                pen.line({{x, y - radius + 1.6}, {x, y - radius + 3.4}}).stroke(goldShine, 0.8);
            });
        }
    });
}

void addBars(Sheets& sheets) {
    sheets.strip("interface/infochar", 16, 42, 3,
                 [](Pen& pen, int third) { pen.moved(-16 * third, 0, [&] { heroPanel(pen); }); });
    sheets.strip("interface/color_hp_mpback", 62, 9, 2, [](Pen& pen, int) { groove(pen, 0, 0, 62, 9); });
    sheets.strip("interface/color_hp_mp", 60, 7, 2,
                 [](Pen& pen, int row) { liquid(pen, 0, 0, 60, 7, row ? blue : red); });
    sheets.picture("interface/imghpsmall_back", 52, 7, [](Pen& pen) { groove(pen, 0, 0, 52, 7); });
    sheets.picture("interface/imghpsmall", 51, 7, [](Pen& pen) { liquid(pen, 1, 1, 50, 5, red); });
    sheets.picture("interface/rebuild", 54, 105, [](Pen& pen) { magicCircle(pen, 5, orange); });
    sheets.picture("interface/rebuild2", 54, 105, [](Pen& pen) { magicCircle(pen, 6, blueLight); });
}

} // namespace

void addPanels(Sheets& sheets) {
    addTiles(sheets);
    addFrames(sheets);
    addBars(sheets);
}

} // namespace duskhold::drawing
