#include "practice/Keepers.h"

#include "practice/Conversation.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Services.h"
#include "practice/Wire.h"

#include <algorithm>

// Those who look after things and animals.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

enum Service { CHEST = 3, PETS_KEPT = 11 }; // as clients know them
enum Npc { CHEST_KEEPER = -7, PET_KEEPER = -42 };
enum Change { WHOLE_CATEGORY = 0, ONE = 1, GONE = 2 };

void open(Player& player, const char* title, Service service) {
    player.send(Code::NPC_INFO, [&](myWriter& out) {
        out.writeUTF(title);
        out.writeByte(service);
        out.writeShort(0);
    });
}

// --- the chest ---

void tellChest(Player& player, Category category) {
    player.send(Code::UPDATE_CHAR_CHEST, [&](myWriter& out) {
        out.writeByte(player.character->chestSize);
        out.writeByte(WHOLE_CATEGORY);
        out.writeByte(category);
        out.writeByte(category);
        writeGoods(out, player.character->chest, category);
    });
}

void openChest(Player& player, int) {
    for (Category category : {EQUIPMENT, POTIONS, MATERIALS}) tellChest(player, category);
    open(player, "Rương đồ", CHEST);
}

void useChest(Player& player, myReader& in) {
    enum { TAKE = 0, PUT = 1 };
    const int wish = in.readByte(), id = in.readShort(), thing = in.readByte(), amount = in.readShort();
    if (!isNear(player, CHEST_KEEPER)) return;
    if (wish != TAKE && wish != PUT) {
        for (Category category : {EQUIPMENT, POTIONS, MATERIALS}) tellChest(player, category);
        return;
    }
    if (thing != EQUIPMENT && thing != POTIONS && thing != MATERIALS)
        return notify(player, Notice::ForPlayer, "Món này phải mang theo mình.");
    const auto category = static_cast<Category>(thing);
    Character& character = *player.character;
    const bool isMoved =
        wish == PUT ? move(player, character.bag, character.chest, character.chestSize, category, id, amount)
                    : move(player, character.chest, character.bag, character.bagSize, category, id, amount);
    if (!isMoved) return;
    tellChest(player, category);
    tellGoods(player, category);
}

// --- pets: in keeping, in the bag, and the one that follows its owner ---

void tellKeptPets(Player& player) {
    const auto& pets = player.character->keptPets;
    player.send(Code::UPDATE_PET_CONTAINER, [&](myWriter& out) {
        for (int value : {0, int(WHOLE_CATEGORY), int(PETS), 0, static_cast<int>(pets.size())})
            out.writeByte(value);
        for (const Pet& pet : pets) writePet(out, pet, true);
    });
}

void writeBagHeader(myWriter& out, const Character& character, Change change) {
    out.writeByte(change);
    out.writeByte(PETS);
    out.writeLong(character.gold);
    out.writeInt(character.gems);
    out.writeByte(PETS);
}

void tellPetInBag(Player& player, const Pet& pet) {
    player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
        writeBagHeader(out, *player.character, ONE);
        writePet(out, pet, true);
    });
}

void tellPetIsGone(Player& player, int id) {
    player.send(Code::CHAR_INVENTORY, [&](myWriter& out) {
        writeBagHeader(out, *player.character, GONE);
        out.writeShort(id);
    });
}

void openStable(Player& player, int) {
    tellKeptPets(player);
    open(player, "Chuồng thú", PETS_KEPT);
}

Pet* find(std::vector<Pet>& pets, int id) {
    auto found = std::ranges::find(pets, id, &Pet::id);
    return found == pets.end() ? nullptr : &*found;
}

std::optional<Pet> takeOut(std::vector<Pet>& pets, int id) {
    auto found = std::ranges::find(pets, id, &Pet::id);
    if (found == pets.end()) return {};
    Pet pet = std::move(*found);
    pets.erase(found);
    return pet;
}

void usePetKeeper(Player& player, myReader& in) {
    enum { FETCH = 0, LEAVE = 1 };
    const int wish = in.readByte(), id = in.readShort();
    Character& character = *player.character;
    if (!isNear(player, PET_KEEPER)) return;
    if (wish == FETCH) {
        if (character.bag.size() + static_cast<int>(character.pets.size()) >= character.bagSize)
            return notify(player, Notice::ForPlayer, "Hành trang đã đầy.");
        if (auto pet = takeOut(character.keptPets, id)) {
            character.pets.push_back(*pet);
            tellPetInBag(player, *pet);
        }
    } else if (wish == LEAVE) {
        if (auto pet = takeOut(character.pets, id)) {
            character.keptPets.push_back(*pet);
            tellPetIsGone(player, id);
        }
    }
    tellKeptPets(player);
}

// A pet grows with each piece of equipment that it eats, the more precious the more.
void feed(Player& player, myReader& in) {
    constexpr int growth = 5;
    const int id = in.readShort(), food = in.readShort(), category = in.readByte();
    Character& character = *player.character;
    Pet *inBag = find(character.pets, id),
        *kept = isNear(player, PET_KEEPER) ? find(character.keptPets, id) : nullptr;
    Pet* pet = inBag ? inBag : kept ? kept : character.pet ? &*character.pet : nullptr;
    const Equipment* meal = character.bag.find(food);
    const bool isEdible = category == EQUIPMENT && meal && !meal->isLocked && meal->tier == 0;
    if (!pet || !isEdible || pet->growth >= Pet::fullGrown)
        return notify(player, Notice::ForPlayer, "Không thể cho ăn vật phẩm này.");
    pet->growth = std::min(pet->growth + growth * (1 + meal->colour), Pet::fullGrown);
    std::erase_if(character.bag.equipment, [=](const Equipment& one) { return one.id == food; });
    tellGoods(player, EQUIPMENT);
    if (inBag)
        tellPetInBag(player, *pet);
    else if (kept)
        tellKeptPets(player);
    else
        tellWorn(player);
}

} // namespace

// The one that followed him until now goes into the bag.
void letFollow(Player& player, int id) {
    Character& character = *player.character;
    auto pet = takeOut(character.pets, id);
    if (!pet) return;
    tellPetIsGone(player, id);
    if (character.pet) {
        character.pets.push_back(*character.pet);
        tellPetInBag(player, *character.pet);
    }
    character.pet = std::move(pet);
    tellWorn(player);
}

const Services keeperServices = {
    {CHEST_KEEPER, {openChest}},
    {PET_KEEPER, {openStable}},
};
const Commands keeperCommands = {
    {Code::UPDATE_CHAR_CHEST, {Allowed::Present, useChest}},
    {Code::UPDATE_PET_CONTAINER, {Allowed::Present, usePetKeeper}},
    {Code::PET_EAT, {Allowed::Present, feed}},
};

} // namespace duskhold::practice
