#pragma once

#include "platform/PerTab.h"
#include "skills/EffectSheets.h"
#include "skills/MainEffect.h"
#include "skills/Object_Effect_Skill.h"
#include "skills/Particles.h"

#include <array>
#include <vector>

namespace duskhold {

struct EffectSkillRow;

// An effect of a skill or an attack on the map, with its caster and its targets.
//
// This is the record that all codes share. What a code does is its row in EffectSkillTable: the functions there
// fill the fields below and use them as they need.
//
// The source files: EffectSkill (the life of any effect), EffectSkillHits (what a hit does and shows),
// EffectSkillPieces (flights, bullets, trails) and one for each family of codes.
class EffectSkill final : public MainEffect {
public:
    // typeEffect, as the server numbers them.
    enum Code {
        // clang-format off
        EFF_NORMAL = 0, EFF_SPEED, EFF_STAR = 6, EFF_LIGHTING = 10, EFF_STONE_DROP_MORE, EFF_CRACK_EARTH,
        EFF_BOSS_SOI_2 = 14, EFF_ARROW_RAIN = 20, EFF_KIEM_AND_2KIEM_LV1, EFF_SUNG_LV2, EFF_SUNG_LV3,
        EFF_PS_LV2 = 25, EFF_KIEM_LV3, EFF_2KIEM_LV2, EFF_KIEM_LV2, EFF_STAR_LINE_IN, EFF_STAR_POINT_IN,
        EFF_SUNG_LV4, EFF_2KIEM_LV4 = 34, EFF_PS_AND_SUNG_LV1 = 38, EFF_2KIEM_LV5 = 40, EFF_XP, EFF_LEVEL_UP,
        EFF_LINE_LEVEL_UP, EFF_2KIEM_TRUNG_DOC = 46, EFF_2KIEM_GAI_DOC, EFF_PS_XUNGKICH = 49, EFF_MONSTER_NEAR,
        EFF_SUNG_LASER, EFF_KIEM_FIRE, EFF_KIEM_LV6, EFF_KIEM_LV7, EFF_2KIEM_CRI, EFF_BUFF, EFF_BUFF_POINT_IN,
        EFF_TELEPORT, EFF_PS_CAU_NOILUC, EFF_PS_DONGDAT, EFF_PS_ICE_RAIN, EFF_SUNG_BAO_DAN, EFF_SUNG_DAY_DAN,
        EFF_PS_ICE_UP, EFF_SUNG_RAIN_ROCKET, EFF_SUNG_RAIN_LIGHTNING, EFF_PHAN_DAMAGE, EFF_FOCUS,
        EFF_SMALL_SMOKE, EFF_MON_BUFF, EFF_BOSS_CAY_1, EFF_BOSS_CAY_2, EFF_BOSS_ONG_1, EFF_BOSS_ONG_2,
        EFF_BOSS_CUA_1, EFF_BOSS_CUA_2, EFF_BOSS_SOI_1, EFF_BOSS_DA_1, EFF_BOSS_DA_2, EFF_KILL_GHOST,
        EFF_PHO_BANG, EFF_SUNG_SET_NEW, EFF_HUT_MP_HP, EFF_STAR_LINE_IN_SLOW, EFF_NHANBAN_LV2,
        EFF_SERVER_THIEN_THACH, EFF_BUFF_MO_BANGHOI, EFF_DAN_FOCUS, EFF_HUT_MP, EFF_ICE_NOVA, EFF_POISON_NOVA,
        EFF_HUT_HP, EFF_BOSS_DE_1, EFF_BOSS_DE_2, EFF_Tower_1, EFF_Tower_2, EFF_Tower_3, EFF_Tower_4,
        EFF_BOSS_Medusa1, EFF_BOSS_Medusa2, EFF_PET_OWL, EFF_PET_EAGLE, EFF_BOSS_84_NO, EFF_BOSS_34_DAM_TUNG,
        EFF_BOSS_34_LASER, EFF_BOSS_34_LASERLAN, EFF_BOSS_NO, EFF_BOSS_84_MUNTI, EFF_PHAPSU_BANG,
        EFF_KIEM_LON_NGU, EFF_SUNG_NGU, EFF_KIEM_NHO_TROI, EFF_BOSS_NOEL_1, EFF_BOSS_NOEL_2, EFF_BOSS_NOEL_3,
        EFF_BIG_SWORD_115, EFF_SMALL_SWORD_115, EFF_SUNG_115, EFF_PHAPSU_115, EFF_BIG_SWORD_115_2,
        EFF_SMALL_SWORD_115_2, EFF_SUNG_115_2, EFF_PHAPSU_115_2, EFF_PHAO_THANH, EFF_TRU_THANH_1,
        EFF_TRU_THANH_2,
        // clang-format on
        CODES, // stays behind the last one
    };

    // subType of a charge: whose hands it gathers in.
    enum LineIn {
        SUB_STAR_LINE_IN_KIEM,
        SUB_STAR_LINE_IN_SUNG,
        SUB_STAR_LINE_IN_BUFF_0,
        SUB_STAR_LINE_IN_2KIEM,
        SUB_STAR_LINE_IN_PS
    };
    // subType of EFF_BUFF.
    static constexpr int SUB_BUFF_OTHER_MAIN = 10, SUB_BUFF_OTHER_SUB = 11;

    // EFFECT_SHEETS, with the sizes that the server has told instead.
    static PerTab<std::vector<EffectSheet>> arrInfoEff;
    // 0xRRGGBB.
    static constexpr std::array<std::array<int, 3>, 2> colorStar{
        {{0xF8E020, 0xF8B048, 0xFFFFFF}, {0x6B8000, 0xC0EE78, 0xFFFFFF}}};

    // From a caster to his targets. The list is copied; the caller may empty his.
    EffectSkill(int typeKill, const Object_Effect_Skill& caster, SkillTargets targets, int subType);
    // At a place or on an object. `time` is in seconds for what lasts on somebody (but for
    // EFF_BUFF_MO_BANGHOI), else in milliseconds.
    EffectSkill(int type, int x, int y, int time, int id, int tem);
    // The ball of a castle's cannon, on its way to the places number `indexpos`.
    EffectSkill(int x, int y, int xto, int yto, int indexpos);

    void update() override;
    void paint(mGraphics& g) override;
    void setObjFrom(int id, int tem) override;
    // Lets what it does to its target last for so many seconds from now.
    void setTimeRemove(int time) override;
    // Ends it; a hit that was not shown yet is shown now.
    void removeEff();

    // Gives the targets the hit points that are left to them. It does so by itself when it begins, or when what it
    // sets off does.
    void hurtTargets();

    // Whether each target gets an effect of its own.
    static bool isMultiTarget(int type);
    // Shows what comes on top of a hit (see Object_Effect_Skill::Plus). Returns the colour for its number, or -1.
    static int setAddEffKillPlus(const std::vector<int>& mtype, MainObject& from, MainObject& to,
                                 const std::vector<int>& mplus);
    // Lets somebody die where he stands.
    static void die(MainObject& object);

    // --- pieces that the codes share ---
    struct Flight {
        int vx, vy, ticks;
    };
    // The straight way along (dx, dy) at a speed in pixels per tick; a tick at least.
    static Flight flight(int dx, int dy, int speed);
    // Sends the effect along (xdich, ydich) at vMax, and aims at the middle of its target.
    void create_Speed(int xdich, int ydich);
    // A bullet from here to there at vMax.
    Particle shot(int xto, int yto) const;

    // The heading after one tick of flying after something that lies at (dx, dy): 15 degrees at most.
    static int turnTo(int heading, int dx, int dy);
    // Flies after a point by gocT_Arc and va, whose growth per tick is given. True when it is there or gives up.
    bool homeIn(int aimX, int aimY, int acceleration);

    // The picture of a bullet that flies at this angle, 0 to 23.
    static int setFrameAngle(int angle);
    // Draws a bullet of a sheet with three rows of frames, in a direction of setFrameAngle.
    void paint_Bullet(mGraphics& g, const Ref<FrameImage>& sheet, int direction, int x, int y) const;

    // One tick of a trail: what has stood there for so many ticks goes.
    static void fade(std::vector<Particle>& trail, int ticks);
    // One tick of what flies by itself until its time is over.
    static void fly(std::vector<Particle>& particles);
    // Draws each with the frame of its age.
    static void paintTrail(mGraphics& g, const Ref<FrameImage>& sheet, const std::vector<Particle>& trail,
                           int ticksPerFrame, int transform = 0);

    // Moves the start forward, in the direction that the caster faces.
    void setBeginKill(int more);
    // Plays a sound for this effect: always for the own character, else as the game screen allows. -1: none.
    void playSound(int sound) const;

    // --- who ---
    Ref<MainObject> objKill; // the caster
    SkillTargets vecObjBeKill;
    int indexLan = 0; // next target of what strikes one after another
    int subType = 0;
    // What its targets feel is shown elsewhere, or they feel nothing.
    bool isEff = false;
    // Tick in which the hit is shown; -1: when the effect ends, 0: never.
    int timeAddNum = -1;
    bool isPosing = false; // its caster strikes for it, not for a skill of his own
    int64_t time = 0;      // when it began, in milliseconds

    // --- where ---
    int xEff = 0, yEff = 0;     // middle of the main target now
    int x1000 = 0, y1000 = 0;   // a second place
    int vX1000 = 0, vY1000 = 0; // and a speed or a step
    int angle = 0, R = 0, r = 0;
    int gocT_Arc = 0, va = 0, life = 0; // heading, speed in 1/1024 pixel and ticks of what flies after its target
    int savex = 0, savey = 0;           // where the caster stood
    int xto = 0, yto = 0, indexpost = 0;
    int dxTower = 0, dyTower = 0; // muzzle of a tower, from its feet
    int ysai = 0, ystun = 0;      // lift of the picture

    // --- what it is made of ---
    std::vector<Particle> VecEff, VecSubEff;
    std::vector<MovingLine> VecLine;
    std::vector<std::array<int, 4>> mTamgiac; // triangles: the two outer corners
    std::array<int, 12> arr_R{}, arr_radian{};
    std::vector<int> colorpaint;
    int indexColorStar = 0;
    int xline = 0, yline = 0, size1 = 0, lT_Arc = 0;
    int frameArrow = 0; // transform of the picture
    int delay = 0, timedelay = 0;
    int frSleep = 0, frStun = 0;
    bool ispaintsleep = false;

private:
    void start(const Object_Effect_Skill& caster);
    void setUp(const EffectSkillRow& row);
    // Shows the hit and lets its targets feel it.
    void addNum();
    void showHit(const Object_Effect_Skill& hit, MainObject& target) const;

    bool isSetUp = false; // there is more to it than its hit
};

} // namespace duskhold
