// Draws a character from its parts.
#include "world/MainObject.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/PaintInfoGameScreen.h"
#include "net/GlobalService.h"
#include "platform/mGraphics.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectAuto.h"
#include "skills/FrameImage.h"
#include "world/CharPartInfo.h"
#include "world/Clothing.h"
#include "world/MountTemplate.h"
#include "world/ObjectData.h"
#include "world/WeaponInfo.h"

namespace duskhold {

namespace {

constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int bottomCentre = mGraphics::HCENTER | mGraphics::BOTTOM;
constexpr int topCentre = mGraphics::HCENTER | mGraphics::TOP;

// From the back to the front. The wing lies behind a character that faces the player, and over its back otherwise.
using Part = CharPartInfo;
constexpr int facing[] = {Part::WING, Part::LEG, Part::BODY, Part::HEAD, Part::HAIR, Part::EYE, Part::HAT};
// There is no eye in this list, as the face can't be seen from behind.
constexpr int turnedAway[] = {Part::LEG, Part::BODY, Part::HEAD, Part::HAIR, Part::HAT, Part::WING};

// What a character is drawn with.
struct Dress {
    // -1 means nothing to draw. For parts a body can't do without, paintPart takes it as a sign
    // that the look isn't known yet.
    std::array<int, Part::kinds> parts{-1, -1, -1, -1, -1, -1, -1};
    int weapon = -1;
    // Set for the look of painthidePlayer. It keeps the painter from drawing the effects that
    // stand in for a character.
    bool isPlain = false;
    Clothing mask, cape, weaponCover, horse, hair, wing, body, leg, figure, title;
};

} // namespace

class MainObject::Painter {
public:
    // Direction and frame may come from the server.
    Painter(MainObject& who, mGraphics& g, const Dress& dress)
        : who(who), g(g), dress(dress), direction(std::clamp<int>(who.Direction, DIR_DOWN, DIR_RIGHT)),
          frame(std::clamp(who.frame, 0, Part::animationFrames - 1)),
          y(who.y + who.dyWater - who.yjum - who.riderLift()) {}

    // Goes from the ground up: figure, title, name, buffs, refusal, effects and last the ice, so
    // that the ice lies over everything else. While isTanHinh holds, nothing is drawn at all.
    void paint(int nameColor) {
        if (who.isTanHinh) return;
        if (who.Canpaint()) paintFigure();
        if (!dress.isPlain && !who.canpaintDataSkillEff()) {
            // An effect stands in its place.
            who.paintDataEff_Top(g, who.x, who.y);
            who.paintDataEff_Bot(g, who.x, who.y);
        }
        // Whoever is invisible shows nothing but its eyes, so the title, the name and the effects
        // that would give it away are skipped.
        if (isInvisible) return;
        if (dress.title) paintTitle();
        // Whoever draws the target draws its name.
        bool isTarget = GameScreen::ObjFocus() == &who;
        if (nameColor != -1 && (PaintInfoGameScreen::isLevelPoint() || !isTarget)) who.paintName(g, nameColor);
        who.paintBuffLast(g);
        if (who.isPaint_No) paintRefusal();
        who.paintEffauto(g, who.x, who.y);
        if (who.hp > 0 && who.isDongBang && who.effAuto) who.effAuto->paint(g);
    }

private:
    void paintFigure() {
        // In ice a character is drawn in its living pose even when it is dead, until thaw lets the
        // other picture through.
        const bool isDead = who.Action == AC_DIE && !who.isDongBang;
        if (isDead)
            paintDead();
        else if (isInvisible)
            paintEyes();
        else
            paintLiving();
        if (isInvisible) return;
        who.paintDataEff_Bot(g, who.x, who.y);
        // Drawn after the body so that it crosses the legs. There is none while the character
        // bounces in the air or uses a ship.
        if (who.isWater && who.dy == 0 && !who.useShip) paintWaterRing();
    }

    void paintEyes() const {
        const int eyes = dress.parts[Part::EYE];
        if (eyes >= 0 && eyes < Part::ids)
            Part::get(Part::EYE, eyes).paint(g, who.x, y - who.dy - who.ysai, direction, frame);
    }

    // The picture is the same for everybody, so clothes and class don't matter here.
    void paintDead() const {
        g.drawImage(shadow(), who.x + 1, who.y + 1, centre, Clip::On);
        who.paintBuffFirst(g);
        fraPlayerDie()->drawFrame(0, who.x + 1, who.y - who.ysai + 5, 0, bottomCentre, g);
        if (who.frameDie == 0) g.drawImage(imgEyeDie(), who.x + 1, who.y - who.ysai - 19, topCentre, Clip::On);
    }

    void paintLiving() {
        // In a monster's shape or on an animated horse, the person's shadow is left out.
        if (who.idImageHenshin == -1 && who.idHorse == -1)
            g.drawImage(shadow(), who.x + 1, who.y - who.ysai + 2, centre, Clip::On);
        who.paintBuffFirst(g);
        who.paintEffauto_Low(g, who.x, who.y);
        // Whatever the names say, this is laid down before the body, and paintDataEff_Bot follows
        // in paintFigure after it.
        who.paintDataEff_Top(g, who.x, who.y);
        // The horse's two layers go around the rider, one before and one after, so the rider sits
        // inside the horse and not on top of its picture.
        if (dress.horse) paintHorse(&DataSkillEff::paintBottom);
        if (who.idImageHenshin == -1)
            paintPerson();
        else
            paintMonster();
        if (dress.horse) paintHorse(&DataSkillEff::paintTop);
    }

    using Layer = void (DataSkillEff::*)(mGraphics&, int, int, int, bool) const;

    void paintHorse(Layer layer) const {
        constexpr int views = 7;
        // The rider's lift isn't part of this height, so the horse stays on the ground while its
        // rider sits higher.
        const int horseY = who.y + who.dyWater + who.yMount - who.yjum - who.dy - who.ysai;
        (*dress.horse.animation.*layer)(g, who.x + who.xMount, horseY,
                                        dress.horse.frame(direction, who.Fhorse, views), isRight);
    }

    // Clothes that aren't worn draw nothing, so callers needn't ask. Taking one layer at a time
    // lets the cape enclose the body; the other form draws both with nothing between them.
    void wear(const Clothing& clothing, Layer layer) const {
        constexpr int views = 6;
        if (!clothing) return;
        (*clothing.animation.*layer)(g, who.x, y, clothing.frame(direction, frame, views), isRight);
    }
    void wear(const Clothing& clothing) const {
        wear(clothing, &DataSkillEff::paintBottom);
        wear(clothing, &DataSkillEff::paintTop);
    }

    // The picture of a monster that the character has turned into: two columns and three rows.
    void paintMonster() const {
        constexpr int columns = 2, rows = 3;
        // The cell of each action, by direction and animation frame.
        constexpr int walks[3][Part::animationFrames] = {
            {0, 0, 0, 1, 1, 1}, {1, 1, 1, 0, 0, 0}, {2, 2, 2, 0, 0, 0}};
        constexpr int strike[] = {2, 2, 2, 2, 2, 3}, hurt = 4;
        Ref<mImage> picture = ObjectData::getImagePartMonster(who.idImageHenshin);
        if (!picture) return;
        // The size of one cell becomes the size of the character, which the name and the chat use
        // to find its head. Until the picture is there, the old size stays. setShape puts the
        // person's size back.
        who.wOne = picture->getWidth() / columns;
        who.hOne = picture->getHeight() / rows;
        int cell = 0;
        // Actions from AC_HIT on and the eyes 2 and 4 show the hurt cell, whatever the direction.
        // An action not named below keeps cell 0.
        if (who.Action >= AC_HIT || who.eye == 2 || who.eye == 4)
            cell = hurt;
        else if (who.Action == AC_MOVE)
            cell = walks[std::min(direction, 2)][frame];
        else if (who.Action == AC_FIRE)
            cell = strike[frame];
        // Left and right share a row of the walk, and transform() mirrors it for the right.
        FrameImage::drawFrameNew(picture, columns, rows, cell, who.x, who.y + who.dyWater - who.dy, transform(),
                                 bottomCentre, g);
    }

    void paintPerson() {
        const int thrust = who.clazz == XATHU ? 4 : 5;
        // Facing the player or sideways, the weapon is drawn first and the body hides part of it.
        // In the thrust frame, and seen from behind, it comes last, over the body.
        const bool isWeaponBehind = !isAway && frame != thrust;
        if (isWeaponBehind) paintWeapon();
        // The cape's lower layer goes behind the body and its upper one over it. Seen from behind,
        // paintParts draws the cape instead, just before the wing.
        if (!isAway) wear(dress.cape, &DataSkillEff::paintBottom);
        wear(dress.figure);
        paintParts();
        if (!isAway) wear(dress.cape, &DataSkillEff::paintTop);
        paintMount(true);
        if (!isWeaponBehind) paintWeapon();
    }

    void paintParts() {
        // From behind, the mask goes on before the head, which then covers it. From the front it
        // lies under the eyes if paintMatnaTruocNon is set, and otherwise over the hat. One of the
        // two variables is -1, so the mask is drawn once.
        const int maskBefore = isAway ? Part::HEAD : who.paintMatnaTruocNon ? Part::EYE : -1;
        const int maskAfter = isAway || who.paintMatnaTruocNon ? -1 : Part::HAT;
        for (int kind : isAway ? std::span<const int>(turnedAway) : std::span<const int>(facing)) {
            if (isAway && kind == Part::WING) wear(dress.cape);
            if (kind == maskBefore) wear(dress.mask);
            paintPart(kind);
            if (kind == maskAfter) wear(dress.mask);
        }
    }

    void paintPart(int kind) {
        // A figure replaces the whole body; the eyes and the wing are still drawn with it.
        if (dress.figure && kind != Part::EYE && kind != Part::WING) return;
        const Clothing* cover = kind == Part::LEG    ? &dress.leg
                                : kind == Part::BODY ? &dress.body
                                : kind == Part::HAIR ? &dress.hair
                                : kind == Part::WING ? &dress.wing
                                                     : nullptr;
        if (cover && *cover) return wear(*cover);
        const int id = dress.parts[kind];
        if (id < 0) {
            // Leg, body, head, hair or eye missing means that the look hasn't arrived, so it is
            // asked for. Going without a hat or a wing is normal.
            if (kind != Part::HAT && kind != Part::WING) who.setReInfo();
            return;
        }
        if (kind == Part::LEG && who.typeMount != -1) return paintMount(false);
        if (id < Part::ids) Part::get(kind, id).paint(g, who.x, y - who.dy - who.ysai, direction, frame);
        // The wing has just covered the cape's lower layer, so the cape goes on again over it.
        if (kind == Part::WING && !isAway) wear(dress.cape);
    }

    // Some frames of a mount hide the rider's legs; the others stand in their place.
    void paintMount(bool isInFront) const {
        constexpr int columns = 3, rows = 5;
        // Called twice for a person on a mount, once in place of the legs and once after the body.
        // The table row names the frames that belong in front, so a frame is drawn by just one of
        // the two calls. A horse or ice rules the mount out.
        if (who.typeMount == -1 || who.idHorse != -1 || who.isDongBang) return;
        const auto& inFront = MountTemplate::of(who.typeMount).row(MountTemplate::FRAME_VE_TRUOC);
        if ((std::find(inFront.begin(), inFront.end(), who.frameMount) != inFront.end()) != isInFront) return;
        FrameImage::drawFrameNew(
            ObjectData::getImageMount(who.typeMount), columns, rows, who.frameMount, who.x + who.xMount,
            who.y + who.dyWater + who.yMount - who.ysai - who.dy - who.yjum, transform(), bottomCentre, g);
    }

    void paintWeapon() const {
        constexpr int firstSlash = 4;
        const int weaponY = y - who.ysai - who.dy;
        const bool isStriking = who.Action == AC_FIRE;
        // From weapon frame 4 of a strike the slash takes the place of the weapon and its glow. A
        // negative weapon_frame hides the weapon.
        if (isStriking && who.weapon_frame >= firstSlash) {
            if (auto slash = WPSplashInfo::get(who.clazz))
                slash->paint(g, who.x, weaponY, direction, who.weapon_frame);
        } else if (auto weapon = WeaponInfo::get(who.clazz, dress.weapon); weapon && who.weapon_frame >= 0) {
            weapon->paint(g, who.x, weaponY, direction, frame);
            paintGlow(weaponY);
        }
        // Clothes over the weapon have no strike of their own, so they are left out until it ends.
        if (!isStriking) wear(dress.weaponCover);
    }

    void paintGlow(int weaponY) const {
        // By direction.
        constexpr int dx[] = {-2, 4, 2, -10}, dy[] = {6, 5, 5, 2};
        const int glow = who.glow();
        if (glow == -1) return;
        // glow() gives 0 or 1 here, as setArrayGemKham filled it in. In frame 1 the light is one
        // pixel lower.
        weaponEff_Gem()[glow]->drawFrameEffectSkill(
            who.fweapon, who.x + dx[direction], weaponY + dy[direction] + (frame == 1),
            isAway ? mGraphics::TRANS_NONE : mGraphics::TRANS_MIRROR, bottomCentre, g);
    }

    void paintWaterRing() const {
        constexpr int width = 28, height = 17;
        // Rings 0 and 1 take turns while standing, 2 and 3 otherwise, two ticks each. Moving at
        // tick 6 gives 1 + 2 = 3, cut from the picture at 51.
        const int ring = GameCanvas::gameTick() / 2 % 2 + (who.Action == AC_STAND ? 0 : 2);
        const int dx = direction == DIR_LEFT ? 3 : isRight ? -1 : 1;
        g.drawRegion(water(), 0, height * ring, width, height, 0, who.x + dx, who.y - who.ysai + who.dyWater - 2,
                     centre, Clip::On);
    }

    void paintTitle() const {
        const DataSkillEff& title = *dress.title.animation;
        who.AdvanceTitleFrame(title.frames(), GameCanvas::gameTick());
        // Takes the bare y of the character, because TitleAnchorY adds water, jump and lift
        // itself; the painter's y already has them and would count them twice.
        title.paintBottom(g, who.x, who.TitleAnchorY(who.y), who.FrameName, false);
        title.paintTop(g, who.x, who.TitleAnchorY(who.y), who.FrameName, false);
    }

    void paintRefusal() const {
        constexpr int frames = 3, ticksPerFrame = 3;
        fraPlayerNo()->drawFrame(GameCanvas::gameTick() / ticksPerFrame % frames, who.x, who.y + 5, 0,
                                 bottomCentre, g);
    }

    int transform() const { return isRight ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE; }

    MainObject& who;
    mGraphics& g;
    const Dress& dress;
    const int direction, frame;
    const int y; // where clothes stand
    // Members are set in the order they are declared, so these must stay below direction, from
    // which they are worked out.
    const bool isRight = direction == DIR_RIGHT, isAway = direction == DIR_UP;
    const bool isInvisible = who.checktanghinh(); // but for its eyes
};

// The dress is put together anew for each painting, so a change of clothes shows at once. The
// painter holds it by reference and is gone before it is.
void MainObject::paintPlayer(mGraphics& g, int nameColor) {
    Dress dress;
    for (int kind = 0; kind < Part::kinds; ++kind) dress.parts[kind] = getTypePart(kind);
    dress.weapon = weaponType;
    dress.mask = {idMatna, 5};
    dress.cape = {idPhiPhong, 10};
    dress.weaponCover = {idWeaPon, 5};
    dress.horse = {idHorse, 5};
    dress.hair = {idHair, 6};
    dress.wing = {idWing, 6};
    dress.body = {idBody, 6};
    dress.leg = {idLeg, 6};
    dress.figure = {idBienhinh, 6};
    dress.title = {idName, 1};
    Painter(*this, g, dress).paint(nameColor);
}

// Shows a plain person of the class in place of its real clothes, none of which are read. With
// clazz 2 the eyes are 10 and leg, body and hair are 2. Hat and wing stay -1, which doesn't lead
// to a question to the server.
void MainObject::painthidePlayer(mGraphics& g, int nameColor) {
    constexpr int firstFace = 8;
    Dress dress;
    dress.isPlain = true;
    dress.parts[Part::HEAD] = 0;
    dress.parts[Part::EYE] = firstFace + clazz;
    for (int kind : {Part::LEG, Part::BODY, Part::HAIR}) dress.parts[kind] = clazz;
    dress.weapon = 0;
    Painter(*this, g, dress).paint(nameColor);
}

// Asks the server how the character looks, once a minute at most.
void MainObject::setReInfo() {
    constexpr int64_t pause = 61'000;
    // paintPart comes here for each missing part of each painting, so without the pause the server
    // would be flooded. The time is noted when asking, not when the answer comes, so a lost answer
    // is asked for again after 61 seconds.
    if (GameCanvas::timeNow() - timeRePlayerInfo < pause) return;
    timeRePlayerInfo = GameCanvas::timeNow();
    GlobalService::char_info(ID);
}

void MainObject::paintShadow(mGraphics& g, int x, int y) { g.drawImage(shadow1(), x, y, centre, Clip::On); }

void MainObject::paintTopOf(mGraphics& g, const Ref<mImage>& picture, int frameWidth, int frameHeight, int x,
                            int y) {
    constexpr int side = 26;
    // Cuts from the middle of the top edge: of a frame 40 wide and 60 high it takes 26 by 26,
    // starting at 7. A smaller frame is shown whole.
    const int width = std::min(frameWidth, side), height = std::min(frameHeight, side);
    g.drawRegion(picture, (frameWidth - width) / 2, 0, width, height, 0, x, y, centre, Clip::On);
}

// Uses the worn head, hair and hat directly, without the fashion pieces that getTypePart would put
// over them. The face looks to the front in frame 0, whatever the character is doing.
void MainObject::paintAvatarFocus(mGraphics& g, int x, int y) {
    constexpr int throat = 23;
    for (auto [kind, id] : {std::pair{Part::HEAD, head}, {Part::EYE, eye}, {Part::HAIR, hair}, {Part::HAT, hat}})
        if (id >= 0 && id < Part::ids) Part::get(kind, id).paint(g, x - 1, y + throat, DIR_DOWN, 0);
}

} // namespace duskhold
