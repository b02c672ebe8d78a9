#pragma once

#include <cstdint>

// How pages of bags, shops and workshops are numbered. The numbers have nothing to do with one another, though
// some names are alike; the table in handlers/ReadMessengeShops.cpp says what belongs together.
namespace duskhold {

// What an NPC offers, as both sides number it: npcInfo opens it, purchases name it.
enum class ShopKind : int8_t {
    NONE = -1, // a page on which nothing is bought
    SHOP_POTION = 0,
    SHOP_ITEM = 1,
    SHOP_HAIR = 2,
    CHEST = 3,
    SHOP_MATERIAL = 4,
    REBUILD = 5,
    SHOP_ICONCLAN_FREE = 6,
    SHOP_ICONCLAN_VIP = 7,
    SHOP_POTION_CLAN = 8,
    REPLACE = 9,
    WING = 10,
    PET_KEEPER = 11,
    TAB_HOP_NGUYEN_LIEU = 12,
    SHOP_VANTIEU = 13,
    SHOP_KHAM_NGOC = 14,
    SHOP_GHEP_NGOC = 15,
    SHOP_DUC_LO = 16,
    SHOP_OTHER_PLAYER = 17,
    SHOP_ANY_NGUYEN_LIEU = 18,
    SHOP_HOP_AN = 19,
    SHOP_NANG_CAP_MEDAL = 20,
    SHOP_ITEM_EVENT = 100
};

// What a page shows. It chooses the icon in the strip, in the order of the picture; kinds above
// MainTabNew::maxTypeTab have none of their own.
enum class TypeTab : int {
    INVENTORY,
    EQUIP,
    MY_INFO,
    SKILLS,
    QUEST,
    CHAT,
    GOLD,
    CONFIG,
    SHOP,
    CHEST,
    REBUILD,
    FUNCTION,
    CLAN_INVENTORY,
    PET_KEEPER,
    IMFO_VANTIEU,
    SELLITEM,
    INVEN_AND_STORE,
    OTHER_PLAYER_STORE
};

// What can be done with the things on a page. That of a bag depends on what is open beside it.
enum class TypeShop : int {
    NORMAL,
    TOC,
    INVEN_AND_CHEST,
    INVEN_AND_REBUILD,
    SHOP_BANG,
    INVEN_BANG,
    INVEN_AND_REPLACE,
    INVEN_AND_WING,
    INVEN_AND_PET_KEEPER,
    INVEN_FOOD_PET,
    INVEN_LOTTERY,
    SHOP_VANTIEU,
    SHOP_KHAM_NGOC,
    SHOP_GHEP_NGOC,
    SHOP_DUC_LO,
    SHOP_STORE_OTHER_PLAYER,
    SHOP_ANY_NGUYEN_LIEU,
    SHOP_HOP_AN,
    SHOP_NANG_CAP_MEDEL,
    INVEN_AND_HOP_NGUYEN_LIEU, // beside the workshop that joins materials
    WING = INVEN_AND_WING
};

// What a workshop makes, in the order of TabRebuildItem::kind.
enum class TypeRebuild : int {
    TYPE_REBUILD,      // upgrades a piece of equipment by a level
    TYPE_REPLACE_PLUS, // moves the level of one to another
    TYPE_REBUILD_WING,
    TYPE_KHAM_NGOC, // sets gems into sockets
    TYPE_GHEP_NGOC, // joins gems to a better one
    TYPE_DUC_LO,    // drills a socket
    TYPE_ANY,       // makes something of materials
    // --- kinds that share their slots with another one ---
    TYPE_HOP_NGUYEN_LIEU, // joins materials to a better one
    TYPE_CREATE_MEDAL,
    TYPE_UPGRADE_MEDAL
};

} // namespace duskhold
