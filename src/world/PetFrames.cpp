// The frames of pets: one for each tick of an action.
#include "world/Pet.h"

namespace duskhold {

namespace {

using Steps = std::vector<int8_t>;
// The same in all directions.
std::array<Steps, 3> all(const Steps& steps) { return {steps, steps, steps}; }

// The numbers are frames of the picture, one per tick, so a repeated number holds that frame
// longer. These lists have to stay above the tables, which copy them when the program starts, in
// the order written here.
const Steps dead{6, 6, 6, 6, 6, 6, 6, 6}, wings{2, 2, 2, 3, 3, 3, 4, 4, 3, 3}, dive{5, 5, 5, 5, 5, 5},
    landing{5, 5, 5, 5, 5, 5, 1, 1}, slow{0, 0, 0, 0, 1, 1, 1, 1}, hit{2, 2, 2, 2, 2, 3, 3, 3};

// The strike differs by direction: the first list begins with frame 5 and goes on beating the
// wings, the other two hold frame 5 throughout.
FrameTable eagle() {
    const Steps struck{5, 5, 5, 5, 5, 5, 5};
    return {all({1, 1, 1, 1, 1}),
            all(wings),
            all(wings),
            {{{5, 2, 2, 2, 3, 3, 3, 4, 4, 3, 3}, struck, struck}},
            all(dead)};
}

} // namespace

// Stand, move, fire, hit, die.
const FrameTable Pet::mWoftAnimFrame{all(slow), all({2, 2, 2, 3, 3, 3, 4, 4}), all(landing), all(landing),
                                     all(dead)};
const FrameTable Pet::mElfAnimFrame{all(slow), all(slow), all(hit), all(hit), all(slow)};
const FrameTable Pet::mEagle = eagle(), Pet::mOwl = eagle();
// In the third direction the standing bat beats its wings for ten ticks, in the other two for
// nine.
const FrameTable Pet::mBat{{{{{2, 2, 2, 3, 3, 3, 4, 4, 3}, {2, 2, 2, 3, 3, 3, 4, 4, 3}, wings}},
                            all(wings),
                            {{landing, dive, dive}},
                            {{dive, landing, landing}},
                            all(dead)}};

} // namespace duskhold
