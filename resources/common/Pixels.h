#pragma once

#include "common/Pen.h"

#include <cmath>

namespace duskhold::drawing {

// Lays a colour over each pixel of the frame, chosen by its place in logical pixels. Thin things stay smooth when
// several are mixed: `samples` along each side of the pixel.
template <class ColourAt> void paintPixels(Pen& pen, const ColourAt& colourAt, int samples) {
    const int zoom = pen.zoom(), width = pen.width() * zoom, height = pen.height() * zoom;
    Surface surface = blankSurface(width, height);
    auto* data = cairo_image_surface_get_data(surface.get());
    const int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            Colour sum(0, 0); // parts weigh as much as they are opaque, as the surface keeps them
            for (int i = 0; i < samples * samples; i++) {
                const Colour c = colourAt((x + (i % samples + 0.5) / samples) / zoom,
                                          (y + (i / samples + 0.5) / samples) / zoom);
                sum.r += c.r * c.a, sum.g += c.g * c.a, sum.b += c.b * c.a, sum.a += c.a;
            }
            auto byte = [&](double part) {
                return static_cast<uint32_t>(std::lround(part / (samples * samples) * 255));
            };
            reinterpret_cast<uint32_t*>(data + static_cast<size_t>(y) * stride)[x] =
                byte(sum.a) << 24 | byte(sum.r) << 16 | byte(sum.g) << 8 | byte(sum.b);
        }
    cairo_surface_mark_dirty(surface.get());
    pen.lay(surface);
}
template <class ColourAt> void paintPixels(Pen& pen, const ColourAt& colourAt) {
    paintPixels(pen, colourAt, pen.zoom() == 1 ? 3 : 2);
}

} // namespace duskhold::drawing
