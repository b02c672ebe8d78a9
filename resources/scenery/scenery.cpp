#include "scenery/Scenery.h"
#include "common/Section.h"
#include "common/Sheet.h"

#include <stdexcept>

// Draws the scenery of the maps, and writes the table that tells clients where to put it: packaged as table_item,
// and for the server, which sends the pictures.
using namespace duskhold::drawing;

namespace {

constexpr int TILE = 24;
constexpr int FOOT = 22; // where things stand in the height of their tile

using Bytes = std::vector<unsigned char>;

void putShort(Bytes& bytes, int value) {
    bytes.push_back(static_cast<unsigned char>(value >> 8));
    bytes.push_back(static_cast<unsigned char>(value));
}

// A row: picture, a byte that nobody reads, the picture's place seen from the tile that the thing stands on, and
// the tiles that it blocks, seen from there too.
void putRow(Bytes& table, const Piece& piece) {
    const int middle = piece.columns % 2 || !piece.columns ? TILE / 2 : 0;
    putShort(table, piece.name);
    table.push_back(0);
    putShort(table, middle - piece.width / 2);
    putShort(table, FOOT - piece.height + piece.below);
    table.push_back(static_cast<unsigned char>(piece.columns * piece.rows));
    for (int row = 0; row < piece.rows; row++)
        for (int column = 0; column < piece.columns; column++)
            for (int offset : {column - piece.columns / 2, -row})
                table.push_back(static_cast<unsigned char>(offset));
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets images(folder / "practice" / "image", 256);
    Bytes table;
    putShort(table, duskhold::scenery::NAMES);
    int next = 0;
    for (const Pieces* pieces : {&TREES, &HOUSES, &FURNISHINGS, &ROCKS_AND_PLANTS})
        for (const Piece& piece : *pieces) {
            if (piece.name != next++)
                throw std::logic_error("scenery out of order: " + std::to_string(piece.name));
            putRow(table, piece);
            images.picture(std::to_string(piece.name), piece.width, piece.height, [&piece](Pen& pen) {
                pen.moved(piece.width / 2.0, piece.height - piece.below, [&] { piece.draw(pen); });
            });
        }
    if (next != duskhold::scenery::NAMES) throw std::logic_error("scenery is missing");
    images.drawAll();
    writeBytes(folder / "res" / "table_item.bytes", table);
    writeBytes(folder / "practice" / "data" / "scenery.bytes", table);
}
