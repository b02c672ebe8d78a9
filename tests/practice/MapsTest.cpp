#include "Folders.h"
#include "practice/Ground.h"
#include "practice/Map.h"
#include "practice/Monsters.h"

#include <set>

namespace duskhold::test {
namespace {

using practice::tile;
const practice::Pictures pictures(resourceFolder() / "practice");

TEST(MapsTest, HavePicturesForAllThatIsOnThem) {
    constexpr int monsters = 1000, villagers = 3000, portraits = 3500;
    for (const practice::Map& map : practice::maps()) {
        auto expect = [&](int picture) { EXPECT_TRUE(pictures.image(1, picture)) << map.name << ": " << picture; };
        for (const auto& thing : map.scenery) expect(thing.name);
        for (const auto& pack : map.packs) expect(monsters + pack.monster);
        for (const auto& npc : map.npcs) {
            expect(villagers + npc.picture);
            expect(portraits + npc.picture);
        }
    }
}

// Everybody can walk from each place where one arrives to each exit, and to whoever has something to say.
TEST(MapsTest, LeadEverywhere) {
    for (const practice::Map& map : practice::maps()) {
        const practice::Ground ground(map, pictures);
        std::vector<std::pair<int, int>> arrivals;
        for (const practice::Map& other : practice::maps())
            for (const auto& exit : other.exits)
                if (exit.map == map.id) arrivals.push_back({exit.toColumn, exit.toRow});
        for (auto [column, row] : arrivals) {
            std::set<std::pair<int, int>> reached;
            std::vector<std::pair<int, int>> open = {{column, row}};
            while (!open.empty()) {
                auto [x, y] = open.back();
                open.pop_back();
                if (!ground.isFree(x * tile, y * tile) || !reached.insert({x, y}).second) continue;
                for (auto [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) open.push_back({x + dx, y + dy});
            }
            for (const auto& exit : map.exits)
                EXPECT_TRUE(reached.contains({exit.column, exit.row})) << map.name << " exit to " << exit.map;
            for (const auto& npc : map.npcs)
                EXPECT_TRUE(reached.contains({npc.column, npc.row})) << map.name << ": " << npc.name;
            for (const auto& pack : map.packs)
                EXPECT_TRUE(reached.contains({pack.column, pack.row})) << map.name << ": monster " << pack.monster;
        }
    }
}

} // namespace
} // namespace duskhold::test
