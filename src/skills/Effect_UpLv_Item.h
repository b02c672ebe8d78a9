#pragma once

namespace duskhold {

class mGraphics;

// The glitter that runs around the icon of something of worth.
class Effect_UpLv_Item {
public:
    // Around a square of side `w` whose middle is (x, y), `lech` pixels further up and to the left. The colour
    // goes by the upgrade level, and there are more trails from 6 and from 11 on; nothing below 1.
    static void paintUpgradeEffect(int x, int y, int upgrade, int w, mGraphics& g, int lech = 0);
};

} // namespace duskhold
