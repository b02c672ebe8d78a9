#pragma once

#include "handlers/ReadMessenge.h"
#include "platform/myWriter.h"
#include "world/MainObject.h"

#include <vector>

namespace duskhold::test {

// Blows as the server tells them.

struct Hit {
    int target, show, last;
    std::vector<std::pair<int, int>> plus = {}; // what comes on top, and how much of it
};

inline void hear(void (ReadMessenge::*reader)(myReader&), const myWriter& out) {
    myReader in(out.getData());
    ((*make<ReadMessenge>()).*reader)(in);
}

// A skill of a player on monsters, or on players.
inline void fire(int caster, const std::vector<Hit>& hits, int extra = 0, int victims = MainObject::CAT_MONSTER) {
    myWriter out;
    out.writeShort(caster);
    out.writeByte(0);
    out.writeByte(static_cast<int>(hits.size()));
    for (const Hit& hit : hits) {
        out.writeShort(hit.target);
        out.writeInt(hit.show);
        out.writeInt(hit.last);
        out.writeByte(static_cast<int>(hit.plus.size()));
        for (auto [kind, amount] : hit.plus) {
            out.writeByte(kind);
            out.writeInt(amount);
        }
    }
    out.writeInt(777);
    out.writeInt(55);
    out.writeByte(1);
    out.writeInt(extra);
    hear(victims == MainObject::CAT_MONSTER ? &ReadMessenge::fireMonster : &ReadMessenge::firePK, out);
}

// A monster on a player.
inline void strike(int monster, int victim, int show, int last) {
    myWriter out;
    out.writeByte(1);
    out.writeShort(monster);
    out.writeInt(90);
    out.writeByte(MainObject::CAT_PLAYER);
    out.writeByte(1);
    out.writeShort(victim);
    out.writeInt(show);
    out.writeInt(last);
    out.writeByte(0);
    out.writeByte(0);
    hear(&ReadMessenge::monsterFire, out);
}

// A pet on a monster.
inline void bite(int attack, int owner, const Hit& hit) {
    myWriter out;
    out.writeByte(attack);
    out.writeShort(owner);
    out.writeByte(MainObject::CAT_MONSTER);
    out.writeByte(1);
    out.writeShort(hit.target);
    for (int points : {hit.show, hit.last, 777, 55}) out.writeInt(points);
    hear(&ReadMessenge::petAttack, out);
}

// What a potion, or the passing of time, has made of somebody's hit points.
inline void heal(int player, int points, int most) {
    myWriter out;
    out.writeByte(MainObject::CAT_PLAYER);
    out.writeShort(player);
    out.writeShort(-1);
    out.writeByte(0);
    for (int value : {most, points, 0}) out.writeInt(value);
    hear(&ReadMessenge::use_Potion, out);
}

} // namespace duskhold::test
