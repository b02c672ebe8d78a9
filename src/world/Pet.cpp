/*
 * Makes the pets and runs their life between strikes. The two createPet functions look up how a
 * kind moves and build a walker, a flier or a tool pet from it. A tick goes from update to
 * updateAction, which steps the animation, and to live, which ties the pet to its owner and then
 * runs the method that belongs to its state. Those methods change the state themselves, and the
 * change counts from the next call of live. The owner is held weakly; his place, copied into the
 * anchor, is what the distances are measured from.
 */
#include "world/Pet.h"

#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "platform/mGraphics.h"
#include "skills/DataEffect.h"
#include "skills/ListSkill.h"
#include "world/Monster_Skill.h"
#include "world/ObjectData.h"
#include "world/PetKinds.h"
#include "world/Player.h"
#include "world/Point.h"

namespace duskhold {

namespace {

// Indexed by the type of the pet: type 1 flies, type 2 walks. It holds no tool pet, so those need
// a table given to setTypemove.
const std::vector<int8_t> usualMoves{Pet::TYPE_MOVE_FLY_AND_MOVE, Pet::TYPE_MOVE_FLY,  Pet::TYPE_MOVE_WALK,
                                     Pet::TYPE_MOVE_FLY_AND_MOVE, Pet::TYPE_MOVE_WALK, Pet::TYPE_MOVE_FLY};

constexpr int figureColumns = 2; // of its picture

// How near it stays to its owner, and from where on it follows him (pixels).
constexpr int near = 39, far = 40;

// What the kinds differ in, by typemove. Of one in the pet area, and of one with an owner.
struct Nature {
    // Null for tool pets, which makes updateAction leave them alone.
    const FrameTable* frames;
    int limitMove, limitAttack;
    int ownedLimitMove, ownedLimitAttack;
    int shortestRest, longestRest; // timeAutoAction
    int yfly;
};
// The rows must stay in the order of the TYPE_MOVE constants, since typemove is the index.
constexpr Nature natures[] = {{&Pet::mWoftAnimFrame, 120, 200, 60, 30, 50, 70, 0},
                              {&Pet::mBat, 48, 10, 48, 10, 200, 250, 50},
                              {&Pet::mOwl, 48, 10, 48, 10, 200, 250, 50},
                              {nullptr, 48, 10, 48, 10, 200, 250, 0}};

// The type is checked before it serves as an index, and the switch turns away an unknown typemove
// before a constructor can look it up in natures.
template <class Home> Ref<Pet> makePet(const Home& home, int type, int nFrame, int imageId) {
    const auto& moves = Pet::mTypemove();
    if (type < 0 || type >= static_cast<int>(moves.size())) return nullptr;
    const Pet::Kind kind{type, nFrame, imageId, moves[type]};
    switch (kind.typemove) {
    case Pet::TYPE_MOVE_WALK: return make<PetWalk>(home, kind);
    case Pet::TYPE_MOVE_FLY:
    case Pet::TYPE_MOVE_FLY_AND_MOVE: return make<PetFly>(home, kind);
    case Pet::TYPE_MOVE_PET_TOOL: return make<PetTool>(home, kind);
    default: return nullptr;
    }
}

} // namespace

PerTab<std::vector<int8_t>> Pet::mTypemove = [] { return usualMoves; };
PerTab<std::unordered_map<int, Ref<DataEffect>>> Pet::PET_DATA;

// Pets that exist already keep their way of moving, because it was copied into their kind.
void Pet::setTypemove(std::vector<int8_t> table) { mTypemove() = table.empty() ? usualMoves : std::move(table); }

Ref<DataEffect> Pet::dataOf(int imageId) {
    auto found = PET_DATA().find(imageId);
    return found == PET_DATA().end() ? nullptr : found->second;
}

Ref<Pet> Pet::createPet(const Ref<MainObject>& owner, int type, int nFrame, int imageId) {
    return owner ? makePet(owner, type, nFrame, imageId) : nullptr;
}
Ref<Pet> Pet::createPet(int type, int id, int nFrame, int imageId) { return makePet(id, type, nFrame, imageId); }

Pet::Pet(const Kind& kind) : kind(kind) {
    const Nature& nature = natures[kind.typemove];
    typeObject = CAT_PET;
    // A negative size marks a pet that has not been measured yet; figure does that when the
    // picture is there.
    wOne = hOne = -1;
    vMax = 4;
    nFrame = kind.nFrame;
    mAction = nature.frames;
    timeAutoAction = CRes::random(nature.shortestRest, nature.longestRest);
    yfly = nature.yfly;
    ListKillNow = make<ListSkill>();
}

Pet::Pet(const Ref<MainObject>& owner, const Kind& kind) : Pet(kind) {
    ID = owner->ID;
    this->owner = owner;
    // Remembered apart from the weak reference, which is also empty once the owner is gone.
    // keepWithOwner must tell such a pet from one that had no owner.
    hasOwner = true;
    limitMove = natures[kind.typemove].ownedLimitMove;
    limitAttack = natures[kind.typemove].ownedLimitAttack;
    standAt(owner->x, owner->y);
}

Pet::Pet(int id, const Kind& kind) : Pet(kind) {
    constexpr int tiles[][2] = {{13, 12}, {11, 21}, {22, 20}, {23, 16}, {16, 14}, {13, 22}};
    constexpr int count = std::size(tiles);
    ID = id;
    MonWater = 3;
    limitMove = natures[kind.typemove].limitMove;
    limitAttack = natures[kind.typemove].limitAttack;
    standAt(tiles[CRes::random(count)][0] * LoadMap::wTile, tiles[CRes::random(count)][1] * LoadMap::wTile);
}

Pet::~Pet() = default;

// The destination, the anchor and the last waypoint start at the same place, so the first tick
// finds no distance left over to cover.
void Pet::standAt(int x, int y) {
    this->x = toX = xAnchor = oldPosX = x;
    this->y = toY = yAnchor = oldPosY = y;
}

void Pet::clearWayPoints() { wayPoint.removeAllElements(); }
// Without the test for null, a pet that has no owner would match an empty reference.
bool Pet::findOwner(const Ref<MainObject>& someone) { return someone && owner.lock() == someone; }

// --- a tick ---

void Pet::update() {
    MainMonster::update();
    updateAction();
    live();
}

void Pet::updateAction() {
    if (!mAction) return;
    // Directions 2 and 3 share the third list; paintFigure mirrors the picture for one of them.
    const auto& steps = mAction->at(Action).at(std::min(Direction, 2));
    // A list of eight steps runs from 0 to 7 and starts over. One that has just been replaced by a
    // shorter list starts over too.
    if (++f < static_cast<int>(steps.size())) return;
    f = 0;
    // Strikes and hits play once and end in standing, while other actions repeat.
    if (Action == AC_FIRE || Action == AC_HIT) stop();
}

void Pet::live() {
    constexpr int climb = 3, top = 49;
    setMove(MonWater, LoadMap::me()->getTile(x + vx, y + vy));
    keepWithOwner();
    ++time;
    // Starting from 0 it climbs by 3 up to 51: at 48 it is still allowed one more step. A standing
    // pet is left out, otherwise PetFly::rest would have to sink against the climb.
    if (isFlying() && Action != AC_STAND && yfly <= top) yfly += climb;
    switch (state) {
    case ROAM:
        // Set again on each tick of roaming, because the states that hurry after someone leave a
        // higher speed behind.
        vMax = 1;
        roam();
        return lookAround();
    case FOLLOW: return follow();
    case ATTACK: return runAttack();
    case RETURN: return returnToPlayer();
    case WAIT: return waitForCommand();
    case ATTRACTION: return attract();
    }
}

// It leaves the map with its owner.
void Pet::keepWithOwner() {
    constexpr int there = 10;
    if (!hasOwner) return;
    const Ref<MainObject> master = owner.lock();
    if (!master || master->isRemove) {
        isRemove = true;
        return;
    }
    // Still the destination of the tick before. While the pet follows, that is the oldest
    // waypoint, which is done with once the pet is within 10 pixels.
    if (getDistance(x, y, toX, toY) <= there) wayPoint.removeElementAt(0);
    xAnchor = master->x;
    yAnchor = master->y;
}

void Pet::stop() {
    vx = vy = 0;
    Action = AC_STAND;
}

// Looks at the place after the next step, so that the pet stops before it crosses the limit.
bool Pet::isFarFromAnchor() const { return getDistance(x + vx, y + vy, xAnchor, yAnchor) >= limitMove; }

// --- its states ---

void Pet::roam() {
    if (Action == AC_STAND) {
        vx = vy = 0;
        // With a timeAutoAction of 60 it stands for up to 30 ticks, and in each of them has a
        // chance of 1 in 12 to set out early.
        if (time <= timeAutoAction / 2 && CRes::random(12) != 0) return;
        time = 0;
        Action = AC_MOVE;
        Direction = CRes::random(4);
        setSpeedInDirection(vMax);
    } else if (Action == AC_MOVE && (time > timeAutoAction || CRes::random(16) == 0 || isFarFromAnchor())) {
        time = 0;
        stop();
    }
}

// Goes after its owner. One without comes to the own character when he passes by.
void Pet::lookAround() {
    constexpr int calling = 79;
    if (Ref<MainObject> master = owner.lock()) {
        // A walking owner is followed from 41 pixels on. A standing one may be further off: twice
        // limitMove, which is 120 for a walker and 96 for the others.
        const int distance = getDistance(x, y, master->x, master->y);
        if (master->Action == AC_MOVE && distance > far)
            state = FOLLOW;
        else if (master->Action == AC_STAND && distance > 2 * limitMove)
            state = RETURN;
    } else if (const Ref<Player>& player = GameScreen::player()) {
        const int distance = getDistance(x, y, player->x, player->y);
        // The visit ends at 39 pixels and needs more than 40 to begin, so it does not start again
        // on the spot.
        if (distance > far && distance <= calling && CRes::random(6) == 0) state = ATTRACTION;
    }
}

void Pet::walkTo(const MainObject& target) {
    toX = target.x;
    toY = target.y;
    move_to_XY();
}

// As fast as he is, on his mount too.
void Pet::moveBeside(const MainObject& master) {
    // Read anew on each call, since his speed can change on the way.
    vMax = master.step();
    Action = AC_MOVE;
}

// Goes the way that its owner has gone.
void Pet::follow() {
    const Ref<MainObject> master = owner.lock();
    if (!master) return;
    moveBeside(*master);
    // The last waypoint, not the pet, is the measure here: an owner who goes straight from x 100
    // to 141 leaves a new one at 141.
    if (getDistance(master->x, master->y, oldPosX, oldPosY) > far) {
        wayPoint.addElement(make<Point>(master->x, master->y));
        oldPosX = master->x;
        oldPosY = master->y;
    } else if (getDistance(x, y, xAnchor, yAnchor) <= near) {
        clearWayPoints();
        state = WAIT;
    }
    // The oldest waypoint comes first, which leads the pet round corners as he went. With none
    // left it heads straight for him.
    const Ref<Point> next = wayPoint.elementAt(0);
    toX = next ? next->x : master->x;
    toY = next ? next->y : master->y;
    move_to_XY();
}

void Pet::returnToPlayer() {
    const Ref<MainObject> master = owner.lock();
    if (!master) return;
    moveBeside(*master);
    walkTo(*master);
    // While he strikes it keeps returning, even when it is near enough.
    if (getDistance(x, y, xAnchor, yAnchor) <= near && master->Action != AC_FIRE) state = ROAM;
}

void Pet::waitForCommand() {
    vx = vy = 0;
    // A flier goes on beating its wings while it waits, and as it does not count as standing it
    // also keeps its height.
    Action = isFlying() ? AC_MOVE : AC_STAND;
    const Ref<MainObject> master = owner.lock();
    if (!master) return;
    const bool isLeaving = master->Action == AC_MOVE && getDistance(x, y, xAnchor, yAnchor) > far;
    // An owner who does something else, such as striking, or who walks but is still near, leaves
    // it waiting.
    if (!isLeaving && master->Action != AC_STAND) return;
    clearWayPoints();
    state = isLeaving ? FOLLOW : ROAM;
}

void Pet::attract() {
    const Ref<Player>& player = GameScreen::player();
    if (!player) return;
    vMax = 3;
    Action = AC_MOVE;
    walkTo(*player);
    if (getDistance(x, y, player->x, player->y) <= near) state = ROAM;
}

// Beside an owner who walks up or down it sways from side to side.
void Pet::move_to_XY() {
    constexpr int widest = 48;
    // Has to come first: the direction set below is meant to replace the one that the walk gives.
    MainMonster::move_to_XY();
    const Ref<MainObject> master = owner.lock();
    if (state == RETURN || !master || master->Direction > DIR_UP || !mAction) return;
    xtam += vatam;
    Direction = vatam > 0 ? DIR_RIGHT : DIR_LEFT;
    // Turns before the edge is reached: in steps of 6 the sway goes from -42 to 42, since 42 + 6
    // is already 48. It shifts the drawing and leaves x as it is.
    if (std::abs(xtam + vatam) >= widest) vatam = -vatam;
}

// --- drawing ---

Ref<mImage> Pet::figure() {
    Ref<mImage> picture = ObjectData::getImagePet(kind.imageId);
    // Measured once. A picture of 96 by 144 with nFrame 3 gives frames of 48 by 48; an nFrame of 0
    // must not get to the division.
    if (picture && nFrame > 0 && hOne < 0) {
        wOne = picture->getWidth() / figureColumns;
        hOne = picture->getHeight() / nFrame;
    }
    return picture;
}

// Frames are numbered down the columns, three in each.
void Pet::paintFigure(mGraphics& g, const Ref<mImage>& figure, int frame, int x, int y) const {
    constexpr int perColumn = 3;
    // Frame 4 lies in column 1, row 1. Frame 6 would need a third column, so it is held to column
    // 1 and shows the same as frame 3.
    const int column = std::min(frame / perColumn, figureColumns - 1);
    // Following up or down has no side of its own, so the earlier direction decides about the
    // mirroring.
    const int way = state == FOLLOW && Direction <= DIR_UP ? PrevDir : Direction;
    g.drawRegion(figure, column * wOne, frame % perColumn * hOne, wOne, hOne,
                 way == DIR_RIGHT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE, x, y,
                 mGraphics::HCENTER | mGraphics::BOTTOM, Clip::On);
}

void Pet::paintGroundShadow(mGraphics& g, int x, int y) {
    g.drawImage(shadow(), x, y, mGraphics::HCENTER | mGraphics::VCENTER, Clip::On);
}

} // namespace duskhold
