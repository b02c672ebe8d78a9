#include "skills/EffectNum.h"

namespace duskhold {

EffectNum::EffectNum(std::string strContent, int x, int y, int typeColor, int sub)
    : strContent(std::move(strContent)), typeNum(typeColor), sub(sub) {
    this->x = x;
    this->y = y;
}

void EffectNum::update() { isStop = true; }

void EffectNum::paint(mGraphics&) {}

} // namespace duskhold
