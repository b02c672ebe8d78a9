/*
 * Builds the map data of the village as bytes: one for each tile, and a list of scenery and
 * animations. tiles() derives each tile from the signs at its four corners in GROUND, so redrawing
 * the text is enough to move a path or a shore. scenery() writes out the two tables below. Nothing
 * is kept between calls, and the same bytes come out each time.
 */
#include "practice/Village.h"

#include "platform/myWriter.h"
#include "resources/animations/Names.h"
#include "resources/scenery/Names.h"

#include <array>
#include <stdexcept>
#include <string_view>

namespace duskhold::practice {

namespace {

// One sign for each corner of a tile: grass, a path (=), water (~) or higher ground (^).
constexpr std::string_view GROUND = R"(
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^^
^^^^^^^^^^^^^               ^^^^^^^^^^^^^
^^^^^^^                             ^^^^^
^^^^                                  ^^^
^^^                                    ^^
^^                                     ^^
^^                                     ^^
^^                                     ^^
^^           ==      ==     ==         ^^
^            ==      ==     ==          ^
             ==================          
             ==================          
================================         
================================         
               ===========               
               ===========   ~~~~~~      
                ========    ~~~~~~~~~    
        ==         ==      ~~~~~~~~~~~   
        ==         ==      ~~~~~~~~~~~~  
        =============      ~~~~~~~~~~~~  
        =============       ~~~~~~~~~~   
                   ==         ~~~~~~     
                   ==                    
                   ==                    
                   ==                    
                   ==                    
)";

// The tiles of the set that compose each kind of ground: the first of thirteen pieces.
constexpr int FIRST_PATH = 4, FIRST_WATER = 18, FIRST_HIGH = 31;

// The number of the piece by the corners that belong to the area: 1 top left, 2 top right, 4 bottom left, 8 bottom
// right. No piece joins two opposite corners.
constexpr std::array PIECES = {-1, 8, 6, 7, 2, 5, -1, 9, 0, -1, 3, 10, 1, 11, 12, 4};

// The text begins with a line break, hence the 1. A line holds one corner more than there are
// tiles, plus its own line break, hence COLUMNS + 2. Spaces at the end of a line count too: a line
// of another length would shift all the rows below it.
char cornerAt(int column, int row) { return GROUND.at(1 + row * (Village::COLUMNS + 2) + column); }

// Neighbouring tiles read the same corners along their common edge, which makes their pieces fit
// together. The result is a number in the tile set.
int tileAt(int column, int row) {
    const char corners[] = {cornerAt(column, row), cornerAt(column + 1, row), cornerAt(column, row + 1),
                            cornerAt(column + 1, row + 1)};
    // The first sign found at any corner decides, so a path goes before water and water before
    // higher ground; corners with another sign then count as not covered.
    for (auto [sign, first] : {std::pair{'=', FIRST_PATH}, {'~', FIRST_WATER}, {'^', FIRST_HIGH}}) {
        int covered = 0;
        // Each corner sets one bit. With a path at the two bottom corners only, covered is 4 + 8 =
        // 12, PIECES[12] is 1 and the tile is 4 + 1 = 5. With all four it is 15, which gives piece
        // 4 and tile 8.
        for (int corner = 0; corner < 4; corner++) covered |= (corners[corner] == sign) << corner;
        if (!covered) continue;
        // Happens for 6 and 9, where only two opposite corners are covered. The drawing has to be
        // changed then, for instance by widening the path by one corner.
        if (PIECES[covered] < 0) throw std::logic_error("the village has a tile that there is no piece for");
        return first + PIECES[covered];
    }
    // Mostly plain grass, here and there a tuft or a flower.
    unsigned scattered = column * 374761393u + row * 668265263u;
    // Mixes column and row into a number that looks random but is the same each time, so the grass
    // doesn't change between calls. Unsigned arithmetic may wrap around here; the shift leaves the
    // top eight bits, 0 to 255.
    scattered = (scattered ^ scattered >> 13) * 1274126177u >> 24;
    // Of the 256 values, 16 give tile 3, the next 40 tile 2 and the remaining 200 tile 1.
    return scattered < 16 ? 3 : scattered < 56 ? 2 : 1;
}

// scenery() takes the count from the size of the table, so a thing can be added or removed here
// alone.
constexpr struct {
    scenery::Name name;
    int column, row;
} SCENERY[] = {
    {scenery::INN, 13, 9},
    {scenery::TOWN_HALL, 22, 8},
    {scenery::SMITHY, 29, 8},
    {scenery::RED_COTTAGE, 6, 10},
    {scenery::THATCHED_COTTAGE, 9, 17},
    {scenery::APOTHECARY, 36, 10},
    {scenery::WINDMILL, 3, 21},
    {scenery::CHAPEL, 35, 6},
    {scenery::BLUE_COTTAGE, 14, 24},
    {scenery::FOUNTAIN, 20, 14},
    {scenery::FRUIT_STALL, 16, 13},
    {scenery::CLOTH_STALL, 25, 13},
    {scenery::STREET_LAMP, 18, 10},
    {scenery::STREET_LAMP, 25, 10},
    {scenery::STREET_LAMP, 15, 16},
    {scenery::STREET_LAMP, 25, 16},
    {scenery::ROOFED_WELL, 11, 12},
    {scenery::SIGNPOST, 21, 18},
    {scenery::BENCH, 23, 16},
    {scenery::BARRELS, 16, 10},
    {scenery::CRATES, 32, 9},
    {scenery::FIREWOOD, 32, 10},
    {scenery::PIER, 31, 17},
    {scenery::BOAT, 34, 19},
    {scenery::WATER_LILIES, 29, 19},
    {scenery::RUSHES, 27, 16},
    {scenery::RUSHES, 37, 21},
    {scenery::OAK, 17, 18},
    {scenery::GREAT_OAK, 27, 15},
    {scenery::APPLE_TREE, 12, 19},
    {scenery::APPLE_TREE, 14, 18},
    {scenery::BIRCH, 24, 19},
    {scenery::WILLOW, 26, 22},
    {scenery::OAK, 9, 8},
    {scenery::FIR, 18, 5},
    {scenery::TALL_FIR, 26, 5},
    {scenery::FIR, 16, 4},
    {scenery::FIR, 10, 6},
    {scenery::TALL_FIR, 4, 7},
    {scenery::CHERRY_TREE, 26, 9},
    {scenery::BIRCH, 38, 14},
    {scenery::OAK, 37, 12},
    {scenery::OAK, 3, 16},
    {scenery::BERRY_BUSH, 23, 21},
    {scenery::BUSH, 17, 21},
    {scenery::ROSE_BUSH, 18, 9},
    {scenery::ROSE_BUSH, 25, 9},
    {scenery::WHITE_FLOWERS, 13, 16},
    {scenery::RED_FLOWERS, 16, 19},
    {scenery::RED_FLOWERS, 24, 17},
    {scenery::WHITE_FLOWERS, 22, 23},
    {scenery::TALL_GRASS, 26, 20},
    {scenery::FERN, 17, 24},
    {scenery::TOADSTOOLS, 28, 23},
    {scenery::ROCKS, 24, 24},
    {scenery::HAYSTACK, 6, 22},
    {scenery::SCARECROW, 9, 23},
    {scenery::LONG_FENCE, 12, 17},
    {scenery::LONG_FENCE, 6, 18},
    {scenery::CART, 10, 13},
    {scenery::TALL_FIR, 36, 23},
    {scenery::FIR, 33, 24},
    {scenery::OAK, 30, 25},
};

// What moves there: over and over, or with one chance in `rarely` in each tick.
constexpr struct {
    // With 0 in `rarely` the animation repeats without chance; the hen with 90 moves in one tick
    // of 90 on average.
    animation::Name name;
    int column, row, rarely;
} ANIMATIONS[] = {
    {animation::TORCH, 18, 20, 0}, {animation::TORCH, 22, 20, 0}, {animation::HEN, 8, 20, 90},
    {animation::HEN, 10, 22, 60},  {animation::HEN, 11, 23, 120}, {animation::CAT, 33, 13, 80},
    {animation::MOUSE, 5, 23, 70}, {animation::FROG, 27, 18, 50}, {animation::FROG, 38, 20, 70},
};

} // namespace

// Three bytes come first, then the tiles row by row from the top, each row from left to right: 3 +
// COLUMNS * ROWS bytes in all. Throws if the drawing needs a piece that doesn't exist.
Bytes Village::tiles() {
    myWriter out;
    out.writeByte(COLUMNS);
    out.writeByte(ROWS);
    out.writeByte(0); // the tile set
    for (int row = 0; row < ROWS; row++)
        for (int column = 0; column < COLUMNS; column++) out.writeByte(tileAt(column, row));
    return out.takeData();
}

// Two lists, each after its count: scenery as three shorts an entry, animations as two texts an
// entry.
Bytes Village::scenery() {
    myWriter out;
    out.writeShort(std::size(SCENERY));
    for (const auto& [name, column, row] : SCENERY)
        for (int value : {int(name), column, row}) out.writeShort(value);
    auto writeText = [&](const std::string& text) {
        // The length has a single byte, so a text may have 255 bytes at most. Eight small numbers
        // stay far below that.
        out.writeByte(static_cast<int>(text.size()));
        out.write({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    };
    out.writeShort(std::size(ANIMATIONS));
    for (const auto& [name, column, row, rarely] : ANIMATIONS) {
        constexpr int middle = 12, foot = 22, repeat = 1, repeatByChance = 4;
        std::string definition;
        // The order of these eight values is the format, joined by semicolons. The first torch
        // ends in 18;20;12;22;1;0 after its name twice, the first hen in 8;20;12;22;4;90.
        for (int value :
             {int(name), int(name), column, row, middle, foot, rarely ? repeatByChance : repeat, rarely})
            definition += (definition.empty() ? "" : ";") + std::to_string(value);
        writeText(""); // a name that nobody reads
        writeText(definition);
    }
    return out.takeData();
}

} // namespace duskhold::practice
