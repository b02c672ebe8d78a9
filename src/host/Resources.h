#pragma once

#include "host/Audio.h"
#include "host/Font.h"
#include "host/Texture.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace duskhold {
class FilePack;
}

namespace duskhold::host {

// What the application is packaged with, by path without extension ("res/x2/interface/logo"). A folder with
// many small files may come as one, `<folder>.pack`. Each thing is loaded once, is shared by all who ask while one
// of them keeps it, and is not to be changed. An empty result means that there is no such thing, or that it cannot
// be read.
class Resources {
public:
    // From `<path>.png`.
    std::shared_ptr<const Texture> texture(std::string_view path);
    // From `<path>.fnt` and `<path>.png`. There are few: they stay loaded.
    std::shared_ptr<const Font> font(std::string_view path);
    // From `<path>.ogg` or `<path>.wav`.
    std::shared_ptr<const Clip> clip(std::string_view path);
    // From `<path>.bytes`; read anew each time.
    std::optional<Bytes> bytes(std::string_view path) const;

private:
    friend class Host;
    explicit Resources(std::filesystem::path folder) : folder(std::move(folder)) {}

    std::optional<Bytes> read(std::string_view path, std::string_view extension) const;
    std::optional<Bytes> readPacked(const std::filesystem::path& file) const;

    template <class T> using Cache = std::map<std::string, std::weak_ptr<const T>, std::less<>>;

    std::filesystem::path folder;
    Cache<Texture> textures;
    std::map<std::string, std::shared_ptr<const Font>, std::less<>> fonts;
    Cache<Clip> clips;
    // Null where there is none.
    mutable std::map<std::filesystem::path, std::shared_ptr<const FilePack>> packs;
};

Resources& resources();

} // namespace duskhold::host
