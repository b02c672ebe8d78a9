#pragma once

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/CRes.h"
#include "skills/EffectEnd.h"
#include "skills/EffectSkillTable.h"
#include "skills/FrameImage.h"
#include "world/MainObject.h"

#include <algorithm>
#include <utility>

// What the families of skill effects look around, set things off and draw with.
namespace duskhold::spell {

using Spell = EffectSkill;
using Row = EffectSkillRow;
using End = EffectEnd;

// What turns, or flies slowly, is placed in thousandths of a pixel.
constexpr int fine = 1000;
constexpr int middle = mGraphics::HCENTER | mGraphics::VCENTER, standing = mGraphics::HCENTER | mGraphics::BOTTOM;
constexpr int hardShake = 103; // LoadMap::timeVibrateScreen

inline Ref<FrameImage> sheet(int picture) { return make<FrameImage>(picture); }
// As data of a row: the pictures of an effect.
template <int body, int extra = -1, int third = -1> void setSheets(Spell& effect) {
    effect.fraImgEff = sheet(body);
    if (extra >= 0) effect.fraImgSubEff = sheet(extra);
    if (third >= 0) effect.fraImgSub2Eff = sheet(third);
}

inline void burst(int type, int x, int y) { GameScreen::addEffectEndKill(type, x, y); }
inline void shake(int ticks) { LoadMap::timeVibrateScreen() = ticks; }

inline bool isThere(const Ref<MainObject>& object) { return object && !object->isRemove && !object->isStop; }
inline bool isAlive(const Ref<MainObject>& object) {
    return isThere(object) && object->Action != MainObject::AC_DIE;
}
inline int middleOf(const MainObject& object) { return object.y - object.hOne / 2; }

inline int tileAt(int x, int y) { return GameCanvas::loadmap()->getTile(x, y); }
inline bool isBlocked(int x, int y) {
    const int tile = tileAt(x, y);
    return tile == LoadMap::T_MAP_STAND || tile == LoadMap::T_MAP_NULL;
}

// Calls each(object, hit) for all targets that are on the map.
template <class Each> void eachTarget(const Spell& effect, Each each) {
    for (const Ref<Object_Effect_Skill>& hit : effect.vecObjBeKill) {
        if (!hit) continue;
        if (Ref<MainObject> object = MainObject::get_Object(hit->ID, hit->tem)) each(*object, *hit);
    }
}

inline void aimAtFeet(Spell& effect) {
    effect.toX = effect.objBeKillMain->x;
    effect.toY = effect.objBeKillMain->y;
}

// Half the target's height, and a quarter of it.
inline int half(const Spell& effect) { return effect.objBeKillMain ? effect.objBeKillMain->hOne / 2 : 0; }
inline int quarter(const Spell& effect) { return half(effect) / 2; }

inline void endAt(Spell& effect, int tick) {
    if (effect.f >= tick) effect.removeEff();
}
inline void endInTime(Spell& effect) { endAt(effect, effect.fRemove); }

// Of EffectSkillRow::PASSED_ON: ends, and sets off another effect on each target, which carries the hit.
template <int type> void passOn(Spell& effect) {
    if (effect.objKill)
        for (const Ref<Object_Effect_Skill>& hit : effect.vecObjBeKill)
            GameScreen::addEffectKillSubTime(type, effect.objKill->ID, effect.objKill->typeObject, {hit}, 0, 0);
    effect.removeEff();
}

// Whether what comes in bursts begins another one: it lasts for timeRemove, and nobody sees it off the screen.
inline bool isRepeated(const Spell& effect, int64_t last) {
    return !effect.isStop && GameCanvas::timeNow() - effect.time < last;
}

// Draws the frames again and again; the frame is counted on by the caller.
inline void paintLoop(mGraphics& g, const Ref<FrameImage>& sheet, int index, int x, int y, int transform = 0,
                      int anchor = middle) {
    if (sheet && sheet->nFrame > 0) sheet->drawFrameEffectSkill(index % sheet->nFrame, x, y, transform, anchor, g);
}
// Draws the frames once; then the last one stays.
inline void paintOnce(mGraphics& g, const Ref<FrameImage>& sheet, int index, int x, int y, int transform = 0,
                      int anchor = middle) {
    if (sheet) sheet->drawFrameEffectSkill(index, x, y, transform, anchor, g);
}
// An effect that is one picture at its place.
template <int ticksPerFrame> void paintPicture(const Spell& effect, mGraphics& g) {
    paintLoop(g, effect.fraImgEff, effect.f / ticksPerFrame, effect.x, effect.y);
}
// Turns a picture this way and that, as a flame flickers.
inline int flicker(int tick) { return tick * 7 % 5 < 2 ? mGraphics::TRANS_MIRROR : mGraphics::TRANS_NONE; }

inline void addLine(mGraphics& g, int x0, int y0, int x1, int y1, int color) {
    g.totalLine.push_back({x0, y0, x1, y1, color});
}

} // namespace duskhold::spell
