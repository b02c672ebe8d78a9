#pragma once

#include "world/MainMonster.h"

namespace duskhold {

// The kinds of monsters that MainMonster::createMonster makes.

// Walks. Buildings and gates are of this kind too and stay where they are.
class MonsterWalk final : public MainMonster {
public:
    MonsterWalk(int ID, const CatalogyMonster& kind, int typeMove, int x, int y);

    void update() override;
    void paint(mGraphics& g) override;
    void move_to_XY() override;
    bool isMonsterHouse() const override { return typeMonster == MONSTER_HOUSE; }

protected:
    void Move_to_Focus() override;
};

// Flies. One that asks for keys shows the question and the answer so far over its head.
class MonsterFly final : public MainMonster {
public:
    MonsterFly(int ID, const CatalogyMonster& kind, int typeMove, int x, int y);

    void update() override;
    void paint(mGraphics& g) override;

protected:
    // To whom it fights it always flies.
    bool walksByItself() const override { return !isServerControl || isRunAttack; }

private:
    void askForQuestion();
    void paintQuestion(mGraphics& g) const;

    int ydieFly = 0; // how far its shadow rises while it dies
};

// Bobs in its place and opens up again after its death.
class MonsterQuest final : public MainMonster {
public:
    MonsterQuest(int ID, const CatalogyMonster& kind, int typeMove, int x, int y);

    void update() override;
    void paint(mGraphics& g) override;

private:
    void die();
    void open();

    int fpos = 0;                // step of its bobbing
    bool isReveiceQuest = false; // opening up
    int hRe = 0;                 // half of the height that shows meanwhile
};

// What stands where it is whatever happens.
class StandingMonster : public MainMonster {
public:
    using MainMonster::MainMonster;

    void update() override;
    void move_to_XY() final {}
    void move_to_XY_Normal() final {}
    void moveX() final {}
    void moveY() final {}

protected:
    void updateAction() final {}
};

// A box with items.
class MonsterBox final : public StandingMonster {
public:
    using StandingMonster::StandingMonster;

    void paint(mGraphics& g) override;
    bool isItemBox() const override { return true; }
};

// A sacred fire. Its owner and his clan see how long it burns, and how far it reaches.
class Monsterplus final : public StandingMonster {
public:
    Monsterplus(int ID, const CatalogyMonster& kind, int typeMove, int x, int y);

    void update() override;
    void paint(mGraphics& g) override;
    bool isLuaThieng() const override { return true; }
    void setEffectauto(int id, int r, int lv) override;
    void setLvmonster(int lv) override;
    void setTimelive(int64_t time) override { timeLive = time; }

private:
    void burn(int effect, int reach);
    bool isOwn() const;
    void paintForOwner(mGraphics& g);

    Ref<EffectAuto> eff;  // the fire
    int r = 0;            // how far it reaches
    int angle = 0;        // of the first flame of the ring there, degrees
    int fireFrame = 0;    // ticks of the flames
    int64_t timeLive = 0; // when it goes out, milliseconds since 1970
};

// Follows its owner as the server says.
class EscortedMonster : public MainMonster {
public:
    EscortedMonster(int ID, const CatalogyMonster& kind, int typeMove, int x, int y);

    void update() override;
    void setspeedVantieu(int vmax) override;
    std::string getnameOwner() const override { return nameowner; }
    void SetnameOwner(const std::string& name) override { nameowner = name; }

protected:
    int columns() const override { return 3; }
    int rows() const override { return 5; }
    // How it walks: with short steps, or with long ones and its shadow further up.
    enum Gait { DONKEY, CAMEL, OX };
    virtual Gait gait() const = 0;
    // xwater: how far its shadow lies to the side. nameLift: how high the name stands over its head.
    void paintFigure(mGraphics& g, int xwater);
    void paintOwner(mGraphics& g, const std::string& name, int nameLift) const;

private:
    void updateMonsterAction();
    void keepUp();

    int stride = 0;   // step in the frames of its walk
    int Maxspeed = 0; // of its owner, or a little more while it catches up
    int vTam = 0;     // that little more
};

// A pack animal of a caravan.
class Monstervantieu final : public EscortedMonster {
public:
    // catalogyMonster: donkey, camel, ox and elephant, each white and black.
    static constexpr int ID_TEMPLATE_LUA_TRANG = 127, ID_TEMPLATE_LUA_DEN = 128, ID_TEMPLATE_LAC_DA_TRANG = 129,
                         ID_TEMPLATE_LAC_DA_DEN = 130, ID_TEMPLATE_BO_TRANG = 131, ID_TEMPLATE_BO_DEN = 132,
                         ID_TEMPLATE_VOI_DEN = 176, ID_TEMPLATE_VOI_TRANG = 177;

    using EscortedMonster::EscortedMonster;

    void update() override;
    void paint(mGraphics& g) override;
    bool isMonstervantieu() const override { return true; }
    bool isMonsterVantieuTrang() const override;
    bool isMonsterVantieuDen() const override;

protected:
    Gait gait() const override;
};

// A maiden.
class Minuong final : public EscortedMonster {
public:
    using EscortedMonster::EscortedMonster;

    void paint(mGraphics& g) override;
    bool isMiNuong() const override { return true; }

protected:
    Gait gait() const override { return OX; }
};

} // namespace duskhold
