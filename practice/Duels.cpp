/*
 * Keeps duels between two players, from the challenge to the payment of the stakes. A duel has no
 * object of its own: it lives in rival, stake and fightsAt of both persons, and a rival of 0 means
 * that there is none. The command table leads to challenge, which calls beginDuel, and a timer
 * raises the flags after the countdown. It ends in endDuel or callOffDuel, which both clear the
 * two persons through makePeace, but only endDuel reports to the cup.
 */
#include "practice/Duels.h"

#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Player.h"
#include "practice/Possessions.h"
#include "practice/Wire.h"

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
    // The rival of a duel is listed by his id and not by mayFight, which still refuses him during
    // the countdown. An empty list is sent too, so that an old one doesn't stay with the client.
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

namespace {

// How long both have to wait; 0 takes it away.
void tellCountdown(Person& fighter, int seconds) {
    constexpr int countdown = 1;
    if (fighter.place->map.kind != Map::DUELS)
        return fighter.player->send(Code::UPDATE_INFO_CLAN_HOLD,
                                    [&](myWriter& out) { writeCountdown(out, "Thách đấu", seconds); });
    fighter.player->send(Code::COMPETITION, [&](myWriter& out) {
        out.writeByte(countdown);
        out.writeByte(seconds);
    });
}

// Only with this flag clients let the two strike.
void raiseFlags(World& world, const std::string& name) {
    Person* one = world.personOf(name);
    // The timer may find another duel than the one it was set for. If the first is called off
    // after 2 seconds and a new one begins after 3, the old timer comes at 5, but fightsAt is 8,
    // so it leaves the flags to the newer timer.
    if (!one || !one->rival || world.now() < one->fightsAt) return;
    for (Person* fighter : {one, one->place->person(one->rival)}) setFlag(*fighter, Person::DUEL);
}

// Clears the rival before tellRivals, which would otherwise list him again. The stake is gone
// afterwards, so callers must have read or paid it before.
void makePeace(Person& fighter) {
    fighter.rival = fighter.stake = 0;
    setFlag(fighter, Person::NO_FLAG);
    tellRivals(fighter);
    tellCountdown(fighter, 0);
}

// It waits until he has read it, unless the next round of a cup does.
void tellEnd(const Person& fighter, const std::string& news) {
    if (fighter.place->map.kind == Map::DUELS)
        notify(*fighter.player, Notice::ForPlayer, news);
    else
        inform(*fighter.player, news);
}

} // namespace

// Links both before the loop, as tellRivals looks for the rival. Flags stay down until raiseFlags,
// and mayFight checks fightsAt as well, so the countdown doesn't hang on the client alone. A stake
// of 0, as in a cup, takes no gold.
void beginDuel(Person& one, Person& other, int stake) {
    constexpr int countdown = 5, aSecond = 1000;
    World& world = one.place->world;
    one.rival = other.id;
    other.rival = one.id;
    for (Person* fighter : {&one, &other}) {
        fighter->stake = stake;
        if (stake > 0) pay(*fighter->player, stake);
        fighter->fightsAt = world.now() + countdown * aSecond;
        setFlag(*fighter, Person::NO_FLAG);
        tellRivals(*fighter);
        tellCountdown(*fighter, countdown);
    }
    world.later(countdown * aSecond, [name = one.character.name](World& later) { raiseFlags(later, name); });
}

// The rival is the mark of an open duel: a second call, say for a loser who then leaves the map,
// finds none and pays nothing. With 100 staked by each the winner gets 200. If he isn't in the
// place any more, nobody is paid. endRound comes last, when both are already cleared.
void endDuel(Person& loser) {
    if (!loser.rival) return;
    Person* winner = loser.place->person(loser.rival);
    const int won = 2 * loser.stake;
    if (winner && won > 0) earn(*winner->player, won);
    for (Person* fighter : {&loser, winner}) {
        if (!fighter) continue;
        makePeace(*fighter);
        if (winner)
            tellEnd(*fighter, winner->character.name + " đã thắng trận thách đấu" +
                                  (won > 0 ? " và " + std::to_string(won) + " vàng." : "."));
    }
    endRound(loser);
}

void callOffDuel(Person& fighter) {
    if (!fighter.rival) return;
    for (Person* one : {&fighter, fighter.place->person(fighter.rival)}) {
        // Paid back before makePeace sets the stake to 0. Since there is no loser, endRound isn't
        // called.
        if (one->stake > 0) earn(*one->player, one->stake);
        makePeace(*one);
        tellEnd(*one, "Trận thách đấu đã bị hủy, tiền cược được trả lại.");
    }
}

namespace {

// Whether he may fight whom he likes.
bool isFree(const Person& person) {
    // The ban on the duel ground leaves its fights to the cup: nobody there can change his flag or
    // be challenged.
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
    // Challenge and acceptance both pass these tests, because either may have spent his gold or
    // left since the challenge.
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
        // A player has one open challenge, and a new one replaces it. Clearing it on acceptance
        // keeps it from being accepted twice.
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
