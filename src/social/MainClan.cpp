/*
 * Does the work behind a clan's tag: it names ranks, updates a carried tag, asks the server for
 * clan data and draws the icon. Each request is sent first and then covered by a waiting dialog
 * that the player can close.
 */
#include "social/MainClan.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "net/GlobalService.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/ObjectData.h"

namespace duskhold {

namespace {
void waitForData() {
    GameCanvas::start_Wait_Dialog(T().danglaydulieu, make<iCommand>(T().close, MsgDialog::CLOSE));
}
} // namespace

std::string MainClan::getNameChucVu(int chuc) {
    // The names run from the leader down, against the numbers: 127 gives index 0, 121 gives index
    // 6.
    return chuc >= DA_ROI_CLAN && chuc <= THU_LINH ? T().mChucVuClan.at(THU_LINH - chuc) : "";
}

void MainClan::setTag(Ref<MainClan>& own, const Ref<MainClan>& tag) {
    // The tag must not be empty: it is read as soon as there is an own clan.
    if (!own || own->IdClan != tag->IdClan) {
        own = tag;
        return;
    }
    own->IdIcon = tag->IdIcon;
    own->shortName = tag->shortName;
    own->chucvu = tag->chucvu;
    own->isRemove = false;
}

void MainClan::requestPage() const {
    GlobalService::ChucNang_Clan(CLAN_DETAIL, IdClan);
    waitForData();
}

void MainClan::requestMembers() const {
    GlobalService::ChucNang_Clan(MEMBER_LIST, IdClan);
    waitForData();
}

void MainClan::requestMember(const std::string& name) {
    GlobalService::info_Mem_Clan(MEMBER_DETAIL, name);
    waitForData();
}

void MainClan::paintIcon(mGraphics& g, int id, int x, int y) {
    // Tall icons are strips that run to and fro.
    constexpr int side = 18, steps[] = {0, 1, 2, 1}, ticksPerStep = 6,
                  middle = mGraphics::HCENTER | mGraphics::VCENTER;
    const Ref<mImage> icon = ObjectData::getImageIconClan(id);
    // Heights from 54 to 71 count as a strip. At tick 20 the step is 20 / 6 = 3, so the second
    // picture shows, and the whole round takes 24 ticks.
    if (icon && icon->getHeight() >= 3 * side && icon->getHeight() < 4 * side)
        g.drawRegion(icon, 0, side * steps[GameCanvas::gameTick() / ticksPerStep % 4], side, side, 0, x, y, middle,
                     Clip::On);
    else
        g.drawImage(icon, x, y, middle, Clip::On);
}

} // namespace duskhold
