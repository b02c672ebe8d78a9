/*
 * Plays clips for many sources on the channels of SDL_mixer. A source hands its clip to Audio,
 * which enters it in the first free channel and starts its decoding; update then begins playback
 * once the sound is there, so it has to be called again and again for long clips to be heard. An
 * entry in channels and the mixer's channel share one index, and this ties volumes, stopping and
 * the question of what still plays together. Entries know their source by address, so a source
 * stops itself before it goes.
 */
#include "host/Audio.h"

#include "host/Host.h"
#include "host/Log.h"

#include <SDL_mixer.h>

#include <algorithm>

namespace duskhold::host {

namespace {
constexpr int channelCount = 64;

// A short clip counts as decoded: asking for it decodes it.
bool isDecoded(const auto& sound) {
    return sound.wait_for(std::chrono::seconds(0)) != std::future_status::timeout;
}
} // namespace

const std::shared_future<Clip::Sound>& Clip::decoded() const {
    // Decoding begins once, and later calls share its result. The task reads file through this:
    // sound is declared after file and so destroyed first, and letting go of the last future of an
    // async task waits for its end.
    if (!sound.valid())
        sound = std::async(isLong() ? std::launch::async : std::launch::deferred, [this] {
                    Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1);
                    if (!chunk) logWarning(std::string("a clip cannot be played: ") + SDL_GetError());
                    return Sound(chunk, [](Mix_Chunk* chunk) { Mix_FreeChunk(chunk); });
                }).share();
    return sound;
}

Audio::Audio() : channels(channelCount) {
    auto open = [] { return Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0; };
    if (!open()) {
        logWarning(std::string("no sound: ") + SDL_GetError());
        // Time goes on for what plays, as if there were a loudspeaker.
        SDL_AudioInit("dummy");
        open();
    }
    // Otherwise the first clip does it, and music, which is decoded in the background, at the same time as a
    // click.
    Mix_Init(MIX_INIT_OGG);
    Mix_AllocateChannels(channelCount);
}

Audio::~Audio() {
    // Silence comes first, since the mixer must not read chunks that are being freed. The clips go
    // next, while the mixer is still open to free them.
    Mix_HaltChannel(-1);
    channels.clear();
    abandoned.clear();
    Mix_CloseAudio();
    Mix_Quit();
}

void Audio::play(const AudioSource& source, std::shared_ptr<const Clip> clip, float volume, bool isLoop) {
    if (!clip || (!isLoop && isMuted(source))) return;
    for (int i = 0; i < int(channels.size()); i++) {
        if (isPlaying(i)) continue;
        channels[i] = {&source, std::move(clip), volume, isLoop, true};
        return update();
    }
}

void Audio::update() {
    std::erase_if(abandoned, [](const auto& clip) { return isDecoded(clip->decoded()); });
    for (int i = 0; i < int(channels.size()); i++) {
        Channel& channel = channels[i];
        if (!channel.isWaiting) continue;
        auto& sound = channel.clip->decoded();
        if (!isDecoded(sound)) continue;
        channel.isWaiting = false;
        // Before the start, or the first samples would have the volume of whatever used this
        // channel last.
        applyVolumes();
        if (sound.get()) Mix_PlayChannel(i, sound.get().get(), channel.isLoop ? -1 : 0);
    }
}

void Audio::stop(const AudioSource& source, bool isLoopOnly) {
    for (int i = 0; i < int(channels.size()); i++) {
        if (channels[i].source != &source || (isLoopOnly && !channels[i].isLoop)) continue;
        Mix_HaltChannel(i);
        // The entry is emptied before the search, so that it doesn't find itself. A long clip
        // loses its decoded sound only if no other entry holds it.
        Channel stopped = std::exchange(channels[i], {});
        bool isInUse = std::any_of(channels.begin(), channels.end(),
                                   [&](const Channel& other) { return other.clip == stopped.clip; });
        if (stopped.isWaiting)
            abandoned.push_back(stopped.clip);
        else if (stopped.clip->isLong() && !isInUse)
            stopped.clip->sound = {};
    }
}

bool Audio::isPlaying(int channel) const { return channels[channel].isWaiting || Mix_Playing(channel); }

bool Audio::isPlaying(const AudioSource& source) const {
    for (int i = 0; i < int(channels.size()); i++)
        if (channels[i].source == &source && isPlaying(i)) return true;
    return false;
}

bool Audio::isMuted(const AudioSource& source) const { return mutedGroups.at(source.group); }

void Audio::applyVolumes() {
    for (int i = 0; i < int(channels.size()); i++) {
        const Channel& channel = channels[i];
        if (!channel.source) continue;
        // A volume of 0.8 on a source at 0.5 gives 0.4, and with a maximum of 128 this becomes 51.
        float loudness = std::clamp(channel.volume * channel.source->sourceVolume, 0.f, 1.f);
        float volume = isMuted(*channel.source) ? 0 : loudness;
        Mix_Volume(i, int(volume * MIX_MAX_VOLUME + 0.5f));
    }
}

void Audio::setGroupMuted(int group, bool isMuted) {
    mutedGroups.at(group) = isMuted;
    applyVolumes();
}

AudioSource::AudioSource(int group) : group(group) {}

AudioSource::~AudioSource() {
    if (Host::exists()) stop();
}

void AudioSource::playOnce(std::shared_ptr<const Clip> clip, float volume) {
    audio().play(*this, std::move(clip), volume, false);
}

void AudioSource::loop(std::shared_ptr<const Clip> clip) {
    // One-shots of this source go on. Without a clip, play does nothing, so the old loop simply
    // ends.
    audio().stop(*this, true);
    audio().play(*this, std::move(clip), 1, true);
}

void AudioSource::stop() { audio().stop(*this, false); }

bool AudioSource::isPlaying() const { return audio().isPlaying(*this); }

void AudioSource::setVolume(float volume) {
    sourceVolume = volume;
    audio().applyVolumes();
}

} // namespace duskhold::host
