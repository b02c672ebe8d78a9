#pragma once

#include "app/AvMain.h"
#include "platform/Object.h"
#include "platform/PerTab.h"
#include "platform/mVector.h"
#include "world/ObjectParts.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace duskhold {

class mGraphics;
struct NPCInfo;

// Anything that stands on a map: characters, monsters, NPCs, pets, mounts and dropped items. What it knows of
// itself stands by subject in ObjectParts.h, here what it does.
//
// Positions are map pixels, x and y at the object's feet, y growing downwards. Speeds are map pixels per tick.
// Times are milliseconds since 1970 where they are 64-bit, else ticks. The game screen's list keeps the objects;
// they refer to one another weakly or by id.
//
// The source files: MainObject (who is who, and where), MainObjectMove (walking, acting, blinking), MainObjectLook
// (what it wears and rides), MainObjectEffects (buffs and effects that hang on it), MainObjectPaint (drawing a
// character), MainObjectShow (drawing it in menus), MainObjectName (what stands over its head) and MainObjectTalk
// (the menus of those whom the player talks to).
class MainObject : public AvMain,
                   public object::Identity,
                   public object::Motion,
                   public object::Fight,
                   public object::Looks,
                   public object::Ride,
                   public object::Picture,
                   public object::Plight,
                   public object::Speech,
                   public object::Presence {
public:
    // What a skill or an effect is aimed at.
    static constexpr int TEM_ANIMAL = 0, TEM_ITEM = 1, TEM_NPC = 2, TEM_PLAYER = 3, TEM_ALL = -1;

    MainObject();
    MainObject(int ID, int type, const std::string& name, int x, int y);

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

    // --- who stands there ---
    // Whoever leaves and comes straight back stands there twice for some ticks. So every look-up prefers who stays
    // to who is on his way out (isLeaving). Otherwise a number belongs to one object of a kind; should several
    // have it, the order in which they are drawn decides.
    //
    // Who is meant by a number and a kind: the one in front. An NPC answers to its own number and to the one that
    // it goes by (getIDnpc). See also present.
    static Ref<MainObject> get_Object(int ID, int kind);
    // What has just this number, of a kind or of any: the one behind. For things, and where an NPC's other number
    // could mean somebody else.
    static Ref<MainObject> get_Item_Object(int ID, int kind);
    static Ref<MainObject> get_Item_Object(int ID);

    // --- other objects of the map ---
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
    virtual void removeNameStore() { nameStore = nullptr; }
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

// Like MainObject::get_Object, but nobody whom the next update drops: for news that come too late for him.
Ref<MainObject> present(int ID, int kind);

} // namespace duskhold
