#pragma once

#include "platform/Object.h"

namespace duskhold {

class MainObject;

// The pose of a character that casts: winds up, strikes and ends the action.
class SplashSkill final : public Object {
public:
    // The numbers stand for the ticks of winding up; SUNG are the poses with a gun.
    enum Pose {
        PLASH_MIN_4,
        PLASH_MIN_6,
        PLASH_MIN_12,
        PLASH_SUNG_0,
        PLASH_2KIEM_LV2_LV4,
        PLASH_MIN_8,
        PLASH_SUNG_LASER,
        PLASH_MIN_16,
        PLASH_MIN_10,
        PLASH_BUFF,
        PLASH_SUNG_LV4,
        PLASH_SUNG_MIN_8,
        PLASH_KIEM_LV5,
        PLASH_SUNG_BAODAN,
        PLASH_NULL,
        PLASH_SUNG_DAYDAN,
        PLASH_SUNG_MIN_6
    };

    void setPlash(int pose);
    // One tick of the cast.
    void update(MainObject& caster);

private:
    void strike(MainObject& caster, int weaponFrame, int bodyFrame, bool isOver);
    void updateStorm(MainObject& caster, int step);
    void updateVolley(MainObject& caster, int step);

    int pose = PLASH_MIN_4;
    int windUp = 4;
    bool isGun = false;
};

} // namespace duskhold
