#pragma once

#include "host/Bytes.h"

#include <string_view>

namespace duskhold {

// Collects big-endian values.
class myWriter {
public:
    // The low 8 bits.
    void writeByte(int value) { data.push_back(static_cast<uint8_t>(value)); }
    void writeBoolean(bool value) { writeByte(value); }
    // The low 16 bits.
    void writeShort(int value) { writeBigEndian(static_cast<uint32_t>(value), 2); }
    void writeInt(int value) { writeBigEndian(static_cast<uint32_t>(value), 4); }
    void writeLong(int64_t value) { writeBigEndian(static_cast<uint64_t>(value), 8); }
    void write(ByteView bytes) { data.insert(data.end(), bytes.begin(), bytes.end()); }
    // A 16-bit count of bytes, then the text. Throws where a reader could not read the count back.
    void writeUTF(std::string_view text);

    const Bytes& getData() const { return data; }
    Bytes takeData() { return std::move(data); }

private:
    void writeBigEndian(uint64_t value, int width) {
        for (int shift = 8 * (width - 1); shift >= 0; shift -= 8) writeByte(static_cast<int>(value >> shift));
    }

    Bytes data;
};

} // namespace duskhold
