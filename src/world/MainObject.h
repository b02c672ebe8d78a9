#pragma once

#include "app/AvMain.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace duskhold {

class SplashSkill;
class mGraphics;

// Anything that stands on a map: characters, monsters, NPCs, pets, mounts and dropped items.
//
// Positions are map pixels, x and y at the object's feet, y growing downwards. Speeds are map pixels per tick. The
// game screen's list keeps the objects; they refer to one another weakly or by id.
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
    // clazz: sword, twin swords, magic, gun.
    static constexpr int KIEMSI = 0, SONGKIEM = 1, PHAPSU = 2, XATHU = 3;
    // What a skill or an effect is aimed at.
    static constexpr int TEM_ANIMAL = 0, TEM_ITEM = 1, TEM_NPC = 2, TEM_PLAYER = 3, TEM_ALL = -1;
    // typePk of those who take part in a caravan: merchant, robber, guard.
    static constexpr int TYPE_PK_THUONG_GIA = 11, TYPE_PK_CUOP = 12, TYPE_PK_HIEP_SY = 13;
    // Slots of idPartFashion.
    static constexpr int FASHION_BODY = 0, FASHION_LEG = 1, FASHION_HAT = 2, FASHION_WING = 4, FASHION_HAIR = 5,
                         FASHION_HEAD = 6;

    MainObject();
    MainObject(int ID, int type, const std::string& name, int x, int y);

    // --- who it is ---
    int ID = 0; // the server's; compared as 16-bit values
    int8_t typeObject = CAT_PLAYER;
    int8_t typePk = -1; // fighting mode or caravan role
    int8_t isBot = -1;  // -100 to -3: an NPC that the server plays
    int8_t clazz = KIEMSI;
    int16_t Lv = 0;
    std::string name;
    std::string nameGiaotiep; // caption of the command that talks to it

    // --- where it is and where it goes ---
    int x = 0, y = 0;
    int vx = 0, vy = 0;
    int toX = 0, toY = 0;
    int vMax = 0; // walking speed without a mount
    int Direction = DIR_DOWN;
    int PrevDir = DIR_DOWN; // before the last turn
    int Action = AC_STAND;
    int wOne = 0, hOne = 0;   // size of the figure
    int xsai = 0, ysai = 0;   // paint offset of the figure
    int xFire = 0, yFire = 0; // where it last stopped to fire
    int xStand = 0, yStand = 0;
    bool isWater = false;
    int dyWater = 0; // how deep it stands in water
    bool isRunAttack = false;
    std::vector<int16_t> posTransRoad; // tiles still to be walked: column in the high byte, row in the low one

    // Leaps and slides.
    int dy = 0;             // bounce after a hit
    int yjum = 0;           // height of a hop
    bool isjum = false;     // a hop is running
    bool isMoveOut = false; // sliding down to yMoveOut, where the server placed it
    int yMoveOut = 0;

    // --- points ---
    int hp = 0, maxHp = 0, mp = 0, maxMp = 0;
    int hpEffect = 0; // below it the face shows pain

    // --- what it looks like ---
    int f = 0;        // step in the running frame sequence
    int frame = 0;    // animation frame, 0 to 5
    int frameLeg = 0; // variant of standing, drawn when it stops
    int hat = 2, head = 1, body = 2, leg = 2, eye = 2, hair = 2, wing = -1, pet = -1; // worn parts, -1 none
    std::array<int16_t, 7> idPartFashion{-1, -1, -1, -1, -1, -1, -1};                 // they cover the worn ones
    int EyeMain = 0, timeEye = 0, endEye = 0;                                         // see updateEye
    int weaponType = -1;
    int weapon_frame = 0;
    Ref<SplashSkill> PlashNow;   // the pose of the running cast
    int fplash = 0;              // and its ticks
    int16_t idImageHenshin = -1; // picture of a transformation
    int8_t typeMount = -1;       // row of the mounts, -1 on foot
    int dyMount = 0;             // lift of the rider
    bool useShip = false;

    // --- what is done to it ---
    bool isTanHinh = false; // invisible for a while
    int timeTanHinh = 0;
    bool isSleep = false, isStun = false, isDongBang = false, isBinded = false, isno = false;

    // --- how long it stays ---
    bool isRemove = false; // dropped at the game screen's next update
    bool isStop = false;   // finished: dropped a few ticks later

    void paint(mGraphics& g) override;
    void update() override;

    // --- what the kinds of object answer differently ---
    virtual bool isMainChar() const { return false; }
    virtual bool isNPC() const { return isBot >= -100 && isBot <= -3; }
    virtual int getIDnpc() const { return ID; }
    // The small portrait beside the name, and the large one of an NPC that speaks.
    virtual void paintAvatarFocus([[maybe_unused]] mGraphics& g, [[maybe_unused]] int x, [[maybe_unused]] int y) {}
    virtual void paintBigAvatar([[maybe_unused]] mGraphics& g, [[maybe_unused]] int x, [[maybe_unused]] int y) {}

    // --- other objects of the map ---
    // The newest object with this kind and id; an NPC is also found by the id that it goes by.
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
    static bool setIsInScreen(int x, int y, int wOne, int hOne);

    // --- movement ---
    int step() const { return vMax; }
    virtual bool Canmove() const { return !isSleep && !isStun && !isno && !isDongBang; }
    virtual void move_to_XY();        // x first; stops less than a step from the target
    virtual void move_to_XY_Normal(); // along the axis that isDirMove chooses
    virtual void moveX();             // one step, landing exactly on the target
    virtual void moveY();
    void jum();
    virtual void resetAction();
    void resetXY();
    void resetVx_vy();
    virtual void beginFire();
    void updateActionPerson();
    void updateEye();

    // --- faces and clothes ---
    // An eye of 7 or less is one of the faces that a player chooses from, which begin at 8.
    void setInfo(int head, int eye, int hair);
    void setEye(int eye);
    void setWearingListChar(std::span<const int8_t> wearing); // as the lists of characters tell it
    void setWearingEquip(std::span<const int8_t> wearing);    // as the equipment tells it
    void takeOffAll();
    int getTypePart(int kind) const; // worn part of a kind, -1 none
    bool isHairNotHat() const;

    // Draws a character at its place, from its parts.
    void paintPlayer(mGraphics& g);

    bool isPkVantieu() const { return typePk >= TYPE_PK_THUONG_GIA && typePk <= TYPE_PK_HIEP_SY; }

    // The last five answers to a monster's key challenge.
    static PerTab<std::string> strCapchar;

    // Hairs that leave no room for a hat, as the server lists them.
    static PerTab<std::vector<int8_t>> ID_HAIR_NO_HAT;

private:
    void updateDy();
    void updateHop();
    void move_to_point();
    void stand();
    void walk(int direction, int speedX, int speedY);
    void paintDead(mGraphics& g) const;
    void paintParts(mGraphics& g);
    void paintWeapon(mGraphics& g);
    void paintWaterRing(mGraphics& g) const;
    void setReInfo();

    bool isDirMove = false; // x axis first
    int vDy = 0;
    int vjum = 0, mjum = 0;
    int frameDie = 0;             // flicker of a dead object
    int64_t timeRePlayerInfo = 0; // when the server was last asked for its looks, in milliseconds
};

} // namespace duskhold
