#pragma once

#include "host/Bytes.h"

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace duskhold {

// Several small files in one array of bytes. Their names and contents are scrambled, which keeps them from curious
// eyes and from nobody else.
class FilePack {
public:
    // Throws when the pack is shorter than its table says.
    explicit FilePack(ByteView pack);

    // The first file of that name; empty when there is none.
    std::optional<Bytes> loadData(std::string_view name) const;

    // Scrambles bytes in place, or makes scrambled ones readable again. `start` is their place in what was
    // scrambled as one.
    static void encode(std::span<uint8_t> bytes, std::size_t start = 0) {
        constexpr uint8_t code[] = {0x6B, 0x1F, 0xD2, 0x38, 0x95, 0x4C, 0xE7, 0x03, 0xBA, 0x71, 0x2D, 0xC8, 0x56};
        for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] ^= code[(start + i) % std::size(code)];
    }

private:
    struct File {
        std::string name;
        int start, length;
    };

    std::vector<File> files;
    Bytes fullData; // scrambled
};

} // namespace duskhold
