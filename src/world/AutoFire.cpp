/*
 * Keeps the state of the automatic attack, the ground it returns to and the times of the player's
 * own actions. A pause falls back to READY or OFF depending on isReady, which outlasts a hunt
 * until stop clears it. The yielding methods compare those times with the clock, so nothing has to
 * be reset when a wait ends.
 */
#include "world/AutoFire.h"

#include "automation/ModManager.h"
#include "game/GameScreen.h"
#include "game/LoadMap.h"
#include "platform/mSystem.h"
#include "world/MainObject.h"

namespace duskhold {

void AutoFire::begin() {
    if (isRunning()) return;
    now = now == READY ? HUNTING : ATTACKING;
    begun = mSystem::currentTimeMillis();
}

void AutoFire::hunt() {
    // A hunt that is already running keeps its start time, so repeated calls don't prolong
    // hasJustBegun.
    if (!isRunning()) begun = mSystem::currentTimeMillis();
    now = HUNTING;
}

void AutoFire::getReady() {
    isReady = true;
    now = READY;
}

void AutoFire::stop() {
    isReady = false;
    now = OFF;
    leaveGround();
}

// --- where it belongs ---

const AutoFire::Ground* AutoFire::ground() const {
    return home && home->map == LoadMap::me()->idMap ? &*home : nullptr;
}

void AutoFire::settle(const MainObject& own) { home = {LoadMap::me()->idMap, own.x, own.y}; }

// --- the player's own hand ---

void AutoFire::follow() {
    led = mSystem::currentTimeMillis();
    leaveGround();
    pause();
}

bool AutoFire::hasJustBegun() const {
    constexpr int moment = 1200; // milliseconds
    return isRunning() && mSystem::currentTimeMillis() - begun < moment;
}

void AutoFire::yieldTo(MainObject& target, bool isPrey) {
    chosen = &target;
    isChosenPrey = isPrey;
    chosenAt = mSystem::currentTimeMillis();
    leaveGround();
    if (!isPrey) pause();
}

bool AutoFire::isChosen(const MainObject& target) const {
    return chosen == &target && !ModManager::isPlayerAway();
}

bool AutoFire::isYielding() const {
    constexpr int step = 1000, talk = 5000; // milliseconds
    const int64_t time = mSystem::currentTimeMillis();
    const Ref<MainObject> target = chosen.lock();
    // The wait ends early when the focus moves elsewhere. Chosen at 10,000 and still in focus, he
    // holds automatic play back until 14,999.
    const bool isBusy = target && !isChosenPrey && target == GameScreen::ObjFocus().lock();
    return time - led < step || (isBusy && time - chosenAt < talk);
}

} // namespace duskhold
