// A new character goes through the whole tutorial against the practice server, and leaves the game again and
// again.
#include "texts/T.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"
#include "app/Menu2.h"
#include "app/dialogs/HelpDialog.h"
#include "app/iCommand.h"
#include "game/LoadMap.h"
#include "game/MainRMS.h"
#include "game/PaintInfoGameScreen.h"
#include "items/MainItem.h"
#include "items/TabScreenNew.h"
#include "items/TabSkillsNew.h"
#include "login/Playing.h"
#include "net/GlobalService.h"
#include "practice/Conversation.h"
#include "practice/Fight.h"
#include "practice/OwnCharacter.h"
#include "social/MainHelp.h"
#include "world/Player.h"

#include <optional>

namespace duskhold::test {
namespace {

constexpr int farmer = -17;

// Each test drives a real client in `game` against the practice world in `server`. A place in the
// tutorial is a pair written "step.next", such as "2.9", and the helpers either wait for such a
// place or do what the player must do to leave it.
class TutorialTest : public testing::Test {
protected:
    TutorialTest() {
        // The newcomer takes the place of the account's first character, so `front()` needs an
        // account that already has one. He gets his id from the world and his equipment before he
        // is stored, since the account keeps a copy made at that moment.
        server.with([](practice::World& world) {
            world.killsToRiddle = 0;
            practice::Character newcomer;
            newcomer.id = world.nextId();
            newcomer.name = "newcomer";
            practice::equipNewcomer(newcomer);
            newcomer.spot = {practice::HOMESTEAD, 16, 15};
            world.enter("practice", "practice")->characters.front() = newcomer;
        });
    }

    // Called again within a test, this starts a new client while `server` lives on. What the
    // character has done and what the server has kept are still there, and only the client's own
    // state is lost.
    void enter(int width = 480, int height = 320, bool isMobile = false) {
        game.reset();
        game.emplace(server, width, height, isMobile);
    }
    static MainHelp& help() { return *GameScreen::help(); }
    static Player& own() { return *GameScreen::player(); }
    static std::string place() { return std::to_string(help().Step) + "." + std::to_string(help().Next); }

    ::testing::AssertionResult reaches(int step, int next) {
        // The place is read for the message only after the wait has failed, so it names where the
        // tutorial got stuck and not where it began.
        if (game->until([&] { return help().setStep_Next(step, next); })) return ::testing::AssertionSuccess();
        return ::testing::AssertionFailure() << "at " << place() << " in place of " << step << "." << next;
    }
    // Taps away what has only to be read, and takes a picture of each bubble.
    void read(int step, int next) {
        // Each round waits for the wanted place or for some dialog, and taps only if that dialog
        // is a help bubble. Another dialog, or none, ends the loop, and the check below then tells
        // whether the place was reached. Thirty taps are the limit, so a bubble that never goes
        // away fails the test and doesn't hang it.
        for (int taps = 0; !help().setStep_Next(step, next) && taps < 30; ++taps) {
            game->until([&] { return help().setStep_Next(step, next) || GameCanvas::currentDialog(); });
            if (!GameCanvas::currentDialog().as<HelpDialog>()) break;
            look();
            game->click(GameCanvas::hw(), GameCanvas::h() - 15);
            game->stage.step(2);
        }
        // A failed ASSERT in a helper ends only the helper. The test is marked as failed but runs
        // on with its next line.
        ASSERT_EQ(place(), std::to_string(step) + "." + std::to_string(next));
        game->stage.step(25);
        look();
    }
    void look() { game->stage.shoot("tutorial-" + place()); }

    // The player leaves the game, and finds his place when he is back.
    void comesBackTo(int step, int next) {
        // The place found again need not be the one left: from 4.4 he comes back to 3.8, because
        // the page has to be opened once more, and from 2.9 to 2.9. The second check, 25 steps
        // later, makes sure that the tutorial stays there by itself.
        const std::string left = place();
        game->settle();
        enter();
        EXPECT_TRUE(reaches(step, next));
        game->stage.step(25);
        EXPECT_EQ(place(), std::to_string(step) + "." + std::to_string(next)) << "left at " << left;
    }

    void talkTo(int npc) {
        // Just after a map has come the NPC may not be known yet, and the focus would then be set
        // to nothing.
        ASSERT_TRUE(game->until([&] { return bool(MainObject::get_Object(npc, MainObject::CAT_NPC)); }));
        GameScreen::ObjFocus() = MainObject::get_Object(npc, MainObject::CAT_NPC);
        GameScreen::cmdGiaotiep()->perform();
    }
    // Says yes to all that somebody says, and takes his quest.
    void takeQuest() {
        // Only `Next` is compared, so this helper fits places where that number changes, such as
        // 8.10 to 9.0. A step that changed while `Next` stayed equal would go unnoticed.
        const int before = help().Next;
        EXPECT_TRUE(game->until([&] {
            // A menu goes before a dialog, and at most one of them is answered per round, so a
            // talk of several menus and offers is worked through one after the other.
            if (GameCanvas::menu2()->isShowMenu)
                GameCanvas::menu2()->menuItems.firstElement()->perform();
            else if (Ref<BoxDialog> offer = GameCanvas::subDialog().as<BoxDialog>())
                offer->buttons().firstElement()->perform();
            return help().Next != before;
        }));
    }
    void tapMenu() {
        // The position is asked of the game screen each time, since it depends on the layout. The
        // 10 pixels move the tap from the corner into the button.
        const auto [x, y] = PaintInfoGameScreen::mPosOther()[0];
        game->click(x + 10, y + 10);
        EXPECT_TRUE(game->until([] { return GameCanvas::currentScreen() == GameCanvas::AllInfo(); }));
    }
    void tapTab(int index) {
        // The tabs stand below each other as squares of one item's side. With a side of 30, tab 1
        // is tapped 30 + 15 = 45 pixels below `yBody`.
        const int side = MainTabNew::wOneItem();
        game->click(MainTabNew::xTab() + side / 2, MainTabNew::yBody() + side * index + side / 2);
    }
    void tapItem(auto isWanted) {
        const Item::Items& bag = Item::VecInvetoryPlayer();
        // The first match counts. If nothing matches, `index` ends at the size of the bag and the
        // tap goes to the slot behind the last item.
        int index = 0;
        while (index < bag.size() && !isWanted(*bag.elementAt(index))) ++index;
        // The bag is a grid filled row by row. With 5 columns, index 7 lies in column 7 % 5 = 2
        // and row 7 / 5 = 1, and half a side more leads to the middle of the slot.
        const int side = MainTabNew::wOneItem(), columns = MainTabNew::wblack() / side;
        game->click(MainTabNew::xBegin() + index % columns * side + side / 2,
                    MainTabNew::yBegin() + index / columns * side + side / 2);
        game->stage.step(12);
        look();
    }
    // Looks for the button in the shown tab's present list, so the item or skill it belongs to has
    // to be tapped first. Captions come from `T()` and therefore follow the language that is set.
    void press(const std::string& caption) {
        for (const Ref<iCommand>& button : GameCanvas::Commands(TabScreenNew::shownTab()->vecListCmd))
            if (button->caption == caption) return game->click(button->xCmd, button->yCmd);
        ADD_FAILURE() << "no button " << caption;
    }
    // The only one that he can learn by then.
    void growFirstSkill() {
        constexpr int inside = 12;
        // The height skips one line of text and then goes to the middle of an item, plus the inner
        // margin.
        game->click(MainTabNew::xBegin() + MainTabNew::wblack() / 2,
                    MainTabNew::yBegin() + GameCanvas::hText + MainTabNew::wOneItem() / 2 + inside);
        game->stage.step(12);
        look();
        press(T().nangcap);
    }
    // Waits for a box with buttons and presses the first. A help bubble doesn't end the wait
    // unless it is such a box too.
    void confirm() {
        EXPECT_TRUE(game->until([] { return bool(GameCanvas::currentDialog().as<BoxDialog>()); }));
        GameCanvas::currentDialog().as<BoxDialog>()->buttons().firstElement()->perform();
    }
    void hunt() {
        // Goes on until the place is no longer 1.2, so it must be called at 1.2: from elsewhere it
        // would end at once without a fight.
        EXPECT_TRUE(game->until([&] {
            Ref<MainObject> target = GameScreen::ObjFocus().lock();
            // A new target is chosen only if there is none or if something other than a monster is
            // selected. The loop has no break, so the last living monster in the list is taken.
            if (!target || target->typeObject != MainObject::CAT_MONSTER)
                for (const Ref<MainObject>& object : GameScreen::Vecplayers())
                    if (object->typeObject == MainObject::CAT_MONSTER && object->hp > 0)
                        GameScreen::ObjFocus() = target = object;
            // He acts on his target every twentieth tick and not on each one, which leaves him
            // time to walk and strike in between.
            if (target && GameCanvas::gameTick() % 20 == 0) own().setPointFocus();
            return !help().setStep_Next(1, 2);
        }));
    }
    void pickUp() {
        EXPECT_TRUE(game->until([&] {
            // The focus is set anew in each round, because things on the ground appear and vanish.
            // Without one in focus nothing is done, and the wait goes on until 1.5 is left.
            for (const Ref<MainObject>& object : GameScreen::Vecplayers())
                if (Player::isThing(*object)) GameScreen::ObjFocus() = object;
            if (GameCanvas::gameTick() % 20 == 0 && GameScreen::ObjFocus().lock()) own().setPointFocus();
            return !help().setStep_Next(1, 5);
        }));
    }

    // Declared before `game`, so that it is destroyed after it: the client holds on to the server
    // it was built with.
    GameServer server;
    std::optional<Playing> game;
};

bool isHealthPotion(const MainItem& item) {
    return item.ItemCatagory == MainObject::CAT_POTION && item.typePotion == Item::HP;
}

// The lines depend on their order, since each `read` starts at the place where the line before it
// ended. After most lessons he leaves and comes back, then does what the lesson asks for, which
// moves the tutorial on.
TEST_F(TutorialTest, LeadsANewCharacterThroughAllStepsHoweverOftenHeLeaves) {
    enter();
    // A character for whom nothing has been kept yet begins here, before the first lesson, whose
    // parts count from 0.
    ASSERT_EQ(place(), "0.-5");
    game->stage.step(30);
    look();
    takeQuest(); // his mother speaks to him
    ASSERT_TRUE(reaches(0, -3));
    // Positions are in pixels, and the division gives the tile. Nothing in the test steers him
    // from here to 0.-1: the tutorial itself leads him from column 10 to somewhere between 22 and
    // 28.
    EXPECT_EQ(own().x / LoadMap::wTile, 10);
    EXPECT_EQ(own().y / LoadMap::wTile, 16);
    ASSERT_TRUE(reaches(0, -1));
    EXPECT_NEAR(own().x / LoadMap::wTile, 25, 3);
    look();
    confirm();
    read(0, 3);
    // What came before the first lesson isn't repeated: he comes back to 0.0 and not to 0.-5.
    comesBackTo(0, 0);
    read(0, 5);
    // At 0.5 the tutorial waits for him at the place marked by `p`, and arriving there begins step
    // 1.
    own().walkAlong(own().findWay(help().p->x, help().p->y, 40), help().p->x, help().p->y);
    ASSERT_TRUE(reaches(1, 0));

    read(1, 2);
    comesBackTo(1, 1);
    read(1, 2);
    own().walkAlong(own().findWay(31 * LoadMap::wTile, 22 * LoadMap::wTile, 60));
    hunt();
    read(1, 5);
    pickUp();
    read(1, 9);
    comesBackTo(1, 9);

    tapMenu();
    read(2, 4);
    tapItem(isHealthPotion);
    press(T().use);
    ASSERT_TRUE(reaches(2, 5));
    read(2, 9);
    comesBackTo(2, 9);
    tapMenu();
    tapItem(isHealthPotion);
    press(T().setKey);
    // Checked without a wait, for the press itself has to move the tutorial on. The menu of keys
    // is open now, and its last entry is chosen below.
    ASSERT_EQ(place(), "2.10");
    EXPECT_FALSE(GameCanvas::currentDialog()) << "it would hide the keys";
    game->stage.step(5);
    look();
    GameCanvas::menu2()->menuItems.lastElement()->perform();
    ASSERT_TRUE(reaches(2, 11));

    read(3, 4);
    comesBackTo(3, 4);
    tapMenu();
    tapItem([](const MainItem& item) { return item.ItemCatagory == MainObject::CAT_ITEM; });
    press(T().use);
    ASSERT_TRUE(reaches(3, 5));
    read(3, 8);
    tapTab(1);
    ASSERT_TRUE(reaches(4, 0));
    read(4, 4);
    // The lesson about this page can't go on with the page closed, so he is sent back to the part
    // that tells him to open it.
    comesBackTo(3, 8);
    tapMenu();
    tapTab(1);
    read(4, 9);
    game->click(TabScreenNew::xback(), TabScreenNew::yback());
    ASSERT_TRUE(reaches(5, 1));

    read(5, 4);
    comesBackTo(5, 1);
    read(5, 8);
    // The practice server teaches him directly, which takes the place of the many fights that
    // would lead from 5.8 to 6.0.
    game->hear([](practice::Player& player) { practice::teach(*player.person, 200); });
    ASSERT_TRUE(reaches(6, 0));
    EXPECT_EQ(Player::autoFire().state(), AutoFire::READY);
    comesBackTo(6, 0);
    read(6, 2);
    tapMenu();
    ASSERT_TRUE(reaches(7, 0));

    read(7, 6);
    comesBackTo(7, 6);
    tapMenu();
    tapTab(2);
    game->stage.step(20);
    look();
    // The point goes to the server without a tap on the page, so the test reports the event
    // itself.
    GlobalService::Add_Base_Skill_Point(0, 0, 1);
    MainHelp::onEvent(MainHelp::Event::PointsAdded);
    read(7, 9);
    tapTab(3);
    ASSERT_TRUE(reaches(8, 0));
    read(8, 7);
    comesBackTo(8, 7);
    tapMenu();
    tapTab(3);
    game->stage.step(20);
    growFirstSkill();
    ASSERT_TRUE(reaches(8, 8));
    read(8, 10);
    comesBackTo(8, 10);

    talkTo(farmer);
    takeQuest();
    ASSERT_EQ(place(), "9.0");
    read(9, 1);
    comesBackTo(9, 1);
    tapMenu();
    tapTab(4);
    ASSERT_TRUE(reaches(9, 2));
    // Step -1 means that the tutorial is over. It has to be kept as well, or he would begin anew
    // when he comes back.
    read(-1, 0);
    EXPECT_FALSE(GameCanvas::currentDialog());
    comesBackTo(-1, 0);
}

TEST_F(TutorialTest, KeepsNobodyWaitingForWhatIsDone) {
    // Stands for the game screen with no page open.
    constexpr int none = -1; // of the character's pages
    const struct {
        int step, next, page, toStep, toNext;
    } cases[] = {{1, 9, 0, 2, 0}, {2, 4, 0, 3, 0},    {2, 9, 0, 3, 0},    {3, 4, 0, 3, 5},
                 {3, 8, 1, 4, 0}, {4, 9, none, 5, 0}, {5, 8, none, 6, 0}, {6, 2, 2, 7, 0},
                 {7, 6, 2, 7, 7}, {7, 9, 3, 8, 0},    {8, 7, 3, 8, 8},    {9, 1, 4, 9, 2}};
    enter();
    // Nothing is left for the lessons to wait for: no item to use, a level already gained and both
    // counters at zero. At 2.4, for example, there is no potion to drink, and the tutorial goes
    // straight to 3.0.
    Item::VecInvetoryPlayer().removeAllElements();
    own().Lv = 2;
    Player::diemTiemNang() = Player::diemKyNang() = 0;
    for (const auto& one : cases) {
        if (one.page == none) {
            GameCanvas::game()->Show();
        } else {
            GameCanvas::AllInfo()->selectTab = one.page;
            GameCanvas::AllInfo()->Show(GameCanvas::game());
        }
        // The place is set without `setNext`, so only the two steps of the game that follow can
        // move it.
        help().Step = one.step;
        help().Next = one.next;
        game->stage.step(2);
        EXPECT_EQ(place(), std::to_string(one.toStep) + "." + std::to_string(one.toNext))
            << "from " << one.step << "." << one.next;
    }
}

TEST_F(TutorialTest, WaitsForTheLiving) {
    enter();
    help().Step = 1;
    help().Next = 0;
    help().setNext();
    auto hasBubble = [] { return bool(GameCanvas::currentDialog().as<HelpDialog>()); };
    ASSERT_TRUE(hasBubble());
    // He dies on the server, and the client learns of it from the sheet it is sent. That is why
    // the test waits for `AC_DIE` before it looks at the bubble.
    game->hear([](practice::Player& player) {
        player.character->hp = 0;
        practice::tellSheet(player);
    });
    ASSERT_TRUE(game->until([] { return own().Action == MainObject::AC_DIE; }));
    game->stage.step(60);
    EXPECT_FALSE(hasBubble()) << "he couldn't reach his buttons";
    Player::cmdVeLang()->perform();
    confirm();
    ASSERT_TRUE(game->until(hasBubble));
    // His death has cost him no lesson: the same part is shown again.
    EXPECT_EQ(place(), "1.0");
}

// A lesson may come at any time, and a newcomer looks around before the first one.
TEST_F(TutorialTest, TakesNoQuestionAway) {
    for (bool isLooking : {true, false}) {
        SCOPED_TRACE(isLooking ? "he looks around" : "next lesson");
        enter();
        help().Step = isLooking ? 0 : 1;
        // From 0.-4 the tutorial goes on by itself to 0.-1, while 1.2 needs a killed monster,
        // which is reported below only in the second case.
        help().Next = isLooking ? -4 : 2;
        help().setNext();
        game->hear([](practice::Player& player) { practice::ask(player, 77, 3, "Nhận quà tân thủ?"); });
        ASSERT_TRUE(game->until([] { return bool(GameCanvas::currentDialog()); }));
        // Holding on to the dialog lets the later check compare the object itself, so an equal
        // question asked anew wouldn't pass.
        const Ref<MainDialog> question = GameCanvas::currentDialog();
        if (!isLooking) MainHelp::onEvent(MainHelp::Event::MonsterKilled);
        ASSERT_TRUE(reaches(isLooking ? 0 : 1, isLooking ? -1 : 3));
        game->stage.step(50);
        EXPECT_EQ(GameCanvas::currentDialog(), question);
        confirm();
        EXPECT_TRUE(game->until([] { return bool(GameCanvas::currentDialog()); })) << "it goes on";
    }
}

// All bubbles stand inside the screen and leave their button free, whether it is laid out for keys or for fingers.
TEST_F(TutorialTest, ShowsEachPartOnEveryScreen) {
    const struct {
        int width, height;
        bool isForKeys;
        Language language;
        bool isMobile = false;
    } screens[] = {{1280, 720, false, Language::Vietnamese, true},
                   {1024, 600, true, Language::Vietnamese},
                   {480, 320, false, Language::Vietnamese},
                   {1024, 600, false, Language::English},
                   {480, 320, true, Language::English}};
    for (const auto& screen : screens) {
        enter(screen.width, screen.height, screen.isMobile);
        PaintInfoGameScreen::isLevelPoint() = screen.isForKeys;
        GameCanvas::isVN_Eng() = screen.language == Language::Vietnamese;
        // The language is set before the loops, because the number of parts is taken from the
        // texts of the language in use.
        setLanguage(screen.language, !screen.isMobile);
        for (int step = 0; step < 10; ++step)
            for (int next = 0; next < static_cast<int>(T().mHelp.at(step).size()); ++next) {
                // The page that he sees in each step.
                constexpr int pages[] = {-1, -1, 0, 0, 1, -1, -1, 2, 3, 4};
                // The page is opened with the first part of a step and stays open for the others.
                // A -1 in the table means the game screen.
                if (next == 0 && pages[step] >= 0) {
                    GameCanvas::AllInfo()->selectTab = pages[step];
                    GameCanvas::AllInfo()->Show(GameCanvas::game());
                } else if (next == 0) {
                    GameCanvas::game()->Show();
                }
                help().Step = step;
                help().Next = next;
                help().setNext();
                game->stage.step(2);
                if (!help().setStep_Next(step, next)) continue; // left out
                game->stage.shoot("tutorial-" + std::to_string(screen.width) +
                                  (screen.isForKeys ? "" : "-fingers") + "-" + place());
                const Ref<HelpDialog> bubble = GameCanvas::currentDialog().as<HelpDialog>();
                if (!bubble) continue;
                // `yDia` is the lower edge, so the bubble reaches from `yDia - hDia` to `yDia`.
                // With 200 and 60 its top is at 140, and `bottom >= hDia` keeps the top from going
                // above the screen.
                const int left = bubble->xDia, right = left + bubble->wDia, bottom = bubble->yDia;
                EXPECT_TRUE(left >= 0 && right <= GameCanvas::w() && bottom >= bubble->hDia) << place();
                const int button = bubble->buttons().firstElement()->xCmd, half = iCommand::wButtonCmd / 2;
                EXPECT_TRUE(button >= half && button + half <= GameCanvas::w()) << place();
                // `xCmd` is the middle of the button. A button at 240 with a half width of 35
                // covers 205 to 275: a bubble that begins at 290 stands beside it and may reach
                // the bottom of the screen, while one across it must end above the button's
                // height.
                const bool isBesideButton = right <= button - half || left >= button + half;
                EXPECT_LE(bottom, GameCanvas::h() - (isBesideButton ? 0 : iCommand::hButtonCmd)) << place();
            }
    }
}

// Whoever goes from page to page with the arrow keys stands on the tabs, not in the page.
TEST_F(TutorialTest, PointsAtWhatComesNextAlsoForThoseWhoUseKeys) {
    constexpr host::Pixel bubble{0xFF, 0xBE, 0x6C, 0xFF};
    enter();
    // While the curtain is down it covers the picture, and the colour couldn't be counted.
    ASSERT_TRUE(game->until([] { return GameCanvas::hLoad() <= 0; })) << "the curtain rises";
    GameCanvas::AllInfo()->selectTab = 1;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    MainTabNew::Focus() = MainTabNew::TAB;
    help().Step = 4;
    help().Next = 9;
    help().setNext();
    game->stage.step(20); // a map that has just come is dark for a moment
    // More than a thousand pixels of the bubble's colour show that it is really painted, and not
    // merely set as the dialog.
    EXPECT_GT(std::ranges::count(game->stage.picture()->pixels(), bubble), 1000);
}

// What the server keeps may be of another version, or of another language.
TEST_F(TutorialTest, TakesEveryPlaceThatTheServerSends) {
    enter();
    // A record holds the step and then the part, both as signed bytes: 0x80 is 128 - 256 = -128.
    // An empty one means a new character, and a missing second byte means part 0. From 2.13 he
    // goes on to 3.0, from 9.7 to the end, and a step outside 0 to 9 ends the tutorial too.
    const struct {
        Bytes record;
        int step, next;
    } cases[] = {
        {{}, 0, -5},          {{3}, 3, 0},      {{2, 13}, 3, 0},    {{5, 8}, 5, 8},     {{5, 100}, 5, 100},
        {{4, 0x80}, 4, -128}, {{10, 0}, -1, 0}, {{0x80, 0}, -1, 0}, {{0xFF, 0}, -1, 0}, {{9, 7}, -1, 0},
    };
    for (const auto& [record, step, next] : cases) {
        help().LoadStep(record);
        help().setNext();
        game->stage.step(3);
        EXPECT_EQ(place(), std::to_string(step) + "." + std::to_string(next));
        GameCanvas::end_Dialog();
    }
    // No check follows, as it is enough that a place can be loaded and shown with the texts of
    // another language.
    setLanguage(Language::Spanish, true);
    help().LoadStep(Bytes{5, 7});
    help().setNext();
}

TEST_F(TutorialTest, MarksTheOwnPlaceWhereThereIsNoOther) {
    enter();
    // With every tile of one kind the search for a place to walk to finds nothing, and the mark
    // falls back to where he stands.
    for (auto& kind : GameCanvas::loadmap()->mapType) kind = LoadMap::T_MAP_STAND;
    help().LoadStep(Bytes{0, 4});
    help().setNext();
    ASSERT_TRUE(help().p);
    EXPECT_EQ(help().p->x, own().x);
    EXPECT_EQ(help().p->y, own().y);
}

TEST_F(TutorialTest, MarksAPlaceThatNoControlOfAPhoneHides) {
    using Hud = PaintInfoGameScreen;
    enter(1100, 680, true);
    game->stage.step(30);
    const Camera& view = MainScreen::cameraMain();
    // The upper edges of the two controls at the bottom, in screen pixels. On this screen `skills`
    // is 680 - 92 = 588.
    const int pad = Hud::yPointMove() - 2 * Hud::wArrowMove(), skills = GameCanvas::h() - 92;
    for (int marks = 0; marks < 30; ++marks) {
        help().LoadStep(Bytes{0, 4});
        help().setNext();
        ASSERT_TRUE(help().p);
        // His own height would mean the fallback for maps without a free place, and the next check
        // would then say nothing about the search.
        EXPECT_NE(help().p->y, own().y) << "no place found";
        // `p` is a place on the map, and taking away the camera's position turns it into one on
        // the screen. It has to lie above the higher of the two controls.
        EXPECT_LT(help().p->y - view.yCam, std::min(pad, skills));
    }
}

TEST_F(TutorialTest, PointsAtTheSkillThatStrikesOnAPhone) {
    enter(1920, 1080, true);
    takeQuest(); // his mother sends him to the monsters
    ASSERT_TRUE(reaches(0, -1));
    confirm();
    help().LoadStep(Bytes{1, 0});
    help().setNext();
    const MainDialog& bubble = *GameCanvas::currentDialog();
    // Taken now, because `read` taps this bubble away and the reference must not be used after
    // that. The point lies 24 pixels below the bubble's lower edge, on the button it points at.
    const int x = bubble.xDia + bubble.wDia / 2, underHand = bubble.yDia + 24;
    read(1, 2);
    constexpr int mostTaps = 400; // until a monster comes back, should the first have gone
    for (int taps = 0; help().setStep_Next(1, 2) && taps < mostTaps; ++taps) {
        game->click(x, underHand);
        game->stage.step(50);
    }
    EXPECT_EQ(place(), "1.3");
}

// On a phone nothing is selected before he has tapped it.
TEST_F(TutorialTest, PointsAtAThingBeforeItIsSelected) {
    constexpr host::Pixel bubble{0xFF, 0xBE, 0x6C, 0xFF};
    enter(1920, 1080, true);
    GameCanvas::AllInfo()->selectTab = 0;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    // The two parts of step 2 that wait until he does something with an item: using it at 2.4 and
    // giving it a key at 2.9.
    for (int next : {4, 9}) {
        help().Step = 2;
        help().Next = next;
        help().setNext();
        game->stage.step(20);
        EXPECT_GT(std::ranges::count(game->stage.picture()->pixels(), bubble), 1000);
    }
}

TEST_F(TutorialTest, IsOfferedNoMoreOnceItIsOff) {
    constexpr int functions = 5;
    enter(1100, 680, true);
    help().LoadStep(Bytes{5, 8});
    GameCanvas::AllInfo()->selectTab = functions;
    GameCanvas::AllInfo()->Show(GameCanvas::game());
    game->stage.step(20);
    // The same spot is tapped twice. The first tap turns the tutorial off, its row goes away, and
    // the second tap therefore meets the row that was below it.
    auto tapFirstRow = [&] {
        game->click(MainTabNew::xBegin() + MainTabNew::wblack() / 2, MainTabNew::yBegin() + 14);
        game->stage.step(20);
    };
    tapFirstRow();
    EXPECT_EQ(help().Step, -1);
    EXPECT_FALSE(GameCanvas::currentDialog());
    tapFirstRow();
    EXPECT_TRUE(GameCanvas::currentDialog()) << "the help has moved up";
    game->stage.shoot("help-on-phone");
}

} // namespace
} // namespace duskhold::test
