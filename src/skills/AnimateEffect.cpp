#include "skills/AnimateEffect.h"

namespace duskhold {

AnimateEffect::AnimateEffect(int type, bool, int, int) : type(type) {}

void AnimateEffect::update() {}

void AnimateEffect::paint(mGraphics&) {}

bool AnimateEffect::isOver() const { return list.empty() && (isStop || type != THIEN_THACH); }

void AnimateEffect::updateWind() {}

} // namespace duskhold
