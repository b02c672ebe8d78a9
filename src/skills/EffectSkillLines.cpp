/*
 * Draws effects made of moving lines, drops and triangles: stars, power being gathered, blessings,
 * level-ups, cuts and marks on a copied character. Set-up or place functions fix the centre and
 * add the first shapes, update functions move them, drop the old ones and add new batches, and
 * paint functions only read them. Most centred shapes share ray, which needs x1000 and y1000 to be
 * set first. Batches begin anew while isRepeated allows it; other effects end by ticks or with
 * their target. The table at the end joins these functions to skill codes.
 */
#include "app/GameCanvasMeasures.h"
#include "platform/mSound.h"
#include "skills/EffectSkillTools.h"
#include "world/Player.h"

namespace duskhold {

namespace {

using namespace spell;

// Lines stand in thousandths of a pixel around (x1000, y1000), and `idColor` is their colour, where nothing else
// is said.

// A line on the ray at this angle, from one distance to another, and as fast as that along it.
MovingLine ray(const Spell& effect, int angle, int from, int to, int speed) {
    // Angle 0 points up the screen. The place is the centre minus distance times sine and cosine
    // while the speed is added, so a positive speed shortens the distance and carries the line
    // inwards. From 30 to 20 at speed 5, it reaches 25 to 15 after one move.
    const int sin = CRes::sin(CRes::fixangle(angle)), cos = CRes::cos(CRes::fixangle(angle));
    return {.x0 = effect.x1000 - from * sin,
            .y0 = effect.y1000 - from * cos,
            .x1 = effect.x1000 - to * sin,
            .y1 = effect.y1000 - to * cos,
            .vx = speed * sin,
            .vy = speed * cos};
}
// The offsets are whole pixels, added after the division by `fine`. They serve to draw a second
// line beside the first, which makes it look thicker.
void addFine(mGraphics& g, const MovingLine& line, int right0 = 0, int down0 = 0, int right1 = 0) {
    addLine(g, line.x0 / fine + right0, line.y0 / fine + down0, line.x1 / fine + right1, line.y1 / fine,
            line.idColor);
}
void update(std::vector<MovingLine>& lines) {
    for (MovingLine& line : lines) line.update();
}

// --- a star, in triangles ---

void fillTriangle(mGraphics& g, std::array<std::array<int, 2>, 3> corners) {
    // The corners arrive by value, so sorting them by height leaves the caller's order alone.
    std::ranges::sort(corners, {}, [](const auto& corner) { return corner[1]; });
    const auto& [top, side, bottom] = corners;
    const auto xAt = [](const auto& from, const auto& to, int y) {
        // A level edge has no slope, and the interpolation would divide by zero; its end point is
        // taken instead.
        return to[1] == from[1] ? to[0] : from[0] + (to[0] - from[0]) * (y - from[1]) / (to[1] - from[1]);
    };
    for (int y = top[1]; y <= bottom[1]; ++y) {
        // One side is the long edge from top to bottom, the other changes edge at the middle
        // corner. With corners (0,0), (10,5) and (0,10), row 2 runs from x 0 to 4 and row 5 from 0
        // to 10.
        const int one = xAt(top, bottom, y), other = y < side[1] ? xAt(top, side, y) : xAt(side, bottom, y);
        g.fillRect(std::min(one, other), y, std::abs(one - other) + 1, 1);
    }
}

void setUpStar(Spell& effect) {
    effect.fRemove = CRes::random(5, 9);
    effect.x1000 = effect.toX * fine;
    effect.y1000 = effect.toY * fine;
    const auto corner = [&](int angle, int length) {
        const int a = CRes::fixangle(angle);
        return std::array{effect.x1000 + length * CRes::sin(a), effect.y1000 + length * CRes::cos(a)};
    };
    // Stores just the two outer corners; paintStar adds the centre as the third. Angles a few
    // degrees apart make a narrow spike.
    const auto addTriangle = [&](int angle, int otherAngle, int length, int longer) {
        const auto [x0, y0] = corner(angle, length);
        const auto [x1, y1] = corner(otherAngle, length + longer);
        effect.mTamgiac.push_back({x0, y0, x1, y1});
    };
    // Each round has its own range of angles, from 5, 65 and 125 degrees, and adds a spike with
    // its opposite. That makes six spikes around the star but three colours.
    for (int most : {55, 115, 175}) {
        const int angle = CRes::random(most - 50, most), other = angle + CRes::random_Am(4, 12);
        const int length = CRes::random(20, 30);
        addTriangle(angle, other, length, CRes::random_Am(3, 10));
        addTriangle(angle + 180, other + 180, length + CRes::random_Am(3, 10), CRes::random_Am(3, 10));
        effect.colorpaint.push_back(Spell::colorStar[0][CRes::random(3)]);
    }
}
void paintStar(const Spell& effect, mGraphics& g) {
    // Skipping odd game ticks makes the star flicker.
    if (GameCanvas::gameTick() % 2 != 0) return;
    const std::array centre{effect.x1000 / fine, effect.y1000 / fine};
    for (std::size_t i = 0; i < effect.mTamgiac.size(); ++i) {
        const auto& [x0, y0, x1, y1] = effect.mTamgiac[i];
        // Two triangles in a row belong to one colour, hence i / 2: triangles 4 and 5 use colour
        // 2. setUpStar must keep adding them in pairs.
        g.setColor(effect.colorpaint.at(i / 2));
        fillTriangle(g, {{centre, {x0 / fine, y0 / fine}, {x1 / fine, y1 / fine}}});
    }
}

// --- lines that a caster draws in, again and again ---

void drawIn(Spell& effect) {
    const auto& colors = Spell::colorStar[effect.indexColorStar];
    // Four ranges of angles with a line and its rough opposite in each give eight lines a call,
    // spread around the centre. paintRays counts on the same eight.
    for (int most : {40, 85, 130, 175}) {
        const int length = effect.yline > effect.xline ? CRes::random(effect.xline, effect.yline) : effect.xline;
        const int speed = CRes::random(effect.vMax, effect.vMax + 3);
        const int angle = CRes::random(most - 35, most), inner = CRes::random(13, 23);
        // Index 2 is favoured: half of the draws take it at once and a third of the others land on
        // it, two thirds in all.
        const int color = colors[CRes::random(2) == 0 ? 2 : CRes::random(3)];
        const bool isDouble = CRes::random(4) == 0;
        for (int a : {angle, angle + 180 + CRes::random_Am(2, 5)}) {
            MovingLine line = ray(effect, a, inner + length, inner, speed);
            line.is2Line = isDouble;
            line.idColor = color;
            effect.VecLine.push_back(line);
        }
    }
}
// Callers must set the centre and indexColorStar before this. The speed and lengths are stored
// before drawIn because it reads them, there and in later batches.
void beginDrawingIn(Spell& effect, int speed, int life) {
    constexpr int shortest = 10, longest = 20; // of the lines
    effect.vMax = speed;
    effect.fRemove = life;
    effect.xline = shortest;
    effect.yline = longest;
    drawIn(effect);
}

// From the middle of the caster to the hand that gathers the power, by Spell::LineIn and Direction.
void moveToHand(Spell& effect) {
    constexpr int hands[][4][2] = {{{-8, 20}, {8, 40}, {15, 20}, {-15, 20}},
                                   {{0, 45}, {0, 10}, {-16, 30}, {18, 30}},
                                   {},
                                   {{8, 25}, {5, 45}, {13, 35}, {-13, 35}},
                                   {{-15, 17}, {15, 33}, {3, 11}, {-3, 11}}};
    // A subType outside the table leaves the place as it is, and the empty third row shifts by
    // nothing. Direction is masked to 0 to 3 to stay within a row.
    if (effect.subType >= 0 && effect.subType < int(std::size(hands))) {
        const auto& [dx, dy] = hands[effect.subType][effect.Direction & 3];
        effect.x += dx;
        effect.y += dy;
    }
    // The shift changes effect.x and effect.y themselves, so a second call would move the effect
    // twice. The centre is then raised by half the caster's height, for which objKill must be set.
    effect.x1000 = effect.x * fine;
    effect.y1000 = (effect.y - effect.objKill->hOne / 2) * fine;
}
// The comparison serves as the palette index, 1 for SONGKIEM and 0 for the others. The first batch
// lasts only 2 ticks; updateCharge gives later ones more.
void setUpCharge(Spell& effect) {
    effect.indexColorStar = effect.objKill->clazz == MainObject::SONGKIEM;
    moveToHand(effect);
    beginDrawingIn(effect, 5, 2);
}
// For a charge at a given place: the hand is not looked up, the palette is random, and the last
// three arguments are not used.
template <int speed, int life> void placeCharge(Spell& effect, int, int, int) {
    effect.indexColorStar = CRes::random(2);
    effect.x1000 = effect.x * fine;
    effect.y1000 = effect.y * fine;
    beginDrawingIn(effect, speed, CRes::random(life, life + 2));
}
void updateCharge(Spell& effect) {
    update(effect.VecLine);
    if (effect.f < effect.fRemove) return;
    if (!isRepeated(effect, effect.timeRemove)) return effect.removeEff();
    // These lines do not expire one by one, so the whole batch is cleared. f must go back to 0
    // too, or the test above would let a new batch through in each tick.
    effect.VecLine.clear();
    effect.fRemove = CRes::random(4, 6);
    effect.f = 0;
    drawIn(effect);
}
// Only so many have a colour: around somebody who is held the later ones are black.
void paintRays(const Spell& effect, mGraphics& g) {
    std::size_t coloured = 8;
    // The line is copied, so turning it black does not touch the stored colour. A charge holds one
    // batch of eight and stays coloured; a hold adds eight each tick, and only its oldest eight
    // keep theirs.
    for (MovingLine line : effect.VecLine) {
        if (coloured > 0)
            --coloured;
        else
            line.idColor = 0;
        addFine(g, line);
        if (line.is2Line) addFine(g, line, 1, 0, 1);
    }
    g.drawlineGL();
}

// Somebody is held fast: the lines close in on him as long as that lasts.
void placeHold(Spell& effect, int seconds, int id, int tem) {
    constexpr int aboveFeet = 15;
    effect.objBeKillMain = MainObject::get_Object(id, tem);
    // Leaving early is enough when nobody is found: updateHold sees the empty objBeKillMain and
    // removes the effect.
    if (!effect.objBeKillMain) return;
    effect.setTimeRemove(seconds);
    effect.indexColorStar = CRes::random(2);
    effect.x1000 = effect.x * fine;
    effect.y1000 = (effect.y - aboveFeet) * fine;
    beginDrawingIn(effect, 5, CRes::random(4, 6));
}
void updateHold(Spell& effect) {
    constexpr int near = 240, tremble = 3;
    const Ref<MainObject>& held = effect.objBeKillMain;
    // The hold ends with the state of the held one, whether he is gone, freed or dead, not with a
    // count of ticks.
    if (!held || held->isRemove || !held->isno || held->hp < 1) {
        effect.isRemove = true;
        return;
    }
    update(effect.VecLine);
    // fRemove is the age limit of a single line here, not of the effect. Old lines leave while new
    // ones join, so the stream has no gaps.
    std::erase_if(effect.VecLine, [&](const MovingLine& line) { return line.f >= effect.fRemove; });
    drawIn(effect);
    const Ref<Player>& player = GameScreen::player();
    // The tremble depends on how near the player is to the held one, not to the caster.
    if (player && MainObject::getDistance(held->x, held->y, player->x, player->y) <= near) shake(tremble);
}

// --- drops that a caster draws in ---

void drawDropsIn(Spell& effect) {
    // The drops stand 45 degrees apart, so a random first angle below 45 covers every turn of the
    // ring. Radius, speed and life belong together: moves of 4, 4.8, 5.76, 6.9 and 8.3 pixels add
    // up to almost 30 in five ticks.
    constexpr int drops = 8, radius = 30, speed = 4;
    const int first = CRes::random(45);
    for (int i = 0; i < drops; ++i) {
        const MovingLine way = ray(effect, first + i * 360 / drops, radius, 0, speed);
        effect.VecEff.push_back({.x = way.x0, .y = way.y0, .vx = way.vx, .vy = way.vy});
    }
}
void setUpDropsIn(Spell& effect) {
    effect.fRemove = 5;
    effect.fraImgEff = sheet(effect.objKill->clazz == MainObject::XATHU ? 6 : 10);
    moveToHand(effect);
    drawDropsIn(effect);
}
// What is drawn in becomes a fifth faster each tick.
template <class Drawn> void accelerate(Drawn& drawn) {
    // This works because speeds are in thousandths of a pixel: 4000 gains 800, whereas a plain 4
    // divided by 5 would gain nothing.
    drawn.vx += drawn.vx / 5;
    drawn.vy += drawn.vy / 5;
}
void updateDropsIn(Spell& effect) {
    constexpr int life = 5;
    std::erase_if(effect.VecEff, [](const Particle& drop) { return drop.f >= life; });
    for (Particle& drop : effect.VecEff) {
        drop.update();
        accelerate(drop);
    }
    // A ring is added at once and its drops age together, so a new one starts only when the last
    // is gone.
    if (!effect.VecEff.empty()) return;
    if (!isRepeated(effect, effect.timeRemove + 1)) return effect.removeEff();
    drawDropsIn(effect);
}
void paintDropsIn(const Spell& effect, mGraphics& g) {
    for (const Particle& drop : effect.VecEff)
        paintLoop(g, effect.fraImgEff, drop.f, drop.x / fine, drop.y / fine);
}

// --- a blessing: twelve lines at a time ---

struct Blessing {
    int shortest, longest, speed;          // of the lines
    int shortestFar, longestFar, speedFar; // of every third one
};
constexpr Blessing ofPeople{20, 40, 5, 40, 55, 8}, ofMonsters{10, 25, 4, 20, 40, 6};

void bless(Spell& effect, const Blessing& blessing) {
    constexpr int colors[][3] = {{0xB54200, 0xF8B048, 0xFFFFFF},
                                 {0xF7DE29, 0xF8B048, 0xFFFFFF},
                                 {0x90B0F8, 0xF8B048, 0xFFFFFF},
                                 {0xB088A8, 0xF8B048, 0xFFFFFF},
                                 {0xFDFF80, 0xCBD038, 0xFFFFFF}};
    constexpr int lines = 12, length = 6, kinds = std::size(colors), last = kinds - 1;
    // The five palettes are chosen by subType 0 to 4, and 5 to 8 repeat the first four. Anything
    // else is clamped: 6 gives palette 1, 9 gives 4 and -1 gives 0.
    const int kind = effect.subType >= kinds && effect.subType < kinds + last
                         ? effect.subType - kinds
                         : std::clamp(effect.subType, 0, last);
    const int first = CRes::random(30);
    for (int i = 0; i < lines; ++i) {
        // Drawn for each line, so the number of far lines differs from batch to batch. They start
        // farther out but move faster.
        const bool isFar = CRes::random(3) == 0;
        const int from = isFar ? CRes::random(blessing.shortestFar, blessing.longestFar)
                               : CRes::random(blessing.shortest, blessing.longest);
        MovingLine line =
            ray(effect, first + i * 360 / lines, from, from + length, isFar ? blessing.speedFar : blessing.speed);
        line.is2Line = CRes::random(3) == 0;
        line.idColor = colors[kind][CRes::random(3)];
        effect.VecLine.push_back(line);
    }
}
void setUpBlessing(Spell& effect) {
    const int clazz = effect.objKill->clazz;
    const bool isWoman = clazz == MainObject::PHAPSU || clazz == MainObject::XATHU;
    effect.playSound(isWoman ? mSound::SOUND_EFF_GONG_BUFF_NU : mSound::SOUND_EFF_GONG_BUFF_NAM);
    effect.x1000 = effect.x * fine;
    effect.y1000 = effect.y * fine;
    bless(effect, ofPeople);
}
void setUpMonsterBlessing(Spell& effect) {
    constexpr int monsterKinds = 28;
    effect.x1000 = effect.x * fine;
    effect.y1000 = effect.y * fine;
    // Subtypes from 28 up are brought back before bless picks a palette: 30 becomes 2. The change
    // stays in the effect, so later batches use it too.
    if (effect.subType >= monsterKinds) effect.subType -= monsterKinds;
    bless(effect, ofMonsters);
}
template <const Blessing& blessing> void updateBlessing(Spell& effect) {
    constexpr int life = 5;
    // Repeated each tick, so the caster stands still in the pose of casting for as long as the
    // blessing lasts.
    if (isAlive(effect.objKill)) {
        effect.objKill->Action = MainObject::AC_FIRE;
        effect.objKill->vx = effect.objKill->vy = 0;
    }
    for (MovingLine& line : effect.VecLine) {
        // Two moves a tick but one gain in speed, so the lines cover twice their speed in each
        // tick.
        line.update();
        line.update();
        accelerate(line);
    }
    // The lines of a batch are added together and age alike, so the first speaks for all twelve.
    if (!effect.VecLine.empty() && effect.VecLine.front().f <= life) return;
    effect.VecLine.clear();
    if (!isRepeated(effect, effect.timeRemove + 1)) return effect.removeEff();
    bless(effect, blessing);
}
void paintBlessing(const Spell& effect, mGraphics& g) {
    for (const MovingLine& line : effect.VecLine) {
        addFine(g, line);
        if (line.is2Line) addFine(g, line, 1, 1, 1);
    }
    g.drawlineGL();
}

// --- a new level: a column of lines that twinkle; `fRe` 1 is lit, `limitY` the length ---

void addTwinkles(Spell& effect, int firstAngle, int length) {
    constexpr int twinkles = 10, width = 17, height = 15;
    effect.y = effect.objKill->y;
    // Places are pixels relative to the effect, on half an ellipse. Angles from 180 give the half
    // behind the character, up to 20 pixels above the feet; angles from 0 give the half in front,
    // down to 10 below. The two level effects use one half each.
    for (int i = 0; i < twinkles; ++i) {
        const int angle = CRes::random(firstAngle, firstAngle + 180);
        effect.VecEff.push_back({.x = width * CRes::cos(angle) / fine,
                                 .y = height * CRes::sin(angle) / fine - 5,
                                 .fRe = CRes::random(2),
                                 .frame = CRes::random(4),
                                 .limitY = length});
    }
}
void twinkle(Spell& effect) {
    for (Particle& line : effect.VecEff) {
        // About a third of the lines change in each tick. A new `frame`, which decides the
        // colours, is drawn only when a line lights up.
        if (CRes::random(3) != 0) continue;
        line.fRe = !line.fRe;
        if (line.fRe) line.frame = CRes::random(4);
    }
}
void followCaster(Spell& effect) {
    // Without a caster the effect stays at its last place.
    if (!effect.objKill) return;
    effect.x = effect.objKill->x;
    effect.y = effect.objKill->y;
}
void paintTwinkles(const Spell& effect, mGraphics& g) {
    constexpr int violet = 0x9078D0, white = 0xFFFFFF;
    for (const Particle& line : effect.VecEff) {
        const int x = effect.x + line.x, y = effect.y + line.y;
        // A lit line is violet for `frame` 1 and white otherwise; `frame` 2 has a violet one at
        // its right.
        if (line.fRe) addLine(g, x, y, x, y - line.limitY, line.frame == 1 ? violet : white);
        if (line.frame == 2) addLine(g, x + 1, y, x + 1, y - line.limitY, violet);
    }
}

// What lies on the ground, with its title; it calls up what stands over the character.
void setUpLevelUp(Spell& effect) {
    effect.playSound(mSound::SOUND_EFF_CUONGHOA_OK);
    setSheets<65, 67>(effect);
    effect.levelPaint = -1;
    effect.fRemove = 23;
    addTwinkles(effect, 180, 50);
}
void updateLevelUp(Spell& effect) {
    followCaster(effect);
    // Started once, in tick 0. The called effect lives 11 ticks, and with a life of 23 the turn
    // here is also 11, so both sets of lines give way to the title together.
    if (effect.f == 0 && effect.objKill)
        GameScreen::addEffectKill(Spell::EFF_LINE_LEVEL_UP, effect.objKill->ID, effect.objKill->typeObject,
                                  effect.vecObjBeKill);
    const int turn = effect.fRemove / 2;
    if (effect.f < turn) twinkle(effect);
    if (effect.f == turn) burst(End::END_EFF_LV_UP, effect.x, effect.y);
    endInTime(effect);
}
void paintLevelUp(const Spell& effect, mGraphics& g) {
    constexpr int title = 50, rise = 2;
    const int turn = effect.fRemove / 2;
    paintPicture<4>(effect, g);
    if (effect.f < turn)
        paintTwinkles(effect, g);
    else
        paintOnce(g, effect.fraImgSubEff, 0, effect.x, effect.y + (turn - effect.f) * rise - title);
    g.drawlineGL();
}
void setUpLevelLines(Spell& effect) {
    setSheets<50>(effect);
    effect.fRemove = 11;
    addTwinkles(effect, 0, 60);
}
void updateLevelLines(Spell& effect) {
    followCaster(effect);
    twinkle(effect);
    endInTime(effect);
}
void paintLevelLines(const Spell& effect, mGraphics& g) {
    paintLoop(g, effect.fraImgEff, effect.f / 2, effect.x, effect.y - 10);
    paintTwinkles(effect, g);
    g.drawlineGL();
}

// --- cuts all over the target, in pixels ---

void setUpCuts(Spell& effect) {
    effect.playSound(mSound::SOUND_2KIEM_LV2);
    setSheets<51>(effect);
    effect.fRemove = 12;
    effect.timeAddNum = 5;
}
void addCut(Spell& effect, int spread) {
    const int offset = CRes::random_Am_0(15), size = CRes::random(10, 24);
    // A cut points away from the middle: offset -8 with size 12 runs from 8 to 20 pixels on the
    // negative side. An offset of 0 counts as negative.
    const int length = offset < 1 ? -size : size, speed = CRes::random_Am(6, 12),
              aside = CRes::random_Am_0(spread);
    // Cuts run along the line the caster faces, upright for up and down, level for left and right.
    const bool isUpright = effect.Direction == MainObject::DIR_DOWN || effect.Direction == MainObject::DIR_UP;
    MovingLine cut;
    if (isUpright) {
        const int x = effect.toX + aside, y = effect.toY + offset;
        cut = {.x0 = x, .y0 = y, .x1 = x, .y1 = y + length, .vy = speed};
    } else {
        const int x = effect.toX + offset, y = effect.toY + aside;
        cut = {.x0 = x, .y0 = y, .x1 = x + length, .y1 = y, .vx = speed};
    }
    cut.fRe = CRes::random(2, 5);
    cut.is2Line = CRes::random(5) == 0;
    cut.idColor = CRes::random(3) == 1 ? 0xF8F0C0 : 0xFFFFF9;
    effect.VecLine.push_back(cut);
}
void updateCuts(Spell& effect) {
    constexpr int margin = 10, plainSpread = 20;
    update(effect.VecLine);
    std::erase_if(effect.VecLine, [](const MovingLine& line) { return line.f > line.fRe; });
    // After the last tick no cuts are added, but the effect waits until those still visible have
    // run out.
    if (effect.f >= effect.fRemove) {
        if (effect.VecLine.empty()) effect.removeEff();
        return;
    }
    int spread = plainSpread;
    // While the target lives the cuts follow it and spread with its size. Afterwards they stay at
    // its last place with a fixed spread.
    if (isAlive(effect.objBeKillMain)) {
        effect.toX = effect.xEff;
        effect.toY = effect.yEff;
        spread = half(effect);
    }
    for (int i = CRes::random(2, 4); i > 0; --i) addCut(effect, spread + margin);
}
void paintCuts(const Spell& effect, mGraphics& g) {
    constexpr int shadow = 0xF8E050;
    if (effect.f <= 5) paintOnce(g, effect.fraImgEff, effect.f / 2, effect.toX, effect.toY);
    for (const MovingLine& line : effect.VecLine) {
        addLine(g, line.x0, line.y0, line.x1, line.y1, line.idColor);
        if (line.is2Line) addLine(g, line.x0 + 1, line.y0 - 1, line.x1 + 1, line.y1 - 1, shadow);
    }
    g.drawlineGL();
}

// --- lines that rise from a copied one, in pixels ---

void placeCopyMark(Spell& effect, int seconds, int id, int tem) {
    // Zero seconds means no time limit, because updateCopyMark checks the time only when it is
    // above 0.
    effect.timeRemove = seconds * 1000;
    effect.objBeKillMain = MainObject::get_Object(id, tem);
    if (!isThere(effect.objBeKillMain)) effect.removeEff();
}
void addRisingLine(Spell& effect) {
    struct Kind {
        int below, life, speed;
    };
    constexpr Kind kinds[] = {{6, 16, -2}, {9, 12, -4}, {12, 9, -5}}; // by height
    const int height = CRes::random(3, 12);
    // The result is used without a check for the end, so the height must stay below 12, the last
    // limit. Short lines rise slowly and live long: height 4 gets life 16 at speed -2, height 10
    // gets 9 at -5.
    const Kind& kind = *std::ranges::find_if(kinds, [&](const Kind& each) { return height < each.below; });
    const int x = effect.objBeKillMain->x + CRes::random_Am_0(15),
              y = effect.objBeKillMain->y - CRes::random_Am_0(10);
    effect.VecLine.push_back({.x0 = x,
                              .y0 = y,
                              .x1 = x,
                              .y1 = y - height,
                              .vy = kind.speed,
                              .fRe = kind.life,
                              .idColor = Spell::colorStar[0][CRes::random(3)]});
}
void updateCopyMark(Spell& effect) {
    constexpr int fading = 20; // ticks
    update(effect.VecLine);
    std::erase_if(effect.VecLine, [](const MovingLine& line) { return line.f >= line.fRe; });
    // Lines are moved and dropped before this, so once the copied one is dead those already rising
    // can finish while no new ones appear.
    if (!isAlive(effect.objBeKillMain)) return endAt(effect, fading + 1);
    if (effect.timeRemove > 0 && !isRepeated(effect, effect.timeRemove)) return effect.removeEff();
    if (GameCanvas::gameTick() % 2 == 0)
        for (int i = CRes::random(1, 3); i > 0; --i) addRisingLine(effect);
}
void paintCopyMark(const Spell& effect, mGraphics& g) {
    // A mark must not give away a character who is hidden by isTanHinh. The lines go on moving
    // meanwhile, so they are in step when he shows again.
    if (!isThere(effect.objBeKillMain) || effect.objBeKillMain->isTanHinh) return;
    for (const MovingLine& line : effect.VecLine) {
        g.setColor(line.idColor);
        g.drawLine(line.x0, line.y0, line.x1, line.y1);
    }
}

// Rows with hit set to NOTHING make EffectSkill::addNum return at once, so they show no numbers
// and cause no reactions. EFF_STAR_LINE_IN has both a setUp, which needs a caster, and a place for
// a given spot.
constexpr EffectSkillRow rows[] = {
    {.code = Spell::EFF_STAR, .hit = Row::NOTHING, .setUp = setUpStar, .update = endInTime, .paint = paintStar},
    {.code = Spell::EFF_STAR_LINE_IN,
     .hit = Row::NOTHING,
     .setUp = setUpCharge,
     .place = placeCharge<5, 4>,
     .update = updateCharge,
     .paint = paintRays,
     .keepsFacing = true},
    {.code = Spell::EFF_STAR_POINT_IN,
     .hit = Row::NOTHING,
     .setUp = setUpDropsIn,
     .update = updateDropsIn,
     .paint = paintDropsIn,
     .keepsFacing = true},
    {.code = Spell::EFF_LEVEL_UP,
     .hit = Row::NOTHING,
     .setUp = setUpLevelUp,
     .update = updateLevelUp,
     .paint = paintLevelUp},
    {.code = Spell::EFF_LINE_LEVEL_UP,
     .hit = Row::NOTHING,
     .setUp = setUpLevelLines,
     .update = updateLevelLines,
     .paint = paintLevelLines},
    {.code = Spell::EFF_2KIEM_CRI, .setUp = setUpCuts, .update = updateCuts, .paint = paintCuts},
    {.code = Spell::EFF_BUFF_POINT_IN,
     .hit = Row::NOTHING,
     .setUp = setUpBlessing,
     .update = updateBlessing<ofPeople>,
     .paint = paintBlessing},
    {.code = Spell::EFF_MON_BUFF,
     .hit = Row::NOTHING,
     .setUp = setUpMonsterBlessing,
     .update = updateBlessing<ofMonsters>,
     .paint = paintBlessing},
    {.code = Spell::EFF_STAR_LINE_IN_SLOW, .place = placeCharge<2, 6>, .update = updateCharge, .paint = paintRays},
    {.code = Spell::EFF_NHANBAN_LV2, .place = placeCopyMark, .update = updateCopyMark, .paint = paintCopyMark},
    {.code = Spell::EFF_BOSS_NO,
     .place = placeHold,
     .update = updateHold,
     .paint = paintRays,
     .keepsFacing = true},
};

} // namespace

EffectSkillTable::Rows EffectSkillTable::movingLines() { return rows; }

} // namespace duskhold
