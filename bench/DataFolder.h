#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

namespace duskhold::bench {

// The data folder of a player who starts for the first time, on a machine without a display.
class DataFolder {
public:
    DataFolder() {
        if (!mkdtemp(path.data())) throw std::runtime_error("no folder for the records");
        setenv("SDL_VIDEODRIVER", "dummy", false);
        setenv("SDL_AUDIODRIVER", "dummy", false);
        setenv("DUSKHOLD_DATA", path.c_str(), true);
    }
    ~DataFolder() { std::filesystem::remove_all(path); }
    DataFolder(const DataFolder&) = delete;
    DataFolder& operator=(const DataFolder&) = delete;

private:
    std::string path = std::filesystem::temp_directory_path() / "duskhold-bench-XXXXXX";
};

} // namespace duskhold::bench
