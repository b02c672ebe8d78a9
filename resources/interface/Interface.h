#pragma once

#include "common/Sheet.h"

// The parts of this section; each adds its pictures.
namespace duskhold::drawing {

void addPanels(Sheets& sheets);  // tiles, frames, corners, bars
void addButtons(Sheets& sheets); // what a finger touches
void addIcons(Sheets& sheets);   // what tells and counts
void addMarks(Sheets& sheets);   // what lies and floats on the map
void addLogo(Sheets& sheets);

} // namespace duskhold::drawing
