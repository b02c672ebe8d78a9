#include "game/TimecountDown.h"

#include "app/GameCanvas.h"
#include "game/LoadMap.h"
#include "platform/CreateImageStatic.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "platform/mSystem.h"

namespace duskhold {

TimecountDown::TimecountDown(int second, const std::string& tile, int x, int y)
    : mysecond(second), tile(tile), x(x), y(y), lastT(mSystem::currentTimeMillis()) {}

void TimecountDown::update() {
    constexpr int64_t aSecond = 1000;
    if (int64_t now = mSystem::currentTimeMillis(); now - lastT >= aSecond) {
        lastT = now;
        --mysecond;
    }
    wantdestroy = mysecond < 1;
}

void TimecountDown::paint(mGraphics& g) const {
    g.drawImage(CreateImageStatic::imgBackInfo(), x, y + GameCanvas::hText / 2,
                mGraphics::HCENTER | mGraphics::VCENTER);
    mFont::tahoma_7b_white.drawString(g, tile + " : " + LoadMap::converSecon2hours(mysecond), x, y, mFont::CENTER);
}

} // namespace duskhold
