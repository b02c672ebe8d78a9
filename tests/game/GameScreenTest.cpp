#include "game/GameScreen.h"
#include "app/Client.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "game/LoadMap.h"
#include "game/LoadMapScreen.h"
#include "game/MainItemMap.h"
#include "game/MapMessage.h"
#include "game/PaintInfoGameScreen.h"
#include "social/MainHelp.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// What was drawn, in that order.
std::string drawn;

struct Figure : MainObject {
    Figure(char sign, int y) : MainObject(sign, CAT_NPC, "", 30, y), sign(sign) { wOne = hOne = 20; }
    void update() override {
        ++updates;
        if (isBroken) throw std::runtime_error("broken");
    }
    void paint(mGraphics&) override { drawn += sign; }

    char sign;
    int updates = 0;
    bool isBroken = false;
};

struct Tree : MainItemMap {
    Tree(char sign, int y) : sign(sign) {
        this->y = y;
        wOne = hOne = 20;
    }
    void paint(mGraphics&) override { drawn += sign; }

    char sign;
};

class GameScreenTest : public testing::Test {
protected:
    GameScreenTest() {
        GameScreen::player() = make<Player>(7, 0, "me", 0, 0);
        MapMessage message;
        message.tiles = mapBytes(30, 30, 0, std::vector<int>(900, 1));
        message.arrive();
        GameCanvas::game()->Show();
    }

    std::string order() {
        drawn.clear();
        client.stage.picture();
        return drawn;
    }

    Client client;
};

TEST_F(GameScreenTest, DrawsWhoStandsLowerInFront) {
    struct {
        std::vector<std::pair<char, int>> figures, trees;
        std::string order;
    } cases[] = {
        {{{'a', 100}, {'b', 50}}, {}, "ba"},
        {{}, {{'T', 10}, {'U', 20}}, "TU"},
        // A figure hides a tree whose tile ends where it stands; one pixel less and it is hidden.
        {{{'a', 124}}, {{'T', 100}}, "Ta"},
        {{{'a', 123}}, {{'T', 100}}, "aT"},
        {{{'a', 50}, {'b', 140}}, {{'T', 30}, {'U', 100}, {'V', 200}}, "aTUbV"},
    };
    for (const auto& one : cases) {
        GameScreen::Vecplayers().removeAllElements();
        LoadMap::mItemMap().removeAllElements();
        for (auto [sign, y] : one.figures) GameScreen::addPlayer(make<Figure>(sign, y));
        for (auto [sign, y] : one.trees) LoadMap::mItemMap().addElement(make<Tree>(sign, y));
        client.tick();
        EXPECT_EQ(order(), one.order);
    }
}

TEST_F(GameScreenTest, EndsEvenWhenSomethingStandsBeyondAllMaps) {
    GameScreen::addPlayer(make<Figure>('a', 32000));
    LoadMap::mItemMap().addElement(make<Tree>('T', 100'000));
    client.tick(2);
    order();
}

TEST_F(GameScreenTest, LetsTheStoppedLeaveAndGoesOnAfterAFailure) {
    auto broken = make<Figure>('a', 10), stopped = make<Figure>('b', 20), other = make<Figure>('c', 30);
    broken->isBroken = stopped->isStop = true;
    for (const auto& figure : {broken, stopped, other}) GameScreen::addPlayer(figure);
    GameScreen::addPlayer(nullptr);
    client.tick(5);
    EXPECT_EQ(other->updates, 5);
    EXPECT_EQ(stopped->updates, 0);
    EXPECT_TRUE(GameScreen::Vecplayers().contains(stopped));
    client.tick();
    EXPECT_FALSE(GameScreen::Vecplayers().contains(stopped));
    EXPECT_EQ(GameScreen::Vecplayers().size(), 3) << "with the own character";
}

TEST_F(GameScreenTest, HasTheOwnCharacterOnce) {
    Ref<Player> own = GameScreen::player();
    own->isRemove = own->isStop = true;
    for (const Ref<MainObject>& copy :
         {Ref<MainObject>(own), Ref<MainObject>(own), make<MainObject>(7, 0, "stale", 0, 0)})
        GameScreen::addPlayer(copy);
    client.tick();
    EXPECT_EQ(GameScreen::Vecplayers().size(), 1);
    EXPECT_EQ(GameScreen::Vecplayers().elementAt(0), own);
    EXPECT_FALSE(own->isRemove);
}

TEST_F(GameScreenTest, WaitsForAllThatBelongsToTheFirstMap) {
    LoadMapScreen& load = *GameCanvas::load();
    load.Show();
    MapMessage().arrive();
    load.isLoadSkill = true;
    client.tick(3);
    for (host::Key key : {host::Key::F1, host::Key::Return, host::Key::Escape}) client.press(key);
    EXPECT_EQ(GameCanvas::currentScreen(), &load) << "nothing that he presses leads out of the game";
    Bytes begun{2, 0, 1, 0};
    myReader in(begun);
    make<ReadMessenge>()->Save_RMS_Server(in);
    client.tick(2);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
}

} // namespace
} // namespace duskhold::test
