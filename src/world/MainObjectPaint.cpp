// Draws a character from its parts.
#include "world/MainObject.h"

#include "app/AvMain.h"
#include "app/GameCanvas.h"
#include "net/GlobalService.h"
#include "platform/mGraphics.h"
#include "skills/FrameImage.h"
#include "world/CharPartInfo.h"
#include "world/WeaponInfo.h"

namespace duskhold {

namespace {

constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int bottomCentre = mGraphics::HCENTER | mGraphics::BOTTOM;
constexpr int topCentre = mGraphics::HCENTER | mGraphics::TOP;

// From the back to the front. The wing lies behind a character that faces the player, and over its back otherwise.
using Part = CharPartInfo;
constexpr int facing[] = {Part::WING, Part::LEG, Part::BODY, Part::HEAD, Part::HAIR, Part::EYE, Part::HAT};
constexpr int turnedAway[] = {Part::LEG, Part::BODY, Part::HEAD, Part::HAIR, Part::HAT, Part::WING};

} // namespace

int MainObject::getTypePart(int kind) const {
    auto covered = [this](int slot, int worn) { return idPartFashion[slot] >= 0 ? idPartFashion[slot] : worn; };
    switch (kind) {
    case Part::LEG: return covered(FASHION_LEG, leg);
    case Part::BODY: return covered(FASHION_BODY, body);
    case Part::HEAD: return covered(FASHION_HEAD, head);
    case Part::HAT: return isHairNotHat() ? -1 : covered(FASHION_HAT, hat);
    case Part::EYE: return eye;
    case Part::HAIR: return covered(FASHION_HAIR, hair);
    case Part::WING: return covered(FASHION_WING, wing);
    default: return -1;
    }
}

bool MainObject::isHairNotHat() const {
    if (idPartFashion[FASHION_HAT] >= 0) return false;
    const auto& hairs = ID_HAIR_NO_HAT();
    return std::find(hairs.begin(), hairs.end(), hair) != hairs.end();
}

void MainObject::paintPlayer(mGraphics& g) {
    if (isTanHinh) return;
    if (Action == AC_DIE && !isDongBang) return paintDead(g);
    g.drawImage(shadow(), x + 1, y - ysai + 2, centre, Clip::On);
    int thrust = clazz == XATHU ? 4 : 5;
    bool isWeaponBehind = Direction != DIR_UP && frame != thrust;
    if (isWeaponBehind) paintWeapon(g);
    paintParts(g);
    if (!isWeaponBehind) paintWeapon(g);
    if (isWater && dy == 0) paintWaterRing(g);
}

void MainObject::paintDead(mGraphics& g) const {
    g.drawImage(shadow(), x + 1, y + 1, centre, Clip::On);
    fraPlayerDie()->drawFrame(0, x + 1, y - ysai + 5, 0, bottomCentre, g);
    if (frameDie == 0) g.drawImage(imgEyeDie(), x + 1, y - ysai - 19, topCentre, Clip::On);
}

void MainObject::paintParts(mGraphics& g) {
    int standY = y + dyWater - yjum - dy - ysai - dyMount;
    bool isIncomplete = false;
    for (int kind : Direction == DIR_UP ? std::span<const int>(turnedAway) : std::span<const int>(facing)) {
        int id = getTypePart(kind);
        if (id >= 0 && id < Part::ids)
            Part::get(kind, id).paint(g, x, standY, Direction, frame);
        else if (kind != Part::HAT && kind != Part::WING)
            isIncomplete = true;
    }
    if (isIncomplete) setReInfo();
}

// Asks the server how the character looks, once a minute at most.
void MainObject::setReInfo() {
    constexpr int64_t pause = 61'000;
    if (GameCanvas::timeNow() - timeRePlayerInfo < pause) return;
    timeRePlayerInfo = GameCanvas::timeNow();
    GlobalService::char_info(ID);
}

void MainObject::paintWeapon(mGraphics& g) {
    constexpr int firstSlash = 4;
    if (weapon_frame < 0) return;
    int standY = y + dyWater - ysai - dy - dyMount - yjum;
    if (Action == AC_FIRE && weapon_frame >= firstSlash) {
        if (auto slash = WPSplashInfo::get(clazz)) slash->paint(g, x, standY, Direction, weapon_frame);
        return;
    }
    if (weapon_frame >= 2) weapon_frame = 0;
    if (auto weapon = WeaponInfo::get(clazz, weaponType)) weapon->paint(g, x, standY, Direction, frame);
}

void MainObject::paintWaterRing(mGraphics& g) const {
    constexpr int width = 28, height = 17;
    int ring = GameCanvas::gameTick() / 2 % 2 + (Action == AC_STAND ? 0 : 2);
    int dx = Direction == DIR_LEFT ? 3 : Direction == DIR_RIGHT ? -1 : 1;
    g.drawRegion(water(), 0, height * ring, width, height, 0, x + dx, y - ysai + dyWater - 2, centre, Clip::On);
}

} // namespace duskhold
