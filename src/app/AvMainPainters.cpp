/*
 * Draws windows from 32-pixel background tiles, edge lines and corner images, and text with a
 * shadow or outline made of offset copies. The dialogs share paintBox, which lays the tiles first
 * and the frame over them. Tiles splits an axis into positions, and a test passed to paintTiles
 * picks the cells that are drawn. What is drawn later covers what came before, so the order of
 * calls matters.
 */
#include "app/AvMain.h"

#include "app/ClippedDialog.h"
#include "app/GameCanvasMeasures.h"
#include "items/MainTabNew.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int side = 32; // of a background tile

// Tiles of one axis: `count` of them from `first` on, the last one moved back so that it ends at `end`.
struct Tiles {
    int first, end, count;

    // There is one tile more than fits whole, and it covers the remainder. A box 100 wide at x 0
    // has first 3, end 97 and span 94: 94 / 32 + 1 = 3 tiles, at 3, 35 and 65. A span below -31
    // gives none.
    static Tiles over(int first, int end, int span) { return {first, end, span < 1 - side ? 0 : span / side + 1}; }
    // The last tile overlaps its neighbour instead of running past the end. A single tile is also
    // placed from the end, so in a span shorter than 32 it begins before `first`.
    int at(int i) const { return i == count - 1 ? end - side : first + side * i; }
};

template <class Test>
void paintTiles(mGraphics& g, const Tiles& columns, const Tiles& rows, int style, Clip clip, Test isDrawn) {
    const Ref<mImage>& tile = AvMain::imgTab().at(style);
    for (int i = 0; i < columns.count; ++i)
        for (int j = 0; j < rows.count; ++j)
            if (isDrawn(i, j)) g.drawImage(tile, columns.at(i), rows.at(j), 0, clip);
}

void paintTiles(mGraphics& g, const Tiles& columns, const Tiles& rows, int style) {
    paintTiles(g, columns, rows, style, Clip::Off, [](int, int) { return true; });
}

void paintFrame(mGraphics& g, int x, int y, int w, int h, Clip clip) {
    constexpr int corner = 5;
    constexpr auto& edge = AvMain::colorDia;
    const int corners[][2] = {{x, y}, {x + w - corner, y}, {x + w - corner, y + h - corner}, {x, y + h - corner}};
    // The popup image holds the four corners one below the other, clockwise from the upper left,
    // in the same order as the array above.
    for (int i = 0; i < 4; ++i)
        g.drawRegion(AvMain::imgPopup(), 0, corner * i, corner, corner, 0, corners[i][0], corners[i][1], 0, clip);

    // From the outer line to the inner one.
    const int upperLeft[] = {edge[0], edge[1], edge[2]}, lowerRight[] = {edge[2], edge[4], edge[0]};
    // Each pass draws one line on all four sides, one pixel further in than the last. The lines
    // start 3 from the corners, so they run over the inner 2 pixels of the 5-pixel corner pieces.
    for (int i = 0; i < 3; ++i) {
        g.setColor(upperLeft[i]);
        g.fillRect(x + 3, y + i, w - 6, 1, clip);
        g.fillRect(x + i, y + 3, 1, h - 6, clip);
        g.setColor(lowerRight[i]);
        g.fillRect(x + 3, y + h - 1 - i, w - 6, 1, clip);
        g.fillRect(x + w - 1 - i, y + 3, 1, h - 6, clip);
    }
}

template <class Test> void paintBox(mGraphics& g, int x, int y, int w, int h, int style, Clip clip, Test isDrawn) {
    // An odd height grows by one: 41 is drawn as 42.
    int evenH = h + (h & 1);
    Tiles columns = Tiles::over(x + 3, x + w - 3, w - 6);
    if (evenH > side - 1) {
        paintTiles(g, columns, Tiles::over(y + 3, y + evenH - 3, h - 6), style, clip, isDrawn);
    } else {
        // A box lower than a tile takes only the top evenH pixels of the tile, in a single row.
        // The test is not asked here, so no column is left out.
        for (int i = 0; i < columns.count; ++i)
            g.drawRegion(AvMain::imgTab().at(style), 0, 0, side, evenH, 0, columns.at(i), y, 0, clip);
    }
    paintFrame(g, x, y, w, evenH, clip);
}

} // namespace

// The last tile starts at x + w - 35. With a smaller width it would stick out to the left of the
// box, hence the minimum.
void AvMain::paintDialog(mGraphics& g, int x, int y, int w, int h, int style) {
    paintBox(g, x, y, std::max(w, 35), h, style, Clip::Off, [](int, int) { return true; });
}

// The same box as paintDialog, but with Clip::On handed down to every tile, corner and line.
void paintClippedDialog(mGraphics& g, int x, int y, int w, int h, int style) {
    paintBox(g, x, y, std::max(w, 35), h, style, Clip::On, [](int, int) { return true; });
}

void AvMain::paintDialogNew(mGraphics& g, int x, int y, int w, int h, int style) {
    if (GameCanvas::lowGraphic()) return paintDialog(g, x, y, w, h, style);
    // These match the last indices that Tiles::over yields. In a box of 230 by 230 both are 7, so
    // of 64 tiles the 24 in columns 1 to 6 and rows 2 to 5 are left out.
    int lastColumn = (w - 6) / side, lastRow = (h - 6) / side;
    paintBox(g, x, y, w, h, style, Clip::Off,
             [&](int i, int j) { return i == 0 || i == lastColumn || j < 2 || j >= lastRow - 1; });
}

void AvMain::paintTabNew(mGraphics& g, int x, int y, int w, int h, bool isOrnamented, int style) {
    h = std::max(h, side);
    int corner = mImage::getImageWidth(tab()[0]);

    // Frames in one another: each a high and a wide rectangle, so that the corners stay free.
    for (int i = 0; i < 3; ++i) {
        // The middle one of the three frames takes color[1], the others color[0]. Each is one
        // pixel smaller on every side and covers the inside of the one before, which leaves a line
        // one pixel wide.
        int rgb = color[i == 1];
        fill(x + corner - 2, y + 3 + i, w - 2 * corner + 4, h - 5 - 2 * i, rgb, g);
        fill(x + 4 + i, y + corner - 2, w - 8 - 2 * i, h - 2 * corner + 4, rgb, g);
    }
    fill(x + 7, y + 6, w - 14, h - 12, color[2], g);
    paintTiles(g, Tiles::over(x + 8, x + w - 7, w - 15), Tiles::over(y + 7, y + h - 5, h - 11), style);

    constexpr int foot = 30; // width of the lower corner pieces
    g.drawImage(tab()[0], x, y);
    // The right corners are the left pieces mirrored. They are drawn after the tiles so that they
    // lie on top.
    g.drawRegion(tab()[0], 0, 0, corner, corner, mGraphics::TRANS_MIRROR, x + w - corner, y);
    g.drawImage(tab()[1], x + 2, y + h - corner);
    g.drawRegion(tab()[1], 0, 0, foot, foot, mGraphics::TRANS_MIRROR, x + w - foot - 2, y + h - corner);
    if (isOrnamented) g.drawImage(tab()[2], x + w / 2, y + 2, mGraphics::HCENTER | mGraphics::VCENTER);
}

void AvMain::paintRectNice(mGraphics& g, int x, int y, int w, int h, int style) {
    paintTiles(g, Tiles::over(x, x + w, w), Tiles::over(y, y + h, h), style);
}

void AvMain::paintFormList(mGraphics& g, int x, int y, int w, int h, std::string_view name) {
    constexpr int title = GameCanvas::hCommand;
    // The given rectangle is the inside; the frame goes 6 beyond it on each side. The tiles that
    // follow fill the middle which paintDialogNew leaves open.
    paintDialogNew(g, x - 6, y - 6, w + 12, h + 12, 0);
    paintRectNice(g, x, y + title, w, h - title, 2);
    MainTabNew::paintNameItem(g, x + w / 2, y + title / 4, w, name, 7);
}

void AvMain::fill(int x, int y, int w, int h, int rgb, mGraphics& g) {
    g.setColor(rgb);
    g.fillRect(x, y, w, h);
}

void AvMain::Font3dWhite(mGraphics& g, std::string_view text, int x, int y, int align) {
    Font3dColor(g, text, x, y, align, 0);
}

// The shadow is drawn first, one pixel to the right and down, so that the text covers it.
void AvMain::Font3dColor(mGraphics& g, std::string_view text, int x, int y, int align, int color) {
    mFont::tahoma_7b_black.drawString(g, text, x + 1, y + 1, align, Clip::On);
    MainTabNew::setTextColorName(color).drawString(g, text, x, y, align, Clip::On);
}

void AvMain::Font3dColorAndColor(mGraphics& g, std::string_view text, int x, int y, int align, int shadow,
                                 int color) {
    MainTabNew::setTextColorName(shadow).drawString(g, text, x + 1, y + 1, align, Clip::On);
    MainTabNew::setTextColorName(color).drawString(g, text, x, y, align, Clip::On);
}

void AvMain::FontBorderColor(mGraphics& g, std::string_view text, int x, int y, int align, int color) {
    constexpr int yellow = 2; // has a shadow in place of an outline
    // An outline takes eight black copies, one for each neighbouring pixel, and the text on top.
    // For yellow only the copy at 1, 1 is drawn.
    for (int dy = -1; dy <= 1; ++dy)
        for (int dx = -1; dx <= 1; ++dx)
            if (color == yellow ? dx == 1 && dy == 1 : dx || dy)
                mFont::tahoma_7b_black.drawString(g, text, x + dx, y + dy, align, Clip::On);
    MainTabNew::setTextColorName(color).drawString(g, text, x, y, align, Clip::On);
}

} // namespace duskhold
