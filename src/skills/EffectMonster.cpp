/*
 * Keeps a light over each arena tower that is registered here and leaves a ruin once the tower is
 * dead or the match has run too long. addEffectMonster picks the look from a table by
 * catalogyMonster and lists the effect; update moves the light along with the monster and switches
 * two flags, which paint and paintDie read.
 */
#include "skills/EffectMonster.h"

#include "game/GameScreen.h"
#include "platform/CreateImageStatic.h"
#include "platform/mSystem.h"
#include "skills/FrameImage.h"
#include "world/MainMonster.h"

#include <algorithm>

namespace duskhold {

namespace {

// The order counts: the index of a row also picks its ruin from img_HouseArena_Die.
constexpr EffectMonster::Tower towers[] = {
    {89, "/eff/g128.png", 53, 49, -3, 70, 0, -2},
    {90, "/eff/g129.png", 44, 44, 0, 30, 0, 0},
    {91, "/eff/g130.png", 50, 51, 0, 20, 5, 0},
    {92, "/eff/g131.png", 40, 40, 22, 22, 5, 0},
};

} // namespace

PerTab<mVector<Ref<EffectMonster>>> EffectMonster::listEffectMonster;
PerTab<bool> EffectMonster::buffDame;

void EffectMonster::addEffectMonster(const Ref<MainObject>& monster) {
    const Ref<MainMonster> house = monster.as<MainMonster>();
    if (!house || !house->isMonsterHouse()) return;
    auto tower = std::find_if(std::begin(towers), std::end(towers),
                              [&](const Tower& one) { return one.kind == house->catalogyMonster; });
    if (tower == std::end(towers)) return;
    listEffectMonster().removeIf([&](const auto& effect) { return effect->monster->ID == monster->ID; });
    listEffectMonster().addElement(make<EffectMonster>(monster, *tower));
}

// `tower` must be an element of towers, since its distance from the start of the table is the
// index of the ruin.
EffectMonster::EffectMonster(Ref<MainObject> monster, const Tower& tower)
    : monster(std::move(monster)), tower(tower),
      imgAuto(make<FrameImage>(mImage::createImage(tower.picture), tower.width, tower.height)),
      imgDie(CreateImageStatic::img_HouseArena_Die()[&tower - towers]), x(this->monster->x), y(this->monster->y) {}

// The first call shows the ruin, the second hides the light; nothing turns either back.
void EffectMonster::setTurnOff() {
    // For one tick the ruin lies under the light.
    if (isPaintDie) isPaint = false;
    isPaintDie = true;
}

void EffectMonster::update() {
    constexpr int64_t longestMatch = 2'700'000; // milliseconds
    if (monster->hp < 1) {
        setTurnOff();
    } else {
        ++f;
        x = monster->x;
        y = monster->y;
    }
    // A begin of 0 or less switches the limit of 45 minutes off.
    const int64_t begin = GameScreen::timeArena();
    if (begin > 0 && mSystem::currentTimeMillis() - begin > longestMatch) setTurnOff();
}

void EffectMonster::paint(mGraphics& g) const {
    // Without a frame the modulo below would divide by zero.
    if (!isPaint || imgAuto->nFrame < 1) return;
    // With four frames and f = 7, the light shows frame 2, or frame 3 while buffDame is set.
    const int ticksPerFrame = buffDame() ? 2 : 3;
    imgAuto->drawFrame(f / ticksPerFrame % imgAuto->nFrame, x + tower.dx - tower.width / 2,
                       y + tower.dy - tower.height - std::max<int>(monster->hOne, 0), 0, g);
}

void EffectMonster::paintDie(mGraphics& g) const {
    if (!isPaintDie || !imgDie) return;
    imgDie->drawFrame(0, x + tower.dxDie - std::max<int>(monster->wOne, 0) / 2,
                      y + tower.dyDie - imgDie->frameHeight, 0, g);
}

} // namespace duskhold
