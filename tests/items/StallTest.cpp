/*
 * Lets two clients, a seller and a buyer, trade at a stall on one practice server, and also checks
 * a stall closed under a slow server and the opening of a gift box. Each client has its own state,
 * so code that reads the static lists or the measures runs inside the tab it asks about, while
 * changes on the server's side go through a separate call. Clicks go to the client that is looked
 * at, so the tests switch to it first.
 */
#include "app/GameCanvasScreens.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/TabScreenNew.h"
#include "items/item_sell.h"
#include "login/Players.h"
#include "net/GlobalService.h"
#include "practice/Possessions.h"
#include "practice/Potions.h"
#include "practice/Stalls.h"
#include "practice/Wares.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

constexpr int seller = 1, buyer = 2; // tabs
constexpr int bag = 0, stall = 1;    // pages

// Both traders start with the same goods, and the sums at the end of the sale rest on them: 1000
// gold and nine pieces of material 2 each.
practice::Character trader(const std::string& name) {
    practice::Character character;
    character.name = name;
    character.gold = 1000;
    character.bag.potions[practice::STALL_TICKET] = 1;
    character.bag.potions[practice::GIFT_BOX] = 1;
    character.bag.equipment = {practice::wares()[20].piece};
    character.bag.materials[2] = 9;
    character.rest();
    return character;
}

class StallTest : public testing::Test {
protected:
    // Taps a thing on the page that the client of the tab shows.
    void tap(int tab, int category) {
        players.look(tab);
        // The bag and the measures belong to the tab's client, so the point is worked out there
        // and handed back for the click.
        auto [x, y] = players.in(tab, [&] {
            const Item::Items& things = Item::VecInvetoryPlayer();
            int cell = 0, w = MainTabNew::wOneItem();
            while (cell < things.size() && things.elementAt(cell)->ItemCatagory != category) ++cell;
            // The column comes from the cell, but the height is always that of the top row, so the
            // thing has to be among the first seven.
            return std::pair(MainTabNew::xBegin() + cell % 7 * w + w / 2, MainTabNew::yBegin() + w / 2);
        });
        players.click(x, y);
        players.step(20);
    }
    void turnTo(int tab, int page) {
        players.in(tab, [&] {
            GameCanvas::shopNpc()->selectTab = page;
            // The shop screen is already open, so the page is set up anew here instead of showing
            // the screen again.
            GameCanvas::shopNpc()->SetInit();
        });
        players.step(5);
    }
    // A field must be open for typing, as the editor is used without a test.
    void type(const std::string& text) {
        players.stage.host.editor->type(text);
        players.step(5);
    }
    // Runs the condition inside the given tab on every try, so that it reads that client's state
    // and not the other's.
    template <class Happened> bool until(int tab, Happened happened) {
        return players.until([&] { return players.in(tab, happened); });
    }

    // The order gives the tabs their numbers: the first trader is the seller and the second the
    // buyer.
    Players players{{trader("an"), trader("binh")}};
};

TEST_F(StallTest, IsSetUpVisitedAndSoldOut) {
    players.in(seller, [] { GameCanvas::AllInfo()->Show(GameCanvas::game()); });
    players.in(seller, [] { GameScreen::doSellItem(); }); // what the ticket does
    tap(seller, MainObject::CAT_ITEM);
    players.press(seller, &Texts::daugia);
    type("300");
    players.press(seller, &Texts::daugia);
    players.stage.shoot("stall-question");
    players.press(seller, &Texts::yes);
    tap(seller, MainObject::CAT_MATERIAL);
    players.press(seller, &Texts::daugia);
    // The price is for the whole lot of four, not for each piece, as the sums at the end show.
    type("70");
    players.stage.press(host::Key::Return); // on to the amount
    type("4");
    players.press(seller, &Texts::daugia);
    players.press(seller, &Texts::yes);
    players.stage.shoot("stall-bag");
    turnTo(seller, stall);
    players.click(players.in(seller, [] { return MainTabNew::xBegin() + 9; }),
                  players.in(seller, [] { return MainTabNew::yBegin() + 9; }));
    players.step(20);
    players.stage.shoot("stall-offers");
    players.press(seller, &Texts::hoanthanh);
    type("Hàng của An");
    players.press(seller, &Texts::hoanthanh);
    ASSERT_TRUE(until(seller, [] { return GameScreen::player()->isSelling(); }));
    players.in(seller, [] { GameCanvas::game()->Show(); });

    // The seller's number is read on his own client, because the buyer needs it to find him among
    // the characters he sees.
    const int id = players.in(seller, [] { return int(GameScreen::player()->ID); });
    ASSERT_TRUE(until(buyer, [&] {
        Ref<MainObject> owner = GameScreen::findChar(id);
        // The seller may not have appeared on the buyer's client yet, so null only means to go on
        // waiting.
        return owner && owner->isSelling();
    }));
    players.look(buyer);
    players.stage.shoot("stall-seen");
    players.in(buyer, [&] { GlobalService::do_Buy_Sell_Item(1, {}, "", id, 0, 0); });
    ASSERT_TRUE(until(buyer, [] { return GameCanvas::currentScreen() == GameCanvas::shopNpc(); }));
    // Counts the offers still there before each purchase. The first cell is tapped both times,
    // because the remaining offer moves up once the other is sold.
    for (int left = 2; left > 0; --left) {
        players.click(players.in(buyer, [] { return MainTabNew::xBegin() + 9; }),
                      players.in(buyer, [] { return MainTabNew::yBegin() + 9; }));
        players.step(20);
        if (left == 2) {
            players.stage.shoot("stall-visited");
            players.stage.press(host::Key::Return); // it has greeted the seller
            players.step(20);
            EXPECT_TRUE(players.in(buyer, [] { return bool(GameCanvas::currentDialog()); }));
            // The dialog must be gone before the purchase, or the button of the page could not be
            // pressed.
            players.stage.press(host::Key::Escape);
            players.step(20);
        }
        players.press(buyer, &Texts::buy);
        // Waits for the seller's own list to shrink, to 1 and then to 0, before the next offer is
        // tapped.
        EXPECT_TRUE(until(seller, [&] { return Item::VecItemSell().size() == left - 1; }));
    }
    // The buyer pays 300 and 70 of his 1000 and keeps 630; the seller ends with 1370. The last
    // sale also closes the stall without his doing.
    EXPECT_TRUE(until(buyer, [] { return GameScreen::player()->coin == 630; }));
    EXPECT_TRUE(until(seller, [] { return GameScreen::player()->coin == 1370; }));
    EXPECT_TRUE(until(seller, [] { return !GameScreen::player()->isSelling(); }));
    // Four of the nine pieces change hands: 9 + 4 = 13 for the buyer and 9 - 4 = 5 for the seller.
    EXPECT_EQ(players.in(buyer, [] { return Item::countInventory(MainObject::CAT_MATERIAL, 2); }), 13);
    EXPECT_EQ(players.in(seller, [] { return Item::countInventory(MainObject::CAT_MATERIAL, 2); }), 5);
}

// The server is late with its word, and he chooses what to offer next.
TEST_F(StallTest, WhoClosesItWalksOnAtOnce) {
    // The stall is opened on the server's side, which spares the taps of setting it up. The wait
    // below makes sure that the client knows of it before the answers are slowed down.
    players.with(seller, [](practice::Player& player) {
        practice::openStall(*player.person, {"?", {{{practice::MATERIALS, 2}, 300}}});
    });
    ASSERT_TRUE(until(seller, [] { return !Item::VecItemSell().isEmpty(); }));
    players.with(seller, [](practice::Player& player) { player.misbehaviour.answersAfter = 2000; });
    players.in(seller, [] { GameScreen::player()->move_to_XY(); });
    players.press(seller, &Texts::yes);
    // Checked without waiting: the client has to close the stall by itself, before the server's
    // answer.
    players.in(seller, [] {
        EXPECT_FALSE(GameScreen::player()->isSelling());
        EXPECT_TRUE(Item::VecItemSell().isEmpty());
        // Stands for the next offer. If the late answer emptied the list again, the size at the
        // end would be 0 instead of 1.
        Item::VecItemSell().addElement(Item::VecInvetoryPlayer().firstElement());
    });
    players.step(200);
    EXPECT_EQ(players.in(seller, [] { return Item::VecItemSell().size(); }), 1);
}

TEST_F(StallTest, ABoxShowsWhatWasInIt) {
    players.in(buyer, [] { GlobalService::Use_Potion(practice::GIFT_BOX); });
    ASSERT_TRUE(until(buyer, [] { return bool(GameCanvas::currentDialog()); }));
    // Gives the dialog time to show what was in the box before the picture is taken. It then has
    // to close without a key or a tap.
    players.step(35);
    players.stage.shoot("box");
    EXPECT_TRUE(until(buyer, [] { return !GameCanvas::currentDialog(); }));
    // The trader began with a single box, so none may be left after it was used.
    EXPECT_EQ(players.in(buyer, [] { return Item::countInventory(MainObject::CAT_POTION, practice::GIFT_BOX); }),
              0);
}

} // namespace
} // namespace duskhold::test
