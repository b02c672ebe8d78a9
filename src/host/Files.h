#pragma once

#include "host/Bytes.h"

#include <chrono>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

// Files that survive a crash. Usable on any thread.
namespace duskhold::host {

// Where the application keeps what is the player's: DUSKHOLD_DATA, else the system's place for it. Created when
// missing.
std::filesystem::path dataFolder();

// Disk: when writeFile returns, the file outlives a loss of power. Cache: it need not, and nothing waits for the
// disk.
enum class Durability { Disk, Cache };

// Puts a whole new file in the place of the old one: after a crash there is the one or the other, never a part.
// Only the user can read it. Creates the folder. Throws when it cannot be written; the old file then stays.
void writeFile(const std::filesystem::path& file, ByteView bytes, Durability durability = Durability::Disk);
// Empty when there is no such file. Throws when it cannot be read.
std::optional<Bytes> readFile(const std::filesystem::path& file);
// Keeps other copies of the program, and other threads, from what it guards while it lives: there they wait.
// Creates the folder.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    const int descriptor;
};
// False when it is still there.
bool removeFile(const std::filesystem::path& file);
// Removes what writers that were killed have left in a folder. Somebody else may be writing what is younger than
// this. False when some of it is still there.
constexpr std::chrono::minutes longestWrite{10};
bool removeUnfinished(const std::filesystem::path& folder, std::chrono::minutes age = longestWrite);
// Names of the plain files of a folder, sorted; unfinished ones are left out.
std::vector<std::string> listFiles(const std::filesystem::path& folder);

} // namespace duskhold::host
