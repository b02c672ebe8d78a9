#include "app/iCommand.h"
#include "login/CreateChar.h"
#include "login/Road.h"
#include "login/SelectCharScreen.h"
#include "world/MainObject.h"

#include <gtest/gtest.h>

namespace duskhold::test {
namespace {

TEST(LoginRoadTest, FromTheFirstScreenToACharacter) {
    Road road;
    road.stage.shoot("road-login");
    road.click(GameCanvas::hw(), GameCanvas::hh() + 30);
    road.stage.step(5);
    road.stage.shoot("road-account");
    LoginScreen::login({"practice", "practice"});
    GameCanvas::connect();
    LoginScreen::login({"practice", "practice"});
    ASSERT_TRUE(road.shows(GameCanvas::selectChar));
    road.stage.step(100);
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    road.stage.step(20);
    road.stage.shoot("road-select");
}

} // namespace
} // namespace duskhold::test
