/*
 * Plays the life of a clan against a practice server, by the menus, pages and boxes that a player
 * uses. An act in one tab goes out through GlobalService or a command, and the test then plays on
 * until its effect shows, often in the tab of the other player as well, since each tab holds its
 * own view of the world. The steps of a test build on each other: the right tab must be active
 * before something is chosen or typed, and the right screen open. The war for the castle and the
 * gallery of pictures need one client only.
 */
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "social/Company.h"

#include "app/FormDialog.h"
#include "app/InputDialog.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "game/TimecountDown.h"
#include "items/Item.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "login/Playing.h"
#include "net/GlobalService.h"
#include "practice/Clans.h"
#include "social/Clan_Screen.h"
#include "social/EventScreen.h"
#include "social/List_Server.h"

#include <gmock/gmock.h>

namespace duskhold::test {
namespace {

// The keeper is asked for his menu, from which an entry is chosen by its caption. The entries of
// the rankings are called by their number, without opening a menu.
constexpr int clanKeeper = -2, rankings = -32;

// "AN 127": the clan and the rank of a player in sight, as a tab shows him.
std::string clanOf(const std::string& name) {
    // Reads the players of the tab it runs in, so callers wrap it in company.in or company.until.
    // A clan marked isRemove counts as none. A player out of sight and one without a clan give the
    // same result.
    for (const Ref<MainObject>& one : GameScreen::Vecplayers())
        if (one->name == name && one->myClan && !one->myClan->isRemove)
            return one->myClan->shortName + " " + std::to_string(one->myClan->chucvu);
    return "";
}

// Two players in the village, who deal with clans by the menus.
class ClansTest : public testing::Test {
protected:
    // Plays until the condition holds in the tab, then three steps more before the test goes on.
    // ASSERT_TRUE leaves only this helper, so after a failure the calling test still runs its next
    // lines.
    template <class Happened> void wait(int tab, Happened happened, const char* what) {
        ASSERT_TRUE(company.until(tab, happened)) << what;
        company.stage.step(3);
    }
    // Asks the server for the menu of an npc and picks an entry by its exact caption. It works in
    // the active tab, so goTo comes first.
    void chooseAt(int npc, const std::string& entry) {
        const int tab = company.tabs.activeTab();
        company.in(tab, [&] { GlobalService::getlist_from_npc(npc); });
        wait(
            tab, [] { return GameCanvas::menu2()->isShowMenu; }, "the menu of the keeper");
        company.choose(entry);
    }
    // The player must have a clan, as the request goes through myClan. The wait takes whatever
    // clan page is open for the answer, which is why the test goes back to the game screen before
    // it calls this.
    void showOwnClan() {
        const int tab = company.tabs.activeTab();
        company.in(tab, [] { GameScreen::player()->myClan->requestPage(); });
        wait(
            tab, [] { return GameCanvas::currentScreen() == GameCanvas::clan(); }, "the page of the own clan");
    }
    // Opens the menu of the clan page by its left command and follows the entries one after the
    // other. With two entries, the second is looked for in what the first has opened.
    void chooseOnPage(std::initializer_list<std::string> entries) {
        company.in(company.tabs.activeTab(), [] { GameCanvas::clan()->left->perform(); });
        for (const std::string& entry : entries) company.choose(entry);
    }
    // Makes sure that the open dialog asks for input before anything is typed. The form for
    // founding a clan is a subDialog, so it is not handled here.
    void typeInto(const std::string& text) {
        company.in(company.tabs.activeTab(), [&] {
            Ref<InputDialog> form = GameCanvas::currentDialog().as<InputDialog>();
            ASSERT_TRUE(form);
        });
        company.type(text);
    }
    // The answer has ended the box.
    void expectNoWait(int tab) {
        EXPECT_TRUE(company.until(tab, [] { return !GameCanvas::currentDialog(); })) << "he is still told to wait";
    }
    // Compares the tag as another tab or the player's own shows it. On failure the message reads
    // the tag once more, so it names what is there at that moment.
    void waitForClan(int tab, const std::string& name, const std::string& clan) {
        EXPECT_TRUE(company.until(tab, [&] { return clanOf(name) == clan; }))
            << name << " has " << company.in(tab, [&] { return clanOf(name); }) << " in place of " << clan;
    }

    // Must stand before t, which is filled from a running tab when the fixture is built.
    Company company;
    // A copy of the Vietnamese texts, so that captions can be named outside of company.in, where
    // no tab is at work.
    const Texts t = company.in(1, [] { return T(); });
};

TEST_F(ClansTest, AClanIsFoundedGrowsAndIsLeft) {
    // Sets the gold on the server, where Company had given him 25000.
    company.server.with([](practice::World& world) { world.characterOf("an")->gold = 5000; });
    company.goTo(2);
    chooseAt(clanKeeper, "Lập Bang hội");
    wait(
        2, [] { return bool(GameCanvas::subDialog().as<FormDialog>()); }, "the form for its name");
    // The form takes the name first and the short name second, each ended by the Return that
    // type() presses. The short name is typed small and comes back in capitals, as "MINH 127"; 127
    // is the rank of the founder.
    company.type("Bình Minh");
    company.type("minh");
    waitForClan(1, "an", "MINH 127");
    wait(
        2, [] { return GameCanvas::currentScreen() == GameCanvas::shopNpc(); }, "the emblems");
    // The 4 is the emblem: the same number has to come back as IdIcon.
    company.in(2, [] { GlobalService::buy_item(6, 4, 1); });
    wait(
        2, [] { return GameScreen::player()->myClan->IdIcon == 4; }, "the emblem");

    // The other one ends his clan and asks into the new one.
    company.goTo(1);
    chooseAt(clanKeeper, "Giải tán Bang");
    wait(
        1, [] { return bool(GameCanvas::currentDialog()); }, "the question");
    company.choose("Ok");
    // Both views are awaited: the other tab loses the tag over his head, and his own tab loses
    // myClan, without which he can ask to join elsewhere.
    waitForClan(2, "duskwalker", "");
    wait(
        1, [] { return !GameScreen::player()->myClan; }, "no clan any more");
    // Only the founder's tab knows the number of the new clan at this point, so it is carried over
    // from there to ask for the page.
    const int clan = company.in(2, [] { return GameScreen::player()->myClan->IdClan; });
    company.in(1, [&] { MainClan(clan, 4, "MINH", 122).requestPage(); });
    wait(
        1, [] { return GameCanvas::currentScreen() == GameCanvas::clan(); }, "the page of the new clan");
    // The center command on the page of a foreign clan asks to be taken in. The question then
    // appears in the tab of the leader, which therefore becomes the active one.
    company.in(1, [] { GameCanvas::clan()->center->perform(); });
    company.goTo(2);
    wait(
        2, [] { return bool(GameCanvas::currentDialog()); }, "the leader is asked");
    company.choose("Ok");
    waitForClan(2, "duskwalker", "MINH 122");
    waitForClan(1, "duskwalker", "MINH 122");

    // Its leader gives it a motto and the new one a rank.
    company.in(2, [] { GameCanvas::game()->Show(); });
    showOwnClan();
    chooseOnPage({t.chucnang, t.doiSlogan});
    typeInto("Sáng rồi, đi thôi");
    wait(
        2, [] { return GameScreen::player()->myClan->slogan == "Sáng rồi, đi thôi"; }, "the motto");
    expectNoWait(2);
    chooseOnPage({t.chucnang, t.phonghacap});
    // A lambda, so that gI() is called inside the tab that is being asked.
    const auto list = [] { return List_Server::gI(); };
    wait(
        2, [&] { return GameCanvas::currentScreen() == list(); }, "the members");
    // The list starts at the leader. Down moves to row 1, the new member, and Return opens the
    // menu for him.
    company.stage.press(host::Key::Down);
    company.stage.press(host::Key::Return);
    company.stage.step(3);
    company.choose(t.phonghacap);
    // Entry 2 of the rank names has to arrive as 125, two below the 127 of the leader. He came in
    // with 122.
    company.choose(t.mChucVuClan[2]);
    waitForClan(1, "duskwalker", "MINH 125");
    wait(
        2, [&] { return list()->players().elementAt(1)->myClan->chucvu == 125; }, "his row");
    expectNoWait(2);

    // He gives gold, buys a banner for all, and raises it.
    company.goTo(1);
    company.choose("Ok"); // the notice that he has asked
    company.in(1, [] { GameCanvas::game()->Show(); });
    showOwnClan();
    chooseOnPage({t.gop + t.coin});
    typeInto("0");
    EXPECT_EQ(company.in(1, [] { return GameCanvas::currentDialog()->strinfo; }), std::vector{t.nhapsai})
        << "0 is nothing";
    // The notice has to go first: choose() looks at the buttons of an open box before it looks at
    // a menu, so the entry for giving gold would not be found.
    company.in(1, GameCanvas::end_Dialog);
    chooseOnPage({t.gop + t.coin});
    // Far more than the 25000 he started with, though it still fits into 32 bits. The chest must
    // stand at exactly 4000 after the next gift, so nothing of this sum may get into it.
    typeInto("2000000000");
    expectNoWait(1);
    chooseOnPage({t.gop + t.coin});
    typeInto("4000");
    // Looked up in the tab of the other member, who did not give anything himself.
    wait(
        2, [] { return GameScreen::player()->myClan->coin == 4000; }, "the chest");
    // The purchase goes out before the request for the store, so that the list which comes back
    // already holds the banner. Its number 70 is used again to raise it.
    company.in(1, [] {
        GlobalService::buy_item(8, 70, 1);
        GlobalService::InvenClan(MainClan::INVENTORY_CLAN);
    });
    wait(
        1, [] { return GameCanvas::currentScreen() == GameCanvas::shopNpc(); }, "the store");
    company.stage.step(20);
    company.stage.shoot("clan-store");
    EXPECT_EQ(company.in(1, [] { return Item::VecClanInvetory().size(); }), 1);
    company.in(1, [] { GlobalService::Use_Potion(70); });
    // The effect is awaited at the other member, since the banner works for the whole clan.
    // Raising it also uses it up, and the store gets empty.
    wait(
        2, [] { return GameScreen::player()->myClan->timeX2 == 30; }, "double experience");
    EXPECT_TRUE(company.until(1, [] { return Item::VecClanInvetory().isEmpty(); }));

    // And goes.
    company.in(1, [] { GameCanvas::game()->Show(); });
    showOwnClan();
    chooseOnPage({t.roiclan});
    // The same caption is chosen twice, first in the menu of the page and then in the question
    // that follows.
    company.choose(t.roiclan);
    waitForClan(2, "duskwalker", "");
    EXPECT_TRUE(company.in(1, [] { return GameCanvas::currentScreen() == GameCanvas::game(); }));
    // The leader's list was filled when he gave the rank and is not asked for again. Row 1 has to
    // change from 125 to 121 by itself.
    EXPECT_TRUE(company.until(2, [&] { return list()->players().elementAt(1)->myClan->chucvu == 121; }))
        << "his row says that he has left";
}

TEST_F(ClansTest, AnOfficerInvitesAndExpels) {
    company.in(1, [] { GlobalService::Add_And_AnS_MemClan(MainClan::INVITE_CLAN, "an"); });
    // Finds the invitation by its sender and its kind. It reads the events of the tab it is called
    // in, so it belongs inside tab 2.
    const auto invitation = [] { return EventScreen::setEvent("duskwalker", MainEvent::MOI_VAO_CLAN); };
    company.goTo(2);
    wait(
        2, [&] { return bool(invitation()); }, "the invitation");
    company.in(2, [&] { GameCanvas::mevent()->doEvent(false, invitation()); });
    company.choose(t.chapnhan);
    waitForClan(1, "an", "DUSK 122");
    company.in(1, [] { GlobalService::Delete_Mem_Clan(MainClan::REMOVE_MEM, "an"); });
    waitForClan(1, "an", "");
    wait(
        2, [] { return !GameScreen::player()->myClan; }, "his own tag");

    // His page of the clan is still open: it closes, and says why.
    company.in(2, [] {
        // His myClan is gone by now, so the page cannot be asked for through it and is put
        // together by hand. Its left command is then used by somebody who is no member any more.
        GameCanvas::clan() = make<Clan_Screen>();
        GameCanvas::clan()->setInfoClan(make<MainClan>(1, 1, "DUSK", 122), Clan_Screen::MY_CLAN);
        GameCanvas::clan()->Show(GameCanvas::game());
        GameCanvas::clan()->left->perform();
    });
    EXPECT_TRUE(company.in(
        2, [] { return GameCanvas::currentScreen() == GameCanvas::game() && GameCanvas::currentDialog(); }));
}

// Who stands alone at the throne has the castle in the end, and everybody there sees how it goes.
TEST(CastleWarTest, TheClanAtTheThroneWinsTheCastle) {
    GameServer server;
    Playing client(server, 480, 320);
    // From here on, time in the world passes only through advance() in pass(), which makes the
    // points exact.
    server.with([](practice::World& world) { world.isClockStopped = true; });
    client.hear([](practice::Player& player) { enterCastle(player); });
    EXPECT_TRUE(client.until([] {
        return GameCanvas::currentScreen() == GameCanvas::game() &&
               LoadMap::me()->idMap == practice::CastleWar::map;
    }));
    // Puts him on row 7, at the throne, and then lets the time pass in one go. advance() counts in
    // milliseconds, so pass(30) hands over 30000.
    const auto pass = [&](int seconds) {
        client.hear([&](practice::Player& player) {
            EXPECT_TRUE(player.person->place);
            player.person->y = 7 * practice::tile;
            player.world.advance(1000 * seconds);
        });
    };
    // The client may show the castle before the server has given the player his place, and pass()
    // relies on that place.
    EXPECT_TRUE(client.until([&] {
        bool isThere = false;
        client.hear([&](practice::Player& player) { isThere = player.person->place; });
        return isThere;
    }));
    // Each second alone at the throne counts one point, so 30 seconds show as "DUSK: 30".
    pass(30);
    EXPECT_TRUE(client.until([] { return GameScreen::textServer() == Texts::List{"DUSK: 30"}; }));
    EXPECT_EQ(GameScreen::vecTimecountDown().size(), 1);
    client.stage.step(20);
    client.stage.shoot("castle-war");
    // Makes 305 seconds in all. The fight is over by then: the full name of the clan appears as
    // the holder, and the line with the points goes away.
    pass(275);
    EXPECT_TRUE(client.until([] { return PaintInfoGameScreen::nameclan() == "Hoàng Hôn"; }));
    EXPECT_TRUE(client.until([] { return GameScreen::textServer().empty(); }));
    client.stage.step(20);
    client.stage.shoot("castle-held");
}

// Every page and every list, as players see them on a small and on a large screen.
TEST(ClanGalleryTest, ShowsClansAndLists) {
    struct {
        const char* name;
        int width, height;
        Language language;
    } cases[] = {{"small-vi", 480, 320, Language::Vietnamese},
                 {"small-en", 480, 320, Language::English},
                 {"large-vi", 1024, 600, Language::Vietnamese},
                 {"large-en", 1024, 600, Language::English}};
    for (const auto& c : cases) {
        // Each case starts with a new server and client, since the clan is taken from the player
        // further down.
        GameServer server;
        Playing client(server, c.width, c.height);
        setLanguage(c.language, true);
        auto show = [&](const std::string& name, const std::function<void()>& open, const auto& screen) {
            // Several lists are shown in a row on the same screen. Without going back to the game,
            // the wait would end at once on the list before.
            GameCanvas::game()->Show();
            open();
            EXPECT_TRUE(client.until([&] { return GameCanvas::currentScreen() == screen(); })) << name;
            client.stage.step(25);
            client.stage.shoot("clan-" + name + "-" + c.name);
        };
        const auto page = [] { return GameCanvas::clan(); };
        const auto list = [] { return List_Server::gI(); };
        const auto openMenu = [&](const std::string& name) {
            client.stage.press(host::Key::Return);
            client.stage.step(10);
            client.stage.shoot("clan-" + name + "-" + c.name);
        };
        // The inner lambda copies npc and entry, because it runs after visit() has returned.
        const auto visit = [&](int npc, int entry) { return [=] { GlobalService::Dynamic_Menu(npc, 0, entry); }; };

        show(
            "own", [] { GameScreen::player()->myClan->requestPage(); }, page);
        GameCanvas::clan()->left->perform();
        client.stage.step(10);
        client.stage.shoot(std::string("clan-own-menu-") + c.name);
        show(
            "members", [] { GameScreen::player()->myClan->requestMembers(); }, list);
        client.stage.press(host::Key::Down);
        openMenu("members-menu");
        show("clans", visit(rankings, 1), list);
        openMenu("clans-menu");
        show("ranking", visit(rankings, 0), list);
        show("rivals", visit(rankings, 2), list);
        show("heroes", visit(rankings, 3), list);
        // The pages above go through myClan, so they must come before this. The next page is then
        // seen by somebody without a clan.
        GameScreen::player()->myClan = nullptr;
        show(
            "other", [] { MainClan(13, 501, "", 0).requestPage(); }, page);
        show(
            "long",
            [] {
                // Filled by hand, with no answer from the server, to see how long texts and a sum
                // of ten digits fit. Motto and rules get the same text.
                auto clan = make<MainClan>(3, 2, "LONG", 122);
                clan->name = "Hội những người đi xa";
                clan->slogan = clan->noiquy = "Một cây làm chẳng nên non, ba cây chụm lại nên hòn núi cao. Đi một "
                                              "ngày đàng, học một sàng khôn.";
                clan->nameThuLinh = "phong";
                clan->coin = 1234567890;
                clan->mthanhtich = {{0, 3, "Chiếm thành"}, {1, 12, "Diệt rồng"}};
                GameCanvas::clan()->setInfoClan(clan, Clan_Screen::VIEW_CLAN);
                GameCanvas::clan()->Show(GameCanvas::game());
            },
            page);
    }
}

} // namespace
} // namespace duskhold::test
