#pragma once

#include "host/Geometry.h"
#include "platform/PerTab.h"

#include <string_view>
#include <vector>

namespace duskhold {

namespace host {
class Font;
}
class mImage;
template <class T> class Ref;

// Whether one draw is cut to the clip rectangle.
enum class Clip { Off, On };

// A line that waits in mGraphics::totalLine. Logical pixels, 0xRRGGBB.
struct mLine {
    int x1, y1, x2, y2;
    int color;
};

// What every paint operation draws with. Everything is in logical pixels, of zoomLevel() device pixels each, and
// moved by the translation. Draws only while the host repaints.
class mGraphics {
public:
    // Anchors: which point of a picture lies at the given position. Added together; 0 is the top left corner.
    static constexpr int HCENTER = 1, VCENTER = 2, LEFT = 4, RIGHT = 8, TOP = 16, BOTTOM = 32;

    // Transforms of a picture. MIRROR swaps left and right; ROT turns clockwise about the picture's centre.
    static constexpr int TRANS_NONE = 0, TRANS_MIRROR_ROT180 = 1, TRANS_MIRROR = 2, TRANS_ROT180 = 3,
                         TRANS_MIRROR_ROT270 = 4, TRANS_ROT90 = 5, TRANS_ROT270 = 6, TRANS_MIRROR_ROT90 = 7;

    // Device pixels per logical pixel, 1 to 4; what lies outside becomes the nearest of them.
    static int zoomLevel() { return currentZoomLevel(); }
    static void setZoomLevel(int level);

    // Logical pixels by which the screen is lifted while the on-screen keyboard is open.
    static PerTab<int> addYWhenOpenKeyBoard;

    // No translation and no clip.
    void reset();

    // Adds to the translation. translate(-getTranslateX(), -getTranslateY()) undoes it.
    void translate(int tx, int ty);
    int getTranslateX() const;
    // With the lift of the on-screen keyboard.
    int getTranslateY() const;

    // The rectangle that cuts what is drawn with Clip::On. It holds until the next one or reset().
    void setClip(int x, int y, int w, int h);

    void setColor(int rgb, float alpha = 1);

    void fillRect(int x, int y, int w, int h, Clip clip = Clip::Off);
    // The outline; its right and bottom edges lie at x + w and y + h.
    void drawRect(int x, int y, int w, int h, Clip clip = Clip::Off);
    void drawLine(int x1, int y1, int x2, int y2, Clip clip = Clip::Off);

    // Fills at half opacity. The colour stays set.
    void drawRecAlpa(int x, int y, int w, int h, int color, Clip clip = Clip::Off);
    // Shades a map of mapW × mapH logical pixels but for the rectangle.
    void fillRecAlpla(int x, int y, int w, int h, int color, int mapW, int mapH);

    // Lines of many colours: put them in here and draw them at once. Never clipped.
    std::vector<mLine> totalLine;
    // Draws the waiting lines and empties the list.
    void drawlineGL();

    // A missing picture draws nothing.
    void drawImage(const Ref<mImage>& image, int x, int y, int anchor = 0, Clip clip = Clip::Off);
    // The part (x0, y0, w0, h0) of a picture. The anchor counts for the part as it is before the transform.
    void drawRegion(const Ref<mImage>& image, int x0, int y0, int w0, int h0, int transform, int x, int y,
                    int anchor = 0, Clip clip = Clip::Off);
    // The whole picture between logical pixels.
    void drawImagaByDrawTexture(const Ref<mImage>& image, float x, float y);

    // Draws text whose lines begin (align 0), end (1) or have their middle (2, 3) at x. mFont calls it.
    void drawString(std::string_view text, int x, int y, int align, const host::Font& font, int color, Clip clip);

private:
    static PerTab<int> currentZoomLevel;

    // Device pixels.
    struct Box {
        int x, y, w, h;
        bool contains(const Box& other) const;
        bool overlaps(const Box& other) const;
    };

    Box clipBox() const;
    // Calls draw(dx, dy), to which the origin of the screen lies at (dx, dy), so that nothing outside of the clip
    // rectangle changes. `bounds` is what it draws at most.
    template <class Draw> void clipped(const Box& bounds, Clip clip, Draw draw) const;
    void fillDevice(const Box& box, Clip clip) const;

    host::Color color;
    bool isClip = false;
    // Without the translation that held when it was set.
    Box clip{};
    int clipTX = 0, clipTY = 0;
    // Device pixels.
    int translateX = 0, translateY = 0;
};

} // namespace duskhold
