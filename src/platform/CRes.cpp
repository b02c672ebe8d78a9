/*
 * Looks up whole-degree sines and tangents in two tables filled at start-up, and folds the other
 * three quadrants onto 0 to 90. The inverse searches the same tangent table, and angle then puts
 * the quadrant back. Roots come from Newton's iteration. The random helpers draw from r, so the
 * order and number of draws decide what follows a seed.
 */
#include "platform/CRes.h"

#include <climits>
#include <cmath>
#include <numbers>

namespace duskhold {

PerTab<MyRandom> CRes::r;

namespace {

constexpr int right = 90; // degrees

struct Tables {
    std::array<int, right + 1> sine, tangent;
};

const Tables tables = [] {
    Tables made{};
    for (int d = 0; d <= right; ++d)
        made.sine[d] = static_cast<int>(std::lround(1024 * std::sin(d * std::numbers::pi / 180)));
    // Stops before 90, where the divisor would be sine[0], which is 0. INT_MAX stands there
    // instead and keeps the table ascending, as the binary search in atan needs.
    for (int d = 0; d < right; ++d) made.tangent[d] = made.sine[d] * 1024 / made.sine[right - d];
    made.tangent[right] = INT_MAX;
    return made;
}();

void checkAngle(int a) {
    if (a < 0 || a > 360) throw std::out_of_range("angle outside 0 to 360");
}

} // namespace

int MyRandom::nextInt(int a) {
    if (a < 0) throw std::invalid_argument("random number below a negative limit");
    return a == 0 ? 0 : std::uniform_int_distribution<int>(0, a - 1)(r);
}

int CRes::sin(int a) {
    checkAngle(a);
    if (a < 90) return tables.sine[a];
    if (a < 180) return tables.sine[180 - a];
    if (a < 270) return -tables.sine[a - 180];
    return -tables.sine[360 - a];
}

int CRes::cos(int a) {
    checkAngle(a);
    // Two branches keep the argument within 0 to 360, or sin would throw.
    return a < 270 ? sin(a + 90) : sin(a - 270);
}

int CRes::tan(int a) {
    checkAngle(a);
    if (a <= 90) return tables.tangent[a];
    if (a < 180) return -tables.tangent[180 - a];
    if (a < 270) return tables.tangent[a - 180];
    return -tables.tangent[360 - a];
}

int CRes::atan(int a) {
    auto found = std::lower_bound(tables.tangent.begin(), tables.tangent.end(), a);
    return static_cast<int>(found - tables.tangent.begin());
}

int CRes::angle(int dx, int dy) {
    if (dx == 0) return dy > 0 ? 90 : 270;
    // Widened to 64 bits before the multiplication, then capped to fit an int. For (-10, 10) it is
    // 1024, atan gives 45 and the result is 135.
    int steepness = static_cast<int>(std::min<int64_t>(std::abs(int64_t{dy} * 1024 / dx), INT_MAX));
    int t = atan(steepness);
    if (dy >= 0) return dx > 0 ? t : 180 - t;
    return dx > 0 ? 360 - t : 180 + t;
}

int CRes::fixangle(int angle) {
    if (angle >= 360) return angle % 360;
    // -30 gives 330, but -360 gives 360, which sin, cos and tan accept as well.
    return angle < 0 ? angle % 360 + 360 : angle;
}

int CRes::subangle(int a1, int a2) {
    int turn = a2 - a1;
    if (turn < -180) return turn + 360;
    return turn > 180 ? turn - 360 : turn;
}

int CRes::sqrt(int64_t a) {
    if (a < 1) return 0;
    // Half of a, rounded up, so that 1 starts from 1 and not from a zero divisor.
    int64_t before, root = a / 2 + a % 2;
    do {
        before = root;
        root = a / (2 * before) + before / 2;
    } while (std::abs(before - root) > 1);
    return static_cast<int>(root);
}

float CRes::sqrt(float a) {
    if (!(a > 0)) return 0;
    float before, root = (a + 1) * 0.5f;
    do {
        before = root;
        root = before * 0.5f + a / (before + before);
    } while (std::abs(before - root) > 1);
    return root;
}

int CRes::random_Am_0(int a) {
    bool isPositive = random(2) == 0;
    int size = random(a);
    return isPositive ? size + 1 : 1 - size;
}

int CRes::random_Am(int a, int b) {
    int size = random(a, b);
    return random(2) == 0 ? -size : size;
}

} // namespace duskhold
