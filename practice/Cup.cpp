/*
 * Runs a knockout tournament from timer to timer, with its state in world.cup. The second name put
 * down starts the clock for begin, which calls the fighters to the ground. Then beginRound sets
 * the front two of the queue against one another through beginDuel, and the end of that duel comes
 * back by endDuel into endRound, which orders the next beginRound. With fewer than two left it
 * turns to crown, and close empties the state. Fighters are kept by name and looked up anew, as
 * they may leave between two timers.
 */
#include "practice/Cup.h"

#include "practice/Conversation.h"
#include "practice/Duels.h"
#include "practice/Fight.h"
#include "practice/Offers.h"
#include "practice/Possessions.h"
#include "practice/Wire.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

// In milliseconds. The longest round is counted from beginDuel, so its countdown of 5 seconds is
// part of the 120, and 115 are left for blows.
constexpr int aSecond = 1000, entry = 30 * aSecond, pause = 8 * aSecond, longestRound = 120 * aSecond;
constexpr int fee = 200, prize = 1000; // gold
constexpr int standColumn = 15, standRow = 9, ringRow = 14, corners[] = {12, 19};

void tellGround(World& world, const std::string& text) {
    for (const Person* person : world.place(Cup::map, 0).people)
        if (person->player) notify(*person->player, Notice::ForPlayer, text);
}

// Whose points those see who only watch; -1 for the own ones and those of the target.
void showFighters(Player& player, int one, int other) {
    constexpr int fighters = 1;
    player.send(Code::INFO_MI_NUONG, [&](myWriter& out) {
        out.writeByte(fighters);
        out.writeShort(one);
        out.writeShort(other);
    });
}

void put(Person& person, int column, int row) {
    person.place->moveTo(person, column * tile, row * tile);
    person.player->send(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, person); });
}

void goToCorner(Person& fighter, int column) {
    restore(fighter, Vital::Health, fighter.character.maxHp());
    restore(fighter, Vital::Mana, fighter.character.maxMp());
    put(fighter, column, ringRow);
}

void close(World& world) {
    // The round number outlives the cup. Set back to 0, it could let an endByTime still waiting
    // from this cup end a round of the next one too early.
    world.cup = {.round = world.cup.round};
    for (Player* player : world.place(Cup::map, 0).guests()) {
        player->wakeUp();
        player->goHome();
    }
}

// Also to those who have left the game.
void giveFeesBack(World& world) {
    for (const std::string& name : world.cup.payers) {
        if (Player* player = world.playerOf(name)) {
            earn(*player, fee);
            inform(*player, "Giải lôi đài không có trận nào. Bạn nhận lại " + std::to_string(fee) + " vàng.");
        } else if (Character* away = world.characterOf(name)) {
            away->gold += fee;
        }
    }
}

void crown(World& world) {
    Cup& cup = world.cup;
    Player* winner = cup.fighters.empty() ? nullptr : world.playerOf(cup.fighters.front());
    if (!cup.wasFought) {
        giveFeesBack(world);
    } else if (winner) {
        const int64_t fees = fee * static_cast<int64_t>(cup.payers.size()),
                      gold = fees + earnPrize(*winner, prize);
        earn(*winner, fees);
        for (Player* player : world.players)
            if (player->character)
                notify(*player, Notice::ForEverybody, winner->character->name + " đã vô địch giải lôi đài!");
        inform(*winner, "Bạn đã vô địch giải lôi đài và nhận " + std::to_string(gold) + " vàng!");
    }
    world.later(pause, close);
}

// Who has the smaller part of his health left has lost.
void endByTime(World& world, int round) {
    const Cup& cup = world.cup;
    // The timer isn't taken back when a round ends early, so it asks here whether it is still
    // wanted: a later round has another number. In the pause after a round the number is still the
    // same, but then the front two have no rival, which the test below catches.
    if (!cup.isRunning || cup.round != round || cup.fighters.size() < 2) return;
    Person *one = world.personOf(cup.fighters[0]), *other = world.personOf(cup.fighters[1]);
    // Parts and not points: 300 of 1000 is 0.3 and loses against 200 of 500, which is 0.4. On
    // equal parts the second one loses.
    auto health = [](const Person& person) { return double(person.character.hp) / person.character.maxHp(); };
    if (!one || !other || !one->rival) return;
    tellGround(world, "Hết giờ! Ai còn nhiều máu hơn thì thắng.");
    endDuel(health(*one) < health(*other) ? *one : *other);
}

void beginRound(World& world) {
    Cup& cup = world.cup;
    Place& ground = world.place(Cup::map, 0);
    std::erase_if(cup.fighters, [&](const std::string& name) { return !ground.person(name); });
    if (cup.fighters.size() < 2) return crown(world);
    Person &one = *ground.person(cup.fighters[0]), &other = *ground.person(cup.fighters[1]);
    goToCorner(one, corners[0]);
    goToCorner(other, corners[1]);
    for (Person* person : ground.people) {
        const bool isFighter = person == &one || person == &other;
        if (!person->player) continue;
        showFighters(*person->player, isFighter ? -1 : one.id, isFighter ? -1 : other.id);
        if (!isFighter && person->y > standRow * tile) put(*person, standColumn, standRow);
    }
    tellGround(world, "Trận này: " + one.character.name + " gặp " + other.character.name + ".");
    beginDuel(one, other, 0);
    world.later(longestRound, [round = ++cup.round](World& later) { endByTime(later, round); });
}

void goToGround(Player& player) {
    if (player.person->isDead()) player.wakeUp();
    player.travel(Cup::map, standColumn, standRow, 0, true);
}

// Sets isRunning first, which closes enrolment. An earlier duel is called off before the journey,
// so that going away doesn't lose it and both get their stakes back. A fighter who can't be found
// stays in the queue until beginRound strikes him out.
void begin(World& world) {
    world.cup.isRunning = true;
    for (const std::string& name : world.cup.fighters)
        if (Player* player = world.playerOf(name); player && player->person) {
            callOffDuel(*player->person);
            goToGround(*player);
        }
    world.later(pause, beginRound);
}

// Runs when the offer of enterCup is accepted, so the cup may have changed since the question, and
// both conditions are tested again. pay stands last, so that nobody pays who isn't let in.
void putDown(Player& player) {
    Cup& cup = player.world.cup;
    const std::string& name = player.character->name;
    if (cup.isRunning || std::ranges::count(cup.fighters, name) || !pay(player, fee)) return;
    cup.payers.push_back(name);
    cup.fighters.push_back(name);
    if (cup.fighters.size() < 2)
        return notify(player, Notice::ForPlayer, "Đã ghi danh. Giải bắt đầu khi có thêm đối thủ.");
    for (const std::string& fighter : cup.fighters)
        if (Player* one = player.world.playerOf(fighter))
            notify(*one, Notice::ForPlayer,
                   name + " đã ghi danh: " + std::to_string(cup.fighters.size()) + " đấu sĩ. Giải sắp bắt đầu.");
    // Exactly 2: the queue only grows until the cup runs, and a third fighter must not set off a
    // second begin.
    if (cup.fighters.size() == 2) player.world.later(entry, begin);
}

} // namespace

void enterCup(Player& player) {
    constexpr int question = 72;
    const Cup& cup = player.world.cup;
    if (cup.isRunning) return notify(player, Notice::ForPlayer, "Giải đang đấu. Hãy vào xem!");
    if (std::ranges::count(cup.fighters, player.character->name))
        return notify(player, Notice::ForPlayer, "Bạn đã ghi danh rồi. Xin chờ thêm chút nữa.");
    offer(player, question,
          noPrizeYet(player) + "Ghi danh tốn " + std::to_string(fee) +
              " vàng. Người thắng cuối cùng nhận hết tiền ghi danh và thêm " + std::to_string(prize) +
              " vàng. Vào chứ?",
          putDown);
}

void watchCup(Player& player) {
    if (!player.world.cup.isRunning) return notify(player, Notice::ForPlayer, "Lúc này không có trận nào.");
    goToGround(player);
}

void tellCup(Player& player) {
    const Cup& cup = player.world.cup;
    const Place& ground = *player.person->place;
    if (ground.map.id != Cup::map || cup.fighters.size() < 2) return;
    const Person *one = ground.person(cup.fighters[0]), *other = ground.person(cup.fighters[1]);
    if (one && other && one->rival == other->id) showFighters(player, one->id, other->id);
}

// Comes at the end of a duel anywhere, hence the test for the ground and a running cup. Without
// the loser the winner stands in front, and the rotation sends him to the back: from A, B, C, D
// with B beaten comes A, C, D and then C, D, A, so C meets D next.
void endRound(Person& loser) {
    World& world = loser.place->world;
    Cup& cup = world.cup;
    if (loser.place->map.id != Cup::map || !cup.isRunning) return;
    // Has to see the loser's health before he is healed. Whoever leaves unhurt, or loses unhurt
    // when time is up, doesn't make the cup a fought one.
    if (loser.character.hp < loser.character.maxHp()) cup.wasFought = true;
    std::erase(cup.fighters, loser.character.name);
    if (!cup.fighters.empty()) std::ranges::rotate(cup.fighters, cup.fighters.begin() + 1);
    world.later(pause, beginRound);
}

} // namespace duskhold::practice
