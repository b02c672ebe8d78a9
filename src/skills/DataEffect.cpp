#include "skills/DataEffect.h"

namespace duskhold {

DataEffect::DataEffect(ByteView) {}

std::span<const int8_t> DataEffect::getAnim(int, int) const { return {}; }

int DataEffect::getFrame(int f, int action, int way) const {
    std::span<const int8_t> frames = getAnim(action, way);
    return f >= 0 && f < static_cast<int>(frames.size()) ? frames[f] : 0;
}

void DataEffect::paintPet(mGraphics&, int, int, int, int, const Ref<mImage>&) const {}

} // namespace duskhold
