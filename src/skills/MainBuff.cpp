/*
 * Runs and draws the buffs on an object, each with one of two clocks: those of items end at
 * timebuff, those of skills once timeOff has passed since timeBegin. update moves the sparks,
 * lines or frames and sets isRemove, after which neither update nor paint does anything. paint in
 * turn feeds update, as it notes the position from which the next lines of BUFF_CRAZY rise.
 */
#include "skills/MainBuff.h"

#include "app/GameCanvasMeasures.h"
#include "game/GameScreen.h"
#include "items/Item.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "skills/EffectSkill.h"
#include "skills/FrameImage.h"
#include "world/Player.h"

namespace duskhold {

namespace {

constexpr int centre = mGraphics::HCENTER | mGraphics::VCENTER;
constexpr int64_t second = 1000; // milliseconds

// Their pictures, by type; -1 for none. That of BUFF_HEAD depends on its mark.
constexpr int pictures[] = {88, 89, 88, 89, -1, 88, 89, 88, 89, -1, -1, 149, 147, 146, 148};

// The mark over the head that sparkles; all others jump about.
constexpr int sparklingMark = 3;

// Nine steps at three ticks a frame: frBuff runs from 0 to 8 and shows frames 0 to 2.
constexpr int stepsOfItem = 9, ticksPerFrame = 3;

// Relies on the item types having consecutive numbers.
bool isOfItem(int type) { return type >= MainBuff::EFF_BUFF_GOLD && type <= MainBuff::EFF_BUFF_HUTHP; }

} // namespace

MainBuff::MainBuff(int type, int seconds) : typeBuff(type) {
    settimebuff(seconds);
    if (isOfItem(type)) fraImage = make<FrameImage>(pictures[type]);
}

// A type outside 0 to BUFF_CRAZY, so BUFF_PET too, starts out as removed, and `pictures` isn't
// read for it.
MainBuff::MainBuff(int type, int milliseconds, int typeSub)
    : typeBuff(type), typeSub(typeSub), timeBegin(GameCanvas::timeNow()), timeOff(milliseconds),
      isPaintLast(type == BUFF_HEAD || type == BUFF_CRAZY), isRemove(type < 0 || type > BUFF_CRAZY),
      framebegin(CRes::random(stepsOfItem)) {
    if (type == BUFF_HEAD) {
        constexpr int sparkles = 81, marks = 80, sparks = 3;
        const bool isSparkling = typeSub == sparklingMark;
        fraImage = make<FrameImage>(isSparkling ? sparkles : marks);
        // The sheet of marks leaves out the sparkling one, so later marks move down by one: mark 4
        // becomes 3, and its frames start at 3 * 3 = 9.
        framebegin = isSparkling ? 0 : typeSub - (typeSub > sparklingMark);
        for (int i = 0; i < sparks; ++i) addSpark();
    } else if (!isRemove && pictures[type] >= 0) {
        fraImage = make<FrameImage>(pictures[type]);
    }
}

MainBuff::~MainBuff() = default;

void MainBuff::settimebuff(int seconds) { timebuff = mSystem::currentTimeMillis() + seconds * second; }

// --- one tick ---

void MainBuff::update() {
    constexpr int ticksPerCheck = 10, sparkTicks = 2;
    if (isRemove) return;
    if (typeBuff == BUFF_CRAZY) {
        if (GameCanvas::gameTick() % 2 == 0) create_Line_NHANBAN_LV2();
        for (MovingLine& line : lines) line.update();
        std::erase_if(lines, [](const MovingLine& line) { return line.f >= line.fRe; });
    } else if (typeBuff == BUFF_HEAD) {
        if (CRes::random(2) == 0) addSpark();
        for (Particle& spark : sparks) spark.update();
        std::erase_if(sparks, [](const Particle& spark) { return spark.f > sparkTicks; });
    } else if (isOfItem(typeBuff)) {
        // Wraps from 8 back to 0.
        frBuff = (frBuff + 1) % stepsOfItem;
        if (mSystem::currentTimeMillis() > timebuff) isRemove = true;
    }
    // The types of items lie above BUFF_PET and are left out, as timebuff ends them.
    const bool isOver = typeBuff <= BUFF_PET && GameCanvas::timeNow() - timeBegin > timeOff;
    // Looked at in every tenth tick only, so a buff can outlast timeOff by up to nine ticks.
    if (isOver && GameCanvas::gameTick() % ticksPerCheck == 0) isRemove = true;
    // New information replaces the old as a whole; while none has come, the old stays.
    if (!minfotam.empty()) minfo = std::exchange(minfotam, {});
}

void MainBuff::addSpark() {
    Particle spark{.x = CRes::random_Am_0(16), .y = CRes::random_Am_0(10)};
    if (typeSub == sparklingMark) {
        spark.vx = CRes::random_Am_0(3);
        spark.vy = CRes::random_Am_0(2);
    }
    sparks.push_back(spark);
}

// Short lines rise fast and not far, long ones slowly.
void MainBuff::create_Line_NHANBAN_LV2() {
    struct Rise {
        int longest, ticks, speed;
    };
    constexpr Rise rises[] = {{5, 16, -2}, {8, 12, -4}, {11, 9, -5}};
    for (int count = CRes::random(1, 4); count > 0; --count) {
        const int length = CRes::random(3, 12);
        // The first row that is long enough wins: length 4 rises for 16 ticks at -2, length 10 for
        // 9 ticks at -5. The last row has to cover the longest length drawn above, or there is no
        // row to read.
        const Rise& rise = *std::ranges::find_if(rises, [&](const Rise& rise) { return length <= rise.longest; });
        MovingLine line;
        // Starts near the spot where paintLines last drew, not at a position of its own.
        line.x0 = line.x1 = x1000 + CRes::random_Am_0(15);
        line.y0 = y1000 - CRes::random_Am_0(10);
        line.y1 = line.y0 - length;
        line.vy = rise.speed;
        line.fRe = rise.ticks;
        line.is2Line = CRes::random(5) == 0;
        line.idColor = CRes::random(3);
        line.Rec_h = CRes::random(4, 7);
        lines.push_back(line);
    }
}

// --- drawing ---

void MainBuff::paint(mGraphics& g, int x, int y) {
    if (isRemove) return;
    if (typeBuff == BUFF_CRAZY) return paintLines(g, x, y);
    // Also keeps the division by nFrame below from meeting a zero.
    if (!fraImage || fraImage->nFrame < 1) return;
    auto draw = [&](int frame, int x, int y) {
        fraImage->drawFrameEffectSkill(frame, x, y, mGraphics::TRANS_NONE, centre, g);
    };
    // With framebegin 5, tick 100 and 3 frames: 105 / 3 = 35, and 35 % 3 = 2. The random start
    // keeps buffs of one type from moving in step.
    const int step = (framebegin + GameCanvas::gameTick()) / ticksPerFrame % fraImage->nFrame;
    switch (typeBuff) {
    case BUFF_PS_1:
    case BUFF_SUNG_1:
    case BUFF_PS_2:
    case BUFF_SUNG_2: return draw(step, x, y);
    case BUFF_HEAD:
        // A mark owns three frames in a row, and the spark's age picks one: mark 4 at age 1 shows
        // 9 + 1 = 10.
        for (const Particle& spark : sparks)
            draw(framebegin * 3 + spark.f % fraImage->nFrame, x + spark.x, y + spark.y);
        return;
    case EFF_BUFF_GOLD:
    case EFF_BUFF_AMOR:
    case EFF_BUFF_DAME:
    case EFF_BUFF_HUTHP: return draw(frBuff / ticksPerFrame, x, y - 2);
    // Three frames run 2, 1, 0. A step of 3 would give -1, for which drawFrameEffectSkill takes
    // the last frame.
    default: return draw(2 - step, x, y); // backwards
    }
}

void MainBuff::paintLines(mGraphics& g, int x, int y) {
    // From the newest to the oldest, so older lines lie on top.
    for (auto line = lines.rbegin(); line != lines.rend(); ++line) {
        g.setColor(EffectSkill::colorStar[0].at(line->idColor));
        // Lines keep their own map position and don't follow the object; x and y only matter for
        // those still to come.
        g.fillRect(line->x0, line->y0, 1, line->Rec_h, Clip::On);
        if (line->is2Line) g.fillRect(line->x0 + 2, line->y0 + 1, 1, line->Rec_h, Clip::On);
    }
    x1000 = x;
    y1000 = y;
}

// --- those of an object ---

void MainBuff::setEffHead(int typeSub, int seconds, MainObject& object) {
    // The duration has to fit an int in milliseconds, which holds up to 2147483 seconds.
    object.addBuff(BUFF_HEAD, static_cast<int>(seconds * second), typeSub);
}

Ref<MainBuff> MainBuff::getBuff(int type, int typeSub) {
    if (!GameScreen::player()) return nullptr;
    // Type and mark must both match, so marks over the head are told apart by typeSub.
    for (const Ref<MainBuff>& buff : GameScreen::player()->vecBuff)
        if (buff->typeBuff == type && buff->typeSub == typeSub) return buff;
    return nullptr;
}

} // namespace duskhold
