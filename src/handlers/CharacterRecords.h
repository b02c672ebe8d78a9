#pragma once

#include "platform/Object.h"
#include "platform/myReader.h"

#include <array>
#include <cstdint>

namespace duskhold {

class MainObject;
struct MainClan;

// What several messages say about a character in the same form.

// The part in each slot; -1 for none.
using Wearing = std::array<int8_t, 12>;

// A count, then that many pairs. Messages differ in which of the two comes first.
enum class WearingOrder { SlotFirst, PartFirst };
Wearing readWearing(myReader& in, WearingOrder order);

// Empty for somebody without a clan. Lists leave the clan's number out.
enum class ClanForm { WithId, WithoutId };
Ref<MainClan> readClan(myReader& in, ClanForm form);

// The parts that cover what the character wears.
void readFashion(myReader& in, MainObject& character);

// The end of a character's sheet, from the mask on. An older server ends anywhere in it; what is missing is not
// worn.
void readOutfit(myReader& in, MainObject& character);

} // namespace duskhold
