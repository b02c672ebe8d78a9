// Every skill effect: what it shows, that it ends, and that its hit is felt once.
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "host/Files.h"
#include "platform/CreateImageStatic.h"
#include "platform/Painter.h"
#include "platform/mSystem.h"
#include "skills/EffectManager.h"
#include "skills/EffectSkillTable.h"
#include "world/Other_Players.h"

#include <set>

namespace duskhold::test {
namespace {

using Skill = EffectSkill;

// Whether it begins between a caster and a target.
bool isAimed(const EffectSkillRow& row) { return row.setUp || row.hit == EffectSkillRow::PASSED_ON; }

// Four people who stand together, each with a monster of his own before him, on all four sides.
class Arena {
public:
    static constexpr int width = 200, height = 160, left = 400, top = 400; // logical pixels; the camera
    // The feet of the casters, at (500, 495). They are 15 below the middle of the view because
    // figures are painted 40 upwards from their feet.
    static constexpr int middleX = left + width / 2, middleY = top + height / 2 + 15;

    // Sets the game's global state, which later arenas set anew. The closing tick() gives the game
    // a time before the first effect begins.
    explicit Arena(int zoom) : painter(width * zoom, height * zoom), zoom(zoom) {
        mGraphics::setZoomLevel(zoom);
        GameCanvas::w() = width;
        GameCanvas::h() = height;
        GameCanvas::currentScreen() = make<MainScreen>();
        CreateImageStatic::LoadImage();
        auto map = make<LoadMap>();
        map->mapW = map->mapH = 40;
        map->maxWMap = map->maxHMap = 40 * LoadMap::wTile;
        // All 40 * 40 tiles get type 0.
        map->mapType.assign(std::size_t(map->mapW) * map->mapH, 0);
        GameCanvas::loadmap() = map;
        LoadMapScreen::isNextMap() = true;
        MainScreen::cameraMain().xCam = left;
        MainScreen::cameraMain().yCam = top;
        tick();
    }

    // Empties the global lists first, so that nothing of the last effect reaches the next one.
    // `numbers` is not emptied here; a test that counts has to do that itself.
    void people() {
        constexpr int ways[][2] = {{0, 50}, {0, -40}, {-70, 0}, {70, 0}}; // by Direction
        EffectManager::hiEffects().reMoveAll();
        EffectManager::lowEffects().reMoveAll();
        GameScreen::VecNum().removeAllElements();
        GameScreen::Vecplayers().removeAllElements();
        casters.clear();
        targets.clear();
        for (const auto& [dx, dy] : ways) {
            // Counts from 1 to 4. A caster and his monster share the id, so only id and kind
            // together name one of them.
            const int id = static_cast<int>(casters.size()) + 1;
            casters.push_back(someone(id, MainObject::CAT_PLAYER, middleX, middleY));
            targets.push_back(someone(id, MainObject::CAT_MONSTER, middleX + dx, middleY + dy));
        }
    }

    // Begins an effect on all sides.
    void begin(int code) {
        constexpr int seconds = 2, ground = 30, meteors = 9;
        const EffectSkillRow& row = EffectSkillTable::row(code);
        // One effect for each pair, four at a time; the counts in the tests rest on this.
        for (std::size_t i = 0; i < casters.size(); ++i) {
            const MainObject &from = *casters[i], &to = *targets[i];
            // There are three ways to begin: this effect is built directly and carries no hit, an
            // aimed one gets its caster and a hit on the target, and any other is put where the
            // target stands. Among the last, EFF_BUFF_MO_BANGHOI gets 2000 where others get 2, and
            // EFF_SERVER_THIEN_THACH gets 9 in place of the target's kind.
            if (code == Skill::EFF_PHAO_THANH)
                EffectManager::addHiEffect(make<Skill>(from.x, from.y, to.x, to.y + ground, 0));
            else if (isAimed(row))
                GameScreen::addEffectKill(code, from.ID, from.typeObject, hit(to),
                                          code == Skill::EFF_BUFF ? Skill::SUB_BUFF_OTHER_MAIN : 0);
            else
                GameScreen::addEffectKill(code, to.x, to.y,
                                          code == Skill::EFF_BUFF_MO_BANGHOI ? seconds * 1000 : seconds, to.ID,
                                          code == Skill::EFF_SERVER_THIEN_THACH ? meteors : to.typeObject);
        }
    }

    // Tick count and time move on before the effects are updated, so that these see the new
    // values. New numbers are collected last and thus include what this update has caused.
    void tick() {
        painter.stage.step();
        ++GameCanvas::gameTick();
        GameCanvas::timeNow() = mSystem::currentTimeMillis();
        EffectManager::hiEffects().updateAll();
        EffectManager::lowEffects().updateAll();
        // A number stays in the list for many ticks but is inserted once, so the size of `numbers`
        // is how many there were.
        for (const auto& number : GameScreen::VecNum())
            if (numbers.insert(number.get()).second) keptNumbers.addElement(number);
    }
    // Looks at effects alone; numbers may still be there.
    bool isQuiet() const { return EffectManager::hiEffects().isEmpty() && EffectManager::lowEffects().isEmpty(); }

    std::shared_ptr<host::Texture> picture() {
        return painter.picture(zoom, [&](mGraphics& g) {
            g.setColor(0x5A7A4A);
            g.fillRect(0, 0, width, height);
            // Moves the camera's corner to the origin, after the ground has been filled in screen
            // coordinates. The casters' feet at (500, 495) appear at (100, 95).
            g.translate(-left, -top);
            EffectManager::lowEffects().paintAll(g);
            g.setColor(0x35452C);
            // Figures are plain bars between the low and the high effects. One with isTanHinh set
            // is left out, so hiding somebody changes the picture too.
            for (const auto* group : {&casters, &targets})
                for (const auto& object : *group)
                    if (!object->isTanHinh) g.fillRect(object->x - 5, object->y - object->hOne, 10, object->hOne);
            EffectManager::hiEffects().paintAll(g);
        });
    }

    Painter painter;
    const int zoom;
    std::vector<Ref<MainObject>> casters, targets;
    // Told apart by address. This works because keptNumbers holds each of them: once freed, an
    // address could return for a new number, which would then pass for one already counted.
    std::set<MainEffect*> numbers; // that were shown
    mVector<Ref<MainEffect>> keptNumbers;

private:
    static Ref<MainObject> someone(int id, int kind, int x, int y) {
        auto object = make<MainObject>(id, kind, "An", x, y);
        object->hp = object->maxHp = 1000;
        object->hOne = 40;
        GameScreen::Vecplayers().addElement(object);
        return object;
    }
    static SkillTargets hit(const MainObject& victim) {
        auto hit = make<Object_Effect_Skill>(victim.ID, victim.typeObject);
        // From the 1000 that someone() gives, a loss of 100 leaves 900, the value that the hit
        // test expects.
        hit->setHP(100, 900);
        return {hit};
    }
};

// In rising order, without the codes whose row has no update.
std::vector<int> codes() {
    std::vector<int> all;
    for (int code = 0; code < Skill::CODES; ++code)
        if (EffectSkillTable::row(code).update) all.push_back(code);
    return all;
}

// With DUSKHOLD_SHOTS the strips are saved, eight effects in a picture.
TEST(SkillEffectsTest, EachIsSeen) {
    // Counted in ticks since the beginning. They have to rise, because time only goes forward
    // within an effect.
    constexpr int perSheet = 8, moments[] = {1, 2, 4, 6, 9, 12, 15, 20, 30};
    const char* folder = std::getenv("DUSKHOLD_SHOTS");
    const auto all = codes();
    EXPECT_GE(all.size(), 96u) << "rows are missing: does EffectSkillTable::row list every family?";
    for (int zoom : {1, 2}) {
        Arena arena(zoom);
        const int w = Arena::width * zoom, h = Arena::height * zoom;
        std::shared_ptr<host::Texture> sheet;
        for (std::size_t i = 0; i < all.size(); ++i) {
            const int line = static_cast<int>(i) % perSheet;
            if (line == 0) sheet = std::make_shared<host::Texture>(w * int(std::size(moments)), h * perSheet);
            arena.people();
            // Taken with the people in place but before the effect, so that any pixel that differs
            // later comes from the effect.
            const auto before = arena.picture();
            arena.begin(all[i]);
            bool isSeen = false;
            for (int ticks = 0, column = 0; column < int(std::size(moments)); ++column) {
                // `ticks` goes on from column to column: between the moments 2 and 4 there are two
                // ticks.
                for (; ticks < moments[column]; ++ticks) arena.tick();
                const auto now = arena.picture();
                isSeen |= !std::ranges::equal(now->pixels(), before->pixels());
                // Stands after the comparison, so that the test also judges when no pictures are
                // saved.
                if (!folder) continue;
                auto pixels = sheet->writablePixels();
                for (int y = 0; y < h; ++y)
                    std::ranges::copy(now->pixels().subspan(std::size_t(y) * w, w),
                                      pixels.begin() + std::ptrdiff_t(line * h + y) * sheet->width() + column * w);
            }
            EXPECT_TRUE(isSeen) << "effect " << all[i] << " at zoom " << zoom;
            // The last sheet is saved even when it is not full. Each is named after its first
            // effect: at i = 99, line is 3 and the name comes from all[96].
            if (folder && (line == perSheet - 1 || i + 1 == all.size()))
                host::writeFile(std::filesystem::path(folder) / ("skills-" + std::to_string(all[i - line]) + "-x" +
                                                                 std::to_string(zoom) + ".png"),
                                sheet->toPng());
        }
    }
}

TEST(SkillEffectsTest, MostLinesAroundWhoIsHeldAreBlack) {
    Arena arena(1);
    arena.people();
    // Counts pure black only. The figures and the ground have other colours, and what is there
    // before the effect is counted apart.
    auto black = [&] { return std::ranges::count(arena.picture()->pixels(), host::Pixel{0, 0, 0, 255}); };
    const auto before = black();
    arena.begin(Skill::EFF_BOSS_NO);
    for (int i = 0; i < 5; ++i) arena.tick();
    EXPECT_GT(black(), before);
}

// Plays each effect with four fates of its target and wants no effect left after 450 ticks. An
// effect that waits for somebody who is gone would stay in the manager and fail here.
TEST(SkillEffectsTest, EachEndsWhateverHappensToItsTarget) {
    constexpr int longest = 450; // ticks
    enum Fate { STAYS, LEAVES, DIES, WAS_NEVER_THERE };
    Arena arena(1);
    for (int code : codes())
        for (Fate fate : {STAYS, LEAVES, DIES, WAS_NEVER_THERE}) {
            arena.people();
            // Takes the casters out of the game's list as well, so the effect finds neither side.
            // The arena's own lists still hold the objects.
            if (fate == WAS_NEVER_THERE) GameScreen::Vecplayers().removeAllElements();
            arena.begin(code);
            for (int tick = 0; tick < longest && !arena.isQuiet(); ++tick) {
                arena.tick();
                // The fate comes after the sixth tick, when the effect is under way. One that ends
                // sooner never meets it.
                if (tick != 5) continue;
                for (const auto& target : arena.targets) {
                    if (fate == LEAVES) {
                        target->isRemove = true;
                        GameScreen::Vecplayers().removeElement(target);
                    }
                    if (fate == DIES) Skill::die(*target);
                    // What holds somebody is over when the object says so.
                    target->isSleep = target->isStun = target->isDongBang = target->isBinded = false;
                    target->isno = target->isnoBoss84 = false;
                }
            }
            EXPECT_TRUE(arena.isQuiet()) << "effect " << code << ", fate " << fate;
            // An effect that hides its caster must show him again, also when it is cut short.
            for (const auto& caster : arena.casters) EXPECT_FALSE(caster->isTanHinh) << code << ", fate " << fate;
        }
}

// Follows a hit of 100 from begin() to the target: one number for each target and 900 hp left.
// Effects that show no number are gathered and compared with a fixed list.
TEST(SkillEffectsTest, AHitIsShownOnceAndHurts) {
    Arena arena(1);
    std::vector<int> silent;
    for (int code : codes()) {
        // EFF_PHAO_THANH is left out because begin() gives it no hit.
        if (!isAimed(EffectSkillTable::row(code)) || code == Skill::EFF_PHAO_THANH) continue;
        arena.people();
        // Only the count starts anew. keptNumbers still holds the old ones, so their addresses
        // cannot come back.
        arena.numbers.clear();
        arena.begin(code);
        const bool isPassedOn = EffectSkillTable::row(code).hit == EffectSkillRow::PASSED_ON;
        // A hit that is passed on belongs to a later effect, so right after the beginning nobody
        // may have lost anything.
        for (const auto& target : arena.targets) EXPECT_TRUE(!isPassedOn || target->hp == 1000) << code;
        for (int tick = 0; tick < 250 && !arena.isQuiet(); ++tick) arena.tick();
        if (arena.numbers.empty()) {
            silent.push_back(code);
            continue;
        }
        // Four targets, four numbers: a hit felt twice would give more.
        EXPECT_EQ(arena.numbers.size(), arena.targets.size()) << code;
        for (const auto& target : arena.targets) EXPECT_EQ(target->hp, 900) << code;
    }
    // Compared in order, so the list must follow the rising codes. It fails both when an effect
    // loses its number and when one of these gains one.
    EXPECT_EQ(silent, (std::vector<int>{Skill::EFF_STAR, Skill::EFF_STAR_LINE_IN, Skill::EFF_STAR_POINT_IN,
                                        Skill::EFF_LEVEL_UP, Skill::EFF_LINE_LEVEL_UP, Skill::EFF_BUFF,
                                        Skill::EFF_BUFF_POINT_IN, Skill::EFF_TELEPORT, Skill::EFF_FOCUS,
                                        Skill::EFF_SMALL_SMOKE, Skill::EFF_MON_BUFF, Skill::EFF_HUT_MP,
                                        Skill::EFF_HUT_HP}));
}

// The one who strikes from nowhere stands where he began; an effect that nobody sees moves nobody.
TEST(SkillEffectsTest, ACasterComesBack) {
    Arena arena(1);
    // With 300 the casters move from x = 500 to 200, left of the camera, which begins at 400. The
    // targets move along, so the distances stay the same.
    for (int farAway : {0, 300}) {
        arena.people();
        for (const auto* group : {&arena.casters, &arena.targets})
            for (const auto& object : *group) object->x -= farAway;
        const int x = arena.casters[0]->x, y = arena.casters[0]->y;
        arena.begin(Skill::EFF_2KIEM_LV4);
        // Runs the full 100 ticks even if the effect ends early, so a late move would be noticed
        // too.
        for (int tick = 0; tick < 100; ++tick) arena.tick();
        EXPECT_TRUE(arena.isQuiet());
        EXPECT_EQ(arena.casters[0]->x, x);
        EXPECT_EQ(arena.casters[0]->y, y);
    }
}

} // namespace
} // namespace duskhold::test
