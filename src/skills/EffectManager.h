#pragma once

#include "platform/PerTab.h"
#include "platform/mVector.h"
#include "skills/MainEffect.h"

namespace duskhold {

// Adds to a list of what ends by itself. Nothing ends where nobody updates the map: of too many the oldest goes.
template <class T> void addPassing(mVector<Ref<T>>& list, Ref<T> one, int most = 1000) {
    if (list.size() >= most) list.removeElementAt(0);
    list.addElement(std::move(one));
}

// A list of running effects, drawn in the order in which they came.
class EffectManager : public mVector<Ref<MainEffect>> {
public:
    void addElement(Ref<MainEffect> effect) { addPassing<MainEffect>(*this, std::move(effect)); }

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
