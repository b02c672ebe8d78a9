/*
 * Moves goods between bag and chest, and pets between the bag, the stable and their owner's side.
 * Eggs lie in the stable under a number of their own until a timer lets hatch turn them into kept
 * pets. Each change is made to the character first, and then the client is sent the lists that it
 * touched. Messages about chest and stable count only while the player is near the keeper in
 * question.
 */
#include "practice/Keepers.h"

#include "practice/Conversation.h"
#include "practice/Offers.h"
#include "practice/OwnCharacter.h"
#include "practice/Possessions.h"
#include "practice/Services.h"
#include "practice/Wares.h"
#include "practice/Wire.h"

#include <algorithm>

// Those who look after things and animals.
namespace duskhold::practice {

namespace {

using Code = Cmd_Message;

constexpr int wholeCategory = 0;

void open(Player& player, const char* title, ShopKind kind) {
    player.send(Code::NPC_INFO, [&](myWriter& out) { writePage(out, title, kind, 0); });
}

// --- the chest ---

void tellChest(Player& player, Category category) {
    player.send(Code::UPDATE_CHAR_CHEST, [&](myWriter& out) {
        out.writeByte(player.character->chestSize);
        out.writeByte(wholeCategory);
        out.writeByte(category);
        out.writeByte(category);
        writeGoods(out, player.character->chest, category);
    });
}

void openChest(Player& player, int) {
    for (Category category : {EQUIPMENT, POTIONS, MATERIALS}) tellChest(player, category);
    open(player, "Rương đồ", ShopKind::CHEST);
}

void useChest(Player& player, myReader& in) {
    enum { TAKE = 0, PUT = 1 };
    const int wish = in.readByte(), id = in.readShort(), thing = in.readByte(), amount = in.readShort();
    // He may have walked away since the page was opened, so nearness is checked with each message.
    if (!isNear(player, CHEST_KEEPER)) return;
    // Any other wish merely asks for the contents again.
    if (wish != TAKE && wish != PUT) {
        for (Category category : {EQUIPMENT, POTIONS, MATERIALS}) tellChest(player, category);
        return;
    }
    // Only these three categories are kept in a chest, and the number has to be one of them before
    // it is cast.
    if (thing != EQUIPMENT && thing != POTIONS && thing != MATERIALS)
        return notify(player, Notice::ForPlayer, "Món này phải mang theo mình.");
    const auto category = static_cast<Category>(thing);
    Character& character = *player.character;
    // The limit that goes along is that of the receiving side: chestSize when he puts something
    // in, bagSize when he takes it out.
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
    // Pets and eggs go out in two messages of the same code, told apart by the category in this
    // common head: PETS for the hatched, EQUIPMENT for the eggs.
    auto begin = [](myWriter& out, Category category, std::size_t count) {
        for (int value : {0, wholeCategory, int(category), 0, static_cast<int>(count)}) out.writeByte(value);
    };
    player.send(Code::UPDATE_PET_CONTAINER, [&](myWriter& out) {
        begin(out, PETS, pets.size());
        for (const Pet& pet : pets) writePet(out, pet, true);
    });
    player.send(Code::UPDATE_PET_CONTAINER, [&](myWriter& out) {
        constexpr int minute = 60'000;
        const auto& eggs = player.character->eggs;
        begin(out, EQUIPMENT, eggs.size());
        // The time left is rounded up to whole minutes: 61,000 ms give 120,999 / 60,000 = 2, and a
        // last millisecond still shows as 1.
        for (const auto& [piece, hatchesAt] : eggs)
            writeEgg(out, piece, static_cast<int>((hatchesAt - player.world.now() + minute - 1) / minute));
    });
}

void greetAtStable(Player& player, int npc) {
    openMenu(player, npc, 0, "Người nuôi thú", {"Chuồng thú", "Thú ăn gì?", "Mua trứng"});
}
void chooseAtStable(Player& player, int, int entry) {
    // These numbers follow the order of the entries in greetAtStable and must change along with
    // it.
    enum { STABLE, FOOD, EGGS };
    if (entry == FOOD) return explain(player, PET_KEEPER, {"Thú ăn trang bị cũ. Món càng quý, thú càng mau lớn."});
    if (entry == EGGS) return openEquipmentShop(player, "Trứng", PET_KEEPER);
    // The contents are sent before the page that shows them.
    tellKeptPets(player);
    open(player, "Chuồng thú", ShopKind::PET_KEEPER);
}

// What comes out follows from the egg. Its owner may be away by then.
void hatch(World& world, const std::string& owner, int id) {
    // Looked up by name when the time has come, as the owner may have left or the character may be
    // gone.
    Character* character = world.characterOf(owner);
    if (!character) return;
    auto egg = std::ranges::find_if(character->eggs, [=](const auto& one) { return one.piece.id == id; });
    if (egg == character->eggs.end()) return;
    // The icon must be among PET_KINDS, since the result is used without a check; its position
    // there becomes the pet's kind. This has to come before the erasure, which ends the use of
    // egg.
    const auto* kind = std::ranges::find(PET_KINDS, egg->piece.icon, &PetKind::eggIcon);
    character->eggs.erase(egg);
    // The pet keeps the number that freePetId found for the egg, so nothing else has taken it
    // meanwhile.
    character->keptPets.push_back({.id = id, .name = kind->name, .kind = static_cast<int>(kind - PET_KINDS)});
    // The pet has hatched by now in any case; only the news needs a player who is there.
    Player* player = world.playerOf(owner);
    if (!player) return;
    tellKeptPets(*player);
    notify(*player, Notice::ForPlayer, "Trứng đã nở, thú con đợi bạn ở chuồng.");
}

// Clients call a pet from the bag with one byte, as they do with a piece of equipment, whose number is lower.
std::optional<int> freePetId(const Character& character) {
    // A number must be free in the bag, in the stable, at the owner's side and among the eggs, so
    // that a pet can move between them without a clash. From 100 to 199 there is room for a
    // hundred pets and eggs together.
    constexpr int first = 100, last = 199;
    auto isTaken = [&](int id) {
        return std::ranges::count(character.pets, id, &Pet::id) ||
               std::ranges::count(character.keptPets, id, &Pet::id) ||
               (character.pet && character.pet->id == id) ||
               std::ranges::any_of(character.eggs, [=](const auto& egg) { return egg.piece.id == id; });
    };
    for (int id = first; id <= last; id++)
        if (!isTaken(id)) return id;
    return {};
}

void takeEgg(Player& player, int id) {
    constexpr int time = 120'000; // milliseconds
    Character& character = *player.character;
    const Equipment* egg = character.bag.find(id);
    if (!egg || egg->wear != EGG) return notify(player, Notice::ForPlayer, "Đây không phải là trứng.");
    const auto place = freePetId(character);
    if (!place) return notify(player, Notice::ForPlayer, "Chuồng thú đã đầy.");
    // A copy is made before the egg leaves the bag, as the pointer is no use afterwards. The copy
    // gets the new number, while the bag's piece is erased by its old one.
    Equipment piece = *egg;
    piece.id = *place;
    std::erase_if(character.bag.equipment, [=](const Equipment& one) { return one.id == id; });
    character.eggs.push_back({piece, player.world.now() + time});
    // The timer holds a name and a number rather than pointers, since player and egg may both be
    // gone when it runs.
    player.world.later(time, [owner = character.name, id = piece.id](World& world) { hatch(world, owner, id); });
    tellGoods(player, EQUIPMENT);
}

// The pointer holds only until the list next changes.
Pet* find(std::vector<Pet>& pets, int id) {
    auto found = std::ranges::find(pets, id, &Pet::id);
    return found == pets.end() ? nullptr : &*found;
}

// Moves the pet out of the list, so the caller must put it somewhere or it is lost. Without such a
// pet the result is empty and the list unchanged.
std::optional<Pet> takeOut(std::vector<Pet>& pets, int id) {
    auto found = std::ranges::find(pets, id, &Pet::id);
    if (found == pets.end()) return {};
    Pet pet = std::move(*found);
    pets.erase(found);
    return pet;
}

void usePetKeeper(Player& player, myReader& in) {
    enum { FETCH = 0, LEAVE = 1 };
    const int wish = in.readByte(), id = in.readShort(), category = in.readByte();
    Character& character = *player.character;
    if (!isNear(player, PET_KEEPER)) return;
    if (wish == FETCH) {
        // Pets take up room beside the other goods: with a bagSize of 30, 28 things and 2 pets
        // fill it. This is checked before the pet leaves the stable.
        if (character.bag.size() + static_cast<int>(character.pets.size()) >= character.bagSize)
            return notify(player, Notice::ForPlayer, "Hành trang đã đầy.");
        if (auto pet = takeOut(character.keptPets, id)) {
            character.pets.push_back(*pet);
            tellPetInBag(player, *pet);
        }
    } else if (wish == LEAVE && category == EQUIPMENT) {
        // Only eggs come in this way; hatched pets are brought by offerToKeep.
        takeEgg(player, id);
    }
    // Sent even when nothing was moved, so the client's list agrees with the stable again.
    tellKeptPets(player);
}

// A pet gains by each piece of equipment that it eats, the more precious the more, until it has its owner's level.
void feed(Player& player, myReader& in) {
    constexpr int growth = 5;
    const int id = in.readShort(), food = in.readShort(), category = in.readByte();
    Character& character = *player.character;
    // The bag is searched first, then the stable if its keeper is near; an id found in neither
    // stands for the pet that follows him.
    Pet *inBag = find(character.pets, id),
        *kept = isNear(player, PET_KEEPER) ? find(character.keptPets, id) : nullptr;
    Pet* pet = inBag ? inBag : kept ? kept : character.pet ? &*character.pet : nullptr;
    const Equipment* meal = character.bag.find(food);
    // Locked pieces, those of a higher tier and eggs are never eaten.
    const bool isEdible = category == EQUIPMENT && meal && !meal->isLocked && meal->tier == 0 && meal->wear != EGG;
    if (!pet || !isEdible || (pet->growth >= Pet::fullGrown && pet->level >= character.level))
        return notify(player, Notice::ForPlayer, "Không thể cho ăn vật phẩm này.");
    // A piece of colour 0 gives 5, one of colour 2 gives 5 * (1 + 2) = 15. The meal is erased only
    // afterwards, because it is still read here.
    pet->eat(growth * (1 + meal->colour));
    std::erase_if(character.bag.equipment, [=](const Equipment& one) { return one.id == food; });
    tellGoods(player, EQUIPMENT);
    // The news depends on where the pet was found, as each place has its own message.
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
    // The chosen pet leaves the bag before the former one enters, so an exchange needs no
    // additional room.
    auto pet = takeOut(character.pets, id);
    if (!pet) return;
    tellPetIsGone(player, id);
    if (character.pet) {
        // The former pet must be put away before the new one takes its place below, or it would be
        // overwritten.
        character.pets.push_back(*character.pet);
        tellPetInBag(player, *character.pet);
    }
    character.pet = std::move(pet);
    tellWorn(player);
}

void offerToKeep(Player& player, int id) {
    constexpr int question = 62;
    const Pet* pet = find(player.character->pets, id);
    if (!pet) return;
    if (!isNear(player, PET_KEEPER))
        return notify(player, Notice::ForPlayer, "Người nuôi thú trong làng chăm sóc thú giúp bạn.");
    // The answer comes later, so only the number is kept, and nearness and pet are looked up
    // afresh: he may have walked off or let the pet follow him meanwhile.
    offer(player, question, "Gửi " + pet->name + " vào chuồng?", [id](Player& owner) {
        auto kept = isNear(owner, PET_KEEPER) ? takeOut(owner.character->pets, id) : std::nullopt;
        if (!kept) return;
        owner.character->keptPets.push_back(*kept);
        tellPetIsGone(owner, id);
        tellKeptPets(owner);
    });
}

const Services keeperServices = {
    {CHEST_KEEPER, {openChest}},
    {PET_KEEPER, {greetAtStable, chooseAtStable}},
};
const Commands keeperCommands = {
    {Code::UPDATE_CHAR_CHEST, {Allowed::Present, useChest}},
    {Code::UPDATE_PET_CONTAINER, {Allowed::Present, usePetKeeper}},
    {Code::PET_EAT, {Allowed::Present, feed}},
};

} // namespace duskhold::practice
