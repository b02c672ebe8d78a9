/*
 * Fills a resource folder of its own and checks what a host finds, refuses and plays from it. The
 * fixture points DUSKHOLD_RESOURCES at that folder before a test builds its Host, and puts the old
 * value back afterwards. The sound test lets SDL write its output into a file and measures
 * loudness at the end of that file while the loop is stepped.
 */
#include "Folders.h"
#include "host/Files.h"
#include "host/Stage.h"

#include <SDL_mixer.h>

#include <thread>

namespace duskhold::host {
namespace {

// A folder of resources for one test.
struct ResourcesTest : testing::Test {
    ResourcesTest() {
        // An unset variable is remembered as the usual folder, because the destructor sets a value
        // in either case.
        before = getenv("DUSKHOLD_RESOURCES") ? getenv("DUSKHOLD_RESOURCES") : test::resourceFolder().string();
        setenv("DUSKHOLD_RESOURCES", (dataFolder() / "packaged").c_str(), 1);
    }
    ~ResourcesTest() { setenv("DUSKHOLD_RESOURCES", before.c_str(), 1); }

    void put(const std::string& name, ByteView bytes) { writeFile(dataFolder() / "packaged" / name, bytes); }

    // A sound of one loudness, 16 bits, one channel.
    static Bytes wav(double seconds) {
        // Two bytes a sample: 0.5 s makes 22050 samples and 44100 bytes.
        uint32_t size = uint32_t(seconds * 44100) * 2;
        Bytes bytes;
        auto number = [&](uint32_t value, int width) {
            // Lowest byte first, as the format wants it: 8000 is 0x1F40 and goes out as 0x40,
            // 0x1F.
            for (int i = 0; i < width; i++) bytes.push_back(uint8_t(value >> 8 * i));
        };
        auto text = [&](const char* letters) { bytes.insert(bytes.end(), letters, letters + 4); };
        // The first size counts all that follows it: the 44 bytes of header less 8, plus the
        // samples.
        text("RIFF"), number(36 + size, 4), text("WAVE"), text("fmt "), number(16, 4), number(1, 2), number(1, 2);
        number(44100, 4), number(88200, 4), number(2, 2), number(16, 2), text("data"), number(size, 4);
        for (uint32_t i = 0; i < size / 2; i++) number(8000, 2);
        return bytes;
    }
    std::string before;
};

TEST_F(ResourcesTest, AreFoundByPathAndShared) {
    put("res/x1/logo.png", Texture(3, 2).toPng());
    put("res/x1/broken.png", Bytes{1, 2, 3});
    put("res/data.bytes", Bytes{7});
    // Lies beside the packaged folder and really exists, so an empty result below means that the
    // path was refused.
    put("../private.bytes", Bytes{8});
    Host host({});
    auto logo = resources().texture("res/x1/logo");
    ASSERT_TRUE(logo);
    EXPECT_EQ(logo->width(), 3);
    // The second call must return the same object, not an equal copy.
    EXPECT_EQ(resources().texture("res/x1/logo"), logo);
    EXPECT_EQ(resources().bytes("/res/data"), Bytes{7});
    EXPECT_FALSE(resources().texture("res/x1/broken"));
    // Names go without their ending, so even the existing "logo.png" is not found under its full
    // name.
    for (const char* path : {"res/x1/none", "res/x1", "", "/", "res/x1/logo.png"})
        EXPECT_FALSE(resources().texture(path));
    for (const char* path : {"../private", "res/../../private", "/../private", "res/x/../../../private"})
        EXPECT_FALSE(resources().bytes(path)) << path;
}

// The library does it with the first clip else, unguarded, and music is decoded on another thread than a click.
TEST_F(ResourcesTest, TheDecoderIsReadyBeforeTheFirstClip) {
    Host host({});
    // With 0, Mix_Init loads nothing and returns the decoders that are ready.
    EXPECT_TRUE(Mix_Init(0) & MIX_INIT_OGG);
}

// What the loudspeaker would get: SDL writes it into a file.
TEST_F(ResourcesTest, MutedMusicPlaysOnSilently) {
    put("music.wav", wav(0.05));
    put("long.wav", wav(3));
    put("click.wav", wav(0.5));
    put("noise.wav", Bytes(100, 1));
    auto output = dataFolder() / "output";
    // Must be set before the Host exists, since SDL picks its driver when audio is opened.
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", output.c_str(), 1);
    {
        Host host({});
        // The loudest of the last samples.
        auto loudness = [&] {
            // Read anew at each call, as the file keeps growing. The walk goes backwards from a
            // multiple of four bytes, so that no sample is split.
            Bytes bytes = *readFile(output);
            int loudest = 0;
            for (std::size_t i = bytes.size() & ~3u, count = 500; i > 0 && count > 0; i -= 2, count--)
                loudest = std::max(loudest, std::abs(int16_t(bytes[i - 2] | bytes[i - 1] << 8)));
            return loudest;
        };
        // Whether it comes true within some seconds.
        auto becomes = [&](auto isTrue) {
            for (int frame = 0; frame < 500 && !isTrue(); frame++) {
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
                // Steps of no time keep the host going while real time passes for the sound.
                host.loop.step(0);
            }
            return isTrue();
        };
        auto sounds = [&](int volume) { return becomes([&] { return std::abs(loudness() - volume) < 100; }); };
        AudioSource music(0), other(1);
        music.loop(resources().clip("music"));
        EXPECT_TRUE(sounds(8000));
        music.setVolume(0.5);
        EXPECT_TRUE(sounds(4000));
        host.audio.setGroupMuted(0, true);
        EXPECT_TRUE(sounds(0));
        EXPECT_TRUE(music.isPlaying());
        // Only group 0 is muted, so a source of group 1 is heard at full loudness.
        other.loop(resources().clip("long"));
        EXPECT_TRUE(sounds(8000));
        other.stop();
        host.audio.setGroupMuted(0, false);
        EXPECT_TRUE(sounds(4000));

        other.playOnce(resources().clip("click"));
        // Neither a clip that can't be decoded nor a null one may stop the click that is playing.
        other.playOnce(resources().clip("noise"));
        other.playOnce(nullptr);
        EXPECT_TRUE(other.isPlaying());
        EXPECT_TRUE(becomes([&] { return !other.isPlaying(); }));
        music.stop();
        EXPECT_TRUE(sounds(0));
    }
    setenv("SDL_AUDIODRIVER", "dummy", 1);
}

} // namespace
} // namespace duskhold::host
