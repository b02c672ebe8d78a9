/*
 * Paints the scenery in layers that a screen asks for one by one, from pictures and cloud
 * positions which each tab holds once in scene. init has to come first, since the paint methods
 * only read what it has loaded and scattered. After that updateSky moves the clouds and the bottom
 * band by whole pixels once a tick, and painting leaves the state as it is.
 */
#include "login/BackGround.h"

#include "app/GameCanvasMeasures.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"
#include "skills/FrameImage.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int skyBandHeight = 70, platforms = 3;
constexpr int seaTile = 24;
constexpr int skyColour = 0x4B6694;

struct Cloud {
    // picture is an index into Scene::cloud. Picture 0 makes the band along the bottom, so the
    // drifting clouds begin at 1.
    int x = 0, y = 0;
    int picture = 1;
};

struct Scene {
    Ref<mImage> sky, sea, boat, floating;
    std::array<Ref<mImage>, 3> cloud;
    Ref<FrameImage> highSea;
    std::array<Cloud, 7> drifting; // the first four behind everything, the others over the logo
    int band = 0;                  // how far the clouds along the bottom edge have come
};
PerTab<Scene> scene;

int heightOfDrift() { return 10 * CRes::random(6); }

void drawClouds(mGraphics& g, int first, int end, int dy = 0) {
    for (int i = first; i < end; ++i) {
        const Cloud& cloud = scene().drifting[i];
        g.drawImage(scene().cloud[cloud.picture], cloud.x, cloud.y + dy);
    }
}

// Never below 1: drawRow steps by this width and updateSky divides by it, so a picture without a
// width would mean an endless loop or a division by zero.
int widthOf(const Ref<mImage>& image) { return std::max(1, mImage::getImageWidth(image)); }

// Lays copies of a picture side by side from x past the right edge of the screen.
void drawRow(mGraphics& g, const Ref<mImage>& image, int x, int y) {
    for (; x <= GameCanvas::w(); x += widthOf(image)) g.drawImage(image, x, y);
}

} // namespace

void BackGround::LoadBackGround() {
    auto load = [](Ref<mImage>& image, const std::string& name) {
        // A picture that is already there is kept, so init can run again at each return to the
        // login without loading anything twice.
        if (!image) image = mImage::createImage("/bg/" + name + ".img");
    };
    load(scene().sky, "sky");
    load(scene().sea, "sea");
    load(scene().boat, "boat");
    load(scene().floating, "floating");
    for (int i = 0; i < 3; ++i) load(scene().cloud[i], "cloud" + std::to_string(i));
    if (!scene().highSea)
        scene().highSea = make<FrameImage>(mImage::createImage("/bg/seabg.png"), seaTile, seaTile);
}

void BackGround::init() {
    LoadBackGround();
    for (Cloud& cloud : scene().drifting)
        cloud = {CRes::random(0, GameCanvas::w()), heightOfDrift(), CRes::random(1, 3)};
}

void BackGround::updateSky() {
    for (Cloud& cloud : scene().drifting)
        if (++cloud.x > GameCanvas::w())
            cloud = {-mImage::getImageWidth(scene().cloud[1]), heightOfDrift(), CRes::random(1, 3)};
    // Wraps after one picture width, where the pattern repeats. With a width of 100 the band goes
    // from 98 to 0, and the row's start from -2 to -100, which looks the same as a start at 0.
    scene().band = (scene().band + 2) % widthOf(scene().cloud[0]);
}

void BackGround::paint(mGraphics& g) {
    g.setColor(skyColour);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
    int horizon = skyBandHeight + mImage::getImageHeight(scene().sky);
    drawRow(g, scene().sky, 0, skyBandHeight);
    // The boat comes before the sea, so the waves cover whatever of it reaches below the horizon.
    g.drawImage(scene().boat, 10, skyBandHeight + mImage::getImageHeight(scene().sky) / 2);
    int wave = std::max(1, mImage::getImageHeight(scene().sea));
    for (int y = horizon; y <= GameCanvas::h(); y += wave) drawRow(g, scene().sea, 0, y);
    drawClouds(g, 0, 4);
}

void BackGround::paint_StaticCloud(mGraphics& g) {
    const Ref<mImage>& cloud = scene().cloud[0];
    // band lies between 0 and the width less 1, so the row starts left of the screen and leaves no
    // gap at the edge.
    drawRow(g, cloud, scene().band - widthOf(cloud), GameCanvas::h() - mImage::getImageHeight(cloud));
}

void BackGround::paint_CloudOnLogo(mGraphics& g) { drawClouds(g, 4, 7); }

void BackGround::paint_FloatingPlatform(mGraphics& g) {
    constexpr int distance = 80, raised = 25;
    // The three stand 80 pixels apart around the middle of the screen; i % 2 is 1 for the middle
    // one alone, which is therefore 25 pixels higher.
    for (int i = 0; i < platforms; ++i)
        g.drawImage(scene().floating, GameCanvas::hw() + distance * (i - 1),
                    GameCanvas::h() - 50 - raised * (i % 2), mGraphics::HCENTER | mGraphics::VCENTER);
}

void BackGround::paint_SeaAuto(mGraphics& g) {
    constexpr int ticksPerFrame = 7;
    // Two frames take turns: ticks 0 to 6 show frame 1, ticks 7 to 13 frame 0.
    int frame = GameCanvas::gameTick() / ticksPerFrame % 2 == 0;
    for (int x = 0; x <= GameCanvas::w(); x += seaTile)
        for (int y = 0; y <= GameCanvas::h(); y += seaTile) scene().highSea->drawFrame(frame, x, y, 0, g);
}

// The same four clouds that paint draws, moved down by half a screen.
void BackGround::paint_SeaCloud(mGraphics& g) { drawClouds(g, 0, 4, GameCanvas::hh()); }

} // namespace duskhold
