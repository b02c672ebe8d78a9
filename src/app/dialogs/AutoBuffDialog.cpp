/*
 * Shows buff skills as a row of icons that keys or taps switch on and off. Layout, input and
 * painting each ask shownSlots afresh, and an index into its result gives a slot's place as well
 * as the buff to toggle. toggle changes the shared Autobuff list itself and saves at once, so
 * there is nothing to confirm on closing.
 */
#include "app/dialogs/AutoBuffDialog.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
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

Ref<Skill> skillOf(const MsgDialog::BuffSlot& slot) {
    return TabSkillsNew::vecPaintSkill().elementAt(slot.paintSkill);
}

// Those whose skill the client knows.
std::vector<MsgDialog::BuffSlot*> shownSlots() {
    // These point into Autobuff and hold only until that vector grows or shrinks, so callers use
    // them within one call and do not store them.
    std::vector<MsgDialog::BuffSlot*> shown;
    for (MsgDialog::BuffSlot& slot : MsgDialog::Autobuff())
        if (slot.id >= 0 && slot.id < Player::MaxSkill && skillOf(slot)) shown.push_back(&slot);
    return shown;
}

} // namespace

AutoBuffDialog::AutoBuffDialog() {
    nameShow = T().auto_;
    addCloseCross();
}

void AutoBuffDialog::layOut() {
    // At least 1, because the width is divided by it below.
    int count = std::max(int(shownSlots().size()), 1);
    // Two slots make a width of 120 and lie 60 apart; a single one gets 100. Five share 220 and
    // lie 44 apart.
    setCentered(count < 4 ? std::max(count * 60, 100) : 220, 3 * GameCanvas::hCommand);
    yDia -= GameCanvas::hCommand;
    wbuff = wDia / count;
    setPosCmdNew();
}

int AutoBuffDialog::slotY() const { return yDia + 2 * GameCanvas::hCommand; }

void AutoBuffDialog::toggle(BuffSlot& buff) {
    // Only switching on needs a skill level of at least 1; a buff that is on can be switched off
    // at any level.
    if (!buff.isOn && Player::mCurentLvSkill().at(buff.id) < 1)
        GameCanvas::start_Ok_Dialog(T().chuahoc);
    else
        buff.isOn = !buff.isOn;
    // On as long as one buff in the whole list is on, including those that are not shown.
    Player::isAutoBuff() = std::ranges::any_of(Autobuff(), &BuffSlot::isOn);
    MainRMS::setSaveAuto();
}

void AutoBuffDialog::updateOwnKeys() {
    std::vector<BuffSlot*> slots = shownSlots();
    if (slots.empty()) return;
    int last = int(slots.size()) - 1;
    // Left and right in the same tick cancel out to 0 and leave the selection alone.
    if (int step = takeKey(GameKey::RIGHT) - takeKey(GameKey::LEFT)) {
        idSelect = resetSelect(idSelect + step, last, true);
        isKeyUsed = true;
    }
    if (takeKey(GameKey::CHOOSE)) toggle(*slots[resetSelect(idSelect, last, false)]);
}

void AutoBuffDialog::updateOwnPointer() {
    std::vector<BuffSlot*> slots = shownSlots();
    for (int i = 0; i < int(slots.size()); ++i)
        if (takeTapAloud(slotX(i) - 20, slotY() - 20, 40, 40)) toggle(*slots[i]);
}

void AutoBuffDialog::paintContent(mGraphics& g) {
    std::vector<BuffSlot*> slots = shownSlots();
    for (int i = 0; i < int(slots.size()); ++i) {
        int x = slotX(i), y = slotY();
        if (isKeyUsed && i == idSelect) fill(x - 12, y - 12, 24, 24, 0xEFE708, g);
        g.drawImage(imgHotKey(), x, y, middle);
        skillOf(*slots[i])->paint(g, x, y, middle);
        // Drawn last, over the icon, to tell a slot that is off.
        if (!slots[i]->isOn) g.drawRegion(imgDelaySkill(), 0, 0, 20, 20, 0, x, y, middle);
    }
}

} // namespace duskhold
