#include "characters/Parts.h"
#include "common/FrameTable.h"
#include "common/Section.h"
#include "common/Sheet.h"

#include <numeric>

// Draws people in parts, as the practice server sends them: <folder>/practice/part/x<zoom>/<kind>_<id>.png, and
// beside it as .bytes what the reply carries after the picture. Pictures that the client asks for by one number
// lie in <folder>/practice/image/x<zoom>/<number>.png.
using namespace duskhold::drawing;

namespace {

using Bytes = std::vector<unsigned char>;

constexpr int COLOURS = 256;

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
void parts(Sheets& sheets, int kind, const std::vector<int>& ids, const Window& window, int frames,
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
void blows(Sheets& sheets, const std::filesystem::path& folder) {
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
        writeBytes(folder / (name + "_data.bytes"), data);
    }
}

constexpr int OVERLAY_KIND = 113, TITLE = 10;

// For each cycle and view six frames, one for each animation frame.
void overlays(Sheets& sheets) {
    for (const Overlay& overlay : OVERLAYS) {
        const auto& [x, y, width, height] = overlay.window;
        std::vector<Box> boxes;
        std::vector<std::vector<Piece>> frames;
        for (int row = 0; row < OVERLAY_CYCLES * VIEWS; row++) {
            for (int moment = 0; moment < MOMENTS; moment++)
                boxes.push_back({moment * width, row * height, width, height});
            for (int frame = 0; frame < 6; frame++)
                frames.push_back({{x, y + (frame == 1), row * MOMENTS + ANIMATION[frame], overlay.isBehind}});
        }
        const std::string name = std::to_string(OVERLAY_KIND) + "_" + std::to_string(overlay.id);
        sheets.data(name, attachedAnimation(boxes, frames));
        sheets.grid(name, width, height, MOMENTS, OVERLAY_CYCLES * VIEWS, [&overlay](Pen& pen, int cell) {
            constexpr int rows = OVERLAY_CYCLES * VIEWS;
            const int row = cell % rows;
            pen.moved(-overlay.window.x, -overlay.window.y, [&] {
                overlay.draw(pen, static_cast<View>(row % VIEWS), static_cast<Moment>(cell / rows), row / VIEWS);
            });
        });
    }
    std::vector<Box> boxes;
    std::vector<std::vector<Piece>> frames;
    for (int frame = 0; frame < TITLE_FRAMES; frame++) {
        boxes.push_back({0, frame * TITLE_HEIGHT, TITLE_WIDTH, TITLE_HEIGHT});
        frames.push_back({{-TITLE_WIDTH / 2, -TITLE_HEIGHT - 14, frame}});
    }
    const std::string name = std::to_string(OVERLAY_KIND) + "_" + std::to_string(TITLE);
    sheets.data(name, attachedAnimation(boxes, frames));
    sheets.strip(name, TITLE_WIDTH, TITLE_HEIGHT, TITLE_FRAMES, drawTitle);
}

constexpr int MONSTER_IMAGES = 1000, VILLAGER_IMAGES = 3000, PORTRAIT_IMAGES = 3500;
constexpr int MAIDEN = 133; // walks behind whoever escorts her

constexpr int ITEM_IMAGES = 2000;

void equipment(Sheets& images) {
    for (int icon = 0; icon < EQUIPMENT_ICONS; icon++)
        images.picture(std::to_string(ITEM_IMAGES + icon), ICON_SIZE, ICON_SIZE,
                       [icon](Pen& pen) { drawEquipment(pen, icon); });
}

void villagers(Sheets& images) {
    for (int id = 0; id < VILLAGERS; id++) {
        images.strip(std::to_string(VILLAGER_IMAGES + id), VILLAGER_WIDTH, VILLAGER_HEIGHT, VILLAGER_FRAMES,
                     [id](Pen& pen, int frame) {
                         pen.moved(VILLAGER_WIDTH / 2.0, VILLAGER_HEIGHT - 3,
                                   [&] { drawVillager(pen, id, frame); });
                     });
        images.picture(std::to_string(PORTRAIT_IMAGES + id), PORTRAIT_WIDTH, PORTRAIT_HEIGHT,
                       [id](Pen& pen) { drawPortrait(pen, id); });
    }
    // Three columns, from the side, from the front and from behind: two frames at rest and three walking.
    images.grid(std::to_string(MONSTER_IMAGES + MAIDEN), 40, 48, 3, 5, [](Pen& pen, int cell) {
        constexpr View VIEW[] = {SIDE, FRONT, BACK};
        constexpr Moment WALK[] = {STANDING, STANDING, STEP, STANDING, OTHER_STEP};
        pen.moved(20, 45, [&] {
            drawPerson(pen, {18, 1, 11, 11}, VIEW[cell / 5], WALK[cell % 5], cell % 5 == 1);
        });
    });
}

} // namespace

void drawSection(const std::filesystem::path& folder) {
    auto upTo = [](int count) {
        std::vector<int> ids(count);
        std::iota(ids.begin(), ids.end(), 0);
        return ids;
    };
    Sheets sheets(folder / "practice" / "part", COLOURS);
    auto moments = [](void (*draw)(Pen&, int, View, Moment)) {
        return [=](Pen& pen, int id, View view, int frame) { draw(pen, id, view, static_cast<Moment>(frame)); };
    };
    auto still = [](void (*draw)(Pen&, int, View)) {
        return [=](Pen& pen, int id, View view, int) { draw(pen, id, view); };
    };
    parts(sheets, 0, upTo(CALLINGS * OUTFIT_GRADES), LEG_WINDOW, MOMENTS, Follows::GROUND, moments(drawLegs));
    parts(sheets, 1, upTo(CALLINGS * OUTFIT_GRADES), BODY_WINDOW, MOMENTS, Follows::BELT, moments(drawBody));
    parts(sheets, 2, upTo(HEADS), HEAD_WINDOW, 1, Follows::THROAT, still(drawHead));
    parts(sheets, 3, upTo(HATS), HAT_WINDOW, 1, Follows::THROAT, still(drawHat));
    parts(sheets, 4, {0, 1, 2, 3, 4, 5, 8, 9, 10, 11}, EYE_WINDOW, 1, Follows::THROAT, still(drawEyes));
    parts(sheets, 5, upTo(HAIRS), HAIR_WINDOW, 1, Follows::THROAT, still(drawHair));
    parts(sheets, 6, upTo(WINGS), WING_WINDOW, 2, Follows::THROAT, drawWings);
    weapons(sheets);
    overlays(sheets);
    sheets.drawAll();

    Sheets images(folder / "practice" / "image", COLOURS);
    villagers(images);
    equipment(images);
    images.drawAll();

    Sheets packaged(folder / "res", COLOURS);
    blows(packaged, folder / "res");
    packaged.drawAll();
}
