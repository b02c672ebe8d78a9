/*
 * Runs the cup game at its keeper: the player sees the rewards, chooses one and then opens a cup.
 * Between choosing and opening, player.wager holds the index of the chosen reward, and -1 once a
 * round is over. The ticket is checked at both steps but taken only after the prize has found
 * room. The same command also carries two questions that have nothing to do with the game, and
 * play answers them before it asks whether the player stands near the keeper.
 */
#include "practice/Boxes.h"
#include "practice/Conversation.h"
#include "practice/Keepers.h"
#include "practice/Potions.h"
#include "practice/Services.h"
#include "practice/Wares.h"
#include "practice/Wire.h"
#include "practice/Workshop.h"

#include <algorithm>

// A game of five cups, of which one hides the reward that the player has chosen.
namespace duskhold::practice {

using Code = Cmd_Message;

namespace {

constexpr int cups = 5;
enum Step { REWARDS, CHOOSE, PICK };
enum Question { OTHER_GAMES = 5, OTHER_USES = 6 }; // behind the buttons for all else

// Clients know which ticket each place in the row takes: the first and the sixth the golden one.
const std::vector<Thing>& rewards() {
    // Takes the first match from level 10 up, so the order of the wares decides which piece is the
    // prize.
    auto ware = [](int wear, int colour) {
        const auto found = std::ranges::find_if(wares(), [=](const Ware& one) {
            return one.piece.wear == wear && one.piece.colour == colour && one.piece.level >= 10;
        });
        return found->piece;
    };
    // Built at the first call and kept from then on, so references to its things stay valid.
    static const std::vector<Thing> all = [&] {
        enum { YELLOW = 2, VIOLET = 3 };
        std::vector<Thing> things = {{EQUIPMENT, 0, 1, ware(RING, VIOLET)},
                                     {POTIONS, 4, 10},
                                     {POTIONS, 5, 10},
                                     {MATERIALS, 11, 2},
                                     {MATERIALS, 9, 5},
                                     {EQUIPMENT, 0, 1, ware(NECKLACE, VIOLET)},
                                     {MATERIALS, 23, 2},
                                     {MATERIALS, 13, 1},
                                     {EQUIPMENT, 0, 1, ware(BOOTS, YELLOW)},
                                     {POTIONS, GIFT_BOX, 1}};
        // Pieces get their place in the row as id: the ring 0, the necklace 5, the boots 8.
        // Potions and materials keep the ids of their kinds.
        for (std::size_t i = 0; i < things.size(); ++i)
            if (things[i].piece) things[i].id = things[i].piece->id = static_cast<int>(i);
        return things;
    }();
    return all;
}
// Counts from 0, so 0 and 5 are the violet ring and the violet necklace.
int ticketFor(int reward) { return reward == 0 || reward == 5 ? GOLDEN_TICKET : CUP_TICKET; }

// The category is followed by one of two forms: id and amount for what is counted, or the whole
// description for a piece of equipment.
void writeReward(myWriter& out, const Thing& thing) {
    out.writeByte(thing.category);
    if (!thing.piece) {
        out.writeShort(thing.id);
        return out.writeShort(thing.amount);
    }
    const Equipment& piece = *thing.piece;
    out.writeUTF(piece.name);
    out.writeByte(piece.clazz);
    out.writeShort(piece.id);
    out.writeByte(piece.wear);
    out.writeShort(piece.icon);
    out.writeByte(piece.tier);
    out.writeShort(piece.level);
    out.writeByte(piece.colour);
    writeOptions(out, piece.options);
}

void showRewards(Player& player) {
    player.send(Code::MINI_GAME, [](myWriter& out) {
        out.writeByte(REWARDS);
        out.writeByte(static_cast<int>(rewards().size()));
        for (const Thing& thing : rewards()) writeReward(out, thing);
    });
}

// Goes by the wager, which must be set before. Tells the player which ticket he lacks.
bool hasTicket(Player& player) {
    if (player.character->bag.potions.contains(ticketFor(player.wager))) return true;
    notify(player, Notice::ForPlayer, std::string("Cần ") + potionKind(ticketFor(player.wager))->name + ".");
    return false;
}

void choose(Player& player, int reward) {
    // Checked here because pick later uses the wager as an index without looking at its upper end.
    if (reward < 0 || reward >= static_cast<int>(rewards().size())) return;
    // Stays set even if the ticket is missing. That gains nothing, as pick asks for the ticket
    // again.
    player.wager = reward;
    if (!hasTicket(player)) return;
    player.send(Code::MINI_GAME, [&](myWriter& out) {
        out.writeByte(CHOOSE);
        out.writeByte(reward);
        // For show: the cup that wins is drawn anew in pick.
        out.writeByte(player.world.random(0, cups - 1)); // where it lies before the cups change places
    });
}

// Whoever has no room for what he gets keeps his ticket.
void pick(Player& player, int cup) {
    static const Thing consolation{POTIONS, 0};
    // The wager is tested first, as the ticket check and the prize both depend on it.
    if (player.wager < 0 || cup < 0 || cup >= cups || !hasTicket(player)) return;
    // Drawn once the player has named his cup, so he wins one time in five.
    const int lucky = player.world.random(0, cups - 1);
    const bool isWon = cup == lucky;
    const Thing& prize = isWon ? rewards()[player.wager] : consolation;
    // Giving comes before taking. If it fails, ticket and wager both stay, and the player can open
    // a cup again after making room; the lucky one is then drawn afresh.
    if (!present(player, prize)) return;
    take(player, POTIONS, ticketFor(player.wager), 1);
    // Another round needs a new choice. The prize refers to a static thing and not to the wager,
    // so it is still good below.
    player.wager = -1;
    player.send(Code::MINI_GAME, [&](myWriter& out) {
        out.writeByte(PICK);
        out.writeBoolean(isWon);
        // Cup 1 opened with the reward under 3 sends 3, then 1. After a win both bytes are the
        // same.
        out.writeByte(isWon ? cup : lucky); // clients read the one or the other
        out.writeByte(isWon ? lucky : cup);
    });
    showPresents(player, isWon ? "Xin chúc mừng" : "Chúc bạn may mắn lần sau", {prize}, true);
}

void play(Player& player, myReader& in) {
    const int step = in.readByte();
    if (step == OTHER_GAMES) return notify(player, Notice::ForPlayer, "Bà đồng trong làng mời bạn mở ly.");
    if (step == OTHER_USES) {
        const int category = in.readByte(), id = in.readShort();
        // Pets go to the pet keeper's question, all other categories to the general one.
        return category == PETS ? offerToKeep(player, id) : offerOtherUse(player, category, id);
    }
    if (!isNear(player, CUP_KEEPER)) return;
    if (step == REWARDS) return showRewards(player);
    if (step == CHOOSE) return choose(player, in.readByte());
    if (step == PICK) return pick(player, in.readByte());
}

void greet(Player& player, int npc) { openMenu(player, npc, 0, "Mở ly", {"Chơi", "Mua vé", "Luật chơi"}); }
void serve(Player& player, int, int entry) {
    // In the order of the titles in greet, since entry is the index of the chosen title.
    enum { PLAY, BUY_TICKETS, RULES };
    if (entry == PLAY) return showRewards(player);
    // Tickets are potions as far as the bag is concerned, so the potion shop can sell them.
    if (entry == BUY_TICKETS) return openPotionShop(player, "Vé và quà", CUP_KEEPER);
    if (entry == RULES)
        explain(player, CUP_KEEPER,
                {"Chọn món quà mà bạn muốn. Ta giấu nó dưới một trong năm chiếc ly.",
                 "Các ly đổi chỗ ba mươi lần, rồi bạn mở một chiếc. Mỗi lượt mất một vé."});
}

} // namespace

const Services lotteryServices = {{CUP_KEEPER, {greet, serve}}};
const Commands lotteryCommands = {{Code::MINI_GAME, {Allowed::Present, play}}};

} // namespace duskhold::practice
