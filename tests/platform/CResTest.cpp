/*
 * Pins down what the number helpers of CRes return, including the values where they depart from
 * the exact result and the inputs they refuse.
 */
#include "platform/CRes.h"

#include <climits>
#include <gtest/gtest.h>

namespace duskhold {
namespace {

TEST(CResTest, TrigonometryInThousandTwentyFourths) {
    // The tangent is sine * 1024 / cosine without the fraction: at 30 degrees 512 * 1024 / 887
    // gives 591. Where the cosine is 0 it is INT_MAX with the sign of the sine.
    struct {
        int a, sin, cos, tan;
    } cases[] = {
        {0, 0, 1024, 0},    {30, 512, 887, 591},    {44, 711, 737, 987},       {90, 1024, 0, INT_MAX},
        {180, 0, -1024, 0}, {200, -350, -962, 372}, {270, -1024, 0, -INT_MAX}, {360, 0, 1024, 0},
    };
    for (auto& c : cases) {
        EXPECT_EQ(CRes::sin(c.a), c.sin) << c.a;
        EXPECT_EQ(CRes::cos(c.a), c.cos) << c.a;
        EXPECT_EQ(CRes::tan(c.a), c.tan) << c.a;
    }
    EXPECT_THROW(CRes::sin(361), std::out_of_range);
    EXPECT_THROW(CRes::cos(-1), std::out_of_range);
}

TEST(CResTest, AngleOfAVector) {
    // Degrees grow from the x axis towards positive y. The zero vector gives 270, and a vector
    // just short of a full turn may give 360 instead of 0.
    struct {
        int dx, dy, degrees;
    } cases[] = {{0, 0, 270},   {0, 5, 90},   {5, 0, 0},       {-5, 0, 180},    {-1, 1, 135},
                 {-1, -1, 225}, {1, -1, 315}, {1000, -1, 359}, {2000, -1, 360}, {1, INT_MAX, 90}};
    for (auto& c : cases) EXPECT_EQ(CRes::angle(c.dx, c.dy), c.degrees) << c.dx << "," << c.dy;
}

TEST(CResTest, AnglesAreBroughtIntoRange) {
    struct {
        int angle, fixed;
    } cases[] = {{725, 5}, {-90, 270}, {-360, 360}, {359, 359}, {360, 0}};
    for (auto& c : cases) EXPECT_EQ(CRes::fixangle(c.angle), c.fixed) << c.angle;
    // The shorter way from the first angle to the second, with its sign: 350 to 10 goes 20 forward
    // across zero.
    EXPECT_EQ(CRes::subangle(350, 10), 20);
    EXPECT_EQ(CRes::subangle(10, 350), -20);
    EXPECT_EQ(CRes::subangle(0, 180), 180);
}

TEST(CResTest, RootsAreApproximate) {
    // 16 gives 3, not 4, so even the root of a square need not be exact.
    struct {
        int a, root;
    } cases[] = {{-4, 0}, {0, 0}, {1, 0}, {8, 3}, {16, 3}, {100, 10}, {1000000, 1000}};
    for (auto& c : cases) EXPECT_EQ(CRes::sqrt(c.a), c.root) << c.a;
    EXPECT_NEAR(CRes::sqrt(INT_MAX), 46341, 1);
    EXPECT_NEAR(CRes::sqrt(25.f), 5.0152, 0.0001);
    EXPECT_FLOAT_EQ(CRes::sqrt(10000.f), 100);
}

TEST(CResTest, RandomNumbersStayInTheirRange) {
    TabScope scope(0);
    for (int i = 0; i < 1000; ++i) {
        EXPECT_EQ(CRes::random(5, 5), 5);
        EXPECT_EQ(CRes::random_Am_0(1), 1);
        int sized = std::abs(CRes::random_Am(3, 6));
        EXPECT_TRUE(sized >= 3 && sized < 6) << sized;
        // An argument of 4 reaches from -2, half of it, up to 4 itself.
        int around = CRes::random_Am_0(4);
        EXPECT_TRUE(around >= -2 && around <= 4) << around;
    }
    EXPECT_THROW(CRes::random(-1), std::invalid_argument);
}

} // namespace
} // namespace duskhold
