/*
 * Sends clients the tables by which they know items, monsters, places and the prices of upgrades.
 * Each message is written in one go from tables kept elsewhere, and nothing is changed on the way.
 * The fields carry no names, so their order and width are all that a client has to go by: whatever
 * is added, left out or moved shifts everything behind it.
 */
#include "practice/Catalogues.h"

#include "practice/Monsters.h"
#include "practice/Potions.h"
#include "practice/QuestItems.h"
#include "practice/Wares.h"
#include "practice/Workshop.h"

namespace duskhold::practice {

namespace {

// How the pets of each kind move; the last is the lantern, whose frames come along.
constexpr int PET_MOVES[] = {2, 1, 0, 2, 0, 1, 3}, LANTERN = 6;
// Hairs that stand out too far for a hat.
constexpr int HAIRS_WITHOUT_HAT[] = {4, 7};

// Clients look options up by their place in the table.
void writeOptionKinds(myWriter& out) {
    // The table has to be sorted by id without duplicates, since next moves on only when its id is
    // met. Gaps are filled with nameless entries: ids 0 and 2 alone give three entries, the middle
    // one blank.
    const int last = optionKinds().back().id;
    out.writeByte(last + 1);
    auto next = optionKinds().begin();
    for (int id = 0; id <= last; id++) {
        const OptionKind kind = next->id == id ? *next++ : OptionKind{id, "", 0, OptionKind::NOTHING};
        out.writeUTF(kind.name);
        out.writeByte(kind.colour);
        out.writeByte(kind.form);
    }
}

// The fields come in the same order as those of the potions in sendItemCatalogue, with 0 where a
// potion has its value, and with the colour added at the end.
void writeMaterialKinds(myWriter& out) {
    out.writeShort(static_cast<int>(materialKinds().size()));
    for (const MaterialKind& material : materialKinds()) {
        out.writeShort(material.id);
        out.writeShort(material.icon);
        out.writeLong(material.price);
        out.writeUTF(material.name);
        out.writeUTF(material.text);
        out.writeByte(material.use);
        out.writeByte(0); // paid in gold
        out.writeBoolean(true);
        out.writeShort(0);
        out.writeBoolean(true);
        out.writeByte(material.colour);
    }
}

} // namespace

void sendItemCatalogue(Player& player) {
    player.send(Cmd_Message::ITEM_TEMPLATE, [](myWriter& out) {
        out.writeShort(static_cast<int>(potionKinds().size()));
        for (const PotionKind& potion : potionKinds()) {
            out.writeShort(potion.id);
            out.writeShort(potion.icon);
            out.writeLong(potion.price);
            out.writeUTF(potion.name);
            out.writeUTF(potion.text);
            out.writeByte(potion.effect);
            out.writeBoolean(potion.isPaidInGems);
            out.writeBoolean(true); // may be sold
            out.writeShort(potion.value);
            out.writeBoolean(true); // and traded
        }
        writeOptionKinds(out);
        writeMaterialKinds(out);
        constexpr int clanIcon = 100;
        for (int price : {Trade::POTION, Trade::EQUIPMENT, Trade::LEVELS, Trade::COLOURS, Trade::QUEST_ITEM,
                          Trade::HIGHEST, clanIcon})
            out.writeShort(price);
        out.writeByte(worldChatPrice);
        out.writeByte(0); // pets
        out.writeByte(static_cast<int>(joinedMaterials().size()));
        for (int material : joinedMaterials()) out.writeShort(material);
    });
}

void sendMonsterCatalogue(Player& player) {
    constexpr int mountTables = 9;
    // When there is no such data, nine zero bytes take its place, one for each table, so that the
    // client still finds what follows where it expects it.
    const Bytes mounts = player.world.pictures.data("mounts").value_or(Bytes(mountTables));
    const Bytes lantern = player.world.pictures.data("pet_" + std::to_string(LANTERN)).value_or(Bytes());
    player.send(Cmd_Message::CATALORY_MONSTER, [&](myWriter& out) {
        out.writeShort(static_cast<int>(monsterKinds().size()));
        for (const MonsterKind& monster : monsterKinds()) {
            out.writeShort(monster.id);
            out.writeUTF(monster.name);
            out.writeByte(monster.level);
            out.writeInt(monster.hp);
            out.writeByte(monster.move);
        }
        out.write(mounts);
        out.writeByte(0); // options that no description shows
        out.writeByte(std::size(PET_MOVES));
        for (int move : PET_MOVES) out.writeByte(move);
        for (int unchanged = 0; unchanged < 3; unchanged++) out.writeByte(0); // the tables that the client knows
        out.writeByte(std::size(HAIRS_WITHOUT_HAT));
        for (int hair : HAIRS_WITHOUT_HAT) out.writeByte(hair);
        out.writeByte(1); // pets with frames of their own
        out.writeByte(LANTERN);
        // The length goes first, so a lantern without data is a 0 and nothing more. The mounts
        // above are written without a length and have to be complete in themselves.
        out.writeShort(static_cast<int>(lantern.size()));
        out.write(lantern);
    });
}

void sendNames(Player& player, myReader&) {
    player.send(Cmd_Message::NAME_SERVER, [&](myWriter& out) {
        out.writeByte(static_cast<int>(placeNames().size()));
        for (const std::string& name : placeNames()) out.writeUTF(name);
        out.writeByte(static_cast<int>(questItemNames().size()));
        for (const std::string& name : questItemNames()) out.writeUTF(name);
        out.writeByte(std::size(UPGRADE_MATERIALS));
        for (int material : UPGRADE_MATERIALS) out.writeShort(material);
        out.writeByte(highestTier);
        for (int tier = 0; tier < highestTier; tier++) {
            // The price is that of leaving this tier, so the highest one has none. No count goes
            // before the amounts: they have to be as many as UPGRADE_MATERIALS, and in the same
            // order, for the client to match them.
            const UpgradePrice price = priceOfUpgrade(tier);
            out.writeByte(tier);
            out.writeInt(price.gold);
            out.writeShort(price.gems);
            for (int amount : price.materials) out.writeByte(amount);
        }
    });
}

} // namespace duskhold::practice
