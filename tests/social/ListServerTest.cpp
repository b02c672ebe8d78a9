/*
 * Drives the list window of a client against a practice server: turning pages, acting on a row,
 * deleting friends, and what a clan rank allows. The fixture has the server open a list under a
 * fresh title and waits until the client shows that title. The tests then press keys to reach a
 * row and pick commands by their captions, from a menu or from a dialog. What they check is either
 * the state of the list or the bytes that reach the server.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "practice/Lists.h"
#include "social/List_Server.h"
#include "social/MainClan.h"
#include "texts/T.h"
#include "world/Player.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

using practice::Listing;
using testing::ElementsAre;
using Code = Cmd_Message;
using Names = std::vector<std::string>;

List_Server& list() { return *List_Server::gI(); }

// The place a row claims to have, and not its index on the page. The row that separates the
// player's own from the others has place -1.
std::vector<int> places() {
    std::vector<int> all;
    for (const Ref<MainObject>& row : list().players()) all.push_back(row->hang);
    return all;
}

class ListServerTest : public testing::Test {
protected:
    // The server shows a list of these people; `own` is the player's row.
    void hearList(Listing::Kind kind, const Names& names, int own = -1) {
        Names before{list().nameList};
        // The counter makes each title unique. Without it, waiting for the title would succeed at
        // once when the same list is shown twice, with the old rows still there.
        const std::string title = "list " + std::to_string(++lists);
        client.hear([&](practice::Player& player) {
            Listing listing{kind, title, {}, own};
            for (const std::string& name : names)
                listing.rows.push_back(practice::writeRow(player.world, name, "text of " + name));
            // Found through the namespace of its argument, since the listing is a practice type.
            openList(player, std::move(listing));
        });
        EXPECT_TRUE(client.until([&] { return list().nameList == title; }));
        client.stage.step(3);
    }
    void choose(const std::string& caption) {
        GameCanvas::Commands offered = GameCanvas::menu2()->menuItems;
        // An open dialog goes before the menu, whose items may still be there from the step
        // before. That lets one call serve both the menu and the question that follows it.
        if (Ref<BoxDialog> dialog = GameCanvas::currentDialog().as<BoxDialog>()) offered = dialog->buttons();
        for (const Ref<iCommand>& one : offered)
            if (one->caption == caption) {
                one->perform();
                client.stage.step(2);
                return;
            }
        // Records the failure and returns, so the test goes on with nothing chosen.
        ADD_FAILURE() << "nobody offers " << caption;
    }
    void turnTo(const std::string& caption, int page) {
        client.stage.press(host::Key::Return);
        client.stage.step(2);
        choose(caption);
        // The page number alone is not enough: the waiting box has to be gone too, or the next key
        // would go to it.
        EXPECT_TRUE(client.until([&] { return list().page == page && !GameCanvas::currentDialog(); })) << page;
    }

    GameServer server;
    Playing client{server, 480, 320};
    int lists = 0;
};

Names people(int count) {
    Names names;
    for (int i = 0; i < count; ++i) names.push_back("p" + std::to_string(i));
    return names;
}

TEST_F(ListServerTest, PagesGoOnWhereTheLastOneEnded) {
    hearList(Listing::RANKING, people(25), 17);
    // The first ten of 25 rows. The player's own is number 17 and not among them, so it is added
    // below, after a separating row.
    EXPECT_THAT(places(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8, 9, -1, 17));
    turnTo(T().toitruoc + "2", 1);
    // Here row 17 is one of the ten, and nothing is added.
    EXPECT_THAT(places(), ElementsAre(10, 11, 12, 13, 14, 15, 16, 17, 18, 19));
    // Captions count from 1 and the field from 0, so the third page would be 2. As the last one it
    // is held as -2, which tells the list that nothing follows.
    turnTo(T().toitruoc + "3", -2);
    EXPECT_THAT(places(), ElementsAre(20, 21, 22, 23, 24));
    turnTo(T().vetruoc + "2", 1);
    EXPECT_EQ(places().front(), 10);

    // Beyond the last page there is nothing: the player stays where he is, and waits no longer.
    GlobalService::set_Page(9);
    // Opened by hand, because the request was sent directly and not through the menu. The server's
    // reply has to close it although it brings no new rows.
    GameCanvas::start_Wait_Dialog(T().pleaseWait, make<iCommand>(T().cancel, -1));
    EXPECT_TRUE(client.until([] { return !GameCanvas::currentDialog(); }));
    EXPECT_EQ(places().front(), 10);

    hearList(Listing::MEMBERS, people(3));
    EXPECT_EQ(list().page, List_Server::NO_PAGES);
}

// What a menu or a question was opened for stays what it is about, whatever the list shows by then.
TEST_F(ListServerTest, ActsOnTheNameAndNotOnTheRow) {
    // The rank has to offer the commands that the cases choose, for a missing caption fails in the
    // helper.
    GameScreen::player()->myClan->chucvu = MainClan::THU_LINH;
    const Texts& t = T();
    struct {
        Listing::Kind kind;
        Names path;
        int command;
        // The name is sent as a length in two bytes and its letters, so 0, 2, 'p', '1' is "p1":
        // the second row, one Down from the top.
        Bytes expected;
    } cases[] = {
        {Listing::OWN_MEMBERS, {t.moiroiclan, t.yes}, Code::CLAN, {18, 0, 2, 'p', '1'}},
        {Listing::OWN_MEMBERS, {t.phonghacap, t.mChucVuClan[1]}, Code::CLAN, {4, 126, 0, 2, 'p', '1'}},
        {Listing::OWN_MEMBERS, {t.donggopclan}, Code::CLAN, {14, 0, 2, 'p', '1'}},
        {Listing::RIVALS, {t.thachdau}, Code::COMPETITION, {0, 0, 2, 'p', '1'}},
        {Listing::RIVALS, {t.info}, Code::OTHER_PLAYER_INFO, {0, 2, 'p', '1', 100}},
    };
    for (auto& c : cases) {
        hearList(c.kind, people(3));
        client.stage.press(host::Key::Down);
        client.stage.press(host::Key::Return);
        client.stage.step(2);
        for (const std::string& caption : c.path) {
            // Emptied before each choice, also between a menu and its question. A command that
            // looked up its row only when performed would find nobody.
            list().vecListServer = {}; // the rows go while something is open
            list().updateList();
            client.stage.step();
            choose(caption);
        }
        EXPECT_EQ(client.answer(c.command), c.expected) << c.path.front();
        GameCanvas::end_Dialog();
    }
}

TEST_F(ListServerTest, AFriendWhoIsDeletedLeavesNoHole) {
    for (const std::string& name : people(12))
        List_Server::vecMyFriend().addElement(make<MainObject>(0, MainObject::CAT_PLAYER, name, 0, 0));
    list().setList(List_Server::FRIEND, T().listFriend, List_Server::NO_PAGES);
    list().Show(GameCanvas::game());
    // Eleven steps down from the first of twelve rows reach the last. Deleting there takes away
    // the selected row and the end of the list at once, so the selection has to move up each time.
    for (int i = 0; i < 11; ++i) client.stage.press(host::Key::Down);
    client.stage.step(60);
    // The count drops before the body runs, so it is the size expected after the deletion: 11 in
    // the first pass, 0 in the last.
    for (int left = 12; left-- > 0;) {
        client.stage.press(host::Key::Return);
        client.stage.step(2);
        choose(T().del);
        // The first choice is in the menu, the second confirms it in the dialog.
        choose(T().del);
        EXPECT_EQ(list().players().size(), left);
        // Painting right after each deletion uses the selection and the scroll position, which
        // must fit the shorter list even when it is empty.
        client.stage.picture();
    }
    client.stage.shoot("list-friends-none");
    client.stage.press(host::Key::Escape);
    client.stage.step(2);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
}

// Who may do what with the row of another member, and with his own.
TEST_F(ListServerTest, RanksDecideWhatIsOffered) {
    const Texts& t = T();
    // A higher rank can hand out one rank more: 125 begins at the third name of the table and 126
    // at the second, while 122 has no such command at all.
    struct {
        int rank;
        Names offered, ranks;
    } cases[] = {
        {122, {t.donggopclan}, {}},
        {125, {t.phonghacap, t.donggopclan}, {t.mChucVuClan[3], t.mChucVuClan[4], t.mChucVuClan[5]}},
        {126,
         {t.phonghacap, t.moiroiclan, t.donggopclan},
         {t.mChucVuClan[2], t.mChucVuClan[3], t.mChucVuClan[4], t.mChucVuClan[5]}},
    };
    auto captions = [] {
        Names all;
        for (const Ref<iCommand>& one : GameCanvas::menu2()->menuItems) all.push_back(one->caption);
        return all;
    };
    for (auto& c : cases) {
        GameScreen::player()->myClan->chucvu = c.rank;
        // The player himself comes first and is selected when the list opens, so Return without
        // Down is about his own row.
        hearList(Listing::OWN_MEMBERS, {"duskwalker", "p0"});
        client.stage.press(host::Key::Return);
        client.stage.step(2);
        EXPECT_FALSE(GameCanvas::menu2()->isShowMenu) << "about himself";
        client.stage.press(host::Key::Down);
        client.stage.press(host::Key::Return);
        client.stage.step(2);
        EXPECT_EQ(captions(), c.offered);
        // Without ranks to give there is no command to choose, and looking for it would count as a
        // failure.
        if (c.ranks.empty()) continue;
        choose(t.phonghacap);
        EXPECT_EQ(captions(), c.ranks);
    }
}

} // namespace
} // namespace duskhold::test
