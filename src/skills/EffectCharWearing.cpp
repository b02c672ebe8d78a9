#include "skills/EffectCharWearing.h"

namespace duskhold {

void EffectCharWearing::update() {}

void EffectCharWearing::paint(mGraphics&, int, int) const {}

} // namespace duskhold
