#pragma once

#include "host/Bytes.h"

#include <filesystem>
#include <optional>
#include <vector>

namespace duskhold::practice {

// The pictures that the server sends, from the folder where the resource programs drew them:
// image/x<zoom>/<number>.png, and part/x<zoom>/<kind>_<id>.png with the part's frame data in
// part/<kind>_<id>.bytes.
class Pictures {
public:
    explicit Pictures(std::filesystem::path folder) : folder(std::move(folder)) {}

    struct Part {
        Bytes png, data;
    };
    std::optional<Bytes> image(int zoom, int number) const;
    std::optional<Part> part(int zoom, int kind, int id) const;
    // Tables that go with them: data/<name>.bytes.
    std::optional<Bytes> data(const std::string& name) const;

    struct PartVersion {
        int kind, id, version;
    };
    // All parts of characters, and their weapons. The version of a part is the size of its picture.
    std::vector<PartVersion> parts(int zoom) const;

private:
    std::filesystem::path folder;
};

} // namespace duskhold::practice
