#include "host/Audio.h"

#include "host/Host.h"
#include "host/Log.h"

#include <SDL_mixer.h>

#include <algorithm>

namespace duskhold::host {

namespace {
constexpr int channelCount = 64;
}

Clip::~Clip() {
    if (chunk) Mix_FreeChunk(chunk);
}

Audio::Audio() : channels(channelCount) {
    auto open = [] { return Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0; };
    if (!open()) {
        logWarning(std::string("no sound: ") + SDL_GetError());
        // Time goes on for what plays, as if there were a loudspeaker.
        SDL_AudioInit("dummy");
        open();
    }
    Mix_AllocateChannels(channelCount);
}

Audio::~Audio() {
    Mix_HaltChannel(-1);
    channels.clear();
    Mix_CloseAudio();
    Mix_Quit();
}

void Audio::play(const AudioSource& source, std::shared_ptr<const Clip> clip, float volume, bool isLoop) {
    if (!clip) return;
    if (!clip->chunk && !clip->file.empty()) {
        clip->chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(clip->file.data(), int(clip->file.size())), 1);
        if (!clip->chunk) logWarning(std::string("a clip cannot be played: ") + SDL_GetError());
        clip->file = {};
    }
    if (!clip->chunk) return;
    for (int i = 0; i < int(channels.size()); i++) {
        if (Mix_Playing(i)) continue;
        channels[i] = {&source, std::move(clip), volume, isLoop};
        applyVolumes();
        Mix_PlayChannel(i, channels[i].clip->chunk, isLoop ? -1 : 0);
        return;
    }
}

void Audio::stop(const AudioSource& source, bool loopsOnly) {
    for (int i = 0; i < int(channels.size()); i++) {
        if (channels[i].source != &source || (loopsOnly && !channels[i].isLoop)) continue;
        Mix_HaltChannel(i);
        channels[i] = {};
    }
}

bool Audio::isPlaying(const AudioSource& source) const {
    for (int i = 0; i < int(channels.size()); i++)
        if (channels[i].source == &source && Mix_Playing(i)) return true;
    return false;
}

void Audio::applyVolumes() {
    for (int i = 0; i < int(channels.size()); i++) {
        const Channel& channel = channels[i];
        if (!channel.source) continue;
        bool isMuted = channel.source->isMuted || mutedGroups.at(channel.source->group);
        float volume = isMuted ? 0 : std::clamp(channel.volume * channel.source->sourceVolume, 0.f, 1.f);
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
    audio().stop(*this, true);
    audio().play(*this, std::move(clip), 1, true);
}

void AudioSource::stop() { audio().stop(*this, false); }

bool AudioSource::isPlaying() const { return audio().isPlaying(*this); }

void AudioSource::setVolume(float volume) {
    sourceVolume = volume;
    audio().applyVolumes();
}

void AudioSource::setMuted(bool muted) {
    isMuted = muted;
    audio().applyVolumes();
}

} // namespace duskhold::host
