#include "practice/Catalogues.h"

namespace duskhold::practice {

void sendItemCatalogue(Player& player) {
    player.send(Cmd_Message::ITEM_TEMPLATE, [](myWriter& out) {
        out.writeShort(0); // potions
        out.writeByte(0);  // options of items
        out.writeShort(0); // materials
        // Prices in the shop: potion, item, by level, by colour, quest item, highest, clan icon, world chat.
        for (int price : {1, 1, 1, 1, 1, 30000, 100}) out.writeShort(price);
        out.writeByte(5);
        out.writeByte(0); // pets
    });
}

void sendMonsterCatalogue(Player& player) {
    constexpr int mountTables = 9;
    const Bytes mounts = player.world.pictures.data("mounts").value_or(Bytes(mountTables));
    player.send(Cmd_Message::CATALORY_MONSTER, [&](myWriter& out) {
        out.writeShort(0); // monsters
        out.write(mounts);
        out.writeByte(0); // options that no description shows
    });
}

void sendNames(Player& player, myReader&) {
    player.send(Cmd_Message::NAME_SERVER, [](myWriter& out) {
        out.writeByte(0); // places
        out.writeByte(0); // quest items
        out.writeByte(0); // materials for upgrades
        out.writeByte(0); // prices of upgrades
    });
}

} // namespace duskhold::practice
