// Every effect that isn't a skill's, as a strip of pictures: none may be empty, and people look at them.
#include "Folders.h"
#include "game/GameScreen.h"
#include "platform/mSystem.h"
#include "practice/Pictures.h"
#include "resources/animations/Names.h"
#include "skills/AnimateEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/EffectCharWearing.h"
#include "skills/EffectEndTable.h"
#include "skills/EffectManager.h"
#include "skills/EffectMonster.h"
#include "skills/EffectNum.h"
#include "skills/Gallery.h"
#include "skills/GameData.h"
#include "skills/MagicBeam.h"
#include "world/MainMonster.h"

#include <set>

namespace duskhold::test {
namespace {

// Puts effects into a Gallery, one picture each, and plays them as a named strip. End effects are
// listed in arrays according to what their constructors need, and one test compares these lists
// with EffectEndTable, so a new code fails until it is shown somewhere. place() is asked before
// each add(), because it gives the spot for the picture that comes next. Whatever isn't simply an
// effect object is added as a pair of functions, one that updates and one that paints. The
// parameter is the zoom at which the galleries are drawn.
struct EffectGalleryTest : testing::TestWithParam<int> {
    const int zoom = GetParam();
};
using End = EffectEnd;

// By the way in which they begin.
constexpr int flashes[] = {End::END_NUC_DAT,
                           End::END_EFF_WATER_BIG,
                           End::END_FAR_NEAR,
                           End::END_KILL_PS_LV2,
                           End::END_KILL_2KIEM_LV2,
                           End::END_KILL_2KIEM_LV2_BEGIN,
                           End::END_KILL_SUNG_LV1,
                           End::END_KILL_PS_LV1,
                           End::END_DIE_MONSTER,
                           End::END_KILL_SUNG_LV2,
                           End::END_KILL_SUNG_LV2_BEGIN,
                           End::END_LEVEL_UP_REBUILD,
                           End::END_EFF_FINISH_REBUILD,
                           End::END_EFF_REMOVE_OBJ,
                           End::END_EFF_REMOVE_MON_PHO_BANG,
                           End::END_NHANBAN_REVEICE,
                           End::END_EFF_DETONATE,
                           End::END_EFF_POISON_NOVA,
                           End::END_EFF_TORNADO,
                           End::END_EFF_Medusa_ATK,
                           End::END_PET_BAT,
                           End::END_EFF_MOVE_BOSS};
constexpr int marks[] = {End::END_WATER_ROCK,     End::END_EFF_2KIEM_DOC, End::END_EFF_KIEM_LV6,
                         End::END_KIEM_NUC_DAT_2, End::END_ICE_UP,        End::END_EFF_NAM_DAT,
                         End::END_EFF_CAY_DAT};
// These last until a given time, so Marks gives them an End::Until, which the other marks do
// without.
constexpr int marksForATime[] = {End::END_EFF_NUT_DAT_BIND, End::END_EFF_DONG_BANG, End::END_EFF_Medusa_VongTron};
// Tracks depend on a direction as well. Marks shows each in all four, so these three codes fill
// twelve pictures.
constexpr int tracks[] = {End::END_MOUNT_DUST, End::END_FOOT_SNOW, End::END_MO_TO};
constexpr int bursts[] = {End::END_THIEN_THACH,       End::END_ROCK,      End::END_XUYEN_GIAP,
                          End::END_PHAO_HOA,          End::END_PHAO_BANG, End::END_EFF_LV_UP,
                          End::END_EFF_LV_UP_REBUILD, End::END_ICE_BIG,   End::END_ROCK_FIRE_BIG};
// The box has to stay first: Sparks adds it by itself, with a place only, and takes the rest from
// index 1 on, with a start and a destination.
constexpr int sparks[] = {End::END_EFF_OPEN_BOX, End::END_REBUILD, End::END_EFF_A_DEN_B, End::END_REPLACE_PLUS};

TEST(EndEffectsTest, EachIsInAGallery) {
    // One is a picture that the server names, the other only sets off drops.
    std::set<int> shown{End::END_ENY, End::END_HUT_HP_MON_PHO_BANG};
    // The arrays differ in length, so they are passed as spans, which lets one loop go through all
    // of them.
    for (std::span<const int> codes :
         {std::span<const int>(flashes), {marks}, {marksForATime}, {tracks}, {bursts}, {sparks}})
        shown.insert(codes.begin(), codes.end());
    // A row with a negative code stands for a number that isn't in use and needs no picture. All
    // others must be in the set.
    for (int code = 0; code < End::CODES; ++code)
        EXPECT_TRUE(EffectEndTable::row(code).code < 0 || shown.contains(code))
            << "add end effect " << code << " to one of the lists above, and look at it";
}

TEST_P(EffectGalleryTest, Flashes) {
    Gallery gallery(zoom, 80);
    for (int code : flashes)
        gallery.add("end " + std::to_string(code), make<End>(code, gallery.place().x, gallery.place().y));
    // This code needs the number of a picture besides its place, so it can't go through the loop
    // above.
    gallery.add("a picture that the server names",
                make<End>(End::END_ENY, End::Picture{24}, gallery.place().x, gallery.place().y));
    gallery.play("end-flashes", 1);
}

TEST_P(EffectGalleryTest, Marks) {
    Gallery gallery(zoom, 64);
    for (int code : marks)
        gallery.add("end " + std::to_string(code), make<End>(code, gallery.place().x, gallery.place().y));
    // The second is counted from the moment in which each effect is made.
    for (int code : marksForATime)
        gallery.add("end " + std::to_string(code), make<End>(code, gallery.place().x, gallery.place().y,
                                                             End::Until{mSystem::currentTimeMillis() + 1000}));
    for (int code : tracks)
        for (int direction = 0; direction < 4; ++direction)
            gallery.add("end " + std::to_string(code),
                        make<End>(code, gallery.place().x, gallery.place().y, direction, -1));
    gallery.play("end-marks", 7);
}

TEST_P(EffectGalleryTest, Bursts) {
    Gallery gallery(zoom, 96);
    for (int code : bursts)
        gallery.add("end " + std::to_string(code), make<End>(code, gallery.place().x, gallery.place().y));
    gallery.play("end-bursts", 2);
}

TEST_P(EffectGalleryTest, Sparks) {
    Gallery gallery(zoom, 120);
    gallery.add("a box opens", make<End>(End::END_EFF_OPEN_BOX, gallery.place().x, gallery.place().y));
    for (int code : std::span(sparks).subspan(1)) {
        const Point to = gallery.place();
        // Flies across the middle of its picture: with the place at (60, 60) it goes from (35, 75)
        // to (80, 40). Ends closer to the border might be cut off.
        gallery.add("end " + std::to_string(code), make<End>(code, to.x - 25, to.y + 15, to.x + 20, to.y - 20, 6));
    }
    gallery.play("end-sparks", 7);
}

TEST_P(EffectGalleryTest, Numbers) {
    Gallery gallery(zoom, 120);
    // Begins below 0, so colours that have no name here are drawn too, and includes the last named
    // one.
    for (int color = -3; color <= EffectNum::COLOR_DAME_DRAK; ++color)
        gallery.add("number of colour " + std::to_string(color),
                    make<EffectNum>("-1234", gallery.place().x, gallery.place().y + 30, color, 3));
    gallery.play("numbers", 2);
}

TEST_P(EffectGalleryTest, WhatHangsOnSomebody) {
    Gallery gallery(zoom, 120);
    for (int type = 0; type < 3; ++type)
        for (int picture = 153 + type; picture <= 161; picture += 3) {
            auto sparkle = make<EffectCharWearing>(type, picture);
            // The functions run later, in play(), so they hold the sparkle by a counted reference.
            // The place is fixed now, as it belongs to this picture only.
            gallery.add({"sparkle " + std::to_string(picture), [=] { sparkle->update(); },
                         [=, at = gallery.place()](mGraphics& g) { sparkle->paint(g, at.x, at.y); }});
        }
    for (int kind : {89, 90, 91, 92}) {
        const CatalogyMonster house(kind, 1, 100, MainMonster::MONSTER_HOUSE, "tower");
        const Point at = gallery.place();
        MainMonster::addCatalogyMonster(make<CatalogyMonster>(house));
        // Empties the list so that the new tower is sure to be its element 0.
        GameScreen::Vecplayers().removeAllElements();
        MainMonster::createMonster(kind, at.x, at.y, kind);
        Ref<MainObject> monster = GameScreen::Vecplayers().elementAt(0);
        ASSERT_TRUE(monster);
        monster->hp = 100;
        EffectMonster::addEffectMonster(monster);
        // Asking twice is intended: the second call mustn't add another light to the same tower.
        EffectMonster::addEffectMonster(monster);
        // The lights of earlier towers stay in the static list, so it grows by one each time: 89 -
        // 88 = 1 for the first tower up to 4 for the last. It has to be empty when the test
        // begins.
        ASSERT_EQ(EffectMonster::listEffectMonster().size(), kind - 88) << "each tower has one light";
        Ref<EffectMonster> light = EffectMonster::listEffectMonster().lastElement();
        gallery.add({"tower " + std::to_string(kind),
                     [=, tick = 0]() mutable {
                         // The tower falls in the 30th update, so the strip shows the light both
                         // before and after. `tick` belongs to the function itself, which is why
                         // it is mutable and each tower counts alone.
                         if (++tick == 30) monster->hp = 0;
                         light->update();
                     },
                     [=](mGraphics& g) {
                         // Both are called in every state; the light itself has to know which of
                         // them draws something.
                         light->paintDie(g);
                         light->paint(g);
                     }});
    }
    gallery.play("worn", 4);
}

TEST_P(EffectGalleryTest, WhatRunsOnMaps) {
    Gallery gallery(zoom, 120);
    // They replay at once, so none of them comes to its end while the strip is being made.
    for (int id : {0, 7, 9, 11, 19, 22, 28, 29, 50, 51, 52, 53, 54, 55, 57})
        gallery.add("map effect " + std::to_string(id),
                    make<EffectAuto>(id, gallery.place().x, gallery.place().y + 30, 0, 0, EffectAuto::REPLAY, 0));
    gallery.play("map-effects", 5);
}

TEST_P(EffectGalleryTest, LightsOfTheServer) {
    const practice::Pictures pictures(resourceFolder() / "practice");
    Gallery gallery(zoom, 80);
    for (int id : {animation::ARRIVAL, animation::AURA}) {
        // The pictures differ by zoom. value() throws if one is missing, so the test stops there
        // instead of showing an empty place.
        const auto light = pictures.part(zoom, DataSkillEff::EFFECT, id).value();
        // Asks for the id first and then delivers the answer, in the order in which it goes with a
        // server.
        GameData::getImgIcon(id);
        EXPECT_TRUE(GameData::receive(id, light.png, light.data));
        // Gets no bytes of its own, so it has to find the animation that was just received under
        // its id.
        auto effect = make<DataSkillEff>(ByteView(), id, 0, 0);
        const Point at = gallery.place();
        gallery.add({"light " + std::to_string(id), [=] { effect->update(); },
                     [=](mGraphics& g) {
                         // Top and bottom are painted by separate calls, and a light may use
                         // either, so both are drawn at the same spot.
                         effect->paintTop(g, at.x, at.y + 25);
                         effect->paintBottom(g, at.x, at.y + 25);
                     }});
    }
    gallery.play("lights", 3);
}

TEST_P(EffectGalleryTest, Bolts) {
    Gallery gallery(zoom, 160);
    for (int direction = 0; direction < 4; ++direction) {
        const Point at = gallery.place();
        auto from = make<MainObject>(), to = make<MainObject>();
        from->Direction = direction;
        // The bolt starts 40 pixels up and left of the middle and its target is 50 down and right,
        // so it has 90 pixels to cover each way. Only the direction of the shooter changes between
        // the pictures.
        to->x = at.x + 50;
        to->y = at.y + 50;
        auto bolt = make<MagicBeam>(at.x - 40, at.y - 40, -10, 163, *from, to);
        bolt->setEff(163, 24);
        // The trails of all four bolts lie in one static list. If each picture advanced it, the
        // trails would run four times as fast as the bolts.
        const bool drawsTrails = direction == 0; // of all of them
        gallery.add({"bolt",
                     [=] {
                         // A bolt that has hit is neither updated nor painted any more, but its
                         // trail goes on until it fades, so the list is handled apart from it.
                         if (!bolt->wantDestroy) bolt->update();
                         if (drawsTrails) EffectManager::hiEffects().updateAll();
                     },
                     [=](mGraphics& g) {
                         if (!bolt->wantDestroy) bolt->paint(g);
                         if (drawsTrails) EffectManager::hiEffects().paintAll(g);
                     }});
    }
    gallery.play("bolts", 1);
}

TEST_P(EffectGalleryTest, Weather) {
    constexpr int dense = -4;
    const std::pair<int, const char*> kinds[] = {{AnimateEffect::RAIN, "rain"},
                                                 {AnimateEffect::FALLING_LEAVES, "leaves"},
                                                 {AnimateEffect::SNOW, "snow"},
                                                 {AnimateEffect::FALLING_FLOWER, "flowers"}};
    for (auto [type, name] : kinds) {
        // Each kind gets a gallery and a strip of its own, such as "weather-rain", since weather
        // fills a whole picture instead of one spot.
        Gallery gallery(zoom, 320);
        gallery.add(name, make<AnimateEffect>(type, true, dense, 0));
        gallery.play(std::string("weather-") + name, 20);
    }
}

// Another zoom added here runs through every gallery, and LightsOfTheServer then needs pictures
// for it in the practice folder.
INSTANTIATE_TEST_SUITE_P(Zoom, EffectGalleryTest, testing::Values(1, 2));

} // namespace
} // namespace duskhold::test
