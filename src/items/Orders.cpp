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
constexpr int noQuestion = -1;

struct OpenOrder : Order {
    int64_t since; // milliseconds since 1970
    int question = noQuestion;
    int64_t asked = since; // when the question was
};
PerTab<std::vector<OpenOrder>> open;
PerTab<int> lastQuestion = noQuestion;

// Much that the server says may be the answer to an order, or have come on its way: a notice, a new bag. But it
// answers in the order in which it is asked. So a question can go behind an order, for the description of a
// material that is known: when that comes, all has been said to the order, too. Each time it is another material.
int askBehind() {
    int& last = lastQuestion();
    int first = noQuestion, next = noQuestion;
    for (const auto& [id, kind] : MainTemplateItem::hashMaterialTem()) {
        if (!kind) continue;
        if (first == noQuestion || id < first) first = id;
        if (id > last && (next == noQuestion || id < next)) next = id;
    }
    last = next == noQuestion ? first : next;
    if (last != noQuestion) GlobalService::RequestMaterialTemplate(last);
    return last;
}

template <class Test> void askBehindThose(Test test) {
    if (std::ranges::none_of(open(), test)) return;
    const int question = askBehind();
    for (OpenOrder& order : open()) {
        if (!test(order)) continue;
        order.question = question;
        order.asked = mSystem::currentTimeMillis();
    }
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
    return order.answer == Order::noAnswer && thing && thing->isUnique();
}

template <class Test> void endThose(Test test) {
    std::erase_if(open(), [&](const OpenOrder& order) {
        const bool isGone = takesAway(order) && !isThere(order.names.front());
        if (!isGone && !test(order)) return false;
        if (takesAway(order) && !isGone) present(order.names.front())->isRefused = true;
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
    const bool hasAnswer = !order.costsNothing && (order.answer != Order::noAnswer || takesAway(order));
    const int question = hasAnswer ? noQuestion : askBehind();
    if (hasAnswer || question != noQuestion) open().push_back({order, mSystem::currentTimeMillis(), question});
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
    const bool isDescription = message.command == Code::GET_MATERITAL_TEMPLATE;
    const int material = isDescription ? myReader(message.payload).readShort() : noQuestion;
    endThose([&](const OpenOrder& order) {
        return order.answer == message.command || (isDescription && order.question == material);
    });
    // A refusal, or the exchange of a piece for one that looks the same; or something else.
    constexpr int hints[] = {Code::INFO_EASY_SERVER, Code::INFO_FROM_SERVER, Code::CHAR_WEARING};
    if (std::ranges::count(hints, message.command))
        askBehindThose([](const OpenOrder& order) { return order.question == noQuestion; });
}

// What might be mistaken for another thing isn't named again before the server has answered anything at all.
void Orders::update() {
    constexpr int longest = 600'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis();
    endThose([=](const OpenOrder& order) {
        return now - order.since >= (takesAway(order) ? longest : order.patience);
    });
    askBehindThose([=](const OpenOrder& order) { return now - order.asked >= order.patience; });
}

void Orders::forget() { open().clear(); }

} // namespace duskhold
