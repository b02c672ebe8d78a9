#pragma once

#include "host/Bytes.h"
#include "practice/Npcs.h"

#include <string>
#include <string_view>
#include <vector>

namespace duskhold::practice {

constexpr int tile = 24; // map pixels

// Maps by their numbers in the clients' table of places, which gives them their names. Everybody begins in the
// homestead, and goes home to the village.
enum MapId {
    HOMESTEAD = 0,
    VILLAGE = 1,
    MEADOW = 7,
    HARBOUR = 19,
    HIGHLAND = 38,
    DUEL_GROUND = 49,
    SOUTH_CAMP = 53,
    SOUTH_FORT = 54,
    EAST_CAMP = 55,
    EAST_FORT = 56,
    ISLAND = 67,
    CASTLE = 83,
    ARENA = 87
};

// From the table that clients have too: maps, story and tutorial speak of the same places.
const std::vector<std::string>& placeNames();

// A map as it stands in the tables: its ground, what stands there, who lives there, and where it leads. Cells are
// counted in columns and rows of tiles.
struct Map {
    int id;
    int tileSet;
    // One sign for each corner of a tile, line by line: a space for plain ground, = a path, ~ water, ^ higher
    // ground.
    std::string_view ground;
    int horizon = -1, horizonHeight = 0; // -1: none
    static constexpr int ORDINARY = 0, DUELS = 1;
    int kind = ORDINARY;
    bool isFreeForAll = false; // everybody fights everybody
    bool isContested = false;  // sides fight for it, by the colours of their flags
    bool isVillage = false;
    int areas = 1;
    bool hasPaidArea = false; // the second one
    int weather = -1;         // that comes and goes, as clients number it; -1: none

    // Tiles in place of what the signs give: falling water, planks.
    struct Patch {
        int tile, column, row, columns, rows;
    };
    std::vector<Patch> patches = {};
    struct Thing {
        int name, column, row;
    };
    std::vector<Thing> scenery = {};
    // What moves: over and over, or with one chance in `rarely` in each tick.
    struct Animation {
        int name, column, row, rarely;
    };
    std::vector<Animation> animations = {};
    struct Exit {
        int column, row;
        int map, toColumn, toRow;
        int x() const { return column * tile + tile / 2; }
        int y() const { return row * tile + tile / 2; }
    };
    std::vector<Exit> exits = {};
    // Some monsters of one kind, who live within so many tiles around a cell.
    struct Pack {
        int monster, count, column, row, reach;
    };
    std::vector<Pack> packs = {};
    // Somebody with whom everybody can talk.
    struct Npc {
        int id; // below 0
        const char* name;
        const char* service;
        int picture, column, row;
        const char* greeting;
        bool isPerson = true;
    };
    std::vector<Npc> npcs = {};
    // Somebody who looks like a player and stands before something of his own, which comes along with him.
    struct Pedlar {
        int id; // below 0, like an NPC's
        const char* name;
        const char* service;
        int scenery, grade, hair, column, row;
        const char* greeting;
    };
    std::vector<Pedlar> pedlars = {};
    // Somebody who walks about and looks like a player.
    struct Neighbour {
        const char* name;
        int clazz, grade, level, hair, column, row;
        std::vector<const char*> talk;
        int light = 0;               // that he stands in; 0: none
        const char* stall = nullptr; // its name, if he keeps one
    };
    std::vector<Neighbour> neighbours = {};

    const std::string& name() const { return placeNames().at(id); }
    int columns() const;
    int rows() const;
    int tileAt(int column, int row) const;
    bool isWall(int tile) const;
    // Whether the name of somebody who stands there lies across that of an NPC. Map pixels.
    bool crossesName(int x, int y) const;
    // In the form in which clients get them: its size, its tile set and the tile of each cell, row by row; what
    // stands on it.
    Bytes tiles() const;
    Bytes standing() const;
};

const std::vector<Map>& maps();
const Map& mapOf(int id);

} // namespace duskhold::practice
