#pragma once

#include "common/Blocks.h"

#include <functional>

// What the effects of skills and blows are put together from. Everything is drawn around the middle of the frame
// and keeps off its edge.
namespace duskhold::drawing {

// What flies about in an effect; it tells the elements apart as much as their colours do.
enum class Grain { FLAME, SHARD, SPARK, BUBBLE, GLINT, STONE, PUFF, LEAF, STAR, COIN };

struct Element {
    Ramp ramp;
    Grain grain;
};
inline constexpr Element FORCE{{0x3c4a66, 0xa9bcd6, 0xe6eef8, palette::white}, Grain::GLINT},
    ICE{{0x1c4f96, 0x3fa4ea, 0xa4e6ff, palette::white}, Grain::SHARD},
    FIRE{{0x9c1c14, 0xf0641e, 0xffc23c, 0xfff6b4}, Grain::FLAME},
    LIGHTNING{{0x4a3ab0, 0xffd91a, 0xfff68c, palette::white}, Grain::SPARK},
    POISON{{0x1f5230, 0x7fc41c, 0xc8f53c, 0xf8ffb8}, Grain::BUBBLE},
    LIGHT{{0xa8641a, 0xffc84a, 0xfff0a8, palette::white}, Grain::GLINT},
    SHADOW{{0x3c1a72, 0x8c4ee0, 0xd0a2ff, 0xfbf0ff}, Grain::GLINT},
    LIFE{{0x8a1030, 0xe83a50, 0xff9c94, 0xfff0e6}, Grain::BUBBLE},
    MANA{{0x1c2c8c, 0x3c6cf0, 0x8cc4ff, 0xf0faff}, Grain::BUBBLE},
    WATER{{0x1f5e9c, 0x46a6dc, 0xa8e8f6, palette::white}, Grain::BUBBLE},
    WIND{{0x3f7480, 0x92cfc8, 0xd2f2ea, palette::white}, Grain::GLINT},
    EARTH{{0x4a2f20, 0x9a6c40, 0xd2a76a, 0xf4dcae}, Grain::STONE},
    LEAVES{{0x6e2c14, 0xe0742c, 0xffb84a, 0xfff0b8}, Grain::LEAF},
    SMOKE{{0x5a5460, 0x9c969c, 0xd8d2cc, 0xf4efe6}, Grain::PUFF};

inline constexpr Ramp VINES{0x1f4a2a, 0x5e9e3e, 0xb4e060, 0xe8ffb0};

// A picture of a strip: `age` runs from 0 in the first frame to 1 in the last; one that is alone shows the peak.
struct Moment {
    int frame, frames;
    double age() const { return frames > 1 ? static_cast<double>(frame) / (frames - 1) : 0.5; }
    double turn() const { return static_cast<double>(frame) / frames; } // for strips that run in a circle
};
using Motion = std::function<void(Pen&, Moment)>;

// Half the frame, less a rim that light may fade out in; a small frame has a narrower one.
struct Reach {
    double x, y;
    double least() const { return std::min(x, y); }
};
Reach reach(const Pen& pen, double rim = 1);

Point onCircle(double degrees, double radius, double radiusY);
inline Point onCircle(double degrees, double radius) { return onCircle(degrees, radius, radius); }

// Shapes.
void halo(Pen& pen, Point at, double radiusX, double radiusY, Colour colour); // light that fades out
void grain(Pen& pen, Point at, double size, double degrees, const Element& element);
// The trail of a blade around the middle: thickest half way, brightest outside.
void crescent(Pen& pen, double radius, double from, double to, double thickness, const Ramp& ramp);
void blade(Pen& pen, double length, double width, const Ramp& ramp); // a sword from its pommel to the right
void puff(Pen& pen, Point at, double size, const Ramp& ramp);
void rock(Pen& pen, Point at, double size, int seed, const Ramp& ramp = EARTH.ramp);
void lightning(Pen& pen, Point from, Point to, double thickness, int seed, const Ramp& ramp);

// Blows and bursts: they flash up, spread and fade.
Motion burst(Element element);
Motion wave(Element element);                                               // rings that run outwards
Motion splash(double height);                                               // water thrown up around a ring
Motion slashes(Element element, int blades, double degrees, double spread); // cuts through the middle
Motion sweep(Element element, double degrees);                              // a blade's way around the middle
Motion claws(Element element);                                              // three scratches to the right
Motion puffs(Element element, int count);                                   // a cloud that drifts apart

// Small things that others are made of or leave behind.
Motion orb(Element element, double fading);  // `fading`: how much smaller the last frame's is
Motion pieces(Element element);              // one piece, another in each frame
Motion twinkle(Element element);             // a star that shrinks and turns
Motion glitter(Element element);             // glints here and there
Motion marks(std::vector<Element> elements); // one after another, the same number of frames each

// What flies. Such a shape points to the right.
using Missile = void (*)(Pen&, double length, double phase, const Element&);
Motion missile(Missile shape, Element element); // in three directions
Motion fallen(Missile shape, Element element);  // straight down; each frame another piece
void comet(Pen& pen, double length, double phase, const Element& element);
void dagger(Pen& pen, double length, double phase, const Element& element);
void leaf(Pen& pen, double length, double phase, const Element& element);
void sting(Pen& pen, double length, double phase, const Element& element);
void crescentWave(Pen& pen, double length, double phase, const Element& element);
void serpent(Pen& pen, double length, double phase, const Element& element);
void feather(Pen& pen, double length, double phase, const Element& element);
void icicle(Pen& pen, double length, double phase, const Element& element);

// On the ground, seen from above.
Motion footRing(Element element);         // turns by its three marks
Motion cracks(Ramp ramp);                 // grow with the frames
Motion patch(Element element);            // so does this: ice, or a puddle
Motion blessing(Element element);         // a ring that widens under rising lights
Motion whirl(Element element, int count); // leaves or stars that run around a place

// Out of the ground; the frame's lower edge stands on it.
Motion pillar(Element element); // a curtain of light that narrows
Motion blaze(Element element, int tongues);
Motion eruption(Element element); // spikes that shoot up and break
Motion stems(Ramp ramp, int count);
Motion tornado(Element element);
Motion geyser(Element element);

// Things with a look of their own.
Motion floating(Element element);      // a crystal that turns over a tower
void judgement(Pen& pen, Moment now);  // a sword of light that gathers and falls
void meteor(Pen& pen, Moment now);     // a burning stone that falls to the lower right ...
void meteorTail(Pen& pen, Moment now); // ... and the fire that it draws behind
void buriedSword(Pen& pen, Moment now);
void sparks(Pen& pen, Moment now);
void levelUp(Pen& pen, Moment now);
void aim(Pen& pen, Moment now);
void pointer(Pen& pen, Moment now);
void refusal(Pen& pen, Moment now);
void bite(Pen& pen, Moment now);
void slumber(Pen& pen, Moment now);
void footprints(Pen& pen, Moment now);
void tyreTrack(Pen& pen, Moment now);
void cannonball(Pen& pen, Moment now);
void soundWave(Pen& pen, Moment now);

} // namespace duskhold::drawing
