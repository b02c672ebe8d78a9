/*
 * Counts whole seconds down by the system clock and draws what is left next to its label. update()
 * sets wantdestroy at zero; removing the object is left to its owner.
 */
#include "game/TimecountDown.h"

#include "app/GameCanvasMeasures.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/CreateImageStatic.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"

#include <algorithm>

namespace duskhold {

TimecountDown::TimecountDown(int second, const std::string& tile, int y)
    : mysecond(second), tile(tile), y(y), lastT(mSystem::currentTimeMillis()) {}

void TimecountDown::update() {
    constexpr int64_t aSecond = 1000;
    const int64_t seconds = std::max<int64_t>((mSystem::currentTimeMillis() - lastT) / aSecond, 0);
    // Moves on by whole seconds only, so the rest isn't lost: after 2500 ms, 2 s are taken off and
    // 500 ms count towards the next.
    lastT += seconds * aSecond;
    mysecond -= static_cast<int>(std::min<int64_t>(seconds, mysecond));
    wantdestroy = mysecond < 1;
}

void TimecountDown::paint(mGraphics& g) const {
    const auto [x, top] = PaintInfoGameScreen::middleBelowTop(y);
    g.drawImage(CreateImageStatic::imgBackInfo(), x, top + GameCanvas::hText / 2,
                mGraphics::HCENTER | mGraphics::VCENTER);
    mFont::tahoma_7b_white.drawString(g, tile + " : " + LoadMap::converSecon2hours(mysecond), x, top,
                                      mFont::CENTER);
}

} // namespace duskhold
