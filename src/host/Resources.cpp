#include "host/Resources.h"

#include "host/Files.h"
#include "host/Log.h"
#include "platform/FilePack.h"

namespace duskhold::host {

namespace {
// The thing from the cache, else a loaded one, which is remembered as long as somebody keeps it.
template <class Cache, class Load> auto shared(Cache& cache, std::string_view path, Load load) {
    auto found = cache.find(path);
    if (found != cache.end())
        if (auto kept = found->second.lock()) return kept;
    auto loaded = load();
    if (loaded) cache.insert_or_assign(std::string(path), loaded);
    return loaded;
}

// A folder may come as one file: thousands of small ones take several times the room of what they hold.
std::optional<Bytes> readPacked(const std::filesystem::path& file) {
    auto pack = readFile(file.parent_path().concat(".pack"));
    return pack ? FilePack(*pack).loadData(file.filename().string()) : std::nullopt;
}

std::optional<Bytes> read(const std::filesystem::path& folder, std::string_view path, std::string_view extension) {
    // Some names come from the server: they stay inside the folder.
    std::filesystem::path relative = std::string(path) + std::string(extension);
    relative = relative.relative_path().lexically_normal();
    if (relative.empty() || *relative.begin() == "..") return {};
    try {
        auto file = readFile(folder / relative);
        return file ? file : readPacked(folder / relative);
    } catch (const std::exception& error) {
        logWarning(error.what());
        return {};
    }
}
} // namespace

std::shared_ptr<const Texture> Resources::texture(std::string_view path) {
    return shared(textures, path, [&]() -> std::shared_ptr<const Texture> {
        auto png = read(folder, path, ".png");
        return png ? Texture::fromPng(*png) : nullptr;
    });
}

std::shared_ptr<const Font> Resources::font(std::string_view path) {
    auto known = fonts.find(path);
    if (known != fonts.end()) return known->second;
    std::shared_ptr<const Font> font;
    if (auto description = read(folder, path, ".fnt")) {
        try {
            std::string_view text(reinterpret_cast<const char*>(description->data()), description->size());
            font = std::make_shared<Font>(text, texture(path));
        } catch (const std::exception& error) {
            logWarning(std::string(path) + ": " + error.what());
        }
    }
    fonts.emplace(path, font);
    return font;
}

std::shared_ptr<const Clip> Resources::clip(std::string_view path) {
    return shared(clips, path, [&]() -> std::shared_ptr<const Clip> {
        for (std::string_view extension : {".ogg", ".wav"})
            if (auto file = read(folder, path, extension)) return std::make_shared<const Clip>(*std::move(file));
        return nullptr;
    });
}

std::optional<Bytes> Resources::bytes(std::string_view path) const { return read(folder, path, ".bytes"); }

} // namespace duskhold::host
