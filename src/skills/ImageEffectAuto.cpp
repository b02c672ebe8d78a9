/*
 * Passes calls on to an EffectCache that reads its animations with PieceAnimation::readRunning.
 */
#include "skills/ImageEffectAuto.h"

#include "platform/PerTab.h"
#include "skills/EffectCache.h"

namespace duskhold {

namespace {
PerTab<EffectCache> cache = [] {
    return EffectCache({ImageEffectAuto::KIND, "/effauto/eff_", "/eff_", PieceAnimation::readRunning, "data_eff"});
};
}

Ref<mImage> ImageEffectAuto::setImage(int id) { return cache().picture(id); }
Ref<PieceAnimation> ImageEffectAuto::loadTemEff(int id, ByteView datasv) {
    // The data of the message is offered first; when add returns nothing, the animation that the
    // cache has for this id is used.
    Ref<PieceAnimation> sent = cache().add(id, datasv);
    return sent ? sent : cache().animation(id);
}
bool ImageEffectAuto::receive(int id, ByteView picture, ByteView data) {
    return cache().receive(id, picture, data);
}
void ImageEffectAuto::removeIdle() { cache().removeIdle(); }
void ImageEffectAuto::removeAll() { cache().removeAll(); }

} // namespace duskhold
