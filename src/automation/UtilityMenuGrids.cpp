// What the buttons of the utility menu are, and what they ask the server for.
#include "automation/UtilityMenu.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/TypedAmount.h"
#include "net/GlobalService.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

using Button = UtilityMenu::GridItem;
using Color = Button::Color;

// Ids of the NPCs that are the same on every map.
enum Npc {
    ZORO = -2,
    LISA = -3,
    DOUBAR = -4,
    HAMMER = -5,
    TITUS = -7,
    ZULU = -8,
    RANKINGS = -32,
    PIRATE = -34,
    MAGE = -36,
    PET_KEEPER = -42,
    ANNA = -44,
    PAUL = -52,
    ARENA = -81
};

// --- what a button does ---

// The server's next menus and dialogs are those of this NPC.
void turnTo(int npc) { Menu2::IdNPCLast() = npc; }

// The same as choosing an entry of the NPC's own menu.
void useService(int npc, int entry) {
    turnTo(npc);
    UtilityMenu::gI()->Close();
    GlobalService::Dynamic_Menu(npc, 0, entry);
}

Button service(const char* label, int npc, int entry, Color color = Color::PLAIN) {
    return {label, color, [=] { useService(npc, entry); }};
}

// The same as talking to the NPC.
Button talk(const std::string& label, int npc) {
    return {label, Color::PLAIN, [=] {
                turnTo(npc);
                UtilityMenu::gI()->Close();
                GlobalService::getlist_from_npc(npc);
            }};
}

Button page(const char* label, void (UtilityMenu::*show)(), Color color = Color::PLAIN) {
    return {label, color, [=] { (*UtilityMenu::gI().*show)(); }};
}

Button back() { return page("Quay lại", &UtilityMenu::showMenu); }
Button close() {
    return {"Đóng", Color::RED, [] { UtilityMenu::gI()->Close(); }};
}

// --- the clan ---

bool isInClan() {
    Ref<Player> player = GameScreen::player();
    return player && player->myClan && !player->myClan->isRemove;
}

// Something that only members may do.
Button forClan(const char* label, std::function<void()> action, Color color = Color::PLAIN) {
    return {label, color, [=] {
                turnTo(ZORO);
                if (isInClan()) return action();
                UtilityMenu::gI()->Close();
                GameCanvas::start_Ok_Dialog("Bạn chưa gia nhập bang hội!");
            }};
}

void openClanChest() {
    UtilityMenu::gI()->Close();
    GlobalService::InvenClan(MainClan::INVENTORY_CLAN);
}

void askForDonation(int kind, const char* prompt, const char* name) {
    auto give = make<iCommand>("Góp", [=] {
        Ref<InputDialog> input = GameCanvas::currentDialog().as<InputDialog>();
        const std::optional<int> amount = typedAmount(input ? input->getText() : "", INT32_MAX);
        if (!amount) return GameCanvas::start_Ok_Dialog(T().nhapsai);
        if (!GlobalService::gop_Xu_Luong_Clan(kind, *amount)) return GameCanvas::addInfoChar(T().pleaseWait);
        GameCanvas::start_Ok_Dialog(T().pleaseWait);
    });
    GameCanvas::setDialog(make<InputDialog>(prompt, give, true, name));
}

} // namespace

// --- the grids ---

void UtilityMenu::showMenu() {
    setGrid({service("Cửa hàng", LISA, 0, Color::BOLD),
             page("Trang bị", &UtilityMenu::showMenuShopEquip, Color::BOLD), service("Pháp sư", MAGE, 1),
             service("Cường hóa", MAGE, 0), service("Chuyển hóa", MAGE, 2), service("Khảm ngọc", MAGE, 12),
             service("Hợp ngọc", MAGE, 11), service("Đục lỗ", MAGE, 13), service("Rương đồ", TITUS, 0),
             forClan("Kho bang", [this] { showMenuClan(); }), page("Chuồng thú", &UtilityMenu::showMenuPet),
             page("Mề đay", &UtilityMenu::showMenuMedal), page("Tất cả NPC", &UtilityMenu::showMenuAllNPC),
             close()},
            "MENU TIỆN ÍCH");
    if (GameCanvas::currentDialog() != this) open();
}

void UtilityMenu::showMenuShopEquip() {
    constexpr const char* clothes[] = {"Áo Quần CB", "Áo Quần ST", "Áo Quần PS", "Áo Quần XT"};
    constexpr const char* weapons[] = {"Vũ Khí CB", "Vũ Khí ST", "Vũ Khí PS", "Vũ Khí XT"};
    turnTo(DOUBAR);
    std::vector<Button> items;
    for (int clazz = 0; clazz < 4; ++clazz) items.push_back(service(clothes[clazz], DOUBAR, clazz));
    for (int clazz = 0; clazz < 4; ++clazz) items.push_back(service(weapons[clazz], HAMMER, clazz));
    Ref<Player> player = GameScreen::player();
    for (const Button& item :
         {service("Chế tạo TT", HAMMER, 4), service("Nâng cấp TT", HAMMER, 5), talk("NPC Doubar", DOUBAR),
          talk("NPC Hammer", HAMMER), service("Đồ theo phái", DOUBAR, player ? player->clazz : 0, Color::BOLD),
          back(), close()})
        items.push_back(item);
    setGrid(items, "CỬA HÀNG TRANG BỊ");
}

void UtilityMenu::showMenuClan() {
    setGrid({forClan("Mở kho bang", openClanChest, Color::BOLD),
             forClan("Góp Vàng", [] { askForDonation(MainClan::GOP_XU, "Nhập số vàng muốn góp:", "Góp Vàng"); }),
             forClan("Góp Ngọc",
                     [] { askForDonation(MainClan::GOP_NGOC, "Nhập số lượng ngọc muốn góp:", "Góp Ngọc"); }),
             talk("Menu Zoro", ZORO), back(), close()},
            "KHO BANG HỘI");
}

void UtilityMenu::showMenuPet() {
    turnTo(PET_KEEPER);
    setGrid({service("Chuồng thú", PET_KEEPER, 0, Color::BOLD), service("Shop thức ăn", PET_KEEPER, 1),
             service("Shop trứng", PET_KEEPER, 2), talk("Menu Pet", PET_KEEPER), back(), close()},
            "CHUỒNG THÚ");
}

void UtilityMenu::showMenuMedal() {
    turnTo(MAGE);
    setGrid({service("Nâng cấp", MAGE, 8, Color::BOLD), service("Hợp NL", MAGE, 3), service("Mề đay CB", MAGE, 4),
             service("Mề đay ST", MAGE, 6), service("Mề đay PS", MAGE, 5), service("Mề đay XT", MAGE, 7),
             service("Đổi dòng ST", MAGE, 9), service("Đổi % ST", MAGE, 10), talk("Menu Pháp sư", MAGE), back(),
             close()},
            "MỀ ĐAY - PHÁP SƯ");
}

void UtilityMenu::showMenuAllNPC() {
    setGrid({talk("Pháp Sư", MAGE), talk("Lisa", LISA), talk("Hammer", HAMMER), talk("Doubar", DOUBAR),
             talk("Titus/Aman", TITUS), talk("Zoro Bang", ZORO), talk("Zulu Tóc", ZULU), talk("Mr Paul Thú", PAUL),
             talk("Miss Anna", ANNA), talk("Quản lý Pet", PET_KEEPER), talk("Cướp Biển", PIRATE),
             talk("Lôi Đài", ARENA), talk("BXH", RANKINGS),
             page("NPC Map", &UtilityMenu::showMenuMapNPC, Color::BOLD),
             page("Quay lại", &UtilityMenu::showMenu, Color::RED)},
            "TẤT CẢ NPC");
}

void UtilityMenu::showMenuMapNPC() {
    std::vector<Button> items;
    for (const auto& obj : GameScreen::Vecplayers())
        if (obj->typeObject == MainObject::CAT_NPC && !obj->isRemove) items.push_back(talk(obj->name, obj->ID));
    items.push_back(page("Tất cả NPC", &UtilityMenu::showMenuAllNPC));
    items.push_back(page("Quay lại", &UtilityMenu::showMenu, Color::RED));
    setGrid(items, "NPC TRONG MAP");
}

} // namespace duskhold
