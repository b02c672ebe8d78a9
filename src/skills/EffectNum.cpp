/*
 * Shows a short text that drifts up, or is thrown up and falls back, and then stops. The
 * constructor turns typeColor into a font, a way of moving and a random lifetime; update counts
 * the ticks against that lifetime, and paint chooses between a plain font and a shadowed colour.
 */
#include "skills/EffectNum.h"

#include "app/AvMain.h"
#include "items/MainTabNew.h"
#include "platform/CRes.h"
#include "platform/mFont.h"

namespace duskhold {

namespace {

// How a text of each typeColor looks.
struct Look {
    const mFont* font = &mFont::tahoma_7b_white;
    bool isGravity = false;
    int color = -1; // of MainTabNew::setTextColorName, over a shadow
};
// The index is typeColor, so the rows must keep the order of the COLOR_ constants.
const std::array<Look, 12> looks{{
    {},                                                     // COLOR_NORMAL
    {&mFont::tahoma_7_green},                               // COLOR_XP
    {.isGravity = true, .color = MainTabNew::COLOR_WHITE},  // COLOR_FIRE
    {.color = MainTabNew::COLOR_GREEN},                     // COLOR_PLUS_HP
    {.color = MainTabNew::COLOR_BLUE},                      // COLOR_PLUS_MP
    {&mFont::tahoma_7_white},                               // COLOR_PUT_ITEM
    {.isGravity = true, .color = MainTabNew::COLOR_ORANGE}, // COLOR_FIRE_PERSON
    {.isGravity = true, .color = MainTabNew::COLOR_YELLOW}, // COLOR_EFF_CRI
    {},                                                     // COLOR_OPTION
    {.isGravity = true, .color = MainTabNew::COLOR_RED},    // COLOR_EFF_MON_FIRE
    {&mFont::tahoma_7b_yellow},                             // COLOR_DAME_LIGHT
    {&mFont::tahoma_7b_violet},                             // COLOR_DAME_DRAK
}};

// Negative and too large values get the row of COLOR_NORMAL.
const Look& lookOf(int typeColor) {
    return looks[typeColor >= 0 && typeColor < static_cast<int>(looks.size()) ? typeColor
                                                                              : EffectNum::COLOR_NORMAL];
}

} // namespace

EffectNum::EffectNum(std::string strContent, int x, int y, int typeColor, int sub)
    : strContent(std::move(strContent)), typeNum(typeColor), fontPaint(lookOf(typeColor).font),
      isGravity(lookOf(typeColor).isGravity) {
    // -3 asks for colour 3 of the names. The row for negative types has no colour of its own, so
    // paint uses this font.
    if (typeColor < 0) fontPaint = &MainTabNew::setTextColorName(-typeColor);
    if (typeColor == COLOR_OPTION) fontPaint = &MainTabNew::setTextColor(sub);
    this->x = x;
    this->y = y + CRes::random_Am_0(5);
    // With gravity, a start of -12 has risen to 0 on the twelfth tick, and the text falls from
    // then on; fRemove starts at 20, so the fall is seen.
    vy = isGravity ? -CRes::random(11, 14) : -CRes::random(2, 4);
    fRemove = isGravity ? CRes::random(20, 25) : CRes::random(24, 32);
}

void EffectNum::update() {
    ++f;
    if (isGravity) ++vy;
    MainEffect::update();
    if (f >= fRemove) isStop = true;
}

void EffectNum::paint(mGraphics& g) {
    // Below 0 the font from the constructor counts, which also covers COLOR_OPTION and the colours
    // of names.
    const int color = lookOf(typeNum).color;
    if (color < 0)
        fontPaint->drawString(g, strContent, x, y, mFont::CENTER);
    else if (color == MainTabNew::COLOR_WHITE)
        AvMain::Font3dWhite(g, strContent, x, y, mFont::CENTER);
    else
        AvMain::Font3dColor(g, strContent, x, y, mFont::CENTER, color);
}

} // namespace duskhold
