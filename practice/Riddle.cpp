/*
 * Puts a riddle monster beside a hunter when his kills reach a multiple of the place's
 * killsToRiddle, and takes it away when he solves it, when it is dropped or when its time is up.
 * The riddle stands among the place's monsters and points back at its hunter, so riddleOf finds it
 * there; answer and the drop functions end it through vanish.
 */
#include "practice/Riddle.h"

#include "practice/OwnCharacter.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

constexpr int BOOK = 13;
constexpr int timeToThink = 180'000;         // ms
const std::vector<int> SOLUTION = {7, 3, 9}; // as its picture says

auto riddleOf(Person& hunter) { return std::ranges::find(hunter.place->monsters, &hunter, &Monster::riddled); }

void vanish(Person& hunter, bool isSolved) {
    auto riddle = riddleOf(hunter);
    if (riddle == hunter.place->monsters.end()) return;
    hunter.player->send(Code::REMOVE_ACTOR, [&](myWriter& out) {
        out.writeByte(MONSTER);
        out.writeShort(riddle->id);
        out.writeBoolean(isSolved);
    });
    hunter.place->world.numbers.giveBack(riddle->id);
    hunter.place->monsters.erase(riddle);
}

// Keeps a sliding window as long as SOLUTION, so a wrong start needs no reset: after 1, 7, 3, 9
// the 1 has dropped out and the riddle is solved.
void answer(Player& player, myReader& in) {
    Person& hunter = *player.person;
    if (riddleOf(hunter) == hunter.place->monsters.end()) return;
    hunter.answers.push_back(in.readByte());
    if (hunter.answers.size() > SOLUTION.size()) hunter.answers.erase(hunter.answers.begin());
    if (hunter.answers != SOLUTION) return;
    vanish(hunter, true);
    player.character->gems++;
    tellMoney(player);
}

} // namespace

void countKill(Person& hunter) {
    Place& place = *hunter.place;
    const int patience = place.world.killsToRiddle;
    if (!hunter.player) return;
    ++hunter.kills;
    // Zero turns riddles off; with 50 they are due at kills 50, 100 and so on.
    if (!patience || hunter.kills % patience != 0) return;
    hunter.answers.clear();
    // An unsolved riddle stays, so a hunter has one at most; vanish relies on that, as it removes
    // just one.
    if (riddleOf(hunter) != place.monsters.end()) return;
    constexpr int aside = 40; // map pixels
    Monster& book = place.monsters.emplace_back(Monster{monsterKind(BOOK)});
    book.id = place.world.numbers.take();
    book.x = hunter.x + aside;
    book.y = hunter.y;
    book.hp = book.kind.hp;
    book.riddled = &hunter;
    book.vanishesAt = place.world.now() + timeToThink;
    hunter.player->send(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, book); });
}

void dropRiddle(Person& hunter) { vanish(hunter, false); }

void dropOldRiddles(Place& place) {
    // Goes through the people, because vanish erases from the monsters.
    for (Person* hunter : place.people) {
        auto riddle = riddleOf(*hunter);
        if (riddle != place.monsters.end() && place.world.now() >= riddle->vanishesAt) vanish(*hunter, false);
    }
}

const Commands riddleCommands = {{Code::MONSTER_CAPCHAR, {Allowed::Present, answer}}};

} // namespace duskhold::practice
