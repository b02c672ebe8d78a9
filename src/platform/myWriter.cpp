/*
 * Writes a text behind its 16-bit length, as myReader::readUTF() expects it.
 */
#include "platform/myWriter.h"

#include <cstdint>
#include <stdexcept>

namespace duskhold {

void myWriter::writeUTF(std::string_view text) {
    // readShort() is signed: 32768 would come back as -32768.
    if (text.size() > INT16_MAX) throw std::length_error("text too long to be read back");
    writeShort(static_cast<int>(text.size()));
    data.insert(data.end(), text.begin(), text.end());
}

} // namespace duskhold
