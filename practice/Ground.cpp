/*
 * Marks the blocked cells of one map in a grid and tells whether a straight way across it is free.
 * The constructor enters walls, scenery, npcs and pedlars through block; positions asked about
 * later are in pixels, while the grid counts in tiles.
 */
#include "practice/Ground.h"

#include "platform/myReader.h"

#include <algorithm>
#include <cstdlib>

namespace duskhold::practice {

namespace {

// The cells that each thing blocks, around its own, from the table of scenery that clients get.
using Cells = std::vector<std::pair<int, int>>;
std::vector<Cells> readBlocks(const Pictures& pictures) {
    // Without a table, two zero bytes are read as a count of no things, and scenery blocks
    // nothing.
    const Bytes table = pictures.data("scenery").value_or(Bytes(2));
    myReader in(table);
    std::vector<Cells> things(in.readShort());
    for (Cells& cells : things) {
        in.readBytes(7); // picture and offset
        cells.resize(in.readUnsignedByte());
        for (auto& [column, row] : cells) {
            column = in.readByte();
            row = in.readByte();
        }
    }
    return things;
}

} // namespace

Ground::Ground(const Map& map, const Pictures& pictures)
    : columns(map.columns()), rows(map.rows()), blocked(columns * rows) {
    for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
            if (map.isWall(map.tileAt(column, row))) block(column, row);
    const std::vector<Cells> blocks = readBlocks(pictures);
    // A thing beyond the end of the table blocks nothing.
    for (const Map::Thing& thing : map.scenery)
        if (thing.name < static_cast<int>(blocks.size()))
            for (auto [column, row] : blocks[thing.name]) block(thing.column + column, thing.row + row);
    for (const Map::Npc& npc : map.npcs) block(npc.column, npc.row - 1);
    for (const Map::Pedlar& pedlar : map.pedlars) block(pedlar.column, pedlar.row);
}

void Ground::block(int column, int row) {
    // Both coordinates are checked, as a column past the edge would otherwise mark a cell in a
    // neighbouring row.
    if (column >= 0 && row >= 0 && column < columns && row < rows) blocked[column + row * columns] = true;
}

bool Ground::isWayFree(int x, int y, int toX, int toY) const {
    // Tests a spot about every half tile: a way of three tiles gives 6 + 1 = 7 steps, so eight
    // spots with both ends. The added one also avoids a division by zero when start and end are
    // the same.
    const int steps = std::max(std::abs(toX - x), std::abs(toY - y)) / (tile / 2) + 1;
    for (int step = 0; step <= steps; step++)
        if (!isFree(x + (toX - x) * step / steps, y + (toY - y) * step / steps)) return false;
    return true;
}

} // namespace duskhold::practice
