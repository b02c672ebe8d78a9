/*
 * Sets up, moves and paints the monsters that walk, and those that stand still, such as houses and
 * gates. The movement type chooses limits and frame table in the constructor, and later decides
 * which steps update and paint skip. Each update runs the base class first, then effects and
 * death, and then, if the monster can move, its action and the check of the tile ahead. One boss,
 * the leaper, shares StepMovebocap between moving and painting: move_to_XY sets it to 1 on
 * arrival, and paint hides the boss while it stays so.
 */
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "skills/EffectEnd.h"
#include "world/FrameTables.h"
#include "world/MonsterKinds.h"

namespace duskhold {

namespace {

constexpr int leaper = 103; // catalogyMonster: a boss that leaps from place to place

// The tables are built at the first call and live on, so mAction can point to them. The kind
// matters for MONSTER_MOVE_012 alone.
const FrameTable& framesOf(int typeMove, int kind) {
    using Kind = MainMonster;
    const FrameRow strike = frameRow(3, {2, 3}), hit = frameRow(6, {4}), still = frameRow(6, {0});
    static const FrameTable mMon012 =
        frameTable(still, frameRow(2, {0, 1, 2}), frameRow(2, {1, 0, 2}), frameRow(2, {2, 0, 1}), strike, hit);
    static const FrameTable mMon01 =
        frameTable(still, frameRow(3, {1, 0}), frameRow(3, {1, 0}), frameRow(3, {1, 0}), strike, hit);
    static const FrameTable mMon0102 =
        frameTable(frameRow(8, {0}), frameRow(2, {0, 1, 0, 2}), frameRow(2, {1, 0, 2, 0}),
                   frameRow(2, {2, 0, 1, 0}), strike, frameRow(8, {4}));
    static const FrameTable mMonBossMesdusa =
        frameTable(frameRow(12, {0}), frameRow(4, {0, 1, 2}), frameRow(4, {1, 0, 2}), frameRow(4, {2, 0, 1}),
                   frameRow(6, {2, 3}), frameRow(12, {4}));
    static const FrameTable mMonschiemthanh = [] {
        const FrameRow breathing = frameRow(4, {4, 5, 4}), walk = frameRow(3, {0, 1, 2, 3}),
                       rest = frameRow(12, {4});
        FrameTable table = frameTable(breathing, walk, walk, walk, rest, rest);
        // Replaces the row for AC_HIT in every direction, so this monster goes on breathing during
        // that action.
        table[MainObject::AC_HIT].fill(breathing);
        return table;
    }();
    static const FrameTable one = frameTable(still, still, still, still, still, still);

    switch (typeMove) {
    case Kind::MONSTER_MOVE_01: return mMon01;
    case Kind::MONSTER_MOVE_0102: return mMon0102;
    case Kind::MONSTER_WALK_CAN_NOT_MOVE: return mMonschiemthanh;
    case Kind::MONSTER_HOUSE:
    case Kind::MONSTER_GATE:
    case Kind::MONSTER_PAINT_BY_EFFECT_AUTO: return one;
    // Only this type goes on to the test for large bosses below. The factory also gives it to
    // types that have no case of their own.
    case Kind::MONSTER_MOVE_012: break;
    default: return mMon012;
    }
    const bool isLarge =
        kind == Kind::MONSTER_Boss_DeVang || kind == Kind::MONSTER_Boss_DeBac || kind == Kind::MONSTER_Boss_Medusa;
    return isLarge ? mMonBossMesdusa : mMon012;
}

} // namespace

MonsterWalk::MonsterWalk(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {
    const bool isWide = typeMove == MONSTER_SEN_CHUA || typeMove == MONSTER_BACH_TUOC_TRANG;
    const bool isAtHomeInWater = typeMove == MONSTER_MOVE_WATER || typeMove == MONSTER_BACH_TUOC_TRANG;
    const bool isOnePicture =
        typeMove == MONSTER_HOUSE || typeMove == MONSTER_GATE || typeMove == MONSTER_PAINT_BY_EFFECT_AUTO;
    vMax = 3;
    ysai = -2;
    limitMove = 60;
    limitAttack = isWide ? 80 : 50;
    timeAutoAction = CRes::random(50, 70);
    // Handed to setMove together with the tile ahead: 0 for those at home in water, 1 for the
    // others.
    MonWater = isAtHomeInWater ? 0 : 1;
    // Must agree with framesOf, whose table for these three types names frame 0 alone.
    nFrame = isOnePicture ? 1 : 5;
    mAction = &framesOf(typeMove, kind.id);
}

void MonsterWalk::update() {
    MainMonster::update();
    updateDataEffect();
    askInfo();
    setDie();
    if (!Canmove()) return;
    updateAction();
    act();
    // The tile one step ahead is tested only for monsters that the client moves itself and that
    // are able to leave their place.
    if (!isServerControl && !isFixed() && !canNotMove()) setMove(MonWater, LoadMap::me()->getTile(x + vx, y + vy));
}

void MonsterWalk::Move_to_Focus() {
    // A leap under way is not redirected; the boss looks for its opponent again once isMove is
    // false.
    if (catalogyMonster == leaper && isMove) return;
    Ref<MainObject> target = opponent();
    const bool isDead = target && target->Action == AC_DIE;
    if (isServerControl) {
        // Under the server's control the monster at most turns to its opponent, and not even that
        // when it is held fast or the opponent is dead.
        if (isStone() || isBinded || isDongBang || isDead) return;
        // Without an opponent the attack run ends. The cast to void gives both branches of the
        // conditional the same type.
        target ? face(*target) : void(isRunAttack = false);
    } else if (!isDead || isAttackDue()) {
        // Reached with a living opponent, with none at all, since isDead is then false, or when an
        // attack is still due against a dead one.
        MainMonster::Move_to_Focus();
    } else if (!vecObjskill.isEmpty() && !isBinded && !isDongBang) {
        // The opponent is dead and no attack is due, but vecObjskill still has entries, so the
        // monster moves in the normal way instead of following the dead.
        move_to_XY_Normal();
    }
}

void MonsterWalk::move_to_XY() {
    constexpr int height = 20;
    MainMonster::move_to_XY();
    // Zero speed after the base class has moved it means the leaper has arrived. Testing
    // StepMovebocap for 0 and setting it to 1 below makes the effect appear once and not at every
    // tick.
    if (catalogyMonster != leaper || StepMovebocap != 0 || vx != 0 || vy != 0) return;
    GameScreen::addEffectEndKill(EffectEnd::END_EFF_MOVE_BOSS, x, y - height);
    StepMovebocap = 1;
}

void MonsterWalk::paint(mGraphics& g) {
    const bool isInTheAir = catalogyMonster == leaper && StepMovebocap == 1;
    if (isInTheAir || typeMonster == MONSTER_PAINT_BY_EFFECT_AUTO || isDie) return;
    // Painted before the picture is checked, so this layer shows even while the figure is missing.
    paintBuffFirst(g);
    Ref<mImage> figure = picture();
    canFocusMon = bool(figure);
    if (!figure) return;
    paintDataEff_Top(g, x, y);
    paintEffauto_Low(g, x, y);
    // Houses keep their picture as drawn, whatever their direction.
    const bool isMirrored = Direction == DIR_RIGHT && !isMonsterHouse();
    paintFrame(g, figure, currentFrame(), x, y + dyWater - dy - vyStyleDie,
               isMirrored ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE);
    // Ripples belong to feet in the water, so a monster lifted by dy has none. With y 200 and
    // dyWater 6 the figure stands at 206 and the ripples lie at 202.
    if (isWater && dy == 0) paintRipples(g, x + 1, y + dyWater - 4);
    paintClan(g);
    paintBuffLast(g);
    paintDataEff_Bot(g, x, y);
    MainMonster::paint(g);
}

} // namespace duskhold
