#pragma once

#include "practice/Map.h"

namespace duskhold::practice {

// Each map has a source file of its own.
Map homestead();
Map village();
Map meadow();
Map highland();
Map arena();
Map duelGround();
Map harbour();
Map island();
Map castle();
Map southCamp();
Map eastCamp();
Map southFort();
Map eastFort();

} // namespace duskhold::practice
