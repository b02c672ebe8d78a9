#include "world/NPC.h"

namespace duskhold {

NPC::NPC(const std::string& name, const std::string& namegt, int IDItem, int IDImage, int x, int y, int, int,
         int nFrame)
    : MainObject(IDItem, CAT_NPC, name, x + 12, y), idImage(IDImage), nFrame(std::max(1, nFrame)) {
    nameGiaotiep = namegt;
    hp = maxHp = 100;
}

void NPC::update() {}
void NPC::paint(mGraphics&) {}
void NPC::paintAvatarFocus(mGraphics&, int, int) {}
void NPC::paintBigAvatar(mGraphics&, int, int) {}
void NPC::GiaoTiep() {}

} // namespace duskhold
