/*
 * Reads, replaces, lists and removes files through system calls and std::filesystem. writeFile
 * fills a file beside the target, whose name ends in `unfinished`, and renames it over the target
 * when the bytes are complete. listFiles skips that ending and removeUnfinished looks for it, so
 * all of them depend on the one constant. No function here takes a FolderLock; a caller that
 * reads, changes and writes back has to hold it.
 */
#include "host/Files.h"

#include <algorithm>
#include <cerrno>
#include <cstdlib>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace duskhold::host {

namespace {
namespace fs = std::filesystem;

constexpr std::string_view unfinished = ".part";
bool isUnfinished(const fs::path& file) { return file.filename().string().ends_with(unfinished); }

// Reads errno, so nothing that may change it can stand between the failed call and this one.
[[noreturn]] void fail(const char* what, const fs::path& file) {
    throw std::system_error(errno, std::generic_category(), std::string(what) + " " + file.string());
}

class Descriptor {
public:
    explicit Descriptor(int number) : number(number) {}
    ~Descriptor() {
        if (number >= 0) close(number);
    }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;

    const int number;
};

bool writeAll(int file, ByteView bytes) {
    while (!bytes.empty()) {
        ssize_t written = write(file, bytes.data(), bytes.size());
        if (written < 0 && errno == EINTR) continue;
        // write may take only a part, and the loop goes on with the rest. Counting 0 as failure
        // keeps it from running forever.
        if (written <= 0) return false;
        bytes = bytes.subspan(written);
    }
    return true;
}
} // namespace

fs::path dataFolder() {
    fs::path folder;
    if (const char* chosen = std::getenv("DUSKHOLD_DATA"); chosen && *chosen)
        folder = chosen;
    else if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data == '/')
        folder = fs::path(data) / "duskhold";
    else if (const char* home = std::getenv("HOME"); home && *home)
        folder = fs::path(home) / ".local/share/duskhold";
    else
        folder = "duskhold-data";
    fs::create_directories(folder);
    // Absolute, so that a later change of the working directory does not lead elsewhere.
    return fs::absolute(folder);
}

void writeFile(const fs::path& file, ByteView bytes, Durability durability) {
    bool mustLast = durability == Durability::Disk;
    // A bare file name has an empty parent, which could be neither created nor opened.
    fs::path folder = file.has_parent_path() ? file.parent_path() : ".";
    fs::create_directories(folder);

    // In the same folder, because rename cannot cross file systems. "save" is written as
    // "save.XXXXXX.part", with the X's replaced.
    std::string part = file.string() + ".XXXXXX" + std::string(unfinished);
    {
        // mkostemps writes the name it chose back into `part` and gives only the user access.
        Descriptor target(mkostemps(part.data(), int(unfinished.size()), O_CLOEXEC));
        if (target.number < 0) fail("cannot create", file);
        // The bytes must reach the disk before the rename, or a loss of power could leave the new
        // name on an incomplete file.
        if (!writeAll(target.number, bytes) || (mustLast && fsync(target.number) != 0)) {
            // unlink may overwrite errno, which fail still needs.
            int reason = errno;
            unlink(part.c_str());
            errno = reason;
            fail("cannot write", file);
        }
    }
    if (rename(part.c_str(), file.c_str()) != 0) {
        int reason = errno;
        unlink(part.c_str());
        errno = reason;
        fail("cannot replace", file);
    }
    if (!mustLast) return;
    // The rename is a change to the folder, which needs an fsync of its own.
    Descriptor directory(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
    if (directory.number >= 0) fsync(directory.number);
}

std::optional<Bytes> readFile(const fs::path& file) {
    Descriptor source(open(file.c_str(), O_RDONLY | O_CLOEXEC));
    if (source.number < 0) {
        if (errno == ENOENT || errno == ENOTDIR) return {};
        fail("cannot read", file);
    }
    struct stat about = {};
    fstat(source.number, &about);
    // The extra byte saves growing: 10 bytes go into a buffer of 11, and the next read finds the
    // end in the spare one.
    Bytes bytes(about.st_size + 1); // only a hint: the file may grow, and some name no size
    for (std::size_t size = 0;;) {
        // A read into no space returns 0 and would look like the end of the file.
        if (size == bytes.size()) bytes.resize(size + 65536);
        ssize_t count = read(source.number, bytes.data() + size, bytes.size() - size);
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) fail("cannot read", file);
        size += count;
        if (count > 0) continue;
        bytes.resize(size);
        return bytes;
    }
}

// The lock belongs to this one opening of the folder, which is why it also holds between threads.
// A second lock on the same folder in the same thread would wait for itself.
FolderLock::FolderLock(const fs::path& folder)
    : descriptor((fs::create_directories(folder), open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC))) {
    while (flock(descriptor, LOCK_EX) != 0 && errno == EINTR) {
    }
}

FolderLock::~FolderLock() {
    // Closing the descriptor releases the lock.
    if (descriptor >= 0) close(descriptor);
}

bool removeFile(const fs::path& file) {
    std::error_code error;
    fs::remove(file, error);
    // A file that was missing already is no error, so the answer is true.
    return !error;
}

bool removeUnfinished(const fs::path& folder, std::chrono::minutes age) {
    const auto now = fs::file_time_type::clock::now();
    std::error_code error;
    std::vector<fs::path> left;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error))
        if (isUnfinished(entry.path()) && now - entry.last_write_time(error) > age) left.push_back(entry.path());
    // Counts instead of stopping at the first failure, so that removal is tried on each file.
    return std::ranges::count_if(left, [](const fs::path& file) { return !removeFile(file); }) == 0;
}

std::vector<std::string> listFiles(const fs::path& folder) {
    std::vector<std::string> names;
    std::error_code error;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error))
        if (entry.is_regular_file(error) && !isUnfinished(entry.path()))
            names.push_back(entry.path().filename().string());
    std::sort(names.begin(), names.end());
    return names;
}

} // namespace duskhold::host
