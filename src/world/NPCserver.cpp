/*
 * Builds an NPC out of the server's description: an animated sheet and, unless it is a decoration,
 * a dressed character painted over it. setInfo does all the building, for a new NPC as well as for
 * one that changes. The body p exists only for those that can be talked to, and painting and
 * naming depend on it.
 */
#include "world/NPCserver.h"

#include "game/LoadMap.h"
#include "items/MainTabNew.h"
#include "items/MainTemplateItem.h"
#include "platform/mFont.h"
#include "skills/FrameImage.h"
#include "world/NPC.h"
#include "world/ObjectData.h"
#include "world/Other_Players.h"

namespace duskhold {

NPCserver::NPCserver(const NPCInfo& info) { setInfo(info); }
NPCserver::~NPCserver() = default;

void NPCserver::setInfo(const NPCInfo& info) {
    idImage = info.idNPC;
    name = info.name;
    nameGiaotiep = info.nameGiaotiep;
    x = toX = info.x;
    y = toY = info.y;
    // Starts the new sequence from its beginning, as the old step could lie past the end of a
    // shorter one.
    f = 0;
    frameArray = info.frameArray;
    Ref<mImage> sheet = mImage::createImage(info.ImageData, "npc_server" + std::to_string(idImage));
    const int height = mImage::getImageHeight(sheet) / std::max(1, info.nFrame);
    imgSubFrame = make<FrameImage>(sheet, mImage::getImageWidth(sheet), height);
    hOne = height;
    LoadMap::me()->setBlockNPC_Server(*this, info.xBlock - LoadMap::wTile / 2, info.yBlock, info.wBlock,
                                      info.hBlock);
    // Drops the former body first, so an NPC that becomes a decoration keeps none.
    p = nullptr;
    if (idImage != DECORATION) dress(info);
}

// Runs after setInfo has put the sheet's height into hOne, because it adds to it: a sheet of 60
// and a body of 50 make 100. The list of worn parts must reach the head, eye and hair entries,
// else at() throws.
void NPCserver::dress(const NPCInfo& info) {
    constexpr int overlap = 10; // of sheet and body
    using Slot = MainTemplateItem;
    p = make<Other_Players>(idImage, CAT_PLAYER, name, x + info.dx, y + info.dy);
    p->clazz = SONGKIEM;
    p->setInfo(info.wearing.at(Slot::I_HEAD), info.wearing.at(Slot::I_EYE), info.wearing.at(Slot::I_HAIR));
    p->setWearingEquip(info.wearing);
    hOne += p->hOne - overlap;
    hp = maxHp = 100;
    Lv = 1;
}

void NPCserver::update() {
    // Wraps to 0 at the end; with an empty sequence f stays 0, and paint then leaves out the
    // sheet.
    if (++f >= static_cast<int>(frameArray.size())) f = 0;
    MainObject::update();
    if (idImage != DECORATION) NPC::playAmbience(*this);
}

void NPCserver::paint(mGraphics& g) {
    constexpr int yellow = 2;
    if (f < static_cast<int>(frameArray.size()))
        imgSubFrame->drawFrame(frameArray[f], x, y, 0, mGraphics::HCENTER | mGraphics::BOTTOM, g);
    if (!p) return;
    p->paint(g);
    paintName(g, yellow);
}

void NPCserver::paintName(mGraphics& g, int color) {
    constexpr int lift = 70;
    if (p) MainTabNew::setTextColor(color).drawString(g, nameGiaotiep, p->x, p->y - lift, mFont::CENTER, Clip::On);
}

// Uses the picture stored under its id, not the sheet, and so takes the size from that picture:
// hOne spans sheet and body together.
void NPCserver::paintAvatarFocus(mGraphics& g, int x, int y) {
    Ref<mImage> picture = ObjectData::getImagePartNPC(idImage);
    paintTopOf(g, picture, mImage::getImageWidth(picture), mImage::getImageHeight(picture), x, y);
}

void NPCserver::paintBigAvatar(mGraphics& g, int x, int y) { NPC::paintPortrait(g, IdBigAvatar, x, y); }

void NPCserver::GiaoTiep() {
    if (idImage != DECORATION) talkInBox();
}

} // namespace duskhold
