/*
 * Runs trades between two players from the invitation to the end, and confronts the trade screen
 * with delays, lost answers and senseless input. The fixture keeps both clients in tabs of one
 * program: beginTrade lets one invite and the other accept, and the tests then tap, press and wait
 * through players. What one tab offers can thus be compared with what the other one sees. In each
 * tab side 0 is the player's own offer and side 1 that of the other. The last test drives a trade
 * screen directly, without a partner.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "items/Buy_Sell_Screen.h"

#include "app/ServedClient.h"
#include "app/iCommand.h"
#include "handlers/ReadMessenge.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "login/Players.h"
#include "net/GlobalService.h"
#include "practice/Npcs.h"
#include "practice/Wares.h"
#include "social/EventScreen.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// Players counts its tabs from 1, but the state reached through of() counts from 0, hence the tab
// - 1 in the tests.
constexpr int an = 1, binh = 2; // tabs

// Two players trade in two tabs of one program, as they would by hand.
class BuySellScreenTest : public testing::Test {
protected:
    void beginTrade() {
        players.in(an, [] { GlobalService::Buy_Sell(Buy_Sell_Screen::TYPE_BUY_MOI, "binh", 0, 0, 0); });
        auto invitation = [] { return EventScreen::setEvent("an", MainEvent::BUY_SELL); };
        // The invitation travels through the server, so the event shows up in the other tab only
        // after a while. A failure here leaves just beginTrade, not the test that called it.
        ASSERT_TRUE(until(binh, [&] { return bool(invitation()); }));
        players.in(binh, [&] { GameCanvas::mevent()->doEvent(false, invitation()); });
        players.press(binh, &Texts::chapnhan);
        EXPECT_TRUE(shows(an, GameCanvas::buy_sell));
        EXPECT_TRUE(shows(binh, GameCanvas::buy_sell));
    }
    // Taps a thing of the bag.
    void tap(int tab, int cell) {
        // click names no tab, so the right one has to be in front first. The measures are read
        // inside the tab, too, as they belong to its screen.
        players.look(tab);
        auto [x, y] = players.in(tab, [&] {
            // The bag has three columns, right of the middle of the screen: cell 4 lies in column
            // 1 of row 1, counted from 0.
            int w = MainTabNew::wOneItem(), top = GameCanvas::hh() + 15 + w - (9 * w + 14) / 2;
            return std::pair(GameCanvas::hw() + cell % 3 * w + w / 2, top + cell / 3 * w + w / 2);
        });
        players.click(x, y);
    }
    // Offering takes two taps on a cell. One more tap on the same cell takes the thing back, as
    // TwoTabsTrade does with cell 4.
    void offer(int tab, int cell) {
        tap(tab, cell);
        tap(tab, cell);
    }
    // The left button of the trade.
    static std::string caption() {
        Ref<iCommand> left = GameCanvas::buy_sell()->left;
        return left ? left->caption : "";
    }
    // As both see it: the one on a large screen in English, the other one on a small one.
    void shoot(const std::string& name) {
        players.in(an, [] { setLanguage(Language::English, true); });
        for (int tab : {an, binh}) {
            players.look(tab);
            if (tab == an) players.stage.host.screen.setResolution(1024, 600);
            players.step(20);
            players.stage.shoot(name + (tab == an ? "-an" : "-binh"));
            // The size is put back right after the picture, so later taps work with the usual
            // measures again.
            players.stage.host.screen.setResolution(480, 320);
            players.step(3);
        }
    }

    template <class Happened> bool until(int tab, Happened happened) {
        // The condition is asked inside the tab each time, while time passes for both tabs between
        // the questions.
        return players.until([&] { return players.in(tab, happened); });
    }
    bool shows(int tab, auto& screen) {
        // The screen is handed over as its accessor and asked anew each time, because it may come
        // into being only during the wait. Without the first check, two empty references would
        // pass for a match.
        return until(tab, [&] { return GameCanvas::currentScreen() && GameCanvas::currentScreen() == screen(); });
    }
    static practice::Character trader(int tab) {
        practice::Character character;
        character.name = tab == an ? "an" : "binh";
        practice::equipNewcomer(character);
        for (int i = 0; i < 16; ++i) {
            // The two get different wares: an has numbers 1, 8, 15 and so on, binh 2, 9, 16. The
            // last one is number 107, so there must be at least 108 wares.
            character.bag.equipment.push_back(practice::wares()[i * 7 + tab].piece);
            // The id is the position in the bag, so a cell tapped in a test and the id of its
            // thing agree.
            character.bag.equipment.back().id = i;
        }
        character.bag.materials = {{tab, 5}, {12, 2}};
        character.gold = 2000;
        return character;
    }

    // The order decides the tabs: an comes first and gets tab 1.
    Players players{{trader(an), trader(binh)}};
};

TEST_F(BuySellScreenTest, TwoTabsTrade) {
    auto gold = [](int tab) { return GameScreen::player.of(tab - 1)->coin; };
    auto things = [](int tab) { return Item::VecInvetoryPlayer.of(tab - 1).size(); };
    const int64_t goldOfBoth = gold(an) + gold(binh);
    const int thingsOfAn = things(an), thingsOfBinh = things(binh);
    beginTrade();
    offer(an, 3);
    offer(an, 4);
    tap(an, 4); // taken back
    offer(an, 5);
    offer(binh, 3);
    players.press(binh, &Texts::menu);
    players.press(binh, &Texts::chuyentien);
    players.look(binh);
    players.stage.host.editor->type("1500");
    players.press(binh, &Texts::xacnhan);
    players.in(binh, [] {
        GameCanvas::buy_sell()->say("Kiếm này đẹp!");
        EXPECT_TRUE(GameCanvas::currentDialog()); // for the next line
        GameCanvas::end_Dialog();
    });
    // Index 1 is the money of the other one, so this is what an sees of binh's sum. It has to go
    // through the server first.
    EXPECT_TRUE(until(an, [] { return GameCanvas::buy_sell()->moneyBuySell[1] == 1500; }));
    EXPECT_TRUE(until(binh, [] { return bool(GameCanvas::buy_sell()->offer(1)[1]); }));
    // Of an's three things one was taken back, so binh sees the first two places filled and the
    // third one empty.
    EXPECT_FALSE(GameCanvas::buy_sell.of(binh - 1)->offer(1)[2]);
    shoot("trade-offers");

    for (int tab : {an, binh}) {
        players.press(tab, &Texts::menu);
        players.press(tab, &Texts::khoa);
    }
    // A press that fails fatally ends only its own function. Without this line the test would go
    // on with a trade that isn't locked.
    ASSERT_FALSE(HasFatalFailure());
    // The button turns into the one for the deal only when both have locked, so each tab has to
    // hear of the other.
    for (int tab : {an, binh}) EXPECT_TRUE(until(tab, [] { return caption() == T().buySell; }));
    shoot("trade-locked");
    for (int tab : {an, binh}) {
        // The first press brings up a question, and the second one, with the same caption, answers
        // it.
        players.press(tab, &Texts::buySell);
        players.look(tab);
        players.step(3);
        if (tab == an) players.stage.shoot("trade-question");
        players.press(tab, &Texts::buySell); // yes, really
    }
    for (int tab : {an, binh}) EXPECT_TRUE(shows(tab, GameCanvas::game));
    players.step(20);
    shoot("trade-done");
    // No gold may appear or vanish: an had 2000 and gets 1500, which makes 3500.
    EXPECT_EQ(gold(an) + gold(binh), goldOfBoth);
    EXPECT_EQ(gold(an), 3500);
    // An gives two things and gets one, binh the other way round.
    EXPECT_EQ(things(an), thingsOfAn - 1);
    EXPECT_EQ(things(binh), thingsOfBinh + 1);
}

// On a slow line the server tells of the offer when the thing is taken back, and first of that of the other one.
TEST_F(BuySellScreenTest, BothSeeWhatIsTakenBack) {
    beginTrade();
    players.with(an, [](practice::Player& player) { player.misbehaviour.answersAfter = 1000; });
    players.in(binh, [] {
        const Ref<MainItem> thing = Item::VecInvetoryPlayer().elementAt(3);
        // Sent without the screen of the trade, so binh's offer reaches the server before an
        // touches anything.
        GlobalService::Buy_Sell(Buy_Sell_Screen::TYPE_BUY_GOIITEM, "", thing->ItemCatagory, thing->Id, 0);
    });
    players.step(20);
    offer(an, 3);
    // An's screen has now heard of the other offer while the answer to his own may still be under
    // way. The next tap falls into just that gap.
    EXPECT_TRUE(until(an, [] { return bool(GameCanvas::buy_sell()->offer(1)[0]); }));
    tap(an, 3);
    players.step(60);
    auto offered = [&](int tab, int side) {
        return players.in(tab, [=] {
            return std::ranges::count_if(GameCanvas::buy_sell()->offer(side), [](auto& one) { return bool(one); });
        });
    };
    // Whether the thing is in or out isn't settled here. What counts is that an's own side and
    // binh's view of it show the same number.
    EXPECT_EQ(offered(an, 0), offered(binh, 1));
    tap(an, 3); // now that both have seen it
    players.step(60);
    EXPECT_EQ(offered(an, 0), 0);
    EXPECT_EQ(offered(binh, 1), 0);
}

TEST_F(BuySellScreenTest, TheOtherOneVanishes) {
    beginTrade();
    offer(an, 3);
    // An's tab comes to the front before the other one is closed.
    players.look(an);
    players.tabs.close(binh);
    EXPECT_TRUE(shows(an, GameCanvas::game));
    EXPECT_FALSE(GameCanvas::buy_sell.of(an - 1));
    // He isn't just thrown out of the trade: a dialog stays open in his tab.
    EXPECT_TRUE(GameCanvas::currentDialog.of(an - 1));
}

// Shops that were asked for just before come over the trade, and it may end beneath them.
TEST_F(BuySellScreenTest, WhoeverClosesAPageOverATradeIsWhereHeBelongs) {
    for (bool hasEnded : {false, true}) {
        beginTrade();
        // Kept so that the screen he returns to can be compared with this very trade, and not just
        // with any trade.
        const auto trade = GameCanvas::buy_sell.of(an - 1).as<MainScreen>();
        for (int shop = 0; shop < 2; ++shop) {
            const auto before = GameCanvas::shopNpc.of(an - 1);
            players.in(an, [] { GlobalService::getlist_from_npc(practice::APOTHECARY); });
            // Each answer makes a new page, so the second shop is told from the first by the
            // object. Waiting for a shop screen alone would be over at once in the second round.
            EXPECT_TRUE(until(an, [&] { return GameCanvas::shopNpc() != before; }));
            EXPECT_TRUE(shows(an, GameCanvas::shopNpc));
        }
        if (hasEnded) {
            players.press(binh, &Texts::cancel);
            EXPECT_TRUE(until(an, [] { return !GameCanvas::buy_sell(); }));
        }
        players.in(an, [] { GameCanvas::shopNpc()->right->perform(); });
        // A single press must lead past both shops: back to the trade while it lasts, or else into
        // the game.
        EXPECT_EQ(players.isPlaying(an), hasEnded);
        EXPECT_EQ(GameCanvas::currentScreen.of(an - 1) == trade, !hasEnded);
        if (!hasEnded) players.press(an, &Texts::cancel);
        for (int tab : {an, binh}) {
            EXPECT_TRUE(shows(tab, GameCanvas::game));
            // Dialogs left open would be in the way of the next round, which begins another trade.
            players.in(tab, GameCanvas::end_All_Dialogs);
        }
    }
}

// The server has heard him, but he hears nothing.
TEST_F(BuySellScreenTest, WhoCancelsGetsOut) {
    beginTrade();
    // From here on the answers about the trade don't reach an, so nothing from the server can
    // close his screen.
    players.with(an, [](practice::Player& player) { player.misbehaviour.loses = Cmd_Message::BUY_SELL; });
    // At 50 steps to a second he presses at about 0, 5 and 9 seconds, and each time he must still
    // be in the trade. The press after one more second, at about 10, lets him out.
    for (int seconds : {0, 5, 4}) {
        players.step(50 * seconds);
        players.press(an, &Texts::cancel);
        EXPECT_FALSE(players.isPlaying(an)) << seconds;
    }
    players.step(50);
    players.press(an, &Texts::cancel);
    EXPECT_TRUE(players.isPlaying(an));
    EXPECT_FALSE(GameCanvas::currentDialog.of(an - 1)); // it may have been completed
}

// What a server may say that makes no sense, and what the player may.
TEST(BuySellScreenFaultsTest, NothingIsOfferedTwiceAndNoSideIsMadeUp) {
    ServedClient client;
    GameScreen::player() = make<Player>(1, 0, "me", 0, 0);
    GameScreen::player()->coin = 100;
    auto thing = [](int id) {
        Ref<MainItem> item = make<MainItem>();
        item->ItemCatagory = MainObject::CAT_POTION;
        item->Id = id;
        item->canTrade = 1;
        return item;
    };
    Ref<Buy_Sell_Screen> trade = make<Buy_Sell_Screen>("an");
    trade->Show(client.screen);
    auto offered = [&](int side) {
        return std::ranges::count_if(trade->offer(side), [](auto& one) { return bool(one); });
    };
    for (int side : {0, 1}) {
        // The second thing with id 1 is the same one again and must not take another place, so
        // three calls fill two.
        for (int id : {1, 1, 2}) trade->setmItemOther(thing(id), Buy_Sell_Screen::TYPE_BUY_GOIITEM, side);
        EXPECT_EQ(offered(side), 2);
        trade->setmItemOther(thing(1), Buy_Sell_Screen::TYPE_BUY_LAYITEM, side);
        EXPECT_EQ(offered(side), 1);
    }
    // Nobody agrees to a trade without seeing all that is in it: a potion that this client doesn't know shows,
    // too.
    GameCanvas::buy_sell() = trade;
    const Bytes unknown{Buy_Sell_Screen::TYPE_BUY_GOIITEM, 1, MainObject::CAT_POTION, 99, 99, 0, 1, 0, 5};
    myReader in(unknown);
    make<ReadMessenge>()->Buy_Sell(in);
    // Side 1 held one thing after the loop above, so the unknown potion makes two.
    EXPECT_EQ(offered(1), 2);
    for (int id = 0; id < 20; ++id) trade->setmItemOther(thing(id), Buy_Sell_Screen::TYPE_BUY_GOIITEM, 1);
    // Twenty more are pressed on it, but a side has nine places, and what doesn't fit is dropped
    // without an exception.
    EXPECT_EQ(offered(1), 9);
    for (int side : {-1, 2}) {
        // Only sides 0 and 1 exist, so the numbers next to them must throw rather than touch
        // something beside the arrays.
        EXPECT_ANY_THROW(trade->setmItemOther(thing(1), Buy_Sell_Screen::TYPE_BUY_GOIITEM, side));
        EXPECT_ANY_THROW(trade->setAgreed(side));
        EXPECT_ANY_THROW(trade->ChatBuySell(side, "?"));
    }
    EXPECT_ANY_THROW(trade->setLock(3));

    GameScreen::player()->coin = 20'000;
    // The rows build on one another: a refused amount leaves the last good one, 10'000, in place.
    // Dots may group the digits, commas may not. 20001 is one more than he owns, 99999999999
    // doesn't fit into 32 bits, and an empty text takes the money back.
    struct {
        const char* typed;
        int offered;
        std::string told = "";
    } amounts[] = {{"60", 60},
                   {"10.000", 10'000},
                   {"20001", 10'000, T().giatrinhapsai},
                   {"99999999999", 10'000, T().giatrinhapsai},
                   {"5,000", 10'000, T().nhapsai},
                   {"1a2", 10'000, T().nhapsai},
                   {"-5", 10'000, T().nhapsai},
                   {"", 0}};
    for (auto& [typed, offered, told] : amounts) {
        // The dialog of the row before must go, or its notice would be read again for an amount
        // that is accepted.
        GameCanvas::end_Dialog();
        trade->giveMoney(typed);
        EXPECT_EQ(trade->moneyBuySell[0], offered) << typed;
        std::string notice;
        if (const Ref<MainDialog>& dialog = GameCanvas::currentDialog())
            for (const std::string& line : dialog->strinfo) notice += (notice.empty() ? "" : " ") + line;
        EXPECT_EQ(notice, told) << typed;
    }
}

} // namespace
} // namespace duskhold::test
