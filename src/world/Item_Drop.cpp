/*
 * Moves and draws a thing dropped on the map. The constructor draws lots for a short hop, which
 * update() plays until time runs out; the landing is then handled once. Being picked up replaces
 * the hop with a flight that ends in removal, and the lifetime runs on through all of this.
 * Drawing gets its picture through icon(), which also sets the height.
 */
#include "world/Item_Drop.h"

#include "app/GameCanvasMeasures.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "world/ObjectData.h"

namespace duskhold {

namespace {

constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;

// Away from the edge of the map, whose size may be smaller than both edges.
int keepInside(int place, int size) {
    constexpr int edge = 2 * LoadMap::wTile;
    // The lower bound is applied last and wins on a small map: with a size of 3 tiles, the upper
    // bound is 1 tile and the result 2. std::clamp would not allow such crossed bounds.
    return std::max(edge, std::min(place, size - edge));
}

} // namespace

Item_Drop::Item_Drop(int ID, int type, const std::string& name, int x, int y, int IdIcon, int color)
    : MainObject(ID, type, name, keepInside(x, LoadMap::me()->maxWMap), keepInside(y, LoadMap::me()->maxHMap)),
      timeAp(GameCanvas::timeNow()) {
    imageId = static_cast<int16_t>(IdIcon);
    colorName = static_cast<int8_t>(color);
    vMax = 16;
    vx = CRes::random_Am(1, 5);
    // Upwards at first; update() adds 2 in each tick of the hop. With vy = -5 and time = 6 the
    // steps are -5, -3, -1, 1, 3, 5, so it lands at the height it started from.
    vy = -CRes::random(3, 10);
    time = CRes::random(3, 9);
}

void Item_Drop::update() {
    constexpr int gravity = 2, landed = -1, requestTicks = 40;
    constexpr int64_t lifetime = 60'000; // milliseconds
    if (isRunAttack) {                   // to whoever took it, maybe before it had landed
        x += vx;
        y += vy;
        if (++timefly >= timeHuyKill) {
            isRemove = true;
            isRunAttack = false;
        }
    } else if (time > 0) {
        --time;
        x += vx;
        y += vy;
        vy += gravity;
    } else if (time == 0) {
        // Below 0 neither branch applies any more, so the tile is looked up once, at the final
        // place.
        time = landed;
        isWater = LoadMap::me()->getTile(x, y) == LoadMap::T_MAP_SLOW;
    }
    // From a timeGet of 0, the mark is dropped on the 41st tick, as the count has to exceed 40.
    if (isSend && ++timeGet > requestTicks) {
        isSend = false;
        timeGet = 0;
    }
    if (GameCanvas::timeNow() - timeAp >= lifetime) isRemove = true;
}

Ref<mImage> Item_Drop::icon() {
    auto picture = [this]() -> Ref<mImage> {
        switch (typeObject) {
        case CAT_ITEM: return ObjectData::getImageItem(imageId);
        case CAT_POTION: return ObjectData::getImagePotion(imageId);
        case CAT_QUEST_ITEM: return ObjectData::getImageQuestItem(imageId);
        case CAT_MATERIAL: return ObjectData::getImageMaterial(imageId);
        default: return nullptr;
        }
    }();
    // The height comes from the first picture that arrives and is then kept.
    if (picture && hOne == 0) hOne = picture->getHeight();
    return picture;
}

void Item_Drop::paint(mGraphics& g) {
    const int tick = GameCanvas::gameTick();
    if (Ref<mImage> picture = icon()) {
        constexpr int glitterFrames = 3, ticksPerFrame = 3, plain = 1; // of a quality above it
        g.drawImage(picture, x, y, mGraphics::HCENTER | mGraphics::BOTTOM, Clip::On);
        // Qualities 0 and 1 don't glitter. Quality 2 uses frames 3 to 5: at tick 7 it is 3 * 1 + 7
        // / 3 % 3 = 5.
        if (typeObject == CAT_ITEM && colorName > plain)
            fraeffitemdrop()->drawFrame(glitterFrames * (colorName - plain) + tick / ticksPerFrame % glitterFrames,
                                        x + 6, y - 14, 0, centre, g);
    }
    if (isWater) {
        constexpr int width = 28, height = 17;
        g.drawRegion(water(), 0, height * (tick / 2 % 2), width, height, 0, x, y + dyWater - 2, centre, Clip::On);
    }
    // For a potion colorName is its kind, not a quality, so other categories pass 0.
    if (PaintInfoGameScreen::isLevelPoint()) paintName(g, typeObject == CAT_ITEM ? colorName : 0);
}

void Item_Drop::paintAvatarFocus(mGraphics& g, int x, int y) { g.drawImage(icon(), x - 1, y, centre, Clip::On); }

} // namespace duskhold
