// A player looks at others and at his mount.
#include "app/BoxDialog.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/Menu2.h"
#include "app/iCommand.h"
#include "items/MainItem.h"
#include "items/MainTabNew.h"
#include "items/PetItem.h"
#include "login/Playing.h"
#include "net/Cmd_Message.h"
#include "net/GlobalService.h"
#include "practice/Wire.h"
#include "social/EventScreen.h"
#include "social/Info_Other_Player.h"
#include "social/infoShow.h"
#include "texts/T.h"
#include "world/MainObject.h"

namespace duskhold::test {
namespace {

// The test parameter is an index into this table.
constexpr struct { int width, height; } sizes[] = {{480, 320}, {1024, 600}};
// Tests that cover both languages loop over these within one running game; the short name goes
// into the name of the picture.
constexpr struct {
    Language language;
    const char* name;
} languages[] = {{Language::Vietnamese, "vi"}, {Language::English, "en"}};

// Runs each test once per screen size, with a server and a client of its own. Requests go out from
// the client, and the tests look at the screen as well as at the bytes that the server received.
class InfoScreensTest : public testing::TestWithParam<int> {
protected:
    // Chooses a slot of the sheet, in the middle of the screen, and waits for what the piece tells.
    void tapSlot(int column, int frame) {
        // The row of slots begins two thirds down the frame, which is centred on the screen. A
        // frame of 180 gives hh - 90 + 120, so 30 below the middle; 230 gives hh - 115 + 152, so
        // 37 below. Column 3 begins at the middle of the screen, column 0 three slots to its left,
        // and the 5 keeps the tap inside the slot.
        const int side = MainTabNew::wOneItem(), top = GameCanvas::hh() - frame / 2 + frame / 3 * 2;
        game.click(GameCanvas::hw() + (column - 3) * side + 5, top + 5);
        game.stage.step(30);
    }
    void shoot(const std::string& name, const char* language) {
        game.stage.shoot(name + "-" + std::to_string(GameCanvas::w()) + "-" + language);
    }

    // Declared before the client, which is built on it and has to be gone before it.
    GameServer server;
    Playing game{server, sizes[GetParam()].width, sizes[GetParam()].height};
};

TEST_P(InfoScreensTest, ShowAnotherPlayerAndWhatCanBeDoneWithHim) {
    constexpr int frame = 180;
    for (auto [language, name] : languages) {
        setLanguage(language, true);
        GlobalService::Re_Info_Other_Object("sơn", Info_Other_Player::VIEW);
        ASSERT_TRUE(game.shows(GameCanvas::info_other_player));
        tapSlot(0, frame);
        shoot("other-player", name);
        tapSlot(3, frame);
        shoot("other-player-empty-slot", name);

        game.click(GameCanvas::hw(), GameCanvas::hh() - 20); // his picture
        ASSERT_TRUE(GameCanvas::menu2()->isShowMenu);
        EXPECT_EQ(GameCanvas::menu2()->objSelect, Info_Other_Player::showObject());
        shoot("other-player-menu", name);
        GameCanvas::menu2()->menuItems.elementAt(1)->perform();
        // After the first 0 comes the name, led by its length in two bytes. "sơn" has three
        // letters but four bytes, as ơ takes two in UTF-8, hence 0, 4.
        EXPECT_EQ(game.answer(Cmd_Message::FRIEND), (Bytes{0, 0, 4, 's', 0xC6, 0xA1, 'n'})) << "asks him";
        game.stage.press(host::Key::Escape);
        EXPECT_TRUE(game.shows(GameCanvas::game));
    }
}

TEST_P(InfoScreensTest, HisWingsCoverNoneOfHisHitPoints) {
    // The wings are put on at the server before the request, so that the answer already contains
    // them.
    game.hear([](practice::Player& player) {
        practice::Character& he = player.world.personOf("sơn")->character;
        he.worn[practice::SLOT_WINGS] = practice::outfit(he.clazz, practice::WINGS, 2);
    });
    GlobalService::Re_Info_Other_Object("sơn", Info_Other_Player::VIEW);
    ASSERT_TRUE(game.shows(GameCanvas::info_other_player));
    MainObject& he = *Info_Other_Player::showObject();
    // Changes only what the client shows. Both numbers have six digits, so swapping them later
    // repaints the number at its full length.
    he.hp = he.maxHp = 962930;
    game.stage.step(100); // until his picture has come
    shoot("other-player-strong", "vi");
    // Each call gives the rectangle of the picture that changes through the lambda: first that of
    // the number, then that of the wings when they are taken off.
    const host::Rect hitPoints = game.stage.changes([&] { he.hp = he.maxHp = 111111; });
    const host::Rect wings = game.stage.changes([&] { he.wing = -1; });
    // Without wings in the picture, the comparison below would say nothing.
    EXPECT_GT(wings.width, 0);
    EXPECT_LE(hitPoints.y + hitPoints.height, wings.y);
}

// What somebody wears may be for sale.
TEST_P(InfoScreensTest, NothingIsBoughtBeforeItsPriceWasNamed) {
    game.hear([](practice::Player& player) {
        for (auto& piece : player.world.personOf("sơn")->character.worn) {
            if (!piece) continue;
            piece->isLocked = true; // what his visitors take for an offer
            piece->options.push_back({Item::STALL_PRICE, 4321});
        }
    });
    GlobalService::Re_Info_Other_Object("sơn", Info_Other_Player::VIEW);
    ASSERT_TRUE(game.shows(GameCanvas::info_other_player));
    tapSlot(0, 180);
    // The button lies at the lower end of the text about the piece.
    const int x = GameCanvas::hw() - 5 * MainTabNew::wOneItem() / 2;
    // Taps upwards in steps of 6 until a box opens. The step is still taken after the tap that
    // hit: if 200 opened the box, button ends at 194, and button + 6 is the place of the button.
    int button = GameCanvas::h() - 5;
    for (; button > 0 && !GameCanvas::currentDialog(); button -= 6) game.click(x, button);
    const Ref<BoxDialog> question = GameCanvas::currentDialog().as<BoxDialog>();
    ASSERT_TRUE(question);
    shoot("other-player-price", "vi");
    // Naming the price must not send anything yet; the request goes out with the first button of
    // the question.
    EXPECT_EQ(game.requests(Cmd_Message::MUA_BAN), 0);
    question->buttons().elementAt(0)->perform();
    EXPECT_EQ(game.answer(Cmd_Message::MUA_BAN)[0], 5);

    // A tap on the text closes it, and chooses nothing that lies beneath.
    game.click(x, button - iCommand::hButtonCmd);
    game.stage.step(30);
    // The same spot that opened the question before. With the text closed, it must not open one
    // again.
    game.click(x, button + 6);
    EXPECT_FALSE(GameCanvas::currentDialog());
}

TEST_P(InfoScreensTest, AcceptADuelWithoutHidingTheButton) {
    GlobalService::Re_Info_Other_Object("sơn", Info_Other_Player::THACH_DAU);
    ASSERT_TRUE(game.shows(GameCanvas::info_other_player));
    // Opens the text about a piece first, as that is what could lie over the button.
    tapSlot(1, 180);
    shoot("other-player-duel", "vi");
    const Ref<iCommand> accept = GameCanvas::info_other_player()->center;
    // A real tap at the place of the button, not perform(), so that anything covering it would
    // catch the tap.
    game.click(accept->xCmd, accept->yCmd);
    EXPECT_EQ(game.answer(Cmd_Message::THACH_DAU)[0], 1);
    EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
}

// Nobody fights for more than he has agreed to.
TEST_P(InfoScreensTest, ADuelIsAboutTheStakeThatWasShown) {
    // Sends a challenge from the server and waits until the event carries this very stake. An
    // event from the same player may already be there with an earlier one, so finding it is not
    // enough.
    auto challenge = [&](int stake) {
        game.hear([=](practice::Player& player) {
            player.send(Cmd_Message::THACH_DAU, [=](myWriter& out) {
                out.writeByte(0);
                out.writeUTF("sơn");
                out.writeShort(stake);
            });
        });
        ASSERT_TRUE(game.until([=] {
            const Ref<MainEvent> event = EventScreen::setEvent("sơn", MainEvent::THACH_DAU);
            return event && event->numThachDau == stake;
        }));
    };
    auto press = [](int button) {
        GameCanvas::currentDialog().as<BoxDialog>()->buttons().elementAt(button)->perform();
    };
    // The places of the buttons in the box about the duel.
    enum { ACCEPT, LOOK };

    challenge(10);
    GameCanvas::mevent()->doEvent(false, EventScreen::setEvent("sơn", MainEvent::THACH_DAU));
    // The box was opened for 10 and the stake is now 20, so accepting has to ask again. The same
    // happens on his page when 30 arrives. Nothing is sent until he accepts with the stake
    // unchanged since the last question.
    challenge(20);
    press(ACCEPT);
    ASSERT_TRUE(GameCanvas::currentDialog()) << "asks again";
    press(LOOK);
    ASSERT_TRUE(game.shows(GameCanvas::info_other_player));
    challenge(30);
    GameCanvas::info_other_player()->center->perform();
    ASSERT_TRUE(GameCanvas::currentDialog()) << "asks again";
    EXPECT_EQ(game.requests(Cmd_Message::THACH_DAU), 0);
    press(ACCEPT);
    EXPECT_EQ(game.answer(Cmd_Message::THACH_DAU)[0], 1);
}

TEST_P(InfoScreensTest, ShowTheMount) {
    game.hear([](practice::Player& player) { player.character->mount = 2; });
    for (auto [language, name] : languages) {
        setLanguage(language, true);
        GlobalService::requestinfoMount(0);
        ASSERT_TRUE(game.shows(GameCanvas::showMount));
        tapSlot(1, 230);
        shoot("mount", name);
        // The request for the page carried 0. Return on the page sends a second message of the
        // same kind, with 1.
        EXPECT_EQ(game.answer(Cmd_Message::SHOW_INFO), Bytes{0});
        game.stage.press(host::Key::Return);
        EXPECT_EQ(game.answer(Cmd_Message::SHOW_INFO), Bytes{1}) << T().select;
        // Leads back to the game, from where the next language starts.
        GameCanvas::showMount()->right->perform();
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
    }
}

// These are the indexes into sizes, so a further size needs its index here too.
INSTANTIATE_TEST_SUITE_P(Sizes, InfoScreensTest, testing::Values(0, 1));

} // namespace
} // namespace duskhold::test
