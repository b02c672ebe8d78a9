/*
 * Ties picture ids to drawings and puts them out as strips. The table gives each id a Motion,
 * mostly built from an element and a few numbers, sometimes wrapped to change the order or range
 * of its frames. drawSection() goes through the table once, checks the order of the ids, looks up
 * size and frame count, and registers a strip whose callback centres the pen and runs the Motion.
 * The drawing itself is asked for at the end, once each entry has passed the checks.
 */
#include "effects/Effects.h"
#include "common/Section.h"
#include "common/Sheet.h"
#include "skills/EffectSheets.h"

#include <stdexcept>
#include <utility>

// Draws the effects of skills, blows and states: eff/g<id>, frames stacked downwards. Their sizes are the
// client's.
using namespace duskhold::drawing;
using duskhold::EFFECT_SHEETS;

namespace {

duskhold::EffectSheet sheetOf(int id) {
    constexpr int tallTower = 128; // is drawn higher than the client cuts it
    // Has to come before the lookup, since it replaces whatever the table holds for this id.
    if (id == tallTower) return {53, 49, 4};
    // An id past the end of the table and an entry without frames are both errors, so a picture
    // cannot be added here without its size there. The cast to int keeps the comparison signed.
    // Negative ids are not caught here; drawSection() has already ruled them out by its order
    // check.
    if (id >= static_cast<int>(std::size(EFFECT_SHEETS)) || !EFFECT_SHEETS[id].frameCount)
        throw std::logic_error("effect picture " + std::to_string(id) + " has no size in skills/EffectSheets.h");
    return EFFECT_SHEETS[id];
}

struct Effect {
    int id;
    Motion draw;
};

// Plays a Motion from its last frame to its first: of 4 frames, frame 0 shows 3 and frame 3 shows
// 0. The frame count stays as it is, so ages and turns are worked out as usual. The wrapped Motion
// is copied into the new one and needs no owner elsewhere.
Motion backwards(Motion draw) {
    return [=](Pen& pen, Moment now) { draw(pen, {now.frames - 1 - now.frame, now.frames}); };
}

// For frames that are as many variants: without the first two, in which a thing still grows.
Motion grownUp(Motion draw) {
    // Tells the Motion that the strip is two frames longer and starts at the third: a strip of 4
    // shows frames 2 to 5 of 6. Both numbers have to grow together, or the last frames would lie
    // beyond the end that the Motion reckons with.
    return [=](Pen& pen, Moment now) { draw(pen, {now.frame + 2, now.frames + 2}); };
}

// The client runs most strips once or in a circle. It ends marks on the ground by running back to their first
// frame, and picks one frame of what flies apart.
const Effect EFFECTS[] = {
    {1, pieces(FIRE)},
    {2, twinkle(LIGHT)},
    {3, puffs(ICE, 5)},
    {4, burst(FIRE)},
    {5, pieces(ICE)},
    {6, orb(LIGHT, 0.4)},
    {7, twinkle(LIGHT)},
    {8, eruption(LIGHT)},
    {9, puffs(SMOKE, 4)},
    {10, orb(MANA, 0.4)},
    {11, twinkle(LIGHT)},
    {12, backwards(patch(POISON))}, // the only mark that it ends with the last frame
    {13, cracks(EARTH.ramp)},
    {14, wave(LIGHT)},
    {15, missile(dagger, SHADOW)},
    {16, judgement},
    {17, orb(MANA, 0)},
    {18, burst(FORCE)},
    {19, cracks(EARTH.ramp)},
    {20, footRing(SHADOW)},
    {21, wave(LIGHT)},
    {22, pillar(LIGHT)},
    {23, orb(LIGHT, 0.5)},
    {24, wave({MANA.ramp, Grain::GLINT})},
    {26, missile(dagger, FORCE)},
    {27, burst(FIRE)},
    {28, splash(1.3)},
    {29, splash(1.3)},
    {30, meteor},
    {31, puffs(FIRE, 3)},
    {32, orb(POISON, 0)},
    {33, slashes(SHADOW, 2, 20, 60)},
    {36, stems(EARTH.ramp, 5)},
    {37, whirl(LEAVES, 12)},
    {38, orb(LIGHT, 0.5)},
    {40, meteorTail},
    {41, orb(FIRE, 0)},
    {42, puffs(SMOKE, 7)},
    {45, missile(leaf, LEAVES)},
    {47, missile(comet, FORCE)},
    {48, missile(sting, LIGHT)},
    {50, pillar(SHADOW)},
    {51, slashes(FORCE, 2, 45, 90)},
    {52, burst(SHADOW)},
    {53, burst(FORCE)},
    {54, burst(LIGHT)},
    {56, pieces(EARTH)},
    {57, missile(comet, ICE)},
    {58, burst(ICE)},
    {59, burst(LIGHTNING)},
    {60, burst(FIRE)},
    {61, geyser(WATER)},
    {63, tornado(WIND)},
    {65, blessing(SHADOW)},
    {66, pieces(LIGHT)},
    {67, levelUp},
    {68, blaze(FIRE, 1)},
    {70, burst(POISON)},
    {71, fallen(icicle, ICE)},
    {72, blaze(POISON, 3)},
    {74, missile(comet, FIRE)},
    {75, stems(VINES, 7)},
    {80, marks({FORCE, ICE, FIRE, POISON, LIGHT, SHADOW})},
    {81, sparks},
    {83, blaze(FIRE, 3)},
    {85, buriedSword},
    {86, cracks(EARTH.ramp)},
    {87, grownUp(stems(POISON.ramp, 4))},
    {88, footRing(LIGHT)},
    {89, footRing(MANA)},
    {90, cracks(EARTH.ramp)},
    {91, twinkle(POISON)},
    {92, pieces({ICE.ramp, Grain::STONE})},
    {94, footRing(SHADOW)},
    {95, eruption(ICE)},
    {96, patch(ICE)},
    {97, missile(comet, FIRE)},
    // Monsters' bolts and claws, one for each element.
    {98, orb(ICE, 0)},
    {99, orb(LIGHTNING, 0)},
    {100, orb(FIRE, 0)},
    {101, orb(FORCE, 0)},
    {102, orb(LIGHT, 0)},
    {103, orb(LIFE, 0.5)},
    {104, orb(MANA, 0.5)},
    {105, pieces({FORCE.ramp, Grain::SHARD})},
    {106, claws(FORCE)},
    {107, claws(ICE)},
    {108, claws(FIRE)},
    {109, claws(LIGHTNING)},
    {110, claws(POISON)},
    {111, aim},
    {112, pointer},
    {113, burst(LIGHTNING)},
    {114, fallen(comet, FIRE)},
    {115, pieces({FIRE.ramp, Grain::STONE})},
    {116, pieces(FIRE)},
    {117, eruption(EARTH)},
    {118, sweep(FORCE, -60)},
    {119, sweep(FORCE, 30)},
    {120, sweep(FORCE, 120)},
    {121, sweep(FORCE, 210)},
    {122, pillar({MANA.ramp, Grain::GLINT})},
    {123, missile(comet, MANA)},
    {124, burst({FIRE.ramp, Grain::STONE})},
    {125, missile(comet, POISON)},
    {126, missile(comet, SHADOW)},
    {127, stems(VINES, 4)},
    {128, floating(SHADOW)},
    {129, floating(WIND)},
    {130, floating(LIGHT)},
    {131, floating(FIRE)},
    {132, missile(crescentWave, WIND)},
    {133, missile(comet, FIRE)},
    {134, burst({SMOKE.ramp, Grain::STONE})},
    {135, missile(serpent, POISON)},
    {136, missile(feather, FORCE)},
    {137, footRing(POISON)},
    {138, blaze(MANA, 3)},
    {139, refusal},
    {140, bite},
    {141, orb(LIFE, 0.4)},
    {142, slumber},
    {143, whirl({LIGHT.ramp, Grain::STAR}, 5)},
    {144, puffs(SMOKE, 12)},
    {145, puffs({EARTH.ramp, Grain::PUFF}, 4)},
    {146, footRing(FIRE)},
    {147, footRing({FORCE.ramp, Grain::SHARD})},
    {148, footRing(LIFE)},
    {149, footRing({LIGHT.ramp, Grain::COIN})},
    {150, glitter({MANA.ramp, Grain::GLINT})},
    {151, glitter({FIRE.ramp, Grain::GLINT})},
    {152, footprints},
    // On hats, armour and trousers.
    {153, backwards(twinkle(LIGHT))},
    {154, backwards(twinkle(LIGHT))},
    {155, backwards(twinkle(LIGHT))},
    {156, backwards(twinkle({ICE.ramp, Grain::GLINT}))},
    {157, backwards(twinkle({ICE.ramp, Grain::GLINT}))},
    {158, backwards(twinkle({ICE.ramp, Grain::GLINT}))},
    {159, backwards(twinkle(SHADOW))},
    {160, backwards(twinkle(SHADOW))},
    {161, backwards(twinkle(SHADOW))},
    {162, cannonball},
    {163, soundWave},
    {164, tyreTrack},
};

} // namespace

// Throws std::logic_error at the first bad entry, before drawAll() is reached.
void drawSection(const std::filesystem::path& folder) {
    Sheets sheets(folder / "res", 128);
    int last = 0;
    for (const Effect& effect : EFFECTS) {
        // exchange() hands back the previous id and stores the present one in the same step. Ids
        // must rise strictly: 24 followed by 26 passes, as gaps are allowed, but 26 after 26 or 24
        // after 26 throws. Since last starts at 0, the first id has to be at least 1.
        if (effect.id <= std::exchange(last, effect.id))
            throw std::logic_error("effect picture " + std::to_string(effect.id) +
                                   " stands twice, or out of order");
        const auto [width, height, count] = sheetOf(effect.id);
        // A plain int of its own, which the callback below can copy.
        const int frames = count;
        // The callback may run after this pass of the loop, as late as drawAll(). The effect can
        // be held by reference because it lives in the constant table, whereas frames is a local
        // of the loop and must be copied.
        sheets.strip(
            "eff/g" + std::to_string(effect.id), width, height, frames, [&effect, frames](Pen& pen, int frame) {
                // Moves the origin to the middle of the picture, which the shapes and reach() rely
                // on: they measure to both sides from 0, 0. Halves are kept, so a width of 53 puts
                // it at 26.5.
                pen.moved(pen.width() / 2.0, pen.height() / 2.0, [&] { effect.draw(pen, {frame, frames}); });
            });
    }
    // Must stay behind the loop, so that the strips are registered by then.
    sheets.drawAll();
}
