/*
 * Finds pictures and their tables by building file names from numbers, and reads them anew at each
 * call. Nothing is kept in the object but the folder.
 */
#include "practice/Pictures.h"

#include "host/Files.h"

#include <cstdio>

namespace duskhold::practice {

namespace {
std::string zoomFolder(int zoom) { return "x" + std::to_string(zoom); }
} // namespace

std::optional<Bytes> Pictures::image(int zoom, int number) const {
    return host::readFile(folder / "image" / zoomFolder(zoom) / (std::to_string(number) + ".png"));
}

std::optional<Pictures::Part> Pictures::part(int zoom, int kind, int id) const {
    const std::string name = std::to_string(kind) + "_" + std::to_string(id);
    auto png = host::readFile(folder / "part" / zoomFolder(zoom) / (name + ".png"));
    if (!png) return {};
    // Frame data is shared by all zooms. A part without it still counts as found, with empty data,
    // while one without a picture doesn't.
    return Part{*png, host::readFile(folder / "part" / (name + ".bytes")).value_or(Bytes())};
}

std::optional<Bytes> Pictures::data(const std::string& name) const {
    return host::readFile(folder / "data" / (name + ".bytes"));
}

std::vector<Pictures::PartVersion> Pictures::parts(int zoom) const {
    constexpr int firstEffect = 110;
    std::vector<PartVersion> found;
    std::filesystem::path parts = folder / "part" / zoomFolder(zoom);
    if (!std::filesystem::exists(parts)) return found;
    for (const std::string& name : host::listFiles(parts)) {
        int kind = -1, id = -1;
        // "12_7.png" gives kind 12 and id 7; names that don't begin with two such numbers are
        // skipped.
        if (!name.ends_with(".png") || std::sscanf(name.c_str(), "%d_%d", &kind, &id) != 2) continue;
        // Kinds from firstEffect on are left out of the list.
        if (kind < firstEffect) found.push_back({kind, id, static_cast<int>(file_size(parts / name))});
    }
    return found;
}

} // namespace duskhold::practice
