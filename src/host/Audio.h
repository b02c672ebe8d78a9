#pragma once

#include "host/Bytes.h"

#include <array>
#include <future>
#include <memory>
#include <vector>

struct Mix_Chunk;

namespace duskhold::host {

// A sound, loaded by Resources. Its bytes are decoded when it is played.
class Clip {
public:
    explicit Clip(Bytes file) : file(std::move(file)) {}
    Clip(const Clip&) = delete;
    Clip& operator=(const Clip&) = delete;

private:
    friend class Audio;
    using Sound = std::shared_ptr<Mix_Chunk>;

    // Music: it is decoded in the background, since that takes a while, and given up when it has been played,
    // since it is large.
    bool isLong() const { return file.size() > 200'000; }
    const std::shared_future<Sound>& decoded() const;

    const Bytes file;
    mutable std::shared_future<Sound> sound;
};

// Plays clips: any number of one-shots over one another, and one loop. Falls silent when it is deleted.
class AudioSource {
public:
    // `group` is muted as a whole: the number of a tab, from 0.
    explicit AudioSource(int group);
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    // Plays the clip once. Volumes go from 0 to 1 and are multiplied with the source's. No clip plays nothing.
    void playOnce(std::shared_ptr<const Clip> clip, float volume = 1);
    // Plays the clip over and over, in place of the loop before it.
    void loop(std::shared_ptr<const Clip> clip);
    // Silences one-shots and loop.
    void stop();
    bool isPlaying() const;

    void setVolume(float volume);
    float volume() const { return sourceVolume; }

private:
    friend class Audio;
    const int group;
    float sourceVolume = 1;
};

class Audio {
public:
    static constexpr int groups = 5;

    // Mutes all sources of a group: loops play on silently, one-shots that would begin meanwhile are left out.
    void setGroupMuted(int group, bool isMuted);

    ~Audio();
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

private:
    friend class AudioSource;
    friend class Host;
    friend class Loop;

    // What one channel of the mixer plays, or will play as soon as it is decoded.
    struct Channel {
        const AudioSource* source = nullptr;
        std::shared_ptr<const Clip> clip;
        float volume = 1;
        bool isLoop = false;
        bool isWaiting = false;
    };

    Audio();
    void play(const AudioSource& source, std::shared_ptr<const Clip> clip, float volume, bool isLoop);
    void stop(const AudioSource& source, bool isLoopOnly);
    bool isPlaying(int channel) const;
    bool isPlaying(const AudioSource& source) const;
    bool isMuted(const AudioSource& source) const;
    // Starts what has been decoded.
    void update();
    void applyVolumes();

    std::vector<Channel> channels;
    // Clips that were stopped while they were being decoded: deleting them at once would wait for that.
    std::vector<std::shared_ptr<const Clip>> abandoned;
    std::array<bool, groups> mutedGroups{};
};

Audio& audio();

} // namespace duskhold::host
