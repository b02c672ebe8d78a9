#pragma once

#include <array>
#include <concepts>
#include <functional>
#include <memory>
#include <stdexcept>

namespace duskhold {

inline constexpr int maxTabs = 5;

namespace detail {
// The tab whose code runs on this thread; -1 on a thread that belongs to no tab.
inline constinit thread_local int runningTab = -1;

[[noreturn]] inline void failOutsideTabs() { throw std::logic_error("client state read outside of a tab"); }
} // namespace detail

// Number (0 to 4) of the tab that runs now. Throws on a thread, or at a moment, that belongs to no tab.
inline int runningTab() {
    int tab = detail::runningTab;
    if (tab < 0) [[unlikely]]
        detail::failOutsideTabs();
    return tab;
}

// Every PerTab of the program, so that a tab can be emptied as a whole.
class TabState {
public:
    // Gives all state of one tab its initial value back and deletes what only that state kept alive.
    static void empty(int tab);

    TabState(const TabState&) = delete;
    TabState& operator=(const TabState&) = delete;

protected:
    TabState();
    ~TabState();

private:
    virtual void reset(int tab) = 0;

    TabState* next = nullptr;
};

// One value for each tab. Calling it gives the running tab's own.
template <class T> class PerTab final : TabState {
public:
    PerTab() : PerTab([] { return T(); }) {}

    template <class V>
    requires(std::constructible_from<T, const V&> && !std::invocable<V&>) PerTab(V initial)
        : PerTab([initial] { return T(initial); }) {}

    // Takes a function that makes the initial value.
    template <std::invocable F>
    requires std::convertible_to<std::invoke_result_t<F&>, T> PerTab(F make)
        : initial(make), values{make(), make(), make(), make(), make()} {}

    T& operator()() { return values[runningTab()]; }

    // The value of another tab.
    T& of(int tab) { return values.at(tab); }

private:
    void reset(int tab) override {
        T& value = values[tab];
        std::destroy_at(&value);
        new (&value) T(initial());
    }

    std::function<T()> initial;
    std::array<T, maxTabs> values;
};

// Runs the code of one tab from here to the end of the block. At the end of the outermost block the objects that
// nothing refers to any more are deleted, while their tab is still the running one.
class TabScope {
public:
    explicit TabScope(int tab);
    ~TabScope();
    TabScope(const TabScope&) = delete;
    TabScope& operator=(const TabScope&) = delete;

private:
    int outer;
};

} // namespace duskhold
