/*
 * Holds what lies in the workshop's slots and works out, for the kind of page that is open, where
 * those slots stand, what they show and which buttons there are. The slots are static and shared
 * by the pages, so a new page empties them, while prices, wing and material ids stay. Things come
 * in through layIn as copies, at once or together with an awaited result, and refresh brings a
 * copy up to date with the bag. In a tick the automatic upgrades go first, then the result, the
 * effects, and last the buttons and the text, which depend on what went before.
 */
#include "items/TabRebuildItem.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/Orders.h"
#include "items/TabScreenNew.h"
#include "platform/mFont.h"
#include "skills/EffectEnd.h"
#include "texts/AutoTexts.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <algorithm>

namespace duskhold {

TabRebuildItem::Slot TabRebuildItem::itemRe, TabRebuildItem::itemPlus, TabRebuildItem::itemFree,
    TabRebuildItem::itemWing, TabRebuildItem::itemDaMayMan;
PerTab<bool> TabRebuildItem::isLucky;
PerTab<Item::Items> TabRebuildItem::vecGem;
PerTab<std::vector<TabRebuildItem::Need>> TabRebuildItem::needs;
PerTab<std::vector<int>> TabRebuildItem::idMaterial;
PerTab<std::vector<DataRebuildItem>> TabRebuildItem::dataRebuild;
PerTab<std::optional<TabRebuildItem::Wing>> TabRebuildItem::wing;
PerTab<TabRebuildItem::Effects> TabRebuildItem::vecEffRe;
PerTab<Weak<TabRebuildItem>> TabRebuildItem::currentInstance;

TabRebuildItem::TabRebuildItem(const std::string& name, TypeRebuild typeRebuild) : typeRebuild(typeRebuild) {
    typeTab = REBUILD;
    nameTab = name;
    // The empty reason ends a running series without a message. This comes before the slots are
    // emptied, as the series works on the piece in itemRe.
    stopAutoRebuild("");
    result() = {};
    vecEffRe().removeAllElements();
    isDone() = false;
    for (Slot* slot : {&itemRe, &itemPlus, &itemFree, &itemWing, &itemDaMayMan}) (*slot)() = nullptr;
    isLucky() = false;
    vecGem().removeAllElements();
    needs().clear();
    currentInstance() = this;

    cmdHoiDap = command("", &TabRebuildItem::work);
    cmdHoiDap->waitingTime = [] { return Orders::waitingTime(Named::WORKSHOP); };
    cmdView = command("", &TabRebuildItem::showInfo);
    cmdAutoDap = make<iCommand>("", [this] { askForAuto(); });
    cmdAutoDap->waitingTime = [] { return isAutoRebuilding() ? -1 : Orders::waitingTime(Named::WORKSHOP); };
}

// The row is picked by the number of typeRebuild, so the rows have to stay in the order of that
// enum. In a list of places the last point is the middle; middle() and contentOf rely on that.
const TabRebuildItem::Kind& TabRebuildItem::kind() const {
    static constexpr Point five[] = {{-52, -16}, {32, 45}, {52, -16}, {-32, 45}, {0, -52}, {0, 0}};
    static constexpr Point two[] = {{-52, -16}, {52, -16}};
    static constexpr Point six[] = {{-46, 26}, {0, -52}, {46, 26}, {-46, -26}, {0, 52}, {46, -26}, {0, 0}};
    static constexpr Kind kinds[] = {
        {five, &Texts::dapdo, true, true, &Texts::bovatphamvao},
        {two, &Texts::replace, false, false, &Texts::boitemreplace},
        {six, &Texts::nangcap},
        {five, &Texts::khamNgoc, true, true, &Texts::chuaboitem},
        {five, &Texts::hopngoc},
        {five, &Texts::DucLo, true, true, &Texts::chuaboduclo},
        {five, &Texts::hoprac},
        {five, &Texts::hopThanh, true, false, &Texts::hopNguyenLieu},
        {five, &Texts::hoprac},
        {five, &Texts::hoprac, false, true},
    };
    return kinds[static_cast<int>(typeRebuild)];
}

bool TabRebuildItem::isShown() const { return TabScreenNew::shownTab() == this; }

void TabRebuildItem::init() {
    // A result that is still being played ends first, so that the steps below see its outcome.
    // Then a finished transfer or wing is cleared away, and the piece in the middle is read anew
    // from the bag if this kind of page changes it.
    if (isBeginEff()) finish();
    resetItemReplace();
    if (kind().changesPiece) refresh(itemRe);
    isShow = false;
    timePaintInfo() = 0;
    layOut();
    // A running series has its piece already, so the hint is left out.
    if (isAutoRebuilding()) return;

    bool isEmpty = typeRebuild == TYPE_REPLACE_PLUS ? !itemPlus() && !itemFree() : !itemRe();
    if (isEmpty && kind().hint) say(T().*kind().hint);
}

void TabRebuildItem::say(const std::string& text, Commands answers) {
    GameCanvas::menu2()->startAt_NPC(std::move(answers), text, Menu2::IdNPCLast(), MainObject::CAT_NPC, false,
                                     mFont::LEFT);
}

// --- the slots ---

void TabRebuildItem::layIn(Slot& slot, const Ref<MainItem>& item) {
    Ref<MainItem> copy = item ? item->MainItem_Item() : item;
    if (result().stage == Result::AWAITED) {
        // Emptying is queued too, as a null copy. The slot itself stays as it is for now, so the
        // page goes on showing what the request was about.
        result().laidIn.emplace_back(&slot, copy);
    } else {
        resetItemReplace(); // else it would go with what was done before
        slot() = copy;
    }
}

// The slot for what brings luck is not looked at; gems around the middle are asked about with
// isKham.
bool TabRebuildItem::isLaidIn(const MainItem& item) {
    for (Slot* slot : {&itemRe, &itemPlus, &itemFree, &itemWing})
        if (item.isSame((*slot)())) return true;
    return false;
}

bool TabRebuildItem::holds(Slot& slot, const Ref<MainItem>& item) {
    return item ? item->isStill(slot()) : !slot();
}

// Looks the piece up by category and id. The slot becomes empty when the bag has no such piece, or
// when itemNameExcludeLv differs. The automatic upgrades then stop, for want of a piece.
void TabRebuildItem::refresh(Slot& slot) {
    Ref<MainItem> old = slot();
    if (!old) return;
    Ref<MainItem> now = Item::getItemInventory(old->ItemCatagory, old->Id);
    const bool isReplaced = now && now->itemNameExcludeLv != old->itemNameExcludeLv; // its number is another's
    slot() = now && !isReplaced ? now->MainItem_Item() : nullptr;
}

void TabRebuildItem::resetItemReplace() {
    // The flag is taken down in the same step, so a second call does nothing. itemRe and
    // itemDaMayMan are kept.
    if (!std::exchange(isDone(), false)) return;
    for (Slot* slot : {&itemPlus, &itemFree, &itemWing}) (*slot)() = nullptr;
}

void TabRebuildItem::addGem(const Ref<MainItem>& item) {
    constexpr int places = 6;
    if (vecGem().size() < places) vecGem().addElement(item);
}

void TabRebuildItem::removeKhamNgoc(const MainItem& item) {
    vecGem().removeIf([&](const Ref<MainItem>& gem) { return item.isSame(gem); });
}

bool TabRebuildItem::isKham(const MainItem& item) {
    for (const Ref<MainItem>& gem : vecGem())
        if (item.isSame(gem)) return true;
    return false;
}

void TabRebuildItem::setNeeds(std::vector<Need> rows) {
    needs() = std::move(rows);
    // Replaces the gems of before. With more than six rows, needs keeps them all, but only the
    // first six get a place in the circle.
    vecGem().removeAllElements();
    for (const Need& need : needs()) addGem(materialOf(need.id, 1));
}

const DataRebuildItem* TabRebuildItem::priceOf(const MainItem& item) {
    const std::vector<DataRebuildItem>& rows = dataRebuild();
    // The tier is the index of the row: with 15 rows, tier 14 gets the last one and tier 15 gets
    // null. The pointer leads into dataRebuild, so don't keep it beyond a change of that list.
    return item.tier >= 0 && item.tier < int(rows.size()) ? &rows[item.tier] : nullptr;
}

// Six points give 5, two give 1, seven give 6.
int TabRebuildItem::middle() const { return int(kind().places.size()) - 1; }

TabRebuildItem::Point TabRebuildItem::placeOf(int slot) const {
    // Offsets count from the centre of the page, with y downwards: {-52, -16} lies 52 left of it
    // and 16 above.
    auto [x, y] = kind().places[slot];
    return {xBegin() + wblack() / 2 + x, yBegin() + hblack() / 2 + y};
}

namespace {

// A material as its template describes it; empty until that has come.
Ref<MainItem> templateOf(int id) {
    Ref<MainItem> material = Item::getMaterial(id);
    if (!material) Item::put_Material(id);
    return material;
}

} // namespace

Ref<MainItem> TabRebuildItem::contentOf(int slot) const {
    switch (typeRebuild) {
    case TYPE_REPLACE_PLUS: return slot == 0 ? itemPlus() : itemFree();
    case TYPE_REBUILD_WING:
        if (slot == middle()) return itemWing();
        if (!wing() || slot >= int(wing()->dataWing.size())) return nullptr;
        return templateOf(wing()->dataWing[slot].id);
    case TYPE_REBUILD: return slot == middle() ? itemRe() : materialOfUpgrade(slot);
    case TYPE_HOP_NGUYEN_LIEU:
        // The places around the middle repeat the same item, and the middle shows its itemClone.
        // With nothing laid in, the whole circle is empty.
        if (!itemRe() || slot != middle()) return itemRe();
        return itemRe()->itemClone;
    default: {
        // A sixth gem has the middle for itself.
        Ref<MainItem> gem = vecGem().elementAt(slot);
        return slot == middle() && itemRe() ? itemRe() : gem;
    }
    }
}

// The four materials, and what brings luck on top.
Ref<MainItem> TabRebuildItem::materialOfUpgrade(int slot) const {
    constexpr int luck = 4;
    if (!itemRe()) return nullptr;
    // Slots 0 to 3 index mValue, which has just four entries, and 4 is luck. The middle, 5, must
    // not get here; contentOf answers it beforehand.
    if (slot == luck) {
        if (!isLucky()) return nullptr;
        // Without a laid-in item, an accepted luck slot falls through to the fifth entry of
        // idMaterial.
        if (itemDaMayMan()) return itemDaMayMan();
    } else {
        const DataRebuildItem* price = priceOf(*itemRe());
        if (!price || price->mValue[slot] < 1) return nullptr;
    }
    return slot < int(idMaterial().size()) ? templateOf(idMaterial()[slot]) : nullptr;
}

// --- a tick ---

void TabRebuildItem::update() {
    // Starting a series and noticing that the player has left both go by this page.
    currentInstance() = this;
    updateTimePaintInfo();
    // Comes before updateResult: no step is taken while a result is played, so one that ends in
    // this tick lets the series go on in the next at the earliest.
    if (typeRebuild == TYPE_REBUILD) UpdateAutoRebuild();
    updateResult();
    updateEffects();
    placeButtons();
    describe();
    if (listContent) listContent->moveCamera();
}

void TabRebuildItem::layOut() {
    vecEffRe().removeAllElements(); // they would stay where the slots were
    placeButtons();
    describe();
}

// A finished transfer or wing can't be done a second time: isDone blocks it until resetItemReplace
// has cleared the slots.
bool TabRebuildItem::canWork() const {
    switch (typeRebuild) {
    case TYPE_REPLACE_PLUS: return itemPlus() && itemFree() && !isDone();
    case TYPE_REBUILD_WING: return wing() && !isDone();
    default: return itemRe() || !kind().needsMiddle;
    }
}

void TabRebuildItem::placeButtons() {
    Commands buttons;
    cmdHoiDap->caption = typeRebuild == TYPE_REBUILD_WING && !itemWing() ? T().taoCanh : T().*kind().caption;
    cmdAutoDap->caption = isAutoRebuilding() ? AutoUpgradeTexts::stop : AutoUpgradeTexts::start;
    cmdView->caption = isShow ? T().close : T().info;
    bool isFloating = longwidth() == 0;
    if (canWork() && !isBeginEff()) buttons.addElement(cmdHoiDap);
    // Stays during a result while a series runs, as it is the way to stop it.
    if (typeRebuild == TYPE_REBUILD && (!isBeginEff() || isAutoRebuilding())) buttons.addElement(cmdAutoDap);
    if (isFloating && hasInfo() && !isBeginEff()) buttons.addElement(cmdView);
    setListCmd(buttons);
    // A single one has room for a long caption, also on a narrow panel.
    Ref<iCommand> button = buttons.elementAt(0);
    if (buttons.size() == 1 && is320() && mFont::tahoma_7_white.getWidth(button->caption) > button->wimgCmd - 4) {
        button->setPos(button->xCmd, yBody() + hSmall() - iCommand::hButtonCmd / 2, nullptr, button->caption);
    }
    if (!isFloating) return;

    // On a small screen the circle takes its whole height: below each other, right of it.
    if (GameCanvas::isSmallScreen()) {
        constexpr int width = 60, pitch = 26;
        // Stacked upwards from the lower edge: three buttons stand 63, 37 and 11 above it, the
        // first one on top.
        for (int i = 0, count = buttons.size(); i < count; ++i)
            buttons.elementAt(i)->setPos(GameCanvas::w() - width / 2,
                                         GameCanvas::h() - 11 - (count - 1 - i) * pitch,
                                         PaintInfoGameScreen::fraButton2(), buttons.elementAt(i)->caption);
        return;
    }
    // Along the lower edge of the screen.
    int w = GameCanvas::w() / std::max(buttons.size(), 1);
    // Each button is centred in its equal share: on a width of 320, two stand at 80 and 240. The
    // divisor is at least 1, for when there are no buttons.
    for (int i = 0; i < buttons.size(); ++i) {
        Ref<iCommand> button = buttons.elementAt(i);
        button->setPos(i * w + w / 2, GameCanvas::h() - iCommand::hButtonCmd / 2 - 2, nullptr, button->caption);
    }
}

void TabRebuildItem::updatekey() {
    if (takeKey(GameKey::LEFT) || takeKey(GameKey::RIGHT)) Focus() = TAB;
    if (takeKey(GameKey::UP)) scrollContent(-1);
    if (takeKey(GameKey::DOWN)) scrollContent(1);
    // The key doesn't go through the list of buttons, so canWork is asked here again.
    if (takeKey(GameKey::CHOOSE) && canWork()) cmdHoiDap->perform();
}

void TabRebuildItem::updatePointer() {
    updateListCmd();
    // Floating text takes the pointer only while it is open.
    if (longwidth() > 0 || isShow) updateContentPointer();
}

// --- effects ---

void TabRebuildItem::addEffectEnd_ReBuild_ss(int type, int x, int y) {
    vecEffRe().addElement(make<EffectEnd>(type, x, y));
}

void TabRebuildItem::addEffectEndRebuild(int type, int x, int y, int xTo, int yTo, int num) {
    vecEffRe().addElement(make<EffectEnd>(type, x, y, xTo, yTo, num));
}

void TabRebuildItem::updateEffects() {
    for (const Ref<MainEffect>& effect : vecEffRe()) effect->update();
    // Removed after the loop, so that the list doesn't change while it is walked through; an
    // effect that stops in this tick is gone before the next.
    vecEffRe().removeIf([](const Ref<MainEffect>& effect) { return effect->isStop; });
}

} // namespace duskhold
