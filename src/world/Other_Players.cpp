#include "world/Other_Players.h"

namespace duskhold {

Other_Players::Other_Players(int ID, int type, const std::string& name, int x, int y)
    : MainObject(ID, type, name, x, y) {
    vMax = 6;
    wOne = 30;
    hOne = 40;
    xsai = 1;
    ysai = 2;
}

void Other_Players::update() { MainObject::update(); }
void Other_Players::paint(mGraphics& g) { MainObject::paint(g); }
void Other_Players::paintAvatarFocus(mGraphics& g, int x, int y) { MainObject::paintAvatarFocus(g, x, y); }
void Other_Players::paintName(mGraphics& g, int color) { MainObject::paintName(g, color); }
void Other_Players::GiaoTiep() {}

} // namespace duskhold
