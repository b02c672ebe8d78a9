#pragma once

#include "platform/Object.h"
#include "platform/mVector.h"

#include <string>

namespace duskhold {

class MainObject;

// A member of the own party.
struct ObjectParty : Object {
    ObjectParty() = default;
    ObjectParty(std::string name, int Lv, int idMap, int idArea)
        : name(std::move(name)), Lv(Lv), idMap(idMap), idArea(idArea) {}

    std::string name;
    int Lv = 0;
    int idMap = 0, idArea = 0; // areas count from 0
    int x = 0, y = 0;          // map pixels
    int hp = 10, maxhp = 10;
    bool isRemove = false; // leaves the party in the next tick
};

// A small group of players who play together. The leader comes first.
struct MainParty : Object {
    // Most members that a party has.
    static constexpr int maxSize = 5;

    MainParty() = default;
    MainParty(const std::string& name, int Lv, int idMap, int idarea);

    std::string nameMain; // the leader
    mVector<Ref<ObjectParty>> vecPartys;
    bool isClear = false; // the party ends in the next tick

    void addObjParty(const std::string& name, int Lv, int idMap, int idarea);
    void removeObj(const std::string& name);
    // Where a member is now, and how well.
    void setPos(const std::string& name, int x, int y, int hp, int maxhp);
    // In each tick. True when the party is over.
    bool update();

    // Mark the characters on the map who are members: all of them, or one who has just come.
    void setIsParty();
    void setObjParty(MainObject& obj);

private:
    Ref<ObjectParty> member(const std::string& name) const;
};

} // namespace duskhold
