#pragma once

#include "skills/MainEffect.h"
#include "skills/Particles.h"

#include <vector>

namespace duskhold {

class EffectAuto;
struct EffectEndRow;

// What an impact leaves, or the end of something: sparks, smoke, marks on the ground, footprints.
//
// This is the record that all codes share. What a code does is its row in EffectEndTable: the functions there fill
// the fields below and use them as they need.
class EffectEnd final : public MainEffect {
public:
    // typeEffect, as the server numbers them.
    enum Code {
        // clang-format off
        END_NUC_DAT = 0, END_EFF_WATER_BIG, END_FAR_NEAR, END_THIEN_THACH, END_KILL_PS_LV2, END_KILL_2KIEM_LV2,
        END_KILL_2KIEM_LV2_BEGIN, END_KILL_SUNG_LV1, END_ROCK = 9, END_KILL_PS_LV1, END_DIE_MONSTER,
        END_KILL_SUNG_LV2, END_KILL_SUNG_LV2_BEGIN, END_PHAO_HOA, END_PHAO_BANG, END_WATER_ROCK = 19,
        END_EFF_LV_UP = 21, END_EFF_2KIEM_DOC = 24, END_EFF_KIEM_LV6, END_KIEM_NUC_DAT_2, END_ICE_BIG,
        END_ICE_UP, END_XUYEN_GIAP, END_ROCK_FIRE_BIG, END_REBUILD, END_LEVEL_UP_REBUILD,
        END_EFF_LV_UP_REBUILD, END_EFF_FINISH_REBUILD, END_EFF_REMOVE_OBJ, END_EFF_REMOVE_MON_PHO_BANG,
        END_REPLACE_PLUS, END_NHANBAN_REVEICE, END_HUT_HP_MON_PHO_BANG, END_EFF_NAM_DAT, END_EFF_A_DEN_B,
        END_EFF_OPEN_BOX, END_EFF_DETONATE, END_EFF_POISON_NOVA, END_EFF_TORNADO, END_EFF_CAY_DAT,
        END_EFF_NUT_DAT_BIND, END_EFF_Medusa_ATK, END_EFF_DONG_BANG, END_EFF_Medusa_VongTron, END_PET_BAT,
        END_PET_EAGLE, END_PET_OWL, END_EFF_MOVE_BOSS, END_MOUNT_DUST, END_FOOT_SNOW, END_ENY, END_MO_TO,
        // clang-format on
        CODES, // stays behind the last one
    };

    struct Picture {
        int id;
    };
    struct Until {
        int64_t time; // milliseconds since 1970
    };

    EffectEnd(int type, int x, int y);
    // Plays an effect picture once.
    EffectEnd(int type, Picture picture, int x, int y);
    EffectEnd(int type, int x, int y, int direction, int levelPaint);
    EffectEnd(int type, int x, int y, Until end);
    // From one slot of a menu to another.
    EffectEnd(int type, int x, int y, int xTo, int yTo, int num);

    void update() override;
    void paint(mGraphics& g) override;
    void removeEff() { isRemove = isStop = true; }

    // --- pieces that the codes share ---
    // Ticks until it is gone; fewer where the player wants less to be drawn.
    void setMarkLife(int from, int to);
    int ticksLeft() const { return fRemove - f; }
    // Draws a frame of a sheet with its middle at a place.
    static void paintFrame(mGraphics& g, const Ref<FrameImage>& sheet, int index, int x, int y, int transform = 0);

    std::vector<Particle> VecEffEnd, VecSubEffEnd; // what flies, and the trail that it leaves
    int64_t timeEnd = 0;                           // of what ends by time, in milliseconds since 1970
    Ref<EffectAuto> effAuto;                       // the ice of a frozen one
    // Of the workshop: the way round a place, in degrees and pixels, and how many sparks make a ring.
    int gocT_Arc = 0, lT_Arc = 0, numEffReplace = 0;

private:
    const EffectEndRow& row;
};

} // namespace duskhold
