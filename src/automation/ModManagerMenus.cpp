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

#include <array>
#include <functional>

namespace duskhold {

namespace {

using Commands = mVector<Ref<iCommand>>;
using Menu = void (*)();

constexpr std::array feedDelays{150, 250, 400, 700};
constexpr std::array thresholds{10, 20, 30, 40, 50, 60, 70, 80, 85, 90, 95, 100};

Ref<iCommand> back() { return make<iCommand>("Quay lại", ModMenuUI::ShowModMenu); }

// The choice is saved, and the menu with its new state opens.
Ref<iCommand> entry(const std::string& caption, Menu next, std::function<void()> choose) {
    return make<iCommand>(caption, [=] {
        choose();
        ModManager::SaveSettings();
        next();
    });
}

Ref<iCommand> flag(const std::string& caption, Menu menu, bool& setting) {
    return entry(caption + ModManager::Flag(setting), menu, [&setting] { setting = !setting; });
}

// A member of a set of bits.
Ref<iCommand> member(const std::string& caption, Menu menu, int& set, int bit) {
    return entry(caption + ModManager::Flag(set >> bit & 1), menu, [&set, bit] { set ^= 1 << bit; });
}

// One of several values.
Ref<iCommand> value(const std::string& caption, Menu menu, int& setting, int value) {
    return entry(caption + (setting == value ? " *" : ""), menu, [&setting, value] { setting = value; });
}

void showPotionMenu(const std::string& title, Menu menu, bool& isOn, int& percent) {
    Commands items{flag("Tự động dùng", menu, isOn)};
    for (int threshold : thresholds)
        items.addElement(value("Dưới " + std::to_string(threshold) + "%", menu, percent, threshold));
    items.addElement(back());
    ModManager::OpenMenu(items, title);
}

} // namespace

void ModManager::OpenMenu(const mVector<Ref<iCommand>>& items, const std::string& title) {
    ModMenuUI::Hide();
    GameCanvas::setDialog(nullptr);
    GameCanvas::clearAll();
    GameCanvas::menu2()->startAt(items, Menu2::CENTER, title);
    GameCanvas::menu2()->CenterModSettings();
}

void ModManager::showMenuPick() {
    constexpr std::array<const char*, pickKinds> kinds{
        "Trang bị trắng", "Trang bị xanh", "Trang bị vàng", "Trang bị tím trở lên",
        "Bình máu",       "Bình mana",     "Vật phẩm khác", "Nguyên liệu / nhiệm vụ"};
    int& mask = settings().pickMask;
    Commands items{flag("Tự động nhặt đồ", showMenuPick, isAutoPick())};
    for (int kind = 0; kind < pickKinds; ++kind) items.addElement(member(kinds[kind], showMenuPick, mask, kind));
    items.addElement(entry("Nhặt tất cả loại", showMenuPick, [&mask] { mask = ModSettings::allKinds; }));
    items.addElement(back());
    OpenMenu(items, "CÀI ĐẶT NHẶT ĐỒ");
}

void ModManager::showMenuHp() {
    showPotionMenu("TỰ ĐỘNG BƠM MÁU", showMenuHp, settings().isAutoHp, settings().hpPercent);
}
void ModManager::showMenuMp() {
    showPotionMenu("TỰ ĐỘNG BƠM MANA", showMenuMp, settings().isAutoMp, settings().mpPercent);
}

void ModManager::showMenuMount() {
    constexpr int most = 127;
    int& selected = settings().selectedMountId;
    Commands items{flag("Tự động lên thú", showMenuMount, settings().isAutoMount),
                   entry("Bất kỳ", showMenuMount, [&selected] { selected = ModSettings::anyMount; })};
    const int others = items.size();
    for (const auto& item : Item::VecInvetoryPlayer())
        if (isMountItem(*item) && items.size() < most + others)
            items.addElement(value(item->itemName, showMenuMount, selected, item->Id));
    if (items.size() == others) items.addElement(entry("Không có thú cưỡi trong túi", showMenuMount, [] {}));
    items.addElement(back());
    OpenMenu(items, "CHỌN THÚ CƯỠI");
}

void ModManager::showMenuAutoSell() {
    int& colors = settings().sellColors;
    OpenMenu({flag("Tự động bán khi đầy", showMenuAutoSell, settings().isAutoSell),
              member("Trắng", showMenuAutoSell, colors, WHITE), member("Xanh", showMenuAutoSell, colors, BLUE),
              member("Vàng", showMenuAutoSell, colors, YELLOW), member("Tím", showMenuAutoSell, colors, VIOLET),
              make<iCommand>("Bán đồ phù hợp ngay", sellAllMatchingItemsNow), back()},
             "TỰ ĐỘNG BÁN ĐỒ");
}

void ModManager::showMenuFeedPet() {
    int& colors = settings().feedColors;
    OpenMenu(
        {entry("Tự động cho pet ăn" + Flag(settings().isAutoFeedPet), showMenuFeedPet,
               [] { settings().isAutoFeedPet ? stopAutoFeedPet("Đã dừng cho pet ăn.") : startAutoFeedPet(); }),
         member("Đồ trắng", showMenuFeedPet, colors, WHITE), member("Đồ xanh", showMenuFeedPet, colors, BLUE),
         member("Đồ vàng", showMenuFeedPet, colors, YELLOW), member("Đồ tím", showMenuFeedPet, colors, VIOLET),
         make<iCommand>("Tốc độ: " + std::to_string(settings().feedDelayMs) + "ms", showMenuFeedSpeed), back()},
        "CHO PET ĂN");
}

void ModManager::showMenuFeedSpeed() {
    Commands items;
    for (int delay : feedDelays)
        items.addElement(value(std::to_string(delay) + "ms", showMenuFeedPet, settings().feedDelayMs, delay));
    items.addElement(make<iCommand>("Quay lại", showMenuFeedPet));
    OpenMenu(items, "TỐC ĐỘ CHO ĂN");
}

} // namespace duskhold
