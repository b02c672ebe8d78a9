#pragma once

#include "host/Bytes.h"

#include <string>
#include <vector>

namespace duskhold {

// Reads big-endian values from bytes that outlive it. A single byte past the end reads as 0, also in a text;
// anything wider that does not fit throws.
class myReader {
public:
    explicit myReader(ByteView data) : data(data) {}
    explicit myReader(Bytes&&) = delete;

    // -128 to 127.
    int readByte() { return static_cast<int8_t>(next()); }
    // 0 to 255.
    int readUnsignedByte() { return next(); }
    // True for 1 to 127 only.
    bool readBoolean() { return readByte() > 0; }
    int readShort() { return static_cast<int16_t>(readBigEndian(2)); }
    int readUnsignedShort() { return static_cast<uint16_t>(readBigEndian(2)); }
    int readInt() { return static_cast<int32_t>(readBigEndian(4)); }
    int64_t readLong() { return static_cast<int64_t>(readBigEndian(8)); }

    // A 16-bit count of bytes, then that many bytes of UTF-8. Malformed ones become U+FFFD.
    std::string readUTF();
    std::vector<std::string> readTexts(int count);

    // The next `count` bytes, in place.
    ByteView readBytes(int count);
    ByteView readRest() { return readBytes(available()); }

    // A count of things that follow and take `size` bytes each at least. Throws when so many can't be there.
    int checkedCount(int count, int size = 1) const;

    int available() const { return static_cast<int>(data.size() - position); }

private:
    uint8_t next() { return position < data.size() ? data[position++] : 0; }
    uint64_t readBigEndian(int width);

    ByteView data;
    std::size_t position = 0;
};

} // namespace duskhold
