/*
 * Turns a path into a loaded thing: `read` looks for a loose file, then in the pack of its folder,
 * and the public methods decode the bytes. Textures and clips are remembered weakly and go when
 * their last user does; fonts and packs stay, and so does the knowledge that one is absent. The
 * maps have no lock of their own.
 */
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
    // Replaces an entry whose thing is gone. A failure is not remembered, so the next call tries
    // again.
    if (loaded) cache.insert_or_assign(std::string(path), loaded);
    return loaded;
}

} // namespace

std::optional<Bytes> Resources::readPacked(const std::filesystem::path& file) const {
    // For "res/x2/interface/logo.png" the pack is "res/x2/interface.pack", and the name in it
    // "logo.png".
    std::filesystem::path pack = file.parent_path().concat(".pack");
    auto known = packs.find(pack);
    if (known == packs.end()) {
        auto bytes = readFile(pack);
        // A missing pack is remembered as null, so the disk is asked once and not for every file.
        known = packs.emplace(pack, bytes ? std::make_shared<const FilePack>(*bytes) : nullptr).first;
    }
    return known->second ? known->second->loadData(file.filename().string()) : std::nullopt;
}

std::optional<Bytes> Resources::read(std::string_view path, std::string_view extension) const {
    // Some names come from the server: they stay inside the folder.
    std::filesystem::path relative = std::string(path) + std::string(extension);
    // An absolute path would replace the folder when joined, so its root is cut off. Normalizing
    // turns "a/../../b" into "../b", so a way out shows in the first part.
    relative = relative.relative_path().lexically_normal();
    if (relative.empty() || *relative.begin() == "..") return {};
    try {
        auto file = readFile(folder / relative);
        // A loose file goes before one of the same name in the pack.
        return file ? file : readPacked(folder / relative);
    } catch (const std::exception& error) {
        logWarning(error.what());
        return {};
    }
}

std::shared_ptr<const Texture> Resources::texture(std::string_view path) {
    return shared(textures, path, [&]() -> std::shared_ptr<const Texture> {
        auto png = read(path, ".png");
        return png ? Texture::fromPng(*png) : nullptr;
    });
}

std::shared_ptr<const Font> Resources::font(std::string_view path) {
    auto known = fonts.find(path);
    if (known != fonts.end()) return known->second;
    std::shared_ptr<const Font> font;
    if (auto description = read(path, ".fnt")) {
        try {
            std::string_view text(reinterpret_cast<const char*>(description->data()), description->size());
            font = std::make_shared<Font>(text, texture(path));
        } catch (const std::exception& error) {
            logWarning(std::string(path) + ": " + error.what());
        }
    }
    // Null is kept too: a broken font is read and logged once.
    fonts.emplace(path, font);
    return font;
}

std::shared_ptr<const Clip> Resources::clip(std::string_view path) {
    return shared(clips, path, [&]() -> std::shared_ptr<const Clip> {
        // The first extension that is found wins.
        for (std::string_view extension : {".ogg", ".wav"})
            if (auto file = read(path, extension)) return std::make_shared<const Clip>(*std::move(file));
        return nullptr;
    });
}

std::optional<Bytes> Resources::bytes(std::string_view path) const { return read(path, ".bytes"); }

} // namespace duskhold::host
