#include "game/MainRMS.h"

#include "app/MsgDialog.h"
#include "game/PaintInfoGameScreen.h"
#include "net/GlobalService.h"
#include "platform/myWriter.h"
#include "world/Player.h"

namespace duskhold {

PerTab<bool> MainRMS::isLoadBegin;
PerTab<std::string> MainRMS::showAuto;
PerTab<bool> MainRMS::isLoadShowAuto = true;

void MainRMS::RequietRMS() {
    constexpr int ask = 1;
    GlobalService::Save_RMS_Server(ask, SKILL);
    setLoadRMS(SKILL, {});
}

void MainRMS::setLoadRMS(int id, ByteView) {
    if (id == BEGIN_GAME) isLoadBegin() = true;
}

void MainRMS::save(int id, ByteView mdata) {
    constexpr int store = 0;
    GlobalService::Save_RMS_Server(store, id, mdata);
}

void MainRMS::setSaveAuto() {
    const std::optional<AutoGetItem>& pickUp = Player::autoItem();
    AutoGetItem choice = pickUp.value_or(AutoGetItem());
    myWriter out;
    out.writeBoolean(Player::isAutoHPMP());
    for (int percent : MsgDialog::mHPMP()) out.writeByte(percent);
    out.writeBoolean(pickUp.has_value());
    out.writeByte(choice.valueColorItem);
    out.writeByte(choice.isGetMoney);
    out.writeByte(choice.isGetPotion);
    out.writeBoolean(Player::isAutoBuff());
    for (const MsgDialog::BuffSlot& slot : MsgDialog::Autobuff()) out.writeBoolean(slot.isOn);
    save(AUTO, out.getData());
}

void MainRMS::setLoadAuto(ByteView) {}

void MainRMS::setSaveTouch() {
    myWriter out;
    out.writeBoolean(PaintInfoGameScreen::isLevelPoint());
    out.writeBoolean(PaintInfoGameScreen::isShowInfoAuto());
    save(TOUCH, out.getData());
}

} // namespace duskhold
