/*
 * Declares the effect sounds, each made as a Tape by number.
 */
#pragma once

#include "sounds/Synth.h"

namespace duskhold::sounds {

constexpr int effectCount = 59;
Tape effect(int number);

} // namespace duskhold::sounds
