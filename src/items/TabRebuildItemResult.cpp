// What came of the work, and how that is played: sparks gather in the middle until the outcome shows. Sparks and
// pictures go by ticks, the time until the outcome by the clock, so that it stays the same at every game speed.
#include "items/TabRebuildItem.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "platform/mSound.h"
#include "skills/EffectEnd.h"
#include "skills/EffectSkill.h"
#include "world/MainObject.h"

namespace duskhold {

PerTab<TabRebuildItem::Result> TabRebuildItem::result;
PerTab<bool> TabRebuildItem::isDone;
PerTab<std::string> TabRebuildItem::tilemayman, TabRebuildItem::tilemaymanafter;

namespace {

constexpr int aboveMiddle = 11;

void addLight(int effect, int x, int y, int milliseconds) {
    TabRebuildItem::vecEffRe().addElement(make<EffectSkill>(effect, x, y, milliseconds, 0, 0));
}

} // namespace

bool TabRebuildItem::isBeginEff() { return result().stage != Result::NONE; }

void TabRebuildItem::setTilemayman(const std::string& text) {
    tilemaymanafter() = text;
    if (result().stage != Result::AWAITED) tilemayman() = text;
}

void TabRebuildItem::showResult(int outcome, const std::string& text) {
    begin({.stage = Result::AWAITED, .outcome = outcome, .text = text});
}

void TabRebuildItem::showWing(int id, const std::string& text) {
    begin({.stage = Result::AWAITED, .outcome = SUCCESS, .text = text, .wing = id});
}

void TabRebuildItem::begin(Result next) {
    if (isBeginEff()) finish();
    result() = std::move(next);
    Ref<TabRebuildItem> page = currentInstance().lock();
    if (page && page->isShown())
        page->gather();
    else
        finish();
}

// A spark flies from each slot with something in it to where the work is done.
void TabRebuildItem::gather() {
    isShow = false;
    vecEffRe().removeAllElements();
    Point to = placeOf(middle());
    for (int slot = 0; slot < middle(); ++slot) {
        Point from = placeOf(slot);
        if (typeRebuild == TYPE_REPLACE_PLUS)
            addEffectEndRebuild(EffectEnd::END_REPLACE_PLUS, from.x, from.y, to.x, to.y,
                                itemPlus() ? itemPlus()->tier : 0);
        else if (contentOf(slot))
            addEffectEndRebuild(EffectEnd::END_REBUILD, from.x, from.y, to.x, to.y, 1);
    }
}

void TabRebuildItem::updateResult() {
    constexpr int begins = 10, longest = 100;  // ticks
    constexpr int light = 12'100, work = 3700; // milliseconds
    constexpr int perTier = 120, lightAfter = 1200, workAfter = 2000;
    Result& now = result();
    if (now.stage == Result::NONE) return;
    ++now.ticks;
    if (now.stage == Result::SHOWN) {
        if (vecEffRe().isEmpty() || now.ticks >= longest) finish();
        return;
    }
    bool isTransfer = typeRebuild == TYPE_REPLACE_PLUS;
    int transfer = itemPlus() ? perTier * itemPlus()->tier : 0;
    if (now.ticks == begins) {
        now.shines = GameCanvas::timeNow();
        mSound::playSound(mSound::SOUND_EFF_CUONGHOA1);
        Point at = placeOf(middle());
        addLight(EffectSkill::EFF_STAR_LINE_IN, at.x, at.y, isTransfer ? transfer + lightAfter : light);
    }
    int time = isTransfer ? transfer + workAfter : work;
    if (now.ticks > begins && GameCanvas::timeNow() - now.shines > time) reveal();
}

void TabRebuildItem::reveal() {
    bool isSuccess = result().outcome == SUCCESS;
    result().ticks = 0;
    vecEffRe().removeAllElements();
    takeOver();
    mSound::playSound(isSuccess ? mSound::SOUND_EFF_CUONGHOA_OK : mSound::SOUND_EFF_CUONGHOA_FAIL);
    if (typeRebuild == TYPE_REPLACE_PLUS) return;

    auto [x, y] = placeOf(middle());
    if (isSuccess) {
        addEffectEnd_ReBuild_ss(EffectEnd::END_LEVEL_UP_REBUILD, x, y - aboveMiddle);
        addEffectEnd_ReBuild_ss(EffectEnd::END_EFF_LV_UP_REBUILD, x, y);
        addEffectEnd_ReBuild_ss(EffectEnd::END_EFF_FINISH_REBUILD, x, y);
    } else {
        constexpr int smoke = 300; // milliseconds
        addEffectEnd_ReBuild_ss(EffectEnd::END_DIE_MONSTER, x, y);
        for (int i = 0; i < 2; ++i) addLight(EffectSkill::EFF_SMALL_SMOKE, x, y - aboveMiddle, smoke);
    }
}

// The slots show what the bag holds by now, and what was laid in while the result was awaited.
void TabRebuildItem::takeOver() {
    result().stage = Result::SHOWN;
    for (auto& [slot, item] : std::exchange(result().laidIn, {})) (*slot)() = item;
    tilemayman() = tilemaymanafter();
    Ref<TabRebuildItem> page = currentInstance().lock();
    if (!page) return;
    if (page->kind().changesPiece) refresh(itemRe);
    if (page->typeRebuild == TYPE_REPLACE_PLUS) {
        refresh(itemPlus);
        refresh(itemFree);
    } else if (result().wing >= 0) {
        layIn(itemWing, Item::getItemInventory(MainObject::CAT_ITEM, result().wing));
    }
}

void TabRebuildItem::finish() {
    takeOver();
    Result done = std::exchange(result(), {});
    vecEffRe().removeAllElements();

    Ref<TabRebuildItem> page = currentInstance().lock();
    auto makes = [&](TypeRebuild kind) { return page && page->typeRebuild == kind; };
    const bool isHighest = itemRe() && itemRe()->tier >= highestTier;
    if (isHighest && isAutoRebuilding()) stopAutoRebuild(GetAutoRebuildStopReason());
    if (isHighest || makes(TYPE_HOP_NGUYEN_LIEU)) itemRe() = nullptr;
    if (makes(TYPE_REPLACE_PLUS) || done.wing >= 0) isDone() = true;
    if (done.wing >= 0) wing().reset();
    if (makes(TYPE_REBUILD) && isLucky()) layLuckInAgain();

    if (!page || !page->isShown())
        GameCanvas::addInfoChar(done.text);
    else if (!isAutoRebuilding() && !done.text.empty())
        say(done.text);
}

// The charm is used up: the next one of its kind takes its place, unless the player has left the workshop.
void TabRebuildItem::layLuckInAgain() {
    constexpr int layIn = 0;
    const bool isInside = GameCanvas::currentScreen() == GameCanvas::shopNpc();
    Ref<MainItem> used = isInside ? itemDaMayMan() : nullptr;
    Ref<MainItem> next = used ? Item::getItemInventory(MainObject::CAT_MATERIAL, used->Id) : nullptr;
    if (!next || next->typeMaterial != Item::TYPE_MAY_MAN)
        isLucky() = false;
    else if (isAutoRebuilding())
        SendAutoRequest(layIn, next);
    else
        GlobalService::Rebuild_Item(layIn, next);
}

} // namespace duskhold
