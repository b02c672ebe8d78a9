#pragma once

#include "app/AvMain.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"
#include "world/HitPoints.h"

#include <array>
#include <cstdint>
#include <span>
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
class mGraphics;
struct NPCInfo;

// Anything that stands on a map: characters, monsters, NPCs, pets, mounts and dropped items.
//
// Positions are map pixels, x and y at the object's feet, y growing downwards. Speeds are map pixels per tick.
// Times are milliseconds since 1970 where they are 64-bit, else ticks. The game screen's list keeps the objects;
// they refer to one another weakly or by id.
//
// The source files: MainObject (who is who, and where), MainObjectMove (walking, acting, blinking), MainObjectLook
// (what it wears and rides), MainObjectEffects (buffs and effects that hang on it), MainObjectPaint (drawing a
// character), MainObjectShow (drawing it in menus), MainObjectName (what stands over its head) and MainObjectTalk
// (the menus of those whom the player talks to).
class MainObject : public AvMain {
public:
    // Direction. Right is drawn with the pictures of left, mirrored.
    static constexpr int DIR_DOWN = 0, DIR_UP = 1, DIR_LEFT = 2, DIR_RIGHT = 3;
    // Action.
    static constexpr int AC_STAND = 0, AC_MOVE = 1, AC_FIRE = 2, AC_HIT = 3, AC_DIE = 4;
    // typeObject, and the kind argument of the look-ups.
    static constexpr int CAT_PLAYER = 0, CAT_MONSTER = 1, CAT_NPC = 2, CAT_ITEM = 3, CAT_POTION = 4,
                         CAT_QUEST_ITEM = 5, CAT_ITEM_TOC = 6, CAT_MATERIAL = 7, CAT_ICON_CLAN = 8, CAT_PET = 9,
                         CAT_MOUNT = 10;
    // typeSpec. A clone is a player's image that the server plays.
    static constexpr int SPEC_NORMAL = 0, SPEC_MONSTER = 1;
    // clazz: sword, twin swords, magic, gun.
    static constexpr int KIEMSI = 0, SONGKIEM = 1, PHAPSU = 2, XATHU = 3;
    // What a skill or an effect is aimed at.
    static constexpr int TEM_ANIMAL = 0, TEM_ITEM = 1, TEM_NPC = 2, TEM_PLAYER = 3, TEM_ALL = -1;
    // typeBoss: plain, boss, one that asks for keys, of an instance and its boss, a clan's stone, a clone; and
    // what the server adds.
    static constexpr int MON_NOR = 0, MON_BOSS = 1, MON_CAPCHAR = 2, MON_PHOBANG = 3, BOSS_PHOBANG = 4,
                         CUCDA_BANGHOI = 5, MON_NHANBANG = 6, CHARMONSTER = -126, MONSTERARENA = -125,
                         newMONSTER = 92, isThucLui = 127;
    // typePk of those who take part in a caravan: merchant, robber, guard.
    static constexpr int TYPE_PK_THUONG_GIA = 11, TYPE_PK_CUOP = 12, TYPE_PK_HIEP_SY = 13;
    // typefocus and typefire.
    static constexpr int CAN_NOT_FOCUS = 0, CAN_FOCUS = 1, CAN_NOT_FIRE = 0, CAN_FIRE = 1;
    // Mounts: brown, white, armoured, red, black horse.
    static constexpr int NGUA_NAU = 0, NGUA_TRANG = 1, NGUA_CHIENGIAP = 2, NGUA_DO = 3, NGUA_DEN = 4;
    // Slots of idPartFashion.
    static constexpr int FASHION_BODY = 0, FASHION_LEG = 1, FASHION_HAT = 2, FASHION_WING = 4, FASHION_HAIR = 5,
                         FASHION_HEAD = 6;

    MainObject();
    MainObject(int ID, int type, const std::string& name, int x, int y);

    // --- who it is ---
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

    // --- where it is and where it goes ---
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
    int xStand = 0, yStand = 0;        // where the server was last told that it stands
    int timeFreeMove = 0;              // how long obstacles have been in the way
    int timeHuyKill = 0;               // ticks left of a straight flight
    int dyWater = 0;                   // how deep it stands in water
    bool isWater = false, isFootSnow = false;
    bool isMove = false, isServerControl = false; // the server moves it
    bool moveToBoss = false;
    bool isRunAttack = false;      // on its way to a target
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

    // --- points and fighting ---
    HitPoints hp;
    int maxHp = 0, mp = 0, maxMp = 0;
    int hpEffect = 0;                    // below it the face shows pain
    bool overHP = false, overMP = false; // less than a tenth is left
    bool isShowHP = false;
    int KillFire = -1; // skill that it is about to use
    int IDAttack = 0;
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

    // --- what a character looks like ---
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

    // --- what it rides ---
    int8_t typeMount = -1;      // kind of mount, -1 on foot
    int8_t frameMount = 0;      // frame of the mount's picture
    int xMount = 0, yMount = 0; // where that picture stands
    int dyMount = 0;            // lift of the rider
    int Fhorse = 0;             // frame of the animated horse

    // --- what an object is drawn with that is one picture ---
    int imageId = 0, IdBigAvatar = 0;
    int16_t idImageHenshin = -1; // a character that has turned into a monster: that monster's picture (setShape)
    int8_t numFrame = 0;
    int time = 0; // each kind counts with it as it likes

    // --- what is done to it ---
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

    // --- what it says ---
    Ref<PopupChat> chat;
    std::string strChatPopup; // shown at the next update
    bool Namearena = false;   // its name gives way to others
    Ref<PopupChat> nameStore; // sign of its shop, while it keeps one

    // --- what the server was asked, and how long it stays ---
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

    // --- shared by all objects of the tab ---
    // A monster's key challenge: its picture, its question and the last five answers.
    static PerTab<Ref<mImage>> imgCapchar;
    static PerTab<mVector<std::string>> vecCapchar;
    static PerTab<std::string> strCapchar;
    int timeCapchar = -1;
    // What the server has to say to a beginner, and how far he is.
    static PerTab<std::vector<std::string>> strHelpNPC;
    static PerTab<int> StepHelpServer;
    // Materials that can be merged.
    static PerTab<std::vector<int16_t>> idMaterialHopNguyenLieu;
    static bool isMaHopNguyenLieu(int id);
    // Hairs that leave no room for a hat.
    static PerTab<std::vector<int8_t>> ID_HAIR_NO_HAT;
    // Effects on others are not drawn.
    static PerTab<bool> hideEff;

    void paint(mGraphics& g) override;
    void update() override;

    // --- what the kinds of object answer differently ---
    virtual bool isMainChar() const { return false; }
    virtual bool isNPC() const { return isBot >= -100 && isBot <= -3; }
    virtual bool isNPC_server() const { return false; }
    virtual int getIDnpc() const { return ID; }
    virtual bool isItemBox() const { return false; }
    virtual bool isMonsterHouse() const { return false; }
    virtual bool isThacNuoc() const { return false; }  // a waterfall
    virtual bool isLuaThieng() const { return false; } // a sacred fire
    virtual bool isMiNuong() const { return false; }   // a maiden who is escorted
    // Pack animals of a caravan, white and black ones, and whose they are.
    virtual bool isMonstervantieu() const { return false; }
    virtual bool isMonsterVantieuTrang() const { return false; }
    virtual bool isMonsterVantieuDen() const { return false; }
    virtual void setspeedVantieu([[maybe_unused]] int vmax) {}
    virtual std::string getnameOwner() const { return ""; }
    virtual void SetnameOwner([[maybe_unused]] const std::string& name) {}
    // Whether a pet belongs to him.
    virtual bool findOwner([[maybe_unused]] const Ref<MainObject>& owner) { return false; }

    virtual bool canFocus() const { return true; }
    virtual bool canfire() const { return false; }
    virtual bool canNotMove() const { return false; }
    virtual void setInfo([[maybe_unused]] const NPCInfo& info) {}

    virtual void setPainthit([[maybe_unused]] int time, [[maybe_unused]] bool isMax) {}
    virtual void setEffectauto([[maybe_unused]] int id, [[maybe_unused]] int r, [[maybe_unused]] int lv) {}
    virtual bool skillMonster() { return false; }
    virtual void startDie() {}

    // --- other objects of the map ---
    // The object with this id and kind. One that is on its way out (isLeaving) is found only while nobody has come
    // back in its place. An NPC is also found by the id that it goes by.
    static Ref<MainObject> get_Object(int ID, int kind);
    static Ref<MainObject> get_Item_Object(int ID, int kind);
    static Ref<MainObject> get_Item_Object(int ID);
    // The other players within 30 pixels.
    mVector<Ref<MainObject>> vectorObjectNear() const;
    // Turns one object towards another.
    static void resetDirection(MainObject& from, const MainObject& to);

    static int getDistance(int dx, int dy);
    static int getDistance(int x, int y, int x2, int y2) { return getDistance(x - x2, y - y2); }
    static bool isInScreen(const MainObject& object);
    // Sets nothing: whether what stands there is seen.
    static bool setIsInScreen(int x, int y, int wOne, int hOne);

    // Says something in a bubble over its head.
    void addChat(const std::string& text, bool expires);

    // --- a shop of its own ---
    bool isSelling() const { return bool(nameStore); }
    void setNameStore(const std::string& name);
    void removeNameStore() { nameStore = nullptr; }
    void paintNameStore(mGraphics& g) const;

    // --- when the player talks to it ---
    // Opens the menu of what it offers, or asks the server for one.
    virtual void GiaoTiep() {}
    // Whether it has a quest to give, to take back or to explain; and the menu of those quests.
    bool checkNV() const;
    void NhiemVu();

    // --- movement ---
    int getVmount() const; // what a mount adds to the speed
    int step() const { return vMax + getVmount(); }
    // False while something holds it. Being bound is not part of it: callers ask isBinded.
    virtual bool Canmove() const;
    virtual void goTo(int x, int y);  // the server says that it stands there
    virtual void move_to_XY();        // x first; stops less than a step from the target
    virtual void move_to_XY_Normal(); // along the axis that isDirMove chooses
    virtual void moveX();             // one step, landing exactly on the target
    virtual void moveY();
    virtual void Move_to_Focus_Person(); // walks to the target and stands there
    // Looks at the tile ahead. A character stops there, or turns aside if it may, and is slower in water; one that
    // is stuck in a blocked tile is freed.
    void setMove(bool isAutomove);
    // The same for one that the server moves: `tile` is the kind of the tile ahead, MonWater what water takes from
    // its speed.
    void setMove(int MonWater, int tile);
    void setSpeed(int max);               // in the direction that it faces
    void setSpeedInDirection(int max);    // the same, but strolling
    void setVx_Vy_Item(int xto, int yto); // flies there in a straight line, for timeHuyKill ticks
    void jum();
    virtual void resetAction();
    void resetXY();
    void resetVx_vy();
    virtual void beginFire();
    void updateActionPerson();
    void updateEye();
    virtual void updateoverHP_MP();
    static int countmp(); // 0 to 10 again and again: low points blink with it
    // Sends a dead monster flying, away from the player who killed it. Style 1 flies twice as far, 2 in a short
    // slow arc. Nothing happens when either is missing.
    static void startDeadFly(const Ref<MainObject>& m, int attacker, int typeDie);

    // --- riding ---
    virtual void updateMount();
    bool isMountFly() const;

    // --- faces and clothes ---
    static constexpr int widthOfPerson = 30, heightOfPerson = 40;
    // Turns a character into a monster with this picture, whose size it takes on, or (-1) back.
    void setShape(int monster);
    // An eye of 7 or less is one of the faces that a player chooses from, which begin at 8.
    void setInfo(int head, int eye, int hair);
    void setEye(int eye);
    void setWearingListChar(std::span<const int8_t> wearing); // as the lists of characters tell it
    void setWearingEquip(std::span<const int8_t> wearing);    // as the equipment tells it
    void takeOffAll();
    int getTypePart(int kind) const; // worn part of a kind, -1 none
    bool isHairNotHat() const;
    void setArrayGemKham(std::span<const std::vector<int16_t>> gems);
    // The animated piece of clothing with this id; empty for -1.
    static Ref<DataSkillEff> getEffMatNa(int id);

    // --- buffs and effects that hang on it ---
    // One of a kind: what is added takes the place of its like.
    void addBuff(int type, int time, int sub); // milliseconds
    void addnewBuff(int type, int time);       // seconds
    // In vecEffauto, or in veclowEffauto where `lvpaint` is not 0; and one of the client's own, in vecEffauto.
    void addEffAutoFromsv(const Ref<EffectAuto>& effect, int lvpaint);
    void addeffAuto(const Ref<EffectAuto>& effect);
    // Ends with its time; the second one with its last frame.
    void addDataEff(const Ref<DataSkillEff>& effect);
    void addDataEff2(const Ref<DataSkillEff>& effect);
    void removeDataSkillEff(int id);
    void addEffectCharWearing(int typeEff, int idimage);
    void removeEffectCharWearing(int typeEff);
    void removeAllEffCharWearing() { vecEffectCharWearing.removeAllElements(); }

    // One tick of each list.
    void updateEffauto();
    void updateDataEffect();
    void updateEffectCharWearing();

    // Whether its effects let it be seen: none hides it, none but its eyes.
    bool Canpaint() const;
    bool canpaintDataSkillEff() const;
    bool checktanghinh() const;

    // Under and over the figure. Those of others are not drawn while hideEff is set.
    void paintBuffFirst(mGraphics& g);
    void paintBuffLast(mGraphics& g);
    void paintEffauto_Low(mGraphics& g, int x, int y);
    void paintEffauto(mGraphics& g, int x, int y);
    void paintDataEff_Top(mGraphics& g, int x, int y);
    void paintDataEff_Bot(mGraphics& g, int x, int y);
    void paintEffectCharWearing(mGraphics& g);
    // How far below its feet the hooves of its mount are.
    int GetHorseGroundOffset() const;

    // --- drawing ---
    // A character at its place, from its parts. `nameColor` is a code of MainTabNew::setTextColor; -1 draws no
    // name.
    void paintPlayer(mGraphics& g, int nameColor = -1);
    // The same in the plain clothes of its class.
    void painthidePlayer(mGraphics& g, int nameColor = -1);
    // An object that is one animated picture.
    void paintObject(mGraphics& g);
    static void paintShadow(mGraphics& g, int x, int y);
    // The waving flag of a player who fights others, by a colour of typePk.
    static void paintPkFlag(mGraphics& g, int colour, int x, int y, int anchor);
    // The mark over the target, with its hit points where the player may know them.
    static void paintFocus(mGraphics& g);
    // The small portrait beside the name, and the large one of an NPC that speaks.
    virtual void paintAvatarFocus(mGraphics& g, int x, int y);
    // The portrait of what is one picture: the middle of the upper edge of its first frame.
    static void paintTopOf(mGraphics& g, const Ref<mImage>& picture, int frameWidth, int frameHeight, int x,
                           int y);
    virtual void paintBigAvatar([[maybe_unused]] mGraphics& g, [[maybe_unused]] int x, [[maybe_unused]] int y) {}

    // Name, clan and marks over its head: of anybody, of the target, and in a line of a list.
    virtual void paintName(mGraphics& g, int color);
    virtual void paintNameFocus(mGraphics& g);
    virtual void paintNameShow(mGraphics& g, int x, int y);
    // The clan's icon at (x, y). `pos` adds a text: 0 the short name beside it, 2 centres both, -2 adds the whole
    // name, -1 none.
    void paintIconClan(mGraphics& g, int x, int y, int pos) const;
    std::string getNameAndClan(const std::string& between) const;

    // --- drawing in menus: it stands still with its feet at (x, y) ---
    void paintShowPlayer(mGraphics& g, int x, int y, int dir);
    // With another hair, and without animated clothes.
    void paintShowHairPlayer(mGraphics& g, int x, int y, int hairshow);
    // Its animated horse alone.
    void paintHorseUI(mGraphics& g, int x, int y);

    // Where the title stands of an object that stands at y, and the step to its next frame.
    int TitleAnchorY(int y) const;
    void AdvanceTitleFrame(int frameCount, int tick);

    bool isClone() const { return typeSpec == SPEC_MONSTER; }
    bool isPkVantieu() const { return typePk >= TYPE_PK_THUONG_GIA && typePk <= TYPE_PK_HIEP_SY; }

protected:
    // Turns the own character to it and offers what it can do: in a menu, or as answers to what it says. The
    // server does that for one that is no person.
    void talkInMenu();
    void talkInBox();

    void updateChat();

private:
    class Painter; // draws a character

    mVector<Ref<iCommand>> talkCommands();
    bool isGreeted();

    void updateDy();
    void updateHop();
    void updateStatus();
    void updateGlow();
    void updateIce();
    void thaw();
    void move_to_point();
    void stand();
    void arrive();
    void leapToTarget();
    void countObstacle();
    void setAutoMoveNear();
    void leaveWall();
    void sink();
    void leaveWater();
    void wade(int slower);
    void leaveTracks() const;
    void smoke() const;
    void walk(int direction, int speedX, int speedY);

    void setReInfo();
    void raiseDust() const;
    int riderLift() const { return typeMount == -1 ? 0 : dyMount; }
    int weaponSlot() const;
    int glow() const; // of the weapon: 0, 1, or -1 for none

    bool isHeldByEffect() const;
    bool areEffectsHidden() const;
    void paintBuffs(mGraphics& g, bool isOver) const;
    int GetAuraAnchorY(int y, DataSkillEff& effect) const;

    bool hasNameShown() const;
    bool isArenaMate() const;
    void paintQuestMark(mGraphics& g, int top) const;
    // A bar for a member of the party, and for those whose health everybody sees. Gives the height that it takes.
    int paintHitPoints(mGraphics& g, int bottom) const;
    void paintFlag(mGraphics& g, int bottom) const;

    bool isDirMove = false; // x axis first
    int vDy = 0;
    int mjum = 0;
    int frameDie = 0;             // flicker of a dead object
    int fMount = 0;               // step in the mount's walk
    int timeEff = 0, fweapon = 0; // ticks of the weapon's glow, and its frame
    int lastTitleTick = -1, titleTickRemainder = 0;
};

} // namespace duskhold
