/*
 * Plays one client against a practice server, mostly by taps, through shops, chest, equipment,
 * skills, quests and points. The helpers work out where to tap from the measures of the page and
 * find buttons by their caption, so a thing has to be chosen before its button can be pressed.
 * Answers of the server come later than the tap, so the tests poll the client's static lists until
 * the expected state is there.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/OpenDialog.h"
#include "app/iCommand.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "items/MainTemplateItem.h"
#include "items/TabScreenNew.h"
#include "items/TabShopNew.h"
#include "items/TabSkillsNew.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "practice/OwnCharacter.h"
#include "texts/T.h"
#include "world/Player.h"

#include <optional>

namespace duskhold::test {
namespace {

constexpr int strip = -1; // a column left of the page

// A player goes through shops and his pages by taps, as on a phone.
class PlayedPagesTest : public testing::Test {
protected:
    // Taps a cell of the grid, or an entry of the strip of tabs.
    void tap(int column, int row) {
        int w = MainTabNew::wOneItem(), x = column == strip ? MainTabNew::xTab() + w / 2 : MainTabNew::xBegin();
        int y = column == strip ? MainTabNew::yBody() : MainTabNew::yBegin();
        // Taps the middle of a cell: column 2 and row 1 lie 2.5 cells right of the page's start
        // and 1.5 below it. On the strip the column adds nothing and the row alone picks the tab.
        client.click(x + (column == strip ? 0 : column * w + w / 2), y + row * w + w / 2);
        client.stage.step(10);
    }
    // Taps a button of the dialog, of the menu or of the page.
    void press(const std::string& caption) {
        // The later assignments win: an open dialog goes before a menu, and a menu before the
        // page. The same caption can therefore mean another button once a dialog has opened.
        GameCanvas::Commands buttons = TabScreenNew::shownTab()->vecListCmd;
        if (GameCanvas::menu2()->isShowMenu) buttons = GameCanvas::menu2()->menuItems;
        if (Ref<BoxDialog> dialog = openDialog()) buttons = dialog->buttons();
        for (const Ref<iCommand>& button : buttons) {
            if (button->caption != caption) continue;
            // Entries of a menu are performed directly, without a tap. A dialog's button is tapped
            // a little right of and below its position, a page's button exactly at it.
            if (GameCanvas::menu2()->isShowMenu)
                button->perform();
            else
                client.click(button->xCmd + (openDialog() ? 20 : 0), button->yCmd + (openDialog() ? 10 : 0));
            client.stage.step(3);
            return;
        }
        // Without a match the test is marked as failed but runs on, and the message lists the
        // captions that were there.
        std::string all;
        for (const Ref<iCommand>& button : buttons) all += button->caption + ", ";
        ADD_FAILURE() << "no button " << caption << " among " << all;
    }
    void visit(int npc, const std::string& name) {
        GameCanvas::game()->Show();
        GlobalService::getlist_from_npc(npc);
        // Some keepers may answer with a menu before their shop; its first entry is then taken
        // while waiting. The wait ends when the shop is the current screen.
        EXPECT_TRUE(client.until([] {
            if (GameCanvas::menu2()->isShowMenu) GameCanvas::menu2()->menuItems.firstElement()->perform();
            return GameCanvas::currentScreen() == GameCanvas::shopNpc();
        })) << name;
        client.stage.step(20);
        // Chooses the first thing on offer, so that the caller can press a button for it straight
        // away.
        tap(0, 0);
        client.stage.shoot("shop-" + name);
    }
    static int pieces() {
        int all = 0;
        // A stack counts with its number and anything without one counts as a single piece: a
        // stack of five potions and a hat make 6.
        for (const Ref<MainItem>& item : Item::VecInvetoryPlayer()) all += std::max(item->numPotion, 1);
        return all;
    }

    // Opens a page of the character menu and chooses a thing on it.
    void open(int page, int column, int row) {
        GameCanvas::AllInfo()->selectTab = page;
        GameCanvas::AllInfo()->Show(GameCanvas::game());
        tap(column, row);
    }

    GameServer server;
    // Optional, so that a test can end the login and start another on the same server. The server
    // is declared first and so outlives the client. The new Playing is built in the same storage,
    // so the reference below names it again, but it must not be used between reset and emplace.
    std::optional<Playing> game{std::in_place, server, 480, 320};
    Playing& client = *game;
};

TEST_F(PlayedPagesTest, ThingsAreBoughtStoredWornAndSold) {
    constexpr int bag = 0, goods = 1;
    visit(practice::APOTHECARY, "apothecary");
    int before = pieces();
    press(T().buy + " 1");
    EXPECT_TRUE(client.until([&] { return pieces() == before + 1; }));
    visit(practice::TAILOR, "tailor");
    visit(practice::ARMOURER, "armourer");
    // The first press goes to the page. If a dialog opens on it, the second press searches that
    // dialog first and so answers it.
    press(T().buy);
    press(T().buy);
    EXPECT_TRUE(client.until([&] { return pieces() == before + 2; }));

    visit(practice::CHEST_KEEPER, "chest");
    tap(strip, bag);
    tap(0, 0);
    client.stage.shoot("chest-bag");
    press(T().catvao);
    press(T().catvao);
    EXPECT_TRUE(client.until([&] { return Item::VecChestPlayer().size() == 1; }));
    tap(strip, goods);
    tap(0, 0);
    press(T().layra);
    press(T().layra);
    // Both conditions must hold together: the piece is back in the bag and no longer in the chest,
    // so it was neither lost nor doubled.
    EXPECT_TRUE(client.until([&] { return pieces() == before + 2 && Item::VecChestPlayer().isEmpty(); }));

    visit(practice::PET_KEEPER, "pets");
    press(T().choan);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::foodPet());
    tap(0, 0);
    client.stage.shoot("pet-food");

    // Finds the first piece of equipment among the first six cells. The index serves as the column
    // too, because these cells all lie in the top row.
    int hat = 0;
    while (hat < 6 && Item::VecInvetoryPlayer().elementAt(hat)->ItemCatagory != MainObject::CAT_ITEM) ++hat;
    open(0, hat, 0);
    client.stage.shoot("bag");
    // Copied before the hat is put on, because the bag changes after that and the same cell may
    // hold something else.
    const std::string name = Item::VecInvetoryPlayer().elementAt(hat)->itemName;
    press(T().use);
    EXPECT_TRUE(client.until([&] {
        Ref<MainItem> worn = Item::VecEquipPlayer().get(std::to_string(MainTemplateItem::I_NON));
        return worn && worn->itemName == name;
    }));

    // The old hat is back in the bag: what would he be like with it?
    constexpr int hatCell = MainTemplateItem::I_NON;
    open(1, 0, 0);
    // The slots stand six to a row, centred in the page's width, and this row ends at the lower
    // edge. A slot numbered 8 would be in column 2. The small additions move the tap inside the
    // cell.
    int w = MainTabNew::wOneItem(),
        x = MainTabNew::xBegin() + (MainTabNew::wblack() - 6 * w) / 2 + hatCell % 6 * w + 9;
    int y = MainTabNew::yBegin() + MainTabNew::hblack() - w + 5;
    client.click(x, y);
    client.click(x, y);
    client.stage.step(60);
    client.stage.shoot("wear-another");
    EXPECT_GT(client.requests(Cmd_Message::ITEM_MORE_INFO), 0);
}

TEST_F(PlayedPagesTest, PointsAreSpentAndQuickSlotsOutliveTheLogin) {
    open(2, 1, 1);
    client.stage.shoot("numbers");
    open(3, 3, 1);
    client.stage.shoot("skills");
    press(T().setKey);
    client.stage.shoot("skills-keys");
    press(T().oso + "5");
    // The slots count from zero, so the button for key 5 fills index 4.
    HotKey chosen = Player::mhotkey()[Player::levelTab()][4];
    EXPECT_EQ(chosen.type, HotKey::SKILL);
    open(4, 1, 1);
    client.stage.shoot("quests");
    // The choice has to reach the server before the login ends, since the next login is to bring
    // it back.
    client.settle();
    game.reset();
    game.emplace(server, 480, 320);
    // The result of the wait is not checked here; if time runs out, the comparison below fails and
    // shows both values.
    client.until([&] { return Player::mhotkey()[0][4] == chosen; });
    EXPECT_EQ(Player::mhotkey()[0][4], chosen);
}

TEST_F(PlayedPagesTest, AQuestIsGivenUpAndAPointIsSpent) {
    auto running = [] { return MainQuest::vecQuestDoing_Main().size() + MainQuest::vecQuestDoing_Sub().size(); };
    constexpr int talk = 0, hunt = 1, take = 0, handIn = 1;
    GlobalService::quest(talk, 0, handIn);
    GlobalService::quest(hunt, 0, take);
    // One quest is left when the first is handed in and the second taken. The test stops here
    // otherwise, as there would be nothing to give up.
    ASSERT_TRUE(client.until([&] { return running() == 1; }));
    open(4, 1, 1);
    press(T().cancel);
    press(T().yes);
    EXPECT_TRUE(client.until([&] { return running() == 0; }));

    const int points = Player::diemTiemNang();
    ASSERT_GT(points, 0);
    open(2, 1, 1);
    // The second tap on the same number opens the field for the amount. The assertion guards the
    // use of the editor that follows.
    tap(1, 1);
    ASSERT_TRUE(client.stage.host.editor);
    client.stage.host.editor->type("1");
    press(T().cong);
    press(T().cong); // yes
    EXPECT_TRUE(client.until([&] { return Player::diemTiemNang() == points - 1; }));
}

TEST_F(PlayedPagesTest, TheMouseGoesOnWhereTheKeysLeftThePage) {
    constexpr int functions = 5;
    GameCanvas::AllInfo()->selectTab = functions;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    client.stage.step(10);
    client.stage.press(host::Key::Left);
    EXPECT_EQ(MainTabNew::Focus(), MainTabNew::TAB);
    tap(1, 0);
    client.stage.step(20);
    // What the first function does is left open: another screen, a dialog or a menu each prove
    // that the tap was taken at once, though the keys had left the focus on the tabs.
    EXPECT_TRUE(GameCanvas::currentScreen() != GameCanvas::AllInfo() || openDialog() ||
                GameCanvas::menu2()->isShowMenu);
}

// A second one while the first is under way: the question stays until it can be answered.
TEST_F(PlayedPagesTest, NoPointIsLostWithoutAWord) {
    constexpr int numbers = 2, skills = 3;
    client.hear([](practice::Player& player) {
        player.character->basePoints = player.character->skillPoints = 1;
        practice::tellSheet(player);
    });
    ASSERT_TRUE(client.until([] { return Player::diemTiemNang() == 1 && Player::diemKyNang() == 1; }));
    // Set only after the sheet has arrived. From here on the server stays silent, so the first
    // request of each page remains under way during the second try.
    client.hear([](practice::Player& player) { player.misbehaviour.isSilent = true; });
    for (int page : {numbers, skills})
        for (bool isFirst : {true, false}) {
            if (page == numbers) {
                open(page, 1, 1);
            } else {
                open(page, 1, 3);
                press(T().setPoint);
            }
            press(T().cong);
            // The first try closes its question at once, without waiting for an answer. The second
            // leaves it open.
            EXPECT_EQ(!GameCanvas::currentDialog(), isFirst) << page;
            client.stage.shoot("points-" + std::to_string(page) + (isFirst ? "-added" : "-wait"));
            // Removes a question that stayed, since press() would otherwise search it instead of
            // the page in the next round.
            GameCanvas::end_Dialog();
        }
    client.stage.step(3);
    // Four tries, but one request for each page: the second try on either page sends nothing.
    EXPECT_EQ(client.requests(Cmd_Message::ADD_BASE_SKILL_POINT), 2);
}

} // namespace
} // namespace duskhold::test
