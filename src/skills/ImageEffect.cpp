#include "skills/ImageEffect.h"

#include "app/GameCanvas.h"
#include "platform/PerTab.h"
#include "world/PartRequest.h"

#include <string>
#include <unordered_map>

namespace duskhold {

namespace {

constexpr int64_t idleFor = 300'000; // milliseconds

struct Entry {
    PartRequest request;
    Ref<mImage> image;
    int64_t timeRemove = 0; // when it was last drawn, in milliseconds

    explicit Entry(int id)
        : request(ImageEffect::KIND, id), image(mImage::createImage("/eff/g" + std::to_string(id) + ".png")) {}

    bool take(ByteView picture) {
        image = mImage::createImage(picture, request.name());
        return bool(image);
    }
};
PerTab<std::unordered_map<int, Entry>> images;

} // namespace

Ref<mImage> ImageEffect::setImage(int id) {
    Entry& entry = images().try_emplace(id, id).first->second;
    entry.timeRemove = GameCanvas::timeNow();
    if (!entry.image) entry.request.fetch([&](const PartRecord& record) { return entry.take(record.picture); });
    return entry.image;
}

bool ImageEffect::receive(int id, ByteView picture) {
    auto waiting = images().find(id);
    return waiting != images().end() && !waiting->second.image && waiting->second.take(picture);
}

void ImageEffect::removeIdle() {
    std::erase_if(images(),
                  [](const auto& entry) { return GameCanvas::timeNow() - entry.second.timeRemove > idleFor; });
}

void ImageEffect::removeAll() { images().clear(); }

} // namespace duskhold
