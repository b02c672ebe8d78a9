/*
 * Tells the kind of a skill, how that kind is cast and which buff it gives. For a player,
 * mSkillAllClasses turns class and number into a kind, which is the place of a row in killTypes,
 * and killType hands out that row. Class 0 with skill 1 gives kind 23: range 60, effect at tick 9,
 * 300 ms of charge. The numbers written before the rows are only labels, so a row put in between
 * would shift the later ones away from kinds, KILL_BUFF and KILL_SUNG_RAIN_LIGHTNING.
 * mBuffAllClasses is asked separately and uses neither table's contents.
 */
#include "skills/EffectSkill.h"
#include "skills/MainListSkill.h"
#include "skills/SplashSkill.h"

#include <span>

namespace duskhold {

namespace {

// By number of the skill. Monsters and pets are asked for apart.
constexpr int kinds[4][21] = {
    {15, 23, 41, 21, 5, 42, 43, 42, 5, 0, 0, 0, 0, 45, 45, 0, 0, 54, 58, 64, 68},
    {15, 44, 36, 22, 37, 27, 34, 27, 14, 0, 0, 0, 0, 45, 45, 0, 0, 55, 60, 65, 69},
    {31, 46, 20, 39, 51, 6, 48, 47, 48, 0, 0, 0, 0, 45, 45, 0, 0, 56, 61, 62, 66},
    {31, 19, 18, 24, 40, 49, 50, 52, 53, 0, 0, 0, 0, 45, 45, 0, 0, 57, 59, 63, 67},
};
// Monster skills run from 0 to 31, and from 28 on they are buffs. Those four share one effect
// code, so only mBuffAllClasses tells them apart.
constexpr int monsterSkills = 32, firstMonsterBuff = 28, monsterBuff = EffectSkill::EFF_MON_BUFF;
// The two limits differ: for 18 and 19 a pet still has a buff, while mSkillAllClasses answers
// UNDEFINED.
constexpr int petSkills = 18, petBuffs = 20, petBuff = 10;
// More than the 21 columns of kinds, so numbers 21 to 24 get an answer about the buff but have no
// kind.
constexpr int playerBuffs = 25;

// What a charge gathers in.
constexpr int sword = EffectSkill::SUB_STAR_LINE_IN_KIEM, gun = EffectSkill::SUB_STAR_LINE_IN_SUNG,
              twinSwords = EffectSkill::SUB_STAR_LINE_IN_2KIEM, staff = EffectSkill::SUB_STAR_LINE_IN_PS;

// clang-format off
constexpr KillType killTypes[] = {
    /*  0 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  1 */ {60, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  2 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  3 */ {50, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  4 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  5 */ {110, SplashSkill::PLASH_MIN_8, 11, EffectSkill::EFF_STONE_DROP_MORE, 400, sword},
    /*  6 */ {110, SplashSkill::PLASH_MIN_16, 15, EffectSkill::EFF_CRACK_EARTH, 600, staff},
    /*  7 */ {70, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  8 */ {100, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /*  9 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 10 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 11 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 12 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 13 */ {200, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 14 */ {110, SplashSkill::PLASH_MIN_16, 15, EffectSkill::EFF_ARROW_RAIN, 600, twinSwords},
    /* 15 */ {60, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_KIEM_AND_2KIEM_LV1},
    /* 16 */ {30, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 17 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 18 */ {110, SplashSkill::PLASH_SUNG_MIN_6, 9, EffectSkill::EFF_SUNG_LV2, 300, gun},
    /* 19 */ {110, SplashSkill::PLASH_SUNG_MIN_6, 9, EffectSkill::EFF_SUNG_LV3, 300, gun},
    /* 20 */ {110, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_PS_LV2, 300, staff},
    /* 21 */ {110, SplashSkill::PLASH_MIN_8, 11, EffectSkill::EFF_KIEM_LV3, 400, sword},
    /* 22 */ {75, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_2KIEM_LV2, 300, twinSwords},
    /* 23 */ {60, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_KIEM_LV2, 300, sword},
    /* 24 */ {110, SplashSkill::PLASH_SUNG_MIN_8, 11, EffectSkill::EFF_SUNG_LV4, 400, gun},
    /* 25 */ {100, SplashSkill::PLASH_MIN_12, 5, EffectSkill::EFF_NORMAL},
    /* 26 */ {120, SplashSkill::PLASH_MIN_8, 5, EffectSkill::EFF_NORMAL},
    /* 27 */ {110, SplashSkill::PLASH_2KIEM_LV2_LV4, 9, EffectSkill::EFF_2KIEM_LV4, 400, twinSwords},
    /* 28 */ {160, SplashSkill::PLASH_SUNG_LV4, 5, EffectSkill::EFF_NORMAL},
    /* 29 */ {140, SplashSkill::PLASH_MIN_16, 5, EffectSkill::EFF_NORMAL},
    /* 30 */ {120, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 31 */ {70, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_PS_AND_SUNG_LV1},
    /* 32 */ {60, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 33 */ {100, SplashSkill::PLASH_KIEM_LV5, 5, EffectSkill::EFF_NORMAL},
    /* 34 */ {110, SplashSkill::PLASH_MIN_16, 15, EffectSkill::EFF_2KIEM_LV5, 600, twinSwords},
    /* 35 */ {50, SplashSkill::PLASH_NULL, 5, EffectSkill::EFF_PS_AND_SUNG_LV1},
    /* 36 */ {60, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_2KIEM_TRUNG_DOC, 300, twinSwords},
    /* 37 */ {110, SplashSkill::PLASH_MIN_8, 11, EffectSkill::EFF_2KIEM_GAI_DOC, 400, twinSwords},
    /* 38 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL},
    /* 39 */ {110, SplashSkill::PLASH_MIN_8, 11, EffectSkill::EFF_PS_XUNGKICH, 400, staff},
    /* 40 */ {110, SplashSkill::PLASH_SUNG_LASER, 11, EffectSkill::EFF_SUNG_LASER, 400, gun},
    /* 41 */ {60, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_KIEM_FIRE, 300, sword},
    /* 42 */ {110, SplashSkill::PLASH_MIN_16, 15, EffectSkill::EFF_KIEM_LV6, 600, sword},
    /* 43 */ {110, SplashSkill::PLASH_MIN_16, 15, EffectSkill::EFF_KIEM_LV7, 600, sword},
    /* 44 */ {60, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_2KIEM_CRI, 300, twinSwords},
    /* 45 */ {120, SplashSkill::PLASH_BUFF, 5, EffectSkill::EFF_BUFF_POINT_IN},
    /* 46 */ {110, SplashSkill::PLASH_MIN_6, 9, EffectSkill::EFF_PS_CAU_NOILUC, 300, staff},
    /* 47 */ {110, SplashSkill::PLASH_MIN_16, 15, EffectSkill::EFF_PS_DONGDAT, 600, staff},
    /* 48 */ {110, SplashSkill::PLASH_MIN_12, 15, EffectSkill::EFF_PS_ICE_RAIN, 600, staff},
    /* 49 */ {110, SplashSkill::PLASH_SUNG_BAODAN, 11, EffectSkill::EFF_SUNG_BAO_DAN, 400, gun},
    /* 50 */ {110, SplashSkill::PLASH_SUNG_MIN_8, 11, EffectSkill::EFF_SUNG_SET_NEW, 400, gun},
    /* 51 */ {110, SplashSkill::PLASH_MIN_8, 11, EffectSkill::EFF_PS_ICE_UP, 400, staff},
    /* 52 */ {110, SplashSkill::PLASH_SUNG_LV4, 20, EffectSkill::EFF_SUNG_RAIN_ROCKET, 600, gun},
    /* 53 */ {110, SplashSkill::PLASH_SUNG_LV4, 20, EffectSkill::EFF_SUNG_RAIN_LIGHTNING, 600, gun},
    /* 54 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_KIEM_LON_NGU, 600, sword},
    /* 55 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_KIEM_NHO_TROI, 600, twinSwords},
    /* 56 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_PHAPSU_BANG, 300, staff},
    /* 57 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_SUNG_NGU, 400, gun},
    /* 58 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL, 600, sword},
    /* 59 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL, 600, twinSwords},
    /* 60 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL, 400, gun},
    /* 61 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_NORMAL, 300, staff},
    /* 62 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_PHAPSU_115, 300, staff},
    /* 63 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_SUNG_115, 400, gun},
    /* 64 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_BIG_SWORD_115, 600, sword},
    /* 65 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_SMALL_SWORD_115, 600, twinSwords},
    /* 66 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_PHAPSU_115_2, 300, staff},
    /* 67 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_SUNG_115_2, 400, gun},
    /* 68 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_BIG_SWORD_115_2, 600, sword},
    /* 69 */ {110, SplashSkill::PLASH_MIN_4, 5, EffectSkill::EFF_SMALL_SWORD_115_2, 600, twinSwords},
};
// clang-format on

bool isBelow(int number, int end) { return number >= 0 && number < end; }

} // namespace

// The row decides what the result means. For a player or a pet it is a kind to look up with
// killType. For a monster it is already an effect code, and killType would pick an unrelated row
// for it: skill 5 gives code 5, skill 30 gives EFF_MON_BUFF.
int MainListSkill::mSkillAllClasses(int row, int skill) {
    if (row == MONSTER && isBelow(skill, monsterSkills)) return skill < firstMonsterBuff ? skill : monsterBuff;
    // A pet's or monster's number past its limit falls through to the check for players. Rows 4
    // and 6 fail there, so it ends as UNDEFINED.
    if (row == PET && isBelow(skill, petSkills)) return KILL_BUFF;
    // Both checks must pass before the table is indexed. A 0 in the table is a kind like the
    // others: class 0 with skill 9 gives row 0 of killTypes, but with skill 21 it gives UNDEFINED.
    bool isPlayers = isBelow(row, std::size(kinds)) && isBelow(skill, std::size(kinds[0]));
    return isPlayers ? kinds[row][skill] : UNDEFINED;
}

// Players, pets and monsters share one range of buff numbers: 0 to 3 for skill 13, 5 to 8 for
// skill 14, 9 for skill 21, 10 for pets and 28 to 31 for monsters. A new buff needs a number clear
// of these.
int MainListSkill::mBuffAllClasses(int row, int skill) {
    if (row == MONSTER && isBelow(skill, monsterSkills)) return skill < firstMonsterBuff ? 0 : skill;
    if (row == PET && isBelow(skill, petBuffs)) return petBuff;
    if (!isBelow(row, std::size(kinds)) || !isBelow(skill, playerBuffs)) return UNDEFINED;
    switch (skill) {
    // The class itself is the buff's number, so the order of the rows in kinds and that of the
    // first four buffs must agree.
    case 13: return row;     // BUFF_KIEM_1 to BUFF_SUNG_1
    // Five places after the first set: class 2 gets 2 for skill 13 and 7 for this one.
    case 14: return row + 5; // BUFF_KIEM_2 to BUFF_SUNG_2
    // The same for all four classes.
    case 21: return 9;       // BUFF_CRAZY
    // Class 0 gets this number for skill 13 too, so the result has a meaning only together with
    // the skill's number.
    default: return 0;
    }
}

// Takes a kind, not the number of a skill. UNDEFINED is -1 and comes out as null, so a result of
// mSkillAllClasses can be passed on as it is, but the pointer has to be checked. It points into
// the static table: it stays good for the whole run, and nobody frees it.
const KillType* MainListSkill::killType(int type) {
    return isBelow(type, std::size(killTypes)) ? &killTypes[type] : nullptr;
}

} // namespace duskhold
