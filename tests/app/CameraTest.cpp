/*
 * Checks how a Camera glides, where it stops and when a ship holds it, with exact positions after
 * known numbers of updates.
 */
#include "app/Client.h"
#include "app/GameCanvasScreens.h"

#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "world/Player.h"

#include <gmock/gmock.h>

namespace duskhold {
namespace {

TEST(CameraTest, GlidesToItsTarget) {
    TabScope tab(0);
    Camera camera;
    camera.setAllTo(1000, 1000, 160, 0);
    std::vector<int> positions;
    int updates = 0;
    for (; camera.xCam != 160; ++updates) {
        camera.UpdateCamera();
        if (updates < 6) positions.push_back(camera.xCam);
    }
    // The step shrinks with the distance left: 20 of 160, then 17 of 140.
    EXPECT_THAT(positions, testing::ElementsAre(20, 37, 52, 66, 78, 88));
    EXPECT_EQ(updates, 43);
}

TEST(CameraTest, StaysInItsLimits) {
    TabScope tab(0);
    Camera camera;
    camera.setAll(-5, 100, 50, 300);
    EXPECT_EQ(camera.xCam, 0);
    EXPECT_EQ(camera.yTo, 100);
    camera.moveCamera(40, -40);
    // UpdateCamera() holds x and y at 0 although the targets are 40 and -40; UpdateCameraCreate()
    // below lets x reach 40.
    for (int i = 0; i < 100; ++i) camera.UpdateCamera();
    EXPECT_EQ(camera.xCam, 0);
    EXPECT_EQ(camera.yCam, 0);
    EXPECT_EQ(camera.yTo, -40);
    for (int i = 0; i < 100; ++i) camera.UpdateCameraCreate();
    EXPECT_EQ(camera.xCam, 40);
}

TEST(CameraTest, StandsStillOnAShipButForTheHarbour) {
    test::Client client;
    GameScreen::player() = make<Player>();
    GameScreen::player()->useShip = true;
    // Both maps get the same target, but one update moves y on map 19 alone.
    for (int map : {3, 19}) {
        GameCanvas::loadmap()->idMap = map;
        Camera camera;
        camera.setAll(500, 500, 100, 100);
        camera.moveCamera(100, 300);
        camera.UpdateCamera();
        EXPECT_EQ(camera.yCam, map == 19 ? 87 : 100);
    }
}

} // namespace
} // namespace duskhold
