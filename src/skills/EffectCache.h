#pragma once

#include "skills/PieceAnimation.h"
#include "world/PartRequest.h"

#include <string>
#include <unordered_map>

namespace duskhold {

// The effect pictures of one kind, by id, with the animations that go with them: packaged ones, and what the
// server adds to them. What is missing is empty. Ask again in every frame: that keeps it, and asks the server
// again too.
class EffectCache {
public:
    struct Kind {
        int code;                                        // under which the server and the records know it
        const char* pictures;                            // packaged: <pictures><id>.png,
        const char* animations = nullptr;                // <animations><id>
        Ref<PieceAnimation> (*read)(ByteView) = nullptr; // of those that have animations
        const char* records = nullptr; // where the device keeps an animation alone: <records><id>
    };
    explicit EffectCache(const Kind& kind) : kind(kind) {}

    Ref<mImage> picture(int id) { return get(id, &Entry::picture); }
    Ref<PieceAnimation> animation(int id) { return get(id, &Entry::animation); }

    // Takes what the server sent. False when nobody waits for it or it is no use.
    bool receive(int id, ByteView picture, ByteView data);
    // Takes an animation that came without its picture, unless there is one already.
    Ref<PieceAnimation> add(int id, ByteView data);

    // Drops what nobody has asked for in five minutes.
    void removeIdle();
    void removeAll() { entries.clear(); }

private:
    struct Entry {
        PartRequest request;
        Ref<mImage> picture;
        Ref<PieceAnimation> animation;
        int64_t timeRemove = 0; // when it was last used, in milliseconds
    };

    Entry& entry(int id);
    Entry load(int id) const;
    template <class Part> Ref<Part> get(int id, Ref<Part> Entry::*part);
    // Fills in what is missing. False when any of it is no use.
    bool take(int id, Entry& entry, ByteView picture, ByteView data) const;

    Kind kind;
    std::unordered_map<int, Entry> entries;
};

} // namespace duskhold
