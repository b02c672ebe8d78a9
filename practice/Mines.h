#pragma once

namespace duskhold::practice {

// Among the monsters.
constexpr int MINE = 19;

struct Monster;
struct Person;

// A mine of crystal belongs to the clan of whoever felled it last. Those of the clan break gold from it for their
// chest, in place of a blow. False when it isn't theirs.
bool workInMine(Person& worker, const Monster& mine);
void takeMine(Monster& mine, const Person& conqueror);

} // namespace duskhold::practice
