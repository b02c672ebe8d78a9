// Boxes, the lottery and stalls.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/TabLottery.h"
#include "items/TabScreenNew.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {

namespace {

// Reads what the server gives away or puts up for show: the contents of opened boxes, the rewards
// and result of the lottery, and the stalls of players. One list reader serves them, and each
// message hands it the function that reads a single item. The items are finished with setContent()
// after their fields are filled. Lottery and stall messages begin with a byte that says what the
// rest contains.
Ref<MainItem> readPresent(myReader& in) {
    Ref<MainItem> item = make<MainItem>();
    item->itemNameExcludeLv = in.readUTF();
    item->imageId = in.readShort();
    item->numPotion = in.readInt();
    item->ItemCatagory = in.readByte();
    item->tier = in.readByte();
    item->colorNameItem = in.readByte();
    item->setContent();
    return item;
}

// The category is set and not read, since readReward() has already taken that byte to choose this
// form.
Ref<MainItem> readRewardEquipment(myReader& in) {
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_ITEM;
    item->itemNameExcludeLv = in.readUTF();
    item->classcharItem = in.readByte();
    item->Id = in.readShort();
    item->type_Only_Item = in.readByte();
    item->imageId = in.readShort();
    item->tier = in.readByte();
    item->LvItem = in.readShort();
    item->colorNameItem = in.readByte();
    item->mInfo = readOptions(in);
    item->setContent();
    return item;
}

// Empty for a category that nobody can win.
Ref<MainItem> readReward(myReader& in) {
    // The category decides the form. For an unknown one no more than this byte is read.
    int category = in.readByte();
    if (category == MainObject::CAT_ITEM) return readRewardEquipment(in);
    if (category != MainObject::CAT_POTION && category != MainObject::CAT_MATERIAL) return nullptr;
    // Taken one after the other here, because the arguments of a call may be evaluated in any
    // order.
    int id = in.readShort(), count = in.readShort();
    Ref<MainItem> item = category == MainObject::CAT_MATERIAL ? materialOf(id, count) : shownPotionOf(id, count);
    item->priceItem = 0; // nobody can buy it here
    item->setContent();
    return item;
}

// The count is unsigned, so up to 255 entries can come. Empty results are left out: 5 entries with
// one empty give a list of 4.
template <class Read> Item::Items readList(myReader& in, Read read) {
    Item::Items items;
    for (int left = in.checkedCount(in.readUnsignedByte()); left > 0; --left)
        if (Ref<MainItem> item = read(in)) items.addElement(item);
    return items;
}

// Builds a new screen with the lottery as its single tab, and ends the waiting before it is shown.
void openLottery(const Item::Items& rewards) {
    GameCanvas::shopNpc() = make<TabScreenNew>(TabScreenNew::Tabs{make<TabLottery>(T().moly, rewards)});
    GameCanvas::end_Wait();
    GameCanvas::shopNpc()->Show(GameScreen::gI());
}

} // namespace

void ReadMessenge::Open_Box(myReader& in) {
    const std::string title = in.readUTF();
    Item::Items presents = readList(in, readPresent);
    const std::string info = in.readUTF();
    // The remaining fields are read even if there are no presents. Then no box is opened.
    int typeOpen = in.readByte();
    bool isLottery = in.readByte() == 1;
    if (!presents.isEmpty()) GameCanvas::start_Open_Box(title, info, presents, typeOpen, isLottery);
}

// The first byte picks the step of the drawing. Other values than these three do nothing.
void ReadMessenge::receiveLotteryReward(myReader& in) {
    enum { REWARDS, BEGIN, RESULT };
    switch (in.readByte()) {
    case REWARDS: return openLottery(readList(in, readReward));
    case BEGIN:
        in.readByte(); // the chosen reward
        return TabLottery::beginDrawing(in.readByte());
    case RESULT: {
        bool isWin = in.readByte() == 1;
        // Both numbers are sent in either case. After 3 and 7 a win shows 7, a loss shows 3.
        int first = in.readByte(), second = in.readByte();
        return TabLottery::showResult(isWin, isWin ? second : first);
    }
    }
}

// Goods are the own ones and replace the whole list, with no id before them. Opening and closing
// name the owner of the stall.
void ReadMessenge::StoreInfo(myReader& in) {
    enum { OPENED = 1, CLOSED = 2, GOODS = 3 };
    int news = in.readByte();
    if (news == GOODS) {
        Item::VecItemSell() = readList(in, [](myReader& in) { return readStallItem(in, StallReader::Owner); });
        return;
    }
    if (news != OPENED && news != CLOSED) return;
    int id = in.readShort();
    const Ref<Player>& player = GameScreen::player();
    // The own character is compared directly, after the test that there is one. Others are
    // searched for.
    const Ref<MainObject> owner = player && player->ID == id ? player : GameScreen::findChar(id);
    if (!owner) return;
    // A name is sent only with an opening.
    if (news == OPENED)
        owner->setNameStore(in.readUTF());
    else
        owner->removeNameStore();
}

} // namespace duskhold
