/*
 * Checks the arithmetic of vectors, including the zero vector.
 */
#include "platform/mVector2.h"

#include <gtest/gtest.h>

namespace duskhold {
namespace {

TEST(mVector2Test, Directions) {
    // Not the exact 5 but 0.3 % more; a plain square root would fail here.
    EXPECT_NEAR((mVector2{3, 4}.length()), 5.0152, 0.0001);
    EXPECT_EQ(mVector2().normalize(), mVector2());
    EXPECT_FLOAT_EQ(mVector2::distance({1, 1}, {101, 1}), 100);
    // Second minus first: (0, -100) becomes (0, -1), and adding (1, 1) gives (1, 0).
    mVector2 step = mVector2::substract({10, 10}, {10, -90}).normalize();
    EXPECT_EQ(mVector2(step).add(1, 1), (mVector2{1, 0}));
}

} // namespace
} // namespace duskhold
