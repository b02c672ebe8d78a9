// Monsters that follow their owner: the animals of a caravan, and maidens.
#include "world/FrameTables.h"
#include "world/MonsterKinds.h"

#include "game/LoadMap.h"
#include "platform/mFont.h"

namespace duskhold {

namespace {

using Steps = std::array<FrameRow, 4>; // by direction

const Steps& standFrames() {
    // Two neighbouring frames, each for the same number of ticks: row(10, 0) is ten times 0, then
    // ten times 1.
    auto row = [](int ticks, int8_t first) { return frameRow(ticks, {first, int8_t(first + 1)}); };
    static const Steps frames = [&] {
        FrameRow down = row(10, 5);
        // One more tick of frame 5 makes this row 21 long, the others 20, so a stride has to be
        // checked against the row in use.
        down.insert(down.begin(), 5);
        return Steps{down, row(10, 10), row(10, 0), row(10, 0)};
    }();
    return frames;
}

// A row shows the three frames after the still one, then the still one itself. For still = 6 that
// is 7, 8, 9, 6: 3 * 3 + 4 = 13 ticks when quick, 3 * 4 + 4 = 16 when slow.
const Steps& walkFrames(bool isQuick) {
    auto walk = [](int ticks, int lastTicks) {
        auto row = [&](int8_t still) {
            FrameRow frames = frameRow(ticks, {int8_t(still + 1), int8_t(still + 2), int8_t(still + 3)});
            frames.insert(frames.end(), lastTicks, still);
            return frames;
        };
        return Steps{row(6), row(11), row(1), row(1)};
    };
    static const Steps quick = walk(3, 4), slow = walk(4, 4);
    return isQuick ? quick : slow;
}

} // namespace

EscortedMonster::EscortedMonster(int ID, const CatalogyMonster& kind, int typeMove, int x, int y)
    : MainMonster(ID, kind, typeMove, x, y) {}

void EscortedMonster::setspeedVantieu(int vmax) {
    vMax = Maxspeed = vmax;
    // One above the usual speed; keepUp() makes it the Maxspeed of one that lags.
    vTam = vmax + 1;
}

void EscortedMonster::update() {
    MainMonster::update();
    updateMonsterAction();
    setMove(MonWater, LoadMap::me()->getTile(x + vx, y + vy));
    if (!Canmove() || isBinded) return;
    askInfo();
    if (vx == 0 && vy == 0) Action = AC_STAND;
    keepUp();
}

void EscortedMonster::updateMonsterAction() {
    // In other actions the last frameMount stays on.
    if (Action != AC_STAND && Action != AC_MOVE) return;
    const auto& frames = Action == AC_MOVE ? walkFrames(gait() == DONKEY) : standFrames();
    const FrameRow& steps = frames.at(Direction);
    // The rows differ in length, and stride is kept when the action or direction changes. A stride
    // of 18 from standing is past a walk of 13 ticks, so the row starts over instead of being read
    // beyond its end.
    if (++stride >= static_cast<int>(steps.size())) stride = 0;
    frameMount = steps[stride];
}

// It is faster while it lags behind, and slower on the frames in which it sets its feet.
void EscortedMonster::keepUp() {
    constexpr int near = 3 * LoadMap::wTile, far = 4 * LoadMap::wTile;
    const int distance = getDistance(x, y, toX, toY);
    if (distance < near)
        vMax = vTam - 1;
    else if (distance <= far)
        Maxspeed = vTam;
    // Taking 1 from a speed of 1 would leave 0 and halt it on the frames below.
    if (Maxspeed < 2) return;
    // These are the second frames of the three rows of walkFrames(), still + 2 for still = 1, 6
    // and 11. No row of standFrames() contains them.
    const bool isSettingFeet = frameMount == 3 || frameMount == 8 || frameMount == 13;
    vMax = Maxspeed - isSettingFeet;
}

void EscortedMonster::paintFigure(mGraphics& g, int xwater) {
    // Indexed by gait() without a check, so a new gait needs an entry here.
    constexpr int shadowLift[] = {-11, -7, -7}; // by gait
    Ref<mImage> figure = picture();
    // Set before the frozen case returns: a frozen one can still be focused although its figure is
    // not drawn here, but one without a picture can't.
    canFocusMon = bool(figure);
    if (!figure || isDongBang) return;
    yEffAuto = hOne / 2;
    // xwater shifts the shadow and the ripples, not the figure.
    if (!isWater) paintShadow(g, x + xwater, y + shadowLift[gait()] - ysai);
    paintFrame(g, figure, frameMount, x, y + dyWater - ysai - dy,
               Direction == DIR_RIGHT ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE);
    if (isWater) paintRipples(g, x + xwater, y + dyWater - 8);
}

void EscortedMonster::paintOwner(mGraphics& g, const std::string& name, int nameLift) const {
    const int melted = isDongBang ? 0 : 5;
    mFont::tahoma_7_white.drawString(g, name, x, y + melted - hOne - nameLift, mFont::CENTER, Clip::On);
}

// --- animals of a caravan ---

bool Monstervantieu::isMonsterVantieuTrang() const {
    return catalogyMonster == ID_TEMPLATE_LUA_TRANG || catalogyMonster == ID_TEMPLATE_LAC_DA_TRANG ||
           catalogyMonster == ID_TEMPLATE_BO_TRANG || catalogyMonster == ID_TEMPLATE_VOI_TRANG;
}

bool Monstervantieu::isMonsterVantieuDen() const {
    return catalogyMonster == ID_TEMPLATE_LUA_DEN || catalogyMonster == ID_TEMPLATE_LAC_DA_DEN ||
           catalogyMonster == ID_TEMPLATE_BO_DEN || catalogyMonster == ID_TEMPLATE_VOI_DEN;
}

EscortedMonster::Gait Monstervantieu::gait() const {
    switch (catalogyMonster) {
    case ID_TEMPLATE_LAC_DA_TRANG:
    case ID_TEMPLATE_LAC_DA_DEN: return CAMEL;
    case ID_TEMPLATE_BO_TRANG:
    case ID_TEMPLATE_BO_DEN:
    case ID_TEMPLATE_VOI_TRANG:
    case ID_TEMPLATE_VOI_DEN: return OX;
    // Both LUA kinds end up here, as does any kind not named above.
    default: return DONKEY;
    }
}

void Monstervantieu::update() {
    EscortedMonster::update();
    // What hangs on it runs at double speed.
    updateDataEffect();
    updateDataEffect();
}

void Monstervantieu::paint(mGraphics& g) {
    constexpr int lift = 8;
    paintDataEff_Top(g, x, y);
    paintFigure(g, Direction == DIR_RIGHT ? -2 : Direction == DIR_LEFT ? 2 : 0);
    paintDataEff_Bot(g, x, y);
    // Comes after paintFigure(), whose call of picture() sets the hOne that places the name.
    paintOwner(g, nameowner, lift);
    MainMonster::paint(g);
}

// --- maidens ---

void Minuong::paint(mGraphics& g) {
    constexpr int lift = 13;
    paintFigure(g, Direction == DIR_RIGHT ? 2 : Direction == DIR_LEFT ? -2 : 0);
    paintOwner(g, nameowner.empty() ? name : nameowner, lift);
    MainMonster::paint(g);
}

} // namespace duskhold
