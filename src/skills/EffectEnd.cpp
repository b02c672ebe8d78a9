/*
 * Runs one end effect by the row that its code selects in EffectEndTable. The constructor with six
 * arguments copies the row's life, layer and picture into the fields and then calls setUp; the
 * others delegate to it and change fields afterwards. After that, update counts f up from -1 and
 * lets the row act before it checks the life, and paint draws from the fields, by the row's
 * function or frame by frame.
 */
#include "skills/EffectEnd.h"

#include "app/GameCanvasMeasures.h"
#include "platform/CRes.h"
#include "skills/EffectAuto.h"
#include "skills/EffectEndTable.h"
#include "skills/FrameImage.h"
#include "skills/RowsByCode.h"

#include <algorithm>

namespace duskhold {

const EffectEndRow& EffectEndTable::row(int code) {
    constexpr int codes = EffectEnd::CODES;
    static const auto table = rowsByCode<codes, EffectEndRow>({pictures(), marks(), bursts(), sparks()});
    static const EffectEndRow none;
    return code >= 0 && code < codes ? table[code] : none;
}

EffectEnd::EffectEnd(int type, int x, int y) : EffectEnd(type, x, y, 0, 0, 0) {}

EffectEnd::EffectEnd(int type, Picture picture, int x, int y) : EffectEnd(type, x, y) {
    fraImgEff = make<FrameImage>(picture.id);
    fRemove = fraImgEff->nFrame;
}

EffectEnd::EffectEnd(int type, int x, int y, int direction, int levelPaint) : EffectEnd(type, x, y) {
    Direction = direction;
    this->levelPaint = levelPaint;
}

// setUp has already run here, so the time is added to what it stored: bind() leaves 2000, which
// makes that effect end two seconds after the given time.
EffectEnd::EffectEnd(int type, int x, int y, Until end) : EffectEnd(type, x, y) { timeEnd += end.time; }

EffectEnd::EffectEnd(int type, int x, int y, int xTo, int yTo, int num)
    : numEffReplace(num), row(EffectEndTable::row(type)) {
    typeEffect = type;
    this->x = x;
    this->y = y;
    toX = xTo;
    toY = yTo;
    f = -1;
    fRemove = row.life;
    levelPaint = row.isUnderObjects ? -1 : 0;
    if (row.image >= 0) fraImgEff = make<FrameImage>(row.image);
    if (row.setUp) row.setUp(*this);
}

void EffectEnd::update() {
    ++f;
    ++subf;
    if (row.update) row.update(*this);
    // A life of 6 shows f from 0 to 5; at 6 the row's update still runs, and then the effect goes.
    if (!row.endsItself && f >= fRemove) removeEff();
}

void EffectEnd::paint(mGraphics& g) {
    if (isRemove || isStop) return;
    if (row.paint)
        row.paint(*this, g);
    else if (fraImgEff && fraImgEff->nFrame > 0)
        paintFrame(g, fraImgEff, std::max(f, 0) / row.pace % fraImgEff->nFrame, x, y);
}

void EffectEnd::setMarkLife(int from, int to) {
    constexpr int shortest = 16, longest = 24;
    fRemove = GameCanvas::lowGraphic() ? CRes::random(shortest, longest + 1) : CRes::random(from, to);
}

void EffectEnd::paintFrame(mGraphics& g, const Ref<FrameImage>& sheet, int index, int x, int y, int transform) {
    if (sheet) sheet->drawFrameEffectSkill(index, x, y, transform, mGraphics::HCENTER | mGraphics::VCENTER, g);
}

} // namespace duskhold
