#pragma once

#include "app/GameCanvasMeasures.h"

#include <exception>

namespace duskhold {

// Draws things over one another, each with the translation and the clip that a frame begins with. What can't be
// drawn hides none of the others; the first error goes on at the end.
template <class... Layers> void paintLayers(mGraphics& g, Layers... layers) {
    std::exception_ptr first;
    auto draw = [&](auto& layer) {
        GameCanvas::resetTrans(g);
        try {
            layer();
        } catch (const std::exception&) {
            if (!first) first = std::current_exception();
        }
    };
    (draw(layers), ...);
    GameCanvas::resetTrans(g);
    if (first) std::rethrow_exception(first);
}

} // namespace duskhold
