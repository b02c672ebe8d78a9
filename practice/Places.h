#pragma once

#include "practice/Map.h"

namespace duskhold::practice {

// Each map has a source file of its own.
Map village();

} // namespace duskhold::practice
