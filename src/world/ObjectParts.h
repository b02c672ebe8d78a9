#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"
#include "world/HitPoints.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace duskhold {

class DataSkillEff;
class EffectAuto;
class EffectCharWearing;
class ListSkill;
class MainBuff;
class MainClan;
class Monster_Skill;
class Object_Effect_Skill;
class PopupChat;
class SplashSkill;

} // namespace duskhold

// What there is to know of an object of a map, by subject. A MainObject is all of this; who needs only a part of
// it can say so. Units as there.
namespace duskhold::object {

// Who it is.
struct Identity {
    // typeObject, and the kind argument of the look-ups.
    static constexpr int CAT_PLAYER = 0, CAT_MONSTER = 1, CAT_NPC = 2, CAT_ITEM = 3, CAT_POTION = 4,
                         CAT_QUEST_ITEM = 5, CAT_ITEM_TOC = 6, CAT_MATERIAL = 7, CAT_ICON_CLAN = 8, CAT_PET = 9,
                         CAT_MOUNT = 10;
    // typeSpec. A clone is a player's image that the server plays.
    static constexpr int SPEC_NORMAL = 0, SPEC_MONSTER = 1;
    // clazz: sword, twin swords, magic, gun.
    static constexpr int KIEMSI = 0, SONGKIEM = 1, PHAPSU = 2, XATHU = 3;
    // typeBoss: plain, boss, one that asks for keys, of an instance and its boss, a clan's stone, a clone; and
    // what the server adds.
    static constexpr int MON_NOR = 0, MON_BOSS = 1, MON_CAPCHAR = 2, MON_PHOBANG = 3, BOSS_PHOBANG = 4,
                         CUCDA_BANGHOI = 5, MON_NHANBANG = 6, CHARMONSTER = -126, MONSTERARENA = -125,
                         newMONSTER = 92, isThucLui = 127;
    // typePk of those who take part in a caravan: merchant, robber, guard.
    static constexpr int TYPE_PK_THUONG_GIA = 11, TYPE_PK_CUOP = 12, TYPE_PK_HIEP_SY = 13;

    int ID = 0; // the server's; compared as 16-bit values
    int8_t typeObject = CAT_PLAYER;
    int8_t typeSpec = SPEC_NORMAL;
    int8_t typeBoss = MON_NOR;
    int8_t typePk = -1;  // flag colour, fighting mode or caravan role
    int typeMonster = 0; // how a monster moves
    int typeNPC = 0;     // quest mark over an NPC
    int8_t isPerson = 0; // an NPC with a menu of its own
    int8_t isBot = -1;   // -100 to -3: an NPC that the server plays
    int8_t clazz = KIEMSI;
    int16_t Lv = 0, phantramLv = 0; // level, and the progress to the next one in thousandths
    std::string name;
    std::string nameGiaotiep; // caption of the command that talks to it
    std::string infoObject;   // what it has to say
    int8_t colorName = 0;     // colour code of the name, or the quality of an item
    int8_t typeOnline = 0;    // in lists of people
    int64_t gold = 0, coin = 0;
    int hang = 0; // place in a ranking
    int16_t pointPk = 0, markKiller = 0;
    Ref<MainClan> myClan;
    bool isParty = false; // in the own party
};

// Where it is and where it goes.
struct Motion {
    // Direction. Right is drawn with the pictures of left, mirrored.
    static constexpr int DIR_DOWN = 0, DIR_UP = 1, DIR_LEFT = 2, DIR_RIGHT = 3;
    // Action.
    static constexpr int AC_STAND = 0, AC_MOVE = 1, AC_FIRE = 2, AC_HIT = 3, AC_DIE = 4;

    int x = 0, y = 0;
    int vx = 0, vy = 0;
    int toX = 0, toY = 0;
    int vMax = 0; // walking speed without a mount
    int Direction = DIR_DOWN;
    int PrevDir = DIR_DOWN; // before the last turn
    int Action = AC_STAND;
    int wOne = 0, hOne = 0;            // size of the figure
    int xsai = 0, ysai = 0;            // paint offset of the figure
    int ySort = 0;                     // objects are painted in the order of this
    int xFire = 0, yFire = 0;          // where it last stopped to fire
    int wFocus = 0;                    // how far it looks for targets
    std::vector<int16_t> posTransRoad; // tiles still to be walked: column in the high byte, row in the low one
    int countAutoMove = 0;             // how many of them are behind it
    int xStopMove = 0, yStopMove = 0;  // the very spot where that walk ends
    int xStand = 0, yStand = 0;        // where the server was last told that it stands; x -1: to be told anew
    int timeFreeMove = 0;              // how long obstacles have been in the way
    int timeHuyKill = 0;               // ticks left of a straight flight
    int dyWater = 0;                   // how deep it stands in water
    bool isWater = false, isFootSnow = false;
    bool isMove = false, isServerControl = false; // the server moves it
    bool moveToBoss = false;
    bool isRunAttack = false;      // on its way to a target; a monster: in a fight
    bool isDetonateInDest = false; // and explodes there
    bool iscuop = false;           // a robber, who jumps over what is in his way
    bool useShip = false;

    // Leaps and slides.
    int dy = 0;             // bounce after a hit
    int yjum = 0, vjum = 0; // height of a hop, and its speed
    bool isjum = false;     // a hop is running
    bool isMoveOut = false; // sliding down to yMoveOut, where the server placed it
    int yMoveOut = 0;
    int8_t StepMovebocap = -1; // step of a boss's leap
};

// Points and fighting.
struct Fight {
    // typefocus and typefire.
    static constexpr int CAN_NOT_FOCUS = 0, CAN_FOCUS = 1, CAN_NOT_FIRE = 0, CAN_FIRE = 1;

    HitPoints hp;
    int maxHp = 0, mp = 0, maxMp = 0;
    int hpEffect = 0;                    // below it the face shows pain
    bool overHP = false, overMP = false; // less than a tenth is left
    bool isShowHP = false;
    int KillFire = -1;                                  // skill that it is about to use
    int IDAttack = 0;                                   // whom it strikes, or struck last
    mVector<Ref<Object_Effect_Skill>> vecObjFocusSkill; // whom that skill is for, the main target first
    Ref<SplashSkill> PlashNow;                          // the pose of the running cast
    int fplash = 0;                                     // and its ticks
    Ref<ListSkill> ListKillNow;
    Ref<Monster_Skill> skillDefault; // plain attack of a monster or pet
    int8_t typefocus = CAN_FOCUS, typefire = CAN_NOT_FIRE;
    bool canFocusMon = false; // a monster can be seen, and so can the mark over it
    bool isDie = false, isMonPhoBangDie = false;
    int64_t timedie = 0;
    int coutEff = 0;        // effects that a dying monster has yet to show
    int timeReveice = 1500; // until a monster is back
};

// What a character looks like.
struct Looks {
    // Slots of idPartFashion.
    static constexpr int FASHION_BODY = 0, FASHION_LEG = 1, FASHION_HAT = 2, FASHION_WING = 4, FASHION_HAIR = 5,
                         FASHION_HEAD = 6;

    int f = 0;        // step in the running frame sequence
    int frame = 0;    // animation frame, 0 to 5
    int frameLeg = 0; // variant of standing, drawn when it stops
    int hat = 2, head = 1, body = 2, leg = 2, eye = 2, hair = 2, wing = -1, pet = -1; // worn parts, -1 none
    std::array<int16_t, 7> idPartFashion{-1, -1, -1, -1, -1, -1, -1};                 // they cover the worn ones
    int EyeMain = 0, timeEye = 0, endEye = 0;                                         // see updateEye
    int weaponType = -1;
    int weapon_frame = 0;

    // Animated clothes, -1 none: mask, cape, weapon, horse, hair, wings, title, body, legs, and the whole figure.
    int16_t idMatna = -1, idPhiPhong = -1, idWeaPon = -1, idHorse = -1, idHair = -1, idWing = -1, idName = -1,
            idBody = -1, idLeg = -1, idBienhinh = -1;
    bool paintMatnaTruocNon = true; // the hat lies over the mask
    int FrameName = 0;

    // Gems in the equipment by slot, and the glow of those in the weapon: 0, 1, or -1 for none.
    std::array<std::vector<int16_t>, 12> arrayGemKham;
    std::vector<int8_t> slotGem{-1, -1, -1};
};

// What it rides.
struct Ride {
    // Mounts: brown, white, armoured, red, black horse.
    static constexpr int NGUA_NAU = 0, NGUA_TRANG = 1, NGUA_CHIENGIAP = 2, NGUA_DO = 3, NGUA_DEN = 4;

    int8_t typeMount = -1;      // kind of mount, -1 on foot
    int8_t frameMount = 0;      // frame of the mount's picture
    int xMount = 0, yMount = 0; // where that picture stands
    int dyMount = 0;            // lift of the rider
    int Fhorse = 0;             // frame of the animated horse
};

// What an object is drawn with that is one picture.
struct Picture {
    int imageId = 0, IdBigAvatar = 0;
    int16_t idImageHenshin = -1; // a character that has turned into a monster: that monster's picture (setShape)
    int8_t numFrame = 0;
    int time = 0; // each kind counts with it as it likes
};

// What is done to it.
struct Plight {
    bool isTanHinh = false; // invisible for a while
    int timeTanHinh = 0;
    // Asleep, stunned, frozen, bound, stopped, stopped by a boss; and until when.
    bool isSleep = false, isStun = false, isDongBang = false, isBinded = false, isno = false, isnoBoss84 = false;
    int64_t timeSleep = 0, timeStun = 0, timeDongBang = 0, timeBind = 0, timeno = 0, timenoBoss84 = 0;
    bool isPaint_No = false; // a mark at its feet says no
    mVector<Ref<MainBuff>> vecBuff;
    mVector<Ref<EffectAuto>> vecEffauto, veclowEffauto; // over and under it
    mVector<Ref<DataSkillEff>> vecDataSkillEff;
    mVector<Ref<EffectCharWearing>> vecEffectCharWearing;
    Ref<EffectAuto> effAuto; // the ice around it
    int yEffAuto = 0;
};

// What it says.
struct Speech {
    Ref<PopupChat> chat;
    std::string strChatPopup; // shown at the next update
    bool Namearena = false;   // its name gives way to others
    Ref<PopupChat> nameStore; // sign of its shop, while it keeps one
};

// What the server was asked about it, and how long it stays.
struct Presence {
    bool isInfo = false;          // the server has told of it
    int64_t timeLoadInfo = 0;     // when it was last asked about a monster,
    int64_t timeRePlayerInfo = 0; // and about a character's looks
    bool isObject = false;        // its moves come as those of an object
    bool isSend = false;          // a request about it is under way, for so many ticks
    int timeGet = 0;
    bool isRemove = false; // dropped at the game screen's next update
    bool isStop = false;   // finished: dropped a few ticks later
    int timeStop = 0;
    bool isLeaving() const { return isRemove || isStop; }
};

} // namespace duskhold::object
