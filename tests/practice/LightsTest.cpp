// What the practice server lets shine and fall.
#include "login/Playing.h"
#include "resources/animations/Names.h"
#include "skills/AnimateEffect.h"
#include "skills/DataSkillEff.h"
#include "skills/GameData.h"

namespace duskhold::test {
namespace {

TEST(LightsTest, ANewcomerArrivesInALightAndTheWeatherChanges) {
    practice::Server server{{0}, resourceFolder() / "practice"};
    Playing player(server);
    // The effect list may fill before its picture has come, so the two are awaited one after the
    // other.
    EXPECT_TRUE(player.until([] { return !GameScreen::vecDataeff().isEmpty(); }));
    EXPECT_TRUE(player.until([] { return bool(GameData::getImgIcon(animation::ARRIVAL)); }))
        << "the server has it";
    player.stage.step(8);
    player.stage.shoot("village-arrival");
    // An effect that kept starting anew would leave something in the list, so an empty list shows
    // that it has ended.
    EXPECT_TRUE(player.until([] { return GameScreen::vecDataeff().isEmpty(); })) << "it shines once";
    // Moves the server's clock on by five minutes at once; the news still has to reach the client,
    // hence the polling after it.
    server.with([](practice::World& world) { world.advance(300'000); });
    EXPECT_TRUE(player.until([] { return !GameScreen::vecWeather().isEmpty(); }));
    EXPECT_EQ(GameScreen::vecWeather().firstElement()->type, AnimateEffect::FALLING_LEAVES);
    player.stage.step(300);
    player.stage.shoot("village-leaves");
}

} // namespace
} // namespace duskhold::test
