/*
 * Holds the catalogue of monster kinds and gives monsters their common tick and drawing. update()
 * settles the speed, from the server's target or the monster's own stroll, before
 * MainObject::update() runs. updateAction() moves f along the row of mAction for the current
 * action and direction, and currentFrame() reads the frame at that place. The size stays unknown
 * until picture() first finds an image, and what is placed by hOne relies on that.
 */
#include "world/MainMonster.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "skills/FrameImage.h"
#include "skills/Object_Effect_Skill.h"
#include "world/Monster_Skill.h"
#include "world/ObjectData.h"

#include <unordered_map>

namespace duskhold {

const std::vector<int16_t> MainMonster::defaultBosses{104, 103, 105, 106, 135};
// The lambda returns a copy, so changes to idBossNew leave defaultBosses as it is.
PerTab<std::vector<int16_t>> MainMonster::idBossNew = [] { return defaultBosses; };

namespace {
PerTab<std::unordered_map<int, Ref<CatalogyMonster>>> VecCatalogyMonSter;
}

Ref<CatalogyMonster> MainMonster::getCatalogyMonster(int id) {
    // Looked up with find, since operator[] would add an empty entry for an unknown id.
    auto found = VecCatalogyMonSter().find(id);
    return found == VecCatalogyMonSter().end() ? nullptr : found->second;
}

void MainMonster::addCatalogyMonster(const Ref<CatalogyMonster>& kind) { VecCatalogyMonSter()[kind->id] = kind; }

MainMonster::MainMonster(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainObject(ID, CAT_MONSTER, kind.name, x, y), catalogyMonster(kind.id), xAnchor(x), yAnchor(y) {
    typeMonster = typeMove;
    hp = maxHp = kind.maxHp;
    Lv = static_cast<int16_t>(kind.lv);
    // Marks the size as not yet measured; picture() tests for it.
    wOne = hOne = -1;
    // Counting from now makes askInfo() wait its first 5 seconds too.
    timeLoadInfo = mSystem::currentTimeMillis();
}

MainMonster::~MainMonster() = default;

bool MainMonster::isBossNew() const {
    return std::find(idBossNew().begin(), idBossNew().end(), catalogyMonster) != idBossNew().end();
}

bool MainMonster::canNotMove() const {
    return typeMonster == MONSTER_WALK_CAN_NOT_MOVE || typeMonster == MONSTER_PAINT_BY_EFFECT_AUTO ||
           typeMonster == MONSTER_FLY_CAN_NOT_MOVE;
}

void MainMonster::update() {
    // The test of Action lets this run once per death, so timedie keeps the moment it began.
    if (isDie && Action != AC_DIE) {
        Action = AC_DIE;
        timedie = GameCanvas::timeNow();
    }
    if (((isServerControl && isMove) || isDetonateInDest) && Action != AC_DIE)
        move_to_XY();
    else if (!walksByItself() || leavesMap())
        vx = vy = 0; // a stroll may have been under way when the server took over
    MainObject::update();
}

// Only the server leads it out of the map.
bool MainMonster::leavesMap() const {
    if (vx == 0 && vy == 0) return false;
    const Ref<LoadMap> map = LoadMap::me();
    auto isOnMap = [&](int px, int py) { return px >= 0 && py >= 0 && px <= map->maxWMap && py <= map->maxHMap; };
    // Just the step across the edge counts: at x = 5 with vx = -6 it is stopped, but one already
    // outside may go on and so get back in.
    return isOnMap(x, y) && !isOnMap(x + vx, y + vy);
}

void MainMonster::askInfo() {
    constexpr int64_t pause = 5'000; // milliseconds
    const int64_t now = mSystem::currentTimeMillis();
    if (isInfo || now - timeLoadInfo < pause) return;
    timeLoadInfo = now;
    GlobalService::monster_info(ID);
}

void MainMonster::updateAction() {
    constexpr int instanceTicks = 600; // that its dead stay
    if (isMoveOut || !mAction) return;
    // at() throws for an action or direction outside the table, so both have to be valid here;
    // directions 2 and 3 share the side row.
    const auto& steps = mAction->at(Action).at(std::min(Direction, 2));
    if (++f >= static_cast<int>(steps.size())) {
        f = 0;
        // The count goes down just when such a boss ends a run of its strike. From 3 it passes as
        // 3 and 2 and fails as 1, so the strike is shown three times.
        const bool isRepeated = Action == AC_FIRE && isBossNew() && loopAtack >= 0 && loopAtack-- >= 2;
        if (!isRepeated && (Action == AC_FIRE || Action == AC_HIT)) {
            Action = AC_STAND;
            vx = vy = 0;
        }
    }
    if (Action == AC_MOVE && vx == 0 && vy == 0) {
        Action = AC_STAND;
        f = 0;
    }
    if (timeFreeFire > 0) --timeFreeFire;
    const bool isOfInstance = typeBoss == MON_PHOBANG || typeBoss == BOSS_PHOBANG;
    // The count goes up while it is dead, and the 601st such tick removes it.
    if (isOfInstance && (Action == AC_DIE || isDie) && ++timeRemove > instanceTicks) isRemove = true;
}

// --- drawing ---

void MainMonster::paint(mGraphics& g) { paintEffauto(g, x, y); }

bool MainMonster::hasColumns() const {
    constexpr int firstNewPicture = 93;
    return catalogyMonster >= firstNewPicture && typeMonster != MONSTER_GATE;
}

Ref<mImage> MainMonster::picture() {
    Ref<mImage> picture = ObjectData::getImagePartMonster(catalogyMonster);
    // Measured once, from the whole sheet: 120 by 180 in 2 columns and 3 rows gives a size of 60
    // by 60.
    if (picture && wOne < 0) {
        wOne = picture->getWidth() / columns();
        hOne = picture->getHeight() / rows();
    }
    return picture;
}

int MainMonster::currentFrame() const {
    if (!mAction) return 0;
    const int action = Action >= 0 && Action < static_cast<int>(mAction->size()) ? Action : AC_STAND;
    const auto& steps = (*mAction)[action][std::clamp(Direction, 0, 2)];
    // After a change of action f may still belong to a longer row, so frame 0 stands in until
    // updateAction() puts it right. That needs at least one frame in the row.
    return steps[f >= 0 && f < static_cast<int>(steps.size()) ? f : 0];
}

void MainMonster::paintFrame(mGraphics& g, const Ref<mImage>& picture, int frame, int x, int y,
                             int transform) const {
    FrameImage::drawFrameNew(picture, columns(), rows(), frame, x, y, transform,
                             mGraphics::HCENTER | mGraphics::BOTTOM, g);
}

void MainMonster::paintRipples(mGraphics& g, int x, int y) const {
    constexpr int width = 28, height = 17;
    // Rings 0 and 1 take turns while it stands, 2 and 3 otherwise. Tick 6 in motion gives 1 + 2 =
    // 3, cut at 3 * 17 = 51.
    const int ring = GameCanvas::gameTick() / 2 % 2 + (Action == AC_STAND ? 0 : 2);
    g.drawRegion(water(), 0, height * ring, width, height, 0, x, y, mGraphics::HCENTER | mGraphics::VCENTER,
                 Clip::On);
}

void MainMonster::paintClan(mGraphics& g) const {
    constexpr int above = 20;
    paintIconClan(g, x - 1, y + dyWater - dy - hOne - ysai - above, 2);
}

void MainMonster::paintAvatarFocus(mGraphics& g, int x, int y) { paintTopOf(g, picture(), wOne, hOne, x, y); }

} // namespace duskhold
