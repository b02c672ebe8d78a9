/*
 * Plays animations with their sounds on the map or on an object. The constructors fill in the
 * place and the way of replaying, then setUp fetches the animation and picks the sound. Each
 * update moves f forward through step; at the last frame step calls replay, which waits, restarts
 * or ends the effect according to typeEffect. Painting only reads f and isPaint. Effects in one
 * tab share the times at which continuous sounds were last started.
 */
#include "skills/EffectAuto.h"

#include "app/GameCanvasMeasures.h"
#include "app/GameCanvasScreens.h"
#include "app/MainScreen.h"
#include "game/LoadMap.h"
#include "game/PaintInfoGameScreen.h"
#include "platform/CRes.h"
#include "platform/Text.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "skills/ImageEffectAuto.h"

#include <charconv>
#include <unordered_map>

namespace duskhold {

namespace {

constexpr int stayingEffect = 51; // keeps its last frame

// What an effect sounds like, and that this is heard once in so many times.
struct Voice {
    int effect, sound, chance;
};
// An effect that isn't listed keeps indexSound at -1 and stays silent. The chance counts only on a
// REPLAY_BY_CHANCE restart and for SOUND_EFF_GA; cues and murmurs ignore it.
constexpr Voice voices[] = {
    {0, mSound::SOUND_EFF_DUOCLUA, 2},       {15, mSound::SOUND_EFF_DUOCLUA, 2},
    {17, mSound::SOUND_EFF_DUOCLUA, 2},      {18, mSound::SOUND_EFF_DUOCLUA, 2},
    {30, mSound::SOUND_EFF_DUOCLUA, 2},      {32, mSound::SOUND_EFF_DUOCLUA, 2},
    {6, mSound::SOUND_EFF_ECH_TIEP_NUOC, 2}, {7, mSound::SOUND_EFF_GA, 200},
    {9, mSound::SOUND_EFF_CHUOT, 2},         {12, mSound::SOUND_EFF_CHUOT, 2},
    {11, mSound::SOUND_EFF_ECH, 2},          {19, mSound::SOUND_EFF_NUOCCHAY, 2},
    {20, mSound::SOUND_EFF_NUOCCHAY, 2},     {31, mSound::SOUND_EFF_NUOCCHAY, 2},
    {22, mSound::SOUND_EFF_GIOTNUOC, 2},     {28, mSound::SOUND_EFF_VOIPHUNNUOC, 2},
    {29, mSound::SOUND_EFF_MEO, 3},
};

// Sounds that belong to a moment of the run: a frog croaks, and jumps into the water.
struct Cue {
    // `voice` is compared with the effect's indexSound, not with its id, and `tick` has to equal f
    // exactly.
    int voice, tick, sound;
};
constexpr Cue cues[] = {
    {mSound::SOUND_EFF_ECH, 35, mSound::SOUND_EFF_ECH},
    {mSound::SOUND_EFF_ECH, 43, mSound::SOUND_EFF_ECH},
    {mSound::SOUND_EFF_ECH, 125, mSound::SOUND_EFF_ECH_TIEP_NUOC},
    {mSound::SOUND_EFF_ECH_TIEP_NUOC, 30, mSound::SOUND_EFF_ECH_TIEP_NUOC},
    {mSound::SOUND_EFF_CHUOT, 50, mSound::SOUND_EFF_CHUOT},
};

// Sounds that go on and on. All effects with the same one take turns.
struct Murmur {
    // The least time between two starts of the sound, whichever effect starts it.
    int sound, milliseconds;
};
constexpr Murmur murmurs[] = {
    {mSound::SOUND_EFF_DUOCLUA, 6900},
    {mSound::SOUND_EFF_VOIPHUNNUOC, 4900},
    {mSound::SOUND_EFF_NUOCCHAY, 2900},
    {mSound::SOUND_EFF_GIOTNUOC, 4900},
};
PerTab<std::unordered_map<int, int64_t>> lastHeard; // by sound, in milliseconds

// True once in `value` times.
bool isLucky(int value) { return value <= 1 || CRes::random(value) == 0; }

// The player, or the end of a dungeon, has switched the effects of the map off ...
bool areEffectsOff() { return GameCanvas::lowGraphic() || LoadMap::isShowEffAuto() == LoadMap::EFF_PHOBANG_END; }
// ... which doesn't count in a castle siege.
bool areEffectsShown() { return !areEffectsOff() || PaintInfoGameScreen::isMapchienthanh(); }

// The whole text has to be one number that fits the type: an empty field, "12a" and " 12" throw,
// and so does "40000" for an int16_t.
template <class Number> Number numberOf(const std::string& text) {
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        throw std::invalid_argument("a map effect with \"" + text + "\" for a number");
    return number;
}

} // namespace

// In "12;4;10;7;0;-8;1;0" the item is 12 and the picture 4. The place is column 10, row 7 in
// tiles, moved by 0 and -8 pixels, and play type 1 is REPLAY. Too few fields make at() throw.
EffectAuto::EffectAuto(const std::string& definition) {
    const std::vector<std::string> fields = Text::split(definition, ";");
    TypeItem = EFF_MAP;
    IDItem = numberOf<int16_t>(fields.at(0));
    IDImage = numberOf<int16_t>(fields.at(1));
    x = numberOf<int>(fields.at(2)) * LoadMap::wTile;
    y = numberOf<int>(fields.at(3)) * LoadMap::wTile;
    dx = numberOf<int>(fields.at(4));
    dy = numberOf<int>(fields.at(5));
    typeEffect = numberOf<int>(fields.at(6));
    valueEffect = numberOf<int>(fields.at(7));
    setUp({});
}

EffectAuto::EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff)
    : EffectAuto(id, x, y, dx, dy, typeeff, valueeff, ByteView()) {}

EffectAuto::EffectAuto(int id, int x, int y, ByteView datasv) : EffectAuto(id, x, y, 0, 0, REPLAY, 0, datasv) {
    // Replaces the EFF_MAP that the delegated constructor has set. This type is what makes update
    // end the effect after one run.
    TypeItem = EFF_SKILL_FROM_SV;
}

EffectAuto::EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff, ByteView datasv, int loop)
    : typeEffect(typeeff), valueEffect(valueeff), Loop(loop) {
    TypeItem = EFF_MAP;
    IDItem = IDImage = id;
    this->x = x;
    this->y = y;
    this->dx = dx;
    this->dy = dy;
    setUp(datasv);
}

EffectAuto::EffectAuto(int id, int x, int y, int dx, int dy, int typeeff, int valueeff, ByteView datasv,
                       int64_t timelive, int canmove, int dxx, int dyy)
    : EffectAuto(id, x, y, dx, dy, typeeff, valueeff, datasv) {
    // Has to follow the delegated constructor, which sets EFF_MAP. Only with this type does update
    // look at timelive.
    TypeItem = EFF_FROM_SV;
    this->timelive = timelive;
    Typemove = canmove;
    this->dxx = dxx;
    this->dyy = dyy;
}

// Reads IDImage, so the constructors call it after their fields are filled in. The animation may
// still be empty afterwards; update then asks again.
void EffectAuto::setUp(ByteView datasv) {
    wOne = hOne = 70;
    timeBegin = GameCanvas::timeNow();
    eff = ImageEffectAuto::loadTemEff(IDImage, datasv);
    for (const Voice& voice : voices) {
        if (voice.effect != IDImage) continue;
        indexSound = voice.sound;
        timePlaySound = voice.chance;
    }
}

bool EffectAuto::lockmoveByeffAuto() const {
    // Looks at the clock itself, so the hold ends on time even if update hasn't run since.
    return Typemove == MOVE_LOCKED && timelive > mSystem::currentTimeMillis();
}

bool EffectAuto::CanpaintByeffauto() const {
    return Typemove == MOVE_HIDDEN && timelive > mSystem::currentTimeMillis();
}

// --- running ---

void EffectAuto::update() {
    // Effects that end by themselves must go on while map effects are switched off, or wantdestroy
    // would never be set and their owner would keep them.
    const bool isOnce = TypeItem == EFF_SKILL_FROM_SV, endsByItself = isOnce || typeEffect == REPLAY_COUNTED;
    if (TypeItem == EFF_FROM_SV && timelive < mSystem::currentTimeMillis()) wantdestroy = true;
    if (!eff) eff = ImageEffectAuto::loadTemEff(IDImage);
    if (!eff) {
        constexpr int patience = 250; // ticks; what happens once is stale after them
        if (endsByItself && ++ticksWaited > patience) wantdestroy = true;
    } else if (isOnce) {
        // With a length of 10 this ends on the ninth tick. Lengths of 0 and 1 end on the first.
        if (++f >= eff->length() - 1) wantdestroy = true;
    } else if (areEffectsShown()) {
        // Stepping comes first, so the sounds are matched against the tick that is about to be
        // drawn.
        step();
        playAmbience();
    } else if (endsByItself) {
        step();
    }
}

void EffectAuto::step() {
    // f stays on the last tick, so replay is called again in each tick until something restarts
    // the run.
    if (f < eff->length() - 1)
        ++f;
    else if (IDImage != stayingEffect)
        replay();
}

void EffectAuto::replay() {
    switch (typeEffect) {
    case REPLAY_AFTER_TICKS:
        isPaint = false;
        // With valueEffect 3, the first two calls hide the effect and the third starts it again.
        if (++nCountReplay >= valueEffect) restart();
        break;
    case REPLAY: restart(); break;
    case REPLAY_AFTER_SECONDS:
        isPaint = false;
        // Seconds count from the start of the run, not from its end. Whole seconds are compared,
        // so a valueEffect of 4 needs 5000 ms, and only every fifth game tick looks.
        if (GameCanvas::gameTick() % 5 == 0 && (GameCanvas::timeNow() - timeBegin) / 1000 > valueEffect) restart();
        break;
    case REPLAY_COUNTED:
        // The first run isn't counted: a Loop of 2 gives three runs. Between them the last frame
        // stays visible until the draw succeeds.
        if (Loop <= 0) {
            isPaint = false;
            wantdestroy = true;
        } else if (isLucky(valueEffect)) {
            --Loop;
            restart();
        }
        break;
    case REPLAY_BY_CHANCE:
        // Drawn anew each tick, with the last frame still showing.
        if (!isLucky(valueEffect)) break;
        restart();
        if (indexSound >= 0 && isInScreen() && isLucky(timePlaySound)) mSound::playSound(indexSound);
        break;
    }
}

void EffectAuto::restart() {
    // Everything a pause has changed is set back together; timeBegin is the start from which
    // REPLAY_AFTER_SECONDS measures.
    f = nCountReplay = 0;
    isPaint = true;
    timeBegin = GameCanvas::timeNow();
}

void EffectAuto::playAmbience() {
    if (indexSound < 0 || !isInScreen()) return;
    // Drawn every tick: with a chance of 200 it sounds once in 200 ticks on average.
    if (indexSound == mSound::SOUND_EFF_GA && isLucky(timePlaySound)) mSound::playSound(indexSound);
    for (const Cue& cue : cues)
        if (cue.voice == indexSound && cue.tick == f) mSound::playSound(cue.sound);
    // Only this sound depends on the current screen. The others need just their effect to be in
    // view.
    const bool isFireUnseen = indexSound == mSound::SOUND_EFF_DUOCLUA && !GameCanvas::currentScreen()->isGameScr();
    if (f % 5 != 0 || isFireUnseen) return;
    for (const Murmur& murmur : murmurs) {
        if (murmur.sound != indexSound) continue;
        // A reference, so the new time is there for the next effect with this sound. Of two
        // fountains, the first to find the time due plays, and the other then finds too little
        // time passed.
        int64_t& last = lastHeard()[murmur.sound];
        if (GameCanvas::timeNow() - last < murmur.milliseconds) continue;
        last = GameCanvas::timeNow();
        mSound::playSound(murmur.sound);
    }
}

// --- drawing ---

void EffectAuto::paint(mGraphics& g) {
    // What runs once is drawn even while map effects are switched off, just as update keeps
    // running it.
    if (TypeItem == EFF_SKILL_FROM_SV || areEffectsShown()) paintAt(g, x, y);
}

void EffectAuto::paint(mGraphics& g, int xp, int yp) {
    // The exception for a castle siege doesn't apply on an object. The offset (dxx, dyy) is added
    // here, and paintAt adds (dx, dy) to it.
    if (!areEffectsOff()) paintAt(g, xp + dxx, yp + dyy);
}

void EffectAuto::paintAt(mGraphics& g, int x, int y) const {
    if (!eff || !isPaint) return;
    const PieceFrames& frames = eff->frames;
    for (const PieceFrames::Piece& piece : frames.frame(eff->frameAt(f)))
        frames.paint(g, ImageEffectAuto::setImage(IDImage), piece, x + dx, y + dy);
}

} // namespace duskhold
