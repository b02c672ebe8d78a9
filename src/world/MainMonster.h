#pragma once

#include "world/MainObject.h"

namespace duskhold {

// A kind of monster, as the server describes it. Its id is that of its picture too.
struct CatalogyMonster : Object {
    CatalogyMonster(int id, int lv, int maxHp, int typeMove, const std::string& name)
        : id(id), lv(lv), maxHp(maxHp), typeMove(typeMove), name(name) {}

    int id, lv, maxHp;
    int typeMove; // one of MainMonster's MONSTER_...
    std::string name;
};

// The frames of a creature: for each action and direction (right is left mirrored) one for each tick.
using FrameTable = std::array<std::array<std::vector<int8_t>, 3>, 5>;

// What all monsters share: they roam around their anchor, fight, die and come back. Pets are monsters too.
class MainMonster : public MainObject {
public:
    // typeMonster: how it moves.
    static constexpr int MONSTER_MOVE_012 = 0, MONSTER_MOVE_01 = 1, MONSTER_MOVE_0102 = 2,
                         MONSTER_MOVE_FLY_012 = 3, MONSTER_MOVE_WATER = 4, MONSTER_MOVE_FLY_0102 = 5,
                         MONSTER_SEN_CHUA = 6, MONSTER_QUEST = 7, MONSTER_BO_CHUA = 8, MONSTER_BACH_TUOC_TRANG = 9,
                         MONSTER_MOVE_FLY_012_SLOW = 10, MONSTER_HOUSE = 12, MONSTER_BOX = 13,
                         MONSTER_VANTIEU = 14, MONSTER_MI_NUONG = 15, MONSTER_GATE = 16,
                         MONSTER_WALK_CAN_NOT_MOVE = 17, MONSTER_PAINT_BY_EFFECT_AUTO = 18,
                         MONSTER_FLY_CAN_NOT_MOVE = 19;
    // catalogyMonster: kinds that behave in a way of their own.
    static constexpr int MONSTER_Boss_DeVang = 83, MONSTER_Boss_DeBac = 84, MONSTER_Boss_Medusa = 101,
                         SACRED_FIRE = 110;

    // --- the catalogue ---
    static Ref<CatalogyMonster> getCatalogyMonster(int id);
    // Takes the place of the kind with the same id.
    static void addCatalogyMonster(const Ref<CatalogyMonster>& kind);
    // Kinds that are bosses of the newer sort.
    static PerTab<std::vector<int16_t>> idBossNew;
    // What idBossNew is when the server says nothing.
    static const std::vector<int16_t> defaultBosses;

    // Puts a monster of a kind on the map; none when the kind is unknown.
    static void createMonster(int ID, int x, int y, int catalogyMonster);

    MainMonster() = default;
    // typeMove may differ from that of the catalogue.
    MainMonster(int ID, const CatalogyMonster& kind, int typeMove, int x, int y);
    ~MainMonster() override;

    int catalogyMonster = 0;
    std::string nameowner;          // of the player whom it belongs to
    int xPhoBang = 0, yPhoBang = 0; // where a monster of an instance walks off to

    // The attack that the server ordered: the hits, the main target first. It walks there for at most so many
    // milliseconds.
    mVector<Ref<Object_Effect_Skill>> vecObjskill;
    int timeMaxMoveAttack = 0;
    int64_t timeBeginMoveAttack = 0;
    int timeStand = 0; // ticks until it roams again

    bool isBossNew() const;
    bool canNotMove() const override;
    virtual void setLvmonster([[maybe_unused]] int lv) {}
    // When it goes out, milliseconds since 1970.
    virtual void setTimelive([[maybe_unused]] int64_t time) {}

    // Whom it fights, from its first blow until the server ends the fight. Empty without one.
    Ref<MainObject> opponent() const;
    void beginFire() override;
    // Strikes with the ordered attack, which is over with that.
    void beginSkill();
    // Comes back to life near its anchor, or where the server leads it.
    void Reveive();
    // Flies off dead, by (dx, dy) in a tick at first.
    void startDeadFly(int dx, int dy, int time, int vyStyle);

    void update() override;
    void paint(mGraphics& g) override; // what hangs on it
    void paintAvatarFocus(mGraphics& g, int x, int y) override;

protected:
    virtual void updateAction();  // next frame
    virtual void Move_to_Focus(); // towards whom it fights
    void auto_Move();             // roams
    void autoMoveFire();          // shuffles about between two attacks
    void setDie();                // one tick of dying and of being dead
    void askInfo();               // asks the server about it, again every 5 seconds
    // What it does by itself between attacks: chases, shuffles or roams.
    void act();
    virtual bool walksByItself() const { return !isServerControl; }

    bool isStone() const { return typeBoss == CUCDA_BANGHOI; }
    // A building, a box or a gate: it stays where it is, and falls to pieces when it dies.
    bool isFixed() const { return isMonsterHouse() || isItemBox() || typeMonster == MONSTER_GATE; }

    // Whether the time to walk to whom it fights is over.
    bool isAttackDue() const;
    // Stops in front of somebody and looks at him; rests there at times.
    void face(const MainObject& other);

    // Its picture, which gives it its size; empty while it is missing.
    Ref<mImage> picture();
    // The frame of the picture that is on now.
    int currentFrame() const;
    void paintFrame(mGraphics& g, const Ref<mImage>& picture, int frame, int x, int y, int transform) const;
    // Rings on the water around it.
    void paintRipples(mGraphics& g, int x, int y) const;
    void paintClan(mGraphics& g) const;

    // How the picture is cut: newer ones have two columns of three frames, older ones a single column.
    virtual int columns() const { return hasColumns() ? 2 : 1; }
    virtual int rows() const { return hasColumns() ? 3 : nFrame; }

    const FrameTable* mAction = nullptr;
    int nFrame = 1;               // of its picture
    int xAnchor = 0, yAnchor = 0; // where it belongs
    int limitMove = 0;            // how far it roams
    int limitAttack = 0;          // how near it comes to whom it chases
    int timeAutoAction = 0;       // ticks between two strolls
    int timeFreeFire = 0;         // ticks of rest
    int MonWater = 0;             // what water takes from its speed
    int vyStyleDie = 0;           // height of its death fly

private:
    bool leavesMap() const;
    bool hasColumns() const;
    void strikeWithDefault();
    void rest();
    void stroll(int speed);
    void leaveInstance();
    void roam();
    void roamNearPlayer(const MainObject& player);
    bool isAtLeash() const;
    void flyDead();

    int loopAtack = -1;             // how often a boss of the newer sort repeats the running strike
    int timeRemove = 0;             // ticks that a monster of an instance has been dead
    int vxDie = 0, vyDie = 0;       // speed of its death fly
    int vyStyleStand = 0;           // height of the next bounce
    int timeDie = 0;                // ticks of dying
    int timeBienmat = usualDeadFly; // how many there are before it vanishes
    static constexpr int usualDeadFly = 5;
};

} // namespace duskhold
