/*
 * Checks which sounds start, stop and go on, by counting the mixer channels in use. Tests act
 * inside a TabScope, which decides whose music is meant, and then call playing(), which steps the
 * stage until the count is right or time runs out. The clips last a minute, so that they don't run
 * out between two counts.
 */
#include "platform/mSound.h"

#include "Package.h"
#include "Patience.h"
#include "app/GameCanvasInput.h"
#include "app/MainList.h"
#include "app/iCommand.h"
#include "host/Stage.h"

#include <SDL_mixer.h>

namespace duskhold {
namespace {

// A minute of a steady level as a WAV file.
std::string wave() {
    // Writes the low byte first, as WAV wants it.
    auto number = [](uint32_t value, int bytes) {
        std::string text;
        for (; bytes-- > 0; value >>= 8) text += char(value);
        return text;
    };
    constexpr int rate = 8000;
    std::string samples(60 * rate, '\x40');
    // 36 is the length of the header after this field. One channel of one byte per sample makes
    // the byte rate equal to the sample rate.
    return "RIFF" + number(36 + samples.size(), 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
           number(rate, 4) + number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(samples.size(), 4) +
           samples;
}

struct mSoundTest : testing::Test {
    mSoundTest() {
        for (std::string clip : {"music/0", "music/2", "music/3", "sound/41", "sound/42"})
            package.add("res/" + clip + ".wav", wave());
        // The stage is made only now, when the clips are in the package; hence the optional.
        stage.emplace();
    }
    ~mSoundTest() override {
        // Runs before the members go, so the tabs are emptied while the stage still stands.
        for (int tab = 0; tab < maxTabs; ++tab) TabState::empty(tab);
    }

    // The number of clips that play, once it is the expected one; else what it is after a minute.
    int playing(int expected) {
        test::awaits([=] { return Mix_Playing(-1) == expected; }, [&] { stage->step(); });
        return Mix_Playing(-1);
    }

    test::Package package;
    std::optional<test::Stage> stage;
};

TEST_F(mSoundTest, EffectsOverlapAndMusicGoesOnWithoutThem) {
    TabScope tab(0);
    mSound::playMus(2);
    mSound::playMus(2);
    EXPECT_EQ(playing(1), 1);
    mSound::playSound(mSound::SOUND_EFF_CLICK);
    mSound::playSound(mSound::SOUND_EFF_CLICK);
    // Missing, and no effect at all.
    mSound::playSound(mSound::SOUND_PET_SOI);
    mSound::playSound(99);
    // One music, asked for twice, and two clicks.
    EXPECT_EQ(playing(3), 3);
    mSound::stopSoundAll();
    EXPECT_EQ(playing(1), 1);
    mSound::pauseCurMusic();
    EXPECT_EQ(playing(0), 0);
    mSound::playMus(-4);
    EXPECT_EQ(playing(1), 1);
}

TEST_F(mSoundTest, ARowThatReturnHasChosenIsHeard) {
    TabScope tab(0);
    MainList list(0, 0, 100, 100, 20, 1, 0, 0, {make<iCommand>("", [] {})});
    GameCanvas::keyMyHold()[GameKey::CHOOSE] = true;
    list.updateMenuKey();
    EXPECT_EQ(playing(1), 1);
}

TEST_F(mSoundTest, EachTabHasItsOwnMusic) {
    for (int number : {0, 1, 4}) {
        TabScope tab(number);
        mSound::playMus(3);
    }
    // The same number in three tabs makes three clips, not one.
    EXPECT_EQ(playing(3), 3);
    TabScope tab(1);
    mSound::playMus(2);
    mSound::pauseCurMusic();
    EXPECT_EQ(playing(2), 2);
}

TEST_F(mSoundTest, TabsInTheBackgroundLeaveTheMixerToTheOneThatIsHeard) {
    host::audio().setGroupMuted(1, true);
    {
        TabScope background(1);
        mSound::playMus(2);
        for (int i = 0; i < 100; ++i) mSound::playSound(mSound::SOUND_EFF_CLICK);
    }
    TabScope tab(0);
    mSound::playSound(mSound::SOUND_EFF_CLICK);
    // The music of tab 1 and the click of tab 0; the hundred clicks took no channel.
    EXPECT_EQ(playing(2), 2);
}

TEST_F(mSoundTest, SwitchesForbidWhatWouldStart) {
    TabScope tab(0);
    mSound::playMus(2);
    EXPECT_EQ(playing(1), 1);
    // Written directly, the switches stop nothing that plays already, unlike setSwitches below.
    mSound::isMusic() = mSound::isSound() = false;
    mSound::playMus(3);
    mSound::playSound(mSound::SOUND_EFF_CLICK);
    EXPECT_EQ(playing(1), 1);
    // Music 2 is still the current one.
    mSound::isMusic() = true;
    mSound::playMus(2);
    EXPECT_EQ(playing(1), 1);
}

TEST_F(mSoundTest, MusicThatIsSwitchedOnBeginsWithThatOfTheLogin) {
    constexpr int missing = 5;
    TabScope tab(0);
    for (int ofLogin : {3, missing}) {
        mSound::playMus(2);
        mSound::setSwitches(false, true, ofLogin);
        EXPECT_EQ(playing(0), 0);
        mSound::playMus(2); // the player has gone on
        mSound::setSwitches(true, true, ofLogin);
        // Music 3 begins, but for the missing 5 there is silence and no return to music 2.
        EXPECT_EQ(playing(ofLogin != missing), ofLogin != missing);
    }
    mSound::playMus(2);
    mSound::setSwitches(true, false, missing); // the effects are no business of the music
    // Had the music begun anew, it would be the missing one and the count 0.
    EXPECT_EQ(playing(1), 1);
}

} // namespace
} // namespace duskhold
