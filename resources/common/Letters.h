#pragma once

#include "common/Pen.h"

#include <string_view>

namespace duskhold::drawing {

// Writes capitals with a broad pen; at size 1 they are 14 high and some 12 apart. Only the letters that pictures
// have needed so far are there.
void word(Pen& pen, std::string_view text, double x, double y, double size, const Paint& paint, double thick);

} // namespace duskhold::drawing
