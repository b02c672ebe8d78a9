#include "practice/OwnCharacter.h"

#include "practice/Conversation.h"
#include "practice/Wire.h"

namespace duskhold::practice {

using Code = Cmd_Message;

namespace {

constexpr int wholeCategory = 0;

// What a message about the bag begins with.
void writeBagHeader(myWriter& out, const Character& character, int change, int category) {
    out.writeByte(change);
    out.writeByte(category);
    out.writeLong(character.gold);
    out.writeInt(character.gems);
}

} // namespace

void tellSheet(Player& player) {
    player.send(Code::MAIN_CHAR_INFO, [&](myWriter& out) { writeSheet(out, *player.person); });
}

void tellSkills(Player& player) {
    player.send(Code::LIST_SKILL, [](myWriter& out) { out.writeByte(0); });
}

void tellBag(Player& player) {
    const Character& character = *player.character;
    auto tell = [&](int category, std::size_t count, auto write) {
        player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
            writeBagHeader(out, character, wholeCategory, category);
            out.writeByte(category);
            out.writeByte(static_cast<int>(count));
            write(out);
        });
    };
    const Goods& bag = character.bag;
    tell(EQUIPMENT, bag.equipment.size(), [&](myWriter& out) {
        for (const Equipment& piece : bag.equipment) writeEquipment(out, piece);
    });
    for (auto [category, things] : {std::pair{POTIONS, &bag.potions}, {MATERIALS, &bag.materials}})
        tell(category, things->size(), [&](myWriter& out) {
            for (const auto& [id, amount] : *things) writeAmount(out, id, amount);
        });
}

void tellWorn(Player& player) {
    myWriter out;
    writeWorn(out, *player.person);
    const Message message{Code::CHAR_WEARING, out.takeData()};
    player.send(message);
    if (player.person->place) player.person->place->tell(message, &*player.person);
}

void tellQuests(Player& player) {
    constexpr int kinds = 3; // to take, to hand in, in progress
    for (int kind = 0; kind < kinds; kind++)
        player.send(Code::QUEST, [&](myWriter& out) {
            out.writeByte(kind);
            out.writeByte(0);
        });
}

namespace {

void tellPointsOf(Player& player, myReader&) {
    constexpr int health = 1000, arena = 0;
    tellPoints(player, health, arena);
}

} // namespace

const Commands characterCommands = {
    {Code::PLAYER_SUCKHOE, {Allowed::Character, tellPointsOf}},
};

} // namespace duskhold::practice
