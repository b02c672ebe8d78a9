#pragma once

#include <bitset>
#include <stdexcept>

namespace duskhold::practice {

// Gives out numbers that fit into 16 bits with a sign. One that was given back rests as long as possible, so that
// nobody takes its next owner for the last one.
class Numbers {
public:
    int take() {
        for (std::size_t tried = 0; tried < taken.size(); ++tried) {
            last = last % (taken.size() - 1) + 1;
            if (taken[last]) continue;
            taken[last] = true;
            return static_cast<int>(last);
        }
        throw std::length_error("the world is full");
    }
    void giveBack(int number) { taken.reset(number); }

private:
    std::bitset<0x8000> taken;
    std::size_t last = 0;
};

} // namespace duskhold::practice
