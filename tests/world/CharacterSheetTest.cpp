// Characters as the client paints them, with the parts that the practice server sends. DUSKHOLD_SHOTS saves the
// sheets, at three zoom levels.
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "app/MsgDialog.h"
#include "game/GameScreen.h"
#include "login/Road.h"
#include "practice/Player.h"
#include "skills/SplashSkill.h"
#include "social/MainClan.h"
#include "social/MainParty.h"
#include "social/PopupChat.h"
#include "world/CharPartInfo.h"
#include "world/Other_Players.h"
#include "world/Player.h"

#include <cstdlib>
#include <set>

namespace duskhold::test {
namespace {

constexpr int ground = 0x6F8F5F;

// Characters in rows and columns, each in a cell of its own.
class Sheet : public MainScreen {
public:
    // The grid covers at most 470 by 300 logical pixels, which fits the smallest screens of
    // zooms(): 480 by 320 at zoom 1 and 512 by 300 at zoom 2. Integer division makes nine columns
    // 52 pixels wide and six columns 78.
    explicit Sheet(int columns, int rows = 4) : columns(columns), width(470 / columns), height(300 / rows) {}

    // Adds a beginner of a class.
    MainObject& add(int clazz) {
        // The size before adding is the number of the cell, so index and cell stay the same, which
        // show() relies on. Cell 7 of six columns and four rows has its character at x = 78 + 39 =
        // 117 and y = 75 + 75 - 12 = 138.
        const int cell = characters.size();
        auto character =
            make<Other_Players>(cell, MainObject::CAT_PLAYER, "", left(cell) + width / 2, top(cell) + height - 12);
        character->clazz = static_cast<int8_t>(clazz);
        character->body = character->leg = clazz;
        character->hat = -1;
        character->weaponType = 0;
        character->setInfo(clazz, clazz, clazz);
        characters.addElement(character);
        return *character;
    }

    int left(int cell) const { return cell % columns * width; }
    int top(int cell) const { return cell / columns * height; }

    void paint(mGraphics& g) override {
        GameCanvas::resetTrans(g);
        // One colour behind the whole sheet, so that no cut differs from another by its
        // background.
        fill(0, 0, GameCanvas::w(), GameCanvas::h(), ground, g);
        for (const auto& character : characters) character->paintPlayer(g, nameColor);
        MainObject::paintFocus(g);
        for (const auto& character : characters)
            if (character->chat) character->chat->paint(g);
    }

    const int columns, width, height; // logical pixels
    int nameColor = -1;
    mVector<Ref<MainObject>> characters;
};

constexpr int tired = 3; // the eyes of somebody who is nearly dead

using Change = std::function<void(MainObject&)>;

// Brings the character into a blow; the number of ticks decides how far it has got. clazz must be
// set before, because it chooses the splash.
void strike(MainObject& character, int ticks) {
    character.PlashNow = make<SplashSkill>();
    character.PlashNow->setPlash(character.clazz == MainObject::XATHU ? SplashSkill::PLASH_SUNG_MIN_6
                                                                      : SplashSkill::PLASH_MIN_6);
    character.beginFire();
    for (int tick = 0; tick < ticks; ++tick) character.updateActionPerson();
}

const std::vector<Change> poses = {
    [](MainObject&) {}, // stands
    [](MainObject& c) { c.frame = 2; },
    [](MainObject& c) { c.frame = 3; },
    [](MainObject& c) { strike(c, 2); },
    [](MainObject& c) { strike(c, 8); },
    [](MainObject& c) { strike(c, 10); },
    [](MainObject& c) { c.eye = tired; },
    [](MainObject& c) { c.Action = MainObject::AC_DIE; },
    [](MainObject& c) {
        c.typeMount = c.clazz;
        // A sheet paints its characters but doesn't update them, so the mount gets its tick here.
        c.update();
    },
};

struct Look {
    int clazz;
    Change change;
};

// Builds 83 looks: 56 in the direction a new character has, and 9 for each of three directions.
// After the four plain beginners, a look must change something that can be seen, or show() finds
// the same cell twice.
std::vector<Look> wardrobe() {
    std::vector<Look> looks;
    // Both ends count, and id % 4 is the class, so 4 to 11 gives each class two looks. The inner
    // lambda copies `change` and `id`, since it runs after this function has returned.
    auto add = [&](int first, int last, auto change) {
        for (int id = first; id <= last; ++id)
            looks.push_back({id % 4, [=](MainObject& character) { change(character, id); }});
    };
    add(0, 3, [](MainObject&, int) {});
    add(4, 11, [](MainObject& c, int id) { c.hair = id; });
    // Shifted by one so that nobody gets the number of his own class: class 0 takes 1, class 3
    // takes 0. The eyes below do the same from 8 on.
    add(0, 3, [](MainObject& c, int id) { c.head = (id + 1) % 4; });
    add(0, 3, [](MainObject& c, int id) { c.eye = 8 + (id + 1) % 4; });
    add(4, 19, [](MainObject& c, int id) { c.body = c.leg = id; });
    add(0, 11, [](MainObject& c, int id) { c.hat = id; });
    add(4, 11, [](MainObject& c, int id) { c.weaponType = id / 4; });
    for (int direction : {MainObject::DIR_DOWN, MainObject::DIR_UP, MainObject::DIR_RIGHT}) {
        add(0, 3, [=](MainObject& c, int id) { c.Direction = direction, c.wing = id; });
        // Where first and last are equal, the id serves only to choose the class: 0, 1, 2, 3 and 0
        // again.
        add(0, 0, [=](MainObject& c, int) { c.Direction = direction, c.idPhiPhong = 1; });
        add(1, 1, [=](MainObject& c, int) { c.Direction = direction, c.idPhiPhong = 2, c.wing = 0; });
        add(2, 2, [=](MainObject& c, int) { c.Direction = direction, c.idMatna = 3; });
        add(3, 3, [=](MainObject& c, int) { c.Direction = direction, c.idHorse = 20, c.frame = 3; });
        add(0, 0, [=](MainObject& c, int) { c.Direction = direction, c.idName = 10; });
    }
    return looks;
}

// The pixels of a cell.
std::string cut(const host::Texture& picture, const Sheet& sheet, int cell) {
    // The sheet reckons in logical pixels, the texture in real ones. At zoom 2, cell 7 of a sheet
    // with six columns and four rows starts at 156, 150 and gives 150 rows of 156 pixels.
    const int zoom = mGraphics::zoomLevel(), left = sheet.left(cell) * zoom, top = sheet.top(cell) * zoom;
    std::string pixels;
    // Row by row, since the texture is wider than the cell. The length is given, so zero bytes
    // don't end the string.
    for (int y = 0; y < sheet.height * zoom; ++y)
        pixels.append(reinterpret_cast<const char*>(&picture.pixels()[(top + y) * picture.width() + left]),
                      sheet.width * zoom * sizeof(host::Pixel));
    return pixels;
}

// `zoom` only goes into the name of the test; the screen is made from the other three, and the
// cuts are reckoned with mGraphics::zoomLevel().
struct Zoom {
    int zoom, width, height;
    bool isMobile;
};

class CharacterSheetTest : public testing::TestWithParam<Zoom> {
protected:
    CharacterSheetTest() : road(server, GetParam().width, GetParam().height, GetParam().isMobile) {
        road.clickRow(0);
        if (!road.shows(GameCanvas::createChar)) throw std::runtime_error("no login");
        road.until([] { return MsgDialog::curupdate() >= MsgDialog::maxupdate(); });
    }

    // Paints a sheet until everything on it has come. Nobody on it may look like anybody before him, but for the
    // dead.
    void show(Sheet& sheet, const std::string& name) {
        sheet.Show();
        GameCanvas::end_Dialog();
        // Twelve rounds of painting, stepping and 5 ms of sleep give the server at least 60 ms to
        // deliver. A part that comes later would be missing from the cuts below.
        for (int i = 0; i < 12; ++i) {
            road.stage.picture();
            road.stage.step();
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        road.stage.shoot(name + "-x" + std::to_string(mGraphics::zoomLevel()));
        auto picture = road.stage.picture();
        for (int cell = 0; cell < sheet.characters.size(); ++cell) {
            const MainObject& character = *sheet.characters.elementAt(cell);
            // Excused are the dead, and tired eyes on somebody who faces up, where the face can't
            // be seen.
            bool isAlike = character.Action == MainObject::AC_DIE ||
                           (character.Direction == MainObject::DIR_UP && character.eye == tired);
            // The cut is kept even when it is excused, and `seen` lasts for the whole test, so
            // cells are also compared with those of earlier sheets.
            bool isNew = seen.insert(cut(*picture, sheet, cell)).second;
            EXPECT_TRUE(isNew || isAlike) << name << ", cell " << cell;
        }
    }

    // Must stand before the road, which is built on it: so it is constructed first and destroyed
    // after it.
    GameServer server;
    Road road;
    std::set<std::string> seen;
};

TEST_P(CharacterSheetTest, EveryClassLooksDifferentInEveryDirectionAndPose) {
    for (int clazz = 0; clazz < 4; ++clazz) {
        // A column for each pose, and the four default rows for the directions: direction 2 with
        // pose 3 lands in cell 2 * 9 + 3 = 21.
        auto sheet = make<Sheet>(static_cast<int>(poses.size()));
        for (int direction = 0; direction < 4; ++direction)
            for (const Change& pose : poses) {
                MainObject& character = sheet->add(clazz);
                character.Direction = direction;
                pose(character);
            }
        show(*sheet, "characters-" + std::to_string(clazz));
    }
}

TEST_P(CharacterSheetTest, EveryPieceOfClothingIsSeen) {
    // Four is the default number of rows of a Sheet. 83 looks fill three sheets of 24 and leave 11
    // for a fourth.
    constexpr int columns = 6, cells = 4 * columns;
    const std::vector<Look> looks = wardrobe();
    for (std::size_t first = 0; first < looks.size(); first += cells) {
        auto sheet = make<Sheet>(columns);
        for (std::size_t i = first; i < std::min(looks.size(), first + cells); ++i)
            looks[i].change(sheet->add(looks[i].clazz));
        show(*sheet, "wardrobe-" + std::to_string(first));
    }
}

TEST_P(CharacterSheetTest, NamesClansFlagsAndMarksStandOverTheHead) {
    auto clan = make<MainClan>();
    clan->shortName = "DUSK";
    clan->name = "Duskwalkers";
    // Twelve marks for the 6 by 2 cells below; a thirteenth would stand in a row beneath the
    // sheet.
    const std::vector<Change> marks = {
        [](MainObject& c) { c.name = "Lan"; },
        [&](MainObject& c) { c.name = "Minh", c.myClan = clan; },
        [&](MainObject& c) { c.name = "Hoa", c.myClan = clan, c.typePk = 3; },
        [](MainObject& c) { c.name = "Tuấn", c.isShowHP = true, c.hp = 30, c.maxHp = 100; },
        [](MainObject& c) { c.name = "Nhân", c.typeSpec = MainObject::SPEC_MONSTER; },
        [](MainObject& c) { c.name = "Bác Sáu", c.typeObject = MainObject::CAT_NPC, c.typeNPC = 1; },
        [](MainObject& c) { c.name = "Dũng", c.typeMount = 1, c.update(); },
        [](MainObject& c) { c.name = "Vân", c.isWater = true, c.dyWater = 3; },
        [](MainObject& c) { c.setArrayGemKham(std::vector<std::vector<int16_t>>(12, {24})), c.update(); },
        [](MainObject& c) { c.isPaint_No = true, c.addChat("Không được!", true); },
        [](MainObject& c) { c.idImageHenshin = 104; },
        [](MainObject& c) { GameScreen::ObjFocus() = &c, c.hp = 40, c.maxHp = 100; },
    };
    auto sheet = make<Sheet>(6, 2);
    sheet->nameColor = 0;
    for (const Change& mark : marks) mark(sheet->add(0));
    show(*sheet, "names");
}

TEST_P(CharacterSheetTest, TheBarOfAPartyMemberLeavesHisNameFree) {
    auto sheet = make<Sheet>(3, 1);
    sheet->nameColor = 0;
    const Change people[] = {[](MainObject&) {}, [](MainObject& c) { c.typeMount = 1, c.update(); },
                             [](MainObject& c) { GameScreen::ObjFocus() = &c; }};
    for (const Change& change : people) {
        MainObject& person = sheet->add(0);
        person.name = "Tuấn";
        change(person);
    }
    show(*sheet, "unhurt");
    // Counts the opaque white pixels of the whole picture. A bar over a name would take some away,
    // and white in the bar itself would add some.
    auto letters = [&] {
        return std::ranges::count(road.stage.picture()->pixels(), host::Pixel{255, 255, 255, 255});
    };
    const auto before = letters();
    Player::party() = make<MainParty>();
    for (const Ref<MainObject>& person : sheet->characters) person->isParty = true, person->hp = person->maxHp = 9;
    road.stage.shoot("hit-points-x" + std::to_string(mGraphics::zoomLevel()));
    EXPECT_EQ(letters(), before);
}

TEST_P(CharacterSheetTest, APartThatGetsLostIsAskedForAgain) {
    auto sheet = make<Sheet>(1);
    sheet->add(0);
    show(*sheet, "alone");
    // With the part gone from memory and from the stored records, it has to come from the server
    // again.
    CharPartInfo::removeAll();
    Rms::deleteRecord(PartRecord::key(CharPartInfo::BODY, 0));
    server.with([](practice::World& world) {
        for (auto* player : world.players) player->misbehaviour.loses = Cmd_Message::LOAD_IMAGE_DATA_PART_CHAR;
    });
    constexpr int ticksPerSecond = 50;
    // `seen` holds just the one whole figure. `contains` rather than `insert` keeps the incomplete
    // picture out, which would otherwise match itself at the next check.
    auto isWhole = [&] { return seen.contains(cut(*road.stage.picture(), *sheet, 0)); };
    EXPECT_FALSE(isWhole());
    // Nothing may have come after 150 ticks, three seconds. After 100 more the client must have
    // asked again, and until() leaves the answer time to arrive.
    road.stage.step(3 * ticksPerSecond);
    EXPECT_FALSE(isWhole());
    road.stage.step(2 * ticksPerSecond);
    EXPECT_TRUE(road.until(isWhole));
}

// One zoom level is enough for a machine.
std::vector<Zoom> zooms() {
    if (!std::getenv("DUSKHOLD_SHOTS")) return {{2, 1024, 600, false}};
    return {{1, 480, 320, false}, {2, 1024, 600, false}, {4, 2048, 1200, true}};
}

INSTANTIATE_TEST_SUITE_P(Zooms, CharacterSheetTest, testing::ValuesIn(zooms()),
                         [](const auto& info) { return "Zoom" + std::to_string(info.param.zoom); });

} // namespace
} // namespace duskhold::test
