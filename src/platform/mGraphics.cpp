#include "platform/mGraphics.h"

#include "host/Draw.h"
#include "platform/mImage.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace duskhold {

PerTab<int> mGraphics::currentZoomLevel(1);
PerTab<int> mGraphics::addYWhenOpenKeyBoard;

namespace {

// Logical pixels from the top of a text's first line down to the y at which it is drawn.
constexpr int labelRise = 12;

// First the flips, then the turns.
struct Transform {
    bool isMirrored, isFlipped;
    int quarterTurns;
};

constexpr Transform transforms[] = {
    {false, false, 0}, // TRANS_NONE
    {false, true, 0},  // TRANS_MIRROR_ROT180
    {true, false, 0},  // TRANS_MIRROR
    {true, true, 0},   // TRANS_ROT180
    {false, true, 1},  // TRANS_MIRROR_ROT270
    {false, false, 1}, // TRANS_ROT90
    {false, false, 3}, // TRANS_ROT270
    {false, true, 3},  // TRANS_MIRROR_ROT90
};

// Exact, unlike a rotation by an angle. A point is turned about the pivot.
host::Matrix quarterTurn(int turns, int pivotX, int pivotY) {
    float x = float(pivotX), y = float(pivotY);
    return turns == 1 ? host::Matrix{0, 1, -1, 0, x + y, y - x} : host::Matrix{0, -1, 1, 0, x - y, y + x};
}

// One axis of a picture on its way to the screen: texture pixels, then device pixels.
struct Span {
    float start, size;
    float target, targetSize;

    // Leaves out what lies beyond the picture's `length` pixels.
    void trim(int length, float scale, bool isMirrored) {
        float before = std::max(0.0f, -start), after = std::max(0.0f, start + size - length);
        start += before;
        size -= before + after;
        target += (isMirrored ? after : before) * scale;
        targetSize -= (before + after) * scale;
    }
};

// The lines of one device pixel that make up a line as thick as the zoom level.
template <class Add> void thicken(host::Line line, int zoom, Add add) {
    auto shifted = [&](int x, int y) {
        return host::Line{{line.from.x + x, line.from.y + y}, {line.to.x + x, line.to.y + y}, line.color};
    };
    add(line);
    for (int i = 1; i < zoom; ++i) {
        add(shifted(i, i));
        add(shifted(i, 0));
        add(shifted(0, i));
    }
}

} // namespace

void mGraphics::setZoomLevel(int level) { currentZoomLevel() = std::clamp(level, 1, 4); }

void mGraphics::reset() {
    isClip = false;
    translateX = translateY = 0;
}

void mGraphics::translate(int tx, int ty) {
    translateX += tx * zoomLevel();
    translateY += ty * zoomLevel();
}

int mGraphics::getTranslateX() const { return translateX / zoomLevel(); }

int mGraphics::getTranslateY() const { return translateY / zoomLevel() + addYWhenOpenKeyBoard(); }

// --- clip
// -----------------------------------------------------------------------------------------------------------

bool mGraphics::Box::contains(const Box& other) const {
    return other.x >= x && other.y >= y && other.x + other.w <= x + w && other.y + other.h <= y + h;
}

bool mGraphics::Box::overlaps(const Box& other) const {
    return other.x < x + w && x < other.x + other.w && other.y < y + h && y < other.y + other.h;
}

void mGraphics::setClip(int x, int y, int w, int h) {
    int zoom = zoomLevel();
    clip = {x * zoom, y * zoom, w * zoom, h * zoom};
    clipTX = translateX;
    clipTY = translateY;
    isClip = true;
}

mGraphics::Box mGraphics::clipBox() const {
    bool isTranslated = translateX != 0 || translateY != 0;
    return isTranslated ? Box{clip.x + clipTX, clip.y + clipTY, clip.w, clip.h} : clip;
}

template <class Draw> void mGraphics::clipped(const Box& bounds, Clip useClip, Draw draw) const {
    Box window = clipBox();
    if (useClip == Clip::Off || !isClip || window.contains(bounds)) {
        draw(0, 0);
    } else if (window.overlaps(bounds)) {
        host::ClipGroup group({float(window.x), float(window.y), float(window.w), float(window.h)});
        draw(-window.x, -window.y);
    }
}

// --- fills and lines
// ------------------------------------------------------------------------------------------------

void mGraphics::setColor(int rgb, float alpha) { color = host::Color::fromRgb(rgb, alpha); }

void mGraphics::fillDevice(const Box& box, Clip useClip) const {
    clipped(box, useClip, [&](int dx, int dy) {
        host::draw().fill({float(box.x + dx), float(box.y + dy), float(box.w), float(box.h)}, color);
    });
}

void mGraphics::fillRect(int x, int y, int w, int h, Clip useClip) {
    if (w <= 0 || h <= 0) return;
    int zoom = zoomLevel();
    fillDevice({x * zoom + translateX, y * zoom + translateY, w * zoom, h * zoom}, useClip);
}

void mGraphics::drawRect(int x, int y, int w, int h, Clip useClip) {
    fillRect(x, y, w, 1, useClip);
    fillRect(x, y, 1, h, useClip);
    fillRect(x + w, y, 1, h + 1, useClip);
    fillRect(x, y + h, w + 1, 1, useClip);
}

void mGraphics::drawRecAlpa(int x, int y, int w, int h, int rgb, Clip useClip) {
    setColor(rgb, 0.5f);
    fillRect(x, y, w, h, useClip);
}

void mGraphics::fillRecAlpla(int x, int y, int w, int h, int rgb, int mapW, int mapH) {
    drawRecAlpa(0, 0, mapW, y, rgb);
    drawRecAlpa(0, y, x, mapH - y, rgb);
    drawRecAlpa(x, y + h, mapW - x, mapH - y - h, rgb);
    drawRecAlpa(x + w, y, mapW - x - w, h, rgb);
}

void mGraphics::drawLine(int x1, int y1, int x2, int y2, Clip useClip) {
    int zoom = zoomLevel();
    int left = std::min(x1, x2) * zoom + translateX, top = std::min(y1, y2) * zoom + translateY;
    int width = std::abs(x2 - x1) * zoom, height = std::abs(y2 - y1) * zoom;
    if (width == 0 && height == 0) return;
    Box bounds{left, top, width + zoom, height + zoom};
    if (width == 0 || height == 0) {
        // Flat lines end before their last point.
        if (width > 0) --bounds.w;
        if (height > 0) --bounds.h;
        return fillDevice(bounds, useClip);
    }
    clipped(bounds, useClip, [&](int dx, int dy) {
        auto at = [&](int x, int y) {
            return host::Point{float(x * zoom + translateX + dx), float(y * zoom + translateY + dy)};
        };
        host::Line line{at(x1, y1), at(x2, y2), {color.red, color.green, color.blue, 1}};
        thicken(line, zoom, [](const host::Line& one) { host::draw().lines({&one, 1}); });
    });
}

void mGraphics::drawlineGL() {
    int zoom = zoomLevel();
    std::array<host::Line, 256> batch;
    std::size_t count = 0;
    auto draw = [&] { host::draw().lines({batch.data(), std::exchange(count, 0)}); };
    auto at = [&](int x, int y) {
        return host::Point{float(x * zoom + translateX), float(y * zoom + translateY)};
    };
    for (const mLine& line : totalLine) {
        host::Line device{at(line.x1, line.y1), at(line.x2, line.y2), host::Color::fromRgb(line.color)};
        thicken(device, zoom, [&](const host::Line& one) {
            if (count == batch.size()) draw();
            batch[count++] = one;
        });
    }
    draw();
    totalLine.clear();
}

// --- pictures and text
// ----------------------------------------------------------------------------------------------

void mGraphics::drawImage(const Ref<mImage>& image, int x, int y, int anchor, Clip useClip) {
    if (image) drawRegion(image, 0, 0, image->getWidth(), image->getHeight(), TRANS_NONE, x, y, anchor, useClip);
}

void mGraphics::drawRegion(const Ref<mImage>& image, int x0, int y0, int w0, int h0, int transform, int x, int y,
                           int anchor, Clip useClip) {
    if (!image) return;
    int zoom = zoomLevel();
    Box box{x * zoom + translateX, y * zoom + translateY, w0 * zoom, h0 * zoom};
    if (anchor & HCENTER) box.x -= box.w / 2;
    if (anchor & RIGHT) box.x -= box.w;
    if (anchor & VCENTER) box.y -= box.h / 2;
    if (anchor & BOTTOM) box.y -= box.h;

    const host::Texture& texture = image->texture();
    Transform how = transform >= 0 && transform < int(std::size(transforms)) ? transforms[transform] : Transform{};
    float scale = float(image->pixelScale()), deviceScale = float(zoom) / scale;
    Span columns{x0 * scale, w0 * scale, float(box.x), float(box.w)};
    Span rows{y0 * scale, h0 * scale, float(box.y), float(box.h)};
    columns.trim(texture.width(), deviceScale, how.isMirrored);
    rows.trim(texture.height(), deviceScale, how.isFlipped);
    if (columns.size <= 0 || rows.size <= 0) return;

    host::Rect source{columns.start, rows.start, columns.size, rows.size};
    host::Rect target{columns.target, rows.target, columns.targetSize, rows.targetSize};
    if (how.isMirrored) target = {target.x + target.width, target.y, -target.width, target.height};
    if (how.isFlipped) target = {target.x, target.y + target.height, target.width, -target.height};

    if (how.quarterTurns == 0) {
        clipped(box, useClip, [&](int dx, int dy) {
            host::draw().region(texture, source, {target.x + dx, target.y + dy, target.width, target.height});
        });
        return;
    }
    int pivotX = box.x + box.w / 2, pivotY = box.y + (box.h - 1) / 2;
    Box turned = how.quarterTurns == 1
                     ? Box{pivotX + pivotY - box.y - box.h, pivotY - pivotX + box.x, box.h, box.w}
                     : Box{pivotX - pivotY + box.y, pivotY + pivotX - box.x - box.w, box.h, box.w};
    clipped(turned, useClip, [&](int dx, int dy) {
        host::MatrixScope scope;
        host::Draw& draw = host::draw();
        draw.setMatrix(draw.matrix() * quarterTurn(how.quarterTurns, pivotX + dx, pivotY + dy));
        draw.region(texture, source, {target.x + dx, target.y + dy, target.width, target.height});
    });
}

void mGraphics::drawImagaByDrawTexture(const Ref<mImage>& image, float x, float y) {
    if (!image) return;
    int zoom = zoomLevel();
    host::draw().texture(image->texture(), {x * zoom + translateX, y * zoom + translateY,
                                            float(image->getWidth() * zoom), float(image->getHeight() * zoom)});
}

void mGraphics::drawString(std::string_view text, int x, int y, int align, const host::Font& font, int rgb,
                           Clip useClip) {
    static constexpr host::Align aligns[] = {host::Align::TopLeft, host::Align::TopRight, host::Align::TopCenter,
                                             host::Align::TopCenter};
    int zoom = zoomLevel();
    // The fonts have room for marks above their letters.
    int left = x * zoom + translateX, top = (y - labelRise) * zoom + translateY;
    auto draw = [&](int dx, int dy) {
        host::draw().text(text, font, {float(left + dx), float(top + dy), 0, 0}, host::Color::fromRgb(rgb),
                          aligns[align & 3]);
    };
    if (useClip == Clip::Off || !isClip) return draw(0, 0);
    int width = font.width(text), height = int(std::ranges::count(text, '\n')) * font.lineHeight() + font.depth();
    int before = align == 0 ? 0 : align == 1 ? width : width / 2 + 1;
    const int overhang = font.overhang();
    clipped({left - before - overhang, top, width + 1 + 2 * overhang, height}, useClip, draw);
}

} // namespace duskhold
