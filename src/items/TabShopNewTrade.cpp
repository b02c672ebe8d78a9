// Buying, selling and the own stall.
#include "items/TabShopNew.h"

#include "app/FormDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/InputDialog.h"
#include "app/Menu2.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/TabConfig.h"
#include "items/TypedAmount.h"
#include "items/item_sell.h"
#include "net/GlobalService.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>

namespace duskhold {

namespace {

// remove() hands one of these on, and also picks by it which question to repeat.
constexpr int discard = 0, sell = 1; // GlobalService::delete_Item

using Action = iCommand::Action;

// What was typed into the form that is open.
std::vector<std::string> typed() {
    // Has to be called while the form is still the current dialog, so before ask() or
    // end_Dialog(). Otherwise the result is empty, and at(0) in the callers throws.
    Ref<FieldDialog> form = GameCanvas::currentDialog().as<FieldDialog>();
    return form ? form->getarrayText() : std::vector<std::string>();
}

// How a question about a trade ends.
std::string forPrice(int64_t price, const std::string& currency) {
    return T().voigia + MainItem::getDotNumber(price) + " " + currency + "?";
}
// Brings its own question mark, so the text before it must not end in one.
std::string atPrice(int64_t price, const std::string& currency) { return ". " + forPrice(price, currency); }

// A pile goes as a whole.
std::string pileOf(const MainItem& item) {
    return (item.numPotion > 1 ? std::to_string(item.numPotion) + " " : "") + item.itemName;
}

// Guards the sale in bulk: only plain equipment of exactly this colour that may be sold.
bool isPlain(const MainItem& item, int color) {
    return item.isPlainEquipment() && item.colorNameItem == color && item.canSell == 1;
}

} // namespace

// The dialog is closed before the action runs. The other way round, a question that the action
// itself opens, as remove() may do, would be closed at once.
void TabShopNew::ask(const std::string& question, const std::string& caption, Action action) {
    GameCanvas::start_Left_Dialog(question, make<iCommand>(caption, [action = std::move(action)] {
                                      GameCanvas::end_Dialog();
                                      action();
                                  }));
}

// Sells or discards a thing that the player was asked about, or asks again when the pile has grown since.
void TabShopNew::remove(const Thing& item, int how) {
    // The given thing is a copy from the time of the question. Asked about 5 pieces with 8 there
    // now, the player is asked again about 8, with a fresh copy. If the pile has shrunk or is
    // gone, the order still goes out with the old copy.
    Thing now = Item::getItemInventory(item->ItemCatagory, item->Id);
    if (now && now->numPotion > item->numPotion) return how == sell ? askToSell(now) : askToDiscard(now);
    GlobalService::delete_Item(item, how);
}

// --- buying ---

void TabShopNew::buy(const MainItem& item, int pieces) {
    // The form for the amount doesn't go through ask(), so it is still open here and has to be
    // closed.
    GlobalService::buy_item(static_cast<int>(IDTab), item.Id, pieces);
    GameCanvas::end_Dialog();
}

void TabShopNew::buyOne(const Thing& item) {
    // When setNameNull() is true nothing is ordered. The questions about single things start with
    // the same test.
    if (!item->setNameNull()) buy(*item, 1);
}
void TabShopNew::buyTen(const Thing& item) { askToBuyMany(item, 10); }
void TabShopNew::buyThirty(const Thing& item) { askToBuyMany(item, 30); }

void TabShopNew::askToBuyMany(const Thing& item, int pieces) {
    if (item->setNameNull()) return;
    // The total is only for the question: 30 pieces at 250 show 7500, while the order carries the
    // number of pieces. Unlike the buttons of command(), the dialog holds the page strongly, so
    // buy() can still read IDTab when the answer comes.
    ask(T().hoiBuy + std::to_string(pieces) + " " + item->itemName +
            atPrice(item->priceItem * pieces, item->currency()),
        T().yes, [page = Ref<TabShopNew>(this), item, pieces] { page->buy(*item, pieces); });
}

void TabShopNew::askToBuy(const Thing& item) {
    if (item->setNameNull()) return;
    Action buyIt = [page = Ref<TabShopNew>(this), item] { page->buy(*item, 1); };
    // An event's own question goes before the category, so even a pile is then bought as one
    // piece.
    if (!item->diaHoiEvent.empty())
        return ask(item->diaHoiEvent, nameCmdBuy.empty() ? T().buy : nameCmdBuy, buyIt);
    std::string price = atPrice(item->priceItem, item->currency());
    switch (item->ItemCatagory) {
    case MainObject::CAT_ITEM: return ask(T().hoiBuy + "1 " + item->itemName + price, T().buy, buyIt);
    case MainObject::CAT_ICON_CLAN:
        // Replaces the price, because this question runs on in one sentence. A free icon is asked
        // about without any price.
        price = item->priceItem > 0 ? " " + forPrice(item->priceItem, item->currency()) : "";
        return ask(T().hoichoniconclan + price, T().select, buyIt);
    case MainObject::CAT_ITEM_TOC:
        // The hair that is already worn isn't bought again. Without a player this test is skipped.
        if (GameScreen::player() && GameScreen::player()->hair == item->imageId)
            return GameCanvas::start_Ok_Dialog(T().dangdungtocnay);
        if (item->priceItem > 0) return ask(T().hoiBuy + item->itemName + price, T().buy, buyIt);
        return ask(T().dungitem, T().use, buyIt);
    case MainObject::CAT_POTION:
    // Only piles leave the switch and reach the form for the amount. Categories not named here do
    // nothing.
    case MainObject::CAT_MATERIAL: break;
    default: return;
    }
    Ref<iCommand> confirm = make<iCommand>(T().buy, [page = Ref<TabShopNew>(this), item] {
        // Read before buy() closes the form. An empty field means one piece, and text that
        // typedAmount() refuses brings a message instead of an order.
        std::string text = typed().at(0);
        std::optional<int> pieces = text.empty() ? 1 : typedAmount(text);
        if (!pieces) return GameCanvas::start_Ok_Dialog(T().nhapsai);
        page->buy(*item, *pieces);
    });
    // The dialog gets the price of a single piece, not a total.
    GameCanvas::setDialog(make<InputDialog>(T().nhapsoluongcanmua, confirm, -1,
                                            InputDialog::Price{item->priceItem, item->currency()}, T().buySell));
}

void TabShopNew::buyFromStall(const Thing& item) {
    constexpr int buyThere = 2;
    if (item->setNameNull()) return;
    // The same request opens a stall in nameStall(). For buying, the list of offers and the name
    // stay empty, and no amount is sent.
    GlobalService::do_Buy_Sell_Item(buyThere, {}, "", idSeller(), item->Id, item->ItemCatagory);
}

void TabShopNew::askToBuyFromStall(const Thing& item) {
    askToBuyFromPlayer(item, [page = Ref<TabShopNew>(this), item] { page->buyFromStall(item); });
}

// All pieces of an offer are sold together.
void TabShopNew::askToBuyFromPlayer(const Thing& item, Action buyIt) {
    if (item->setNameNull()) return;
    // The seller's price stands among the options of the thing. Only when it is missing does
    // priceItem count.
    auto option = std::ranges::find(item->mInfo, Item::STALL_PRICE, &MainInfoItem::id);
    int64_t price = option == item->mInfo.end() ? item->priceItem : option->value;
    // Equipment may have a count of 0 and is still named as 1. Without a price the question simply
    // ends.
    ask(T().hoiBuy + std::to_string(std::max(item->numPotion, 1)) + " " + item->itemName +
            (price > 0 ? atPrice(price, item->currency()) : "?"),
        T().buy, std::move(buyIt));
}

void TabShopNew::nextIcons(const Thing&) {
    constexpr int nextPage = 8;
    GlobalService::NextClan(nextPage);
    GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().close, MsgDialog::CLOSE));
}

// --- selling ---

int64_t TabShopNew::priceOf(const MainItem& item) {
    constexpr int whitePrice = 1, bluePrice = 3;
    // Quest items are paid by the piece: 5 at 20 make 100. Other things that aren't equipment
    // bring one fixed price, whatever the size of the pile.
    if (item.ItemCatagory == MainObject::CAT_QUEST_ITEM) return int64_t(item.numPotion) * priceSellQuest();
    if (item.ItemCatagory != MainObject::CAT_ITEM) return priceSellPotion();
    if (item.colorNameItem == COLOR_WHITE) return whitePrice;
    if (item.colorNameItem == COLOR_BLUE) return bluePrice;
    // A divisor of 0 counts as the first step instead of dividing by zero. With hesoLv 10, level
    // 25 gives 25 / 10 + 1 = 3.
    int64_t level = hesoLv() ? item.LvItem / hesoLv() + 1 : 1;
    // With a base of 10, step 3, colour 2 and hesoColor 50 this is 10 * 3 * (2 * 50 + 100) / 100 =
    // 60. Dividing last keeps the percentage from being rounded away, and level makes the product
    // 64 bits wide.
    int64_t price = priceSellItem() * level * (item.colorNameItem * hesoColor() + 100) / 100;
    return std::min<int64_t>(price, maxPriceItem());
}

void TabShopNew::askToSell(const Thing& item) {
    if (item->setNameNull()) return;
    // Keeps a copy, because the thing itself could change along with the bag, and remove() would
    // then see no difference in the count.
    ask(T().hoisell + pileOf(*item) + "? " + T().voigia + MainItem::getDotNumber(priceOf(*item)) + " " + T().coin +
            ".",
        T().sell, [page = Ref<TabShopNew>(this), seen = item->clone()] { page->remove(seen, sell); });
}

void TabShopNew::askToSellAll(const Thing&) {
    auto entry = [](const std::string& caption, int color, const std::string& kind, const std::string& none) {
        return make<iCommand>(caption, [=] {
            // Gathered when the entry is chosen, not when the menu opens, so it fits the bag of
            // that moment.
            Item::Items all;
            for (const Thing& item : Item::VecInvetoryPlayer())
                if (isPlain(*item, color)) all.addElement(item);
            if (all.isEmpty()) return GameCanvas::start_Ok_Dialog(none);
            ask(T().hoisell + std::to_string(all.size()) + kind, T().sell, [all] {
                // Sells exactly the things that were counted in the question. What has come into
                // the bag since stays, and each thing is an order of its own.
                for (const Thing& item : all) GlobalService::delete_Item(item, sell);
            });
        });
    };
    GameCanvas::menu2()->startAt({entry(T().banhettrang, COLOR_WHITE, T().dotrang, T().khongcontrang),
                                  entry(T().banhetxanh, COLOR_BLUE, T().doxanh, T().khongconxanh)},
                                 Menu2::CENTER, T().sell);
}

void TabShopNew::askToDiscard(const Thing& item) {
    if (item->setNameNull()) return;
    ask(T().hoiDelItem + pileOf(*item) + "?", T().vucbo,
        [page = Ref<TabShopNew>(this), seen = item->clone()] { page->remove(seen, discard); });
}

// --- the own stall ---

void TabShopNew::askForPrice(const Thing& item) {
    if (item->setNameNull()) return;
    // Goes through command(), so the offer is made for the thing as it lies in the list when the
    // price is confirmed.
    GameCanvas::setDialog(
        make<InputDialog>(T().nhapgiaban, command(T().daugia, &TabShopNew::askToOffer, item), true, T().daugia));
}

void TabShopNew::askForPriceAndAmount(const Thing& item) {
    // askToOffer() reads the fields by their place: the price first, then the amount.
    if (item->setNameNull()) return;
    GameCanvas::setDialog(make<FormDialog>(FormDialog::Strings{T().nhapgiaban, T().soluong},
                                           command(T().daugia, &TabShopNew::askToOffer, item), -1, 0, T().daugia));
}

void TabShopNew::askToOffer(const Thing& item) {
    // Serves both forms: a single field means one piece. It has to be read before ask() puts
    // another dialog in place of the form.
    std::vector<std::string> texts = typed();
    std::optional<int> price = typedAmount(texts.at(0), INT32_MAX);
    std::optional<int> pieces = texts.size() > 1 ? typedAmount(texts[1], std::max(item->numPotion, 1)) : 1;
    if (!price || !pieces) return GameCanvas::start_Ok_Dialog(T().nhapsai);
    item_sell offer{item->Id, *price, *pieces, item->ItemCatagory};
    std::string number = offer.soluuong > 1 ? std::to_string(offer.soluuong) + " " : "";
    ask(T().hoidaugia + number + item->itemName + atPrice(offer.price, T().coin), T().yes,
        [page = Ref<TabShopNew>(this), item, offer] {
            // Two lists are kept in step: this one is sent by nameStall(), and VecItemSell tells
            // doMenu() what is already on offer.
            Item::VecItem_Sell_in_store().addElement(offer);
            Thing offered = item;
            if (item->ItemCatagory != MainObject::CAT_ITEM) { // its text tells this price, not that of the shops
                // The copy takes the offered number and price, so the pile in the bag keeps its
                // own. The price must be set before setContent() writes the text. Equipment is put
                // in as it is.
                offered = item->clonePotion(offer.soluuong);
                offered->priceItem = offer.price;
                offered->setContent();
            }
            Item::VecItemSell().addElement(offered);
            // Chooses the same cell again, as the thing can no longer be offered.
            page->select(page->idSelect);
        });
}

void TabShopNew::nameStall(const Thing&) {
    constexpr int open = 0;
    Ref<iCommand> confirm = make<iCommand>(T().hoanthanh, [page = Ref<TabShopNew>(this)] {
        std::string name = typed().at(0);
        // Until now the offers were only gathered on this side. Here they go out all together,
        // under the name of the stall.
        GlobalService::do_Buy_Sell_Item(open, Item::VecItem_Sell_in_store(), name, 0, 0, 0);
        GameCanvas::end_Dialog();
        // command() needs a thing, so without a chosen one the buttons are just cleared.
        page->setListCmd(longwidth() > 0 && page->chosen
                             ? Commands{page->command(T().NghiBan, &TabShopNew::closeStall, page->chosen)}
                             : Commands());
    });
    GameCanvas::setDialog(make<InputDialog>(T().nhapSlogan, confirm, false, T().gianHang));
}

void TabShopNew::emptyStall(const Thing&) {
    // Both lists have to go together: a leftover in the second would keep a thing from being
    // offered again.
    Item::VecItem_Sell_in_store().removeAllElements();
    Item::VecItemSell().removeAllElements();
}

void TabShopNew::closeStall(const Thing&) {
    // Comes before the buttons, because doMenu() chooses by isSelling().
    GameScreen::player()->closeStall();
    setButtons();
}

// The thing isn't needed and is there only because Work demands it.
void TabShopNew::chatWorld(const Thing&) { TabConfig::askToChatWorld(); }

} // namespace duskhold
