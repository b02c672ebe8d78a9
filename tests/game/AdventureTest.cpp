// Players who live through whole adventures on the practice server, in tabs that nobody looks at as well.
#include "app/BoxDialog.h"
#include "app/GameCanvasScreens.h"
#include "automation/ModManager.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "login/Players.h"
#include "net/GlobalService.h"
#include "practice/Fight.h"
#include "world/Pet.h"
#include "world/Player.h"

#include <algorithm>
#include <numeric>

namespace duskhold::test {
namespace {

constexpr int meadow = practice::MEADOW, arena = practice::ARENA, harbour = practice::HARBOUR,
              island = practice::ISLAND, village = practice::VILLAGE;

practice::Character beginner(const std::string& name, int clazz) {
    practice::Character character;
    character.name = name;
    character.clazz = clazz;
    practice::equipNewcomer(character);
    character.records = {{1, {0xFF, 0}}, {2, {0}}}; // he wants no tutorial
    return character;
}

TEST(AdventureTest, EveryClassHuntsToLevelFiveAndTakesItsLootHome) {
    constexpr int goal = 5, classes = 4, longest = 20 * 60; // seconds
    Players players({beginner("kiem", 0), beginner("song", 1), beginner("phap", 2), beginner("sung", 3)});
    for (int tab = 1; tab <= classes; ++tab) {
        players.travel(tab, meadow, 50, 23, tab - 1);
        players.in(tab, [] {
            ModSettings& settings = ModManager::settings();
            settings.isAutoAttack = settings.isAutoPick = settings.isAutoHp = settings.isAutoMp = true;
            settings.isAutoRevive = true;
            settings.reviveType = ModSettings::IN_PLACE;
        });
    }
    auto level = [&](int tab) { return players.in(tab, [] { return int(GameScreen::player()->Lv); }); };
    players.until([&] { return std::min({level(1), level(2), level(3), level(4)}) >= goal; }, longest, 5);
    players.stage.shoot("hunters");

    std::map<int, int> loot; // by category
    for (int tab = 1; tab <= classes; ++tab) {
        EXPECT_GE(level(tab), goal) << "class " << tab - 1;
        players.in(tab, [] { ModManager::isAutoAttack() = ModManager::isAutoPick() = false; });
    }
    players.step(100);
    for (int tab = 1; tab <= classes; ++tab) {
        std::map<int, int> potions;
        players.with(tab, [&](practice::Player& player) { potions = player.character->bag.potions; });
        players.in(tab, [&] {
            for (const Ref<MainItem>& item : Item::VecInvetoryPlayer()) ++loot[item->ItemCatagory];
            for (auto [id, amount] : potions)
                EXPECT_EQ(Item::countInventory(MainObject::CAT_POTION, id), amount) << id;
        });
    }
    EXPECT_GT(loot[MainObject::CAT_ITEM], 0);
    EXPECT_GT(loot[MainObject::CAT_MATERIAL], 0);
}

class CompanyTest : public testing::Test {
protected:
    static constexpr int an = 1, binh = 2; // their tabs; who looks at the game is Bình

    static Ref<MainObject> find(const std::string& name) {
        for (const Ref<MainObject>& object : GameScreen::Vecplayers())
            if (object->typeObject == MainObject::CAT_PLAYER && object->name == name) return object;
        return nullptr;
    }
    void meet(int map, int column, int row) {
        for (int tab : {an, binh}) players.travel(tab, map, column + tab, row);
        EXPECT_TRUE(players.until([&] {
            return players.in(an, [] { return bool(find("binh")); }) &&
                   players.in(binh, [] { return bool(find("an")); });
        }));
    }
    // In the dialog that is open.
    static void chooseFirst() { GameCanvas::currentDialog().as<BoxDialog>()->buttons().elementAt(0)->perform(); }
    // Strikes the other one again and again until something has happened.
    template <class Happened> bool fightUntil(int tab, const std::string& other, Happened happened) {
        constexpr int seconds = 300, ticksAtOnce = 5;
        int looks = 0;
        return players.until(
            [&] {
                if (looks++ % 6 == 0)
                    players.in(tab, [&] {
                        GameScreen::ObjFocus() = find(other);
                        GameScreen::player()->setPointFocus();
                    });
                return happened();
            },
            seconds, ticksAtOnce);
    }
    int action(int tab) {
        return players.in(tab, [] { return int(GameScreen::player()->Action); });
    }
    int map(int tab) {
        return players.in(tab, [] { return int(LoadMap::me()->idMap); });
    }

    Players players{{beginner("an", 0), beginner("binh", 3)}};
};

TEST_F(CompanyTest, ADuelEndsWithTheLoserAlive) {
    meet(meadow, 57, 17);
    players.in(an, [] { GlobalService::Thach_Dau(0, "binh"); });
    players.step(20);
    players.in(binh, [] { GlobalService::Thach_Dau(1, "an"); });
    auto isFighting = [&](int tab) { return players.in(tab, [] { return GameScreen::player()->typePk == 10; }); };
    EXPECT_TRUE(players.until([&] { return isFighting(an) && isFighting(binh); }));
    players.step(100);
    players.stage.shoot("duel-begins");
    EXPECT_TRUE(fightUntil(binh, "an", [&] { return !isFighting(an) && !isFighting(binh); }));
    players.stage.shoot("duel-over");
    EXPECT_NE(action(an), MainObject::AC_DIE);
    EXPECT_NE(action(binh), MainObject::AC_DIE);
    players.step(20); // the last blow lands
    for (int tab : {an, binh})
        players.in(tab, [] {
            const Ref<MainObject> loser = find("an");
            EXPECT_EQ(loser->hp, loser->maxHp) << "the server has healed him";
        });
}

TEST_F(CompanyTest, WhoFallsInTheArenaGoesHomeInPeace) {
    meet(arena, 14, 15);
    EXPECT_TRUE(players.until([&] { return players.in(binh, [] { return find("an")->maxMp > 0; }); }));
    players.step(200);
    players.stage.shoot("arena-fight");
    EXPECT_TRUE(fightUntil(binh, "an", [&] { return action(an) == MainObject::AC_DIE; }));
    EXPECT_TRUE(
        players.until([&] { return players.in(binh, [] { return find("an")->Action == MainObject::AC_DIE; }); }));
    players.in(an, [] {
        ASSERT_TRUE(GameScreen::gI()->center);
        GameScreen::gI()->center->perform();
        chooseFirst();
    });
    EXPECT_TRUE(players.until([&] { return map(an) == village && players.isPlaying(an); }));
    players.step(50);
    players.in(an, [] {
        EXPECT_EQ(GameScreen::player()->typePk, -1);
        EXPECT_GT(GameScreen::player()->hp, 0);
    });
}

TEST_F(CompanyTest, TheDeadComeBackOnTheSpotOrAtHome) {
    meet(meadow, 57, 17);
    auto die = [&] {
        players.with(an, [](practice::Player& player) {
            practice::restore(*player.person, practice::Vital::Health, -player.character->hp);
        });
        EXPECT_TRUE(players.until([&] { return action(an) == MainObject::AC_DIE; }));
        players.step(10);
    };
    auto lives = [&](int where) {
        return players.until(
            [&] { return map(an) == where && players.isPlaying(an) && action(an) != MainObject::AC_DIE; });
    };
    die();
    EXPECT_TRUE(players.in(binh, [] { return find("an")->Action == MainObject::AC_DIE; }));
    players.in(an, [] { GameScreen::gI()->left->perform(); });
    EXPECT_TRUE(lives(meadow));
    EXPECT_TRUE(players.until(
        [&] { return players.in(binh, [] { return find("an") && find("an")->Action != MainObject::AC_DIE; }); }));
    die();
    players.in(an, [] {
        GameScreen::gI()->right->perform();
        chooseFirst();
    });
    EXPECT_TRUE(lives(village));
}

TEST_F(CompanyTest, AShipTakesThePlayerToTheIslandAndBack) {
    constexpr int boatman = -11, longest = 90, ticksAtOnce = 5;
    players.travel(an, harbour, 38, 6);
    for (int shore : {island, harbour}) {
        players.in(an, [] { GlobalService::getlist_from_npc(boatman); });
        EXPECT_TRUE(players.until([&] { return map(an) == shore && players.isPlaying(an); }, longest, ticksAtOnce))
            << shore;
        players.step(5);
        EXPECT_TRUE(
            players.in(an, [] { return !GameScreen::infoGame()->isShipMove && GameScreen::player()->Canmove(); }));
    }
}

TEST_F(CompanyTest, OthersSeeTheHorseThatSomebodyHasBoughtAndThePetThatComesAlong) {
    constexpr int dealer = -52, potionShop = 0;
    static constexpr int blackHorse = 66, kind = 4;
    players.with(an, [](practice::Player& player) {
        player.character->gold = 10'000;
        player.character->pet = practice::Pet{.id = 1, .name = "Sói"};
    });
    meet(village, 30, 23);
    players.in(an, [] {
        GlobalService::getlist_from_npc(dealer);
        GlobalService::buy_item(potionShop, blackHorse, 1);
    });
    EXPECT_TRUE(players.until([&] {
        return players.in(an, [] { return Item::countInventory(MainObject::CAT_POTION, blackHorse) == 1; });
    }));
    auto mount = [](const Ref<MainObject>& rider) { return int(rider->typeMount); };
    players.in(an, [] { GlobalService::Use_Potion(blackHorse); });
    EXPECT_TRUE(players.until([&] {
        return players.in(an, [&] { return mount(GameScreen::player()) == kind; }) &&
               players.in(binh, [&] { return mount(find("an")) == kind; });
    }));
    players.in(an, [] {
        Player& rider = *GameScreen::player();
        rider.walkAlong(rider.findWay(rider.x - 120, rider.y + 24, 20));
    });
    for (int i = 0; i < 150; ++i) {
        if (i == 20) players.stage.shoot("rider");
        players.step();
    }
    players.in(binh, [] {
        const Ref<MainObject> rider = find("an");
        const Ref<MainObject> pet = MainObject::get_Object(rider->ID, MainObject::CAT_PET);
        ASSERT_TRUE(pet);
        EXPECT_LT(MainObject::getDistance(pet->x, pet->y, rider->x, rider->y), 120);
        EXPECT_GT(pet->hOne, pet->wOne / 2) << "half of it is missing";
    });
    players.in(an, [] { GlobalService::useMount(255); });
    EXPECT_TRUE(players.until([&] { return players.in(binh, [&] { return mount(find("an")) == -1; }); }));
}

} // namespace
} // namespace duskhold::test
