/*
 * Declares the music, each piece made by number, 0 to 8.
 */
#pragma once

#include "sounds/Synth.h"

namespace duskhold::sounds {

constexpr int musicCount = 9;
Tape music(int number);

} // namespace duskhold::sounds
