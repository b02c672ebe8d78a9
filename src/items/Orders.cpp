#include "items/Orders.h"

#include "items/MainTemplateItem.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/mSystem.h"

#include <algorithm>

namespace duskhold {

namespace {

using Code = Cmd_Message;

struct OpenOrder : Order {
    int64_t since;    // milliseconds since 1970
    int nextQuestion; // the number of the first one behind it
    int worn;         // pieces like the one that it names
};
PerTab<std::vector<OpenOrder>> open;

// Much that the server says may be the answer to an order, or have come on its way: a notice, a new bag. But it
// answers in the order in which it is asked. So a question can go behind an order, for the description of a
// material: when that comes, all has been said to the order, too. They are numbered as they are asked.
struct Questions {
    int answered = 0;         // so many, or they never will be
    std::vector<int> waiting; // materials, the oldest question first
    int last = -1;
    int64_t asked = 0; // when it was, milliseconds since 1970

    int next() const { return answered + int(waiting.size()); }
};
PerTab<Questions> questions;

// Each time another one that is known.
int nextMaterial(int last) {
    constexpr int none = -1, luckyStone = 13; // which nobody has to have seen
    int first = none, next = none;
    for (const auto& [id, kind] : MainTemplateItem::hashMaterialTem()) {
        if (!kind) continue;
        if (first == none || id < first) first = id;
        if (id > last && (next == none || id < next)) next = id;
    }
    return next != none ? next : first != none ? first : luckyStone;
}

void askBehind() {
    Questions& all = questions();
    all.last = nextMaterial(all.last);
    all.waiting.push_back(all.last);
    all.asked = mSystem::currentTimeMillis();
    GlobalService::RequestMaterialTemplate(all.last);
}

bool isAskedBehind(const OpenOrder& order) { return order.nextQuestion < questions().next(); }

void hearDescription(int material) {
    Questions& all = questions();
    const auto found = std::ranges::find(all.waiting, material);
    if (found == all.waiting.end()) return;
    all.answered += int(found - all.waiting.begin()) + 1;
    all.waiting.erase(all.waiting.begin(), found + 1);
}

// What has the number of a thing by now.
Ref<MainItem> present(const Named& named) {
    switch (named.place) {
    case Named::BAG: return Item::getItemInventory(named.category, named.id);
    case Named::CHEST: return Item::getItemChest(named.category, named.id);
    case Named::KEEPER: return Item::getItemVec(named.category, named.id, Item::VecPetContainer());
    default: return nullptr;
    }
}

bool isThere(const Named& named) { return !named.thing || named.thing->isStill(present(named)); }

bool names(const Order& order, const Named& named) {
    return std::ranges::any_of(order.names, [&](const Named& one) {
        return one.place == named.place && one.category == named.category && one.id == named.id;
    });
}

// Whether the order is carried out when its thing is gone. Of a pile nobody can tell.
bool takesAway(const Order& order) {
    const Ref<MainItem>& thing = order.names.front().thing;
    return order.answer == Order::noAnswer && !order.costsNothing && thing && thing->isUnique();
}

int countWorn(const Ref<MainItem>& thing) {
    return thing ? int(std::ranges::count_if(Item::VecEquipPlayer(),
                                             [&](const auto& slot) { return thing->looksLike(slot.second); }))
                 : 0;
}

// The bag still shows it after all has been said. If he wears it by now, the news of the bag is lost, and its
// number is that of something else.
void leaveThere(const OpenOrder& order) {
    const Ref<MainItem> thing = present(order.names.front());
    const bool isForBody = order.names.back().place == Named::BODY;
    if (isForBody && countWorn(thing) > order.worn)
        Item::VecInvetoryPlayer().removeElement(thing);
    else
        thing->refuse();
}

template <class Test> void endThose(Test test) {
    std::erase_if(open(), [&](const OpenOrder& order) {
        const bool isGone = takesAway(order) && !isThere(order.names.front());
        if (!isGone && !test(order)) return false;
        if (takesAway(order) && !isGone) leaveThere(order);
        return true;
    });
}

} // namespace

bool Orders::mayGo(const Order& order) {
    return std::ranges::all_of(order.names, [&](const Named& named) {
        const bool mustWait = named.isThing() || !order.costsNothing;
        return isThere(named) && !(mustWait && isOpen(named));
    });
}

void Orders::begin(const Order& order) {
    open().push_back(
        {order, mSystem::currentTimeMillis(), questions().next(), countWorn(order.names.front().thing)});
    if (order.answer == Order::noAnswer && !takesAway(order)) askBehind();
}

int Orders::waitingTime(const Named& named) {
    auto found = std::ranges::find_if(open(), [&](const OpenOrder& order) { return names(order, named); });
    return found == open().end() ? -1 : static_cast<int>(mSystem::currentTimeMillis() - found->since);
}

void Orders::end(const Named& named) {
    endThose([&](const OpenOrder& order) { return names(order, named); });
}

bool Orders::isBagUnsettled() {
    return std::ranges::any_of(open(), [](const OpenOrder& order) {
        return order.names.front().place == Named::BAG && takesAway(order);
    });
}

void Orders::hear(const Message& message) {
    if (message.command == Code::GET_MATERITAL_TEMPLATE) hearDescription(myReader(message.payload).readShort());
    endThose([&](const OpenOrder& order) {
        return order.answer == message.command || order.nextQuestion < questions().answered;
    });
    // A refusal, or the exchange of a piece for one that looks the same; or something else.
    constexpr int hints[] = {Code::INFO_EASY_SERVER, Code::INFO_FROM_SERVER, Code::CHAR_WEARING};
    if (std::ranges::count(hints, message.command) && !std::ranges::all_of(open(), isAskedBehind)) askBehind();
}

void Orders::arrive() {
    if (!open().empty()) askBehind();
}

// What might be mistaken for another thing isn't named again before the server has answered anything at all.
void Orders::update() {
    constexpr int longest = 600'000, soon = 5000, again = 30'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis();
    endThose([=](const OpenOrder& order) {
        return now - order.since >= (takesAway(order) ? longest : order.patience);
    });
    const bool isOverdue = std::ranges::any_of(open(), [=](const OpenOrder& order) {
        return isAskedBehind(order) ? now - questions().asked >= again : now - order.since >= soon;
    });
    if (isOverdue) askBehind();
}

void Orders::forget() {
    open().clear();
    questions() = {};
}

} // namespace duskhold
