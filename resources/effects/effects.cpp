#include "effects/Effects.h"
#include "common/Section.h"
#include "common/Sheet.h"
#include "skills/EffectSheets.h"

// Draws the effects of skills, blows and the weather's wrath: eff/g<id>, frames stacked downwards.
using namespace duskhold::drawing;
using duskhold::EFFECT_SHEETS;

namespace {

struct Effect {
    int id;
    Motion draw;
};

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
    {12, backwards(patch(POISON))},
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
    {36, stems(EARTH.ramp, 5, false)},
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
    {63, tornado(SMOKE)},
    {65, blessing(SHADOW)},
    {66, pieces(LIGHT)},
    {68, blaze(FIRE, 1)},
    {70, burst(POISON)},
    {72, blaze(POISON, 3)},
    {74, missile(comet, FIRE)},
    {75, stems(POISON.ramp, 5, true)},
    {83, blaze(FIRE, 3)},
    {86, cracks(EARTH.ramp)},
    {87, stems(POISON.ramp, 3, true)},
    {88, footRing(LIGHT)},
    {89, footRing(MANA)},
    {96, patch(ICE)},
    {97, missile(comet, FIRE)},
    {125, missile(comet, POISON)},
    {127, stems(POISON.ramp, 4, false)},
    {132, missile(crescentWave, SMOKE)},
    {133, missile(comet, FIRE)},
    {135, missile(serpent, POISON)},
    {136, missile(feather, FORCE)},
};

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets sheets(folder / "res", 256);
    for (const Effect& effect : EFFECTS) {
        const auto& [width, height, frames] = EFFECT_SHEETS[effect.id];
        sheets.strip(
            "eff/g" + std::to_string(effect.id), width, height, frames, [&effect, frames](Pen& pen, int frame) {
                pen.moved(pen.width() / 2.0, pen.height() / 2.0, [&] { effect.draw(pen, {frame, frames}); });
            });
    }
    sheets.drawAll();
}
