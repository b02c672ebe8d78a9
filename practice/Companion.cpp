/*
 * Brings a follower with a fixed look into the leader's place and takes him out again when the
 * object ends.
 */
#include "practice/Companion.h"

#include "practice/World.h"

namespace duskhold::practice {

Companion::Companion(const Person& leader, const char* name) : place(*leader.place), person{character} {
    character.name = name;
    character.clazz = character.head = 3;
    character.hair = 2;
    character.eye = 11;
    dress(character, 0);
    character.rest();
    person.id = place.world.numbers.take();
    person.isCompanion = true;
    place.enter(person, leader.x, leader.y);
}

// He leaves first, while his number still belongs to him; afterwards it can be given back.
Companion::~Companion() {
    place.leave(person);
    place.world.numbers.giveBack(person.id);
}

} // namespace duskhold::practice
