/*
 * Pins down where the list forgives a wrong index and where it throws, that it may be altered
 * during a walk, and how sorting and the table treat equal keys.
 */
#include "platform/mHashTable.h"
#include "platform/mVector.h"

#include <gtest/gtest.h>
#include <string>

namespace duskhold {
namespace {

TEST(mVectorTest, ForgivesAnIndexOutsideOfIt) {
    mVector<int> list{1, 2, 3};
    for (int index : {-1, 3}) {
        EXPECT_EQ(list.elementAt(index), 0);
        list.setElementAt(9, index);
        list.removeElementAt(index);
    }
    // Both writes of 9 fell outside the list, so there is none to remove.
    list.removeElement(9);
    EXPECT_EQ(list.size(), 3);
    list.insertElementAt(4, 3);
    EXPECT_EQ(list.lastElement(), 4);
    // With four elements by now, index 4 would still append, while 5 would leave a gap.
    EXPECT_THROW(list.insertElementAt(5, 5), std::out_of_range);
    EXPECT_THROW(mVector<int>().firstElement(), std::out_of_range);
}

TEST(mVectorTest, MayChangeWhileItIsWalked) {
    mVector<std::string> list{"a", "b"};
    std::string seen;
    for (const auto& text : list) {
        if (seen.empty())
            for (int i = 0; i < 100; ++i) list.addElement("c");
        // Empties the list in the fourth step, whose text must stay readable all the same: it
        // gives the second c.
        if (seen.size() == 3) list.removeAllElements();
        seen += text;
    }
    EXPECT_EQ(seen, "abcc");
}

TEST(mVectorTest, SortingKeepsTheOrderOfEqualKeys) {
    mVector<std::string> list{"b1", "a1", "b2", "a2"};
    list.sortBy([](const std::string& text) { return text[0]; });
    std::string joined;
    for (const auto& text : list) joined += text;
    EXPECT_EQ(joined, "a1a2b1b2");
}

TEST(mHashTableTest, TheLastPutWins) {
    mHashTable<int> table;
    table.put("a", 1);
    table.put("a", 2);
    EXPECT_EQ(table.size(), 1);
    EXPECT_EQ(table.get("a"), 2);
    EXPECT_EQ(table.get("b"), 0);
    EXPECT_FALSE(table.containsKey("b"));
}

} // namespace
} // namespace duskhold
