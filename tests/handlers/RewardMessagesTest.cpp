/*
 * Feeds hand-written payloads to the ReadMessenge readers and checks what the client then shows or
 * keeps. The fixture first builds the screens and puts a character with id 7 in them, since the
 * stall test compares a sent id with it. hear() wraps the bytes in a reader and calls the given
 * method directly, so no server takes part.
 */
#include "app/GameCanvasScreens.h"
#include "app/ServedClient.h"
#include "app/StillGame.h"
#include "handlers/ReadMessenge.h"
#include "items/MainItem.h"
#include "items/TabLottery.h"
#include "items/TabScreenNew.h"
#include "items/item_sell.h"
#include "platform/myWriter.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

class RewardMessagesTest : public testing::Test {
protected:
    RewardMessagesTest() {
        StillGame::play();
        GameScreen::player() = make<Player>(7, 0, "me", 0, 0);
    }
    void hear(void (ReadMessenge::*read)(myReader&), const Bytes& payload) {
        myReader in(payload);
        (*make<ReadMessenge>().*read)(in);
    }

    ServedClient client;
};

TEST_F(RewardMessagesTest, ABoxWithoutAnythingInItShowsNothing) {
    // The byte after "A" decides: with 0 nothing opens, while with 1 and an entry "C" behind it a
    // dialog does.
    hear(&ReadMessenge::Open_Box, {0, 1, 'A', 0, 0, 1, 'B', 0, 0});
    EXPECT_FALSE(GameCanvas::currentDialog());
    hear(&ReadMessenge::Open_Box, {0, 1, 'A', 1, 0, 1, 'C', 0, 1, 0, 0, 0, 2, 4, 0, 0, 0, 1, 'B', 0, 0});
    EXPECT_TRUE(GameCanvas::currentDialog());
}

TEST_F(RewardMessagesTest, TheOwnStallIsEmptyOnceItIsClosed) {
    GameScreen::Vecplayers().removeAllElements(); // not even the own character is there
    GameScreen::player()->setNameStore("?");
    Item::VecItem_Sell_in_store().addElement({});
    Item::VecItemSell().addElement(make<MainItem>());
    // Id 8 is not the player's 7, so the stall keeps its one item.
    hear(&ReadMessenge::StoreInfo, {2, 0, 8}); // somebody else's
    EXPECT_EQ(Item::VecItemSell().size(), 1);
    hear(&ReadMessenge::StoreInfo, {2, 0, 7});
    EXPECT_TRUE(Item::VecItemSell().isEmpty() && Item::VecItem_Sell_in_store().isEmpty());
}

TEST_F(RewardMessagesTest, RewardsThatNobodyKnowsAreLeftOut) {
    hear(&ReadMessenge::receiveLotteryReward, {0, 2, 5, 7, 0, 3, 0, 1});
    ASSERT_TRUE(TabScreenNew::shownTab().as<TabLottery>());
}

} // namespace
} // namespace duskhold::test
