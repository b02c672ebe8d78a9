#include "items/Loot.h"

#include "automation/ModManager.h"
#include "host/Sha256.h"
#include "items/MainItem.h"
#include "platform/Rms.h"
#include "platform/mSystem.h"
#include "platform/myReader.h"
#include "platform/myWriter.h"
#include "world/MainObject.h"

#include <algorithm>
#include <optional>
#include <utility>

namespace duskhold {

namespace {

constexpr int atOnce = 10'000; // milliseconds; on a slow line, too

// Of a thing from the ground the server tells twice, in either order: that it is taken, and that it lies in the
// bag. This is one half of the news, which waits for the other.
struct Half {
    int64_t heard;                  // milliseconds since 1970
    Ref<MainObject> drop = nullptr; // what is taken
    Ref<MainItem> item = nullptr;   // or what the bag has told of
};

struct Known {
    std::string record;      // of the character; empty before the first
    Item::Items bag, loot;   // his equipment as he last heard of it, and what of it is loot
    bool isBagKnown = false; // since the login
    std::vector<Half> asked; // for what nobody is known to have got; heard: when he asked last
    std::vector<Half> taken;
    std::vector<Half> arrived; // the last one first
    int64_t due = 0;           // when the record must be written, milliseconds since 1970; 0 while it is true
};
PerTab<Known> known;

int64_t now() { return mSystem::currentTimeMillis(); }

// What has become the player's is due at once: whoever reads an older record would give it away.
void noteChange(int within = 20'000 /* milliseconds */) {
    int64_t& due = known().due;
    due = due ? std::min(due, now() + within) : now() + within;
}

bool isAmong(const Item::Items& things, const MainItem& item) {
    return item.isStill(Item::getItemVec(item.ItemCatagory, item.Id, things));
}

// Whether that may have lain on the ground as this. Its level isn't told there.
bool isLike(const MainItem& item, const MainObject& drop) {
    return item.imageId == drop.imageId && item.itemName.starts_with(drop.name) &&
           ModManager::getColorBase(item.colorNameItem) == ModManager::getColorBase(drop.colorName);
}

template <class Test> std::optional<Half> takeHalf(std::vector<Half>& halves, Test fits) {
    auto found = std::ranges::find_if(halves, fits);
    if (found == halves.end()) return {};
    Half half = std::move(*found);
    halves.erase(found);
    return half;
}

void addDrop(std::vector<Half>& halves, const Half& half) {
    constexpr std::size_t most = 100;
    if (halves.size() >= most) halves.erase(halves.begin());
    halves.push_back(half);
}

void forgetOld(std::vector<Half>& halves, int age = atOnce) {
    std::erase_if(halves, [=](const Half& half) { return half.heard < now() - age; });
}

void forgetRequest(const Ref<MainObject>& drop) {
    std::erase_if(known().asked, [&](const Half& half) { return half.drop == drop; });
}

// Finds in the bag what lay there before, and with it the loot. Gives what is new.
Item::Items recognise(const Item::Items& before, bool mayBeRenumbered) {
    Known& my = known();
    const Item::Items loot = std::exchange(my.loot, {});
    Item::Items strangers;
    for (const Ref<MainItem>& item : my.bag) {
        if (!isAmong(before, *item))
            strangers.addElement(item);
        else if (isAmong(loot, *item))
            my.loot.addElement(item);
    }
    if (!mayBeRenumbered) return strangers;

    Item::Items missing = before, unknown = strangers, lootAgain;
    missing.removeIf([&](const Ref<MainItem>& item) { return isAmong(my.bag, *item); });
    // Of those that look alike the player's own come first: it is the loot that may have gone.
    missing.sortBy([&](const Ref<MainItem>& item) { return isAmong(loot, *item); });
    for (const Ref<MainItem>& old : missing)
        for (const Ref<MainItem>& item : unknown) {
            if (!old->looksLike(item)) continue;
            if (isAmong(loot, *old)) lootAgain.addElement(item);
            unknown.removeElement(item);
            break;
        }
    // Else the player has been at his bag elsewhere, and has got some that only look like the old ones.
    const bool isRenumbered = 2 * (strangers.size() - unknown.size()) > missing.size();
    if (!isRenumbered) return strangers;
    for (const Ref<MainItem>& item : lootAgain) my.loot.addElement(item);
    return unknown;
}

} // namespace

bool Loot::contains(const MainItem& item) { return isAmong(known().loot, item); }

void Loot::add(const Ref<MainItem>& item) {
    known().loot.addElement(item);
    noteChange();
}

void Loot::keep(int category, int id) {
    Item::Items& loot = known().loot;
    const Ref<MainItem> wanted = Item::getItemVec(category, id, loot);
    if (!wanted) return;
    loot.removeElement(wanted);
    noteChange(0);
}

// --- what the server says ---

void Loot::followBag(bool isWhole) {
    Known& my = known();
    const bool isFirst = isWhole && !my.isBagKnown;
    my.isBagKnown |= isWhole;
    Item::Items bag = Item::VecInvetoryPlayer();
    bag.removeIf([](const Ref<MainItem>& item) { return item->ItemCatagory != MainObject::CAT_ITEM; });
    if (!my.isBagKnown) // what lay there before the login may come up yet
        for (const Ref<MainItem>& old : my.bag)
            if (!Item::getItemVec(old->ItemCatagory, old->Id, bag)) bag.addElement(old);
    const Item::Items before = std::exchange(my.bag, bag);
    forgetOld(my.arrived);
    // The whole bag also shows what the server had forgotten to tell.
    const int64_t since = isWhole ? 0 : now() - atOnce;
    for (const Ref<MainItem>& item : recognise(before, isFirst)) {
        auto isIt = [&](const Half& half) { return half.heard >= since && isLike(*item, *half.drop); };
        if (takeHalf(my.taken, isIt)) {
            add(item);
            continue;
        }
        if (!isFirst) my.arrived.insert(my.arrived.begin(), {.heard = now(), .item = item});
    }
    if (isWhole) forgetOld(my.taken);
    noteChange();
}

void Loot::ask(const Ref<MainObject>& drop) {
    forgetRequest(drop);
    addDrop(known().asked, {.heard = now(), .drop = drop});
}

void Loot::pickUp(const Ref<MainObject>& drop, bool isOwn) {
    forgetRequest(drop);
    if (!isOwn) return;
    forgetOld(known().arrived);
    if (auto arrived = takeHalf(known().arrived, [&](const Half& half) { return isLike(*half.item, *drop); }))
        add(arrived->item);
    else
        addDrop(known().taken, {.heard = now(), .drop = drop});
}

void Loot::loseLine() {
    constexpr int longestSilence = 300'000; // milliseconds; after less a line counts as lost
    forgetOld(known().asked, longestSilence);
    for (const Half& half : std::exchange(known().asked, {})) addDrop(known().taken, half);
    save();
}

// --- what the device remembers ---

namespace {

constexpr int recordFormat = 1;

// What MainItem::looksLike compares.
void write(myWriter& out, const MainItem& item) {
    constexpr std::size_t longestName = 1000; // bytes; beyond it nothing is recognised
    out.writeShort(item.Id);
    out.writeUTF(std::string_view(item.itemName).substr(0, longestName));
    for (int value : {item.imageId, item.colorNameItem, item.LvItem, static_cast<int>(item.mInfo.size())})
        out.writeInt(value);
    for (const MainInfoItem& option : item.mInfo)
        for (int value : {option.id, option.value, option.maxDam}) out.writeInt(value);
}

Ref<MainItem> read(myReader& in) {
    constexpr int optionSize = 12;
    Ref<MainItem> item = make<MainItem>();
    item->ItemCatagory = MainObject::CAT_ITEM;
    item->Id = in.readShort();
    item->itemName = in.readUTF();
    for (int* value : {&item->imageId, &item->colorNameItem, &item->LvItem}) *value = in.readInt();
    item->mInfo.resize(in.checkedCount(in.readInt(), optionSize));
    for (MainInfoItem& option : item->mInfo)
        for (int* value : {&option.id, &option.value, &option.maxDam}) *value = in.readInt();
    return item;
}

} // namespace

void Loot::load(const std::string& character) {
    const std::string name = "vkr_loot_" + character;
    const int own = runningTab();
    for (int tab = 0; tab < maxTabs; ++tab) {
        const TabScope scope(tab);
        save();
        if (tab != own && known().record == name) known() = {}; // it has lost him, and writes no more of him
    }
    Known fresh;
    fresh.record = name;
    if (known().record == name) fresh.taken = known().taken;
    known() = std::move(fresh);
    const auto record = Rms::loadRMS(name);
    constexpr int checksumSize = 32;
    if (!record || record->size() <= checksumSize) return;
    myReader in(*record);
    const ByteView checksum = in.readBytes(checksumSize), content = in.readRest();
    if (!std::ranges::equal(checksum, host::sha256(content)) || content.front() != recordFormat) return;
    for (myReader things(content.subspan(1)); things.available() > 0;) {
        const bool isLoot = things.readBoolean();
        known().bag.addElement(read(things));
        if (isLoot) known().loot.addElement(known().bag.lastElement());
    }
}

void Loot::update() {
    if (known().due && now() >= known().due) save();
}

void Loot::save() {
    if (!std::exchange(known().due, 0) || known().record.empty()) return;
    myWriter content, record;
    content.writeByte(recordFormat);
    for (const Ref<MainItem>& item : known().bag) {
        content.writeBoolean(contains(*item));
        write(content, *item);
    }
    record.write(host::sha256(content.getData()));
    record.write(content.getData());
    Rms::saveIfPossible(known().record, record.getData());
}

} // namespace duskhold
