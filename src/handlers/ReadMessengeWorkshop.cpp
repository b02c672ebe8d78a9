// Upgrades and crafting.
#include "handlers/ReadMessenge.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/MsgDialog.h"
#include "app/iCommand.h"
#include "game/GameScreen.h"
#include "handlers/ItemRecords.h"
#include "items/MainItem.h"
#include "items/MainTemplateItem.h"
#include "items/TabRebuildItem.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "net/GlobalService.h"
#include "platform/Text.h"
#include "texts/T.h"
#include "world/MainObject.h"

namespace duskhold {

namespace {

using Workshop = TabRebuildItem;

// Stands in the place of a material's id when joining has brought forth no other material.
constexpr int noMaterial = -1;

Ref<MainItem> pieceInBag(int id) { return Item::getItemInventory(MainObject::CAT_ITEM, id); }

// Outcome and text are read in this order, and the waiting dialog goes before the result is shown.
void showResult(myReader& in) {
    int outcome = in.readByte();
    std::string text = in.readUTF();
    GameCanvas::end_Wait();
    Workshop::showResult(outcome, text);
}

void say(const std::string& text) {
    GameCanvas::end_Wait();
    Workshop::say(text);
}

// So many pieces of a material around the middle.
void layInPieces(int id, int count) {
    // Each piece is an item of its own with an amount of 1, so a count of 3 calls addGem three
    // times. A count of 0 or less adds nothing.
    for (int i = 0; i < count; ++i) Workshop::addGem(materialOf(id, 1));
}

// The material that is to be joined, and what becomes of it. False when the bag doesn't hold it.
bool layInForJoining(myReader& in) {
    int id = in.readShort(), product = in.readShort();
    std::vector<std::string> texts = Text::split(in.readUTF(), "|");
    // The category is the last field of the message. It is read here as an argument, thus before
    // the search begins.
    Ref<MainItem> inBag = Item::getItemInventory(in.readByte(), id);
    if (!inBag) return false;
    // The texts and itemClone are set on a copy, so that the item in the bag keeps its own.
    Ref<MainItem> item = inBag->clone();
    // The shorter list sets the limit: of three texts for two lines the third is dropped, and with
    // one text the second line stays as it was.
    for (std::size_t i = 0; i < std::min(texts.size(), item->infoHop.size()); ++i) item->infoHop[i] = texts[i];
    Ref<MainItem> known = Item::getMaterial(product);
    // A product whose template isn't known yet is shown as well; a known one is shown only if
    // isMaterialHopNguyenLieu agrees.
    bool isShown = !known || known->isMaterialHopNguyenLieu();
    item->itemClone = isShown ? materialOf(product, 1) : nullptr;
    Workshop::layIn(Workshop::itemRe, item);
    return true;
}

} // namespace

// Carries out one step and then passes its number to OnAutoRebuildResponse, even when the number
// is none of these. Only a MATERIAL that isn't in the bag returns before that.
void ReadMessenge::Rebuild_Item(myReader& in) {
    enum Step { LAID_IN, TAKEN_OUT, UPGRADED, MESSAGE, MATERIAL, JOINED, EMPTIED };
    int step = in.readByte();
    switch (step) {
    case LAID_IN: {
        int id = in.readShort(), category = in.readByte();
        std::string luck = in.readUTF();
        // Anything but equipment only switches the luck on, and its id goes unused. A piece that
        // isn't in the bag leaves the slot as it was, yet the luck text is still set.
        if (category != MainObject::CAT_ITEM)
            Workshop::isLucky() = true;
        else if (Ref<MainItem> piece = pieceInBag(id))
            Workshop::layIn(Workshop::itemRe, piece);
        Workshop::setTilemayman(luck);
        break;
    }
    case TAKEN_OUT: {
        int category = in.readByte();
        std::string luck = in.readUTF();
        if (category == MainObject::CAT_ITEM)
            Workshop::layIn(Workshop::itemRe, nullptr);
        else
            Workshop::isLucky() = false;
        Workshop::setTilemayman(luck);
        break;
    }
    case UPGRADED:
    case JOINED: showResult(in); break;
    case MESSAGE: {
        std::string text = in.readUTF();
        say(text);
        Workshop::OnAutoRebuildBusyMessage(text);
        break;
    }
    case MATERIAL:
        if (!layInForJoining(in)) return;
        break;
    case EMPTIED: Workshop::layIn(Workshop::itemRe, nullptr); break;
    }
    Workshop::OnAutoRebuildResponse(step);
}

void ReadMessenge::ReplacePlusItem(myReader& in) {
    enum Kind { LAID_IN, FEE, DONE, MESSAGE };
    switch (in.readByte()) {
    case LAID_IN: {
        Ref<MainItem> piece = pieceInBag(in.readShort());
        int role = in.readByte();
        // Role 0 is the piece that receives, role 1 the one that gives; FEE reads the slots the
        // same way. Other roles and pieces that aren't in the bag change nothing.
        if (piece && role == 0) Workshop::layIn(Workshop::itemFree, piece);
        if (piece && role == 1) Workshop::layIn(Workshop::itemPlus, piece);
        break;
    }
    case FEE: {
        int fee = in.readShort();
        // Done before the slots are checked, so that the waiting dialog goes even if one of them
        // is empty.
        GameCanvas::end_Wait();
        Ref<MainItem> from = Workshop::itemPlus(), to = Workshop::itemFree();
        if (!from || !to) return;
        // The command keeps the two pieces the fee was named for. If both still lie in their slots
        // when it is confirmed, 2 is sent and the transfer goes ahead. If the player has meanwhile
        // put another piece in, 1 is sent with what lies there now, which asks for the fee anew.
        // The waiting dialog appears only if Replace_Item returns true.
        Ref<iCommand> confirm = make<iCommand>(T().replace, [from, to] {
            constexpr int askForFee = 1, transfer = 2;
            const bool isTheSame =
                Workshop::holds(Workshop::itemPlus, from) && Workshop::holds(Workshop::itemFree, to);
            if (GlobalService::Replace_Item(isTheSame ? transfer : askForFee, Workshop::itemPlus(),
                                            Workshop::itemFree()))
                GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().close, MsgDialog::CLOSE));
        });
        Workshop::say(T().hoichuyendo + from->itemName + T().qua + to->itemName + "? " + T().phi + ": " +
                          std::to_string(fee) + " " + T().gem + ".",
                      {confirm});
        break;
    }
    case DONE: {
        std::string text = in.readUTF();
        GameCanvas::end_Wait();
        Workshop::showResult(Workshop::SUCCESS, text);
        break;
    }
    case MESSAGE: say(in.readUTF()); break;
    }
}

namespace {

Workshop::Wing readWing(myReader& in) {
    constexpr int slots = 6;
    Workshop::Wing wing;
    wing.isChetao = in.readInt();
    wing.nameWing = in.readUTF();
    wing.priceWing = in.readInt();
    wing.lvReWing = in.readShort();
    wing.timeUseWing = in.readInt();
    // Each need takes four bytes, two shorts.
    wing.dataWing.resize(in.checkedCount(in.readByte(), 4));
    for (Workshop::Need& need : wing.dataWing) {
        need.id = in.readShort();
        need.amount = in.readShort();
    }
    // Cut only after every need has been read, so that the stream stands behind the whole list: of
    // eight needs all eight are consumed and the first six kept.
    if (wing.dataWing.size() > slots) wing.dataWing.resize(slots);
    return wing;
}

void openWingPage(const std::string& name) {
    Ref<TabShopNew> bag = make<TabShopNew>(Item::VecInvetoryPlayer(), MainTabNew::INVENTORY, T().tabhanhtrang,
                                           ShopKind::NONE, TabShopNew::INVEN_AND_WING);
    Ref<Workshop> page = make<Workshop>(name, Workshop::TYPE_REBUILD_WING);
    GameCanvas::shopNpc() = make<TabScreenNew>(TabScreenNew::Tabs{bag, page}, 1);
    GameCanvas::end_Wait();
    GameCanvas::shopNpc()->Show(GameScreen::gI());
}

} // namespace

void ReadMessenge::Rebuild_Wing(myReader& in) {
    // There is no kind 3, so DONE is 5 and RESET is 6. Numbers without a case are ignored.
    enum Kind { RECIPE, OPEN, LAID_IN, MESSAGE = 4, DONE, RESET };
    switch (in.readByte()) {
    case RECIPE: Workshop::wing() = readWing(in); break;
    case OPEN: openWingPage(in.readUTF()); break;
    case LAID_IN: {
        int id = in.readShort();
        Ref<MainItem> piece = pieceInBag(id);
        // An id of -1 is laid in even without a piece, which empties the slot. Any other id that
        // isn't in the bag leaves the slot alone.
        if (piece || id == -1) Workshop::layIn(Workshop::itemWing, piece);
        break;
    }
    case MESSAGE: say(in.readUTF()); break;
    case DONE: {
        std::string text = in.readUTF();
        int id = in.readShort();
        GameCanvas::end_Wait();
        Workshop::showWing(id, text);
        break;
    }
    case RESET:
        Workshop::layIn(Workshop::itemWing, nullptr);
        Workshop::wing().reset();
        break;
    }
}

void ReadMessenge::onHopRac(myReader& in) {
    enum Kind { LAID_IN, TAKEN_OUT, JOINED, MADE, NEEDS, CHANGED };
    int kind = in.readByte();
    if (kind == NEEDS) return Workshop::setNeeds(readNeeds(in));
    if (kind == LAID_IN) {
        int count = in.readByte(), id = in.readShort();
        Workshop::setNeeds({});
        return layInPieces(id, count);
    }
    if (kind == TAKEN_OUT) return Workshop::setNeeds({});
    // The three kinds left all begin with an outcome and a text, so others must be turned away
    // before these are read.
    if (kind != JOINED && kind != MADE && kind != CHANGED) return;

    int outcome = in.readByte();
    std::string text = in.readUTF();
    // What lies in the slot is the default: after JOINED with noMaterial or another category it is
    // laid in again.
    Ref<MainItem> product = Workshop::itemRe();
    if (kind == JOINED) {
        int id = in.readShort(), category = in.readByte();
        if (id != noMaterial && category == MainObject::CAT_MATERIAL) product = materialOf(id, 1);
    } else if (kind == MADE) {
        // Equipment is read only after a success; otherwise the null empties the slot. The byte is
        // an argument and is therefore read before the equipment itself.
        product = outcome == Workshop::SUCCESS ? readEquipment(in, in.readByte()) : nullptr;
    } else {
        product = pieceInBag(in.readShort());
    }
    GameCanvas::end_Wait();
    Workshop::showResult(outcome, text);
    Workshop::vecGem().removeAllElements();
    Workshop::layIn(Workshop::itemRe, product);
}

// The pieces in the bag get what is new of it, too.
void ReadMessenge::Material_Template(myReader& in) {
    Ref<MainItem> material = readMaterialTemplate(in);
    // A template that came earlier under the same Id is replaced.
    MainTemplateItem::hashMaterialTem()[material->Id] = material;
    for (const Ref<MainItem>& item : Item::VecInvetoryPlayer())
        if (material->isSame(item)) item->setinfo(*material);
}

} // namespace duskhold
