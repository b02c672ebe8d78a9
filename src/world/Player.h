#pragma once

#include "platform/HotKey.h"
#include "world/AutoFire.h"
#include "world/AutoGetItem.h"
#include "world/MainObject.h"

#include <optional>

namespace duskhold {

class MainDialog;
class MainItem;
class MainQuest;
class TabSkillsNew;
struct DelaySkill;
struct LvSkill;
struct MainInfoItem;
struct MainParty;

// The own character.
//
// What belongs to the player rather than to the figure on the map is static, one for each tab: it outlives a
// figure that the server replaces, and screens ask for it while there is none.
//
// The source files: Player (its tick, walking, telling the server), PlayerFocus (whom it looks at and whom it may
// attack), PlayerSkills (taps, quick slots, skills and their cool-downs) and PlayerAuto (what it does by itself).
class Player : public MainObject {
public:
    Player();
    Player(int ID, int type, const std::string& name, int x, int y);
    ~Player() override;

    // Builds the tabs of the character menu.
    static void init();

    static PerTab<Ref<MainParty>> party;
    // The quest that he talks about with an NPC.
    static PerTab<Ref<MainQuest>> currentQuest;
    // Forgets the party, the talk about a quest and what the character says.
    static void resetPlayer();

    // --- what the server told of him ---
    static PerTab<bool> isNewPlayer;
    // Points of health, without which no monster can be attacked, and of the arena.
    static PerTab<int> PointSucKhoe, PointArena;
    // Points to spend on attributes and on skills; the attributes, and what is added to them.
    static PerTab<int> diemTiemNang, diemKyNang;
    static PerTab<std::array<std::array<int, 4>, 2>> mTiemnang;
    // Lines of the information and of the resistances.
    static PerTab<std::vector<MainInfoItem>> mInfoChar;
    static PerTab<std::array<std::string, 5>> mKhangChar;
    // Places in the bag, the chest and the pet bag.
    static PerTab<int> maxInven, maxChest, maxPet;
    static bool isFullInven();
    // More experience for a while: its kind (0 none), how long, and since when (milliseconds).
    static PerTab<int> typeX2, timeX2;
    static PerTab<int64_t> timeSetX2;
    // Players whom he may attack while the server lists them.
    static PerTab<std::vector<int16_t>> vecPlayerPk;
    static PerTab<Ref<TabSkillsNew>> tabskills;

    // --- quick slots and skills ---
    // Three pages of quick slots, and the page in use.
    using HotKeys = std::array<HotKey, 5>;
    static PerTab<std::array<HotKeys, 3>> mhotkey;
    static PerTab<int> levelTab;
    // By skill id: the level, 0 for a skill that is not learned; what the equipment adds; the kind of skill of the
    // own class.
    static constexpr int MaxSkill = 21;
    static PerTab<std::array<int, MaxSkill>> mCurentLvSkill, mPlusLvSkill, mKillPlayer;
    // Cool-downs by skill id, and by kind of potion: health, mana, others.
    static PerTab<std::array<DelaySkill, MaxSkill>> timeDelaySkill;
    static PerTab<std::array<DelaySkill, 3>> timeDelayPotion;
    // Milliseconds between two attacks where the server wants it so, else -1.
    static PerTab<int> timeCombo;

    // Acts on the target, as a tap on it does.
    void setPointFocus();
    // Does what a slot of the page in use stands for; below -1, the skill -index - 2.
    void setActionHotKey(int index);
    // Casts a skill for the skill wheel. What the player casts himself there begins no hunt.
    void UseWheelSkill(int id, bool automatic);
    // Whether a skill can be cast now. With a slot (else -1) a skill that isn't learned leaves that slot.
    bool setDelaySkill(int t, int index);
    // Begins the cool-down of skill `index` when it is of the kind `t`, and pays for it.
    void setAddDelaySkill(int t, int index);
    // Drinks a potion that restores health or mana, unless that is full or the last one is still at work.
    void drink(const MainItem& potion);
    static void resetCoolDown();
    // Whom a skill reaches: the target, then others near it.
    mVector<Ref<Object_Effect_Skill>> setSkillLan(int index, const Ref<MainObject>& objBe);

    // --- whom he looks at and whom he may attack ---
    void nextFocus();
    // The player has chosen or struck somebody himself: automatic play leaves it at that.
    void takeInHand(MainObject& target);
    // What his clan works on, in place of fighting it.
    bool isClanWork(const MainObject& obj) const;
    // Turns to somebody on the list of enemies, unless the target is one.
    void focusEnemy();
    // The target asks for keys.
    static bool isCapCha();
    // Whether he may attack somebody. Tells the player when he is too weak for it.
    bool setFirePlayer(MainObject& obj) const;
    // Something that lies there to be picked up.
    static bool isThing(const MainObject& obj);
    // Whether the target can be talked to.
    bool checkGiaoTiep() const;
    // The kind of the last target.
    static PerTab<int> typeFocusLast;
    // The next target is to be an NPC, if one is near; and the ticks until that is so again.
    static PerTab<bool> isFocusNPC;
    static PerTab<int> timeFocusNPC;
    // The slot that a tap on another player uses.
    static PerTab<int> IndexFire;

    // --- walking ---
    // No keys, and no reports, while the server puts him somewhere.
    static PerTab<bool> isLockKey, isSendMove;
    // Where a tap sent him (map pixels, -1 nowhere), and the ticks of the mark there.
    static PerTab<int> xFocus, yFocus, timeFocus;
    // Ticks in which the player did not walk.
    static PerTab<int> timeStand;
    // Ends the walk to the target of a skill, and with it the intent.
    void resetMove();
    // A way from his tile to a point of the map; empty when there is none of at most so many tiles.
    std::vector<int16_t> findWay(int xTo, int yTo, int mostTiles) const;
    // Follows such a way, to the middle of its last tile or, with a stop, to that very spot.
    void walkAlong(std::vector<int16_t> way, int xStop = 0, int yStop = 0);
    // Whether such a way would take him into an exit. He may always leave one in which he stands, and come back to
    // where he belongs.
    bool leavesMap(const std::vector<int16_t>& way, int xStop, int yStop) const;
    // While he is dead: the game screen's buttons for coming back, as the map allows it.
    void offerWayBack();
    // The keys of one tick.
    void updateKey();

    // --- automatic play ---
    static PerTab<AutoFire> autoFire;
    // Strikes the target by itself, or hunts on from there when he was ready to.
    void dofire();
    // Whether he may attack this monster by himself.
    bool mayHunt(const MainObject& monster) const;
    // The same, and it is near enough, to him and to where he belongs.
    bool isPrey(const Ref<MainObject>& target) const;
    // The nearest one; empty without any.
    Ref<MainObject> nearestPrey() const;
    // Turns to the next enemy. A single attack ends instead.
    void nextMonster();
    // He has come away from where he belongs, or has found nothing there for long.
    bool isAstray() const;
    // Back to where he belongs. False when he stays here.
    bool walkBack();

    static PerTab<bool> isAutoHPMP, isAutoBuff;
    static PerTab<std::optional<AutoGetItem>> autoItem;
    // Whether he picks this up by himself.
    bool setGetItem(const MainObject& obj) const;
    // Another character is about to play: what this one did by itself is no business of his.
    static void forgetHabits();

    // --- the flash of a hit ---
    bool ispaintHit = false, isMaxdame = false;
    void setPainthit(int time, bool isMax) override;

    // --- his stall ---
    // Tells the server, and waits for no answer.
    void closeStall();
    // His offers go with the sign.
    void removeNameStore() override;

    // Back to life, and home to the village.
    static PerTab<Ref<iCommand>> cmdRevice, cmdVeLang;
    // The box that waits for that, or names its price. It closes once he lives, whoever has woken him.
    static PerTab<Weak<MainDialog>> boxOfTheDead;
    void commandPointer(int index, int subIndex) override;

    bool isMainChar() const override { return true; }
    void update() override;
    void paint(mGraphics& g) override;
    void paintBigAvatar(mGraphics&, int, int) override {}
    void move_to_XY() override;

private:
    // --- walking ---
    void updatePlayer();
    void pullToBoss();
    void leaveFootprints() const;
    void walkToTarget();
    void updateDeath();
    void takeButtonsAway();
    bool updateWay();
    void endCorrection();
    void reportMove();
    bool canSteer() const;
    void steer();
    void updateQuestTalk();
    bool refuseToWalk();

    // --- targets ---
    enum class Attack { Yes, No, TooWeak };
    Attack judge(const MainObject& obj) const;
    bool isEnemy(const MainObject& other) const;
    bool isOfOwnClan(const MainObject& obj) const;
    bool isOnPkList(int id) const;
    bool keepsFocus() const;
    void setFocus();
    void updateFocusTimers();
    // Whether flags and modes let him turn to somebody next.
    bool setStatusPk(const MainObject& obj) const;
    bool isNextFocus(const MainObject& obj) const;
    Ref<MainObject> nextNPC() const;
    Ref<MainObject> nextInReach() const;

    // --- skills ---
    // He doesn't look for a fight: whom he may not attack he talks to.
    bool isPeaceful() const;
    bool isFriend(const MainObject& other) const;
    bool mayRob(const MainObject& caravan) const;
    bool isOwnCaravan(const MainObject& obj) const;
    bool isSpared(const MainObject& obj) const;
    bool meetEscorted(const MainObject& obj);
    void meetPlayer(MainObject& other);
    void attackPlayer();
    static void talk();
    void talkByKey(const MainObject& other);
    static void pickUp(MainObject& item);

    void updateHotKeys();
    static HotKey hotKey(int index);
    void buffSelf(int id, int index);
    void useSkill(int id, int index, const Ref<MainObject>& target);
    void strike(int id, const Ref<MainObject>& target);
    // Casts a buff on whom it is for. False when that is nobody.
    bool setAutoBuff(int typeBuff, int id, const Ref<MainObject>& target);
    void cast(int id, const MainObject& target);
    static const LvSkill* levelOf(int id);
    static void updateDelaySkill();

    // --- automatic play ---
    void autoGetItem();
    void checkBag();
    void askForHealth();
    void updateAutoFire();
    void setAutoFire();
    void noteStanding();
    bool isNear(const MainObject& monster, int reach) const;
    void keepNearBegin();
    void updateAutoPotions();

    int timeHit = 0;          // ticks
    int64_t timeSendmove = 0; // when the server was last told where he is, milliseconds since 1970
    bool hasKeys = false;     // the keys could steer him in this tick
    int timeQuest = 0;        // ticks in which a talk about a quest had no menu
    int timeFocusLast = 0;    // ticks without a target, at most 20
    bool wasFull = false;     // the bag, when he last looked
    int coutauto = 0;         // ticks that he has stood in an automatic attack
    int demUnFire = 0;        // searches in a row that found no enemy
    int64_t timeHealth = 0;   // when the server was last asked for his points of health, milliseconds since 1970
    // Who casts: a quick slot, the skill wheel under the player's finger, or the automatic attack.
    enum class Caster { Slot, Wheel, Itself } caster = Caster::Slot;
};

} // namespace duskhold
