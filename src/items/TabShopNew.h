#pragma once

#include "items/MainTabNew.h"

namespace duskhold {

class PetItem;
struct Named;

// Items in a grid, in pages of 42: the bag, the chest, the pet keeper, a stall, a shop. typeTab says whose items
// they are, isTypeShop what the screen is for, and with that what can be done with them.
//
// The source files: TabShopNew (the grid and what is chosen in it), TabShopNewMenu (what can be done with a
// thing), TabShopNewTrade (buying, selling, the own stall) and TabShopNewUse (everything else that is done).
class TabShopNew : public MainTabNew {
public:
    using enum TypeShop;

    // `vec` are the goods of a shop, `idTab` the kind of it, which purchases name. The player's own lists are
    // shown as they are at each moment, whatever `vec` holds.
    TabShopNew(Item::Items vec, TypeTab typeShop, const std::string& nametab, ShopKind idTab, TypeShop isTypeShop);

    // The bag is open beside another player's stall.
    bool isShop_Other_Player = false;
    // The pet that is fed.
    Ref<PetItem> petCur;
    // What an event's shop calls buying.
    void setNameCmd(const std::string& name);

    void init() override;
    void layOut() override;
    void paint(mGraphics& g) override;
    void update() override;
    void updatekey() override;
    void updatePointer() override;

    // Opens the bag to feed the pet MsgDialog::pet.
    static void showFoodPet();

    // --- what the server says of prices, in the order in which it does ---
    static PerTab<int> priceSellPotion, priceSellItem, hesoLv, hesoColor, priceSellQuest, maxPriceItem,
        PriceIconClan, PriceChatWorld;
    // What a shop pays for an item.
    static int64_t priceOf(const MainItem& item);
    // Asks whether to buy what another player offers, for the price that he wants.
    static void askToBuyFromPlayer(const Ref<MainItem>& item, std::function<void()> buyIt);
    // The owner of the stall that is visited.
    static PerTab<int> idSeller;

    // Requests about the chest, and about the pet keeper.
    static constexpr int UPDATE = -1, GET_CHEST = 0, SET_CHEST = 1, UPDATE_PET_EAT = 2;
    static constexpr int WITHDRAW_PET = 0, DEPOSIT_PET = 1;

protected:
    using Thing = Ref<MainItem>;

    // The chosen thing, which is looked for again when the list has changed, and where it is; -1 for none.
    Thing chosen;
    int idSelect = -1;
    // What a second tap on it does, or on a free cell.
    virtual void act();
    // Puts what can be done into the side panel.
    virtual void setButtons();
    void paintList(mGraphics& g);

private:
    using Work = void (TabShopNew::*)(const Thing&);

    const Item::Items& items() const;
    bool isBag() const { return typeTab == INVENTORY || typeTab == INVEN_AND_STORE; }
    // The player's own lists have pages, the others one long one.
    bool isPaged() const { return isBag() || typeTab == CHEST || typeTab == PET_KEEPER; }
    // How many things the server lets them hold.
    int room() const;
    int pages() const;
    int columns() const;
    int firstOfPage() const;
    // Things on the page that is shown.
    int shownSize() const;

    void select(int index);
    // Those of a thing come with its text.
    bool hasButtons() const { return !chosen || isTimeToPaintInfo(); }
    void followSelection();
    void moveSelection(int dx, int dy);
    void tap(int cell);
    void showInfo();
    void askForText();
    void compare(const MainItem& item);
    void openMenu();

    void paintCells(mGraphics& g);
    // The colour of a frame around what lies in the workshop or on the stall; 0 for none.
    int frameColor(const MainItem& item) const;
    void paintHints(mGraphics& g);

    // --- what can be done with a thing, and without one ---
    Commands doMenu(const Thing& item);
    void addForBag(Commands& menu, const Thing& item);
    // False where no service lies beside the bag.
    bool addForService(Commands& menu, const Thing& item);
    void addForShop(Commands& menu, const Thing& item);
    // How a shop sells: a button says so, and Return or a second tap does the same. No work where things are only
    // shown.
    struct Sale {
        std::string caption;
        Work work = nullptr;
    };
    Sale saleOf(const MainItem& item) const;
    // What orders call the thing.
    Named named(const MainItem& item) const;
    // Works on the thing as it is when the command is chosen, and does nothing once it is gone.
    Ref<iCommand> command(const std::string& caption, Work work, const Thing& item);

    // Asks a question whose answer does something and closes it.
    static void ask(const std::string& question, const std::string& caption, std::function<void()> action);
    void remove(const Thing& item, int how);

    void nextPage();
    void use(const Thing& item);
    void useEquipment(const Thing& item);
    void chooseRing(const Thing& item);
    void chooseKey(const Thing& item);
    void askToDiscard(const Thing& item);
    void other(const Thing& item);
    void putAway(const Thing& item);
    void takeOut(const Thing& item);
    void askAmount(const Thing& item, int type, const std::string& question, const std::string& title);
    void hatchPet(const Thing& item);
    void withdrawPet(const Thing& item);
    void showPet(const Thing& item);
    void feed(const Thing& item);
    void feedOnAndOn(const Thing& item);

    void askToBuy(const Thing& item);
    void buyOne(const Thing& item);
    void buyTen(const Thing& item);
    void buyThirty(const Thing& item);
    void askToBuyMany(const Thing& item, int pieces);
    void buy(const MainItem& item, int pieces);
    void buyFromStall(const Thing& item);
    void askToBuyFromStall(const Thing& item);
    void nextIcons(const Thing&);
    void askToSell(const Thing& item);
    void askToSellAll(const Thing&);
    void askForPrice(const Thing& item);
    void askForPriceAndAmount(const Thing& item);
    void askToOffer(const Thing& item);
    void nameStall(const Thing&);
    void emptyStall(const Thing&);
    void closeStall(const Thing&);
    void chatWorld(const Thing&);

    void layInWorkshop(const Thing& item);
    void takeFromWorkshop(const Thing& item);
    void joinMaterial(const Thing& item);
    void takeMaterialBack(const Thing& item);
    void transferTier(const Thing& item);
    void upgradeWing(const Thing& item);
    void choosePiece(const Thing& item);
    void addGem(const Thing& item);
    void addGems(const Thing& item);
    void removeGem(const Thing& item);
    void layInMaterial(const Thing& item);
    void removeMaterial(const Thing& item);
    void layInMedal(const Thing& item);
    // The workshop has taken it: the text about it makes room.
    void leaveToWorkshop();

    TypeShop isTypeShop;
    ShopKind IDTab;
    Item::Items vecShop;
    std::string nameCmdBuy;

    int currentTab = 0; // page
    ListNew list;
    int ticksWithoutText = 0;
};

} // namespace duskhold
