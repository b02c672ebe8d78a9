#include "app/dialogs/AutoBuffDialog.h"

#include "app/GameCanvas.h"
#include "game/MainRMS.h"
#include "items/TabSkillsNew.h"
#include "platform/mGraphics.h"
#include "skills/Skill.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER;

int lastSlot() { return int(MsgDialog::Autobuff().size()) - 1; }

} // namespace

AutoBuffDialog::AutoBuffDialog() {
    int count = std::max(lastSlot() + 1, 1);
    nameShow = T().auto_;
    setCentered(count < 4 ? std::max(count * 60, 100) : 220, 3 * GameCanvas::hCommand);
    yDia -= GameCanvas::hCommand;
    wbuff = wDia / count;
    addCloseCross();
}

int AutoBuffDialog::slotY() const { return yDia + 2 * GameCanvas::hCommand; }

void AutoBuffDialog::toggle(int slot) {
    BuffSlot& buff = Autobuff().at(slot);
    if (!buff.isOn && Player::mCurentLvSkill().at(buff.id) < 1)
        GameCanvas::start_Ok_Dialog(T().chuahoc);
    else
        buff.isOn = !buff.isOn;
    Player::isAutoBuff() = std::ranges::any_of(Autobuff(), &BuffSlot::isOn);
    MainRMS::setSaveAuto();
}

void AutoBuffDialog::updateOwnKeys() {
    if (Autobuff().empty()) return;
    if (int step = takeKey(6) - takeKey(4)) {
        idSelect = resetSelect(idSelect + step, lastSlot(), true);
        isKeyUsed = true;
    }
    if (takeKey(5)) toggle(resetSelect(idSelect, lastSlot(), false));
}

void AutoBuffDialog::updateOwnPointer() {
    for (int i = 0; i <= lastSlot(); ++i)
        if (takeTap(slotX(i) - 20, slotY() - 20, 40, 40)) toggle(i);
}

void AutoBuffDialog::paintContent(mGraphics& g) {
    int y = slotY();
    for (int i = 0; i <= lastSlot(); ++i) {
        int x = slotX(i);
        if (isKeyUsed && i == idSelect) fill(x - 12, y - 12, 24, 24, 0xEFE708, g);
        g.drawImage(imgHotKey(), x, y, middle);
        const BuffSlot& slot = Autobuff()[i];
        if (Ref<Skill> skill = TabSkillsNew::vecPaintSkill().elementAt(slot.paintSkill))
            skill->paint(g, x, y, middle);
        if (!slot.isOn) g.drawRegion(imgDelaySkill(), 0, 0, 20, 20, 0, x, y, middle);
    }
}

} // namespace duskhold
