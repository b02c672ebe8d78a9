#include "world/ObjectData.h"

#include "app/GameCanvas.h"
#include "net/GlobalService.h"
#include "platform/PerTab.h"
#include "platform/Rms.h"

#include <string>
#include <unordered_map>

namespace duskhold {

namespace {

// Times in milliseconds.
constexpr int64_t askAgainAfter = 4'000, idleFor = 300'000;

struct Entry {
    Ref<mImage> image;
    int64_t used = 0, asked = 0;
};
PerTab<std::unordered_map<int, Entry>> cache;

std::string recordOf(int number) { return "image" + std::to_string(number); }

Ref<mImage> stored(int number) {
    auto png = Rms::loadRMS(recordOf(number));
    if (!png) return nullptr;
    auto image = mImage::createImage(*png, recordOf(number));
    if (!image) Rms::deleteRecord(recordOf(number));
    return image;
}

} // namespace

Ref<mImage> ObjectData::getImage(int number) {
    auto [found, isNew] = cache().try_emplace(number);
    Entry& entry = found->second;
    const int64_t now = GameCanvas::timeNow();
    entry.used = now;
    if (isNew) entry.image = stored(number);
    if (!entry.image && now - entry.asked >= askAgainAfter) {
        entry.asked = now;
        GlobalService::load_image(number);
    }
    return entry.image;
}

void ObjectData::receive(int number, ByteView png) {
    auto image = mImage::createImage(png, recordOf(number));
    if (!image) return;
    cache()[number] = {image, GameCanvas::timeNow(), 0};
    Rms::saveRMS(recordOf(number), png);
}

void ObjectData::removeIdle() {
    std::erase_if(cache(), [](const auto& entry) { return GameCanvas::timeNow() - entry.second.used > idleFor; });
}

void ObjectData::removeAll() { cache().clear(); }

} // namespace duskhold
