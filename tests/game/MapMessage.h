/*
 * Builds the bytes of a map message and hands them to the client's own reader without a server. A
 * test changes the fields it cares about and calls arrive, or takes bytes to cut them short.
 */
#pragma once

#include "handlers/ReadMessenge.h"
#include "platform/myWriter.h"

#include <string>
#include <vector>

namespace duskhold::test {

// The size, the tile set and the tiles of a map, as the server sends them.
inline Bytes mapBytes(int columns, int rows, int set, const std::vector<int>& tiles) {
    myWriter out;
    // One byte each for width, height and set, ahead of the tiles row by row.
    for (int value : {columns, rows, set}) out.writeByte(value);
    for (int tile : tiles) out.writeByte(tile);
    return out.takeData();
}

// A change of the map, field by field.
struct MapMessage {
    // Fits the default map of 4 by 3 tiles: the player stands on its third column and last row.
    int idMap = 1, column = 2, row = 2;
    std::string name = "Làng";
    Bytes tiles = mapBytes(4, 3, 0, std::vector<int>(12, 1));
    int background = -1, backgroundHeight = 0;
    Bytes scenery;
    struct Exit {
        int x, y;
        std::string name;
    };
    std::vector<Exit> exits;
    int tele = 0, area = 0, typeMap = 0;
    std::vector<int> flags{0, 0};

    Bytes bytes() const {
        myWriter out;
        // The order of all writes here is the one in which changeMap reads.
        for (int value : {idMap, column, row, 0}) out.writeShort(value);
        out.writeUTF(name);
        out.writeShort(int(tiles.size()));
        out.write(tiles);
        out.writeByte(background);
        // Without a background, at -1, no height follows.
        if (background >= 0) out.writeShort(backgroundHeight);
        out.writeShort(int(scenery.size()));
        out.write(scenery);
        out.writeByte(int(exits.size()));
        for (const Exit& exit : exits) {
            out.writeShort(exit.x);
            out.writeShort(exit.y);
            out.writeUTF(exit.name);
        }
        for (int value : {tele, area, typeMap}) out.writeByte(value);
        for (int flag : flags) out.writeByte(flag);
        return out.takeData();
    }

    void arrive() const {
        // Held in a variable so that the bytes outlive the reader.
        Bytes payload = bytes();
        myReader in(payload);
        make<ReadMessenge>()->changeMap(in);
    }
};

} // namespace duskhold::test
