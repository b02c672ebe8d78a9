// A trade with another player.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "handlers/ItemRecords.h"
#include "items/Buy_Sell_Screen.h"
#include "items/MainItem.h"
#include "social/EventScreen.h"
#include "texts/T.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {

using Trade = Buy_Sell_Screen;

Ref<MainItem> readOfferedEquipment(myReader& in) {
    Ref<MainItem> item = make<MainItem>();
    item->itemNameExcludeLv = in.readUTF();
    item->colorNameItem = in.readByte();
    item->classcharItem = in.readByte();
    item->LvItem = in.readShort();
    item->tier = in.readByte();
    item->mInfo = readOptions(in);
    return item;
}

Ref<MainItem> readOffered(myReader& in) {
    // These three stand before every kind of item; what follows them depends on the category. An
    // unknown category reads nothing more and yields a blank item.
    int category = in.readByte(), id = in.readShort(), icon = in.readShort();
    Ref<MainItem> item;
    switch (category) {
    case MainObject::CAT_ITEM: item = readOfferedEquipment(in); break;
    case MainObject::CAT_POTION: item = shownPotionOf(id, in.readShort()); break;
    case MainObject::CAT_MATERIAL: item = materialOf(id, in.readShort()); break;
    default: item = make<MainItem>(); break;
    }
    // Set after the switch, so that the values of the message win over whatever the item was made
    // with. setContent comes last, when all fields are in place.
    item->ItemCatagory = category;
    item->Id = id;
    item->imageId = icon;
    item->priceItem = 0;
    item->setContent();
    return item;
}

void end(const std::string& message) {
    Trade::end();
    GameCanvas::start_Ok_Dialog(message);
}

void readAgreement(myReader& in) {
    enum { OWN, OTHER, DONE };
    int step = in.readByte();
    // The step doubles as the number of the side: 0 is OWN and 1 is OTHER. A 2 closes the trade,
    // and other values do nothing.
    if (step == OWN || step == OTHER) GameCanvas::buy_sell()->setAgreed(step);
    if (step == DONE) end(T().giaodichthanhcong);
}

void open(const std::string& name) {
    // The trade before this one is ended while buy_sell still holds it; only then does the new one
    // take its place.
    Trade::end();
    GameCanvas::buy_sell() = make<Trade>(name);
    GameCanvas::buy_sell()->Show(GameCanvas::currentScreen());
}

} // namespace

void ReadMessenge::Buy_Sell(myReader& in) {
    // The code for the player's own sum, kept here beside the codes that Trade names.
    constexpr int ownMoney = 8;
    enum Side { OWN, OTHER };
    const Ref<Trade>& trade = GameCanvas::buy_sell();
    int type = in.readByte();
    switch (type) {
    case Trade::TYPE_BUY_MOI:
        GameCanvas::mevent()->addEvent(in.readUTF(), MainEvent::BUY_SELL, T().loimoigiaodich);
        break;
    case Trade::TYPE_BUY_CHAPNHAN: open(in.readUTF()); break;
    case Trade::TYPE_BUY_GOIITEM:
    case Trade::TYPE_BUY_LAYITEM: {
        // Read in a statement of its own: C++ leaves the order of arguments open, so inside the
        // call the item might be read before the side.
        int side = in.readByte();
        trade->setmItemOther(readOffered(in), type, side);
        break;
    }
    case Trade::TYPE_BUY_KHOA: trade->setLock(in.readByte()); break;
    case Trade::TYPE_BUY_GIAODICH: readAgreement(in); break;
    case Trade::TYPE_BUY_HUY: end(T().huygiaodich); break;
    case Trade::TYPE_BUY_TIEN: trade->moneyBuySell[OTHER] = in.readInt(); break;
    case ownMoney: trade->moneyBuySell[OWN] = in.readInt(); break;
    case Trade::TYPE_BUY_CHAT: trade->ChatBuySell(OTHER, in.readUTF()); break;
    }
}

} // namespace duskhold
