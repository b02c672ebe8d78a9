/*
 * Plays the body and weapon frames of a cast, tick by tick, until the caster stands again.
 * setPlash() picks the pose and its winding up from a table; update() then takes the step from the
 * caster's fplash, so the progress lives in the caster and not here. Nothing here sets fplash back
 * to 0, so a cast runs in full only if it starts from there.
 */
#include "skills/SplashSkill.h"

#include "world/MainObject.h"

#include <array>

namespace duskhold {

namespace {

constexpr int eyesOfEffort = 1;
constexpr int weaponRaised = 4; // the first frame of the slash, which follows

// Ticks of winding up; 0 where the pose has a course of its own.
struct Course {
    int windUp;
    bool isGun;
};
// The rows stand in the order of Pose, which is the index: a new pose needs its row at the same
// place. Each pose with 0 here has its own case in update().
constexpr std::array<Course, 17> courses{{{4, false},
                                          {6, false},
                                          {12, false},
                                          {0, false},
                                          {0, false},
                                          {8, false},
                                          {30, true},
                                          {16, false},
                                          {10, false},
                                          {0, false},
                                          {22, true},
                                          {12, true},
                                          {0, false},
                                          {0, false},
                                          {0, false},
                                          {0, false},
                                          {6, true}}};

void show(MainObject& caster, int bodyFrame, int weaponFrame) {
    caster.frame = bodyFrame;
    caster.weapon_frame = weaponFrame;
}

void end(MainObject& caster) {
    caster.Action = MainObject::AC_STAND;
    caster.f = 0;
    show(caster, 0, 0);
}

} // namespace

void SplashSkill::setPlash(int newPose) {
    pose = newPose;
    isGun = false;
    // A number outside the table keeps the last windUp and counts as a pose without a gun;
    // update() plays it in its default branch.
    if (pose < 0 || pose >= static_cast<int>(courses.size())) return;
    isGun = courses[pose].isGun;
    if (courses[pose].windUp > 0) windUp = courses[pose].windUp;
}

void SplashSkill::strike(MainObject& caster, int weaponFrame, int bodyFrame, bool isOver) {
    caster.setEye(eyesOfEffort);
    if (isOver) return end(caster);
    show(caster, bodyFrame, weaponFrame);
}

void SplashSkill::update(MainObject& caster) {
    int step = caster.fplash++;
    bool isGunner = caster.clazz == MainObject::XATHU;
    int shape = pose == PLASH_NULL && isGunner ? PLASH_SUNG_0 : pose;
    switch (shape) {
    case PLASH_SUNG_0:
        if (step <= 1) return show(caster, 5, weaponRaised);
        return strike(caster, step + 2, 4, step > 5);
    case PLASH_2KIEM_LV2_LV4:
    case PLASH_NULL:
        if (step <= 3) return show(caster, 4, weaponRaised);
        // PLASH_NULL shows weapon frames 4 to 7 and ends at step 8; the other pose goes on to
        // frame 9 and ends at step 10.
        return strike(caster, step, 5, step > (shape == PLASH_NULL ? 7 : 9));
    case PLASH_BUFF:
        if (step > 29) return end(caster);
        return show(caster, isGunner ? 5 : 4, weaponRaised);
    case PLASH_KIEM_LV5:
        if (step >= 30) end(caster);
        return;
    case PLASH_SUNG_BAODAN: return updateStorm(caster, step);
    case PLASH_SUNG_DAYDAN: return updateVolley(caster, step);
    default:
        if (step < windUp) return show(caster, isGun ? 5 : 4, weaponRaised);
        // With windUp 6, steps 0 to 5 hold the weapon up, 6 to 9 show weapon frames 4 to 7, and
        // step 10 ends the cast.
        return strike(caster, step - windUp + weaponRaised, isGun ? 4 : 5, step >= windUp + 4);
    }
}

// A storm of bullets: shot after shot.
void SplashSkill::updateStorm(MainObject& caster, int step) {
    if (step > 29) return end(caster);
    if (step <= 11) return show(caster, 5, weaponRaised);
    // Steps 12 and 13 give weapon frames 4 and 5. From 14 on the picture alternates: even steps
    // strike, odd ones show frame 7.
    if (step < 14) return show(caster, 4, step - 8);
    if (step % 2 == 1) return show(caster, 4, 7);
    strike(caster, weaponRaised, 5, false);
}

// A long aim, then one volley.
void SplashSkill::updateVolley(MainObject& caster, int step) {
    if (step > 29) return end(caster);
    // Steps 26 to 29 give weapon frames 4 to 7.
    if (step > 25) return show(caster, 4, step - 22);
    if (step >= 12) caster.setEye(eyesOfEffort);
    show(caster, 5, weaponRaised);
}

} // namespace duskhold
