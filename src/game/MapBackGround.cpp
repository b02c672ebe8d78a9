/*
 * Builds and paints the scenery behind a map: a flat sky colour, rows of hill pictures stacked
 * into strips, and clouds drifting across. setBackGround has to come first; it drops the old
 * scenery, picks the colours, lets addHills lay the strips and then scatters clouds at heights
 * that addHills has derived. After that updateCloud moves the clouds by a step and paint draws
 * what the main camera sees. With low graphics only the colours are set, and paint fills the view
 * with one of them.
 */
#include "game/MapBackGround.h"

#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "platform/mImage.h"

#include <algorithm>
#include <string>

namespace duskhold {

namespace {

constexpr int distance = 250, scatter = distance / 2; // of clouds

Ref<mImage> picture(const std::string& name) { return mImage::createImage("/bg/" + name + ".img"); }

} // namespace

void MapBackGround::setBackGround(int type, int h) {
    constexpr struct {
        int color, colorMini;
    } skies[] = {{0x7ADBE5, 0x7ADBE5}, {0x5AA5FF, 0x4C8F98}, {0x6AB1D7, 0x6AB1D7}};
    constexpr int lowSky = 2;
    hBack = h;
    strips.clear();
    clouds.clear();
    bool isLow = GameCanvas::lowGraphic();
    // Low graphics take the last sky whatever the type. Otherwise a type outside 1 to 3 keeps the
    // colours that were set before.
    if (isLow || (type >= 1 && type <= 3)) {
        color = skies[isLow ? lowSky : type - 1].color;
        colorMini = skies[isLow ? lowSky : type - 1].colorMini;
    }
    if (isLow) return;
    addHills(type);

    // Types without hills leave this as it was, 0 on a new object, and hills taller than the
    // background can make it negative. cloudAt uses it as a random range, so it is kept at 1 or
    // more.
    valueRandom = std::max(valueRandom, 1);
    mImgCloud = {picture("may0"), picture("may1")};
    // One cloud for every 250 pixels, shifted at random around its place. A map 1000 wide gets
    // five, around 125, 375, 625, 875 and 1125.
    for (int x = scatter; x <= LoadMap::me()->maxWMap + scatter; x += distance)
        clouds.push_back(cloudAt(x + CRes::random_Am_0(scatter)));
}

void MapBackGround::addHills(int type) {
    switch (type) {
    case 1:
        hLimit = hBack - 287;
        addStrip(hLimit, 256, 92, {picture("bg1_0")});
        addStrip(hLimit + 92, 256, 85, {picture("bg1_1")});
        addStrip(hLimit + 177, 256, 110, {picture("bg1_2")});
        break;
    case 2:
        hLimit = hBack - 177;
        addStrip(hLimit, 120, 72, {picture("bg2_0")});
        addStrip(hLimit + 72, 120, 28, {picture("bg2_1")});
        addStrip(hLimit + 100, 120, 77, {picture("bg2_20"), picture("bg2_21"), picture("bg2_22")});
        break;
    case 3: {
        constexpr int highest = 552, top = 108, row = 72;
        // Fills the height below the top picture with rows. A height of 400 gives (400 - 120) / 72
        // = 3 rows and hLimit 76, so the rows begin at 184, 256 and 328 and end exactly at 400.
        // From 552 on there are 5 rows, and the rest is sky.
        int rows = hBack < highest ? std::max((hBack - 120) / row, 0) : 5;
        hLimit = hBack - rows * row - top;
        for (int i = 0; i < rows; ++i) addStrip(hLimit + top + i * row, 96, row, {picture("bg3_1")});
        addStrip(hLimit, 253, top, {picture("bg3_0")});
        break;
    }
    default: return;
    }
    valueRandom = type == 2 ? 25 : (hLimit + 30) / 2;
}

// Each column shows any of the pictures.
void MapBackGround::addStrip(int y, int width, int height, std::vector<Ref<mImage>> pictures) {
    Strip strip{y, width, height, {}};
    // Counts a column that begins right at the map's edge: 960 pixels at a width of 96 make 11
    // columns.
    for (int x = 0; x <= LoadMap::me()->maxWMap; x += width)
        strip.columns.push_back(pictures[CRes::random(int(pictures.size()))]);
    strips.push_back(std::move(strip));
}

MapBackGround::Cloud MapBackGround::cloudAt(int x) const {
    return {x, valueRandom + CRes::random_Am_0(valueRandom), -CRes::random(1, 3), CRes::random(2)};
}

void MapBackGround::updateCloud() {
    constexpr int gone = -80;
    if (GameCanvas::lowGraphic()) return;
    for (Cloud& cloud : clouds) {
        cloud.x += cloud.vx;
        // A cloud that has left on the left side comes back near the right edge with a new height,
        // speed and picture, so the number of clouds stays the same.
        if (cloud.x < gone) cloud = cloudAt(LoadMap::me()->maxWMap + CRes::random_Am_0(scatter));
    }
}

void MapBackGround::paint(mGraphics& g) {
    constexpr int cloudHeight = 10;
    const Camera& view = MainScreen::cameraMain();
    int w = GameCanvas::w(), h = GameCanvas::h();
    g.setColor(color);
    // A map that began without the hills has none later either.
    if (GameCanvas::lowGraphic() || mImgCloud.empty()) {
        if (hBack >= view.yCam) g.fillRect(view.xCam, view.yCam, w, h);
        return;
    }
    if (hLimit > view.yCam) g.fillRect(view.xCam, view.yCam, w, hLimit - view.yCam);
    for (const Strip& strip : strips) {
        if (strip.y + strip.height < view.yCam || strip.y > view.yCam + h) continue;
        // Only columns in view are drawn. With xCam 300, a screen of 240 and a width of 96, these
        // are columns 3 to 5, which cover 288 to 576.
        int first = view.xCam / strip.width;
        int end = std::min(int(strip.columns.size()), (view.xCam + w) / strip.width + 1);
        for (int column = first; column < end; ++column)
            g.drawImage(strip.columns[column], column * strip.width, strip.y);
    }
    for (const Cloud& cloud : clouds)
        if (cloud.y >= view.yCam - cloudHeight)
            g.drawImage(mImgCloud[cloud.picture], cloud.x, cloud.y, mGraphics::LEFT | mGraphics::VCENTER);
}

} // namespace duskhold
