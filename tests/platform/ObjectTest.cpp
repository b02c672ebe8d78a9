/*
 * Checks when counted objects are deleted and how per-tab values are kept apart. Dropping the last
 * Ref does not delete at once: the object waits for deleteUnreferenced or the end of its tab's
 * scope, so a method can finish on an object it has just released. Thing counts its living
 * instances in one shared number, so a test that makes some has to bring it back to 0.
 */
#include "platform/Object.h"
#include "platform/PerTab.h"

#include <gtest/gtest.h>
#include <thread>

namespace duskhold {
namespace {

struct Thing : Object {
    static inline int alive = 0;
    Thing() { ++alive; }
    ~Thing() override { --alive; }
    Ref<Thing> next;
};

// A dialog that closes itself from inside its own button.
struct Dialog : Thing {
    static PerTab<Ref<Dialog>> current;
    int close() {
        current() = nullptr;
        return alive; // reads through `this` after the last Ref went
    }
};
PerTab<Ref<Dialog>> Dialog::current;

TEST(ObjectTest, LivesUntilTheOutermostCallIntoItsTabEnds) {
    {
        TabScope outer(0);
        Dialog::current() = make<Dialog>();
        Weak<Dialog> weak = Dialog::current();
        {
            TabScope inner(0);
            EXPECT_EQ(Dialog::current()->close(), 1);
        }
        // A Weak must not bring back an object whose last Ref has gone.
        EXPECT_FALSE(weak.lock());
    }
    EXPECT_EQ(Thing::alive, 0);
}

TEST(ObjectTest, ConstructorsMayHandOutThis) {
    struct Own : Thing {
        // The count goes from 0 to 1 and back before make has its Ref, which must not doom the
        // object.
        Own() { Ref<Own> temporary(this); }
    };
    TabScope scope(0);
    {
        Ref<Own> own = make<Own>();
        Object::deleteUnreferenced();
        EXPECT_EQ(Thing::alive, 1);
    }
    Object::deleteUnreferenced();
    EXPECT_EQ(Thing::alive, 0);
}

TEST(ObjectTest, ALongChainIsDeletedWithoutRecursion) {
    TabScope scope(0);
    Ref<Thing> head;
    for (int i = 0; i < 200000; ++i) {
        auto thing = make<Thing>();
        // The newest is in front and holds the one before it. Dropping head thus releases 200000
        // in turn, too many for nested destructors on one stack.
        thing->next = std::exchange(head, thing);
    }
    head = nullptr;
    Object::deleteUnreferenced();
    EXPECT_EQ(Thing::alive, 0);
}

TEST(ObjectTest, AnEmptyRefThrows) {
    Ref<Thing> none;
    EXPECT_THROW(none->next = nullptr, std::logic_error);
    EXPECT_FALSE(Weak<Thing>(none).lock());
}

PerTab<int> counter = 7;

TEST(PerTabTest, EachTabHasItsOwnValueAndCanBeEmptied) {
    for (int tab = 0; tab < maxTabs; ++tab) {
        TabScope scope(tab);
        counter() += tab;
    }
    EXPECT_EQ(counter.of(4), 11);
    Dialog::current.of(4) = make<Dialog>();
    // Brings back the initial 7 and deletes the tab's dialog, though no scope is open.
    TabState::empty(4);
    EXPECT_EQ(counter.of(4), 7);
    EXPECT_EQ(counter.of(3), 10);
    EXPECT_EQ(Thing::alive, 0);
    for (int tab = 0; tab < maxTabs; ++tab) TabState::empty(tab);
}

TEST(PerTabTest, OtherThreadsBelongToNoTab) {
    TabScope scope(2);
    // The current tab is known per thread, so the scope above does not reach in here.
    std::thread([] { EXPECT_THROW(counter()++, std::logic_error); }).join();
}

} // namespace
} // namespace duskhold
