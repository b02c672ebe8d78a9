#pragma once

#include "platform/Object.h"

#include <string>

namespace duskhold {

class mGraphics;

// A skill that a character can learn.
class Skill : public Object {
public:
    int Id = 0;
    std::string name;

    // Its icon.
    void paint(mGraphics&, int, int, int) {}
};

} // namespace duskhold
