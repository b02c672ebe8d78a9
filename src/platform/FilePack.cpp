/*
 * Reads a table of scrambled names and lengths, then one block with all contents, and hands out
 * readable copies by name.
 */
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
        // The table stores no offsets: lengths of 5 and 7 give starts 0 and 5, and 12 bytes of
        // data to read.
        start += length;
    }
    ByteView data = in.readBytes(start);
    fullData.assign(data.begin(), data.end());
}

std::optional<Bytes> FilePack::loadData(std::string_view name) const {
    for (const File& file : files)
        if (file.name == name) {
            auto first = fullData.begin() + file.start;
            Bytes data(first, first + file.length);
            // The contents were scrambled as one run, so a file at 20 begins with code[20 % 13],
            // which is code[7].
            encode(data, file.start);
            return data;
        }
    return {};
}

} // namespace duskhold
