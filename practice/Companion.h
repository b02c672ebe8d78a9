#pragma once

#include "practice/Place.h"

namespace duskhold::practice {

// Somebody whom a player leads somewhere: he is where the player is, a step behind him.
class Companion {
public:
    Companion(const Person& leader, const char* name);
    ~Companion();
    Companion(const Companion&) = delete;
    Companion& operator=(const Companion&) = delete;

    void goTo(int x, int y) { place.moveTo(person, x, y); }

private:
    Place& place;
    Character character;
    Person person;
};

} // namespace duskhold::practice
