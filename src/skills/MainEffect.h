#pragma once

#include "platform/Object.h"

#include <cstdint>
#include <vector>

namespace duskhold {

class FrameImage;
class MainObject;
class mGraphics;

// A short-lived picture in a list that updates it once a tick and drops it when it has ended.
class MainEffect : public Object {
public:
    int typeEffect = 0; // EffectSkill::EFF_..., EffectEnd::END_...
    int timeRemove = 0; // milliseconds; 0 where the effect ends by its ticks
    int levelPaint = 0; // -1: under the objects of the map, else over them
    int Direction = 0;  // as of a MainObject

    // Map pixels; speeds are map pixels per tick.
    int x = 0, y = 0, vx = 0, vy = 0;
    int toX = 0, toY = 0;
    int vMax = 0, hOne = 0;

    int f = 0, subf = 0; // ticks lived
    int fRemove = 0;     // ticks to live
    int frame = 0;
    std::vector<int8_t> nFrame; // sequence of frames

    // Whom it belongs to. It stays good when that one has left the map.
    Ref<MainObject> objBeKillMain;
    Ref<FrameImage> fraImgEff, fraImgSubEff, fraImgSub2Eff;

    bool isRemove = false; // ended: the lists of the map drop it,
    bool isStop = false;   // and those of floating numbers and of menus

    virtual void paint(mGraphics&) {}
    virtual void update() { x += vx, y += vy; }
    // Names the object that it comes from.
    virtual void setObjFrom(int, int) {}
    virtual void setTimeRemove(int) {}

    // Whether a point lies in the camera's view, or at most (w, h) outside.
    static bool isInScreen(int x, int y, int w, int h);
};

} // namespace duskhold
