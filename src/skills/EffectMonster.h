#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

namespace duskhold {

class MainObject;
class mGraphics;

// The light over a tower of the arena, and the ruin that it leaves.
class EffectMonster final : public Object {
public:
    static PerTab<mVector<Ref<EffectMonster>>> listEffectMonster;
    // The towers hit harder now, and turn faster.
    static PerTab<bool> buffDame;

    // Gives a monster its light if it is a tower, in place of the one that it had.
    static void addEffectMonster(const Ref<MainObject>& monster);

    explicit EffectMonster(Ref<MainObject> monster);

    void update();
    void paint(mGraphics& g);
    void paintDie(mGraphics& g); // the ruin

private:
    Ref<MainObject> monster;
};

} // namespace duskhold
