/*
 * Tests that a notice which opens between press and release ends the gesture: the release answers
 * nothing, and the next tap counts as usual. The first test runs over a table of surfaces and
 * compares texts from outcome() before and after taps; the second goes through the buttons of the
 * dialogs and counts calls of their actions. Both build a Client before they fill the world, and
 * let ticks pass after input so that the client can handle it.
 */
#include "app/BoxDialog.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/MainList.h"
#include "app/StillGame.h"
#include "app/dialogs/AllDialogs.h"
#include "items/MainItem.h"
#include "items/MainQuest.h"
#include "items/TabScreenNew.h"
#include "items/TabSkillsNew.h"
#include "login/List_Ip_Server_Screen.h"
#include "skills/Skill.h"
#include "texts/T.h"
#include "world/Player.h"

namespace duskhold {
namespace {

using host::Key;
using test::Client;

std::string performed; // what the commands of this test have noted

Menu2::Commands letters() {
    Menu2::Commands all;
    // The name is copied into the command, which outlives the loop.
    for (std::string name : {"a", "b", "c", "d"})
        all.addElement(make<iCommand>(name, [name] { performed += name; }));
    return all;
}

// A list on the screen, whose rows note their letters.
struct Rows : test::PlainScreen {
    // The list gets the input in place of the base class, so taps is not counted here.
    void updatePointer() override {
        list.updateMenu();
        list.updateMenuKey();
    }
    MainList list{0, 0, 400, 120, 30, 4, 0, -1, letters()};
};

template <class... Arguments> void openMenu(Arguments&&... arguments) {
    GameCanvas::menu2()->startAt(letters(), std::forward<Arguments>(arguments)...);
}

// Nine potions, quests and skills give the pages something to tap. They are in place before the
// page opens.
void openPage(int page) {
    for (int i = 0; i < 9; ++i) {
        Ref<MainItem> thing = make<MainItem>();
        thing->Id = i;
        thing->ItemCatagory = MainObject::CAT_POTION;
        thing->itemName = "potion " + std::to_string(i);
        Item::VecInvetoryPlayer().addElement(thing);
        Ref<MainQuest> quest = make<MainQuest>();
        quest->ID = i;
        quest->name = "quest " + std::to_string(i);
        MainQuest::vecQuestDoing_Main().addElement(quest);
    }
    mVector<Ref<Skill>> skills;
    for (int i = 0; i < 9; ++i) {
        skills.addElement(make<Skill>());
        skills.lastElement()->Id = i;
        skills.lastElement()->name = "skill " + std::to_string(i);
        skills.lastElement()->typePaint = true;
    }
    test::StillGame::play();
    Player::init();
    TabSkillsNew::setXYSkill(skills);
    GameCanvas::AllInfo()->selectTab = page;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
}

// All that a tap may have changed.
std::string outcome() {
    // Sums up the state in one text, so that two taps can be compared. With nothing performed and
    // just the letter menu open it is " menu:a,b,c,d,".
    std::string all = performed;
    if (Ref<MainTabNew> page = TabScreenNew::shownTab()) all += " page:" + page->name;
    if (GameCanvas::currentScreen() == GameCanvas::login())
        all += " server:" + std::to_string(GameCanvas::IndexServer());
    for (const Ref<MainDialog>& dialog : {GameCanvas::currentDialog(), GameCanvas::subDialog()})
        if (dialog && !dialog->strinfo.empty()) all += " dialog:" + dialog->strinfo[0];
    if (!GameCanvas::menu2()->isShowMenu) return all;
    all += " menu:";
    for (const Ref<iCommand>& item : GameCanvas::menu2()->menuItems) all += item->caption + ",";
    return all;
}

struct Surface {
    const char* name;
    void (*open)();
    // Two places where a tap means different things.
    host::Point one, other;
};

// Places are logical pixels of a 480 by 320 client, but on the four pages at the end they are a
// column and a row, counted from 0.
const Surface surfaces[] = {
    {"rows of a screen", [] { make<Rows>()->Show(); }, {50, 45}, {50, 75}},
    {"servers",
     [] {
         GameCanvas::listIp() = make<List_Ip_Server_Screen>();
         GameCanvas::listIp()->Show();
     },
     {240, 140},
     {240, 190}},
    {"menu", [] { openMenu(Menu2::CENTER, "Title"); }, {240, 150}, {240, 180}},
    {"strip", [] { openMenu(Menu2::STRIP, ""); }, {120, 290}, {180, 290}},
    {"interaction",
     [] { openMenu(Menu2::CENTER, "", Menu2::Objects{make<MainObject>(1, 0, "A", 0, 0)}); },
     {240, 150},
     {240, 180}},
    {"settings",
     [] {
         test::StillGame::play();
         openMenu(Menu2::CENTER, "Title");
         GameCanvas::menu2()->CenterModSettings();
     },
     {240, 150},
     {240, 180}},
    {"talk", [] { GameCanvas::menu2()->startAt_NPC(letters(), "Hi", 1, 2, true, 0); }, {190, 255}, {290, 255}},
    {"quick bar", [] { GameCanvas::menu2()->setAt_Quick(); }, {150, 300}, {30, 300}},
    {"party", [] { GameCanvas::start_Party_Dialog(); }, {240, 150}, {240, 190}},
    {"bag", [] { openPage(0); }, {0, 0}, {2, 0}},
    {"skills", [] { openPage(3); }, {3, 1}, {5, 3}},
    {"quests", [] { openPage(4); }, {1, 2}, {1, 4}},
    {"functions", [] { openPage(5); }, {2, 0}, {2, 5.8f}},
};

// Where a place of a surface is on the screen; on a page it is a cell.
host::Point onScreen(host::Point place) {
    if (!TabScreenNew::shownTab()) return place;
    float cell = float(MainTabNew::wOneItem());
    // Half a cell more hits the centre: place (2, 0) lies 2.5 cells right of xBegin() and half a
    // cell below yBegin().
    return {float(MainTabNew::xBegin()) + (place.x + 0.5f) * cell,
            float(MainTabNew::yBegin()) + (place.y + 0.5f) * cell};
}

class CrossingGestureTest : public testing::TestWithParam<Surface> {
protected:
    // Starts from nothing each time. emplace() destroys the previous client first, which matters
    // as both use tab 0, and the world is filled only once the new one runs.
    void open() {
        performed.clear();
        client.emplace();
        test::fillWorld();
        GetParam().open();
        client->tick(15);
    }
    void button(bool isDown, host::Point place) {
        host::Point point = onScreen(place);
        client->button(isDown, int(point.x), int(point.y));
        client->tick(2);
    }
    void tap(host::Point place) {
        button(true, place);
        button(false, place);
        client->tick(15);
    }

    std::optional<Client> client;
};

// The finger is down on one row when news arrive, and goes up over them. That answers neither, and the next tap
// means the row that it hits.
TEST_P(CrossingGestureTest, ANoticeEndsTheGesture) {
    // Two trial taps, each in a fresh client, first find out what the places mean; the crossing
    // below is then measured against them.
    const Surface& surface = GetParam();
    open();
    const std::string before = outcome();
    tap(surface.one);
    const std::string first = outcome();
    open();
    tap(surface.other);
    const std::string second = outcome();
    client->stage.shoot(std::string("crossing-") + surface.name);
    EXPECT_NE(first, before) << "the first place means nothing";
    EXPECT_NE(second, before) << "the other place means nothing";
    // If both places meant the same, the last check could not tell which row was hit.
    EXPECT_NE(first, second);

    // Press, notice, release: the notice must survive the release, and Return then closes it
    // without reaching the surface underneath.
    open();
    button(true, surface.one);
    GameCanvas::start_Ok_Dialog("News");
    Ref<MainDialog> notice = GameCanvas::currentDialog();
    button(false, surface.one);
    client->tick(15);
    EXPECT_EQ(GameCanvas::currentDialog(), notice);
    client->press(Key::Return);
    client->tick(15);
    EXPECT_EQ(outcome(), before);
    tap(surface.other);
    EXPECT_EQ(outcome(), second);
}

std::string nameOf(const testing::TestParamInfo<Surface>& info) {
    std::string name = info.param.name;
    // Test names may not hold spaces: "quick bar" becomes "quick_bar".
    std::ranges::replace(name, ' ', '_');
    return name;
}

INSTANTIATE_TEST_SUITE_P(Everywhere, CrossingGestureTest, testing::ValuesIn(surfaces), nameOf);

// The same on the buttons of all dialogs.
TEST(CrossingDialogTest, ANoticeEndsTheGesture) {
    Client client;
    test::fillWorld();
    for (const test::DialogKind& kind : test::dialogKinds) {
        // The dialog is opened anew for each button, as the notice may replace it; the loop ends
        // at the first index without a button.
        for (int i = 0;; ++i) {
            SCOPED_TRACE(std::string(kind.name) + " " + std::to_string(i));
            GameCanvas::end_Dialog();
            kind.open();
            client.tick(kind.ticks);
            // A kind opens its dialog either in the first place or as the sub dialog. The notice
            // takes the first place, so a sub dialog is still there afterwards.
            bool isFirst = bool(GameCanvas::currentDialog());
            Ref<BoxDialog> dialog =
                (isFirst ? GameCanvas::currentDialog() : GameCanvas::subDialog()).as<BoxDialog>();
            Ref<iCommand> button = dialog->buttons().elementAt(i);
            if (!button) break;
            int answers = 0;
            // The counter replaces the real action, so an answer can be counted and has no other
            // effect.
            button->action = [&] { ++answers; };

            client.button(true, button->xCmd + 1, button->yCmd + 1);
            client.tick(2);
            GameCanvas::start_Ok_Dialog("News");
            Ref<MainDialog> notice = GameCanvas::currentDialog();
            client.button(false, button->xCmd + 1, button->yCmd + 1);
            client.tick(5);
            EXPECT_EQ(GameCanvas::currentDialog(), notice);
            client.press(Key::Return);
            client.tick(5);
            EXPECT_EQ(answers, 0);
            if (isFirst) continue; // the notice took its place
            // A sub dialog has outlived the notice, so a whole tap on the same spot must now
            // answer exactly once.
            client.click(button->xCmd + 1, button->yCmd + 1);
            EXPECT_EQ(answers, 1);
        }
    }
}

} // namespace
} // namespace duskhold
