#pragma once

#include "host/Texture.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string>

namespace duskhold::test {

// Packaged resources of a test's own, within its data folder. Make it before the stage.
class Package {
public:
    Package() { setenv("DUSKHOLD_RESOURCES", folder.c_str(), 1); }
    ~Package() { unsetenv("DUSKHOLD_RESOURCES"); }

    void add(const std::string& file, std::string_view bytes) {
        std::filesystem::create_directories((folder / file).parent_path());
        std::ofstream(folder / file, std::ios::binary) << bytes;
    }
    void add(const std::string& path, const host::Texture& picture) {
        Bytes png = picture.toPng();
        add(path + ".png", std::string_view(reinterpret_cast<const char*>(png.data()), png.size()));
    }

private:
    std::filesystem::path folder = std::filesystem::path(std::getenv("DUSKHOLD_DATA")) / "package";
};

} // namespace duskhold::test
