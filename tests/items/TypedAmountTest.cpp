/*
 * Checks which typed texts count as a number and which numbers count as an amount.
 */
#include "items/TypedAmount.h"

#include <gtest/gtest.h>

namespace duskhold {
namespace {

TEST(TypedAmountTest, IsWrittenPlainlyOrAsTheClientWritesIt) {
    // Dots may only stand before full groups of three digits, so 1.234.567 is read but 10.00 and
    // 1000.000 aren't.
    struct {
        const char* typed;
        std::optional<int64_t> number;
    } cases[] = {{"0", 0},           {"10000", 10'000},
                 {"10.000", 10'000}, {"1.234.567", 1'234'567},
                 {" 25 ", 25},       {"007", 7},
                 {"5,000", {}},      {"10.00", {}},
                 {"1000.000", {}},   {"1.5", {}},
                 {".100", {}},       {"100.", {}},
                 {"1a2", {}},        {"2 000", {}},
                 {"-5", {}},         {"", {}},
                 {".", {}},          {"99999999999999999999", {}}};
    for (auto& c : cases) EXPECT_EQ(typedNumber(c.typed), c.number) << c.typed;
    EXPECT_EQ(typedAmount("40.000"), std::nullopt) << "more than the wire carries";
    // A limit of 40000 still lets 40000 through.
    EXPECT_EQ(typedAmount("40.000", 40'000), 40'000);
    // Zero is a number but no amount.
    EXPECT_EQ(typedAmount("0"), std::nullopt);
}

} // namespace
} // namespace duskhold
