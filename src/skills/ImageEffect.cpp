/*
 * Passes each call on to an EffectCache that is set up without an animation reader, which is why
 * receive hands it empty data.
 */
#include "skills/ImageEffect.h"

#include "platform/PerTab.h"
#include "skills/EffectCache.h"

namespace duskhold {

namespace {
PerTab<EffectCache> cache = [] { return EffectCache({ImageEffect::KIND, "/eff/g"}); };
}

Ref<mImage> ImageEffect::setImage(int id) { return cache().picture(id); }
bool ImageEffect::receive(int id, ByteView picture) { return cache().receive(id, picture, {}); }
void ImageEffect::removeIdle() { cache().removeIdle(); }
void ImageEffect::removeAll() { cache().removeAll(); }

} // namespace duskhold
