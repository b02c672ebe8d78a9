#include "Folders.h"
#include "automation/AutoZone2.h"
#include "practice/Ground.h"
#include "practice/Map.h"
#include "practice/Monsters.h"

#include <algorithm>
#include <set>

namespace duskhold::test {
namespace {

using practice::tile;
const practice::Pictures pictures(resourceFolder() / "practice");

TEST(MapsTest, HavePicturesForAllThatIsOnThem) {
    constexpr int monsters = 1000, villagers = 3000, portraits = 3500;
    for (const practice::Map& map : practice::maps()) {
        auto expect = [&](int picture) {
            EXPECT_TRUE(pictures.image(1, picture)) << map.name() << ": " << picture;
        };
        for (const auto& thing : map.scenery) expect(thing.name);
        for (const auto& pack : map.packs) expect(monsters + pack.monster);
        for (const auto& npc : map.npcs) {
            expect(villagers + npc.picture);
            expect(portraits + npc.picture);
        }
    }
}

// Their automatic play goes by the number of the map.
TEST(MapsTest, AskMoneyForASecondAreaWhereClientsExpectIt) {
    for (const practice::Map& map : practice::maps())
        EXPECT_EQ(map.hasPaidArea, map.areas > 1 && AutoZone2::IsPaidMap(map.id)) << map.name();
}

using Cell = std::pair<int, int>; // column and row
constexpr Cell sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

Cell beside(Cell cell, Cell side) { return {cell.first + side.first, cell.second + side.second}; }

// A map as somebody walks it who goes by keys, or lets his client find the way.
class Walk {
public:
    explicit Walk(const practice::Map& map) : map(map), ground(map, pictures) {}

    bool isFree(Cell cell) const { return ground.isFree(cell.first * tile, cell.second * tile); }

    std::set<Cell> reachedFrom(Cell start) const {
        std::set<Cell> reached;
        for (std::vector<Cell> open = {start}; !open.empty();) {
            const Cell cell = open.back();
            open.pop_back();
            if (!isFree(cell) || !reached.insert(cell).second) continue;
            for (Cell side : sides) open.push_back(beside(cell, side));
        }
        return reached;
    }

    // Where players come to this map.
    std::vector<Cell> arrivals() const {
        std::vector<Cell> cells;
        for (const practice::Map& other : practice::maps())
            for (const auto& exit : other.exits)
                if (exit.map == map.id) cells.push_back({exit.toColumn, exit.toRow});
        if (map.id == practice::HOMESTEAD) cells.push_back({16, 15});
        if (map.id == practice::VILLAGE) cells.push_back({20, 17});
        return cells;
    }

    bool isAtExit(Cell cell) const {
        return std::ranges::any_of(map.exits, [&](const auto& exit) {
            return std::abs(exit.column - cell.first) <= 1 && std::abs(exit.row - cell.second) <= 1;
        });
    }
    bool isOnEdge(Cell cell) const {
        constexpr int height = 2; // of somebody, who stands at the lower end of his picture
        return cell.first == 0 || cell.second < height || cell.first == map.columns() - 1 ||
               cell.second == map.rows() - 1;
    }

    const practice::Map& map;
    const practice::Ground ground;
};

std::string at(const practice::Map& map, Cell cell) {
    return map.name() + " at " + std::to_string(cell.first) + ", " + std::to_string(cell.second);
}

// Everybody can walk from each place where one arrives to each exit, and to whoever has something to say.
TEST(MapsTest, LeadEverywhere) {
    for (const practice::Map& map : practice::maps()) {
        const Walk walk(map);
        for (Cell arrival : walk.arrivals()) {
            const std::set<Cell> reached = walk.reachedFrom(arrival);
            for (const auto& exit : map.exits)
                EXPECT_TRUE(reached.contains({exit.column, exit.row})) << map.name() << " exit to " << exit.map;
            for (const auto& npc : map.npcs)
                EXPECT_TRUE(reached.contains({npc.column, npc.row})) << map.name() << ": " << npc.name;
            for (const auto& pack : map.packs)
                EXPECT_TRUE(reached.contains({pack.column, pack.row}))
                    << map.name() << ": monster " << pack.monster;
        }
    }
}

// Who walks by keys finds the roads free, no edge of the picture but at an exit, and in a village no corner,
// behind somebody or something, that he can only leave backwards.
TEST(MapsTest, CanBeWalkedByKeys) {
    for (const practice::Map& map : practice::maps()) {
        const Walk walk(map);
        const bool isInhabited = map.isVillage || map.id == practice::HOMESTEAD;
        for (Cell arrival : walk.arrivals())
            for (Cell cell : walk.reachedFrom(arrival)) {
                EXPECT_TRUE(!walk.isOnEdge(cell) || walk.isAtExit(cell)) << at(map, cell) << " one walks out";
                const auto ways =
                    std::ranges::count_if(sides, [&](Cell side) { return walk.isFree(beside(cell, side)); });
                EXPECT_TRUE(!isInhabited || ways > 1) << at(map, cell) << " one gets stuck";
            }
        for (const auto& exit : map.exits) {
            const Cell inwards{exit.column == 0                   ? 1
                               : exit.column == map.columns() - 1 ? -1
                                                                  : 0,
                               exit.row == 0                ? 1
                               : exit.row == map.rows() - 1 ? -1
                                                            : 0};
            constexpr int roadLength = 9;
            Cell cell{exit.column, exit.row};
            for (int step = 0; step < roadLength; step++, cell = beside(cell, inwards))
                EXPECT_TRUE(walk.isFree(cell)) << at(map, cell) << " something stands on the road";
        }
    }
}

} // namespace
} // namespace duskhold::test
