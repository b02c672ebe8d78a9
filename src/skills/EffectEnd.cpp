#include "skills/EffectEnd.h"

namespace duskhold {

EffectEnd::EffectEnd(int type, int x, int y) {
    typeEffect = type;
    this->x = x;
    this->y = y;
    f = -1;
}

EffectEnd::EffectEnd(int type, int, int x, int y) : EffectEnd(type, x, y) {}

EffectEnd::EffectEnd(int type, int x, int y, int direction, int levelPaint) : EffectEnd(type, x, y) {
    Direction = direction;
    this->levelPaint = levelPaint;
}

EffectEnd::EffectEnd(int type, int x, int y, int64_t) : EffectEnd(type, x, y) {}

EffectEnd::EffectEnd(int type, int x, int y, int xTo, int yTo, int) : EffectEnd(type, x, y) {
    toX = xTo;
    toY = yTo;
}

void EffectEnd::update() { removeEff(); }

void EffectEnd::paint(mGraphics&) {}

} // namespace duskhold
