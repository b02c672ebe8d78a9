#pragma once

#include "platform/mImage.h"
#include "skills/MainEffect.h"
#include "skills/Particles.h"

#include <vector>

namespace duskhold {

// Weather, which falls past the camera.
class AnimateEffect final : public MainEffect {
public:
    static constexpr int RAIN = 0, FALLING_LEAVES = 1, SNOW = 2, FALLING_FLOWER = 3, THIEN_THACH = 4, CLOUD = 5;

    // `number` pieces, or -1 (few) to -4 (many) for the size of the screen. `isStart`: it begins above the screen
    // and comes down. `timeLimit` is in seconds; without one it lasts until it is stopped.
    AnimateEffect(int type, bool isStart, int number, int timeLimit);

    void update() override;
    void paint(mGraphics& g) override;
    // Lets it thin out.
    void stop() { isStop = true; }
    // Whether it has thinned out.
    bool isOver() const;

    // One tick of the wind, which all weather shares.
    static void updateWind();

    const int type;

private:
    // Puts a piece anywhere in the view, or a little outside.
    void rndPos(Particle& piece) const;
    bool isAway(const Particle& piece) const;
    void move(Particle& piece) const;
    int row(const Particle& piece) const; // of the picture

    int number;      // of pieces; of meteors, the chance of one in a tick, out of 250
    int64_t timeEnd; // in milliseconds; 0 for none
    Ref<mImage> imgEffect;
    std::vector<Particle> list; // tenths of a pixel
};

} // namespace duskhold
