/*
 * Stores, fetches and forgets secrets by name and looks at the files this leaves. The fixture
 * takes the message bus out of the environment, so that the files alone are tested; one test puts
 * back a bus that never answers. Each secret lies in "secrets" under the SHA-256 of its name,
 * beside a key file without which none can be read.
 */
#include "host/Secrets.h"
#include "host/Clock.h"
#include "host/Files.h"
#include "host/Sha256.h"
#include <gtest/gtest.h>

#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <sys/wait.h>
#include <unistd.h>

namespace duskhold::host {
namespace {

struct SecretsTest : testing::Test {
    SecretsTest() {
        unsetenv("DBUS_SESSION_BUS_ADDRESS");
        unsetenv("XDG_RUNTIME_DIR");
    }

    std::vector<std::filesystem::path> files() const {
        std::vector<std::filesystem::path> found;
        for (auto& entry : std::filesystem::recursive_directory_iterator(dataFolder()))
            if (entry.is_regular_file()) found.push_back(entry.path());
        return found;
    }
};

TEST_F(SecretsTest, ComeBackAndStandNowhereInTheClear) {
    const std::string secret = "mật khẩu của tôi";
    storeSecret("tab1", secret);
    storeSecret("tab2", "");
    EXPECT_EQ(fetchSecret("tab1"), secret);
    EXPECT_EQ(fetchSecret("tab2"), "");
    EXPECT_EQ(fetchSecret("tab3"), std::nullopt);

    // Two secrets and the key; an empty secret has a file too, which tells it from one that was
    // never stored.
    ASSERT_EQ(files().size(), 3u);
    for (auto& file : files()) {
        Bytes bytes = *readFile(file);
        // Not even the first four bytes may appear.
        EXPECT_EQ(std::string(bytes.begin(), bytes.end()).find(secret.substr(0, 4)), std::string::npos);
        struct stat status;
        ASSERT_EQ(stat(file.c_str(), &status), 0);
        EXPECT_EQ(status.st_mode & 0777, 0600u);
    }
    forgetSecret("tab1");
    EXPECT_EQ(fetchSecret("tab1"), std::nullopt);
}

TEST_F(SecretsTest, ChangedExchangedOrForeignOnesAreNotAccepted) {
    storeSecret("mine", "secret");
    // As long as the other secret, so the exchanged file can't be told by its length.
    storeSecret("yours", "other!");
    auto fileOf = [&](const char* name) { return dataFolder() / "secrets" / sha256Hex(name); };
    Bytes good = *readFile(fileOf("mine"));
    Bytes changed = good;
    // One flipped bit must be enough.
    changed.at(changed.size() - 1) ^= 1;
    for (const Bytes& bytes :
         {changed, *readFile(fileOf("yours")), Bytes(good.begin(), good.end() - 1), Bytes(5)}) {
        writeFile(fileOf("mine"), bytes);
        EXPECT_EQ(fetchSecret("mine"), std::nullopt);
    }
    writeFile(fileOf("mine"), good);
    // A refusal destroys nothing: the right bytes are accepted again.
    EXPECT_EQ(fetchSecret("mine"), "secret");
    removeFile(dataFolder() / "secrets/key");
    EXPECT_EQ(fetchSecret("mine"), std::nullopt);
}

// Each makes the key, which both need from then on.
TEST_F(SecretsTest, TwoCopiesThatStartForTheFirstTimeLoseNone) {
    // Whether the two processes collide depends on timing, hence many rounds, each without a key
    // at the start.
    for (int round = 0; round < 50; ++round) {
        std::filesystem::remove_all(secretFolder());
        for (const char* name : {"mine", "yours"})
            if (fork() == 0) {
                storeSecret(name, "secret");
                // Leaves the child at once, without running the rest of the tests in it.
                _exit(0);
            }
        // wait() returns -1 once no child is left, so both have stored before anything is fetched.
        while (wait(nullptr) > 0) {
        }
        for (const char* name : {"mine", "yours"}) ASSERT_EQ(fetchSecret(name), "secret") << name << " " << round;
    }
}

// A message bus that takes the call and never answers.
TEST_F(SecretsTest, ASilentKeyStoreIsGivenUp) {
    std::string path = (dataFolder() / "bus").string();
    sockaddr_un address{AF_UNIX, {}};
    // copy() adds no end mark; the last byte stays zero from the initialisation.
    path.copy(address.sun_path, sizeof address.sun_path - 1);
    int bus = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    ASSERT_EQ(bind(bus, reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    // Nobody calls accept(), yet the kernel lets clients connect and wait in the queue.
    ASSERT_EQ(listen(bus, 5), 0);
    setenv("DBUS_SESSION_BUS_ADDRESS", ("unix:path=" + path).c_str(), 1);
    double start = seconds();
    storeSecret("mine", "secret");
    EXPECT_EQ(fetchSecret("mine"), "secret");
    forgetSecret("mine");
    EXPECT_EQ(fetchSecret("mine"), std::nullopt);
    EXPECT_TRUE(readFile(dataFolder() / "secrets" / sha256Hex("mine"))) << "hides what the store may still have";
    // The limit covers all four calls together.
    EXPECT_LT(seconds() - start, 10);
    unsetenv("DBUS_SESSION_BUS_ADDRESS");
    close(bus);
}

TEST(Sha256Test, KnownDigests) {
    // Secrets are filed under these digests, so another result would leave stored ones unfound.
    EXPECT_EQ(sha256Hex(""), "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855");
    EXPECT_EQ(sha256Hex("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

} // namespace
} // namespace duskhold::host
