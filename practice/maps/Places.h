#pragma once

#include "practice/Map.h"

namespace duskhold::practice {

// Each map has a source file of its own.
Map homestead();
Map village();
Map meadow();
Map highland();
Map arena();
Map harbour();
Map island();
Map castle();

} // namespace duskhold::practice
