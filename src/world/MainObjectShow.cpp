// Characters in menus, and objects that are one picture.
#include "world/MainObject.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/mGraphics.h"
#include "skills/DataSkillEff.h"
#include "world/CharPartInfo.h"
#include "world/Clothing.h"
#include "world/ObjectData.h"
#include "world/WeaponInfo.h"

#include <algorithm>

namespace duskhold {

namespace {

using Part = CharPartInfo;
// Later parts cover earlier ones, so this order is the depth of the figure. paintShowPlayer also
// hangs the cape on WING and the mask on HAT, so both must stay in the list.
constexpr int fromBehind[] = {Part::WING, Part::LEG, Part::BODY, Part::HEAD, Part::HAIR, Part::EYE, Part::HAT};

// Somebody who stands there breathes in two frames.
int breath() { return GameCanvas::gameTick() / 6 % 2; }

// Clothing always faces the player.
void wear(mGraphics& g, const Clothing& clothing, int x, int y) {
    constexpr int views = 6;
    if (!clothing) return;
    // One frame serves both halves, so the layer below and the layer above show the same step of
    // the breath.
    int frame = clothing.frame(MainObject::DIR_DOWN, breath(), views);
    clothing.animation->paintBottom(g, x, y, frame, false);
    clothing.animation->paintTop(g, x, y, frame, false);
}

void paintStance(mGraphics& g, const MainObject& who, int x, int y, int direction) {
    g.drawImage(AvMain::shadow(), x + 1, y + 2, mGraphics::HCENTER | mGraphics::VCENTER, Clip::On);
    // A weaponType of -1 means empty hands, and no weapon is looked up.
    Ref<WeaponInfo> weapon = who.weaponType == -1 ? nullptr : WeaponInfo::get(who.clazz, who.weaponType);
    if (weapon) weapon->paint(g, x, y, direction, breath());
}

// Ids outside 0 to Part::ids - 1 paint nothing, so callers can pass on the negative id of a part
// that is not worn.
void paintPart(mGraphics& g, int kind, int id, int x, int y, int direction) {
    if (id >= 0 && id < Part::ids) Part::get(kind, id).paint(g, x, y, direction, breath());
}

} // namespace

void MainObject::paintShowPlayer(mGraphics& g, int x, int y, int dir) {
    constexpr int ticks = 6, capeTicks = 10, maskTicks = 5, sink = 2;
    const Clothing cape(idPhiPhong, capeTicks), mask(idMatna, maskTicks);
    // Indexed by part kind, so the entries must keep the order of the constants in CharPartInfo.
    // An empty entry leaves that kind to the plain part.
    const Clothing covers[] = {{idLeg, ticks}, {idBody, ticks}, {}, {}, {}, {idHair, ticks}, {idWing, ticks}};
    // Wings count whether they come as a part or as clothing. They decide when the cape is
    // painted: without wings before the weapon and the body, with them right after the wing, so it
    // is painted once in either case.
    const bool hasWing = getTypePart(Part::WING) >= 0 || covers[Part::WING];

    if (!hasWing) wear(g, cape, x, y);
    wear(g, Clothing(idWeaPon, ticks), x, y);
    paintStance(g, *this, x, y, dir);
    paintDataEff_Top(g, x, y);
    for (int kind : fromBehind) {
        if (kind == Part::HAT) wear(g, mask, x, y + sink);
        // Clothing takes the place of the part of its kind and is not laid over it.
        if (covers[kind])
            wear(g, covers[kind], x, y + sink);
        else
            paintPart(g, kind, getTypePart(kind), x, y, dir);
        if (kind == Part::WING && hasWing) wear(g, cape, x, y);
    }
    paintDataEff_Bot(g, x, y);
}

// Tries on a hairstyle: hairshow replaces the hair, the other parts stay as they are, and clothing
// is left out.
void MainObject::paintShowHairPlayer(mGraphics& g, int x, int y, int hairshow) {
    paintStance(g, *this, x, y, DIR_DOWN);
    for (int kind : fromBehind)
        paintPart(g, kind, kind == Part::HAIR ? hairshow : getTypePart(kind), x, y, DIR_DOWN);
}

void MainObject::paintHorseUI(mGraphics& g, int x, int y) {
    constexpr int views = 7, ticks = 6;
    const Clothing horse(idHorse, ticks);
    if (!horse) return;
    int frame = horse.frame(std::clamp<int>(Direction, DIR_DOWN, DIR_RIGHT), Fhorse, views);
    horse.animation->paintBottom(g, x, y, frame, false);
    horse.animation->paintTop(g, x, y, frame, false);
}

void MainObject::paintObject(mGraphics& g) {
    constexpr int frameTicks = 7;
    if (Ref<mImage> picture = ObjectData::getImagePartNPC(imageId)) {
        // Between 1 and the height, so the division below is never by zero and a strip is at least
        // one pixel high. A picture 120 high with numFrame 4 gives hOne 30; at tick 15 the strip
        // is 15 / 7 % 4 = 2 and starts at 60.
        int frames = std::clamp<int>(numFrame, 1, std::max(picture->getHeight(), 1));
        hOne = picture->getHeight() / frames;
        wOne = picture->getWidth();
        g.drawRegion(picture, 0, GameCanvas::gameTick() / frameTicks % frames * hOne, wOne, hOne, 0, x, y,
                     mGraphics::HCENTER | mGraphics::BOTTOM, Clip::On);
    }
    // Whoever draws the target draws its name.
    bool isTarget = GameScreen::ObjFocus() == this;
    if (PaintInfoGameScreen::isLevelPoint() || !isTarget) paintName(g, 0);
    // Without a maximum there is no bar, which also keeps zero out of the division below.
    if (maxHp <= 0) return;
    constexpr int width = 50, height = 5, background = 0x7B061E, filling = 0xF72849;
    int left = x - wOne / 2 + 10, top = y - hOne - 8;
    g.setColor(background);
    g.fillRect(left, top, width, height, Clip::On);
    if (hp < 1) return;
    g.setColor(filling);
    // Widened to 64 bits before the product, so a large hp does not overflow. 30 of 200 gives 7
    // pixels; 1 of 1000 gives 0 and is raised to 1, so whoever has hp left still shows a sliver;
    // hp above the maximum stops at 50.
    g.fillRect(left, top, std::clamp(int(int64_t(hp) * width / maxHp), 1, width), height, Clip::On);
}

} // namespace duskhold
