#include "practice/Map.h"

#include "platform/myWriter.h"
#include "practice/maps/Places.h"
#include "texts/Rows.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <set>
#include <stdexcept>

namespace duskhold::practice {

namespace {

// Where each kind of ground begins in a tile set: plain tiles come first, and each other kind has thirteen pieces.
// From `wall` on nobody can pass.
struct Terrain {
    int plains, path, water, high, wall;
};
const Terrain& terrainOf(int tileSet) {
    constexpr int firstLater = 9, none = 0;
    static constexpr Terrain COMMON = {3, 4, 18, 31, 31}, COAST = {2, none, 5, 26, 5},
                             HIGHLAND = {3, 4, 21, 40, 21}, ARENA = {3, 4, 26, 39, 26};
    if (tileSet < firstLater) return COMMON;
    switch (tileSet) {
    case 10: return COAST;
    case 11: return HIGHLAND;
    case 14: return ARENA;
    default: throw std::out_of_range("no map has used the tile set " + std::to_string(tileSet));
    }
}

// The number of the piece by the corners that belong to the area: 1 top left, 2 top right, 4 bottom left, 8 bottom
// right. No piece joins two opposite corners.
constexpr std::array PIECES = {-1, 8, 6, 7, 2, 5, -1, 9, 0, -1, 3, 10, 1, 11, 12, 4};

} // namespace

const std::vector<std::string>& placeNames() {
    static const std::vector<std::string> names = [] {
        std::vector<std::string> all;
        for (const Line& line : std::ranges::find(listRows, &Texts::mapName, &ListRow::field)->lines)
            all.push_back(line[Language::Vietnamese]);
        return all;
    }();
    return names;
}

// The ground has a corner more than there are tiles, and each line ends with a line feed, the one before the first
// too.
int Map::columns() const { return static_cast<int>(ground.find('\n', 1)) - 2; }
int Map::rows() const { return static_cast<int>(std::ranges::count(ground, '\n')) - 2; }

int Map::tileAt(int column, int row) const {
    for (const Patch& patch : patches)
        if (column >= patch.column && column < patch.column + patch.columns && row >= patch.row &&
            row < patch.row + patch.rows)
            return patch.tile;
    const Terrain& terrain = terrainOf(tileSet);
    auto cornerAt = [&](int x, int y) { return ground.at(1 + y * (columns() + 2) + x); };
    const char corners[] = {cornerAt(column, row), cornerAt(column + 1, row), cornerAt(column, row + 1),
                            cornerAt(column + 1, row + 1)};
    for (auto [sign, first] : {std::pair{'=', terrain.path}, {'~', terrain.water}, {'^', terrain.high}}) {
        int covered = 0, plain = 0;
        for (int corner = 0; corner < 4; corner++) {
            covered |= (corners[corner] == sign) << corner;
            plain |= (corners[corner] == ' ') << corner;
        }
        if (!covered) continue;
        // Each piece leads to plain ground, never to another kind.
        const bool isMixed = (covered | plain) != PIECES.size() - 1;
        if (isMixed || PIECES[covered] < 0)
            throw std::logic_error(name() + " has a tile that there is no piece for");
        return first + PIECES[covered];
    }
    // Mostly plain grass, here and there a tuft or a flower.
    unsigned scattered = column * 374761393u + row * 668265263u;
    scattered = (scattered ^ scattered >> 13) * 1274126177u >> 24;
    return std::min(terrain.plains, scattered < 16 ? 3 : scattered < 56 ? 2 : 1);
}

bool Map::isWall(int tile) const { return tile >= terrainOf(tileSet).wall; }

bool Map::crossesName(int x, int y) const {
    constexpr int beside = 60, above = 24, below = 14; // an NPC's own stands a little higher
    return std::ranges::any_of(npcs, [=](const Npc& npc) {
        const int down = y - npc.row * tile;
        return std::abs(x - npc.column * tile) < beside && down > -above && down < below;
    });
}

Bytes Map::tiles() const {
    myWriter out;
    for (int value : {columns(), rows(), tileSet}) out.writeByte(value);
    for (int row = 0; row < rows(); row++)
        for (int column = 0; column < columns(); column++) out.writeByte(tileAt(column, row));
    return out.takeData();
}

Bytes Map::standing() const {
    myWriter out;
    out.writeShort(static_cast<int>(scenery.size()));
    for (const auto& [name, column, row] : scenery)
        for (int value : {name, column, row}) out.writeShort(value);
    auto writeText = [&](const std::string& text) {
        out.writeByte(static_cast<int>(text.size()));
        out.write({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    };
    out.writeShort(static_cast<int>(animations.size()));
    for (const auto& [name, column, row, rarely] : animations) {
        constexpr int middle = 12, foot = 22, repeat = 1, repeatByChance = 4;
        std::string definition;
        for (int value : {name, name, column, row, middle, foot, rarely ? repeatByChance : repeat, rarely})
            definition += (definition.empty() ? "" : ";") + std::to_string(value);
        writeText(""); // a name that nobody reads
        writeText(definition);
    }
    return out.takeData();
}

namespace {
// Clients know everybody on a map by his number.
std::vector<Map> checked(std::vector<Map> all) {
    for (const Map& map : all) {
        std::set<int> numbers;
        auto add = [&](const auto& somebody) {
            if (!numbers.insert(somebody.id).second)
                throw std::logic_error(map.name() + " has two NPCs " + std::to_string(somebody.id));
        };
        std::ranges::for_each(map.npcs, add);
        std::ranges::for_each(map.pedlars, add);
    }
    return all;
}
} // namespace

const std::vector<Map>& maps() {
    static const std::vector<Map> all =
        checked({homestead(), village(), meadow(), highland(), arena(), duelGround(), harbour(), island(),
                 castle(), southCamp(), eastCamp(), southFort(), eastFort()});
    return all;
}

const Map& mapOf(int id) {
    auto found = std::ranges::find(maps(), id, &Map::id);
    if (found == maps().end()) throw std::out_of_range("there is no map " + std::to_string(id));
    return *found;
}

} // namespace duskhold::practice
