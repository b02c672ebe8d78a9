#pragma once

#include "platform/mImage.h"
#include "skills/PieceAnimation.h"

#include <cstdint>
#include <optional>

namespace duskhold {

class mGraphics;

// An animation that the server describes. Each frame is put together from pieces of one picture; some lie behind
// whoever wears it, the others in front of him.
class DataSkillEff : public Object {
public:
    // Kinds under which the server and the records know animations: those that run on their own, and clothes.
    static constexpr int EFFECT = 112, CLOTHES = 113;

    // The animated clothes with this id, with their frames if these are there.
    static Ref<DataSkillEff> clothes(int id);
    // Takes clothes that the server sent. False when nobody waits for them or they are no use.
    static bool receiveClothes(int id, ByteView picture, ByteView data);
    // Drops the pictures of clothes that nobody has drawn for five minutes.
    static void removeIdle();
    static void removeAll();

    DataSkillEff(int kind, int id) : idEff(id), kind(kind) {}
    // One that runs until its owner drops it. Without data it waits for them. (dxx, dyy) moves its pieces.
    DataSkillEff(ByteView data, int id, int dxx, int dyy);
    // One that does something to its owner until a moment in milliseconds since 1970.
    DataSkillEff(ByteView data, int id, int dxx, int dyy, int64_t timelive, int typemove);
    // One that runs once, at a place on the map.
    DataSkillEff(int id, int x, int y);

    // Whether it can be drawn. While it can't, asking makes it load.
    bool isLoaded() { return loadData() && picture(); }
    int frames() const { return animation ? static_cast<int>(animation->frames.frames.size()) : 0; }
    // How far a frame reaches below its place, logical pixels; 0 without a frame.
    int bottom(int frame) const;

    // The pieces behind and in front. A number without a frame draws nothing.
    void paintBottom(mGraphics& g, int x, int y, int frame, bool isMirrored) const;
    void paintTop(mGraphics& g, int x, int y, int frame, bool isMirrored) const;

    // --- those that run on their own ---
    // One tick.
    void update();
    // The frame that is on now: first the pieces that lie under the object or the place, then those over it.
    void paintTop(mGraphics& g, int x, int y) const;
    void paintBottom(mGraphics& g, int x, int y) const;

    // What it does to its owner: it can't move, isn't painted, or is invisible.
    enum Move { MOVE_FREE = 0, MOVE_LOCKED = 1, MOVE_HIDDEN = 2, MOVE_INVISIBLE = 17 };
    bool lockmoveByeffAuto() const { return Typemove == MOVE_LOCKED; }
    // True when the owner can't be painted.
    bool CanpaintByeffauto() const { return Typemove == MOVE_HIDDEN; }
    bool isTanghinhbyEffauto() const { return Typemove == MOVE_INVISIBLE; }

    int idEff = 0;
    int x = 0, y = 0;        // map pixels, for one that has a place of its own
    bool wantDetroy = false; // it has ended; its owner drops it
    int64_t timelive = 0;    // when that is, if it ends by time
    bool isremovebyTime = false, isremovebyFrame = false;
    std::optional<int> crownAnchorY; // height of the crown, on the aura that has one

private:
    bool loadData();
    Ref<mImage> picture() const;
    void paint(mGraphics& g, int x, int y, int frame, bool isMirrored, bool isBehind) const;
    void endPass(int64_t now);

    int kind = EFFECT;
    Ref<PieceAnimation> animation; // empty until it is there
    int dxx = 0, dyy = 0;
    int Typemove = MOVE_FREE;
    int f = 0;            // ticks of the running pass
    int Frame = 0;        // the one that is on now
    int loop = 0;         // seconds until the next pass,
    int64_t lasttime = 0; // from this moment on
    int ticksWaited = 0;  // for its animation
};

} // namespace duskhold
