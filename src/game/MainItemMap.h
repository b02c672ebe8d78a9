#pragma once

#include "platform/Object.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace duskhold {

class mGraphics;

// What lies on the map between the objects: scenery, and effects that run by themselves. Also a kind of scenery,
// as LoadMap::vecMapItem lists them. Map pixels.
class MainItemMap : public Object {
public:
    // TypeItem: a tree, a fence, a house; an effect of the map, of an object, one that runs once, and a mask.
    static constexpr int ITEM_MAP = 0, EFF_MAP = 1, EFF_FROM_SV = 2, EFF_SKILL_FROM_SV = 3, EFF_MAT_NA = 4;

    // A tile that it blocks, counted from its own.
    struct Tile {
        int x, y;
    };

    MainItemMap() = default;
    MainItemMap(int IDItem, int IDImage, int dx, int dy, std::vector<Tile> Block)
        : IDItem(IDItem), IDImage(IDImage), dx(dx), dy(dy), Block(std::move(Block)) {}

    int8_t TypeItem = ITEM_MAP;
    int IDItem = 0; // row of LoadMap::vecMapItem, or the effect's own id
    int IDImage = 0;
    int dx = 0, dy = 0;     // offset of the picture
    int x = 0, y = 0;       // upper left corner of its tile
    int wOne = 0, hOne = 0; // size of the picture; 0 until it is known
    std::vector<Tile> Block;
    int wBlock = 0, hBlock = 0; // tiles that an effect blocks around its place
    int16_t idActor = 0;        // whom an effect belongs to

    virtual void paint(mGraphics&) {}
    virtual void update() {}

    // Whether the camera sees it. Finds out how large it is.
    bool isInScreen();
};

} // namespace duskhold
