#include "skills/ImageEffect.h"

#include "platform/PerTab.h"

#include <string>
#include <unordered_map>

namespace duskhold {

namespace {
PerTab<std::unordered_map<int, Ref<mImage>>> images;
}

Ref<mImage> ImageEffect::setImage(int id) {
    auto [entry, isNew] = images().try_emplace(id);
    if (isNew) entry->second = mImage::createImage("/eff/g" + std::to_string(id) + ".png");
    return entry->second;
}

void ImageEffect::removeAll() { images().clear(); }

} // namespace duskhold
