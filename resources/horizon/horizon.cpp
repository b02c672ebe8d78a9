#include "horizon/Horizon.h"
#include "common/Section.h"

namespace duskhold::drawing {

Colour along(std::initializer_list<Colour> colours, double place) {
    const double way = std::clamp(place, 0.0, 1.0) * static_cast<double>(colours.size() - 1);
    const size_t from = std::min(static_cast<size_t>(way), colours.size() - 2);
    return colours.begin()[from].mix(colours.begin()[from + 1], way - static_cast<double>(from));
}

double step(double from, double to, double value) {
    const double t = std::clamp((value - from) / (to - from), 0.0, 1.0);
    return t * t * (3 - 2 * t);
}

} // namespace duskhold::drawing

void drawSection(const std::filesystem::path& folder) {
    using namespace duskhold::drawing;
    Sheets sheets(folder / "res", 256);
    addLoginSky(sheets);
    sheets.drawAll();
}
