#pragma once

#include <ostream>

namespace duskhold::test {

struct Device {
    const char* name;
    int width, height;
    bool isMobile;

    friend std::ostream& operator<<(std::ostream& out, const Device& device) { return out << device.name; }
};
// A phone, a small window and a usual one.
inline constexpr Device devices[] = {
    {"phone", 1280, 720, true}, {"480", 480, 320, false}, {"1024", 1024, 600, false}};

} // namespace duskhold::test
