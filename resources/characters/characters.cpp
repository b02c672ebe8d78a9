#include "characters/Parts.h"
#include "common/Section.h"
#include "common/Sheet.h"

// Draws people in parts, as the practice server sends them: <folder>/practice/part/x<zoom>/<kind>_<id>.png, and
// beside it as .bytes what the reply carries after the picture.
using namespace duskhold::drawing;

namespace {

using Bytes = std::vector<unsigned char>;

void put(Bytes& data, std::initializer_list<double> values) {
    for (double value : values) data.push_back(static_cast<unsigned char>(static_cast<int>(value)));
}

// The stored frame behind each of the six animation frames; the second is the first breathing out.
constexpr Moment ANIMATION[] = {STANDING, STANDING, STEP, OTHER_STEP, WIND_UP, STRIKE};

enum class Follows { GROUND, BELT, THROAT }; // what moves a part besides its own frames

// Where the client finds the frames in a part's picture: for the three stored views each frame's rectangle. Then
// where it puts them: for the four directions and six animation frames the offset from the ground point.
Bytes partData(const Window& window, int frames, Follows follows) {
    Bytes data;
    for (int view = 0; view < VIEWS; view++)
        for (int frame = 0; frame < frames; frame++)
            put(data,
                {1.0 * frame * window.width, 1.0 * view * window.height, 1.0 * window.width, 1.0 * window.height});
    for (int direction = 0; direction < 4; direction++)
        for (int frame = 0; frame < 6; frame++) {
            const Point way = lean(static_cast<View>(std::min(direction, 2)), ANIMATION[frame]);
            const double x = window.x + (follows == Follows::THROAT ? way.x : 0),
                         y = window.y + (follows == Follows::THROAT ? way.y : 0) +
                             (follows != Follows::GROUND && frame == 1 ? 1 : 0);
            put(data, {direction == 3 ? -x - window.width : x, y});
        }
    return data;
}

// Adds the parts of one kind. `draw` gets the id, the view and the number of the stored frame.
void parts(Sheets& sheets, int kind, std::initializer_list<int> ids, const Window& window, int frames,
           Follows follows, const std::function<void(Pen&, int, View, int)>& draw) {
    for (int id : ids) {
        const std::string name = std::to_string(kind) + "_" + std::to_string(id);
        sheets.grid(name, window.width, window.height, frames, VIEWS, [=](Pen& pen, int cell) {
            pen.moved(-window.x, -window.y, [&] { draw(pen, id, static_cast<View>(cell % VIEWS), cell / VIEWS); });
        });
        sheets.data(name, partData(window, frames, follows));
    }
}

constexpr int WEAPON_KINDS = 50; // the first of four part kinds

// A weapon's four pictures lie side by side. For each direction: its place for the first, second and later
// animation frames, then the left edge and width of its picture.
void weapons(Sheets& sheets) {
    const auto& [x, y, width, height] = WEAPON_WINDOW;
    Bytes data;
    for (int direction = 0; direction < 4; direction++)
        put(data, {1.0 * x, 1.0 * y, 1.0 * x, y + 1.0, 1.0 * x, y - 1.0, 1.0 * direction * width, 1.0 * width});
    for (int calling = 0; calling < CALLINGS; calling++)
        for (int grade = 0; grade < GRADES; grade++) {
            const std::string name = std::to_string(WEAPON_KINDS + calling) + "_" + std::to_string(grade);
            sheets.grid(name, width, height, 4, 1, [=](Pen& pen, int direction) {
                pen.moved(-WEAPON_WINDOW.x, -WEAPON_WINDOW.y, [&] { drawWeapon(pen, calling, grade, direction); });
            });
            sheets.data(name, data);
        }
}

// Packaged: a calling's blows, one column for each direction. For each direction and each of eight frames (the
// first four are empty): where the frame lies in the picture, its offset from the ground point and its size.
void blows(Sheets& sheets) {
    constexpr const char* FOLDERS[CALLINGS] = {"kiem", "songkiem", "phapsu", "sung"};
    const auto& [x, y, width, height] = BLOW_WINDOW;
    Bytes data;
    for (int direction = 0; direction < 4; direction++) {
        data.resize(data.size() + 4 * 6);
        for (int frame = 0; frame < BLOW_FRAMES; frame++)
            put(data,
                {1.0 * direction * width, 1.0 * frame * height, 1.0 * x, 1.0 * y, 1.0 * width, 1.0 * height});
    }
    for (int calling = 0; calling < CALLINGS; calling++) {
        const std::string name = std::string("wps/") + FOLDERS[calling] + "/0";
        sheets.grid(name, width, height, 4, BLOW_FRAMES, [=](Pen& pen, int cell) {
            pen.moved(-BLOW_WINDOW.x, -BLOW_WINDOW.y,
                      [&] { drawBlow(pen, calling, cell / BLOW_FRAMES, cell % BLOW_FRAMES); });
        });
        sheets.data(name + "_data", data);
    }
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    Sheets sheets(folder / "practice" / "part");
    const std::initializer_list<int> clothes = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11};
    auto moments = [](void (*draw)(Pen&, int, View, Moment)) {
        return [=](Pen& pen, int id, View view, int frame) { draw(pen, id, view, static_cast<Moment>(frame)); };
    };
    auto still = [](void (*draw)(Pen&, int, View)) {
        return [=](Pen& pen, int id, View view, int) { draw(pen, id, view); };
    };
    parts(sheets, 0, clothes, LEG_WINDOW, MOMENTS, Follows::GROUND, moments(drawLegs));
    parts(sheets, 1, clothes, BODY_WINDOW, MOMENTS, Follows::BELT, moments(drawBody));
    parts(sheets, 2, {0, 1, 2, 3}, HEAD_WINDOW, 1, Follows::THROAT, still(drawHead));
    parts(sheets, 3, clothes, HAT_WINDOW, 1, Follows::THROAT, still(drawHat));
    parts(sheets, 4, {0, 1, 2, 3, 4, 5, 8, 9, 10, 11}, EYE_WINDOW, 1, Follows::THROAT, still(drawEyes));
    parts(sheets, 5, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}, HAIR_WINDOW, 1, Follows::THROAT, still(drawHair));
    parts(sheets, 6, {0, 1, 2, 3}, WING_WINDOW, 2, Follows::THROAT, drawWings);
    weapons(sheets);
    sheets.drawAll();

    Sheets packaged(folder / "res");
    blows(packaged);
    packaged.drawAll();
}
