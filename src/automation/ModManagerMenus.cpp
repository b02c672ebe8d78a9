// The menus of those settings that have more to choose from than a row of the panel can hold.
#include "automation/ModManager.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "app/GameCanvasScreens.h"
#include "app/MainDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "automation/ModMenuUI.h"
#include "items/MainItem.h"
#include "texts/AutoTexts.h"

#include <array>
#include <functional>

namespace duskhold {

namespace texts = ModTexts;

namespace {

using Commands = mVector<Ref<iCommand>>;
using Menu = void (*)();

// In milliseconds. A feedDelayMs that isn't among these gets no star in the menu.
constexpr std::array feedDelays{150, 250, 400, 700};
// In percent. UseAutoPotion drinks below the chosen value, so at 100 any loss is enough.
constexpr std::array thresholds{10, 20, 30, 40, 50, 60, 70, 80, 85, 90, 95, 100};

Ref<iCommand> back() { return make<iCommand>(texts::back, ModMenuUI::ShowModMenu); }

// The choice is saved, and the menu with its new state opens.
Ref<iCommand> entry(const std::string& caption, Menu next, std::function<void()> choose) {
    // The command outlives this call, so it holds copies of choose and next. Their order matters:
    // choose changes the setting, SaveSettings stores it, and next builds captions from the new
    // value, since those of the old menu are fixed text.
    return make<iCommand>(caption, [=] {
        choose();
        ModManager::SaveSettings();
        next();
    });
}

// The setting is held by reference and changed when the command runs, so it must outlive the menu.
// A local variable won't do.
Ref<iCommand> flag(const std::string& caption, Menu menu, bool& setting) {
    return entry(caption + ModManager::Flag(setting), menu, [&setting] { setting = !setting; });
}

// A member of a set of bits.
Ref<iCommand> member(const std::string& caption, Menu menu, int& set, int bit) {
    // The flip leaves the other bits alone: with a set of 5, bit 2 gives 1, and choosing it again
    // gives 5.
    return entry(caption + ModManager::Flag(set >> bit & 1), menu, [&set, bit] { set ^= 1 << bit; });
}

// One of several values.
Ref<iCommand> value(const std::string& caption, Menu menu, int& setting, int value) {
    // The star marks the value in force when the menu was built.
    return entry(caption + (setting == value ? " *" : ""), menu, [&setting, value] { setting = value; });
}

// Shared by health and mana. menu is the caller itself, so that each choice opens the same menu
// again with its marks renewed.
void showPotionMenu(const std::string& title, Menu menu, bool& isOn, int& percent) {
    Commands items{flag(texts::drink, menu, isOn)};
    for (int threshold : thresholds)
        items.addElement(value(texts::below + std::to_string(threshold) + "%", menu, percent, threshold));
    items.addElement(back());
    ModManager::OpenMenu(items, title);
}

} // namespace

// The panel and the dialog are closed first, so that neither stays open along with the menu.
void ModManager::OpenMenu(const mVector<Ref<iCommand>>& items, const std::string& title) {
    ModMenuUI::Hide();
    GameCanvas::setDialog(nullptr);
    GameCanvas::clearAll();
    GameCanvas::menu2()->startAt(items, Menu2::CENTER, title);
    GameCanvas::menu2()->CenterModSettings();
}

void ModManager::showMenuPick() {
    // The order is that of the bits in pickMask, which ShouldPickItem tests: a name's index is its
    // kind. A new kind needs its name here at the same place, as a missing one would be a null
    // pointer and can't become a caption.
    constexpr std::array<const char*, pickKinds> kinds{texts::pickWhite,  texts::pickBlue,     texts::pickYellow,
                                                       texts::pickViolet, texts::pickHealth,   texts::pickMana,
                                                       texts::pickOthers, texts::pickMaterials};
    int& mask = settings().pickMask;
    Commands items{flag(texts::pickUp, showMenuPick, isAutoPick())};
    for (int kind = 0; kind < pickKinds; ++kind) items.addElement(member(kinds[kind], showMenuPick, mask, kind));
    // This fills the mask only; whether anything is picked up stays with the switch above.
    items.addElement(entry(texts::pickAll, showMenuPick, [&mask] { mask = ModSettings::allKinds; }));
    items.addElement(back());
    OpenMenu(items, texts::pickMenu);
}

void ModManager::showMenuHp() {
    showPotionMenu(texts::healthMenu, showMenuHp, settings().isAutoHp, settings().hpPercent);
}
void ModManager::showMenuMp() {
    showPotionMenu(texts::manaMenu, showMenuMp, settings().isAutoMp, settings().mpPercent);
}

void ModManager::showMenuMount() {
    // Limits the rows for mounts alone; those before them and the way back come on top.
    constexpr int most = 127;
    int& selected = settings().selectedMountId;
    // The row for any mount bears no star. No star at all means that any will do, or that the
    // chosen one isn't in the bag.
    Commands items{flag(texts::ride, showMenuMount, settings().isAutoMount),
                   entry(texts::anyMount, showMenuMount, [&selected] { selected = ModSettings::anyMount; })};
    // Counts the 2 rows so far. Mounts are added while there are fewer than 127 + 2 rows, and a
    // count still at 2 afterwards means that none was found.
    const int others = items.size();
    for (const auto& item : Item::VecInvetoryPlayer())
        if (isMountItem(*item) && items.size() < most + others)
            items.addElement(value(item->itemName, showMenuMount, selected, item->Id));
    // Fills the gap with a row that changes no setting; choosing it just opens this menu again.
    if (items.size() == others) items.addElement(entry(texts::noMount, showMenuMount, [] {}));
    items.addElement(back());
    OpenMenu(items, texts::mountMenu);
}

void ModManager::showMenuAutoSell() {
    // The same bits that hasColor tests, so they govern the automatic sale and the immediate one
    // alike. The latter works with the switch off, and being a plain command it neither saves nor
    // opens this menu again.
    int& colors = settings().sellColors;
    OpenMenu({flag(texts::sellWhenFull, showMenuAutoSell, settings().isAutoSell),
              member(texts::white, showMenuAutoSell, colors, WHITE),
              member(texts::blue, showMenuAutoSell, colors, BLUE),
              member(texts::yellow, showMenuAutoSell, colors, YELLOW),
              member(texts::violet, showMenuAutoSell, colors, VIOLET),
              make<iCommand>(texts::sellNow, sellAllMatchingItemsNow), back()},
             texts::sellMenu);
}

void ModManager::showMenuFeedPet() {
    int& colors = settings().feedColors;
    // The first row isn't a flag, because feeding is started and stopped through functions of its
    // own rather than by flipping the setting here.
    OpenMenu(
        {entry(texts::feed + Flag(settings().isAutoFeedPet), showMenuFeedPet,
               [] { settings().isAutoFeedPet ? stopAutoFeedPet(texts::feedingStopped) : startAutoFeedPet(); }),
         member(texts::feedWhite, showMenuFeedPet, colors, WHITE),
         member(texts::feedBlue, showMenuFeedPet, colors, BLUE),
         member(texts::feedYellow, showMenuFeedPet, colors, YELLOW),
         member(texts::feedViolet, showMenuFeedPet, colors, VIOLET),
         make<iCommand>(texts::feedPause + std::to_string(settings().feedDelayMs) + "ms", showMenuFeedSpeed),
         back()},
        texts::feedMenu);
}

// A choice leads to the feeding menu instead of back here, and its caption then shows the new
// pause.
void ModManager::showMenuFeedSpeed() {
    Commands items;
    for (int delay : feedDelays)
        items.addElement(value(std::to_string(delay) + "ms", showMenuFeedPet, settings().feedDelayMs, delay));
    items.addElement(make<iCommand>(texts::back, showMenuFeedPet));
    OpenMenu(items, texts::feedPauseMenu);
}

} // namespace duskhold
