/*
 * Makes worn pieces sparkle in bursts with random pauses between them. update moves two frame
 * counters by the game tick, and paint shows one or both depending on the type. Both stand still
 * until timepaint has passed.
 */
#include "skills/EffectCharWearing.h"

#include "app/GameCanvasMeasures.h"
#include "platform/CRes.h"
#include "skills/FrameImage.h"

#include <algorithm>
#include <vector>

namespace duskhold {

namespace {

// How a piece sparkles, by type. The second sparkle runs at a pace of its own.
struct Sparkle {
    std::vector<int> frames;
    int pace, secondPace; // ticks for each frame
    int dx, dy;           // from the feet; the second one lies on the other side
};
const Sparkle sparkles[] = {
    {{0, 1, 2, 3, 4, 3, 2, 1, 0, 1, 2, 3, 4, 3, 2, 1, 0, 1, 2, 3, 4, 3, 2, 1, 0, 1, 2, 3, 4}, 2, 4, 5, -25},
    {{0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 0, 0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3}, 1, 1, 0, -12},
    {{0, 0, 1, 1, 2, 2, 1, 3, 3, 3, 0, 0, 1, 1, 2, 2, 1, 3, 3, 3}, 2, 3, 5, 0},
};
// A type outside 0 to 2 takes the nearest entry, so the index stays inside the table.
const Sparkle& sparkleOf(int type) { return sparkles[std::clamp(type, 0, 2)]; }

} // namespace

EffectCharWearing::EffectCharWearing(int type, int idImage)
    : type(type), sheet(make<FrameImage>(idImage)), timepaint(GameCanvas::timeNow()) {}

void EffectCharWearing::update() {
    const int64_t now = GameCanvas::timeNow();
    if (now <= timepaint) return;
    const Sparkle& sparkle = sparkleOf(type);
    const int frames = static_cast<int>(sparkle.frames.size()), tick = GameCanvas::gameTick();
    // The second sparkle just wraps round; only the first one ends a burst.
    if (tick % sparkle.secondPace == 0) f1 = (f1 + 1) % frames;
    // f moves only on ticks that the pace divides: type 0 has 29 steps at pace 2, so a full burst
    // takes 58 ticks.
    if (tick % sparkle.pace != 0 || ++f < frames) return;
    const int pause = CRes::random(10); // seconds
    // Has to go back to 0 here, because f now equals the number of steps and paint uses it as an
    // index.
    f = 0;
    timepaint = now + pause * 1000;
    // The pause also picks the side: 7 gives 7000 ms and left, 4 gives 4000 ms and right.
    isLeft = pause % 2 == 1;
}

void EffectCharWearing::paint(mGraphics& g, int x, int y) const {
    if (GameCanvas::timeNow() <= timepaint) return;
    const Sparkle& sparkle = sparkleOf(type);
    auto draw = [&](int step, int dx) {
        sheet->drawFrame(sparkle.frames[step], x + dx, y + sparkle.dy, 0, mGraphics::HCENTER | mGraphics::VCENTER,
                         g);
    };
    const bool isHat = type == TYPE_HAT_WEARING;
    // A hat shows one sparkle at a time, on the side chosen by isLeft. Trousers show both, for
    // example at x + 5 and x - 5, and other types only the first.
    if (!isHat || !isLeft) draw(f, sparkle.dx);
    if (isHat ? isLeft : type == TYPE_TROUSERS_WEARING) draw(f1, -sparkle.dx);
}

} // namespace duskhold
