/*
 * Brings a character into the world and moves it between places. play() creates the person, and
 * travel() takes him out of his old place, stores a Journey and sends the map or area. He enters
 * the new place only when the client confirms with CHANGE_MAP and arrive() uses up the journey.
 * The handlers further down serve walking, looking at others and changing areas; they read
 * person->place at once, so they need somebody who has arrived.
 */
#include "practice/Caravans.h"
#include "practice/Conversation.h"
#include "practice/Duels.h"
#include "practice/Fight.h"
#include "practice/Friends.h"
#include "practice/OwnCharacter.h"
#include "practice/PaidArea.h"
#include "practice/Player.h"
#include "practice/Quests.h"
#include "practice/Stalls.h"
#include "practice/Wire.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace duskhold::practice {

using Code = Cmd_Message;

void Player::play(Character& chosen) {
    // Nobody plays it twice: who came first has to go.
    for (Player* other : world.players)
        if (other != this && other->character == &chosen) {
            // The other gives up the person and the character before his connection ends, so the
            // two never hold it together.
            other->stopPlaying();
            other->hangUp();
        }
    stopPlaying();
    character = &chosen;
    // The number is borrowed from the world; stopPlaying() gives it back.
    person.emplace(Person{chosen, this, world.numbers.take()});
    // A client waits for these before it shows a map, in this order.
    tellSheet(*this);
    tellSkills(*this);
    tellBag(*this);
    tellWorn(*this);
    tellQuests(*this);
    tellReaches(*this);
    tellFriendRequests(*this);
    tellExperienceFactor(*this);
    travel(chosen.spot.map, chosen.spot.column, chosen.spot.row);
}

void Player::stopPlaying() {
    journey.reset();
    companion.reset();
    if (person) {
        // Leaving the place and returning the number both need the person, so he is reset only
        // afterwards.
        if (person->place) person->place->leave(*person);
        world.numbers.giveBack(person->id);
    }
    person.reset();
    invitations.clear();
    offer = {};
    acceptForm = {};
    // The pointer is cleared before the call, so keepPlaceInParty() already finds this player
    // without a character.
    if (Character* gone = std::exchange(character, nullptr)) keepPlaceInParty(world, gone->name);
}

void Player::travel(int map, int column, int row, int area, bool isTeleport) {
    Place& to = world.place(map, area);
    // Asked before leave(), while the old place is still at hand. On the same map the client needs
    // just the area and the position, not the whole map again.
    const bool isKnown = person->place && &person->place->map == &to.map;
    companion.reset();
    if (person->place) {
        if (person->place->map.id == CastleWar::map) endNewsOfWar(*this);
        person->place->leave(*person);
    }
    // The journey counts in pixels, the spot and the messages in tiles.
    journey.emplace(Journey{&to, column * tile, row * tile});
    character->spot = {map, column, row};
    // Whoever goes elsewhere gives up a voyage under way.
    landsAt = 0;
    if (isKnown)
        send(Code::CHANGE_AREA, [&](myWriter& out) {
            out.writeByte(area);
            out.writeShort(column);
            out.writeShort(row);
        });
    else
        send(Code::CHANGE_MAP, [&](myWriter& out) { writeMap(out, to.map, area, column, row, isTeleport); });
}

void Player::goHome() {
    constexpr int column = 20, row = 17;
    if (person->isDead()) wakeUp();
    travel(VILLAGE, column, row);
}

void Player::wakeUp() {
    character->rest();
    tellSheet(*this);
}

namespace {

// What is over has no guests.
bool mayBeThere(World& world, const Map& map, const Character& character) {
    // The cup and the castle have rules of their own; every other map is left to mayBeInBattle().
    if (map.id == Cup::map) return world.cup.isRunning;
    if (map.id == CastleWar::map) return mayBeInCastle(world, character);
    return mayBeInBattle(world, map, character.name);
}

// The flag that everybody has to wear in a place; none where he may choose.
int flagHere(const Person& person) {
    const Map& map = person.place->map;
    if (map.isFreeForAll) return Person::DUEL;
    if (map.id == CastleWar::map) return flagInCastle(person.place->world, person.character);
    return isBattlefield(map) ? flagInBattle(person.place->world, person.character.name) : Person::NO_FLAG;
}

// Nobody takes such a flag along. A merchant wears his own for as long as he leads his goods.
void draft(Person& person) {
    // The flag of the place goes before the merchant's. Somebody who leaves a battlefield without
    // cargo gets NO_FLAG once, because isDrafted is still set from there; on his next journey
    // between ordinary places the condition is false, and a flag he has chosen since then stays.
    const int flag = flagHere(person), own = leadsCargo(person) ? Person::MERCHANT : Person::NO_FLAG;
    const bool isDrafted = flag != Person::NO_FLAG;
    if (isDrafted || person.isDrafted || own == Person::MERCHANT || person.flag == Person::MERCHANT)
        setFlag(person, isDrafted ? flag : own);
    person.isDrafted = isDrafted;
}

} // namespace

void Player::arrive() {
    if (!journey) return;
    // The permission is checked on arrival, since it may have ended while the client was loading.
    // goHome() puts a new journey in place of this one, so the client has to confirm once more.
    if (!mayBeThere(world, journey->to->map, *character)) return goHome();
    // Cleared before he enters, so a repeated confirmation does nothing.
    const Journey done = *std::exchange(journey, std::nullopt);
    done.to->enter(*person, done.x, done.y);
    tellQuests(*this);
    if (const Party* party = partyOf(world, character->name)) tellMembers(world, *party);
    if (character->mount >= 0) ride(*person, character->mount); // his client may have begun afresh
    tellRequests(*this);
    draft(*person);
    tellWar(*this);
    if (isShutOut(*person, person->y)) return enterCastle(*this); // it was broken when he left
    tellBattle(*this);
    tellCup(*this);
    if (!done.to->map.isFreeForAll) return;
    // Each player in the place is told his rivals anew, not just the one who came.
    for (Person* other : done.to->people)
        if (other->player) tellRivals(*other);
}

namespace {

void confirmMap(Player& player, myReader&) { player.arrive(); }

void walk(Player& player, myReader& in) {
    constexpr int nearExit = 3 * tile / 2; // as wide as the roads are there
    Person& person = *player.person;
    Place& place = *person.place;
    const int x = in.readShort(), y = in.readShort();
    // `person` hasn't moved yet, so the client gets the last position that was accepted.
    if (!place.ground.isInside(x, y) || isShutOut(person, y)) // put him back
        return player.send(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, person); });
    // Whoever fell on his way says where, and goes nowhere else.
    for (const Map::Exit& exit : place.map.exits)
        if (!person.isDead() && std::abs(exit.x() - x) <= nearExit && std::abs(exit.y() - y) <= nearExit)
            return player.travel(exit.map, exit.toColumn, exit.toRow);
    // Comes before moveTo(), so that the companion heads for where he was and stays one step
    // behind.
    if (player.companion) player.companion->goTo(person.x, person.y);
    place.moveTo(person, x, y);
    // Kept in whole tiles, as play() reads it to start there the next time.
    player.character->spot = {place.map.id, x / tile, y / tile};
}

void describeMonster(Player& player, myReader& in) {
    if (const Monster* monster = player.person->place->monster(in.readShort()))
        player.send(Code::MONSTER_INFO, [&](myWriter& out) { writeMonster(out, *monster); });
}

void describePerson(Player& player, myReader& in) {
    const Person* person = player.person->place->person(in.readShort());
    if (!person) return;
    player.send(Code::CHAR_INFO, [&](myWriter& out) { writePerson(out, *person); });
    tellStall(player, *person);
}

// Neighbours don't mind being looked at either.
void lookAt(Player& player, myReader& in) {
    const std::string name = in.readUTF();
    const int view = in.readByte();
    const Player* other = player.world.playerOf(name);
    // A player is found wherever he is, a neighbour only in the same place.
    const Person* person = other && other->person ? &*other->person : player.person->place->person(name);
    if (!person) return notify(player, Notice::ForPlayer, "Người ấy không ở đây.");
    player.send(Code::OTHER_PLAYER_INFO, [&](myWriter& out) {
        writePortrait(out, *person);
        out.writeByte(view);
    });
}

void listAreas(Player& player, myReader&) {
    const Map& map = player.person->place->map;
    player.send(Code::UPDATE_STATUS_AREA, [&](myWriter& out) {
        out.writeByte(map.areas);
        for (int area = 0; area < map.areas; area++) {
            constexpr int calm = 0, lively = 1, busy = 2;
            const int players = player.world.place(map.id, area).countPlayers();
            // From 11 players an area is busy, from 4 to 10 lively, and up to 3 calm.
            out.writeByte(players > 10 ? busy : players > 3 ? lively : calm);
            out.writeByte(0);
        }
        // The names count from 1, the areas themselves from 0.
        for (int area = 1; area <= map.areas; area++) out.writeUTF("Khu " + std::to_string(area));
    });
}

void changeArea(Player& player, myReader& in) {
    const int area = in.readByte();
    const Person& person = *player.person;
    const Map& map = person.place->map;
    if (isPaidArea(map, area)) return enterPaidArea(player);
    // The map stays the same, so travel() sends only CHANGE_AREA, and he keeps his tile.
    if (area >= 0 && area < map.areas) player.travel(map.id, person.x / tile, person.y / tile, area);
}

} // namespace

// The confirmation asks for less than the others, because it is the message that puts the person
// into a place.
const Commands travelCommands = {
    {Code::CHANGE_MAP, {Allowed::Character, confirmMap}},
    {Code::OBJECT_MOVE, {Allowed::Present, walk}},
    {Code::CHAR_INFO, {Allowed::Present, describePerson}},
    {Code::MONSTER_INFO, {Allowed::Present, describeMonster}},
    {Code::OTHER_PLAYER_INFO, {Allowed::Present, lookAt}},
    {Code::UPDATE_STATUS_AREA, {Allowed::Present, listAreas}},
    {Code::CHANGE_AREA, {Allowed::Present, changeArea}},
};

} // namespace duskhold::practice
