// What a character wears, holds and rides.
#include "world/MainObject.h"

#include "app/GameCanvasMeasures.h"
#include "app/Main.h"
#include "game/GameScreen.h"
#include "skills/DataSkillEff.h"
#include "skills/EffectEnd.h"
#include "world/CharPartInfo.h"
#include "world/MountTemplate.h"

namespace duskhold {

// --- faces and clothes ---

Ref<DataSkillEff> MainObject::getEffMatNa(int id) { return id < 0 ? nullptr : DataSkillEff::clothes(id); }

// Going back from a monster to a person (-1) restores the person's width and height, which
// paintMonster has overwritten with the size of the monster's picture. Without this the name and
// the chat would hang at the monster's height.
void MainObject::setShape(int monster) {
    if (idImageHenshin != -1 && monster == -1) {
        wOne = widthOfPerson;
        hOne = heightOfPerson;
    }
    idImageHenshin = static_cast<int16_t>(monster);
}

// Eye 3 becomes 11. Numbers below 8 are left to passing looks such as closed (0) and pain (3), so
// updateEye can tell a resting face from a blink. EyeMain keeps the face to return to.
void MainObject::setInfo(int head, int eye, int hair) {
    constexpr int firstFace = 8;
    this->head = head;
    this->hair = hair;
    this->eye = EyeMain = eye < firstFace ? eye + firstFace : eye;
}

void MainObject::setEye(int eye) {
    this->eye = eye;
    timeEye = 0;
}

// The list goes by slot, and the weapon's slot depends on the class, so clazz must be set before
// this is called. The highest slot read is 11, hence the 12; a shorter list undresses the
// character, its face included. A full list leaves pet as it was.
void MainObject::setWearingListChar(std::span<const int8_t> wearing) {
    if (wearing.size() < 12) return takeOffAll();
    body = wearing[0];
    leg = wearing[1];
    hat = wearing[2];
    wing = wearing[7];
    weaponType = wearing[weaponSlot()];
}

// Another order than in setWearingListChar: here the weapon comes first for every class. A list
// too short for index 10 clears clothes, weapon and pet, but keeps head, eye and hair.
void MainObject::setWearingEquip(std::span<const int8_t> wearing) {
    if (wearing.size() < 11) {
        body = leg = hat = wing = weaponType = pet = -1;
        return;
    }
    weaponType = wearing[0];
    body = wearing[1];
    pet = wearing[5];
    hat = wearing[6];
    leg = wearing[7];
    wing = wearing[10];
}

void MainObject::takeOffAll() { weaponType = hat = head = body = leg = eye = hair = wing = pet = -1; }

// A fashion piece hides what is worn in its slot, and 0 is a valid piece, so a negative number
// means none. Eyes have no fashion slot. A result of -1 means that nothing is worn there.
int MainObject::getTypePart(int kind) const {
    using Part = CharPartInfo;
    auto covered = [this](int slot, int worn) { return idPartFashion[slot] >= 0 ? idPartFashion[slot] : worn; };
    switch (kind) {
    case Part::LEG: return covered(FASHION_LEG, leg);
    case Part::BODY: return covered(FASHION_BODY, body);
    case Part::HEAD: return covered(FASHION_HEAD, head);
    case Part::HAT: return isHairNotHat() ? -1 : covered(FASHION_HAT, hat);
    case Part::EYE: return eye;
    case Part::HAIR: return covered(FASHION_HAIR, hair);
    case Part::WING: return covered(FASHION_WING, wing);
    default: return -1;
    }
}

// A fashion hat is shown over whatever hair there is. Without one, hair on the list hides the worn
// hat, and getTypePart then answers -1 for it.
bool MainObject::isHairNotHat() const {
    if (idPartFashion[FASHION_HAT] >= 0) return false;
    const auto& hairs = ID_HAIR_NO_HAT();
    return std::find(hairs.begin(), hairs.end(), hair) != hairs.end();
}

// --- the glow of gems in the weapon ---

int MainObject::weaponSlot() const {
    // The last two are out of order, so the slot can't be counted as 8 + clazz. A class outside
    // the table takes the slot of KIEMSI.
    constexpr int slots[] = {8, 9, 11, 10}; // by class
    return clazz >= KIEMSI && clazz <= XATHU ? slots[clazz] : slots[KIEMSI];
}

// Reads the weapon's slot, so clazz must be right by now. Gems 24, 40 and 30 become 0, -1 and 1:
// the place of a picture in weaponEff_Gem, or no glow. Dull gems keep their entry, so the sockets
// stay in step with glow().
void MainObject::setArrayGemKham(std::span<const std::vector<int16_t>> gems) {
    constexpr int red = 23, blue = 28, others = 33; // first ids of the gems that glow
    arrayGemKham = {};
    std::copy_n(gems.begin(), std::min(gems.size(), arrayGemKham.size()), arrayGemKham.begin());
    slotGem.clear();
    for (int gem : arrayGemKham[weaponSlot()])
        slotGem.push_back(gem >= red && gem < blue ? 0 : gem >= blue && gem < others ? 1 : -1);
}

// The sockets glow one after another, with a pause after each.
int MainObject::glow() const {
    constexpr int phase = 8; // ticks
    // Even phases light a socket and odd ones are the pauses. Tick 20 gives phase 2, which is
    // slotGem[1]; tick 12 gives phase 1, which is dark.
    const int socket = timeEff / phase;
    bool isPause = timeEff == 0 || socket % 2 == 1 || socket / 2 >= static_cast<int>(slotGem.size());
    return isPause ? -1 : slotGem[socket / 2];
}

// The 48 ticks have room for three sockets and their pauses. While it is dark the picture goes
// back to frame 0, so that the next socket doesn't light up halfway through the animation.
void MainObject::updateGlow() {
    constexpr int cycle = 48, frames = 5;
    timeEff = (timeEff + 1) % cycle;
    if (GameCanvas::gameTick() % 2 == 0) fweapon = (fweapon + 1) % frames;
    if (glow() == -1) fweapon = 0;
}

// --- riding ---

int MainObject::getVmount() const { return typeMount == -1 ? 0 : MountTemplate::of(typeMount).speed; }
bool MainObject::isMountFly() const { return typeMount != -1 && MountTemplate::of(typeMount).isFlying; }

void MainObject::updateMount() {
    if (typeMount == -1) return;
    using Mount = MountTemplate;
    const Mount& mount = Mount::of(typeMount);
    // By direction: its place in the tables, the first frame of the picture that shows it, and its walk.
    constexpr std::array places{3, 2, 0, 1}, firstFrames{5, 10, 0, 0};
    constexpr Mount::Table walks[] = {Mount::FRAME_MOVE_DOWN, Mount::FRAME_MOVE_UP, Mount::FRAME_MOVE_LR,
                                      Mount::FRAME_MOVE_LR};
    const int place = places.at(Direction), first = firstFrames[Direction];
    // During other actions, such as a strike, the mount keeps its last frame and offsets.
    if (Action != AC_STAND && Action != AC_MOVE) return;

    const bool isWalking = Action == AC_MOVE;
    xMount = mount.at(Mount::DX, 2 * place + isWalking);
    yMount = mount.at(Mount::DY, 2 * place + isWalking);
    if (!isWalking) {
        frameMount = static_cast<int8_t>(first + (frame == 1));
        dyMount = mount.at(Mount::DY_CHAR_STAND, place);
        return;
    }
    const Mount::Table walk = walks[Direction];
    // Walks differ in length by direction, so after a turn fMount may lie beyond the new row; it
    // then starts again at 0.
    fMount = fMount + 1 < static_cast<int>(mount.row(walk).size()) ? fMount + 1 : 0;
    frameMount = static_cast<int8_t>(mount.at(walk, fMount));
    // The rider's height follows the picture shown. Facing direction 0, with first 5 and place 3,
    // frame 8 gives stride 0 and so entry 9 of the table.
    const int stride = frameMount == first + 3 ? 0 : frameMount == first + 2 ? 1 : 2;
    dyMount = mount.at(Mount::DY_CHAR_MOVE, 3 * place + stride);
    constexpr int landing = 4;
    if (fMount == landing && !mount.isFlying) raiseDust();
}

// The dust under the hooves of a galloping mount.
void MainObject::raiseDust() const {
    struct Cloud {
        int dx, dy, direction;
    };
    // By direction; seen from the side there is one cloud.
    constexpr Cloud clouds[][2] = {{{-15, -10, DIR_RIGHT}, {17, -10, DIR_LEFT}},
                                   {{-14, -7, DIR_RIGHT}, {16, -7, DIR_LEFT}},
                                   {{19, -5, DIR_LEFT}, {}},
                                   {{-11, -5, DIR_RIGHT}, {}}};
    // A dx of 0 marks the empty second cloud, so a real cloud needs another dx.
    for (const Cloud& cloud : clouds[Direction])
        if (cloud.dx != 0)
            GameScreen::addEffectEndKill_Direction(EffectEnd::END_MOUNT_DUST, x + cloud.dx, y + cloud.dy,
                                                   cloud.direction, -1);
}

// --- the title over the head ---

int MainObject::TitleAnchorY(int y) const {
    constexpr int head = 30;
    return y + Main::yOffsetName() - riderLift() + dyWater - yjum - head;
}

// Counts the ticks that have passed, not the calls, so painting twice in a tick doesn't hurry the
// title, and a skipped paint is made up for. With a remainder of 3 and 4 more ticks, 7 / 5 gives
// one step and leaves 2.
void MainObject::AdvanceTitleFrame(int frameCount, int tick) {
    constexpr int ticksPerFrame = 5, lastTick = 10'000; // after which the ticks begin again
    int steps = 0;
    if (frameCount < 1 || lastTitleTick < 0) {
        titleTickRemainder = tick % ticksPerFrame;
        steps = titleTickRemainder == 0;
    } else {
        // Across the restart of the ticks, from 9998 to 2, this gives 2 - 9998 + 10001 = 5.
        const int elapsed = tick - lastTitleTick + (tick < lastTitleTick ? lastTick + 1 : 0);
        steps = (titleTickRemainder + elapsed) / ticksPerFrame;
        titleTickRemainder = (titleTickRemainder + elapsed) % ticksPerFrame;
    }
    lastTitleTick = tick;
    FrameName = frameCount < 1 ? 0 : (FrameName + steps) % frameCount;
}

} // namespace duskhold
