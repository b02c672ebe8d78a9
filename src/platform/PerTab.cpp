#include "platform/PerTab.h"

#include "platform/Object.h"

namespace duskhold {

namespace {
// Constant-initialised, so that it is there before the first PerTab of any source file.
constinit TabState* firstState = nullptr;
} // namespace

TabState::TabState() : next(firstState) { firstState = this; }

TabState::~TabState() {
    TabState** link = &firstState;
    while (*link && *link != this) link = &(*link)->next;
    if (*link) *link = next;
}

void TabState::empty(int tab) {
    TabScope scope(tab);
    for (TabState* state = firstState; state; state = state->next) state->reset(tab);
}

TabScope::TabScope(int tab) : outer(detail::runningTab) {
    if (tab < 0 || tab >= maxTabs) throw std::out_of_range("no such tab");
    detail::runningTab = tab;
}

TabScope::~TabScope() {
    if (outer != detail::runningTab) Object::deleteUnreferenced();
    detail::runningTab = outer;
}

} // namespace duskhold
