/*
 * Fills the equipment window with another player's level, health, clan, pet and figure, and adds a
 * second page, a menu and a button to buy. The static fields must be set before init(), which
 * reads the name from showObject and decides whether there is a duel to accept. Showing the screen
 * lays it out, which also makes the page button that painting and pointer input rely on.
 */
#include "social/Info_Other_Player.h"

#include "app/GameCanvasInput.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "items/PetItem.h"
#include "items/TabShopNew.h"
#include "items/item_sell.h"
#include "net/GlobalService.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/EventScreen.h"
#include "social/MainClan.h"
#include "social/MainParty.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

PerTab<mHashTable<Ref<MainItem>>> Info_Other_Player::vecEquipShow;
PerTab<Ref<MainObject>> Info_Other_Player::showObject;
PerTab<Ref<PetItem>> Info_Other_Player::showPet;

void Info_Other_Player::init(int type) {
    // Whatever isn't THACH_DAU, THACH_DAU_INFO included, counts as VIEW.
    this->type = type == THACH_DAU ? THACH_DAU : VIEW;
    name = showObject()->name;
    // The screen is used again for other players, so the button of an earlier duel must go;
    // updatekey() also goes by whether there is one.
    center = nullptr;
    if (this->type != THACH_DAU) return;
    // Keeps its own copy of the name, as the member changes with the next init().
    center = make<iCommand>(T().chapnhan, [this, name = name] {
        close();
        // Who has challenged again meanwhile may have done so for another stake.
        if (const Ref<MainEvent> again = EventScreen::setEvent(name, MainEvent::THACH_DAU))
            GameCanvas::mevent()->doEvent(false, again);
        else
            EventScreen::fight(name);
    });
}

void Info_Other_Player::layOut() {
    EquipmentSheet::layOut();
    if (!cmdPage) cmdPage = make<iCommand>("", [this] { turnPage(); });
    // The caption names the page that the button leads to, not the one shown.
    cmdPage->setPos(xbegin + iCommand::wButtonCmd / 2, yEquip - iCommand::hButtonCmd / 2,
                    PaintInfoGameScreen::fraButton2(), indexTab == 0 ? T().trangbi2 : T().trangbi1);
}

// The button that accepts a duel stays free.
int Info_Other_Player::bottom() const { return type == THACH_DAU ? ybegin + wScreen : EquipmentSheet::bottom(); }

void Info_Other_Player::turnPage() {
    // Switches between 0 and 12, the first slots of the two pages. The selection counts from the
    // start of a page, so it is dropped, and layOut() renews the caption.
    indexTab = pageSize - indexTab;
    select(-1);
    layOut();
}

void Info_Other_Player::openMenu() {
    Menu2::Commands menu{GameScreen::cmdChat(), GameScreen::cmdAddfriend()};
    const Ref<MainParty>& party = Player::party();
    // Inviting is left out when the own party is full; without a party it is offered.
    if (!party || party->vecPartys.size() < MainParty::maxSize) menu.addElement(GameScreen::cmdMoiParty());
    menu.addElement(GameScreen::cmdBuy_Sell());
    if (type == VIEW && LoadMap::typeMap() != LoadMap::MAP_THACH_DAU) menu.addElement(GameScreen::cmdThachDau());
    GameCanvas::menu2()->startAt(std::move(menu), Menu2::CENTER, T().giaotiep, {showObject()});
}

Ref<iCommand> Info_Other_Player::commandFor(MainItem& item) {
    constexpr int buy = 5;
    if (item.can_sell_for_other_player != 1) return nullptr;
    // The seller's number is read now, since showObject may hold somebody else by the time the
    // question is answered.
    return make<iCommand>(T().buy, [seller = showObject()->ID, item = Ref<MainItem>(&item)] {
        TabShopNew::askToBuyFromPlayer(
            item, [seller, id = item->Id] { GlobalService::do_Buy_Sell_Item(buy, {}, "", seller, id, 0); });
    });
}

void Info_Other_Player::updatekey() {
    // With a duel to accept, the key is left to the base class.
    if (!center && takeKey(GameKey::CHOOSE)) return turnPage();
    EquipmentSheet::updatekey();
}

void Info_Other_Player::updatePointer() {
    constexpr int w = 50, h = 70; // the character's picture
    cmdPage->updatePointer();
    EquipmentSheet::updatePointer();
    // The calls above may have led to another screen, and the tap is then not for the picture.
    if (GameCanvas::currentScreen() != this ||
        !GameCanvas::takeTap(xbegin + wScreen / 2 - w / 2, ybegin + 30, w, h))
        return;
    openMenu();
}

void Info_Other_Player::paintOwner(mGraphics& g) {
    MainObject& player = *showObject();
    constexpr int margin = 10;
    const int middle = xbegin + wScreen / 2;
    int y = ybegin + GameCanvas::hCommand + 2;
    if (player.myClan) {
        // The clan's icon takes a line of its own and moves the text down by one.
        player.paintIconClan(g, middle, y + 7, -2);
        y += hitem;
    }
    // One line has room above his head and his wings.
    const mFont& font = mFont::tahoma_7_white;
    font.drawString(g, T().level + std::to_string(player.Lv), xbegin + margin, y, mFont::LEFT);
    font.drawString(g, "HP: " + std::to_string(player.hp) + "/" + std::to_string(player.maxHp),
                    xbegin + wScreen - margin, y, mFont::RIGHT);
    // Painted before the player, who therefore covers the pet where they overlap.
    if (showPet()) showPet()->paintShowPet(g, middle + 45, ybegin + 95, 0);
    player.paintShowPlayer(g, middle, ybegin + 90, 0);
    cmdPage->paint(g, cmdPage->xCmd, cmdPage->yCmd);
}

} // namespace duskhold
