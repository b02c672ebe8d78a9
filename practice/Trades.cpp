/*
 * Lets two players in the same place swap things and gold. An invitation is just a name in
 * `askedToTrade`; accepting it creates one Barter that both share through their `trade` pointers.
 * Each side fills its offer, locks it and then agrees, and the second agreement makes exchange()
 * move everything at once. Until then the offers only describe what lies in the bags, so
 * endTrade() can drop them without giving anything back.
 */
#include "practice/Trades.h"

#include "practice/Conversation.h"
#include "practice/Wire.h"

#include <algorithm>
#include <concepts>
#include <utility>

namespace duskhold::practice {

using Code = Cmd_Message;

namespace {

// What the messages are about, in both directions.
enum Step { INVITE, ACCEPT, OFFER, TAKE_BACK, LOCK, AGREE, CANCEL, MONEY, OWN_MONEY, SAY };
enum { OWN, OTHER, DONE }; // as each client sees the two sides, and the end

// The comparison serves as the index: true picks sides[1], false sides[0]. Both functions need
// player.trade to be set, which trade() checks before it calls a step that uses them.
Barter::Side& ownSide(Player& player) { return player.trade->sides[player.trade->sides[1].player == &player]; }
Barter::Side& otherSide(Player& player) { return player.trade->sides[player.trade->sides[0].player == &player]; }

template <std::invocable<myWriter&> Write> void tell(Player& player, Step step, Write write) {
    player.send(Code::BUY_SELL, [&](myWriter& out) {
        out.writeByte(step);
        write(out);
    });
}
void tell(Player& player, Step step, int detail) {
    tell(player, step, [=](myWriter& out) { out.writeByte(detail); });
}
void tell(Player& player, Step step, const std::string& text) {
    tell(player, step, [&](myWriter& out) { out.writeUTF(text); });
}
void tell(Player& player, Step step, int side, const Thing& thing) {
    tell(player, step, [&](myWriter& out) {
        out.writeByte(side);
        writeOffered(out, thing);
    });
}

// --- it begins ---

// Why the two can't trade now; nothing when they can.
const char* obstacle(const Player& player, const Player* other) {
    // The player's own trade isn't looked at, because both callers end it first.
    if (!other || other == &player || !other->person || other->person->place != player.person->place)
        return "Người ấy không ở đây.";
    if (player.person->isDead() || other->person->isDead() || other->trade) return "Lúc này không thể giao dịch.";
    return nullptr;
}

void invite(Player& player, const std::string& name) {
    endTrade(player); // whoever asks for another one has lost sight of it
    Player* other = player.world.playerOf(name);
    // A name that belongs to no player may still be that of a neighbour, who has no client to ask.
    const bool isNeighbour = !other && player.person->place->person(name);
    if (isNeighbour) return notify(player, Notice::ForPlayer, name + " không muốn giao dịch.");
    if (const char* reason = obstacle(player, other)) return notify(player, Notice::ForPlayer, reason);
    player.askedToTrade = name;
    tell(*other, INVITE, player.character->name);
    notify(player, Notice::ForPlayer, "Đã mời " + name + " giao dịch.");
}

void accept(Player& player, const std::string& name) {
    endTrade(player);
    Player* other = player.world.playerOf(name);
    if (const char* reason = obstacle(player, other)) return notify(player, Notice::ForPlayer, reason);
    // Only the latest invitation counts, since the next one overwrites the name and endTrade()
    // clears it.
    if (other->askedToTrade != player.character->name)
        return notify(player, Notice::ForPlayer, "Lời mời đã hết hạn.");
    other->askedToTrade.clear();
    // Whoever invited becomes side 0, whoever accepts side 1. Both pointers share one Barter, so a
    // change by either is seen by the other.
    other->trade = player.trade = std::make_shared<Barter>(Barter{{{{other}, {&player}}}});
    tell(player, ACCEPT, name);
    tell(*other, ACCEPT, player.character->name);
}

// --- what lies there ---

void offer(Player& player, int category, int id) {
    constexpr std::size_t most = 9;
    Barter::Side& side = ownSide(player);
    auto& things = side.offer.things;
    const bool isOffered = std::ranges::any_of(things, [=](const Thing& one) { return one.is(category, id); });
    const auto thing = tradable(player.character->bag, category, id);
    if (isOffered) return;
    // A refusal goes to his own client only, as the other was never told of the thing. If the bag
    // has none, a Thing made from category and id tells the client which one is meant.
    if (!thing || side.isLocked || things.size() >= most) // his client shows it already
        return tell(player, TAKE_BACK, OWN, thing.value_or(Thing{static_cast<Category>(category), id}));
    things.push_back(*thing);
    tell(player, OFFER, OWN, *thing);
    tell(*otherSide(player).player, OFFER, OTHER, *thing);
}

void takeBack(Player& player, int category, int id) {
    Barter::Side& side = ownSide(player);
    auto found = std::ranges::find_if(side.offer.things, [=](const Thing& one) { return one.is(category, id); });
    if (found == side.offer.things.end()) return;
    // Once locked, the thing stays in the offer and his client is told to show it again.
    if (side.isLocked) return tell(player, OFFER, OWN, *found);
    // The message still needs the thing, so it goes out before erase().
    tell(*otherSide(player).player, TAKE_BACK, OTHER, *found);
    side.offer.things.erase(found);
}

void offerMoney(Player& player, int money) {
    constexpr int most = 10'000'000;
    Barter::Side& side = ownSide(player);
    // A refused amount leaves the old one standing, and both clients are sent what stands. With
    // 500 gold and 200 on offer, a wish for 600 brings 200 again.
    if (money >= 0 && money <= most && money <= player.character->gold && !side.isLocked) side.offer.gold = money;
    auto write = [&](myWriter& out) { out.writeInt(static_cast<int>(side.offer.gold)); };
    tell(player, OWN_MONEY, write);
    tell(*otherSide(player).player, MONEY, write);
}

// --- it ends ---

void lock(Player& player) {
    enum { FOR_OTHER = 0, FOR_ONESELF = 1, FOR_BOTH = 2 };
    Barter::Side &side = ownSide(player), &other = otherSide(player);
    // No step unlocks a side again; whoever wants a change has to end the trade. The first lock is
    // told as FOR_ONESELF and FOR_OTHER, the second as FOR_BOTH to each.
    side.isLocked = true;
    tell(player, LOCK, other.isLocked ? FOR_BOTH : FOR_ONESELF);
    tell(*other.player, LOCK, other.isLocked ? FOR_BOTH : FOR_OTHER);
}

void agree(Player& player) {
    Barter::Side &side = ownSide(player), &other = otherSide(player);
    // Agreement counts only when both offers are fixed, so neither can be altered after the other
    // side has agreed to it.
    if (!side.isLocked || !other.isLocked) return;
    side.hasAgreed = true;
    if (!other.hasAgreed) {
        tell(player, AGREE, OWN);
        return tell(*other.player, AGREE, OTHER);
    }
    if (!exchange(*player.person, side.offer, *other.player->person, other.offer)) return endTrade(player);
    // Gathered before the loop, because its resets let go of the Barter that `side` and `other`
    // refer into.
    Player* both[] = {&player, other.player};
    for (Player* one : both) {
        one->trade.reset();
        tell(*one, AGREE, DONE);
    }
}

void trade(Player& player, myReader& in) {
    const int step = in.readByte();
    if (step == INVITE) return invite(player, in.readUTF());
    if (step == ACCEPT) return accept(player, in.readUTF());
    if (!player.trade) return notify(player, Notice::ForPlayer, "Giao dịch đã kết thúc.");
    switch (step) {
    case OFFER:
    case TAKE_BACK: {
        const int category = in.readByte(), id = in.readShort();
        return (step == OFFER ? offer : takeBack)(player, category, id);
    }
    case LOCK: return lock(player);
    case AGREE: return agree(player);
    case CANCEL: return endTrade(player);
    case MONEY: return offerMoney(player, in.readInt());
    case SAY: return tell(*otherSide(player).player, SAY, in.readUTF());
    default: break;
    }
}

} // namespace

void endTrade(Player& player) {
    player.askedToTrade.clear();
    // This pointer keeps the Barter alive while the loop clears those of both players.
    const auto trade = std::exchange(player.trade, nullptr);
    if (!trade) return;
    for (Barter::Side& side : trade->sides) {
        side.player->trade.reset();
        tell(*side.player, CANCEL, [](myWriter&) {});
    }
}

const Commands tradeCommands = {{Code::BUY_SELL, {Allowed::Present, trade}}};

} // namespace duskhold::practice
