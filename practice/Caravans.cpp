/*
 * Runs the trade over the meadow, in which gold passes between merchants, robbers and knights. The
 * pirate's menu leads through choose to an entry of WORK, and the merchant's entry puts a donkey
 * into area 0 of the meadow. That donkey is the only record of the cargo, tied to its merchant by
 * the owner's name. advanceCaravans then leads it until it is sold, while loseCargo and rewardHunt
 * settle the gold when somebody is robbed or hunted down.
 */
#include "practice/Caravans.h"

#include "practice/Conversation.h"
#include "practice/Duels.h"
#include "practice/Offers.h"
#include "practice/Possessions.h"
#include "practice/Services.h"
#include "practice/Wire.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

constexpr int whiteDonkey = 127;
constexpr int beginX = 59 * tile, beginY = 20 * tile, goalX = 14 * tile, goalY = 2 * tile, atGoal = 5 * tile;
// Gold. What a merchant loses is all that others gain: friends who play all sides get no richer.
constexpr int cargo = 300, sold = 800, robbed = cargo, bounty = 150;

// A dead donkey doesn't count, so its owner is free for other work at once, though the body stays
// until risesAt.
Monster* donkeyOf(World& world, const std::string& owner) {
    auto& monsters = world.place(MEADOW, 0).monsters;
    auto found =
        std::ranges::find_if(monsters, [&](const Monster& one) { return one.owner == owner && !one.isDead(); });
    return found == monsters.end() ? nullptr : &*found;
}

// Clients are told while the donkey still has its id, and only then is the number free for others.
// Afterwards the reference is dead, so callers mustn't touch the donkey again.
void remove(Place& place, const Monster& donkey) {
    place.tell(Code::REMOVE_ACTOR, [&](myWriter& out) {
        out.writeByte(MONSTER);
        out.writeShort(donkey.id);
    });
    place.world.numbers.giveBack(donkey.id);
    std::erase_if(place.monsters, [&](const Monster& one) { return &one == &donkey; });
}

void sell(Place& place, const Monster& donkey, Person& owner) {
    remove(place, donkey);
    setFlag(owner, Person::NO_FLAG);
    earn(*owner.player, sold);
    inform(*owner.player, "Hàng đã đến nơi. Bạn bán được " + std::to_string(sold) + " vàng!");
}

// It is slower than he is, and waits when he has left it behind.
void follow(Place& place, Monster& donkey, const Person& owner) {
    constexpr int stride = 40, near = 2 * tile, outOfSight = 20 * tile;
    const double distance = std::hypot(owner.x - donkey.x, owner.y - donkey.y);
    // The former state is kept for comparison, so that the message comes once when he gets too far
    // away and not at every step.
    const bool wasLeftBehind = std::exchange(donkey.isLeftBehind, distance > outOfSight);
    if (donkey.isLeftBehind && !wasLeftBehind)
        notify(*owner.player, Notice::ForPlayer, "Lừa của bạn tụt lại phía sau. Hãy quay lại dắt nó.");
    if (distance <= near || donkey.isLeftBehind) return;
    // The distance is greater than near here, so it can't be 0. The stride is shared between the
    // axes: with the owner 300 away in x and 400 in y the distance is 500, and the donkey moves by
    // 24 and 32.
    donkey.x += static_cast<int>(std::lround((owner.x - donkey.x) * stride / distance));
    donkey.y += static_cast<int>(std::lround((owner.y - donkey.y) * stride / distance));
    place.tell(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, donkey); });
}

// --- the pirate, who knows all sides ---

void load(Player& player) {
    offer(player, 74,
          "Mua hàng hết " + std::to_string(cargo) +
              " vàng. Dắt lừa qua đồng cỏ đến đường lên Cao Nguyên Gió, bạn bán được " + std::to_string(sold) +
              " vàng. Coi chừng cướp! Đi chứ?",
          [](Player& merchant) {
              // These tests belong to the moment when he agrees, not to that of the offer. Paying
              // comes last, so that no gold is taken when another test fails.
              if (!isNear(merchant, PIRATE) || leadsCargo(*merchant.person) || !pay(merchant, cargo)) return;
              Place& place = merchant.world.place(MEADOW, 0);
              place.add(whiteDonkey, beginX, beginY).owner = merchant.character->name;
              setFlag(*merchant.person, Person::MERCHANT);
              notify(merchant, Notice::ForPlayer, "Lừa của bạn đợi ngoài cổng tây.");
          });
}
void rob(Player& player) {
    setFlag(*player.person, Person::ROBBER);
    notify(player, Notice::ForPlayer, "Ngoài đồng cỏ, lừa trắng chở đầy hàng. Hạ được nó là có vàng.");
}
void hunt(Player& player) {
    setFlag(*player.person, Person::KNIGHT);
    notify(player, Notice::ForPlayer,
           "Hạ tên cướp đã cướp hàng, bạn đoạt lại " + std::to_string(bounty) + " vàng.");
}
void rest(Player& player) {
    setFlag(*player.person, Person::NO_FLAG);
    notify(player, Notice::ForPlayer, "Bạn không còn theo phe nào.");
}

constexpr struct {
    const char* title;
    void (*choose)(Player&);
} WORK[] = {{"Áp tải hàng", load}, {"Làm cướp", rob}, {"Săn cướp", hunt}, {"Thôi việc", rest}};

void greet(Player& player, int npc) {
    Lines titles;
    for (const auto& work : WORK) titles.push_back(work.title);
    openMenu(player, npc, 0, "Đường buôn", titles);
}

void choose(Player& player, int, int entry) {
    if (entry < 0 || entry >= static_cast<int>(std::size(WORK))) return;
    if (donkeyOf(player.world, player.character->name))
        return notify(player, Notice::ForPlayer, "Hãy đưa hàng đến nơi trước đã.");
    WORK[entry].choose(player);
}

} // namespace

bool leadsCargo(const Person& person) { return donkeyOf(person.place->world, person.character.name); }

void describeCargo(Player& player) {
    const Monster* donkey = donkeyOf(player.world, player.character->name);
    if (!donkey) return notify(player, Notice::ForPlayer, "Bạn không áp tải hàng nào.");
    inform(player, "Lừa của bạn còn " + std::to_string(donkey->hp) + "/" + std::to_string(donkey->kind.hp) +
                       " máu. Dắt nó đến đường lên Cao Nguyên Gió ở phía bắc.");
}

void advanceCaravans(Place& place) {
    if (place.map.id != MEADOW || place.area != 0) return;
    std::vector<Monster*> donkeys;
    for (Monster& monster : place.monsters)
        if (!monster.owner.empty()) donkeys.push_back(&monster);
    for (Monster* donkey : donkeys) {
        // Null when the owner isn't in this place, and then a living donkey waits where it is. A
        // dead owner doesn't lead it either, but within five tiles of the goal it is sold even so.
        Person* owner = place.person(donkey->owner);
        if (donkey->isDead()) {
            if (place.world.now() >= donkey->risesAt) remove(place, *donkey);
        } else if (owner && std::hypot(donkey->x - goalX, donkey->y - goalY) < atGoal) {
            sell(place, *donkey, *owner);
        } else if (owner && !owner->isDead()) {
            follow(place, *donkey, *owner);
        }
    }
}

// The robber gets 300 at once, of which 150 are noted as spoils that a knight can take back. The
// body is left to advanceCaravans. The owner may be in another place, and his flag is cleared only
// if it is still the merchant's.
void loseCargo(Place& place, const Monster& donkey, Person& robber) {
    earn(*robber.player, robbed);
    robber.spoils += bounty;
    notify(*robber.player, Notice::ForPlayer, "Bạn cướp được " + std::to_string(robbed) + " vàng.");
    Person* owner = place.world.personOf(donkey.owner);
    if (!owner || !owner->player) return;
    if (owner->place && owner->flag == Person::MERCHANT) setFlag(*owner, Person::NO_FLAG);
    inform(*owner->player, robber.character.name + " đã cướp hàng của bạn!");
}

void rewardHunt(const Person& killer, Person& victim) {
    if (killer.flag != Person::KNIGHT || victim.flag != Person::ROBBER) return;
    setFlag(victim, Person::NO_FLAG);
    // A knight gets no more than the robber still has: spoils of 300 with 200 gold give 200. The
    // spoils go to 0 in any case, so that nobody is paid for them twice.
    const int64_t found = std::min<int64_t>(std::exchange(victim.spoils, 0), victim.character.gold);
    if (found == 0) return notify(*killer.player, Notice::ForPlayer, "Tên cướp này chưa cướp được gì.");
    pay(*victim.player, found);
    earn(*killer.player, found);
    notify(*killer.player, Notice::ForPlayer, "Bạn đoạt lại " + std::to_string(found) + " vàng của bọn cướp.");
}

const Services caravanServices = {{PIRATE, {greet, choose}}};

} // namespace duskhold::practice
