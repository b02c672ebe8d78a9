#include "practice/Catalogues.h"

namespace duskhold::practice {

namespace {

// How a monster moves and what it is: the numbers of the catalogue.
enum MoveKind {
    HUNTER = 0, // and most others that walk
    PLODDER = 1,
    RUNNER = 2,
    FLYER = 3,
    SWIMMER = 4,
    FLUTTERER = 5,
    RIDDLE_OF_A_QUEST = 7,
    DRIFTER = 10,
    BUILDING = 12,
    BOX_OR_FIRE = 13,
    PACK_ANIMAL = 14,
    MAIDEN = 15,
    GATE = 16
};

// Each has a picture of the same number.
constexpr struct {
    int id;
    const char* name;
    int level, hp;
    MoveKind move;
} MONSTERS[] = {
    {0, "Nhầy xanh", 1, 60, HUNTER},
    {1, "Nấm đỏ", 2, 90, PLODDER},
    {2, "Lợn rừng", 4, 160, HUNTER},
    {3, "Sói xám", 6, 240, RUNNER},
    {4, "Ong vàng", 3, 100, FLYER},
    {5, "Dơi tím", 7, 220, FLUTTERER},
    {6, "Cua đỏ", 5, 260, SWIMMER},
    {7, "Nhện đen", 8, 300, HUNTER},
    {8, "Bộ xương", 10, 420, HUNTER},
    {9, "Bóng ma", 12, 380, DRIFTER},
    {10, "Yêu tinh", 9, 360, HUNTER},
    {11, "Thần cây", 14, 800, PLODDER},
    {12, "Người đá", 16, 1200, PLODDER},
    {13, "Sách đố", 1, 1, FLYER},
    {14, "Pha lê", 5, 400, RIDDLE_OF_A_QUEST},
    {15, "Tháp canh", 20, 5000, BUILDING},
    {16, "Cổng thành", 20, 9000, GATE},
    {17, "Rương báu", 1, 50, BOX_OR_FIRE},
    {18, "Đá bang hội", 20, 8000, PLODDER},
    {104, "Rồng lửa", 30, 60000, HUNTER},
    {105, "Vua đá", 25, 40000, HUNTER},
    {110, "Lửa thiêng", 1, 1000, BOX_OR_FIRE},
    {127, "Lừa trắng", 10, 3000, PACK_ANIMAL},
    {128, "Lừa đen", 10, 3000, PACK_ANIMAL},
    {133, "Công chúa", 10, 3000, MAIDEN},
};

// How the pets of each kind move; the last is the lantern, whose frames come along.
constexpr int PET_MOVES[] = {2, 1, 0, 2, 0, 1, 3}, LANTERN = 6;
// Hairs that stand out too far for a hat.
constexpr int HAIRS_WITHOUT_HAT[] = {4, 7};

} // namespace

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
    const Bytes lantern = player.world.pictures.data("pet_" + std::to_string(LANTERN)).value_or(Bytes());
    player.send(Cmd_Message::CATALORY_MONSTER, [&](myWriter& out) {
        out.writeShort(std::size(MONSTERS));
        for (const auto& monster : MONSTERS) {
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
        out.writeShort(static_cast<int>(lantern.size()));
        out.write(lantern);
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
