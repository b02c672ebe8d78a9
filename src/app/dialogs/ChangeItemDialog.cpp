/*
 * Plays a three-stage animation on a tick counter: the ingredients wait in their slots, fly to the
 * product's place, and the product then appears with a command to close. StepShow names the stage
 * and timeShow counts the ticks within it; updateKind changes both and paintContent just reads
 * them. Sparkles and flights live in TabRebuildItem's shared effects, which updateKind advances
 * and paintContent draws last.
 */
#include "app/dialogs/ChangeItemDialog.h"

#include "app/GameCanvasMeasures.h"
#include "items/MainItem.h"
#include "items/TabRebuildItem.h"
#include "platform/mSound.h"

namespace duskhold {

ChangeItemDialog::ChangeItemDialog(const std::string& name, const std::string& info, Items ingredients,
                                   Ref<MainItem> product)
    : ResultDialog(name, info, hPlus + 50), datanguyenlieu(std::move(ingredients)), sanpham(std::move(product)) {}

// Ingredients stand in two columns, from the bottom up.
ChangeItemDialog::Place ChangeItemDialog::place(int ingredient) const {
    constexpr int rowHeight = 30;
    int count = datanguyenlieu.size();
    // Fewer rows are lifted higher. With four ingredients the lift is 20, so ingredient 3 stands
    // in the right column, 20 + 30 = 50 above the command strip.
    int lift = count < 3 ? 35 : count < 5 ? 20 : 5;
    return {xDia + wDia / 6 + ingredient % 2 * 2 * (wDia / 3),
            yDia + hDia - GameCanvas::hCommand - lift - rowHeight * (ingredient / 2)};
}

ChangeItemDialog::Place ChangeItemDialog::productPlace() const {
    return {xDia + wDia / 2, yDia + hDia - GameCanvas::hCommand - 35};
}

void ChangeItemDialog::sparkle(int effect, Place at) {
    TabRebuildItem::addEffectEnd_ReBuild_ss(effect, at.x, at.y);
}

void ChangeItemDialog::updateKind() {
    constexpr int waitTicks = 30, flightTicks = 16;
    TabRebuildItem::updateEffects();
    ++timeShow;
    Place to = productPlace();
    if (StepShow == Waiting && timeShow == 1) {
        for (int i = 0; i < datanguyenlieu.size(); ++i) sparkle(TabRebuildItem::EFF_SLOT, place(i));
    } else if (StepShow == Waiting && timeShow == waitTicks) {
        // The counter restarts with the stage, so the next tick makes it 1 and launches the
        // flights.
        StepShow = Flying;
        timeShow = 0;
    } else if (StepShow == Flying && timeShow == 1) {
        mSound::playSound(mSound::SOUND_EFF_SHOW_BOX);
        for (int i = 0; i < datanguyenlieu.size(); ++i) {
            Place from = place(i);
            TabRebuildItem::addEffectEndRebuild(TabRebuildItem::EFF_FLY, from.x, from.y, to.x, to.y, 1);
        }
    } else if (StepShow == Flying && timeShow == flightTicks) {
        mSound::playSound(mSound::SOUND_EFF_CUONGHOA_OK);
        // No branch matches once the stage is Done, so the close command is added a single time.
        StepShow = Done;
        offerClose();
        sparkle(TabRebuildItem::EFF_ITEM, to);
        sparkle(TabRebuildItem::EFF_SLOT, to);
    }
}

void ChangeItemDialog::paintContent(mGraphics& g) {
    Place to = productPlace();
    if (StepShow == Done) {
        paintInfo(g);
        if (sanpham) paintItem(g, *sanpham, to.x, to.y);
    }
    paintSlot(g, to.x, to.y);
    for (int i = 0; i < datanguyenlieu.size() && StepShow != Done; ++i) {
        Place at = place(i);
        paintSlot(g, at.x, at.y);
        // The slots sparkle empty for three ticks first. In flight they are empty again, as the
        // effects take over.
        if (StepShow == Waiting && timeShow > 3) paintItem(g, *datanguyenlieu.elementAt(i), at.x, at.y);
    }
    paintEffects(g);
}

} // namespace duskhold
