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
#include "texts/AutoTexts.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace texts = UtilityTexts;

namespace {

using Button = UtilityMenu::GridItem;
using Color = Button::Color;

// Ids of the NPCs that are the same on every map.
enum Npc {
    // The enum is unscoped so that these convert to int, like the ids that showMenuMapNPC reads
    // from the objects of the map.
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
    // Closes before sending, so the dialog is already gone when the server's answer arrives.
    UtilityMenu::gI()->Close();
    GlobalService::Dynamic_Menu(npc, 0, entry);
}

// The npc and entry are captured by value, so the action needs nothing from the grid it came from.
// The entry is the number sent to the server, not the position of the button in the grid.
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

// Takes a pointer to one of the show methods and calls it on the shared menu. The dialog isn't
// closed in between: the method only puts another grid into it, which is why perform copies the
// action first.
Button page(const char* label, void (UtilityMenu::*show)(), Color color = Color::PLAIN) {
    return {label, color, [=] { (*UtilityMenu::gI().*show)(); }};
}

Button back() { return page(ModTexts::back, &UtilityMenu::showMenu); }
Button close() {
    return {ModTexts::close, Color::RED, [] { UtilityMenu::gI()->Close(); }};
}

// --- the clan ---

bool isInClan() {
    Ref<Player> player = GameScreen::player();
    // A clan marked with isRemove counts as none, and so does a missing player.
    return player && player->myClan && !player->myClan->isRemove;
}

// Something that only members may do.
Button forClan(const char* label, std::function<void()> action, Color color = Color::PLAIN) {
    // Membership is tested when the button is pressed, not when the grid is built, so a player who
    // joins or leaves while the menu is open gets the right answer. Without a clan the menu closes
    // first and the message takes its place.
    return {label, color, [=] {
                turnTo(ZORO);
                if (isInClan()) return action();
                UtilityMenu::gI()->Close();
                GameCanvas::start_Ok_Dialog(texts::noClan);
            }};
}

void openClanChest() {
    UtilityMenu::gI()->Close();
    GlobalService::InvenClan(MainClan::INVENTORY_CLAN);
}

// Asks for an amount in an input dialog, which replaces the menu, and sends it when the command
// runs. The kind is one of the GOP constants of MainClan and is passed on unchanged.
void askForDonation(int kind, const char* prompt, const char* name) {
    auto give = make<iCommand>(texts::give, [=] {
        // The input dialog is looked up when the command runs, because it doesn't exist yet when
        // the command is made. If another kind of dialog is current, the text counts as empty.
        Ref<InputDialog> input = GameCanvas::currentDialog().as<InputDialog>();
        const std::optional<int> amount = typedAmount(input ? input->getText() : "", INT32_MAX);
        if (!amount) return GameCanvas::start_Ok_Dialog(T().nhapsai);
        // The waiting dialog appears only if the call reports true.
        if (GlobalService::gop_Xu_Luong_Clan(kind, *amount)) GameCanvas::start_Request_Dialog();
    });
    GameCanvas::setDialog(make<InputDialog>(prompt, give, true, name));
}

} // namespace

// --- the grids ---

void UtilityMenu::showMenu() {
    // Fourteen buttons, thus five rows with the last one short. Shop, chest and the mage's
    // services send a request at once, while the page buttons only change the grid.
    setGrid({service(texts::shop, LISA, 0, Color::BOLD),
             page(texts::equipment, &UtilityMenu::showMenuShopEquip, Color::BOLD), service(texts::mage, MAGE, 1),
             service(texts::upgrade, MAGE, 0), service(texts::transfer, MAGE, 2),
             service(texts::setGems, MAGE, 12), service(texts::joinGems, MAGE, 11),
             service(texts::drill, MAGE, 13), service(texts::chest, TITUS, 0),
             forClan(texts::clanStore, [this] { showMenuClan(); }), page(texts::stable, &UtilityMenu::showMenuPet),
             page(texts::medals, &UtilityMenu::showMenuMedal), page(texts::allNpcs, &UtilityMenu::showMenuAllNPC),
             close()},
            texts::menu);
    // The grid is set and laid out before the dialog opens. When a back button leads here the
    // dialog is already current, so opening is skipped. The other show methods never open it and
    // rely on being reached from here.
    if (GameCanvas::currentDialog() != this) open();
}

void UtilityMenu::showMenuShopEquip() {
    constexpr const char* clothes[] = {texts::clothesCB, texts::clothesST, texts::clothesPS, texts::clothesXT};
    constexpr const char* weapons[] = {texts::weaponsCB, texts::weaponsST, texts::weaponsPS, texts::weaponsXT};
    turnTo(DOUBAR);
    std::vector<Button> items;
    // The index of the class is also the entry in the NPC's menu, so the order of both arrays must
    // match the entries 0 to 3 of DOUBAR and HAMMER. Reordering the labels alone would make
    // buttons ask for another class's goods.
    for (int clazz = 0; clazz < 4; ++clazz) items.push_back(service(clothes[clazz], DOUBAR, clazz));
    for (int clazz = 0; clazz < 4; ++clazz) items.push_back(service(weapons[clazz], HAMMER, clazz));
    Ref<Player> player = GameScreen::player();
    for (const Button& item :
         {service(texts::craft, HAMMER, 4), service(texts::improve, HAMMER, 5), talk(texts::npcDoubar, DOUBAR),
          talk(texts::npcHammer, HAMMER),
          service(texts::forOwnClass, DOUBAR, player ? player->clazz : 0, Color::BOLD), back(), close()})
        items.push_back(item);
    setGrid(items, texts::equipmentMenu);
}

void UtilityMenu::showMenuClan() {
    setGrid(
        {forClan(texts::openClanStore, openClanChest, Color::BOLD),
         forClan(texts::giveGold, [] { askForDonation(MainClan::GOP_XU, texts::howMuchGold, texts::giveGold); }),
         forClan(texts::giveGems, [] { askForDonation(MainClan::GOP_NGOC, texts::howManyGems, texts::giveGems); }),
         talk(texts::menuZoro, ZORO), back(), close()},
        texts::clanMenu);
}

void UtilityMenu::showMenuPet() {
    turnTo(PET_KEEPER);
    setGrid({service(texts::stable, PET_KEEPER, 0, Color::BOLD), service(texts::food, PET_KEEPER, 1),
             service(texts::eggs, PET_KEEPER, 2), talk(texts::menuPet, PET_KEEPER), back(), close()},
            texts::stableMenu);
}

void UtilityMenu::showMenuMedal() {
    turnTo(MAGE);
    setGrid({service(texts::improveMedal, MAGE, 8, Color::BOLD), service(texts::joinMaterials, MAGE, 3),
             service(texts::medalCB, MAGE, 4), service(texts::medalST, MAGE, 6), service(texts::medalPS, MAGE, 5),
             service(texts::medalXT, MAGE, 7), service(texts::changeDamage, MAGE, 9),
             service(texts::changeDamagePercent, MAGE, 10), talk(texts::menuMage, MAGE), back(), close()},
            texts::medalMenu);
}

void UtilityMenu::showMenuAllNPC() {
    setGrid({talk(texts::npcMage, MAGE), talk(texts::lisa, LISA), talk(texts::hammer, HAMMER),
             talk(texts::doubar, DOUBAR), talk(texts::titus, TITUS), talk(texts::zoro, ZORO),
             talk(texts::zulu, ZULU), talk(texts::paul, PAUL), talk(texts::anna, ANNA),
             talk(texts::petKeeper, PET_KEEPER), talk(texts::pirate, PIRATE), talk(texts::arena, ARENA),
             talk(texts::rankings, RANKINGS), page(texts::npcsHere, &UtilityMenu::showMenuMapNPC, Color::BOLD),
             page(ModTexts::back, &UtilityMenu::showMenu, Color::RED)},
            texts::npcMenu);
}

void UtilityMenu::showMenuMapNPC() {
    std::vector<Button> items;
    // The list is taken once, when the page opens; NPCs that appear later are missing until it is
    // opened again. Each button keeps a copy of the name and id, not the object, so it stays
    // usable if the NPC is removed meanwhile.
    for (const auto& obj : GameScreen::Vecplayers())
        if (obj->typeObject == MainObject::CAT_NPC && !obj->isRemove) items.push_back(talk(obj->name, obj->ID));
    // Added even when the map has no NPC, so the page is never empty and always has a way back.
    items.push_back(page(texts::allNpcs, &UtilityMenu::showMenuAllNPC));
    items.push_back(page(ModTexts::back, &UtilityMenu::showMenu, Color::RED));
    setGrid(items, texts::npcsHereMenu);
}

} // namespace duskhold
