#pragma once

#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mHashTable.h"
#include "platform/mVector.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class MainItem;
class mGraphics;
struct item_sell;

// An option of an item: what it adds to whom wears it.
struct MainInfoItem {
    int id = 0;
    int value = 0;
    // Upper end of a range; 0 for none.
    int maxDam = 0;

    bool operator==(const MainInfoItem&) const = default;
};

// A line of a description, and the code of its colour for MainTabNew::setTextColor.
struct Atb_info {
    std::string info;
    int id_color = 0;
    int option = -1; // index in mInfo of the option whose value ends this line; -1 for none
    bool isHeading = false;
};

// A socket of an item: the material that is set into it, -1 for none, and the option that tells of it.
struct InfocontenNew {
    int idimage = -1;
    int index = 0;
};

// What there is to know of an item, and where items are. Every item is a MainItem; this class holds its data, and
// what belongs to all of them.
class Item : public Object {
public:
    using Items = mVector<Ref<MainItem>>;

    // --- where items are ---
    // The own bag, chest and pet keeper, and the store of the clan.
    static PerTab<Items> VecInvetoryPlayer, VecChestPlayer, VecPetContainer, VecClanInvetory;
    // What the own character wears, by the number of the slot as text.
    static PerTab<mHashTable<Ref<MainItem>>> VecEquipPlayer;
    // The stall that is set up or looked at, and the offers of the own one.
    static PerTab<Items> VecItemSell;
    static PerTab<mVector<item_sell>> VecItem_Sell_in_store;

    // Ids are compared as the 16 bits that the wire gives them. Empty when there is none.
    static Ref<MainItem> getItemVec(int category, int id, const Items& vec);
    static Ref<MainItem> getItemInventory(int category, int id) {
        return getItemVec(category, id, VecInvetoryPlayer());
    }
    static Ref<MainItem> getItemChest(int category, int id) { return getItemVec(category, id, VecChestPlayer()); }
    // Another login: nothing that was there is known to be there still.
    static void forgetPossessions();
    // How many pieces the bag holds.
    static int countInventory(int category, int id);

    // --- materials are described by templates, which the server sends when it is asked ---
    // Empty while it is missing.
    static Ref<MainItem> getMaterial(int id);
    // Asks for a template, unless somebody has done so: painters may call it in every frame.
    static void put_Material(int id);

    // --- options ---
    // How an option is called, the colour code of its line, and how its value is written; by option id.
    struct InfoItem {
        std::string name;
        int color = 0;
        int format = 0;
    };
    static PerTab<std::vector<InfoItem>> infoItems;
    // Null for an option that the server's table lacks: leave its line out.
    static const InfoItem* getInfoItem(int id);
    // The ways of writing a value whose options no description shows.
    static PerTab<std::vector<int8_t>> ATB_Can_Not_Paint;
    // The value of an option as text.
    static std::string getPercent(int kind, int value);

    // --- kinds ---
    static constexpr int STALL_PRICE = 70; // the option that tells what equipment costs on a stall
    static constexpr int HP = 0, MP = 1, MOUNT = 44, ID_TEM_VE_MUA_BAN = 51; // typePotion; 51 opens a stall
    static constexpr int TYPE_MAY_MAN = 11, TYPE_NGOC_KHAM = 49, TYPE_BUA_HUYEN_BI = 50; // typeMaterial
    static bool isWeapone(int type_Only_Item) { return type_Only_Item >= 8 && type_Only_Item <= 11; }
    static bool isMaterial_Light_Drak(int typeMaterial) { return typeMaterial >= 23 && typeMaterial <= 32; }

    // --- what every item has ---
    // Category (MainObject::CAT_...) and id together tell items apart, never the object: use isSame. The id of a
    // worn item is its slot.
    int ItemCatagory = 0;
    int Id = 0;
    // Empty while its template is missing; see setNameNull. Of equipment it ends with the upgrade level, which the
    // second name lacks.
    std::string itemName, itemNameExcludeLv;
    std::string content; // free text of what is no equipment
    int imageId = 0;
    // 0 white, 1 blue, 2 yellow, 3 violet, 4 orange, 5 green, 6 red, 7 black, 8 grey. From 20 to 49 the last digit
    // is the colour of the name, the first one that of the frame.
    int colorNameItem = 0;
    int numPotion = 0; // pieces
    int64_t priceItem = 0;
    int priceType = 0; // 1 gems, else coins
    // Numbers of the records: 1 is yes.
    int canSell = 0, canTrade = 0;
    int can_sell_for_other_player = 0, CanShell_CanNotTrade = 0;
    bool isSell = false; // lies on a stall
    int isLock = 0;
    // The server has left it there when it was ordered away.
    void refuse();
    // Automatic play leaves it alone for a while then, longer each time, or until it comes anew.
    bool isRefused() const;
    int refusals = 0;
    int64_t refusedAt = 0; // milliseconds since 1970, the last time

    // --- potions and materials ---
    int typePotion = 0;
    int typeMaterial = 0;
    int value = 0;

    // --- equipment ---
    int IdTem = -1;
    int type_Only_Item = 0; // MainTemplateItem::TYPE_...
    int classcharItem = 4;  // the class that may wear it; from 4 on all may
    int tier = 0;           // upgrade level
    int LvItem = 0;         // level of the character that it takes
    std::vector<MainInfoItem> mInfo;
    int timeUse = 0; // minutes that it still lasts; 0 for ever
    // Of fashion: how many minutes it lasts (-1 for ever), and since when, in milliseconds since 1970.
    int timeDefaultItemFashion = -1;
    int64_t currentTimeItemFashion = -1;

    // --- what a shop or the workshop adds ---
    std::string diaHoiEvent;            // the question before it is bought, where the shop has its own
    std::array<std::string, 2> infoHop; // what joining it gives, and what that costs
    Ref<MainItem> itemClone;            // the product of that

    // --- its description, as MainItem::setContent wrote it ---
    std::vector<Atb_info> mcontent;
    std::vector<Atb_info> mPlusContent; // time left, class, price, level
    std::vector<InfocontenNew> moreContenGem;
    int sizeW = 60; // width that it takes, logical pixels
};

} // namespace duskhold
