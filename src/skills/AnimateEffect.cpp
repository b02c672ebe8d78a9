/*
 * Simulates falling weather around the camera and paints it. The constructor fills a list of
 * pieces, update() moves them and gives those that went away a new random place, and paint() shows
 * the ones in sight. Once the effect is stopped, pieces that go away are dropped until isOver()
 * holds. THIEN_THACH keeps no pieces and starts effects on the game screen instead. The wind is
 * shared by the tab's weather and changes in updateWind(), not in update().
 */
#include "skills/AnimateEffect.h"

#include "app/GameCanvasMeasures.h"
#include "app/MainScreen.h"
#include "game/GameScreen.h"
#include "platform/CRes.h"
#include "platform/PerTab.h"
#include "platform/mGraphics.h"
#include "skills/EffectSkill.h"

#include <algorithm>
#include <optional>

namespace duskhold {

namespace {

constexpr int fine = 10; // places are in tenths of a pixel

// What falls, by type.
struct Kind {
    const char* picture; // frames stacked downwards
    int width, height;   // of a frame
    int sparseness;      // how much more room a piece has than a raindrop
    int sizes;           // how many there are
    int looks;           // how many rows of the picture a piece may show
};
constexpr Kind kinds[] = {
    {nullptr, 0, 0, 1, 4, 20},        // RAIN
    {"/efleaf.img", 16, 10, 3, 4, 4}, // FALLING_LEAVES
    {"/efsnow.img", 7, 7, 2, 3, 6},   // SNOW
    {"/efhoa.img", 10, 10, 1, 3, 20}, // FALLING_FLOWER
    {nullptr, 0, 0, 12, 4, 20},       // THIEN_THACH
};
// Clamped because the constructor looks up the kind before it rejects unknown types.
const Kind& kindOf(int type) { return kinds[std::clamp<int>(type, 0, std::size(kinds) - 1)]; }

// All weather of a tab has the same wind.
struct Wind {
    static constexpr int atRest = 5;
    int wind = atRest;
    int countWind = 0; // ticks left of a gust
    std::optional<int> dirWind;

    // Tenths of a pixel per move. The direction is drawn on first use and then kept; at rest,
    // direction -1 gives -5.
    int push() {
        if (!dirWind) dirWind = CRes::random_Am_0(2);
        return wind * *dirWind;
    }
};
PerTab<Wind> air;

// A number below 0 says how dense the weather is.
int piecesOf(int number, const Kind& kind) {
    // For example, -2 picks 1200 and snow doubles it, so a view of 480 by 300 gets 144000 / 2400 =
    // 60 pieces.
    constexpr int room[] = {1600, 1200, 600, 400}; // square pixels for a raindrop
    constexpr int most = 2000;
    if (number > 0) return std::min(number, most);
    if (number == 0 || number < -4) return 10;
    return GameCanvas::w() * GameCanvas::h() / (kind.sparseness * room[-number - 1]);
}

} // namespace

AnimateEffect::AnimateEffect(int type, bool isStart, int number, int timeLimit)
    : type(type), number(piecesOf(number, kindOf(type))),
      timeEnd(timeLimit > 0 ? GameCanvas::timeNow() + timeLimit * int64_t{1000} : 0) {
    if (type < RAIN || type >= CLOUD) stop(); // nobody has seen a cloud here yet
    if (isStop || type == THIEN_THACH) return;
    const Kind& kind = kindOf(type);
    if (kind.picture) imgEffect = mImage::createImage(kind.picture);
    const Camera& view = MainScreen::cameraMain();
    // The member, not the parameter, which may be a negative density.
    list.resize(std::max(this->number, 0));
    for (Particle& piece : list) {
        rndPos(piece);
        if (isStart) piece.y = fine * (view.yCam - 2 * GameCanvas::h() + CRes::random(2 * GameCanvas::h()));
        piece.h = CRes::random(kind.sizes);
        piece.dis = CRes::random(kind.looks);
        piece.v = CRes::random(-1, 1);
    }
}

void AnimateEffect::rndPos(Particle& piece) const {
    const Camera& view = MainScreen::cameraMain();
    piece.x = fine * (view.xCam - GameCanvas::hw() + CRes::random(2 * GameCanvas::w()));
    piece.y = fine * (view.yCam - GameCanvas::hh() + CRes::random(2 * GameCanvas::h()));
    piece.h = type == RAIN ? CRes::random(1, 5) : CRes::random(kindOf(type).sizes);
}

bool AnimateEffect::isAway(const Particle& piece) const {
    const Camera& view = MainScreen::cameraMain();
    const int x = piece.x / fine - view.xCam, y = piece.y / fine - view.yCam, hw = GameCanvas::hw();
    // The lower limit grows with piece.h: where GameCanvas::h() is 300 and hh() is 150, it is 300
    // for 1 and 400 for 3.
    return x < -hw || x > GameCanvas::w() + hw || y < -hw ||
           y > GameCanvas::h() + GameCanvas::hh() - 200 + 50 * piece.h;
}

void AnimateEffect::move(Particle& piece) const {
    const int push = air().push();
    switch (type) {
    case RAIN:
        piece.x += push - 2 * piece.h + 8;
        piece.y += 12 * piece.h + 24;
        break;
    case FALLING_LEAVES:
        piece.x += push + 10 * piece.v;
        piece.y += 15;
        if (CRes::random(6) == 0) piece.dis = CRes::random(kindOf(type).looks); // it flutters
        break;
    case SNOW:
        piece.x += push + 2 * piece.h + 2;
        piece.y += 3 * piece.h + 12;
        break;
    case FALLING_FLOWER:
        piece.x += push + 2 * piece.h + 2;
        piece.y += 5 * piece.h + 10;
        // Counts through 20 steps, of which row() turns each ten into one row of the picture for
        // large flowers.
        piece.dis = (piece.dis + 1) % kindOf(type).looks;
        break;
    }
}

void AnimateEffect::update() {
    if (timeEnd > 0 && GameCanvas::timeNow() > timeEnd) stop();
    // Here number is a chance, not an amount: 25 starts an effect in about one update of ten.
    if (type == THIEN_THACH && !isStop && CRes::random(250) < number)
        GameScreen::addEffectKill(EffectSkill::EFF_SERVER_THIEN_THACH, 0, 0, 0, 0, CRes::random(1, 3));
    // The test also moves the pieces. One that is away gets a new place while the effect runs,
    // which keeps the count, and is removed after the stop.
    std::erase_if(list, [&](Particle& piece) {
        move(piece);
        // Snow lingers.
        if (!isAway(piece) || (type == SNOW && CRes::random(40) != 0)) return false;
        if (!isStop) rndPos(piece);
        return isStop;
    });
}

// THIEN_THACH has an empty list from the start, so only the stop ends it.
bool AnimateEffect::isOver() const { return list.empty() && (isStop || type != THIEN_THACH); }

// countWind drops with each call, so calling this per effect instead of once per tick would
// shorten the gusts.
void AnimateEffect::updateWind() {
    Wind& now = air();
    const int tick = GameCanvas::gameTick();
    if (tick % 6 == 3 && now.wind == Wind::atRest && CRes::random(15) == 0) {
        now.wind = Wind::atRest + CRes::random(20);
        now.countWind = 50 + CRes::random(100);
    }
    if (now.countWind > 0) --now.countWind;
    // After the gust the wind fades by 1 every fourth tick: from 15 back to 5 takes about 40
    // ticks.
    if (now.countWind == 0 && now.wind > Wind::atRest && tick % 4 == 2) --now.wind;
}

// --- drawing ---

void AnimateEffect::paint(mGraphics& g) {
    const Camera& view = MainScreen::cameraMain();
    const Kind& kind = kindOf(type);
    GameCanvas::resetTrans(g);
    // Pieces hold map positions, so the camera's position is taken off here.
    g.translate(-view.xCam, -view.yCam);
    g.setColor(0xDDDDDD);
    for (const Particle& piece : list) {
        const int x = piece.x / fine, y = piece.y / fine;
        if (x <= view.xCam || x >= view.xCam + GameCanvas::w() || y <= view.yCam) continue;
        if (type == RAIN)
            g.fillRect(x, y, 1, piece.h + 2);
        else
            g.drawRegion(imgEffect, 0, row(piece) * kind.height, kind.width, kind.height, 0, x, y,
                         mGraphics::HCENTER | mGraphics::VCENTER);
    }
}

int AnimateEffect::row(const Particle& piece) const {
    // For the other types dis is the row itself. A flower of size 0 shows row 3, one of size 1 row
    // 2, and a larger one row 0 or 1.
    if (type != FALLING_FLOWER) return piece.dis;
    // Small ones keep a row of their own, large ones open and close.
    return piece.h < 2 ? 3 - piece.h : piece.dis / 10;
}

} // namespace duskhold
