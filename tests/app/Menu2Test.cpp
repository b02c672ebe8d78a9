/*
 * Opens the menu of the canvas in its several forms, among them a centred list, a strip, a talk
 * and the quick bar, and works it by keys and taps. In the fixture's tests the commands write
 * their numbers into one list, which tells afterwards what ran, how often and in what order. The
 * input before an opening matters for a centred list: after a key its first entry is already
 * selected, otherwise none is. Text that is typed out and a bar that slides need ticks before they
 * are complete. The last two tests look at pictures of long menus and at RunWord, which types text
 * out in steps.
 */
#include "app/Client.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"

#include "app/StillGame.h"
#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "platform/mFont.h"
#include "texts/T.h"
#include "world/MainObject.h"
#include "world/Player.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

using host::Key;
using test::Client;
using testing::ElementsAre;

class Menu2Test : public testing::Test {
protected:
    // Commands that note their numbers.
    Menu2::Commands commands(int count) {
        // The entries keep a pointer to the fixture and write into its list, so none of them may
        // run after the test has ended.
        Menu2::Commands list;
        for (int i = 0; i < count; ++i)
            list.addElement(make<iCommand>("Entry " + std::to_string(i), [this, i] { chosen.push_back(i); }));
        return list;
    }

    // Members are built in this order: the client has to stand before the reference, which is
    // bound by dereferencing menu2().
    Client client;
    Menu2& menu = *GameCanvas::menu2();
    std::vector<int> chosen;
};

// Without commands, or with an empty list of objects, a closed menu stays closed. An open one
// keeps its entries: no key came before this opening, so Down goes from no selection to entry 0,
// and Return runs that.
TEST_F(Menu2Test, AnEmptyListChangesNothing) {
    menu.startAt({}, Menu2::CENTER, "");
    menu.startAt(commands(1), Menu2::CENTER, "", {});
    EXPECT_FALSE(menu.isShowMenu);

    menu.startAt(commands(2), Menu2::CENTER, "");
    menu.startAt({}, Menu2::CENTER, "");
    client.press(Key::Down);
    client.press(Key::Return);
    EXPECT_THAT(chosen, ElementsAre(0));
}

TEST_F(Menu2Test, ATapChoosesAndATapOutsideCloses) {
    menu.startAt(commands(3), Menu2::CENTER, "Title"); // its rows begin at y = 128
    // The tap lies 180 - 128 = 52 pixels below the beginning of the rows, which is in the second
    // one, entry 1.
    client.click(240, 180);
    client.tick(2);
    EXPECT_THAT(chosen, ElementsAre(1));
    EXPECT_FALSE(menu.isShowMenu);

    menu.startAt(commands(3), Menu2::CENTER, "Title");
    client.click(10, 10);
    EXPECT_FALSE(menu.isShowMenu);
    menu.startAt(commands(3), Menu2::CENTER, "Title");
    // The menu's own right command closes it too. The list of chosen entries still holds only the
    // 1 from the first tap, so neither way of closing runs an entry.
    client.click(menu.right->xCmd, menu.right->yCmd);
    EXPECT_FALSE(menu.isShowMenu);
    EXPECT_THAT(chosen, ElementsAre(1));
}

// Up from the top comes round to the last of 30 entries, 29. The second list is opened after a key
// and starts on entry 0: Down goes to 1, and Right followed by Left ends there again.
TEST_F(Menu2Test, KeysGoAroundALongList) {
    menu.startAt(commands(30), Menu2::CENTER, "");
    client.press(Key::Up);
    client.press(Key::Return);
    menu.startAt(commands(30), Menu2::CENTER, "");
    for (Key key : {Key::Down, Key::Right, Key::Left, Key::Return}) client.press(key);
    EXPECT_THAT(chosen, ElementsAre(29, 1));
}

TEST_F(Menu2Test, ReturnGivesTheFirstEntryOfAListThatAKeyHasOpened) {
    // This tap makes the finger the last input before the opening, so the list comes up with
    // nothing selected and Return has nothing to run. The second opening follows a key press, and
    // there Return runs entry 0.
    client.click(10, 10);
    menu.startAt(commands(3), Menu2::CENTER, "");
    client.press(Key::Return);
    EXPECT_THAT(chosen, ElementsAre()) << "the finger has chosen nothing yet";
    menu.doCloseMenu();
    menu.startAt(commands(3), Menu2::CENTER, "");
    client.press(Key::Return);
    EXPECT_THAT(chosen, ElementsAre(0));
}

TEST_F(Menu2Test, AStripBringsItsOwnClosingCell) {
    Menu2::Commands mine = commands(2);
    // The same list is opened twice. The closing cell makes three items of two commands both times
    // and is not added to the caller's list, which would otherwise grow with each opening. Left
    // goes backwards from the beginning and so comes to that cell.
    for (int opening = 0; opening < 2; ++opening) {
        menu.startAt(mine, Menu2::STRIP, "");
        EXPECT_EQ(menu.menuItems.size(), 3);
        client.press(Key::Left);
        client.press(Key::Return);
        EXPECT_FALSE(menu.isShowMenu);
    }
    EXPECT_EQ(mine.size(), 2);
    EXPECT_THAT(chosen, ElementsAre());
}

TEST_F(Menu2Test, AnInteractionTurnsToAnotherObject) {
    auto a = make<MainObject>(1, 0, "A", 0, 0), b = make<MainObject>(2, 0, "B", 0, 0);
    menu.startAt(commands(2), Menu2::CENTER, "", {a, b});
    EXPECT_EQ(menu.objSelect, a);
    client.press(Key::Right);
    EXPECT_EQ(menu.objSelect, b);
    // The objects go round: from b, Right leads to a and Left back to b. If Right stopped at the
    // end, Left would leave a selected.
    client.press(Key::Right);
    client.press(Key::Left);
    EXPECT_EQ(menu.objSelect, b);
    // Turning between the objects has selected no entry, so Down comes to entry 0 and not to entry
    // 1.
    client.press(Key::Down);
    client.press(Key::Return);
    EXPECT_THAT(chosen, ElementsAre(0));
}

TEST_F(Menu2Test, ATalkIsAnsweredByKeyAndByTap) {
    menu.startAt_NPC(commands(3), "Hi", 7, 2, true, 0);
    EXPECT_EQ(menu.menuItems.size(), 3);
    EXPECT_EQ(Menu2::IdNPCLast(), 7);
    // The short text is typed out within these ticks, so the keys that follow meet a finished
    // line.
    client.tick(5);
    for (Key key : {Key::Up, Key::Right, Key::Right, Key::Right, Key::Return}) client.press(key);
    EXPECT_THAT(chosen, ElementsAre(2));

    menu.startAt_NPC(commands(2), "Hi", 7, 2, false, 0);
    client.tick(5);
    // The place of the tap is taken from the answer itself, so the test does not depend on the
    // layout of the talk.
    client.click(menu.menuItems.elementAt(1)->xCmd, menu.menuItems.elementAt(1)->yCmd);
    EXPECT_THAT(chosen, ElementsAre(2, 1));

    // Unlike startAt, startAt_NPC opens even without commands. It then supplies an item of its own
    // at index 0, and a tap on that closes the talk.
    menu.startAt_NPC({}, "Hi", 7, 2, true, 0); // nothing to answer: it can be closed all the same
    client.tick(5);
    client.click(menu.menuItems.elementAt(0)->xCmd, menu.menuItems.elementAt(0)->yCmd);
    EXPECT_FALSE(menu.isShowMenu);
}

// Who knows what he wants needn't wait for the last word.
TEST_F(Menu2Test, AnAnswerToWordsThatStillAppearCountsOnce) {
    // At two characters a step these 500 take 250 steps, so the three presses fall while the text
    // still runs. Together they must run entry 0 once and close the menu.
    const std::string story(500, 'x');
    for (bool isTap : {true, false}) {
        chosen.clear();
        menu.startAt_NPC(commands(2), story, 7, 2, false, 0);
        const int x = menu.menuItems.elementAt(0)->xCmd, y = menu.menuItems.elementAt(0)->yCmd;
        for (int i = 0; i < 3; ++i) isTap ? client.click(x, y) : client.press(Key::Return);
        EXPECT_THAT(chosen, ElementsAre(0)) << isTap;
        EXPECT_FALSE(menu.isShowMenu);
    }
}

// There the first press shows the rest of the line.
TEST_F(Menu2Test, AQuestIsToldLineByLine) {
    const std::string line(200, 'x');
    GameScreen::player() = make<Player>(1, 0, "me", 0, 0);
    GameScreen::addPlayer(make<MainObject>(7, MainObject::CAT_NPC, "Vornak", 0, 0));
    auto quest = make<MainQuest>();
    quest->idNPCChat = 7;
    // The '>' parts the lines, and the digit before each names its speaker: 1 is the NPC with id
    // 7, 0 the player with id 1. Each line takes two presses, one to show the rest and one to go
    // on, so four presses end the talk and bring up the question.
    quest->strDetailTalk = "1" + line + ">0" + line;
    quest->beginQuest();
    for (int speaker : {7, 1}) {
        for (bool isWhole : {false, true}) {
            ASSERT_TRUE(menu.isShowMenu);
            EXPECT_EQ(Menu2::IdNPCLast(), speaker);
            EXPECT_EQ(menu.runText->checkDlgStep(), isWhole);
            client.press(Key::Return);
        }
    }
    EXPECT_FALSE(menu.isShowMenu);
    EXPECT_TRUE(GameCanvas::subDialog()) << "whether he takes it";
}

TEST_F(Menu2Test, ASettingsMenuScrollsWithoutAFling) {
    test::StillGame::play(); // elsewhere it would close
    menu.startAt(commands(30), Menu2::CENTER, "Settings");
    menu.CenterModSettings();
    // The finger rises from 250 to 170 and takes the list 80 pixels along. It covers 60 of them in
    // the last two ticks, where ListNew flings after eleven; here the 30 ticks after the release
    // must add nothing.
    for (int y : {250, 230, 200, 170}) {
        client.button(true, 240, y);
        client.stage.host.input.move({240, float(y)});
        client.tick();
    }
    client.button(false, 240, 170);
    client.tick(30);
    EXPECT_TRUE(menu.isShowMenu);
    client.click(240, 80); // 80 pixels further down
    EXPECT_FALSE(menu.isShowMenu);
    ASSERT_EQ(chosen.size(), 1u);
    EXPECT_THAT(chosen[0], testing::AllOf(testing::Ge(2), testing::Le(3)));
}

TEST_F(Menu2Test, TheQuickBarSlidesOpenAndShut) {
    menu.setAt_Quick();
    int icons = menu.menuItems.size();
    ASSERT_GT(icons, 0);
    // The slide gets one tick for each icon and one more, both ways. The tap outside only starts
    // the closing, so the menu still counts as shown right after it.
    client.tick(icons + 1);
    client.click(10, 10);
    EXPECT_TRUE(menu.isShowMenu);
    client.tick(icons + 1);
    EXPECT_FALSE(menu.isShowMenu);

    auto chooseFirst = [&] {
        menu.setAt_Quick();
        client.tick(icons + 1);
        client.press(Key::Right);
        client.press(Key::Return);
    };
    // The choice is made twice: with no mount in the inventory it gives a notice, and once the
    // item is added it opens a menu with that single entry.
    chooseFirst(); // the mounts
    EXPECT_TRUE(GameCanvas::currentDialog()) << "tells that there are none";
    GameCanvas::end_Dialog();
    auto horse = make<MainItem>();
    horse->ItemCatagory = MainObject::CAT_POTION;
    horse->Id = 62;
    Item::VecInvetoryPlayer().addElement(horse);
    chooseFirst();
    EXPECT_TRUE(menu.isShowMenu);
    EXPECT_EQ(menu.menuItems.size(), 1);
}

TEST_F(Menu2Test, AnIconOfTheQuickBarTellsTheMouseWhatItIs) {
    menu.setAt_Quick();
    client.tick(menu.menuItems.size() + 1);
    const iCommand& icon = *menu.menuItems.elementAt(1);
    // On the icon frameCmd becomes 1; with the mouse 40 pixels to the right of it, it goes back to
    // 0.
    for (int shift : {0, 40}) {
        client.stage.host.input.move({float(icon.xCmd + shift), float(icon.yCmd)});
        client.tick();
        EXPECT_EQ(icon.frameCmd, shift == 0);
    }
}

// Opens every kind of menu on screens of several sizes, in two languages. DUSKHOLD_SHOTS gets a picture of each.
TEST(Menu2PictureTest, LongMenusStayOnTheScreen) {
    struct {
        const char* name;
        int w, h;
        bool isMobile;
    } screens[] = {{"small", 480, 320, false},
                   {"large", 1024, 600, false},
                   {"phone", 1280, 720, true},
                   {"small-phone", 800, 480, true}};
    for (auto& screen : screens) {
        for (Language language : {Language::Vietnamese, Language::English}) {
            Client client(screen.w, screen.h, screen.isMobile);
            setLanguage(language, !screen.isMobile);
            ModManager::gameSpeed() = 5;
            Menu2& menu = *GameCanvas::menu2();
            auto look = [&](const std::string& kind) {
                // The talk needs the longer wait: its text has at most 200 characters, which is
                // 100 steps at two each, and 20 steps at speed 5 give 100 ticks.
                client.tick(kind == "talk" ? 20 : 2); // five ticks in each
                client.press(Key::Right);
                client.stage.shoot("menu-" + kind + "-" + screen.name +
                                   (language == Language::English ? "-en" : "-vi"));
                auto picture = client.stage.picture();
                // The corner pixel stands for the ground. A menu that reached the top row or the
                // left column would show there as another colour.
                host::Pixel ground = picture->pixel(0, 0);
                for (int x = 0; x < picture->width(); ++x) ASSERT_EQ(picture->pixel(x, 0), ground) << kind;
                if (kind == "quick") return; // begins at the left edge
                for (int y = 0; y < picture->height(); ++y) ASSERT_EQ(picture->pixel(0, y), ground) << kind;
            };
            Menu2::Commands places, answers;
            for (const std::string& name : T().mapName) places.addElement(make<iCommand>(name, 1));
            for (const std::string* name : {&T().use, &T().sell, &T().vucbo})
                answers.addElement(make<iCommand>(*name, 1));
            auto npc = make<MainObject>(1, MainObject::CAT_NPC, "Vornak", 0, 0);
            GameScreen::Vecplayers().addElement(npc);

            // Each opening takes the place of the menu before it; none is closed in between.
            menu.startAt(places, Menu2::CENTER, T().viewMap);
            look("list");
            menu.startAt(answers, Menu2::STRIP, "");
            look("strip");
            menu.startAt(places, Menu2::CENTER, T().giaotiep, {npc, npc});
            look("interaction");
            menu.startAt_NPC(answers, T().story.at(0).substr(0, 200), 1, MainObject::CAT_NPC, false, 0);
            look("talk");
            menu.setAt_Quick();
            look("quick");
        }
    }
}

// The steps count characters and not bytes: "bốn!" has 4 characters in 6 bytes of UTF-8 and takes
// 2 steps, not 3.
TEST(RunWordTest, TypesTwoCharactersAStep) {
    Client client;
    struct {
        const char* text;
        int steps;
    } cases[] = {{"Chào!", 3}, {"bốn!", 2}, {"a", 1}};
    for (auto& c : cases) {
        RunWord words;
        words.startDialogChain(c.text, 0, 0, 200, mFont::tahoma_7_white);
        int steps = 0;
        for (; !words.checkDlgStep(); ++steps) words.updateDlg();
        EXPECT_EQ(steps, c.steps) << c.text;
        // On a finished text nextDlgStep() returns true and starts over. On a running one it
        // returns false and shows the rest at once, so checkDlgStep() is true right after.
        EXPECT_TRUE(words.nextDlgStep()); // and begins anew
        EXPECT_FALSE(words.nextDlgStep());
        EXPECT_TRUE(words.checkDlgStep());
    }
}

} // namespace
} // namespace duskhold
