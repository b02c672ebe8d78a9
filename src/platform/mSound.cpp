/*
 * Plays one music loop and one-shot effects for the running tab. The sources and the loaded effect
 * clips live in a Player per tab, made by the first call that needs it. The switches are checked
 * when something is to start, and they pass between sessions in a record of two bytes.
 */
#include "platform/mSound.h"

#include "host/Resources.h"
#include "platform/Rms.h"
#include "platform/myReader.h"

#include <algorithm>
#include <array>
#include <optional>
#include <string>
#include <utility>

namespace duskhold {

PerTab<bool> mSound::isSound(true), mSound::isMusic(true);

namespace {

// Relies on the last Effect having the highest number; one added behind it must take its place
// here.
constexpr int effectCount = mSound::SOUND_EFF_CHAN_NGUA + 1;
constexpr int noMusic = -1;
constexpr const char* switchesRecord = "isVolume";

using Clip = std::shared_ptr<const host::Clip>;

// What a tab plays with, made when it plays for the first time.
struct Player {
    host::AudioSource effects{runningTab()}, music{runningTab()};
    int currentMusic = noMusic;
    // Loaded when they are played first; an empty clip is missing.
    std::array<std::optional<Clip>, effectCount> clips;
};

PerTab<std::unique_ptr<Player>> players;

Player& player() {
    auto& player = players();
    if (!player) player = std::make_unique<Player>();
    return *player;
}

} // namespace

// The record holds what is off: first the music, then the effects.
void mSound::loadSwitches() {
    auto isOff = Rms::loadRMS(switchesRecord);
    if (!isOff) return;
    myReader in(*isOff);
    isMusic() = in.readByte() == 0;
    isSound() = in.readByte() == 0;
}

void mSound::setSwitches(bool isMusicOn, bool isSoundOn, int firstMusic) {
    // Set before playMus(), which starts nothing while the switch is off. If music was on already,
    // firstMusic is ignored.
    const bool wasMusicOn = std::exchange(isMusic(), isMusicOn);
    isSound() = isSoundOn;
    if (!isMusicOn)
        pauseCurMusic();
    else if (!wasMusicOn)
        playMus(firstMusic);
    // 1 means off: music on and effects off gives the bytes 0, 1.
    Rms::saveIfPossible(switchesRecord, Bytes{!isMusicOn, !isSoundOn});
}

void mSound::playSound(int effect) {
    if (!isSound() || effect < 0 || effect >= effectCount) return;
    auto& clip = player().clips[effect];
    // A missing clip is remembered too, so it is looked up only once.
    if (!clip) clip = host::resources().clip("res/sound/" + std::to_string(effect));
    player().effects.playOnce(*clip);
}

void mSound::playMus(int music) {
    music = std::max(music, 0);
    if (!isMusic() || music == player().currentMusic) return;
    pauseCurMusic();
    player().currentMusic = music;
    player().music.loop(host::resources().clip("res/music/" + std::to_string(music)));
}

void mSound::pauseCurMusic() {
    // Otherwise playMus() would take the same number for still playing and not start it again.
    player().currentMusic = noMusic;
    player().music.stop();
}

void mSound::stopSoundAll() { player().effects.stop(); }

} // namespace duskhold
