#pragma once

#include "skills/MainEffect.h"

#include <string>

namespace duskhold {

class mFont;

// A number or a word that rises over an object. isStop says that it is over.
class EffectNum final : public MainEffect {
public:
    // typeColor; a negative one is a colour of names.
    static constexpr int COLOR_NORMAL = 0, COLOR_XP = 1, COLOR_FIRE = 2, COLOR_PLUS_HP = 3, COLOR_PLUS_MP = 4,
                         COLOR_PUT_ITEM = 5, COLOR_FIRE_PERSON = 6, COLOR_EFF_CRI = 7, COLOR_OPTION = 8,
                         COLOR_EFF_MON_FIRE = 9, COLOR_DAME_LIGHT = 10, COLOR_DAME_DRAK = 11;

    // `sub` is the colour of the letters for COLOR_OPTION, as MainTabNew::setTextColor knows it.
    EffectNum(std::string strContent, int x, int y, int typeColor, int sub = 0);

    void update() override;
    void paint(mGraphics& g) override;

private:
    std::string strContent;
    int typeNum;
    const mFont* fontPaint;
    bool isGravity; // it is thrown up and falls back
};

} // namespace duskhold
