#include "login/BackGround.h"

#include "app/GameCanvas.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

#include <algorithm>

namespace duskhold {

namespace {

constexpr int skyBandHeight = 70, platforms = 3;
constexpr int skyColour = 0x4B6694;

struct Cloud {
    int x = 0, y = 0;
    int picture = 1;
};

struct Scene {
    Ref<mImage> sky, sea, boat, floating;
    std::array<Ref<mImage>, 3> cloud;
    std::array<Cloud, 7> drifting; // the first four behind everything, the others over the logo
    std::vector<int> band;         // left edges of the clouds along the bottom edge
};
PerTab<Scene> scene;

int heightOfDrift() { return 10 * CRes::random(6); }

void drawClouds(mGraphics& g, int first, int end) {
    for (int i = first; i < end; ++i) {
        const Cloud& cloud = scene().drifting[i];
        g.drawImage(scene().cloud[cloud.picture], cloud.x, cloud.y);
    }
}

// Lays copies of a picture side by side from the left edge of the screen past its right one.
void drawRow(mGraphics& g, const Ref<mImage>& image, int y) {
    int width = std::max(1, mImage::getImageWidth(image));
    for (int x = 0; x <= GameCanvas::w(); x += width) g.drawImage(image, x, y);
}

} // namespace

void BackGround::LoadBackGround() {
    auto load = [](Ref<mImage>& image, const std::string& name) {
        if (!image) image = mImage::createImage("/bg/" + name + ".img");
    };
    load(scene().sky, "sky");
    load(scene().sea, "sea");
    load(scene().boat, "boat");
    load(scene().floating, "floating");
    for (int i = 0; i < 3; ++i) load(scene().cloud[i], "cloud" + std::to_string(i));
}

void BackGround::init() {
    LoadBackGround();
    for (Cloud& cloud : scene().drifting)
        cloud = {CRes::random(0, GameCanvas::w()), heightOfDrift(), CRes::random(1, 3)};
    int width = mImage::getImageWidth(scene().cloud[0]);
    int count = width > 0 ? GameCanvas::w() / width : 0;
    scene().band.clear();
    for (int i = 0; i < count + 2; ++i) scene().band.push_back(width * (i - 1));
}

void BackGround::updateSky() {
    for (Cloud& cloud : scene().drifting)
        if (++cloud.x > GameCanvas::w())
            cloud = {-mImage::getImageWidth(scene().cloud[1]), heightOfDrift(), CRes::random(1, 3)};

    std::vector<int>& band = scene().band;
    for (int& x : band) x += 2;
    auto gone = std::find_if(band.begin(), band.end(), [](int x) { return x > GameCanvas::w(); });
    if (gone == band.end()) return;
    auto leftmost = gone + 1 == band.end() ? band.begin() : gone + 1;
    *gone = *leftmost - mImage::getImageWidth(scene().cloud[0]);
}

void BackGround::paint(mGraphics& g) {
    g.setColor(skyColour);
    g.fillRect(0, 0, GameCanvas::w(), GameCanvas::h());
    int horizon = skyBandHeight + mImage::getImageHeight(scene().sky);
    drawRow(g, scene().sky, skyBandHeight);
    g.drawImage(scene().boat, 10, skyBandHeight + mImage::getImageHeight(scene().sky) / 2);
    int wave = std::max(1, mImage::getImageHeight(scene().sea));
    for (int y = horizon; y <= GameCanvas::h(); y += wave) drawRow(g, scene().sea, y);
    drawClouds(g, 0, 4);
}

void BackGround::paint_StaticCloud(mGraphics& g) {
    const Ref<mImage>& cloud = scene().cloud[0];
    for (int x : scene().band) g.drawImage(cloud, x, GameCanvas::h() - mImage::getImageHeight(cloud));
}

void BackGround::paint_CloudOnLogo(mGraphics& g) { drawClouds(g, 4, 7); }

void BackGround::paint_FloatingPlatform(mGraphics& g) {
    constexpr int distance = 80, raised = 25;
    for (int i = 0; i < platforms; ++i)
        g.drawImage(scene().floating, GameCanvas::hw() + distance * (i - 1),
                    GameCanvas::h() - 50 - raised * (i % 2), mGraphics::HCENTER | mGraphics::VCENTER);
}

} // namespace duskhold
