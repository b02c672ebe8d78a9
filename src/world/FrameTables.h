#pragma once

#include "world/MainMonster.h"

namespace duskhold {

using FrameRow = std::vector<int8_t>;

// So many ticks of each frame, one after another.
inline FrameRow frameRow(int ticks, std::initializer_list<int8_t> frames) {
    FrameRow row;
    for (int8_t frame : frames) row.insert(row.end(), ticks, frame);
    return row;
}

// The frames of a monster: those of standing, and of walking seen from the front, from behind and from the side;
// those of a strike, and of being hit, which are those of dying too.
inline FrameTable frameTable(const FrameRow& stand, const FrameRow& down, const FrameRow& up, const FrameRow& side,
                             const FrameRow& strike, const FrameRow& hit) {
    return {{{stand, stand, stand}, {down, up, side}, {strike, strike, strike}, {hit, hit, hit}, {hit, hit, hit}}};
}

} // namespace duskhold
