#pragma once

namespace duskhold::practice {

class Place;
class Player;
struct Monster;
struct Person;

// Merchants lead a loaded donkey over the meadow to the mountain road. Robbers may fell it, and knights hunt the
// robbers.
void describeCargo(Player& player);
bool leadsCargo(const Person& person);
// One step of the world.
void advanceCaravans(Place& place);
void loseCargo(Place& place, const Monster& donkey, Person& robber);
// A robber who was felled by a knight is none any longer.
void rewardHunt(const Person& killer, Person& victim);

} // namespace duskhold::practice
