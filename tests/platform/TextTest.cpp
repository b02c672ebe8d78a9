/*
 * Checks that text is handled by characters, not by UTF-8 bytes, with Vietnamese letters of two
 * and three bytes.
 */
#include "platform/Text.h"

#include <gtest/gtest.h>

namespace duskhold {
namespace {

TEST(TextTest, CountsAndCutsCharacters) {
    EXPECT_EQ(Text::length("Đường"), 5);
    // The last argument is a count, not an end: three characters from index 1.
    EXPECT_EQ(Text::substring("Đường", 1, 3), "ườn");
    EXPECT_EQ(Text::substring("Đường", 3), "ng");
    EXPECT_EQ(Text::substring("Đường", 9), "");
    // A byte that forms no character counts as one.
    EXPECT_EQ(Text::length("a\xFF\xC3"), 3);
}

TEST(TextTest, LettersWithMarks) {
    EXPECT_EQ(Text::toLower("ĐƯỜNG"), "đường");
    EXPECT_EQ(Text::toUpper("đường"), "ĐƯỜNG");
    // Đ has no separate mark in Unicode, so removing marks alone would leave it.
    EXPECT_EQ(Text::withoutAccents("Đường về ñ"), "Duong ve n");
    EXPECT_EQ(Text::composed("e\u0302\u0301"), "ế");
}

TEST(TextTest, SplitsKeepingEmptyParts) {
    using Parts = std::vector<std::string>;
    // Three separators give four parts, the last one empty.
    EXPECT_EQ(Text::split("a,,b,", ","), (Parts{"a", "", "b", ""}));
    EXPECT_EQ(Text::split("a,b", ""), Parts{"a,b"});
    EXPECT_EQ(Text::split("", ","), Parts{""});
    EXPECT_EQ(Text::trimmed("  a b \n"), "a b");
}

} // namespace
} // namespace duskhold
