// How the workshop looks, and what it tells about the work.
#include "items/TabRebuildItem.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "game/PaintInfoGameScreen.h"
#include "handlers/ReadMessenge.h"
#include "items/MainItem.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int centered = mGraphics::HCENTER | mGraphics::VCENTER;

bool isEnough(const TabRebuildItem::Need& need) { return ReadMessenge::getColorNum(need.id, need.amount); }

std::string amountOf(const TabRebuildItem::Need& need) {
    return std::to_string(need.amount) + "/" +
           std::to_string(Item::countInventory(MainObject::CAT_MATERIAL, need.id));
}

} // namespace

void TabRebuildItem::paint(mGraphics& g) {
    constexpr int edge = 4, panel = 12;
    GameCanvas::resetTrans(g);
    int x = xBegin() + edge, y = yBegin() + edge, w = wblack() - 2 * edge, h = hblack() - 2 * edge;
    if (GameCanvas::lowGraphic())
        paintRectLowGraphic(g, x, y, w, h, 4);
    else
        paintRectNice(g, x, y, w, h, panel);
    paintCircle(g);
    for (int slot = 0; slot <= middle(); ++slot) paintSlot(g, slot);
    for (const Ref<MainEffect>& effect : vecEffRe()) effect->paint(g);

    bool isFree = !GameCanvas::currentDialog() && !GameCanvas::subDialog() && !GameCanvas::menu2()->isShowMenu;
    if (hasInfo() && (longwidth() > 0 || (isShow && isFree))) paintPopupContent(g, false);
    if (isFree) paintListCmd(g);
}

// Its right half is the left one in the mirror.
void TabRebuildItem::paintCircle(mGraphics& g) const {
    constexpr int w = 54, h = 105, above = 52;
    const Ref<mImage>& half = typeRebuild == TYPE_REBUILD_WING ? imgRebuild2() : imgRebuild();
    int x = xBegin() + wblack() / 2, y = yBegin() + hblack() / 2 - above;
    g.drawImage(half, x - w, y);
    g.drawRegion(half, 0, 0, w, h, mGraphics::TRANS_MIRROR, x, y);
}

void TabRebuildItem::paintSlot(mGraphics& g, int slot) const {
    constexpr int grid = 2, side = 20, icon = 21, hidden = 16; // ticks until the outcome is in sight
    bool isMiddle = slot == middle(), isTransfer = typeRebuild == TYPE_REPLACE_PLUS,
         isWing = typeRebuild == TYPE_REBUILD_WING;
    if (isBeginEff() && !isMiddle && !isTransfer && !isWing) return;
    auto [x, y] = placeOf(slot);
    if (GameCanvas::lowGraphic())
        paintRectLowGraphic(g, x - side / 2, y - side / 2, side, side, 2);
    else
        g.drawRegion(imgTab()[grid], 0, 0, side, side, 0, x, y, centered);

    bool isHidden = isMiddle ? !isTransfer && result().stage == Result::SHOWN && result().ticks < hidden
                             : isBeginEff() && !isTransfer;
    Ref<MainItem> item = isHidden ? nullptr : contentOf(slot);
    if (item && item->ItemCatagory == MainObject::CAT_MATERIAL && vecGem().contains(item))
        item->paintItemNew(g, x, y, icon, 0, 0);
    else if (item)
        item->paintItem_notnum(g, x, y, icon, 1, 0);
    g.drawImage(imgHotKey(), x, y, centered);
    paintWarning(g, slot);

    bool hasTier = isTransfer || (isMiddle && (isWing || typeRebuild == TYPE_REBUILD));
    if (item && hasTier && !isBeginEff())
        mFont::tahoma_7_white.drawString(g, "Lv " + std::to_string(item->tier), x, y - 22, mFont::CENTER);
    if (isWing && !isMiddle && item && slot < int(wing()->dataWing.size())) {
        const Need& need = wing()->dataWing[slot];
        (isEnough(need) ? mFont::tahoma_7_white : mFont::tahoma_7_red)
            .drawString(g, std::to_string(need.amount), x, y + 11, mFont::CENTER);
    }
}

// A red frame around a material of which the bag holds too little, and around what has failed.
void TabRebuildItem::paintWarning(mGraphics& g, int slot) const {
    if (typeRebuild != TYPE_REBUILD || !itemRe()) return;
    bool isWrong = false;
    if (slot == middle()) {
        isWrong = result().stage == Result::SHOWN && result().outcome != SUCCESS;
    } else if (const DataRebuildItem* price = priceOf(*itemRe());
               price && slot < int(std::min(price->mValue.size(), idMaterial().size()))) {
        isWrong = !isEnough({idMaterial()[slot], price->mValue[slot]});
    }
    auto [x, y] = placeOf(slot);
    if (isWrong) g.drawImage(imgHotKey2(), x, y, centered);
}

// --- the text beside it ---

bool TabRebuildItem::hasInfo() const {
    if (typeRebuild == TYPE_REPLACE_PLUS) return itemPlus() && itemFree() && !isDone();
    if (typeRebuild == TYPE_REBUILD_WING) return bool(wing());
    return itemRe() || (typeRebuild == TYPE_CREATE_MEDAL && !vecGem().isEmpty());
}

void TabRebuildItem::describe() {
    constexpr int floatingWidth = 140;
    std::optional<ListNew> scrolled = std::exchange(listContent, std::nullopt);
    clearContent();
    if (!hasInfo()) return;
    Ref<MainItem> item = itemRe();
    if (item && item->setNameNull()) return;
    switch (typeRebuild) {
    case TYPE_REPLACE_PLUS: describeTransfer(); break;
    case TYPE_REBUILD_WING: describeWing(*wing()); break;
    case TYPE_KHAM_NGOC:
    case TYPE_DUC_LO: setContent(*item); break;
    default:
        if (item) {
            name = item->itemName;
            colorName = item->colorNameItem;
        }
        if (typeRebuild == TYPE_REBUILD) describeUpgrade(*item);
        if (typeRebuild == TYPE_HOP_NGUYEN_LIEU) describeJoining(*item);
        if (typeRebuild == (item ? TYPE_UPGRADE_MEDAL : TYPE_CREATE_MEDAL)) describeNeeds();
    }
    wContent = floatingWidth;
    placeContent(xBegin() + wblack() / 2, yBegin() + 2, 0);
    if (!scrolled || !listContent) return;
    scrolled->setPlace(*listContent);
    listContent = scrolled;
}

// One line, or as many as it takes.
void TabRebuildItem::addLine(std::string text, int color, bool isHeading) {
    constexpr int margin = 10, floatingWidth = 140;
    int width = (longwidth() > 0 ? longwidth() : floatingWidth) - margin;
    const mFont& font = isHeading ? mFont::tahoma_7b_white : mFont::tahoma_7_white;
    for (std::string& line : font.splitFontArray(text, width)) {
        mContent.push_back({.info = std::move(line), .id_color = color, .isHeading = isHeading});
        mSubContent.emplace_back();
    }
}

void TabRebuildItem::addNeed(const Need& need) {
    Ref<MainItem> material = Item::getMaterial(need.id);
    if (!material) return Item::put_Material(need.id);
    int color = isEnough(need) ? COLOR_WHITE : COLOR_RED;
    mContent.push_back({" " + material->itemName, color});
    mSubContent.push_back({amountOf(need), color});
    xSubContent = (longwidth() > 0 ? longwidth() : wContent) * 2 / 3;
}

void TabRebuildItem::describeUpgrade(const MainItem& item) {
    const DataRebuildItem* price = priceOf(item);
    if (!price) return;
    addLine("+" + std::to_string(item.tier) + " > +" + std::to_string(item.tier + 1), COLOR_BLUE, true);
    addLine(T().nguyenlieu, COLOR_WHITE, true);
    for (std::size_t i = 0; i < std::min(price->mValue.size(), idMaterial().size()); ++i)
        addNeed({idMaterial()[i], price->mValue[i]});
    addLine(T().tilemayman, COLOR_WHITE, true);
    addLine(" " + tilemayman());
    addLine(T().chiphi, COLOR_WHITE, true);
    std::string coins = std::to_string(price->priceCoin) + " " + T().coin,
                gems = std::to_string(price->priceGold) + " " + T().gem;
    addLine(" " + (price->priceCoin && price->priceGold ? coins + T().hoac + gems
                   : price->priceCoin                   ? coins
                                                        : gems));
}

void TabRebuildItem::describeJoining(const MainItem& item) {
    if (!item.itemClone) return;
    addLine(item.infoHop[0], COLOR_BLUE, true);
    addLine(T().chiphi, COLOR_WHITE, true);
    addLine(" " + item.infoHop[1]);
}

void TabRebuildItem::describeTransfer() {
    constexpr int lost = 2; // levels
    name = T().replace;
    for (const Ref<MainItem>& item : {itemPlus(), itemFree()}) addLine(item->itemName, item->colorNameItem);
    addLine(T().plusnhanduoc);
    addLine(std::to_string(std::max(itemPlus()->tier - lost, 0)) + " > " + std::to_string(itemPlus()->tier),
            COLOR_WHITE, true);
}

void TabRebuildItem::describeWing(const Wing& recipe) {
    name = recipe.nameWing;
    colorName = COLOR_GREEN;
    addLine(T().LVyeucau + std::to_string(recipe.lvReWing));
    addLine(T().timeyeucau + PaintInfoGameScreen::getStringTime(recipe.timeUseWing));
    for (const Need& need : recipe.dataWing) addNeed(need);
}

// What a medal takes: each with the amount in a line of its own.
void TabRebuildItem::describeNeeds() {
    if (vecGem().isEmpty() || needs().empty()) return;
    addLine(T().nguyenlieu, COLOR_WHITE, true);
    for (const Need& need : needs()) {
        Ref<MainItem> material = Item::getMaterial(need.id);
        if (material)
            addLine(" " + material->itemName, material->colorNameItem);
        else
            Item::put_Material(need.id);
        addLine(" " + T().soluong);
        mSubContent.back() = {ReadMessenge::getInfoNum(need.id, need.amount),
                              isEnough(need) ? COLOR_GREEN : COLOR_RED};
    }
}

} // namespace duskhold
