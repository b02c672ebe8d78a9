// News, invitations and notices, and what they lie on.
#include "app/Devices.h"
#include "app/GameCanvasDialogs.h"
#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/iCommand.h"
#include "game/MapScr.h"
#include "game/MiniMapFull_Screen.h"
#include "game/PaintInfoGameScreen.h"
#include "game/ShipScr.h"
#include "items/Buy_Sell_Screen.h"
#include "items/TabScreenNew.h"
#include "login/Playing.h"
#include "net/GlobalService.h"
#include "social/Clan_Screen.h"
#include "social/EventScreen.h"
#include "social/Info_Other_Player.h"
#include "social/List_Server.h"
#include "social/MainClan.h"
#include "social/infoShow.h"

namespace duskhold::test {
namespace {

// A screen as it looks without news.
class Quiet final : public MainScreen {
public:
    // Takes over what lies behind the wrapped screen, so that the same background is painted
    // beneath it and a comparison finds no difference there.
    explicit Quiet(Ref<MainScreen> screen) : screen(screen) { lastScreen = screen->behind(); }
    // A window only if something lies behind, as with the wrapped screen itself.
    bool isWindow() const override { return bool(lastScreen); }
    bool isBeforeGame() const override { return true; }
    void paint(mGraphics& g) override {
        GameCanvas::currentScreen() = screen; // else it shows no buttons
        screen->paint(g);
        // Put back at once, so that the wrapper is still the current screen for whatever is
        // painted after it.
        GameCanvas::currentScreen() = this;
    }

private:
    Ref<MainScreen> screen;
};

class NewsTest : public testing::TestWithParam<Device> {
protected:
    // Where the news are, logical pixels.
    struct Place {
        int x, y;
    };
    // Paints the same moment twice, once as it is and once through the quiet wrapper, and collects
    // the places where the pictures differ. No step of the game lies between them, so nothing else
    // has moved.
    std::vector<Place> covered() {
        const int zoom = mGraphics::zoomLevel();
        const auto with = game.stage.picture();
        const Ref<MainScreen> open = GameCanvas::currentScreen();
        GameCanvas::currentScreen() = make<Quiet>(open);
        const auto without = game.stage.picture();
        // The real screen has to be back before anything else looks at it, as the caller goes on
        // to read its buttons.
        GameCanvas::currentScreen() = open;
        std::vector<Place> places;
        // One pixel is looked at for each logical one. With a zoom of 2, pixel (200, 100) stands
        // for place (100, 50), which can be compared with the coordinates of commands.
        for (int y = 0; y < with->height(); y += zoom)
            for (int x = 0; x < with->width(); x += zoom)
                if (with->pixel(x, y) != without->pixel(x, y)) places.push_back({x / zoom, y / zoom});
        return places;
    }
    static bool isOnButton(Place place) {
        constexpr int side = 8;
        const MainScreen& screen = *GameCanvas::currentScreen();
        return std::ranges::any_of(std::array{screen.left, screen.center, screen.right},
                                   [&](const Ref<iCommand>& one) {
                                       // Only commands with a position of their own count. With
                                       // side 8 a button covers the places up to 7 away from its
                                       // centre in both directions, so at xCmd 100 those from 93
                                       // to 107.
                                       return one && one->isPosCmd() && std::abs(one->xCmd - place.x) < side &&
                                              std::abs(one->yCmd - place.y) < side;
                                   });
    }

    // Declared before the client that is built on it, and so destroyed after it.
    GameServer server;
    Playing game{server, GetParam().width, GetParam().height, GetParam().isMobile};
};

// Each screen, with an invitation, a notice, news for the player and news for all. Elsewhere than on the map they
// come one after the other.
TEST_P(NewsTest, ReachThePlayerWhereverHeIs) {
    constexpr int shop = -3;
    game.hear([](practice::Player& player) { player.character->mount = 2; });
    // The screen is a function and not a reference, because it is asked for only after opening:
    // the trade, for one, does not exist until its opener has made it.
    const struct {
        const char* name;
        std::function<void()> open;
        std::function<Ref<MainScreen>()> screen;
    } screens[] = {
        {"pages", [] { GameCanvas::AllInfo()->Show(GameCanvas::game()); }, [] { return GameCanvas::AllInfo(); }},
        {"shop", [] { GlobalService::Dynamic_Menu(shop, 0, 0); }, [] { return GameCanvas::shopNpc(); }},
        {"friends", [] { GameScreen::cmdListFriend()->perform(); }, [] { return List_Server::gI(); }},
        {"clan", [] { GameScreen::player()->myClan->requestPage(); }, [] { return GameCanvas::clan(); }},
        {"members", [] { GameScreen::player()->myClan->requestMembers(); }, [] { return List_Server::gI(); }},
        {"player", [] { GlobalService::Re_Info_Other_Object("sơn", Info_Other_Player::VIEW); },
         [] { return GameCanvas::info_other_player(); }},
        {"mount", [] { GlobalService::requestinfoMount(0); }, [] { return GameCanvas::showMount(); }},
        {"events", [] { GameCanvas::mevent()->Show(GameCanvas::game()); }, [] { return GameCanvas::mevent(); }},
        {"map", [] { MiniMapFull_Screen::gI()->Show(); }, [] { return MiniMapFull_Screen::gI(); }},
        {"world", [] { MapScr::gI()->Show(); }, [] { return MapScr::gI(); }},
        {"trade",
         [] {
             GameCanvas::buy_sell() = make<Buy_Sell_Screen>("an");
             GameCanvas::buy_sell()->Show(GameCanvas::game());
         },
         [] { return GameCanvas::buy_sell(); }},
        {"ship",
         [] {
             // The ship has to be set up before it is shown.
             ShipScr::gI()->setShipScr(200);
             ShipScr::gI()->Show();
         },
         [] { return ShipScr::gI(); }},
    };
    // In the order in which the news are expected to appear. Each entry ends its own kind, which
    // makes room for the next.
    struct {
        const char* name;
        std::function<void()> end;
    } news[] = {
        {"invitation", [] { EventScreen::vecEventShow().removeAllElements(); }},
        {"notice", [] { PaintInfoGameScreen::showInfoCharCline(""); }},
        {"own",
         [] {
             // Both what still waits and the text already on its way are removed; with only one of
             // them cleared, the same kind could go on showing.
             GameScreen::VecInfoChar().removeAllElements();
             PaintInfoGameScreen::strInfoCharServer().clear();
         }},
        {"all",
         [] {
             GameScreen::VecInfoServer().removeAllElements();
             PaintInfoGameScreen::strInfoServer().clear();
         }},
    };
    for (const auto& [name, open, screen] : screens) {
        open();
        // Some openers only send a request, so the screen appears when the answer has come.
        // Asserted, because the pictures that follow would be of the wrong screen.
        ASSERT_TRUE(game.until([&] { return GameCanvas::currentScreen() == screen(); })) << name;
        game.stage.step(15);
        // All four kinds are waiting before the first picture is taken. They are added in another
        // order than the table has, so it is not the time of arrival that decides which is shown.
        GameCanvas::addInfoCharServer("Máy chủ bảo trì lúc 23 giờ, xin hãy về làng trước đó");
        GameCanvas::addInfoCharCline("Bạn vừa nhận được một món quà rất lớn từ người bạn ở xa");
        GameCanvas::addInfoChar("Hành trang đầy");
        EventScreen::vecEventShow().addElement(make<MainEvent>(MainEvent::PARTY, "mira", "Mời vào nhóm"));
        for (const auto& [what, end] : news) {
            const std::string title = std::string(GetParam().name) + "-" + name + "-" + what;
            game.stage.step(10);
            game.stage.shoot("news-" + title);
            const std::vector<Place> places = covered();
            // The lower bound proves that there is something to see. Without it the next check
            // would also pass on a screen that shows no news.
            EXPECT_GT(places.size(), 1000) << title;
            EXPECT_EQ(std::ranges::count_if(places, isOnButton), 0) << title;
            end();
        }
        // The notification centre cannot be tried on top of itself here: Escape would not have
        // another screen to return to.
        if (GameCanvas::currentScreen() == GameCanvas::mevent()) continue;
        GameCanvas::mevent()->Show(GameCanvas::currentScreen());
        game.stage.step(2);
        game.stage.shoot(std::string("news-") + GetParam().name + "-" + name + "-centre");
        game.stage.press(host::Key::Escape);
        // The centre remembers the screen it was opened from, so closing it must lead there and
        // not to the map.
        EXPECT_EQ(GameCanvas::currentScreen(), screen()) << name;
        // The next screen starts from the map again, with nothing left of this one behind it.
        GameCanvas::game()->Show();
    }
}

INSTANTIATE_TEST_SUITE_P(Devices, NewsTest, testing::ValuesIn(devices),
                         [](const auto& device) { return device.param.name; });

} // namespace
} // namespace duskhold::test
