/*
 * Ticks, draws and clears the two per-tab lists of map effects, with isRemove as the sign that an
 * effect is over.
 */
#include "skills/EffectManager.h"

namespace duskhold {

PerTab<EffectManager> EffectManager::lowEffects, EffectManager::hiEffects;

void EffectManager::updateAll() {
    // Backwards, because a removal then shifts only entries already visited.
    for (int i = size() - 1; i >= 0; --i) {
        Ref<MainEffect> effect = elementAt(i);
        if (!effect) continue;
        effect->update();
        if (effect->isRemove) removeElement(effect);
    }
}

void EffectManager::paintAll(mGraphics& g) const {
    for (const Ref<MainEffect>& effect : *this)
        if (!effect->isRemove) effect->paint(g);
}

void EffectManager::reMoveAll() {
    for (const Ref<MainEffect>& effect : *this) effect->isRemove = true;
    removeAllElements();
}

} // namespace duskhold
