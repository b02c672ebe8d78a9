#include "social/Info_Other_Player.h"

#include "items/PetItem.h"
#include "world/MainObject.h"

namespace duskhold {

PerTab<mHashTable<Ref<MainItem>>> Info_Other_Player::vecEquipShow;
PerTab<Ref<MainObject>> Info_Other_Player::showObject;
PerTab<Ref<PetItem>> Info_Other_Player::showPet;

void Info_Other_Player::init(int) {}

} // namespace duskhold
