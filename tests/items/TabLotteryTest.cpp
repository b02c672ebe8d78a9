/*
 * Plays the lottery with the cups against a practice server, mostly by taps at the places where
 * the page draws its cells and buttons. The fixture gives tickets on the server and goes through
 * the keeper's menu to the page. A test then chooses a reward, presses buttons by their captions
 * and reads the tickets left in the client's bag. The last test instead runs two clients in tabs
 * and lets one play in the background.
 */
#include "items/TabLottery.h"
#include "app/GameCanvasScreens.h"

#include "app/Menu2.h"
#include "app/dialogs/OpenBoxDialog.h"
#include "app/iCommand.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "login/Players.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "practice/OwnCharacter.h"
#include "practice/Potions.h"
#include "texts/T.h"
#include "world/MainObject.h"

#include <cstdlib>

namespace duskhold::test {
namespace {

constexpr int keeper = -21;

// Null while another kind of tab is shown, so tests also use it to wait for the page and to see
// that it is gone.
Ref<TabLottery> page() { return TabScreenNew::shownTab().as<TabLottery>(); }

// Searches the buttons that the page has at this moment and gives null if the page or the caption
// isn't there, so it can be asked again in each round of a wait.
Ref<iCommand> button(const std::string& caption) {
    if (page())
        for (const Ref<iCommand>& button : page()->vecListCmd)
            if (button->caption == caption) return button;
    return nullptr;
}

int tickets() { return Item::countInventory(MainObject::CAT_POTION, practice::CUP_TICKET); }

// Ten ticks for one picture.
void hurry(Stage& stage) { stage.host.loop.step(0.2); }

// Sets the amount in the server's bag and doesn't add to it. The client learns of it by
// tellGoods().
void giveTickets(practice::Player& player, int amount) {
    player.character->bag.potions[practice::CUP_TICKET] = amount;
    tellGoods(player, practice::POTIONS);
}

class TabLotteryTest : public testing::Test {
protected:
    // Talks to the keeper and begins to play.
    void open() {
        // Each opening starts from three tickets; the counts of 2 and 1 in the tests below follow
        // from that.
        client.hear([](practice::Player& player) { giveTickets(player, 3); });
        GlobalService::getlist_from_npc(keeper);
        // The menu comes with the server's answer, so each round looks for it and takes its first
        // entry until the page is up.
        EXPECT_TRUE(client.until([] {
            if (GameCanvas::menu2()->isShowMenu) GameCanvas::menu2()->menuItems.firstElement()->perform();
            return bool(page());
        }));
        client.stage.step(20);
    }
    void choose(int reward) {
        int w = MainTabNew::wOneItem();
        // Half a cell is added to hit the middle: with cells 24 wide, reward 1 is tapped 36 right
        // of the left edge.
        client.click(MainTabNew::xBegin() + reward * w + w / 2, MainTabNew::yBegin() + w / 2);
        client.stage.step(20);
    }
    void press(const std::string& caption) {
        EXPECT_TRUE(client.until([&] { return bool(button(caption)); })) << caption;
        if (Ref<iCommand> shown = button(caption)) client.click(shown->xCmd, shown->yCmd);
        client.stage.step(3);
    }
    // A cup is at rest below the middle.
    void tapCup() {
        client.click(MainTabNew::xBegin() + MainTabNew::wblack() / 2 + 32,
                     MainTabNew::yBegin() + MainTabNew::hblack() / 2 + 45);
    }

    // Declared before the client, which is built on it and so has to be destroyed first.
    GameServer server;
    Playing client{server, 480, 320};
};

TEST_F(TabLotteryTest, IsPlayedWithTheFinger) {
    struct {
        int width, height;
        Language language;
    } screens[] = {
        {480, 320, Language::Vietnamese}, {1024, 600, Language::English}, {320, 320, Language::English}};
    client.stage.host.screen.setSmallest(320, 200); // as phones have it
    for (auto [width, height, language] : screens) {
        const std::string name = "lottery-" + std::to_string(width);
        client.stage.host.screen.setResolution(width, height);
        client.stage.step(3);
        setLanguage(language, true);
        open();
        press(T().select); // nothing is chosen yet
        EXPECT_EQ(client.requests(Cmd_Message::MINI_GAME), 0);
        choose(1);
        client.stage.shoot(name + "-rewards");
        press(T().select);
        press(T().startdraw);
        tapCup(); // on its way
        client.stage.step(15);
        client.stage.shoot(name + "-shuffle");
        EXPECT_EQ(tickets(), 3);
        // The test doesn't know when the cups come to rest, so it taps after each ten ticks until
        // one game is paid for.
        EXPECT_TRUE(client.until([&] {
            hurry(client.stage);
            tapCup();
            return tickets() == 2;
        }));
        client.stage.step(10);
        client.stage.shoot(name + "-result");
        EXPECT_TRUE(client.until([&] { // what he has got
            hurry(client.stage);
            return !GameCanvas::currentDialog();
        }));
        client.stage.shoot(name + "-over");
        press(T().choitiep);
        press(T().startdraw);
        // The next round again expects no lottery request before a reward is chosen, so the record
        // of this one is dropped.
        server.with([](practice::World& world) { world.received.clear(); });
        // Without leaving, page() would still be set in the next open() and its wait would end at
        // once.
        GameCanvas::game()->Show();
    }
}

TEST_F(TabLotteryTest, PlaysByItselfOnlyWhileItsPageIsOpen) {
    open();
    press("Auto: TẮT"); // for nothing
    EXPECT_FALSE(page()->AutoEnabled());
    choose(1);
    press("Auto: TẮT");
    EXPECT_TRUE(page()->AutoEnabled());
    EXPECT_FALSE(button(T().select));
    EXPECT_TRUE(client.until([&] {
        hurry(client.stage);
        EXPECT_FALSE(GameCanvas::currentDialog().as<OpenBoxDialog>());
        return tickets() == 1;
    }));
    // Kept here because page() gives null once the game is shown.
    Ref<TabLottery> left = page();
    GameCanvas::game()->Show();
    client.stage.step(3);
    EXPECT_FALSE(left->AutoEnabled());

    // An answer that never comes.
    open();
    choose(1);
    client.hear([](practice::Player& player) { player.misbehaviour.loses = Cmd_Message::MINI_GAME; });
    press("Auto: TẮT");
    // 45 rounds of 0.2 seconds are 9 seconds of silence, which it bears; the next 15 make 12, and
    // by then it has given up.
    for (int i = 0; i < 45; ++i) hurry(client.stage);
    EXPECT_TRUE(page()->AutoEnabled());
    for (int i = 0; i < 15; ++i) hurry(client.stage);
    EXPECT_FALSE(page()->AutoEnabled());
}

// They take taps all the time.
TEST_F(TabLotteryTest, ButtonsAreSeenAlsoWhileAPageIsChosen) {
    open();
    for (const Ref<TabScreenNew>& screen :
         {GameCanvas::currentScreen().as<TabScreenNew>(), GameCanvas::AllInfo()}) {
        constexpr int equipment = 1;
        if (screen == GameCanvas::AllInfo()) screen->selectTab = equipment;
        screen->Show(GameCanvas::game());
        MainTabNew::Focus() = MainTabNew::TAB;
        client.stage.step(2);
        client.stage.shoot("buttons-" + TabScreenNew::shownTab()->nameTab);
        // Without buttons the loop below would pass and check nothing.
        EXPECT_FALSE(TabScreenNew::shownTab()->vecListCmd.isEmpty());
        for (const Ref<iCommand>& button : TabScreenNew::shownTab()->vecListCmd)
            EXPECT_GT(client.stage.changes([&] { button->caption = "?"; }).width, 0);
    }
}

TEST_F(TabLotteryTest, ASecondTapTakesNoTicket) {
    open();
    choose(1);
    int before = client.requests(Cmd_Message::MINI_GAME);
    Ref<iCommand> select = button(T().select);
    ASSERT_TRUE(select);
    for (int tap = 0; tap < 2; ++tap) select->perform();
    EXPECT_TRUE(client.until([] { return bool(button(T().startdraw)); }));
    EXPECT_EQ(client.requests(Cmd_Message::MINI_GAME), before + 1);
}

TEST_F(TabLotteryTest, ACupOutsideTheRowChangesNothing) {
    open();
    choose(1);
    // Cups 0 to 4 are in the row, so these lie on both sides of it.
    for (int cup : {-1, 5, 127}) TabLottery::beginDrawing(cup);
    EXPECT_TRUE(button(T().select));
    TabLottery::beginDrawing(4);
    client.stage.step(30);
    EXPECT_TRUE(button(T().startdraw));
}

// A player leaves his client to it and plays in another tab.
TEST(TabLotteryNightTest, GamesGoOnInTheBackgroundUntilTheTicketsAreGone) {
    const char* wanted = std::getenv("DUSKHOLD_GAMES");
    const int games = wanted ? std::atoi(wanted) : 5;
    constexpr int large = 4, presents = 10, consolation = 0; // potions
    constexpr int lottery = 1, other = 2;                    // tabs
    practice::Character an, binh;
    an.name = "an";
    an.bag.potions[practice::CUP_TICKET] = games;
    an.rest();
    binh.name = "binh";
    binh.rest();
    Players players({an, binh});
    players.look(lottery);
    players.in(lottery, [] { GlobalService::request_LotteryItems(0, 0); });
    ASSERT_TRUE(players.until([&] { return players.in(lottery, [] { return bool(page()); }); }));
    auto [x, y] = players.in(lottery, [] {
        int w = MainTabNew::wOneItem();
        return std::pair(MainTabNew::xBegin() + w + w / 2, MainTabNew::yBegin() + w / 2);
    });
    players.click(x, y);
    players.in(lottery, [] { button("Auto: TẮT")->perform(); });
    players.look(other);
    int frames = 0;
    while (players.in(lottery, [] { return page() && page()->AutoEnabled(); })) {
        players.step(5);
        ++frames;
    }
    players.with(lottery, [&](practice::Player& player) {
        auto& potions = player.character->bag.potions;
        EXPECT_FALSE(potions.contains(practice::CUP_TICKET));
        // A game gives ten large potions or one as a consolation. With three of five games won
        // that is 30 / 10 + 2 = 5.
        EXPECT_EQ(potions[large] / presents + potions[consolation], games);
    });
    EXPECT_EQ(players.in(lottery, tickets), 0);
    // A round is 5 ticks or a tenth of a second, so 6000 rounds are 10 minutes.
    RecordProperty("minutes", frames / 10 / 60);
}

} // namespace
} // namespace duskhold::test
