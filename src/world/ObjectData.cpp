#include "world/ObjectData.h"

#include "net/GlobalService.h"
#include "platform/PerTab.h"
#include "platform/Rms.h"
#include "world/AskAgain.h"

#include <algorithm>
#include <climits>
#include <string>
#include <unordered_map>

namespace duskhold {

namespace {

constexpr int64_t idleFor = 300'000; // milliseconds

struct Entry {
    Ref<mImage> image;
    int64_t used = 0;
    AskAgain request = {};
};
// By kind and id.
PerTab<std::unordered_map<int, Entry>> cache;
int keyOf(int kind, int id) { return kind << 16 | (id & 0xFFFF); }

// Where the application carries pictures of a kind, by the first number of the kind: the name goes on with the id,
// which counts from `firstId` and has so many digits at least. From `nested` on ids count anew, in another folder.
struct Shelf {
    int first;
    const char* name;
    int firstId = 0, digits = 1;
    int nested = INT_MAX;
    const char* folder = "";
};
constexpr Shelf shelves[] = {
    {ObjectData::ITEMMAP, "tree/"},
    {ObjectData::MONSTER, "mons/"},
    {ObjectData::ITEM, "icon/icon_"},
    {ObjectData::NPC, "npc/", 0, 1, 500, "npc/icon/"},
    {ObjectData::POTION, "potion/potionIcon_", 1, 2},
    {ObjectData::QUEST_ITEM, "iconq/"},
    {ObjectData::MATERIAL, "material/"},
    {ObjectData::SKILL, "skill/iconSkill_", 0, 2},
    {ObjectData::ICON_CLAN, "iconclan/", 0, 1, 500, "iconclan/shop/"},
    {ObjectData::ICON_ARCHE_CLAN, "iconclan/huyhieu/"},
    {ObjectData::ICON_PET, "pet/icon/icon_pet_"},
    {ObjectData::IMAGE_PET, "pet/"},
    {ObjectData::IMAGE_MOUNT, "mount/"},
};

const Shelf& shelfOf(int kind) { return *std::ranges::find(shelves, kind, &Shelf::first); }

Ref<mImage> packaged(int kind, int id) {
    const Shelf& shelf = shelfOf(kind);
    const bool isNested = id >= shelf.nested;
    std::string digits = std::to_string(isNested ? id - shelf.nested : id + shelf.firstId);
    if (static_cast<int>(digits.size()) < shelf.digits) digits.insert(0, "0");
    return mImage::createImage("/resLocal/" + std::string(isNested ? shelf.folder : shelf.name) + digits + ".png");
}

// The kind to which a number of the server belongs.
int kindOf(int number) {
    constexpr int moreItems = 13000; // from here on
    if (number >= moreItems) return ObjectData::ITEM;
    int kind = ObjectData::ITEMMAP;
    for (const Shelf& shelf : shelves)
        if (shelf.first <= number) kind = shelf.first;
    return kind;
}

std::string recordOf(int number) { return "image" + std::to_string(number); }

Ref<mImage> stored(int number) {
    auto png = Rms::loadRMS(recordOf(number));
    if (!png) return nullptr;
    auto image = mImage::createImage(*png, recordOf(number));
    if (!image) Rms::deleteRecord(recordOf(number));
    return image;
}

} // namespace

Ref<mImage> ObjectData::getImage(int kind, int id) {
    auto [found, isNew] = cache().try_emplace(keyOf(kind, id));
    Entry& entry = found->second;
    entry.used = GameCanvas::timeNow();
    if (isNew) entry.image = packaged(kind, id);
    // Beyond the last number of a kind the next one begins: those pictures only come with the application.
    const int number = kind + id;
    if (entry.image || kindOf(number) != kind) return entry.image;
    if (isNew) entry.image = stored(number);
    if (!entry.image && entry.request.isTime()) GlobalService::load_image(number);
    return entry.image;
}

void ObjectData::receive(int number, ByteView png) {
    const int kind = kindOf(number);
    auto wanted = cache().find(keyOf(kind, number - kind));
    if (wanted == cache().end()) return;
    auto image = mImage::createImage(png, recordOf(number));
    if (!image) return;
    wanted->second = {image, GameCanvas::timeNow()};
    Rms::saveRMS(recordOf(number), png);
}

void ObjectData::removeIdle() {
    std::erase_if(cache(), [](const auto& entry) { return GameCanvas::timeNow() - entry.second.used > idleFor; });
}

void ObjectData::removeAll() { cache().clear(); }

} // namespace duskhold
