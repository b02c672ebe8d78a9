/*
 * Keeps pictures and animations by id and fills them from several sources in turn. The first
 * question for an id creates its entry from packaged files and the device's records. As long as
 * the wanted part is missing, each further question goes through the entry's request, and what
 * that or the server delivers ends in take. Each question also renews the time by which removeIdle
 * decides.
 */
#include "skills/EffectCache.h"

#include "app/GameCanvasMeasures.h"
#include "platform/Rms.h"
#include "platform/mImage.h"

namespace duskhold {

namespace {
constexpr int64_t idleFor = 300'000; // milliseconds
}

EffectCache::Entry& EffectCache::entry(int id) {
    auto found = entries.find(id);
    if (found == entries.end()) found = entries.emplace(id, load(id)).first;
    // The reference stays valid when other ids are added, but not after the entry is removed.
    found->second.timeRemove = GameCanvas::timeNow();
    return found->second;
}

EffectCache::Entry EffectCache::load(int id) const {
    const std::string number = std::to_string(id);
    // Missing files still give an entry, so the package and the records are tried once, not in
    // every frame. A kind that names animations or records must have `read` as well.
    Entry entry{PartRequest(kind.code, id), mImage::createImage(kind.pictures + number + ".png"), nullptr, 0};
    if (kind.animations)
        if (auto data = mImage::openFile(kind.animations + number)) entry.animation = kind.read(*data);
    if (kind.records && !entry.animation)
        if (auto data = Rms::loadRMS(kind.records + number)) entry.animation = kind.read(*data);
    return entry;
}

// `part` selects the member of the entry. The callback reports success for that part alone, even
// if the other is still missing.
template <class Part> Ref<Part> EffectCache::get(int id, Ref<Part> Entry::*part) {
    Entry& entry = this->entry(id);
    if (!(entry.*part))
        entry.request.fetch([&](const PartRecord& record) {
            take(id, entry, record.picture, record.data);
            return bool(entry.*part);
        });
    return entry.*part;
}
// The body is only visible here, while the header's picture and animation call it from other
// files, so both forms are instantiated explicitly.
template Ref<mImage> EffectCache::get(int, Ref<mImage> Entry::*);
template Ref<PieceAnimation> EffectCache::get(int, Ref<PieceAnimation> Entry::*);

bool EffectCache::take(int id, Entry& entry, ByteView picture, ByteView data) const {
    if (!entry.picture) entry.picture = mImage::createImage(picture, entry.request.name());
    const bool hasAnimation = kind.read && !data.empty();
    if (hasAnimation && !entry.animation) {
        entry.animation = kind.read(data);
        // Saved only after it could be read, so unusable bytes don't get into the records.
        if (entry.animation && kind.records) Rms::saveIfPossible(kind.records + std::to_string(id), data);
    }
    // Without animation data the picture alone is enough for success.
    return entry.picture && (!hasAnimation || entry.animation);
}

bool EffectCache::receive(int id, ByteView picture, ByteView data) {
    // Searches without creating an entry or renewing its time: an id that nobody has asked for is
    // refused.
    auto found = entries.find(id);
    if (found == entries.end()) return false;
    Entry& waiting = found->second;
    const bool isWhole = waiting.picture && (!kind.read || waiting.animation);
    return !isWhole && take(id, waiting, picture, data);
}

Ref<PieceAnimation> EffectCache::add(int id, ByteView data) {
    Entry& entry = this->entry(id);
    // Empty data leave the entry as it is, and the caller gets whatever animation it already
    // holds.
    if (!entry.animation && !data.empty()) entry.animation = kind.read(data);
    return entry.animation;
}

void EffectCache::removeIdle() {
    std::erase_if(entries,
                  [](const auto& entry) { return GameCanvas::timeNow() - entry.second.timeRemove > idleFor; });
}

} // namespace duskhold
