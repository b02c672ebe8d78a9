/*
 * Damages each regular file of the data folder in turn, with one kind of damage per round, and
 * expects a new player on the same server to reach the game screen. The folder is never reset:
 * each round damages what the round before left there. The two saves at the end run against
 * whatever state the client made of the damaged files.
 */
#include "app/GameCanvasScreens.h"
#include "automation/AutoZone2.h"
#include "automation/ModManager.h"
#include "host/Files.h"
#include "login/Playing.h"

#include <random>

namespace duskhold::test {
namespace {

namespace fs = std::filesystem;

// The list is complete before the caller writes anything, so no file changes while the folder is
// being walked.
std::vector<fs::path> files() {
    std::vector<fs::path> found;
    for (const auto& entry : fs::recursive_directory_iterator(host::dataFolder()))
        if (entry.is_regular_file()) found.push_back(entry.path());
    return found;
}

// A disk has lost what it was given, or a stranger has been there: the player gets into the game all the same.
TEST(DamagedFilesTest, KeepNobodyOutOfTheGame) {
    GameServer server;
    std::mt19937 random{5};
    const std::function<void(Bytes&)> damages[] = {
        [](Bytes&) {},
        [](Bytes& bytes) { bytes.clear(); },
        [](Bytes& bytes) { bytes.resize(bytes.size() / 2); },
        [](Bytes& bytes) { std::ranges::fill(bytes, uint8_t(0xFF)); },
        [](Bytes& bytes) { std::ranges::fill(bytes, uint8_t(0x7F)); },
        [&](Bytes& bytes) { std::ranges::generate(bytes, [&] { return uint8_t(random()); }); },
        [](Bytes& bytes) { bytes.assign(100'000, 1); },
    };
    for (const auto& damage : damages) {
        // The distance from the start of the array, 0 to 6, names the damage in a failure.
        SCOPED_TRACE(&damage - damages);
        for (const fs::path& file : files()) {
            Bytes bytes = host::readFile(file).value();
            damage(bytes);
            host::writeFile(file, bytes, host::Durability::Cache);
        }
        Playing player(server);
        player.stage.step(100);
        EXPECT_EQ(GameCanvas::currentScreen(), GameCanvas::game());
        ModManager::SaveSettings();
        AutoZone2::Save();
    }
}

} // namespace
} // namespace duskhold::test
