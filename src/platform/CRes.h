#pragma once

#include "platform/PerTab.h"

#include <random>

namespace duskhold {

// The tab's random numbers.
class MyRandom {
public:
    explicit MyRandom(unsigned seed = std::random_device()()) : r(seed) {}

    // Uniform in 0 to a - 1; 0 when a is 0. A negative a throws.
    int nextInt(int a);

private:
    std::minstd_rand r;
};

// Integer maths of the world. Angles are whole degrees, growing clockwise from the right since y grows downwards;
// sines, cosines and tangents are in 1/1024.
class CRes {
public:
    // Angles outside 0 to 360 throw: bring them there with fixangle.
    static int sin(int a);
    static int cos(int a);
    static int tan(int a);
    // Smallest angle of 0 to 90 whose tangent reaches a.
    static int atan(int a);
    // Direction of the vector (dx, dy).
    static int angle(int dx, int dy);
    // Brings an angle to 0 to 360.
    static int fixangle(int angle);
    // Shortest turn from a1 to a2.
    static int subangle(int a1, int a2);

    // Within one of the true root.
    static int sqrt(int64_t a);
    static int sqrt(int a) { return sqrt(int64_t{a}); }
    static float sqrt(float a);

    // Sets nothing: the way from one point to the other along the axes.
    static int setDis(int x1, int y1, int x2, int y2) { return std::abs(x1 - x2) + std::abs(y1 - y2); }
    // Whether two rectangles touch, each given by its edges.
    static bool ktvc(int x1, int xw1, int x2, int xw2, int y1, int yh1, int y2, int yh2) {
        return xw2 >= x1 && xw1 >= x2 && yh2 >= y1 && yh1 >= y2;
    }

    // Makes the numbers that follow the same ones each time, for a simulation.
    static void seed(unsigned number) { r() = MyRandom(number); }
    // Uniform in 0 to a - 1, or in a to b - 1.
    static int random(int a) { return r().nextInt(a); }
    static int random(int a, int b) { return a + random(b - a); }
    // In 2 - a to a; 1 comes twice as often.
    static int random_Am_0(int a);
    // A size in a to b - 1 with a random sign.
    static int random_Am(int a, int b);

private:
    static PerTab<MyRandom> r;
};

} // namespace duskhold
