#pragma once

#include "host/Bytes.h"
#include "net/Cmd_Message.h"
#include "platform/Object.h"
#include "platform/mVector.h"

#include <string>
#include <vector>

namespace duskhold {

class MainItem;
class MainObject;
struct Order;
struct item_sell;

// The requests to the game server, one function each. They may be called at any time: a request waits until the
// session has its key. One that can't be written whole, or whose text or list is longer than its count can say, is
// not sent; nothing here fails.
//
// Those that spend, sell, feed, destroy or wear something are orders, and tell whether they are sent: not while
// what they name waits for the answer to another one, or when it isn't what the player has seen any more; see
// Orders.
class GlobalService : Cmd_Message {
public:
    using Targets = mVector<Ref<MainObject>>;
    using Strings = std::vector<std::string>;

    // --- login and characters ---
    // Logs in, and with a character's id goes straight back into the game: `id` -1 and `area` 255 for a first
    // login. Opens a wait dialog and disarms the automatic login.
    static void login(const std::string& user, const std::string& pass, const std::string& version,
                      const std::string& clinePro, const std::string& pro, const std::string& agent, int id,
                      int area);
    // Opens a wait dialog.
    static void select_char(int typeSelect, int charid);
    static void create_char(int bytclass, const std::string& name, int bythair, int byteye, int bythead);
    static void Register(const std::string& user, const std::string& pass);
    // A request that is its command code alone.
    static void send_cmd_server(int cmd);
    static void UpdateData();

    // --- world, objects and areas ---
    static void player_move(int x, int y);
    static void char_info(int id);
    static void monster_info(int id);
    static void new_npc_info(int id);
    static void Ok_Change_Map();
    static void Change_Area(int area);
    static void Request_Area();
    static void gohome(int type);
    static void requestinfoMount(int type);
    static constexpr int noMount = 255; // gets off
    static void useMount(int type);
    static bool useShip(int index);
    static void arena(int step);

    // --- combat ---
    // Also notes the time of the attack.
    static void fire_monster(const Targets& vec, int typekill);
    static void fire_Pk(const Targets& vec, int typekill);
    static void BuffMore(int type, int tem, const Targets& vec);
    static void set_Pk(int pk);
    // Answers a monster's key challenge with the value of the hot-key slot `num`, and shows the last five answers.
    static void Mon_Capchar(int num);

    // --- pictures, templates and records kept by the server ---
    static void load_image(int id);
    // False when it isn't sent: the selection of characters shows what is there.
    static bool load_image_data_part_char(int type, int id);
    static void load_image_data_auto_eff(int id);
    static void getItemTem(int id);
    static void RequestMaterialTemplate(int id);
    // `type` 0 stores the bytes as record `id`, 1 asks for the record.
    static void Save_RMS_Server(int type, int id, ByteView mdata = {});

    // --- inventory, shops and the chest ---
    static bool buy_item(int typebuy, int idbuy, int soluong);
    static void Item_More_Info(int inVen_Wear, int id);
    static bool Use_Item(const Ref<MainItem>& item, int index);
    static bool Use_Potion(int id);
    static bool delete_Item(const Ref<MainItem>& item, int typedelete);
    // Picks up what lies on the map.
    static void Get_Item_Map(int id, int type);
    // Without a thing it asks what lies there.
    static bool Update_Char_Chest(int type, const Ref<MainItem>& item, int num);
    static bool doUseMaterial(int id);

    // --- pets ---
    static bool Update_Pet_Container(int type, const Ref<MainItem>& item);
    static void Update_Pet_Eat(int type, int id);
    static bool Pet_Eat(int idpet, const Ref<MainItem>& food, int type);

    // --- trade and stalls ---
    // 0 invite, 1 accept, 9 say: `name`. 2 put in, 3 take back: the item. 7: `money`. Others: the type alone.
    static bool Buy_Sell(int type, const std::string& name, int typeItem, int idItem, int money);
    // 0 opens the own stall with its offers, 1 looks at a player's, 2 buys there, 5 asks about an item there.
    static void do_Buy_Sell_Item(int type, const mVector<item_sell>& vec, const std::string& slogan, int idChar,
                                 int iditem, int cat);

    // --- upgrades and crafting ---
    // Requests that do work name what it is done to. The currency of an upgrade: coins 0, gems 1.
    static bool Rebuild_Item(int type, const Ref<MainItem>& item, int currency = 0);
    static bool KhamNgoc(int type, const Ref<MainItem>& item, int idG1 = -1, int idG2 = -1, int idG3 = -1);
    static bool Replace_Item(int type, const Ref<MainItem>& item, const Ref<MainItem>& other = nullptr);
    static bool Rebuild_Wing(int type, int wing, const Ref<MainItem>& item);
    static bool Hop_rac(int type, const Ref<MainItem>& item = nullptr);
    static bool request_LotteryItems(int step, int idSelectedItem);
    static bool DoKhacItem(int type, const Ref<MainItem>& item);
    static void RequestInfo_MiNuong(int type, int id);

    // --- payments ---
    static void nap_tien(int type, const Strings& minfo);
    static void requestInapPurchare(int type, const std::string& reciep, int index);
    static void doNapple(int typeSandbox, const std::string& receipt, const std::string& productId);
    static void doPaymentNokia(const std::string& content);
    static void doSendNewInapp(const std::string& productId, const std::string& token, const std::string& orderID);

    // --- chat ---
    // Says a line to everyone around and shows it in the chat window. A blank line is not said.
    static void chatPopup(const std::string& chat);
    static void chatTab(const std::string& name, const std::string& chat);
    static bool Chat_World(const std::string& chat);
    static void chat_npc(int idnpc);

    // --- friends, parties, duels ---
    static void Friend(int type, const std::string& name);
    static void Party(int type, const std::string& name);
    static void Re_Info_Other_Object(const std::string& name, int type);
    static void Thach_Dau(int type, const std::string& name);
    static void doSendThachDau(int type, const std::string& name);

    // --- clans; `type` is a clan function of MainClan ---
    static void NextClan(int type);
    static void InvenClan(int type);
    static void Add_And_AnS_MemClan(int type, const std::string& name);
    static void ChucNang_Clan(int type, int id);
    static bool gop_Xu_Luong_Clan(int type, int num);
    static void info_Mem_Clan(int type, const std::string& name);
    static void PhongCap_Clan(int type, int chucvu, const std::string& str);
    static void Delete_Mem_Clan(int type, const std::string& name);
    static void Change_Slo_NoiQuy_Clan(int type, const std::string& name);

    // --- NPCs, and the menus, questions and forms that the server defines ---
    static void getlist_from_npc(int idnpc);
    static void Dynamic_Menu(int idNPC, int idMenu, int index);
    static void dialog_Server(int id, int type, int value);
    static void sendMoreServerInfo(int idNPC, int idMenu, const Strings& minfo);

    // --- quests, lists and points ---
    // Also moves the tutorial on where it waits for this.
    static void quest(int id, int main_sub, int type);
    static void set_Page(int page);
    static bool Add_Base_Skill_Point(int type, int index, int value);
    static bool Add_Base_Skill_Point(int type, int index);

private:
    template <class... Fields> static bool send(int command, const Fields&... fields);
    template <class... Fields> static bool send(const Order& order, int command, const Fields&... fields);
};

} // namespace duskhold
