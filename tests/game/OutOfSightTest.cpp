// What happens beyond the edge of the screen is what would happen in the middle of it.
#include "app/Client.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "game/MapMessage.h"
#include "handlers/FightMessages.h"
#include "skills/EffectManager.h"
#include "skills/EffectSkill.h"
#include "skills/MainBuff.h"
#include "social/PopupChat.h"
#include "world/MainMonster.h"
#include "world/Other_Players.h"
#include "world/Pet.h"
#include "world/Player.h"

#include <set>

namespace duskhold::test {
namespace {

// The categories by which messages and objects tell people from monsters, as their ids alone do
// not.
constexpr int PLAYER = MainObject::CAT_PLAYER, MONSTER = MainObject::CAT_MONSTER;

// People, pets and monsters in one place on a wide meadow, in the middle of which the own character stands.
class Scene {
public:
    // The offset moves the people and monsters, not the own character, who stays in the middle
    // with the view. The same scene can thus be played in sight or out of it.
    Scene(int dx, int dy) : x(middle + dx), y(middle + dy) {
        GameScreen::player() = make<Player>(1, PLAYER, "own", middle, middle);
        MapMessage map;
        // Tile 30 of 60 is pixel 720, the same as middle, so the arrival leaves the character
        // where he was made.
        map.column = map.row = side / 2;
        map.tiles = mapBytes(side, side, 0, std::vector<int>(side * side, 1));
        map.arrive();
        // Comes after the map, whose arrival clears the list of people.
        GameScreen::addPlayer(GameScreen::player());
        GameCanvas::game()->Show();
        // Has to be known before wolf can make monsters of kind 7. They begin with 1000 points, so
        // a blow of 100 leaves 900.
        MainMonster::addCatalogyMonster(make<CatalogyMonster>(7, 1, 1000, MainMonster::MONSTER_MOVE_012, "wolf"));
        play(100); // the view comes there
    }

    Ref<MainObject> person(int id, int dx = 0) {
        auto somebody = make<Other_Players>(id, PLAYER, "somebody", x + dx, y);
        somebody->hp = somebody->maxHp = 7000;
        somebody->hpEffect = 700;
        GameScreen::addPlayer(somebody);
        return somebody;
    }
    Ref<MainObject> wolf(int id, int dx) {
        MainMonster::createMonster(id, x + dx, y, 7);
        // Making a monster returns nothing, so it is looked up by its id.
        Ref<MainObject> monster = GameScreen::findMonster(id);
        monster->isServerControl = true; // it stays
        return monster;
    }
    // Looks at the numbers after each tick, since they vanish again by themselves. One that stands
    // for many ticks is taken only once, thanks to seen.
    void play(int ticks) {
        for (; ticks > 0; --ticks) {
            client.tick();
            for (const auto& number : GameScreen::VecNum())
                if (seen.insert(number.get()).second) numbers.addElement(number);
        }
    }

    // Sixty tiles of 24 pixels make 1440 each way, room enough for the offsets to the right and
    // below.
    static constexpr int side = 60, middle = side / 2 * LoadMap::wTile;
    // Built before the body of the constructor runs, which already needs the canvas and its map.
    Client client;
    const int x, y;
    mVector<Ref<MainEffect>> numbers; // that were shown

private:
    std::set<MainEffect*> seen;
};

// What becomes of them there, whatever the server tells.
std::map<std::string, int> playAt(int dx, int dy, bool isSeen) {
    // How long the prisoner is held is told in seconds; the ticks played below go well beyond it.
    constexpr int held = 8, seconds = 2, tile = LoadMap::wTile;
    Scene scene(dx, dy);
    // Each of them has one thing to do, and their ids differ from those of the monsters, so no
    // result disturbs another.
    auto fighter = scene.person(2), loser = scene.person(3, 20), owner = scene.person(4, -20),
         prisoner = scene.person(5, 10), walker = scene.person(6), slider = scene.person(8),
         dead = scene.person(7, -10);
    // Makes sure that the place really is in sight or out of it, or the comparison would prove
    // nothing.
    EXPECT_EQ(MainObject::isInScreen(*fighter), isSeen);
    auto wolf = scene.wolf(20, 30), bear = scene.wolf(21, 25), rat = scene.wolf(22, -30);
    dead->hp = 0;
    EffectSkill::die(*dead);
    prisoner->addChat("Help!", true);
    // Names the kind of effect, the category and id of the one who is held, the seconds, and the
    // wolf as the one who does it.
    myWriter hold;
    hold.writeByte(held);
    hold.writeByte(PLAYER);
    for (int value : {prisoner->ID, seconds}) hold.writeShort(value);
    hold.writeByte(0);
    hold.writeShort(wolf->ID);
    hear(&ReadMessenge::EffFormServer, hold);
    myWriter level;
    level.writeShort(owner->ID);
    level.writeByte(30);
    hear(&ReadMessenge::Level_Up, level);
    // Four tiles to the right, 96 pixels, which he has to walk by himself while the fights go on.
    walker->goTo(walker->x + 4 * tile, walker->y);
    slider->isMoveOut = true;
    slider->yMoveOut = slider->y + tile;

    std::map<std::string, int> seen;
    auto count = [&](const std::string& what) {
        scene.play(60);
        // Takes the numbers out and leaves an empty list, so each part counts its own. The 60
        // ticks let a blow land first.
        seen["numbers of " + what] = std::exchange(scene.numbers, {}).size();
    };
    // Holding, rising a level, walking and sliding must not show a number.
    count("peace");
    // Takes 100 and leaves 900. The critical part shows a number of its own, so two are expected.
    fire(fighter->ID, {{wolf->ID, 100, 900, {{Object_Effect_Skill::CRITICAL, 100}}}});
    count("a critical blow");
    fire(fighter->ID, {{rat->ID, 1000, 0}});
    count("a last blow");
    // The blow leaves 1 point and the healing gives all 7000 back before the blow has landed. The
    // late blow must not win: he ends with 7000, and one number is shown.
    fire(fighter->ID, {{loser->ID, 6999, 1}}, 0, PLAYER);
    heal(loser->ID, 7000, 7000);
    count("a duel");
    for (auto [name, kind, attack] : {std::tuple{"an owl", Pet::TYPE_PET_OWL, Pet::ATTACK_OWL},
                                      {"a bat", Pet::TYPE_PET_BAT, Pet::ATTACK_BAT}}) {
        Ref<Pet> pet = Pet::createPet(owner, kind, 3, 0);
        GameScreen::addPlayer(pet);
        // The pet bites in the name of its owner; the 80 points left are what the bear must have
        // in the end.
        bite(attack, owner->ID, {bear->ID, 20, 80});
        scene.play(100);
        count(name);
        // Leaves before the next pet comes, so that the owner has one at a time.
        pet->isRemove = true;
    }
    // He is called away in the middle of it.
    fire(fighter->ID, {{wolf->ID, 100, 800}});
    scene.play(2);
    // Two ticks after the blow began he is gone, yet the wolf still has to come down to the 800
    // the server told.
    fighter->isStop = true;
    // Long enough for the hold, the speech, the slide and the shaking to be over.
    scene.play(600);

    seen["wolf"] = wolf->hp;
    seen["rat"] = rat->hp;
    seen["rat's action"] = rat->Action;
    seen["loser"] = loser->hp;
    seen["bear"] = bear->hp;
    // Rounds to the nearest tile: 96 pixels and half a tile are 108, and 108 / 24 is 4.
    seen["tiles gone"] = (walker->x - scene.x + tile / 2) / tile;
    seen["slides"] = slider->isMoveOut;
    seen["held"] = prisoner->isno;
    seen["speaks"] = bool(prisoner->chat);
    seen["shakes"] = LoadMap::timeVibrateScreen();
    return seen;
}

TEST(OutOfSightTest, ComesToTheSame) {
    // One table for all places. The maps are compared as a whole, so a missing or additional entry
    // fails as well as a wrong value.
    const std::map<std::string, int> expected{{"numbers of peace", 0},
                                              {"numbers of a critical blow", 2},
                                              {"numbers of a last blow", 1},
                                              {"numbers of a duel", 1},
                                              {"numbers of an owl", 1},
                                              {"numbers of a bat", 1},
                                              {"wolf", 800},
                                              {"rat", 0},
                                              {"rat's action", MainObject::AC_DIE},
                                              {"loser", 7000},
                                              {"bear", 80},
                                              {"tiles gone", 4},
                                              {"slides", false},
                                              {"held", false},
                                              {"speaks", false},
                                              {"shakes", 0}};
    EXPECT_EQ(playAt(90, 0, true), expected) << "in the middle of the screen";
    EXPECT_EQ(playAt(0, 225, false), expected) << "just below it";
    EXPECT_EQ(playAt(400, 0, false), expected) << "far to the right";
}

// The count of ticks begins anew after 10,000.
TEST(OutOfSightTest, OthersAreHeardForHours) {
    Scene scene(90, 0);
    auto fighter = scene.person(2), wolf = scene.wolf(20, 30);
    for (int hour = 0; hour < 10; ++hour) {
        // Just before the count begins anew: the eight blows take 200 ticks, so it happens in the
        // middle of them, in every round.
        GameCanvas::gameTick() = 9'900;
        // Put on before the count begins anew and due to end after it, so its end must not hang on
        // the bare number of the tick.
        fighter->addBuff(MainBuff::BUFF_KIEM_1, 1000, 0);
        for (int blow = 0; blow < 8; ++blow) {
            // The server tells 900 points each time, so the wolf outlives all 80 blows.
            fire(fighter->ID, {{wolf->ID, 1, 900}});
            scene.play(25);
        }
        EXPECT_GT(GameScreen::demNumSoundEff(), 0) << hour;
        scene.play(150);
        // The count of sounds has to come back to 0 in the quiet; if some were left over each
        // round, later blows would fall silent.
        EXPECT_EQ(GameScreen::demNumSoundEff(), 0) << "the next one is heard, in hour " << hour;
        EXPECT_TRUE(fighter->vecBuff.isEmpty()) << hour;
    }
}

} // namespace
} // namespace duskhold::test
