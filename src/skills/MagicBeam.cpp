#include "skills/MagicBeam.h"

#include "skills/FrameImage.h"

namespace duskhold {

MagicBeam::MagicBeam(int x, int y, int power, int effect, const MainObject&, Ref<MainObject> target)
    : x(x), y(y), power(power), target(std::move(target)), img(make<FrameImage>(effect)) {}

void MagicBeam::setEff(int tail, int end) {
    Efftail = tail;
    Effend = end;
}

void MagicBeam::update() { wantDestroy = true; }

void MagicBeam::paint(mGraphics&) {}

} // namespace duskhold
