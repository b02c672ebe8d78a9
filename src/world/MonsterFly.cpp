/*
 * Sets up, moves and paints the monsters that fly. The constructor fixes their limits and points
 * them to one of two shared frame tables. Each update lets the base class work first, then handles
 * death, and only then acts and checks the tile ahead. What update leaves in ydieFly and in the
 * action is what paint turns into the place of the shadow and the frame. For a monster of type
 * MON_CAPCHAR, update keeps asking for the question's picture and paint shows it once it has come.
 */
#include "game/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "world/FrameTables.h"
#include "world/MonsterKinds.h"
#include "world/ObjectData.h"

namespace duskhold {

namespace {

// The tables are static, so the pointer kept in mAction stays valid, and all monsters of a type
// share one.
const FrameTable& framesOf(int typeMove) {
    auto table = [](const FrameRow& down, const FrameRow& up, const FrameRow& side, const FrameRow& strike,
                    const FrameRow& hit) {
        // The first row, for standing, is overwritten on the next line by the rows for moving,
        // which differ by direction.
        FrameTable frames = frameTable(down, down, up, side, strike, hit);
        frames[MainObject::AC_STAND] = frames[MainObject::AC_MOVE]; // it never rests
        return frames;
    };
    static const FrameTable mMonFly_012 = table(frameRow(2, {0, 1, 2}), frameRow(2, {1, 0, 2}),
                                                frameRow(2, {2, 0, 1}), frameRow(3, {2, 3}), frameRow(6, {4}));
    static const FrameTable mMonFly_0102 = table(frameRow(2, {0, 1, 0, 2}), frameRow(2, {1, 0, 2, 0}),
                                                 frameRow(2, {2, 0, 1, 0}), frameRow(4, {2, 3}), frameRow(8, {4}));
    const bool isLong =
        typeMove == MainMonster::MONSTER_MOVE_FLY_0102 || typeMove == MainMonster::MONSTER_FLY_CAN_NOT_MOVE;
    return isLong ? mMonFly_0102 : mMonFly_012;
}

} // namespace

MonsterFly::MonsterFly(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {
    vMax = 3;
    ysai = -2;
    limitMove = 70;
    limitAttack = typeMove == MONSTER_BO_CHUA ? 80 : 50;
    // Drawn at random, so monsters made together do not all act on the same tick.
    timeAutoAction = CRes::random(60, 85);
    nFrame = 5;
    mAction = &framesOf(typeMove);
}

void MonsterFly::update() {
    constexpr int rise = 3, top = 11;
    MainMonster::update();
    askInfo();
    // What hangs on it runs at double speed.
    updateDataEffect();
    updateDataEffect();
    setDie();
    // Stands before the return below, so the shadow moves on even when the monster cannot. It goes
    // 3, 6, 9, 11 and stays there, and falls back to 0 as soon as the action is no longer AC_DIE.
    ydieFly = Action == AC_DIE ? std::min(ydieFly + rise, top) : 0;
    // A bound monster stops here as well, and then it does not ask for its question either.
    if (!Canmove() || isBinded) return;
    updateAction();
    act();
    if (!isServerControl) setMove(MonWater, LoadMap::me()->getTile(x + vx, y + vy));
    if (typeBoss == MON_CAPCHAR) askForQuestion();
}

// Does nothing once the picture is there. Until then the counter drops by one per call and a
// request goes out when it reaches 0, so one every 120 calls.
void MonsterFly::askForQuestion() {
    constexpr int ticksPerRequest = 120;
    if (imgCapchar() || --timeCapchar > 0) return;
    timeCapchar = ticksPerRequest;
    GlobalService::load_image(ObjectData::CAPCHAR);
}

void MonsterFly::paintQuestion(mGraphics& g) const {
    constexpr int answer = 50, question = 20; // above its head
    // With y 200, dy 10 and hOne 40 the head is at 150; in life the answer stands at 100 and the
    // picture of the question ends at 130.
    const int head = y - dy - hOne;
    Font3dWhite(g, strCapchar(), x, head - ydieFly - answer, mFont::CENTER);
    g.drawImage(imgCapchar(), x, head - vyStyleDie - question, mGraphics::HCENTER | mGraphics::BOTTOM, Clip::On);
}

void MonsterFly::paint(mGraphics& g) {
    constexpr int height = 8;
    if (isDie) return;
    // Comes before the check of the figure, so the question shows even while the monster's own
    // picture is missing.
    if (typeBoss == MON_CAPCHAR && imgCapchar()) paintQuestion(g);
    Ref<mImage> figure = picture();
    // Set anew at each painting, so a monster without a picture cannot be focused until it has
    // one.
    canFocusMon = bool(figure);
    if (!figure) return;
    paintDataEff_Top(g, x, y);
    paintBuffFirst(g);
    paintEffauto_Low(g, x, y);
    g.drawImage(shadow(), x, y - dy - ydieFly, mGraphics::HCENTER | mGraphics::VCENTER, Clip::On);
    // The side view is drawn for one side only and mirrored for DIR_RIGHT.
    paintFrame(g, figure, currentFrame(), x, y - dy - vyStyleDie - height,
               Direction == DIR_RIGHT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE);
    paintDataEff_Bot(g, x, y);
    paintBuffLast(g);
    paintClan(g);
    MainMonster::paint(g);
}

} // namespace duskhold
