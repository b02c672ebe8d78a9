/*
 * Gives tests a client whose map is written as rows of text or made as an open square, and ways to
 * put objects on it. Both ways of drawing overwrite the size and tiles of the shared LoadMap; the
 * objects go into the shared list of GameScreen, so a test draws its map and then fills it.
 */
#pragma once

#include "app/Client.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "world/Other_Players.h"

#include <string_view>

namespace duskhold::test {

// A client on a small map, drawn with a character for each tile: '.' is free, '#' blocked, '~' water.
class Field : public testing::Test {
protected:
    static constexpr int tile = LoadMap::wTile;

    void draw(std::initializer_list<std::string_view> rows) {
        LoadMap& map = *LoadMap::me();
        // The width comes from the first row alone, so there must be one, and the others need the
        // same length to stay in line.
        map.mapW = static_cast<int>(rows.begin()->size());
        map.mapH = static_cast<int>(rows.size());
        map.maxWMap = map.mapW * tile;
        map.maxHMap = map.mapH * tile;
        map.mapType.clear();
        for (std::string_view row : rows)
            for (char c : row) map.mapType.push_back(c == '.' ? 0 : c == '~' ? 2 : 1);
    }
    void drawMeadow(int side) {
        LoadMap& map = *LoadMap::me();
        map.mapW = map.mapH = side;
        map.maxWMap = map.maxHMap = side * tile;
        map.mapType.assign(side * side, LoadMap::T_MAP_NORMAL);
    }

    template <class Object, class... Arguments> Ref<Object> put(const Arguments&... arguments) {
        auto object = make<Object>(arguments...);
        GameScreen::Vecplayers().addElement(object);
        return object;
    }
    Ref<MainObject> putPlayer(int x, int y, int id = 1) {
        return put<Other_Players>(id, MainObject::CAT_PLAYER, "", x, y);
    }

    Client client;
};

} // namespace duskhold::test
