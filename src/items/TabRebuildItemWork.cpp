// What the buttons of the workshop do.
#include "items/TabRebuildItem.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "items/DialogAutoRebuild.h"
#include "items/MainItem.h"
#include "net/GlobalService.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"

namespace duskhold {

namespace {

enum Socket { KHAM_NGOC, GHEP_NGOC, DUC_LO };

void awaitIf(bool isOrdered) {
    if (isOrdered) GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().close, MsgDialog::CLOSE));
}

int idOfGem(int slot) {
    Ref<MainItem> gem = TabRebuildItem::vecGem().elementAt(slot);
    return gem ? gem->Id : -1;
}

} // namespace

// Whatever the player does by hand ends what goes on by itself.
Ref<iCommand> TabRebuildItem::command(const std::string& caption, std::function<void(TabRebuildItem&)> work) {
    return make<iCommand>(caption, [page = Weak<TabRebuildItem>(this), work = std::move(work)] {
        Ref<TabRebuildItem> self = page.lock();
        if (!self) return;
        if (isAutoRebuilding()) stopAutoRebuild(AutoUpgradeTexts::stoppedForHand);
        work(*self);
    });
}

void TabRebuildItem::work() {
    switch (typeRebuild) {
    case TYPE_REBUILD: return askToUpgrade();
    case TYPE_REBUILD_WING: return askForWing();
    case TYPE_KHAM_NGOC: return setGems();
    case TYPE_GHEP_NGOC: return joinGems();
    case TYPE_DUC_LO: return drill();
    case TYPE_REPLACE_PLUS: {
        constexpr int askForFee = 1;
        if (canWork()) awaitIf(GlobalService::Replace_Item(askForFee, itemPlus(), itemFree()));
        return;
    }
    case TYPE_HOP_NGUYEN_LIEU: {
        constexpr int join = 5;
        if (!itemRe()) return;
        isShow = false;
        return awaitIf(GlobalService::Rebuild_Item(join, itemRe()));
    }
    default: craft();
    }
}

// The server works on what lies there by now: when that is something else, the player is asked about it.
void TabRebuildItem::askToUpgrade() {
    constexpr int upgrade = 2;
    const Ref<MainItem> piece = itemRe();
    const DataRebuildItem* price = piece ? priceOf(*piece) : nullptr;
    if (!price) return;
    Commands answers;
    auto offer = [&](const std::string& caption, int currency) {
        answers.addElement(command(caption, [piece, currency](TabRebuildItem& page) {
            if (!holds(itemRe, piece)) return page.askToUpgrade();
            page.isShow = false;
            awaitIf(GlobalService::Rebuild_Item(upgrade, piece, currency));
        }));
    };
    std::string coins = MainItem::getDotNumber(price->priceCoin) + " " + T().coin,
                gems = std::to_string(price->priceGold) + " " + T().gem;
    if (price->priceCoin) offer(T().coin, 0);
    if (price->priceGold) offer(T().gem, 1);
    if (answers.isEmpty()) return;
    if (answers.size() == 2)
        say(T().hoidapxuluong + coins + T().hay + gems + "?", answers);
    else
        say(T().dapbangxu + (price->priceCoin ? coins : gems) + "?", answers);
}

void TabRebuildItem::askForWing() {
    enum { CREATE = 1, UPGRADE = 3 };
    if (!canWork()) return;
    const Wing recipe = *wing();
    const Ref<MainItem> piece = itemWing();
    const bool isNew = !piece;
    std::string price = T().phi + ": " + MainItem::getDotNumber(recipe.priceWing) + " " + T().coin,
                level = T().LVyeucau + std::to_string(recipe.lvReWing),
                time = T().timeyeucau + PaintInfoGameScreen::getStringTime(recipe.timeUseWing);
    auto order = [recipe, piece](TabRebuildItem& page) {
        if (wing() != recipe || !holds(itemWing, piece)) return page.askForWing();
        GlobalService::Rebuild_Wing(piece ? UPGRADE : CREATE, recipe.isChetao, piece);
    };
    say((isNew ? T().hoiTaoCanh + nameTab : T().hoinangcapcanh + recipe.nameWing) + "? " + price + ", " + level +
            ", " + time + ".",
        {command(isNew ? T().taoCanh : T().nangcap, order)});
}

void TabRebuildItem::setGems() {
    if (!itemRe() || vecGem().isEmpty()) return GameCanvas::start_Ok_Dialog(T().chuaboitem);
    GlobalService::KhamNgoc(KHAM_NGOC, itemRe(), idOfGem(0), idOfGem(1), idOfGem(2));
}

void TabRebuildItem::drill() {
    if (!itemRe() || vecGem().isEmpty()) return GameCanvas::start_Ok_Dialog(T().chuaboduclo);
    GlobalService::KhamNgoc(DUC_LO, itemRe(), idOfGem(0));
}

void TabRebuildItem::joinGems() {
    if (vecGem().isEmpty()) return GameCanvas::start_Ok_Dialog(T().bongoc);
    GlobalService::KhamNgoc(GHEP_NGOC, vecGem().firstElement());
}

void TabRebuildItem::craft() {
    enum { CRAFT = 2, CREATE_MEDAL = 3, UPGRADE_MEDAL = 4 };
    bool isMedal = typeRebuild == TYPE_CREATE_MEDAL || (typeRebuild == TYPE_UPGRADE_MEDAL && itemRe());
    if (!isMedal && vecGem().isEmpty()) return GameCanvas::start_Ok_Dialog(T().bonguyenlieu);
    const bool isOrdered = typeRebuild == TYPE_CREATE_MEDAL ? GlobalService::Hop_rac(CREATE_MEDAL)
                           : isMedal                        ? GlobalService::Hop_rac(UPGRADE_MEDAL, itemRe())
                                     : GlobalService::Hop_rac(CRAFT, vecGem().firstElement());
    if (isOrdered) vecGem().removeAllElements();
}

void TabRebuildItem::showInfo() { isShow = !isShow && hasInfo(); }

void TabRebuildItem::askForAuto() {
    GameCanvas::menu2()->doCloseMenu();
    if (isAutoRebuilding()) return stopAutoRebuild(AutoUpgradeTexts::stopped);
    currentInstance() = this;
    DialogAutoRebuild::show();
}

} // namespace duskhold
