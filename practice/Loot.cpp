/*
 * Decides what a dead monster leaves and puts things on the ground. leaveLoot draws one number,
 * whose range picks a potion, a material, a piece of equipment or nothing, and helpers choose the
 * exact kind by the monster's level. The result goes to lay, which numbers it, adds it to the
 * place's drops and tells the place about it.
 */
#include "practice/Loot.h"

#include "practice/Player.h"
#include "practice/Potions.h"
#include "practice/Wares.h"

#include <algorithm>

namespace duskhold::practice {

namespace {

// Null if there is nothing to choose from. The upper bound of random is included, hence the - 1.
template <class Kind> const Kind* oneOf(World& world, const std::vector<const Kind*>& kinds) {
    return kinds.empty() ? nullptr : kinds[world.random(0, static_cast<int>(kinds.size()) - 1)];
}

int potionFrom(World& world, const Monster& monster) {
    constexpr int levelsPerSize = 8, largest = 2, kinds = 2; // health and mana, in three sizes
    // Level 10 gives size 1 and so potion 2 or 3; from level 16 on it is 4 or 5.
    return std::min(monster.kind.level / levelsPerSize, largest) * kinds + world.random(0, kinds - 1);
}

const MaterialKind* materialFrom(World& world, const Monster& monster) {
    std::vector<const MaterialKind*> cheap;
    // A monster of level 5 leaves materials that cost up to 70.
    for (const MaterialKind& material : materialKinds())
        if (material.price <= 20 + 10 * monster.kind.level) cheap.push_back(&material);
    return oneOf(world, cheap);
}

// Mostly plain pieces that somebody of its level could wear.
const Ware* equipmentFrom(World& world, const Monster& monster) {
    constexpr int range = 10; // levels
    const int level = monster.kind.level;
    std::vector<const Ware*> fitting;
    // For level 15 these are the pieces of levels 6 to 15, without eggs.
    for (const Ware& ware : wares())
        if (ware.piece.level <= level && ware.piece.level > level - range && ware.piece.wear != EGG)
            fitting.push_back(&ware);
    // Of two draws the lower colour wins, which makes high colours rare: if one piece in ten had
    // one, about one drop in a hundred would. Both draw from the same list, so either both are
    // null or neither is.
    const Ware *one = oneOf(world, fitting), *other = oneOf(world, fitting);
    return one && one->piece.colour > other->piece.colour ? other : one;
}

// How clients show a thing on the ground.
struct Label {
    int icon;
    std::string name;
    int colour = 0;
};
Label labelOf(const Drop& drop) {
    if (drop.piece) return {drop.piece->icon, drop.piece->name, drop.piece->colour};
    if (drop.category == MATERIALS) {
        const MaterialKind& material = *materialKind(drop.kind);
        return {material.icon, material.name, material.colour};
    }
    const PotionKind& potion = *potionKind(drop.kind);
    return {potion.icon, potion.name};
}

} // namespace

void lay(Place& place, Drop thing, const Person& finder, int monster) {
    // Numbers the copy in hand; the caller's drop keeps its old id.
    thing.id = place.world.numbers.take();
    place.drops.push_back(thing);
    const Label label = labelOf(thing);
    place.tell(Cmd_Message::ITEM_DROP, [&](myWriter& out) {
        out.writeByte(thing.category);
        out.writeShort(monster);
        out.writeShort(label.icon);
        out.writeShort(thing.id);
        out.writeUTF(label.name);
        out.writeByte(label.colour);
        out.writeShort(finder.id);
    });
}

void leaveLoot(Place& place, const Monster& monster, const Person& killer) {
    constexpr int chances = 30, potions = 9, materials = 12, equipment = 14, minute = 60000;
    // Of 30 numbers, 1 to 9 give a potion, 10 to 12 a material, 13 and 14 equipment and the other
    // 16 nothing. Killers of level 1 draw from 1 to 14 and so miss the empty range.
    World& world = place.world;
    // What beginners fell always leaves something.
    const int chance = world.random(1, killer.character.level == 1 ? equipment : chances);
    Drop fallen{0, POTIONS, 0, 1, {}, monster.x, monster.y, world.now() + minute};
    if (chance <= potions) {
        // If no material is cheap enough, a number from 10 to 12 falls through to the equipment
        // below.
        fallen.kind = potionFrom(world, monster);
    } else if (const MaterialKind* material = chance <= materials ? materialFrom(world, monster) : nullptr) {
        fallen.category = MATERIALS;
        fallen.kind = material->id;
    } else if (const Ware* ware = chance <= equipment ? equipmentFrom(world, monster) : nullptr) {
        fallen.category = EQUIPMENT;
        fallen.piece = ware->piece;
    } else {
        return;
    }
    lay(place, fallen, killer, monster.id);
}

} // namespace duskhold::practice
