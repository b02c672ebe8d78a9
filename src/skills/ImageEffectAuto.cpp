#include "skills/ImageEffectAuto.h"

namespace duskhold {

Ref<mImage> ImageEffectAuto::setImage(int) { return nullptr; }

bool ImageEffectAuto::receive(int, ByteView, ByteView) { return false; }

void ImageEffectAuto::removeIdle() {}

void ImageEffectAuto::removeAll() {}

} // namespace duskhold
