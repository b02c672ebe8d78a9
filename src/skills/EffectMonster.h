#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

namespace duskhold {

class FrameImage;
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

    // The look of a kind of tower.
    struct Tower {
        int kind;                 // catalogyMonster
        const char* picture;      // of its light
        int width, height;        // of a frame
        int dx, dy, dxDie, dyDie; // where the light and the ruin stand
    };

    EffectMonster(Ref<MainObject> monster, const Tower& tower);

    void update();
    void paint(mGraphics& g) const;
    void paintDie(mGraphics& g) const; // the ruin

private:
    void setTurnOff();

    Ref<MainObject> monster;
    const Tower& tower;
    Ref<FrameImage> imgAuto, imgDie;
    bool isPaint = true, isPaintDie = false;
    int x, y;
    int f = 0; // ticks of the running turn
};

} // namespace duskhold
