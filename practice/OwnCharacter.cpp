/*
 * Sends a player's client the state of his own character and handles the commands by which he
 * spends points or asks about his health and his mount. The functions that tell something read the
 * current character and change nothing in the bag or the points, so they have to be called after a
 * change. Messages about the bag share one command code and one header, whose first byte says what
 * kind of change follows. Some news also goes to the others at the same place, if the character
 * stands in one.
 */
#include "practice/OwnCharacter.h"

#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Skills.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

using Code = Cmd_Message;

namespace {

constexpr int wholeCategory = 0, oneThing = 1, gone = 2;

// What a message about the bag begins with.
void writeBagHeader(myWriter& out, const Character& character, int change, int category) {
    // Gold and gems go along with every change of the bag, so a client's purse is brought up to
    // date even when only a thing has changed.
    out.writeByte(change);
    out.writeByte(category);
    out.writeLong(character.gold);
    out.writeInt(character.gems);
}

} // namespace

void tellSheet(Player& player) {
    player.send(Code::MAIN_CHAR_INFO, [&](myWriter& out) { writeSheet(out, *player.person); });
    // Restores nothing, but goes the usual way of a change in health, by which others hear of it.
    // Without a place there is nobody to hear.
    if (player.person->place) restore(*player.person, Vital::Health, 0);
}

void tellSkills(Player& player) {
    player.send(Code::LIST_SKILL, [&](myWriter& out) { writeSkills(out, player.character->clazz); });
}

void tellGoods(Player& player, Category category) {
    const Character& character = *player.character;
    player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
        writeBagHeader(out, character, wholeCategory, category);
        // The category goes out a second time, after the header: the first belongs to every
        // message about the bag, this one to the list that follows.
        out.writeByte(category);
        writeGoods(out, character.bag, category);
    });
}

void tellThing(Player& player, Category category, int id) {
    const Character& character = *player.character;
    player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
        writeBagHeader(out, character, oneThing, category);
        out.writeByte(category);
        writeThing(out, character.bag, category, id);
    });
}

void tellPetInBag(Player& player, const Pet& pet) {
    player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
        writeBagHeader(out, *player.character, oneThing, PETS);
        out.writeByte(PETS);
        writePet(out, pet, true);
    });
}

void tellPetIsGone(Player& player, int id) {
    player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
        writeBagHeader(out, *player.character, gone, PETS);
        out.writeByte(PETS);
        out.writeShort(id);
    });
}

void tellBag(Player& player) {
    for (Category category : {EQUIPMENT, POTIONS, QUEST_ITEMS, MATERIALS}) tellGoods(player, category);
    // Pets go one by one, each in a message of its own, unlike the four categories above. Without
    // pets nothing is sent for them.
    for (const Pet& pet : player.character->pets) tellPetInBag(player, pet);
}

void tellMoney(Player& player) {
    // With this change the message ends after the header, so the category in it is only there to
    // fill its place.
    constexpr int nothingElse = 3;
    player.send(Code::CHAR_INVENTORY,
                [&](myWriter& out) { writeBagHeader(out, *player.character, nothingElse, EQUIPMENT); });
}

void tellWorn(Player& player) {
    myWriter out;
    writeWorn(out, *player.person);
    // Written once and sent twice: to the player himself, then to the others at his place, with
    // him left out so that he doesn't get it again.
    const Message message{Code::CHAR_WEARING, out.takeData()};
    player.send(message);
    if (player.person->place) player.person->place->tell(message, &*player.person);
}

void tellOthers(const Player& player) {
    const Person& person = *player.person;
    if (!person.place) return;
    person.place->tell(
        Code::CHAR_INFO, [&](myWriter& out) { writePerson(out, person); }, &person);
}

void tellReaches(Player& player) {
    constexpr int closeBlows = 14, allBlows = 28, close = 45, far = 110; // map pixels
    player.send(Code::MONSTER_SKILL_INFO, [](myWriter& out) {
        out.writeByte(allBlows);
        // Blows 0 to 13 reach 45 pixels, just under two tiles, and 14 to 27 reach 110, about four
        // and a half.
        for (int blow = 0; blow < allBlows; blow++) {
            out.writeByte(blow);
            out.writeByte(0); // no client reads it
            out.writeShort(blow < closeBlows ? close : far);
        }
    });
}

namespace {

void tellPointsOf(Player& player, myReader&) {
    constexpr int arena = 0;
    tellPoints(player, player.character->health, arena);
}

// How many more points the character may put into a skill.
int roomFor(const Character& character, const Skill& skill) {
    const int learned = character.skills.at(skill.id);
    // Counts up level by level and stops at the first one that the character is too low for, or at
    // the highest there is. With 3 learned, and a character who meets the demands of levels 4 and
    // 5 but not of 6, the room is 2.
    int room = 0;
    while (learned + room < Skill::LEVELS && character.level >= skill.requiredLevel(learned + room + 1)) ++room;
    return room;
}

// Spends points on a base value or on a skill, which takes no more than it has room for.
void spendPoints(Player& player, myReader& in) {
    enum { BASE, SKILL, NEXT_SKILL_LEVEL };
    const int kind = in.readByte(), index = in.readByte();
    // A message for the next level carries no number of points, so none may be read from it.
    const int points = kind == NEXT_SKILL_LEVEL ? 1 : in.readShort();
    Character& character = *player.character;
    if (points <= 0) return;
    // Compares what was asked for, before it is cut down to the room in the skill: whoever has 4
    // points and asks for 5 gets none, even if the skill would take just 1.
    if (points > (kind == BASE ? character.basePoints : character.skillPoints))
        return notify(player, Notice::ForPlayer, "Không đủ điểm.");
    if (kind == BASE) {
        // Throws for an index outside the base values, before any point has been taken away.
        character.base.at(index) += points;
        character.basePoints -= points;
    } else {
        const Skill* skill = skillOf(index);
        if (!skill) return;
        int& learned = character.skills.at(index);
        // What the skill has no room for stays with the character: of 5 points with room for 2, he
        // keeps 3.
        const int taken = std::min(points, roomFor(character, *skill));
        if (taken == 0)
            return notify(player, Notice::ForPlayer,
                          learned == Skill::LEVELS ? "Đã đạt cấp cao nhất." : "Chưa đủ cấp độ.");
        learned += taken;
        character.skillPoints -= taken;
    }
    tellSheet(player);
}

void showMount(Player& player, myReader&) {
    const Character& character = *player.character;
    // A negative mount means that he rides none.
    if (character.mount < 0) return notify(player, Notice::ForPlayer, "Bạn chưa cưỡi thú.");
    player.send(Code::SHOW_INFO, [&](myWriter& out) {
        out.writeByte(0);
        out.writeUTF("Thú cưỡi");
        out.writeShort(character.level);
        out.writeUTF("0%");
        writeHarness(out);
        out.writeByte(0);
        out.writeByte(1);
        out.writeUTF("Chạy nhanh hơn đi bộ.");
    });
}

} // namespace

// The handlers use the player's character without a test, so they depend on being allowed only
// once he has one.
const Commands characterCommands = {
    {Code::SHOW_INFO, {Allowed::Character, showMount}},
    {Code::ADD_BASE_SKILL_POINT, {Allowed::Character, spendPoints}},
    {Code::PLAYER_SUCKHOE, {Allowed::Character, tellPointsOf}},
};

} // namespace duskhold::practice
