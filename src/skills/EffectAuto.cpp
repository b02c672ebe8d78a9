#include "skills/EffectAuto.h"

#include "platform/mSystem.h"

namespace duskhold {

EffectAuto::EffectAuto(const std::string&) {}

EffectAuto::EffectAuto(int id, int, int, int dx, int dy, int typeeff, int valueeff)
    : typeEffect(typeeff), valueEffect(valueeff) {
    IDItem = IDImage = id;
    this->dx = dx;
    this->dy = dy;
}

EffectAuto::EffectAuto(int id, int x, int y, ByteView) : EffectAuto(id, x, y, 0, 0, REPLAY, 0) {}

EffectAuto::EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff, ByteView, int loop)
    : EffectAuto(id, x, y, dx, dy, typeeff, valueeff) {
    Loop = loop;
}

EffectAuto::EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff, ByteView, int64_t timelive,
                       int canmove, int dxx, int dyy)
    : EffectAuto(id, x, y, dx, dy, typeeff, valueeff) {
    this->timelive = timelive;
    Typemove = canmove;
    this->dxx = dxx;
    this->dyy = dyy;
}

void EffectAuto::update() {}

void EffectAuto::paint(mGraphics&) {}

void EffectAuto::paint(mGraphics&, int, int) {}

bool EffectAuto::lockmoveByeffAuto() const {
    return Typemove == MOVE_LOCKED && timelive > mSystem::currentTimeMillis();
}

bool EffectAuto::CanpaintByeffauto() const {
    return Typemove == MOVE_HIDDEN && timelive > mSystem::currentTimeMillis();
}

} // namespace duskhold
