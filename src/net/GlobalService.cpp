/*
 * Turns calls from the game into messages for the server. A function wraps its arguments in Byte,
 * Short or Int, `send` writes them in argument order through the `put` overloads, and the finished
 * bytes go to Session_ME. The order and width of those arguments are the wire layout, so moving or
 * rewrapping one changes the protocol. Requests that touch the player's things also build an Order
 * from the names they concern and the reply that answers them; the second `send` asks
 * Orders::mayGo before writing and calls Orders::begin after the message is handed over.
 */
#include "net/GlobalService.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Main.h"
#include "app/MsgDialog.h"
#include "app/TemMidlet.h"
#include "app/iCommand.h"
#include "automation/ResourceQuality.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "host/Log.h"
#include "items/MainTemplateItem.h"
#include "items/Orders.h"
#include "items/PageKinds.h"
#include "items/item_sell.h"
#include "login/LoginScreen.h"
#include "login/SelectCharScreen.h"
#include "net/GlobalLogicHandler.h"
#include "net/Session_ME.h"
#include "platform/Text.h"
#include "platform/myWriter.h"
#include "skills/ListSkill.h"
#include "social/List_Server.h"
#include "social/MainClan.h"
#include "social/MainHelp.h"
#include "social/MsgChat.h"
#include "texts/T.h"
#include "world/Player.h"

#include <stdexcept>

namespace duskhold {

namespace {

// How the fields of a request cross the wire. Numbers keep their low bits, a text is written with its length.
struct Byte {
    // The three wrappers hold the same int; their type alone selects the `put` overload and so the
    // width. Byte{300} goes out as 44, which is 300 - 256.
    int value;
};
// Short{70000} goes out as 4464, which is 70000 - 65536, and Short{-1} as two bytes with all bits
// set.
struct Short {
    int value;
};
struct Int {
    int value;
};

void put(myWriter& out, Byte field) { out.writeByte(field.value); }
void put(myWriter& out, Short field) { out.writeShort(field.value); }
void put(myWriter& out, Int field) { out.writeInt(field.value); }
void put(myWriter& out, const std::string& text) { out.writeUTF(text); }

// Just the ID crosses the wire. The pointer is followed unchecked, so a target list must not hold
// a null. The overloads for list elements stand above putList because lookup at its definition has
// to find them.
void put(myWriter& out, const Ref<MainObject>& target) { out.writeShort(target->ID); }
// The fields carry no names or separators, so the receiver tells them apart by position and width
// alone.
void put(myWriter& out, const item_sell& offer) {
    put(out, Short{offer.id});
    put(out, Int{offer.price});
    put(out, Short{offer.soluuong});
    put(out, Byte{offer.cat});
}

// A list follows its length, which is one byte.
template <class List> void putList(myWriter& out, const List& list) {
    // Checked before anything is written, because a count of 256 would go out as 0 with 256
    // elements behind it. 255 elements still pass. The exception ends in `send`, which turns it
    // into false.
    if (list.size() > 255) throw std::length_error("a list in a request is too long");
    out.writeByte(static_cast<int>(list.size()));
    for (const auto& element : list) put(out, element);
}
void put(myWriter& out, const std::vector<std::string>& texts) { putList(out, texts); }
// Lists are bound to vector and mVector rather than to anything with a size and elements, since a
// std::string would fit that description too and has its own form.
template <class T> void put(myWriter& out, const mVector<T>& list) { putList(out, list); }

// The bytes of a record follow their number, which is a short.
void put(myWriter& out, ByteView record) {
    // The limit is 32767 and not 65535, so the count stays positive when it is read as a signed
    // short.
    if (record.size() > INT16_MAX) throw std::length_error("a record in a request is too long");
    out.writeShort(static_cast<int>(record.size()));
    out.write(record);
}

} // namespace

// Writes a request and hands it to the session. False when it can't be written whole: then nothing is sent.
template <class... Fields> bool GlobalService::send(int command, const Fields&... fields) {
    // The message is built in a local writer and handed over after the last field. When a field
    // throws halfway, the bytes written so far vanish with the writer and the session sees nothing
    // of them.
    try {
        myWriter out;
        (put(out, fields), ...);
        // The command is narrowed to a signed byte, so a code outside -128 to 127 would turn into
        // a different command.
        Session_ME::sendMessage({static_cast<int8_t>(command), out.takeData()});
        // True means that the session has taken the message, not that the server has received it.
        return true;
    } catch (const std::exception& error) {
        // Callers learn of the failure through false alone, so the log is the place where the
        // reason can be found.
        host::logWarning("Request " + std::to_string(command) + ": " + error.what());
        return false;
    }
}

// The order is opened last. If it were opened before a write that fails, its names would wait for
// an answer to a request that never left. A refusal by mayGo and a failed write both give false,
// and the caller can't tell them apart.
template <class... Fields> bool GlobalService::send(const Order& order, int command, const Fields&... fields) {
    if (!Orders::mayGo(order) || !send(command, fields...)) return false;
    Orders::begin(order);
    return true;
}

// --- login and characters
// -----------------------------------------------------------------------------------------

void GlobalService::login(const std::string& user, const std::string& pass, const std::string& version,
                          const std::string& clinePro, const std::string& pro, const std::string& agent, int id,
                          int area) {
    const std::string packageName;
    ResourceQuality::PrepareForLogin();
    bool isSent =
        send(LOGIN, user, pass, version, clinePro, pro, agent, Byte{ResourceQuality::ServerZoom()},
             Byte{TemMidlet::DIVICE()}, Int{id}, Byte{area}, Byte{Main::isPC()}, Byte{GameCanvas::IndexRes()},
             Byte{LoginScreen::indexInfoLogin()}, Byte{0}, Short{GameCanvas::IndexCharPar()}, packageName);
    // Without a request on its way the old state stays as it is and no wait dialog opens.
    if (!isSent) return;
    // Orders and possessions known before this login are dropped once the request is handed over,
    // so that the new session doesn't start with them.
    Orders::forget();
    Item::forgetPossessions();
    GlobalLogicHandler::onLogin();
    // This picks the text of the dialog and nothing else: -1 shows dangdangnhap, a character's id
    // such as 57 shows dangketnoilai. The command that cancels the login is the same for both.
    bool isFirst = id == -1;
    GameCanvas::start_Wait_Dialog(isFirst ? T().dangdangnhap : T().dangketnoilai,
                                  make<iCommand>(T().close, MsgDialog::CANCEL_LOGIN));
}

void GlobalService::select_char(int typeSelect, int charid) {
    send(SELECT_CHAR, Byte{typeSelect}, Int{charid});
    // The null means that this dialog gets no command, unlike the one of login, which can be
    // cancelled.
    GameCanvas::start_Wait_Dialog(T().pleaseWait, nullptr);
}

void GlobalService::create_char(int bytclass, const std::string& name, int bythair, int byteye, int bythead) {
    send(CREATE_CHAR, Byte{bytclass}, name, Byte{bythair}, Byte{byteye}, Byte{bythead});
}
void GlobalService::Register(const std::string& user, const std::string& pass) { send(REGISTER, user, pass); }
void GlobalService::send_cmd_server(int cmd) { send(cmd); }
void GlobalService::UpdateData() { send(UPDATE_DATA, Byte{GameCanvas::IndexCharPar()}); }

// --- world, objects and areas
// -------------------------------------------------------------------------------------

void GlobalService::player_move(int x, int y) { send(OBJECT_MOVE, Short{x}, Short{y}); }
void GlobalService::char_info(int id) { send(CHAR_INFO, Short{id}); }
void GlobalService::monster_info(int id) { send(MONSTER_INFO, Short{id}); }
void GlobalService::new_npc_info(int id) { send(NEW_NPC_INFO, Short{id}); }
void GlobalService::Ok_Change_Map() { send(CHANGE_MAP); }
void GlobalService::Change_Area(int area) { send(CHANGE_AREA, Byte{area}); }
void GlobalService::Request_Area() { send(UPDATE_STATUS_AREA); }
void GlobalService::gohome(int type) {
    // An answer is expected just when the request went out, since nothing would reply to one that
    // was dropped. fire_monster and getlist_from_npc follow the same rule.
    if (send(GO_HOME, Byte{type})) Session_ME::expectAnswer();
}
void GlobalService::requestinfoMount(int type) { send(SHOW_INFO, Byte{type}); }
void GlobalService::useMount(int type) { send(USE_MOUNT, Byte{type}); }
bool GlobalService::useShip(int index) {
    constexpr int moreWind = 2;
    // Other values go out as plain requests and are not held back. Index 2 is an order on the
    // ship, so a second one waits until a USE_SHIP message with that index has answered the first.
    if (index != moreWind) return send(USE_SHIP, Byte{index});
    return send({.names = {Named::SHIP}, .reply = {USE_SHIP, {index}}}, USE_SHIP, Byte{index});
}
void GlobalService::arena(int step) { send(INFO_FROM_SERVER, Byte{step}); }

// --- combat
// -------------------------------------------------------------------------------------------------------

void GlobalService::fire_monster(const Targets& vec, int typekill) {
    // The type goes out before the targets, the reverse of the parameters. An attack that wasn't
    // sent must not set the attack time, nor make the session expect an answer.
    if (!send(FIRE_MONSTER, Byte{typekill}, vec)) return;
    ListSkill::doSetTimeAtt();
    Session_ME::expectAnswer();
}

// Same layout as fire_monster, but without the attack time and the expected answer.
void GlobalService::fire_Pk(const Targets& vec, int typekill) { send(FIRE_PK, Byte{typekill}, vec); }
void GlobalService::BuffMore(int type, int tem, const Targets& vec) { send(BUFF, Byte{type}, Byte{tem}, vec); }
void GlobalService::set_Pk(int pk) { send(PK, Byte{pk}); }

void GlobalService::Mon_Capchar(int num) {
    constexpr std::size_t shownAnswers = 5;
    // `num` has to be a valid index: `at` throws for others, and this line is outside the try
    // block of `send`.
    int answer = PaintInfoGameScreen::mValueHotKey.at(num);
    send(MONSTER_CAPCHAR, Byte{answer});
    std::string& shown = MainObject::strCapchar();
    // On a PC the slot's own character is shown, elsewhere the answer as a digit: 7 becomes '0' +
    // 7, which is '7'. That sum is a digit for 0 to 9 only.
    shown += Main::isPC() ? PaintInfoGameScreen::mValueChar.at(num) : static_cast<char>('0' + answer);
    // Each call adds one character, so dropping one from the front is enough. "12345" and a new 6
    // become "123456" and then "23456".
    if (shown.size() > shownAnswers) shown.erase(0, 1);
}

// --- pictures, templates and records kept by the server
// -----------------------------------------------------------

void GlobalService::load_image(int id) { send(LOAD_IMAGE, Short{id}); }

bool GlobalService::load_image_data_part_char(int type, int id) {
    // The first check matters when there is no selection screen: two null screens would compare
    // equal and block the request.
    if (GameCanvas::selectChar() && GameCanvas::currentScreen() == GameCanvas::selectChar()) return false;
    return send(LOAD_IMAGE_DATA_PART_CHAR, Byte{type}, Short{id});
}

void GlobalService::load_image_data_auto_eff(int id) { send(LOAD_IMAGE_DATA_AUTO_EFF, Short{id}); }
void GlobalService::getItemTem(int id) { send(GET_ITEM_TEM, Short{id}); }
void GlobalService::RequestMaterialTemplate(int id) { send(GET_MATERITAL_TEMPLATE, Short{id}); }
// The layout is the same for storing and asking. With the default `mdata` a count of 0 follows the
// two bytes.
void GlobalService::Save_RMS_Server(int type, int id, ByteView mdata) {
    send(SAVE_RMS, Byte{type}, Byte{id}, mdata);
}

// --- inventory, shops and the chest
// -------------------------------------------------------------------------------

bool GlobalService::buy_item(int typebuy, int idbuy, int soluong) {
    // The name is made of page type and id, without the amount. A purchase of 10 pieces therefore
    // waits for an open purchase of 1 piece of the same entry, while another entry can be bought
    // meanwhile.
    Order order{.names = {{Named::SHOP, typebuy, idbuy}}};
    // It takes things in place of money.
    if (typebuy == static_cast<int>(ShopKind::SHOP_ITEM_EVENT)) order.reply = {CHAR_INVENTORY};
    return send(order, BUY_ITEM, Byte{typebuy}, Short{idbuy}, Short{soluong});
}
void GlobalService::Item_More_Info(int inVen_Wear, int id) { send(ITEM_MORE_INFO, Byte{inVen_Wear}, Byte{id}); }
bool GlobalService::Use_Item(const Ref<MainItem>& item, int index) {
    // The order needs the slot that changes, and for a pet that is I_PET whatever `index` says.
    // The server still gets `index` itself. Naming the slot beside the thing keeps two things from
    // being put into one slot before the first answer.
    const int slot = item->ItemCatagory == MainObject::CAT_PET ? MainTemplateItem::I_PET : index;
    // What he takes off may look the same.
    return send({.names = {{Named::BAG, item}, {Named::BODY, slot}}, .reply = {CHAR_WEARING}}, USE_ITEM,
                Byte{item->Id}, Byte{index});
}
bool GlobalService::Use_Potion(int id) {
    const MainTemplateItem* kind = MainTemplateItem::getPotionTem(id);
    // A life may hang on the next gulp: it doesn't wait for a slow line.
    const bool isDrink = !kind || kind->typePotion <= Item::MP || kind->typePotion == Item::MOUNT;
    // A kind whose template isn't known counts as a drink, and testing for null first keeps the
    // type from being read through a null pointer. Drinks name nothing in Orders, so several can
    // go out without an answer in between.
    if (isDrink) return send(USE_POTION, Short{id});
    // The clan's banner lies in its store.
    return send({.names = {{Named::BAG, MainObject::CAT_POTION, id}}, .reply = {CLAN, {MainClan::INVENTORY_CLAN}}},
                USE_POTION, Short{id});
}
// The category goes before the id here, the reverse of Update_Char_Chest and Pet_Eat.
bool GlobalService::delete_Item(const Ref<MainItem>& item, int typedelete) {
    return send({.names = {{Named::BAG, item}}}, DEL_ITEM, Byte{item->ItemCatagory}, Short{item->Id},
                Byte{typedelete});
}
void GlobalService::Get_Item_Map(int id, int type) { send(GET_ITEM_MAP, Short{id}, Byte{type}); }
bool GlobalService::Update_Char_Chest(int type, const Ref<MainItem>& item, int num) {
    constexpr int takeOut = 0;
    // The zeros keep the layout of a request with a thing. There is nothing to name, so this
    // question isn't an order and can be asked while others are open.
    if (!item) return send(UPDATE_CHAR_CHEST, Byte{type}, Short{0}, Byte{0}, Short{0});
    // The name says where the thing lies now: type 0 takes it from the chest, other types take it
    // from the bag.
    return send({.names = {{type == takeOut ? Named::CHEST : Named::BAG, item}}}, UPDATE_CHAR_CHEST, Byte{type},
                Short{item->Id}, Byte{item->ItemCatagory}, Short{num});
}
bool GlobalService::doUseMaterial(int id) {
    return send({.names = {{Named::BAG, MainObject::CAT_MATERIAL, id}}}, USE_MATERIAL, Short{id});
}

// --- pets
// ---------------------------------------------------------------------------------------------------------

bool GlobalService::Update_Pet_Container(int type, const Ref<MainItem>& item) {
    // With type 0 the thing lies in the keeper, otherwise in the bag. The last field is an amount,
    // fixed at one piece.
    constexpr int withdraw = 0, pieces = 1;
    return send({.names = {{type == withdraw ? Named::KEEPER : Named::BAG, item}}}, UPDATE_PET_CONTAINER,
                Byte{type}, Short{item->Id}, Byte{item->ItemCatagory}, Short{pieces});
}
// Shares its command with Update_Pet_Container but stops after the id, and isn't an order.
void GlobalService::Update_Pet_Eat(int type, int id) { send(UPDATE_PET_CONTAINER, Byte{type}, Short{id}); }
bool GlobalService::Pet_Eat(int idpet, const Ref<MainItem>& food, int type) {
    // While an order on the body slot `idpet` is open, the pet in it may be about to change, so
    // food for an equipped one isn't sent. The slot is only looked at: the order names the food
    // alone, so feeding doesn't block the slot.
    const bool isExchanged = type == MsgDialog::EQUIP && Orders::isOpen({Named::BODY, idpet});
    return !isExchanged && send({.names = {{Named::BAG, food}}}, PET_EAT, Short{idpet}, Short{food->Id},
                                Byte{food->ItemCatagory}, Byte{type});
}

// --- trade and stalls
// ---------------------------------------------------------------------------------------------

bool GlobalService::Buy_Sell(int type, const std::string& name, int typeItem, int idItem, int money) {
    enum { OFFER = 2, TAKE_BACK };
    constexpr int own = 0; // side
    // The answer has to be about the own side and this very item. It carries the id as two bytes,
    // high one first: for id 515 the entries are 515 >> 8 = 2 and 515, whose low byte is 3. The
    // order is built for each type but used by OFFER and TAKE_BACK alone.
    const Order offer{.names = {{Named::BAG, typeItem, idItem}},
                      .reply = {BUY_SELL, {OFFER, TAKE_BACK}, {own, typeItem, idItem >> 8, idItem}}};
    switch (type) {
    case 0:
    case 1:
    case 9: return send(BUY_SELL, Byte{type}, name);
    case OFFER: return send(offer, BUY_SELL, Byte{type}, Byte{typeItem}, Short{idItem});
    case TAKE_BACK: // not before it has shown as offered
        // mayGo is asked about the offer, so an item whose offer is still open can't be taken
        // back. Nothing is begun here, because taking back opens no order of its own.
        return Orders::mayGo(offer) && send(BUY_SELL, Byte{type}, Byte{typeItem}, Short{idItem});
    case 7: return send(BUY_SELL, Byte{type}, Int{money});
    default: return send(BUY_SELL, Byte{type});
    }
}

void GlobalService::do_Buy_Sell_Item(int type, const mVector<item_sell>& vec, const std::string& slogan,
                                     int idChar, int iditem, int cat) {
    constexpr int ownGoods = 3;
    const Order purchase{.names = {{Named::STALL, idChar, iditem}}};
    Order opening{.names = {Named::STALL}, .reply = {MUA_BAN, {ownGoods}}, .costsNothing = true};
    // The names come from the shared list VecItemSell, while the payload is `vec`. The two have to
    // describe the same goods, or things would be locked that aren't offered.
    for (const Ref<MainItem>& offered : Item::VecItemSell()) opening.names.emplace_back(Named::BAG, offered);
    switch (type) {
    case 0: send(opening, MUA_BAN, Byte{type}, vec, slogan); break;
    case 1: send(MUA_BAN, Byte{type}, Short{idChar}); break;
    // The item goes before the player here, and the player before the item in case 5. Both use the
    // same name, so a question about an item also waits while its purchase is open.
    case 2: send(purchase, MUA_BAN, Byte{type}, Short{iditem}, Short{idChar}, Byte{cat}); break;
    case 5: send(purchase, MUA_BAN, Byte{type}, Short{idChar}, Short{iditem}); break;
    default: send(MUA_BAN, Byte{type});
    }
}

// --- upgrades and crafting
// ----------------------------------------------------------------------------------------

namespace {

// Work on things of the bag. There is one workshop: who pays for something has to see what lies in it.
Order work(Order::Reply reply, std::initializer_list<Ref<MainItem>> things) {
    Order order{.names = {Named::WORKSHOP}, .reply = std::move(reply)};
    // Nulls are skipped, so callers can pass a thing that may be missing. The order then names the
    // workshop alone and still excludes other work there.
    for (const Ref<MainItem>& thing : things)
        if (thing) order.names.emplace_back(Named::BAG, thing);
    return order;
}
// Things that are laid in or taken out.
Order preparation(Order::Reply reply, std::initializer_list<Ref<MainItem>> things) {
    Order order = work(std::move(reply), things);
    // The flag is the one difference from `work`; the names, and so what has to wait, are the
    // same.
    order.costsNothing = true;
    return order;
}

} // namespace

bool GlobalService::Rebuild_Item(int type, const Ref<MainItem>& item, int currency) {
    enum { LAY_IN, TAKE_OUT, UPGRADE, REFUSED, LAY_MATERIAL_IN, JOIN, TAKE_MATERIAL_OUT };
    // For an upgrade the list is 2, 3 and 6: its own type, a refusal, or material taken out.
    const Order::Reply reply{REBUILD_ITEM, {type, REFUSED, TAKE_MATERIAL_OUT}};
    // A thing that is being taken out lies in the workshop and not in the bag, so the order leaves
    // it unnamed.
    const bool isWork = type == UPGRADE || type == JOIN, isThere = type != TAKE_OUT && type != TAKE_MATERIAL_OUT;
    const Order order = isWork ? work(reply, {item}) : preparation(reply, {isThere ? item : nullptr});
    // An upgrade works on what was laid in before: the id is 0 and the currency takes the place of
    // the category. `item` serves the order alone and may be null here, but not in the request
    // below.
    if (type == UPGRADE) return send(order, REBUILD_ITEM, Byte{type}, Short{0}, Byte{currency});
    return send(order, REBUILD_ITEM, Byte{type}, Short{item->Id}, Byte{item->ItemCatagory});
}

bool GlobalService::KhamNgoc(int type, const Ref<MainItem>& item, int idG1, int idG2, int idG3) {
    enum { SET_GEMS, JOIN_GEMS, DRILL };
    const Order order = work({KHAM_NGOC}, {item});
    // `work` would accept a null, but the id is read for each type, so `item` has to be there.
    const Short id{item->Id};
    // Gems left at -1 are still written, so this form has three ids. Drilling sends the first one
    // and joining none.
    if (type == SET_GEMS) return send(order, KHAM_NGOC, Byte{type}, id, Short{idG1}, Short{idG2}, Short{idG3});
    if (type == DRILL) return send(order, KHAM_NGOC, Byte{type}, id, Short{idG1});
    return send(order, KHAM_NGOC, Byte{type}, id);
}

bool GlobalService::Replace_Item(int type, const Ref<MainItem>& item, const Ref<MainItem>& other) {
    enum { LAY_IN, ASK_FOR_FEE, TRANSFER, REFUSED };
    const Order::Reply reply{REPLACE_PLUS_ITEM, {type, REFUSED}};
    const Order order = type == TRANSFER ? work(reply, {item, other}) : preparation(reply, {item, other});
    // The id counts when a thing is laid in, where `item` must not be null. The other types send 0
    // to keep the layout, and use the things for the order alone.
    return send(order, REPLACE_PLUS_ITEM, Byte{type}, Short{type == LAY_IN ? item->Id : 0});
}

bool GlobalService::Rebuild_Wing(int type, int wing, const Ref<MainItem>& item) {
    // Requests and answers share this enum, and 2 means laying in for one and laid in for the
    // other. DONE is 5. Any type but 2 is treated as work and ends with 4 or 5.
    enum { LAY_IN = 2, LAID_IN = 2, REFUSED = 4, DONE };
    const Order order = type == LAY_IN ? preparation({REBUILD_WING, {LAID_IN, REFUSED}}, {item})
                                       : work({REBUILD_WING, {REFUSED, DONE}}, {item});
    return send(order, REBUILD_WING, Byte{type}, Int{wing}, Short{item ? item->Id : 0});
}

bool GlobalService::Hop_rac(int type, const Ref<MainItem>& item) {
    enum { LAY_IN, TAKE_OUT, CRAFT, CREATE_MEDAL, UPGRADE_MEDAL };
    // Answers have their own numbering: 4 is UPGRADE_MEDAL in a request but NEEDS in an answer.
    // Keep the two enums apart when adding a code.
    enum { LAID_IN, TAKEN_OUT, JOINED, MADE, NEEDS, CHANGED };
    // Whoever orders work names what lies there.
    const Order order = type >= CRAFT ? work({HOP_RAC, {JOINED, MADE, CHANGED}}, {item})
                                      : Order{.names = {{Named::BAG, item}},
                                              .reply = {HOP_RAC, {LAID_IN, TAKEN_OUT, NEEDS}},
                                              .costsNothing = true};
    // Without a thing the message ends after the type; no zeros stand in for the id and category.
    if (!item) return send(order, HOP_RAC, Byte{type});
    return send(order, HOP_RAC, Byte{type}, Short{item->Id}, Byte{item->ItemCatagory});
}

bool GlobalService::request_LotteryItems(int step, int idSelectedItem) {
    enum { REWARDS, PLAY, PICK };
    // Steps other than 1 and 2 are plain questions, and `idSelectedItem` is dropped. Playing and
    // picking share the name CUPS, so a pick waits until the answer to the play has come.
    if (step != PLAY && step != PICK) return send(MINI_GAME, Byte{step});
    return send({.names = {Named::CUPS}, .reply = {MINI_GAME, {step}}}, MINI_GAME, Byte{step},
                Byte{idSelectedItem});
}

bool GlobalService::DoKhacItem(int type, const Ref<MainItem>& item) {
    // Asks whether the thing is free but begins no order, so it doesn't lock the thing for later
    // requests. It shares MINI_GAME with request_LotteryItems but has its own layout.
    return Orders::mayGo({.names = {{Named::BAG, item}}}) &&
           send(MINI_GAME, Byte{type}, Byte{item->ItemCatagory}, Short{item->Id});
}

void GlobalService::RequestInfo_MiNuong(int type, int id) {
    // The id is part of type 0 alone; for other types the argument is ignored.
    if (type == 0)
        send(INFO_MI_NUONG, Byte{type}, Short{id});
    else
        send(INFO_MI_NUONG, Byte{type});
}

// --- payments
// -----------------------------------------------------------------------------------------------------

void GlobalService::nap_tien(int type, const Strings& minfo) { send(NAP_TIEN, Short{type}, minfo); }
void GlobalService::requestInapPurchare(int type, const std::string& reciep, int index) {
    send(IN_APP_PURCHASE, Byte{type}, reciep, Byte{index});
}
void GlobalService::doNapple(int typeSandbox, const std::string& receipt, const std::string& productId) {
    send(GET_NAP_STORE_APPLE, Byte{typeSandbox}, receipt, productId);
}
void GlobalService::doPaymentNokia(const std::string& content) { send(NOKIA_PURCHASE_MESSAGE, content); }
void GlobalService::doSendNewInapp(const std::string& productId, const std::string& token,
                                   const std::string& orderID) {
    send(GOOGLE_PURCHASE_MESSAGE, productId, token, orderID);
}

// --- chat
// ---------------------------------------------------------------------------------------------------------

void GlobalService::chatPopup(const std::string& chat) {
    // The blank test works on a trimmed copy, but the line goes out as typed, spaces included. It
    // comes before `send`, so a blank line costs no message.
    if (Text::trimmed(chat).empty() || !send(CHAT_POPUP, chat)) return;
    // The line can be sent without a player or a chat window at hand; then it just isn't shown.
    const Ref<Player>& speaker = GameScreen::player();
    if (speaker && GameCanvas::msgchat())
        GameCanvas::msgchat()->addNewChat(T().tinden, speaker->name + ": ", chat, ChatDetail::TYPE_SERVER, false);
}

void GlobalService::chatTab(const std::string& name, const std::string& chat) { send(CHAT_TAB, name, chat); }
// The name has no detail, so one line to the world has to be answered before the next can go,
// whatever it says.
bool GlobalService::Chat_World(const std::string& chat) {
    return send({.names = {Named::WORLD_CHAT}}, CHAT_WORLD, chat);
}
void GlobalService::chat_npc(int idnpc) { send(CHAT_NPC, Byte{idnpc}); }

// --- friends, parties, duels
// --------------------------------------------------------------------------------------

void GlobalService::Friend(int type, const std::string& name) {
    constexpr int accept = 1;
    // Nobody tells the own client of a friend whom the player accepts: the list has to be asked for again.
    if (send(FRIEND, Byte{type}, name) && type == accept) List_Server::isLoadFriend() = false;
}

void GlobalService::Party(int type, const std::string& name) {
    // These three types carry no name, and the argument is ignored for them.
    if (type == 0 || type == 4 || type == 5)
        send(PARTY, Byte{type});
    else
        send(PARTY, Byte{type}, name);
}

void GlobalService::Re_Info_Other_Object(const std::string& name, int type) {
    send(OTHER_PLAYER_INFO, name, Byte{type});
}
void GlobalService::Thach_Dau(int type, const std::string& name) { send(THACH_DAU, Byte{type}, name); }
void GlobalService::doSendThachDau(int type, const std::string& name) { send(COMPETITION, Byte{type}, name); }

// --- clans
// --------------------------------------------------------------------------------------------------------

void GlobalService::NextClan(int type) { send(CLAN, Byte{type}); }
void GlobalService::InvenClan(int type) { send(CLAN, Byte{type}); }
// The clan functions share one command and differ in what follows the type: nothing, a text, a
// number, or a rank and a text. A type therefore has to be sent by a function with the layout it
// needs.
void GlobalService::Add_And_AnS_MemClan(int type, const std::string& name) { send(CLAN, Byte{type}, name); }
void GlobalService::ChucNang_Clan(int type, int id) { send(CLAN, Byte{type}, Int{id}); }
bool GlobalService::gop_Xu_Luong_Clan(int type, int num) {
    // Named by type without the amount, so a second gift of the same kind waits while one of
    // another kind can go.
    return send({.names = {{Named::CLAN, type}}}, CLAN, Byte{type}, Int{num});
}
void GlobalService::info_Mem_Clan(int type, const std::string& name) { send(CLAN, Byte{type}, name); }
void GlobalService::PhongCap_Clan(int type, int chucvu, const std::string& str) {
    send(CLAN, Byte{type}, Byte{chucvu}, str);
}
void GlobalService::Delete_Mem_Clan(int type, const std::string& name) { send(CLAN, Byte{type}, name); }
void GlobalService::Change_Slo_NoiQuy_Clan(int type, const std::string& name) { send(CLAN, Byte{type}, name); }

// --- NPCs, and the menus, questions and forms that the server defines
// ---------------------------------------------

void GlobalService::getlist_from_npc(int idnpc) {
    if (send(NPC_INFO, Byte{idnpc})) Session_ME::expectAnswer();
}
void GlobalService::Dynamic_Menu(int idNPC, int idMenu, int index) {
    send(DYNAMIC_MENU, Short{idNPC}, Byte{idMenu}, Byte{index});
}
void GlobalService::dialog_Server(int id, int type, int value) {
    send(DIALOG_SERVER, Short{id}, Byte{type}, Byte{value});
}
// The menu is a short here but a byte in Dynamic_Menu.
void GlobalService::sendMoreServerInfo(int idNPC, int idMenu, const Strings& minfo) {
    send(DIALOG_MORE_OPTION_SERVER, Short{idNPC}, Short{idMenu}, minfo);
}

// --- quests, lists and points
// -------------------------------------------------------------------------------------

void GlobalService::quest(int id, int main_sub, int type) {
    // The type goes before `main_sub`, the reverse of the parameters.
    send(QUEST, Short{id}, Byte{type}, Byte{main_sub});
    MainHelp::onEvent(MainHelp::Event::QuestSent);
}

void GlobalService::set_Page(int page) { send(LIST_SERVER, Byte{page}); }

namespace {
// A point, and what it is given to.
Order growth(int type, int index) {
    // Type 0 names an attribute and other types a skill, so attribute 2 and skill 2 don't block
    // each other.
    constexpr int toAttribute = 0;
    return {.names = {{type == toAttribute ? Named::ATTRIBUTE : Named::SKILL, index}},
            .reply = {Cmd_Message::ADD_BASE_SKILL_POINT}};
}
} // namespace

bool GlobalService::Add_Base_Skill_Point(int type, int index, int value) {
    return send(growth(type, index), ADD_BASE_SKILL_POINT, Byte{type}, Byte{index}, Short{value});
}
// Leaves the value out instead of sending a default. It has the same name in Orders as the longer
// form, so one waits for the other.
bool GlobalService::Add_Base_Skill_Point(int type, int index) {
    return send(growth(type, index), ADD_BASE_SKILL_POINT, Byte{type}, Byte{index});
}

} // namespace duskhold
