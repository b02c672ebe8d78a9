#pragma once

#include "platform/PerTab.h"
#include "platform/mVector.h"
#include "skills/MainEffect.h"

namespace duskhold {

// A list of running effects, drawn in the order in which they came.
class EffectManager : public mVector<Ref<MainEffect>> {
public:
    // Those of the map, under its objects and over them.
    static PerTab<EffectManager> lowEffects, hiEffects;
    static void addLowEffect(Ref<MainEffect> effect) { lowEffects().addElement(std::move(effect)); }
    static void addHiEffect(Ref<MainEffect> effect) { hiEffects().addElement(std::move(effect)); }

    // One tick; drops what has ended. An effect that comes meanwhile has its first tick in the next round.
    void updateAll();
    void paintAll(mGraphics& g) const;
    // Ends all of them.
    void reMoveAll();
};

} // namespace duskhold
