/*
 * Checks the frame counter, the limit on the frame rate and the choice of picture quality, the
 * last also through a real login to a practice server. The settings live in a tab, so each test
 * opens a scope or a Road first.
 */
#include "app/Client.h"
#include "app/GameCanvasScreens.h"
#include "app/GameCanvasServers.h"

#include "automation/FpsCounter.h"
#include "automation/FrameRateSettings.h"
#include "automation/ResourceQuality.h"
#include "login/Road.h"
#include "login/SelectCharScreen.h"
#include "practice/Player.h"
#include "world/CharPartInfo.h"

namespace duskhold {
namespace {

TEST(FpsCounterTest, MeasuresHalfASecondAtATime) {
    TabScope tab(0);
    auto frames = [](int count, double seconds) {
        while (count-- > 0) FpsCounter::Tick(seconds);
        return FpsCounter::label();
    };
    // 29 frames make 0.486 seconds, still under half a second. The 30th makes 0.503, and 30 /
    // 0.503 rounds to 60.
    EXPECT_EQ(frames(29, 0.52 / 31), "FPS: ...");
    EXPECT_EQ(frames(1, 0.52 / 31), "FPS: 60");
    EXPECT_EQ(frames(9, 0.05), "FPS: 60");
    EXPECT_EQ(frames(1, 1.5), "FPS: 60"); // a stall: the measurement begins anew
    EXPECT_EQ(frames(9, 0.05), "FPS: 60");
    // Ten times 0.05 may add up to slightly less than 0.5, hence two frames; 10 / 0.5 and 11 /
    // 0.55 both give 20.
    EXPECT_EQ(frames(2, 0.05), "FPS: 20");
    TabState::empty(0);
}

TEST(FrameRateSettingsTest, AppliesOnlyWhatItOffers) {
    test::Stage stage;
    TabScope tab(0);
    // 45 is not on offer and falls back to 60.
    for (auto [stored, applied] : {std::pair{45, 60}, {90, 90}, {120, 120}}) {
        Rms::saveRMSInt("vkr_fps_limit_v1", stored);
        FrameRateSettings::Initialize();
        EXPECT_EQ(FrameRateSettings::Limit(), applied);
        EXPECT_EQ(stage.host.loop.targetFrameRate(), applied);
    }
    TabState::empty(0);
}

TEST(ResourceQualityTest, ChangesAtTheNextLogin) {
    TabScope tab(0);
    mGraphics::setZoomLevel(3);
    ResourceQuality::Initialize();
    Rms::saveRMS("isIndexRes", Bytes{7}); // of the pictures at zoom 3
    ResourceQuality::SetWantedLow(true);
    EXPECT_EQ(ResourceQuality::ServerZoom(), 3);
    ResourceQuality::PrepareForLogin();
    EXPECT_EQ(ResourceQuality::ServerZoom(), 1);
    // Nothing has been stored for zoom 1, while the 7 of zoom 3 is kept and returns below.
    EXPECT_EQ(GameCanvas::IndexRes(), -1);
    ResourceQuality::SetWantedLow(false);
    ResourceQuality::PrepareForLogin();
    EXPECT_EQ(GameCanvas::IndexRes(), 7);
    TabState::empty(0);
}

TEST(ResourceQualityTest, TheNextLoginAsksForSmallPictures) {
    test::GameServer server;
    test::Road road(server);
    // Holding the old part keeps its address from being used again, so the comparison below means
    // something.
    Ref<CharPartInfo> large = &CharPartInfo::get(CharPartInfo::BODY, 0);
    ResourceQuality::SetWantedLow(true);
    road.logIn("practice", "practice");
    ASSERT_TRUE(road.shows(GameCanvas::selectChar));
    EXPECT_NE(&CharPartInfo::get(CharPartInfo::BODY, 0), large.get());
    server.with([](practice::World& world) { EXPECT_EQ(world.players.at(0)->zoom, 1); });
}

} // namespace
} // namespace duskhold
