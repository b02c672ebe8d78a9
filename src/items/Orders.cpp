/*
 * Keeps the requests that were sent and are not settled yet, so that a second one can't name the
 * same thing. The order of calls is mayGo, sending, then begin, which notes a deadline and how
 * much there is of the first thing named. With each message hear compares that amount anew: a fall
 * ends the order, and a reply ends it or shortens its time. update removes what has run out.
 */
#include "items/Orders.h"

#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasInput.h"
#include "game/GameScreen.h"
#include "items/PageKinds.h"
#include "net/Message.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "texts/T.h"
#include "world/Player.h"

#include <algorithm>
#include <utility>

namespace duskhold {

namespace {

struct OpenOrder : Order {
    int64_t since, until; // milliseconds since 1970
    int64_t left;         // see leftOf
};
PerTab<std::vector<OpenOrder>> open;

// What has the number of a thing by now.
Ref<MainItem> present(const Named& named) {
    switch (named.place) {
    case Named::BAG: return Item::getItemInventory(named.category, named.id);
    case Named::CHEST: return Item::getItemChest(named.category, named.id);
    case Named::KEEPER: return Item::getItemVec(named.category, named.id, Item::VecPetContainer());
    default: return nullptr;
    }
}

// What has no thing, such as goods or a skill, can't have been replaced and counts as there.
bool isThere(const Named& named) { return !named.thing || named.thing->isStill(present(named)); }

bool names(const Order& order, const Named& named) {
    return std::ranges::any_of(order.names, [&](const Named& one) {
        return one.place == named.place && one.category == named.category && one.id == named.id;
    });
}

// Its number goes to another one when it is gone.
bool takesPiece(const Order& order) {
    // Reads the first name without a test, so an order must name at least one thing, and the one
    // it takes must come first.
    const Ref<MainItem>& thing = order.names.front().thing;
    return thing && thing->isUnique() && !order.costsNothing;
}

// For how many milliseconds it is open at most.
int longest(const Order& order) {
    const bool isUsedUp = order.names.front().isThing() && !takesPiece(order);
    // Orders on a stack, or that cost nothing, close after 20 seconds. Payments and unique pieces
    // get 120, since a mistake there costs more.
    return isUsedUp || order.costsNothing ? 20'000 : 120'000;
}

// How much there is of what an order takes; of goods, how much the bag lacks. Nothing where only the reply tells.
int64_t leftOf(const Named& named) {
    const Ref<Player>& player = GameScreen::player();
    const int64_t purse = player ? player->coin + player->gold : 0;
    switch (named.place) {
    case Named::BAG:
    case Named::CHEST:
    case Named::KEEPER: {
        const Ref<MainItem> now = present(named);
        // At least 1 for a thing that is there, even if it has no count, so that its going is seen
        // as a fall to 0.
        return now && isThere(named) ? std::max(now->numPotion, 1) : 0;
    }
    case Named::SHOP:
        switch (static_cast<ShopKind>(named.category)) {
        // Negative, so that a purchase makes it fall like a payment does: 3 potions in the bag are
        // -3, and one more makes -4.
        case ShopKind::SHOP_POTION: return -Item::countInventory(MainObject::CAT_POTION, named.id);
        case ShopKind::SHOP_MATERIAL: return -Item::countInventory(MainObject::CAT_MATERIAL, named.id);
        default: return purse;
        }
    case Named::STALL:
    case Named::CLAN:
    case Named::WORLD_CHAT: return purse;
    case Named::ATTRIBUTE: return Player::diemTiemNang();
    case Named::SKILL: return Player::diemKyNang();
    default: return 0;
    }
}

bool isReply(const Message& message, const Order::Reply& reply) {
    if (message.command != reply.command) return false;
    myReader in(message.payload);
    // The expected bytes are cast to signed ones for the comparison: 200 is compared as -56.
    return (reply.kinds.empty() || std::ranges::count(reply.kinds, in.readByte())) &&
           std::ranges::all_of(reply.about, [&](int byte) { return in.readByte() == static_cast<int8_t>(byte); });
}

} // namespace

bool Orders::mayGo(const Order& order) {
    const bool isFree = std::ranges::all_of(order.names, [&](const Named& named) {
        // An order that costs nothing may overlap with another one, unless it names a thing, whose
        // number could pass to something else meanwhile.
        const bool mustWait = named.isThing() || !order.costsNothing;
        return isThere(named) && !(mustWait && isOpen(named));
    });
    if (!isFree && GameCanvas::isHandAtWork()) GameCanvas::addInfoChar(T().pleaseWait);
    return isFree;
}

void Orders::begin(const Order& order) {
    const int64_t now = mSystem::currentTimeMillis();
    open().push_back({order, now, now + longest(order), leftOf(order.names.front())});
}

int Orders::waitingTime(const Named& named) {
    // New orders are added at the end, so the first match is the one that has waited longest.
    auto found = std::ranges::find_if(open(), [&](const OpenOrder& order) { return names(order, named); });
    return found == open().end() ? -1 : static_cast<int>(mSystem::currentTimeMillis() - found->since);
}

bool Orders::isBagUnsettled() {
    return std::ranges::any_of(open(), [](const OpenOrder& order) {
        return order.names.front().place == Named::BAG && takesPiece(order);
    });
}

// Of several orders that await the same reply, the first one has it.
void Orders::hear(const Message& message, bool isForHimAlone) {
    constexpr int untilRefused = 15'000; // milliseconds
    if (open().empty()) return;
    // Found before the loop, which merely changes deadlines. Entries are removed in update
    // afterwards, so this iterator stays valid.
    const auto answered =
        std::ranges::find_if(open(), [&](const OpenOrder& order) { return isReply(message, order.reply); });
    for (auto order = open().begin(); order != open().end(); ++order) {
        const int64_t left = leftOf(order->names.front());
        // Stores the new amount and compares with the old one: from 5 to 4 is carried out. A rise
        // to 8 becomes the new base.
        const bool isCarriedOut = left < std::exchange(order->left, left);
        const bool isAnswered = isForHimAlone || order == answered;
        // A deadline of 0 lets update remove it at once. A unique piece that is answered but still
        // there waits up to 15 seconds more, and not beyond its old deadline.
        if (isCarriedOut || (isAnswered && !takesPiece(*order)))
            order->until = 0;
        else if (isAnswered)
            order->until = std::min(order->until, mSystem::currentTimeMillis() + untilRefused);
    }
    update();
}

void Orders::update() {
    const int64_t now = mSystem::currentTimeMillis();
    std::erase_if(open(), [=](const OpenOrder& order) {
        if (now < order.until) return false;
        // Tested first, because present may give null once the piece has gone. One that is still
        // there when time is up counts as refused.
        if (takesPiece(order) && isThere(order.names.front())) present(order.names.front())->refuse();
        return true;
    });
}

void Orders::forget() { open().clear(); }

} // namespace duskhold
