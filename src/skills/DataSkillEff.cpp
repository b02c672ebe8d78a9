/*
 * Runs and draws animations whose frames and picture may arrive late. Each use goes through
 * loadData or picture, which ask the wardrobe for clothes and GameData for the rest. For those
 * that run on their own, update counts ticks in f and copies the matching frame number to Frame,
 * which the short paint methods then draw. Clothes are drawn with a frame number that the caller
 * chooses. An ended effect only sets wantDetroy and leaves the removal to its owner.
 */
#include "skills/DataSkillEff.h"

#include "platform/CRes.h"
#include "platform/PerTab.h"
#include "platform/mSystem.h"
#include "skills/EffectCache.h"
#include "skills/GameData.h"

#include <algorithm>

namespace duskhold {

namespace {
// The null stands for packaged animations: only pictures are looked for in the package, and frames
// have to come by request or through receiveClothes.
PerTab<EffectCache> wardrobe = [] {
    return EffectCache({DataSkillEff::CLOTHES, "/imgDataEff/", nullptr, PieceAnimation::readAttached});
};
} // namespace

Ref<DataSkillEff> DataSkillEff::clothes(int id) {
    auto worn = make<DataSkillEff>(CLOTHES, id);
    // Called to start the loading; the result doesn't matter, since the object is returned even
    // while its frames are missing.
    worn->loadData();
    return worn;
}

bool DataSkillEff::receiveClothes(int id, ByteView picture, ByteView data) {
    return wardrobe().receive(id, picture, data);
}
void DataSkillEff::removeIdle() { wardrobe().removeIdle(); }
void DataSkillEff::removeAll() { wardrobe().removeAll(); }

DataSkillEff::DataSkillEff(ByteView data, int id, int dxx, int dyy)
    : idEff(id), animation(PieceAnimation::readAttached(data)), dxx(dxx), dyy(dyy) {}

DataSkillEff::DataSkillEff(ByteView data, int id, int dxx, int dyy, int64_t timelive, int typemove)
    : DataSkillEff(data, id, dxx, dyy) {
    this->timelive = timelive;
    isremovebyTime = true;
    Typemove = typemove;
}

DataSkillEff::DataSkillEff(int id, int x, int y) : idEff(id), x(x), y(y), isremovebyFrame(true) {}

bool DataSkillEff::loadData() {
    // Once found, the animation is held here and not looked up again. The picture is asked for at
    // each use, which also keeps the clothes' cache entry from going idle.
    if (!animation) animation = kind == CLOTHES ? wardrobe().animation(idEff) : GameData::getAnimation(idEff);
    return bool(animation);
}

Ref<mImage> DataSkillEff::picture() const {
    return kind == CLOTHES ? wardrobe().picture(idEff) : GameData::getImgIcon(idEff);
}

int DataSkillEff::bottom(int frame) const {
    // Starting at 0 keeps the result from going negative: pieces that end at -10 and 6 give 6, and
    // a frame wholly above its place gives 0.
    int lowest = 0;
    if (!animation) return lowest;
    for (const PieceFrames::Piece& piece : animation->frames.frame(frame))
        lowest = std::max(lowest, piece.dy + animation->frames.regionOf(piece).h);
    return lowest;
}

// --- running ---

void DataSkillEff::update() {
    const int64_t now = mSystem::currentTimeMillis();
    // Its time runs while it waits for its animation too: until then it may hold its owner in place.
    if (isremovebyTime && timelive < now) wantDetroy = true;
    if (!loadData()) {
        constexpr int patience = 250; // ticks; what happens once is stale after them
        if (isremovebyFrame && ++ticksWaited > patience) wantDetroy = true;
        return;
    }
    // With a length of 10, ticks 1 to 9 each set a frame and tick 10 ends the pass. Frame then
    // keeps its last value until f is back in that range.
    if (++f >= animation->length()) endPass(now);
    if (f >= 1 && f < animation->length()) Frame = animation->frameAt(f);
}

void DataSkillEff::endPass(int64_t now) {
    if (isremovebyFrame) wantDetroy = true;
    // One that ends by time starts over at once, until update finds its time past.
    if (isremovebyTime) {
        f = 0;
    } else if (now - lasttime > loop * 1000) {
        f = 0;
        lasttime = now;
        loop = CRes::random(1, 8);
    }
}

// --- drawing ---

void DataSkillEff::paint(mGraphics& g, int x, int y, int frame, bool isMirrored, bool isBehind) const {
    if (!animation) return;
    const PieceFrames& frames = animation->frames;
    for (const PieceFrames::Piece& piece : frames.frame(frame))
        if (piece.isBehind == isBehind) frames.paint(g, picture(), piece, x + dxx, y + dyy, isMirrored);
}

void DataSkillEff::paintBottom(mGraphics& g, int x, int y, int frame, bool isMirrored) const {
    paint(g, x, y, frame, isMirrored, true);
}
void DataSkillEff::paintTop(mGraphics& g, int x, int y, int frame, bool isMirrored) const {
    paint(g, x, y, frame, isMirrored, false);
}

// Takes the pieces marked as behind, while the overload with a frame number takes those in front.
// The short paintBottom is swapped in the same way, so the overloads can't stand in for each
// other.
void DataSkillEff::paintTop(mGraphics& g, int x, int y) const {
    constexpr int crownedAura = 94, firstOfCrown = 24, lastOfCrown = 33; // regions
    if (!animation) return;
    const PieceFrames& frames = animation->frames;
    for (const PieceFrames::Piece& piece : frames.frame(Frame)) {
        if (!piece.isBehind) continue;
        const bool isCrown = idEff == crownedAura && piece.region >= firstOfCrown && piece.region <= lastOfCrown;
        // The crown hangs on its own height if one is set: with crownAnchorY 80, y 100 and dyy 2
        // it is drawn at 82, the rest at 102.
        frames.paint(g, picture(), piece, x + dxx, (isCrown ? crownAnchorY.value_or(y) : y) + dyy);
    }
}
void DataSkillEff::paintBottom(mGraphics& g, int x, int y) const { paint(g, x, y, Frame, false, false); }

} // namespace duskhold
