#pragma once

#include "skills/IArrow.h"

namespace duskhold {

class FrameImage;
class MainObject;

// A bolt that flies after its target, leaves a trail and ends with a number and an impact.
class MagicBeam final : public IArrow {
public:
    // `power` is what the target wins, or loses where it is negative. `effect` is the bolt's effect picture.
    MagicBeam(int x, int y, int power, int effect, const MainObject& owner, Ref<MainObject> target);

    // The effect pictures of its trail and its impact; -1 for none. Without an impact there is no number.
    void setEff(int tail, int end);

    void update() override;
    void paint(mGraphics& g) override;

private:
    void onArrowTouchTarget();

    int x, y, power;
    int angle, headTransform = 0;
    int life = 0; // ticks
    int Efftail = -1, Effend = -1;
    Ref<MainObject> target;
    Ref<FrameImage> img;
};

} // namespace duskhold
