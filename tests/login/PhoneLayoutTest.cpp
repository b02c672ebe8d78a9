// What a finger reaches on phones: nothing that can be pressed lies outside the screen or under something else.
#include "app/Devices.h"
#include "game/MiniMapFull_Screen.h"
#include "game/PaintInfoGameScreen.h"
#include "game/TimecountDown.h"
#include "items/Buy_Sell_Screen.h"
#include "items/TabRebuildItem.h"
#include "login/List_Ip_Server_Screen.h"
#include "login/LoginSettingDialog.h"
#include "login/Players.h"
#include "net/GlobalService.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/Wares.h"
#include "skills/FrameImage.h"
#include "social/ChatTextField.h"
#include "social/EventScreen.h"
#include "social/Info_Other_Player.h"
#include "world/MonsterKinds.h"
#include "world/Player.h"

namespace duskhold::test {
namespace {

// Width and height are pixels. The names become part of the test names and of the picture names,
// so they have to be unique and made of letters and digits. The first entry is also the phone of
// `SmallPhoneTest`.
constexpr Device phones[] = {{"small", 800, 480, true},
                             {"low", 960, 540, true},
                             {"old", 1136, 640, true},
                             {"usual", 1280, 720, true},
                             {"large", 2400, 1080, true}};

// `x` and `y` are the upper left corner.
struct Box {
    int x, y, w, h;
    // Boxes that only share an edge don't overlap: one from 0 to 10 and one that begins at 10 are
    // apart, since 10 < 10 is false.
    bool overlaps(const Box& o) const { return o.x < x + w && x < o.x + o.w && o.y < y + h && y < o.y + o.h; }
};

// Opens a page of the player's own window by its number and taps its first cell, 10 units inside
// the corner. The corner is read within the tab after a few steps, when the page is up.
void openPage(Players& game, int page) {
    game.in(1, [=] {
        GameCanvas::AllInfo()->selectTab = page;
        GameCanvas::AllInfo()->Show(GameCanvas::game());
    });
    game.step(5);
    const auto [x, y] = game.in(1, [] { return std::pair(MainTabNew::xBegin() + 10, MainTabNew::yBegin() + 10); });
    game.click(x, y); // a thing that has buttons
}
// Goes through two menus of the smith, first to the workshop and then to the kind of work, and
// waits for the page that follows. An ASSERT that fails leaves only this function; the calling
// test goes on.
void openWorkshop(Players& game, int work) {
    constexpr int workshop = 7;
    game.in(1, [] {
        // Nobody has walked up to the smith, so the test itself notes him as the last one spoken
        // to before it asks for his list.
        Menu2::IdNPCLast() = practice::SMITH;
        GlobalService::getlist_from_npc(practice::SMITH);
    });
    for (int entry : {workshop, work}) {
        ASSERT_TRUE(game.until([&] {
            return game.in(1, [&] {
                const Menu2& menu = *GameCanvas::menu2();
                // The entry has to exist before it is taken: number 7 needs a menu of at least
                // eight.
                return menu.isShowMenu && menu.menuItems.size() > entry;
            });
        }));
        game.in(1, [&] {
            const Ref<iCommand> chosen = GameCanvas::menu2()->menuItems.elementAt(entry);
            // The command is held and the menu closed before it is performed. The next round then
            // waits for the menu that comes as the answer and doesn't press in the old one.
            GameCanvas::menu2()->doCloseMenu();
            chosen->perform();
        });
    }
    ASSERT_TRUE(game.until([&] { return game.in(1, [] { return bool(TabScreenNew::shownTab()); }); }));
}
void openStable(Players& game) {
    constexpr int stable = 0;
    // Asks for the entry directly, as if it had been chosen in the keeper's menu, so no menu has
    // to be waited for.
    game.in(1, [] { GlobalService::Dynamic_Menu(practice::PET_KEEPER, 0, stable); });
    ASSERT_TRUE(game.until([&] { return game.in(1, [] { return bool(TabScreenNew::shownTab()); }); }));
    game.step(5);
    const auto [x, y] = game.in(1, [] { return std::pair(MainTabNew::xBegin() + 10, MainTabNew::yBegin() + 10); });
    game.click(x, y);
}
// The kind is a template argument because the table below holds plain function pointers, which
// can't carry a captured value.
template <int type> void lookAt(Players& game) {
    game.in(1, [] { GlobalService::Re_Info_Other_Object("sơn", type); });
}

// Each entry opens one place from the bare game screen. The name goes into the failure trace and
// the picture, so it has to be unique.
constexpr struct {
    const char* name;
    void (*open)(Players&);
} places[] = {
    {"bag", [](Players& game) { openPage(game, 0); }},
    {"equipment", [](Players& game) { openPage(game, 1); }},
    {"attributes", [](Players& game) { openPage(game, 2); }},
    {"skills", [](Players& game) { openPage(game, 3); }},
    {"upgrade", [](Players& game) { openWorkshop(game, 0); }},
    {"wings", [](Players& game) { openWorkshop(game, 7); }},
    {"stable", openStable},
    {"somebody", lookAt<Info_Other_Player::VIEW>},
    {"duel", lookAt<Info_Other_Player::THACH_DAU>},
    {"mount", [](Players& game) { game.in(1, [] { GlobalService::requestinfoMount(0); }); }},
    {"map", [](Players& game) { game.in(1, [] { MiniMapFull_Screen::gI()->Show(); }); }},
    {"trade",
     [](Players& game) {
         game.in(1, [] {
             // The trade screen is made by hand with the name of a partner, so no second player
             // has to agree. It is stored before it is shown.
             GameCanvas::buy_sell() = make<Buy_Sell_Screen>("bình");
             GameCanvas::buy_sell()->Show(GameCanvas::currentScreen());
         });
     }},
};

// A character with equipment and a mount, so the pages that list such things aren't bare.
practice::Character somebody() {
    practice::Character character;
    character.name = "an";
    practice::equipNewcomer(character);
    character.mount = 2;
    character.records = {{1, {0xFF, 0}}, {2, {0}}}; // has played before
    return character;
}

class PhoneLayoutTest : public testing::TestWithParam<Device> {
protected:
    // Pixels of the device. Taps and buttons are measured in canvas units, which are larger by the
    // factor `mGraphics::zoomLevel()`.
    const int width = GetParam().width, height = GetParam().height;
    std::string picture(const std::string& name) const {
        return "phone-" + std::string(GetParam().name) + "-" + name;
    }
};

// Opens each place in turn, gathers the buttons of the screen and of its page, and checks each one
// against the screen edges and against all that was taken before it. In this way each pair is
// compared once.
TEST_P(PhoneLayoutTest, EachButtonOfAPageIsFree) {
    Players game({somebody()}, width, height, true);
    for (const auto& place : places) {
        SCOPED_TRACE(place.name);
        // Back to the bare game first, or the menu or dialog of the last place would lie over the
        // next one.
        game.in(1, [] {
            GameCanvas::game()->Show();
            GameCanvas::menu2()->doCloseMenu();
            GameCanvas::end_Dialog();
        });
        place.open(game);
        game.step(60);
        game.in(1, [] { GameCanvas::menu2()->doCloseMenu(); }); // what the smith has to say
        game.step(5);
        game.stage.shoot(picture(place.name));
        game.in(1, [] {
            // If the place didn't open, the buttons of the game itself would be measured. The
            // ASSERT leaves only this lambda, so the other places are still tried.
            ASSERT_NE(GameCanvas::currentScreen(), GameCanvas::game());
            const Ref<MainScreen>& screen = GameCanvas::currentScreen();
            GameCanvas::Commands buttons{screen->left, screen->center, screen->right};
            std::vector<Box> taken;
            if (const Ref<MainTabNew> page = TabScreenNew::shownTab())
                for (const Ref<iCommand>& button : page->vecListCmd) buttons.addElement(button);
            // The middle of the workshop page is taken as well: a square of 120 units around the
            // centre of its black area.
            if (const Ref<TabRebuildItem> workshop = TabScreenNew::shownTab().as<TabRebuildItem>()) {
                constexpr int circle = 60;
                taken.push_back({MainTabNew::xBegin() + MainTabNew::wblack() / 2 - circle,
                                 MainTabNew::yBegin() + MainTabNew::hblack() / 2 - circle, 2 * circle,
                                 2 * circle});
            }
            const FiveTabHost::Cover icon = *FiveTabHost::cover();
            // The box is as wide as the whole canvas, so at the height of the icon everything from
            // its left edge to the right edge of the screen counts as covered.
            taken.push_back({icon.left, icon.top, GameCanvas::w(), icon.bottom - icon.top});
            for (const Ref<iCommand>& button : buttons) {
                // Empty places among the three screen buttons are skipped, and so are commands
                // without a position of their own.
                if (!button || !button->isPosCmd()) continue;
                const Ref<FrameImage>& face = button->fraImageCmd;
                // The size comes from the picture if there is one, else from the command. Two
                // units go off at each side: a face 24 wide around 100 counts as 90 to 110, not 88
                // to 112.
                const int w = (face ? face->frameWidth : button->wimgCmd) - 4; // edges may touch
                const int h = (face ? face->frameHeight : button->himgCmd) - 4;
                const Box box{button->xCmd - w / 2, button->yCmd - h / 2, w, h};
                const bool isInside =
                    box.x >= 0 && box.y >= 0 && box.x + w <= GameCanvas::w() && box.y + h <= GameCanvas::h();
                EXPECT_TRUE(isInside) << button->caption << " at " << button->xCmd << "," << button->yCmd;
                for (const Box& other : taken)
                    EXPECT_FALSE(box.overlaps(other))
                        << button->caption << " and what is at " << other.x << "," << other.y;
                // Added only after its own check, since a button would otherwise overlap itself.
                taken.push_back(box);
            }
        });
    }
}

// A tap near each corner of the buttons for the next page of slots and for the next target does what they are for.
TEST_P(PhoneLayoutTest, TheButtonsOverTheMapAreFree) {
    // Taps go to 2 and to 21 in both directions from the stored corner, so near each of the four
    // corners of a button of 24 units.
    constexpr int nextPage = 2, nextTarget = 3, side = 24;
    Players game({somebody()}, width, height, true);
    game.step(100);
    game.in(1, [] {
        GameCanvas::menu2()->doCloseMenu();
        GameCanvas::end_Dialog();
        Player::mhotkey()[1][4].setHotKey(2, HotKey::POTION, 0); // else all pages are alike
    });
    game.step(10);
    // Page and target are read in one visit to the tab, so they belong to the same moment.
    auto state = [&] {
        return game.in(1, [] { return std::pair(Player::levelTab(), GameScreen::ObjFocus().lock()); });
    };
    for (int dx : {2, side - 3})
        for (int dy : {2, side - 3})
            for (int button : {nextPage, nextTarget}) {
                const auto [page, target] = state();
                const auto [x, y] = game.in(1, [&] { return PaintInfoGameScreen::mPosOther()[button]; });
                game.click(x + dx, y + dy);
                game.step(20);
                const auto [newPage, newTarget] = state();
                // Works both ways: the button for pages has to turn the page, and the one for
                // targets must leave it alone.
                EXPECT_EQ(newPage != page, button == nextPage) << button << " at " << dx << "," << dy;
                // Only the button for targets has to change the target; after a turned page either
                // result is accepted.
                EXPECT_TRUE(newTarget != target || button == nextPage) << dx << "," << dy;
            }
    game.stage.shoot(picture("game"));
}

// By a finger that comes down anywhere on them.
TEST_P(PhoneLayoutTest, EachAnswerToARiddleCanBeGiven) {
    Players game({somebody()}, width, height, true);
    game.step(100);
    game.in(1, [] {
        GameCanvas::menu2()->doCloseMenu();
        const Player& own = *GameScreen::player();
        // The riddle is built in the client alone and put in focus 40 units beside the player, so
        // the test needn't wait for the server to send one.
        auto riddle = make<MonsterWalk>(900, CatalogyMonster(3, 4, 100, 0, "?"), 0, own.x + 40, own.y);
        riddle->typeBoss = MainObject::MON_CAPCHAR;
        riddle->hp = riddle->maxHp = 100;
        riddle->isInfo = true;
        GameScreen::addPlayer(riddle);
        GameScreen::ObjFocus() = riddle;
    });
    game.step(5);
    game.stage.shoot(picture("riddle"));
    for (int slot = 0; slot < int(PaintInfoGameScreen::mValueHotKey.size()); ++slot)
        for (int dx : {-12, 12}) {
            // Cleared before each tap, so only requests caused by this one are counted.
            game.server.with([](practice::World& world) { world.received.clear(); });
            const auto [x, y] = game.in(1, [&] { return PaintInfoGameScreen::answerAt(slot); });
            game.click(x + dx, y);
            game.step(10);
            Bytes answers;
            game.server.with([&](practice::World& world) {
                for (const Message& request : world.received)
                    if (request.command == Cmd_Message::MONSTER_CAPCHAR) answers.push_back(request.payload.at(0));
            });
            // The whole list is compared: a tap that sends nothing, sends twice or hits the
            // neighbour fails alike.
            EXPECT_EQ(answers, Bytes{uint8_t(PaintInfoGameScreen::mValueHotKey[slot])}) << dx;
        }
}

// The sum stands beside the cross, and what drops in from above is whole.
TEST_P(PhoneLayoutTest, NothingIsHiddenAtTheUpperEdge) {
    // Both are canvas units and are multiplied by the zoom before they are compared with a
    // measured picture.
    constexpr int widthOfNews = 139, besideCross = 31;
    Players game({somebody()}, width, height, true);
    game.step(100);
    // An invitation, a countdown and the start of a duel are put up together, so the picture shows
    // whether they get in each other's way.
    game.in(1, [] {
        GameCanvas::menu2()->doCloseMenu();
        EventScreen::vecEventShow().addElement(make<MainEvent>(MainEvent::PARTY, "mira", T().moivaoParty));
        GameScreen::vecTimecountDown().addElement(
            make<TimecountDown>(5000, "Chiến thành", GameCanvas::hText + 10));
        // A point in time in whole seconds, nine seconds from now, and not a duration.
        PaintInfoGameScreen::timeThachdau() = host::milliseconds() / 1000 + 9;
    });
    game.step(10);
    game.stage.shoot(picture("news"));
    game.in(1, [] { EventScreen::vecEventShow().removeAllElements(); });
    game.step(20);
    game.in(1, [&] {
        const auto zoom = static_cast<float>(mGraphics::zoomLevel());
        // The map number is exchanged only for one picture; the old one is kept and put back right
        // after it.
        const int map = std::exchange(GameCanvas::loadmap()->idMap, 83);
        PaintInfoGameScreen::idicon() = 5;
        PaintInfoGameScreen::nameclan() = "Hiệp sĩ bóng đêm";
        game.stage.shoot(picture("siege"));
        GameCanvas::loadmap()->idMap = map;
        // Measured by taking it away: the part of the picture that changes is the part the clock
        // had filled. If it were cut off, that part would be narrower than 139 units.
        const host::Rect clock = game.stage.changes([] { GameScreen::vecTimecountDown().removeAllElements(); });
        EXPECT_GE(clock.width, widthOfNews * zoom);
        GameScreen::isShowHoiSinh() = true;
        game.stage.shoot(picture("duel-begins"));
        // A time of 0 ends the countdown, and its width is measured in the same way.
        const host::Rect countdown = game.stage.changes([] { PaintInfoGameScreen::timeThachdau() = 0; });
        EXPECT_GE(countdown.width, widthOfNews * zoom);
        // Reset here, because the pages opened below share this state.
        GameScreen::isShowHoiSinh() = false;
    });
    openPage(game, 0);
    game.in(1, [&] {
        GameScreen::player()->coin = 999'999'999;
        game.stage.shoot(picture("rich"));
        // Sums of ten and of twelve digits, both longer than the nine digits of the picture
        // before.
        for (int64_t coins : {1'000'000'000LL, 123'456'789'000LL}) {
            GameScreen::player()->coin = coins;
            game.stage.shoot(picture("richer-" + std::to_string(coins)));
            // Both sums end in 0, so adding 8 changes just the last digit: 1'000'000'000 becomes
            // 1'000'000'008. The changed area therefore shows where the sum ends.
            const host::Rect last = game.stage.changes([] { GameScreen::player()->coin += 8; });
            // Nothing changes in the picture if the last digit is hidden or left out, and the
            // width is then 0.
            EXPECT_GT(last.width, 0);
            EXPECT_LE(last.x + last.width,
                      static_cast<float>((GameCanvas::w() - besideCross) * mGraphics::zoomLevel()))
                << coins;
        }
    });
}

TEST_P(PhoneLayoutTest, TheCornersOfTheLoginScreenLeaveItsButtonsFree) {
    GameServer server;
    Road road(server, width, height, true);
    // Positions are read from the commands when they are needed, since `center` and `left` change
    // with the row and the view.
    auto button = [](const Ref<iCommand>& command) { return std::pair(command->xCmd, command->yCmd); };
    const int corner = GameCanvas::h() - 13;
    road.stage.step(20);
    road.stage.shoot(picture("login"));

    road.click(15, corner);
    ASSERT_TRUE(LoginSettingDialog::isShowSetting());
    road.stage.shoot(picture("settings"));
    road.click(GameCanvas::hw(), GameCanvas::hh() + 24); // a phone has no window whose size could be chosen
    // The tap must not fall through the settings to something beneath that opens a dialog.
    EXPECT_FALSE(GameCanvas::currentDialog());
    // A tap at the left edge, beside the settings, closes them; the next corner is tried only
    // after that.
    road.click(2, GameCanvas::hh());
    ASSERT_FALSE(LoginSettingDialog::isShowSetting());
    road.stage.step(5);
    road.click(GameCanvas::w() - 20, corner);
    EXPECT_TRUE(GameCanvas::currentDialog()) << "whether to delete the data";
    GameCanvas::end_Dialog();

    for (int i = 0; i < 2; ++i) road.stage.press(host::Key::Down);
    // Two steps down lead to the list of servers, so `center` now is the command that opens it.
    const auto [left, top] = button(GameCanvas::login()->center);
    // Off the stored point on purpose, 22 units below it, where a finger may still come down on
    // the button.
    road.click(left + 3, top + 22);
    EXPECT_TRUE(road.shows(GameCanvas::listIp));
    GameCanvas::login()->Show();
    road.stage.press(host::Key::Down);
    // One step down from the fresh login screen is the account row, and its command brings up the
    // view with the fields.
    GameCanvas::login()->center->perform();
    road.stage.step(5);
    road.stage.shoot(picture("account"));
    const auto [x, y] = button(GameCanvas::login()->left); // a new game
    road.click(x + 37, y + 12);
    EXPECT_TRUE(road.until([] { return GameCanvas::currentScreen() != GameCanvas::login(); }));
}

// There the marks, the numbers and the duel have other places than elsewhere.
TEST(SmallPhoneTest, HasEverythingInReach) {
    // The same page number as for the attributes in `places`.
    constexpr int attributes = 2;
    Players game({somebody()}, phones[0].width, phones[0].height, true);
    game.step(100);
    // Clears what the last tap has opened. A chat field that stayed open would be taken for the
    // result of the next tap.
    auto goBack = [&] {
        game.in(1, [] {
            if (ChatTextField::isShow()) ChatTextField::gI()->setChat();
            GameCanvas::game()->Show();
            GameCanvas::menu2()->doCloseMenu();
            GameCanvas::end_Dialog();
            Player::diemTiemNang() = 1;
        });
        game.step(5);
    };
    // Taps a point of the bare game screen and tells what came up. The page is asked for first.
    // The result is a `std::string`, so the comparisons below are of text and not of pointers.
    auto opened = [&](int x, int y) -> std::string {
        goBack();
        game.click(x, y);
        return game.in(1, [] {
            const bool isPage = GameCanvas::currentScreen() == GameCanvas::AllInfo();
            return isPage ? "page" : ChatTextField::isShow() ? "chat" : "nothing";
        });
    };
    // Eighteen taps in all: the two areas are tested to within 3 units of each other, 92 still
    // being the page and 95 already the chat.
    for (int y : {3, 12, 24}) {
        for (int x : {82, 87, 92}) EXPECT_EQ(opened(x, y), "page") << x << "," << y;
        for (int x : {95, 104, 113}) EXPECT_EQ(opened(x, y), "chat") << x << "," << y;
    }

    goBack();
    game.stage.shoot("phone-small-marks");
    openPage(game, attributes);
    // The button is found from the upper right corner of the black area, 20 units to the left and
    // 10 down.
    const auto [x, y] = game.in(
        1, [] { return std::pair(MainTabNew::xBegin() + MainTabNew::wblack() - 20, MainTabNew::yBegin() + 10); });
    game.click(x, y);
    game.stage.shoot("phone-small-numbers");
    // A dialog alone isn't enough: more than three lines show that the numbers are listed.
    EXPECT_TRUE(
        game.in(1, [] { return GameCanvas::currentDialog() && GameCanvas::currentDialog()->strinfo.size() > 3; }));

    goBack();
    // The stable already gets one tap while it opens; the second one, after 60 steps, goes to the
    // same cell and has to bring up the menu.
    openStable(game);
    game.step(60);
    const auto [pet, row] =
        game.in(1, [] { return std::pair(MainTabNew::xBegin() + 10, MainTabNew::yBegin() + 10); });
    game.click(pet, row);
    EXPECT_TRUE(game.in(1, [] { return GameCanvas::menu2()->isShowMenu; })) << "what can be done with a pet";
    game.stage.shoot("phone-small-pet");

    goBack();
    lookAt<Info_Other_Player::THACH_DAU>(game);
    game.step(60);
    // The tap goes to the middle of the lowest 15 units, and the game screen must not come back
    // after it.
    const auto [middle, lowest] = game.in(1, [] { return std::pair(GameCanvas::hw(), GameCanvas::h() - 15); });
    game.click(middle, lowest);
    EXPECT_TRUE(game.in(1, [] { return GameCanvas::currentScreen() != GameCanvas::game(); }))
        << "a thing that he wears is looked at; the duel isn't accepted";
}

// Each `TEST_P` above runs once per phone, so five tests on five phones make 25 runs, each with
// the name of its phone at the end.
INSTANTIATE_TEST_SUITE_P(Phones, PhoneLayoutTest, testing::ValuesIn(phones),
                         [](const auto& info) { return std::string(info.param.name); });

} // namespace
} // namespace duskhold::test
