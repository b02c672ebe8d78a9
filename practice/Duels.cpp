#include "practice/Duels.h"

#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Player.h"
#include "practice/Possessions.h"

#include <utility>

namespace duskhold::practice {

using Code = Cmd_Message;

void setFlag(Person& person, int flag) {
    person.flag = flag;
    auto write = [&](myWriter& out, bool isOwn) {
        out.writeShort(person.id);
        out.writeByte(flag);
        if (isOwn) out.writeShort(person.character.guilt);
    };
    person.place->tell(
        Code::PK, [&](myWriter& out) { write(out, false); }, &person);
    person.player->send(Code::PK, [&](myWriter& out) { write(out, true); });
}

void tellRivals(Person& person) {
    constexpr int mana = 0;
    std::vector<const Person*> rivals;
    for (const Person* other : person.place->people)
        if (other->id == person.rival || (person.place->map.isFreeForAll && mayFight(person, *other)))
            rivals.push_back(other);
    person.player->send(Code::LIST_PLAYER_PK, [&](myWriter& out) {
        out.writeByte(static_cast<int>(rivals.size()));
        for (const Person* rival : rivals) out.writeShort(rival->id);
    });
    for (const Person* rival : rivals)
        person.player->send(Code::COMPETITION, [&](myWriter& out) {
            out.writeByte(mana);
            out.writeShort(rival->id);
            out.writeInt(rival->character.mp);
            out.writeInt(rival->character.maxMp());
        });
}

void beginDuel(Person& one, Person& other, int stake) {
    constexpr int countdown = 5; // seconds
    for (Person* fighter : {&one, &other}) {
        fighter->stake = stake;
        if (stake > 0) pay(*fighter->player, stake);
    }
    one.rival = other.id;
    other.rival = one.id;
    for (Person* fighter : {&one, &other}) {
        setFlag(*fighter, Person::DUEL);
        tellRivals(*fighter);
        fighter->player->send(Code::COMPETITION, [&](myWriter& out) {
            out.writeByte(1);
            out.writeByte(countdown);
        });
    }
}

void endDuel(Person& loser) {
    if (!loser.rival) return;
    Person* winner = loser.place->person(loser.rival);
    const int won = 2 * std::exchange(loser.stake, 0);
    if (winner && won > 0) earn(*winner->player, won);
    for (Person* fighter : {&loser, winner}) {
        if (!fighter) continue;
        fighter->rival = 0;
        setFlag(*fighter, Person::NO_FLAG);
        tellRivals(*fighter);
        if (winner)
            notify(*fighter->player, Notice::ForPlayer,
                   winner->character.name + " đã thắng trận thách đấu" +
                       (won > 0 ? " và " + std::to_string(won) + " vàng." : "."));
    }
    endRound(loser);
}

namespace {

// Whether he may fight whom he likes.
bool isFree(const Person& person) {
    return !person.rival && !person.isDrafted && person.flag != Person::MERCHANT &&
           person.place->map.kind != Map::DUELS;
}

void chooseFlag(Player& player, myReader& in) {
    constexpr int lastColour = 9;
    const int flag = in.readByte();
    Person& person = *player.person;
    if (isFree(person) && flag >= Person::NO_FLAG && flag <= lastColour) setFlag(person, flag);
}

void challenge(Player& player, myReader& in) {
    enum { CHALLENGE, ACCEPT, ASK_RIVALS };
    const int step = in.readByte();
    const std::string name = in.readUTF();
    Person& person = *player.person;
    if (step == ASK_RIVALS) return tellRivals(person);

    Player* other = player.world.playerOf(name);
    if (!other || other == &player || !other->person || other->person->place != person.place)
        return notify(player, Notice::ForPlayer, "Người ấy không ở đây.");
    if (person.place->map.isVillage) return notify(player, Notice::ForPlayer, "Không thể thách đấu trong làng.");
    Person& rival = *other->person;
    if (!isFree(person) || !isFree(rival) || person.isDead() || rival.isDead())
        return notify(player, Notice::ForPlayer, "Lúc này không thể thách đấu.");
    for (const Person* fighter : {&person, &rival})
        if (fighter->character.gold < duelStake)
            return notify(player, Notice::ForPlayer, fighter->character.name + " không đủ vàng để cược.");
    if (step == CHALLENGE) {
        player.challenged = name;
        other->send(Code::THACH_DAU, [&](myWriter& out) {
            out.writeByte(0);
            out.writeUTF(player.character->name);
            out.writeShort(duelStake);
        });
        notify(player, Notice::ForPlayer,
               "Đã thách đấu " + name + ". Mức cược là " + std::to_string(duelStake) + " vàng.");
    } else if (step == ACCEPT) {
        if (other->challenged != player.character->name)
            return notify(player, Notice::ForPlayer, "Lời thách đấu đã hết hạn.");
        other->challenged.clear();
        beginDuel(rival, person);
    }
}

} // namespace

const Commands duelCommands = {
    {Code::PK, {Allowed::Present, chooseFlag}},
    {Code::THACH_DAU, {Allowed::Present, challenge}},
    {Code::COMPETITION, {Allowed::Present, challenge}},
};

} // namespace duskhold::practice
