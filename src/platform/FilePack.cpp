#include "platform/FilePack.h"

#include "platform/myReader.h"

namespace duskhold {

FilePack::FilePack(ByteView pack) {
    myReader in(pack);
    files.resize(in.readUnsignedByte());
    int start = 0;
    for (File& file : files) {
        ByteView scrambled = in.readBytes(in.readByte());
        Bytes name(scrambled.begin(), scrambled.end());
        encode(name);
        int length = in.readUnsignedShort();
        file = {std::string(name.begin(), name.end()), start, length};
        start += length;
    }
    ByteView data = in.readBytes(start);
    fullData.assign(data.begin(), data.end());
    encode(fullData);
}

std::optional<Bytes> FilePack::loadData(std::string_view name) const {
    for (const File& file : files)
        if (file.name == name) {
            auto first = fullData.begin() + file.start;
            return Bytes(first, first + file.length);
        }
    return {};
}

void FilePack::encode(std::span<uint8_t> bytes) {
    constexpr uint8_t code[] = {0x6B, 0x1F, 0xD2, 0x38, 0x95, 0x4C, 0xE7, 0x03, 0xBA, 0x71, 0x2D, 0xC8, 0x56};
    for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] ^= code[i % std::size(code)];
}

} // namespace duskhold
