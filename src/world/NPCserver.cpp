#include "world/NPCserver.h"

#include "world/Other_Players.h"

namespace duskhold {

NPCserver::NPCserver(const NPCInfo& info) { setInfo(info); }
NPCserver::~NPCserver() = default;

void NPCserver::setInfo(const NPCInfo& info) {
    idImage = info.idNPC;
    name = info.name;
    nameGiaotiep = info.nameGiaotiep;
    x = info.x;
    y = info.y;
}

void NPCserver::update() {}
void NPCserver::paint(mGraphics&) {}
void NPCserver::paintAvatarFocus(mGraphics&, int, int) {}
void NPCserver::paintBigAvatar(mGraphics&, int, int) {}
void NPCserver::paintName(mGraphics&, int) {}
void NPCserver::GiaoTiep() {}

} // namespace duskhold
