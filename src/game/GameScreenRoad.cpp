// The search for a way over the tiles of the map.
#include "game/GameScreen.h"

#include "app/GameCanvasScreens.h"
#include "game/LoadMap.h"

#include <algorithm>
#include <cstdlib>
#include <optional>
#include <queue>
#include <tuple>

namespace duskhold {

namespace {

struct Tile {
    int x, y;
    bool operator==(const Tile&) const = default;
};

constexpr Tile sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

int distance(Tile one, Tile other) { return std::abs(one.x - other.x) + std::abs(one.y - other.y); }

// Goes on from the tile that seems nearest to the goal, counting the steps behind it too.
class RoadSearch {
public:
    RoadSearch(const LoadMap& map, Tile start, Tile goal, int maxSize)
        : map(map), goal(goal), maxSize(maxSize), labels(map.mapType.size()) {
        if (!isInside(start) || !isInside(goal)) return;
        std::ranges::transform(map.mapType, labels.begin(), [](int kind) {
            return kind == LoadMap::T_MAP_STAND || kind == LoadMap::T_MAP_NULL ? WALL : UNSEEN;
        });
        label(start) = 1;
        isFound = search(start);
    }

    std::vector<int16_t> road() const {
        std::vector<int16_t> road;
        if (!isFound) return std::vector<int16_t>(maxSize + 1);
        Tile tile = goal;
        while (true) {
            road.push_back(static_cast<int16_t>(tile.x * 256 + tile.y));
            if (label(tile) == 1) return road;
            for (Tile side : sides) {
                Tile next{tile.x + side.x, tile.y + side.y};
                if (!isInside(next) || label(next) != label(tile) - 1) continue;
                tile = next;
                break;
            }
        }
    }

private:
    // Labels of tiles that no way has reached; others count the tiles up to them.
    static constexpr int WALL = -1, UNSEEN = 0;

    bool isInside(Tile tile) const { return tile.x >= 0 && tile.y >= 0 && tile.x < map.mapW && tile.y < map.mapH; }
    int& label(Tile tile) { return labels[tile.x + tile.y * map.mapW]; }
    int label(Tile tile) const { return labels[tile.x + tile.y * map.mapW]; }

    bool search(Tile current) {
        constexpr int mostSteps = 1000;
        for (int step = 0; step < mostSteps; ++step) {
            int next = label(current) + 1;
            if (next > maxSize) return false;
            std::optional<Tile> best = expand(current, next);
            if (auto waiting = nearestWaiting(); waiting && (!best || cost(*waiting) < cost(*best)))
                best = waiting;
            if (!best) return false;
            if (*best == goal) return true;
            current = *best;
        }
        return false;
    }

    // Labels the tiles beside this one; gives the one nearest to the goal.
    std::optional<Tile> expand(Tile tile, int next) {
        std::optional<Tile> best;
        for (Tile side : sides) {
            Tile beside{tile.x + side.x, tile.y + side.y};
            if (!isInside(beside) || label(beside) != UNSEEN) continue;
            label(beside) = next;
            waiting.emplace(cost(beside), beside.x, beside.y);
            if (!best || distance(beside, goal) < distance(*best, goal)) best = beside;
        }
        return best;
    }

    // Of the tiles from which the search can still go on.
    std::optional<Tile> nearestWaiting() {
        while (!waiting.empty()) {
            auto [cost, x, y] = waiting.top();
            for (Tile side : sides)
                if (Tile beside{x + side.x, y + side.y}; isInside(beside) && label(beside) == UNSEEN)
                    return Tile{x, y};
            waiting.pop();
        }
        return {};
    }

    int cost(Tile tile) const { return label(tile) + distance(tile, goal); }

    const LoadMap& map;
    const Tile goal;
    const int maxSize;
    std::vector<int> labels;
    // Cost, column, row: the lowest first.
    using Waiting = std::tuple<int, int, int>;
    std::priority_queue<Waiting, std::vector<Waiting>, std::greater<>> waiting;
    bool isFound = false;
};

} // namespace

std::vector<int16_t> GameScreen::updateFindRoad(int xF, int yF, int xTo, int yTo, int maxSize) {
    Tile start{xF, yF}, goal{xTo, yTo};
    if (distance(start, goal) <= 1) return {};
    return RoadSearch(*GameCanvas::loadmap(), start, goal, maxSize).road();
}

} // namespace duskhold
