// What game servers say now and then, and the practice server never by itself. Here it does, to a player in the
// village: about somebody beside him, beyond the edge of his screen, just gone, and unknown.
#include "app/GameCanvasDialogs.h"
#include "game/LoadMap.h"
#include "game/MiniMap.h"
#include "login/Playing.h"
#include "practice/Wire.h"
#include "skills/EffectManager.h"
#include "skills/MainBuff.h"
#include "world/MainMonster.h"

namespace duskhold::test {
namespace {

using Code = Cmd_Message;

constexpr int tile = LoadMap::wTile, second = 50; // steps

// Whom a scene is about. The others are kinds as messages name them.
enum Creature {
    PERSON = practice::PERSON,
    MONSTER = practice::MONSTER,
    NPC = practice::NPC,
    FIGURE, // that the server plays, of the kind NPC
    MAIDEN,
    OF_DUNGEON,
    LORD_OF_DUNGEON
};
int kindOf(Creature creature) { return creature < FIGURE ? creature : creature == FIGURE ? NPC : MONSTER; }

// By number. Nobody else in the village has these, and they fit into a byte.
enum Who { BESIDE = -104, BEYOND, JUST_GONE, UNKNOWN };

// The bytes of a message, and what stands for more of them: the number of whom it is about, and a place beside
// him.
constexpr int WHO = 1000, WHO_IN_BYTE = 1001, PLACE = 1002;
using Words = std::vector<int>;

// --- what the player sees ---

using Sight = bool (*)(const MainObject&);
bool isThere(const MainObject& one) { return !one.isLeaving(); }
bool isLeaving(const MainObject& one) { return one.isLeaving(); }
bool isHeld(const MainObject& one) { return !one.Canmove() || one.isBinded || one.isnoBoss84; }
bool isMarked(const MainObject& one) { return !one.vecBuff.isEmpty(); }
bool isWounded(const MainObject& one) { return one.hp == 40 && one.maxHp == 90; }
bool goesOff(const MainObject& one) { return one.isMonPhoBangDie || one.isDetonateInDest || one.isLeaving(); }
bool isAwaited(const MainObject& one) { return one.toX != one.x; }
bool hasNumber(const MainObject& one) {
    for (const auto& number : GameScreen::VecNum())
        if (!number->isStop && MainObject::getDistance(number->x, number->y, one.x, one.y) < 3 * tile) return true;
    return false;
}

struct Scene {
    std::string name;
    Creature creature;
    int command;
    Words words;
    Sight sight;         // as soon as it has been said
    bool isGone = false; // some seconds later; else he is as free as before
};

// What a figure looks like: a picture with four frames, or no picture but head, eyes and hair.
const Words picture{0, 3, 4, 0, 0}, parts{255, 255, 0, 8, 0, 0, 255, 255};
Words known(const Words& look) {
    Words words{WHO, 0, 3, 'L', 'a', 'n', 0, 0, 0, 90, 0, 0, 0, 40, 0, 5, PLACE, 0, 0, 0, 0};
    words.insert(words.end(), look.begin(), look.end());
    return words;
}

// For a second, and the screen shakes.
Words effect(int kind, Creature creature) { return {kind, creature, WHO, 0, 1, 5, 0, 0}; }

std::vector<Scene> scenes() {
    std::vector<Scene> all{
        {"somebody is taken away", PERSON, Code::REMOVE_ACTOR_2, {PERSON, WHO}, isLeaving, true},
        {"a monster is taken away", MONSTER, Code::REMOVE_ACTOR_2, {MONSTER, WHO}, isLeaving, true},
        {"an NPC is taken away", NPC, Code::REMOVE_ACTOR_2, {NPC, WHO, 0}, isLeaving, true},
        {"a figure is taken away", FIGURE, Code::REMOVE_ACTOR_2, {NPC, WHO, 0}, isLeaving, true},
        {"a dungeon's monster flees", OF_DUNGEON, Code::REMOVE_ACTOR_2, {MONSTER, WHO, 0}, goesOff, true},
        {"a dungeon's lord flees", LORD_OF_DUNGEON, Code::REMOVE_ACTOR_2, {MONSTER, WHO, 0}, goesOff, true},
        {"a dungeon's lord vanishes", LORD_OF_DUNGEON, Code::REMOVE_ACTOR_2, {MONSTER, WHO, 1}, isLeaving, true},
        {"a maiden is led", MAIDEN, Code::OBJECT_MOVE, {MONSTER, 0, 133, WHO, PLACE, 0}, isAwaited},
        {"a monster walks off to explode",
         MONSTER,
         Code::MONSTER_DETONATE,
         {0, MONSTER, WHO, PLACE, 0, 0, 0, 0, 0, 0},
         goesOff,
         true},
        {"a monster leaps and explodes",
         MONSTER,
         Code::MONSTER_DETONATE,
         {1, MONSTER, WHO, PLACE, 1, 1, 3, 0, 0, 0},
         goesOff,
         true},
        {"an NPC is hurt", NPC, Code::UPDATE_HP_NPC, {0, 0, 40, 0, 90, WHO_IN_BYTE}, isWounded},
        {"a figure is known by its parts", FIGURE, Code::NEW_NPC_INFO, known(parts), isWounded},
    };
    for (Creature creature : {PERSON, MONSTER, NPC}) {
        const std::string whom = " " + std::to_string(creature);
        all.push_back({"mark" + whom, creature, Code::EFF_PLUS_TIME, {creature, WHO, 1, 1}, isMarked});
        all.push_back(
            {"text" + whom, creature, Code::SHOW_NUM_EFF, {creature, WHO, 0, 2, '+', '5', 0}, hasNumber});
        for (int hold = 4; hold < 10; ++hold)
            all.push_back({"hold " + std::to_string(hold) + whom, creature, Code::EFF_SERVER,
                           effect(hold, creature), isHeld});
    }
    for (int light = 0; light < 4; ++light)
        all.push_back(
            {"light " + std::to_string(light), PERSON, Code::EFF_SERVER, effect(light, PERSON), isThere});
    for (int blessing = 10; blessing < 14; ++blessing)
        all.push_back({"blessing " + std::to_string(blessing), PERSON, Code::EFF_SERVER, effect(blessing, PERSON),
                       isMarked});
    return all;
}

class RareNewsTest : public testing::Test {
protected:
    // Two tiles to the right or the left of the player, or far to the right.
    static std::pair<int, int> placeOf(int who) {
        const MainObject& own = *GameScreen::player();
        return {own.x + (who == BEYOND ? 15 : who == BESIDE ? 2 : -2) * tile, own.y + tile};
    }
    static Ref<MainObject> find(Creature creature, int who) {
        return MainObject::get_Object(who, kindOf(creature));
    }

    void say(int command, const Words& words, int who = 0) {
        player.hear([&](practice::Player& one) {
            one.send(command, [&](myWriter& out) {
                const auto [x, y] = placeOf(who);
                for (int word : words) switch (word) {
                    case WHO: out.writeShort(who); break;
                    case PLACE:
                        out.writeShort(x + tile);
                        out.writeShort(y);
                        break;
                    default: out.writeByte(word == WHO_IN_BYTE ? who : word);
                    }
            });
        });
    }

    // Somebody comes to the village, and the client is told who he is. A figure is only said to stand there.
    void appear(Creature creature, int who) {
        const auto [x, y] = placeOf(who);
        if (creature == PERSON) {
            practice::Character looks;
            looks.name = "Lan";
            practice::dress(looks, 0);
            looks.rest();
            practice::Person person{looks};
            person.id = who;
            person.x = x;
            person.y = y;
            player.hear([&](practice::Player& one) { person.place = one.person->place; });
            tell(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, person); });
            tell(Code::CHAR_INFO, [&](myWriter& out) { writePerson(out, person); });
        } else if (creature == NPC) {
            tell(Code::NPC_BIG, [&, x = x, y = y](myWriter& out) {
                practice::writeNpcs(out, {{who, "Lan", "", 0, x / tile, y / tile, ""}});
            });
        } else if (creature == FIGURE) {
            say(Code::OBJECT_MOVE, {NPC, 0, 0, WHO, PLACE, 0}, who);
        } else {
            practice::Monster monster{practice::monsterKind(creature == MAIDEN ? 133 : 0)};
            monster.id = who;
            monster.x = x;
            monster.y = y;
            monster.hp = monster.kind.hp;
            if (creature == MAIDEN) monster.owner = "practice";
            tell(Code::OBJECT_MOVE, [&](myWriter& out) { writePosition(out, monster); });
            tell(Code::MONSTER_INFO, [&](myWriter& out) { writeMonster(out, monster); });
        }
        if (creature != OF_DUNGEON && creature != LORD_OF_DUNGEON) return;
        const int rank = creature == OF_DUNGEON ? 252 : 251;
        say(Code::MONSTER_INFO, {WHO, 5,   PLACE, 0, 0, 0, 40, 0, 0, 0, 90, 0, 255, 255, 255, rank, PLACE,
                                 255, 255, 0,     3, 0, 0, 0,  0, 0, 0, 0,  0, 0,   0,   0,   0},
            who);
    }

    void takeAway(Creature creature, int who) {
        const int kind = kindOf(creature), atOnce = kind == MONSTER;
        say(Code::REMOVE_ACTOR_2, {kind, WHO, atOnce}, who);
    }

    // A few steps to the left, and back.
    bool canWalk() {
        const int before = GameScreen::player()->x;
        bool hasWalked = false;
        for (auto key : {host::Key::Left, host::Key::Right}) {
            player.stage.host.input.key(key, true);
            player.stage.step(10);
            player.stage.host.input.key(key, false);
            player.stage.step(2);
            hasWalked |= GameScreen::player()->x != before;
        }
        return hasWalked;
    }
    // Of those whom the scenes are about.
    static int effects() {
        int running = 0;
        for (const auto* list : {&EffectManager::hiEffects(), &EffectManager::lowEffects()})
            for (const auto& effect : *list)
                running += effect->objBeKillMain && effect->objBeKillMain->ID >= BESIDE &&
                           effect->objBeKillMain->ID <= UNKNOWN;
        return running;
    }

    GameServer server;
    Playing player{server};

private:
    template <class Write> void tell(int command, Write write) {
        player.hear([&](practice::Player& one) { one.send(command, write); });
    }
};

TEST_F(RareNewsTest, IsSeenAndPasses) {
    const auto tiles = LoadMap::me()->mapType;
    const int marks = MiniMap::vecNPC_Map().size();
    for (const Scene& scene : scenes()) {
        SCOPED_TRACE(scene.name);
        for (int who : {BESIDE, BEYOND, JUST_GONE}) appear(scene.creature, who);
        player.stage.step(5);
        takeAway(scene.creature, JUST_GONE);
        for (int who : {BESIDE, BEYOND, JUST_GONE, UNKNOWN}) say(scene.command, scene.words, who);
        player.stage.step(2);
        for (int who : {BESIDE, BEYOND}) {
            const Ref<MainObject> one = find(scene.creature, who);
            EXPECT_TRUE(one ? scene.sight(*one) : scene.isGone) << who;
        }
        player.stage.shoot("rare-" + scene.name);

        player.stage.step(3 * second);
        for (int who : {BESIDE, BEYOND}) {
            const Ref<MainObject> one = find(scene.creature, who);
            EXPECT_EQ(!one, scene.isGone) << who;
            EXPECT_FALSE(one && (isHeld(*one) || isMarked(*one) || hasNumber(*one))) << who;
        }
        for (int who : {JUST_GONE, UNKNOWN}) // who is led is there from then on
            EXPECT_EQ(bool(find(scene.creature, who)), scene.command == Code::OBJECT_MOVE) << who;
        EXPECT_EQ(effects(), 0);
        EXPECT_EQ(LoadMap::timeVibrateScreen(), 0);
        EXPECT_TRUE(canWalk());

        for (int who : {BESIDE, BEYOND, JUST_GONE, UNKNOWN}) takeAway(scene.creature, who);
        player.stage.step(10);
        EXPECT_EQ(LoadMap::me()->mapType, tiles);
        EXPECT_EQ(MiniMap::vecNPC_Map().size(), marks);
    }
}

// They belong to the way into the game.
TEST_F(RareNewsTest, AnswersThatHeNeverAskedForAreReadAndGone) {
    constexpr int patience = 10 * second; // with a download that never comes
    for (const auto& [command, words] : {std::pair<int, Words>{Code::REGISTER, {1, 0, 2, 'O', 'k'}},
                                         {Code::REGISTER, {0, 0, 2, 'N', 'o'}},
                                         {Code::UPDATE_DATA, {0, 1, 0, 0}},
                                         {Code::UPDATE_DATA, {0, 1, 0, 9}}}) {
        SCOPED_TRACE(command);
        say(command, words);
        player.stage.step(patience);
        EXPECT_TRUE(GameCanvas::currentDialog());
        player.stage.press(host::Key::Return);
        player.stage.step(5);
        EXPECT_FALSE(GameCanvas::currentDialog());
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
        EXPECT_TRUE(canWalk());
    }
}

TEST_F(RareNewsTest, AFigureIsSeenOnceItIsKnown) {
    constexpr int nameAndPoints = 40; // pixels over its head, at most
    appear(FIGURE, BESIDE);
    player.stage.step(second);
    const Ref<MainObject> figure = find(FIGURE, BESIDE);
    auto height = [&] {
        const float seen = player.stage.changes([&] { figure->isStop = true; }).height;
        figure->isStop = false;
        return static_cast<int>(seen) / mGraphics::zoomLevel();
    };
    EXPECT_EQ(height(), 0);
    EXPECT_NE(GameScreen::ObjFocus().lock(), figure);
    for (const auto& [name, look] : {std::pair{"picture", picture}, {"parts", parts}}) {
        say(Code::NEW_NPC_INFO, known(look), BESIDE);
        player.stage.step(second); // its picture comes from the server
        player.stage.shoot(std::string("rare-figure-") + name);
        EXPECT_GE(height(), figure->hOne) << name;
        EXPECT_LE(height(), figure->hOne + nameAndPoints) << name;
    }
    EXPECT_EQ(figure->hOne, MainObject::heightOfPerson);
}

// While a dungeon falls to pieces, everybody watches.
TEST_F(RareNewsTest, AfterADungeonsEndHeWalksInTheNextArea) {
    appear(NPC, BESIDE);
    player.stage.step(5);
    say(Code::REMOVE_ACTOR_2, {NPC, WHO, 1}, BESIDE);
    player.stage.step(second);
    player.stage.shoot("rare-dungeons-end");
    player.stage.step(second);
    EXPECT_FALSE(find(NPC, BESIDE));
    EXPECT_FALSE(canWalk());
    GlobalService::Change_Area(1);
    EXPECT_TRUE(player.until([] { return LoadMap::Area() == 1; }));
    player.enterMap();
    EXPECT_TRUE(canWalk());
}

} // namespace
} // namespace duskhold::test
